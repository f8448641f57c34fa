// Trousers and greaves for the bag. They stand around the origin and look to the player (+z).

import type { Paint } from "../../sculptor/materials";
import { BOTH, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { type Aspect, aspect } from "./aspects";

/**
 * Builds a pair of legs from the hips down as a run of calls on one Model, where part sets the
 * paint for the shapes that come after it. leggings goes over hips and thighs, shins, shoes,
 * knees, skirt, patches and belt in that order, and picks the knee piece and the skirt by name
 * from two tables of functions. The heights here and stance are shared by these steps, so thigh,
 * shin and shoe of one leg meet at the same x. Nothing is returned; the result is what has been
 * added to m.
 */
const HIP = 0.46;
const KNEE = -0.04;
const FOOT = -0.56;

/** How far a leg stands from the middle at a height. */
const stance = (y: number) => 0.165 + (HIP - y) * 0.13;

/**
 * An entry gets the x of one knee with its sign, so Math.sign(x) points away from the middle and
 * one function serves both legs. No entry sets a paint; they take the trim that leggings has set
 * just before.
 */
const KNEES = {
  none: () => {},
  cap: (m: Model, x: number) => m.blob([x, KNEE, 0.13], [0.13, 0.115, 0.09]),
  spike: (m: Model, x: number) =>
    m
      .blob([x, KNEE, 0.12], [0.11, 0.095, 0.07])
      .limb([x, KNEE, 0.14], [x + Math.sign(x) * 0.12, KNEE + 0.17, 0.24], 0.06, 0.004),
  wing: (m: Model, x: number) => {
    m.blob([x, KNEE, 0.12], [0.1, 0.09, 0.07]);
    for (let feather = 0; feather < 3; feather++) {
      m.leaf(
        [x, KNEE, 0.1],
        [x + Math.sign(x) * (0.25 - 0.03 * feather), KNEE + 0.16 - 0.1 * feather, 0.06],
        0.04,
        { thick: 0.016 },
      );
    }
  },
  skull: (m: Model, x: number) => {
    m.blob([x, KNEE + 0.02, 0.13], [0.09, 0.085, 0.07]).box([x, KNEE - 0.07, 0.16], [0.045, 0.035, 0.035]);
    for (const side of BOTH)
      m.ball([x + side * 0.035, KNEE + 0.01, 0.21], 0.026, { carve: true, melt: 0.005 });
  },
  fan: (m: Model, x: number) => {
    for (let point = -2; point <= 2; point++) {
      m.leaf([x, KNEE - 0.06, 0.14], [x + point * 0.07, KNEE + 0.15 - Math.abs(point) * 0.035, 0.15], 0.034, {
        thick: 0.02,
      });
    }
  },
};

const SKIRTS = {
  none: () => {},
  /** plates that hang from the belt */
  tassets: (m: Model, look: Look) => {
    m.part(look.metal, 0.006);
    for (const x of [-0.27, -0.09, 0.09, 0.27]) {
      for (let row = 0; row < 3; row++) {
        // Lower rows step outwards and forwards, so the skirt flares: the plate at 0.27 stands at
        // 0.27, 0.2916 and 0.3132 in the three rows. Plates further from the middle also stand
        // further back and turn with x, which bends the row around the body.
        m.box(
          [x * (1 + 0.08 * row), 0.36 - 0.085 * row, 0.24 - Math.abs(x) * 0.25 + 0.012 * row],
          [0.088, 0.055, 0.02],
          { round: 0.018, turn: [-0.15, x * 1.2, 0] },
        );
      }
    }
  },
  strips: (m: Model, look: Look) => {
    m.part(look.leather, 0.004);
    for (let strip = -4; strip <= 4; strip++) {
      const x = strip * 0.078;
      m.box([x * 1.06, 0.25, 0.25 - Math.abs(x) * 0.28], [0.033, 0.17, 0.014], {
        round: 0.012,
        turn: [-0.12, x, 0],
      });
    }
    m.part(look.trim, 0.004);
    // The studs repeat the spacing of the strips in rounded numbers: 0.078 * 1.06 is about 0.083,
    // and 0.078 * 0.28 about 0.022. Change one loop and the other has to follow, or the studs
    // leave their strips.
    for (let strip = -4; strip <= 4; strip++)
      m.ball([strip * 0.083, 0.12, 0.28 - Math.abs(strip) * 0.022], 0.024);
  },
  cloth: (m: Model, look: Look) => {
    m.part(look.cloth, 0.01).cloth([0, 0.04, 0], {
      height: 0.42,
      hem: 0.46,
      top: 0.31,
      folds: 9,
      depth: 0.07,
      thick: 0.022,
      flat: 0.62,
    });
  },
  tabard: (m: Model, look: Look) => {
    m.part(look.tabard ?? look.cloth, 0.004).plate(
      [0, 0.42, 0.24],
      [
        [-0.13, 0],
        [-0.15, -0.42],
        [0, -0.56],
        [0.15, -0.42],
        [0.13, 0],
      ],
      { thick: 0.02, bevel: 0.03, turn: [-0.1, 0, 0] },
    );
  },
  fur: (m: Model, look: Look) => {
    m.part(look.fur ?? "fur", 0.02);
    for (let lock = 0; lock < 22; lock++) {
      const x = ((lock % 11) - 5) * 0.07;
      const low = lock < 11 ? 0.1 : 0.2;
      m.limb(
        [x, 0.38, 0.22 - Math.abs(x) * 0.28],
        [x * 1.12, low + m.some(-0.03, 0.03), 0.26 - Math.abs(x) * 0.28],
        0.055,
        0.01,
      );
    }
  },
};

export function leggings(
  m: Model,
  look: Look,
  {
    /** trousers show above the greaves */
    shin = "plate" as "bare" | "plate" | "wraps" | "ridged" | "scales",
    thigh = "cloth" as "cloth" | "plate" | "puffed" | "scales",
    knee = "cap" as keyof typeof KNEES,
    skirt = "none" as keyof typeof SKIRTS,
    boot = "round" as "round" | "pointed" | "claws" | "winged",
    cuffs = true,
    gem = false,
    patches = 0,
    element = null as Aspect | null,
  } = {},
) {
  const trousers: Paint = look.under ?? "cloth #4a3a52";
  const plate = look.metal;
  m.part(
    thigh === "plate" ? plate : thigh === "scales" ? { is: "scales", ...paintOf(plate) } : trousers,
    0.05,
  );
  m.blob([0, HIP - 0.04, 0], [0.33, 0.14, 0.19]);
  for (const side of BOTH) {
    const [hip, knee] = [side * stance(HIP - 0.06), side * stance(KNEE)];
    m.limb([hip, HIP - 0.08, 0], [knee, KNEE, 0.02], 0.18, thigh === "puffed" ? 0.165 : 0.135);
    if (thigh === "puffed") m.blob([(hip + knee) / 2 + side * 0.03, 0.2, 0.01], [0.19, 0.2, 0.17]);
  }
  m.box([0, HIP + 0.24, 0], [0.6, 0.2, 0.5], { carve: true, melt: 0.004 });
  m.part(shin === "bare" ? trousers : shin === "wraps" ? look.leather : plate, 0.02);
  for (const side of BOTH) {
    const [knee, foot] = [side * stance(KNEE), side * stance(FOOT)];
    m.limb([knee, KNEE - 0.02, 0.02], [foot, FOOT + 0.1, 0], shin === "bare" ? 0.13 : 0.145, 0.1);
    // Bindings and ridges get a smaller melt than the leg, so they stand out from it more sharply.
    // The 0.02 has to come back at the end of the round, or the second leg would begin with 0.005.
    m.melt(0.005);
    if (shin === "wraps" || shin === "scales") {
      for (let turn = 0; turn < 5; turn++) {
        // The rings go from y -0.13 down to -0.43 and take their x from stance, so they stay on
        // the slanting shin; their radius shrinks from 0.13 to 0.106 as the leg gets thinner.
        const y = KNEE - 0.09 - turn * 0.075;
        m.ring([side * stance(y), y, 0.012], 0.13 - turn * 0.006, 0.03, {
          turn: [0.15, 0, side * (shin === "wraps" ? 0.25 : 0)],
        });
      }
    }
    if (shin === "ridged") m.limb([knee, KNEE, 0.13], [foot, FOOT + 0.12, 0.1], 0.04, 0.03);
    m.melt(0.02);
  }
  const shoe = shin === "bare" || shin === "wraps" ? (look.boots ?? look.leather) : plate;
  m.part(shoe, 0.03);
  for (const side of BOTH) {
    const x = side * stance(FOOT);
    const toe: Vector = [x + side * 0.07, FOOT + 0.01, 0.22];
    m.limb([x, FOOT + 0.07, 0], [x, FOOT + 0.03, 0.02], 0.095, 0.1);
    m.limb([x, FOOT + 0.02, 0.02], toe, 0.095, boot === "pointed" ? 0.03 : 0.082);
    if (boot === "pointed") m.limb(toe, [toe[0] + side * 0.02, toe[1] + 0.12, toe[2] + 0.1], 0.035, 0.004);
    if (boot === "claws") {
      for (let claw = -1; claw <= 1; claw++) {
        m.limb(
          [toe[0] + claw * 0.05, toe[1], toe[2]],
          [toe[0] + claw * 0.07, toe[1] - 0.05, toe[2] + 0.13],
          0.036,
          0.004,
        );
      }
    }
  }
  if (boot === "winged") {
    m.part(look.wing ?? look.trim, 0.006);
    for (const side of BOTH) {
      for (let feather = 0; feather < 3; feather++) {
        const x = side * (stance(FOOT) + 0.08);
        m.leaf(
          [x, FOOT + 0.1, 0],
          [x + side * (0.2 - 0.03 * feather), FOOT + 0.36 - 0.1 * feather, -0.08],
          0.045,
          { thick: 0.016 },
        );
      }
    }
  }
  // This paint has to be set before the loop: neither the knee pieces nor the cuffs choose one.
  m.part(look.trim, 0.006);
  for (const side of BOTH) {
    KNEES[knee](m, side * stance(KNEE));
    if (cuffs) m.ring([side * stance(KNEE - 0.1), KNEE - 0.1, 0.015], 0.136, 0.022);
  }
  SKIRTS[skirt](m, look);
  for (let patch = 0; patch < patches; patch++) {
    // The side repeats after two patches and the height after three, so six patches have places of
    // their own and a seventh falls on the first. Patch 0 goes to -x at 0.2, patch 1 to +x at
    // -0.24.
    const side = patch % 2 ? 1 : -1;
    const y = [0.2, -0.24, -0.3][patch % 3];
    // A bare colour such as #aa3344 becomes a cloth paint; an accent that already names its
    // material is used as it is.
    m.part(look.accent.startsWith("#") ? `cloth ${look.accent}` : look.accent, 0.002);
    m.box([side * stance(y) * 1.05, y, y > 0 ? 0.17 : 0.13], [0.065, 0.06, 0.016], {
      round: 0.008,
      turn: [0, side * 0.2, side * 0.3],
    });
  }
  m.part(look.leather, 0.004)
    .blob([0, HIP + 0.04, 0], [0.36, 0.085, 0.23])
    .box([0, HIP + 0.13, 0], [0.5, 0.055, 0.4], { carve: true });
  // The dark blob lies in the hollow that the carve above leaves in the belt, so one looks into
  // the trousers and not at solid leather.
  m.part("void", 0.004).blob([0, HIP + 0.05, 0], [0.3, 0.035, 0.17]);
  m.part(look.trim, 0.004).box([0, HIP + 0.03, 0.22], [0.07, 0.055, 0.025], { round: 0.02 });
  if (gem) m.part({ is: "gem", colour: look.glow, glow: 0.8 }, 0.002).ball([0, HIP + 0.03, 0.25], 0.045);
  if (!element) return;
  for (const side of BOTH) {
    const at = (y: number): Vector => [side * (stance(y) + 0.05), y, 0.02];
    aspect(m, element, [at(FOOT + 0.08), at(KNEE - 0.2), at(KNEE + 0.08)], 0.08);
  }
}

/** The colour of a paint, to give another material the same. */
function paintOf(paint: Paint) {
  // A text paint is split at its spaces and the second word is the colour: "cloth #4a3a52" gives
  // "#4a3a52", while a name alone gives undefined.
  if (typeof paint !== "string") return { colour: paint.colour };
  return { colour: paint.split(" ")[1] };
}
