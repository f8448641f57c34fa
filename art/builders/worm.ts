// Worms of the grave: rings of flesh that rise from broken earth around a mouth full of teeth.

import { lit, tones } from "../kit/colours";
import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { between, curveThrough, minus, plus, times, unit, upTo } from "../sculptor/maths";
import { Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

/**
 * Sculpts a worm along a curve: the path becomes a spine, and flesh rings, mouth and the points
 * for adornments are all placed by it. The broken earth and the grave goods stand at fixed places
 * instead. The spine must have points 0 to 15, because the rings stop at index 15 and the mouth
 * sits on it.
 */
const WORM = {
  seed: 6,
  /** flesh, gullet and light, where they are not named apart */
  colours: null as string | null,
  flesh: "hide #b0806c" as Paint,
  belly: "#e0b89a",
  gullet: "#8a1f2a",
  teeth: "tooth" as Paint,
  earth: "stone #5d5044" as Paint,
  grave: true,
  path: [
    [0.34, 0.06, 0],
    [0.42, 0.5, 0],
    [0.2, 1.0, 0],
    [-0.2, 1.08, 0.02],
    [-0.46, 0.86, 0.04],
  ] as Vector[],
  size: 1,
  glow: null as string | null,
};

/** The recipe, and what follows from it. */
type Worm = typeof WORM & { spine: Vector[] };

function rings(m: Model, { flesh, belly, size, spine }: Worm) {
  m.part(flesh, 0.05);
  for (const [index, at] of spine.entries()) {
    // The direction runs from the previous point to the next. At both ends the index is held
    // inside the spine, so the first ring uses points 0 and 1 and the last 14 and 15.
    const way = unit(minus(spine[Math.min(index + 1, 15)], spine[Math.max(0, index - 1)]));
    // The girth swings between 0.19 and 0.29 times size: about 0.28 at the foot, thinnest near
    // ring 8, and thickest again at the mouth.
    const swell = size * (0.24 + 0.05 * Math.sin(index * 0.45 + 1));
    m.place(at, upTo(way), 1, () => {
      m.cone([0, 0, 0], 0.03, swell * 0.86, swell * 0.9, { round: 0.045 });
    });
  }
  for (const at of spine) m.spray(plus(at, [-0.22, -0.14, 0]), 0.24, belly, 0.75);
}

function mouth(m: Model, { flesh, gullet, teeth, size, glow, spine }: Worm) {
  const mouth = spine[15];
  // Measured over the last two steps, so a small kink at the very end turns the mouth less. Inside
  // the placed block y points out of the throat and everything scales with size.
  const out = unit(minus(spine[15], spine[13]));
  m.place(mouth, upTo(out), size, () => {
    m.part(flesh, 0.05);
    m.ring([0, 0.12, 0], 0.27, 0.085);
    for (let lip = 0; lip < 5; lip++) {
      const angle = (lip / 5) * 2 * Math.PI + 0.3;
      const at = (far: number, y: number): Vector => [Math.cos(angle) * far, y, Math.sin(angle) * far];
      m.tube([at(0.26, 0.08), at(0.4, 0.22), at(0.36, 0.42)], [0.13, 0.1, 0.02], 6);
    }
    // The gullet shines faintly only when the worm has a light of its own, which line of thought
    // the glowing ball at the end follows too.
    m.part({ is: "hide", colour: gullet, glow: glow ? 0.4 : 0 }, 0.02).blob([0, 0.08, 0], [0.24, 0.09, 0.24]);
    m.part("void", 0.02).blob([0, 0.13, 0], [0.14, 0.06, 0.14]);
    m.part(teeth, 0.004);
    // Each row is a number of teeth, their distance from the middle and their length, with the
    // longer teeth outside.
    for (const [count, far, long] of [
      [15, 0.25, 0.16],
      [11, 0.17, 0.11],
    ]) {
      for (let tooth = 0; tooth < count; tooth++) {
        const angle = ((tooth + far) / count) * 2 * Math.PI;
        const at = (radius: number, y: number): Vector => [
          Math.cos(angle) * radius,
          y,
          Math.sin(angle) * radius,
        ];
        // Tips lean inward by 0.09, so the outer row closes from 0.25 to 0.16 and the inner one
        // from 0.17 to 0.08.
        m.limb(at(far, 0.13), at(far - 0.09, 0.13 + long), 0.026, 0.003);
      }
    }
    if (glow) m.part({ is: "glow", colour: glow }).blob([0, 0.15, 0], [0.08, 0.05, 0.08]);
  });
}

function brokenEarth(m: Model, { earth }: Worm) {
  if (!earth) return;
  m.part({ is: earth, top: "#4d5b34" }, 0.05);
  for (let clod = 0; clod < 15; clod++) {
    const angle = (clod / 15) * 2 * Math.PI;
    const far = m.some(0.32, 0.5);
    // The ring centres on x 0.34, the foot of the default path, and stays there for any other
    // path. It is a fifth narrower in z.
    const at: Vector = [0.34 + Math.cos(angle) * far, m.some(0.06, 0.13), Math.sin(angle) * far * 0.8];
    m.box(at, [m.some(0.08, 0.15), m.some(0.07, 0.14), m.some(0.08, 0.14)], {
      round: 0.03,
      turn: [m.some(0, 1), m.some(0, 3), m.some(0, 1)],
    });
  }
}

function tomb(m: Model, { grave }: Worm) {
  if (!grave) return;
  m.place([0.72, 0.3, -0.2], [0.12, -0.5, -0.32], 1, () => {
    m.part("stone #8d8c86", 0.02);
    // The cone lies on its side with the slab's half width, 0.2, as its radius, and so rounds off
    // the top of the stone.
    m.box([0, 0, 0], [0.05, 0.3, 0.2], { round: 0.02 }).cone([0, 0.28, 0], 0.045, 0.2, 0.2, {
      turn: [0, 0, Math.PI / 2],
      round: 0.005,
    });
    // Two bars cut into the face at x -0.05 cross each other near the top.
    m.box([-0.05, 0.2, 0], [0.02, 0.13, 0.02], { carve: true }).box([-0.05, 0.22, 0], [0.02, 0.02, 0.08], {
      carve: true,
    });
  });
  m.part("bone", 0.01);
  const bone: Vector[] = [
    [-0.25, 0.06, 0.42],
    [-0.02, 0.1, 0.5],
  ];
  m.limb(bone[0], bone[1], 0.026)
    .ball(bone[0], 0.045)
    .ball(plus(bone[0], [-0.02, 0.04, 0]), 0.04)
    .ball(bone[1], 0.045);
  m.ball(plus(between(bone[0], bone[1], 1), times([0.02, 0.04, 0], 1)), 0.038);
}

/**
 * Spreads three tones over four entries, the belly being a lighter flesh. Without colours it
 * returns nothing, and the defaults stand.
 */
function painted(colours?: string | null): Partial<typeof WORM> {
  if (!colours) return {};
  const { main, second, glow } = tones(colours);
  return { flesh: `hide ${main}`, belly: lit(main, 0.35), gullet: second, glow };
}

export function worm(given: Partial<typeof WORM> & Adorned) {
  // Order matters: colours replace the defaults, and a flesh, belly, gullet or glow named in the
  // recipe replaces what the colours gave.
  const recipe = { ...WORM, ...painted(given.colours), ...given };
  const { path } = recipe;
  const m = new Model(recipe.seed);
  const spine = curveThrough(path, 15);
  const look = { ...recipe, spine };
  rings(m, look);
  mouth(m, look);
  brokenEarth(m, look);
  tomb(m, look);
  // The anchors are taken from the spine, so adornments follow a changed path.
  adorn(m, recipe, {
    head: { at: plus(spine[13], [0, 0.08, 0]), size: 0.3 },
    back: spine[9],
    saddle: plus(spine[10], [0, 0.24, 0]),
  });
  return m;
}
