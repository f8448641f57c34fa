/** The content catalogue: what the game is filled with, as plain rows. `catalogue/` makes them from lines. */
import classes from "../../catalogue/rows/classes.json";
import items from "../../catalogue/rows/items.json";
import mats from "../../catalogue/rows/mats.json";
import monsters from "../../catalogue/rows/monsters.json";
import spells from "../../catalogue/rows/spells.json";
import { G } from "../registry";
import type { ClassRow } from "./class-tree";
import type { CodexItemDef } from "./items";
import type { MaterialRow } from "./materials";
import type { MonsterRow } from "./species";
import type { SpellRow } from "./spells";

declare module "../registry" {
  interface Registry {
    CODEX: Catalogue;
  }
}

export interface Catalogue {
  v: number;
  spells: SpellRow[];
  classes: ClassRow[];
  monsters: MonsterRow[];
  items: CodexItemDef[];
  mats: Record<string, MaterialRow>;
}

const CATALOGUE = { v: 2, spells, classes, monsters, items, mats } as unknown as Catalogue;

/** With nothing in it the game runs on its base tables. */
export const EMPTY_CATALOGUE: Catalogue = {
  v: 2,
  spells: [],
  classes: [],
  monsters: [],
  items: [],
  mats: {},
};

export function install() {
  G.CODEX ??= CATALOGUE; // a test may have brought its own
}
