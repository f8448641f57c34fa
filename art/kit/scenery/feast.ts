// What is on a long table, and the table. Each stands on the origin, for a man of 1.55, and looks to the left.

import { BOTH, plus, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { around, GOLD, LINEN, WOOD } from "./stuff";

const SILVER = "steel #c4ccda";
const CHINA = { is: "marble", colour: "#f8f4ec", shine: 1.2, polish: 50 };
const CRUST = { is: "hide", colour: "#d8904a", top: "#f0c074", bump: 0.2 };

/** Silver, with cress; what lay on it has other plans. */
export function platter(m: Model, _look: Look, { wide = 0.85, cress = true } = {}) {
  // The dish lies below the origin and its rim tops out at about 0, so a shape that stands on the
  // origin stands on the platter.
  m.part(SILVER, 0.01).cone([0, -0.05, 0], 0.02, wide * 0.7, wide, { round: 0.015 });
  m.ring([0, -0.03, 0], wide, 0.035);
  if (!cress) return;
  m.part({ is: "leaf", colour: "#6ab03a", under: "#2a6a2c" }, 0.004);
  for (const [leaf, at] of around(23, wide * 0.82).entries()) {
    const size = 0.09 + (leaf % 3) * 0.02;
    m.blob([at[0], 0.0, at[2]], [size, 0.04, size]).blob(
      [at[0] * 0.88, 0.03, at[2] * 0.88],
      [size * 0.8, 0.04, size],
    );
  }
}

/** The lid is up, and dinner is leaving. */
export function pie(m: Model, _look: Look) {
  m.part(CHINA, 0.01).cone([0, 0.16, 0], 0.16, 0.5, 0.7, { round: 0.03 });
  m.part("void", 0.01).cone([0, 0.32, 0], 0.02, 0.6, 0.62);
  m.part(CRUST, 0.03);
  for (const [x, , z] of around(19, 0.68, 0)) m.ball([x, 0.34, z], 0.1);
  // This point is the hinge, not the middle of the lid: the crust is drawn to its left, so that
  // its right edge meets the hinge and the turn swings the rest up. The lid's centre ends about
  // 0.49 above the hinge and 0.26 to its left.
  m.place([0.5, 0.42, -0.1], [0, 0, -1.05], 1, () => {
    m.part(CRUST, 0.02).blob([-0.55, 0.02, 0], [0.62, 0.12, 0.62]);
    m.part({ is: "hide", colour: "#b86a2c" }, 0.01);
    for (const angle of [0, 1.05, 2.1])
      m.limb(
        [-0.55 - Math.cos(angle) * 0.3, 0.13, -Math.sin(angle) * 0.3],
        [-0.55 + Math.cos(angle) * 0.3, 0.13, Math.sin(angle) * 0.3],
        0.034,
      );
  });
}

/** Soup for twelve, and something that was there first. */
export function tureen(m: Model, look: Look) {
  m.part(CHINA, 0.02).cone([0, 0.08, 0], 0.08, 0.34, 0.22).blob([0, 0.4, 0], [0.62, 0.34, 0.56]);
  // The block is wider than the bowl and its underside is at 0.53, so it cuts the top off level.
  // The soup at 0.5 and the beads at 0.53 are set by that height.
  m.box([0, 0.95, 0], [0.9, 0.42, 0.9], { carve: true, melt: 0.01 });
  m.part({ is: "slime", colour: "#e8a83a" }, 0.01).cone([0, 0.5, 0], 0.02, 0.5, 0.54);
  m.part(GOLD, 0.004).ring([0, 0.16, 0], 0.25, 0.03);
  // A unit circle stretched to 0.58 by 0.53, because the bowl is oval; that is close to its
  // outline at the cut.
  for (const [x, , z] of around(26, 1, 0)) m.ball([x * 0.58, 0.53, z * 0.53], 0.045);
  for (const side of BOTH)
    m.tube(
      [
        [side * 0.56, 0.46, 0.16],
        [side * 0.84, 0.5, 0.04],
        [side * 0.56, 0.3, -0.1],
      ],
      0.05,
      9,
    );
  m.part({ is: "cloth", colour: look.accent }, 0.004);
  for (const [x, , z] of around(9, 1, 0, 0.3)) m.blob([x * 0.6, 0.34, z * 0.54], [0.05, 0.07, 0.05]);
}

/** Somebody cut a slice, and it has taken that as a mouth. */
export function cheeseWheel(m: Model, _look: Look) {
  m.place([0, 0.66, 0], [0, -0.45, 0], 1, () => {
    const cheese = { is: "hide", colour: "#f4b82a", dark: "#a85a14", bump: 0.08, shine: 0.5 };
    m.part(cheese, 0.01).cone([0, 0, 0], 0.24, 0.66, 0.66, { round: 0.05, turn: [Math.PI / 2, 0, 0] });
    // The wedge starts just left of the centre and runs out past the rim at 0.66. Its 0.6 is more
    // than the wheel's thickness of 0.48, so the slice goes right through.
    m.plate(
      [-0.08, -0.06, 0],
      [
        [0, 0],
        [-0.9, 0.22],
        [-0.9, -0.32],
      ],
      { thick: 0.6, bevel: 0.004, carve: true, melt: 0.01 },
    );
    // The balls are centred at z 0.26, just off the face at 0.24, so a radius of 0.1 leaves an
    // open dent 0.08 deep and not a buried bubble.
    for (const [x, y, r] of [
      [0.3, 0.3, 0.1],
      [0.1, -0.4, 0.12],
      [0.42, -0.16, 0.08],
      [-0.34, 0.44, 0.06],
      [0.06, 0.12, 0.05],
    ])
      m.ball([x, y, 0.26], r, { carve: true, melt: 0.02 });
    m.part("tooth", 0.004);
    for (let tooth = 0; tooth < 4; tooth++) {
      const x = -0.24 - tooth * 0.1;
      // The roots of both rows follow the edges of the cut as it widens. At x -0.54 the upper root
      // is at y 0.04 and the lower at -0.22, against edges at about 0.05 and -0.22, so moving the
      // wedge means refitting these numbers.
      m.limb([x, -0.02 - x * 0.24 - 0.07, 0.12], [x, -0.12 - x * 0.12, 0.12], 0.04, 0.004);
      m.limb([x, -0.06 + x * 0.3, 0.12], [x, 0.02 + x * 0.24, 0.12], 0.036, 0.004);
    }
  });
}

/** Whoever empties it has drunk the sea. It never is. */
export function drinkingHorn(m: Model, look: Look, { legs = true } = {}) {
  // Lifts the whole horn, foam included, onto its legs; without them its lowest curve stays near
  // the ground.
  const low = legs ? 0.42 : 0;
  m.part(look.horn ?? { is: "horn", colour: "#d8b078", shine: 0.8 }, 0.02).tube(
    [
      [-0.28, low + 0.82, 0],
      [-0.1, low + 0.4, 0],
      [0.26, low + 0.18, 0],
      [0.66, low + 0.3, 0],
      [0.86, low + 0.66, 0],
    ],
    [0.36, 0.3, 0.22, 0.13, 0.03],
    18,
  );
  m.part(GOLD, 0.006)
    .ring([-0.32, low + 0.9, 0], 0.37, 0.05, { turn: [0, 0, 0.35] })
    .ring([-0.02, low + 0.35, 0], 0.28, 0.04, { turn: [0, 0, 0.95] })
    .ball([0.87, low + 0.7, 0], 0.07);
  m.part({ is: "skin", colour: "#fffaf0", soft: 0.5 }, 0.05);
  for (const [x, , z] of around(9, 0.26)) m.ball([-0.38 + x, low + 1.0, z], 0.15);
  m.ball([-0.38, low + 1.12, 0], 0.2).limb([-0.66, low + 0.94, 0.1], [-0.72, low + 0.5, 0.14], 0.09, 0.05);
  m.limb([-0.46, low + 0.94, 0.34], [-0.5, low + 0.62, 0.4], 0.08, 0.05);
  if (!legs) return;
  // The heights here are plain numbers that do not use low; they fit because this point is reached
  // only when low is 0.42. The side puts one foot at x -0.1 and the other at 0.22, in mid-step.
  for (const side of BOTH) {
    const foot: Vector = [0.06 - side * 0.16, 0.02, side * 0.2];
    m.part(SILVER, 0.01).limb([0.16, 0.56, side * 0.1], [0.24 - side * 0.12, 0.3, side * 0.2], 0.05, 0.036);
    m.limb([0.24 - side * 0.12, 0.3, side * 0.2], foot, 0.036);
    for (const toe of [-1, 0, 1]) m.limb(foot, plus(foot, [-0.2, 0, toe * 0.11]), 0.034, 0.006);
    m.limb(foot, plus(foot, [0.12, 0, 0]), 0.03, 0.006);
  }
}

/** Oak, eight legs, and a mountain of dishes. It comes to you. */
export function feastTable(m: Model, look: Look) {
  m.part(WOOD, 0.006).box([0, 0.66, 0], [0.95, 0.05, 0.4], { round: 0.02 });
  for (const side of BOTH)
    for (const leg of [-3, -1, 1, 3]) {
      // The sum is a multiple of 4 for every other leg, and never for both legs of a facing pair,
      // so the gait alternates along the table and across it. On the +z side, leg 1 gets 0.1: its
      // knee is at x 0.37 and its foot at 0.21.
      const step = (leg + side) % 4 ? 0.1 : -0.06;
      m.limb([leg * 0.27, 0.62, side * 0.3], [leg * 0.27 + step, 0.3, side * 0.36], 0.066, 0.05);
      m.limb([leg * 0.27 + step, 0.3, side * 0.36], [leg * 0.27 - step * 0.6, 0.03, side * 0.36], 0.05, 0.06);
      m.blob([leg * 0.27 - step * 0.6 - 0.04, 0.03, side * 0.36], [0.09, 0.04, 0.06]);
    }
  m.part(CRUST, 0.03).blob([0.1, 0.9, 0], [0.34, 0.2, 0.24]).blob([-0.2, 0.94, 0.1], [0.12, 0.09, 0.09]);
  m.limb([-0.24, 0.96, 0.12], [-0.38, 1.04, 0.14], 0.035).ball([-0.4, 1.05, 0.14], 0.05);
  m.part(SILVER, 0.01).cone([0.1, 0.73, 0], 0.02, 0.36, 0.42);
  // The cast keeps each row a tuple; without it the colour and the numbers would share one type,
  // and neither would fit its use.
  for (const [x, y, z, size, colour] of [
    [-0.66, 0.82, 0.1, 0.13, "#c8283a"],
    [-0.56, 0.8, -0.16, 0.11, "#6ab03a"],
    [-0.78, 0.78, -0.12, 0.1, "#e8a02a"],
    [0.72, 0.8, 0.14, 0.12, "#8a3ab0"],
    [0.62, 0.82, -0.14, 0.13, "#f0c83a"],
    [0.1, 1.16, 0, 0.11, "#c8283a"],
    [0.26, 1.1, 0.06, 0.09, "#6ab03a"],
    [-0.04, 1.1, 0.06, 0.09, "#f0c83a"],
  ] as [number, number, number, number, string][])
    m.part({ is: "hide", colour, shine: 1, bump: 0.05 }, 0.01).ball([x, y, z], size);
  m.part(GOLD, 0.01).cone([0.84, 0.86, -0.1], 0.1, 0.03, 0.09).cone([0.84, 0.74, -0.1], 0.02, 0.08, 0.06);
  m.part(LINEN, 0.004);
  for (const side of BOTH)
    m.plate(
      [0, 0.7, side * 0.41],
      [
        [-0.5, 0.01],
        [0.5, 0.01],
        [0.42, -0.2],
        [0.2, -0.12],
        [0, -0.24],
        [-0.2, -0.12],
        [-0.42, -0.2],
      ],
      { thick: 0.02, bevel: 0.02 },
    );
  m.part(look.eyes, 0.002);
}

/** A tablecloth on four paws. */
export function draped(m: Model, look: Look) {
  m.part({ ...LINEN, colour: "#f8f0e4" }, 0.03).box([0, 0.94, 0], [0.62, 0.04, 0.46], { round: 0.05 });
  // The cloth reaches from about 0.16 up to 0.96, into the slab that makes its top, and leaves the
  // paws to show below the hem. The legs drawn later begin at 0.37, so their upper ends stay
  // behind it.
  m.cloth([0, 0.16, 0], { height: 0.8, hem: 0.74, top: 0.6, folds: 11, depth: 0.1, ragged: 0.1 });
  m.part({ is: "cloth", colour: look.accent }, 0.004);
  for (const [x, , z] of around(15, 1, 0, 0.1)) m.ball([x * 0.74, 0.26, z * 0.72], 0.035);
  for (const side of BOTH)
    for (const x of BOTH) {
      const foot: Vector = [x * 0.4 - 0.12, 0.07, side * 0.36];
      m.part("fur #6a4a34", 0.03)
        .limb(plus(foot, [0.08, 0.3, 0]), foot, 0.09)
        .blob(plus(foot, [-0.08, -0.01, 0]), [0.16, 0.08, 0.12]);
      m.part("horn #241c20", 0.004);
      for (const toe of [-1, 0, 1])
        m.limb(plus(foot, [-0.2, 0, toe * 0.06]), plus(foot, [-0.28, -0.05, toe * 0.07]), 0.03, 0.004);
    }
  m.part("bone", 0.01).limb([-0.74, 0.2, 0.34], [-1.08, 0.3, 0.4], 0.045);
  for (const y of BOTH) m.ball([-1.12, 0.31 + y * 0.045, 0.4], 0.065);
  m.part({ is: "hide", colour: "#d86a5a" }, 0.03).blob([-0.7, 0.18, 0.32], [0.18, 0.13, 0.13]);
}

/** What is under it is for you. One really should not look. */
export function cloche(m: Model, look: Look, { size = 1, lifted = 0 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part(SILVER, 0.01).cone([0, 0.02, 0], 0.02, 0.3, 0.36);
    if (lifted)
      m.part({ is: "glow", colour: look.glow, glow: 1.2 }, 0.01).blob([0, 0.08, 0], [0.27, 0.08, 0.27]);
    // The one number does double duty: it is the height gained and also the tilt in radians. At
    // 0.3 the lid hangs at 0.35 and leans by 0.3; at 0 it sits level, and the glow above is left
    // out.
    m.place([0, 0.05 + lifted, 0], [0, 0, lifted], 1, () => {
      // Cutting away the lower half turns the ellipsoid into a dome that ends flat at its own y 0,
      // where the ring then covers the edge.
      m.part(SILVER, 0.01)
        .blob([0, 0, 0], [0.3, 0.28, 0.3])
        .box([0, -0.3, 0], [0.5, 0.3, 0.5], { carve: true, melt: 0.004 });
      m.ring([0, 0, 0], 0.3, 0.026);
      m.part(GOLD, 0.01).limb([0, 0.26, 0], [0, 0.34, 0], 0.02).ball([0, 0.37, 0], 0.05);
    });
  });
}

/** For twelve of them, or for one. */
export function bench(m: Model, _look: Look, { long = 0.9, high = 0.42 } = {}) {
  // The seat runs along z and long is half its length: 0.9 gives 1.8 of seat, with legs at 0.72
  // from the middle.
  m.part(WOOD, 0.006).box([0, high, 0], [0.22, 0.06, long], { round: 0.02 });
  for (const side of BOTH)
    for (const x of BOTH) m.limb([x * 0.14, high, side * long * 0.8], [x * 0.2, 0, side * long * 0.8], 0.06);
}

/** A small round one, for wherever he happens to stand. */
export function roundTable(m: Model, _look: Look) {
  m.part(WOOD, 0.006).cone([0, 0.3, 0], 0.035, 0.42, 0.42).limb([0, 0.28, 0], [0, -0.16, 0], 0.05);
  for (const [x, , z] of around(3, 0.24)) m.limb([0, -0.14, 0], [x, -0.3, z], 0.034);
  m.part(GOLD, 0.01).cone([-0.12, 0.42, 0.1], 0.08, 0.03, 0.08);
  m.part(CRUST, 0.03).blob([0.12, 0.4, 0.04], [0.17, 0.1, 0.12]);
  m.part({ is: "hide", colour: "#c8283a", shine: 1 }, 0.01).ball([-0.02, 0.4, -0.2], 0.08);
}
