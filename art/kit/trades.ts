// What people have at hand when they need a weapon, and what they carry home.

import { BOTH, plus, type Vector } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import type { Look } from "./look";
import { shaft } from "./weapons";

/** The striped beam of a toll gate, with the weight that lifts it. */
export function tollBar(m: Model, look: Look, { low = 0.5, high = 1.15 } = {}) {
  // The number is odd so that both ends of the beam get the accent colour.
  const stripes = 7;
  const step = (low + high) / stripes;
  for (let stripe = 0; stripe < stripes; stripe++) {
    const from = -low + stripe * step;
    m.part(stripe % 2 ? "wood #e8dcc0" : { is: "wood", colour: look.accent }, 0.004);
    // A box takes half its extent, hence step / 2 for the centre and for the height; the default
    // beam of 1.65 gives stripes of about 0.236 without gaps.
    m.box([0, from + step / 2, 0], [0.055, step / 2, 0.055], { round: 0.012 });
  }
  // Half the height of the weight equals its offset of 0.1, so its top touches the end of the beam
  // at -low.
  m.part(look.metal, 0.01).cone([0, -low - 0.1, 0], 0.1, 0.13, 0.1, { round: 0.02 });
  m.cone([0, high, 0], 0.04, 0.08, 0.08).limb([0, high, 0], [0, high + 0.16, 0], 0.04, 0.004);
}

/** A sack of coins, too full to close. */
export function purse(m: Model, look: Look, { size = 1 } = {}) {
  m.place([0, -0.06, 0], [], size, () => {
    m.part(look.leather, 0.03)
      .blob([0, -0.2, 0], [0.16, 0.15, 0.15])
      .limb([0, -0.1, 0], [0, 0.03, 0], 0.06, 0.09);
    m.part("gold", 0.004).ring([0, -0.05, 0], 0.07, 0.016);
    for (let coin = 0; coin < 7; coin++) {
      const angle = coin * 2.4;
      // Coins go round by about 137.5 degrees each and climb from 0.05 to 0.098, so they heap up
      // in the mouth and do not cover one another.
      m.cone([Math.cos(angle) * 0.06, 0.05 + coin * 0.008, Math.sin(angle) * 0.06], 0.008, 0.045, 0.045, {
        round: 0.004,
        turn: [angle, 0, 0.5],
      });
    }
  });
}

/** Three tines for hay and for trespassers. */
export function pitchfork(m: Model, look: Look, { low = 0.65, high = 0.6 } = {}) {
  shaft(m, look, -low, high);
  m.part(look.metal, 0.008);
  for (const x of [-1, 0, 1]) {
    const foot: Vector = [x * 0.11, high + 0.08, 0];
    // Both limbs share the foot, so each tine stays in one piece. The outer ones splay from x 0.11
    // to 0.13, and all end at high + 0.42.
    m.limb([0, high, 0], foot, 0.024).limb(foot, plus(foot, [x * 0.02, 0.34, 0]), 0.022, 0.004);
  }
}

/** An oar with a broad blade. */
export function oar(m: Model, look: Look, { low = 0.6, high = 0.6 } = {}) {
  shaft(m, look, -low, high, 0.03);
  // The blade starts 0.06 below the end of the shaft, so the wood runs into it.
  m.part({ is: "wood", colour: look.accent }, 0.01).leaf([0, high - 0.06, 0], [0, high + 0.5, 0], 0.11, {
    thick: 0.022,
  });
}

/** An anchor, swung by its ring. */
export function anchor(m: Model, look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part(look.metal, 0.01).limb([0, -0.2, 0], [0, 0.72, 0], 0.035, 0.045);
    // The centre lies one radius below the shank, so the ring touches its end at y -0.2. The
    // anchor is held by this end and its arms point up.
    m.ring([0, -0.27, 0], 0.07, 0.022, { turn: [Math.PI / 2, 0, 0] }).limb(
      [-0.2, -0.08, 0],
      [0.2, -0.08, 0],
      0.028,
    );
    for (const side of BOTH) {
      m.tube(
        [
          [0, 0.74, 0],
          [side * 0.22, 0.68, 0],
          [side * 0.36, 0.42, 0],
        ],
        [0.055, 0.048, 0.03],
        8,
      );
      // The fluke crosses the end of the arm near [0.36, 0.42], so it sits on the tip like a
      // spade.
      m.leaf([side * 0.44, 0.46, 0], [side * 0.3, 0.28, 0], 0.07, { thick: 0.02 });
    }
  });
}

/** A besom of birch twigs. */
export function broom(m: Model, look: Look, { low = 0.6, high = 0.5 } = {}) {
  shaft(m, look, -low, high);
  m.part({ is: "bark", colour: "#c09048" }, 0.006);
  for (let twig = 0; twig < 22; twig++) {
    const angle = twig * 2.4;
    // The root spreads the twigs evenly over the round area; without it they would crowd in the
    // middle. The distance grows from 0.05 to about 0.148.
    const out = 0.05 + 0.1 * Math.sqrt(twig / 22);
    m.limb(
      [Math.cos(angle) * 0.03, high - 0.02, Math.sin(angle) * 0.03],
      [Math.cos(angle) * out, high + m.some(0.34, 0.44), Math.sin(angle) * out],
      0.022,
      0.01,
    );
  }
  m.part({ is: "cloth", colour: look.accent }, 0.004).ring([0, high + 0.06, 0], 0.055, 0.02);
}
