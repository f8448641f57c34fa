/** The rooms of a floor, and the corridors that join them. */

import { chance, drawnInOrder, pick, type Random, randInt, shuffled } from "../../basics/chance";
import { clamp, round } from "../../basics/numbers";
import type { Archetype } from "../../data/spires";
import type { SpireEdge, SpireRoom } from "./floor-map";

/** The first and last column and row of the plan that a room takes. */
type Span = [c0: number, r0: number, c1: number, r1: number];

interface GroundPlan {
  /** The widths of its columns; where there are several, they are drawn. */
  widths: number[] | number[][];
  heights: number[];
  /**
   * The place in this list becomes the id of the room, so reordering it changes ids and with them
   * the ring's heart.
   */
  rooms: Span[];
  /** How often two rooms are joined that could be reached without. */
  loops: number;
}

const GAP = 4;
/**
 * Leaves rows 1 to 3 as wall above the topmost rooms, the depth that stairs need.
 */
const TOP = 4;
const LOW = [10, 10, 10];
const one = (column: number, row: number): Span => [column, row, column, row];
const column = (at: number) => [one(at, 0), one(at, 1), one(at, 2)];
/**
 * Ids run 0 to 8 from the northwest, so 4 is the middle and 1, 3, 5 and 7 touch its sides.
 */
const ROW_BY_ROW = [0, 1, 2].flatMap((row) => [one(0, row), one(1, row), one(2, row)]);

const PLANS: Record<Archetype, GroundPlan> = {
  cathedral: {
    widths: [18, 14, 18],
    heights: LOW,
    rooms: [...column(0), ...column(2), [1, 0, 1, 2]],
    loops: 0.35,
  },
  gallery: {
    widths: [12, 12, 12, 12],
    heights: [11, 8, 11],
    rooms: [...[0, 1, 2, 3].flatMap((at) => [one(at, 0), one(at, 2)]), [0, 1, 3, 1]],
    loops: 0.35,
  },
  twin: { widths: [28, 28], heights: LOW, rooms: [...column(0), ...column(1)], loops: 0.55 },
  ring: { widths: [[16, 16, 16]], heights: LOW, rooms: ROW_BY_ROW, loops: 0.7 },
  grid: {
    widths: [
      [16, 16, 16],
      [14, 18, 14],
      [18, 12, 18],
      [15, 17, 15],
    ],
    heights: LOW,
    rooms: ROW_BY_ROW,
    loops: 0.35,
  },
};

/** Inside a ring lies a vault, to which one of the rooms around it leads. */
const HEART = 4;
const AROUND_HEART = [1, 3, 5, 7];

export function isHeart(arch: Archetype, { id }: Pick<SpireRoom, "id">) {
  return arch === "ring" && id === HEART;
}

export function layRooms(arch: Archetype, cols: number, r: Random): SpireRoom[] {
  const { widths, heights, rooms } = PLANS[arch];
  const drawn = isOne(widths) ? widths : pick(widths, r);
  // Starts at minus one gap, since there is none after the last column: 18, 14 and 18 make 58. On
  // 64 columns the first would start at 3.
  const wholeWidth = drawn.reduce((sum, width) => sum + width + GAP, -GAP);
  const columns = ranges(Math.floor((cols - wholeWidth) / 2), drawn);
  const rows = ranges(TOP, heights);
  return rooms.map(([c0, r0, c1, r1], id) => {
    const merged = c0 !== c1 || r0 !== r1;
    const bounds = { x0: columns[c0][0], y0: rows[r0][0], x1: columns[c1][1], y1: rows[r1][1] };
    // Changes the bounds in place, so it must come before the centre is worked out. Merged rooms
    // keep their full size.
    if (!merged) shrink(bounds, r);
    const { x0, y0, x1, y1 } = bounds;
    const centre = { cx: round((x0 + x1) / 2), cy: round((y0 + y1) / 2) };
    return { id, c0, r0, c1, r1, merged, ...bounds, ...centre, role: "hall", dist: 0, name: "" };
  });
}

const isOne = (widths: number[] | number[][]): widths is number[] => typeof widths[0] === "number";

/** The first and last cells of parts that follow each other. */
function ranges(start: number, sizes: number[]) {
  // The start moves on with each part: heights of 10 from row 4 give 4 to 13, 18 to 27 and 32 to
  // 41.
  return sizes.map((size) => {
    const range = [start, start + size - 1];
    start += size + GAP;
    return range;
  });
}

function shrink(room: Pick<SpireRoom, "x0" | "y0" | "x1" | "y1">, r: Random) {
  const [width, height] = [room.x1 - room.x0 + 1, room.y1 - room.y0 + 1];
  // The limits keep small rooms usable: 14 columns shrink to 10 at the least, 10 rows to 8, while
  // the 12 columns of a gallery stay.
  if (width >= 14) {
    room.x0 += randInt(0, 2, r);
    room.x1 -= randInt(0, 2, r);
  }
  if (height >= 10) {
    room.y0 += randInt(0, 1, r);
    room.y1 -= randInt(0, 1, r);
  }
}

type Link = Pick<SpireEdge, "a" | "b" | "dir">;

/** Every room can be reached, some by several ways. */
export function joinRooms(arch: Archetype, rooms: SpireRoom[], r: Random): SpireEdge[] {
  const group = rooms.map(({ id }) => id);
  const needed: Link[] = [];
  const others: Link[] = [];
  // Goes through the links in random order and keeps those that join two groups not yet connected,
  // which gives a random tree. Links within one group are spare, and some come back as loops.
  for (const link of shuffled(neighbours(arch, rooms), r)) {
    const [joined, other] = [group[link.a], group[link.b]];
    (joined === other ? others : needed).push(link);
    // All rooms with the other label take over the first, so equal labels mean that a way exists.
    group.forEach((one, id) => {
      if (one === other) group[id] = joined;
    });
  }
  const loops = others.filter(() => chance(PLANS[arch].loops, r));
  const links = [
    ...needed.map((link) => ({ ...link, tree: true })),
    ...loops.map((link) => ({ ...link, tree: false })),
  ];
  // The heart takes no part in the tree and is joined last by a single link. The remaining fields
  // are placeholders until roles and corridors are settled.
  return [...links, ...(arch === "ring" ? [intoHeart(pick(AROUND_HEART, r))] : [])].map((link) => ({
    ...link,
    c: 0,
    g0: 0,
    g1: 0,
    g: 0,
    from: link.a,
    to: link.b,
    kind: "open",
    leads: "hall",
    cells: [],
  }));
}

function neighbours(arch: Archetype, rooms: SpireRoom[]) {
  const open = rooms.filter((room) => !isHeart(arch, room));
  return open.flatMap((a) =>
    open.flatMap((b): Link[] => {
      // Spans have to touch and overlap. The nave of a cathedral takes rows 0 to 2 and so adjoins
      // all six side rooms. As a is the room in the west or north, no pair occurs twice.
      const sideBySide = a.r0 <= b.r1 && b.r0 <= a.r1;
      const oneAboveOther = a.c0 <= b.c1 && b.c0 <= a.c1;
      return [
        ...(a.c1 + 1 === b.c0 && sideBySide ? [{ a: a.id, b: b.id, dir: "ew" as const }] : []),
        ...(a.r1 + 1 === b.r0 && oneAboveOther ? [{ a: a.id, b: b.id, dir: "ns" as const }] : []),
      ];
    }),
  );
}

function intoHeart(from: number) {
  // Keeps a as the room in the west or north: 1 and 3 come before the heart, 5 and 7 after it.
  const [a, b] = from < HEART ? [from, HEART] : [HEART, from];
  const dir = from === 1 || from === 7 ? ("ns" as const) : ("ew" as const);
  return { a, b, dir, tree: true, forcedVault: true };
}

/** Gives each room its way from the entry, in links. */
export function measureWays(rooms: SpireRoom[], edges: SpireEdge[], entry: SpireRoom) {
  const ways = new Map([[entry.id, 0]]);
  // The map is also the queue: entries set during the loop are visited later, so the first way
  // found to a room is the shortest.
  for (const [id, way] of ways) {
    rooms[id].dist = way;
    for (const { a, b } of edges) {
      // A link that does not touch this room yields its own id, which is already known and so is
      // skipped.
      const next = a === id ? b : b === id ? a : id;
      if (!ways.has(next)) ways.set(next, way + 1);
    }
  }
}

/** Where a corridor runs: it bends away from the middle of its rooms at times. */
export function runCorridor(edge: SpireEdge, rooms: SpireRoom[], r: Random) {
  const [a, b] = [rooms[edge.a], rooms[edge.b]];
  const isLevel = edge.dir === "ew";
  const [low, high] = isLevel
    ? [Math.max(a.y0, b.y0), Math.min(a.y1, b.y1)]
    : [Math.max(a.x0, b.x0), Math.min(a.x1, b.x1)];
  const aside = randInt(-2, 2, r);
  // Stays one cell inside the stretch that both rooms share, so a door three cells wide fits.
  // Shared rows 5 to 12 allow 6 to 11.
  edge.c = clamp(round((low + high) / 2 + aside), low + 1, high - 1);
  [edge.g0, edge.g1] = isLevel ? [a.x1 + 1, b.x0 - 1] : [a.y1 + 1, b.y0 - 1];
  edge.g = Math.floor((edge.g0 + edge.g1) / 2);
  // Relies on measureWays() having run. At equal distance the room in the west or north counts as
  // nearer.
  [edge.from, edge.to] = b.dist < a.dist ? [b.id, a.id] : [a.id, b.id];
}

/** The farthest first; those at one distance by chance. */
export function byDistance(rooms: SpireRoom[], r: Random) {
  // The random part stays within 0.7, less than one link, so it can decide between equals but
  // never put a nearer room first.
  return drawnInOrder(rooms, (left, moved) => moved.dist - left.dist + (r() - 0.5) * 1.4);
}
