// Heads of birds, for birds and for whoever else has one. Radius 1 at the origin, looking to the left. look.skin is the
// plumage, look.belly the colour of cheeks and throat, look.horn that of the beak.

import { BOTH, plus, type Vector } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import type { Look } from "./look";

/**
 * The usual head, which each bird below changes in a few places. The casts widen the types:
 * without them `crest` would allow nothing but null.
 */
const BEAK = {
  skull: [0.88, 0.8, 0.76] as Vector,
  /** how far the beak stands out, how thick it is, and how far its tip bends down */
  long: 0.8,
  thick: 0.34,
  hook: 0.45,
  open: 0,
  eye: 0.19,
  /** nothing looks out of its eyes */
  hollow: false,
  brow: 1,
  crest: null as keyof typeof CRESTS | null,
  tall: 1,
  /** a flat disc around the eyes, as owls have it */
  disc: false,
  /** red skin that hangs below the beak */
  wattle: 0,
};

type Beak = typeof BEAK;

const CRESTS = {
  /** feathers that lie back */
  plumes(m: Model, look: Look, tall: number) {
    m.part(look.mane ?? look.skin, 0.01);
    // Quill 0 stands in the middle, and the others go by turns to either side, each farther out,
    // farther back and lower than the one before.
    for (let quill = 0; quill < 7; quill++) {
      const lean = quill * 0.16;
      m.leaf(
        [0.1 + lean, 0.7, 0],
        [0.55 + lean * 1.6, (1.7 - lean * 0.6) * tall, (quill % 2 ? 0.1 : -0.1) * quill],
        0.14,
        { thick: 0.04 },
      );
    }
  },
  comb(m: Model, look: Look, tall: number) {
    m.part({ is: "hide", colour: look.accent }, 0.06);
    // Five teeth from front to back, the middle one highest: with `tall` at 1 it ends at 1.35 and
    // the outer two at 1.15.
    for (let tooth = 0; tooth < 5; tooth++) {
      const x = -0.6 + tooth * 0.3;
      m.limb([x * 0.8, 0.6, 0], [x, 0.85 + tall * (0.5 - Math.abs(tooth - 2) * 0.1), 0], 0.16, 0.12);
    }
  },
  tufts(m: Model, look: Look, tall: number) {
    m.part(look.skin, 0.03);
    for (const side of BOTH) {
      m.leaf([-0.35, 0.5, side * 0.45], [0.05, 1.35 * tall, side * 1.0], 0.2, {
        thick: 0.07,
        face: [-1, 0, 0.3],
      });
    }
  },
  /** thin stalks with eyes, like those of a peacock */
  stalks(m: Model, look: Look, tall: number) {
    for (let stalk = -2; stalk <= 2; stalk++) {
      const tip: Vector = [0.25, 1.75 * tall - Math.abs(stalk) * 0.1, stalk * 0.34];
      // Each stalk begins two parts, horn and then gem, so both must be named inside the loop.
      m.part("horn #3a4a5a", 0.01).limb([0.05, 0.7, stalk * 0.06], tip, 0.04, 0.03);
      m.part({ is: "gem", colour: look.glow, glow: 0.4 }, 0.01).ball(tip, 0.13);
    }
  },
};

function beak(m: Model, look: Look, { long, thick, hook, open, wattle }: Beak) {
  const root: Vector = [-0.6, 0.02, 0];
  m.part(look.horn ?? "horn #e8a030", 0.04);
  // The upper half thins from `thick` at the root to a point, and the last two places sink with
  // `hook`. An eagle's tip ends 0.62 below the root; the negative hook of a duck lifts it by 0.1
  // instead.
  m.tube(
    [
      root,
      plus(root, [-long * 0.62, 0.04, 0]),
      plus(root, [-long, -hook * 0.3, 0]),
      plus(root, [-long * 0.98, -hook, 0]),
    ],
    [thick, thick * 0.72, thick * 0.4, 0.015],
    12,
  );
  // The lower half is shorter, 0.74 of `long`, so the hook reaches over it. `open` lowers its tip
  // and leaves the root in place, as a jaw would.
  m.limb(
    plus(root, [0, -thick * 0.55, 0]),
    plus(root, [-long * 0.74, -thick * 0.7 - open, 0]),
    thick * 0.6,
    0.03,
  );
  for (const side of BOTH)
    m.spray(plus(root, [-long * 0.22, thick * 0.35, side * thick * 0.6]), 0.1, "#20141a", 0.9);
  if (!wattle) return;
  m.part({ is: "hide", colour: look.accent }, 0.05);
  for (const side of BOTH) m.limb([-0.8, -0.35, side * 0.14], [-0.85, -0.4 - wattle, side * 0.2], 0.1, 0.16);
}

function beaked(m: Model, look: Look, shape: Beak) {
  const { hollow, skull, eye, brow, disc, crest, tall } = shape;
  m.part(look.skin, 0.12).blob([0, 0.1, 0], skull);
  // Everything about the eyes is placed through this. With a disc they move forward and closer
  // together, 0.36 from the middle instead of 0.56, and so look ahead rather than sideways.
  const at = (side: number): Vector => (disc ? [-0.74, 0.2, side * 0.36] : [-0.5, 0.24, side * 0.56]);
  if (disc) {
    m.part({ is: "feather", colour: look.belly ?? "#f0e4cc" }, 0.05);
    for (const side of BOTH)
      m.blob([-0.56, 0.16, side * 0.36], [0.2, 0.48, 0.44], { turn: [0, side * -0.3, 0] });
  } else {
    m.spray([-0.4, -0.4, 0], [0.6, 0.4, 0.8], look.belly ?? "#f0e4cc", 0.75);
  }
  for (const side of BOTH) m.spray(at(side), [0.34, 0.28, 0.28], "#140c12", 0.85);
  m.part(look.skin, 0.05);
  // With a brow of 0 the limbs would have no thickness, so they are left out, as for the duck.
  if (brow)
    for (const side of BOTH)
      m.limb([-0.82, 0.34, side * 0.2], [-0.36, 0.56, side * 0.6], 0.1 * brow, 0.13 * brow);
  beak(m, look, shape);
  // Must come after the beak, which leaves its own material set.
  m.part(look.eyes, 0.01);
  for (const side of BOTH) m.blob(at(side), [eye * 0.9, eye, eye]);
  // An eye of 0.19 has a pupil of 0.095; a hollow one gets 0.16, which leaves a thin rim of eye
  // around the dark. Hollow eyes also go without the white glint below.
  const pupil = eye * (hollow ? 0.84 : 0.5);
  m.part("void", 0.004);
  for (const side of BOTH)
    m.ball(plus(at(side), disc ? [-eye * 0.8, 0, 0] : [-eye * 0.6, 0, side * eye * 0.6]), pupil);
  m.part("glow #ffffff", 0.004);
  for (const side of hollow ? [] : BOTH)
    m.ball(plus(at(side), [-eye * 0.95, eye * 0.4, side * eye * (disc ? 0.2 : 0.45)]), eye * 0.2);
  if (crest) CRESTS[crest](m, look, tall);
}

/**
 * Makes a function that draws one bird. Later values win: `eye` is 0.19 in BEAK and 0.27 for the
 * owl, and a caller who passes 0.3 gets 0.3. The spread builds a new object, so no call changes
 * the defaults. `skull` is replaced as a whole, never merged axis by axis.
 */
const kind =
  (usual: Partial<Beak>) =>
  (m: Model, look: Look, own: Partial<Beak> = {}) =>
    beaked(m, look, { ...BEAK, ...usual, ...own });

export const eagle = kind({ hook: 0.62, thick: 0.38 });
export const raven = kind({ long: 0.95, thick: 0.32, hook: 0.16, brow: 0.6 });
export const gull = kind({ long: 0.85, thick: 0.24, hook: 0.22, brow: 0.5 });
/**
 * A caller may pass `crest: null` to get this head without its plumes.
 */
export const heron = kind({
  skull: [0.8, 0.62, 0.56],
  long: 1.7,
  thick: 0.22,
  hook: 0.05,
  crest: "plumes",
  brow: 0.5,
});
export const ibis = kind({ skull: [0.8, 0.66, 0.6], long: 1.7, thick: 0.2, hook: 0.95, brow: 0.4 });
export const owl = kind({
  skull: [0.92, 0.9, 1],
  long: 0.42,
  thick: 0.2,
  hook: 0.4,
  eye: 0.27,
  disc: true,
  crest: "tufts",
});
export const cock = kind({ long: 0.6, thick: 0.28, hook: 0.14, crest: "comb", wattle: 0.3, brow: 0.4 });
export const vulture = kind({ skull: [0.8, 0.66, 0.6], long: 0.95, thick: 0.3, hook: 0.6 });
/**
 * The one beak here that turns up at the tip, and the one head without brows.
 */
export const duck = kind({ long: 0.8, thick: 0.24, hook: -0.1, brow: 0 });
export const peacock = kind({
  skull: [0.76, 0.66, 0.6],
  long: 0.6,
  thick: 0.2,
  hook: 0.14,
  crest: "stalks",
  brow: 0.3,
});
