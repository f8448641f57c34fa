import { draw, noise, ROUND, remember } from "./noise";

/** A place in cells, east and south of the north-west corner of the world's map. */
export type Point = readonly [number, number];

export type Kind =
  | "sea"
  | "lake"
  | "old town"
  | "town"
  | "suburb"
  | "works"
  | "park"
  | "graves"
  | "village"
  | "fields"
  | "wood"
  | "heath"
  | "marsh"
  | "ice";

/** One cell: what it is, and on which bank of the rivers it lies. */
export interface Cell {
  kind: Kind;
  water: boolean;
  built: boolean;
  bank: boolean;
}

const BUILT: Kind[] = ["old town", "town", "suburb", "works", "park", "graves", "village"];

/** Cells per metre on the ground: the map stretches towards the poles. Close to them everything is built smaller. */
export function metre(row: number) {
  return (ROUND / 40_075_017) * Math.min(4, Math.cosh(Math.PI * (1 - (2 * row) / ROUND)));
}

export const cell = remember(40_000, (i, j): Cell => {
  const kind = kindOf(i, j);
  return {
    kind,
    water: kind === "sea",
    built: BUILT.includes(kind),
    bank: river(i + 0.5, j + 0.5) > 0,
  };
});

/** Rivers run where this field changes its sign, and the water of seas and meres reaches to where that one does. */
const river = wander((x, y) => noise(x, y, 8, 11) + 0.25 * noise(x, y, 4, 12));
const tide = wander((x, y) => noise(x, y, 8, 1) + 0.6 * noise(x, y, 4, 2) + 0.95);

/** Keeps a field's borders from running along the net. */
function wander(field: (x: number, y: number) => number): typeof field {
  return (x, y) => field(x + 2.5 * noise(x, y, 8, 13), y + 2.5 * noise(x, y, 8, 14));
}

function kindOf(i: number, j: number): Kind {
  if (tide(i + 0.5, j + 0.5) < 0) return "sea";
  const people = 0.35 * noise(i, j, 16, 3) + noise(i, j, 4, 4);
  const lot = draw(i, j, 5);
  if (people > 0.66) return lot < 0.1 ? "park" : "old town";
  if (people > 0.34) return lot < 0.15 ? "park" : lot < 0.2 ? "graves" : lot < 0.25 ? "works" : "town";
  if (people > 0.08) return lot < 0.1 ? "park" : lot < 0.16 ? "lake" : lot < 0.26 ? "wood" : "suburb";
  if (lot < 0.14) return "village";
  if (lot < 0.19) return "lake";
  const cold = Math.abs(1 - (2 * j) / ROUND) > 0.5 && noise(i, j, 4, 8) > -0.1;
  if (cold) return "ice";
  const damp = noise(i, j, 4, 7) + 0.4 * noise(i, j, 2, 9);
  if (damp > 0.7) return "marsh";
  if (damp > 0.05) return "wood";
  return damp < -0.7 ? "heath" : "fields";
}

/** Where four cells meet. Roads and rivers leave it to the east, south, west and north, in this order. */
interface Joint {
  at: Point;
  /** Towards the next joints, one cell-length each. */
  ways: Point[];
  /** Half the width of the water that runs along each way; 0 where a road runs. */
  water: number[];
  /** How far from the way the road on its bank lies; 0 where a road runs. */
  quay: number[];
}

export const joint = remember(40_000, (i, j): Joint => {
  const at = place(i, j);
  const next = [place(i + 1, j), place(i, j + 1), place(i - 1, j), place(i, j - 1)];
  const ways = next.map(([x, y]): Point => {
    const length = Math.hypot(x - at[0], y - at[1]);
    return [(x - at[0]) / length, (y - at[1]) / length];
  });
  const around = [cell(i, j - 1), cell(i, j), cell(i - 1, j), cell(i - 1, j - 1)];
  const water = [0, 1, 2, 3].map((k) => halfWidth(around[k], around[(k + 1) % 4]) * metre(j));
  const quay = [0, 1, 2, 3].map((k) => {
    const [a, b] = [around[k], around[(k + 1) % 4]];
    return water[k] && water[k] + (a.water || b.water ? 26 : 11) * metre(j);
  });
  return { at, ways, water, quay };
});

/** The whole piece of land between the corners of a cell. */
export function ground(i: number, j: number): Point[] {
  return [joint(i, j).at, joint(i + 1, j).at, joint(i + 1, j + 1).at, joint(i, j + 1).at];
}

function halfWidth(a: Cell, b: Cell) {
  if (a.water || b.water) return 8;
  return a.bank === b.bank ? 0 : 14;
}

/** The corner points of a cell at one of its joints, clockwise, when `off` keeps it away from the water. */
export function corner({ at, ways }: Joint, off: number[], k: number): Point[] {
  const [a, b] = [k, (k + 1) % 4];
  const along = (way: number, length: number): Point => [
    at[0] + ways[way][0] * length,
    at[1] + ways[way][1] * length,
  ];
  const reach = (way: number) => Math.max(off[(way + 3) % 4], off[(way + 1) % 4]);
  if (off[a] && off[b]) {
    // Rivers go round a corner, not over it.
    const round = (near: number, far: number): Point => {
      const [x, y] = along(near, off[far] + 0.1);
      return [x + ways[far][0] * off[near], y + ways[far][1] * off[near]];
    };
    return [round(b, a), round(a, b)];
  }
  if (off[a]) return [along(b, reach(b))];
  if (off[b]) return [along(a, reach(a))];
  return reach(a) ? [along(b, reach(b)), along(a, reach(a))] : [at];
}

/** Main roads keep their line, lesser corners wander, and those at the water lie where its own line runs. */
function place(i: number, j: number): Point {
  const around = [cell(i, j), cell(i - 1, j), cell(i - 1, j - 1), cell(i, j - 1)];
  const differ = (flag: (c: Cell) => boolean) => new Set(around.map(flag)).size > 1;
  if (differ((c) => c.water)) return shift(i, j, tide);
  if (differ((c) => c.bank)) return shift(i, j, river);
  const isMain = (line: number) => (line & 3) === 0;
  return [
    i + (isMain(i) ? 0 : (draw(i, j, 21) - 0.5) * 0.42),
    j + (isMain(j) ? 0 : (draw(i, j, 22) - 0.5) * 0.42),
  ];
}

/** Moves a corner most of the way to where a field is zero. */
function shift(x: number, y: number, field: typeof tide): Point {
  const here = field(x, y);
  const [east, south] = [(field(x + 0.1, y) - here) * 10, (field(x, y + 0.1) - here) * 10];
  const step = (-0.75 * here) / (east * east + south * south + 1e-9);
  const far = Math.min(1, 0.33 / Math.hypot(step * east, step * south));
  return [x + step * east * far, y + step * south * far];
}

const BENDS = [
  { wave: 8, far: 1.2, purpose: 31 },
  { wave: 2, far: 0.18, purpose: 33 },
  { wave: 0.5, far: 0.02, purpose: 35 },
];

/** Bends the straight net of cells into the land that people see. */
export function bend([x, y]: Point): Point {
  let east = x;
  let south = y;
  for (let n = 0; n < BENDS.length; n++) {
    const { wave, far, purpose } = BENDS[n];
    east += far * noise(x, y, wave, purpose);
    south += far * noise(x, y, wave, purpose + 1);
  }
  return [east, south];
}

/** The place of the net that `bend` takes to this place of the land. */
export function unbend(seen: Point): Point {
  let [x, y] = seen;
  for (let step = 0; step < 12; step++) {
    const [east, south] = bend([x, y]);
    x += seen[0] - east;
    y += seen[1] - south;
  }
  return [x, y];
}
