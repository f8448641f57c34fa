// The King in Yellow: a tall ruin of yellow cloth around a pale mask. What moves below the hem is not cloth.

import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH, plus } from "../sculptor/maths";
import { Model } from "../sculptor/model";

/**
 * Sculpts a robed, masked king from the ground up: feelers, robe, sleeves, hooded head with crown,
 * and stars around him. One yellow paint, made of the cloth and a darker inner colour, joins robe,
 * sleeves and hood, while the pale paint joins mask and hands. The recipe changes the seed and
 * these paints; feelers, eyes, crown and stars keep their own colours.
 */
const KING = { seed: 12, cloth: "cloth #e2a81e", inner: "#6a2c08", pale: "marble #f2ecdc" };

/** The recipe, and what follows from it. */
type YellowKing = typeof KING & { yellow: Paint };

/** Feelers under the hem. */
function feelers(m: Model) {
  m.part({ is: "slime", colour: "#4a3a5c", shine: 0.8, soft: 0.1 }, 0.02);
  for (let arm = 0; arm < 11; arm++) {
    const z = (arm - 5) * 0.12;
    // The feelers spread wider than they start. The outermost begins at z 0.42 inside the robe,
    // runs out to 1.13 and curls back to 1.06.
    const out = z * 1.6;
    // Neighbours take turns, so tips end at height 0.28 or 0.17.
    const curl = arm % 2 ? 0.16 : 0.05;
    m.tube(
      [
        [0.05, 0.34, z * 0.7],
        [-0.12, 0.12, out * 0.8],
        [-0.24, 0.05, out],
        [-0.2, 0.08 + curl, out * 1.18],
        [-0.1, 0.12 + curl, out * 1.1],
      ],
      [0.08, 0.06, 0.045, 0.03, 0.006],
      26,
    );
  }
}

function robe(m: Model, { yellow }: YellowKing) {
  m.part(yellow, 0.03);
  m.cloth([0.06, 0.06, 0], {
    height: 1.16,
    hem: 0.52,
    top: 0.2,
    folds: 11,
    depth: 0.2,
    ragged: 0.34,
    flare: 0.7,
  });
  // A shorter layer over the first. Fewer folds and another phase keep its creases from falling
  // together with those below.
  m.cloth([0.04, 0.42, 0], {
    height: 0.86,
    hem: 0.44,
    top: 0.22,
    folds: 9,
    depth: 0.22,
    ragged: 0.5,
    phase: 2,
  });
  m.blob([0.02, 1.2, 0], [0.2, 0.17, 0.36]);
}

/** Wide sleeves that end in rags and long white fingers. */
function sleeves(m: Model, { pale, yellow }: YellowKing) {
  for (const side of BOTH) {
    const elbow: Vector = [-0.06, 1.06, side * 0.62];
    const hand: Vector = [-0.22, 1.32, side * 0.92];
    // Set anew for each arm, because the first arm ends with the pale paint of the fingers.
    m.part(yellow, 0.03);
    m.limb([0.02, 1.24, side * 0.3], elbow, 0.14, 0.15).limb(
      elbow,
      plus(hand, [0.04, -0.07, side * -0.06]),
      0.14,
      0.17,
    );
    for (let strip = 0; strip < 8; strip++) {
      // Goes from 0 to 1 across the eight strips and moves them along the sleeve, from z 0.44 at
      // height 1.02 to 0.86 at 1.22.
      const share = strip / 7;
      const at: Vector = [-0.04 - share * 0.1, 1.02 + share * 0.2, side * (0.44 + share * 0.42)];
      m.leaf(
        plus(at, [0, 0.1, 0]),
        plus(at, [m.some(-0.06, 0.06), m.some(-0.78, -0.42), side * m.some(-0.03, 0.1)]),
        0.085,
        { thick: 0.014, face: [-1, 0, 0.2] },
      );
    }
    m.part("void", 0.01).ball(plus(hand, [0, -0.04, side * -0.03]), 0.13);
    m.part(pale, 0.008).blob(hand, [0.04, 0.07, 0.055]);
    // Counts -1.5, -0.5, 0.5, 1.5: four fingers without a middle one. They point upward, 0.15 to
    // the knuckle and 0.1 more to the tip.
    for (let finger = -1.5; finger <= 1.5; finger++) {
      const knuckle = plus(hand, [-0.06, 0.15, finger * 0.05 + side * 0.03]);
      m.limb(plus(hand, [-0.01, 0.04, finger * 0.03]), knuckle, 0.02, 0.017).limb(
        knuckle,
        plus(knuckle, [-0.07, 0.1, finger * 0.03]),
        0.017,
        0.004,
      );
    }
  }
}

function head(m: Model, { pale, yellow }: YellowKing) {
  // The head is built in its own units, each 0.225 of the model's. The order counts: the hood is
  // cut open at the front and filled with dark, the mask goes into the opening, and its sockets
  // are cut before dark and light are set in them.
  m.place([-0.06, 1.56, 0], [], 0.225, () => {
    m.part(yellow, 0.12);
    m.blob([0.2, 0.12, 0], [1.25, 1.42, 1.2]).blob([0.1, -1.05, 0], [0.95, 0.5, 1.3]);
    m.blob([-1.05, -0.1, 0], [0.8, 1.08, 0.76], { carve: true, melt: 0.1 });
    m.part("void", 0.01).blob([0.1, -0.05, 0], [0.8, 1.1, 0.95]);
    // The mask has neither mouth nor mercy.
    m.part(pale, 0.06);
    m.blob([-0.42, -0.08, 0], [0.46, 0.92, 0.62]);
    m.limb([-0.86, 0.14, 0], [-0.93, -0.28, 0], 0.05, 0.08);
    for (const side of BOTH) {
      m.blob([-0.86, 0.14, side * 0.27], [0.2, 0.1, 0.17], {
        carve: true,
        melt: 0.03,
        turn: [side * -0.25, 0, 0],
      });
    }
    m.part("void", 0.01);
    for (const side of BOTH) m.blob([-0.7, 0.13, side * 0.27], [0.07, 0.1, 0.16]);
    m.part({ is: "glow", colour: "#ffe23a", glow: 1.4 }, 0.01);
    // Centred a little in front of the dark behind them, at x -0.77 against -0.7, so the lights
    // are not swallowed.
    for (const side of BOTH) m.ball([-0.77, 0.13, side * 0.27], 0.055);

    // A crown of broken antlers and spikes.
    m.part({ is: "gold", colour: "#e8b83a" }, 0.03).ring([0.15, 1.0, 0], 1.02, 0.1, { turn: [0, 0, -0.12] });
    for (let point = 0; point < 13; point++) {
      // Half a turn is added so that point 0 stands at the front, above the mask.
      const angle = (point / 13) * 2 * Math.PI + Math.PI;
      const [x, z] = [Math.cos(angle), Math.sin(angle)];
      // Even points are the tall ones, between 1.2 and 1.73, odd ones between 0.64 and 0.92. As 13
      // is odd, points 12 and 0 stand side by side and are both tall.
      const tall = (point % 2 ? 0.8 : 1.5) * m.some(0.8, 1.15);
      m.limb([0.15 + x, 1.0, z], [0.15 + x * 1.3, 1.05 + tall, z * 1.35], 0.12, 0.012);
    }
  });
}

/** Black stars hang around him. */
function stars(m: Model) {
  m.part({ is: "void", colour: "#1c1230", shine: 0.4 }, 0.004);
  const stars = [
    [0.3, 1.86, 0.62, 0.1],
    [0.3, 1.74, -0.7, 0.12],
    [0.3, 0.78, 1.0, 0.08],
    [0.3, 0.66, -1.02, 0.09],
    [0.3, 1.56, 1.06, 0.06],
  ];
  // Each row is a place and a size.
  for (const [x, y, z, size] of stars) {
    for (let ray = 0; ray < 5; ray++) {
      // The quarter turn makes the first ray point straight up.
      const angle = (ray / 5) * 2 * Math.PI + Math.PI / 2;
      // Moves only in y and z, so the stars lie flat toward the side the king looks to.
      const way = (far: number) =>
        plus([x, y, z], [0, Math.sin(angle) * size * far, Math.cos(angle) * size * far]);
      // Each ray begins beyond the centre, on the far side, so the five overlap there. At size 0.1
      // it reaches from 0.05 behind the centre to 0.11 before it.
      m.leaf(way(-0.5), way(1.1), size * 0.34, { thick: 0.012, face: [-1, 0, 0] });
    }
  }
}

export function yellowKing(given: Partial<typeof KING>) {
  const recipe = { ...KING, ...given };
  const { cloth, inner } = recipe;
  const m = new Model(recipe.seed);
  const yellow = { is: cloth, dark: inner, patchy: 1 };
  const look = { ...recipe, yellow };
  feelers(m);
  robe(m, look);
  sleeves(m, look);
  head(m, look);
  stars(m);
  return m;
}
