// What drifts: a bell of light, frills below it, and threads that sting.

import { lit, shaded, tones } from "../kit/colours";
import { LOOK } from "../kit/look";
import { BOTH, plus, type Vector } from "../sculptor/maths";
import { type FireColours, Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

/**
 * `wide`, `high` and `long` are factors on the built-in sizes. Zero threads, frills or spots
 * simply skip their loops, and null `bolts` means no lightning.
 */
const JELLYFISH = {
  seed: 34,
  /** bell, frills, and what shines in it */
  colours: "sky lilac white",
  /** width and height of the bell */
  wide: 1,
  high: 1,
  threads: 11,
  long: 1,
  frills: 4,
  /** shining spots on the bell */
  spots: 7,
  face: true,
  bolts: null as FireColours | null,
};

export function jellyfish(given: Partial<typeof JELLYFISH> & Adorned) {
  const recipe = { ...JELLYFISH, ...given };
  const { main, second, glow } = tones(recipe.colours);
  const { wide, high, threads, long, frills, spots, face, bolts } = recipe;
  const m = new Model(recipe.seed);
  const skin = { is: "slime", colour: main, under: shaded(main, 0.35), top: lit(main, 0.3), patchy: 0.5 };

  for (let thread = 0; thread < threads; thread++) {
    const angle = thread * 2.4;
    // Cycles through three distances from the middle, 0.18, 0.27 and 0.36 at normal width, so the
    // threads don't hang in a single ring.
    const far = 0.36 * wide * (0.5 + (0.5 * ((thread * 7) % 3)) / 2);
    // A point of the thread at height y. The sway moves it along x only, and the thread's number
    // shifts the wave so that neighbours don't bend in step.
    const at = (y: number, sway: number): Vector => [
      Math.cos(angle) * far + Math.sin(y * 6 + thread) * sway,
      y,
      Math.sin(angle) * far,
    ];
    // At normal length the threads end between 0.02 and 0.30. A `long` much above 1 can carry them
    // below zero.
    const low = 0.92 - long * m.some(0.62, 0.9);
    m.part({ is: "slime", colour: lit(main, 0.25) }, 0.004);
    m.tube(
      [at(0.95, 0), at(0.95 - (0.95 - low) * 0.35, 0.09), at(0.95 - (0.95 - low) * 0.7, 0.12), at(low, 0.14)],
      [0.03, 0.024, 0.018, 0.004],
      12,
    );
  }
  m.part({ is: "cloth", colour: second, soft: 0.4 }, 0.02);
  for (let frill = 0; frill < frills; frill++) {
    const angle = (frill / frills) * 2 * Math.PI + 0.5;
    for (let curl = 0; curl < 7; curl++) {
      // Seven shrinking lumps step down and swing to alternate sides, which gives the ruffled
      // edge.
      const x = Math.cos(angle) * 0.13 + (curl % 2 ? 0.07 : -0.05);
      m.blob(
        [x, 0.86 - curl * 0.085 * long, Math.sin(angle) * 0.13],
        [0.1 - curl * 0.008, 0.06, 0.09 - curl * 0.008],
      );
    }
  }
  m.part(skin, 0.04).blob([0, 1.0, 0], [0.52 * wide, 0.46 * high, 0.5 * wide]);
  // The bell starts as a solid ball. This hollows it from below, the box then cuts away what is
  // left underneath, and the ring of twelve small balls scallops the rim afterwards.
  m.blob([0, 0.72, 0], [0.44 * wide, 0.32, 0.42 * wide], { carve: true, melt: 0.05 });
  m.box([0, 0.56, 0], [1, 0.28, 1], { carve: true, melt: 0.02 });
  for (let lobe = 0; lobe < 12; lobe++) {
    const angle = (lobe / 12) * 2 * Math.PI;
    m.ball([Math.cos(angle) * 0.49 * wide, 0.86, Math.sin(angle) * 0.47 * wide], 0.085);
  }
  m.part({ is: "glow", colour: glow, glow: 0.9 }, 0.01);
  for (let spot = 0; spot < spots; spot++) {
    const angle = spot * 2.4 + 2;
    const up = 0.55 + (0.35 * ((spot * 5) % 4)) / 4;
    // Keeps each spot on a unit sphere before it is stretched to the radii of the bell, so it
    // stays near the surface at any width and height. The first spot has `up` 0.55 and `out` about
    // 0.84.
    const out = Math.sqrt(1 - up * up);
    m.ball(
      [Math.cos(angle) * out * 0.52 * wide, 1 + up * 0.45 * high, Math.sin(angle) * out * 0.5 * wide],
      0.038,
    );
  }
  if (face) {
    // The shift of 0.08 moves both eyes towards positive z, so the face is turned a little to that
    // side. Eyes and glints share this function and stay together.
    const at = (side: number): Vector => [-0.45 * wide, 1.02, side * 0.15 + 0.08];
    m.part("void", 0.004);
    for (const side of BOTH) m.blob(at(side), [0.06, 0.085, 0.055]);
    m.part("glow #ffffff", 0.004);
    for (const side of BOTH) m.ball(plus(at(side), [-0.05, 0.035, 0]), 0.02);
  }
  if (bolts) {
    m.fire(bolts, { wild: 0.2, soft: 0.3, bright: 1.5, glow: 0.5 });
    for (let bolt = 0; bolt < 4; bolt++) {
      // The radius is fixed at 0.4, so the bolts don't spread with `wide` as the threads do.
      const [x, z] = [Math.cos(bolt * 1.7) * 0.4, Math.sin(bolt * 1.7) * 0.4];
      m.flame(
        [
          [x, 0.8, z],
          [x * 1.3 + 0.07, 0.6, z],
          [x * 1.1 - 0.05, 0.46, z],
          [x * 1.6, 0.2, z],
        ],
        [0.028, 0.026, 0.006],
        { jagged: true },
      );
    }
  }
  const look = { ...LOOK, skin, glow, eyes: `glow ${glow}`, ...recipe.look };
  // The place for headwear widens with the bell, but its height and the point on the back are
  // fixed and ignore `high`.
  adorn(m, { ...recipe, look }, { head: { at: [0, 1.08, 0], size: 0.42 * wide }, back: [0.2, 1.1, 0] });
  return m;
}
