/** Puts a run of a dungeon into the record of the game, as if the hero had begun it before. */

import type { MapEntity } from "../src/bestiary/map-entity";
import type { DungeonRun } from "../src/dungeons/runs";
import { G } from "../src/registry";

interface RunOptions extends Partial<Omit<DungeonRun, "ent">> {
  dtype?: string;
  seed?: number;
  /** Of the entrance. */
  level?: number;
  ent?: Partial<MapEntity>;
}

export function newRun({ dtype = "crypt", seed = 1, level = 22, ent, ...more }: RunOptions = {}) {
  const run: DungeonRun = {
    id: "d1",
    ent: { id: "d1", type: "dungeon", pos: [50, 20], dtype, seed, level, ...ent },
    tier: G.tierForLevel(level),
    mode: "normal",
    endless: more.mode === "endless",
    cleared: 0,
    gold: 0,
    exp: 0,
    at: 1,
    ...more,
  };
  G.dungeon.runs()[run.id] = run;
  return run;
}
