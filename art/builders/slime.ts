// Slimes: clear jelly around what it has eaten.

import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH, plus } from "../sculptor/maths";
import { Model } from "../sculptor/model";

const SLIME = {
  seed: 25,
  jelly: "#58b83e",
  deep: "#174a26",
  eyes: "glow #f4ffb0" as Paint,
  meal: true,
  crown: false,
  bubbles: 9,
};

type Slime = typeof SLIME;

function jellyBody(m: Model, { jelly, deep, bubbles }: Slime) {
  m.part({ is: "slime", colour: jelly, under: deep, dark: deep, patchy: 0.9 }, 0.13);
  m.blob([0, 0.36, 0], [0.58, 0.4, 0.52])
    .blob([-0.06, 0.66, 0], [0.4, 0.32, 0.38])
    .blob([0.04, 0.92, 0], [0.2, 0.16, 0.2]);
  for (let foot = 0; foot < 11; foot++) {
    const angle = foot * 0.57 + 0.2;
    m.blob(
      [Math.cos(angle) * 0.6, 0.07, Math.sin(angle) * 0.54],
      [m.some(0.14, 0.24), m.some(0.06, 0.12), m.some(0.13, 0.2)],
    );
  }
  m.melt(0.02);
  for (let bubble = 0; bubble < bubbles; bubble++) {
    const angle = bubble * 2.4;
    m.ball([Math.cos(angle) * 0.5, 0.24 + 0.07 * (bubble % 5), Math.sin(angle) * 0.45], m.some(0.03, 0.06));
  }
  m.blob([-0.52, 0.4, 0], [0.24, 0.11, 0.27], { carve: true, melt: 0.06 });
  for (const side of BOTH) {
    m.blob([-0.42, 0.7, side * 0.16], [0.12, 0.09, 0.1], {
      carve: true,
      melt: 0.04,
      turn: [side * 0.4, 0, 0],
    });
  }
  m.spray([-0.4, 0.4, 0], [0.3, 0.16, 0.34], deep, 0.9);
}

function face(m: Model, { jelly, eyes }: Slime) {
  m.part(eyes, 0.004);
  for (const side of BOTH)
    m.blob([-0.36, 0.7, side * 0.155], [0.05, 0.055, 0.07], { turn: [side * 0.4, 0, 0] });
  m.part({ is: "slime", colour: jelly }, 0.01);
  for (let drop = -3; drop <= 3; drop++) {
    m.limb(
      [-0.53 + Math.abs(drop) * 0.03, 0.5 - Math.abs(drop) * 0.012, drop * 0.07],
      [-0.54 + Math.abs(drop) * 0.03, 0.42 - 0.05 * (drop & 1), drop * 0.07],
      0.026,
      0.008,
    );
  }
}

function lastMeal(m: Model, { meal }: Slime) {
  if (!meal) return;
  m.part("bone", 0.01);
  m.place([0.2, 0.66, 0.4], [0.5, 0.5, 0.4], 1, () =>
    m
      .limb([-0.13, 0, 0], [0.13, 0, 0], 0.026)
      .ball([-0.15, 0.025, 0], 0.036)
      .ball([-0.15, -0.025, 0], 0.036)
      .ball([0.15, 0.025, 0], 0.036)
      .ball([0.15, -0.025, 0], 0.036),
  );
  m.place([0.02, 0.22, 0.52], [0, -0.4, 0.3], 0.12, () => {
    m.blob([0.1, 0.2, 0], [0.95, 0.86, 0.8]).blob([-0.5, -0.3, 0], [0.45, 0.45, 0.5]);
    for (const side of BOTH)
      m.blob([-0.82, 0.02, side * 0.34], [0.32, 0.26, 0.25], { carve: true, melt: 0.05 });
  });
  m.part("steel", 0.002).plate(
    [0.34, 0.98, -0.1],
    [
      [-0.035, -0.3],
      [-0.035, 0.2],
      [0, 0.3],
      [0.035, 0.2],
      [0.035, -0.3],
    ],
    { thick: 0.014, bevel: 0.04, turn: [0.1, 0.6, -0.5] },
  );
  m.part("gold", 0.01).limb([0.38, 0.78, -0.2], [0.26, 0.72, 0.02], 0.022);
}

function kingly(m: Model, { crown }: Slime) {
  if (!crown) return;
  m.part("gold", 0.02).ring([0.02, 1.04, 0], 0.18, 0.03, { turn: [0, 0, -0.12] });
  for (let point = 0; point < 7; point++) {
    const angle = (point / 7) * 2 * Math.PI + Math.PI;
    const at: Vector = [0.02 + Math.cos(angle) * 0.18, 1.05, Math.sin(angle) * 0.18];
    m.limb(at, plus(at, [Math.cos(angle) * 0.04, 0.17, Math.sin(angle) * 0.04]), 0.032, 0.004);
  }
}

export function slime(given: Partial<typeof SLIME>) {
  const recipe = { ...SLIME, ...given };
  const m = new Model(recipe.seed);
  jellyBody(m, recipe);
  face(m, recipe);
  lastMeal(m, recipe);
  kingly(m, recipe);
  return m;
}
