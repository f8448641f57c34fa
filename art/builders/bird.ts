// Birds: ravens, hawks, phoenixes, with the wings up.

import { tufts } from "../kit/fur";
import * as wings from "../kit/wings";
import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH, plus } from "../sculptor/maths";
import type { FireColours } from "../sculptor/model";
import { Model } from "../sculptor/model";

const BIRD = {
  seed: 28,
  feathers: "#566088",
  dark: "#12131f",
  tips: null as string | null,
  beak: "horn #4a4446" as Paint,
  eyes: "glow #ff4a4a" as Paint,
  legs: "horn #5a4a44" as Paint,
  burning: null as FireColours | null,
  crest: 0,
  tail: 0.42,
};

/** The recipe, and what follows from it. */
type Bird = typeof BIRD & { down: Paint };

function body(m: Model, { down }: Bird) {
  m.part(down, 0.07)
    .blob([0.02, 0.56, 0], [0.32, 0.23, 0.22], { turn: [0, 0, -0.55] })
    .blob([-0.26, 0.86, 0], [0.16, 0.15, 0.145])
    .limb([-0.12, 0.7, 0], [-0.24, 0.84, 0], 0.18, 0.14);
  for (const side of BOTH) m.limb([0.06, 0.46, side * 0.1], [-0.02, 0.3, side * 0.11], 0.1, 0.05);
  m.melt(0.01);
  tufts(m, [0.0, 0.58, 0], [0.28, 0.25, 0.23], {
    count: 80,
    flow: [0.8, -0.8, 0],
    length: 0.14,
    width: 0.04,
  });
  tufts(m, [-0.23, 0.83, 0], [0.16, 0.16, 0.15], {
    count: 46,
    flow: [0.8, -0.6, 0],
    length: 0.12,
    width: 0.034,
    where: ([x]) => x > -0.4,
  });
  for (const side of BOTH) m.spray([-0.36, 0.9, side * 0.1], [0.08, 0.07, 0.07], "#0c0810", 0.95);
}

function tailFeathers(m: Model, { feathers, tips, tail }: Bird) {
  m.part({ is: "feather", colour: feathers }, 0.003);
  for (let quill = -3; quill <= 3; quill++) {
    const tip: Vector = [0.42 + tail, 0.24 - Math.abs(quill) * 0.02, quill * 0.11];
    m.leaf([0.2, 0.44, quill * 0.02], tip, 0.065, { thick: 0.011, face: [0.4, 1, 0.3] });
    if (tips) m.spray(tip, 0.24, tips, 0.9);
  }
}

function beakAndFeet(m: Model, { feathers, tips, beak, eyes, legs, crest }: Bird) {
  m.part(beak, 0.01)
    .tube(
      [
        [-0.36, 0.87, 0],
        [-0.52, 0.86, 0],
        [-0.63, 0.75, 0],
      ],
      [0.078, 0.058, 0.005],
      6,
    )
    .limb([-0.36, 0.81, 0], [-0.52, 0.77, 0], 0.045, 0.008);
  m.part(eyes, 0.002);
  for (const side of BOTH) m.ball([-0.365, 0.905, side * 0.105], 0.032);
  for (const side of BOTH) {
    const ankle: Vector = [-0.06 + side * -0.04, 0.08, side * 0.12];
    m.part(legs, 0.01).limb([-0.02, 0.3, side * 0.11], ankle, 0.036, 0.026);
    for (const [x, z] of [
      [-0.14, -0.06],
      [-0.16, 0],
      [-0.14, 0.06],
      [0.1, 0],
    ]) {
      m.tube(
        [ankle, plus(ankle, [x * 0.7, -0.01, z]), plus(ankle, [x, -0.06, z * 1.3])],
        [0.026, 0.022, 0.003],
      );
    }
  }
  if (crest) {
    m.part({ is: "feather", colour: tips ?? feathers }, 0.003);
    for (let quill = 0; quill < 5; quill++) {
      m.leaf(
        [-0.22, 0.98, 0],
        [-0.1 + quill * 0.07, 0.98 + crest * (1 - quill * 0.14), (quill % 2 ? 1 : -1) * quill * 0.02],
        0.03,
        { thick: 0.01 },
      );
    }
  }
}

function wingPair(m: Model, { feathers, tips }: Bird) {
  for (const side of BOTH) {
    wings.feathered(m, side, [0, 0.72, side * 0.13], {
      span: 1.0,
      lift: 0.95,
      back: 0.36,
      feathers: { is: "feather", colour: feathers },
      tips,
    });
  }
}

function fire(m: Model, { burning, tail }: Bird) {
  if (!burning) return;
  m.fire(burning, { wild: 1.3, glow: 0.4 });
  for (const side of BOTH) {
    for (let tongue = 0; tongue < 7; tongue++) {
      const out = 0.24 + tongue * 0.06;
      const at: Vector = [0.08 + out * 0.2, 0.76 + tongue * 0.1, side * out];
      m.flame(
        [at, plus(at, [0.04, 0.1, side * 0.02]), plus(at, [0.1, m.some(0.2, 0.3), side * 0.05])],
        [0.08, 0.06, 0.008],
      );
    }
  }
  for (let quill = -2; quill <= 2; quill++) {
    m.flame(
      [
        [0.3, 0.4, quill * 0.05],
        [0.58, 0.3, quill * 0.1],
        [0.94 + tail * 0.2, 0.3 + 0.05 * Math.abs(quill), quill * 0.16],
      ],
      [0.09, 0.08, 0.01],
    );
  }
}

export function bird(given: Partial<typeof BIRD>) {
  const recipe = { ...BIRD, ...given };
  const { feathers, dark } = recipe;
  const m = new Model(recipe.seed);
  const down = { is: "feather", colour: feathers, under: dark };
  const look = { ...recipe, down };
  body(m, look);
  tailFeathers(m, look);
  beakAndFeet(m, look);
  wingPair(m, look);
  fire(m, look);
  return m;
}
