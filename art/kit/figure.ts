// The skeleton of everything that stands on two legs: proportions and pose give the joints, other modules dress them.
// Figures look to the left (-x). `near` is the side towards the viewer (+z), `far` the other one.

import { between, cross, length, minus, plus, times, unit, type Vector } from "../sculptor/maths";
import { POSES, type Pose } from "./poses";

export const SIDES = [
  ["near", 1],
  ["far", -1],
] as const;

interface Build {
  /** heights of the joints */
  hip: number;
  waist: number;
  chest: number;
  neck: number;
  /** radius of the head, half the width of the shoulders, length of an upper arm */
  head: number;
  shoulder: number;
  arm: number;
  girth: number;
  hunch: number;
}

/** What a hand does: it grips a shaft, bears something on its palm, or reaches out. */
export type Hold = "grip" | "bear" | "reach";

export interface Arm {
  side: number;
  hold: Hold;
  shoulder: Vector;
  elbow: Vector;
  hand: Vector;
  wrist: Vector;
}

interface Leg {
  side: number;
  hip: Vector;
  knee: Vector;
  ankle: Vector;
}

/** Where the joints are. */
export interface Body extends Build {
  /** how high the feet are in the air */
  ground: number;
  hips: Vector;
  belly: Vector;
  ribs: Vector;
  throat: Vector;
  crown: Vector;
  arms: { near: Arm; far: Arm };
  legs: { near: Leg; far: Leg };
}

/** Heights and widths of body types. Heads are large and legs short, so that figures read at 36 pixels. */
const BUILDS = {
  hero: {
    hip: 0.6,
    waist: 0.72,
    chest: 0.97,
    neck: 1.16,
    head: 0.215,
    shoulder: 0.265,
    girth: 1,
    arm: 0.27,
    hunch: 0,
  },
  lean: {
    hip: 0.64,
    waist: 0.76,
    chest: 1.0,
    neck: 1.18,
    head: 0.205,
    shoulder: 0.235,
    girth: 0.8,
    arm: 0.29,
    hunch: 0.05,
  },
  imp: {
    hip: 0.36,
    waist: 0.45,
    chest: 0.62,
    neck: 0.74,
    head: 0.25,
    shoulder: 0.2,
    girth: 0.78,
    arm: 0.23,
    hunch: 0.08,
  },
  brute: {
    hip: 0.55,
    waist: 0.7,
    chest: 1.0,
    neck: 1.14,
    head: 0.235,
    shoulder: 0.38,
    girth: 1.45,
    arm: 0.36,
    hunch: 0.16,
  },
  giant: {
    hip: 0.5,
    waist: 0.72,
    chest: 1.05,
    neck: 1.26,
    head: 0.23,
    shoulder: 0.42,
    girth: 1.7,
    arm: 0.4,
    hunch: 0.14,
  },
  tall: {
    hip: 0.78,
    waist: 0.92,
    chest: 1.2,
    neck: 1.42,
    head: 0.2,
    shoulder: 0.28,
    girth: 1,
    arm: 0.33,
    hunch: 0,
  },
};

/** The middle joint of a two-part limb, bent towards `pole`. */
export function bend(from: Vector, to: Vector, upper: number, lower: number, pole: Vector) {
  const way = minus(to, from);
  const reach = Math.min(length(way), (upper + lower) * 0.999);
  const direction = unit(way);
  const along = (reach * reach + upper * upper - lower * lower) / (2 * reach);
  const out = Math.sqrt(Math.max(0, upper * upper - along * along));
  const side = unit(cross(cross(direction, pole), direction));
  return plus(plus(from, times(direction, along)), times(side, out));
}

/** A named one, or a named one with changes: { is: "hero", head: 0.3 }. */
export type Choice<Names, Values> = Names | ({ is: Names } & Partial<Values>);

export type BuildChoice = Choice<keyof typeof BUILDS, Build>;
export type PoseChoice = Choice<keyof typeof POSES, Pose>;

function chosen<Names extends string, Values>(
  table: Record<Names, Values>,
  choice: Choice<Names, Values>,
): Values {
  return typeof choice === "string" ? table[choice] : { ...table[choice.is], ...choice };
}

/** Joints of a body. */
export function skeleton(
  build: BuildChoice = "hero",
  pose: PoseChoice = "strike",
  holds: { near?: Hold; far?: Hold } = {},
): Body {
  const stance = chosen<keyof typeof POSES, Pose>(POSES, pose);
  const { sink = 0, sway = 0, twist = 0, tilt = 0 } = stance;
  const size = { ...chosen<keyof typeof BUILDS, Build>(BUILDS, build) };
  const [tall, thigh] = [size.hip / 0.6, size.hip * 0.52];
  for (const joint of ["hip", "waist", "chest", "neck"] as const) size[joint] -= sink * tall;
  const { hip, girth, shoulder: wide } = size;
  const forward = (share: number) => -(stance.lean + size.hunch) * share;

  const armOf = (name: "near" | "far", side: number): Arm => {
    const shoulder: Vector = [
      forward(0.95) - side * wide * Math.sin(twist),
      size.neck - 0.1 * girth ** 0.5 + side * tilt,
      side * wide * Math.cos(twist) + sway * 0.4,
    ];
    const [ahead, up, out] = stance[name];
    const wanted = times([-ahead, up, side * out], size.arm);
    const hand = plus(shoulder, times(unit(wanted), Math.min(length(wanted), size.arm * 1.95)));
    const elbow = bend(shoulder, hand, size.arm, size.arm, [0.5, -0.8, side * 0.5]);
    const wish = holds[name] ?? "grip";
    const hold = wish === "reach" && stance.fists ? "grip" : wish;
    return { side, hold, shoulder, elbow, hand, wrist: between(elbow, hand, 0.85) };
  };
  const legOf = (name: "near" | "far", side: number): Leg => {
    const [step, apart, up = 0] = stance[`${name}Foot`];
    const joint: Vector = [0, hip, side * wide * 0.42 + sway];
    const ankle: Vector = [step * tall, 0.075 * girth ** 0.5 + up, side * apart * (wide / 0.265)];
    return {
      side,
      hip: joint,
      knee: bend(joint, ankle, thigh, thigh, [-1, 0.1, side * 0.25]),
      ankle,
    };
  };
  return {
    ...size,
    ground: Math.min(...[stance.nearFoot, stance.farFoot].map(([, , up = 0]) => up)),
    hips: [0, hip, sway],
    belly: [forward(0.3), size.waist, sway * 0.8],
    ribs: [forward(0.7), size.chest, sway * 0.5],
    throat: [forward(1), size.neck, sway * 0.2],
    crown: [forward(1.25) - 0.02, size.neck + size.head * (1.05 - size.hunch * 2), sway * 0.2],
    arms: { near: armOf("near", 1), far: armOf("far", -1) },
    legs: { near: legOf("near", 1), far: legOf("far", -1) },
  };
}

/** Both arms of a body, each with the leg below it. */
export const limbsOf = (body: Body) => SIDES.map(([name]) => ({ ...body.arms[name], leg: body.legs[name] }));
