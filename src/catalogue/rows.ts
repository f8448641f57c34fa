/** The content catalogue: what the game is filled with, as plain rows. `catalogue/` makes them from lines. */

import type * as rows from "../../catalogue/rows";
import adorns from "../../catalogue/rows/adorns.json";
import buildings from "../../catalogue/rows/buildings.json";
import classes from "../../catalogue/rows/classes.json";
import cons from "../../catalogue/rows/cons.json";
import dungeons from "../../catalogue/rows/dungeons.json";
import fols from "../../catalogue/rows/fols.json";
import items from "../../catalogue/rows/items.json";
import mats from "../../catalogue/rows/mats.json";
import monsters from "../../catalogue/rows/monsters.json";
import specs from "../../catalogue/rows/specs.json";
import spells from "../../catalogue/rows/spells.json";
import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    CODEX: Catalogue;
    /** Every step of the catalogue has run. */
    CODEX_READY?: boolean;
  }
}

export interface Catalogue {
  v: number;
  adorns: rows.CodexGemRow[];
  buildings: rows.CodexBuildingRow[];
  classes: rows.CodexClassRow[];
  cons: rows.CodexConsumableRow[];
  dungeons: rows.CodexDungeonRow[];
  fols: rows.CodexFollowerRow[];
  items: rows.CodexItemRow[];
  mats: Record<string, rows.CodexMaterialRow>;
  monsters: rows.CodexMonsterRow[];
  specs: rows.CodexSpecRow[];
  spells: rows.CodexSpellRow[];
}

const CATALOGUE = {
  ...{ v: 2, adorns, buildings, classes, cons, dungeons, fols },
  ...{ items, mats, monsters, specs, spells },
} as unknown as Catalogue;

/** A section that is absent counts as empty. With nothing in any the game runs on its base tables. */
const EMPTY_CATALOGUE: Catalogue = {
  ...{ v: 2, adorns: [], buildings: [], classes: [], cons: [], dungeons: [], fols: [] },
  ...{ items: [], mats: {}, monsters: [], specs: [], spells: [] },
};

export function install() {
  // A copy, since the loader completes it. A test may have brought its own.
  G.CODEX = { ...EMPTY_CATALOGUE, ...(G.CODEX ?? CATALOGUE) };
}

export function tellReady() {
  G.CODEX_READY = true;
}
