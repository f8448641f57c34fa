/**
 * Boards: floors of square cells that are seen from above and walked. The entrance and the floor decide all that
 * stands on a board, and the run keeps what the hero has done there.
 */

import { rng } from "../../basics/chance";
import { G, layer, provide } from "../../registry";
import type { DungeonRun } from "../runs";
import { genHalls } from "./halls";
import { genMaze } from "./labyrinth";
import { type Plan, reach } from "./plan";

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

export interface GridBoard extends Plan {
  floor: number;
  mode: BoardKind;
  /** Which of the halls' looks it has. */
  theme: number;
}

type BoardKind = "halls" | "maze";

const THEMES = 3;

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
  const floor = (run.cleared ?? 0) + 1;
  const isLast = floor >= G.dungeon.dt(run)!.floors;
  const r = rng((run.ent.seed || 1) + floor * 104_729 + (mode === "halls" ? 7 : 13));
  const plan = mode === "halls" ? G.dgx.genHalls(r, floor, isLast) : G.dgx.genMaze(r, floor, isLast);
  run.maze = { ...plan, floor, mode, theme: (floor - 1) % THEMES };
}
