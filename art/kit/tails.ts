// Tails of beasts: each grows from its root at the back, a length of 1 reaches as far as a wolf's.

import type { Paint } from "../sculptor/materials";
import { BOTH, curveThrough, minus, plus, times, unit, type Vector } from "../sculptor/maths";
import type { Model } from "../sculptor/model";

interface Tail {
  /**
   * Points as x (backwards) and y (up) from the root, for a size of 1. The sideways drift is added
   * in `tail`.
   */
  path: [number, number][];
  /**
   * One for each point of the path in all the tails above, from root to tip.
   */
  radii: number[];
  /** from where on it has locks, and how long they are */
  locks?: [number, number];
  /**
   * Names an entry of ENDS; without it the tail simply runs out.
   */
  end?: keyof typeof ENDS;
}

// biome-ignore format: one tail a line
const TAILS = {
  brush: { path: [[0, 0.02], [0.26, 0.02], [0.5, 0.16], [0.66, 0.42]], radii: [0.05, 0.08, 0.11, 0.01], locks: [3, 1] },
  tuft: { path: [[0, 0.04], [0.22, 0.02], [0.36, 0.24], [0.42, 0.56], [0.56, 0.66]], radii: [0.045, 0.032, 0.028, 0.026, 0.08], locks: [7, 0.6] },
  whip: { path: [[0, 0.02], [0.28, -0.1], [0.52, 0.04], [0.62, 0.34], [0.5, 0.58]], radii: [0.055, 0.045, 0.036, 0.026, 0.006] },
  stub: { path: [[0, 0.06], [0.08, 0.12], [0.14, 0.16]], radii: [0.07, 0.08, 0.03], locks: [3, 0.4] },
  fall: { path: [[0, 0.08], [0.16, 0.06], [0.24, -0.2], [0.2, -0.52]], radii: [0.05, 0.07, 0.09, 0.01], locks: [3, 1] },
  club: { path: [[0, 0.02], [0.3, -0.08], [0.56, 0.04], [0.72, 0.2]], radii: [0.09, 0.07, 0.06, 0.14], end: "spikes" },
  sting: { path: [[0, 0.04], [0.34, 0.1], [0.5, 0.5], [0.3, 0.86], [0.02, 0.84]], radii: [0.09, 0.085, 0.075, 0.065, 0.06], end: "sting" },
  snake: { path: [[0, 0.02], [0.34, 0.02], [0.52, 0.3], [0.34, 0.6], [0.14, 0.66]], radii: [0.075, 0.07, 0.062, 0.058, 0.06], end: "snake" },
  paddle: { path: [[0, -0.02], [0.16, -0.1], [0.26, -0.12]], radii: [0.09, 0.07, 0.06], end: "paddle" },
  fan: { path: [[0, 0.02], [0.12, 0.04]], radii: [0.08, 0.06], end: "fan" },
taper: { path: [[-0.06, -0.02], [0.3, -0.16], [0.56, -0.1], [0.66, 0.16], [0.48, 0.34]], radii: [0.16, 0.125, 0.095, 0.06, 0.008] },
  torch: { path: [[0, 0.02], [0.26, 0.02], [0.5, 0.16], [0.66, 0.42]], radii: [0.05, 0.08, 0.1, 0.05], locks: [4, 0.7], end: "torch" },
  plume: { path: [[0, 0.02], [0.24, 0.06], [0.36, 0.4], [0.28, 0.8], [0.46, 1.06]], radii: [0.06, 0.12, 0.17, 0.19, 0.05], locks: [2, 0.9] },
  none: { path: [], radii: [] },
} satisfies Record<string, Tail>;

export type TailKind = keyof typeof TAILS;

/** What waits at the end of a tail; `way` is where the tail points. */
const ENDS = {
  // The 0.3 added to x makes more spikes point backwards. `unit` then evens out the lengths, so
  // each is 0.26 long at size 1.
  spikes(m: Model, tip: Vector, _way: Vector, size: number) {
    m.part("bone", 0.006);
    for (let spike = 0; spike < 9; spike++) {
      const angle = spike * 2.4;
      const out: Vector = [Math.cos(angle) * 0.7 + 0.3, Math.sin(angle), Math.cos(angle * 1.7)];
      m.limb(tip, plus(tip, times(unit(out), 0.26 * size)), 0.05 * size, 0.004);
    }
  },
  sting(m: Model, tip: Vector, way: Vector, size: number) {
    // No part is begun yet, so the bulb is made of the tail's own skin.
    m.blob(tip, [0.12 * size, 0.1 * size, 0.1 * size]);
    // The thorn sets out the way the tail points and then hooks forwards and down, whatever that
    // direction was.
    m.part("horn #1c141c", 0.006).tube(
      [
        plus(tip, times(way, 0.08 * size)),
        plus(tip, times([-0.24, -0.06, 0], size)),
        plus(tip, times([-0.3, -0.26, 0], size)),
      ],
      [0.055 * size, 0.04 * size, 0.003],
    );
  },
  snake(m: Model, tip: Vector, _way: Vector, size: number) {
    const at = (x: number, y: number, z: number) => plus(tip, times([x, y, z], size));
    // The head continues the part of the tail, with a softer melt, so it has to come before the
    // eyes begin a new part.
    m.melt(0.03).blob(at(-0.08, 0.02, 0), [0.15 * size, 0.08 * size, 0.105 * size]);
    m.part("glow #f0ff5a", 0.004);
    for (const side of BOTH) m.ball(at(-0.13, 0.06, side * 0.075), 0.028 * size);
    m.part("tooth", 0.004);
    for (const side of BOTH)
      m.limb(at(-0.19, -0.02, side * 0.04), at(-0.2, -0.12, side * 0.04), 0.018 * size, 0.002);
  },
  paddle(m: Model, tip: Vector, _way: Vector, size: number) {
    // The blade starts 0.06 in front of the tip, inside the tail, to leave no gap.
    m.part({ is: "scales", colour: "#4a3a3a" }, 0.01).leaf(
      plus(tip, [-0.06, 0.02, 0]),
      plus(tip, times([0.5, 0.1, 0], size)),
      0.17 * size,
      {
        thick: 0.035,
        face: [0.3, 1, 0.5],
      },
    );
  },
  /** somebody tied it there, and let go */
  torch(m: Model, tip: Vector, _way: Vector, size: number) {
    const at = (x: number, y: number): Vector => plus(tip, times([x, y, 0], size));
    m.part("wood #a8703c", 0.004).limb(at(-0.1, -0.12), at(0.16, 0.3), 0.04 * size);
    m.part("cloth #f0e0c0", 0.004).ball(tip, 0.085 * size);
    m.part("iron #4a4658", 0.01).ball(at(0.19, 0.34), 0.085 * size);
    m.fire("ember", { wild: 1.3, glow: 0.7 });
    // The middle point of each flame is halfway between its tip and [0.2, 0.4], close to the head
    // of the torch, so the three part from one spot.
    for (const [x, y] of [
      [0.2, 0.8],
      [0.42, 0.72],
      [0.56, 0.56],
    ])
      m.flame([at(0.18, 0.34), at((x + 0.2) / 2, (y + 0.4) / 2), at(x, y)], [0.13 * size, 0.13 * size, 0.01]);
  },
  fan(m: Model, tip: Vector, _way: Vector, size: number) {
    // Seven feathers in the skin of the tail, spread in z. The outer ones are shorter and lower:
    // 0.46 long and 0.05 down, against 0.55 and 0.1 up in the middle.
    for (let quill = -3; quill <= 3; quill++) {
      m.leaf(
        tip,
        plus(tip, times([0.55 - Math.abs(quill) * 0.03, 0.1 - Math.abs(quill) * 0.05, quill * 0.13], size)),
        0.075 * size,
        {
          thick: 0.012,
          face: [0, 1, 0.5],
        },
      );
    }
  },
};

export function tail(
  m: Model,
  root: Vector,
  kind: TailKind,
  { size = 1, skin }: { size?: number; skin: Paint },
) {
  // The type Tail lets `locks` and `end` be read from all entries, also from those that leave them
  // out.
  const { path, radii, locks, end }: Tail = TAILS[kind];
  // The kind "none" has no points, and the code below needs a last one.
  if (path.length === 0) return;
  // Each point also moves 0.025 towards the viewer, so that the tail does not lie flat in one
  // plane.
  const road = path.map(([x, y], index): Vector => plus(root, times([x, y, index * 0.025], size)));
  // Thickness grows more slowly than length: a tail of size 2 is twice as long but only about 1.5
  // times as thick.
  const thick = radii.map((radius) => radius * size ** 0.6);
  m.part(skin, 0.03).tube(road, thick, 14);
  const steps = curveThrough(road, 9);
  // The direction from one step to the next. The limits keep both indices inside steps 0 to 9, so
  // at 9 it gives the last stretch once more.
  const ahead = (at: number) => unit(minus(steps[Math.min(9, at + 1)], steps[Math.min(8, at)]));
  // Without locks the loop starts at 9 and does nothing, which is why `locks!` below can be relied
  // on. A start of 3 gives steps 3 to 8, with five locks each.
  for (let at = locks?.[0] ?? 9; at < 9; at++) {
    for (let lock = 0; lock < 5; lock++) {
      // 1.257 is a fifth of a full turn. Adding the step turns each bunch by one radian against
      // the one before, so the locks don't form rows.
      const angle = lock * 1.257 + at;
      const out: Vector = [Math.cos(angle) * 0.5, Math.cos(angle) * -0.4, Math.sin(angle) * 0.6];
      m.limb(
        steps[at],
        plus(steps[at], times(plus(ahead(at), out), 0.16 * size * locks![1])),
        0.05 * size,
        0.004,
      );
    }
  }
  // Comes last, while the skin is still the current part: the ends that draw before choosing a
  // part of their own depend on that.
  if (end) ENDS[end](m, road[road.length - 1], ahead(9), size);
}
