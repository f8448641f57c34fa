// What stands beside a creature or under it: beds, barrels, mirrors, doors. Each stands on the origin, is made for a man
// of 1.55, and its front looks to the left.

import { BOTH, type Vector } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import type { Look } from "./look";

/**
 * Builds props by adding shapes to the model handed in, and returns nothing. A call to part sets
 * the material for the shapes after it, so shapes cannot move past the next part call without
 * changing what they are made of. Rings of pieces are set out by angle in the xz plane, with y as
 * height. Where a prop has a size, place scales the whole callback about the origin, while other
 * measures are multiplied in by hand.
 */
const PLANKS = { is: "wood", colour: "#9a6c42", dark: "#3a2018" };

/** Staves and hoops around whoever stands in it. */
export function barrel(m: Model, look: Look, { high = 0.62, wide = 0.36 } = {}) {
  m.part(PLANKS, 0.006);
  for (let stave = 0; stave < 16; stave++) {
    const angle = (stave / 16) * 2 * Math.PI;
    // `far` is a share of `wide`: 0.86 at the foot, 1.08 in the middle and 0.9 at the rim give the
    // belly. At 0.36 the middle lies 0.389 from the axis.
    const at = (far: number, y: number): Vector => [
      Math.cos(angle) * far * wide,
      y,
      Math.sin(angle) * far * wide,
    ];
    m.tube([at(0.86, 0), at(1.08, high * 0.5), at(0.9, high)], [0.07, 0.08, 0.07], 6);
  }
  m.part(look.metal, 0.004);
  // Rows are a share of the height and a share of `wide`. The middle hoop has radius 0.457 and so
  // just shows over staves that reach 0.389 + 0.08. Stave thickness does not grow with `wide`, so
  // check these shares when the width changes.
  for (const [y, far] of [
    [0.14, 1.17],
    [0.5, 1.27],
    [0.86, 1.18],
  ])
    m.ring([0, high * y, 0], wide * far, 0.024);
  m.part(look.trim, 0.006).limb([-wide * 1.2, high * 0.24, 0.1], [-wide * 1.55, high * 0.2, 0.12], 0.03);
  m.ball([-wide * 1.5, high * 0.32, 0.12], 0.045);
}

/** The iron arrow of a church roof, and the four winds below it. */
export function vane(m: Model, look: Look) {
  // The origin lies just above the arrow, not at the foot: the pole hangs from here down to -0.8.
  m.part(look.metal, 0.008).limb([-0.95, -0.05, 0], [0.85, -0.05, 0], 0.035);
  m.part(look.trim, 0.004);
  // Outline points count from the end of the shaft, so the tip lies at -0.95 - 0.34 = -1.29. The
  // point [0, 0] is the notch between the barbs, where the shaft meets the head.
  m.plate(
    [-0.95, -0.05, 0],
    [
      [-0.34, 0],
      [0.06, 0.17],
      [0, 0],
      [0.06, -0.17],
    ],
    { thick: 0.03, bevel: 0.05 },
  );
  m.plate(
    [0.85, -0.05, 0],
    [
      [-0.1, 0],
      [0.12, 0.19],
      [0.34, 0.19],
      [0.22, 0],
      [0.34, -0.19],
      [0.12, -0.19],
    ],
    { thick: 0.026, bevel: 0.04 },
  );
  m.part(look.metal, 0.008)
    .limb([0, -0.05, 0], [0, -0.8, 0], 0.034)
    .ball([0, -0.2, 0], 0.075)
    .ball([0, -0.62, 0], 0.06);
  // Four ends of two level bars at right angles, turned away from the arrow so that neither bar
  // lies in line with it.
  for (const [x, z] of [
    [-0.4, 0.34],
    [0.4, -0.34],
    [0.34, 0.4],
    [-0.34, -0.4],
  ]) {
    m.part(look.metal, 0.006).limb([0, -0.45, 0], [x, -0.45, z], 0.02);
    m.part(look.trim, 0.004).ball([x, -0.45, z], 0.05);
  }
}

/** Fresh earth, and nobody saw who threw it up. */
export function molehills(m: Model, _look: Look) {
  for (const [x, z, size] of [
    [0, 0, 0.62],
    [-0.62, 0.3, 0.24],
    [0.55, 0.5, 0.3],
    [0.6, -0.5, 0.26],
    [-0.42, -0.56, 0.22],
  ]) {
    m.part({ is: "stone", colour: "#6a4630", scale: 9, relief: 0.03, top: "#8a6242" }, 0.05).blob(
      [x, -0.1, z],
      [size, size * 0.42, size * 0.9],
    );
    // Seven steps of 0.9 make 6.3, almost exactly a full turn, so the clods are evenly spaced.
    for (let clod = 0; clod < 7; clod++) {
      const angle = clod * 0.9;
      m.ball([x + Math.cos(angle) * size * 0.95, -0.06, z + Math.sin(angle) * size * 0.85], 0.06);
    }
  }
  // Cuts the heaps off flat at -0.52 + 0.38 = -0.14. It follows the loop because it has to meet
  // all the heaps; the clods end at -0.12 and stay whole.
  m.box([0, -0.52, 0], [1.6, 0.38, 1.6], { carve: true, melt: 0.01 });
}

/** Round, walled, and older than the village. */
export function villagePond(m: Model, _look: Look, { wide = 0.78, colour = "#3a8aa0" } = {}) {
  m.part({ is: "slime", colour, patchy: 0.4 }, 0.01).cone([0, 0.1, 0], 0.04, wide, wide);
  m.part({ is: "stone", colour: "#9a94a0", top: "#7a8a5a" }, 0.012);
  for (let block = 0; block < 22; block++) {
    const angle = (block / 22) * 2 * Math.PI;
    // Turning by -angle points the thin side of a block outwards. The blocks rise to 0.2 and the
    // water to 0.14, and they cover its edge.
    m.box(
      [Math.cos(angle) * wide * 1.05, 0.09, Math.sin(angle) * wide * 1.05],
      [0.09, 0.11, 0.115 * wide * 1.2],
      {
        round: 0.035,
        turn: [0, -angle, 0],
      },
    );
  }
  m.part("leaf #7ab04a", 0.004);
  for (const [x, z] of [
    [-0.5, 0.3],
    [0.2, 0.62],
    [-0.2, 0.55],
  ])
    m.cone([x * wide * 1.2, 0.15, z * wide * 1.2], 0.008, 0.1, 0.1, { round: 0.004 });
}

/** A basket of willow; `full` shows who or what was taken along. */
export function basket(m: Model, look: Look, { size = 1, full = "#c8442e" } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part({ is: "bark", colour: "#b8864a" }, 0.004);
    for (let row = 0; row < 8; row++)
      m.ring([0, row * 0.07, 0], 0.19 + row * 0.012, 0.034, { turn: [row % 2 ? 0.04 : -0.04, 0, 0] });
    for (let rib = 0; rib < 9; rib++) {
      const angle = (rib / 9) * 2 * Math.PI;
      m.limb(
        [Math.cos(angle) * 0.21, 0, Math.sin(angle) * 0.21],
        [Math.cos(angle) * 0.3, 0.56, Math.sin(angle) * 0.3],
        0.02,
      );
    }
    if (full) m.part({ is: "cloth", colour: full }, 0.05);
    // The loop tests `full` as well, because without the cloth set above the pieces would come out
    // in bark.
    for (let piece = 0; full && piece < 6; piece++)
      m.ball([Math.cos(piece * 2.4) * 0.12, 0.55 + 0.04 * (piece % 3), Math.sin(piece * 2.4) * 0.12], 0.1);
    m.part(look.leather, 0.004);
    for (const side of BOTH) m.limb([-0.2, 0.46, side * 0.14], [-0.24, 0.1, side * 0.16], 0.026);
  });
}

/** A full sack, tied at the top. */
export function sackful(m: Model, _look: Look, { size = 1, cloth = "#a8845a" } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part({ is: "cloth", colour: cloth }, 0.06)
      .blob([0, 0.26, 0], [0.32, 0.3, 0.3])
      .blob([0.1, 0.14, 0.08], [0.24, 0.18, 0.24])
      .limb([0, 0.5, 0], [-0.02, 0.66, 0], 0.1, 0.05);
    // The cloth widens again above the string, which sits at the narrow place between the two
    // limbs.
    m.limb([-0.02, 0.64, 0], [-0.04, 0.76, 0], 0.05, 0.12);
    m.part("leather", 0.004).ring([-0.02, 0.63, 0], 0.07, 0.024);
    m.part({ is: "cloth", colour: "#8a3a3a" }, 0.004).box([-0.24, 0.24, 0.14], [0.03, 0.08, 0.08], {
      round: 0.01,
      turn: [0, -0.5, 0.3],
    });
  });
}

/** Seven tails that nobody will ever sort out. */
export function knotOfTails(m: Model, _look: Look, { count = 7, wide = 0.95 } = {}) {
  m.part({ is: "skin", colour: "#d88a80" }, 0.006);
  for (let tail = 0; tail < count; tail++) {
    const angle = (tail / count) * 2 * Math.PI + 0.25;
    const at = (far: number, y: number, turn = 0): Vector => [
      -Math.cos(angle + turn) * far,
      y,
      Math.sin(angle + turn) * far,
    ];
    // Each tail runs in from the rim, then winds round the middle by turns of -0.6, 1.6 and 3
    // radians while its height goes up and down, so that the tails cross over and under each
    // other.
    m.tube(
      [at(wide, 0.2), at(wide * 0.55, 0.1, 0.25), at(0.16, 0.2, -0.6), at(0.17, 0.34, 1.6), at(0.2, 0.14, 3)],
      [0.06, 0.055, 0.05, 0.014],
      16,
    );
  }
}
