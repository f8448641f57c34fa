// Hats, caps and hair for a head of radius 1 at the origin.

import type { Vector } from "../sculptor/maths";
import { BOTH } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import type { Look } from "./look";

/** A long feather that bends in the wind. */
function feather(m: Model, look: Look, from: Vector, tip: Vector, wide = 0.24) {
  m.part({ is: "feather", colour: look.accent }, 0.01).leaf(from, tip, wide, {
    thick: 0.06,
    face: [-1, 0, 0.7],
  });
  m.part(look.trim, 0.01).limb(from, tip, 0.035, 0.01);
}

/** A pointed cap with a feather, for those who live in the woods. */
export function featherCap(m: Model, look: Look) {
  m.part(look.hat ?? look.cloth, 0.14);
  m.blob([0.12, 0.55, 0], [0.98, 0.62, 0.92]);
  m.tube(
    [
      [0.2, 0.8, 0],
      [0.8, 1.15, 0],
      [1.5, 1.05, 0],
    ],
    [0.7, 0.42, 0.05],
    6,
  );
  m.limb([-0.6, 0.55, 0], [-1.5, 0.42, 0], 0.42, 0.06);
  m.part(look.trim, 0.02).ring([0.1, 0.52, 0], 0.95, 0.08, { turn: [0, 0, -0.06] });
  feather(m, look, [-0.1, 0.6, 0.9], [1.1, 2.1, 1.35]);
}

/** A broad soft hat with a great plume. */
export function broadHat(m: Model, look: Look, { brim = 1.85 } = {}) {
  m.part(look.hat ?? look.cloth, 0.1);
  m.cone([0.05, 0.55, 0], 0.04, brim, brim * 0.95, { round: 0.05, turn: [0.14, 0, -0.08] });
  m.cone([0.08, 0.95, 0], 0.4, 0.96, 0.78, { round: 0.14 });
  m.part(look.trim, 0.02).ring([0.07, 0.72, 0], 0.95, 0.1, { turn: [0.1, 0, -0.06] });
  m.part({ is: "fur", colour: look.accent, scale: 8 }, 0.08);
  m.tube(
    [
      [-0.5, 0.85, 0.75],
      [0.2, 1.65, 1.15],
      [1.1, 1.65, 1.3],
      [1.8, 0.9, 1.25],
    ],
    [0.08, 0.3, 0.32, 0.04],
    12,
  );
}

/** A captain's hat, turned up in front and behind. */
export function cockedHat(m: Model, look: Look) {
  m.part(look.hat ?? look.cloth, 0.06);
  m.blob([0.05, 0.72, 0], [0.92, 0.55, 0.9]);
  for (const x of [-0.62, 0.68]) {
    const rim: [number, number][] = [
      [-1.75, 0.1],
      [-1.2, 0.75],
      [-0.5, 1.2],
      [0, 1.3],
      [0.5, 1.2],
      [1.2, 0.75],
      [1.75, 0.1],
      [0.8, -0.1],
      [0, 0],
      [-0.8, -0.1],
    ];
    m.plate([x, 0.45, 0], rim, { thick: 0.12, bevel: 0.06, turn: [0, Math.PI / 2, 0] });
  }
  m.part(look.trim, 0.02).tube(
    [
      [-0.76, 0.58, -1.72],
      [-0.76, 1.2, -1.2],
      [-0.76, 1.74, 0],
      [-0.76, 1.2, 1.2],
      [-0.76, 0.58, 1.72],
    ],
    0.08,
    16,
  );
  m.part("bone", 0.04).blob([-0.78, 1.12, 0], [0.1, 0.24, 0.25]).blob([-0.78, 0.9, 0], [0.1, 0.12, 0.15]);
  m.part("void", 0.01);
  for (const side of BOTH) m.ball([-0.87, 1.1, side * 0.1], 0.075);
}

/** A cap with three tails and bells. */
export function jesterCap(m: Model, look: Look) {
  const tails: [Vector, Vector, Vector][] = [
    [
      [0.1, 0.8, 0.4],
      [0.1, 1.65, 1.0],
      [0.0, 1.1, 1.85],
    ],
    [
      [0.1, 0.8, -0.4],
      [0.1, 1.65, -1.0],
      [0.0, 1.1, -1.85],
    ],
    [
      [0.3, 0.9, 0],
      [0.7, 1.9, 0],
      [1.6, 1.7, 0],
    ],
  ];
  m.part(look.hat ?? look.cloth, 0.08).blob([0.12, 0.45, 0], [0.98, 0.72, 0.94]);
  for (const [index, tail] of tails.entries()) {
    m.part(index === 1 ? { is: "cloth", colour: look.accent } : (look.hat ?? look.cloth), 0.08);
    m.tube(tail, [0.62, 0.4, 0.12], 10);
  }
  m.part(look.trim, 0.02).ring([0.08, 0.4, 0], 0.97, 0.1);
  for (const tail of tails) m.ball(tail[2], 0.2);
}

/** Wound cloth with a stone and a feather at the brow. */
export function turban(m: Model, look: Look) {
  m.part(look.hat ?? look.cloth, 0.05).blob([0.12, 0.75, 0], [0.9, 0.72, 0.88]);
  for (const [y, radius, lean] of [
    [0.5, 0.84, 0.2],
    [0.62, 0.86, -0.22],
    [0.92, 0.72, 0.16],
    [1.12, 0.5, -0.15],
  ]) {
    m.ring([0.1, y, 0], radius, 0.2, { turn: [lean, 0, -0.1] });
  }
  feather(m, look, [-0.85, 0.9, 0], [-0.5, 2.2, 0.15]);
  m.part({ is: "gem", colour: look.glow }).blob([-1.04, 0.78, 0], [0.12, 0.2, 0.17]);
}

/** A flat soft cap that hangs to one side. */
export function beret(m: Model, look: Look) {
  m.part(look.hat ?? look.cloth, 0.1);
  m.blob([0.15, 0.82, -0.15], [1.25, 0.36, 1.35], { turn: [-0.22, 0, -0.1] });
  m.part(look.trim, 0.02).ring([0.08, 0.56, 0], 0.92, 0.1);
  feather(m, look, [-0.3, 0.8, 0.85], [1.1, 1.75, 1.6], 0.28);
}

/** A band of metal with a stone at the brow. */
export function circlet(m: Model, look: Look) {
  m.part(look.crown ?? look.trim, 0.03).ring([0.08, 0.5, 0], 0.96, 0.075, { turn: [0, 0, 0.1] });
  m.leaf([-0.9, 0.4, 0], [-0.95, 0.98, 0], 0.16, { thick: 0.06, face: [-1, 0, 0] });
  m.part({ is: "gem", colour: look.glow, glow: 0.8 }).blob([-0.98, 0.62, 0], [0.08, 0.14, 0.1]);
}

/** Short hair, swept back from the brow; `wild` makes it stand up. */
export function crop(m: Model, look: Look, { wild = 0 } = {}) {
  m.part(look.hair ?? "fur #4a2f1c", 0.06).blob([0.22, 0.36, 0], [0.84, 0.8, 0.82]);
  for (let row = 0; row < 4; row++) {
    for (let lock = -2; lock <= 2; lock++) {
      const z = lock * 0.3 + (row % 2) * 0.12;
      const from: Vector = [-0.5 + row * 0.32 + z * z * 0.4, 0.82 + row * 0.08 - z * z * 0.45, z];
      const long = m.some(0.85, 1.15) * (0.42 + wild * 0.4);
      const tip: Vector = [
        from[0] + long * (1 - wild * 0.6),
        from[1] + long * (0.25 + wild),
        z * (1.25 + wild * 0.4),
      ];
      m.limb(from, tip, 0.24, 0.02);
    }
  }
  for (const side of BOTH) m.limb([-0.28, 0.5, side * 0.74], [-0.3, -0.08, side * 0.76], 0.13, 0.04);
}

/** Hair that is tied high and falls behind. */
export function ponytail(m: Model, look: Look, { length = 1.6 } = {}) {
  m.part(look.hair ?? "fur #4a2f1c", 0.08).blob([0.2, 0.42, 0], [0.85, 0.8, 0.82]);
  for (const side of BOTH) {
    m.tube(
      [
        [-0.35, 1.02, side * 0.08],
        [-0.66, 0.78, side * 0.42],
        [-0.5, 0.1, side * 0.76],
        [-0.42, -0.45, side * 0.74],
      ],
      [0.15, 0.15, 0.11, 0.02],
      8,
    );
  }
  m.tube(
    [
      [0.7, 1.0, 0],
      [1.3, 1.35, 0.1],
      [1.75, 0.6, 0.25],
      [1.75, 0.9 - length, 0.4],
    ],
    [0.2, 0.34, 0.3, 0.03],
    12,
  );
  m.part(look.trim, 0.02).ring([0.92, 1.14, 0.02], 0.2, 0.09, { turn: [0, 0, -0.9] });
}

/** Round glasses in brass for those who play with fire; `up` wears them on the brow. */
export function goggles(m: Model, look: Look, { up = 0 } = {}) {
  m.part(look.leather, 0.02).ring([0.04, 0.12 + up, 0], 0.84, 0.1);
  for (const side of BOTH) {
    const at: Vector = [-0.84 + up * 0.1, 0.12 + up, side * 0.34];
    m.part(look.trim, 0.02).ring(at, 0.25, 0.09, { turn: [0, side * 0.25, Math.PI / 2] });
    m.part({ is: "gem", colour: look.glow, glow: 0.8 }, 0.01).blob(at, [0.08, 0.2, 0.2]);
  }
}

/** Very long hair that the wind takes to one side. */
export function tresses(m: Model, look: Look, { length = 1 } = {}) {
  m.part(look.hair ?? "fur #e8e8f0", 0.05).blob([0.2, 0.42, 0], [0.86, 0.82, 0.84]);
  for (const side of BOTH) {
    m.tube(
      [
        [-0.3, 1.05, side * 0.06],
        [-0.68, 0.76, side * 0.45],
        [-0.5, 0.0, side * 0.8],
        [-0.3, -0.75, side * 0.9],
      ],
      [0.15, 0.17, 0.14, 0.02],
      8,
    );
  }
  // Each lock leaves the head behind the ear, and waves on its own way.
  m.melt(0.015);
  for (let lock = 0; lock < 10; lock++) {
    const fall = 0.25 - lock * 0.17;
    const long = (3.1 - Math.abs(lock - 3) * 0.16) * length * m.some(0.9, 1.08);
    const at = (far: number, wave: number): Vector => [
      0.7 + far * 0.12,
      0.35 - lock * 0.1 + Math.sin(fall) * far + wave,
      -0.5 - Math.cos(fall) * far,
    ];
    m.tube(
      [[0.5, 0.95 - lock * 0.12, 0.3], at(0, 0), at(long * 0.35, 0.2), at(long * 0.7, -0.16), at(long, 0.16)],
      [0.2, 0.2, 0.17, 0.12, 0.015],
      16,
    );
  }
}

/** A knotted band around the brow. */
export function headband(m: Model, look: Look) {
  m.part(look.blind ?? look.cloth, 0.03).ring([0.06, 0.5, 0], 0.92, 0.12, { turn: [0, 0, 0.08] });
  for (const side of BOTH)
    m.tube(
      [
        [0.95, 0.42, side * 0.1],
        [1.35, 0.2, side * 0.3],
        [1.6, -0.35, side * 0.4],
      ],
      [0.12, 0.13, 0.05],
      5,
    );
}
