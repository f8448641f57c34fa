// Stones, boards and lights for the dead, and what they do with them. Each stands on the origin, for a man of 1.55, and
// looks to the left.

import { BOTH, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { around, GOLD, STONE, WOOD } from "./stuff";

/** The dates are blank. So far. */
export function headstone(m: Model, _look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    // The blob is centred on the top edge of the slab, at 0.84, and has the same thickness and
    // width, so the round head continues the sides without a shoulder.
    m.part({ is: "stone", colour: "#a8a4b4", top: "#7a8a5a", scale: 5 }, 0.02)
      .box([0, 0.42, 0], [0.08, 0.42, 0.32], { round: 0.03 })
      .blob([0, 0.84, 0], [0.08, 0.28, 0.32])
      .box([0, 0.04, 0], [0.16, 0.06, 0.4], { round: 0.03 });
    // The face of the slab is at x = -0.08, and the strokes lie at -0.09 to show on it. A thicker
    // stone would swallow them unless they move too.
    m.part("void", 0.002)
      .limb([-0.09, 0.98, 0], [-0.09, 0.68, 0], 0.022)
      .limb([-0.09, 0.88, -0.1], [-0.09, 0.88, 0.1], 0.022);
    for (const y of [0.52, 0.42]) m.limb([-0.09, y, -0.18], [-0.09, y, 0.18], 0.014);
  });
}

/** On its end, lid ajar; it was made for somebody shorter. */
export function coffin(m: Model, look: Look) {
  // The corners go round the outline in order, from the narrow foot past the shoulders at 1.16 to
  // the head. Box, hollow and lid are all made from this list.
  const box: [number, number][] = [
    [-0.24, 0],
    [0.24, 0],
    [0.44, 1.16],
    [0.28, 1.68],
    [-0.28, 1.68],
    [-0.44, 1.16],
  ];
  const lid = box.map(([x, y]): [number, number] => [x * 1.06, y]);
  m.place([0, 0, 0], [0, -0.6, 0], 1, () => {
    m.part(WOOD, 0.004).plate([0, 0, -0.14], box, { thick: 0.28, bevel: 0.01 });
    // The hollow is the same outline, narrowed to 0.84 and shortened to 0.93. Raised by 0.06, it
    // ends at 0.06 + 1.68 * 0.93 = 1.62, which leaves a rim of about 0.06 at both foot and head.
    m.part("void", 0.004).plate(
      [0, 0.06, 0.0],
      box.map(([x, y]): [number, number] => [x * 0.84, y * 0.93]),
      { thick: 0.2, bevel: 0.01 },
    );
    // This frame lies inside the turned one of the box, so the lid is shifted and swung relative
    // to the coffin, and its golden cross goes with it.
    m.place([0.2, 0.02, 0.16], [0, 0.5, -0.05], 1, () => {
      m.part({ is: "wood", colour: "#7a4a30", dark: "#2a1418" }, 0.004).plate([0, 0, 0], lid, {
        thick: 0.05,
        bevel: 0.03,
      });
      m.part(GOLD, 0.004)
        .limb([0, 0.7, 0.05], [0, 1.3, 0.05], 0.03)
        .limb([-0.14, 1.12, 0.05], [0.14, 1.12, 0.05], 0.03);
    });
    m.part("steel #b8c0cc", 0.002);
    for (let nail = 0; nail < 6; nail++) {
      const y = 0.5 + nail * 0.17;
      // Above the shoulders the box gets narrower, so the last two nails, at 1.18 and 1.35, start
      // 0.03 further in.
      m.limb([-0.4 + (nail > 3 ? 0.05 : 0.02), y, 0.12], [-0.14, y + 0.01, 0.14], 0.036, 0.004);
    }
    for (const y of [0.6, 1.14]) {
      m.part(look.skin, 0.01);
      // A finger starts inside, comes forward over the left edge and bends back behind it. At 1.14
      // that edge is near -0.44, between the first point at -0.3 and the second at -0.46.
      for (let finger = 0; finger < 4; finger++)
        m.tube(
          [
            [-0.3, y + finger * 0.06, 0.06],
            [-0.46, y + finger * 0.065, 0.2],
            [-0.54, y - 0.02 + finger * 0.06, 0.1],
          ],
          [0.03, 0.03, 0.014],
          7,
        );
    }
  });
}

/** It was built round the trunk when both were young. */
export function treeBench(m: Model, _look: Look) {
  m.part(WOOD, 0.006);
  // Each plank is turned back by its own share of the circle, so that its long side follows the
  // ring: plank 5 of 10 gets half a turn. The 10 in the division must match the number asked for.
  for (const [plank, [x, , z]] of around(10, 0.56).entries())
    m.box([x, 0.34, z], [0.11, 0.035, 0.17], { round: 0.012, turn: [0, -(plank / 10) * 2 * Math.PI, 0] });
  for (const [x, , z] of around(5, 0.6, 0, 0.3)) m.limb([x, 0.32, z], [x, 0, z], 0.04);
  m.part("bone", 0.01);
  for (const side of BOTH)
    for (let rib = 0; rib < 3; rib++)
      m.tube(
        [
          [-0.5 + rib * 0.13, 0.04, 0.62],
          [-0.54 + rib * 0.13, 0.24, 0.66 + side * 0.12],
          [-0.5 + rib * 0.13, 0.1, 0.66 + side * 0.22],
        ],
        [0.03, 0.026, 0.01],
        8,
      );
}

/** Fresh earth, and it is your size. */
export function freshGrave(m: Model, _look: Look) {
  m.part({ is: "stone", colour: "#7a5236", relief: 0.05, scale: 8 }, 0.05);
  // The circle of radius 1 is squeezed into an oval of 0.62 by 0.42. Heights repeat after three
  // clods and sizes after four, so the same pair returns only after twelve.
  for (const [clod, [x, , z]] of around(17, 1).entries())
    m.ball([x * 0.62, 0.0 + (clod % 3) * 0.02, z * 0.42], 0.13 + (clod % 4) * 0.02);
  m.part("void", 0.01).blob([0, 0.0, 0], [0.52, 0.06, 0.32]);
}

/** One gate for each thing that you may not keep. */
export function sevenGates(m: Model, look: Look) {
  for (let gate = 0; gate < 7; gate++) {
    // Every gate is further off, higher and wider than the one before, so that from the left they
    // show one around the other. The first is 1.1 high at x 0.42, the last 2.12 at x 1.14.
    const [x, high, wide] = [0.42 + gate * 0.12, 1.1 + gate * 0.17, 0.42 + gate * 0.13];
    m.part({ is: "stone", colour: gate % 2 ? "#3a4a8a" : "#5a4a7a", scale: 6, relief: 0.006 }, 0.006);
    for (const side of BOTH) m.box([x, high / 2, side * wide], [0.045, high / 2, 0.065], { round: 0.01 });
    m.tube(
      Array.from({ length: 9 }, (_, step): Vector => {
        // Nine points make eight steps, hence the 8: step 0 stands on one post, step 8 on the
        // other, and step 4 is the crown at high + 0.62 * wide, where the lamp hangs.
        const angle = (step / 8) * Math.PI;
        return [x, high + Math.sin(angle) * wide * 0.62, Math.cos(angle) * wide];
      }),
      0.07,
      14,
    );
    m.part({ is: "glow", colour: look.glow, glow: 0.9 }, 0.002).ball(
      [x - 0.05, high + wide * 0.63, 0],
      0.035,
    );
  }
}

/** Cold, flat, and hers. */
export function stoneBed(m: Model, _look: Look) {
  m.part(STONE, 0.01).box([0, 0.32, 0], [0.46, 0.09, 0.72], { round: 0.03 });
  for (const side of BOTH) m.box([0, 0.12, side * 0.5], [0.34, 0.14, 0.1], { round: 0.03 });
  m.part({ is: "cloth", colour: "#2a2440" }, 0.03).box([0.02, 0.42, 0], [0.38, 0.04, 0.62], { round: 0.03 });
}

/** A cross on a pole, for whoever has to walk in front. */
export function processionCross(m: Model, look: Look) {
  // The origin is on the pole, 0.8 above its foot, and not on the ground. The gold begins at 0.56,
  // inside the wood, to hide the joint.
  m.part(WOOD, 0.004).limb([0, -0.8, 0], [0, 0.6, 0], 0.03);
  m.part(GOLD, 0.01).limb([0, 0.56, 0], [0, 1.14, 0], 0.05).limb([-0.2, 0.92, 0], [0.2, 0.92, 0], 0.05);
  m.part({ is: "glow", colour: look.glow, glow: 0.9 }, 0.004).ball([0, 0.92, 0.04], 0.06);
}

/** Turnips in rows. He had got as far as nine. */
export function turnipRows(m: Model, _look: Look) {
  m.part({ is: "stone", colour: "#7a5236", relief: 0.04, scale: 7 }, 0.06);
  for (const z of [-0.5, 0, 0.5])
    m.tube(
      [
        [-0.9, -0.02, z],
        [0, 0.03, z],
        [0.9, -0.02, z],
      ],
      [0.1, 0.16, 0.1],
      8,
    );
  for (let turnip = 0; turnip < 11; turnip++) {
    const [x, z] = [-0.78 + (turnip % 4) * 0.5, (Math.floor(turnip / 4) - 1) * -0.5];
    // This leaves the middle of the two rear rows bare. Turnips 5, 6, 9 and 10 are skipped and
    // seven remain; the front row, at z 0.5, is kept whole.
    if (Math.abs(x) < 0.34 && z < 0.4) continue;
    m.part({ is: "hide", colour: "#f4ecf0", top: "#a84a8a", bump: 0.05, shine: 0.6 }, 0.02).blob(
      [x, 0.16, z],
      [0.12, 0.11, 0.12],
    );
    m.part("leaf #5aa83a", 0.004);
    // The turnip's number serves as the starting angle, so no two tufts are turned alike.
    for (const [a, , b] of around(4, 0.12, 0, turnip))
      m.leaf([x, 0.25, z], [x + a, 0.48, z + b], 0.045, { thick: 0.016 });
  }
}
