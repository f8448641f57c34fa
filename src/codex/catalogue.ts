/** The content catalogue: what the game is filled with, as plain rows. `catalogue/` makes them from lines. */
import classes from "../../catalogue/rows/classes.json";
import monsters from "../../catalogue/rows/monsters.json";
import spells from "../../catalogue/rows/spells.json";
import { G } from "../registry";
import type { ClassRow } from "./class-tree";
import type { MonsterRow } from "./species";
import type { SpellRow } from "./spells";

declare module "../registry" {
  interface Registry {
    /** Null leaves the game on its base tables. */
    CODEX?: Catalogue | null;
  }
}

/** The sections that may be absent count as empty. */
export interface Catalogue {
  v: number;
  spells: SpellRow[];
  classes: ClassRow[];
  monsters: MonsterRow[];
}

const CATALOGUE = { v: 2, spells, classes, monsters } as unknown as Catalogue;

export function install() {
  if (G.CODEX === undefined) G.CODEX = CATALOGUE; // a test may have brought its own
}
