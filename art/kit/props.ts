// Other things to hold: shields, books, lights, banners. Built like weapons, see weapons.ts.

import { BOTH, times, type Vector } from "../sculptor/maths";
import type { FireColours, Model } from "../sculptor/model";
import { lit, shaded } from "./colours";
import type { Look } from "./look";
import { gem, type Outline, shaft } from "./weapons";

/**
 * Each form is an outline around the origin, scaled by `r`. Heater and tower go down their left
 * edge first, round and plank set out to the right along the top, so the direction is not the same
 * for all.
 */
const SHIELDS = {
  heater: (r: number): Outline => [
    [-r * 0.84, r * 0.95],
    [-r * 0.88, r * 0.1],
    [-r * 0.55, -r * 0.68],
    [0, -r * 1.25],
    [r * 0.55, -r * 0.68],
    [r * 0.88, r * 0.1],
    [r * 0.84, r * 0.95],
    [0, r * 1.1],
  ],
  // Index 22 would be a full turn and repeat the first point, so the list stops at 21. Index 0 is
  // the top and index 11 the bottom.
  round: (r: number): Outline =>
    Array.from({ length: 22 }, (_, i): [number, number] => [
      Math.sin((i / 11) * Math.PI) * r,
      Math.cos((i / 11) * Math.PI) * r,
    ]),
  tower: (r: number): Outline => [
    [-r * 0.75, r * 1.3],
    [-r * 0.8, -r * 0.9],
    [-r * 0.4, -r * 1.3],
    [r * 0.4, -r * 1.3],
    [r * 0.8, -r * 0.9],
    [r * 0.75, r * 1.3],
    [0, r * 1.5],
  ],
  plank: (r: number): Outline => [
    [-r * 0.9, r * 0.8],
    [-r * 0.7, r * 0.95],
    [-r * 0.3, r * 0.85],
    [r * 0.1, r * 1.0],
    [r * 0.5, r * 0.8],
    [r * 0.85, r * 0.9],
    [r * 0.95, -r * 0.7],
    [r * 0.6, -r * 0.95],
    [r * 0.1, -r * 0.8],
    [-r * 0.4, -r * 1.0],
    [-r * 0.85, -r * 0.75],
  ],
};

/** emblem: cross, sun, or nothing */
export function shield(
  m: Model,
  look: Look,
  { size = 0.3, form = "heater" as keyof typeof SHIELDS, emblem = "cross" as "cross" | "sun" | "none" } = {},
) {
  const outline = SHIELDS[form](size);
  // Shrinks the outline towards the origin. At a size of 0.3, a share of 0.86 turns a radius of
  // 0.3 into 0.258 and leaves a rim of 0.042.
  const inner = (share: number) => outline.map(([x, y]): [number, number] => [x * share, y * share]);
  m.part(look.trim, 0.002).plate([0, 0, 0], outline, { thick: 0.032, bevel: 0.03 });
  m.part(look.shield ?? look.cloth, 0.002).plate([0, 0, 0.012], inner(0.86), {
    thick: 0.042,
    bevel: size * 0.6,
  });
  // Chosen before the emblem, because the bars, the rays and the boss all belong to this part.
  m.part(look.trim, 0.01);
  if (emblem === "cross") {
    m.limb([0, -size * 0.9, 0.045], [0, size * 0.82, 0.045], 0.022);
    m.limb([-size * 0.66, size * 0.2, 0.04], [size * 0.66, size * 0.2, 0.04], 0.022);
  }
  if (emblem === "sun") {
    // Rays stand 30 degrees apart, long and short in turn: at a size of 0.3 they reach 0.204 and
    // 0.15.
    for (let ray = 0; ray < 12; ray++) {
      const angle = (ray / 12) * 2 * Math.PI;
      const at = (out: number): Vector => [Math.sin(angle) * size * out, Math.cos(angle) * size * out, 0.05];
      m.limb(at(0.2), at(ray % 2 ? 0.5 : 0.68), 0.026, 0.006);
    }
  }
  // A plain shield ends here, without boss or gem.
  if (emblem === "none") return;
  // On a cross the boss moves up to where the bars meet, 0.2 of the size above the middle. The gem
  // sits further forward and pokes out of it by about 0.023.
  m.ball([0, emblem === "cross" ? size * 0.2 : 0, 0.05], 0.06);
  m.part(gem(look)).ball([0, emblem === "cross" ? size * 0.2 : 0, 0.095], 0.038);
}

/** A flame that is held in the open hand. */
export function spell(m: Model, look: Look, { colours = null as FireColours | null, size = 1 } = {}) {
  // Without colours of its own the flame takes three from the glow: lighter, plain and darker.
  m.fire(colours ?? [lit(look.glow, 0.65), look.glow, shaded(look.glow, 0.35)], { wild: 0.8 });
  // A tongue leans outwards in its middle and closes again at the tip: for an x of -0.07 it passes
  // -0.035, -0.105, -0.098 and -0.012. The four widths belong to these four points.
  const tongue = (x: number, z: number, high: number, wide: number) => {
    const path: Vector[] = [
      [x * 0.5, 0.08, z * 0.5],
      [x * 1.5, high * 0.4 + 0.06, z],
      [x * 1.4, high * 0.75 + 0.06, z],
      [x * 0.6 + 0.03, high + 0.08, z],
    ];
    m.flame(
      path.map((point) => times(point, size)),
      [wide * 0.55 * size, wide * size, wide * 0.6 * size, 0.01],
    );
  };
  tongue(0, 0, 0.34, 0.1);
  tongue(-0.07, 0.04, 0.22, 0.07);
  tongue(0.07, -0.03, 0.25, 0.07);
}

export function torch(m: Model, look: Look, { colours = "ember" as FireColours } = {}) {
  shaft(m, look, -0.2, 0.3, 0.03);
  m.part("iron", 0.01).cone([0, 0.32, 0], 0.05, 0.035, 0.07);
  // The flame of `spell` is reused, 1.2 times as large. Its lowest point, at 0.08, lands at 0.366,
  // by the rim of the iron cup.
  m.place([0, 0.27, 0], [], 1.2, () => spell(m, look, { colours }));
}

export function book(m: Model, look: Look) {
  m.part(look.cloth, 0.005).box([0, 0.06, 0], [0.13, 0.17, 0.045], { round: 0.012 });
  // The pages are smaller than the cover but shifted, so they stick out by 0.007 on one side and
  // stay hidden behind the spine on the other.
  m.part("bone", 0.005).box([0.012, 0.06, 0], [0.125, 0.155, 0.034], { round: 0.008 });
  m.part(look.trim, 0.008).ring([0, 0.06, 0.047], 0.06, 0.014, { turn: [Math.PI / 2, 0, 0] });
  m.part(gem(look)).ball([0, 0.06, 0.05], 0.03);
}

export function lantern(m: Model, look: Look) {
  // Everything lies below the origin, because a lantern hangs from the hand.
  m.part("iron", 0.006).ring([0, -0.06, 0], 0.05, 0.01, { turn: [Math.PI / 2, 0, 0] });
  m.cone([0, -0.13, 0], 0.03, 0.08, 0.02).cone([0, -0.36, 0], 0.02, 0.09, 0.09);
  for (const x of BOTH) {
    for (const z of BOTH) m.limb([x * 0.06, -0.16, z * 0.06], [x * 0.07, -0.35, z * 0.07], 0.012);
  }
  // The light comes last, as it opens a part of its own. It fills -0.34 to -0.18, within the
  // length of the bars.
  m.part({ is: "glow", colour: look.glow, glow: 1.4 }).blob([0, -0.26, 0], [0.055, 0.08, 0.055]);
}

/** A ball of light, a small world, with a ring around it. */
export function orb(m: Model, look: Look, { size = 1 } = {}) {
  m.part({ is: "glow", colour: look.glow, glow: 1.0 }).ball([0, 0.16 * size, 0], 0.11 * size);
  m.part(look.trim, 0.01).ring([0, 0.16 * size, 0], 0.17 * size, 0.014 * size, { turn: [0.5, 0, 0.4] });
}

/** A balance with two pans. */
export function balance(m: Model, look: Look, { size = 1 } = {}) {
  m.part(look.trim, 0.008);
  // The lower end and the thickness ignore `size`, so the handle still fits a hand when the
  // balance grows.
  m.limb([0, -0.12, 0], [0, 0.2 * size, 0], 0.02).ball([0, 0.22 * size, 0], 0.035);
  m.limb([-0.26 * size, 0.17 * size, 0], [0.26 * size, 0.17 * size, 0], 0.016);
  for (const side of BOTH) {
    const x = side * 0.26 * size;
    // Each pass hangs two cords, one to either side in x, which makes four for each pan.
    for (const z of BOTH) {
      m.limb([x, 0.17 * size, 0], [x + 0.07, -0.16 * size, z * 0.06], 0.006).limb(
        [x, 0.17 * size, 0],
        [x - 0.07, -0.16 * size, z * 0.06],
        0.006,
      );
    }
    m.cone([x, -0.18 * size, 0], 0.016, 0.04, 0.11 * size, { round: 0.008 });
    m.part({ is: "glow", colour: look.glow, glow: 1.1 }).ball([x, -0.13 * size, 0], 0.05 * size);
    // Back to the trim, or the cords and the pan of the second side would glow like the ball just
    // made.
    m.part(look.trim, 0.008);
  }
}

/** A tall banner on a pole, with a sign of light. */
export function banner(m: Model, look: Look, { low = 0.8, high = 1.1, wide = 0.34, long = 0.85 } = {}) {
  // `low` is a length downwards from the hand. For a planted banner, `hold` works it out from the
  // height of the grip, so that the pole reaches the ground.
  shaft(m, look, -low, high, 0.026);
  m.part(look.trim, 0.01)
    .limb([-wide, high, 0], [wide, high, 0], 0.022)
    .ball([0, high + 0.07, 0], 0.05);
  for (const side of BOTH) m.ball([side * wide, high, 0], 0.036);
  // Heights count down from the crossbar. The hem has three points, the longest in the middle,
  // with notches at 0.68 of the length.
  const cloth: [number, number][] = [
    [-wide * 0.9, 0],
    [-wide * 0.85, -long * 0.8],
    [-wide * 0.45, -long * 0.68],
    [0, -long],
    [wide * 0.45, -long * 0.68],
    [wide * 0.85, -long * 0.8],
    [wide * 0.9, 0],
  ];
  m.part(look.banner ?? look.cloth, 0.004).plate([0, high - 0.01, 0.02], cloth, {
    thick: 0.016,
    bevel: 0.02,
  });
  m.part({ is: "glow", colour: look.glow, glow: 0.9 }, 0.01);
  // Shares of the banner, not lengths: y of `long`, x of 2.6 times `wide`. With the defaults, 0.1
  // becomes 0.088 sideways and -0.6 becomes 0.51 down, so the sign grows with the cloth.
  const sign: [number, number][] = [
    [0.0, -0.14],
    [0.1, -0.22],
    [0.03, -0.32],
    [-0.09, -0.3],
    [-0.05, -0.42],
    [0.05, -0.5],
    [0.0, -0.6],
  ];
  m.tube(
    sign.map(([x, y]): Vector => [x * wide * 2.6, high + y * long, 0.045]),
    [0.028, 0.02, 0.01],
    14,
  );
  m.limb([-wide * 0.5, high - long * 0.3, 0.045], [-wide * 0.2, high - long * 0.42, 0.045], 0.018, 0.008);
}
