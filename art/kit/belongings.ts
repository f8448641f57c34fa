// What is held because it was dear, or because nobody took it away. Built like weapons, see weapons.ts.

import { BOTH, plus, type Vector } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import type { Look } from "./look";
import { shaft } from "./weapons";

/** A rib. It had 23 others. */
export function rib(m: Model, _look: Look, { size = 1 } = {}) {
  m.part("bone", 0.01)
    .tube(
      [
        [0.02, -0.14, 0],
        [0, 0.12, 0],
        [-0.1, 0.34, 0],
        [-0.28, 0.44, 0],
      ].map(([x, y, z]): Vector => [x * size, y * size, z]),
      [0.05 * size, 0.036 * size, 0.034 * size, 0.024 * size],
      12,
    )
    .ball([0.02 * size, -0.15 * size, 0], 0.055 * size);
}

/** A shirt, twisted as if it could tell something; what runs out is not the river. */
export function wrungShirt(m: Model, _look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part({ is: "cloth", colour: "#c81a28" }, 0.01);
    const twist = (turn: number): Vector[] =>
      Array.from({ length: 9 }, (_, step): Vector => {
        const share = step / 8 - 0.5;
        const bow = Math.cos(share * 2.6) * 0.035 + 0.02;
        return [Math.cos(turn + step) * bow, share * 0.62, Math.sin(turn + step) * bow];
      });
    for (const turn of [0, 2.1, 4.2]) m.tube(twist(turn), 0.044, 22);
    for (const end of BOTH)
      m.blob([-0.02, end * 0.42, 0], [0.1, 0.12, 0.06]).blob([0.05, end * 0.48, 0], [0.07, 0.1, 0.05]);
  });
}

/** A fennel stalk, a pine cone, and ivy; it has split skulls and rocks. */
export function thyrsus(m: Model, look: Look, { low = 0.65, high = 0.65 } = {}) {
  shaft(m, look, -low, high);
  m.part({ is: "scales", colour: "#9a5a2a", scale: 24 }, 0.02).blob([0, high + 0.14, 0], [0.12, 0.2, 0.12]);
  m.part("leaf #5a9a3a", 0.004);
  for (let leaf = 0; leaf < 9; leaf++) {
    const [angle, y] = [leaf * 2.4, high - leaf * 0.11];
    m.leaf([0, y, 0], [Math.cos(angle) * 0.15, y + 0.05, Math.sin(angle) * 0.15], 0.06, { thick: 0.02 });
  }
}

/** Painted, quick, and between you and whatever is behind it. */
export function foldingFan(m: Model, look: Look, { size = 1 } = {}) {
  for (let fold = 0; fold < 9; fold++) {
    const angle = (fold / 8 - 0.5) * 2.5;
    const tip: Vector = [
      Math.sin(angle) * 0.42 * size,
      0.02 + Math.cos(angle) * 0.42 * size,
      (fold % 2) * 0.02,
    ];
    m.part({ is: "cloth", colour: fold % 2 ? look.accent : "#fff6e4" }, 0.002).leaf(
      [0, 0, 0],
      tip,
      0.085 * size,
      { thick: 0.02 },
    );
    m.part(look.trim, 0.002).limb([0, 0, 0.02], plus(tip, [0, 0, 0.03]), 0.008);
  }
  m.part(look.trim, 0.004).ball([0, 0, 0.02], 0.035);
}

/** Seeds in a gourd, or rain that is not here yet. */
export function rattle(m: Model, look: Look, { size = 1 } = {}) {
  m.part("wood #8a5a34", 0.004).limb([0, -0.18, 0], [0, 0.2, 0], 0.03);
  m.part({ is: "hide", colour: "#e0983a", bump: 0.1 }, 0.02).blob(
    [0, 0.32 * size, 0],
    [0.16 * size, 0.2 * size, 0.16 * size],
  );
  m.part({ is: "feather", colour: look.accent }, 0.004);
  for (const side of BOTH) m.leaf([0, 0.14, 0], [side * 0.2, -0.04, 0], 0.05, { thick: 0.02 });
}

/** It was on somebody's head until a moment ago. */
export function tornVeil(m: Model, look: Look, { size = 1 } = {}) {
  m.part({ is: "cloth", colour: "#f8f4f0", soft: 0.4 }, 0.02).ball([0, 0, 0], 0.1 * size);
  for (let fold = -2; fold <= 2; fold++)
    m.tube(
      [
        [0, 0, 0],
        [fold * 0.07, -0.3 * size, 0.03],
        [fold * 0.15 + 0.04, (-0.62 - (fold % 2) * 0.16) * size, 0],
      ],
      [0.07, 0.09, 0.01],
      8,
    );
  m.part({ is: "feather", colour: look.accent }, 0.004);
  for (const x of [-0.07, 0, 0.07]) m.ball([x, 0.07, 0.05], 0.045);
}

/** He looks at you, and at the tape, and nods. */
export function tapeMeasure(m: Model, _look: Look) {
  m.part({ is: "cloth", colour: "#f8d84a" }, 0.004).tube(
    [
      [0, 0.06, 0],
      [-0.2, 0.22, 0.02],
      [-0.5, 0.1, 0.04],
      [-0.66, 0.34, 0.06],
      [-0.9, 0.26, 0.08],
    ],
    0.035,
    18,
  );
  m.tube(
    [
      [0, 0.04, 0],
      [0.06, -0.3, 0],
      [-0.04, -0.62, 0.02],
      [0.08, -0.86, 0.02],
    ],
    0.035,
    12,
  );
  m.part("void", 0.002);
  for (let mark = 0; mark < 6; mark++)
    m.ball([0.05 - 0.04 * Math.sin(mark), -0.1 - mark * 0.12, 0.034], 0.014);
}

/** A measuring rod and a ring of rope: whoever holds them decides. */
export function ringAndRod(m: Model, look: Look) {
  m.part(look.trim, 0.006)
    .limb([0.05, -0.22, 0], [0.05, 0.42, 0], 0.026)
    .ring([-0.05, 0.2, 0.03], 0.14, 0.034, { turn: [Math.PI / 2, 0, 0] });
}

/** A very long black plait. It was somebody's strength. */
export function plait(m: Model, _look: Look, { size = 1 } = {}) {
  m.part({ is: "fur", colour: "#2a2230", bump: 0.3 }, 0.02);
  for (let knot = 0; knot < 15; knot++) {
    const share = knot / 14;
    const x = 0.22 - share * 0.3 + Math.sin(share * 3) * -0.16;
    m.blob(
      [x * size, (0.16 - share * 1.1) * size, 0.03 * (knot % 2)],
      [0.085 * (1.1 - share * 0.5), 0.065, 0.07],
      { turn: [0, 0, knot % 2 ? 0.6 : -0.6] },
    );
  }
  m.part({ is: "cloth", colour: "#e03a4a" }, 0.004).ball([-0.1 * size, -0.94 * size, 0], 0.05);
}
