// Cuts of long clothes, so that no two robes fall alike, and what the wind takes along.

import type { Vector } from "../sculptor/maths";
import { between, plus } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import { bodice, sleeves } from "./clothes";
import type { Body } from "./figure";
import { limbsOf, SIDES } from "./figure";
import type { Look } from "./look";

/** A wide dress in tiers, each with a hem of the second colour. */
export function gown(m: Model, body: Body, look: Look, { hem = 0.46, tiers = 3, ragged = 0.08 } = {}) {
  const { girth: g, hips, ground } = body;
  const top = hips[1] + 0.14 - ground;
  bodice(m, body, look);
  for (let tier = 0; tier < tiers; tier++) {
    const low = (top * tier) / (tiers + 0.4);
    const height = top - low - 0.015;
    const at: Vector = [hips[0], ground + 0.015 + low, hips[2]];
    const cut = { height, folds: 9, depth: 0.16, ragged: ragged / (1 - low / top), phase: tier * 1.3 };
    const out = (hem - 0.15) * (height / top) ** 0.8 + 0.15 + tier * 0.022;
    if (tier) m.part(tier % 2 ? (look.stole ?? look.trim) : look.cloth, 0.02);
    m.cloth(at, { ...cut, hem: out * g, top: (0.15 + tier * 0.008) * g, flare: 0.3 });
  }
  sleeves(m, body, look, { wide: 0.85 });
}

/** A long coat that is open in front, over whatever is worn below it. */
export function coat(m: Model, body: Body, look: Look, { length = 0.86, wide = 1, sway = 0.1 } = {}) {
  const { girth: g, hips, ribs, throat, shoulder } = body;
  const height = hips[1] * length + 0.1;
  const spread = Math.PI - 0.62;
  m.part(look.cape ?? look.cloth, 0.02);
  m.cloth([hips[0], hips[1] + 0.1 - height, hips[2]], {
    height,
    hem: 0.34 * wide * g,
    top: 0.17 * g,
    folds: 7,
    depth: 0.14,
    ragged: 0.05,
    sway,
    spread,
  });
  m.cloth([ribs[0] + 0.01, hips[1] + 0.06, ribs[2]], {
    height: throat[1] - hips[1] - 0.08,
    hem: 0.185 * g,
    top: 0.15 * g,
    flat: (shoulder * 0.95) / (0.18 * g),
    folds: 3,
    depth: 0.03,
    ragged: 0,
    spread,
    thick: 0.025,
  });
  for (const { shoulder: joint, elbow, hand, side } of limbsOf(body)) {
    m.part(look.cape ?? look.cloth, 0.03)
      .limb(joint, elbow, 0.1 * g, 0.08 * g)
      .limb(elbow, between(elbow, hand, 0.66), 0.08 * g, 0.095 * g);
    m.part(look.trim, 0.01).limb(between(elbow, hand, 0.56), between(elbow, hand, 0.72), 0.1 * g, 0.108 * g);
    // The edges turn outwards and show the lining.
    m.part(look.stole ?? look.trim, 0.012).tube(
      [
        plus(throat, [-0.03, 0.02, side * 0.1]),
        plus(ribs, [-0.17 * g, 0.04, side * shoulder * 0.5]),
        plus(hips, [-0.16 * g, 0.1, side * 0.1 * g]),
      ],
      [0.042, 0.036, 0.016],
      8,
    );
  }
}

/** A second skirt from the belt down, open where `turn` looks: ahead, or at one side so that a leg is seen. */
export function overskirt(
  m: Model,
  body: Body,
  look: Look,
  { length = 0.9, hem = 0.4, open = 0.7, turn = 0, ragged = 0.12, sway = 0.08 } = {},
) {
  const { girth: g, hips, ground } = body;
  const height = (hips[1] + 0.12 - ground) * length;
  m.part(look.stole ?? look.cloth, 0.01).cloth([hips[0], hips[1] + 0.12 - height, hips[2]], {
    height,
    hem: hem * g,
    top: 0.168 * g,
    folds: 8,
    depth: 0.16,
    ragged,
    sway,
    spread: Math.PI - open,
    turn: [0, turn, 0],
    phase: 0.7,
  });
}

/** A bell of stiff cloth from the shoulders to the knees, with a band of gold down its front. */
export function vestment(m: Model, body: Body, look: Look, { length = 0.72, ragged = 0 } = {}) {
  const { throat, ground, girth: g } = body;
  const height = (throat[1] - ground) * length;
  const cut = { height, hem: 0.4 * g, top: 0.12 * g, folds: 6, depth: 0.07, flare: -0.35, flat: 1.05 };
  const at = plus(throat, [0.02, 0.02 - height, 0]);
  m.part(look.tabard ?? look.stole ?? look.cloth, 0.02).cloth(at, { ...cut, ragged, thick: 0.018 });
  m.part(look.trim, 0.006).cloth(plus(at, [-0.012, 0.03, 0]), {
    ...cut,
    height: height - 0.05,
    ragged: 0,
    spread: 0.17,
    turn: [0, Math.PI, 0],
    thick: 0.022,
  });
  m.ring(plus(throat, [0.02, -0.01, 0]), 0.13 * g, 0.03).ring(at, cut.hem * 1.0, 0.016);
}

/** A short cape around the shoulders, cut into points. */
export function capelet(m: Model, body: Body, look: Look, { length = 0.26, ragged = 0.34 } = {}) {
  const { throat, shoulder, girth: g } = body;
  m.part(look.collar ?? look.stole ?? look.cloth, 0.015).cloth(plus(throat, [0.01, 0.03 - length, 0]), {
    height: length,
    hem: 0.235 * g,
    top: 0.11 * g,
    flat: (shoulder * 1.36) / (0.235 * g),
    folds: 9,
    depth: 0.08,
    ragged,
    flare: -0.6,
  });
  m.part(look.trim, 0.008).ring(plus(throat, [0.01, 0.02, 0]), 0.125 * g, 0.024);
}

/** Sleeves that hang from the arms like banners. */
export function hangingSleeves(m: Model, body: Body, look: Look, { length = 0.42 } = {}) {
  for (const { elbow, hand, side } of limbsOf(body)) {
    const wrist = between(elbow, hand, 0.74);
    const low = (from: Vector, far: number, out: number) => plus(from, [0.03, -length * far, side * out]);
    m.part(look.cloth, 0.03);
    m.web(plus(elbow, [0, 0.02, 0]), wrist, low(wrist, 1, 0.05), 0.026);
    m.web(plus(elbow, [0, 0.02, 0]), low(elbow, 0.62, 0), low(wrist, 1, 0.05), 0.026);
    m.part(look.stole ?? look.trim, 0.01).limb(wrist, low(wrist, 1, 0.05), 0.034, 0.03);
  }
}

/** A broad sash around the waist; its ends fly with the wind. */
export function sash(m: Model, body: Body, look: Look) {
  const { hips, girth: g } = body;
  const cloth = look.scarf ?? look.stole ?? look.cloth;
  m.part(cloth, 0.02);
  for (const y of [0.05, 0.1, 0.15]) m.ring(plus(hips, [0, y, 0]), 0.15 * g, 0.032);
  const knot = plus(hips, [-0.1 * g, 0.09, -0.14 * g]);
  m.ball(knot, 0.042);
  for (const [end, far] of [0.8, 1.1].entries()) {
    const tip = plus(knot, [0.06 + end * 0.12, -0.5 * far, -0.24 - end * 0.09]);
    m.leaf(knot, tip, 0.042, { thick: 0.018, face: [-1, 0.2, -0.3] });
  }
}

/** Two long ends of a scarf that fly behind. */
export function streamers(m: Model, body: Body, look: Look) {
  const { throat } = body;
  m.part(look.scarf ?? look.cloth, 0.02);
  for (const [, side] of SIDES) {
    const far = side > 0 ? 0.75 : 0.585;
    const steps = 9;
    const at = (step: number, edge: number): Vector => {
      const share = step / steps;
      const wave = Math.sin(share * 6 + side) * 0.06 * share;
      const high = edge * 0.07 * (1 - share * 0.3);
      return plus(throat, [
        0.12 + far * share * 0.75,
        0.03 + wave - share * 0.08 + high,
        -0.05 - far * share * 0.62,
      ]);
    };
    for (let step = 0; step < steps; step++) {
      m.web(at(step, 1), at(step, -1), at(step + 1, 1), 0.016);
      m.web(at(step, -1), at(step + 1, 1), at(step + 1, -1), 0.016);
    }
  }
}

/** Two tall frames of feathers on the back, which sing when a rider charges. */
export function ridersWings(m: Model, body: Body, look: Look) {
  const quills = 9;
  for (const [, side] of SIDES) {
    const at = (share: number): Vector =>
      plus(body.ribs, [
        0.2 + Math.sin(share * 1.9) * 0.1,
        -0.2 + share * 0.95,
        side * (0.16 + 0.34 * Math.sin(share * 2.6)),
      ]);
    m.part(look.trim, 0.006).tube([at(0), at(0.33), at(0.66), at(1)], [0.032, 0.028, 0.022], 12);
    m.part(look.wing ?? "feather #f0ece4", 0.004);
    for (let quill = 0; quill < quills; quill++) {
      const from = at(0.3 + (quill / quills) * 0.7);
      const long = 0.3 - 0.1 * Math.abs(quill / quills - 0.4);
      m.leaf(from, plus(from, [0.05, 0.04 + quill * 0.012, side * long]), 0.05, {
        thick: 0.014,
        face: [-1, 0, 0],
      });
    }
  }
}
