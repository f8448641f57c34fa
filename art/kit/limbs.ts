/*
 * Gives a posed body something other than ordinary limbs, or more of them: smoke, rags, fur,
 * straw, bandages or a wheel of arms. The joints come from the body itself, its trunk directly and
 * its arms and legs through `limbsOf`, so the shapes follow whatever pose it has. Most widths are
 * multiplied by its girth, here called `g`. Calls to `part` and `fire` choose the material for the
 * shapes after them, so their order cannot be changed freely. Nothing is returned; all of it is
 * added to the model that was handed in.
 */
import { between, plus, times, type Vector } from "../sculptor/maths";
import type { FireColours, Model } from "../sculptor/model";
import { handOf } from "./bodies";
import { type Body, limbsOf } from "./figure";
import { tufts } from "./fur";
import type { Look } from "./look";

/** Below the belt there is only smoke, which comes out of something small. */
export function smokeTail(
  m: Model,
  body: Body,
  look: Look,
  { colours = ["#ffffff", "#8ac8ff", "#3a5ac0"] as FireColours, lamp = true } = {},
) {
  const { hips, girth: g } = body;
  const smoke = { wild: 1, thick: 0.95, soft: 0.2, glow: 0.25, bright: 1 };
  // The smoke starts above the hips and winds down to the lamp. The middle heights are shares of
  // the hip height, so hips at 0.8 give 0.4 and about 0.21, while the last point stays at 0.08,
  // where the lamp is.
  const road: Vector[] = [
    plus(hips, [0, 0.16, 0]),
    plus(hips, [0.06, -0.04, 0]),
    [0.24, hips[1] * 0.5, 0.06],
    [-0.06, hips[1] * 0.26, 0.08],
    [0.16, 0.08, 0.06],
  ];
  m.fire(colours, smoke).flame(road, [0.19 * g, 0.21 * g, 0.17, 0.11, 0.035]);
  // It also rises before the belly, which would end in the air otherwise.
  m.fire(colours, smoke).flame(
    road.map((at, step) => plus(at, times([-0.28, -0.04, 0.41], step < 2 ? g : 0.3))),
    [0.15 * g, 0.19 * g, 0.13, 0.08, 0.02],
  );
  // Without a lamp the smoke simply ends near the ground.
  if (!lamp) return;
  m.part(look.trim, 0.02)
    .blob([0.12, 0.03, 0.06], [0.17, 0.07, 0.11])
    .cone([0.12, -0.05, 0.06], 0.025, 0.1, 0.05);
  m.tube(
    [
      [-0.02, 0.04, 0.06],
      [-0.14, 0.06, 0.06],
      [-0.22, 0.13, 0.06],
    ],
    [0.05, 0.035, 0.03],
    6,
  ).ring([0.33, 0.04, 0.06], 0.06, 0.018, { turn: [Math.PI / 2, 0, 0] });
}

/** Torn cloth that hangs on nobody, with a breath of mist below. */
export function shroud(
  m: Model,
  body: Body,
  look: Look,
  { mist = ["#d8ecff", "#6a9ad8", "#24386a"] as FireColours, ragged = 0.4, long = 1 } = {},
) {
  const { girth: g, ribs, hips, throat, shoulder } = body;
  m.fire(mist, { wild: 1.6, thick: 0.7, soft: 0.5, bright: 0.9, glow: 0.12 });
  // Six wisps side by side, from z -0.25 to 0.25. They spread as they sink, and each trails a
  // little further to the right than the one before.
  for (let wisp = 0; wisp < 6; wisp++) {
    const z = (wisp - 2.5) * 0.1;
    m.flame(
      [
        [0.1, 0.44, z],
        [0.2, 0.22, z * 1.3],
        [0.46 + 0.06 * wisp, 0.08 + 0.03 * (wisp % 3), z * 1.5],
      ],
      [0.16, 0.11, 0.015],
    );
  }
  m.part(look.cloth, 0.05).blob(ribs, [0.15 * g, 0.19, shoulder * 0.86], { turn: [0, 0, 0.12] });
  m.limb(plus(throat, [0.02, -0.05, 0]), plus(throat, [0, 0.02, 0]), 0.13 * g, 0.1 * g);
  // The cloth falls from the chest without a seam.
  m.limb(plus(ribs, [0, -0.04, 0]), plus(hips, [0.04, 0.06, 0]), 0.15 * g, 0.15 * g);
  // The upper edge stays 0.2 above the hips and `long` moves only the hem, which ends at hip
  // height times (1 - long). With 1 it touches the ground; with 0.8 and hips at 0.8 it hangs at
  // 0.16.
  const height = hips[1] * long + 0.2;
  m.cloth([0.1, hips[1] + 0.2 - height, 0], {
    height,
    hem: 0.36 * g,
    top: 0.14 * g,
    folds: 7,
    depth: 0.24,
    ragged,
    sway: 0.24,
    turn: [0, 0, 0.06],
  });
  for (const arm of limbsOf(body)) {
    const { side, shoulder: joint, elbow, hand } = arm;
    m.part(look.cloth, 0.04)
      .limb(joint, elbow, 0.1 * g, 0.085 * g)
      .limb(elbow, between(elbow, hand, 0.74), 0.085 * g, 0.125 * g);
    // Rags hang from the forearm at 0, 0.2, 0.4 and 0.6 of its length, so none starts beyond the
    // sleeve, which ends at 0.74.
    for (let strip = 0; strip < 4; strip++) {
      const at = between(elbow, hand, strip * 0.2);
      m.limb(at, plus(at, [0.07, m.some(-0.36, -0.2), side * 0.03]), 0.06, 0.004, { melt: 0.02 });
    }
    // The dark fills the mouth of the sleeve and is narrower than the cloth, so the cuff stays
    // visible around it. The thin arm starts further in, at 0.6, and so seems to come out of
    // nothing.
    m.part("void", 0.01).limb(between(elbow, hand, 0.66), between(elbow, hand, 0.8), 0.1 * g);
    m.part(look.skin, 0.012).limb(between(elbow, hand, 0.6), hand, 0.036);
    handOf(m, arm, 0.056);
  }
}

/** Shaggy legs with hooves, under a bare chest. */
export function goatLegs(m: Model, body: Body, look: Look) {
  const { hips, girth: g } = body;
  const fur = look.fur ?? "fur #5a4030";
  m.part(fur, 0.05).blob(hips, [0.15 * g, 0.13, 0.19 * g]);
  for (const { leg, side } of limbsOf(body)) {
    // An additional joint behind and above the ankle. It turns the lower leg into two pieces and
    // gives the backward bend of a goat, though the body knows only knee and ankle.
    const hock = plus(leg.ankle, [0.12, 0.2, 0]);
    m.part(fur, 0.04)
      .limb(leg.hip, leg.knee, 0.13 * g, 0.1 * g)
      .limb(leg.knee, hock, 0.1 * g, 0.065 * g)
      .limb(hock, plus(leg.ankle, [0, 0.02, 0]), 0.062 * g, 0.055 * g);
    m.melt(0.02);
    tufts(m, between(leg.hip, leg.knee, 0.6), [0.12 * g, 0.17, 0.12 * g], {
      count: 30,
      flow: [0.3, -1, side * 0.1],
      length: 0.14,
      width: 0.045,
    });
    // The hoof is wider at the sole than at the top and reaches a little below the ankle.
    m.part("horn #241c20", 0.01).cone(plus(leg.ankle, [-0.03, -0.035, 0]), 0.04, 0.09 * g, 0.062 * g, {
      round: 0.01,
    });
  }
}

/** Straw in old clothes, on a pole that he took along. */
export function strawman(m: Model, body: Body, look: Look) {
  const { hips, ribs, throat, shoulder, girth: g } = body;
  m.part("wood #7a5a3c", 0.01).limb([0.06, -0.04, 0], plus(throat, [0.05, 0.1, 0]), 0.04);
  m.part(look.cloth, 0.05)
    .blob(ribs, [0.16 * g, 0.2, shoulder * 0.84])
    .limb(ribs, hips, 0.15 * g, 0.14 * g);
  const straw = { is: "bark", colour: "#d8a848" };
  for (const { shoulder: joint, elbow, hand, leg } of limbsOf(body)) {
    m.part(look.cloth, 0.03)
      .limb(joint, elbow, 0.085 * g, 0.075 * g)
      .limb(elbow, between(elbow, hand, 0.78), 0.075 * g, 0.085 * g);
    m.part(look.leather, 0.03)
      .limb(leg.hip, leg.knee, 0.11 * g, 0.09 * g)
      .limb(leg.knee, between(leg.knee, leg.ankle, 0.7), 0.09 * g, 0.095 * g);
    m.part(straw, 0.006);
    for (let stalk = 0; stalk < 9; stalk++) {
      // Nine fixed directions instead of chance. 2.4 radians from one stalk to the next scatter
      // them around a circle, and z follows a rhythm of its own so that they don't lie in one
      // plane.
      const out: Vector = [
        Math.cos(stalk * 2.4) * 0.06,
        Math.sin(stalk * 2.4) * 0.06,
        Math.sin(stalk * 1.7) * 0.07,
      ];
      // The straw starts inside the cloth, at 0.7 of a sleeve that ends at 0.78, and runs on past
      // the place of the hand. It stands in for hands and feet, which are not drawn. The trousers
      // work the same way, with 0.64 and 0.7.
      const sleeve = between(elbow, hand, 0.7);
      m.limb(sleeve, plus(between(elbow, hand, 1.18), times(out, 1.3)), 0.022, 0.01);
      const trouser = between(leg.knee, leg.ankle, 0.64);
      m.limb(trouser, plus(leg.ankle, [out[0] - 0.02, -0.05, out[2] * 1.2]), 0.026, 0.012);
    }
  }
  m.part("leather #3a2a20", 0.01).ring(plus(hips, [0, 0.08, 0]), 0.16 * g, 0.026);
}

/** Bandages from the neck to the toes. */
export function wound(m: Model, body: Body, look: Look) {
  const { hips, ribs, throat, shoulder, girth: g } = body;
  // Lays flat bands from one joint to the next, one at each end included, so a `count` of 8 gives
  // 9. It must be at least 1, since it divides. The two remainders tilt the bands in a pattern
  // that repeats only after six.
  const turns = (from: Vector, to: Vector, wide: number, count: number) => {
    for (let turn = 0; turn <= count; turn++) {
      m.blob(between(from, to, turn / count), [wide * 1.1, 0.034, wide * 1.1], {
        turn: [turn % 2 ? 0.25 : -0.2, 0, turn % 3 ? 0.2 : -0.15],
      });
    }
  };
  m.part(look.mask ?? { is: "cloth", colour: "#d8ccaa" }, 0.012);
  // A plain core under the bands, which are wider and stand out from it. It fills what would
  // otherwise be gaps between them.
  m.limb(hips, ribs, 0.12 * g, 0.13 * g).blob(ribs, [0.13 * g, 0.17, shoulder * 0.8]);
  turns(hips, throat, 0.145 * g, 8);
  for (const arm of limbsOf(body)) {
    const { shoulder: joint, elbow, hand, leg } = arm;
    // The cast tells the compiler that each row is two points and a width; without it, the mixed
    // lists could not be taken apart into the right types.
    for (const [from, to, wide] of [
      [joint, elbow, 0.068],
      [elbow, hand, 0.054],
      [leg.hip, leg.knee, 0.095],
      [leg.knee, leg.ankle, 0.068],
    ] as [Vector, Vector, number][]) {
      m.limb(from, to, wide * g, wide * 0.85 * g);
      turns(from, to, wide * 1.05 * g, 5);
    }
    handOf(m, arm, 0.06);
    m.blob(plus(leg.ankle, [-0.05, -0.03, 0]), [0.12, 0.05, 0.065]);
    // A loose end that hangs from the forearm to 0.34 below the hand.
    m.limb(between(elbow, hand, 0.6), plus(hand, [0.05, -0.34, 0]), 0.03, 0.012);
  }
}

/** So many arms that they make a wheel, and a rock in every hand. */
export function hundredHands(
  m: Model,
  body: Body,
  look: Look,
  { count = 15, far = 0.98, stones = true } = {},
) {
  const { ribs, girth: g } = body;
  const root = plus(ribs, [0.16 * g, 0, -0.14]);
  for (let arm = 0; arm < count; arm++) {
    // The arms fan out from -0.75 to π + 0.75, over the top, and leave a gap at the bottom for the
    // legs. `count` has to be 2 or more, because a single arm would divide zero by zero.
    const angle = -0.75 + (arm / (count - 1)) * (Math.PI + 1.5);
    // The wheel shows the viewer its flat side.
    const at = (out: number, turn = 0): Vector =>
      plus(root, [
        Math.cos(angle + turn) * out * 0.83,
        Math.sin(angle + turn) * out,
        Math.cos(angle + turn) * out * 0.56,
      ]);
    // Every second arm is shorter, 0.82 instead of 0.98, so that neighbouring hands don't crowd
    // each other. The elbow is turned 0.16 radians further than the hand, which bends the arm.
    const reach = far * (arm % 2 ? 0.84 : 1);
    const [elbow, hand] = [at(reach * 0.55, 0.16), at(reach)];
    m.part(look.skin, 0.02).limb(at(0.1), elbow, 0.085, 0.07).limb(elbow, hand, 0.066, 0.05).ball(hand, 0.07);
    if (!stones) {
      // Without stones the hand gets four open fingers, the outer two a little shorter: they reach
      // 0.134 beyond it, the inner ones 0.158.
      for (const finger of [-0.12, -0.04, 0.04, 0.12])
        m.limb(hand, at(reach + 0.17 - Math.abs(finger) * 0.3, finger), 0.028, 0.014);
      continue;
    }
    // Two balls melt into one uneven rock just beyond the hand. Every third rock, starting with
    // the first, is darker.
    m.part({ is: "stone", colour: arm % 3 ? "#9a94a0" : "#7a7488" }, 0.03)
      .ball(at(reach + 0.11), 0.115)
      .ball(at(reach + 0.15, 0.05), 0.085);
  }
}
