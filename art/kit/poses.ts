// How people stand, and what their hands do. The near hand of a creature is the one towards the viewer, so what it holds
// stays behind the face. Heroes are seen from ahead and from their far side: their near hand reaches out.

import type { Vector } from "../sculptor/maths";

export interface Pose {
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

export const POSES = {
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
  /** low on bent knees, the weapon held back */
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
  open: { near: [0.3, -0.8, 1.4], far: [0.3, -0.8, 1.4], nearFoot: [0, 0.16], farFoot: [0, 0.16], lean: 0 },
  /** both arms straight out */
  crossed: { near: [0, 0.05, 1.9], far: [0, 0.05, 1.9], nearFoot: [0, 0.12], farFoot: [0, 0.12], lean: 0 },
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

  // Heroes.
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
  /** off the ground, both arms spread */
  hover: {
    near: [0.7, -0.2, 1.4],
    far: [0.1, -0.2, 1.65],
    nearFoot: [0.04, 0.08, 0.2],
    farFoot: [0.16, 0.08, 0.14],
    lean: -0.04,
    sink: -0.18,
  },
} satisfies Record<string, Pose>;
