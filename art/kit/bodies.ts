// Bodies without clothes: flesh, bones, and the coils of those who have no legs. Everything here follows the
// joints of a skeleton (see figure.ts) and the materials of `look`.

import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { between, cross, minus, plus, times, unit } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import type { Arm, Body } from "./figure";
import { limbsOf, SIDES } from "./figure";
import type { Look } from "./look";

/** A hand at the end of its arm: palm, four fingers of two joints, and a thumb. */
export function handOf(m: Model, { hand, elbow, hold, side }: Arm, fist: number) {
  // The offsets and radii below are multiples of size, so the hold scales the whole hand: a fist
  // of 0.066 stays 0.066 for grip and becomes about 0.089 for bear.
  const size = fist * { grip: 1, reach: 1.15, bear: 1.35 }[hold];
  if (hold === "grip") {
    m.blob(hand, [size * 1.05, size * 0.95, size * 0.95]);
    // A grip ignores the forearm. The fingers are stacked along y at 0.85, 0.3, -0.25 and -0.8
    // times size, and each bends around the front, which is -x, so they close around an upright
    // axis.
    for (let finger = 0; finger < 4; finger++) {
      const y = (0.85 - finger * 0.55) * size;
      const wide = size * (0.33 - 0.03 * finger);
      m.limb(
        plus(hand, [-size * 0.3, y, side * size * 0.75]),
        plus(hand, [-size, y, 0]),
        wide,
        wide * 0.95,
        TIGHT,
      );
      m.limb(
        plus(hand, [-size, y, 0]),
        plus(hand, [-size * 0.55, y, -side * size * 0.6]),
        wide * 0.95,
        wide * 0.8,
        TIGHT,
      );
    }
    m.limb(
      plus(hand, [-size * 0.2, size * 0.9, 0]),
      plus(hand, [-size * 0.95, size * 1.15, side * size * 0.2]),
      size * 0.34,
      size * 0.26,
      TIGHT,
    );
    return;
  }
  const ahead = unit(minus(hand, elbow));
  const bears = hold === "bear";
  // The palm is flatter than the forearm: bear replaces the slope with a slight rise, reach keeps
  // 60% of it.
  const level = unit([ahead[0], bears ? 0.1 : ahead[1] * 0.6, ahead[2]]);
  // This cross product vanishes for a vertical forearm, so an open hand needs an elbow that is not
  // straight above or below it.
  const across = unit(cross(level, [0, 1, 0]));
  // Places a point in the hand's own frame, in units of size. Up is the world's y and not square
  // to the palm, so lifted fingertips rise even when the hand slopes.
  const at = (forward: number, up: number, aside: number) =>
    plus(plus(hand, times(level, forward * size)), plus([0, up * size, 0], times(across, aside * size)));
  m.limb(at(-0.4, 0, -0.2), at(0.5, 0, 0.1), size * 0.75, size * 0.7);
  // From the index to the little finger: an open hand closes more and more.
  for (let finger = 0; finger < 4; finger++) {
    // The index lies at -1.5 steps and the little finger at +1.5, mirrored by side, which keeps
    // the index next to the thumb on both hands.
    const aside = -side * (1.5 - finger) * (bears ? 0.62 : 0.72);
    const long = finger === 0 || finger === 3 ? 0.85 : 1;
    const knuckle = at(1.1 + 0.5 * long, bears ? 0.15 : 0.62 - finger * 0.15, aside * 1.15);
    // Here ahead is a distance and hides the direction above. When bearing, all tips rise to 0.85
    // and form a bowl; when reaching, they go from 2.85 forward and 0.45 up at the index to 1.95
    // and -0.81 at the little finger.
    const [ahead, up] = bears ? [1.2 + 1.15 * long, 0.85] : [2.85 - finger * 0.3, 0.45 - finger * 0.42];
    m.limb(at(0.6, 0.05, aside * 0.8), knuckle, size * 0.34, size * 0.3, TIGHT);
    m.limb(knuckle, at(ahead, up, aside * (bears ? 1.3 : 1.45)), size * 0.29, size * 0.17, TIGHT);
  }
  m.limb(
    at(-0.1, 0.2, -side * 0.7),
    at(0.85, bears ? 0.75 : 0.5, -side * 1.5),
    size * 0.36,
    size * 0.22,
    TIGHT,
  );
}

/**
 * Fingers and thumbs bring their own melt, half of the 0.012 that bare sets before it adds the
 * hands.
 */
const TIGHT = { melt: 0.006 };

/**
 * The foot reaches further ahead of the ankle than behind it. Size stretches it, but the drop of
 * 0.025 below the ankle stays fixed.
 */
export function boot(m: Model, { ankle }: { ankle: Vector }, size: number) {
  m.blob(plus(ankle, [-0.055 * size, -0.025, 0]), [0.135 * size, 0.055 * size, 0.075 * size]);
}

/** The bare body: muscles, belly, hands and feet. */
export function bare(
  m: Model,
  body: Body,
  look: Look,
  { belly = 0, muscle = 1, claws = 0, legs = true } = {},
) {
  const { girth: g, ribs, hips, throat, shoulder } = body;
  // Heights and hands grow with the root of the girth, so a heavy body gets wide faster than tall:
  // a girth of 1.44 gives 1.2 here.
  const thick = g ** 0.5;
  // Chest positions are shares of the body's proportions, with z as a share of the shoulder width,
  // so the muscles stay in place on broad and narrow bodies alike.
  const onRibs = (x: number, y: number, z: number) => plus(ribs, [x * g, y * thick, z * shoulder]);
  m.part(look.skin, 0.035);
  m.blob(ribs, [0.135 * g, 0.17 * thick, shoulder * 0.8], { turn: [0, 0, 0.15] });
  // A belly grows and also moves forward: 0.2 shifts the centre by 0.08 towards -x and raises the
  // first radius from 0.11 to 0.31 times girth.
  m.blob(plus(between(hips, ribs, 0.4), [-belly * 0.4, 0, 0]), [
    (0.11 + belly) * g,
    (0.15 + belly * 0.4) * thick,
    (0.14 + belly * 0.7) * g,
  ]);
  m.blob(hips, [0.115 * g, 0.085 * thick, 0.145 * g]);
  for (const [, side] of SIDES) {
    m.blob(onRibs(-0.1, 0.045, side * 0.38), [0.06 * g, 0.075 * thick, shoulder * 0.38], {
      turn: [side * 0.25, 0, 0.2],
    });
    m.limb(onRibs(0.0, 0.0, side * 0.68), onRibs(0.0, -0.15, side * 0.45), 0.075 * thick, 0.05 * thick);
    // Three rows on each side make the stomach muscles, which a belly of 0.04 or more hides.
    if (belly < 0.04) {
      for (let row = 0; row < 3; row++) {
        m.blob(
          onRibs(-0.105 + row * 0.008, -0.085 - row * 0.062, side * 0.14),
          [0.035 * g, 0.034 * thick, shoulder * 0.15],
          { melt: 0.02 },
        );
      }
    }
    m.limb(
      plus(throat, [0.02, -0.01, side * 0.05]),
      plus(throat, [0.04, -0.09 * thick, side * shoulder * 0.7]),
      0.06 * thick,
      0.07 * thick,
    );
  }
  m.limb(plus(throat, [0.03, -0.08, 0]), plus(throat, [-0.02, 0.05, 0]), 0.09 * g, 0.07 * g);
  for (const { side, shoulder: joint, elbow, hand, leg } of limbsOf(body)) {
    m.melt(0.03);
    m.blob(plus(joint, [0, 0.01, side * 0.005]), [0.095 * g * muscle, 0.1 * g * muscle, 0.088 * g * muscle]);
    m.limb(joint, elbow, 0.062 * g * muscle, 0.048 * g);
    // Shorter, thicker limbs over the bones make the bulges. Muscle scales these and the shoulder
    // but not the elbow or wrist, so strong arms still narrow at the joints.
    m.limb(between(joint, elbow, 0.45), between(joint, elbow, 0.75), 0.07 * g * muscle, 0.058 * g * muscle);
    m.limb(between(elbow, hand, 0.1), between(elbow, hand, 0.42), 0.06 * g * muscle, 0.064 * g * muscle);
    m.limb(elbow, hand, 0.046 * g, 0.04 * g);
    if (!legs) continue;
    m.limb(leg.hip, leg.knee, 0.1 * g, 0.066 * g);
    m.limb(between(leg.hip, leg.knee, 0.3), between(leg.hip, leg.knee, 0.7), 0.098 * g, 0.085 * g);
    m.ball(leg.knee, 0.066 * g);
    m.limb(leg.knee, leg.ankle, 0.055 * g, 0.045 * g);
    m.blob(plus(between(leg.knee, leg.ankle, 0.32), [0.025, 0, 0]), [0.066 * g, 0.09 * thick, 0.062 * g]);
    boot(m, leg, thick);
  }
  // The hands wait for a loop of their own, so that this lower melt applies to them and not to the
  // arms and legs.
  m.melt(0.012);
  for (const arm of limbsOf(body)) handOf(m, arm, 0.066 * thick);
  shadeLimbs(m, body);
  if (!claws) return;
  m.part("horn #2a2220", 0.01);
  for (const { hand, leg } of limbsOf(body)) {
    for (let claw = -1; claw <= 1; claw++) {
      // Claws start at a fixed offset ahead of the hand, whatever its hold. The value of claws is
      // their length as well as the switch: 1 gives 0.1 forward and 0.06 down.
      const from = plus(hand, [-0.09 * thick, claw * 0.035, claw * 0.02]);
      m.limb(from, plus(from, [-0.1 * claws, -0.06 * claws, 0]), 0.024, 0.003);
      if (!legs) continue;
      const toe = plus(leg.ankle, [-0.18 * thick, -0.04, claw * 0.045]);
      m.limb(toe, plus(toe, [-0.06 * claws, -0.02, 0]), 0.022, 0.003);
    }
  }
}

/** Darker hands and feet lead the eye to the chest and the face. */
function shadeLimbs(m: Model, body: Body) {
  for (const { hand, leg } of limbsOf(body)) {
    m.spray(hand, 0.2 * body.girth ** 0.5, "#1c1014", 0.45);
    m.spray(leg.ankle, 0.3 * body.girth ** 0.5, "#140c10", 0.6);
  }
}

/** A naked skeleton. */
export function bones(m: Model, body: Body, look: Look) {
  const { girth: g, ribs, hips, throat, shoulder } = body;
  m.part(look.bone ?? "bone", 0.012);
  m.tube(
    [hips, between(hips, ribs, 0.5), plus(ribs, [0.04, 0.05, 0]), throat, plus(throat, [-0.01, 0.06, 0])],
    0.042 * g,
    8,
  );
  for (let pair = 0; pair < 5; pair++) {
    const y = 0.14 - pair * 0.07;
    // The sine makes a barrel: the factors are about 0.72, 0.82, 0.83, 0.74 and 0.63 from the top
    // pair to the lowest.
    const wide = shoulder * (0.72 + 0.12 * Math.sin(pair));
    for (const [, side] of SIDES) {
      // Each rib starts behind the spine and ends 0.055 lower in front, at x -0.155, where the
      // breastbone below meets it.
      const rib: Vector[] = [
        [0.06, y + 0.02, side * 0.03],
        [0.03, y + 0.02, side * wide],
        [-0.12, y - 0.02, side * wide * 0.75],
        [-0.155, y - 0.035, side * 0.03],
      ];
      m.tube(
        rib.map((point) => plus(ribs, times(point, g))),
        0.021 * g,
        8,
      );
    }
  }
  m.limb(plus(ribs, [-0.155 * g, 0.13, 0]), plus(ribs, [-0.15 * g, -0.16, 0]), 0.026, 0.018);
  for (const { side, shoulder: joint, elbow, hand, leg } of limbsOf(body)) {
    m.limb(plus(throat, [-0.03, -0.04, 0]), joint, 0.026).blob(
      plus(joint, [0.05, -0.05, -side * 0.06]),
      [0.03, 0.09, 0.06],
    );
    m.ball(joint, 0.055).limb(joint, elbow, 0.036, 0.03).ball(elbow, 0.046);
    // Two bones make the forearm; their ends lie 0.03 apart in z at the hand, which leaves a gap
    // between them.
    m.limb(elbow, plus(hand, [0.01, 0.01, 0.015]), 0.024).limb(
      plus(elbow, [0.02, -0.02, 0]),
      plus(hand, [0.01, -0.01, -0.015]),
      0.019,
    );
    m.blob(plus(hips, [0, 0.03, side * 0.075]), [0.075, 0.1, 0.045], { turn: [side * 0.5, 0, 0] });
    m.ball(leg.hip, 0.052).limb(leg.hip, leg.knee, 0.04, 0.034).ball(leg.knee, 0.054);
    m.limb(leg.knee, leg.ankle, 0.034, 0.028).blob(plus(leg.ankle, [-0.05, -0.035, 0]), [0.12, 0.035, 0.055]);
  }
  m.melt(0.008);
  for (const arm of limbsOf(body)) handOf(m, arm, 0.055);
}

/** The body of a snake or a fish instead of legs, coiled on the ground. */
export function coils(m: Model, body: Body, look: Look, { size = 1, fins = null as Paint | null } = {}) {
  const { hips, girth: g } = body;
  // The first point lies above the hips, inside the trunk, so that no gap shows at the waist.
  const path = [plus(hips, [0, 0.06, 0])];
  for (let step = 0; step <= 12; step++) {
    const share = step / 12;
    const angle = 2.4 + share * 8.2;
    // The radius grows from 0.18 to about 0.54 times size and stays there once share passes 0.625,
    // where the cap takes hold.
    const far = (0.18 + 0.36 * Math.sin(Math.min(1, share * 1.6) * 1.5)) * size;
    // The height falls steeply at first and ends at 0.12 times size, so the last windings lie
    // almost flat. The angle covers 8.2 radians, about one turn and a third.
    path.push([
      0.06 + Math.cos(angle) * far,
      hips[1] * (1 - share) ** 1.6 * 0.8 + 0.12 * size,
      Math.sin(angle) * far * 1.15,
    ]);
  }
  m.part(look.tail ?? look.skin, 0.03);
  m.tube(path, [0.15 * g, 0.17 * size, 0.17 * size, 0.15 * size, 0.1 * size, 0.05 * size, 0.01], 40);
  m.spray([hips[0] - 0.1, 0.3, 0], [0.3, 0.5, 0.5], look.belly ?? "#d8b48a", 0.35);
  if (!fins) return;
  m.part(fins, 0.01);
  // Points 2 to 8 carry fins; the waist and the thin end of the tail stay bare.
  for (const at of path.slice(2, 9)) m.leaf(at, plus(at, [0.1, 0.2 * size, 0]), 0.07, { thick: 0.012 });
}
