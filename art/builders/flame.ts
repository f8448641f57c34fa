// Living fire: wisps with tails, flames that walk, and whole families of them. Almost nothing here is sculpted.

import { BOTH, facing, plus, type Vector } from "../sculptor/maths";
import { type FireColours, Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

/**
 * face names a key of FACES, which is declared further down; that works because types are resolved
 * without running any code.
 */
const FLAME = {
  seed: 3,
  kind: "flame" as "flame" | "wisp",
  fire: "ember" as FireColours,
  eyes: "#fff8d0",
  face: "fierce" as keyof typeof FACES,
  tall: 1.25,
  /** hands of fire */
  arms: false,
  /** smaller ones that come along */
  young: 0,
  /** wisps: how many tails they have, how high their crest stands */
  tails: 1,
  crest: 1,
  /** a ring of light around a wisp */
  ring: false,
  sparks: 8,
};

type Flame = typeof FLAME;

/** Dark shapes in the plane that looks at the viewer; solid, so that the fire does not cover them. */
const FACES = {
  /** slanted eyes and a crooked grin */
  fierce(m: Model, eyes: string) {
    const dark = { is: "void", colour: "#2a0608" };
    for (const side of BOTH) {
      const eye: [number, number][] = [
        [0.03, -0.05],
        [0.1, -0.055],
        [0.19, 0.02],
        [0.2, 0.1],
        [0.1, 0.035],
      ];
      m.part(dark, 0.004).plate(
        [0, 0.1, 0],
        eye.map(([x, y]): [number, number] => [x * side, y]),
        { thick: 0.02, bevel: 0.03 },
      );
    }
    // The first seven points run along the jagged upper edge, the last three come back along the
    // lower one. The plate takes the dark paint set in the loop above, so it has to come before
    // the glow.
    const grin: [number, number][] = [
      [-0.17, 0.03],
      [-0.1, -0.03],
      [-0.05, 0],
      [0, -0.045],
      [0.05, 0],
      [0.1, -0.03],
      [0.17, 0.03],
      [0.1, -0.1],
      [0, -0.13],
      [-0.1, -0.1],
    ];
    m.plate([0, -0.08, 0], grin, { thick: 0.02, bevel: 0.03 });
    m.part({ is: "glow", colour: eyes, glow: 1.6 }, 0.002);
    for (const side of BOTH) m.blob([side * 0.12, 0.085, 0.03], [0.026, 0.018, 0.01]);
  },
  /** two large calm eyes */
  calm(m: Model, eyes: string) {
    for (const side of BOTH) {
      m.part({ is: "void", colour: "#3a2008" }, 0.002).blob([side * 0.1, 0, 0], [0.05, 0.085, 0.03]);
      m.part({ is: "glow", colour: eyes, glow: 1.6 }, 0.002).ball([side * 0.1 - 0.012, 0.032, 0.03], 0.019);
    }
  },
  /** hollow eyes and teeth */
  skull(m: Model, eyes: string) {
    m.part({ is: "void", colour: "#12081c" }, 0.01);
    for (const side of BOTH) m.blob([side * 0.11, 0.05, 0], [0.075, 0.085, 0.03]);
    m.plate(
      [0, -0.05, 0],
      [
        [-0.03, -0.03],
        [0.03, -0.03],
        [0, 0.05],
      ],
      { thick: 0.02, bevel: 0.02 },
    );
    for (const tooth of [-2, -1, 0, 1, 2])
      m.box([tooth * 0.052, -0.15, 0], [0.017, 0.045, 0.02], { round: 0.01 });
    m.part({ is: "glow", colour: eyes, glow: 1.6 }, 0.002);
    for (const side of BOTH) m.ball([side * 0.11, 0.04, 0.03], 0.026);
  },
};

/** A ball of light with tails below and a crest above. */
function wisp(m: Model, { fire, tails, crest, ring }: Flame) {
  m.fire(fire, { wild: 0.9, glow: 0.4, bright: 1.15 });
  // Two points just 0.02 apart with the same width make a round ball out of a flame.
  m.flame(
    [
      [0, 0.62, 0],
      [0, 0.64, 0],
    ],
    [0.3, 0.3],
  );
  for (let tail = 0; tail < tails; tail++) {
    // Centred around zero: one tail gives 0, three give -0.3, 0 and 0.3.
    const spread = (tail - (tails - 1) / 2) * 0.3;
    m.flame(
      [
        [0.06, 0.5, spread * 0.3],
        [0.2 + Math.abs(spread) * 0.2, 0.24, 0.06 + spread],
        [0.06, 0.1, 0.12 + spread * 1.5],
        [0.22, 0, 0.16 + spread * 1.9],
      ],
      [0.2, 0.12, 0.07, 0.01],
    );
  }
  // More crest means more tongues: 0.7 gives 3, and 1 gives 3 + 2 = 5. The spread below divides by
  // tongues - 1, so it needs at least two.
  const tongues = 3 + Math.round((crest - 0.7) * 6);
  for (let tongue = 0; tongue < tongues; tongue++) {
    const z = (tongue / (tongues - 1) - 0.5) * 0.4 * crest;
    // Highest in the middle, and even tongues get 0.08 more than odd ones, for a ragged edge; with
    // crest 1 the middle one of five reaches 0.66 + 0.46 + 0.08 = 1.2.
    const high = 0.66 + crest * (0.46 - Math.abs(z) * 0.35 + (tongue % 2 ? 0 : 0.08));
    m.flame(
      [
        [0.08, 0.72, z * 0.8],
        [0.16, 0.86, z],
        [0.3 * crest, high, z * 1.6],
      ],
      [0.15, 0.1, 0.01],
    );
  }
  if (!ring) return;
  m.part({ is: "glow", colour: "#fff4d0", glow: 0.9 }, 0.002).ring([0, 0.62, 0], 0.52, 0.018, {
    turn: [0.35, 0, 0.3],
  });
  // The beads follow the tilt of the ring: 0.5 * sin(0.3) is about 0.15 and 0.5 * sin(0.35) about
  // 0.17. If turn changes, these two factors have to change with it.
  for (const angle of [0.4, 2.6, 4.4])
    m.ball(
      [Math.cos(angle) * 0.5, 0.62 + Math.cos(angle) * 0.15 - Math.sin(angle) * 0.17, Math.sin(angle) * 0.5],
      0.05,
    );
}

function body(m: Model, { fire, tall, arms }: Flame) {
  m.fire(fire, { wild: 1.15, glow: 0.35, bright: 1.15 });
  m.flame(
    [
      [0, 0.14, 0],
      [0, 0.4, 0],
      [0.03, 0.72, 0],
      [0.12, tall, 0],
    ],
    [0.14, 0.27, 0.2, 0.02],
  );
  for (let tongue = 0; tongue < 11; tongue++) {
    // 2.4 radians is close to the golden angle, so the tongues spread around the body without
    // lining up.
    const angle = tongue * 2.4;
    const [x, z] = [Math.cos(angle) * 0.2, Math.sin(angle) * 0.24];
    // With tall at 1.25 these end between 0.625 and 1.1, below the tip of the main flame.
    const high = tall * m.some(0.5, 0.88);
    m.flame(
      [
        [x, 0.26, z],
        [x * 1.7, high * 0.6, z * 1.5],
        [x * 1.1 + 0.14, high, z * 1.3],
      ],
      [0.1, 0.1, 0.01],
    );
  }
  if (!arms) return;
  for (const side of BOTH) {
    m.flame(
      [
        [0, 0.55, side * 0.22],
        [-0.2, 0.5, side * 0.52],
        [-0.42, 0.76, side * 0.6],
        [-0.4, 1.02, side * 0.54],
      ],
      [0.13, 0.12, 0.11, 0.01],
    );
    m.flame(
      [
        [-0.38, 0.72, side * 0.6],
        [-0.5, 0.84, side * 0.66],
        [-0.52, 0.96, side * 0.72],
      ],
      [0.09, 0.07, 0.01],
    );
  }
}

function one(m: Model, look: Flame) {
  // The face hangs in front of the fire, on the side of the viewer, and is turned the same way; a
  // wisp carries it higher, at the height of its ball.
  const at: Vector = look.kind === "wisp" ? [-0.26, 0.66, 0.3] : [-0.32, 0.5, 0.24];
  m.place(at, facing([0, 1, 0], [-0.86, 0, 0.5]), 1, () => FACES[look.face](m, look.eyes));
  if (look.kind === "wisp") wisp(m, look);
  else body(m, look);
}

export function flame(given: Partial<typeof FLAME> & Adorned) {
  const recipe = { ...FLAME, ...given };
  const { fire, young, sparks, tall, kind } = recipe;
  const m = new Model(recipe.seed);
  const small: Vector[] = [
    [-0.34, 0, 0.62],
    [0.4, 0.02, 0.6],
    [-0.1, 0.1, -0.7],
    [0.66, 0.3, 0.1],
  ];
  // There are four places, so a young above 4 adds no more. The scale falls by 0.04 each time:
  // 0.5, 0.46, 0.42, 0.38.
  for (const [index, at] of small.slice(0, young).entries()) {
    m.place(at, [], 0.5 - index * 0.04, () =>
      one(m, { ...recipe, arms: false, ring: false, tails: 1, crest: 0.7 }),
    );
  }
  one(m, recipe);
  // Sparks need their own calmer setting, since the one made by wisp or body would otherwise still
  // hold.
  m.fire(fire, { wild: 0.2, glow: 0.5, bright: 1.3 });
  // Sparks rise in even steps, from 0.3 up to 1.175 with eight of them and tall at 1.25. With
  // none, the loop and its division by sparks are skipped.
  for (let spark = 0; spark < sparks; spark++) {
    const angle = spark * 2.4;
    const at: Vector = [
      Math.cos(angle) * 0.3,
      0.3 + (spark / sparks) * tall * 0.8,
      Math.sin(angle) * m.some(0.42, 0.62),
    ];
    m.flame([at, plus(at, [0, 0.05, 0])], [m.some(0.016, 0.03), 0.006]);
  }
  const crown = kind === "wisp" ? 0.66 : 0.6;
  adorn(m, recipe, { head: { at: [0, crown, 0], size: 0.3 }, back: [0.1, crown, 0] });
  return m;
}
