import { bend, type Point } from "./ground";
import { distance, size } from "./shapes";

/** How people build in a quarter; lengths in metres. */
export interface Manner {
  /** From the middle of the street to the front door. */
  yard: number;
  wide: [least: number, most: number];
  deep: [least: number, most: number];
  gap: number;
  /** The share of plots that stay gardens. */
  empty: number;
}

export interface Block {
  ring: Point[];
  manner: Manner;
}

/** Houses along all sides of a block, each square to its own piece of street. */
export function houses({ ring, manner }: Block, metre: number, rand: () => number) {
  const built: number[][] = [];
  const yard = manner.yard * metre;
  const round = ring.reduce((sum, p, n) => sum + distance(p, ring[(n + 1) % ring.length]), 0);
  const room = (2 * size(ring)) / round - yard;
  const some = ([least, most]: [number, number]) => (least + (most - least) * rand()) * metre;
  const gap = manner.gap * metre;
  if (room < 5 * metre) return built;
  for (let n = 0; n < ring.length; n++) {
    const [a, b] = [ring[n], ring[(n + 1) % ring.length]];
    const length = distance(a, b);
    const way: Point = [(b[0] - a[0]) / length, (b[1] - a[1]) / length];
    const spot = (along: number, inward: number): Point => [
      a[0] + way[0] * along - way[1] * inward,
      a[1] + way[1] * along + way[0] * inward,
    ];
    const deep = Math.min(some(manner.deep), room);
    // The next side begins at the corner, so this one leaves it the depth of a house.
    const run = length - 2 * yard - deep;
    const plots = Math.round(run / (some(manner.wide) + gap));
    for (let plot = 0; plot < plots; plot++) {
      const wide = run / plots - gap;
      const along = yard + (plot * run) / plots;
      const back = deep * (0.8 + 0.2 * rand());
      const corners = [
        spot(along, yard),
        spot(along + wide, yard),
        spot(along + wide, yard + back),
        spot(along, yard + back),
      ];
      if (rand() < manner.empty || !corners.every((p) => isWithin(ring, p, yard * 0.9))) continue;
      const wing = rand() < 0.3 ? 0.35 + 0.3 * rand() : 1;
      built.push(footprint(spot(along + wide / 2, yard), way, floor(wide, back, wing)));
    }
  }
  return built;
}

/** A chapel or temple: a nave with two arms and a round end. */
export function temple(at: Point, metre: number, long = 34) {
  const plan: Point[] = [
    [-5, 0],
    [5, 0],
    [5, 17],
    [13, 17],
    [13, 25],
    [5, 25],
    [4, 31],
    [0, 34],
    [-4, 31],
    [-5, 25],
    [-13, 25],
    [-13, 17],
    [-5, 17],
  ];
  const scale = (metre * long) / 34;
  return footprint(
    [at[0], at[1] - 17 * scale],
    [1, 0],
    plan.map(([x, y]) => [x * scale, y * scale]),
  );
}

/** Sets a floor plan on the bent land without bending the walls; the plan's front lies on y = 0. */
function footprint(front: Point, way: Point, plan: Point[]) {
  const at = bend(front);
  const ahead = bend([front[0] + way[0] * 0.01, front[1] + way[1] * 0.01]);
  const [dx, dy] = [(ahead[0] - at[0]) * 100, (ahead[1] - at[1]) * 100];
  const walls: number[] = [];
  for (const [x, y] of plan) walls.push(at[0] + dx * x - dy * y, at[1] + dy * x + dx * y);
  walls.push(walls[0], walls[1]);
  return walls;
}

/** A house, with a wing to the back where the rest of it is less deep. */
function floor(wide: number, deep: number, wing: number): Point[] {
  const [left, right] = [-wide / 2, wide / 2];
  if (wing === 1)
    return [
      [left, 0],
      [right, 0],
      [right, deep],
      [left, deep],
    ];
  return [
    [left, 0],
    [right, 0],
    [right, deep * 0.55],
    [left + wide * wing, deep * 0.55],
    [left + wide * wing, deep],
    [left, deep],
  ];
}

function isWithin(ring: Point[], [x, y]: Point, margin: number) {
  let a = ring[ring.length - 1];
  for (const b of ring) {
    if ((b[0] - a[0]) * (y - a[1]) - (b[1] - a[1]) * (x - a[0]) < margin * distance(a, b)) return false;
    a = b;
  }
  return true;
}
