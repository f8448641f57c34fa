/** The content catalogue: what the game is filled with, as plain rows. `catalogue/` makes them from lines. */
import classes from "../../catalogue/rows/classes.json";
import items from "../../catalogue/rows/items.json";
import mats from "../../catalogue/rows/mats.json";
import monsters from "../../catalogue/rows/monsters.json";
import spells from "../../catalogue/rows/spells.json";
import type { CodexMaterialRow } from "../bag/materials-and-drops";
import type { CodexItemDef } from "../bag/named-gear";
import type { CodexMonsterRow } from "../bestiary/species";
import type { CodexClassRow } from "../hero/class-tree";
import { G } from "../registry";
import type { CodexSpellRow } from "./spells";

declare module "../registry" {
  interface Registry {
    CODEX: Catalogue;
  }
}

export interface Catalogue {
  v: number;
  spells: CodexSpellRow[];
  classes: CodexClassRow[];
  monsters: CodexMonsterRow[];
  items: CodexItemDef[];
  mats: Record<string, CodexMaterialRow>;
}

const CATALOGUE = { v: 2, spells, classes, monsters, items, mats } as unknown as Catalogue;

/** A section that is absent counts as empty. With nothing in any the game runs on its base tables. */
const EMPTY_CATALOGUE: Catalogue = {
  v: 2,
  spells: [],
  classes: [],
  monsters: [],
  items: [],
  mats: {},
};

export function install() {
  // A copy, since the loader completes it. A test may have brought its own.
  G.CODEX = { ...EMPTY_CATALOGUE, ...(G.CODEX ?? CATALOGUE) };
}
