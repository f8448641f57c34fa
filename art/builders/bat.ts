// Bats, seen from the front with their wings spread.

import { tufts } from "../kit/fur";
import type { Beat } from "../kit/wings";
import * as wings from "../kit/wings";
import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH } from "../sculptor/maths";
import type { FireColours } from "../sculptor/model";
import { Model } from "../sculptor/model";

const BAT = {
  seed: 4,
  fur: "#7d6694",
  dark: "#32264a",
  skin: "membrane #b0689a" as Paint,
  eyes: "glow #ffd23c" as Paint,
  burning: null as FireColours | null,
  wings: "up" as Beat,
  fangs: 0.08,
};

/** The recipe, and what follows from it. */
type Bat = typeof BAT & { coat: Paint; lift: number };

function body(m: Model, { coat }: Bat) {
  m.part(coat, 0.06);
  m.blob([0, 0.42, 0], [0.2, 0.25, 0.2]);
  m.blob([-0.06, 0.74, 0], [0.2, 0.19, 0.2]);
  m.blob([-0.2, 0.68, 0], [0.1, 0.09, 0.11]);
  m.melt(0.015);
  tufts(m, [0, 0.46, 0], [0.2, 0.24, 0.21], { count: 70, flow: [0, -1, 0], length: 0.15, width: 0.045 });
  tufts(m, [-0.03, 0.72, 0], [0.19, 0.18, 0.2], {
    count: 44,
    flow: [0.4, -1, 0],
    length: 0.12,
    width: 0.04,
    where: ([x]) => x > -0.45,
  });
  for (const side of BOTH) {
    const tip: Vector = [0.04, 1.2, side * 0.3];
    m.limb([-0.04, 0.84, side * 0.12], tip, 0.1, 0.01);
    m.spray([-0.12, 1.0, side * 0.22], [0.1, 0.2, 0.1], "#c07a80", 0.85);
    m.spray([-0.22, 0.78, side * 0.1], [0.1, 0.09, 0.09], "#120a12", 0.9);
  }
}

function face(m: Model, { eyes, fangs }: Bat) {
  m.part({ is: "skin", colour: "#8a5a5e" }, 0.02).blob([-0.29, 0.72, 0], [0.04, 0.045, 0.05]);
  for (const side of BOTH) m.limb([-0.29, 0.73, side * 0.02], [-0.26, 0.83, side * 0.035], 0.024, 0.006);
  m.part("void", 0.01).blob([-0.255, 0.62, 0], [0.05, 0.05, 0.075]);
  m.part("tooth", 0.002);
  for (const side of BOTH) {
    m.limb([-0.29, 0.65, side * 0.05], [-0.3, 0.65 - fangs, side * 0.045], 0.018, 0.002);
    m.limb([-0.28, 0.59, side * 0.025], [-0.285, 0.63, side * 0.025], 0.012, 0.002);
  }
  m.part(eyes, 0.004);
  for (const side of BOTH)
    m.blob([-0.235, 0.785, side * 0.1], [0.034, 0.038, 0.046], { turn: [side * 0.4, 0, 0] });
}

function wingsAndFeet(m: Model, { skin, coat, lift }: Bat) {
  m.part("horn #2a2026", 0.01);
  for (const side of BOTH) {
    for (let toe = -1; toe <= 1; toe++) {
      m.tube(
        [
          [0, 0.24, side * 0.09],
          [-0.04, 0.14, side * 0.1 + toe * 0.035],
          [0, 0.07, side * 0.1 + toe * 0.04],
        ],
        [0.03, 0.018, 0.003],
      );
    }
  }
  for (const side of BOTH) {
    wings.leather(m, side, [0.06, 0.58, side * 0.14], {
      span: 0.78,
      lift,
      back: 0.12,
      skin,
      bone: coat,
      fingers: 4,
    });
  }
}

function fire(m: Model, { burning, lift }: Bat) {
  if (!burning) return;
  m.fire(burning, { wild: 1.3, glow: 0.4, bright: 1.4 });
  for (const side of BOTH) {
    for (let tongue = 0; tongue < 9; tongue++) {
      const z = side * (0.22 + tongue * 0.07);
      const y = 0.62 + lift * (0.2 + 0.4 * Math.min(1, tongue / 5)) - Math.max(0, tongue - 5) * 0.02;
      m.flame(
        [
          [0.08, y, z],
          [0.08, y + 0.1, z + side * 0.02],
          [0.1, y + m.some(0.18, 0.3), z + side * 0.08],
        ],
        [0.07, 0.06, 0.01],
      );
    }
  }
}

export function bat(given: Partial<typeof BAT>) {
  const recipe = { ...BAT, ...given };
  const { fur, dark, wings: beat } = recipe;
  const m = new Model(recipe.seed);
  const coat = { is: "fur", colour: fur, under: dark };
  const lift = { up: 0.8, level: 0.2, down: -0.42 }[beat];
  const look = { ...recipe, coat, lift };
  body(m, look);
  face(m, look);
  wingsAndFeet(m, look);
  fire(m, look);
  return m;
}
