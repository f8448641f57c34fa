// Locks of fur, feathers or leaves that lie along a rounded body and stand out at its outline.

import { dot, each, minus, plus, times, unit, type Vector } from "../sculptor/maths";
import type { Model } from "../sculptor/model";

interface Locks {
  count?: number;
  /** where they are combed to */
  flow?: Vector;
  length?: number;
  width?: number;
  /** how far the tips stand off */
  lift?: number;
  /** whether a place, given as its direction from the middle, grows a lock */
  where?: (way: Vector) => boolean;
}

/** Locks all over an ellipsoid. */
export function tufts(
  m: Model,
  at: Vector,
  radii: Vector,
  { count = 40, flow = [1, -0.5, 0], length = 0.2, width = 0.05, lift = 0.3, where }: Locks,
) {
  for (let tuft = 0; tuft < count; tuft++) {
    const up = 1 - ((tuft + 0.5) / count) * 2;
    const angle = tuft * 2.39996;
    const around = Math.sqrt(1 - up * up);
    const way: Vector = [Math.cos(angle) * around, up, Math.sin(angle) * around];
    if (where && !where(way)) continue;
    const outward = unit(each((axis) => way[axis] / radii[axis]));
    const flat = unit(minus(flow, times(outward, dot(flow, outward))));
    const comb = unit(plus(flat, plus(times(outward, lift), [0, m.some(-0.2, 0.2), m.some(-0.2, 0.2)])));
    const surface = plus(
      at,
      each((axis) => way[axis] * radii[axis]),
    );
    const root = minus(surface, times(outward, width * 0.75));
    const tip = plus(surface, times(comb, length * m.some(0.7, 1.2)));
    m.limb(root, tip, width * m.some(0.85, 1.15), 0.003);
  }
}

/** Locks in a row along a path, like a mane or the hair of a tail. */
export function ridge(
  m: Model,
  path: Vector[],
  { flow = [0.6, 0.8, 0], length = 0.2, width = 0.05, spread = 0.06 }: Locks & { spread?: number },
) {
  for (const [index, root] of path.entries()) {
    for (const side of [-1, 0, 1]) {
      const long = length * m.some(0.75, 1.1) * (side ? 0.8 : 1);
      const tip = plus(root, plus(times(unit(flow), long), [0, 0, side * spread * 1.8]));
      const thick = width * (1 - (0.3 * index) / path.length);
      m.limb(plus(root, [0, -width * 0.5, side * spread]), tip, thick, thick * 0.1);
    }
  }
}
