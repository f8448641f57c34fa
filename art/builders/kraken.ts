// Krakens and their kin: a heavy head that is all eyes and arms.

import { shaded, tones } from "../kit/colours";
import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH, curveThrough, plus } from "../sculptor/maths";
import { Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

/**
 * `wings` is not read by the functions below; it reaches `adorn` with the rest of the recipe.
 */
const KRAKEN = {
  seed: 9,
  /** skin, suckers and eyes */
  colours: "#4f6a9a #d09a9a sun",
  wings: null as Paint | null,
};

/** The recipe, and what follows from it. */
type Kraken = typeof KRAKEN & { hide: Paint; skin: string; pale: string; eyes: string };

/** Where each arm goes from the head: two reach up, the others lie and curl. */
const ARMS: Vector[][] = [
  [
    [-0.2, 0.36, 0.2],
    [-0.56, 0.16, 0.34],
    [-0.86, 0.12, 0.3],
    [-0.96, 0.34, 0.2],
    [-0.82, 0.44, 0.16],
  ],
  [
    [-0.06, 0.36, 0.3],
    [-0.2, 0.12, 0.66],
    [-0.46, 0.1, 0.86],
    [-0.6, 0.26, 0.9],
    [-0.5, 0.38, 0.84],
  ],
  [
    [0.14, 0.36, 0.28],
    [0.32, 0.1, 0.6],
    [0.6, 0.09, 0.7],
    [0.72, 0.24, 0.62],
    [0.62, 0.34, 0.56],
  ],
  [
    [-0.22, 0.4, -0.2],
    [-0.6, 0.5, -0.34],
    [-0.84, 0.86, -0.3],
    [-0.78, 1.24, -0.2],
    [-0.98, 1.36, -0.2],
  ],
  [
    [0.1, 0.42, 0.34],
    [0.2, 0.5, 0.72],
    [0.34, 0.86, 0.86],
    [0.26, 1.18, 0.78],
    [0.42, 1.32, 0.7],
  ],
  [
    [0.2, 0.34, 0],
    [0.56, 0.14, 0.1],
    [0.84, 0.14, -0.06],
    [0.96, 0.32, -0.14],
    [0.84, 0.42, -0.18],
  ],
  [
    [0.0, 0.36, -0.3],
    [-0.14, 0.12, -0.64],
    [-0.5, 0.1, -0.76],
    [-0.66, 0.2, -0.7],
  ],
];

function arms(m: Model, { pale, hide }: Kraken) {
  for (const road of ARMS) {
    // The same road and the same 18 as in the tube below, so that the suckers follow the line of
    // the arm.
    const path = curveThrough(road, 18);
    m.part(hide, 0.05).tube(road, [0.14, 0.12, 0.085, 0.05, 0.01], 18);
    m.part({ is: "skin", colour: pale, patchy: 0.3 }, 0.004);
    // Starts at 3 to leave the root under the head bare. The suckers shrink with the arm, from a
    // radius of about 0.042 to 0.008. Their offset always goes towards -x and +z, so they show on
    // the same side of every arm, however it curls. The path must have at least 17 points.
    for (let cup = 3; cup < 17; cup++) {
      const wide = 0.14 * (1 - cup / 19);
      m.ball(plus(path[cup], [-wide * 0.75, -wide * 0.1, wide * 0.55]), wide * 0.36);
    }
  }
}

/**
 * Stacks skull, mantle and a smaller tip, with the upper two leaning back. It also paints the dark
 * hollows that `eyesAndBeak` fills, so moving an eye means moving its hollow and the brow above it
 * as well.
 */
function head(m: Model, { pale, hide }: Kraken) {
  m.part(hide, 0.09);
  m.blob([0.02, 0.62, 0], [0.34, 0.3, 0.34]).blob([0.16, 1.04, 0], [0.36, 0.42, 0.35], {
    turn: [0, 0, -0.35],
  });
  m.blob([0.36, 1.4, 0], [0.22, 0.26, 0.22], { turn: [0, 0, -0.5] });
  m.melt(0.04);
  for (const side of BOTH) {
    m.limb([-0.34, 0.86, side * 0.06], [-0.14, 0.94, side * 0.34], 0.07, 0.07);
    m.spray([-0.26, 0.74, side * 0.22], [0.16, 0.16, 0.16], "#0a0c18", 0.95);
    m.leaf([0.3, 1.2, side * 0.24], [0.5, 1.46, side * 0.62], 0.15, { thick: 0.02, face: [0.8, -0.4, 0.3] });
  }
  // Pale blotches, all at positive z, so the other flank stays plain.
  for (const [x, y, z] of [
    [-0.06, 1.2, 0.3],
    [0.06, 1.34, 0.34],
    [0.0, 1.02, 0.36],
    [0.2, 1.24, 0.34],
    [-0.14, 1.1, 0.18],
  ]) {
    m.spray([x, y, z], 0.075, pale, 0.7);
  }
}

function eyesAndBeak(m: Model, { eyes }: Kraken) {
  m.part({ is: "glow", colour: eyes, glow: 1.1 }, 0.004);
  for (const side of BOTH) m.blob([-0.27, 0.74, side * 0.2], [0.06, 0.085, 0.08]);
  m.part("void", 0.002);
  // Slit pupils are set further forward than the glowing eyeballs: they reach x -0.344 where the
  // eyes end at -0.33, so they stand out instead of being swallowed.
  for (const side of BOTH) m.blob([-0.32, 0.745, side * 0.215], [0.024, 0.07, 0.02]);
  m.part("horn #2a2026", 0.01).tube(
    [
      [-0.28, 0.52, 0],
      [-0.42, 0.48, 0],
      [-0.45, 0.38, 0],
    ],
    [0.085, 0.065, 0.006],
    6,
  );
  // The lower half of the beak, shorter and tucked under the hooked upper half.
  m.limb([-0.28, 0.42, 0], [-0.4, 0.36, 0], 0.06, 0.006);
}

export function kraken(given: Partial<typeof KRAKEN> & Adorned) {
  const recipe = { ...KRAKEN, ...given };
  const { main, second, glow } = tones(recipe.colours);
  const m = new Model(recipe.seed);
  const hide = { is: "hide", colour: main, top: shaded(main, 0.55), shine: 0.8, polish: 30 };
  // Shares out the three colours: the first for the hide, the second for suckers and blotches, the
  // third for the eyes. The hide also gets a darker top made from the first.
  const look: Kraken = { ...recipe, hide, skin: main, pale: second, eyes: glow };
  arms(m, look);
  head(m, look);
  eyesAndBeak(m, look);
  // Receives the plain recipe, not `look`. Both anchors are fixed points on the mantle and must
  // follow any change to the shapes in `head`.
  adorn(m, recipe, { head: { at: [0.12, 1.2, 0], size: 0.3 }, back: [0.3, 0.9, 0] });
  return m;
}
