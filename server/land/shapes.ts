import { bend, type Point } from "./ground";

/** Something drawn on the map: lines, or areas whose outer rings run clockwise and whose holes run against it. */
export interface Shape {
  layer: string;
  area: boolean;
  tags: Record<string, string>;
  /** Places of the bent land: x, y, x, y ... */
  parts: number[][];
}

export function area(layer: string, tags: Record<string, string>, ...rings: Point[][]): Shape {
  return { layer, area: true, tags, parts: rings.map((ring) => trace([...ring, ring[0]])) };
}

export function line(layer: string, tags: Record<string, string>, ...lines: Point[][]): Shape {
  return { layer, area: false, tags, parts: lines.map(trace) };
}

/** A straight line of the net becomes a bent one of the land. */
export function trace(points: Point[]) {
  const seen: number[] = [];
  const see = (place: Point) => {
    const [x, y] = bend(place);
    seen.push(x, y);
  };
  see(points[0]);
  for (let n = 1; n < points.length; n++) {
    const [from, to] = [points[n - 1], points[n]];
    const steps = Math.ceil(distance(from, to) / 0.07);
    for (let s = 1; s <= steps; s++) see(between(from, to, s / steps));
  }
  return seen;
}

export const distance = (a: Point, b: Point) => Math.sqrt((b[0] - a[0]) ** 2 + (b[1] - a[1]) ** 2);

export const between = (a: Point, b: Point, t: number): Point => [
  a[0] + (b[0] - a[0]) * t,
  a[1] + (b[1] - a[1]) * t,
];

export function middle(ring: Point[]): Point {
  const sum = ring.reduce<Point>(([x, y], p) => [x + p[0], y + p[1]], [0, 0]);
  return [sum[0] / ring.length, sum[1] / ring.length];
}

export function size(ring: Point[]) {
  let twice = 0;
  for (let n = 0, last = ring.length - 1; n < ring.length; last = n++)
    twice += ring[last][0] * ring[n][1] - ring[n][0] * ring[last][1];
  return twice / 2;
}

/** A pond, a grove, a clearing: round, but by no compass. */
export function blob(at: Point, radius: number, rand: () => number): Point[] {
  const [a, b, squeeze] = [rand() * 7, rand() * 7, 0.7 + rand() * 0.3];
  return Array.from({ length: 20 }, (_, n) => {
    const turn = (n / 20) * 2 * Math.PI;
    const far = radius * (0.82 + 0.12 * Math.sin(2 * turn + a) + 0.08 * Math.sin(3 * turn + b));
    return [at[0] + Math.cos(turn) * far, at[1] + Math.sin(turn) * far * squeeze];
  });
}

/** Cuts a piece of land until no part is larger than `most`; `cut` hears of every dividing line and its rank. */
export function divide(
  plot: Point[],
  most: number,
  rand: () => number,
  cut: (line: Point[], rank: number) => void,
  rank = 0,
): Point[][] {
  if (size(plot) < most * (0.8 + 0.5 * rand())) return [plot];
  const side = longestSide(plot);
  const [a, b] = [plot[side], plot[(side + 1) % plot.length]];
  const from = between(a, b, 0.36 + 0.28 * rand());
  const slant = (rand() - 0.5) * 0.5;
  const [dx, dy] = [b[0] - a[0], b[1] - a[1]];
  const hit = across(plot, side, from, [-dy + dx * slant, dx + dy * slant]);
  if (!hit) return [plot];
  const turn = (start: number, end: number) => {
    const ring: Point[] = [];
    for (let n = (start + 1) % plot.length; ; n = (n + 1) % plot.length) {
      ring.push(plot[n]);
      if (n === end) return ring;
    }
  };
  cut([from, hit.at], rank);
  return [
    [from, ...turn(side, hit.side), hit.at],
    [hit.at, ...turn(hit.side, side), from],
  ].flatMap((half) => divide(half, most, rand, cut, rank + 1));
}

function longestSide(ring: Point[]) {
  let best = 0;
  for (let n = 1; n < ring.length; n++)
    if (distance(ring[n], ring[(n + 1) % ring.length]) > distance(ring[best], ring[(best + 1) % ring.length]))
      best = n;
  return best;
}

/** Where a line that starts on one side of a ring first meets another side. */
function across(ring: Point[], start: number, [x, y]: Point, [dx, dy]: Point) {
  let hit: { side: number; at: Point; far: number } | undefined;
  for (let side = 0; side < ring.length; side++) {
    if (side === start) continue;
    const [a, b] = [ring[side], ring[(side + 1) % ring.length]];
    const [ex, ey] = [b[0] - a[0], b[1] - a[1]];
    const cross = dx * ey - dy * ex;
    const far = ((a[0] - x) * ey - (a[1] - y) * ex) / cross;
    const t = ((a[0] - x) * dy - (a[1] - y) * dx) / cross;
    if (far > 0 && t >= 0 && t <= 1 && (!hit || far < hit.far)) hit = { side, at: between(a, b, t), far };
  }
  return hit;
}
