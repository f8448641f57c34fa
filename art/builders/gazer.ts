// Gazers: a floating eye with a mouth and many more eyes.

import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { plus } from "../sculptor/maths";
import { Model } from "../sculptor/model";

const GAZER = { seed: 26, skin: "#9a3a4a", dark: "#34121f", iris: "#ffb02a", stalks: 9 };

/** The recipe, and what follows from it. */
type Gazer = typeof GAZER & { hide: Paint };

function ball(m: Model, { hide }: Gazer) {
  m.part(hide, 0.06);
  m.ball([0, 0.8, 0], 0.46);
  for (let hang = 0; hang < 7; hang++) {
    const angle = hang * 0.9;
    const at = (far: number, y: number): Vector => [Math.cos(angle) * far + 0.04, y, Math.sin(angle) * far];
    m.tube([at(0.22, 0.44), at(0.26, 0.24), at(0.16, m.some(0.02, 0.12))], [0.075, 0.05, 0.006], 6);
  }
  m.blob([-0.42, 0.9, 0], [0.24, 0.19, 0.27], { carve: true, melt: 0.05 }).blob(
    [-0.38, 0.55, 0],
    [0.24, 0.1, 0.3],
    { carve: true, melt: 0.04 },
  );
  m.tube(
    [
      [-0.32, 1.08, -0.26],
      [-0.46, 1.11, 0],
      [-0.32, 1.08, 0.26],
    ],
    0.07,
    8,
  ).tube(
    [
      [-0.34, 0.75, -0.24],
      [-0.45, 0.73, 0],
      [-0.34, 0.75, 0.24],
    ],
    0.045,
    8,
  );
}

function mouth(m: Model) {
  m.part({ is: "hide", colour: "#5a1020" }, 0.02).blob([-0.2, 0.55, 0], [0.16, 0.09, 0.26]);
  m.part("tooth", 0.003);
  for (let tooth = -5; tooth <= 5; tooth++) {
    const [x, z] = [-0.43 + Math.abs(tooth) * 0.022, tooth * 0.052];
    m.limb([x, 0.64, z], [x, 0.64 - m.some(0.08, 0.13), z], 0.021, 0.002).limb(
      [x + 0.02, 0.47, z + 0.02],
      [x + 0.01, 0.47 + m.some(0.06, 0.1), z + 0.02],
      0.019,
      0.002,
    );
  }
}

function greatEye(m: Model, { iris }: Gazer) {
  m.part({ is: "marble", colour: "#f2e4d0", shine: 1.2, patchy: 0.5 }, 0.004).ball([-0.23, 0.9, 0], 0.245);
  for (let vein = 0; vein < 9; vein++) {
    m.spray(
      [-0.38, 0.9 + Math.sin(vein * 0.7) * 0.17, Math.cos(vein * 0.7) * 0.2],
      [0.12, 0.02 + 0.05 * Math.abs(Math.sin(vein * 0.7)), 0.02 + 0.05 * Math.abs(Math.cos(vein * 0.7))],
      "#b8303a",
      0.6,
    );
  }
  m.part({ is: "glow", colour: iris, glow: 1.0 }, 0.004).blob([-0.43, 0.9, 0.05], [0.055, 0.125, 0.12]);
  m.part("void", 0.002).blob([-0.475, 0.9, 0.06], [0.03, 0.1, 0.034]);
}

function smallEyes(m: Model, { iris, stalks, hide }: Gazer) {
  for (let stalk = 0; stalk < stalks; stalk++) {
    const angle = (stalk / stalks) * 2 * Math.PI + 0.3;
    const far = 0.2 + 0.08 * (stalk % 2);
    const at = (out: number, y: number): Vector => [
      0.06 + Math.cos(angle) * out,
      y,
      Math.sin(angle) * out * 1.25,
    ];
    const tip = at(far * 1.9, 1.5 + 0.07 * (stalk % 3));
    m.part(hide, 0.02)
      .tube([at(far, 1.14), at(far * 1.6, 1.34), tip], [0.065, 0.042, 0.036], 7)
      .ball(tip, 0.072);
    m.part("marble #f2e4d0", 0.002).ball(plus(tip, [-0.03, 0.005, 0.01]), 0.055);
    m.part({ is: "glow", colour: iris, glow: 1.1 }, 0.002).ball(plus(tip, [-0.062, 0.008, 0.018]), 0.032);
  }
}

export function gazer(given: Partial<typeof GAZER>) {
  const recipe = { ...GAZER, ...given };
  const { skin, dark } = recipe;
  const m = new Model(recipe.seed);
  const hide = { is: "hide", colour: skin, under: dark, patchy: 0.9 };
  const look = { ...recipe, hide };
  ball(m, look);
  mouth(m);
  greatEye(m, look);
  smallEyes(m, look);
  return m;
}
