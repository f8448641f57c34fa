// For those who have nothing more to do today. Each stands on the origin, for a man of 1.55, and looks to the left.

import { BOTH } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { WOOD } from "./stuff";

/** Striped cloth between sticks, and nobody knows how it unfolds. */
export function deckchair(m: Model, look: Look) {
  m.part(WOOD, 0.006);
  for (const side of BOTH)
    m.limb([0.62, 1.5, side * 0.42], [-0.52, 0, side * 0.42], 0.04).limb(
      [-0.5, 0.62, side * 0.4],
      [0.5, 0, side * 0.4],
      0.04,
    );
  m.limb([0.62, 1.5, -0.42], [0.62, 1.5, 0.42], 0.036).limb([-0.5, 0.62, -0.4], [-0.5, 0.62, 0.4], 0.036);
  for (let stripe = -3; stripe <= 3; stripe++)
    m.part({ is: "cloth", colour: stripe % 2 ? "#f8f0e0" : look.accent }, 0.004).tube(
      [
        [0.62, 1.5, stripe * 0.11],
        [0.34, 0.8, stripe * 0.11],
        [0.02, 0.42, stripe * 0.11],
        [-0.5, 0.62, stripe * 0.11],
      ],
      0.058,
      12,
    );
}

/** One leg, one foot, and all the shade that a man can want. He sits at the origin. */
export function shadyFoot(m: Model, look: Look) {
  m.part(look.skin, 0.05).tube(
    [
      [0, 0.16, 0],
      [-0.62, 0.34, 0],
      [-0.86, 0.9, -0.06],
      [-0.62, 1.4, -0.1],
    ],
    [0.17, 0.17, 0.14, 0.17],
    14,
  );
  // The sole turns to the viewer.
  m.place([-0.5, 1.5, -0.1], [-1.15, -0.25, 0.06], 1.05, () => {
    m.blob([0, 0, 0], [0.3, 0.15, 0.27])
      .blob([0.4, 0.02, 0], [0.46, 0.13, 0.26])
      .blob([0.78, 0.02, 0], [0.36, 0.14, 0.42]);
    for (const [toe, [z, size]] of [
      [0.32, 0.17],
      [0.08, 0.13],
      [-0.11, 0.12],
      [-0.28, 0.105],
      [-0.42, 0.095],
    ].entries())
      m.ball([1.24 - toe * 0.055, 0, z], size);
    m.spray([0.5, -0.16, 0], [1.1, 0.08, 0.5], "#f4d0b0", 0.9);
  });
}
