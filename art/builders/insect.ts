// Winged insects: wasps, fireflies, moths. Body and legs hang below the wings.

import { tufts } from "../kit/fur";
import * as wings from "../kit/wings";
import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH, plus } from "../sculptor/maths";
import { Model } from "../sculptor/model";

const INSECT = {
  seed: 14,
  shell: "horn #2c2430" as Paint,
  stripe: "#e8a82a",
  fur: null as Paint | null,
  skin: { is: "membrane", colour: "#bcd0c8", soft: 0.35, patchy: 0.2 } as Paint,
  vein: "horn #2c2026" as Paint,
  eyes: "#ff5a3a",
  sting: 0.24,
  lamp: null as string | null,
  moth: false,
  spots: null as string | null,
  span: 1,
};

/** The recipe, and what follows from it. */
type Insect = typeof INSECT & { abdomen: Vector[] };

function wingPairs(m: Model, { skin, vein, moth, spots, span }: Insect) {
  for (const side of BOTH) {
    const spread = moth ? [0.95, 1.75] : [0.7, 1.25];
    wings.insect(m, side, [0.06, 0.92, side * 0.08], {
      span,
      back: moth ? 0.3 : 0.5,
      wide: moth ? 0.34 : 0.2,
      skin,
      vein,
      spread,
      spots,
    });
  }
}

function body(m: Model, { shell, stripe, fur, sting, lamp, moth, abdomen }: Insect) {
  m.part(shell, 0.02);
  for (const [x, y, wide] of abdomen) m.blob([x, y, 0], [0.1, wide, wide], { turn: [0, 0, -0.75] });
  for (const [index, [x, y]] of abdomen.entries())
    if (index % 2) m.spray([x, y, 0], [0.085, 0.3, 0.3], stripe, 1);
  m.blob([0, 0.82, 0], [0.17, 0.17, 0.16]);
  if (sting) m.part("horn #16101a", 0.004).limb([0.62, 0.17, 0], [0.66, 0.17 - sting, 0], 0.04, 0.002);
  if (lamp) {
    m.part({ is: "glow", colour: lamp, glow: 1.3 }, 0.04)
      .blob([0.5, 0.33, 0], [0.13, 0.16, 0.15])
      .blob([0.59, 0.21, 0], [0.08, 0.1, 0.09]);
  }
  if (fur) {
    m.part(fur, 0.01);
    tufts(m, [0, 0.84, 0], [0.18, 0.17, 0.18], {
      count: 80,
      flow: [0.6, -0.6, 0],
      length: 0.14,
      width: 0.036,
      lift: 0.5,
    });
    if (moth) {
      tufts(m, [0.3, 0.52, 0], [0.22, 0.2, 0.18], {
        count: 60,
        flow: [0.7, -0.7, 0],
        length: 0.12,
        width: 0.034,
      });
    }
  }
}

function legs(m: Model, { shell }: Insect) {
  m.part(shell, 0.015);
  for (const side of BOTH) {
    for (const [x, knee, foot] of [
      [-0.06, [-0.26, 0.66], [-0.34, 0.36]],
      [0.02, [-0.04, 0.52], [-0.08, 0.2]],
      [0.1, [0.2, 0.46], [0.2, 0.1]],
    ] as const) {
      const bent: Vector = [knee[0], knee[1], side * 0.3];
      m.limb([x, 0.72, side * 0.1], bent, 0.036, 0.03).limb(
        bent,
        [foot[0], foot[1], side * 0.26],
        0.028,
        0.006,
      );
    }
  }
}

function head(m: Model, { shell, fur, eyes, moth }: Insect) {
  m.place([-0.24, 0.92, 0], [0, 0, 0.1], 1, () => {
    m.part(shell, 0.04).blob([0, 0, 0], [0.14, 0.14, 0.14]).blob([-0.1, -0.08, 0], [0.08, 0.08, 0.08]);
    m.melt(0.01);
    for (const side of BOTH) {
      if (moth) {
        for (let comb = 0; comb < 6; comb++) {
          m.leaf(
            [-0.08 - comb * 0.03, 0.12 + comb * 0.06, side * (0.06 + comb * 0.03)],
            [-0.02 - comb * 0.02, 0.2 + comb * 0.06, side * (0.16 + comb * 0.035)],
            0.022,
          );
        }
        m.limb([-0.06, 0.1, side * 0.05], [-0.26, 0.5, side * 0.24], 0.018, 0.006);
      } else {
        m.tube(
          [
            [-0.08, 0.1, side * 0.05],
            [-0.24, 0.26, side * 0.1],
            [-0.36, 0.2, side * 0.16],
          ],
          [0.02, 0.016, 0.012],
        );
      }
      m.tube(
        [
          [-0.14, -0.12, side * 0.04],
          [-0.24, -0.2, side * 0.06],
          [-0.22, -0.28, side * 0.01],
        ],
        [0.03, 0.024, 0.003],
      );
    }
    m.part({ is: `scales ${eyes}`, glow: 0.5, scale: 9, shine: 1.4, polish: 40 }, 0.01);
    for (const side of BOTH) m.blob([-0.05, 0.03, side * 0.1], [0.1, 0.11, 0.07]);
    if (fur) {
      m.part(fur, 0.01);
      tufts(m, [0.03, 0.04, 0], [0.13, 0.13, 0.13], {
        count: 30,
        flow: [1, 0.2, 0],
        length: 0.12,
        width: 0.032,
        where: ([x]) => x > 0,
      });
    }
  });
}

function sparks(m: Model, { lamp }: Insect) {
  if (!lamp) return;
  m.part({ is: "glow", colour: lamp, glow: 1.3 }, 0.002);
  for (let spark = 0; spark < 7; spark++) {
    m.ball(
      plus([0.55, 0.2, 0], [m.some(-0.3, 0.3), m.some(-0.14, 0.3), m.some(-0.5, 0.5)]),
      m.some(0.01, 0.018),
    );
  }
}

export function insect(given: Partial<typeof INSECT>) {
  const recipe = { ...INSECT, ...given };
  const m = new Model(recipe.seed);
  const abdomen: Vector[] = [
    [0.14, 0.66, 0.15],
    [0.28, 0.56, 0.2],
    [0.42, 0.44, 0.19],
    [0.53, 0.31, 0.15],
    [0.6, 0.2, 0.09],
  ];
  const look = { ...recipe, abdomen };
  wingPairs(m, look);
  body(m, look);
  legs(m, look);
  head(m, look);
  sparks(m, look);
  return m;
}
