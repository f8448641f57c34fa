// Claws and many legs: crabs, lobsters, scorpions, and hermits in somebody else's house.

import { lit, shaded, tones } from "../kit/colours";
import { tufts } from "../kit/fur";
import { LOOK } from "../kit/look";
import { type ShellKind, shell } from "../kit/shells";
import type { Paint } from "../sculptor/materials";
import { BOTH, between, plus, type Vector } from "../sculptor/maths";
import { Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

/**
 * Builds crabs, lobsters, scorpions and hermits from one recipe. crab() derives two hard materials
 * from the colours, a darker-bellied one for the shell and a plain one for its edges, and passes
 * them with the recipe to the builders of legs, tail, body and claws, which share one Model. A
 * house and the adornments come last and use a separate look. wide and long stretch the body and
 * the roots of the limbs together, so these stay attached; the front is at -x.
 */
const CRAB = {
  seed: 32,
  /** shell, its lighter edge, and eyes */
  colours: "coral sand sun",
  /** how wide and how long the body is */
  wide: 1,
  long: 1,
  claw: 1,
  /** one claw is larger than the other */
  uneven: 0.25,
  legs: 3,
  /** whether it holds them up or ahead */
  threat: true,
  tail: null as "fan" | "sting" | null,
  stalks: 1,
  thorns: 0,
  house: null as ShellKind | null,
  /** what it wears on its claws */
  gloves: null as Paint | null,
};

/** The recipe, and what follows from it. */
type Crab = typeof CRAB & { skin: object; light: object };

function legPairs(m: Model, { legs, wide, long, skin }: Crab) {
  m.part(skin, 0.012);
  for (const side of BOTH) {
    for (let pair = 0; pair < legs; pair++) {
      // From 0 for the front pair to 1 for the last. A single pair would divide by zero, so it
      // takes the middle.
      const share = legs > 1 ? pair / (legs - 1) : 0.5;
      // Three pairs start at -0.175, 0.075 and 0.325. The growing factors 1.7, 2.2 and 2.4 below
      // then fan the legs out to front and back.
      const x = (share - 0.35) * 0.5 * long;
      const root: Vector = [x, 0.32, side * 0.3 * wide];
      const knee: Vector = [x * 1.7, 0.62 - share * 0.12, side * (0.56 * wide + 0.08)];
      const heel: Vector = [x * 2.2, 0.28, side * (0.72 * wide + 0.12)];
      const foot: Vector = [x * 2.4, 0, side * (0.72 * wide + 0.1)];
      m.limb(root, knee, 0.075, 0.06)
        .ball(knee, 0.066)
        .limb(knee, heel, 0.058, 0.045)
        .limb(heel, foot, 0.045, 0.008);
    }
  }
}

/** A claw that opens to the front. */
function claws(m: Model, { claw, uneven, wide, skin, light, thorns, threat, gloves }: Crab) {
  for (const side of BOTH) {
    // At uneven 0.25 the claw on the positive side is 1.25 times as large, the other 0.85.
    const size = claw * (side > 0 ? 1 + uneven : 1 - uneven * 0.6);
    const elbow: Vector = [
      threat ? -0.24 : -0.5,
      threat ? 0.5 : 0.36,
      side * (0.58 * wide + (threat ? 0.2 : 0.1)),
    ];
    // A claw held ahead is lifted a little more the larger it is; a raised one has a fixed height.
    const wrist: Vector = threat
      ? [-0.36, 0.74, side * (0.5 * wide + 0.22)]
      : [-0.72, 0.52 + size * 0.08, side * (0.42 * wide + 0.1)];
    m.part(skin, 0.03)
      .limb([-0.2, 0.34, side * 0.3 * wide], elbow, 0.085, 0.075)
      .ball(elbow, 0.085)
      .limb(elbow, wrist, 0.075, 0.09);
    // The arm is already there, so a mitten only replaces the pincers. Teeth and thorns of the
    // claw are skipped with them.
    if (gloves) {
      mitten(m, plus(wrist, threat ? [-0.04, 0.16, 0] : [-0.2, 0.04, 0]), gloves, size);
      continue;
    }
    // Inside, shapes are scaled by size, teeth and thorns included, so both claws keep the same
    // proportions.
    m.place(wrist, threat ? [side * -0.5, 0, -1] : [side * -0.25, 0, -0.35], size, () => {
      m.blob([-0.12, 0.08, 0], [0.2, 0.15, 0.11]);
      m.tube(
        [
          [-0.18, 0.16, 0],
          [-0.42, 0.28, 0],
          [-0.62, 0.2, 0],
        ],
        [0.11, 0.085, 0.006],
        8,
      );
      m.part(light, 0.02).tube(
        [
          [-0.16, 0, 0],
          [-0.38, -0.02, 0],
          [-0.58, 0.12, 0],
        ],
        [0.085, 0.065, 0.005],
        8,
      );
      m.part("tooth", 0.004);
      // The teeth hang from the upper finger into the gap, from about 0.18 down to 0.11, and step
      // along with it.
      for (let tooth = 0; tooth < 4; tooth++)
        m.limb(
          [-0.28 - tooth * 0.08, 0.18 + (tooth % 2) * 0.01, 0],
          [-0.3 - tooth * 0.08, 0.11, 0],
          0.026,
          0.004,
        );
      if (thorns) {
        m.part(light, 0.006);
        for (let thorn = 0; thorn < 4; thorn++)
          m.limb(
            [-0.06 - thorn * 0.12, 0.2 + thorn * 0.03, 0],
            [-0.04 - thorn * 0.12, 0.34 + thorn * 0.03, 0],
            0.04,
            0.004,
          );
      }
    });
  }
}

function body(m: Model, { skin, light, wide, long, thorns, stalks, house }: Crab, eyes: string) {
  m.part(skin, 0.03).blob([0.04 * long, 0.4, 0], [0.4 * long, 0.2, 0.46 * wide]);
  m.melt(0.01);
  // Three long ridges side by side, with little melt, so that the grooves between them stay
  // visible on the back.
  for (const z of [-0.22, 0, 0.22]) m.blob([0.02, 0.53, z * wide], [0.26 * long, 0.07, 0.13 * wide]);
  m.part(light, 0.02).blob([-0.06, 0.3, 0], [0.36 * long, 0.12, 0.38 * wide]);
  if (thorns) {
    m.part(light, 0.006);
    for (let thorn = 0; thorn < 11; thorn++) {
      // Angle 0 is the rear. Eleven thorns run from about -0.64 to 0.64 of pi, which leaves the
      // front free for eyes and mouth.
      const angle = ((thorn + 0.5) / 11) * Math.PI * 1.4 - Math.PI * 0.7;
      const at: Vector = [0.04 + Math.cos(angle) * 0.36 * long, 0.46, Math.sin(angle) * 0.42 * wide];
      m.limb(
        at,
        plus(at, [Math.cos(angle) * 0.16 * thorns, 0.12 * thorns, Math.sin(angle) * 0.16 * thorns]),
        0.045,
        0.004,
      );
    }
  }
  // Stalks are longer under a house, so the eyes stay clear of it.
  const up = house ? 0.3 : 0.22;
  for (const side of BOTH) {
    const root: Vector = [-0.3 * long, 0.46, side * 0.11 * wide];
    const eye = plus(root, [-0.08, up * stalks, side * 0.04]);
    m.part(skin, 0.02).limb(root, eye, 0.036, 0.036);
    m.part(eyes, 0.004).ball(eye, 0.075);
    // Eye, pupil and glint are separate balls, each set further forward so that it shows: the eye
    // reaches 0.075 ahead of its centre, the pupil 0.087.
    m.part("void", 0.004).ball(plus(eye, [-0.045, 0, 0.02]), 0.042);
    m.part("glow #ffffff", 0.004).ball(plus(eye, [-0.07, 0.03, 0.01]), 0.014);
  }
  m.part("void", 0.01).blob([-0.36 * long, 0.36, 0], [0.05, 0.05, 0.12]);
  m.part(light, 0.01);
  for (const side of BOTH)
    m.limb([-0.38 * long, 0.4, side * 0.1], [-0.42 * long, 0.3, side * 0.03], 0.035, 0.02);
}

function tailOf(m: Model, { tail, skin, light, long }: Crab) {
  if (!tail) return;
  const road: Vector[] =
    tail === "sting"
      ? [
          [0.36, 0.4, 0],
          [0.74, 0.5, 0],
          [0.9, 0.9, 0],
          [0.66, 1.28, 0],
          [0.2, 1.34, 0],
        ]
      : [
          [0.36, 0.38, 0],
          [0.66, 0.4, 0],
          [0.92, 0.28, 0.04],
          [1.08, 0.12, 0.08],
        ];
  const rings = tail === "sting" ? 8 : 6;
  for (let ring = 0; ring < rings; ring++) {
    // Spreads the rings evenly over the points of the road. For a sting, ring 3 of 0 to 7 gives
    // 1.71, so it lies 0.71 of the way from the second point to the third. The last ring falls
    // exactly on the end.
    const place = (ring / (rings - 1)) * (road.length - 1);
    const at = between(road[Math.floor(place)], road[Math.min(road.length - 1, Math.ceil(place))], place % 1);
    // Rings shrink towards the end: 0.15 to 0.094 for a sting, 0.24 to 0.12 for a fan. The small
    // power keeps long bodies from getting bloated tails; long 2 makes them only 1.23 times as
    // thick.
    const size = (tail === "sting" ? 0.15 - ring * 0.008 : 0.24 - ring * 0.024) * long ** 0.3;
    m.part(ring % 2 ? skin : light, 0.01).blob(at, [size, size * 0.95, size * 1.15]);
  }
  const end = road[road.length - 1];
  if (tail === "sting") {
    m.part(skin, 0.02).blob(plus(end, [-0.08, -0.02, 0]), [0.16, 0.13, 0.13]);
    m.part("horn #1c141c", 0.006).tube(
      [plus(end, [-0.18, 0, 0]), plus(end, [-0.34, -0.06, 0]), plus(end, [-0.36, -0.28, 0])],
      [0.065, 0.045, 0.003],
      8,
    );
    return;
  }
  m.part(skin, 0.006);
  for (let leaf = -2; leaf <= 2; leaf++)
    m.leaf(end, plus(end, [0.26 - Math.abs(leaf) * 0.03, -0.04, leaf * 0.14]), 0.085, {
      thick: 0.02,
      face: [0.3, 1, 0.3],
    });
}

export function crab(given: Partial<typeof CRAB> & Adorned) {
  const recipe = { ...CRAB, ...given };
  const { main, second, glow } = tones(recipe.colours);
  const m = new Model(recipe.seed);
  const hard = { is: "hide", bump: 0.2, shine: 1, polish: 26, scale: 7 };
  const look: Crab = {
    ...recipe,
    skin: { ...hard, colour: main, top: lit(main, 0.1), under: shaded(main, 0.3) },
    light: { ...hard, colour: second },
  };
  // Only the house and the adornments see this. A skin in the caller's look changes those, while
  // legs, body and claws keep the one made from the colours.
  const made = { ...LOOK, skin: look.skin, belly: second, eyes: `glow ${glow}`, glow, ...recipe.look };
  legPairs(m, look);
  tailOf(m, look);
  body(m, look, `glow ${glow}`);
  claws(m, look);
  // The test doesn't carry over into the callback for the type checker, hence the exclamation
  // mark.
  if (recipe.house) m.place([0.24, 0.4, 0], [], 1.2, () => shell(m, made, recipe.house!));
  adorn(
    m,
    { ...recipe, look: made },
    { head: { at: [-0.1, 0.48, 0], size: 0.24 }, back: [0.1, 0.5, 0], saddle: [0.1, 0.56, 0] },
  );
  return m;
}

/** Knitted by somebody who had never seen a crab. */
function mitten(m: Model, at: Vector, wool: Paint, size: number) {
  // Works in the coordinates of the whole crab, so size is multiplied in by hand. The thickness of
  // thumb and cuff is left fixed.
  m.part(wool, 0.05)
    .blob(at, [0.2 * size, 0.27 * size, 0.17 * size])
    .limb(plus(at, [0.08, -0.08, 0]), plus(at, [0.27 * size, 0.14, 0.04]), 0.1, 0.09);
  m.ring(plus(at, [0.02, -0.22 * size, 0]), 0.13, 0.06);
  m.melt(0.01);
  // The same centre and radii as the palm above, so the tufts sit on its surface. Change them
  // together.
  tufts(m, at, [0.2 * size, 0.27 * size, 0.17 * size], {
    count: 40,
    length: 0.08,
    width: 0.04,
    flow: [0, -1, 0],
  });
}
