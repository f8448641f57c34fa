// Creatures of the sky: the stars that somebody saw first, and the lines that he drew between them.

import { seenParts } from "../sculptor/field";
import { facing, inverse, minus, rotate, turning, type Vector } from "../sculptor/maths";
import type { Model } from "../sculptor/model";

export interface Starred {
  /** how many stars it is drawn with */
  stars?: number;
  /** whether lines join them */
  joined?: boolean;
}

/** From where creatures are seen: the stars stand out on that side. */
const VIEW = turning([0, 0.6, 0]);
const VIEWER = rotate(inverse(VIEW), [0, 0, 1]);

/**
 * Spreads stars over a figure, as far from each other as it allows, and joins them on the shortest way. The face stays
 * free.
 */
export function drawStars(
  m: Model,
  { stars = 0, joined = true }: Starred,
  glow: string,
  face: { at: Vector; size: number },
) {
  if (!stars) return;
  const head = rotate(VIEW, m.world(face.at));
  const apart = (a: Vector, b: Vector) => Math.hypot(a[0] - b[0], a[1] - b[1]);
  const solids = seenParts(m, VIEW).flatMap((part) => part.solids.filter((solid) => !solid.carve));
  // A large wing has room for more than one.
  const everywhere = solids.flatMap(({ low, high }) => {
    const [x, y, wide, tall] = [
      (low[0] + high[0]) / 2,
      (low[1] + high[1]) / 2,
      high[0] - low[0],
      high[1] - low[1],
    ];
    const aside = wide + tall > 0.9 ? [-0.22, 0, 0.22] : [0];
    return aside.flatMap((a) => aside.map((b): Vector => [x + a * wide, y + b * tall, 0]));
  });
  const middles = everywhere.filter((at) => apart(at, head) > face.size * 1.25);
  const found = [middles.reduce((left, at) => (at[0] < left[0] ? at : left))];
  while (found.length < stars) {
    const room = (at: Vector) => Math.min(...found.map((other) => apart(at, other)));
    found.push(middles.reduce((best, at) => (room(at) > room(best) ? at : best)));
  }
  const places = found.map(([x, y]): Vector => {
    const here = solids.filter(({ low, high }) => low[0] <= x && x <= high[0] && low[1] <= y && y <= high[1]);
    return rotate(inverse(VIEW), [x, y, Math.max(...here.map(({ high }) => high[2])) + 0.04]);
  });
  const size = Math.max(...found.map((at) => apart(at, found[0]))) * (joined ? 0.036 : 0.028);
  m.part({ is: "glow", colour: glow, glow: 1.3 }, 0.002);
  for (const [star, at] of places.entries()) {
    const large = size * (star % 3 ? 0.8 : 1.25);
    m.ball(at, large * 0.4);
    m.place(at, facing([0, 1, 0], VIEWER), 1, () => {
      for (const way of [
        [0, large * 1.5, 0],
        [large * 1.5, 0, 0],
      ] as Vector[])
        m.leaf(way, minus([0, 0, 0], way), large * 0.34, { thick: 0.008 });
    });
  }
  if (!joined) return;
  const reached = [0];
  while (reached.length < stars) {
    const ways = places.flatMap((_, to) => (reached.includes(to) ? [] : reached.map((from) => [from, to])));
    const length = ([from, to]: number[]) => apart(found[from], found[to]);
    const [from, to] = ways.reduce((best, way) => (length(way) < length(best) ? way : best));
    m.limb(places[from], places[to], size * 0.12);
    reached.push(to);
  }
}
