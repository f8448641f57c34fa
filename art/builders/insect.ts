// Insects that fly: gnats, wasps, moths, dragonflies. What hangs behind, the wings, the legs and the mouth tell them apart.

import { lit, shaded, tones } from "../kit/colours";
import { tufts } from "../kit/fur";
import { LOOK } from "../kit/look";
import { type Cut, veined } from "../kit/veined-wings";
import type { Paint } from "../sculptor/materials";
import { BOTH, between, plus, times, type Vector } from "../sculptor/maths";
import { Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

/**
 * Defaults for a wasp-like body. Zero or null leaves out `sting`, `fur`, `covers`, `wings` and
 * `hind`; the same numbers set the size when they are positive. The casts let a recipe choose
 * other cuts, legs, mouths and feelers.
 */
const INSECT = {
  seed: 14,
  /** shell, stripes and eyes */
  colours: "soot amber red",
  /** the abdomen: its length, its girth, how far it hangs down, and how many rings it has */
  long: 0.6,
  fat: 0.2,
  droop: 0.8,
  rings: 6,
  /** a thin waist before it */
  waist: 0.1,
  /** it is thickest here: 0 at the waist, 1 at the end */
  swell: 0.35,
  sting: 0,
  lamp: false,
  /** fur on the chest, as thick as its number */
  fur: 0,
  wings: "clear" as Cut | null,
  hind: "clear" as Cut | null,
  span: 1,
  /** the colour of the wings, of their edge and of the eyes on them */
  wing: "#d4e0dc",
  edge: null as string | null,
  spot: null as string | null,
  /** hard covers over the wings, raised in flight, as long as their number */
  covers: 0,
  legs: "hanging" as keyof typeof LEGS,
  reach: 1,
  mouth: "jaws" as "jaws" | "needle" | "coil",
  feelers: "bent" as "bent" | "combs" | "whips" | "clubs",
  eyes: 1,
  /** how steeply it hangs in the air */
  pitch: 0.45,
};

/** The recipe, and what follows from it. */
type Insect = typeof INSECT & { shell: Paint; stripe: Paint; glow: string };

/** Knee and foot of each pair, from its root: forward, up and out. */
const LEGS = {
  hanging: [
    [
      [-0.2, -0.08, 0.2],
      [-0.26, -0.42, 0.14],
    ],
    [
      [0, -0.12, 0.24],
      [-0.02, -0.52, 0.2],
    ],
    [
      [0.2, -0.1, 0.22],
      [0.26, -0.56, 0.2],
    ],
  ],
  /** long threads with high knees */
  threads: [
    [
      [-0.26, 0.1, 0.3],
      [-0.42, -0.62, 0.34],
    ],
    [
      [-0.04, 0.14, 0.36],
      [-0.1, -0.84, 0.44],
    ],
    [
      [0.22, 0.12, 0.32],
      [0.36, -0.8, 0.36],
    ],
  ],
  /** arms that strike */
  sickles: [
    [
      [-0.24, -0.26, 0.2],
      [0.1, -0.44, 0.18],
    ],
    [
      [0.02, -0.1, 0.26],
      [-0.04, -0.54, 0.24],
    ],
    [
      [0.2, -0.08, 0.24],
      [0.3, -0.54, 0.22],
    ],
  ],
  /** hind legs that leap */
  springs: [
    [
      [-0.2, -0.1, 0.18],
      [-0.3, -0.36, 0.16],
    ],
    [
      [-0.02, -0.12, 0.22],
      [-0.08, -0.4, 0.2],
    ],
    [
      [0.5, 0.26, 0.24],
      [0.62, -0.5, 0.28],
    ],
  ],
} satisfies Record<string, [Vector, Vector][]>;

/** Rings from the waist to the end, each as [place, radius]. */
function ringsOf({ long, fat, droop, rings, waist, swell }: Insect): [Vector, number][] {
  // The walk starts behind the chest, further back the longer the waist is.
  let at: Vector = [0.14 + waist, -0.02, 0];
  return Array.from({ length: rings }, (_, ring) => {
    const share = (ring + 0.5) / rings;
    const angle = droop * share;
    const step = long / rings;
    // Each ring steps on from the one before, in a direction that grows steeper, so the abdomen
    // bends in a curve instead of hanging straight. With the defaults a step is 0.1 long and the
    // first ring lands near x 0.34, y -0.027.
    at = plus(at, [Math.cos(angle) * step, -Math.sin(angle) * step, 0]);
    // Climbs straight to 1 at `swell`, then falls off as a square. With the defaults the first
    // ring has share 0.083, bulge 0.24 and radius about 0.11; the last comes out almost the same,
    // and the rings between are thicker. A swell of 0 or 1 never divides by zero, because the
    // share stays strictly between them.
    const bulge = share < swell ? share / swell : 1 - ((share - swell) / (1 - swell)) ** 2;
    return [at, fat * (0.42 + 0.58 * Math.max(0, bulge))];
  });
}

/**
 * Needs at least one ring: the waist is drawn to the first and the sting grows from the last.
 */
function abdomen(m: Model, look: Insect) {
  const { shell, stripe, long, rings, droop, sting, lamp, glow } = look;
  const all = ringsOf(look);
  m.part(shell, 0.02).limb([0.1, 0, 0], all[0][0], 0.05, 0.06);
  for (const [ring, [at, wide]] of all.entries()) {
    // Must match the angle used in `ringsOf`, so that each flattened ball lies along the curve.
    // Its half length is 0.82 of a step, which makes neighbours overlap without gaps.
    const angle = (droop * (ring + 0.5)) / rings;
    // A lamp takes the last three rings and overrides their stripes; the others alternate,
    // starting with the shell.
    const shines = lamp && ring >= rings - 3;
    m.part(shines ? { is: "glow", colour: glow, glow: 1.25 } : ring % 2 ? stripe : shell, 0.01);
    m.blob(at, [(long / rings) * 0.82, wide, wide * 0.92], { turn: [0, 0, -angle] });
  }
  const [end, wide] = all[rings - 1];
  if (sting) {
    // Points a little more steeply down than the last ring. The sting starts inside that ring, at
    // 0.4 of its radius, so no gap shows at its root, and `sting` is measured from the ring's
    // centre.
    const way: Vector = [Math.cos(droop * 1.25), -Math.sin(droop * 1.25), 0];
    m.part("horn #1a1418", 0.004).limb(
      plus(end, times(way, wide * 0.4)),
      plus(end, times(way, sting)),
      0.045,
      0.002,
    );
  }
}

/**
 * With fur, a slightly larger ball in the second colour covers the shell before the tufts are set
 * on it. The `fur` number only lengthens the tufts; their count stays the same.
 */
function chest(m: Model, { shell, fur, second }: Insect & { second: string }) {
  m.part(shell, 0.03).blob([0, 0.02, 0], [0.19, 0.17, 0.16]);
  if (!fur) return;
  m.part({ is: "fur", colour: second, under: shaded(second, 0.4) }, 0.03).blob(
    [0, 0.03, 0],
    [0.2, 0.19, 0.18],
  );
  m.melt(0.012);
  tufts(m, [0, 0.03, 0], [0.19, 0.18, 0.17], {
    count: 70,
    flow: [0.8, -0.3, 0],
    lift: 0.35,
    length: 0.15 * fur,
    width: 0.045,
  });
}

function legPairs(m: Model, { shell, legs, reach }: Insect) {
  m.part(shell, 0.012);
  const thick = legs === "threads" ? 0.72 : 1;
  for (const side of BOTH) {
    for (const [pair, [bend, end]] of LEGS[legs].entries()) {
      // Mirrors a leg to its side and scales it by `reach`. Only the offsets are scaled, not the
      // root, so long legs stay attached to the chest.
      const out = ([x, y, z]: Vector): Vector => [x * reach, y * reach, side * z * reach];
      const root: Vector = [-0.08 + pair * 0.08, -0.1, side * 0.08];
      const knee = plus(root, out(bend));
      // Measured from the root like the knee, not from the knee, as the table gives both that way.
      const foot = plus(root, out(end));
      // Only the first pair strikes and only the last pair leaps; the other pairs in those sets
      // are ordinary legs of normal thickness.
      const strikes = legs === "sickles" && pair === 0;
      const springs = legs === "springs" && pair === 2;
      m.limb(root, knee, (springs ? 0.075 : strikes ? 0.06 : 0.036) * thick, 0.03 * thick).ball(
        knee,
        0.036 * thick,
      );
      if (strikes) {
        m.limb(knee, foot, 0.05, 0.012);
        // Five barbs sit between 0.15 and 0.77 of the way to the foot, leaving the point of the
        // sickle bare.
        for (let barb = 1; barb < 6; barb++) {
          const at = between(knee, foot, barb / 6.5);
          m.limb(at, plus(at, [0.09, -0.03, 0]), 0.016, 0.002);
        }
      } else {
        // The shin runs thick to 0.72 of its length, then a thin foot bends forward from there.
        const heel = between(knee, foot, 0.72);
        m.limb(knee, heel, 0.028 * thick, 0.02 * thick).limb(
          heel,
          plus(foot, [-0.05, 0, 0]),
          0.02 * thick,
          0.006,
        );
      }
    }
  }
}

/**
 * Works in the frame and with the shell material that `head` has set, so it must be called before
 * the mouth or the eyes change the material.
 */
function feelersOf(m: Model, { feelers }: Insect) {
  for (const side of BOTH) {
    const root: Vector = [-0.08, 0.1, side * 0.05];
    if (feelers === "bent") {
      m.tube(
        [root, plus(root, [-0.1, 0.2, side * 0.05]), plus(root, [-0.3, 0.16, side * 0.1])],
        [0.02, 0.018, 0.016],
      );
      continue;
    }
    const long = feelers === "whips" ? 1.5 : 1;
    const tip = plus(root, [-0.26 * long, 0.42 * long, side * 0.16]);
    const middle = plus(root, [-0.06, 0.26 * long, side * 0.06]);
    m.tube([root, middle, tip], [0.018, 0.014, feelers === "clubs" ? 0.014 : 0.005], 8);
    if (feelers === "clubs") m.ball(tip, 0.036);
    // The kind of feeler is tested in the loop condition, so other kinds draw no teeth. The teeth
    // are longest in the middle: 0.095 for the first and last, 0.16 for the third.
    for (let comb = 1; feelers === "combs" && comb < 6; comb++) {
      const at = between(middle, tip, comb / 6 - 0.12);
      const wide = 0.13 * Math.sin((comb / 6) * Math.PI) + 0.03;
      m.limb(at, plus(at, [wide, 0.04, 0]), 0.013, 0.004).limb(
        at,
        plus(at, [-wide, 0, side * 0.02]),
        0.013,
        0.004,
      );
    }
  }
}

function head(m: Model, look: Insect) {
  const { shell, mouth, eyes, glow } = look;
  // This frame lies inside the pitched body and turns back 0.7 of its pitch. At the default 0.45
  // the head is left tilted by only 0.135, so it looks ahead while the abdomen hangs.
  m.place([-0.26, 0.05, 0], [0, 0, look.pitch * 0.7], 1, () => {
    m.part(shell, 0.03).blob([0, 0, 0], [0.12, 0.13, 0.13]);
    m.melt(0.008);
    feelersOf(m, look);
    if (mouth === "jaws") {
      m.blob([-0.1, -0.07, 0], [0.07, 0.08, 0.09]);
      for (const side of BOTH) {
        m.tube(
          [
            [-0.13, -0.12, side * 0.07],
            [-0.24, -0.17, side * 0.09],
            [-0.25, -0.26, side * 0.01],
          ],
          [0.036, 0.03, 0.004],
        );
      }
    } else if (mouth === "needle") {
      m.limb([-0.1, -0.05, 0], [-0.2, -0.1, 0], 0.05, 0.03);
      m.part("horn #e0c890", 0.004).limb([-0.18, -0.09, 0], [-0.62, -0.24, 0], 0.032, 0.005);
    } else
      m.tube(
        [
          [-0.1, -0.08, 0],
          [-0.24, -0.2, 0],
          [-0.2, -0.32, 0],
          [-0.1, -0.3, 0],
          [-0.13, -0.24, 0],
        ],
        0.014,
        12,
      );
    m.part({ is: "gem", colour: glow, dark: shaded(glow, 0.5), glow: 0.22, patchy: 0.5 }, 0.004);
    for (const side of BOTH) m.blob([-0.05, 0.03, side * 0.1], [0.1 * eyes, 0.115 * eyes, 0.075 * eyes]);
    m.part("glow #ffffff", 0.002);
    // White glints sit on the upper front of the eyes. Their offsets grow with `eyes`, so they
    // move outwards with a larger eye instead of sinking into it.
    for (const side of BOTH)
      m.ball([-0.11 * eyes, 0.03 + 0.06 * eyes, side * (0.1 + 0.035 * eyes)], 0.018 * eyes);
  });
}

function wingPairs(m: Model, look: Insect) {
  const { wings, hind, span, edge, spot, covers, shell } = look;
  const paint = {
    skin: { is: "membrane", colour: look.wing, soft: 0.4, patchy: 0.15 },
    vein: `horn ${shaded(look.wing, 0.7)}`,
    edge,
    spot,
  };
  for (const side of [-1, 1]) {
    const root: Vector = [0.02, 0.14, side * 0.08];
    // The two sides are not mirror images. Wings on the negative z side stand up almost straight,
    // while those on the other side sweep back and out, so each has directions of its own.
    const far = side < 0;
    const rear: Vector = far ? [0.28, 0.86, -0.3] : [0.92, 0.3, 0.34];
    const front: Vector = far ? [-0.3, 1.04, -0.3] : [0.62, 0.86, 0.4];
    // The hind wing roots a little further back and has 0.74 of the span. Both pairs share colours
    // and differ in cut, and either can be left out by a null.
    if (hind)
      veined(m, plus(root, [0.08, -0.02, 0]), plus(root, times(rear, span * 0.74)), { ...paint, cut: hind });
    if (wings) veined(m, root, plus(root, times(front, span)), { ...paint, cut: wings });
    if (covers) {
      const tip = plus(root, times(far ? [-0.42, 0.5, -0.3] : [-0.02, 0.6, 0.5], covers));
      m.part(shell, 0.03).leaf(root, tip, 0.17 * covers, { thick: 0.05, face: [-0.5, 0.2, 0.8] });
    }
  }
}

/**
 * Derives the materials from the three colours, builds body and wings in two differently tilted
 * frames, and finally adorns the figure in the model's own frame.
 */
export function insect(given: Partial<typeof INSECT> & Adorned) {
  const recipe = { ...INSECT, ...given };
  const { main, second, glow } = tones(recipe.colours);
  const m = new Model(recipe.seed);
  const hard = { is: "horn", bump: 0.12, shine: 1.1, polish: 30, patchy: 0.4 };
  const shell = { ...hard, colour: main, top: lit(main, 0.12) };
  const look = { ...recipe, glow, shell, stripe: { ...hard, colour: second } };
  // A negative turn raises the head, which lies towards -x, and lowers the abdomen. All parts
  // inside are built as if the insect lay level around the origin.
  m.place([0, 0.9, 0], [0, 0, -recipe.pitch], 1, () => {
    abdomen(m, look);
    chest(m, { ...look, second });
    legPairs(m, look);
    head(m, look);
  });
  // The wings turn about the same point but take only 0.4 of the pitch, 0.18 by default, so they
  // don't tip back with the body.
  m.place([0, 0.9, 0], [0, 0, -recipe.pitch * 0.4], 1, () => wingPairs(m, look));
  const [ahead, up] = [Math.cos(recipe.pitch), Math.sin(recipe.pitch)];
  // Repeats by hand where `head` ends up, since `adorn` runs outside the tilted frame: the offset
  // (-0.26, 0.05) turned by the pitch and raised by 0.9. At the default pitch that is about
  // (-0.21, 1.06). Change it together with the position in `head`, or whatever is worn will float
  // beside the skull.
  const skull: Vector = [-0.26 * ahead + 0.05 * up, 0.9 + 0.26 * up + 0.05 * ahead, 0];
  const made = { ...LOOK, accent: second, glow, eyes: `glow ${glow}`, ...recipe.look };
  adorn(m, { ...recipe, look: made }, { head: { at: skull, size: 0.15 }, back: [0.1, 1, 0] });
  return m;
}
