/**
 * Boards: floors of square cells that are seen from above and walked. The entrance and the floor decide all that
 * stands on a board, and the run keeps what the hero has done there.
 */

import { pick, type Random, rng } from "../../basics/chance";
import { G, layer, provide } from "../../registry";
import { species } from "../floors";
import type { DungeonRun } from "../runs";
import { genHalls } from "./halls";
import { genMaze } from "./labyrinth";

declare module "../../registry" {
  interface Registry {
    /** The boards by their older name. */
    maze: Dgx;
  }
  interface Dgx {
    /** Puts the board of its next floor into a run. */
    gen(run: DungeonRun): void;
    genHalls: typeof genHalls;
    genMaze: typeof genMaze;
    reach: typeof reach;
  }
}

declare module "../runs" {
  interface DungeonRun {
    /** The board of the floor on which the hero is. */
    maze?: GridBoard;
  }
}

/** What the generators make. */
export interface Plan {
  cols: number;
  rows: number;
  /** Row by row, from the top. */
  cells: GridCell[];
  /** Where the hero stands. */
  pos: number;
}

export interface GridBoard extends Plan {
  floor: number;
  mode: BoardKind;
  /** Which of the halls' looks it has. */
  theme: number;
}

type BoardKind = "halls" | "maze";

export interface GridCell {
  t: CellKind;
  /** Who stands there. */
  mid?: string;
  /** What lies on the floor; it means nothing. */
  d?: number;
  /** A torch on the wall. */
  torch?: 1;
}

/** Floor, wall, closed and open gate, lava, spikes, chest; monster, guardian, final boss; the stairs on. */
export type CellKind = "f" | "w" | "gc" | "go" | "l" | "x" | "c" | "m" | "g" | "b" | "e";

/** Draws a monster, or a lord, with exactly one number. */
export type DrawMonster = (lord?: boolean) => string;

export const THEMES = 3;

export function install() {
  G.maze = G.dgx;
  provide(G.dgx, { gen, genHalls, genMaze, reach });
  layer(G.dungeon, "next", (earlier) => (run) => {
    if (kindOf(run)) G.dgx.open(run);
    else earlier(run);
  });
}

/** Nothing for a dungeon without boards. */
export function kindOf(run: DungeonRun) {
  const grid = G.dungeon.dt(run)?.grid;
  return grid === "crawl" ? undefined : grid;
}

function gen(run: DungeonRun) {
  const mode = kindOf(run)!;
  const floor = run.cleared + 1;
  const isLast = floor >= G.dungeon.dt(run)!.floors;
  const r = rng((run.ent.seed || 1) + floor * 104_729 + (mode === "halls" ? 7 : 13));
  const plan = mode === "halls" ? G.dgx.genHalls(r, floor, isLast) : G.dgx.genMaze(r, floor, isLast);
  run.maze = { ...plan, floor, mode, theme: (floor - 1) % THEMES };
}

export function monsterDraw(r: Random): DrawMonster {
  const [others, lords] = [species(false), species(true)];
  return (lord) => pick(lord ? lords : others, r).id;
}

/** Whether a way of neighbouring cells leads from one place to another. The target itself may be anything. */
export function reach(
  cells: readonly GridCell[],
  cols: number,
  rows: number,
  [startX, startY]: readonly [x: number, y: number],
  [endX, endY]: readonly [x: number, y: number],
  isWay: (cell: GridCell) => boolean,
) {
  const end = endY * cols + endX;
  const seen = new Set([startY * cols + startX]);
  for (const at of seen) {
    if (at === end) return true;
    for (const next of neighbours(at, cols, rows)) if (next === end || isWay(cells[next])) seen.add(next);
  }
  return false;
}

/** Above, below, left and right, as far as the board goes. */
function neighbours(at: number, cols: number, rows: number) {
  const x = at % cols;
  return [
    at >= cols && at - cols,
    at < cols * (rows - 1) && at + cols,
    x > 0 && at - 1,
    x < cols - 1 && at + 1,
  ].filter((next) => next !== false);
}
