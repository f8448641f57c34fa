// Shields, quivers and mirrors for the left hand, around the origin, looking to the player (+z).

import type { Paint } from "../../sculptor/materials";
import { BOTH } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import type { Outline } from "../weapons";
import { type Aspect, aspect } from "./aspects";
import { skull } from "./hafted";
import { at } from "./rounds";

/**
 * Lays painted shapes on one Model to make a shield, a case of arrows or a mirror, each with its
 * own function. Flat outlines are lists of x and y, made by circle or by both, and shield and
 * mirror scale such a list to get a smaller or larger copy for another layer. Later layers lie
 * further forward in z, so field and emblem show over the rim. buckler looks up its outline in
 * FORMS and its emblem in EMBLEMS. A paint set by part holds for the shapes after it, so the order
 * of calls counts.
 */
const circle = (corners: number, far: (corner: number) => number): Outline =>
  Array.from({ length: corners }, (_, i) => {
    // Corner 0 is at the top, since sine gives x and cosine gives y. In the star form the even
    // corners are the long ones, so a point stands straight up.
    const angle = (i / corners) * 2 * Math.PI;
    return [Math.sin(angle) * far(i), Math.cos(angle) * far(i)];
  });

/** The right half from the top to the bottom. */
const both = (half: Outline): Outline => [
  ...half,
  ...half.map(([x, y]): [number, number] => [-x, y]).reverse(),
];

/** About 1 high. */
const FORMS: Record<string, Outline> = {
  round: circle(28, () => 0.48),
  heater: both([
    [0.02, 0.5],
    [0.4, 0.44],
    [0.42, 0.05],
    [0.28, -0.3],
    [0.01, -0.56],
  ]),
  kite: both([
    [0.01, 0.56],
    [0.22, 0.5],
    [0.38, 0.3],
    [0.36, 0.08],
    [0.01, -0.62],
  ]),
  tower: both([
    [0.01, 0.6],
    [0.3, 0.52],
    [0.36, 0.56],
    [0.38, 0],
    [0.34, -0.5],
    [0.01, -0.62],
  ]),
  winged: both([
    [0.01, 0.34],
    [0.16, 0.42],
    [0.52, 0.6],
    [0.42, 0.34],
    [0.48, 0.18],
    [0.38, 0.04],
    [0.4, -0.12],
    [0.24, -0.34],
    [0.01, -0.6],
  ]),
  star: circle(16, (corner) => (corner % 2 ? 0.42 : 0.56)),
  wave: both([
    [0.01, 0.5],
    [0.2, 0.38],
    [0.44, 0.5],
    [0.38, 0.16],
    [0.46, -0.06],
    [0.28, -0.24],
    [0.22, -0.44],
    [0.01, -0.58],
  ]),
  fang: both([
    [0.01, 0.3],
    [0.14, 0.56],
    [0.24, 0.36],
    [0.5, 0.46],
    [0.4, 0.14],
    [0.48, -0.1],
    [0.28, -0.22],
    [0.26, -0.46],
    [0.01, -0.62],
  ]),
};

const EMBLEMS = {
  none: () => {},
  boss: (m: Model, look: Look) => {
    m.part(look.metal, 0.01)
      .blob([0, 0, 0.06], [0.16, 0.16, 0.12])
      .ring([0, 0, 0.06], 0.16, 0.03, { turn: [Math.PI / 2, 0, 0] });
  },
  cross: (m: Model, look: Look) => {
    m.part(look.trim, 0.01)
      .box([0, 0.02, 0.06], [0.045, 0.36, 0.02], { round: 0.01 })
      .box([0, 0.12, 0.06], [0.27, 0.045, 0.02], { round: 0.01 });
    m.part({ is: "gem", colour: look.glow, glow: 0.7 }, 0.002).blob([0, 0.12, 0.09], [0.07, 0.07, 0.04]);
  },
  sun: (m: Model, look: Look) => {
    m.part(look.trim, 0.006);
    for (let ray = 0; ray < 16; ray++)
      m.limb(at(ray * 0.3927, 0.1, 0.07), at(ray * 0.3927, ray % 2 ? 0.23 : 0.33, 0.06), 0.034, 0.005);
    m.part({ is: "gem", colour: look.glow, glow: 0.9 }, 0.002).blob([0, 0, 0.08], [0.12, 0.12, 0.05]);
  },
  /** a lion's or dragon's eye */
  eye: (m: Model, look: Look) => {
    m.part(look.trim, 0.006).leaf([-0.28, 0.04, 0.06], [0.28, 0.04, 0.06], 0.17, { thick: 0.03 });
    m.part({ is: "gem", colour: look.glow, glow: 1 }, 0.002).blob([0, 0.04, 0.085], [0.13, 0.13, 0.05]);
    m.part("void", 0.002).blob([0, 0.04, 0.13], [0.026, 0.11, 0.02]);
  },
  rune: (m: Model, look: Look) => {
    m.part({ is: "glow", colour: look.glow, glow: 0.9 }, 0.004);
    m.limb([0, -0.3, 0.075], [0, 0.36, 0.075], 0.026);
    for (const side of BOTH)
      m.limb([0, 0.06, 0.075], [side * 0.17, 0.28, 0.065], 0.024).limb(
        [0, -0.1, 0.075],
        [side * 0.15, -0.26, 0.065],
        0.024,
      );
  },
  moon: (m: Model, look: Look) => {
    m.part({ is: "glow", colour: look.glow, glow: 0.9 }, 0.004).blob([0, 0, 0.07], [0.24, 0.24, 0.04]);
    // The bite sits up and towards +x from the middle of the disc, which leaves a crescent that is
    // thickest at the lower -x side.
    m.blob([0.09, 0.07, 0.07], [0.2, 0.2, 0.2], { carve: true, melt: 0.005 });
  },
  flame: (m: Model, look: Look) => {
    m.part({ is: "glow", colour: look.glow, glow: 0.8 }, 0.01);
    m.leaf([0, -0.28, 0.075], [0.02, 0.38, 0.07], 0.12, { thick: 0.02 })
      .leaf([-0.05, -0.24, 0.08], [-0.2, 0.16, 0.06], 0.07, { thick: 0.02 })
      .leaf([0.05, -0.24, 0.08], [0.21, 0.2, 0.06], 0.07, { thick: 0.02 });
  },
  wave: (m: Model, look: Look) => {
    m.part({ is: "glow", colour: look.glow, glow: 0.7 }, 0.001);
    for (const y of [-0.2, 0, 0.2]) {
      const wide = y < -0.1 ? 0.18 : 0.26;
      m.tube(
        [
          [-wide, y, 0.07],
          [-wide * 0.4, y + 0.1, 0.08],
          [wide * 0.2, y - 0.04, 0.08],
          [wide * 0.6, y + 0.08, 0.07],
          [wide, y + 0.02, 0.06],
        ],
        [0.01, 0.034, 0.036, 0.032, 0.006],
        16,
      );
    }
  },
  // The call reaches the imported skull and not this entry, because a key of an object is no name
  // in scope.
  skull: (m: Model) => skull(m, [0, 0.04, 0.08], 0.23),
};

export function buckler(
  m: Model,
  look: Look,
  {
    form = "heater" as keyof typeof FORMS,
    emblem = "cross" as keyof typeof EMBLEMS,
    /** a second, darker or lighter field */
    field = null as Paint | null,
    rivets = 0,
    planks = 0,
    element = null as Aspect | null,
  } = {},
) {
  const outline = FORMS[form];
  // Shrinks the outline towards the origin: the heater corner [0.4, 0.44] becomes [0.34, 0.374] at
  // 0.85. The smaller plates also sit further forward and are thicker, so each rises out of the
  // one behind it.
  const inner = (share: number) => outline.map(([x, y]): [number, number] => [x * share, y * share]);
  m.part(look.trim, 0.002).plate([0, 0, 0], outline, { thick: 0.05, bevel: 0.06 });
  m.part(look.shield ?? look.metal, 0.002).plate([0, 0, 0.016], inner(0.85), { thick: 0.062, bevel: 0.26 });
  if (field) m.part(field, 0.002).plate([0, 0, 0.024], inner(0.56), { thick: 0.066, bevel: 0.14 });
  if (planks) {
    m.part("void", 0.002);
    // Gaps lie between planks, so 4 planks give 3 lines at x -0.2, 0 and 0.2, and 1 plank gives
    // none. Their half length follows a circle of radius 0.4 whatever the form is: 0.4 in the
    // middle, about 0.35 at 0.2.
    for (let gap = 1; gap < planks; gap++) {
      const x = -0.4 + (gap / planks) * 0.8;
      const half = Math.sqrt(Math.max(0, 0.16 - x * x));
      m.box([x, 0, 0.07 - x * x * 0.08], [0.007, half, 0.012]);
    }
  }
  m.part(look.metal, 0.002);
  // The half step keeps rivets off the very top: 4 of them stand at 45, 135, 225 and 315 degrees.
  // With 0 rivets the loop does not run, so nothing is divided by zero.
  for (let rivet = 0; rivet < rivets; rivet++)
    m.ball(at(((rivet + 0.5) / rivets) * 2 * Math.PI, 0.43, 0.04), 0.034);
  EMBLEMS[emblem](m, look);
  if (element)
    aspect(
      m,
      element,
      [
        [0, -0.3, -0.08],
        [0, 0, -0.08],
        [0, 0.3, -0.08],
      ],
      0.27,
    );
}

/** Arrows in their case; the case hangs aslant. */
export function quiver(
  m: Model,
  look: Look,
  { arrows = 5, carved = false, point = "feather #e8d8b0" as Paint } = {},
) {
  m.part("wood #c8a070", 0.002);
  // The arrows spread evenly about the middle: 5 of them get x from -0.17 to 0.17 in steps of
  // 0.085. Height alternates between 0.62 and 0.72 and depth runs through -0.04, 0.01 and 0.06, so
  // neighbours do not line up.
  const places = Array.from({ length: arrows }, (_, i): [number, number, number] => [
    (i - (arrows - 1) / 2) * 0.085,
    0.62 + (i % 2) * 0.1,
    (i % 3) * 0.05 - 0.04,
  ]);
  for (const [x, high, z] of places) m.limb([x, 0.1, z], [x * 1.3, high, z], 0.016);
  for (const [index, [x, high, z]] of places.entries()) {
    // Here point is the paint of feathers: even arrows get it, odd ones take the accent.
    m.part(index % 2 ? { is: "feather", colour: look.accent } : point, 0.002);
    for (const side of BOTH)
      m.leaf([x * 1.2, high - 0.2, z], [x * 1.3 + side * 0.05, high + 0.03, z], 0.045, { thick: 0.012 });
  }
  // The case reaches 0.42 up and down from its middle, to 0.28 and -0.56, and the rim and the foot
  // below are set at about these heights. The shafts begin at 0.1, hidden inside it.
  m.part(look.leather, 0.01).cone([0, -0.14, 0], 0.42, 0.15, 0.23, { round: 0.03 });
  m.part(look.trim, 0.006)
    .cone([0, 0.28, 0], 0.035, 0.245, 0.25, { round: 0.015 })
    .cone([0, -0.2, 0], 0.025, 0.195, 0.2, { round: 0.015 });
  m.cone([0, -0.58, 0], 0.04, 0.08, 0.165, { round: 0.015 });
  m.part(look.trim, 0.001).tube(
    [
      [-0.24, 0.26, 0.02],
      [-0.46, 0.06, 0.04],
      [-0.42, -0.3, 0.04],
      [-0.17, -0.46, 0.04],
    ],
    0.026,
    16,
  );
  if (!carved) return;
  m.part({ is: "glow", colour: look.glow, glow: 0.9 }, 0.002).ball([0, 0.05, 0.22], 0.055);
  for (const side of BOTH)
    m.leaf([side * 0.03, 0.0, 0.2], [side * 0.15, 0.17, 0.16], 0.036, { thick: 0.014 }).leaf(
      [side * 0.03, 0.08, 0.2],
      [side * 0.12, -0.1, 0.16],
      0.03,
      { thick: 0.014 },
    );
}

/** A looking-glass that throws spells back. */
export function mirror(m: Model, look: Look, { frame = "hand" as "hand" | "wings" | "sun" } = {}) {
  // Only the hand mirror is raised, which makes room for its handle. Rays and feathers are placed
  // around the origin without this shift, so their frames need 0.
  const up = frame === "hand" ? 0.2 : 0;
  const [wide, tall] = frame === "wings" ? [0.26, 0.4] : [0.32, 0.34];
  const glass: Outline = circle(26, () => 1).map(([x, y]) => [x * wide, y * tall]);
  const rim = glass.map(([x, y]): [number, number] => [x * 1.24, y * 1.22]);
  if (frame === "sun") {
    m.part(look.trim, 0.006);
    for (let ray = 0; ray < 16; ray++)
      m.limb(at(ray * 0.3927, 0.34, -0.02), at(ray * 0.3927, ray % 2 ? 0.52 : 0.66, -0.02), 0.05, 0.004);
  }
  if (frame === "wings") {
    m.part(look.wing ?? look.trim, 0.006);
    for (const side of BOTH) {
      for (let feather = 0; feather < 6; feather++) {
        m.leaf(
          [side * 0.2, 0.14 - feather * 0.05, -0.02 + feather * 0.004],
          [side * (0.62 - feather * 0.05), 0.56 - feather * 0.18, -0.04],
          0.07,
          { thick: 0.018 },
        );
      }
    }
  }
  m.part(look.trim, 0.002).plate([0, up, 0], rim, { thick: 0.065, bevel: 0.07 });
  m.part({ is: "gem", colour: "#a4c8f0", dark: "#5a78b8", glow: 0.08, polish: 20 }, 0.002).plate(
    [0, up, 0.03],
    glass,
    { thick: 0.05, bevel: 0.04 },
  );
  m.part({ is: "glow", colour: "#f4fbff", glow: 0.5 }, 0.002);
  m.limb([-0.15, up - 0.05, 0.085], [0.05, up + 0.17, 0.085], 0.026, 0.02).limb(
    [-0.05, up - 0.1, 0.085],
    [0.13, up + 0.09, 0.085],
    0.013,
    0.01,
  );
  // Handle or tip starts just inside the rim, so no gap shows: the rim of the hand mirror ends at
  // 0.2 - 0.34 * 1.22, about -0.215, and the handle begins at -0.2.
  m.part(look.trim, 0.01);
  if (frame === "hand")
    m.limb([0, -0.2, 0], [0, -0.56, 0], 0.045, 0.06).ball([0, -0.6, 0], 0.075).ball([0, -0.22, 0], 0.07);
  else m.limb([0, -tall * 1.1, 0], [0, -tall * 1.45, 0], 0.07, 0.005);
  // 1.12 is about halfway between the edge of the glass at 1 and that of the rim at 1.22, so the
  // stone sits on the frame. The small stone of the hand mirror uses this same part and must come
  // after it.
  m.part({ is: "gem", colour: look.glow, glow: 0.8 }, 0.002).blob(
    [0, up + tall * 1.12, 0.06],
    [0.055, 0.065, 0.035],
  );
  if (frame === "hand") m.blob([0, -0.22, 0.06], [0.035, 0.035, 0.025]);
}
