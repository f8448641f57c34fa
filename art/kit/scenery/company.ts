// What companions bring along. Each stands on the origin, for a man of 1.55, and looks to the left.

import { BOTH, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { hound } from "../muzzles";
import { spokedWheel } from "./march";
import { around, WOOD } from "./stuff";

/** A thunderbolt, a sun and a sea monster; it is nearly time for their nap. */
export function godPram(m: Model, look: Look) {
  // The box carves: it takes away what lies above 0.58 and leaves the lower part of the egg as a
  // tub. It has to come after the blob, in the same part.
  m.part({ is: "wood", colour: "#3a5aa8" }, 0.02)
    .blob([0, 0.56, 0], [0.46, 0.24, 0.27])
    .box([0, 0.82, 0], [0.6, 0.24, 0.5], { carve: true, melt: 0.01 });
  // The bedding reaches up to 0.63, a little over the cut edge, and fills the tub.
  m.part({ is: "cloth", colour: "#f8f0ff" }, 0.03).blob([0, 0.56, 0], [0.42, 0.07, 0.24]);
  // Hubs at a height of 0.2 with wheels of the same radius, so they just touch the ground.
  for (const x of BOTH) for (const side of BOTH) spokedWheel(m, [x * 0.28, 0.2, side * 0.26], 0.2, "gold");
  m.part("gold", 0.006)
    .limb([0.4, 0.62, 0], [0.74, 0.86, 0], 0.026)
    .limb([0.74, 0.86, -0.2], [0.74, 0.86, 0.2], 0.03);
  m.part({ is: "glow", colour: "#ffc83a", glow: 0.9 }, 0.004).ball([-0.02, 0.76, 0.06], 0.15);
  // The points come as a flat circle; taking the third number as height stands it upright behind
  // the sun's rays. A ray starts at 0.125, inside the ball of 0.15, and ends at 0.25.
  for (const [x, , y] of around(9, 0.25))
    m.limb([-0.02 + x * 0.5, 0.76 + y * 0.5, 0.06], [-0.02 + x, 0.76 + y, 0.06], 0.04, 0.004);
  m.part({ is: "glow", colour: "#8ab8ff", glow: 1 }, 0.002).tube(
    [
      [0.24, 0.6, 0.1],
      [0.34, 0.8, 0.1],
      [0.2, 0.86, 0.1],
      [0.36, 1.14, 0.1],
    ],
    [0.05, 0.055, 0.045, 0.008],
    4,
  );
  // The neck begins at 0.54, down in the bedding, so that it seems to rise out of the pram.
  m.part({ is: "scales", colour: "#3aa890" }, 0.02)
    .tube(
      [
        [-0.24, 0.54, 0.05],
        [-0.3, 0.86, 0.05],
        [-0.42, 1.0, 0.05],
      ],
      [0.085, 0.07, 0.075],
      8,
    )
    .blob([-0.48, 1.0, 0.05], [0.11, 0.075, 0.08]);
  m.part(look.eyes, 0.002);
  for (const side of BOTH) m.ball([-0.52, 1.05, 0.05 + side * 0.05], 0.025);
}

/** Wet clouds, pegged out; they will be dry by the evening. */
export function cloudLine(m: Model, _look: Look) {
  m.part(WOOD, 0.006).limb([-1.0, 0, 0], [-1.0, 1.5, 0], 0.036).limb([1.05, 0, 0], [1.05, 1.5, 0], 0.036);
  m.part("cloth #f0e8d8", 0.002).tube(
    [
      [-1.0, 1.46, 0],
      [0, 1.36, 0],
      [1.05, 1.46, 0],
    ],
    0.014,
    9,
  );
  // The index is kept as well as the place, because the drops below use it to differ from cloud to
  // cloud.
  for (const [cloud, x] of [-0.62, 0.0, 0.64].entries()) {
    m.part({ is: "cloth", pattern: "plain", colour: "#f0f4fc", under: "#8aa0d0", soft: 0.4 }, 0.1);
    // Four balls measured from the line's lowest point at 1.36. The uppermost has its top exactly
    // there, so the cloud hangs below the line.
    for (const [a, b, r] of [
      [0, -0.2, 0.2],
      [-0.18, -0.12, 0.14],
      [0.18, -0.12, 0.14],
      [0.04, -0.38, 0.14],
    ])
      m.ball([x + a, 1.36 + b, 0], r);
    m.part({ is: "gem", colour: "#7ac0f0", glow: 0.3 }, 0.002);
    // Drops alternate between two heights: 0.76, 0.60, 0.76 under the first cloud, 0.60, 0.76,
    // 0.60 under the next. Even the upper ones stay clear of the cloud, which ends at 0.84.
    for (let drop = 0; drop < 3; drop++)
      m.blob([x - 0.12 + drop * 0.12, 0.76 - ((drop + cloud) % 2) * 0.16, 0.02], [0.02, 0.04, 0.02]);
    m.part(WOOD, 0.002);
    for (const a of BOTH) m.limb([x + a * 0.12, 1.44, 0.02], [x + a * 0.12, 1.3, 0.03], 0.018);
  }
}

/** Warm, high, and his. He has kept the place. */
export function dungHeap(m: Model, _look: Look) {
  // The heap lies mostly below y = 0 and rises no more than about 0.1 above it, so whoever stands
  // on the origin stands on top.
  m.part({ is: "stone", colour: "#7a5a34", relief: 0.04, scale: 9 }, 0.08)
    .blob([0, -0.14, 0], [0.95, 0.2, 0.74])
    .blob([0.1, -0.04, -0.1], [0.66, 0.14, 0.5]);
  m.part({ is: "bark", colour: "#e0b860" }, 0.004);
  for (let straw = 0; straw < 26; straw++) {
    // A turn of 2.4 radians is close to the golden angle, which keeps the straws from lining up in
    // spokes. The distance runs through five values, from 0.3 to 0.82, and the height falls with
    // it to follow the slope.
    const [angle, far] = [straw * 2.4, 0.3 + (straw % 5) * 0.13];
    const at: Vector = [Math.cos(angle) * far * 1.1, 0.02 - far * 0.14, Math.sin(angle) * far * 0.85];
    m.limb(at, [at[0] + 0.14, at[1] + 0.08, at[2] - 0.1], 0.014);
  }
}

/** All that was left of the roof. He likes the view. */
export function driftBeam(m: Model, _look: Look) {
  m.part(WOOD, 0.01)
    .box([0, 0, 0], [0.95, 0.1, 0.15], { round: 0.03, turn: [0, 0.2, 0.05] })
    .limb([0.5, 0.06, -0.1], [0.8, 0.3, -0.3], 0.06, 0.04);
  // The water comes up to -0.05 and the beam goes down to -0.1, so it floats a little sunk in. The
  // foam below sits along that waterline.
  m.part({ is: "slime", colour: "#2a6a9a", patchy: 0.4 }, 0.03).blob([0, -0.12, 0], [1.15, 0.07, 0.72]);
  m.part({ is: "skin", colour: "#f4fbff", soft: 0.4 }, 0.02);
  for (const [x, , z] of around(19, 1)) m.ball([x * 0.98, -0.06, z * 0.26], 0.05);
}

/** A nest, and three who are still hungry. */
export function openBeaks(m: Model, _look: Look) {
  m.part({ is: "bark", colour: "#a87a4a" }, 0.004);
  // Four rings, higher and wider as they go, and turned by 0.2 so that twigs do not lie straight
  // above one another. The far end of a twig is its near end turned by about 32 degrees and drawn
  // in slightly, which lays it along the rim. Every second one ends 0.04 higher, for the weave.
  for (let row = 0; row < 4; row++)
    for (const [twig, [x, , z]] of around(15, 0.5 + row * 0.05, row * 0.07, row * 0.2).entries())
      m.limb(
        [x, row * 0.07 - 0.1, z],
        [x * 0.8 - z * 0.5, row * 0.07 - 0.07 + (twig % 2) * 0.04, z * 0.8 + x * 0.5],
        0.036,
        0.02,
      );
  for (const [x, z] of [
    [-0.36, 0.22],
    [-0.12, 0.42],
    [-0.44, -0.06],
  ]) {
    m.part({ is: "feather", colour: "#f8f4f0" }, 0.03).ball([x, 0.24, z], 0.1);
    // Both halves of the beak start at the head and part upwards, with the red throat set between
    // them.
    m.part("horn #f0a83a", 0.01)
      .limb([x, 0.28, z], [x - 0.1, 0.46, z + 0.02], 0.05, 0.01)
      .limb([x + 0.02, 0.28, z], [x + 0.08, 0.46, z + 0.02], 0.05, 0.01);
    m.part({ is: "hide", colour: "#d83a4a" }, 0.01).ball([x, 0.32, z + 0.02], 0.05);
  }
  m.part({ is: "gem", colour: "#e0142a", glow: 0.4 }, 0.004);
  for (const [x, y, z] of [
    [-0.3, 0.66, 0.3],
    [-0.24, 0.54, 0.36],
    [-0.34, 0.5, 0.26],
  ])
    m.blob([x, y, z], [0.03, 0.05, 0.03]);
}

/** Thirty of them, and all of them on a scent. One hears it from afar. */
export function bellyHounds(m: Model, look: Look) {
  // Place and size of five hounds, centred on the origin rather than standing on it. The spread
  // gives them their own coat and belly and leaves the look that was passed in as it is.
  for (const [x, y, z, size] of [
    [-0.3, 0.02, 0.0, 0.13],
    [0.0, 0.1, 0.06, 0.14],
    [0.28, 0.0, 0.02, 0.12],
    [-0.14, -0.18, 0.02, 0.11],
    [0.14, -0.17, 0.04, 0.11],
  ])
    m.place([x, y, z], [0, 0.85, 0.2], size, () =>
      hound(m, { ...look, skin: "fur #d8a05a", belly: "#f4ead4" }, { open: 0.8, fangs: 0.3 }),
    );
}
