// What makes music. Built like weapons, see weapons.ts.

import type { Vector } from "../sculptor/maths";
import { BOTH } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import type { Look } from "./look";
import { shaft } from "./weapons";

/** A lute, held by its neck. */
export function lute(m: Model, look: Look, { size = 1 } = {}) {
  // The numbers inside are for size 1, and `place` scales the whole lute about the origin. The
  // neck crosses the origin and the belly hangs below it.
  m.place([0, 0, 0], [], size, () => {
    m.part(look.shaft ?? "wood #c07a3a", 0.03).blob([0, -0.42, 0], [0.2, 0.25, 0.1]);
    // The pale front is smaller than the shell but sits 0.035 further out. It reaches z 0.115
    // where the shell ends at 0.1, so it shows in front and is swallowed by the shell at the back.
    m.part("wood #e8c08a", 0.01).blob([0, -0.42, 0.035], [0.17, 0.22, 0.08]);
    m.part("void", 0.002).blob([0, -0.38, 0.108], [0.055, 0.055, 0.012]);
    m.part("wood #5a3420", 0.008)
      .box([0, 0.02, 0.02], [0.03, 0.26, 0.022])
      .box([0, 0.33, -0.03], [0.042, 0.09, 0.022], { turn: [-0.6, 0, 0] });
    m.part(look.trim, 0.002);
    // The strings fan out from 0.016 at the neck to about 0.029 at the bridge. They also climb
    // from z 0.048 to 0.115, because the belly stands further out than the neck.
    for (const string of [-0.016, 0, 0.016])
      m.limb([string, 0.28, 0.048], [string * 1.8, -0.55, 0.115], 0.0045);
    m.box([0, -0.55, 0.105], [0.07, 0.014, 0.014], { round: 0.004 });
    for (const side of BOTH) for (const y of [0.3, 0.37]) m.ball([side * 0.062, y, -0.04], 0.016);
  });
}

/** A fork that sings when it is struck. */
export function tuningFork(m: Model, look: Look, { low = 0.75, high = 0.5, size = 1 } = {}) {
  // `size` leaves the shaft alone. It stretches the prongs and the gap between them, the glowing
  // ball and the rings, all measured upwards from `high`. With the defaults the prongs end at 0.5
  // + 0.52 = 1.02.
  shaft(m, look, -low, high, 0.026);
  m.part(look.trim, 0.012);
  for (const side of BOTH) {
    m.tube(
      [
        [0, high, 0],
        [side * 0.13 * size, high + 0.08 * size, 0],
        [side * 0.13 * size, high + 0.28 * size, 0],
        [side * 0.13 * size, high + 0.52 * size, 0],
      ],
      [0.034, 0.032, 0.03],
      10,
    );
  }
  m.ball([0, high, 0], 0.05).ball([0, -low, 0], 0.034);
  m.part({ is: "glow", colour: look.glow, glow: 1.2 }, 0.004).ball([0, high + 0.3 * size, 0], 0.065 * size);
  for (const y of [0.2, 0.4])
    m.ring([0, high + y * size, 0], 0.09 * size, 0.009, { turn: [Math.PI / 2 - 0.5, 0, 0] });
}

/** A harp with strings of light, held by its pillar. */
export function harp(m: Model, look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    const neck: Vector[] = [
      [0, 0.44, 0],
      [-0.12, 0.52, 0],
      [-0.26, 0.42, 0],
      [-0.42, 0.5, 0],
    ];
    // Neck and body share their last point, and the pillar closes the other side. Move that corner
    // in both lists, or the frame comes apart.
    const body: Vector[] = [
      [0, -0.3, 0],
      [-0.2, -0.14, 0],
      [-0.36, 0.16, 0],
      [-0.42, 0.5, 0],
    ];
    m.part(look.trim, 0.012).tube(
      [
        [0, -0.32, 0],
        [0.03, 0.1, 0],
        [0, 0.44, 0],
      ],
      [0.036, 0.03, 0.04],
      9,
    );
    m.tube(neck, [0.036, 0.03, 0.036], 10).tube(body, [0.04, 0.055, 0.036], 10).ball([0.0, 0.5, 0], 0.05);
    m.part({ is: "glow", colour: look.glow, glow: 0.9 }, 0.002);
    for (let string = 0; string < 6; string++) {
      // The square lets the lower ends follow the curve of the body: the first string runs from
      // 0.46 down to -0.24, the sixth only from 0.45 to 0.185.
      const x = -0.05 - string * 0.058;
      m.limb([x, 0.46 - string * 0.002, 0], [x, -0.24 + string * string * 0.017, 0], 0.0065);
    }
  });
}

/** Long, bent, and louder than any order. It is blown at the origin. */
export function warTrumpet(m: Model, look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part(look.trim, 0.01)
      .tube(
        [
          [0, 0, 0],
          [-0.34, 0.04, 0],
          [-0.56, 0.3, 0],
          [-0.44, 0.62, 0],
          [-0.74, 0.86, 0],
          [-0.98, 0.94, 0],
        ],
        [0.024, 0.03, 0.036, 0.042, 0.06, 0.09],
        22,
      )
      .limb([-0.94, 0.93, 0], [-1.14, 0.98, 0], 0.09, 0.2);
    // Narrower than the bell's 0.2, so that a rim of metal is left around the dark.
    m.part("void", 0.004).ball([-1.22, 1.0, 0], 0.165);
  });
}

/** A horn with silver at both ends, for those who hunt at night. It is blown at the origin. */
export function huntingHorn(m: Model, look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part(look.horn ?? "horn", 0.01).tube(
      [
        [0, 0, 0],
        [-0.16, -0.16, 0],
        [-0.4, -0.14, 0],
        [-0.54, 0.12, 0],
      ],
      [0.026, 0.05, 0.085, 0.125],
      12,
    );
    m.part(look.trim, 0.004)
      .ring([-0.53, 0.11, 0], 0.12, 0.028, { turn: [0, 0, 0.45] })
      .ball([0, 0, 0], 0.034);
    m.part("void", 0.004).ball([-0.56, 0.19, 0], 0.1);
  });
}
