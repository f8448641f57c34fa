// What grew when there was one of everything. Each stands on the origin, for a man of 1.55, and looks to the left.

import { plus, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { around } from "./stuff";

/** The only one there is. */
export function onlyBranch(m: Model, _look: Look) {
  m.part("bark #8a6244", 0.02)
    .tube(
      [
        [1.0, -0.22, 0.2],
        [0.5, -0.06, 0.08],
        [-0.1, -0.07, 0],
        [-0.66, 0.04, 0.05],
      ],
      [0.09, 0.07, 0.055, 0.015],
      14,
    )
    .limb([-0.3, -0.04, 0.02], [-0.5, -0.2, 0.14], 0.03, 0.008);
  // Both leaves start exactly where wood ends, one at the tip of the tube, one at the tip of the
  // limb. Move a branch end and its leaf has to move with it.
  m.part({ is: "leaf", colour: "#7ac04a" }, 0.004)
    .leaf([-0.66, 0.04, 0.05], [-0.88, 0.16, 0.1], 0.06, { thick: 0.02 })
    .leaf([-0.5, -0.2, 0.14], [-0.66, -0.3, 0.2], 0.05, { thick: 0.02 });
}

/** A thin young one, a fruit, and a fence that it grew itself. */
export function fencedSapling(m: Model, _look: Look) {
  m.part("bark #8a6244", 0.01).tube(
    [
      [0, 0, 0],
      [-0.06, 0.7, 0],
      [0.06, 1.3, 0],
      [-0.02, 1.74, 0],
    ],
    [0.07, 0.055, 0.045, 0.02],
    14,
  );
  for (let twig = 0; twig < 8; twig++) {
    // A step of 2.4 radians is about 137 degrees, so the twigs wind up the stem and none stands
    // straight above another.
    const angle = twig * 2.4;
    const from: Vector = [0, 0.94 + twig * 0.1, 0];
    const tip = plus(from, [Math.cos(angle) * 0.4, 0.2, Math.sin(angle) * 0.4]);
    m.part("bark #8a6244", 0.004).limb(from, tip, 0.024, 0.008);
    m.part({ is: "leaf", colour: twig % 2 ? "#5ab04a" : "#8ad06a", under: "#2a6a3a" }, 0.004);
    // The leaf bases walk along the twig in quarters: leaf 0 sits at its root, leaf 4 at 0.4 out
    // and 0.2 up, which is the tip itself. The other ends scatter 0.16 round the tip.
    for (let leaf = 0; leaf < 5; leaf++)
      m.leaf(
        plus(from, [Math.cos(angle) * 0.1 * leaf, 0.05 * leaf, Math.sin(angle) * 0.1 * leaf]),
        plus(tip, [Math.cos(leaf * 2.4) * 0.16, 0.04, Math.sin(leaf * 2.4) * 0.16]),
        0.065,
        { thick: 0.02, face: [-0.5, 0.4, 0.8] },
      );
  }
  m.part({ is: "hide", colour: "#f0303c", shine: 1.2, polish: 40, glow: 0.25, bump: 0.04 }, 0.02).ball(
    [-0.42, 1.02, 0.3],
    0.15,
  );
  m.part("bark #6a4a34", 0.004).limb([-0.42, 1.16, 0.3], [-0.34, 1.28, 0.24], 0.016);
  m.part({ is: "wood", colour: "#b89060" }, 0.006);
  // Every pale is two limbs that meet at 0.34, both 0.03 wide there, and the upper one sharpens to
  // 0.004. The rings below use the same radius of 0.62, so that they run through the pales.
  for (const [x, , z] of around(13, 0.62))
    m.limb([x, -0.02, z], [x, 0.34, z], 0.04, 0.03).limb([x, 0.34, z], [x, 0.44, z], 0.03, 0.004);
  m.ring([0, 0.22, 0], 0.62, 0.022).ring([0, 0.1, 0], 0.62, 0.022);
}

/** A long stem, and no reason. */
export function burningRose(m: Model, _look: Look) {
  m.part({ is: "leaf", colour: "#4a8a3a", under: "#24502c" }, 0.004).tube(
    [
      [0.1, 0, 0],
      [-0.04, 0.5, 0],
      [0.06, 1.0, 0],
      [0, 1.34, 0],
    ],
    [0.05, 0.045, 0.04, 0.036],
    12,
  );
  for (const [x, y, z] of [
    [0.4, 0.56, 0.2],
    [-0.42, 0.8, 0.24],
    [0.36, 1.0, -0.2],
  ] as Vector[])
    m.leaf([0, y - 0.1, 0], [x, y + 0.06, z], 0.12, { thick: 0.024 });
  // Odd thorns point right and even ones left, from 0.2 up to 1.1, with each tip 0.06 above its
  // root.
  for (let thorn = 0; thorn < 7; thorn++)
    m.limb(
      [0, 0.2 + thorn * 0.15, 0.02],
      [thorn % 2 ? 0.13 : -0.12, 0.26 + thorn * 0.15, 0.05],
      0.028,
      0.003,
    );
  m.fire("ember", { wild: 1.2, glow: 0.6 });
  // The flames start at 1.3, just under the stem's top of 1.34, and fan out from 0.7 of their own
  // x.
  for (const [x, high] of [
    [-0.46, 2.06],
    [-0.22, 2.3],
    [0.06, 2.46],
    [0.32, 2.26],
    [0.52, 1.98],
  ])
    m.flame(
      [
        [x * 0.7, 1.3, -0.3],
        [x, 1.74, -0.3],
        [x + 0.06, high, -0.3],
      ],
      [0.2, 0.17, 0.01],
    );
}

/** Roots and all. It was the only one that was left. */
export function oliveTree(m: Model, _look: Look) {
  m.part("bark #9a8a74", 0.02).tube(
    [
      [0, -0.1, 0],
      [0.06, 0.3, 0],
      [-0.05, 0.6, 0],
    ],
    [0.1, 0.09, 0.07],
    9,
  );
  // The roots go down to -0.36, so this model needs room below the origin.
  for (const [x, , z] of around(7, 0.36))
    m.tube(
      [
        [0, 0, 0],
        [x * 0.6, -0.12, z * 0.6],
        [x, -0.36, z],
      ],
      [0.07, 0.04, 0.008],
      7,
    );
  for (let twig = 0; twig < 13; twig++) {
    // Distance repeats after three twigs and height after four, so a pair comes back after twelve.
    // Twig 12 has the 0.22 and 0.72 of twig 0, but at another angle.
    const [angle, far] = [twig * 2.4, 0.22 + (twig % 3) * 0.12];
    const at: Vector = [Math.cos(angle) * far, 0.72 + (twig % 4) * 0.12, Math.sin(angle) * far];
    m.part({ is: "leaf", colour: twig % 2 ? "#8aa868" : "#6a9058", under: "#c8d4a8" }, 0.004);
    for (let leaf = 0; leaf < 9; leaf++)
      m.leaf(
        at,
        plus(at, [Math.cos(leaf * 0.7) * 0.2, Math.sin(leaf * 1.3) * 0.12, Math.sin(leaf * 0.7) * 0.2]),
        0.04,
        { thick: 0.016, face: [-0.5, 0.4, 0.8] },
      );
    // Twigs 0, 3, 6, 9 and 12 bear fruit, the same ones that have the shortest reach of 0.22, so
    // the olives hang close to the trunk.
    if (twig % 3 === 0)
      m.part({ is: "hide", colour: "#3a3a5a", shine: 1 }, 0.004).ball(plus(at, [0, -0.1, 0.08]), 0.045);
  }
}
