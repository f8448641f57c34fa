/** How a monster is named and tinted, by species, variant and rank. */

import { own } from "../basics/own-rows";
import { G, provide } from "../registry";
import type { MapEntity } from "./map-entity";

declare module "../registry" {
  interface Registry {
    /** "Berserk Blazing Greymaw" */
    monsterName(ent: Partial<MapEntity>): string;
    /** The filter of its picture. */
    variantFilter(ent: Partial<MapEntity>): string;
  }
}

/**
 * Ranks without an entry, such as boss, add no word to the name.
 */
const RANK_WORDS: Record<string, string> = { berserk: "Berserk", risen: "Risen" };
const RANK_AURAS: Record<string, string> = {
  berserk: "drop-shadow(0 0 3px #ff1010) drop-shadow(0 0 9px #ff2b2b)",
  risen: "drop-shadow(0 0 3px #ffe08a) drop-shadow(0 0 11px #ffb02e)",
};

export function install() {
  provide(G, { monsterName, variantFilter });
}

function monsterName({ mid, variant, rank }: Partial<MapEntity>) {
  // An unknown species goes by its bare id.
  const species = G.monsterDef(mid)?.name ?? mid;
  return [own(RANK_WORDS, rank), own(G.VARIANT, variant)?.prefix, species].filter(Boolean).join(" ");
}

function variantFilter({ mid, variant, rank }: Partial<MapEntity>) {
  // A variant's tint replaces that of the species; the two are not combined.
  const base = own(G.VARIANT, variant)?.filter ?? G.monsterDef(mid)?.filter ?? "none";
  const aura = own(RANK_AURAS, rank);
  if (!aura) return base;
  // In CSS "none" cannot stand in a list with other filters: the whole value would be invalid, so
  // the aura must then stand alone.
  return base === "none" ? aura : `${base} ${aura}`;
}
