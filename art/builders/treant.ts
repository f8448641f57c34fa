// Trees that have had enough: a face in the bark, branches for arms, a crown of leaves.

import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH, plus, times } from "../sculptor/maths";
import { Model } from "../sculptor/model";

const TREANT = {
  seed: 5,
  bark: "#6f5036",
  moss: "#5a7434",
  leaf: "#5f8a2c",
  leafDark: "#23401c",
  eyes: "glow #ffc84a" as Paint,
  bare: false,
  lanterns: null as string | null,
};

/** The recipe, and what follows from it. */
type Treant = typeof TREANT & { wood: Paint };

function trunk(m: Model, { wood }: Treant) {
  m.part(wood, 0.07);
  m.limb([0.02, 0.24, 0], [0, 0.96, 0], 0.25, 0.29).limb([0, 0.94, 0], [0.08, 1.3, 0], 0.27, 0.17);
  for (let root = 0; root < 8; root++) {
    const angle = root * 0.785 + 0.3;
    const way: Vector = [Math.cos(angle), 0, Math.sin(angle)];
    m.tube(
      [
        plus([0, 0.34, 0], times(way, 0.14)),
        plus([0, 0.14, 0], times(way, 0.34)),
        plus([0, 0.02, 0], times(way, 0.56)),
      ],
      [0.15, 0.1, 0.02],
    );
  }
}

function branches(m: Model) {
  for (const side of BOTH) {
    const hand: Vector = side > 0 ? [-0.42, 0.5, 0.72] : [-0.6, 0.86, -0.56];
    const elbow: Vector = side > 0 ? [0.0, 0.78, 0.76] : [-0.14, 0.94, -0.7];
    m.tube([[0.02, 1.02, side * 0.22], [0.0, 1.06, side * 0.5], elbow, hand], [0.14, 0.12, 0.1, 0.085], 10);
    for (let finger = 0; finger < 4; finger++) {
      const spread = (finger - 1.5) * 0.1;
      m.tube(
        [hand, plus(hand, [-0.13, -0.02, spread]), plus(hand, [-0.2, -0.16, spread * 1.5])],
        [0.055, 0.035, 0.006],
      );
    }
    m.tube(
      [
        [0.08, 1.2, side * 0.1],
        [0.2, 1.5, side * 0.3],
        [0.1, 1.76, side * 0.56],
      ],
      [0.12, 0.07, 0.015],
      8,
    );
  }
}

function face(m: Model, { eyes, wood }: Treant) {
  for (const side of BOTH) {
    m.limb([-0.3, 1.0, side * 0.04], [-0.2, 1.12, side * 0.24], 0.06, 0.05);
    m.blob([-0.3, 0.93, side * 0.13], [0.12, 0.07, 0.08], {
      carve: true,
      melt: 0.03,
      turn: [side * 0.4, 0, 0],
    });
  }
  m.limb([-0.3, 0.92, 0], [-0.38, 0.74, 0], 0.045, 0.07);
  m.blob([-0.32, 0.56, 0], [0.16, 0.1, 0.18], { carve: true, melt: 0.04 });
  m.part("void", 0.01).blob([-0.18, 0.56, 0], [0.1, 0.1, 0.17]);
  for (const side of BOTH) m.blob([-0.2, 0.93, side * 0.12], [0.07, 0.07, 0.08]);
  m.part(eyes, 0.004);
  for (const side of BOTH)
    m.blob([-0.28, 0.93, side * 0.125], [0.03, 0.04, 0.05], { turn: [side * 0.4, 0, 0] });
  m.part(wood, 0.01);
  for (let tooth = -2; tooth <= 2; tooth++) {
    m.limb([-0.27, 0.65, tooth * 0.07], [-0.29, 0.56, tooth * 0.065], 0.026, 0.004);
  }
}

function crown(m: Model, { leaf, leafDark, bare }: Treant) {
  if (!bare) {
    m.part({ is: "leaf", colour: leaf, under: leafDark }, 0.006);
    for (let tuft = 0; tuft < 120; tuft++) {
      const high = 1 - ((tuft + 0.5) / 120) * 1.25;
      const angle = tuft * 2.39996;
      const around = Math.sqrt(Math.max(0, 1 - high * high));
      const way: Vector = [Math.cos(angle) * around, high, Math.sin(angle) * around];
      const root: Vector = [0.12 + way[0] * 0.4, 1.52 + way[1] * 0.26, way[2] * 0.5];
      const tip = plus(root, [way[0] * 0.2, way[1] * 0.16 - 0.08, way[2] * 0.2]);
      m.leaf(root, tip, 0.075, { thick: 0.018, face: plus(way, [0, 0.8, 0]) });
    }
    m.part({ is: "leaf", colour: leafDark }, 0.05).blob([0.12, 1.52, 0], [0.4, 0.26, 0.5]);
  }
}

function lights(m: Model, { lanterns }: Treant) {
  if (!lanterns) return;
  for (const [x, y, z] of [
    [-0.2, 1.16, 0.5],
    [0.1, 1.08, -0.62],
    [-0.1, 1.3, -0.34],
  ]) {
    m.part("wood", 0.004).limb([x, y + 0.18, z], [x, y, z], 0.008);
    m.part({ is: "glow", colour: lanterns, glow: 1.3 }).blob([x, y - 0.05, z], [0.05, 0.07, 0.05]);
  }
}

export function treant(given: Partial<typeof TREANT>) {
  const recipe = { ...TREANT, ...given };
  const { bark, moss } = recipe;
  const m = new Model(recipe.seed);
  const wood = { is: "bark", colour: bark, top: moss };
  const look = { ...recipe, wood };
  trunk(m, look);
  branches(m);
  face(m, look);
  crown(m, look);
  lights(m, look);
  return m;
}
