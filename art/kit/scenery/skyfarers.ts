// What those carry, climb and pull who work in the sky. Each stands on the origin, for a man of 1.55, and looks to the
// left.

import { BOTH, plus, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { star } from "./night";
import { letter } from "./post";
import { around, FLAT, GOLD, WOOD } from "./stuff";

/** Marble, two steps, and nothing behind it but the other side. */
export function walkingArch(m: Model, _look: Look) {
  m.part({ is: "marble", colour: "#ece4dc" }, 0.01);
  for (const side of BOTH) {
    const ahead = side * 0.12 - 0.1;
    m.limb([0, 0.14, side * 0.62], [ahead, 0.0, side * 0.62], 0.13, 0.08).blob(
      [ahead - 0.1, -0.06, side * 0.62],
      [0.2, 0.06, 0.11],
    );
    for (const toe of [-1, 0, 1]) m.ball([ahead - 0.3, -0.07, side * 0.62 + toe * 0.06], 0.045);
  }
  for (const side of BOTH) {
    m.box([0, 0.72, side * 0.62], [0.2, 0.62, 0.15], { round: 0.02 })
      .box([0, 0.12, side * 0.62], [0.26, 0.07, 0.2], { round: 0.02 })
      .box([0, 1.36, side * 0.62], [0.25, 0.06, 0.2], { round: 0.02 });
    for (const z of [-0.08, 0, 0.08])
      m.limb([-0.2, 0.24, side * 0.62 + z], [-0.2, 1.26, side * 0.62 + z], 0.03);
  }
  m.box([0, 1.5, 0], [0.24, 0.1, 0.9], { round: 0.02 });
  for (let step = 0; step < 5; step++)
    m.box([0, 1.63 + step * 0.075, 0], [0.2, 0.04, 0.84 - step * 0.18], { round: 0.01 });
  m.part(GOLD, 0.006).ball([-0.22, 1.74, 0], 0.1);
}

/** Paper, a lamp, and a pole to turn it on. */
export function carolStar(m: Model, look: Look) {
  m.part(WOOD, 0.004).limb([0.1, 0, 0], [0, 1.3, 0], 0.034);
  m.place([0, 1.36, 0], [0, -0.6, 0.12], 1, () => {
    for (const [ray, [x, , y]] of around(8, 0.78, 0, Math.PI / 8).entries()) {
      m.part({ is: "cloth", colour: ray % 2 ? "#f8f0d8" : look.accent, soft: 0.5, glow: 0.3 }, 0.004);
      m.limb([x * 0.3, y * 0.3, 0], [x, y, 0], 0.2, 0.012);
      m.part(GOLD, 0.004).ball([x * 1.04, y * 1.04, 0], 0.05);
    }
    m.part({ is: "glow", colour: "#ffd86a", glow: 0.9 }, 0.01).ball([0, 0, 0.03], 0.33);
    m.part(GOLD, 0.004).ring([0, 0, 0.06], 0.34, 0.035, { turn: FLAT });
  });
  for (const [x, z, size] of [
    [0.5, 0.4, 0.13],
    [0.82, 0.24, 0.11],
    [1.1, 0.44, 0.1],
  ])
    m.place([x, 0.12, z], [0, 0, 0.1], 1, () => {
      m.part(GOLD, 0.004).ring([0, 0.06, 0], size, 0.026);
      for (const [a, , b] of around(6, size))
        m.limb([a, 0.06, b], [a * 1.2, 0.26, b * 1.2], 0.034, 0.005).limb(
          [a * 0.7, 0.04, b * 0.7],
          [a * 0.7, -0.12, b * 0.7],
          0.016,
        );
    });
}

/** Half of it is a cap, the other half is missing. */
export function halfEgg(m: Model, _look: Look, { size = 1 } = {}) {
  m.part({ is: "marble", colour: "#f4f0ff", shine: 1.2 }, 0.004).blob(
    [0, 0, 0],
    [0.3 * size, 0.4 * size, 0.3 * size],
  );
  m.box([0, -0.4 * size, 0], [size, 0.4 * size, size], { carve: true, melt: 0.004 });
  for (const [point, at] of around(11, 0.29 * size).entries())
    m.limb(at, plus(at, [0, (point % 2 ? -0.09 : -0.03) * size, 0]), 0.045 * size, 0.005);
}

/** What everything turns on. It is not quite upright, and nobody says so. */
export function worldAxle(m: Model, _look: Look, { high = 2.1 } = {}) {
  m.part(GOLD, 0.006).limb([0, -0.05, 0], [0, high, 0], 0.075).cone([0, 0.05, 0], 0.05, 0.3, 0.2);
  for (let ring = 0; ring < 4; ring++) m.ring([0, 0.35 + ring * 0.45, 0], 0.085, 0.026);
  m.ball([0, high + 0.06, 0], 0.13);
  m.part({ is: "glow", colour: "#fff4c0", glow: 1.2 }, 0.004).ball([0, high + 0.22, 0], 0.07);
}

/** Nine tails, and a sealed letter on each. */
export function nineTails(m: Model, look: Look) {
  for (let tail = 0; tail < 9; tail++) {
    const angle = (tail / 8 - 0.5) * 2.6;
    // They spread where they are seen.
    const at = (far: number, up: number): Vector => [
      0.12 + far * 0.4 + Math.sin(angle) * far * 0.62,
      up + Math.cos(angle) * far,
      Math.sin(angle) * far * 0.5,
    ];
    m.part({ is: "fur", colour: "#f4f6fb", under: "#c8d0e4" }, 0.05).tube(
      [[0, 0, 0], at(0.4, 0.02), at(0.8, 0.08), at(1.08, 0.12)],
      [0.05, 0.1, 0.13, 0.015],
      10,
    );
    m.place(plus(at(0.8, 0.1), [-0.12, 0, 0.17]), [0, -0.6, -angle * 0.7], 0.7, () => letter(m, look));
  }
}

/** For looking further. It is heavier than it looks, says the goat. */
export function telescope(m: Model, _look: Look) {
  m.part(GOLD, 0.006)
    .limb([-0.5, 0, 0], [0, 0.04, 0], 0.11)
    .limb([0, 0.04, 0], [0.5, 0.08, 0], 0.085)
    .limb([0.48, 0.08, 0], [0.7, 0.1, 0], 0.06);
  for (const [x, r] of [
    [-0.52, 0.125],
    [0.02, 0.115],
    [0.5, 0.09],
  ])
    m.ring([x, 0.04 + x * 0.08, 0], r, 0.028, { turn: [0, 0, Math.PI / 2] });
  m.part({ is: "gem", colour: "#8ad0ff", glow: 0.4 }, 0.004).ball([-0.56, 0, 0], 0.09);
}

/** Over the shoulder, and the moon on its end. */
export function haulRope(m: Model, _look: Look) {
  m.part({ is: "bark", colour: "#d8b070", scale: 24 }, 0.004).tube(
    [
      [-0.62, 1.0, 0.3],
      [-0.2, 1.2, 0.34],
      [0.2, 1.14, 0.3],
      [0.8, 0.8, 0.24],
    ],
    0.034,
    18,
  );
  m.ring([1.25, 0.54, 0.2], 0.53, 0.034, { turn: [0, 0, 0.9] });
}

/** It shines through its patches. */
export function glowingSack(m: Model, _look: Look) {
  m.part({ is: "cloth", colour: "#5a4a6a" }, 0.06)
    .blob([0, 0.3, 0], [0.36, 0.36, 0.34])
    .limb([0, 0.6, 0], [-0.06, 0.78, 0], 0.1, 0.14);
  m.part({ is: "glow", colour: "#ffe07a", glow: 1.1 }, 0.004);
  for (const [x, y, z] of [
    [0.1, 0.36, 0.32],
    [-0.16, 0.16, 0.28],
    [0.24, 0.12, 0.2],
    [-0.05, 0.56, 0.2],
  ])
    m.blob([x, y, z], [0.08, 0.075, 0.05]);
  m.place([-0.06, 0.84, 0.06], [], 1, () => star(m, { glow: "#ffe07a" } as Look, { size: 0.8 }));
}
