// Armour, and the chains of those who did not choose theirs.

import type { Vector } from "../sculptor/maths";
import { between, minus, plus, unit } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import { boot, handOf } from "./bodies";
import type { Body } from "./figure";
import { limbsOf, SIDES } from "./figure";
import type { Look } from "./look";

/** Full armour. */
export function plate(m: Model, body: Body, look: Look) {
  const { girth: g, ribs, hips, throat, shoulder } = body;
  // The leather goes on first and thinner than the metal, so it shows wherever no plate covers it,
  // as on the upper arms. The forearm is 0.055 to 0.045 in leather and 0.07 to 0.085 in metal.
  m.part(look.leather, 0.05);
  m.blob(hips, [0.13 * g, 0.11, 0.16 * g]).limb(hips, ribs, 0.12 * g, 0.13 * g);
  for (const { elbow, shoulder: joint, hand, leg } of limbsOf(body)) {
    m.limb(joint, elbow, 0.075 * g, 0.058 * g).limb(elbow, hand, 0.055 * g, 0.045 * g);
    m.limb(leg.hip, leg.knee, 0.1 * g, 0.08 * g);
  }
  m.part(look.metal, 0.03);
  m.blob(plus(ribs, [-0.01, 0, 0]), [0.17 * g, 0.185, shoulder * 0.88], { turn: [0, 0, 0.12] });
  m.limb(plus(ribs, [-0.15 * g, 0.1, 0]), plus(ribs, [-0.12 * g, -0.16, 0]), 0.04, 0.025);
  m.blob(plus(ribs, [0, -0.14, 0]), [0.13 * g, 0.1, 0.15 * g]).limb(
    ribs,
    plus(hips, [0, 0.1, 0]),
    0.14 * g,
    0.12 * g,
  );
  m.cone(plus(throat, [0.01, -0.02, 0]), 0.03, 0.14 * g, 0.11 * g, { round: 0.015 });
  for (const { side, hand, elbow, wrist, leg } of limbsOf(body)) {
    m.melt(0.01);
    m.limb(between(elbow, hand, 0.35), wrist, 0.07 * g, 0.085 * g).ball(elbow, 0.07 * g);
    m.limb(between(leg.knee, leg.ankle, 0.25), leg.ankle, 0.092 * g, 0.072 * g);
    m.blob(plus(leg.knee, [-0.03, 0.01, 0]), [0.075 * g, 0.09 * g, 0.08 * g]);
    boot(m, leg, 1);
    // Three overlapping plates at 0, 0.2 and 0.4 of the way from hip to knee; the lower part of
    // the thigh stays leather.
    for (let lame = 0; lame < 3; lame++) {
      const at = between(plus(leg.hip, [0, 0.03, side * 0.02]), leg.knee, lame * 0.2);
      m.blob(at, [0.125 * g, 0.055, 0.115 * g], { turn: [side * 0.15, 0, 0] });
    }
  }
  m.part(look.metal, 0.008);
  for (const arm of limbsOf(body)) handOf(m, arm, 0.066);
  m.part(look.trim, 0.006);
  // A ridge down the breastplate, and a hem that meets it from both shoulders.
  const onBreast = (y: number, z: number) =>
    plus(ribs, [
      -0.02 - 0.17 * g * Math.sqrt(1 - (y / 0.2) ** 2 - z ** 2) + y * 0.12,
      y,
      z * shoulder * 0.88,
    ]);
  // onBreast takes a height above the middle of the ribs and a share of the half breadth, and lies
  // slightly ahead of the breastplate so that the trim does not sink in. The root needs (y / 0.2)²
  // + z² to be at most 1, or the point becomes NaN. The farthest point used, 0.12 and 0.62, gives
  // 0.74.
  m.tube([onBreast(0.06, 0), onBreast(-0.04, 0), onBreast(-0.13, 0)], [0.022, 0.02, 0.012], 6);
  for (const [, side] of SIDES)
    m.tube([onBreast(0.12, side * 0.62), onBreast(0.11, side * 0.3), onBreast(0.06, 0)], 0.017, 6);
  m.ring(plus(throat, [0.01, -0.005, 0]), 0.125 * g, 0.016);
  for (const { leg, wrist, elbow } of limbsOf(body)) {
    // The rims are a touch wider than the metal beneath, 0.088 against 0.085 at the wrist and
    // 0.094 against 0.092 on the shin. Whoever widens a plate must widen its rim too, or the rim
    // vanishes inside it.
    cuff(m, wrist, elbow, 0.088 * g, 0.012);
    cuff(m, between(leg.knee, leg.ankle, 0.3), leg.ankle, 0.094 * g, 0.012);
  }
}

/** A ring around a limb that runs from one point towards another. */
function cuff(m: Model, at: Vector, towards: Vector, radius: number, thick: number) {
  // Nothing but the direction of `towards` counts, so it must differ from `at`. The two angles
  // tilt the upright axis of the ring onto the limb: a limb that runs straight up gives no tilt,
  // one along -x a quarter turn about z.
  const way = unit(minus(towards, at));
  const lean: Vector = [Math.atan2(way[2], way[1]), 0, Math.atan2(-way[0], Math.hypot(way[1], way[2]))];
  m.ring(at, radius, thick, { turn: lean });
}

/** Layered shoulder plates with a rim, and spikes if wanted. */
export function pauldrons(m: Model, body: Body, look: Look, { size = 1, spikes = 0, up = 0 } = {}) {
  for (const { side, shoulder } of limbsOf(body)) {
    // Inside, everything is measured from the shoulder. The size grows with the root of the girth,
    // so a body of girth 1.44 gets plates 1.2 times as large.
    m.place(
      plus(shoulder, [0, 0.04 + up, side * 0.04]),
      [side * -0.5, 0, 0],
      size * body.girth ** 0.5,
      () => {
        m.part(look.metal, 0.006);
        // From the lowest and smallest layer, at 0.76 of the size, up to the full one, so that
        // each upper plate overhangs the next.
        for (let layer = 2; layer >= 0; layer--) {
          const grow = 1 - layer * 0.12;
          m.blob([0, 0.02 - 0.055 * layer, side * 0.02 * layer], [0.14 * grow, 0.078, 0.13 * grow]);
        }
        m.part(look.trim, 0.004).ring([0, 0.0, 0], 0.136, 0.014);
        m.part(look.horn ?? look.trim, 0.004);
        for (let spike = 0; spike < spikes; spike++) {
          // Centres the row on the shoulder, 0.1 apart: three spikes stand at -0.1, 0 and 0.1, a
          // single one at 0. The tips lie at 1.5 times that, which spreads them like a fan.
          const x = (spike - (spikes - 1) / 2) * 0.1;
          m.limb([x, 0.05, side * 0.02], [x * 1.5, 0.24, side * 0.1], 0.036, 0.003);
        }
      },
    );
  }
}

/** A bronze breastplate in the form of a chest. */
export function cuirass(m: Model, body: Body, look: Look) {
  const { ribs, hips, shoulder, girth: g } = body;
  m.part(look.metal, 0.035);
  m.blob(ribs, [0.168 * g, 0.195, shoulder * 0.94], { turn: [0, 0, 0.12] }).limb(
    ribs,
    plus(hips, [0, 0.08, 0]),
    0.16 * g,
    0.14 * g,
  );
  for (const [, side] of SIDES) {
    m.blob(plus(ribs, [-0.125 * g, 0.05, side * shoulder * 0.38]), [0.07 * g, 0.075, shoulder * 0.36]);
    // Three pairs of belly muscles, each 0.06 below the last and slightly farther back. Their own
    // smaller melt replaces the 0.035 of the part.
    for (let row = 0; row < 3; row++) {
      m.blob(
        plus(ribs, [(-0.145 + row * 0.006) * g, -0.07 - row * 0.06, side * 0.042]),
        [0.028, 0.034, 0.044],
        {
          melt: 0.02,
        },
      );
    }
  }
  m.part(look.trim, 0.008).ring(plus(hips, [0, 0.1, 0]), 0.145 * g, 0.02);
  m.part(look.leather, 0.006);
  // Thirteen straps around the hips. The share never reaches 1, so no strap falls on the first.
  // They start at 0.15 and end at 0.22 from the middle, which makes the skirt flare, and each
  // turns its face outwards.
  for (let strap = 0; strap < 13; strap++) {
    const angle = (strap / 13) * 2 * Math.PI;
    const at = (far: number, y: number) =>
      plus(hips, [Math.cos(angle) * far * 0.9, y, Math.sin(angle) * far]);
    m.leaf(at(0.15 * g, 0.11), at(0.22 * g, -0.15), 0.05, {
      thick: 0.016,
      face: [Math.cos(angle), 0, Math.sin(angle)],
    });
  }
}

/** Bronze on the shins and the forearms. */
export function greaves(m: Model, body: Body, look: Look) {
  m.part(look.metal, 0.015);
  for (const { elbow, hand, leg } of limbsOf(body)) {
    m.limb(between(leg.knee, leg.ankle, 0.05), between(leg.knee, leg.ankle, 0.9), 0.082, 0.064).ball(
      leg.knee,
      0.074,
    );
    m.limb(between(elbow, hand, 0.25), between(elbow, hand, 0.85), 0.064, 0.058);
  }
}

/** A row of links from point to point. */
export function chain(m: Model, look: Look, points: Vector[], size = 0.03) {
  m.part(look.metal ?? "iron", 0.004);
  // Each stretch is filled by itself, and fewer than two points draw nothing.
  for (let index = 0; index < points.length - 1; index++) {
    const [from, to] = [points[index], points[index + 1]];
    // Links stand about 2.1 radii apart: a stretch of 0.3 at size 0.03 gives 4.76, so 5 links. At
    // least one is drawn, however short the stretch.
    const count = Math.max(1, Math.round(Math.hypot(...minus(to, from)) / (size * 2.1)));
    for (let link = 0; link < count; link++) {
      // The half step keeps links off the ends of a stretch; otherwise two would sit on one spot
      // wherever stretches meet. Every other link is turned a quarter, as in a real chain.
      const at = between(from, to, (link + 0.5) / count);
      m.ring(at, size, size * 0.36, { turn: [link % 2 ? 0 : Math.PI / 2, 0, 0.6] });
    }
  }
}

/** Broken shackles with hanging chains. */
export function shackles(m: Model, body: Body, look: Look) {
  for (const { wrist, elbow } of limbsOf(body)) {
    // Named anew for each arm, because chain begins a part of its own.
    m.part(look.metal, 0.005);
    cuff(m, wrist, elbow, 0.062 * body.girth ** 0.5, 0.03);
    chain(m, look, [plus(wrist, [0.0, -0.07, 0]), plus(wrist, [0.03, -0.34, 0])], 0.032);
  }
}

/** Ribs and a breastbone over the armour. */
export function ribcage(m: Model, body: Body, look: Look) {
  const { ribs, shoulder, girth: g } = body;
  // Widths follow the body, x with the girth and z with the shoulders, while heights stay as
  // written.
  const on = (x: number, y: number, z: number) => plus(ribs, [x * g, y, z * shoulder]);
  m.part(look.bone ?? "bone", 0.012).limb(on(-0.19, 0.13, 0), on(-0.18, -0.16, 0), 0.03, 0.018);
  for (const [, side] of SIDES) {
    // Each rib starts at the breastbone, runs back around the side to x = -0.05, sinks by 0.05 on
    // the way and thins out to a third.
    for (let rib = 0; rib < 4; rib++) {
      const y = 0.12 - rib * 0.075;
      m.tube(
        [on(-0.19, y, 0), on(-0.17, y - 0.01, side * 0.42), on(-0.05, y - 0.05, side * 0.86)],
        [0.024, 0.024, 0.008],
        7,
      );
    }
  }
}

/** Chains from the shoulders to the hips, and what is left of the last lock. */
export function chains(m: Model, body: Body, look: Look, { size = 0.042 } = {}) {
  const { ribs, hips, shoulder, girth: g } = body;
  const high = ribs[1] - hips[1];
  // A closed loop around the body, `low` above the hips. Steps 0 and 12 fall on the same point,
  // which closes it. `lean` lifts one side and lowers the other; its sign changes for the middle
  // loop, so the chains slant against each other. The loop shifts forward in proportion to its
  // height, from nothing at the hips to ribs[0] at the chest, so ribs and hips must differ in
  // height.
  const around = (low: number, lean: number, wide: number): Vector[] =>
    Array.from({ length: 13 }, (_, step): Vector => {
      const angle = (step / 12) * 2 * Math.PI;
      // The chest stands before the hips.
      const ahead = ribs[0] * (low / high);
      return plus(hips, [
        ahead + Math.cos(angle) * 0.23 * g * wide,
        low + Math.sin(angle) * lean,
        Math.sin(angle) * shoulder * 1.12 * wide,
      ]);
    });
  chain(m, look, around(high + 0.02, 0.12, 1.05), size);
  chain(m, look, around(high * 0.45, -0.1, 0.95), size);
  chain(m, look, around(0.06, 0.07, 0.9), size);
  for (const { wrist } of limbsOf(body)) chain(m, look, [wrist, plus(wrist, [0.02, -0.3, 0])], size);
}

/** A rope around the neck, and nobody at its other end. */
export function leash(m: Model, body: Body, look: Look) {
  const { throat, girth: g } = body;
  m.part(look.whip ?? look.leather, 0.006).ring(plus(throat, [-0.02, -0.02, 0]), 0.15 * g, 0.035, {
    turn: [0.1, 0, 0.3],
  });
  // The first three points hang from the throat, but the last two are fixed places just above y =
  // 0, so the end lies on the ground however tall the body is.
  m.tube(
    [
      plus(throat, [-0.15 * g, -0.08, 0.06]),
      plus(throat, [-0.5, -0.42, 0.2]),
      plus(throat, [-0.62, -0.9, 0.3]),
      [-0.86, 0.04, 0.44],
      [-0.6, 0.03, 0.62],
    ],
    0.032,
    18,
  );
}
