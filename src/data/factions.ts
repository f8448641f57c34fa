/** The four factions, each of which keeps an element. */
import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    FACTIONS: Record<string, FactionDef>;
  }
}

export interface FactionDef {
  name: string;
  el: string;
  icon: string;
  desc: string;
}

// biome-ignore format: one row a line
const FACTIONS: Record<string, FactionDef> = {
  pyre: { name: "Order of the Pyre", el: "fire", icon: "🔥", desc: "Keepers of the first flame." },
  storm: { name: "Stormborn Covenant", el: "lightning", icon: "⚡", desc: "Heralds of the sky's wrath." },
  frost: { name: "Frostbound Vigil", el: "water", icon: "❄", desc: "Wardens of the drowned and frozen deep." },
  earth: { name: "Legion of the Deep Earth", el: "earthen", icon: "⛰", desc: "Sons of stone and root." },
};

export const FACTION_LEVEL = 10;
export function install() {
  G.FACTIONS = structuredClone(FACTIONS);
}
