/** Gems that are set into gear. Some grow with their tier, others are what they are. */
import { G } from "../registry";
import type { Stat } from "./gear-quality";

declare module "../registry" {
  interface Registry {
    ADORNS: Record<string, AdornDef>;
  }
}

/** Later modules extend it with fields of their own. */
export interface AdornDef {
  name: string;
  /** What it raises, and by how much at tier 1. */
  stat: Stat;
  base: number;
  /** It gives the same at any tier, and drops from its own carriers only. */
  cx?: boolean;
  color: string;
  desc: string;
}

/** Of its name, by the stat that it raises. */
export const GEM_COLORS: Partial<Record<Stat, string>> = {
  att: "#ff7a2a",
  mag: "#c77dff",
  def: "#a9b4c2",
  res: "#5fd3ff",
  dex: "#3fe08a",
  hp: "#e0142e",
  mp: "#4a7dff",
  ward: "#d6c8ff",
  crit: "#ffd36b",
};

// biome-ignore format: one row a line
const ADORNS: Record<string, Omit<AdornDef, "color">> = {
  bloodstone: { name: "Bloodstone", stat: "hp", base: 22, desc: "Clotted blood of a fallen Aeon." },
  ironheart: { name: "Ironheart", stat: "def", base: 4, desc: "A heart of iron torn from an Archon's golem." },
  veilglass: { name: "Veilglass", stat: "res", base: 4, desc: "A shard of the veil between the spheres." },
  archon_fang: { name: "Archon Fang", stat: "att", base: 4, desc: "The fang of a jailer of souls." },
  source_spark: { name: "Spark of the Source", stat: "mag", base: 4, desc: "Light that remembers the Plenitude." },
  shade_quill: { name: "Shade Quill", stat: "dex", base: 3, desc: "A feather shed by a shadow in flight." },
  // From the summits of the spires.
  prom_core: { name: "Living Ember Core", stat: "att", base: 90, cx: true, desc: "Primeval fire core of the Living Ember. (+90 Atk)" },
  ocean_pearl: { name: "Abyssal Sea Pearl", stat: "mag", base: 90, cx: true, desc: "Pearl formed in the depths of the Primordial Ocean. (+90 Mag)" },
  themis_scale: { name: "Cosmic Order Scale", stat: "def", base: 80, cx: true, desc: "Scale forged in the balance of Heimarmene. (+80 Def)" },
  selene_dust: { name: "Ogdoad Stardust", stat: "dex", base: 70, cx: true, desc: "Luminescent stardust shed from the eighth sphere. (+70 Dex)" },
  eos_spark: { name: "Solar Dawn Spark", stat: "hp", base: 150, cx: true, desc: "Radiant spark born from the first light of Pleroma. (+150 HP)" },
};

export function install() {
  G.ADORNS = Object.fromEntries(
    Object.entries(ADORNS).map(([id, row]) => [id, { ...row, color: GEM_COLORS[row.stat]! }]),
  );
}
