// Long bodies of many rings that lift their front: centipedes, caterpillars, grubs.

import { shaded, tones } from "../kit/colours";
import { LOOK } from "../kit/look";
import { BOTH, curveThrough, minus, plus, times, unit, type Vector } from "../sculptor/maths";
import { Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

const CRAWLER = {
  seed: 33,
  /** rings, legs and every second ring, eyes */
  colours: "rust amber sun",
  rings: 15,
  fat: 0.15,
  /** how high it lifts its head */
  rise: 1,
  legs: 0.3,
  /** spines or hairs on each ring */
  hairs: 0,
  jaws: 1,
  feelers: 1,
  eye: 0.055,
  /** the last ring grips, too */
  tongs: false,
};

/** From the end of the tail, around on the ground, and up to the head. */
const ROAD: Vector[] = [
  [0.5, 0.12, 0.62],
  [0.86, 0.13, 0.3],
  [0.72, 0.14, -0.16],
  [0.28, 0.16, -0.1],
  [0.02, 0.34, 0.12],
  [0.02, 0.74, 0.12],
  [-0.26, 0.98, 0.06],
];

export function crawler(given: Partial<typeof CRAWLER> & Adorned) {
  const recipe = { ...CRAWLER, ...given };
  const { main, second, glow } = tones(recipe.colours);
  const { rings, fat, rise, legs, hairs, jaws, feelers, eye, tongs } = recipe;
  const m = new Model(recipe.seed);
  const hard = { is: "hide", bump: 0.15, shine: 1, polish: 28, scale: 6 };
  // Rings alternate between these two skins. Long legs already show the second colour, so the odd
  // rings then take a darker main; with short legs or none, the stripes carry the second colour.
  const skins = [
    { ...hard, colour: main, under: shaded(main, 0.4) },
    { ...hard, colour: legs > 0.15 ? shaded(main, 0.22) : second },
  ];
  // Only points above 0.2 follow rise, measured from 0.16, so the loop on the ground stays put:
  // with rise 0.5 the top point goes from 0.98 to 0.16 + 0.82 * 0.5 = 0.57. The path is read from
  // index 0 to index rings, one point more than rings.
  const path = curveThrough(
    ROAD.map(([x, y, z]): Vector => [x, y > 0.2 ? 0.16 + (y - 0.16) * rise : y, z]),
    rings,
  );
  for (const [ring, at] of path.entries()) {
    const way = unit(minus(path[Math.min(rings, ring + 1)], path[Math.max(0, ring - 1)]));
    // The tail tapers over the first rings: with fat 0.15, ring 0 gets 0.0825, ring 2 about 0.116,
    // and from ring 4 on it is the full 0.15.
    const wide = fat * (0.55 + 0.45 * Math.min(1, ring / 4));
    // A level direction square to the way ahead, along which legs and hairs spread. Where the body
    // climbs straight up, both level parts of the way are about zero, and the 0.001 keeps unit
    // from getting a vector without length.
    const out = unit([way[2], 0, -way[0] - 0.001]);
    m.part(skins[ring % 2], 0.01).blob(at, [wide * 1.05, wide, wide * 1.05]);
    if (legs && ring > 0 && ring < rings) {
      m.part(`horn ${second}`, 0.008);
      for (const side of BOTH) {
        const root = plus(at, times(out, side * wide * 0.8));
        // Lifted rings hold their legs forward in the air; the others bend the knee up and set the
        // foot at height 0.
        const up = at[1] > 0.25;
        const knee = plus(root, plus(times(out, side * legs * 0.6), up ? [-0.06, 0.05, 0] : [0, 0.07, 0]));
        const foot: Vector = up
          ? plus(knee, plus(times(out, side * legs * 0.3), [-legs * 0.55, -0.04, 0]))
          : [knee[0] + out[0] * side * legs * 0.4, 0, knee[2] + out[2] * side * legs * 0.4];
        m.limb(root, knee, 0.035, 0.028).limb(knee, foot, 0.028, 0.005);
      }
    }
    if (!hairs) continue;
    m.part(`fur ${second}`, 0.006);
    for (let hair = -2; hair <= 2; hair++) {
      // Tips spread three times as far as roots, so the hairs fan out, and the middle one rises
      // highest: 0.3 times hairs against 0.2 at the edges.
      const tip = plus(at, plus(times(out, hair * 0.12), [0.04, hairs * (0.3 - Math.abs(hair) * 0.05), 0]));
      m.limb(plus(at, times(out, hair * 0.04)), tip, 0.03, 0.003);
    }
  }
  const head = plus(path[rings], [-0.1, 0.02, 0]);
  const size = fat * 1.3;
  m.part(skins[0], 0.03).blob(head, [size, size * 0.95, size * 1.05]);
  m.part(`horn ${shaded(second, 0.3)}`, 0.008);
  for (const side of BOTH) {
    // jaws changes how thick the pincers are, while their reach follows the size of the head. For
    // the feelers it is the other way round: the factor stretches them and the thickness is fixed.
    if (jaws) {
      m.tube(
        [
          plus(head, [-size * 0.6, -size * 0.4, side * size * 0.6]),
          plus(head, [-size * 1.5, -size * 0.7, side * size * 0.9]),
          plus(head, [-size * 1.75, -size * 1.3, side * size * 0.2]),
        ],
        [0.05 * jaws, 0.042 * jaws, 0.003],
        8,
      );
    }
    if (feelers) {
      m.tube(
        [
          plus(head, [-size * 0.5, size * 0.6, side * size * 0.4]),
          plus(head, [-0.3 * feelers, 0.3 * feelers, side * 0.16]),
          plus(head, [-0.52 * feelers, 0.24 * feelers, side * 0.3]),
        ],
        [0.024, 0.018, 0.006],
        10,
      );
    }
    if (tongs)
      m.tube(
        [
          path[0],
          plus(path[0], [-0.12, 0.08, side * 0.14 + 0.14]),
          plus(path[0], [-0.2, 0.06, side * 0.05 + 0.3]),
        ],
        [0.05, 0.04, 0.004],
      );
  }
  m.part({ is: "gem", colour: glow, glow: 0.3 }, 0.004);
  for (const side of BOTH) m.ball(plus(head, [-size * 0.62, size * 0.3, side * size * 0.62]), eye);
  m.part("glow #ffffff", 0.004);
  for (const side of BOTH)
    m.ball(plus(head, [-size * 0.62 - eye * 0.8, size * 0.3 + eye * 0.5, side * size * 0.62]), eye * 0.22);
  // The caller's look is spread last and so wins over the colours taken from the body.
  const look = { ...LOOK, skin: skins[0], belly: second, glow, eyes: `glow ${glow}`, ...recipe.look };
  adorn(
    m,
    { ...recipe, look },
    { head: { at: head, size }, back: [0.04, 0.56 * rise + 0.1, 0.1], saddle: [0.5, 0.3, -0.14] },
  );
  return m;
}
