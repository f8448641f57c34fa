// Gems, runes, and the small treasures that are set into gear or kept for luck. About 1 high, around the origin.

import type { Paint } from "../../sculptor/materials";
import { BOTH, curveThrough, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import type { Outline } from "../weapons";
import { at, FLAT, round, stone } from "./rounds";

/**
 * Sine on x and cosine on y put angle 0 at the top, and wide and tall stretch the circle
 * separately: an angle of 60 degrees with 0.46 and 0.5 gives about [0.4, 0.25]. It must stand
 * above CUTS and SLABS, which call it while the module loads.
 */
const regular = (corners: number, wide = 1, tall = 1, start = 0): Outline =>
  round(corners, start).map((angle) => [Math.sin(angle) * wide, Math.cos(angle) * tall]);

/** Seen from above: a girdle, and a table that is smaller. */
const CUTS: Record<string, Outline> = {
  hexagon: regular(6, 0.46, 0.5),
  pear: [
    [0, 0.58],
    [0.2, 0.26],
    [0.4, -0.08],
    [0.36, -0.34],
    [0.16, -0.52],
    [-0.16, -0.52],
    [-0.36, -0.34],
    [-0.4, -0.08],
    [-0.2, 0.26],
  ],
  step: [
    [-0.24, 0.54],
    [0.24, 0.54],
    [0.42, 0.36],
    [0.42, -0.36],
    [0.24, -0.54],
    [-0.24, -0.54],
    [-0.42, -0.36],
    [-0.42, 0.36],
  ],
  kite: [
    [0, 0.4],
    [0.34, 0.4],
    [0.54, 0.14],
    [0, -0.54],
    [-0.54, 0.14],
    [-0.34, 0.4],
  ],
};

/** A cut stone in a thin setting. */
export function jewel(m: Model, look: Look, { cut = "hexagon" as keyof typeof CUTS, rays = false } = {}) {
  const outline = CUTS[cut];
  // Shrinks or grows about the origin, so setting, stone and table share one centre. The hexagon's
  // top corner at 0.5 becomes 0.55 for the setting and 0.28 for the table.
  const inner = (share: number): Outline => outline.map(([x, y]) => [x * share, y * share]);
  if (rays) {
    m.part({ is: "glow", colour: "#ffffff", glow: 0.7 }, 0.002);
    for (const [index, angle] of round(8).entries())
      m.limb(at(angle, 0.3, -0.06), at(angle, index % 2 ? 0.58 : 0.76, -0.06), 0.04, 0.003);
  }
  // The layers step forward: depth plus thickness gives fronts at 0.04, 0.22 and 0.25, and the
  // glint at 0.26 lies just before the last.
  m.part(look.trim, 0.002).plate([0, 0, -0.03], inner(1.1), { thick: 0.07, bevel: 0.05 });
  m.part(stone(look, 0.3), 0.002).plate([0, 0, 0.02], outline, { thick: 0.2, bevel: 0.3 });
  m.part(stone(look, 0.55), 0.002).plate([0, 0, 0.1], inner(0.56), { thick: 0.15, bevel: 0.05 });
  m.part({ is: "glow", colour: "#ffffff", glow: 0.5 }, 0.002).limb(
    [-0.13, 0.1, 0.26],
    [-0.02, 0.2, 0.26],
    0.028,
    0.02,
  );
}

/**
 * Outlines close by themselves, so no list repeats its first corner. The star takes sixteen
 * corners of a circle and pulls them to 0.6 and 0.44 by turns, which gives eight points.
 */
const SLABS: Record<string, Outline> = {
  flame: [
    [0.02, 0.62],
    [0.2, 0.28],
    [0.3, 0.36],
    [0.42, -0.06],
    [0.3, -0.46],
    [0, -0.56],
    [-0.3, -0.46],
    [-0.42, -0.08],
    [-0.26, 0.2],
    [-0.16, 0.12],
  ],
  pebble: regular(14, 0.46, 0.54, 0.2),
  broken: [
    [-0.3, 0.56],
    [0.06, 0.44],
    [0.16, 0.58],
    [0.42, 0.3],
    [0.3, 0.06],
    [0.44, -0.2],
    [0.16, -0.58],
    [-0.12, -0.44],
    [-0.4, -0.5],
    [-0.3, -0.08],
    [-0.46, 0.16],
  ],
  tomb: [
    [0, 0.6],
    [0.24, 0.52],
    [0.38, 0.3],
    [0.4, -0.54],
    [-0.4, -0.54],
    [-0.38, 0.3],
    [-0.24, 0.52],
  ],
  triangle: [
    [0, -0.6],
    [0.14, -0.5],
    [0.54, 0.3],
    [0.44, 0.46],
    [-0.44, 0.46],
    [-0.54, 0.3],
    [-0.14, -0.5],
  ],
  star: regular(16).map(([x, y], corner): [number, number] => [
    x * (corner % 2 ? 0.44 : 0.6),
    y * (corner % 2 ? 0.44 : 0.6),
  ]),
  drop: [
    [0, 0.64],
    [0.16, 0.3],
    [0.36, 0],
    [0.42, -0.24],
    [0.3, -0.46],
    [0, -0.56],
    [-0.3, -0.46],
    [-0.42, -0.24],
    [-0.36, 0],
    [-0.16, 0.3],
  ],
};

/** Each sign is a list of lines. */
const SIGNS: Record<string, [number, number][][]> = {
  ash: [
    [
      [0, -0.34],
      [0, 0.3],
    ],
    [
      [0, 0.08],
      [0.18, 0.2],
    ],
    [
      [0, -0.08],
      [-0.18, 0.04],
    ],
    [
      [0, -0.24],
      [0.18, -0.12],
    ],
  ],
  tide: [
    [
      [-0.24, 0.14],
      [-0.12, 0.26],
      [0, 0.14],
      [0.12, 0.26],
      [0.24, 0.14],
    ],
    [
      [-0.24, -0.04],
      [-0.12, 0.08],
      [0, -0.04],
      [0.12, 0.08],
      [0.24, -0.04],
    ],
    [
      [-0.2, -0.22],
      [-0.1, -0.1],
      [0, -0.22],
      [0.1, -0.1],
      [0.2, -0.22],
    ],
  ],
  storm: [
    [
      [0.12, 0.34],
      [-0.12, 0.04],
      [0.1, 0.02],
      [-0.1, -0.34],
    ],
  ],
  grave: [
    [
      [0, -0.36],
      [0, 0.36],
    ],
    [
      [-0.19, 0.16],
      [0.19, 0.16],
    ],
    [
      [-0.14, -0.36],
      [0.14, -0.36],
    ],
  ],
  void: [
    [
      [0, -0.3],
      [0.24, 0.18],
      [-0.24, 0.18],
      [0, -0.3],
    ],
    [
      [0, 0.02],
      [0, 0.04],
    ],
  ],
  light: [
    [
      [0, -0.3],
      [0, 0.3],
    ],
    [
      [-0.3, 0],
      [0.3, 0],
    ],
    [
      [-0.19, -0.19],
      [0.19, 0.19],
    ],
    [
      [0.19, -0.19],
      [-0.19, 0.19],
    ],
  ],
  blood: [
    [
      [0, 0.22],
      [-0.17, -0.12],
      [0, -0.3],
      [0.17, -0.12],
      [0, 0.22],
    ],
  ],
};

/** A stone with a sign that burns. */
export function rune(
  m: Model,
  look: Look,
  { slab = "pebble" as keyof typeof SLABS, sign = "tide" as keyof typeof SIGNS } = {},
) {
  m.part(look.metal, 0.004).plate([0, 0, 0], SLABS[slab], { thick: 0.17, bevel: 0.13 });
  m.part({ is: "glow", colour: look.glow, glow: 0.95 }, 0.002);
  for (const line of SIGNS[sign]) {
    // Starts at 1 because each limb joins a stop to the one before it, so five stops make four
    // limbs. A closed sign such as blood must therefore repeat its first stop at the end.
    for (let stop = 1; stop < line.length; stop++) {
      // The depth equals the slab's thickness of 0.17, which lays the strokes on its front; a
      // thicker slab would bury them unless both change.
      m.limb([...line[stop - 1], 0.17] as Vector, [...line[stop], 0.17] as Vector, 0.034);
    }
  }
}

/** A ball with an eye in it, or a world. */
export function orbEye(m: Model, look: Look, { ring = false } = {}) {
  if (ring) {
    m.part({ is: "marble", colour: look.glow, top: look.accent, patchy: 0.9, shine: 1 }, 0.002).ball(
      [0, 0, 0],
      0.33,
    );
    m.part(look.trim, 0.001);
    for (const far of [0.47, 0.56]) m.ring([0, 0, 0], far, 0.034, { turn: [0.42, 0, 0.4] });
    m.part("marble #f8f0e0", 0.002).blob([-0.06, 0.02, 0.27], [0.16, 0.1, 0.08]);
    m.part("void", 0.002).ball([-0.06, 0.02, 0.34], 0.05);
    return;
  }
  m.part({ is: "scales", colour: look.accent, relief: 0.012 }, 0.02).ball([0, 0, 0], 0.47);
  // Cuts the gap between the lids into the scaled shell of 0.47, while that is still the current
  // part. The inner ball of 0.41, added later, then shows through.
  m.leaf([-0.42, -0.05, 0.42], [0.42, 0.05, 0.42], 0.16, { thick: 0.12, carve: true });
  for (const [x, y] of [
    [-0.3, 0.36],
    [0, 0.47],
    [0.3, 0.36],
  ]) {
    m.limb([x, y, 0.1], [x * 1.5, y * 1.5, 0.14], 0.075, 0.005);
  }
  m.part(stone(look, 0.8), 0.004).ball([0, 0, 0], 0.41);
  m.part("void", 0.002).blob([0, 0, 0.4], [0.045, 0.2, 0.035]);
}

/** A large feather; `embers` burn at its edge. */
export function plumage(m: Model, look: Look, { embers = false, thread = false } = {}) {
  const spine: Vector[] = [
    [0.04, -0.66, 0],
    [-0.05, -0.2, 0.02],
    [-0.04, 0.26, 0.03],
    [0.14, 0.66, 0],
  ];
  m.part({ is: "feather", colour: look.glow, scale: 14 }, 0.003);
  for (let barb = 0; barb < 15; barb++) {
    // Divided by 14, not 15, so that the last barb gets a share of exactly 1 and the heights run
    // from -0.36 to 0.54.
    const share = barb / 14;
    const y = -0.36 + share * 0.9;
    const x = -0.06 + Math.max(0, share - 0.5) * 0.26;
    const long = 0.34 * Math.sin(0.5 + share * 2.3) + 0.05;
    for (const side of BOTH)
      m.leaf([x, y - 0.04, 0], [x + side * long * 0.85, y + long * 0.62, -0.03], 0.062, { thick: 0.012 });
  }
  m.part(look.trim, 0.001).tube(spine, [0.034, 0.03, 0.024, 0.005], 20);
  if (embers) {
    m.fire("ember", { wild: 1, glow: 0.5 });
    for (let tongue = 0; tongue < 6; tongue++) {
      // The tongues climb by 0.14 and swap sides, starting on the left. Two on one side are 0.28
      // apart and each is 0.3 high, so they just overlap.
      const y = -0.1 + tongue * 0.14;
      const side = tongue % 2 ? 1 : -1;
      m.flame(
        [
          [side * 0.18, y, 0.04],
          [side * 0.3, y + 0.12, 0.04],
          [side * 0.24, y + 0.3, 0.04],
        ],
        [0.075, 0.055, 0.005],
      );
    }
  }
  // The thread is the last step, so anything meant for all feathers must be added above this
  // return.
  if (!thread) return;
  m.part("cloth #d8b878", 0.001);
  for (let turn = 0; turn < 4; turn++)
    m.ring([-0.01, -0.4 - turn * 0.045, 0.01], 0.05, 0.02, { turn: [0.2, 0, 0.2] });
  // The thread crosses itself in a loop. Two of the later stops lie at 0.05 instead of 0.04, so
  // that the second pass runs in front.
  m.tube(
    [
      [0.02, -0.56, 0.04],
      [0.26, -0.62, 0.04],
      [0.44, -0.42, 0.04],
      [0.3, -0.26, 0.04],
      [0.2, -0.42, 0.05],
      [0.4, -0.6, 0.05],
      [0.56, -0.36, 0.04],
    ],
    0.019,
    40,
  );
}

const TREASURES = {
  /** a heart with the sea in it */
  seaHeart: (m: Model, look: Look) => {
    m.part(stone(look, 0.35), 0.05);
    // Each half is a ball with a limb that narrows to the shared point at -0.44. The balls
    // overlap, since 0.2 from the middle is less than their radius of 0.27, and leave the notch on
    // top.
    for (const side of BOTH)
      m.ball([side * 0.2, 0.16, 0], 0.27).limb([side * 0.2, 0.1, 0], [0, -0.44, 0], 0.24, 0.03);
    m.part({ is: "glow", colour: "#d4f6ff", glow: 0.6 }, 0.001);
    for (const [y, wide] of [
      [0.14, 0.3],
      [-0.02, 0.24],
      [-0.18, 0.14],
    ]) {
      m.tube(
        [
          [-wide, y, 0.27],
          [-wide * 0.4, y + 0.09, 0.28],
          [wide * 0.15, y - 0.03, 0.27],
          [wide * 0.6, y + 0.07, 0.28],
          [wide, y, 0.27],
        ],
        [0.008, 0.026, 0.03, 0.024, 0.006],
        18,
      );
    }
    m.part(look.trim, 0.001).ring([0, 0.46, 0], 0.08, 0.028, { turn: FLAT });
  },
  /** wheels that never stop */
  engine: (m: Model, look: Look) => {
    // Works from the rim inward: disc and teeth, then a hole right through, then spokes and hub.
    // The order matters, as spokes and hub lie within the space that the carve takes out.
    const wheel = (x: number, y: number, z: number, far: number, teeth: number, paint: Paint) => {
      m.part(paint, 0.004).cone([x, y, z], 0.055, far, far, { round: 0.012, turn: FLAT });
      // The angle runs clockwise from the top, while a positive turn about z goes the other way,
      // hence -angle. On the big wheel a tooth spans about 0.335 to 0.457, so its foot is sunk
      // into the rim of 0.36.
      for (const angle of round(teeth))
        m.box(
          [x + Math.sin(angle) * far * 1.1, y + Math.cos(angle) * far * 1.1, z],
          [far * 0.13, far * 0.17, 0.055],
          { round: 0.012, turn: [0, 0, -angle] },
        );
      m.cone([x, y, z], 0.2, far * 0.62, far * 0.62, { carve: true, turn: FLAT });
      for (const angle of round(3, 0.3))
        m.limb([x, y, z], [x + Math.sin(angle) * far * 0.7, y + Math.cos(angle) * far * 0.7, z], far * 0.1);
      m.ball([x, y, z], far * 0.24);
    };
    // The teeth meet because of these places: the steel wheel is about 0.57 from the first, just
    // under 0.36 + 0.22, and the gold one about 0.50, just under 0.36 + 0.15. Move or resize one
    // and the fit changes.
    wheel(-0.12, 0.1, 0, 0.36, 10, "bronze #d89a50");
    wheel(0.3, -0.28, 0.1, 0.22, 8, "steel");
    wheel(-0.32, -0.36, 0.08, 0.15, 7, "gold");
    m.part(stone(look, 1), 0.002).ball([-0.12, 0.1, 0.1], 0.095);
  },
  /** the balance of justice */
  scales: (m: Model, look: Look) => {
    m.part(look.trim, 0.004)
      .limb([0, -0.46, 0], [0, 0.4, 0], 0.045)
      .ball([0, 0.46, 0], 0.08)
      .cone([0, -0.5, 0], 0.045, 0.28, 0.14, { round: 0.02 });
    m.part(look.trim, 0.001).tube(
      [
        [-0.46, 0.3, 0],
        [-0.2, 0.36, 0],
        [0, 0.3, 0],
        [0.2, 0.36, 0],
        [0.46, 0.3, 0],
      ],
      0.036,
      18,
    );
    for (const side of BOTH) {
      const x = side * 0.44;
      // One pan hangs at -0.08 and the other at -0.2, though both beam ends are at 0.3. The cords
      // take their lower ends from the same y, so they stretch to fit.
      const y = side * 0.06 - 0.14;
      m.part("steel #d4e0f4", 0.001);
      for (const reach of [-0.17, 0.17]) m.limb([x, 0.3, 0], [x + reach, y, 0.04], 0.013);
      m.limb([x, 0.3, 0], [x, y, -0.14], 0.013);
      // The box starts 0.01 above the pan's centre and is wider than the pan, so it takes the
      // upper half off and leaves a flat dish for the stone.
      m.part(look.trim, 0.004)
        .blob([x, y, 0], [0.21, 0.1, 0.19])
        .box([x, y + 0.11, 0], [0.3, 0.1, 0.3], { carve: true });
      m.part(stone(look, 0.9), 0.002).ball([x, y + 0.04, 0.02], 0.085);
    }
  },
  scarab: (m: Model, look: Look) => {
    m.part(look.trim, 0.001);
    for (const side of BOTH) {
      for (const [y, up] of [
        [0.2, 0.2],
        [0, -0.02],
        [-0.2, -0.26],
      ]) {
        m.tube(
          [
            [side * 0.2, y, 0],
            [side * 0.46, y + up * 0.4 + 0.06, 0.02],
            [side * 0.54, y + up, 0],
          ],
          [0.05, 0.04, 0.01],
          10,
        );
      }
    }
    m.part({ is: "gem", colour: look.glow, glow: 0.12 }, 0.004);
    // The cases overlap in the middle, as each reaches 0.21 to either side of 0.135, and the trim
    // limb that follows covers the seam.
    for (const side of BOTH)
      m.blob([side * 0.135, -0.1, 0.06], [0.21, 0.38, 0.22], { turn: [0, 0, side * 0.08] });
    m.part(look.trim, 0.004)
      .limb([0, 0.18, 0.22], [0, -0.46, 0.17], 0.024)
      .blob([0, 0.25, 0.06], [0.27, 0.12, 0.2]);
    m.blob([0, 0.4, 0.06], [0.16, 0.12, 0.14]);
    m.part({ is: "glow", colour: "#ffd84a", glow: 1 }, 0.002).ball([0, 0.54, 0.08], 0.105);
  },
  /** a disc that knows the stars */
  astrolabe: (m: Model, look: Look) => {
    m.part(look.metal, 0.004).cone([0, -0.04, 0], 0.04, 0.46, 0.46, { round: 0.02, turn: FLAT });
    m.part(look.trim, 0.001)
      .ring([0, -0.04, 0.05], 0.45, 0.04, { turn: FLAT })
      .ring([0.05, 0.02, 0.07], 0.26, 0.026, { turn: FLAT })
      .ring([0, 0.52, 0], 0.07, 0.026, { turn: FLAT });
    for (const angle of round(16))
      m.limb(
        [Math.sin(angle) * 0.36, -0.04 + Math.cos(angle) * 0.36, 0.06],
        [Math.sin(angle) * 0.42, -0.04 + Math.cos(angle) * 0.42, 0.06],
        0.013,
      );
    // Its two ends are equally far from [0, -0.04], so the pointer turns on the disc's centre,
    // where the first stone is set as a pivot.
    m.part("steel #d4e0f4", 0.002).leaf([-0.24, -0.38, 0.1], [0.24, 0.3, 0.1], 0.05, { thick: 0.02 });
    m.part(stone(look, 1), 0.002)
      .ball([0, -0.04, 0.12], 0.065)
      .ball([0.05, 0.28, 0.09], 0.04)
      .ball([-0.2, 0.04, 0.09], 0.036)
      .ball([0.26, -0.12, 0.09], 0.036);
  },
  /** a seed that holds a tree of stars */
  seed: (m: Model, look: Look) => {
    m.part(stone(look, 0.55), 0.02)
      .blob([0, -0.14, 0], [0.32, 0.36, 0.3])
      .limb([0, -0.3, 0], [0, -0.6, 0], 0.16, 0.008);
    m.part({ is: "bark", colour: "#8a5a34", relief: 0.012 }, 0.02)
      .blob([0, 0.12, 0], [0.38, 0.2, 0.36])
      .limb([0, 0.24, 0], [0.08, 0.5, 0], 0.055, 0.045);
    m.part("leaf #6ac04a", 0.003)
      .leaf([0.06, 0.42, 0.02], [0.44, 0.56, 0.04], 0.11, { thick: 0.018 })
      .leaf([0.05, 0.4, 0.02], [-0.3, 0.6, 0.04], 0.1, { thick: 0.018 });
    m.part({ is: "glow", colour: "#ffffff", glow: 0.7 }, 0.002);
    for (const [x, y, size] of [
      [-0.1, -0.1, 0.06],
      [0.12, -0.24, 0.045],
      [0.02, -0.38, 0.03],
    ]) {
      // Approximates the curve of the seed's front, which is 0.3 deep around [0, -0.14]. The first
      // star gets 0.3 - 0.01 - 0.0016 = 0.288, a little out from the true surface at about 0.283,
      // so it stays in sight.
      const z = 0.3 - x * x - (y + 0.14) ** 2;
      for (const angle of [0, Math.PI / 2])
        m.leaf(
          [x - Math.cos(angle) * size * 1.6, y - Math.sin(angle) * size * 1.6, z],
          [x + Math.cos(angle) * size * 1.6, y + Math.sin(angle) * size * 1.6, z],
          size * 0.4,
          { thick: 0.012 },
        );
    }
  },
  /** four leaves */
  clover: (m: Model, look: Look) => {
    m.part({ is: "leaf", colour: look.glow, soft: 0.3 }, 0.03);
    for (const angle of round(4, Math.PI / 4)) {
      // Within this frame each leaf is drawn upright with its foot near the origin, so one drawing
      // serves for all four. The veins below are drawn outside it and must repeat the 0.1 and the
      // same angles by hand.
      m.place([0, 0.1, 0], [0, 0, -angle], 1, () => {
        for (const side of BOTH)
          m.blob([side * 0.1, 0.3, 0], [0.155, 0.165, 0.05]).limb(
            [side * 0.06, 0.22, 0],
            [0, 0.04, 0],
            0.09,
            0.03,
          );
      });
    }
    m.part({ is: "leaf", colour: "#e4f8b0", glow: 0.3 }, 0.002);
    for (const angle of round(4, Math.PI / 4))
      m.limb([0, 0.1, 0.05], [Math.sin(angle) * 0.28, 0.1 + Math.cos(angle) * 0.28, 0.055], 0.02, 0.006);
    m.part({ is: "leaf", colour: look.glow }, 0.001).tube(
      [
        [0, 0.08, -0.02],
        [0.06, -0.26, -0.02],
        [0.22, -0.56, 0],
      ],
      [0.045, 0.04, 0.05],
      14,
    );
    // The spread makes a copy with another glow, so the caller's look is left as it was.
    m.part(stone({ ...look, glow: "#ffe06a" }, 1), 0.002).ball([0, 0.1, 0.06], 0.07);
  },
  /** a star's splinter */
  splinter: (m: Model, look: Look) => {
    const shard: Outline = [
      [0.16, 0.64],
      [0.34, 0.1],
      [0.12, -0.36],
      [-0.14, -0.62],
      [-0.3, -0.1],
      [-0.12, 0.3],
    ];
    for (const [x, y, size, turn] of [
      [0, 0, 1, 0],
      [0.42, -0.38, 0.3, 0.9],
      [-0.42, 0.36, 0.34, -0.5],
      [-0.36, -0.46, 0.2, 2],
    ]) {
      // One outline serves for the large shard and the three chips. The inner plate ends at 0.12 +
      // 0.13 = 0.25, just in front of the outer 0.24, and the scale shrinks both alike.
      m.place([x, y, 0], [0, 0, turn], size, () => {
        m.part(stone(look, 0.35), 0.002).plate([0, 0, 0], shard, { thick: 0.24, bevel: 0.3 });
        m.part(stone(look, 0.8), 0.002).plate(
          [0.02, 0.02, 0.12],
          shard.map(([u, v]) => [u * 0.45, v * 0.5]),
          { thick: 0.13, bevel: 0.1 },
        );
      });
    }
  },
  logs: (m: Model) => {
    for (const [x, y, z, turn] of [
      [-0.24, -0.24, 0, 0.1],
      [0.24, -0.24, 0.02, -0.06],
      [0, 0.16, 0.01, 0.02],
    ]) {
      m.place([x, y, z], [0, 0.5 + turn, 0], 1, () => {
        m.part({ is: "bark", colour: "#7a5236", relief: 0.02 }, 0.01).cone([0, 0, 0], 0.42, 0.22, 0.22, {
          round: 0.012,
          turn: FLAT,
        });
        // The pale face pokes out of the bark's end at 0.42, and its 0.185 against 0.22 leaves a
        // rim of bark. The front end alone gets one.
        m.part("wood #e0b07a", 0.002).cone([0, 0, 0.42], 0.018, 0.185, 0.185, { round: 0.006, turn: FLAT });
        m.part("wood #a8703f", 0.001)
          .ring([0, 0, 0.445], 0.125, 0.011, { turn: FLAT })
          .ring([0, 0, 0.445], 0.06, 0.011, { turn: FLAT });
      });
    }
  },
  blocks: (m: Model) => {
    for (const [x, y, z, turn, wide] of [
      [-0.27, -0.3, 0, 0.12, 0.25],
      [0.28, -0.3, 0.04, -0.14, 0.25],
      [0.0, 0.14, 0, 0.32, 0.27],
    ]) {
      m.part({ is: "stone", colour: "#8c8a9c", top: "#b8b6c4", relief: 0.012, scale: 3 }, 0.01).box(
        [x, y, z],
        [wide, 0.21, 0.23],
        { round: 0.04, turn: [0, turn, 0] },
      );
    }
  },
  /** a skin, stretched to dry */
  pelt: (m: Model, look: Look) => {
    const half: Vector[] = [
      [0, 0.52, 0],
      [0.16, 0.48, 0],
      [0.24, 0.34, 0],
      [0.5, 0.5, 0],
      [0.58, 0.36, 0],
      [0.36, 0.1, 0],
      [0.36, -0.14, 0],
      [0.56, -0.38, 0],
      [0.46, -0.54, 0],
      [0.2, -0.38, 0],
      [0, -0.42, 0],
    ];
    // Smooths the right half, then walks back up the left as its mirror image. The slice drops the
    // first and last points, which lie on the middle line and would otherwise appear twice; the
    // reverse keeps the outline going round instead of crossing itself.
    const skin = (share: number): Outline => {
      const right = curveThrough(half, 26).map(([x, y]): [number, number] => [x * share, y * share]);
      return [
        ...right,
        ...right
          .slice(1, -1)
          .reverse()
          .map(([x, y]): [number, number] => [-x, y]),
      ];
    };
    m.part({ is: "fur", colour: "#6a4636", relief: 0.01 }, 0.01).plate([0, 0, 0], skin(1), {
      thick: 0.08,
      bevel: 0.06,
    });
    m.tube(
      [
        [0, -0.36, 0],
        [0.05, -0.54, 0.02],
        [-0.03, -0.68, 0.02],
      ],
      [0.07, 0.06, 0.02],
      9,
    );
    // At 0.8 of the size a border of fur stays in view, and 0.04 + 0.07 = 0.11 lifts the leather
    // over the fur's 0.08. The stitches at 0.115 depend on that front.
    m.part({ is: "leather", colour: "#c08a5c" }, 0.01).plate([0, 0, 0.04], skin(0.8), {
      thick: 0.07,
      bevel: 0.05,
    });
    m.part(look.trim, 0.001);
    for (let stitch = -3; stitch <= 3; stitch++)
      m.limb([-0.04, stitch * 0.09, 0.115], [0.04, stitch * 0.09 + 0.03, 0.115], 0.014);
  },
  /** a small chest, open, full of light */
  cache: (m: Model, look: Look) => {
    m.part("wood #8a5a34", 0.004)
      .box([0, -0.28, 0], [0.46, 0.22, 0.3], { round: 0.02 })
      .box([0, 0.12, -0.3], [0.46, 0.21, 0.07], { round: 0.05, turn: [-0.4, 0, 0] });
    m.part({ is: "glow", colour: "#ffd84a", glow: 0.8 }, 0.02).blob([0, -0.04, 0], [0.4, 0.12, 0.25]);
    m.part("gold", 0.004);
    for (const [x, z] of [
      [-0.2, 0.08],
      [0.05, 0.14],
      [0.24, 0.04],
      [-0.02, -0.06],
    ]) {
      // The tilt comes from the place, so no two coins lie alike: x of -0.2 gives [0.3, 0, -0.4],
      // and 0.24 gives [0.74, 0, 0.48].
      m.cone([x, 0.05, z], 0.018, 0.1, 0.1, { round: 0.01, turn: [0.5 + x, 0, x * 2] });
    }
    m.part(look.trim, 0.006);
    for (const x of [-0.43, 0.43]) m.box([x, -0.28, 0.02], [0.05, 0.235, 0.3], { round: 0.02 });
    m.box([0, -0.09, 0.3], [0.47, 0.036, 0.025], { round: 0.012 }).box([0, -0.18, 0.31], [0.1, 0.11, 0.035], {
      round: 0.025,
    });
    m.box([0, 0.3, -0.36], [0.47, 0.034, 0.05], { round: 0.015 });
    m.part(stone(look, 1), 0.002).ball([0, -0.18, 0.35], 0.045);
  },
  /** a lamp of knowledge: a flame in an eye */
  gnosis: (m: Model, look: Look) => {
    m.part(look.trim, 0.001);
    for (const up of BOTH)
      m.tube(
        [
          [-0.56, 0, 0],
          [-0.28, up * 0.3, 0.06],
          [0, up * 0.4, 0.08],
          [0.28, up * 0.3, 0.06],
          [0.56, 0, 0],
        ],
        [0.02, 0.055, 0.065, 0.055, 0.02],
        24,
      );
    for (const angle of [-0.6, 0, 0.6]) m.limb(at(angle, 0.46, 0), at(angle, 0.66, 0), 0.034, 0.005);
    m.part(stone(look, 0.7), 0.002).ball([0, 0, 0], 0.27);
    m.part({ is: "glow", colour: "#ffffff", glow: 0.8 }, 0.004).leaf(
      [0, -0.16, 0.26],
      [0, 0.2, 0.26],
      0.065,
      { thick: 0.02 },
    );
  },
  /** a cup that is never empty */
  grail: (m: Model, look: Look) => {
    // The box cuts off everything above 0.28, as it reaches 0.6 to each side and the cup 0.4. The
    // rim ring and the glow at 0.27 are placed to that cut, so move them together.
    m.part(look.trim, 0.02)
      .blob([0, 0.16, 0], [0.4, 0.36, 0.4])
      .box([0, 0.52, 0], [0.6, 0.24, 0.6], { carve: true, melt: 0.004 });
    m.limb([0, -0.2, 0], [0, -0.42, 0], 0.07, 0.06)
      .cone([0, -0.5, 0], 0.04, 0.3, 0.14, { round: 0.02 })
      .ball([0, -0.29, 0], 0.1);
    m.part(look.trim, 0.001).ring([0, 0.27, 0], 0.395, 0.036);
    m.part({ is: "glow", colour: look.glow, glow: 0.9 }, 0.01).blob([0, 0.27, 0], [0.35, 0.06, 0.35]);
    m.part(stone(look, 0.9), 0.002);
    // Angle 0 faces the front, and the five stones cover that side. At height 0.08 the cup's wall
    // is about 0.39 from its axis, so they sit half sunk in it.
    for (const angle of [-1, -0.5, 0, 0.5, 1])
      m.ball([Math.sin(angle) * 0.39, 0.08, Math.cos(angle) * 0.39], 0.055);
    m.fire(["#ffffff", look.glow, look.accent], { wild: 0.9, soft: 0.5, glow: 0.4 });
    for (const x of [-0.18, 0, 0.18])
      m.flame(
        [
          [x, 0.28, 0],
          [x * 1.3 + 0.05, 0.46, 0],
          [x * 0.8 - 0.04, x ? 0.62 : 0.76, 0],
        ],
        [0.09, 0.07, 0.006],
      );
  },
  blaze: (m: Model, look: Look) => {
    m.fire("ember", { wild: 1, glow: 0.6 });
    for (const [x, high, wide] of [
      [0, 1.1, 0.3],
      [-0.22, 0.72, 0.2],
      [0.22, 0.8, 0.2],
    ]) {
      m.flame(
        [
          [x, -0.4, 0],
          [x * 1.8 - 0.04, -0.4 + high * 0.42, 0],
          [x * 0.7 + 0.06, -0.4 + high, 0],
        ],
        [wide, wide * 0.9, 0.008],
      );
    }
    m.part(stone(look, 0.9), 0.01)
      .ball([0, -0.3, 0.06], 0.17)
      .limb([0, -0.28, 0.06], [0, 0.04, 0.06], 0.13, 0.006);
  },
  /** a door to elsewhere */
  portal: (m: Model, look: Look) => {
    m.part({ is: "stone", colour: "#8c8aa4", relief: 0.01 }, 0.01);
    for (const side of BOTH) m.box([side * 0.38, -0.2, 0], [0.1, 0.36, 0.13], { round: 0.02 });
    // The arch has the posts' 0.38 as its radius, so it runs on from them. Steps of about 0.62
    // radians put the stones some 0.236 apart, and each is 0.24 wide, so they close up; wider
    // steps would leave gaps.
    for (const angle of [-1.25, -0.62, 0, 0.62, 1.25])
      m.box([Math.sin(angle) * 0.38, 0.18 + Math.cos(angle) * 0.38, 0], [0.12, 0.1, 0.13], {
        round: 0.02,
        turn: [0, 0, -angle],
      });
    m.box([0, -0.58, 0.02], [0.56, 0.05, 0.2], { round: 0.02 });
    m.part(stone(look, 0.7), 0.02)
      .blob([0, 0.12, -0.04], [0.3, 0.36, 0.03])
      .box([0, -0.2, -0.04], [0.28, 0.34, 0.03]);
    // Doubling the angle winds the line twice round in one pass of twenty points, while the radius
    // grows from 0.02 to 0.229, still inside the frame.
    m.part({ is: "glow", colour: "#ffffff", glow: 0.7 }, 0.001).tube(
      round(20).map((angle, i) => at(angle * 2, 0.02 + i * 0.011, 0.01)),
      [0.03, 0.022, 0.006],
      50,
    );
  },
};

/**
 * TREASURES has no Record type, so its keys stay known by name and a wrong kind fails to compile.
 * Entries that need no look, such as logs, simply leave that parameter out.
 */
export const treasure = (m: Model, look: Look, { kind = "seaHeart" as keyof typeof TREASURES } = {}) =>
  TREASURES[kind](m, look);
