// Snakes and their kin: a long body, coiled or in waves, with any head of the kit, arms, a hood, or feathers.

import { lit, shaded, tones } from "../kit/colours";
import { LOOK, type Look } from "../kit/look";
import { type HeadPiece, putOn } from "../kit/pieces";
import type { Paint } from "../sculptor/materials";
import {
  along,
  BOTH,
  between,
  curveThrough,
  length,
  minus,
  plus,
  times,
  unit,
  upTo,
  type Vector,
} from "../sculptor/maths";
import { Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

/**
 * Shapes a snake along one of the curves in ROADS, picked by pose, and returns its Model. serpent
 * samples that curve into path and makes width to go with it; body details, extras, further necks
 * and adornments find their places by an index into path, counted from the tail. A chain takes the
 * place of the body when links is set, while extras and heads are added in either case. Paint is
 * chosen anew before the pieces, since whatever ran earlier has left its own.
 */
const SERPENT = {
  seed: 27,
  /** scales, belly and eyes */
  colours: "jade sand sun",
  skin: "scales",
  face: ["viper"] as HeadPiece[],
  /** further heads on necks of their own */
  others: [] as HeadPiece[][],
  head: 0.2,
  fat: 1,
  pose: "coil" as keyof typeof ROADS,
  /** skin that spreads at the neck */
  hood: 0,
  /** a pair of clawed arms below the neck */
  arms: false,
  /** feathers or spines along the back */
  plumes: null as Paint | null,
  marks: null as "rings" | "diamonds" | null,
  rattle: false,
  /** it is a chain */
  links: null as Paint | null,
  /** shirts, one over the other */
  shirts: null as Paint | null,
};

/**
 * turns is an angle in radians, not a count of rounds: 8.6 winds about 1.4 times. Over 15 points
 * the radius shrinks by 0.24 while the height climbs from 0.13 to 0.47, so the inner coil lies
 * higher.
 */
const spiral = (turns: number, wide: number): Vector[] =>
  Array.from({ length: 15 }, (_, step): Vector => {
    const share = step / 14;
    const angle = share * turns + 2;
    const far = wide - 0.24 * share;
    return [0.12 + Math.cos(angle) * far, 0.13 + share * 0.34, Math.sin(angle) * far * 0.92];
  });

/** From the tip of the tail to the head. */
const ROADS = {
  coil: [...spiral(8.6, 0.6), [0.3, 0.62, 0.06], [0.1, 0.92, 0], [-0.08, 1.22, 0], [-0.3, 1.38, 0]],
  /** ready to strike */
  strike: [
    ...spiral(8.6, 0.6),
    [0.34, 0.6, 0.04],
    [0.46, 0.9, 0],
    [0.2, 1.14, 0],
    [-0.2, 1.06, 0],
    [-0.52, 0.98, 0],
  ],
  /** loops that rise out of the ground or the water */
  loops: [
    [1.0, 0.5, -0.1],
    [0.94, 0.26, -0.08],
    [0.84, -0.12, 0],
    [0.66, 0.2, 0.04],
    [0.46, 0.42, 0.04],
    [0.26, 0.16, 0.04],
    [0.12, -0.14, 0.02],
    [-0.04, 0.26, 0],
    [-0.12, 0.74, 0],
    [-0.1, 1.12, 0],
    [-0.36, 1.28, 0],
  ],
  /** winds along the ground */
  slither: [
    [0.62, 0.06, 0.5],
    [0.84, 0.09, 0.16],
    [0.56, 0.12, -0.1],
    [0.26, 0.13, 0.2],
    [0.42, 0.14, 0.6],
    [0.02, 0.15, 0.62],
    [-0.14, 0.16, 0.22],
    [-0.06, 0.26, -0.02],
    [-0.24, 0.56, 0],
    [-0.46, 0.66, 0],
  ],
  /** nearly done with itself */
  ring: Array.from({ length: 15 }, (_, step): Vector => {
    // 5.9 radians stop short of the 6.28 of a full round, which leaves a gap between head and
    // tail; z drifts by 0.1, so the two ends are not in one plane.
    const angle = 1.95 + (step / 14) * 5.9;
    return [Math.cos(angle) * 0.74, 0.92 + Math.sin(angle) * 0.74, (step / 14) * 0.1 - 0.05];
  }) /** winds itself round something upright */,
  climb: [
    ...Array.from({ length: 17 }, (_, step): Vector => {
      const angle = 0.9 + step * 0.72;
      const far = 0.3 + 0.1 * Math.sin((step / 16) * Math.PI);
      return [Math.cos(angle) * far, 0.14 + step * 0.1, Math.sin(angle) * far];
    }),
    [-0.42, 1.86, 0.1],
    [-0.72, 1.74, 0.04],
  ],
  /** goes all the way round, and comes back from the other side */
  horizon: [
    ...Array.from({ length: 15 }, (_, step): Vector => {
      const angle = 2.5 - step * 0.42;
      // The square keeps the wave from dipping: the height stays between 0.12 and 0.32.
      return [Math.cos(angle) * 1.1, 0.12 + 0.2 * Math.sin(step * 2.1) ** 2, Math.sin(angle) * 0.95];
    }),
    [-0.98, 0.42, 0.2],
    [-0.84, 0.9, 0.3],
    [-0.94, 1.24, 0.34],
    [-1.2, 1.28, 0.36],
  ],
  /** looks out of a hole */
  peek: [
    [0.4, 0.24, 0],
    [0, 0.24, 0],
    [-0.4, 0.24, 0],
    [-0.72, 0.3, 0],
    [-0.86, 0.56, 0],
    [-0.8, 0.9, 0],
    [-1.0, 1.12, 0],
  ],
  /** stands on the end of its tail */
  tower: [
    [0.62, 0.1, 0.3],
    [0.4, 0.1, 0.5],
    [0.02, 0.12, 0.36],
    [-0.1, 0.14, 0],
    [0.22, 0.24, -0.1],
    [0.36, 0.62, 0],
    [0.04, 0.96, 0.04],
    [0.16, 1.34, 0],
    [-0.06, 1.66, 0],
    [-0.34, 1.72, 0],
  ],
} satisfies Record<string, Vector[]>;

/** The recipe, and what follows from it. */
type Serpent = typeof SERPENT & {
  hide: Paint;
  main: string;
  second: string;
  /**
   * Holds STEPS + 1 points: index 0 is the tip of the tail, index STEPS the end where the head
   * sits.
   */
  path: Vector[];
  /**
   * Radius of the body at an index of path, with fat already in it.
   */
  width: (step: number) => number;
};

/**
 * Pieces along the body, and the scale for indices into path: 0.78 of the way is index 34. Fixed
 * strides, such as the two steps between shirts, cover less of the body when this rises.
 */
const STEPS = 44;

/** One link lies in the next, and every second one stands. */
function chainOf(m: Model, links: Paint, pose: keyof typeof ROADS) {
  m.part(links, 0.004);
  const path = curveThrough(ROADS[pose], 400);
  let last = path[0];
  let link = 0;
  for (const [step, at] of path.entries()) {
    // The first point has distance 0 and is skipped, so no link is centred on the tip. That also
    // keeps step - 6 from going under 0, as long as samples lie closer than about 0.03.
    if (length(minus(at, last)) < 0.19) continue;
    last = at;
    const flat = link++ % 2 === 0;
    m.place(at, upTo(minus(path[Math.min(400, step + 6)], path[step - 6])), 1, () => {
      const corner = (x: number, y: number): Vector => (flat ? [x, y, 0] : [0, y, x]);
      // Nine points for eight turns: the last repeats the first and closes the ring. A half length
      // of 0.145, with links about 0.19 apart, makes neighbours reach into each other.
      const ring = Array.from({ length: 9 }, (_, turn) => {
        const angle = (turn / 8) * 2 * Math.PI;
        return corner(Math.cos(angle) * 0.085, Math.sin(angle) * 0.145);
      });
      m.tube(ring, 0.036, 16);
    });
  }
}

function body(m: Model, { hide, fat, pose, path, marks, second, width, main, rattle }: Serpent) {
  // The radii must match those behind width in serpent; marks, plates and plumes are set by width
  // and would sink in or float otherwise.
  m.part(hide, 0.02).tube(
    ROADS[pose],
    [0.012, 0.08, 0.13, 0.16, 0.17, 0.165, 0.15, 0.125, 0.11].map((radius) => radius * fat),
    STEPS,
  );
  if (marks) {
    for (let mark = 3; mark < STEPS; mark += marks === "rings" ? 3 : 2) {
      const size = width(mark) * (marks === "rings" ? 1.25 : 0.6);
      const at = plus(path[mark], marks === "rings" ? [0, 0, 0] : [0, width(mark) * 0.8, width(mark) * 0.3]);
      // Rings fall on 3, 6, 9 and so on, so 12, 24 and 36 take the second colour. Diamonds fall on
      // odd steps, never divisible by 4, and keep the shaded one.
      m.spray(
        at,
        marks === "rings" ? [size * 0.5, size, size] : size,
        mark % 4 ? shaded(main, 0.7) : second,
        1,
      );
    }
  }
  // Plates on what faces ahead of the raised part.
  m.part({ is: "horn", colour: lit(second, 0.2), scale: 9 }, 0.01);
  for (let plate = Math.round(STEPS * 0.78); plate < STEPS - 1; plate++) {
    const way = unit(minus(path[plate + 1], path[plate - 1]));
    const wide = width(plate);
    // The offset is the direction of travel turned a quarter in x and y: where the body climbs
    // straight up it points to negative x, the way the head looks.
    m.blob(
      plus(path[plate], [-way[1] * wide * 0.62, way[0] * wide * 0.62, 0]),
      [wide * 0.56, 0.034, wide * 0.7],
      { turn: [0, 0, Math.atan2(-way[0], way[1])] },
    );
  }
  if (!rattle) return;
  m.part("horn #e8d8a8", 0.004);
  for (let bead = 0; bead < 5; bead++)
    m.ball(plus(path[0], [0.02 + bead * 0.04, bead * 0.07, 0.02]), 0.062 - bead * 0.007);
}

function extras(m: Model, { shirts, hood, arms, plumes, hide, path, width, second }: Serpent) {
  if (hood) {
    const nape = path[Math.round(STEPS * 0.93)];
    // hood is switch and width in one: 0 leaves it out, and 0.5 halves the spread to 0.16 without
    // making it lower.
    m.part(hide, 0.05).blob(plus(nape, [0.02, 0, 0]), [0.08, 0.3, 0.32 * hood], { turn: [0, 0, 0.3] });
    for (const side of BOTH)
      m.spray(plus(nape, [0.02, 0.04, side * 0.18 * hood]), [0.2, 0.1, 0.07], second, 1);
  }
  if (arms) {
    for (const side of BOTH) {
      const root = plus(path[Math.round(STEPS * 0.9)], [-0.04, -0.02, side * 0.12]);
      const elbow = plus(root, [0.0, -0.16, side * 0.2]);
      const hand = plus(elbow, [-0.3, side > 0 ? -0.02 : 0.1, side * 0.02]);
      m.part(hide, 0.04).limb(root, elbow, 0.095, 0.07).limb(elbow, hand, 0.066, 0.055).ball(hand, 0.07);
      m.part("horn #241c20", 0.004);
      for (const toe of [-1, 0, 1])
        m.limb(plus(hand, [-0.05, 0, toe * 0.045]), plus(hand, [-0.15, -0.06, toe * 0.06]), 0.026, 0.003);
    }
  }
  if (shirts) {
    for (let shirt = 0; shirt < 7; shirt++) {
      const at = Math.round(STEPS * 0.56) + shirt * 2;
      const way = unit(minus(path[at + 1], path[at - 1]));
      m.part(shirts, 0.02);
      m.place(path[at], upTo(way), 1, () => {
        const wide = width(at);
        m.cone([0, 0, 0], 0.07, wide * 1.55, wide * 1.1, { round: 0.02 });
        // Eleven steps of 0.571 make 6.28, one full round, so the folds are spaced evenly along
        // the wide lower rim.
        for (let fold = 0; fold < 11; fold++)
          m.ball([Math.cos(fold * 0.571) * wide * 1.55, -0.07, Math.sin(fold * 0.571) * wide * 1.55], 0.035);
      });
    }
  }
  if (!plumes) return;
  m.part(plumes, 0.004);
  for (let quill = Math.round(STEPS * 0.45); quill < STEPS - 1; quill++) {
    const way = unit(minus(path[quill + 1], path[quill - 1]));
    // Points away from the side that carries the plates. The extra 0.2 tips it upwards, and still
    // gives a direction where the body runs straight along z and both other parts are 0.
    const out = unit([way[1], -way[0] + 0.2, 0]);
    const root = plus(path[quill], times(out, width(quill) * 0.8));
    for (const side of BOTH)
      m.leaf(root, plus(root, plus(times(out, 0.22), [0, 0, side * 0.1])), 0.05, {
        thick: 0.012,
        face: [0, 0.4, side],
      });
  }
}

export function serpent(given: Partial<typeof SERPENT> & Adorned) {
  const recipe = { ...SERPENT, ...given };
  const { main, second, glow } = tones(recipe.colours);
  const { pose, head, fat } = recipe;
  const m = new Model(recipe.seed);
  const path = curveThrough(ROADS[pose], STEPS);
  // Reads the nine radii by share of the length: index 22 is halfway and gives the fifth, 0.17,
  // times fat.
  const width = (step: number) =>
    along([0.012, 0.08, 0.13, 0.16, 0.17, 0.165, 0.15, 0.125, 0.11], step / STEPS) * fat;
  const hide = { is: recipe.skin, colour: main, under: second, scale: 15 };
  const look: Serpent = { ...recipe, hide, main, second, path, width };
  // A chain goes without marks, plates and rattle, as those are made in body.
  if (recipe.links) chainOf(m, recipe.links, pose);
  else body(m, look);
  extras(m, look);
  const made: Look = {
    ...LOOK,
    skin: { is: recipe.skin, colour: main, scale: 13 },
    eyes: `glow ${glow}`,
    glow,
    belly: second,
    accent: second,
    ...recipe.look,
  };
  const end = path[STEPS];
  // The offsets grow with head, so a larger one keeps its seat on the neck: at 0.2 it moves 0.06
  // forward and 0.05 up. adorn gets the same place.
  const place = { at: plus(end, [-head * 0.3, head * 0.25, 0]), turn: [0, 0, 0.1], size: head };
  const put = (pieces: HeadPiece[]) => () => {
    for (const piece of pieces) putOn(m, made, piece);
  };
  m.place(place.at, place.turn, head, put(recipe.face));
  for (const [index, other] of recipe.others.entries()) {
    const side = index % 2 ? -1 : 1;
    const rank = Math.floor(index / 2);
    const neck = path[Math.round(STEPS * 0.78)];
    // Heads alternate sides and each later pair goes further out. Measured from the end of path,
    // index 0 lands at [0.12, -0.2, 0.42], index 1 at [0.12, 0.1, -0.42] and index 2 at [0.32,
    // 0.1, 0.54].
    const tip = plus(end, [
      0.12 + rank * 0.2,
      0.1 - (side > 0 ? 0.3 : 0) + rank * 0.3,
      side * (0.42 + rank * 0.12),
    ]);
    m.part(hide, 0.06).tube(
      [neck, plus(between(neck, tip, 0.55), [0.16, 0.04, side * 0.06]), tip],
      [0.13 * fat, 0.115 * fat, 0.1 * fat],
      9,
    );
    m.place(plus(tip, [-head * 0.3, head * 0.25, 0]), [0, side * 0.3, 0.1], head * 0.94, put(other));
  }
  adorn(
    m,
    { ...recipe, look: made },
    { head: place, back: plus(path[Math.round(STEPS * 0.86)], [0.08, 0, 0]) },
  );
  return m;
}
