// Hearts of elements that hang in the air: a burning ball in broken armour of stone, ice or iron.

import { shaded, tones } from "../kit/colours";
import { LOOK } from "../kit/look";
import { BOTH, facing, plus, times, type Vector } from "../sculptor/maths";
import { type FireColours, Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

/**
 * Builds a glowing ball inside a broken shell, with a face, and optionally hands, rings, flames
 * and bolts around it. core() sets the material before it calls a shell or a hand, because neither
 * sets one of its own; the face changes the material, so it has to come after them. Shell, flames
 * and bolts take their directions from the same even spread over a ball and drop those that would
 * cover the face. What surrounds the ball is measured from MIDDLE, except the hands, which have
 * fixed places.
 */
const CORE = {
  seed: 37,
  /** shell, trim and what glows inside */
  colours: "slate iron amber",
  stuff: "stone",
  shell: "plates" as keyof typeof SHELLS,
  fire: "ember" as FireColours | null,
  bolts: null as FireColours | null,
  /** hands that hang beside it */
  hands: true,
  rings: 0,
};

type Core = typeof CORE;

const MIDDLE: Vector = [0, 0.92, 0];

/** Points all over a ball, as directions. */
const over = (count: number) =>
  Array.from({ length: count }, (_, index): Vector => {
    // The height is taken from the middle of each slice, so it never reaches a pole: nine points
    // go from 0.89 to -0.89. The golden angle then turns each point away from the last, and out
    // keeps the length at 1.
    const up = 1 - ((index + 0.5) / count) * 2;
    const angle = index * 2.39996;
    const out = Math.sqrt(1 - up * up);
    return [Math.cos(angle) * out, up, Math.sin(angle) * out];
  });

/** Whether a piece would hide the face. */
const beforeFace = ([x, y, z]: Vector) => -0.56 * x + 0.83 * z > 0.72 && Math.abs(y) < 0.6;

/**
 * The keys are the values the recipe's shell can have. A new shell should draw with the current
 * material and keep clear of beforeFace().
 */
const SHELLS = {
  plates(m: Model) {
    for (const way of over(17)) {
      if (beforeFace(way)) continue;
      // The turn is computed from the direction, so the blocks sit askew in different ways, yet
      // the same way each time.
      m.box(plus(MIDDLE, times(way, 0.42)), [0.15, 0.13, 0.15], {
        round: 0.03,
        turn: [way[2] * 1.4, way[0] * 2, way[0] * -1.4],
      });
    }
  },
  spikes(m: Model) {
    m.ball(MIDDLE, 0.39);
    for (const [index, way] of over(25).entries()) {
      if (beforeFace(way)) continue;
      // Tips reach 0.6, 0.69 or 0.78 in turn. The index counts skipped directions too, so the
      // pattern doesn't depend on the gap for the face.
      m.limb(
        plus(MIDDLE, times(way, 0.34)),
        plus(MIDDLE, times(way, 0.6 + (index % 3) * 0.09)),
        0.085,
        0.004,
      );
    }
  },
  bands(m: Model) {
    for (const turn of [
      [0.2, 0, 0.3],
      [Math.PI / 2, 0.5, 0],
      [1.2, 0, 1.3],
    ])
      m.ring(MIDDLE, 0.42, 0.065, { turn });
    for (const way of over(9)) if (!beforeFace(way)) m.ball(plus(MIDDLE, times(way, 0.45)), 0.07);
  },
  /** two halves that drift apart */
  halves(m: Model) {
    for (const up of BOTH) {
      m.place(plus(MIDDLE, [0, up * 0.16, 0]), [up > 0 ? -0.25 : 0.1, 0, up * 0.14], 1, () => {
        // A ball with its inner half cut off by the box and then hollowed to 0.34, which leaves a
        // bowl 0.12 thick. The sign of up decides which half goes.
        m.ball([0, 0, 0], 0.46)
          .box([0, -up * 0.46, 0], [0.8, 0.46, 0.8], { carve: true, melt: 0.02 })
          .ball([0, 0, 0], 0.34, { carve: true, melt: 0.02 });
      });
    }
  },
};

function face(m: Model) {
  // Looks along the same direction, -0.56 and 0.83, that beforeFace() tests. Turn one without the
  // other and the shell closes over the eyes.
  m.place(plus(MIDDLE, [-0.24, 0.02, 0.36]), facing([0, 1, 0], [-0.56, 0, 0.83]), 1, () => {
    m.part("void", 0.01);
    for (const side of BOTH)
      m.blob([side * 0.12, 0.04, 0], [0.08, 0.055, 0.04], { turn: [0, 0, side * 0.4] });
    m.tube(
      [
        [-0.12, -0.13, 0],
        [-0.05, -0.1, 0.02],
        [0.05, -0.14, 0.02],
        [0.12, -0.1, 0],
      ],
      0.022,
      8,
    );
    m.part({ is: "glow", colour: "#ffffff", glow: 1.4 }, 0.004);
    for (const side of BOTH) m.ball([side * 0.12, 0.04, 0.035], 0.024);
  });
}

function hand(m: Model, side: number) {
  const at: Vector = [-0.2, 0.56, side * 0.78];
  // side is used as an angle as well, so the two hands turn opposite ways.
  m.box(at, [0.12, 0.1, 0.12], { round: 0.03, turn: [0.2, side, 0.2] });
  for (const finger of [-1, 0, 1])
    m.box(plus(at, [-0.16, -0.05, finger * 0.09]), [0.07, 0.045, 0.035], { round: 0.015, turn: [0, 0, 0.4] });
}

export function core(given: Partial<Core> & Adorned) {
  const recipe = { ...CORE, ...given };
  const { main, second, glow } = tones(recipe.colours);
  const { stuff, shell, fire, bolts, hands, rings } = recipe;
  const m = new Model(recipe.seed);
  m.part({ is: "glow", colour: glow, glow: 1.1 }, 0.01).ball(MIDDLE, 0.37);
  m.part({ is: stuff, colour: main, dark: shaded(main, 0.7) }, 0.012);
  SHELLS[shell](m);
  if (hands) for (const side of BOTH) hand(m, side);
  face(m);
  m.part({ is: "gold", colour: second }, 0.004);
  // Each ring is 0.09 wider than the last and tilted further, so they cross instead of lying in
  // one plane. With rings at 0 none is made.
  for (let ring = 0; ring < rings; ring++)
    m.ring(MIDDLE, 0.68 + ring * 0.09, 0.022, { turn: [0.4 + ring * 0.7, 0, 0.3 - ring * 0.6] });
  if (fire) {
    m.fire(fire, { wild: 1.2, glow: 0.4 });
    for (const way of over(13)) {
      // Low directions are left out because the single flame below hangs down there.
      if (beforeFace(way) || way[1] < -0.4) continue;
      const root = plus(MIDDLE, times(way, 0.36));
      m.flame(
        [
          root,
          plus(root, plus(times(way, 0.14), [0.02, 0.1, 0])),
          plus(root, plus(times(way, 0.2), [0.08, m.some(0.26, 0.42), 0])),
        ],
        [0.1, 0.085, 0.01],
      );
    }
    m.flame(
      [plus(MIDDLE, [0, -0.3, 0]), plus(MIDDLE, [0.05, -0.56, 0]), plus(MIDDLE, [0, -0.86, 0])],
      [0.13, 0.09, 0.01],
    );
  }
  if (bolts) {
    m.fire(bolts, { wild: 0.2, soft: 0.3, bright: 1.6, glow: 0.5 });
    for (const way of over(9)) {
      if (beforeFace(way)) continue;
      // A point at a given distance along the direction, pushed aside by bend. The bends 0, 0.07,
      // -0.07 and 0.03 change sides, which gives the bolt its kinks.
      const at = (far: number, bend: number) =>
        plus(MIDDLE, plus(times(way, far), [bend, -bend, bend * 0.6]));
      m.flame([at(0.4, 0), at(0.56, 0.07), at(0.64, -0.07), at(0.86, 0.03)], [0.03, 0.03, 0.026, 0.006], {
        jagged: true,
      });
    }
  }
  const look = { ...LOOK, glow, ...recipe.look };
  adorn(m, { ...recipe, look }, { head: { at: MIDDLE, size: 0.42 }, back: plus(MIDDLE, [0.2, 0.1, 0]) });
  return m;
}
