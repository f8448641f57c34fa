/** Classes: what a tier gives, the rows, and how a class is found. */
import { own } from "../basics/own-rows";
import { G } from "../registry";
import type { WeaponType } from "./gear-types";

declare module "../registry" {
  interface Registry {
    CLASSES: Record<string, ClassDef>;
    /** Spell slots by class tier; a row's own `slots` wins. */
    CLASS_SLOTS: number[];
    classDef(id?: string | null): ClassDef | null;
    /** The level at which classes of a tier can be had. */
    classUnlockLevel(tier: number): number;
    /** The factor of a class tier on the hero's base stats. */
    classTierMult(tier: number): number;
    /** Such classes take no follower into battle. */
    isSummonerClass(id?: string | null): boolean;
  }
}

export interface ClassDef {
  id: string;
  name: string;
  path: string;
  tier: number;
  desc: string;
  /** Share added to each stat of the level curve. */
  bonus: Record<string, number>;
  weapons: WeaponType[];
  /** Families of gear that the class wears. */
  fam: string[];
  /** The skills it teaches, and the level of each. */
  skills: string[];
  skLv: Record<string, number>;
  slots?: number;
  sprite: string;
  filter: string;
  /** Price in Gnosis, and the classes that lead here. */
  cost: number;
  req: string[];
  celestial?: boolean;
  quest?: boolean;
}

/** What players know of them comes from `catalogue/lines/classes.txt`, which takes the place of these rows. */
// biome-ignore format: one row a line
const STARTERS: Omit<ClassDef, "path" | "tier" | "sprite" | "filter" | "cost" | "req">[] = [
  { id: "warrior", name: "Fighter", desc: "Sturdy armored champion wielding blades and shields.", bonus: { hp: 0.1, att: 0.1, def: 0.1 }, fam: ["melee", "warrior"], weapons: ["sword", "axe", "mace", "dagger"], skills: ["s_bash", "s_rally"], skLv: { s_bash: 1, s_rally: 6 } },
  { id: "mage", name: "Adept", desc: "Harnesses fire, frost and lightning to obliterate enemies from afar.", bonus: { mp: 0.2, mag: 0.15 }, fam: ["mage"], weapons: ["staff", "dagger"], skills: ["s_fireball", "s_icebolt"], skLv: { s_fireball: 1, s_icebolt: 6 } },
  { id: "thief", name: "Rogue", desc: "Lethal shadow blade with high critical strikes, evasion, and bonus gold.", bonus: { dex: 0.2, att: 0.05, crit: 0.05 }, fam: ["melee", "thief"], weapons: ["sword", "axe", "mace", "dagger", "bow"], skills: ["s_backstab", "s_venom"], skLv: { s_backstab: 1, s_venom: 6 } },
];

const SUMMONER_PATHS = ["summoner", "elysian", "binder"];

export function install() {
  G.CLASSES = Object.fromEntries(
    structuredClone(STARTERS).map((row) => [
      row.id,
      { ...row, path: row.id, tier: 1, sprite: row.id, filter: "none", cost: 2500, req: [] },
    ]),
  );
  G.CLASS_SLOTS = [0, 5, 5, 6, 6, 7, 7, 8, 9, 10, 12];
  G.classDef = classDef;
  G.classUnlockLevel = (tier) => G.TIER_LEVELS[tier - 1] ?? 1;
  G.classTierMult = (tier) => 1 + 0.036 * Math.max(0, tier - 1) ** 2.1;
  G.isSummonerClass = (id) => SUMMONER_PATHS.includes(G.classDef(id)?.path ?? "");
}

/** Saves hold the starters both as "warrior" and as "k_warrior". */
function classDef(id?: string | null) {
  return own(G.CLASSES, id) ?? own(G.CLASSES, id && bare(id)) ?? null;
}

/** Saves hold one class with and without "k_". */
export const bare = (id: string) => id.replace(/^k_/, "");

/** How many different classes the hero has. */
export function countClasses(owned: string[] = []) {
  return new Set(owned.map(bare)).size;
}
