/**
 * A floor of the catacombs: rooms in a maze, a sealed vault, and the lever that opens it. The entrance and the floor
 * decide all that stands there, and the run keeps what the hero has done.
 */
import { pick, type Random, rng } from "../../basics/chance";
import { G, layer, provide } from "../../registry";
import { species } from "../floors";
import type { DungeonRun } from "../runs";

declare module "../../registry" {
  interface Crawl {
    /** Puts its next floor into a run. */
    gen(run: DungeonRun): void;
    /** Adds what the hero sees from where he stands. */
    mark(floor: CatacombFloor): void;
  }
}

declare module "../runs" {
  interface DungeonRun {
    /** The floor of the catacombs on which the hero is. */
    crawl?: CatacombFloor;
  }
}

export interface CatacombFloor {
  v: typeof FORMAT;
  floor: number;
  mode: "crawl";
  W: number;
  H: number;
  /** A `CELL` for each place, row by row from the north. */
  g: number[];
  /** All that has ever stood there, in the order in which it is met. */
  ents: CatacombEntity[];
  x: number;
  y: number;
  /** Which of the `DIRS` the hero faces. */
  dir: number;
  /** The places that he has seen. */
  seen: number[];
  torches: [x: number, y: number][];
  crys: [x: number, y: number][];
  exit: { kind: ExitKind; col: string };
  /** The only way into the vault, and the vault behind it. */
  vault: number;
  vaultGoal: number;
  vaultKind: "wall" | "door";
  lever: number | null;
  /** The Archon has fallen. */
  unlocked?: 1;
}

export interface CatacombEntity {
  /** The Archon of the vault, the final boss, the exit; a monster, a chest. */
  k: "statue" | "b" | "s" | "m" | "c";
  x: number;
  y: number;
  /** How far from the middle of its cell it stands. */
  ox?: number;
  oy?: number;
  mid?: string;
  /** It asks a riddle before it fights. */
  ask?: 0 | 1;
  hidden?: 0 | 1;
  locked?: 0 | 1;
  done?: 1;
  /** The riddle that it is asking. */
  qi?: number;
  /** When it began to fade, or came out. */
  fade?: number;
  appear?: number;
}

export type ExitKind = "abyss" | "gate" | "portal" | "down" | "up";

export const CELL = { open: 0, wall: 1, cracked: 2, torch: 3, crystal: 4, door: 5, lever: 6, pulled: 7 };
/** North, east, south, west. */
export const DIRS = [
  [0, -1],
  [1, 0],
  [0, 1],
  [-1, 0],
] as const;
export const SIZE = 15;

const FORMAT = 3;
const EXITS: ExitKind[] = ["abyss", "gate", "abyss", "gate", "portal", "abyss", "down", "gate", "up"];
const PAL = ["#59c7ff", "#ffcc55", "#ff5a6e", "#6dff9e", "#c58bff"];

export function install() {
  provide(G.crawl, { gen, mark });
  layer(G.dungeon, "next", (earlier) => (run) => {
    if (G.dungeon.dt(run)?.grid === "crawl") G.crawl.open(run);
    else earlier(run);
  });
}

export const cellAt = (x: number, y: number) => y * SIZE + x;
export const placeOf = (cell: number) => [cell % SIZE, Math.floor(cell / SIZE)] as const;

/** A floor that was left waits, unless it is another one or of an older form. */
export function isCurrent({ crawl, cleared }: DungeonRun) {
  return crawl?.v === FORMAT && crawl.floor === cleared + 1;
}

/** Who or what the hero meets on a cell. */
export function standingAt({ ents }: CatacombFloor, x: number, y: number) {
  return ents.find((one) => one.x === x && one.y === y && !one.done && !one.hidden);
}

interface Room {
  x: number;
  y: number;
  /** Rooms on the way from the start. */
  depth: number;
}

function gen(run: DungeonRun) {
  const floor = (run.cleared ?? 0) + 1;
  const seed = run.ent.seed || 1;
  const r = rng(seed + floor * 7777 + 31);
  const g: number[] = new Array(SIZE * SIZE).fill(CELL.wall);

  const rooms = carveMaze(g, r);
  const goal = rooms.reduce((deepest, room) => (room.depth > deepest.depth ? room : deepest));
  const vault = closeVault(g, goal);
  const vaultKind = r() < 0.5 ? "wall" : "door";
  g[vault] = vaultKind === "wall" ? CELL.cracked : CELL.door;
  const lever = placeLever(g, rooms, goal, r);
  g[lever ?? vault] = lever === null ? CELL.open : CELL.lever;
  const torches = placeOnWalls(g, CELL.torch, 26, 0, r);
  const crys = placeOnWalls(g, CELL.crystal, 12, 1, r);

  const exit = { kind: EXITS[(seed + floor) % EXITS.length], col: PAL[(seed + floor * 7) % PAL.length] };
  const [doorX, doorY] = placeOf(vault);
  const isLast = floor >= G.dungeon.dt(run)!.floors;
  const ents = [...guardVault(goal, [goal.x - doorX, goal.y - doorY], isLast, r)];
  peopleRooms(ents, rooms, floor, r);
  run.crawl = {
    ...{ v: FORMAT, floor, mode: "crawl", W: SIZE, H: SIZE, g, ents, x: 1, y: SIZE - 2, dir: 0, seen: [] },
    ...{ torches, crys, exit, vault, vaultGoal: cellAt(goal.x, goal.y), vaultKind, lever },
  };
  G.crawl.mark(run.crawl);
}

// ---------- The order of the draws decides the floor ----------

/** Rooms on a maze's branches, in the order in which they were found, and some loops between them. */
function carveMaze(g: number[], r: Random) {
  const start: Room = { x: 1, y: SIZE - 2, depth: 0 };
  const rooms = [start];
  const way = [start];
  g[cellAt(start.x, start.y)] = CELL.open;
  while (way.length) {
    const { x, y, depth } = way[way.length - 1];
    const ahead = DIRS.filter(([dx, dy]) => {
      const [nextX, nextY] = [x + 2 * dx, y + 2 * dy];
      return isInside(nextX, nextY) && g[cellAt(nextX, nextY)] === CELL.wall;
    });
    if (!ahead.length) {
      way.pop();
      continue;
    }
    const [dx, dy] = pick(ahead, r);
    const room = { x: x + 2 * dx, y: y + 2 * dy, depth: depth + 1 };
    g[cellAt(x + dx, y + dy)] = g[cellAt(room.x, room.y)] = CELL.open;
    rooms.push(room);
    way.push(room);
  }
  const between = g.flatMap((code, cell) => {
    const [x, y] = placeOf(cell);
    return isInside(x, y) && (x + y) % 2 && code === CELL.wall ? [cell] : [];
  });
  for (let loop = 0; loop < 9; loop++) {
    const [cell] = between.splice(Math.floor(r() * between.length), 1);
    g[cell] = CELL.open;
  }
  return rooms;
}

/** The outer ring is never open. */
const isInside = (x: number, y: number) => Math.min(x, y) > 0 && Math.max(x, y) < SIZE - 1;

/** Leaves one way into the deepest room: the shortest. */
function closeVault(g: number[], goal: Room) {
  const target = cellAt(goal.x, goal.y);
  const from = new Map([[cellAt(1, SIZE - 2), -1]]);
  for (const cell of from.keys()) {
    if (cell === target) break;
    for (const next of neighbours(cell)) if (g[next] === CELL.open && !from.has(next)) from.set(next, cell);
  }
  const door = from.get(target)!;
  for (const cell of neighbours(target)) if (cell !== door) g[cell] = CELL.wall;
  return door;
}

/** Of a cell inside the outer ring. */
const neighbours = (cell: number) => DIRS.map(([dx, dy]) => cell + cellAt(dx, dy));

function placeLever(g: number[], rooms: Room[], goal: Room, r: Random) {
  const walls = rooms
    .filter((room) => room !== goal && room.depth >= 3)
    .flatMap(({ x, y }) => neighbours(cellAt(x, y)))
    .filter((cell) => g[cell] === CELL.wall);
  return walls.length ? pick(walls, r) : null;
}

function placeOnWalls(g: number[], code: number, tries: number, margin: number, r: Random) {
  const places: [x: number, y: number][] = [];
  const draw = () => margin + Math.floor(r() * (SIZE - 2 * margin));
  for (let n = 0; n < tries; n++) {
    const [x, y] = [draw(), draw()];
    if (g[cellAt(x, y)] !== CELL.wall) continue;
    g[cellAt(x, y)] = code;
    places.push([x, y]);
  }
  return places;
}

/** The statue stands before the boss, and both before the exit: so they are met. */
function guardVault({ x, y }: Room, [dx, dy]: number[], isLast: boolean, r: Random) {
  const at = (share: number) => ({ x, y, ox: share * dx, oy: share * dy });
  const ents: CatacombEntity[] = [{ k: "statue", ...at(-0.12) }];
  if (isLast) ents.push({ k: "b", ...at(0.05), mid: pick(species(true), r).id, hidden: 1 });
  ents.push({ k: "s", ...at(0.4), locked: 1 });
  return ents;
}

function peopleRooms(ents: CatacombEntity[], rooms: Room[], floor: number, r: Random) {
  const monsters = species(false);
  const freeRoom = (depth: number) => {
    for (let tries = 0; tries < 60; tries++) {
      const room = pick(rooms, r);
      if (room.depth >= depth && !ents.some(({ x, y }) => x === room.x && y === room.y)) return room;
    }
    return undefined;
  };
  for (let n = 0; n < 7 + floor; n++) {
    const room = freeRoom(2);
    if (room) {
      const { x, y } = room;
      ents.push({ k: "m", x, y, mid: pick(monsters, r).id, ask: r() < 0.4 ? 1 : 0 });
    }
  }
  for (let n = 0; n < 3; n++) {
    const room = freeRoom(1);
    if (room) ents.push({ k: "c", x: room.x, y: room.y });
  }
}

// ---------- What the hero sees ----------

const SIGHT = 4;

function mark({ g, x, y, dir, seen }: CatacombFloor) {
  const see = (cell: number) => {
    if (!seen.includes(cell)) seen.push(cell);
  };
  for (let dy = -1; dy <= 1; dy++) for (let dx = -1; dx <= 1; dx++) see(cellAt(x + dx, y + dy));
  const [dx, dy] = DIRS[dir];
  for (let n = 1; n <= SIGHT; n++) {
    const cell = cellAt(x + n * dx, y + n * dy);
    see(cell);
    if (g[cell] !== CELL.open) break;
  }
}
