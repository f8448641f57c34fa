// Slimes: clear jelly around what it has eaten.

import { tones } from "../kit/colours";
import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH, plus } from "../sculptor/maths";
import { Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

const SLIME = {
  seed: 25,
  /** jelly, its depths, and eyes */
  colours: "#58b83e #174a26 #f4ffb0",
  form: "drop" as keyof typeof FORMS,
  /** what it has eaten can still be seen */
  meal: true,
  bubbles: 9,
};

/** The recipe, and what follows from it. */
type Slime = typeof SLIME & { jelly: string; deep: string; eyes: Paint };

/** How the jelly stands. The face sits at the same place in all of them. */
const FORMS = {
  drop(m: Model) {
    m.blob([0, 0.36, 0], [0.58, 0.4, 0.52])
      .blob([-0.06, 0.66, 0], [0.4, 0.32, 0.38])
      .blob([0.04, 0.92, 0], [0.2, 0.16, 0.2]);
    puddle(m, 0.6);
  },
  /** it takes the form of the corridor */
  cube(m: Model) {
    m.box([0.02, 0.56, 0], [0.46, 0.54, 0.46], { round: 0.1 });
    puddle(m, 0.5);
  },
  /** round, and about to leap */
  ball(m: Model) {
    m.blob([0, 0.56, 0], [0.5, 0.46, 0.48]).blob([0, 0.16, 0], [0.36, 0.12, 0.34]);
  },
  /** it lies low and looks up */
  puddle(m: Model) {
    m.blob([0.1, 0.08, 0], [0.8, 0.11, 0.66]).blob([-0.1, 0.42, 0], [0.42, 0.46, 0.4]);
    puddle(m, 0.8);
  },
  /** arms that reach out of it */
  reach(m: Model) {
    FORMS.drop(m);
    for (const side of BOTH) {
      // The hands are not level: side * 0.1 puts one at 0.82 and the other at 0.62.
      const hand: Vector = [-0.52, 0.72 + side * 0.1, side * 0.72];
      m.tube([[0, 0.5, side * 0.34], [-0.12, 0.54, side * 0.64], hand], [0.17, 0.12, 0.13], 8);
      for (const finger of [-1, 0, 1]) m.limb(hand, plus(hand, [-0.17, -0.04, finger * 0.1]), 0.06, 0.035);
    }
  },
  /** a pillar with drops that never fall */
  tower(m: Model) {
    m.tube(
      [
        [0, 0.2, 0],
        [0, 0.62, 0],
        [0.02, 1.1, 0],
        [0.12, 1.42, 0],
      ],
      [0.42, 0.36, 0.28, 0.1],
      9,
    );
    puddle(m, 0.46);
    // Each drop is a limb that swells from 0.06 to 0.085 on its way down. The first runs from
    // [0.24, 1.04, 0.16] to [0.3, 0.82, 0.2], so its upper end is drawn in towards the pillar.
    for (const [x, y, z] of [
      [0.3, 0.9, 0.2],
      [0.1, 0.7, 0.4],
      [0.34, 0.6, -0.1],
    ])
      m.limb([x * 0.8, y + 0.14, z * 0.8], [x, y - 0.08, z], 0.06, 0.085);
  },
};

/**
 * Rings the foot of a form with eleven small blobs at the distance far. Eleven steps of 0.57 make
 * 6.27, just under a full turn, so another count needs another step to close the ring.
 */
function puddle(m: Model, far: number) {
  for (let foot = 0; foot < 11; foot++) {
    const angle = foot * 0.57 + 0.2;
    m.blob(
      [Math.cos(angle) * far, 0.07, Math.sin(angle) * far * 0.9],
      [m.some(0.14, 0.24), m.some(0.06, 0.12), m.some(0.13, 0.2)],
    );
  }
}

/**
 * The forms never open a part themselves, so the jelly part must be open before FORMS[form] runs.
 * Bubbles and hollows then go into that same part.
 */
function jellyBody(m: Model, { jelly, deep, bubbles, form }: Slime) {
  m.part({ is: "slime", colour: jelly, under: deep, dark: deep, patchy: 0.9 }, form === "cube" ? 0.05 : 0.13);
  FORMS[form](m);
  m.melt(0.02);
  // Steps of 2.4 radians scatter the bubbles around the body, and the remainder by five staggers
  // their heights: bubble 7 sits at 0.24 + 0.14 = 0.38.
  for (let bubble = 0; bubble < bubbles; bubble++) {
    const angle = bubble * 2.4;
    m.ball([Math.cos(angle) * 0.48, 0.24 + 0.07 * (bubble % 5), Math.sin(angle) * 0.45], m.some(0.03, 0.06));
  }
  m.blob([-0.52, 0.4, 0], [0.24, 0.11, 0.27], { carve: true, melt: 0.06 });
  // These sockets match the eyes that face() sets at the same height, with the same turn and
  // nearly the same z. Move both together, or the eyes leave their hollows.
  for (const side of BOTH) {
    m.blob([-0.42, 0.7, side * 0.16], [0.12, 0.09, 0.1], {
      carve: true,
      melt: 0.04,
      turn: [side * 0.4, 0, 0],
    });
  }
  m.spray([-0.4, 0.4, 0], [0.3, 0.16, 0.34], deep, 0.9);
}

function face(m: Model, { jelly, eyes }: Slime) {
  m.part(eyes, 0.004);
  for (const side of BOTH)
    m.blob([-0.36, 0.7, side * 0.155], [0.05, 0.055, 0.07], { turn: [side * 0.4, 0, 0] });
  m.part("void", 0.004);
  // The 0.022 is not multiplied by side, so both pupils shift the same way, to z 0.177 and -0.133,
  // and the slime looks aside.
  for (const side of BOTH) m.ball([-0.395, 0.69, side * 0.155 + 0.022], 0.03);
  m.part({ is: "slime", colour: jelly }, 0.01);
  // Odd drops hang 0.05 lower. The mask gives 1 for -3 and -1 too, where a remainder would give -1
  // and pull those two up instead.
  for (let drop = -3; drop <= 3; drop++) {
    m.limb(
      [-0.53 + Math.abs(drop) * 0.03, 0.5 - Math.abs(drop) * 0.012, drop * 0.07],
      [-0.54 + Math.abs(drop) * 0.03, 0.42 - 0.05 * (drop & 1), drop * 0.07],
      0.026,
      0.008,
    );
  }
}

function lastMeal(m: Model, { meal }: Slime) {
  if (!meal) return;
  m.part("bone", 0.01);
  m.place([0.2, 0.66, 0.4], [0.5, 0.5, 0.4], 1, () =>
    m
      .limb([-0.13, 0, 0], [0.13, 0, 0], 0.026)
      .ball([-0.15, 0.025, 0], 0.036)
      .ball([-0.15, -0.025, 0], 0.036)
      .ball([0.15, 0.025, 0], 0.036)
      .ball([0.15, -0.025, 0], 0.036),
  );
  m.place([0.02, 0.22, 0.52], [0, -0.4, 0.3], 0.12, () => {
    // Written at nearly unit size and shrunk by the 0.12 of place: the radius 0.95 ends up as
    // 0.114. The hollows are cut inside the same callback so that they shrink along with it.
    m.blob([0.1, 0.2, 0], [0.95, 0.86, 0.8]).blob([-0.5, -0.3, 0], [0.45, 0.45, 0.5]);
    for (const side of BOTH)
      m.blob([-0.82, 0.02, side * 0.34], [0.32, 0.26, 0.25], { carve: true, melt: 0.05 });
  });
  m.part("steel", 0.002).plate(
    [0.34, 0.98, -0.1],
    [
      [-0.035, -0.3],
      [-0.035, 0.2],
      [0, 0.3],
      [0.035, 0.2],
      [0.035, -0.3],
    ],
    { thick: 0.014, bevel: 0.04, turn: [0.1, 0.6, -0.5] },
  );
  m.part("gold", 0.01).limb([0.38, 0.78, -0.2], [0.26, 0.72, 0.02], 0.022);
}

export function slime(given: Partial<typeof SLIME> & Adorned) {
  const recipe = { ...SLIME, ...given };
  const { main, second, glow } = tones(recipe.colours);
  const m = new Model(recipe.seed);
  const look: Slime = { ...recipe, jelly: main, deep: second, eyes: `glow ${glow}` };
  jellyBody(m, look);
  face(m, look);
  lastMeal(m, look);
  // The height that adorn is given for the head. Reach shares the 0.86 of drop because it is built
  // on it; a new form gets 0.78 unless it is named here.
  const crown =
    recipe.form === "tower" ? 1.16 : recipe.form === "drop" || recipe.form === "reach" ? 0.86 : 0.78;
  adorn(m, recipe, {
    head: { at: [0.03, crown, 0], size: 0.24 },
    back: [0.2, 0.8, 0],
    saddle: [0.04, crown + 0.1, 0],
  });
  return m;
}
