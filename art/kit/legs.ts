// Four legs and how they stand. The shoulders look to the left, the hips to the right.

import type { Paint } from "../sculptor/materials";
import { between, plus, type Vector } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import { bend } from "./figure";

interface Stance {
  /** how high the hips are, in leg lengths, and how steeply the back rises from there */
  hips: number;
  pitch: number;
  /** lifts or lowers the head */
  nod: number;
  /**
   * Where the feet stand, from below their joints, in leg lengths: near front, far front, near hind, far hind. A
   * second number holds a foot in the air, that far below the joint.
   */
  feet: [number, number?][];
}

export const STANCES = {
  stand: { hips: 1, pitch: 0, nod: 0, feet: [[-0.06], [0.16], [0.1], [-0.16]] },
  stride: { hips: 1, pitch: 0, nod: 0, feet: [[-0.6, 0.75], [0.35], [0.5], [-0.4]] },
  prowl: { hips: 0.94, pitch: -0.18, nod: -0.5, feet: [[-0.7], [0.1], [0.35], [-0.25]] },
  sit: { hips: 0.25, pitch: 0.55, nod: 0.1, feet: [[0.12], [0.3], [-0.5], [-0.6]] },
  rear: { hips: 0.95, pitch: 0.85, nod: 0, feet: [[-0.8, 0.3], [-0.5, 0.75], [0.3], [-0.1]] },
  leap: { hips: 1.05, pitch: 0.5, nod: -0.1, feet: [[-0.9, 0.45], [-0.75, 0.8], [0.75], [0.5]] },
} satisfies Record<string, Stance>;

export interface Legs {
  pose: keyof typeof STANCES;
  feet: keyof typeof FEET;
  /** what the hind ones end in, where that differs */
  hind?: keyof typeof FEET | null;
  /** how strong they are, and how long */
  leg: number;
  tall: number;
  /** radii of the body where they begin */
  chest: number;
  rump: number;
  shoulders: Vector;
  hips: Vector;
  /** two, unless somebody had further ideas */
  pairs?: number;
}

/** The joints from the body down to the foot. */
function joints({ tall, chest, rump, pose, shoulders, hips, pairs = 2 }: Legs) {
  const { feet } = STANCES[pose];
  // Further ones step in turn between the front and the hind legs.
  const more = Array.from({ length: pairs * 2 - 4 }, (_, index) => feet[(index + 1) % 2]);
  return [...feet, ...more].map(([ahead, under]: [number, number?], index) => {
    const [side, front] = [index % 2 ? -1 : 1, index < 2 || index > 3];
    const back = index > 3 ? (Math.floor(index / 2) - 1) / (pairs - 1) : 0;
    const root = front
      ? plus(between(shoulders, hips, back), [0.02, -chest * 0.25, side * chest * 0.58])
      : plus(hips, [-0.02, -rump * 0.1, side * rump * 0.62]);
    const low = under === undefined ? 0 : root[1] - under * tall;
    const foot: Vector = [root[0] + ahead * tall, low, root[2] * 1.08];
    const reach = Math.max(tall * 0.56, 0.52 * Math.hypot(root[0] - foot[0], root[1] - foot[1]));
    if (front) return { front, path: [root, bend(root, foot, reach, reach, [1, 0, 0]), foot] };
    const hock = plus(foot, [0.2 * tall, 0.4 * tall, 0]);
    const knee = bend(root, hock, reach * 0.8, reach * 0.8, [-1, 0, side * 0.2]);
    return { front, path: [root, knee, hock, foot] };
  });
}

const FEET = {
  hoof(m: Model, foot: Vector, thick: number) {
    const shape = { round: 0.01 };
    m.part("horn #241c20", 0.01);
    m.cone(plus(foot, [-thick * 0.2, thick * 0.3, 0]), thick * 0.62, thick * 1.15, thick * 0.8, shape);
  },
  /** a column with a flat sole */
  pad(m: Model, foot: Vector, thick: number, fur: Paint) {
    const shape = { round: 0.02 };
    m.part(fur, 0.03);
    m.cone(plus(foot, [0, thick * 0.5, 0]), thick * 0.6, thick * 1.5, thick * 1.35, shape);
  },
  paw(m: Model, foot: Vector, thick: number, fur: Paint) {
    m.part(fur, 0.03);
    m.blob(plus(foot, [-thick * 0.7, thick * 0.55, 0]), [thick * 1.55, thick * 0.85, thick * 1.15]);
    m.part("horn #241c20", 0.006);
    for (const toe of [-1, 0, 1]) {
      const at = plus(foot, [-thick * 1.9, thick * 0.5, toe * thick * 0.7]);
      m.limb(at, plus(at, [-thick * 0.8, -thick * 0.45, 0]), thick * 0.3, 0.004);
    }
  },
  /** broad hands that were made for earth */
  spade(m: Model, foot: Vector, thick: number) {
    m.part("skin #e8a08c", 0.02).blob(plus(foot, [-thick * 1.4, thick * 0.9, 0]), [
      thick * 1.9,
      thick * 0.7,
      thick * 1.9,
    ]);
    m.part("horn #f4e6cc", 0.006);
    for (let toe = -2; toe <= 2; toe++) {
      const at = plus(foot, [-thick * (2.8 - Math.abs(toe) * 0.3), thick * 0.8, toe * thick * 0.8]);
      m.limb(at, plus(at, [-thick * 2, -thick * 0.6, toe * thick * 0.35]), thick * 0.45, 0.006);
    }
  },
  talon(m: Model, foot: Vector, thick: number) {
    m.part("horn #d89a3a", 0.006);
    for (const toe of [-1, 0, 1]) {
      const at = plus(foot, [-thick * 0.2, thick * 0.5, toe * thick * 0.7]);
      const knuckle = plus(at, [-thick * 1.6, thick * 0.2, toe * thick * 0.8]);
      m.tube(
        [at, knuckle, plus(at, [-thick * 2.8, -thick * 0.5, toe * thick])],
        [thick * 0.5, thick * 0.42, 0.004],
      );
    }
  },
};

/** Grows legs out of the present part, which is the body; `dark` shades them towards the ground. */
export function legs(m: Model, look: Legs, fur: Paint, dark: string) {
  const { feet, leg, chest, rump, tall } = look;
  const thick = leg * (0.3 + tall) * 0.115;
  const radii = feet === "pad" ? [1.7, 1.5, 1.35, 1.3] : [1.5, 1.05, 0.72, 0.68];
  const all = joints(look);
  m.melt(0.045);
  for (const { front, path } of all) {
    m.blob(
      between(path[0], path[1], 0.2),
      front ? [chest * 0.48, chest * 0.66, chest * 0.38] : [rump * 0.78, rump * 0.85, rump * 0.45],
    );
    for (let joint = 1; joint < path.length; joint++) {
      m.limb(path[joint - 1], path[joint], thick * radii[joint - 1], thick * radii[joint]);
    }
    m.spray(path[path.length - 1], tall * 0.55, dark, 0.75);
  }
  for (const { front, path } of all)
    FEET[front ? feet : (look.hind ?? feet)](m, path[path.length - 1], thick, fur);
}
