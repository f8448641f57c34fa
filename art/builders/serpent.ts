// Snakes: coils on the ground, a raised neck, a hood if they have one.

import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH, curveThrough, plus } from "../sculptor/maths";
import { Model } from "../sculptor/model";

const SERPENT = {
  seed: 27,
  scales: "scales #4a8a5a" as Paint,
  dark: "#16302a",
  belly: "#e0d48a",
  eyes: "glow #ffdf3a" as Paint,
  hood: 1,
  crest: null as Paint | null,
  feathers: null as Paint | null,
};

/** The recipe, and what follows from it. */
type Serpent = typeof SERPENT & { coil: Vector[]; neck: Vector[]; skin: Paint };

function coils(m: Model, { belly, hood, skin, coil, neck }: Serpent) {
  m.part(skin, 0.02).tube(coil, [0.012, 0.08, 0.13, 0.16, 0.17], 40);
  m.melt(0.07).tube(neck, [0.17, 0.16, 0.14, 0.12, 0.11], 12);
  if (hood) m.blob([-0.02, 1.1, 0], [0.075, 0.28, 0.3 * hood], { turn: [0, 0, 0.35] });
  m.part({ is: "horn", colour: belly, scale: 9 }, 0.01);
  for (const at of curveThrough(neck.slice(1), 10).slice(0, 10)) {
    m.blob(plus(at, [-0.1, -0.02, 0]), [0.055, 0.036, 0.1], { turn: [0, 0, 0.5] });
  }
}

function head(m: Model, { eyes, crest, skin }: Serpent) {
  m.place([-0.36, 1.4, 0], [0, 0, 0.12], 1.1, () => {
    m.part(skin, 0.04);
    m.blob([0.02, 0.02, 0], [0.19, 0.11, 0.155]).blob([-0.15, 0.01, 0], [0.14, 0.075, 0.1]);
    for (const side of BOTH) {
      m.limb([-0.2, 0.06, side * 0.05], [-0.02, 0.1, side * 0.11], 0.03, 0.04);
      m.spray([-0.12, 0.05, side * 0.11], [0.08, 0.05, 0.05], "#0c0a10", 0.95);
    }
    m.melt(0.02).limb([0.0, -0.09, 0], [-0.2, -0.19, 0], 0.065, 0.038);
    m.part({ is: "hide", colour: "#a8283c" }, 0.004).limb([-0.02, -0.06, 0], [-0.17, -0.12, 0], 0.045, 0.026);
    m.tube(
      [
        [-0.15, -0.1, 0],
        [-0.3, -0.12, 0],
        [-0.42, -0.07, 0.04],
      ],
      [0.016, 0.012, 0.003],
    ).limb([-0.3, -0.12, 0], [-0.43, -0.15, -0.04], 0.011, 0.003);
    m.part("tooth", 0.002);
    for (const side of BOTH) {
      m.tube(
        [
          [-0.22, -0.03, side * 0.055],
          [-0.25, -0.12, side * 0.055],
          [-0.21, -0.19, side * 0.05],
        ],
        [0.022, 0.015, 0.002],
        5,
      );
    }
    m.part(eyes, 0.002);
    for (const side of BOTH)
      m.blob([-0.11, 0.06, side * 0.112], [0.04, 0.026, 0.024], { turn: [0, 0, -0.35] });
    if (crest) {
      m.part(crest, 0.006);
      for (let ray = 0; ray < 7; ray++) {
        m.leaf(
          [0.02, 0.08, 0],
          [0.1 + ray * 0.04, 0.36 - ray * 0.05, (ray % 2 ? 1 : -1) * ray * 0.025],
          0.04,
          {
            thick: 0.012,
          },
        );
      }
    }
  });
}

function plumes(m: Model, { feathers, neck }: Serpent) {
  if (!feathers) return;
  m.part(feathers, 0.004);
  for (const [index, at] of curveThrough(neck, 13).entries()) {
    for (const side of BOTH) {
      m.leaf(
        plus(at, [0.04, 0.02, side * 0.1]),
        plus(at, [0.28, 0.08, side * (0.24 + 0.02 * index)]),
        0.055,
        {
          thick: 0.01,
          face: [0.2, 1, side * -0.4],
        },
      );
    }
  }
}

export function serpent(given: Partial<typeof SERPENT>) {
  const recipe = { ...SERPENT, ...given };
  const { scales, dark } = recipe;
  const m = new Model(recipe.seed);
  const skin = { is: scales, top: dark, scale: 16 };
  const coil = Array.from({ length: 15 }, (_, step): Vector => {
    const share = step / 14;
    const angle = share * 8.6 + 2;
    const far = 0.6 - 0.24 * share;
    return [0.12 + Math.cos(angle) * far, 0.13 + share * 0.34, Math.sin(angle) * far * 0.92];
  });
  const neck: Vector[] = [coil[14], [0.3, 0.62, 0.06], [0.1, 0.92, 0], [-0.08, 1.22, 0], [-0.26, 1.36, 0]];
  const look = { ...recipe, skin, coil, neck };
  coils(m, look);
  head(m, look);
  plumes(m, look);
  return m;
}
