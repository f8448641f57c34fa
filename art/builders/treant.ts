// Trees that have had enough: a face in the bark, branches for arms, a crown of leaves.

import { lit, shaded, tones } from "../kit/colours";
import { LOOK } from "../kit/look";
import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH, plus, times } from "../sculptor/maths";
import { Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

/**
 * Sculpts a tree creature into one Model, upright along y and looking toward negative x. The
 * recipe is laid over these defaults and its colours become the bark, leaf and eye paints; then
 * trunk, branches, face, the chosen crown, lanterns and adornments follow. The steps share the
 * model's current part, which paints whatever is drawn after it. So branches must come right after
 * trunk, whose bark it goes on using.
 */
const TREANT = {
  seed: 5,
  /** bark, leaves and eyes */
  colours: "earth leaf amber",
  crown: "oak" as keyof typeof CROWNS,
  lanterns: null as string | null,
};

/** The recipe, and what follows from it. */
type Treant = typeof TREANT & Stuff & { eyes: Paint };

interface Stuff {
  wood: Paint;
  leaf: string;
}

function trunk(m: Model, { wood }: Treant) {
  m.part(wood, 0.07);
  // The two limbs overlap between heights 0.94 and 0.96, which leaves no gap where the trunk bends
  // back and narrows.
  m.limb([0.02, 0.24, 0], [0, 0.96, 0], 0.25, 0.29).limb([0, 0.94, 0], [0.08, 1.3, 0], 0.27, 0.17);
  // Eight steps of 0.785 radians close the circle. Each root sinks from 0.34 to 0.02 while it runs
  // out from 0.14 to 0.56.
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
    // The arms are not mirrored: the one on positive z hangs down to 0.5, the other stays at 0.86
    // and reaches farther forward.
    const hand: Vector = side > 0 ? [-0.42, 0.5, 0.72] : [-0.6, 0.86, -0.56];
    const elbow: Vector = side > 0 ? [0.0, 0.78, 0.76] : [-0.14, 0.94, -0.7];
    m.tube([[0.02, 1.02, side * 0.22], [0.0, 1.06, side * 0.5], elbow, hand], [0.14, 0.12, 0.1, 0.085], 10);
    for (let finger = 0; finger < 4; finger++) {
      // Gives -0.15, -0.05, 0.05 and 0.15, an even fan around the hand.
      const spread = (finger - 1.5) * 0.1;
      m.tube(
        [hand, plus(hand, [-0.13, -0.02, spread]), plus(hand, [-0.2, -0.16, spread * 1.5])],
        [0.055, 0.035, 0.006],
      );
    }
    // These boughs grow under every crown, up to 1.76 and 0.56 out to each side, so a new crown
    // has to allow for them.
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

/**
 * Hollows are cut while bark is the current part, then dark fillings go in, then the eyes in front
 * of them. Bark is taken up again at the end for the teeth.
 */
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

/** Leaves all over a flattened ball. */
function foliage(m: Model, leaf: string, at: Vector, [wide, high, deep]: Vector, count: number, hang = 0.08) {
  // A darker ball under the leaves fills the gaps between them.
  m.part({ is: "leaf", colour: shaded(leaf, 0.45) }, 0.05).blob(at, [wide, high, deep]);
  m.part({ is: "leaf", colour: leaf, under: shaded(leaf, 0.5) }, 0.006);
  for (let tuft = 0; tuft < count; tuft++) {
    // Runs from nearly 1 down to nearly -0.4, so the underside gets no leaves. With 120 tufts the
    // first is at 0.994 and the last at -0.394.
    const up = 1 - ((tuft + 0.5) / count) * 1.4;
    // The golden angle in radians, which keeps the leaves from lining up in columns.
    const angle = tuft * 2.39996;
    const around = Math.sqrt(Math.max(0, 1 - up * up));
    const way: Vector = [Math.cos(angle) * around, up, Math.sin(angle) * around];
    const root = plus(at, [way[0] * wide, way[1] * high, way[2] * deep]);
    // With the default hang a leaf at up 0.5 ends level with its root, since 0.5 * 0.16 - 0.08 is
    // 0. Higher leaves rise and lower ones droop.
    m.leaf(root, plus(root, [way[0] * 0.2, way[1] * 0.16 - hang, way[2] * 0.2]), 0.075, {
      thick: 0.018,
      face: plus(way, [0, 0.8, 0]),
    });
  }
}

/**
 * Looked up by the recipe's crown name. The face leaves bark as the current part, so each crown
 * sets a part of its own before it draws.
 */
const CROWNS = {
  oak: (m: Model, { leaf }: Stuff) => foliage(m, leaf, [0.12, 1.52, 0], [0.4, 0.26, 0.5], 120),
  /** three tiers of needles */
  pine(m: Model, { leaf }: Stuff) {
    for (let tier = 0; tier < 4; tier++) {
      // The reach shrinks from 0.56 to 0.44, 0.32 and 0.2. Twigs fall by 0.36 while tiers climb by
      // 0.27, so neighbours overlap by 0.09.
      const wide = 0.56 - tier * 0.12;
      m.part({ is: "leaf", colour: tier % 2 ? leaf : shaded(leaf, 0.15) }, 0.01);
      for (let twig = 0; twig < 17; twig++) {
        // Adding the tier turns each one a radian further, so twigs do not stand in columns.
        const angle = (twig / 17) * 2 * Math.PI + tier;
        m.limb(
          [0.08, 1.66 + tier * 0.27, 0],
          [0.08 + Math.cos(angle) * wide, 1.3 + tier * 0.27, Math.sin(angle) * wide],
          0.1,
          0.012,
        );
      }
    }
  },
  /** long strands down to the hands */
  willow(m: Model, { leaf }: Stuff) {
    foliage(m, leaf, [0.1, 1.5, 0], [0.34, 0.2, 0.4], 50);
    m.part({ is: "leaf", colour: lit(leaf, 0.15) }, 0.006);
    for (let strand = 0; strand < 26; strand++) {
      const angle = (strand / 26) * 2 * Math.PI;
      // This direction also decides the length. Strands within about 60 degrees of (-0.56, 0.83),
      // numbers 5 to 13, stop at 1.1; the others hang to between 0.4 and 0.75.
      const [x, z] = [Math.cos(angle), Math.sin(angle)];
      // The face stays free.
      const low = x * -0.56 + z * 0.83 > 0.5 ? 1.1 : m.some(0.4, 0.75);
      m.tube(
        [
          [0.1 + x * 0.3, 1.62, z * 0.34],
          [0.1 + x * 0.56, 1.46, z * 0.64],
          [0.1 + x * 0.62, low, z * 0.72],
        ],
        [0.045, 0.045, 0.008],
        9,
      );
    }
  },
  /** lightning went through it; one half has not heard yet */
  split(m: Model, { leaf, wood }: Stuff) {
    m.part(wood, 0.04);
    // Both halves get a bough, but the leaves below go to positive z and the dark spikes to
    // negative z.
    for (const side of BOTH)
      m.tube(
        [
          [0.06, 1.16, side * 0.1],
          [0.06, 1.5, side * 0.32],
          [0.16, 1.9, side * 0.56],
        ],
        [0.17, 0.13, 0.03],
        8,
      );
    foliage(m, leaf, [0.14, 1.74, 0.5], [0.32, 0.24, 0.32], 70);
    m.part({ is: "bark", colour: "#2a2430" }, 0.01);
    for (const [x, y, z] of [
      [-0.2, 2.06, -0.5],
      [0.4, 2.1, -0.66],
      [0.1, 2.2, -0.8],
    ])
      m.limb([0.1, 1.64, -0.42], [x, y, z], 0.06, 0.006);
    m.part({ is: "glow", colour: "#8ac8ff", glow: 1.2 }, 0.01).tube(
      [
        [-0.02, 1.62, 0.02],
        [-0.2, 1.3, 0.06],
        [-0.27, 1.12, 0.2],
        [-0.24, 0.9, 0.06],
      ],
      [0.1, 0.05, 0.034, 0.006],
      9,
    );
  },
  /** nothing grows on it any more */
  bare(m: Model, { wood }: Stuff) {
    m.part(wood, 0.03);
    // Each row holds a lean in x and z and the height of the tip: [0.3, -0.34, 1.8] ends at [0.42,
    // 1.8, -0.51].
    for (const [x, z, high] of [
      [0.1, 0, 1.95],
      [-0.2, 0.3, 1.75],
      [0.3, -0.34, 1.8],
      [0.36, 0.2, 1.7],
      [-0.12, -0.36, 1.66],
    ]) {
      m.tube(
        [
          [0.06, 1.2, 0],
          [x * 0.6, 1.46, z * 0.7],
          [x * 1.4, high, z * 1.5],
        ],
        [0.09, 0.06, 0.008],
        8,
      );
      m.limb([x * 0.9, 1.58, z], [x * 1.1 + 0.2, 1.72, z * 1.2 + 0.12], 0.036, 0.004);
    }
  },
  /** broad fans from one point */
  palm(m: Model, { leaf }: Stuff) {
    for (let fan = 0; fan < 9; fan++) {
      const angle = (fan / 9) * 2 * Math.PI;
      const [x, z] = [Math.cos(angle), Math.sin(angle)];
      // The tip lies lower than the bow, 1.3 against 1.62 or 1.5 against 1.72, so each fan droops.
      const tip: Vector = [0.08 + x * 0.8, 1.3 + (fan % 2) * 0.2, z * 0.85];
      const bow: Vector = [0.08 + x * 0.44, 1.62 + (fan % 2) * 0.1, z * 0.46];
      m.part({ is: "leaf", colour: fan % 2 ? leaf : shaded(leaf, 0.2) }, 0.01);
      // The inner leaf runs a little past the bow, so the outer one starts on top of it and the
      // joint stays covered.
      m.leaf([0.08, 1.36, 0], plus(bow, [x * 0.1, -0.03, z * 0.1]), 0.1, {
        thick: 0.02,
        face: [0, 1, 0.4],
      }).leaf(bow, tip, 0.12, { thick: 0.018, face: [x, 1, z + 0.4] });
    }
  },
};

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

export function treant(given: Partial<typeof TREANT> & Adorned) {
  const recipe = { ...TREANT, ...given };
  const { main, second, glow } = tones(recipe.colours);
  const m = new Model(recipe.seed);
  const wood = { is: "bark", colour: main, top: shaded(second, 0.25) };
  const look: Treant = { ...recipe, wood, leaf: second, eyes: `glow ${glow}` };
  trunk(m, look);
  branches(m);
  face(m, look);
  CROWNS[recipe.crown](m, look);
  lights(m, look);
  // The recipe's own look comes last and can replace even the bark skin and the eyes.
  const made = { ...LOOK, skin: wood, glow, eyes: look.eyes, ...recipe.look };
  adorn(m, { ...recipe, look: made }, { head: { at: [0.02, 1.1, 0], size: 0.3 }, back: [0.26, 1, 0] });
  return m;
}
