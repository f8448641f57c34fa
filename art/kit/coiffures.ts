// Hair, horns and what is worn like either. For a head of radius 1 at the origin.

import { BOTH, type Vector } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import type { Look } from "./look";

const round = (count: number, turn = 0) =>
  Array.from({ length: count }, (_, i) => (i / count) * 2 * Math.PI + turn);

/** Shovels of horn, wider than the road. */
export function greatAntlers(m: Model, look: Look, { size = 1 } = {}) {
  m.part(look.horn ?? "horn", 0.05);
  for (const side of BOTH) {
    // The far one turns ahead, where it is seen.
    const at = (x: number, y: number, z: number): Vector => [
      (x + (side < 0 ? -z * 0.35 : z * 0.2)) * size,
      0.6 + y * size,
      side * (0.35 + z * size),
    ];
    m.tube([at(0, 0, 0), at(0.1, 0.5, 0.7), at(0.1, 0.9, 1.5)], [0.2, 0.18, 0.2], 9);
    m.blob(at(0.1, 1.4, 2.2), [0.2 * size, 0.75 * size, 0.95 * size], { turn: [side * -0.6, 0, 0] });
    for (const [y, z, up, out] of [
      [1.0, 1.4, 0.9, -0.5],
      [1.6, 1.6, 1.1, -0.25],
      [2.0, 2.0, 1.1, 0.1],
      [2.1, 2.5, 0.9, 0.5],
      [1.9, 2.9, 0.6, 0.8],
      [1.4, 3.0, 0.2, 0.9],
    ])
      m.limb(at(0.1, y, z), at(-0.1, y + up, z + out), 0.19 * size, 0.02);
  }
}

/** Two of them, one after the other, on the nose. */
export function noseHorns(m: Model, look: Look, { size = 1 } = {}) {
  m.part(look.horn ?? "horn #e8dcc0", 0.03)
    .tube(
      [
        [-1.25, 0.1, 0],
        [-1.7, 0.8 * size, 0],
        [-1.75, 1.7 * size, 0],
      ],
      [0.36, 0.24, 0.02],
      9,
    )
    .tube(
      [
        [-0.72, 0.42, 0],
        [-0.86, 0.85 * size, 0],
        [-0.82, 1.25 * size, 0],
      ],
      [0.28, 0.17, 0.02],
      7,
    );
}

/** Hair like leeks, as it was written down. */
export function leeks(m: Model, _look: Look) {
  for (let leek = 0; leek < 15; leek++) {
    const angle = (leek / 14 - 0.5) * 3.5;
    const [x, z] = [Math.cos(angle), Math.sin(angle)];
    const from: Vector = [0.25 + x * 0.5, 0.6, z * 0.6];
    const mid: Vector = [0.4 + x * 1.05, 1.3 + (leek % 3) * 0.25, z * 1.25];
    m.part({ is: "leaf", colour: "#f0f8d8" }, 0.02).limb(from, mid, 0.17, 0.15);
    m.part({ is: "leaf", colour: leek % 2 ? "#5aa84a" : "#3a8a4a", under: "#2a5a3a" }, 0.01);
    for (const blade of [-0.4, 0, 0.4])
      m.leaf(
        mid,
        [mid[0] + x * 0.7 + blade * 0.5, mid[1] + 1.0 - Math.abs(blade), mid[2] + z * 0.8 + blade * 0.6],
        0.16,
        { thick: 0.05, face: [-0.6, 0.2, 0.8] },
      );
  }
}

/** A flowered hat with a candle for each year. */
export function candleHat(m: Model, look: Look) {
  m.part(look.hat ?? look.cloth, 0.03)
    .cone([0.05, 0.72, 0], 0.05, 2.0, 1.95, { round: 0.05 })
    .cone([0.08, 1.1, 0], 0.36, 0.9, 0.8, { round: 0.1 });
  for (const [flower, angle] of round(15).entries()) {
    const at: Vector = [0.08 + Math.cos(angle) * 1.05, 0.92, Math.sin(angle) * 1.05];
    m.part({ is: "feather", colour: flower % 2 ? "#ff9a1e" : "#ffc83a" }, 0.02).ball(at, 0.26);
    m.ball([at[0], at[1] + 0.14, at[2]], 0.17);
  }
  for (const angle of round(9, 0.2)) {
    const at: Vector = [0.05 + Math.cos(angle) * 1.72, 0.8, Math.sin(angle) * 1.72];
    m.part("marble #fff6e4", 0.004).limb(at, [at[0], at[1] + 0.5, at[2]], 0.1);
    m.fire("ember", { wild: 0.4, glow: 0.6 }).flame(
      [
        [at[0], at[1] + 0.5, at[2]],
        [at[0], at[1] + 0.75, at[2]],
        [at[0], at[1] + 1.05, at[2]],
      ],
      [0.1, 0.13, 0.01],
    );
  }
}

/** One points ahead, the other one behind, and they can be exchanged. */
export function turningHorns(m: Model, look: Look) {
  m.part(look.horn ?? "horn", 0.02);
  m.tube(
    [
      [-0.1, 0.7, 0.3],
      [-0.7, 1.5, 0.36],
      [-1.7, 2.0, 0.36],
    ],
    [0.2, 0.15, 0.01],
    12,
  );
  m.tube(
    [
      [0.1, 0.7, -0.3],
      [0.8, 1.5, -0.36],
      [1.9, 1.9, -0.36],
    ],
    [0.2, 0.15, 0.01],
    12,
  );
}

/** Hair that is always where the wind goes first. */
export function windHair(m: Model, look: Look) {
  m.part(look.hair ?? "fur", 0.05).blob([0.18, 0.42, 0], [0.88, 0.76, 0.84]);
  for (let lock = 0; lock < 11; lock++) {
    const [z, up] = [(lock - 5) * 0.17, 0.8 + (lock % 3) * 0.2];
    m.tube(
      [
        [0.3, up, z],
        [-0.5, up + 0.5, z * 1.3],
        [-1.5, up + 0.3 + (lock % 2) * 0.3, z * 1.6],
        [-2.5, up + 0.5 - (lock % 3) * 0.3, z * 1.9],
      ],
      [0.26, 0.22, 0.16, 0.02],
      11,
    );
  }
}

/** Wire of gold, so bright that he drives at night. */
export function goldWire(m: Model, _look: Look) {
  m.part({ is: "glow", colour: "#ffd24a", glow: 0.8 }, 0.002);
  for (let wire = 0; wire < 34; wire++) {
    const [x, z] = [0.1 + (wire % 9) * 0.38, ((wire * 5) % 7) * 0.2 - 0.6];
    m.limb(
      [x, 0.5, z],
      [x + 0.4, 1.9 - x * 0.12 + (wire % 3) * 0.22 - Math.abs(z) * 0.6, z * 1.9],
      0.055,
      0.006,
    );
  }
}

/** Pinned up, and it has not moved since. */
export function bun(m: Model, look: Look) {
  m.part(look.hair ?? "fur #d8d4d4", 0.06)
    .blob([0.16, 0.42, 0], [0.92, 0.72, 0.86])
    .ball([0.72, 0.98, 0], 0.42);
  m.part(look.trim, 0.004).limb([0.4, 1.3, -0.5], [1.0, 0.7, 0.55], 0.05);
}

/** Horsehair curls, in rows; whoever wears it is right until dinner. */
export function wig(m: Model, _look: Look, { long = 1 } = {}) {
  m.part({ is: "fur", colour: "#f4f0e8", bump: 0.2 }, 0.05).blob([0.1, 0.46, 0], [0.98, 0.76, 0.94]);
  m.melt(0.01);
  for (let row = 0; row < 4; row++)
    for (let curl = 0; curl < 6; curl++) {
      const angle = (curl / 5 - 0.5) * 3.3;
      const far = 1.02 + row * 0.04;
      m.limb(
        [0.12 + Math.cos(angle) * far, 0.4 - row * 0.42 * long, Math.sin(angle) * far - 0.14],
        [0.12 + Math.cos(angle) * far, 0.4 - row * 0.42 * long, Math.sin(angle) * far + 0.14],
        0.2,
      );
    }
}

/** A hero's hair: parted, wavy down to the neck, and blown to one side. */
export function blownHair(m: Model, look: Look) {
  m.part(look.hair ?? "fur #c87a30", 0.05).blob([0.24, 0.4, 0], [0.86, 0.82, 0.84]);
  m.melt(0.02);
  for (let lock = 0; lock < 9; lock++) {
    const z = lock * 0.2 - 0.8;
    const far = 1.5 - Math.abs(lock - 3) * 0.07;
    m.tube(
      [
        [-0.5 + z * z * 0.3, 0.86 - z * z * 0.2, z * 0.7 + 0.12],
        [0.1, 1.32 - z * z * 0.5, z * 0.95],
        [0.85, 0.85 - z * z * 0.3, z - 0.25],
        [0.4 + far * 0.45, 0.1 - (lock % 3) * 0.24, z * 1.1 - 0.2 * far],
        [0.35 + far * 0.8, -0.1 - (lock % 2) * 0.42, z * 1.25 - 0.42 * far],
      ],
      [0.16, 0.25, 0.24, 0.17, 0.015],
      14,
    );
  }
  // The fringe falls to both sides of the parting.
  for (const [z, low, wide] of [
    [0.82, -0.35, 0.2],
    [0.3, 0.46, 0.14],
    [-0.42, 0.38, 0.18],
    [-0.86, -0.4, 0.2],
  ])
    m.tube(
      [
        [-0.42, 1.02, 0.14],
        [-0.82, 0.86, z * 0.55 + 0.06],
        [-0.98 + z * z * 0.7, low, z],
      ],
      [0.15, wide, 0.015],
      7,
    );
}
