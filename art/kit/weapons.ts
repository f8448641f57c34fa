// Weapons. Each is built upwards (+y) from the hand that grips it at the origin; flat things show their face to +z.

import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import type { Look } from "./look";

/**
 * Points are [x, y] pairs in order round the edge. The order is the shape: swapping two points
 * makes the outline cross itself.
 */
export type Outline = [number, number][];

/**
 * In these shapes w is half the basic width and l the full length. They begin at the left of the
 * hilt, go up to the tip and come down on the right. A long blade of 0.065 by 0.85 keeps 0.0585 a
 * side up to 0.663, then runs to its point.
 */
const BLADES = {
  long: (w: number, l: number): Outline => [
    [-w, 0],
    [-w * 0.9, l * 0.78],
    [0, l],
    [w * 0.9, l * 0.78],
    [w, 0],
  ],
  great: (w: number, l: number): Outline => [
    [-w * 1.5, 0],
    [-w * 1.15, l * 0.12],
    [-w * 1.7, l * 0.28],
    [-w * 1.5, l * 0.84],
    [0, l],
    [w * 1.5, l * 0.84],
    [w * 1.7, l * 0.28],
    [w * 1.15, l * 0.12],
    [w * 1.5, 0],
  ],
  // The tip is not over the middle but 2.6 widths towards +x, and both edges bend that way, which
  // gives the curve.
  sabre: (w: number, l: number): Outline => [
    [-w, 0],
    [-w * 0.8, l * 0.4],
    [w * 0.2, l * 0.78],
    [w * 2.6, l],
    [w * 1.9, l * 0.7],
    [w * 1.4, l * 0.35],
    [w, 0],
  ],
  leaf: (w: number, l: number): Outline => [
    [-w * 0.7, 0],
    [-w * 0.8, l * 0.25],
    [-w * 1.4, l * 0.6],
    [0, l],
    [w * 1.4, l * 0.6],
    [w * 0.8, l * 0.25],
    [w * 0.7, 0],
  ],
  // Nearly all the weight hangs towards -x, 3.6 widths against 1.2 on the back. The axe and the
  // scythe reach out to the same side.
  cleaver: (w: number, l: number): Outline => [
    [-w, 0],
    [-w, l * 0.2],
    [-w * 3.4, l * 0.3],
    [-w * 3.6, l * 0.85],
    [-w * 2.4, l],
    [w * 1.2, l * 0.94],
    [w, 0],
  ],
  // The barbs on the left stand at 0.18, 0.46 and 0.74 of the length and those on the right at
  // 0.14, 0.42 and 0.7, so the two edges do not mirror each other.
  jagged: (w: number, l: number): Outline => [
    [-w, 0],
    [-w * 1.9, l * 0.18],
    [-w * 0.9, l * 0.26],
    [-w * 1.9, l * 0.46],
    [-w * 0.9, l * 0.54],
    [-w * 1.7, l * 0.74],
    [0, l],
    [w * 1.7, l * 0.7],
    [w * 0.9, l * 0.5],
    [w * 1.9, l * 0.42],
    [w * 0.9, l * 0.22],
    [w * 1.9, l * 0.14],
    [w, 0],
  ],
};

export const gem = (look: Look): Paint => ({ is: "gem", colour: look.glow });

/**
 * Here low is a height, not a depth, so callers pass it negative to reach below the hand. The
 * bends of 0.01 and -0.008 keep the wood from looking ruled. It leaves its own paint chosen, so a
 * caller has to pick a new part before drawing the head.
 */
export function shaft(m: Model, look: Look, low: number, high: number, thick = 0.026) {
  m.part(look.shaft ?? "wood", 0.01).tube(
    [
      [0, low, 0],
      [0.01, low * 0.4, 0],
      [-0.008, high * 0.5, 0],
      [0, high, 0],
    ],
    thick,
    8,
  );
}

export function sword(
  m: Model,
  look: Look,
  { length = 0.85, width = 0.065, blade = "long" as keyof typeof BLADES, rune = false, guard = 2.6 } = {},
) {
  // The blade starts 0.1 above the hand, so its tip is at length + 0.1, or 0.95 by default.
  m.part(look.blade ?? "steel", 0.002).plate([0, 0.1, 0], BLADES[blade](width, length), {
    thick: 0.024,
    bevel: width,
  });
  if (rune) {
    m.part({ is: "glow", colour: look.glow }, 0.01);
    // One stroke lies on each flat of the blade. It ends at 0.72 of the length, before the long
    // blade starts to narrow at the point.
    for (const side of BOTH) m.limb([0, 0.2, side * 0.019], [0, length * 0.72, side * 0.016], 0.014, 0.006);
  }
  m.part(look.trim, 0.02);
  // The guard is measured in blade widths: 0.065 * 2.6 reaches 0.169 to either side. A wider blade
  // thus gets a wider guard without a change to the option.
  for (const side of BOTH) m.limb([side * width * guard, 0.13, 0], [0, 0.09, 0], 0.022, 0.042);
  m.ball([0, -0.15, 0], 0.045);
  m.part(look.leather, 0.004).limb([0, -0.12, 0], [0, 0.08, 0], 0.027);
  m.part(gem(look)).ball([0, 0.09, 0.032], 0.026);
}

/**
 * The caller's options are spread last and win: { length: 0.5 } still gives a leaf blade 0.05
 * wide. A key passed as undefined also wins, and then the sword's own default applies, not the
 * dagger's.
 */
export const dagger = (m: Model, look: Look, options?: Parameters<typeof sword>[2]) =>
  sword(m, look, { length: 0.4, width: 0.05, blade: "leaf", guard: 1.8, ...options });

export function axe(m: Model, look: Look, { length = 0.7, size = 1, double = false } = {}) {
  shaft(m, look, -0.28, length, 0.03);
  const edge: [number, number][] = [
    [0.02, -0.07],
    [0.1, -0.1],
    [0.22, -0.24],
    [0.3, -0.12],
    [0.33, 0.03],
    [0.3, 0.18],
    [0.2, 0.26],
    [0.1, 0.1],
    [0.02, 0.09],
  ];
  // The edge is written with positive x for ease of reading and flipped here, so the cutting side
  // faces -x.
  const blade = edge.map(([x, y]): [number, number] => [-x * size, y * size]);
  m.part(look.blade ?? "steel", 0.002).plate([0, length - 0.08, 0], blade, {
    thick: 0.035,
    bevel: 0.12 * size,
  });
  // A double axe flips the finished blade back to +x, already scaled; a single one gets a short
  // spike there instead. Both use the steel chosen above, so this has to stay ahead of the trim.
  if (double) {
    m.plate(
      [0, length - 0.08, 0],
      blade.map(([x, y]): [number, number] => [-x, y]),
      { thick: 0.035, bevel: 0.12 * size },
    );
  } else m.limb([0.02, length - 0.08, 0], [0.17 * size, length - 0.05, 0], 0.035, 0.004);
  m.part(look.trim, 0.01).box([0, length - 0.08, 0], [0.045, 0.085 * size, 0.045], { round: 0.014 });
  m.ball([0, -0.3, 0], 0.038);
}

export function hammer(m: Model, look: Look, { length = 0.72, size = 1 } = {}) {
  shaft(m, look, -0.3, length, 0.032);
  m.part(look.blade ?? "steel", 0.006);
  m.box([0, length, 0], [0.1 * size, 0.085 * size, 0.085 * size], { round: 0.02 });
  for (const side of BOTH) {
    m.box([side * 0.17 * size, length, 0], [0.06 * size, 0.115 * size, 0.115 * size], { round: 0.025 });
  }
  m.part(look.trim, 0.006);
  for (const side of BOTH) {
    // The middle block ends at 0.1 and the striking heads begin at 0.11. These bands cover 0.089
    // to 0.121 and so hide the joint.
    m.box([side * 0.105 * size, length, 0], [0.016, 0.1 * size, 0.1 * size], { round: 0.01 });
  }
  m.limb([0, length + 0.08 * size, 0], [0, length + 0.2 * size, 0], 0.035, 0.004).ball([0, -0.32, 0], 0.042);
  m.part(gem(look)).ball([0, length, 0.09 * size], 0.04 * size);
}

export function club(m: Model, look: Look, { length = 0.75, size = 1, spikes = 9 } = {}) {
  m.part(look.shaft ?? { is: "bark", relief: 0.015 }, 0.05);
  // Only the two upper widths grow with size; the grip stays at 0.04 and 0.05 so that a hand can
  // still close round it.
  m.tube(
    [
      [0, -0.16, 0],
      [0.01, 0.1, 0],
      [-0.02, length * 0.6, 0],
      [0, length, 0],
    ],
    [0.04, 0.05, 0.12 * size, 0.14 * size],
    8,
  );
  m.part(look.blade ?? "iron", 0.005);
  for (let spike = 0; spike < spikes; spike++) {
    const angle = spike * 2.4;
    // Spikes climb from 0.55 of the length to just under the top: the last of nine is at 0.55 +
    // 0.5 * 8 / 9, about 0.99. Together with the 2.4 radian steps this winds them round the head.
    const y = length * (0.55 + 0.5 * (spike / spikes));
    const [x, z] = [Math.cos(angle) * size, Math.sin(angle) * size];
    m.limb([x * 0.1, y, z * 0.1], [x * 0.22, y + 0.03, z * 0.22], 0.03, 0.003);
  }
}

export function mace(m: Model, look: Look, { length = 0.55, size = 1 } = {}) {
  shaft(m, look, -0.18, length, 0.026);
  m.part(look.blade ?? "steel", 0.01).ball([0, length, 0], 0.08 * size);
  for (let flange = 0; flange < 7; flange++) {
    const angle = (flange / 7) * 2 * Math.PI;
    const [x, z] = [Math.cos(angle) * size, Math.sin(angle) * size];
    // A flange is two limbs that meet at 0.13 from the axis, level with the middle of the ball.
    // Their inner ends come in to 0.05 at 0.09 above and below it.
    m.limb([x * 0.05, length - 0.09 * size, z * 0.05], [x * 0.13, length, z * 0.13], 0.016, 0.022);
    m.limb([x * 0.13, length, z * 0.13], [x * 0.05, length + 0.09 * size, z * 0.05], 0.022, 0.016);
  }
  m.part(look.trim, 0.01)
    .ball([0, length + 0.11 * size, 0], 0.035)
    .ball([0, -0.2, 0], 0.036);
}

/**
 * These follow the same order as the blades. At size 1 the spear passes 0.06 and 0.32, so a lance
 * flares to 0.102 a side close to its base before it narrows.
 */
const POINTS = {
  spear: (w: number, l: number): Outline => [
    [-w * 0.4, 0],
    [-w, l * 0.35],
    [0, l],
    [w, l * 0.35],
    [w * 0.4, 0],
  ],
  lance: (w: number, l: number): Outline => [
    [-w * 0.6, 0],
    [-w * 1.7, l * 0.12],
    [-w * 0.9, l * 0.3],
    [0, l],
    [w * 0.9, l * 0.3],
    [w * 1.7, l * 0.12],
    [w * 0.6, 0],
  ],
};

export function spear(
  m: Model,
  look: Look,
  {
    low = 0.7,
    high = 0.75,
    point = "spear" as keyof typeof POINTS,
    size = 1,
    flag = null as Paint | null,
  } = {},
) {
  // Unlike in shaft, low is a positive depth here and is negated on the way in.
  shaft(m, look, -low, high);
  m.part(look.blade ?? "steel", 0.002).plate([0, high, 0], POINTS[point](0.06 * size, 0.32 * size), {
    thick: 0.025,
    bevel: 0.06,
  });
  m.part(look.trim, 0.01)
    .ball([0, high, 0], 0.04)
    .ball([0, -low, 0], 0.034)
    .ring([0, high - 0.08, 0], 0.03, 0.014);
  // Anything meant for all spears must be drawn before this line, since those without a flag stop
  // here.
  if (!flag) return;
  // The outline starts and ends at x = 0, against the shaft, and its notch at 0.34 makes two
  // tails. By default it covers heights 0.35 to 0.65, just under the ring at 0.67.
  m.part(flag, 0.004).plate(
    [0, high - 0.34, 0],
    [
      [0, 0.24],
      [0.3, 0.2],
      [0.55, 0.12],
      [0.34, 0.06],
      [0.5, -0.06],
      [0, -0.02],
    ],
    { thick: 0.014, bevel: 0.02 },
  );
}

export function trident(m: Model, look: Look, { low = 0.7, high = 0.7, size = 1 } = {}) {
  shaft(m, look, -low, high, 0.028);
  m.part(look.blade ?? "gold", 0.012);
  m.limb([0, high, 0], [0, high + 0.42 * size, 0], 0.034 * size, 0.004);
  for (const side of BOTH) {
    const prong: Vector[] = [
      [0, high, 0],
      [side * 0.17, high + 0.04, 0],
      [side * 0.2, high + 0.2, 0],
      [side * 0.15, high + 0.4, 0],
    ];
    m.tube(
      prong.map(([x, y, z]): Vector => [x * size, high + (y - high) * size, z]),
      [0.034 * size, 0.034 * size, 0.004],
      9,
    );
    m.limb(
      [side * 0.2 * size, high + 0.22 * size, 0],
      [side * 0.3 * size, high + 0.14 * size, 0],
      0.022,
      0.003,
    );
  }
  m.ball([0, -low, 0], 0.035);
  m.part(gem(look)).ball([0, high, 0.03], 0.045 * size);
}

export function scythe(m: Model, look: Look, { low = 0.6, high = 0.85, size = 1 } = {}) {
  shaft(m, look, -low, high, 0.028);
  // The upper edge runs out to the tip at (-0.7, -0.2) and the list returns along the lower edge,
  // which leaves a thin crescent with its point hanging below the shaft's top.
  const blade: [number, number][] = [
    [0.05, 0.03],
    [-0.2, 0.12],
    [-0.48, 0.04],
    [-0.7, -0.2],
    [-0.45, -0.06],
    [-0.2, -0.02],
    [0.05, -0.06],
  ];
  m.part(look.blade ?? "steel", 0.002).plate(
    [0, high, 0],
    blade.map(([x, y]): [number, number] => [x * size, y * size]),
    { thick: 0.028, bevel: 0.07 },
  );
  m.part(look.trim, 0.01).ball([0, high, 0], 0.055).ball([0, -low, 0], 0.034);
}

/** Heads: crook, claw, sun, moon, skull, crystal. */
export function staff(
  m: Model,
  look: Look,
  { low = 0.75, high = 0.65, head = "claw" as keyof typeof HEADS, size = 1 } = {},
) {
  shaft(m, look, -low, high, 0.03);
  // HEADS is declared further down, which works because it is read only when a staff is drawn,
  // after the module has loaded. The head is drawn about the shaft's top as its origin, and size
  // affects the head alone.
  m.place([0, high, 0], [], size, () => HEADS[head](m, look));
}

/**
 * Each head picks its own paint first, because the shaft's wood is still chosen when it is called.
 */
const HEADS = {
  crook: (m: Model, look: Look) => {
    m.part(look.shaft ?? "wood", 0.02);
    m.tube(
      [
        [0, -0.02, 0],
        [0.13, 0.1, 0],
        [0.12, 0.28, 0],
        [-0.05, 0.34, 0],
        [-0.16, 0.22, 0],
        [-0.1, 0.1, 0],
      ],
      [0.04, 0.036, 0.03, 0.01],
      14,
    );
    m.part({ is: "glow", colour: look.glow, glow: 1.2 }).ball([-0.01, 0.19, 0], 0.075);
  },
  claw: (m: Model, look: Look) => {
    m.part(look.trim, 0.015).ball([0, 0, 0], 0.055);
    for (let finger = 0; finger < 4; finger++) {
      const angle = finger * (Math.PI / 2) + 0.5;
      const at = (out: number, y: number): Vector => [Math.cos(angle) * out, y, Math.sin(angle) * out];
      // The fingers bulge to 0.14, clear of the orb's radius of 0.085, and close to 0.03 above it,
      // so the light is held without being covered.
      m.tube([at(0.03, 0), at(0.14, 0.09), at(0.11, 0.25), at(0.03, 0.33)], [0.028, 0.022, 0.005], 7);
    }
    m.part({ is: "glow", colour: look.glow, glow: 1.2 }).ball([0, 0.14, 0], 0.085);
  },
  sun: (m: Model, look: Look) => {
    m.part(look.trim, 0.01)
      .ball([0, 0, 0], 0.05)
      .ring([0, 0.2, 0], 0.15, 0.026, { turn: [Math.PI / 2, 0, 0] });
    for (let ray = 0; ray < 10; ray++) {
      const angle = (ray / 10) * 2 * Math.PI;
      const at = (out: number): Vector => [Math.cos(angle) * out, 0.2 + Math.sin(angle) * out, 0];
      // Rays start at 0.16, within the ring's thickness, so no gap shows. Even ones reach 0.31 and
      // odd ones 0.25.
      m.limb(at(0.16), at(ray % 2 ? 0.25 : 0.31), 0.024, 0.003);
    }
    m.part({ is: "glow", colour: look.glow, glow: 1.2 }).blob([0, 0.2, 0], [0.1, 0.1, 0.05]);
  },
  moon: (m: Model, look: Look) => {
    m.part(look.trim, 0.01).ball([0, 0, 0], 0.05);
    // The second blob is carved out of the first and leaves a crescent open at the top. Its depth
    // of 0.2 against the disc's 0.045 makes the cut go right through. The light is added
    // afterwards, in the hollow.
    m.blob([0, 0.22, 0], [0.2, 0.2, 0.045]).blob([0.0, 0.3, 0], [0.165, 0.165, 0.2], {
      carve: true,
      melt: 0.01,
    });
    m.part({ is: "glow", colour: look.glow, glow: 1.2 }).ball([0, 0.26, 0], 0.07);
  },
  skull: (m: Model, look: Look) => {
    m.part("bone", 0.03)
      .blob([0.02, 0.15, 0], [0.14, 0.125, 0.12])
      .blob([-0.07, 0.06, 0], [0.07, 0.07, 0.07]);
    for (const side of BOTH) {
      m.tube(
        [
          [0.03, 0.2, side * 0.1],
          [0.08, 0.28, side * 0.22],
          [0.0, 0.42, side * 0.24],
        ],
        [0.04, 0.03, 0.003],
        6,
      );
    }
    m.part({ is: "glow", colour: look.glow });
    for (const side of BOTH) m.ball([-0.1, 0.13, side * 0.05], 0.034);
  },
  crystal: (m: Model, look: Look) => {
    m.part(look.trim, 0.02).cone([0, 0.02, 0], 0.04, 0.035, 0.075);
    m.part({ is: "gem", colour: look.glow, glow: 0.8 }, 0.002);
    // The lower cone spans 0.07 to 0.23 and the upper one 0.23 to 0.43. They meet with the same
    // radius, 0.095, so changing one centre, height or radius alone would break the stone in two.
    m.cone([0, 0.15, 0], 0.08, 0.05, 0.095, { round: 0.002 }).cone([0, 0.33, 0], 0.1, 0.095, 0.004, {
      round: 0.002,
    });
  },
};
