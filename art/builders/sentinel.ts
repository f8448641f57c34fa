// The spire's own soldiers: plates of old metal around one eye, held together by nothing but light.

import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH, facing, plus } from "../sculptor/maths";
import type { FireColours } from "../sculptor/model";
import { Model } from "../sculptor/model";

/**
 * Shapes a floating soldier with a halberd and returns its Model. sentinel merges the recipe,
 * derives the light paint and the two fist positions once, and hands the same bundle to five
 * helpers. arms and halberd share the fists, which is what keeps the weapon in the hand. The head
 * is shaped about its own origin and then placed; the front of the figure is towards negative x.
 */
const SENTINEL = {
  seed: 23,
  metal: "iron #7d88a8" as Paint,
  trim: "gold" as Paint,
  glow: "#6a9aff",
  flame: ["#e8f0ff", "#5f84ff", "#26309a"] as FireColours,
};

/** The recipe, and what follows from it. */
type Sentinel = typeof SENTINEL & { fists: Vector[]; light: Paint };

function thrust(m: Model, { flame }: Sentinel) {
  m.fire(flame, { wild: 0.8, soft: 0.3, glow: 0.35 });
  // Starts at y 0.6, just where the body tapers out at 0.62, so flame and body join.
  m.flame(
    [
      [0.02, 0.6, 0],
      [0.02, 0.28, 0],
      [0.05, 0.03, 0],
    ],
    [0.16, 0.1, 0.01],
  );
  for (const side of BOTH) {
    m.flame(
      [
        [0.02, 0.52, side * 0.12],
        [0.04, 0.32, side * 0.16],
        [0.08, 0.14, side * 0.15],
      ],
      [0.08, 0.06, 0.008],
    );
  }
}

/** Body: a great breastplate that ends in nothing. */
function chest(m: Model, { metal, trim, light }: Sentinel) {
  m.part(metal, 0.04);
  m.blob([0, 0.98, 0], [0.24, 0.22, 0.36]).limb([0, 0.94, 0], [0.02, 0.62, 0], 0.2, 0.1);
  m.part(trim, 0.006);
  // The taper is about 0.125 thick at y 0.7 and 0.16 at y 0.82, so rings of 0.145 and 0.185 lie on
  // its surface; a change to the limb needs new radii here.
  m.ring([0.02, 0.7, 0], 0.145, 0.022).ring([0, 0.82, 0], 0.185, 0.02);
  m.tube(
    [
      [-0.14, 1.16, -0.2],
      [-0.25, 1.0, 0],
      [-0.14, 1.16, 0.2],
    ],
    0.022,
    8,
  );
  m.part(light, 0.01).blob([-0.24, 0.94, 0], [0.04, 0.07, 0.05]);
}

/** Head: a helmet as wide as a shield, with a single eye. */
function head(m: Model, { metal, trim, light }: Sentinel) {
  m.place([-0.04, 1.42, 0], [0, 0, 0.08], 1, () => {
    m.part(metal, 0.03);
    m.blob([0, 0, 0], [0.24, 0.23, 0.25]);
    m.blob([-0.24, -0.01, 0], [0.14, 0.14, 0.15], { carve: true, melt: 0.03 });
    // From here each layer stands a little before the last: the void ball reaches x -0.23, the
    // glowing eye -0.255 and the pupil about -0.269. Change one size or place and a layer may
    // vanish behind its neighbour.
    m.part("void", 0.01).ball([-0.06, 0, 0], 0.17);
    m.part(light, 0.01).ball([-0.17, 0, 0], 0.085);
    m.part("void", 0.002).ball([-0.235, 0, 0.02], 0.034);
    // Rings lie flat unless turned; the quarter turn about z stands this one upright around the
    // eye.
    m.part(trim, 0.01).ring([-0.18, 0, 0], 0.155, 0.026, { turn: [0, 0, Math.PI / 2] });
    for (let fin = -2; fin <= 2; fin++) {
      m.leaf(
        [0.0, 0.16 - Math.abs(fin) * 0.03, fin * 0.08],
        [0.08, 0.56 - Math.abs(fin) * 0.1, fin * 0.17],
        0.06,
        {
          thick: 0.022,
          face: [-1, 0, 0.4],
        },
      );
    }
  });
}

/** Shoulders and fists hang beside the body without touching it. */
function arms(m: Model, { metal, trim, light, fists }: Sentinel) {
  // The index pairs each shoulder with its fist, so fists must list the sides in the order BOTH
  // does.
  for (const [index, side] of BOTH.entries()) {
    const shoulder: Vector = [0.02, 1.16, side * 0.52];
    m.part(metal, 0.006);
    for (let layer = 2; layer >= 0; layer--) {
      m.blob(
        plus(shoulder, [0, 0.05 - layer * 0.07, side * layer * 0.02]),
        [0.19 - layer * 0.025, 0.09, 0.17 - layer * 0.02],
        { turn: [side * -0.4, 0, 0] },
      );
    }
    m.part(trim, 0.006).ring(plus(shoulder, [0, 0.03, 0]), 0.18, 0.018, { turn: [side * -0.4, 0, 0] });
    const fist = fists[index];
    m.part(metal, 0.012)
      .cone(plus(fist, [0.02, 0.13, 0]), 0.08, 0.085, 0.115, { round: 0.02, turn: [0, 0, -0.15] })
      .blob(fist, [0.085, 0.08, 0.085]);
    m.part(trim, 0.006).ring(plus(fist, [0.035, 0.21, 0]), 0.12, 0.018, { turn: [0, 0, -0.15] });
    m.part(light, 0.01).ball(plus(fist, [0.04, 0.25, 0]), 0.055);
  }
}

/** A halberd whose blade is a crystal. */
function halberd(m: Model, { trim, glow, fists }: Sentinel) {
  // Inside this frame the fist is the origin: the shaft runs 0.5 down and 0.86 up from it, which
  // leaves its foot at a height of about 0.2.
  m.place(fists[0], facing([0.05, 1, 0.16], [-0.5, 0, 0.85]), 1, () => {
    m.part(trim, 0.01).limb([0, -0.5, 0], [0, 0.86, 0], 0.026).ball([0, -0.5, 0], 0.04);
    m.part({ is: "gem", colour: glow, glow: 0.6 }, 0.002);
    // The outline begins and ends at x 0, which puts its straight back within the shaft.
    const blade: [number, number][] = [
      [0.0, -0.14],
      [0.16, -0.24],
      [0.3, -0.04],
      [0.27, 0.16],
      [0.12, 0.1],
      [0.0, 0.14],
    ];
    m.plate([0.02, 0.72, 0], blade, { thick: 0.035, bevel: 0.1 }).leaf([0, 0.78, 0], [0, 1.16, 0], 0.055, {
      thick: 0.02,
    });
  });
}

export function sentinel(given: Partial<typeof SENTINEL>) {
  const recipe = { ...SENTINEL, ...given };
  const { glow } = recipe;
  const m = new Model(recipe.seed);
  // Follows the merged glow, as the crystal does; flame has colours of its own and has to be
  // passed as well if the two are to match.
  const light = { is: "glow", colour: glow, glow: 1.2 };
  const fists: Vector[] = [
    [0.02, 0.7, 0.62],
    [-0.42, 0.86, -0.5],
  ];
  const look = { ...recipe, light, fists };
  thrust(m, look);
  chest(m, look);
  head(m, look);
  arms(m, look);
  halberd(m, look);
  return m;
}
