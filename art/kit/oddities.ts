// Bodies that nobody expects: sticks and straw, too many eyes, a goose's foot, six dogs for a skirt.

import type { Paint } from "../sculptor/materials";
import { between, cross, minus, plus, times, unit, type Vector } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import { handOf } from "./bodies";
import { type Body, limbsOf } from "./figure";
import { tufts } from "./fur";
import type { Look } from "./look";
import { hound } from "./muzzles";
import { letter } from "./scenery";
import { oneEye } from "./stares";
import { tail as grow, type TailKind } from "./tails";
import { scroll } from "./tools";
import { jar } from "./wares";

/** The tail of a beast on somebody who walks upright. */
export function tail(
  m: Model,
  body: Body,
  look: Look,
  { kind = "brush" as TailKind, size = 1, skin = null as Paint | null } = {},
) {
  // The root sits a tenth of the girth behind the hips, since bodies face towards negative x. A
  // skin given by the caller wins, then the fur of the look, then its skin.
  grow(m, plus(body.hips, [0.1 * body.girth, 0, 0]), kind, { size, skin: skin ?? look.fur ?? look.skin });
}

/** Branches, tied where they cross. */
export function sticks(m: Model, body: Body, look: Look) {
  const { hips, ribs, throat, shoulder, girth: g } = body;
  // Only the plain "skin" is exchanged for bark; a look that names another skin keeps it for its
  // branches.
  const wood = look.skin === "skin" ? "bark #7a5638" : look.skin;
  // Spine and limbs all go into this one wooden part, which stays open until the cloth is chosen
  // further down.
  m.part(wood, 0.01).tube([hips, ribs, plus(throat, [0, 0.06, 0])], [0.05 * g, 0.075 * g, 0.05 * g], 7);
  m.limb(plus(ribs, [0, 0.14, -shoulder * 1.1]), plus(ribs, [0, 0.1, shoulder * 1.1]), 0.045 * g);
  for (const { side, shoulder: joint, elbow, hand, leg } of limbsOf(body)) {
    m.limb(joint, elbow, 0.042 * g, 0.036 * g).limb(elbow, hand, 0.036 * g, 0.03 * g);
    m.limb(hips, leg.hip, 0.05 * g).limb(leg.hip, leg.knee, 0.052 * g, 0.044 * g);
    m.limb(leg.knee, plus(leg.ankle, [0, -0.05, 0]), 0.044 * g, 0.036 * g);
    for (const toe of [-1, 0, 1]) {
      // Toes and fingers share one loop. Each digit is shifted sideways by 0.08, and the fingers
      // also differ in height: 0.07, 0.04 and 0.01 above the hand.
      m.limb(plus(leg.ankle, [0, -0.04, 0]), plus(leg.ankle, [-0.16, -0.065, toe * 0.08]), 0.024, 0.01);
      m.limb(hand, plus(hand, [-0.16, 0.04 - toe * 0.03, toe * 0.08]), 0.02, 0.006);
    }
    // Stray twigs: the elbow's points backwards, the knee's forwards and the shoulder's up. Their
    // thickness ignores the girth, so they stay thin on a stout body.
    m.limb(elbow, plus(elbow, [0.14, 0.1, side * 0.08]), 0.022, 0.006);
    m.limb(leg.knee, plus(leg.knee, [-0.14, 0.1, side * 0.05]), 0.022, 0.006);
    m.limb(joint, plus(joint, [0.08, 0.22, side * 0.1]), 0.026, 0.006);
  }
  // The limbs are walked a second time because cloth opens a new part; tying the knots inside the
  // first loop would turn the next branches into cloth.
  m.part("cloth #b8a070", 0.006);
  // Knots must be thicker than the wood they tie: 0.056 over an arm of 0.042, and 0.062 over a
  // thigh of 0.052, each times the girth.
  for (const { elbow, leg } of limbsOf(body)) m.ball(elbow, 0.056 * g).ball(leg.knee, 0.062 * g);
  m.ball(plus(ribs, [0, 0.12, 0]), 0.1 * g);
}

/** Straw in sheaves, tied around every limb. */
export function sheaves(m: Model, body: Body, _look: Look, { straw = "#e0b04a" } = {}) {
  const { hips, ribs, throat, shoulder, girth: g } = body;
  // One sheaf: a ring of stalks that starts narrow at `from`, flares towards `to`, and is tied at
  // its start. Straw is chosen inside, because the tie of the sheaf before has left cloth open.
  const skirt = (from: Vector, to: Vector, wide: number, count: number) => {
    m.part({ is: "bark", colour: straw, scale: 20, dark: "#8a4a1a" }, 0.006);
    const way = unit(minus(to, from));
    // Both vectors are square to the sheaf's direction, so the ring lies across the limb. The
    // fixed helpers are oblique, as one parallel to `way` would give a cross product of zero,
    // which has no direction.
    const [one, two] = [unit(cross(way, [0.3, 0.2, 1])), unit(cross(way, [1, 0.2, 0.3]))];
    for (let stalk = 0; stalk < count; stalk++) {
      const angle = (stalk / count) * 2 * Math.PI;
      const out = plus(times(one, Math.cos(angle)), times(two, Math.sin(angle)));
      // With `wide` at 0.12, a stalk starts 0.066 from the axis and ends 0.138 to 0.168 away from
      // it. The uneven width and the extra length of up to 0.06 keep the hem ragged.
      m.limb(
        plus(from, times(out, wide * 0.55)),
        plus(plus(to, times(out, wide * m.some(1.15, 1.4))), times(way, m.some(0, 0.06))),
        wide * 0.42,
        0.012,
      );
    }
    m.part("cloth #a8402a", 0.004).ball(from, wide * 0.8);
  };
  // Each entry holds an arm together with the leg of the same side, so one pass dresses both.
  for (const arm of limbsOf(body)) {
    const { shoulder: joint, elbow, hand, leg } = arm;
    // The lower sheaves start 70 percent of the way down the upper limb, so that they cover the
    // knee, and the elbow in the next line.
    skirt(between(leg.hip, leg.knee, 0.7), plus(leg.ankle, [0, -0.02, 0]), 0.12 * g, 13);
    skirt(between(joint, elbow, 0.7), hand, 0.085 * g, 11);
    // A share of 0 is the shoulder joint itself; this sheaf ends at the elbow, where it overlaps
    // the start of the lower one.
    skirt(between(joint, elbow, 0), elbow, 0.1 * g, 11);
  }
  skirt(plus(hips, [0, 0.16, 0]), plus(hips, [0, -0.22, 0]), 0.22 * g, 20);
  skirt(plus(throat, [0.02, -0.06, 0]), plus(ribs, [0, -0.2, 0]), 0.2 * g, 22);
  // A solid core of straw behind the stalks of the chest, as wide as the shoulders demand, so that
  // no gap shows between them.
  m.part({ is: "bark", colour: straw }, 0.03).blob(plus(ribs, [0, 0.04, 0]), [0.16 * g, 0.2, shoulder * 0.8]);
}

/** One foot of a goose, which no skirt hides. */
export function gooseFoot(m: Model, body: Body, _look: Look) {
  const { ankle, knee } = body.legs.near;
  const foot = plus(ankle, [-0.12, -0.04, 0.06]);
  m.part("horn #f08a24", 0.012).limb(between(ankle, knee, 0.5), foot, 0.045, 0.05);
  // The outer toes are drawn back by 0.3 of their sideways distance: they reach 0.249 ahead, the
  // middle one 0.3.
  const toes = [-0.17, 0, 0.17].map((z): Vector => plus(foot, [-0.3 + Math.abs(z) * 0.3, -0.02, z]));
  for (const toe of toes) m.limb(foot, toe, 0.04, 0.014);
  // Each web spans two neighbouring toes, 0 with 1 and 1 with 2. Three toes therefore allow two
  // webs; a further step would read past the end of the list.
  for (const side of [0, 1]) m.web(foot, toes[side], toes[side + 1], 0.018);
}

/** A pole across the shoulders, with wares on both ends. */
export function yoke(m: Model, body: Body, look: Look, { count = 3, size = 1 } = {}) {
  // A point on the pole at a sideways distance. The pole sags from 0.02 above the throat in the
  // middle to 0.058 below it at the ends, and the cords use the same function to start on the
  // wood.
  const at = (out: number): Vector => plus(body.throat, [0.12, 0.02 - Math.abs(out) * 0.1, out]);
  m.part("wood #9a6c42", 0.006).tube([at(-0.78), at(0), at(0.78)], [0.022, 0.036, 0.022], 8);
  for (let ware = 0; ware < count * 2; ware++) {
    // `count` is the number per side: even wares hang on one side, odd ones on the other, and
    // `ware >> 1` numbers the pairs. Three pairs hang at 0.78, 0.58 and 0.38; a fifth pair would
    // cross the middle, at -0.02.
    const out = (ware % 2 ? -1 : 1) * (0.78 - (ware >> 1) * 0.2);
    // Every second pair hangs 0.16 lower, on cords of 0.36 instead of 0.2, which keeps
    // neighbouring jars apart.
    const low = plus(at(out), [0, -0.2 - 0.16 * ((ware >> 1) % 2), 0]);
    // Leather is chosen again in each pass, so a cord does not depend on the part that the last
    // jar left open.
    m.part("leather", 0.002).limb(at(out), low, 0.01);
    m.place(low, [0, -0.5, 0], size, () => jar(m, look));
  }
}

/** Eyes all over; half of them are off duty. */
export function manyEyes(m: Model, body: Body, look: Look) {
  const { ribs, hips, shoulder, girth: g } = body;
  // Depth follows the girth and sideways distance the shoulders, so the eyes stay on the chest of
  // a wide body. Heights are fixed. The flag alternates along the list.
  for (const [index, [x, y, z]] of (
    [
      [-0.19, 0.1, 0.45],
      [-0.2, 0.08, -0.3],
      [-0.18, -0.08, 0.1],
      [-0.1, -0.02, 0.8],
      [-0.16, -0.2, 0.42],
      [-0.16, -0.2, -0.14],
    ] as Vector[]
  ).entries())
    oneEye(m, look, plus(ribs, [x * g * 0.8, y, z * shoulder]), 0.055, index % 2 > 0);
  oneEye(m, look, plus(hips, [-0.2 * g, 0.14, 0.1]), 0.05, false);
  for (const { side, shoulder: joint, elbow, hand, leg } of limbsOf(body)) {
    // Only the side with a positive `side` moves its eyes outwards too; on the other they stay at
    // the front of the arm.
    const out: Vector = [-0.07 * g, 0.01, side > 0 ? 0.05 * g : 0];
    // The flags depend on the side so that the limbs do not match: from shoulder to shin they run
    // false, true, false, true, false on the positive side, and true, false, false, false, true on
    // the other.
    oneEye(m, look, plus(joint, out), 0.055, side < 0);
    oneEye(m, look, plus(between(joint, elbow, 0.6), out), 0.048, side > 0);
    oneEye(m, look, plus(between(elbow, hand, 0.4), out), 0.048, false);
    oneEye(m, look, plus(leg.knee, [-0.08 * g, 0, 0.02]), 0.052, side > 0);
    oneEye(m, look, plus(between(leg.knee, leg.ankle, 0.5), [-0.07 * g, 0, 0.02]), 0.045, side < 0);
  }
}

/** One leg of bronze, one of a donkey. */
export function oddLegs(m: Model, body: Body, look: Look) {
  const { hips, girth: g, legs } = body;
  // The metal chosen here also serves the whole near leg, down to the foot.
  m.part(look.metal, 0.015).blob(hips, [0.13 * g, 0.1, 0.17 * g]);
  const { hip, knee, ankle } = legs.near;
  m.limb(hip, knee, 0.105 * g, 0.08 * g)
    .ball(knee, 0.088 * g)
    .limb(knee, ankle, 0.078 * g, 0.055 * g)
    .blob(plus(ankle, [-0.055, -0.025, 0]), [0.14, 0.055, 0.075]);
  // Bands have to stand out from the leg: at 70 percent of the thigh the metal is about 0.0875
  // thick, the ring 0.1; at 80 percent of the shin, about 0.06 against 0.07, each times the girth.
  m.part(look.trim, 0.004)
    .ring(between(hip, knee, 0.7), 0.1 * g, 0.018)
    .ring(between(knee, ankle, 0.8), 0.07 * g, 0.016);
  const { far } = legs;
  // An extra joint behind and above the ankle gives the far leg its backward bend. The fur runs
  // from knee to hock to ankle, not straight down.
  const hock = plus(far.ankle, [0.13, 0.24, 0]);
  m.part(look.fur ?? "fur", 0.04)
    .limb(far.hip, far.knee, 0.13 * g, 0.1 * g)
    .limb(far.knee, hock, 0.095 * g, 0.06 * g)
    .limb(hock, far.ankle, 0.058 * g, 0.052 * g);
  tufts(m, between(far.hip, far.knee, 0.6), [0.12 * g, 0.16, 0.12 * g], {
    count: 24,
    flow: [0.3, -1, 0],
    length: 0.12,
    width: 0.045,
  });
  m.part("horn #241c20", 0.01).cone(plus(far.ankle, [-0.02, -0.035, 0]), 0.045, 0.09 * g, 0.062 * g);
}

/** Toes that hold on to the earth, which holds on to them. */
export function rooted(m: Model, body: Body, look: Look) {
  // The mound lies at the origin, not under the body's own points, so it does not follow the feet.
  m.part({ is: "stone", colour: "#7a5a40", top: "#7a9a4a", relief: 0.02 }, 0.05).blob(
    [0, -0.05, 0],
    [0.66, 0.1, 0.7],
  );
  for (const { leg, side } of limbsOf(body)) {
    for (let root = 0; root < 6; root++) {
      // Six steps of 1.05 make 6.3, just over a full turn of 6.28, so the roots surround the
      // ankle. Adding `side` turns the ring differently for each foot.
      const angle = root * 1.05 + side;
      const [x, z] = [Math.cos(angle), Math.sin(angle)];
      const { ankle } = leg;
      // Bark and skin take turns. Each root leaves the leg 0.1 above the ankle, bends outwards and
      // ends thin, 0.06 below the ankle.
      m.part(root % 2 ? "bark #7a5638" : look.skin, 0.02).tube(
        [
          plus(ankle, [0, 0.1, 0]),
          plus(ankle, [x * 0.15, 0.02, z * 0.14]),
          plus(ankle, [x * 0.32, -0.06, z * 0.28]),
        ],
        [0.075, 0.055, 0.012],
        8,
      );
    }
  }
}

/** Letters that rise like birds, since nobody reads them. */
export function letters(m: Model, _body: Body, look: Look, { count = 9 } = {}) {
  for (let sheet = 0; sheet < count; sheet++) {
    // A step of 2.4 is about 138 degrees, so consecutive sheets rise on widely different sides.
    const angle = sheet * 2.4;
    // The height is shared out by `count`: nine sheets climb from 0.8 to about 1.82, and more of
    // them only stand closer.
    const at: Vector = [Math.cos(angle) * 0.66 - 0.1, 0.8 + (sheet / count) * 1.15, Math.sin(angle) * 0.66];
    m.place(at, [m.some(-0.3, 0.3), -0.6 + m.some(-0.4, 0.4), m.some(-0.4, 0.4)], 0.8, () => letter(m, look));
  }
}

/** Six dogs where a skirt should be, and all of them have noticed you. */
export function dogSkirt(m: Model, body: Body, look: Look) {
  const { hips, girth: g } = body;
  // A copy, so that the fur and the pale belly reach the dogs without changing the look that other
  // pieces use.
  const coat = { ...look, skin: look.fur ?? "fur", belly: "#c8d0d8" };
  m.part(look.tail ?? look.skin, 0.06).blob(plus(hips, [0, 0, 0]), [0.22 * g, 0.2, 0.24 * g]);
  // Only the first point follows the hips; the others are fixed places near the ground, where the
  // tail lies.
  m.tube(
    [plus(hips, [0.1, 0, 0]), [0.5, 0.3, -0.1], [0.7, 0.12, 0.3], [0.5, 0.2, 0.62]],
    [0.2, 0.14, 0.1, 0.02],
    12,
  );
  for (let dog = 0; dog < 6; dog++) {
    // The fan is centred on pi, which is straight ahead: angles run from 1.24 to 5.04 and leave
    // the back free for the tail.
    const angle = Math.PI - 1.9 + dog * 0.76;
    const [x, z] = [Math.cos(angle), Math.sin(angle)];
    // Odd dogs hang 0.17 lower than even ones, so that neighbouring heads have room.
    const end = plus(hips, [x * 0.56, -0.24 - (dog % 2) * 0.17, z * 0.56]);
    m.part(coat.skin, 0.05).tube(
      [plus(hips, [x * 0.1, -0.02, z * 0.1]), plus(hips, [x * 0.36, 0, z * 0.36]), end],
      [0.15, 0.12, 0.11],
      8,
    );
    // The turn makes each muzzle look outwards along its neck. For a dog straight ahead, x is -1
    // and z is 0, which gives no turn at all.
    m.place(end, [0, Math.atan2(z, -x), 0.1], 0.16, () =>
      hound(m, coat, { long: 0.75, fangs: 0.4, open: 0.6 }),
    );
  }
}

/** A second pair of arms, since two scrolls are never enough. */
export function twoMoreArms(m: Model, body: Body, look: Look) {
  const { ribs, shoulder, girth: g } = body;
  for (const side of [1, -1]) {
    const joint = plus(ribs, [0.02, -0.02, side * shoulder * 0.9]);
    const elbow = plus(joint, [0, -0.2, side * 0.24]);
    const hand = plus(elbow, [-0.34, 0.02, side * 0.04]);
    // The sleeve widens towards its open end at 60 percent of the forearm; the bare arm drawn next
    // runs through it and shows beyond.
    m.part(look.cloth, 0.03)
      .limb(joint, elbow, 0.085 * g, 0.07 * g)
      .limb(elbow, between(elbow, hand, 0.6), 0.07 * g, 0.1 * g);
    m.part(look.skin, 0.012).limb(elbow, hand, 0.04);
    // These arms are not part of the body, so the joints that `handOf` needs are put together
    // here.
    handOf(m, { side, hold: "grip", shoulder: joint, elbow, hand, wrist: between(elbow, hand, 0.85) }, 0.056);
    m.place(hand, [0, -0.6, side * 0.2], 0.9, () => scroll(m, look));
  }
}

/** A bed sheet down to the ground, and whoever carries the pole. */
export function sheeted(m: Model, body: Body, look: Look) {
  const { throat, neck } = body;
  m.part({ is: look.cloth, soft: 0.25 }, 0.06).blob(plus(throat, [0.06, -0.04, 0]), [0.2, 0.16, 0.26]);
  // The sheet ends 0.02 below the neck's height and widens from 0.2 at the top to 0.5 at the hem.
  m.cloth([0.08, 0.03, 0], {
    height: neck - 0.02,
    hem: 0.5,
    top: 0.2,
    folds: 9,
    depth: 0.16,
    ragged: 0.06,
    sway: 0.1,
  });
}

/** Threads at wrists and elbows, and nobody at their other end. */
export function strings(m: Model, body: Body, _look: Look) {
  m.part("cloth #f4e8d0", 0.002);
  for (const { side, elbow, hand } of limbsOf(body))
    for (const [at, far] of [
      [hand, 0.34],
      [elbow, 0.2],
    ] as [Vector, number][]) {
      // A thread rises from its joint, peaks 0.44 above it and droops to 0.1 at its loose end. The
      // hand's ends 0.44 behind, the elbow's 0.3.
      m.tube(
        [
          at,
          plus(at, [0.02, 0.3, side * 0.02]),
          plus(at, [far, 0.44, side * 0.12]),
          plus(at, [far + 0.1, 0.1, side * 0.2]),
        ],
        0.013,
        14,
      );
    }
}
