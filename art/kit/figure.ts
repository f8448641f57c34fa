// The skeleton of everything that stands on two legs: proportions and pose give the joints, other modules dress them.
// Figures look to the left (-x). `near` is the side towards the viewer (+z), `far` the other one.

import { between, cross, length, minus, plus, times, unit, type Vector } from "../sculptor/maths";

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

interface Pose {
  /** the hands, from the shoulder in arm lengths: forward (left), up, outward */
  near: Vector;
  far: Vector;
  /** the feet: forward, outward, and up where one does not stand on the ground */
  nearFoot: number[];
  farFoot: number[];
  lean: number;
  /** how far the knees give way */
  sink?: number;
  /** moves the weight over the near foot */
  sway?: number;
  /** brings the near shoulder forward, and raises it */
  twist?: number;
  tilt?: number;
  /** Empty hands are closed, not stretched out. */
  fists?: boolean;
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

type PoseName =
  | "hero"
  | "proud"
  | "lunge"
  | "vigil"
  | "shouldered"
  | "overhead"
  | "prowl"
  | "stride"
  | "salute"
  | "summon"
  | "hurl"
  | "muse"
  | "archer"
  | "hover"
  | "stalk"
  | "swagger"
  | "march"
  | "strike"
  | "rage"
  | "ritual"
  | "lurch"
  | "throned"
  | "riding"
  | "embrace"
  | "dance"
  | "crossed"
  | "open";

const POSES: Record<PoseName, Pose> = {
  hero: {
    near: [0.9, -0.55, 0.8],
    far: [0.55, -0.8, 0.8],
    nearFoot: [-0.16, 0.2],
    farFoot: [0.16, 0.2],
    lean: 0.02,
  },
  /** the weight on one leg, the weapon low and out to the side */
  proud: {
    near: [0.25, -1.25, 1.15],
    far: [0.55, -0.9, 0.95],
    nearFoot: [-0.02, 0.26],
    farFoot: [0.1, 0.15],
    lean: -0.02,
    sway: 0.035,
    twist: 0.2,
    tilt: -0.03,
    fists: true,
  },
  /** a long step ahead, the weapon thrust out */
  lunge: {
    near: [1.25, -0.1, 1.15],
    far: [0.2, -0.35, 1.35],
    nearFoot: [-0.3, 0.3],
    farFoot: [0.36, 0.3],
    lean: 0.1,
    sink: 0.1,
    twist: 0.35,
    tilt: -0.02,
  },
  /** both hands on a pommel, the point on the ground between the feet */
  vigil: {
    near: [1.1, -0.72, -0.78],
    far: [1.1, -0.98, -0.78],
    nearFoot: [0, 0.27],
    farFoot: [0, 0.27],
    lean: 0.02,
  },
  /** what is heavy rests on the shoulder, the other fist on the hip */
  shouldered: {
    near: [0.95, -0.42, 0.35],
    far: [0.1, -1.22, 0.72],
    nearFoot: [-0.1, 0.24],
    farFoot: [0.08, 0.2],
    lean: -0.03,
    sway: -0.03,
    tilt: 0.03,
    fists: true,
  },
  /** the weapon lies above the head */
  overhead: {
    near: [0.55, 1.15, 1.1],
    far: [1.1, -0.25, 0.95],
    nearFoot: [0.26, 0.27],
    farFoot: [-0.26, 0.27],
    lean: 0.03,
    sink: 0.06,
    twist: -0.3,
    tilt: 0.05,
  },
  /** low on bent knees, both hands ready */
  prowl: {
    near: [0.95, -0.35, 1.2],
    far: [0.6, -0.5, 1.35],
    nearFoot: [0.22, 0.33],
    farFoot: [-0.26, 0.33],
    lean: 0.16,
    sink: 0.15,
    twist: -0.25,
  },
  /** on the way, one heel off the ground */
  stride: {
    near: [0.85, -0.5, 0.85],
    far: [-0.15, -1.1, 1.0],
    nearFoot: [0.3, 0.12, 0.05],
    farFoot: [-0.26, 0.14],
    lean: 0.06,
    sink: 0.02,
    twist: 0.3,
    fists: true,
  },
  /** the weapon upright before the face */
  salute: {
    near: [1.15, 0.05, -0.1],
    far: [-0.1, -1.2, 0.9],
    nearFoot: [0.02, 0.1],
    farFoot: [0.02, 0.16],
    lean: -0.02,
    fists: true,
  },
  /** one arm up to the sky, the other spread out */
  summon: {
    near: [0.2, 0.85, 1.45],
    far: [0.1, -0.05, 1.75],
    nearFoot: [0.05, 0.18],
    farFoot: [-0.05, 0.18],
    lean: -0.04,
    tilt: 0.05,
  },
  /** magic thrown ahead, the staff drawn back */
  hurl: {
    near: [1.4, 0.05, 1.0],
    far: [-0.2, -0.25, 1.5],
    nearFoot: [-0.26, 0.24],
    farFoot: [0.24, 0.26],
    lean: 0.07,
    sink: 0.03,
    twist: 0.4,
  },
  /** one hand at the chin or at a book, the other lets its burden hang */
  muse: {
    near: [1.2, -0.35, 0.2],
    far: [1.1, -0.75, 0.35],
    nearFoot: [0, 0.14],
    farFoot: [-0.06, 0.14],
    lean: 0.03,
    sway: 0.03,
  },
  /** the bow straight out, the other hand at the cheek */
  archer: {
    near: [1.0, 0.1, 1.5],
    far: [0.6, 0.12, 0.25],
    nearFoot: [-0.2, 0.32],
    farFoot: [0.2, 0.26],
    lean: -0.01,
    sink: 0.04,
    twist: 0.45,
  },
  /** low on bent knees, the weapon held back: for creatures, whose near hand must not hide their face */
  stalk: {
    near: [-0.4, -0.2, 1.3],
    far: [1.25, -0.75, 0.5],
    nearFoot: [0.24, 0.3],
    farFoot: [-0.28, 0.26],
    lean: 0.17,
    sink: 0.14,
    twist: -0.2,
    fists: true,
  },
  /** the weapon over the shoulder, the other fist on the hip */
  swagger: {
    near: [-0.35, 0.0, 1.1],
    far: [0.35, -1.1, 0.62],
    nearFoot: [0.1, 0.22],
    farFoot: [-0.12, 0.24],
    lean: -0.03,
    sway: 0.03,
    tilt: 0.03,
    fists: true,
  },
  /** on the way, the arms swinging */
  march: {
    near: [-0.55, -0.4, 1.0],
    far: [0.75, -1.0, 0.4],
    nearFoot: [0.3, 0.15, 0.05],
    farFoot: [-0.28, 0.15],
    lean: 0.07,
    sink: 0.02,
    twist: -0.3,
    fists: true,
  },
  /** off the ground, both arms spread */
  hover: {
    near: [0.7, -0.2, 1.4],
    far: [0.1, -0.2, 1.65],
    nearFoot: [0.04, 0.08, 0.2],
    farFoot: [0.16, 0.08, 0.14],
    lean: -0.04,
    sink: -0.18,
  },
  strike: {
    near: [-0.5, 0.1, 1.0],
    far: [1.2, -0.7, 0.2],
    nearFoot: [0.13, 0.19],
    farFoot: [-0.15, 0.17],
    lean: 0.06,
  },
  rage: {
    near: [-0.2, 0.3, 1.3],
    far: [1.0, 0.3, 0.9],
    nearFoot: [0.15, 0.21],
    farFoot: [-0.17, 0.19],
    lean: 0.1,
  },
  ritual: {
    near: [-0.1, -0.75, 1.35],
    far: [1.5, 0.1, 0.4],
    nearFoot: [0.08, 0.16],
    farFoot: [-0.1, 0.14],
    lean: 0.02,
  },
  lurch: {
    near: [1.2, -0.7, 0.5],
    far: [1.5, -0.1, 0.3],
    nearFoot: [0.16, 0.17],
    farFoot: [-0.2, 0.16],
    lean: 0.12,
  },
  throned: {
    near: [1.15, -0.95, 0.55],
    far: [1.0, -0.2, 0.6],
    nearFoot: [-0.42, 0.2],
    farFoot: [-0.36, 0.2],
    lean: 0.02,
  },
  riding: {
    near: [0.6, -0.2, 0.7],
    far: [1.2, -0.6, 0.2],
    nearFoot: [-0.2, 0.44],
    farFoot: [-0.2, 0.44],
    lean: 0.02,
  },
  /** both hands before the belly */
  embrace: {
    near: [1.3, -0.75, -0.25],
    far: [1.45, -0.7, 0.1],
    nearFoot: [0.02, 0.2],
    farFoot: [-0.04, 0.2],
    lean: 0.03,
  },
  /** both arms up, one foot off the ground */
  dance: {
    near: [0.5, 0.9, 1.2],
    far: [0.6, 0.75, 1.3],
    nearFoot: [-0.2, 0.12],
    farFoot: [0.16, 0.24],
    lean: -0.02,
  },
  /** both arms straight out */
  crossed: { near: [0, 0.05, 1.9], far: [0, 0.05, 1.9], nearFoot: [0, 0.12], farFoot: [0, 0.12], lean: 0 },
  open: { near: [0.3, -0.8, 1.4], far: [0.3, -0.8, 1.4], nearFoot: [0, 0.16], farFoot: [0, 0.16], lean: 0 },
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
  const thigh = size.hip * 0.52;
  for (const joint of ["hip", "waist", "chest", "neck"] as const) size[joint] -= sink * (thigh / 0.312);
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
    const ankle: Vector = [step * (thigh / 0.312), 0.075 * girth ** 0.5 + up, side * apart * (wide / 0.265)];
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
