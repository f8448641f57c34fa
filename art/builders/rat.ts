// Rats and their kin: a hunched back, long teeth and a bare tail.

import { tufts } from "../kit/fur";
import type { Paint } from "../sculptor/materials";
import { BOTH } from "../sculptor/maths";
import { Model } from "../sculptor/model";

/**
 * Lays the caller's values over a set of defaults, shapes one animal from them in a new Model and
 * returns it. Four helpers add to that same model in turn: tail and feet, body, face, then the
 * optional growths on the back. A part call picks the paint for the shapes after it, so the order
 * within a helper matters. The snout points to negative x, the tail to positive x, y is up, and
 * side mirrors things across z.
 */
const RAT = {
  seed: 2,
  fur: "#a38a6c",
  dark: "#4a3a3c",
  bare: "skin #c98a86" as Paint,
  eyes: "glow #ff4a3a" as Paint,
  teeth: "tooth #e8c878" as Paint,
  boils: null as string | null,
  spines: 0,
};

/** The recipe, and what follows from it. */
type Rat = typeof RAT & { coat: Paint };

function tailAndFeet(m: Model, { bare }: Rat) {
  m.part(bare, 0.02);
  m.tube(
    [
      [0.5, 0.26, 0],
      [0.76, 0.2, 0.08],
      [0.84, 0.52, 0.14],
      [0.66, 0.88, 0.18],
      [0.4, 1.02, 0.16],
      [0.22, 0.92, 0.12],
    ],
    [0.085, 0.07, 0.055, 0.045, 0.035, 0.006],
    20,
  );
  for (const side of BOTH) {
    // The stride differs by side: where side is 1 the feet stand at x -0.43 and 0.33, wide apart,
    // and where it is -1 at -0.29 and 0.19, drawn together.
    const step = side > 0 ? -0.07 : 0.07;
    for (const [x, z] of [
      [-0.36 + step, 0.16],
      [0.26 - step, 0.25],
    ]) {
      m.limb([x + 0.08, 0.16, side * z], [x, 0.04, side * z], 0.05, 0.035);
      for (let toe = -1; toe <= 1; toe++) {
        m.limb([x, 0.035, side * z], [x - 0.12, 0.018, side * z + toe * 0.055], 0.024, 0.008);
      }
    }
  }
}

function body(m: Model, { coat }: Rat) {
  m.part(coat, 0.07);
  m.blob([0.16, 0.42, 0], [0.4, 0.33, 0.3], { turn: [0, 0, -0.12] });
  m.blob([-0.2, 0.42, 0], [0.26, 0.24, 0.22]);
  m.blob([-0.52, 0.42, 0], [0.2, 0.165, 0.165]);
  m.limb([-0.56, 0.4, 0], [-0.86, 0.31, 0], 0.125, 0.055);
  for (const side of BOTH) {
    m.blob([0.26, 0.26, side * 0.2], [0.19, 0.2, 0.12]);
    m.limb([-0.3, 0.32, side * 0.15], [-0.28, 0.16, side * 0.16], 0.08, 0.055);
    m.limb([-0.72, 0.43, side * 0.04], [-0.56, 0.53, side * 0.12], 0.035, 0.045);
  }
  m.melt(0.02);
  // Centre and radii repeat those of the first blob, so the hair grows where the haunch is; move
  // or resize both together.
  tufts(m, [0.16, 0.42, 0], [0.4, 0.33, 0.3], {
    count: 110,
    flow: [1, -0.3, 0],
    length: 0.17,
    width: 0.045,
    where: ([, y]) => y > -0.4,
  });
  tufts(m, [-0.2, 0.43, 0], [0.26, 0.25, 0.22], {
    count: 60,
    flow: [1, -0.3, 0],
    length: 0.16,
    width: 0.04,
    where: ([, y]) => y > -0.4,
  });
  // Darkens the fur around the spots where face later sets the eyes, so the two positions have to
  // move together.
  for (const side of BOTH) m.spray([-0.72, 0.42, side * 0.1], [0.12, 0.08, 0.08], "#150a0e", 0.9);
}

/** Ears, mouth, whiskers and eyes. */
function face(m: Model, { bare, eyes, teeth, coat }: Rat) {
  m.part(bare, 0.02);
  for (const side of BOTH) {
    m.blob([-0.44, 0.62, side * 0.2], [0.05, 0.15, 0.14], { turn: [side * 0.5, side * -0.3, -0.3] });
    // Hollows the ear: the same turn as the blob before it, but smaller and 0.06 further forward,
    // so a rim stays.
    m.blob([-0.5, 0.63, side * 0.215], [0.05, 0.11, 0.1], {
      turn: [side * 0.5, side * -0.3, -0.3],
      carve: true,
      melt: 0.02,
    });
  }
  m.blob([-0.92, 0.315, 0], [0.045, 0.04, 0.045]);
  m.part("void", 0.01).blob([-0.8, 0.225, 0], [0.09, 0.045, 0.05]);
  m.part(coat, 0.03).limb([-0.62, 0.26, 0], [-0.78, 0.19, 0], 0.075, 0.035);
  m.part(teeth, 0.004);
  // Centres 0.022 off the middle with a radius of 0.026 make the teeth overlap at the root; at the
  // tips, 0.012 thick, a gap of 0.02 opens.
  for (const side of BOTH) {
    m.tube(
      [
        [-0.87, 0.27, side * 0.022],
        [-0.9, 0.18, side * 0.022],
        [-0.86, 0.11, side * 0.022],
      ],
      [0.026, 0.024, 0.012],
    );
  }
  m.part("horn #e8d8c0", 0.002);
  for (const side of BOTH) {
    for (let hair = -1; hair <= 1; hair++) {
      m.limb([-0.86, 0.31, side * 0.04], [-0.78, 0.33 + hair * 0.07, side * 0.3], 0.007, 0.002);
    }
  }
  m.part(eyes, 0.004);
  for (const side of BOTH) m.blob([-0.7, 0.43, side * 0.105], [0.036, 0.032, 0.028]);
}

function boilsOnBack(m: Model, { boils, spines }: Rat) {
  // The colour is also the switch: null or an empty string leaves out both slime and flame.
  if (boils) {
    m.part({ is: "slime", colour: boils, glow: 0.5 }, 0.02);
    for (const [x, y, z, size] of [
      [0.0, 0.72, 0.1, 0.08],
      [0.22, 0.7, 0.16, 0.1],
      [0.42, 0.56, 0.2, 0.07],
      [-0.14, 0.6, 0.18, 0.055],
      [0.14, 0.5, 0.3, 0.06],
      [0.34, 0.72, 0, 0.05],
    ]) {
      m.ball([x, y, z], size);
    }
    m.fire("venom", { wild: 1.2, thick: 0.5, soft: 0.6, bright: 0.8, glow: 0.15 });
    m.flame(
      [
        [0.2, 0.72, 0.1],
        [0.28, 0.88, 0.1],
        [0.42, 1.0, 0.1],
      ],
      [0.07, 0.06, 0.02],
    );
  }
  if (spines) {
    m.part("horn #2a2026", 0.003);
    for (let spine = 0; spine < 9; spine++) {
      const x = -0.3 + spine * 0.095;
      // The first spine ends at 0.78 whatever spines says, since its sine is 0. The fifth gets
      // nearly all of it: with spines at 0.2 it runs from about 0.72 to 0.98.
      m.limb(
        [x, 0.62 + 0.1 * Math.sin(spine * 0.4), 0],
        [x + 0.1, 0.78 + spines * Math.sin(spine * 0.4), 0],
        0.035,
        0.003,
      );
    }
  }
}

export function rat(given: Partial<typeof RAT>) {
  const recipe = { ...RAT, ...given };
  const { fur, dark } = recipe;
  const m = new Model(recipe.seed);
  const coat = { is: "fur", colour: fur, top: dark, scale: 13 };
  const look = { ...recipe, coat };
  tailAndFeet(m, look);
  body(m, look);
  face(m, look);
  boilsOnBack(m, look);
  return m;
}
