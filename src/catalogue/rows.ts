/** The content catalogue: what the game is filled with, as plain rows. `catalogue/` makes them from lines. */
import fetchData from "virtual:data/catalogue";
import type * as rows from "../../catalogue/rows";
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

const RETRY_MS = 2000;

/** A section that is absent counts as empty. With nothing in any the game runs on its base tables. */
const EMPTY_CATALOGUE: Catalogue = {
  v: 2,
  adorns: [],
  buildings: [],
  classes: [],
  cons: [],
  dungeons: [],
  fols: [],
  items: [],
  mats: {},
  monsters: [],
  specs: [],
  spells: [],
};

export function install() {
  G.CODEX = { ...EMPTY_CATALOGUE, ...G.CODEX };
}

/** Before anything joins. A hero must not wake up in a world without his things, so it asks until they come. */
export async function fetchCatalogue(): Promise<Catalogue> {
  try {
    return await fetchData();
  } catch (error) {
    console.warn("no catalogue", error);
    await new Promise((later) => setTimeout(later, RETRY_MS));
    return fetchCatalogue();
  }
}

export function tellReady() {
  G.CODEX_READY = true;
}
