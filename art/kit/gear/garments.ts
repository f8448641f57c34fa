// Armour, robes and leathers for the bag, worn by nobody. About 1 high, looking to the player (+z).

import type { Paint } from "../../sculptor/materials";
import { BOTH, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { type Aspect, aspect } from "./aspects";
import { skull } from "./hafted";
import { stone } from "./rounds";

/** The hollow where the neck was. */
function neck(m: Model, wide = 0.19) {
  // The middle of the cut is high, at 0.62, so only its lower end bites into the body. Call it
  // after the body shapes and before the next part; wide has to suit the garment, from 0.19 for a
  // cuirass to 0.1 for a mantle.
  m.blob([0, 0.62, 0], [wide, 0.22, 0.3], { carve: true, melt: 0.02 });
}

/**
 * These entries give shapes alone. They set no paint, unlike the shoulders, skirts and signs
 * below, so cuirass has to open the part before it calls one.
 */
const CHESTS = {
  plate: (m: Model) => {
    m.blob([0, 0.2, 0], [0.42, 0.34, 0.27]).blob([0, -0.12, 0], [0.32, 0.3, 0.22]);
    for (const side of BOTH) m.blob([side * 0.16, 0.24, 0.14], [0.2, 0.17, 0.14]);
  },
  /** a ridge from neck to belt */
  keel: (m: Model) => {
    m.blob([0, 0.2, 0], [0.42, 0.34, 0.26]).blob([0, -0.12, 0], [0.3, 0.3, 0.21]);
    // The ridge needs a softer join than the rest. Afterwards the value goes back to 0.08, the one
    // with which cuirass opens the part; change the two together.
    m.melt(0.12).limb([0, 0.32, 0.24], [0, -0.26, 0.24], 0.05, 0.04).melt(0.08);
  },
  muscles: (m: Model) => {
    // The join is tightened once the torso stands, so that chest and belly muscles keep their
    // edges and do not blur into it.
    m.blob([0, 0.2, 0], [0.41, 0.33, 0.24]).blob([0, -0.12, 0], [0.32, 0.3, 0.2]).melt(0.03);
    for (const side of BOTH) {
      m.blob([side * 0.17, 0.24, 0.15], [0.18, 0.145, 0.12]);
      for (let row = 0; row < 3; row++)
        m.blob([side * 0.085, 0.03 - row * 0.12, 0.17], [0.085, 0.062, 0.065]);
    }
  },
  round: (m: Model) => m.blob([0, 0.14, 0], [0.42, 0.4, 0.28]).blob([0, -0.2, 0], [0.34, 0.24, 0.24]),
};

/**
 * Each entry opens its own part first, so the choice of shoulders does not depend on the chest
 * paint. Fallbacks such as look.horn ?? look.trim let a look leave out what it has no special
 * paint for.
 */
const SHOULDERS = {
  sleeves: (m: Model, look: Look) => {
    m.part(look.under ?? look.metal, 0.03);
    for (const side of BOTH) m.limb([side * 0.32, 0.3, 0], [side * 0.56, 0.08, 0.02], 0.17, 0.145);
    m.part(look.leather, 0.002);
    for (const side of BOTH) m.ring([side * 0.57, 0.07, 0.02], 0.14, 0.026, { turn: [0, 0, side * 0.8] });
  },
  layers: (m: Model, look: Look) => {
    m.part(look.metal, 0.012);
    for (const side of BOTH) {
      for (let layer = 0; layer < 3; layer++) {
        // Each plate sits 0.035 further out, 0.12 lower and a little narrower than the one above:
        // x is 0.47, 0.505 and 0.54, y is 0.42, 0.3 and 0.18.
        m.blob([side * (0.47 + 0.035 * layer), 0.42 - 0.12 * layer, 0], [0.2 - 0.012 * layer, 0.12, 0.22], {
          turn: [0, 0, side * -0.5],
        });
      }
    }
  },
  balls: (m: Model, look: Look) => {
    m.part(look.metal, 0.01);
    for (const side of BOTH)
      m.blob([side * 0.5, 0.34, 0], [0.2, 0.2, 0.22]).limb(
        [side * 0.54, 0.24, 0],
        [side * 0.58, 0.04, 0],
        0.13,
        0.12,
      );
    m.part(look.trim, 0.001);
    for (const side of BOTH) m.ring([side * 0.57, 0.16, 0], 0.155, 0.026, { turn: [0, 0, side * 0.2] });
  },
  spikes: (m: Model, look: Look) => {
    m.part(look.metal, 0.01);
    for (const side of BOTH)
      m.blob([side * 0.48, 0.34, 0], [0.21, 0.18, 0.22]).blob([side * 0.55, 0.18, 0], [0.15, 0.12, 0.18]);
    m.part(look.horn ?? look.trim, 0.006);
    for (const side of BOTH) {
      // All three horns begin within the shoulder pieces, so no gap shows at their roots. They fan
      // from the tallest, up to 0.76, to the flattest, which reaches furthest out at 0.86.
      m.limb([side * 0.42, 0.46, 0.02], [side * 0.52, 0.76, 0.02], 0.07, 0.004)
        .limb([side * 0.56, 0.42, 0.02], [side * 0.78, 0.62, 0.02], 0.065, 0.004)
        .limb([side * 0.63, 0.28, 0.02], [side * 0.86, 0.36, 0.02], 0.055, 0.004);
    }
  },
  wings: (m: Model, look: Look) => {
    m.part(look.metal, 0.01);
    for (const side of BOTH) m.blob([side * 0.47, 0.32, 0], [0.19, 0.17, 0.21]);
    m.part(look.wing ?? look.trim, 0.005);
    for (const side of BOTH) {
      // The roots stay close together, 0.03 apart in height, while the tips drop by 0.17 each,
      // from 0.72 to 0.04. That opens the feathers like a fan.
      for (let feather = 0; feather < 5; feather++) {
        m.leaf(
          [side * 0.4, 0.34 - feather * 0.03, 0.12 - feather * 0.02],
          [side * (0.74 + feather * 0.02), 0.72 - feather * 0.17, 0.02],
          0.075,
          { thick: 0.018 },
        );
      }
    }
  },
  /** plates that stand up against a blow */
  blocks: (m: Model, look: Look) => {
    m.part(look.metal, 0.006);
    for (const side of BOTH) {
      m.box([side * 0.45, 0.36, 0], [0.19, 0.1, 0.21], { round: 0.05, turn: [0, 0, side * -0.25] }).box(
        [side * 0.56, 0.2, 0],
        [0.15, 0.09, 0.19],
        { round: 0.045, turn: [0, 0, side * -0.35] },
      );
      m.box([side * 0.3, 0.53, 0], [0.035, 0.12, 0.19], { round: 0.025, turn: [0, 0, side * -0.15] });
    }
    m.part(look.trim, 0.004);
    for (const side of BOTH) m.ball([side * 0.5, 0.39, 0.21], 0.05);
  },
  skulls: (m: Model, look: Look) => {
    m.part(look.metal, 0.01);
    for (const side of BOTH) m.blob([side * 0.48, 0.3, -0.02], [0.2, 0.17, 0.2]);
    for (const side of BOTH) skull(m, [side * 0.5, 0.38, 0.1], 0.16, look.bone ?? "bone");
  },
  fur: (m: Model, look: Look) => {
    m.part(look.fur ?? "fur", 0.03);
    for (const side of BOTH) {
      m.blob([side * 0.4, 0.38, 0], [0.22, 0.15, 0.23]);
      for (let lock = 0; lock < 9; lock++) {
        // Nine locks sweep from -0.5 to 2.86 radians, from the outer side over the top towards the
        // neck. Meanwhile z goes from 0.14 to -0.1, so the tuft also wraps from front to back. The
        // first tip lies at about x = 0.67, the last at about 0.19.
        const angle = lock * 0.42 - 0.5;
        m.limb(
          [side * 0.42, 0.36, 0.1],
          [side * (0.44 + Math.cos(angle) * 0.26), 0.34 + Math.sin(angle) * 0.2 - 0.08, 0.14 - lock * 0.03],
          0.07,
          0.008,
        );
      }
    }
  },
  fins: (m: Model, look: Look) => {
    m.part(look.metal, 0.01);
    for (const side of BOTH) m.blob([side * 0.47, 0.32, 0], [0.2, 0.17, 0.22]);
    m.part(look.trim, 0.002);
    for (const side of BOTH) {
      // The mirroring is done in the outline itself, by side on every x. On one shoulder the
      // points therefore run the other way round.
      m.plate(
        [side * 0.44, 0.3, 0.06],
        [
          [0, -0.04],
          [side * -0.04, 0.34],
          [side * 0.08, 0.2],
          [side * 0.18, 0.36],
          [side * 0.2, 0.16],
          [side * 0.34, 0.2],
          [side * 0.24, -0.08],
        ],
        { thick: 0.04, bevel: 0.1 },
      );
    }
  },
};

/**
 * Everything here hangs from the waist, at about -0.35. The entry none is an empty function, so
 * cuirass can call its choice without a test.
 */
const SKIRTS = {
  none: () => {},
  rings: (m: Model, look: Look) => {
    m.part(look.metal, 0.012);
    for (let layer = 0; layer < 3; layer++)
      m.blob([0, -0.36 - 0.075 * layer, 0], [0.33 + 0.035 * layer, 0.07, 0.24 + 0.02 * layer]);
  },
  strips: (m: Model, look: Look) => {
    m.part(look.leather, 0.004);
    // Nine strips run from x = -0.328 to 0.328. Those at the sides are set back, 0.12 against 0.22
    // in the middle, and turned outwards, so the row curves around the hips.
    for (let strip = -4; strip <= 4; strip++)
      m.box([strip * 0.082, -0.5, 0.22 - Math.abs(strip) * 0.025], [0.036, 0.15, 0.016], {
        round: 0.012,
        turn: [-0.08, strip * 0.09, strip * 0.03],
      });
    m.part(look.trim, 0.004).cone([0, -0.35, 0], 0.035, 0.31, 0.3, { round: 0.02 });
    // The studs repeat the strips' loop with z larger by 0.03, so that they sit on the leather. A
    // change in the number or curve of the strips has to be made here too.
    for (let strip = -4; strip <= 4; strip++)
      m.ball([strip * 0.084, -0.6, 0.25 - Math.abs(strip) * 0.025], 0.024);
  },
  /** pointed plates */
  points: (m: Model, look: Look) => {
    m.part(look.trim, 0.004).cone([0, -0.35, 0], 0.035, 0.31, 0.3, { round: 0.02 });
    m.part(look.metal, 0.004);
    // With x = 0 the plate lies at z = 0.26, and at 0.28 it falls back to 0.148. The middle plate
    // is thus the foremost and covers the edges of its neighbours.
    for (const x of [-0.28, 0.28, -0.15, 0.15, 0]) {
      m.plate(
        [x, -0.36, 0.26 - Math.abs(x) * 0.4],
        [
          [-0.09, 0],
          [-0.1, -0.2],
          [0, -0.34],
          [0.1, -0.2],
          [0.09, 0],
        ],
        { thick: 0.03, bevel: 0.06, turn: [-0.12, x * 1.4, x * 0.5] },
      );
    }
  },
  cloth: (m: Model, look: Look) => {
    m.part(look.tabard ?? look.cloth, 0.01).cloth([0, -0.68, 0], {
      height: 0.4,
      hem: 0.46,
      top: 0.3,
      folds: 9,
      depth: 0.07,
      thick: 0.022,
      flat: 0.65,
    });
    m.part(look.trim, 0.004).cone([0, -0.32, 0], 0.035, 0.31, 0.3, { round: 0.02 });
  },
};

/**
 * Signs for the chest, shared by cuirass and gown; jerkin borrows the straps. Most of their shapes
 * lie near z = 0.3, in front of the body, so a deeper chest could bury them.
 */
const SIGNS = {
  none: () => {},
  gem: (m: Model, look: Look) => {
    m.part(look.trim, 0.004).blob([0, 0.2, 0.28], [0.085, 0.1, 0.04]);
    m.part(stone(look), 0.002).blob([0, 0.2, 0.31], [0.055, 0.07, 0.035]);
  },
  sun: (m: Model, look: Look) => {
    m.part(look.trim, 0.004);
    for (let ray = 0; ray < 12; ray++) {
      // Sine gives x and cosine gives y, so ray 0 points straight up. A step of 0.5236 is a
      // twelfth of a circle, and even rays are the long ones, 0.2 against 0.14.
      const at = (far: number): Vector => [
        Math.sin(ray * 0.5236) * far,
        0.17 + Math.cos(ray * 0.5236) * far,
        0.3,
      ];
      m.limb(at(0.05), at(ray % 2 ? 0.14 : 0.2), 0.026, 0.005);
    }
    m.part(stone(look, 1), 0.002).blob([0, 0.17, 0.32], [0.075, 0.075, 0.04]);
  },
  cross: (m: Model, look: Look) => {
    m.part(look.trim, 0.004)
      .box([0, 0.08, 0.3], [0.034, 0.25, 0.045], { round: 0.012 })
      .box([0, 0.18, 0.315], [0.17, 0.034, 0.03], { round: 0.012 });
  },
  rune: (m: Model, look: Look) => {
    m.part({ is: "glow", colour: look.glow, glow: 0.9 }, 0.002).limb([0, -0.1, 0.3], [0, 0.32, 0.315], 0.02);
    for (const side of BOTH)
      m.limb([0, 0.1, 0.315], [side * 0.13, 0.26, 0.315], 0.018).limb(
        [0, 0, 0.31],
        [side * 0.11, -0.12, 0.28],
        0.018,
      );
  },
  eye: (m: Model, look: Look) => {
    m.part(look.trim, 0.004).leaf([-0.19, 0.16, 0.28], [0.19, 0.16, 0.28], 0.12, { thick: 0.03 });
    m.part(stone(look, 1.1), 0.002).blob([0, 0.16, 0.31], [0.085, 0.085, 0.035]);
    m.part("void", 0.002).blob([0, 0.16, 0.34], [0.018, 0.075, 0.012]);
  },
  flame: (m: Model, look: Look) => {
    m.part({ is: "glow", colour: look.glow, glow: 0.8 }, 0.006);
    m.leaf([0, -0.1, 0.27], [0, 0.36, 0.27], 0.08, { thick: 0.02 });
    for (const side of BOTH)
      m.leaf([side * 0.04, -0.08, 0.26], [side * 0.16, 0.24, 0.27], 0.045, { thick: 0.018 });
  },
  /** crossed straps */
  straps: (m: Model, look: Look) => {
    m.part(look.leather, 0.001);
    // Each strap changes sides, from 0.3 at the shoulder to -0.2 at the waist, and so the pair
    // crosses near the buckle at y = 0.1.
    for (const side of BOTH)
      m.tube(
        [
          [side * 0.3, 0.42, 0.14],
          [side * 0.1, 0.2, 0.3],
          [side * -0.2, -0.2, 0.2],
        ],
        0.042,
        12,
      );
    m.part(look.trim, 0.004).box([0, 0.1, 0.32], [0.06, 0.06, 0.03], { round: 0.015 });
  },
};

/**
 * The order is cape, chest with its cuts, dark lining, shoulders, skirt, then ornaments and the
 * element. Chest, shoulders, skirt and sign are each looked up in a table by name, so a new kind
 * needs only a new entry there.
 */
export function cuirass(
  m: Model,
  look: Look,
  {
    chest = "plate" as keyof typeof CHESTS,
    shoulders = "layers" as keyof typeof SHOULDERS,
    skirt = "rings" as keyof typeof SKIRTS,
    sign = "gem" as keyof typeof SIGNS,
    hem = true,
    studs = 0,
    collar = 0,
    cape = null as Paint | null,
    element = null as Aspect | null,
  } = {},
) {
  // A value in cape is both the switch and the paint. The cloth is set back to z = -0.12 and
  // turned a quarter round, so that it hangs behind the armour.
  if (cape)
    m.part(cape, 0.01).cloth([0, -0.68, -0.12], {
      height: 1.2,
      hem: 0.64,
      top: 0.3,
      folds: 8,
      depth: 0.08,
      thick: 0.025,
      spread: 1.5,
      flat: 0.8,
      turn: [0, Math.PI / 2, 0],
    });
  // This paint has to be set before the chest is drawn, since the CHESTS entries bring none of
  // their own.
  m.part(look.shield ?? look.metal, 0.08);
  CHESTS[chest](m);
  neck(m);
  // Neck and waist are cut straight after the chest, while its part is still the open one. This
  // box takes away what hangs lowest, so the skirt has an open edge to start from.
  m.box([0, -0.62, 0], [0.6, 0.22, 0.6], { carve: true, melt: 0.02 });
  // A dark blob down in the neck hole makes the armour look empty, and not like a solid lump.
  m.part("void", 0.01).blob([0, 0.34, 0], [0.2, 0.08, 0.15]);
  SHOULDERS[shoulders](m, look);
  SKIRTS[skirt](m, look);
  if (hem) {
    m.part(look.trim, 0.001).tube(
      [
        [-0.24, 0.47, 0.14],
        [-0.12, 0.33, 0.27],
        [0, 0.27, 0.3],
        [0.12, 0.33, 0.27],
        [0.24, 0.47, 0.14],
      ],
      0.026,
      16,
    );
  }
  // The number is both switch and height; 0 leaves the collar out. At 0.2 the outer cone runs from
  // 0.42 to 0.62 and the carving one from 0.38 to 0.78, so the cut passes both ends and leaves an
  // open tube with a wall of 0.02.
  if (collar) {
    m.part(look.trim, 0.004)
      .cone([0, 0.46 + collar * 0.3, -0.02], collar * 0.5, 0.21, 0.26, { round: 0.02 })
      .cone([0, 0.5 + collar * 0.4, 0], collar, 0.19, 0.24, { carve: true, melt: 0.005 });
  }
  m.part(look.trim, 0.002);
  for (let stud = 0; stud < studs; stud++) {
    // Studs fill rows of four from the top, at x = -0.24, -0.08, 0.08 and 0.24. Stud 5 is the
    // second of the second row: x = -0.08, y = 0.1.
    const [x, y] = [((stud % 4) - 1.5) * 0.16, 0.26 - Math.floor(stud / 4) * 0.16];
    // The depth follows the chest: it falls off to the sides, and below y = 0.1 also downwards.
    // Stud 5 gets 0.27 - 0.0176 = 0.2524.
    m.ball([x, y, 0.27 - Math.abs(x) * 0.22 - Math.max(0, 0.1 - y) * 0.14], 0.03);
  }
  SIGNS[sign](m, look);
  if (!element) return;
  // The path climbs over each shoulder, slightly behind the middle, so the effect does not hide
  // the sign.
  for (const side of BOTH)
    aspect(
      m,
      element,
      [
        [side * 0.44, 0.16, -0.04],
        [side * 0.5, 0.36, -0.04],
        [side * 0.46, 0.5, -0.04],
      ],
      0.12,
    );
}

/** A robe with wide sleeves. */
export function gown(
  m: Model,
  look: Look,
  {
    hood = false,
    mantle = "none" as "none" | "cloth" | "feathers" | "points",
    stole = true,
    sleeve = 0.17,
    ragged = 0.03,
    patches = 0,
    stars = 0,
    sign = "none" as keyof typeof SIGNS,
    element = null as Aspect | null,
  } = {},
) {
  m.part(look.cloth, 0.05).blob([0, 0.26, 0], [0.3, 0.28, 0.2]).blob([0, 0.02, 0], [0.24, 0.22, 0.17]);
  neck(m, 0.13);
  m.part(look.cloth, 0.01).cloth([0, -0.7, 0], {
    height: 0.8,
    hem: 0.46,
    top: 0.22,
    folds: 9,
    depth: 0.09,
    ragged,
    thick: 0.03,
    flat: 0.72,
  });
  for (const side of BOTH) {
    // Each limb begins where the last one ended, which keeps the sleeve in one piece. It widens
    // from 0.13 to the given sleeve, and the last stretch narrows to three quarters of that.
    m.part(look.cloth, 0.04)
      .limb([side * 0.26, 0.34, 0], [side * 0.44, 0.12, 0.02], 0.13, 0.13)
      .limb([side * 0.44, 0.12, 0.02], [side * 0.57, -0.18, 0.06], 0.13, sleeve);
    m.limb([side * 0.57, -0.18, 0.06], [side * 0.59, -0.34, 0.06], sleeve, sleeve * 0.75);
    m.part(look.trim, 0.002).ring([side * 0.595, -0.3, 0.065], sleeve * 0.93, 0.03, {
      turn: [0.2, 0, side * 0.3],
    });
    // Cuff and dark opening both scale with sleeve, by 0.93 and 0.82, so the hole stays inside the
    // ring at any width. With 0.17 they are about 0.158 and 0.139.
    m.part("void", 0.002).blob([side * 0.602, -0.33, 0.075], [sleeve * 0.82, 0.11, sleeve * 0.82], {
      turn: [0.2, 0, side * 0.3],
    });
  }
  m.part("void", 0.01).blob([0, 0.42, 0], [0.14, 0.08, 0.13]);
  if (stole) {
    m.part(look.stole ?? look.trim, 0.004);
    // The bands come forward on their way down, from z = 0.06 at the neck to 0.36 at the hem,
    // because the skirt flares. A wider skirt would need larger values here.
    for (const side of BOTH)
      m.tube(
        [
          [side * 0.15, 0.5, 0.06],
          [side * 0.12, 0.3, 0.2],
          [side * 0.1, 0, 0.2],
          [side * 0.12, -0.52, 0.36],
        ],
        [0.028, 0.032, 0.032, 0.04],
        14,
      );
  }
  // Belt, buckle and stone come at 0.25 and 0.28 in front, ahead of the stole, which lies at 0.2
  // at this height.
  m.part(look.leather, 0.006).cone([0, 0.0, 0.01], 0.045, 0.235, 0.235, { round: 0.015 });
  m.part(look.trim, 0.004).box([0, 0.0, 0.25], [0.075, 0.06, 0.03], { round: 0.02 });
  m.part(stone(look), 0.002).ball([0, 0.0, 0.28], 0.036);
  if (hood)
    m.part(look.hood ?? look.cloth, 0.05)
      .ring([0, 0.5, -0.05], 0.2, 0.085, { turn: [0.35, 0, 0] })
      .limb([0, 0.5, -0.2], [0, 0.34, -0.34], 0.14, 0.06);
  if (mantle === "cloth") {
    m.part(look.cape ?? look.trim, 0.03)
      .blob([0, 0.34, 0], [0.44, 0.25, 0.27])
      .ring([0, 0.54, 0], 0.13, 0.05);
    // The mantle closes the neck again, so it needs a cut of its own. The box then trims its lower
    // side to an edge.
    neck(m, 0.1);
    m.box([0, 0.02, 0], [0.7, 0.2, 0.5], { carve: true, melt: 0.01 });
  }
  if (mantle === "feathers" || mantle === "points") {
    m.part(look.wing ?? look.trim, 0.004);
    for (let row = 0; row < (mantle === "feathers" ? 2 : 1); row++) {
      // Eleven feathers cover angles from -1.45 to 1.45 radians. The cosine stays above zero
      // there, so they all lie on the front half of the collar.
      for (let feather = -5; feather <= 5; feather++) {
        const angle = feather * 0.29;
        const from: Vector = [Math.sin(angle) * 0.2, 0.46, Math.cos(angle) * 0.14];
        const far = 0.54 - row * 0.1;
        // In the middle the tips hang at 0.16; at the sides they rise, to about 0.5 for points and
        // 0.32 for feathers, which makes points stand out like spikes. The second row is 0.1
        // shorter and 0.1 higher. Each leaf faces outwards along its own angle.
        m.leaf(
          from,
          [
            Math.sin(angle) * far,
            0.16 + row * 0.1 + Math.abs(Math.sin(angle)) * (mantle === "points" ? 0.34 : 0.16),
            Math.cos(angle) * 0.32,
          ],
          0.07,
          { thick: 0.018, face: [Math.sin(angle), 0.5, Math.cos(angle)] },
        );
      }
    }
  }
  m.part({ is: "glow", colour: look.glow, glow: 0.9 }, 0.002);
  for (let star = 0; star < stars; star++) {
    // The table has six places, so stars must not be more than six: a seventh finds undefined, and
    // taking it apart throws.
    const [x, y] = [
      [-0.24, -0.3],
      [0.25, -0.42],
      [-0.3, -0.56],
      [0.22, -0.18],
      [0, -0.5],
      [0.34, -0.6],
    ][star];
    // The cloth flares downwards and curves back at the sides, and z follows both. The first star
    // gets 0.24 + 0.06 - 0.072 = 0.228.
    const z = 0.24 - y * 0.2 - Math.abs(x) * 0.3;
    // Two thin leaves at right angles, each drawn through the middle, make one star of four rays.
    for (const angle of [0, Math.PI / 2])
      m.leaf(
        [x - Math.cos(angle) * 0.055, y - Math.sin(angle) * 0.055, z],
        [x + Math.cos(angle) * 0.055, y + Math.sin(angle) * 0.055, z],
        0.016,
        { thick: 0.014 },
      );
  }
  for (let patch = 0; patch < patches; patch++) {
    // There are two places only: the first patch goes to one side, and any later one to the other.
    // More than two would lie on each other.
    m.part(`cloth ${look.accent}`, 0.002).box(
      [patch ? -0.2 : 0.2, patch ? -0.5 : -0.3, patch ? 0.275 : 0.2],
      [0.08, 0.075, 0.02],
      { round: 0.01, turn: [-0.2, patch ? -0.4 : 0.5, 0.25] },
    );
  }
  SIGNS[sign](m, look);
  if (!element) return;
  for (const side of BOTH)
    aspect(
      m,
      element,
      [
        [side * 0.34, -0.56, -0.06],
        [side * 0.32, -0.24, -0.06],
        [side * 0.3, 0, -0.06],
      ],
      0.12,
    );
}

/** A jerkin for those who must not be heard. */
export function jerkin(
  m: Model,
  look: Look,
  {
    sleeves = "none" as "none" | "short" | "pads" | "feathers",
    front = "laces" as "laces" | "straps" | "scales" | "buckles" | "gem",
    hood = false,
    scarf = null as Paint | null,
    tails = 0.3,
    fur = false,
    element = null as Aspect | null,
  } = {},
) {
  // The main paint also stands in for sleeves and hood when the look has none for them.
  const hide = look.cloth;
  m.part(hide, 0.07).blob([0, 0.2, 0], [0.36, 0.32, 0.22]).blob([0, -0.1, 0], [0.28, 0.28, 0.19]);
  neck(m, 0.16);
  // These cuts open the armholes. The sleeve shapes below start further in, at 0.31 or less for
  // short ones and feathers, so they overlap the body there.
  for (const side of BOTH) m.blob([side * 0.46, 0.2, 0], [0.12, 0.2, 0.3], { carve: true, melt: 0.02 });
  m.part("void", 0.01).blob([0, 0.34, 0], [0.17, 0.08, 0.13]);
  m.part(hide, 0.004);
  for (const x of [-0.27, 0.27, -0.13, 0.13]) {
    // A positive tails gives the length downwards, and the middle of each flap hangs 0.07 lower.
    // With 0.3 the tip is at -0.26 - 0.37 = -0.63. Outer flaps are set back and turned aside to
    // follow the hips.
    m.plate(
      [x * 0.9, -0.26, 0.19 - Math.abs(x) * 0.22],
      [
        [-0.09, 0],
        [-0.12, -tails],
        [0.0, -tails - 0.07],
        [0.12, -tails],
        [0.09, 0],
      ],
      { thick: 0.03, bevel: 0.05, turn: [-0.14, x * 1.6, x * 0.7] },
    );
  }
  // The three tests stand side by side, and the value none passes them all, which leaves the bare
  // armholes.
  if (sleeves === "short") {
    m.part(look.under ?? hide, 0.02);
    for (const side of BOTH) m.limb([side * 0.31, 0.34, 0], [side * 0.5, 0.12, 0.02], 0.14, 0.125);
    m.part(look.trim, 0.002);
    for (const side of BOTH) m.ring([side * 0.5, 0.1, 0.02], 0.125, 0.024, { turn: [0, 0, side * 0.7] });
  }
  if (sleeves === "pads") {
    m.part(look.metal, 0.006);
    for (const side of BOTH)
      for (let layer = 0; layer < 3; layer++)
        m.blob([side * (0.38 + 0.05 * layer), 0.38 - 0.1 * layer, 0], [0.15, 0.075, 0.17], {
          turn: [0, 0, side * -0.6],
        });
  }
  if (sleeves === "feathers") {
    m.part(look.wing ?? look.trim, 0.004);
    for (const side of BOTH)
      for (let feather = 0; feather < 6; feather++)
        m.leaf(
          [side * 0.26, 0.44 - feather * 0.03, 0.1 - feather * 0.03],
          [side * (0.6 - feather * 0.01), 0.46 - feather * 0.11, 0.08 - feather * 0.03],
          0.06,
          { thick: 0.016 },
        );
  }
  // The belt at -0.22 covers the seam where the tails begin, at -0.26. Move one and the other must
  // follow.
  m.part(look.leather, 0.006).cone([0, -0.22, 0], 0.045, 0.275, 0.275, { round: 0.015 });
  m.part(look.trim, 0.004).box([0, -0.22, 0.28], [0.07, 0.055, 0.025], { round: 0.02 });
  if (front === "laces") {
    m.part("void", 0.002).limb([0, 0.36, 0.19], [0, -0.12, 0.2], 0.02);
    m.part("cloth #e8dcc0", 0.001);
    // Both sides of a row draw a slanting lace, and together they make a cross. The fourth row
    // ends at 0.21 - 0.33 = -0.12, just where the dark slit ends.
    for (let row = 0; row < 4; row++)
      for (const side of BOTH)
        m.limb([side * 0.07, 0.3 - row * 0.11, 0.235], [side * -0.07, 0.21 - row * 0.11, 0.235], 0.016);
  }
  // The straps read look.leather, which the belt uses as well. A copy of the look with the boots'
  // paint sets the two apart, without a change to the caller's look.
  if (front === "straps") SIGNS.straps(m, { ...look, leather: look.boots ?? look.leather });
  if (front === "buckles") {
    for (let row = 0; row < 3; row++) {
      const y = 0.26 - row * 0.16;
      m.part(look.boots ?? look.leather, 0.004).box([0, y, 0.2], [0.2, 0.036, 0.045], { round: 0.02 });
      m.part(look.trim, 0.002).box([0.03, y, 0.25], [0.042, 0.046, 0.018], { round: 0.012 });
    }
  }
  if (front === "scales") {
    m.part(look.metal, 0.003);
    for (let row = 0; row < 5; row++) {
      for (let scale = -3; scale <= 3; scale++) {
        // Odd rows are shifted by half a scale, so that scales cover the gaps above them. What
        // goes past 0.26 is dropped: an even row keeps seven, up to 0.255, while an odd one loses
        // its last, at 0.2975, and keeps six.
        const x = (scale + (row % 2) * 0.5) * 0.085;
        if (Math.abs(x) > 0.26) continue;
        // A scale is 0.16 long and the rows are 0.105 apart, so each overlaps the next by 0.055.
        // Its lower end stands 0.035 further forward and lies over the row below. The square of x
        // bends the rows back at the sides.
        m.leaf(
          [x, 0.38 - row * 0.105, 0.2 - x * x * 0.9],
          [x, 0.22 - row * 0.105, 0.235 - x * x * 0.9],
          0.05,
          { thick: 0.016 },
        );
      }
    }
  }
  if (front === "gem") {
    m.part(look.trim, 0.001)
      .tube(
        [
          [-0.24, 0.42, 0.1],
          [-0.1, 0.2, 0.22],
          [0, 0.06, 0.24],
          [0.1, 0.2, 0.22],
          [0.24, 0.42, 0.1],
        ],
        0.03,
        14,
      )
      .limb([0, 0.06, 0.24], [0, -0.2, 0.22], 0.026);
    m.part(stone(look, 1), 0.002).blob([0, 0.06, 0.27], [0.06, 0.08, 0.035]);
  }
  if (hood)
    m.part(look.hood ?? hide, 0.05)
      .ring([0, 0.47, -0.05], 0.21, 0.09, { turn: [0.35, 0, 0] })
      .limb([0, 0.5, -0.22], [0, 0.3, -0.34], 0.15, 0.06);
  if (fur) {
    m.part(look.fur ?? "fur", 0.03);
    for (let lock = 0; lock < 15; lock++) {
      // Fifteen locks divided by fourteen give both ends exactly: -2.3 and 2.3 radians. The fur
      // goes round the front and sides and leaves a gap at the nape.
      const angle = (lock / 14 - 0.5) * 4.6;
      m.limb(
        [Math.sin(angle) * 0.2, 0.47, Math.cos(angle) * 0.15],
        [Math.sin(angle) * 0.33, 0.38 + m.some(-0.03, 0.03), Math.cos(angle) * 0.25],
        0.075,
        0.012,
      );
    }
  }
  // The scarf brings its own paint, and null leaves it out. One loose end falls in front of the
  // chest on a single side and thins out to 0.02.
  if (scarf)
    m.part(scarf, 0.02)
      .ring([0, 0.46, 0.01], 0.2, 0.075, { turn: [0.2, 0, 0] })
      .tube(
        [
          [0.14, 0.42, 0.16],
          [0.26, 0.18, 0.24],
          [0.22, -0.06, 0.25],
          [0.32, -0.3, 0.22],
        ],
        [0.07, 0.07, 0.065, 0.02],
        12,
      );
  // Nothing after this runs for a plain jerkin, so new details have to go above it.
  if (!element) return;
  for (const side of BOTH)
    aspect(
      m,
      element,
      [
        [side * 0.3, -0.3, -0.04],
        [side * 0.34, 0, -0.04],
        [side * 0.34, 0.34, -0.04],
      ],
      0.12,
    );
}
