// What clings to a figure or surrounds it: paint, weeds, fire in the stone, stars, a throne.

import type { Vector } from "../sculptor/maths";
import { between, minus, plus, times } from "../sculptor/maths";
import type { Angles, FireColours, Model } from "../sculptor/model";
import type { Body } from "./figure";
import { limbsOf, SIDES } from "./figure";
import type { Look } from "./look";

/** Stripes of war paint over chest and arms. */
export function warpaint(m: Model, body: Body, look: Look) {
  // A look without its own paint falls back to this red. The colour goes straight to `spray`, so
  // no part is opened here.
  const { ribs, shoulder } = body;
  const paint = look.paint ?? "#a8241c";
  // The factor is multiplied by the shoulder width, so the outer stripes sit halfway to the
  // shoulders on a narrow body as well as on a broad one. The x of -0.18 puts them on the front.
  for (const stripe of [-0.5, 0, 0.5]) {
    m.spray(plus(ribs, [-0.18, 0.04, stripe * shoulder]), [0.16, 0.2, 0.035], paint, 1);
  }
  // The limb's `shoulder` is a point, while the body's `shoulder` above is a width. Renaming it to
  // `joint` keeps the two apart.
  for (const { elbow, hand, shoulder: joint } of limbsOf(body)) {
    m.spray(between(joint, elbow, 0.5), [0.16, 0.04, 0.16], paint, 1).spray(
      between(elbow, hand, 0.4),
      [0.16, 0.05, 0.16],
      paint,
      1,
    );
  }
}

/** Weed and mussels from the bottom of the sea. */
export function weeds(m: Model, body: Body, look: Look) {
  m.part(look.weed ?? "leaf #3f6a3c", 0.01);
  for (const { side, shoulder, elbow } of limbsOf(body)) {
    for (let strand = 0; strand < 5; strand++) {
      // Five strands start at shares 0, 0.22, 0.44, 0.66 and 0.88 of the upper arm, so the last
      // one stops short of the elbow.
      const at = between(shoulder, elbow, strand * 0.22);
      // Both bounds for y are negative, so a strand hangs down. The end is measured from `at` and
      // not from the raised root in the next line, which adds another 0.06 to the drop.
      const end = plus(at, [m.some(-0.05, 0.05), m.some(-0.34, -0.2), side * 0.04]);
      m.leaf(plus(at, [0, 0.06, 0]), end, 0.034, { thick: 0.012 });
    }
  }
  m.part("bone #c8bca8", 0.005);
  const { ribs, shoulder } = body;
  // Only z is a share of the shoulder width; x and y are plain offsets from the ribs. Every z is
  // positive, so the mussels gather on one side.
  for (const [x, y, z] of [
    [-0.1, 0.12, 0.7],
    [-0.06, 0.16, 0.5],
    [0.04, 0.05, 0.85],
    [0.0, 0.18, 0.7],
  ]) {
    m.cone(plus(ribs, [x, y, z * shoulder]), 0.018, 0.036, 0.014, { turn: [0.5, 0, 0.3] });
  }
}

/** Molten veins over chest, belly and limbs. */
export function lava(m: Model, body: Body, look: Look) {
  const { ribs, shoulder, girth: g } = body;
  m.part({ is: "glow", colour: look.glow, glow: 1.3 }, 0.02);
  // The last argument follows the number of points: four give 8, three give 6, two give 4. The
  // closing radius of 0.004 lets each vein run out to a thread.
  const vein = (points: Vector[], wide: number) =>
    m.tube(points, [wide, wide * 0.8, 0.004], points.length * 2);
  // Points are given for a body of girth 1. Depth grows with the full girth but height only with
  // its square root: at girth 1.44, x is stretched by 1.44 and y by 1.2. A negative girth would
  // give NaN here.
  const chest = (points: Vector[]) =>
    vein(
      points.map(([x, y, z]) => plus(ribs, [x * g, y * g ** 0.5, z * shoulder])),
      0.026,
    );
  chest([
    [-0.17, 0.12, 0.6],
    [-0.19, 0.04, 0.2],
    [-0.17, -0.06, 0.08],
    [-0.15, -0.2, 0.2],
  ]);
  chest([
    [-0.17, 0.12, -0.5],
    [-0.19, 0.04, -0.15],
    [-0.17, -0.06, 0.06],
    [-0.16, -0.14, -0.16],
  ]);
  chest([
    [-0.08, 0.02, 0.86],
    [-0.1, -0.1, 0.66],
    [-0.07, -0.2, 0.56],
  ]);
  for (const { side, shoulder: joint, elbow, hand, leg } of limbsOf(body)) {
    // Lifts the vein from the limb's axis towards the front and sideways. The offset shrinks to
    // 0.8 at the elbow and 0.6 near the hand, so that the vein stays close to a thinning arm.
    const out: Vector = [-0.07 * g, 0, side * 0.04 * g];
    vein([plus(joint, out), plus(between(joint, elbow, 0.5), out), plus(elbow, times(out, 0.8))], 0.024);
    vein(
      [plus(between(elbow, hand, 0.2), times(out, 0.8)), plus(between(elbow, hand, 0.7), times(out, 0.6))],
      0.02,
    );
    vein(
      [
        plus(between(leg.hip, leg.knee, 0.5), [-0.1 * g, 0, 0.03]),
        plus(leg.knee, [-0.07 * g, -0.04, 0]),
        plus(leg.ankle, [-0.05 * g, 0.06, 0]),
      ],
      0.022,
    );
  }
}

/** Light that shines out of broken stone. */
export function cracks(m: Model, body: Body, look: Look) {
  // Unlike `lava`, nothing here follows the girth; only z is scaled, by the shoulder width.
  const { ribs, shoulder } = body;
  m.part({ is: "glow", colour: look.glow, glow: 1.4 }, 0.01);
  const vein = (points: Vector[]) =>
    m.tube(
      points.map(([x, y, z]) => plus(ribs, [x, y, z * shoulder])),
      [0.014, 0.01, 0.005],
      points.length * 2,
    );
  vein([
    [-0.165, 0.15, 0.55],
    [-0.18, 0.05, 0.4],
    [-0.175, 0.02, 0.62],
    [-0.15, -0.1, 0.55],
  ]);
  // Starts at the second point of the vein above, so the two read as one crack that forks. Move
  // that point in both lists or the fork comes apart.
  vein([
    [-0.18, 0.05, 0.4],
    [-0.18, 0.0, 0.2],
    [-0.16, -0.1, 0.25],
  ]);
  for (const { shoulder: joint, elbow } of limbsOf(body)) {
    // `share` runs along the upper arm and `out` shifts z. The shifts 0.02, -0.02, 0.03 and 0 make
    // the crack zigzag.
    const at = (share: number, out: number) => plus(between(joint, elbow, share), [-0.075, 0, out]);
    m.tube([at(0, 0.02), at(0.35, -0.02), at(0.6, 0.03), at(0.9, 0)], [0.013, 0.01, 0.005], 8);
  }
}

/** Fire that breaks out of neck and shoulders. */
export function burningBack(
  m: Model,
  body: Body,
  _look: Look,
  { colours = "ember" as FireColours, height = 0.55 } = {},
) {
  const { throat, shoulder } = body;
  m.fire(colours, { wild: 1.3 });
  for (let tongue = -4; tongue <= 4; tongue++) {
    const z = (tongue / 4) * shoulder * 1.1;
    // Tongues shrink towards the shoulders: the factor is 1.1 in the middle and 0.7 at the
    // outermost, which makes 0.605 and 0.385 of the default height before the variation from
    // `some`.
    const tall = height * m.some(0.75, 1.15) * (1.1 - Math.abs(tongue) * 0.1);
    const at = (x: number, y: number, lean: number) => plus(throat, [x, y, z * lean]);
    m.flame([at(0.14, -0.12, 1), at(0.2, tall * 0.5, 1.15), at(0.26, tall, 1.1)], [0.15, 0.12, 0.012]);
  }
}

/** Small stars that hang in the air around a figure. */
export function stars(m: Model, body: Body, look: Look, { count = 15 } = {}) {
  m.part({ is: "glow", colour: look.glow, glow: 1.4 }, 0.002);
  for (let star = 0; star < count; star++) {
    // 2.4 radians is close to the golden angle, so successive stars spread around the figure
    // without lining up in columns.
    const angle = star * 2.4;
    const at: Vector = [
      Math.cos(angle) * 0.62,
      0.2 + (star / count) * body.neck * 1.15,
      Math.sin(angle) * 0.62,
    ];
    const size = m.some(0.03, 0.06);
    // Two crossed strokes make a star. The slanting one has 0.7 on two axes, a length of about
    // 0.99, so it matches the upright one.
    const ways: Vector[] = [
      [0, size, 0],
      [size * 0.7, 0, size * 0.7],
    ];
    for (const way of ways) {
      m.leaf(plus(at, way), minus(at, way), size * 0.24, { thick: 0.005, face: [-0.5, 0.1, 0.85] });
    }
  }
}

/** Golden rings with small worlds on them, turning around a figure. */
export function orbits(m: Model, body: Body, look: Look) {
  const middle = plus(body.ribs, [0, -0.05, 0]);
  for (const { radius, turn, angle } of [
    { radius: 0.56, turn: [0.25, 0, 0.2], angle: 0.6 },
    { radius: 0.64, turn: [-0.4, 0, -0.12], angle: 3.4 },
  ]) {
    // Ring and worlds are built around a local origin inside one placement. They share its tilt,
    // and the worlds stay on the ring because both use `radius`.
    m.place(middle, turn, 1, () => {
      m.part(look.trim, 0.004).ring([0, 0, 0], radius, 0.012);
      for (const [step, size] of [
        [0, 0.055],
        [2.1, 0.04],
        [4.2, 0.048],
      ]) {
        m.part({ is: "glow", colour: look.glow, glow: 1.0 }).ball(
          [Math.cos(angle + step) * radius, 0, Math.sin(angle + step) * radius],
          size,
        );
      }
    });
  }
}

/** Broken columns and slabs around the feet. */
export function rubble(m: Model, _body: Body, look: Look, { stone = "marble #b8afa2" } = {}) {
  const place = (at: Vector, half: Vector, turn: Angles) =>
    m.part(stone, 0.01).box(at, half, { round: 0.02, turn });
  place([0.05, 0.03, 0], [0.3, 0.04, 0.62], [0, 0, 0]);
  place([-0.16, 0.05, 0.44], [0.1, 0.06, 0.12], [0.2, 0.5, 0.1]);
  place([-0.18, 0.05, -0.5], [0.09, 0.07, 0.1], [0.1, 0.9, 0.2]);
  m.part(look.metal, 0.01);
  m.cone([0.14, 0.14, -0.56], 0.14, 0.1, 0.095, { turn: [0.25, 0, 0] }).cone(
    [0.12, 0.09, 0.58],
    0.09,
    0.1,
    0.1,
    {
      turn: [1.2, 0.4, 0],
    },
  );
}

/** A high seat behind and under a figure in the pose `throned`. */
export function throne(m: Model, body: Body, look: Look) {
  const { hips, shoulder } = body;
  const stone = look.throne ?? "stone #5a5460";
  const wide = shoulder + 0.14;
  // The seat height comes from the hips, and everything above it is measured from here. With hips
  // at 0.6 the seat is at 0.5 and the back, whose centre and half height are equal, runs from 0 to
  // 1.5.
  const seat = hips[1] - 0.1;
  m.part(stone, 0.01);
  m.box([0.28, (seat + 1) / 2, 0], [0.08, (seat + 1) / 2, wide], { round: 0.03 }).box(
    [0.02, seat / 2, 0],
    [0.26, seat / 2, wide],
    { round: 0.03 },
  );
  m.box([-0.14, 0.05, 0], [0.42, 0.05, wide + 0.12], { round: 0.02 });
  for (const [, side] of SIDES) {
    m.box([0.0, seat + 0.22, side * wide], [0.24, 0.05, 0.06], { round: 0.02 }).box(
      [-0.18, seat + 0.08, side * wide],
      [0.05, 0.14, 0.05],
      { round: 0.02 },
    );
    m.limb([0.28, seat + 0.95, side * wide * 0.9], [0.3, seat + 1.25, side * wide * 1.05], 0.07, 0.006);
  }
  m.part(look.trim, 0.01);
  // Roots are 0.11 apart and tips 0.15, so the spikes fan out. The roots start 0.05 below the top
  // of the back, which hides them.
  for (let spike = -2; spike <= 2; spike++) {
    m.leaf(
      [0.24, seat + 0.95, spike * 0.11],
      [0.26, seat + 1.4 - Math.abs(spike) * 0.12, spike * 0.15],
      0.06,
      {
        thick: 0.024,
        face: [-1, 0, 0.4],
      },
    );
  }
  // The armrests reach forward to x -0.24, so the knobs cap their front ends.
  for (const [, side] of SIDES) m.ball([-0.24, seat + 0.24, side * wide], 0.06);
  m.part({ is: "gem", colour: look.glow, glow: 0.8 }).ball([0.2, seat + 0.82, 0], 0.07);
}

/** A circle of light on the ground, for those who no longer touch it. */
export function sigil(m: Model, _body: Body, look: Look, { radius = 0.46, points = 7 } = {}) {
  m.part({ is: "glow", colour: look.glow, glow: 1.3 }, 0.004);
  m.ring([0, 0.01, 0], radius, 0.022).ring([0, 0.01, 0], radius * 0.62, 0.014);
  // `corner` may be a fraction, which gives places between two corners.
  const at = (corner: number, far: number, up = 0.01): Vector => {
    const angle = (corner / points) * 2 * Math.PI;
    return [Math.cos(angle) * far, up, Math.sin(angle) * far];
  };
  for (let corner = 0; corner < points; corner++) {
    // Each stroke ends half a corner further round than it began, so all lean the same way. With
    // no points the loop is skipped and only the rings remain.
    m.limb(at(corner, radius * 0.62), at(corner + 0.5, radius), 0.012);
    const spark = at(corner + 0.25, radius * 0.9, 0.1 + 0.06 * (corner % 3));
    m.limb(spark, plus(spark, [0, 0.07, 0]), 0.016, 0.003);
  }
}
