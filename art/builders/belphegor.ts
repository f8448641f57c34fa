// Belphegor: a mountain that has not moved for so long that mushrooms grow on it.

import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH } from "../sculptor/maths";
import { Model } from "../sculptor/model";

/**
 * Builds one seated figure out of fixed coordinates, with -x as its front, y up and z from side to
 * side. belphegor() lays the given fields over these defaults, makes one Model from the seed and
 * passes it through five builders, which add to it and return nothing. The model keeps the last
 * material set with part(), so their order counts: maw() starts cutting before it sets a material,
 * while the skin from body() is still current.
 */
const BELPHEGOR = {
  seed: 17,
  skin: "hide #8c9350" as Paint,
  pale: "#d0c98a",
  glow: "#a8ff3a",
  cap: "hide #a8452c" as Paint,
  horn: "horn #c8bc98" as Paint,
};

type Belphegor = typeof BELPHEGOR;

/**
 * The foot is the origin. The stem starts at -0.05, so it sinks a little into whatever it grows
 * on.
 */
function mushroom(m: Model, at: Vector, size: number, cap: Paint, lean: number) {
  m.place(at, [lean, 0, 0], size, () => {
    m.part("bone #d8cca8", 0.02).tube(
      [
        [0, -0.05, 0],
        [0.01, 0.1, 0],
        [0, 0.2, 0],
      ],
      [0.045, 0.035, 0.04],
    );
    // The carved box sits lower than the blob, so it takes away the underside and leaves a dome on
    // the stem.
    m.part(cap, 0.02)
      .blob([0, 0.24, 0], [0.15, 0.09, 0.15])
      .box([0, 0.14, 0], [0.2, 0.07, 0.2], { carve: true, melt: 0.02 });
    m.spray([-0.1, 0.3, 0.04], 0.04, "#f4e8c0", 1)
      .spray([-0.06, 0.3, -0.08], 0.035, "#f4e8c0", 1)
      .spray([0.02, 0.33, 0.02], 0.035, "#f4e8c0", 1);
  });
}

/** A throne of roots and bones. */
function throne(m: Model) {
  m.part("bark #4a3c30", 0.05);
  for (let root = 0; root < 11; root++) {
    // Eleven roots fan from -1.45 to 1.45 radians. The middle one has up = 1 and ends at height
    // 1.85, the outer ones have up = 0.12 and end near 1.01.
    const angle = (root / 10 - 0.5) * 2.9;
    const [up, z] = [Math.cos(angle), Math.sin(angle)];
    m.tube(
      [
        [0.42, 0.2, z * 0.5],
        [0.46, 0.6 + up * 0.5, z * 0.86],
        [0.44, 0.9 + up * 0.95, z * 1.06],
      ],
      [0.14, 0.1, 0.015],
      9,
    );
  }
}

function body(m: Model, { skin, pale }: Belphegor) {
  m.part(skin, 0.1);
  m.blob([0.02, 0.56, 0], [0.5, 0.5, 0.72])
    .blob([0.08, 1.04, 0], [0.36, 0.3, 0.6])
    .blob([-0.06, 0.3, 0], [0.5, 0.28, 0.78]);
  for (const side of BOTH) {
    m.melt(0.06);
    m.blob([-0.18, 1.0, side * 0.24], [0.2, 0.14, 0.22]);
    m.ball([0.06, 1.08, side * 0.56], 0.22);
    // The forearm starts at the point and thickness where the upper arm ends, so the elbow shows
    // no step. Move both together.
    m.limb([0.04, 1.06, side * 0.6], [-0.06, 0.66, side * 0.86], 0.18, 0.15).limb(
      [-0.06, 0.66, side * 0.86],
      [-0.32, 0.24, side * 0.8],
      0.15,
      0.11,
    );
    m.blob([-0.4, 0.13, side * 0.78], [0.15, 0.1, 0.15]);
    m.limb([-0.2, 0.24, side * 0.4], [-0.58, 0.18, side * 0.5], 0.2, 0.15).blob(
      [-0.72, 0.11, side * 0.52],
      [0.12, 0.11, 0.12],
    );
    // Toes are 0.075 apart but 0.045 thick, so they overlap. Their own small melt keeps them from
    // running into one lump.
    for (let toe = -1; toe <= 1; toe++)
      m.ball([-0.82, 0.06, side * 0.52 + toe * 0.075], 0.045, { melt: 0.015 });
    for (let finger = -1; finger <= 1; finger++) {
      m.limb(
        [-0.44, 0.1, side * 0.78 + finger * 0.08],
        [-0.58, 0.05, side * 0.78 + finger * 0.09],
        0.05,
        0.035,
        {
          melt: 0.015,
        },
      );
    }
  }
  m.spray([-0.5, 0.55, 0], [0.5, 0.5, 0.6], pale, 0.75);
}

/** The maw in the belly never closes. */
function maw(m: Model, { glow }: Belphegor) {
  m.blob([-0.5, 0.56, 0], [0.22, 0.2, 0.38], { carve: true, melt: 0.06 });
  // The slime reaches from x -0.44 to -0.24 and the hole ends at -0.28, so its back wall is
  // covered.
  m.part({ is: "slime", colour: glow, glow: 0.5, soft: 0.2 }, 0.03).blob([-0.34, 0.48, 0], [0.1, 0.13, 0.32]);
  m.part({ is: "hide", colour: "#a83a5a" }, 0.04).tube(
    [
      [-0.36, 0.44, 0.04],
      [-0.6, 0.38, 0.06],
      [-0.72, 0.2, 0.12],
      [-0.84, 0.14, 0.1],
    ],
    [0.13, 0.11, 0.08, 0.03],
    10,
  );
  m.part("tooth", 0.004);
  for (let tooth = -5; tooth <= 5; tooth++) {
    // Half the height of an oval mouth: 0.17 at the middle tooth, about 0.077 at the fifth.
    // Math.max keeps the root from becoming NaN if the row is ever made longer than 5.6.
    const edge = 0.17 * Math.sqrt(Math.max(0, 1 - (tooth / 5.6) ** 2));
    const [x, z] = [-0.53 + Math.abs(tooth) * 0.014, tooth * 0.066];
    // Drawn once for each pair, so a long upper tooth faces a long lower one, at 0.8 of its
    // length.
    const long = m.some(0.08, 0.15);
    m.limb([x, 0.57 + edge, z], [x + 0.02, 0.57 + edge - long, z], 0.03, 0.005).limb(
      [x, 0.53 - edge, z],
      [x + 0.02, 0.53 - edge + long * 0.8, z],
      0.028,
      0.005,
    );
  }
  m.part({ is: "slime", colour: glow, glow: 0.35 }, 0.03);
  for (const [y, z, long] of [
    [0.36, -0.2, 0.2],
    [0.34, 0.24, 0.26],
    [0.38, 0.32, 0.12],
  ]) {
    m.limb([-0.54, y, z], [-0.58, y - long, z], 0.034, 0.016).ball([-0.58, y - long, z], 0.032);
  }
  m.blob([-0.6, 0.025, -0.14], [0.24, 0.024, 0.3]).blob([-0.5, 0.025, 0.36], [0.2, 0.022, 0.2]);
}

/** A small sleepy head sunk between the shoulders. */
function head(m: Model, { skin, glow, horn }: Belphegor) {
  // Inside, lengths are in units of the head and shrink to 0.26. The lowest blob, at -0.85, ends
  // up about 0.22 below the origin, buried in the shoulders.
  m.place([-0.18, 1.34, 0], [0.12, 0, -0.1], 0.26, () => {
    m.part(skin, 0.13);
    m.blob([0.05, 0.2, 0], [0.82, 0.72, 0.84])
      .blob([-0.2, -0.42, 0], [0.78, 0.52, 1.05])
      .blob([0.1, -0.85, 0], [0.8, 0.4, 1.2]);
    m.melt(0.05);
    m.blob([-0.9, 0.0, 0], [0.16, 0.14, 0.22]);
    for (const side of BOTH) {
      m.spray([-0.74, 0.14, side * 0.38], [0.3, 0.2, 0.28], "#1c2008", 0.95);
      // Heavy brows: their lower edge is near 0.11 and the eyes reach up to 0.15, so the eyes look
      // half shut.
      m.tube(
        [
          [-0.7, 0.34, side * 0.12],
          [-0.8, 0.24, side * 0.4],
          [-0.58, 0.16, side * 0.68],
        ],
        0.13,
      );
      m.limb([0.1, 0.1, side * 0.8], [0.3, 0.05, side * 1.35], 0.18, 0.05);
    }
    m.spray([-0.9, -0.42, 0], [0.3, 0.1, 0.7], "#1c2008", 0.95);
    m.part({ is: "glow", colour: glow }, 0.01);
    for (const side of BOTH) m.blob([-0.8, 0.1, side * 0.38], [0.07, 0.05, 0.16]);
    m.part("tooth", 0.01);
    for (const side of BOTH) m.limb([-0.92, -0.5, side * 0.4], [-1.02, -0.16, side * 0.44], 0.09, 0.01);
    m.part(horn, 0.03);
    // The horns are written out singly because they differ: one runs to a point of 0.02, the other
    // stops short as a stump of 0.14.
    m.tube(
      [
        [0.05, 0.5, 0.6],
        [0.1, 0.9, 1.2],
        [-0.15, 1.5, 1.45],
      ],
      [0.24, 0.2, 0.02],
      8,
    ).tube(
      [
        [0.05, 0.5, -0.6],
        [0.1, 0.85, -1.15],
        [0.0, 1.1, -1.35],
      ],
      [0.24, 0.2, 0.14],
      6,
    );
  });
}

function growth(m: Model, { cap }: Belphegor) {
  // Each row is x, y, z, size and lean. Lean has the sign of z or is zero, so the two flanks tip
  // opposite ways.
  const caps = [
    [0.04, 1.3, 0.52, 1, 0.5],
    [0.1, 1.3, 0.34, 0.7, 0.1],
    [0.0, 1.26, -0.6, 1.15, -0.5],
    [0.1, 1.32, -0.4, 0.75, -0.1],
    [-0.04, 1.16, 0.76, 0.7, 0.9],
    [-0.1, 0.78, -0.96, 0.7, -1.0],
    [-0.3, 0.06, 0.98, 0.9, 0.1],
    [-0.3, 0.04, -1.0, 0.75, 0],
  ];
  for (const [x, y, z, size, lean] of caps) mushroom(m, [x, y, z], size * 1.1, cap, lean);
  m.part("bone", 0.02);
  m.place([-0.62, 0.1, -0.84], [0.2, 0.3, 0.2], 0.1, () => {
    m.blob([0.1, 0.2, 0], [0.95, 0.86, 0.8]).blob([-0.5, -0.3, 0], [0.45, 0.45, 0.5]);
    for (const side of BOTH)
      m.blob([-0.82, 0.02, side * 0.34], [0.32, 0.26, 0.25], { carve: true, melt: 0.05 });
  });
  m.limb([-0.7, 0.04, 0.74], [-0.6, 0.04, 1.04], 0.03)
    .ball([-0.7, 0.05, 0.74], 0.045)
    .ball([-0.6, 0.05, 1.04], 0.045);
}

export function belphegor(given: Partial<typeof BELPHEGOR>) {
  const recipe = { ...BELPHEGOR, ...given };
  const m = new Model(recipe.seed);
  throne(m);
  body(m, recipe);
  maw(m, recipe);
  head(m, recipe);
  growth(m, recipe);
  return m;
}
