/** Combat Constructs: the fighters of the arena, drawn as hero classes. */

import { hash, pick, randInt, rng } from "../basics/chance";
import { round } from "../basics/numbers";
import type { MapEntity, MonsterEntity } from "../bestiary/map-entity";
import type { MonsterStats } from "../bestiary/monster-stats";
import type { MonsterDef } from "../data/monster-species";
import type { HeroStats } from "../hero/hero-stats";
import { G, layer } from "../registry";

declare module "../registry" {
  interface Registry {
    /** A construct; the same seed gives the same one. `mul` is how much stronger than usual it is. */
    arenaChampion(level: number, seed: string, mul?: number): ChampionEntity;
  }
}

declare module "../data/monster-species" {
  interface MonsterDef {
    /** A construct of the arena. */
    champ?: boolean;
    /** Factors on its stats, for a formula that weighs them: the present one does not. */
    mod?: Record<"hp" | "att" | "mag" | "def" | "res", number>;
  }
}

declare module "../bestiary/map-entity" {
  interface MapEntity {
    /** An opponent in the arena. */
    champ?: boolean;
    /** A factor on its stats. */
    statMul?: number;
    /** The reflection of the hero, with his own stats. */
    mirror?: boolean;
    mirrorStats?: HeroStats;
  }
}

export type ChampionEntity = MonsterEntity & { name: string; statMul: number; champ: true };

const CLASS_SPR = [
  "warrior",
  "mage",
  "thief",
  "cleric",
  "k_lancer",
  "k_templar",
  "k_paladin",
  "k_gilgamesh",
  "k_druid",
  "k_spellweaver",
  "k_nekromancer",
  "k_heretic",
  "k_strider",
  "k_shadowmancer",
  "k_nyx",
  "k_realmshifter",
  "k_dragoon",
  "k_bahamut",
  "k_beowulf",
  "k_grand_summoner",
  "k_deity",
];
const CONSTRUCT_NAMES = [
  "Training Construct I",
  "Iron Automaton",
  "Bastion Golem",
  "Warded Effigy",
  "Hollow Sentinel",
  "Clockwork Duelist",
  "Sigil-Bound Vessel",
  "Stone-Hearted Construct",
];
const MEASURES = ["hp", "maxHp", "att", "mag", "def", "res", "dex"] as const;
const SPELLS = ["m_spark", "m_shadowbolt", "m_guard"];
const PRAYERS = ["m_radiance", "m_heal", "m_guard"];
const BLOWS = ["m_stomp", "m_bleedslash", "m_guard"];

export function install() {
  for (const sprite of CLASS_SPR) {
    G.MONSTERS[`champ_${sprite}`] = constructRow(`champ_${sprite}`, {
      name: "Combat Construct",
      sprite: `heroes/${sprite}_side`,
      sk: sprite === "cleric" ? PRAYERS : skillsOf(sprite),
      mod: { hp: 2.4, att: 1.15, mag: 1.15, def: 1.3, res: 1.3 },
    });
  }
  G.arenaChampion = (level, seed, mul) => champion(level, seed, mul);
  layer(G, "monsterName", (earlier) => (ent) => (ent.champ && ent.name) || earlier(ent));
  layer(G, "monsterStats", (earlier) => (ent) => measured(earlier(ent), ent));
}

/** What all species of the arena have in common. */
export function constructRow(
  id: string,
  row: Pick<MonsterDef, "name" | "sprite" | "sk"> & Partial<MonsterDef>,
) {
  return {
    id,
    filter: "none",
    family: "humanoid",
    tiers: [1, 11],
    el: "physical",
    champ: true,
    weak: [],
    resist: [],
    immune: [],
    sImm: [],
    ...row,
  } as MonsterDef;
}

/** How a class fights when nobody has taught it better. */
export function skillsOf(classId: string) {
  return /mag|druid|spell|nekr|heretic|summon|deity/.test(classId) ? SPELLS : BLOWS;
}

/** The draws come in this order, and what is given takes none. */
export function champion(
  level: number,
  seed: string,
  statMul = 1,
  { name, sprite }: { name?: string; sprite?: string } = {},
): ChampionEntity {
  const r = rng(hash("champ", seed));
  const look = sprite && CLASS_SPR.includes(sprite) ? sprite : pick(CLASS_SPR, r);
  const called = name ?? `${pick(CONSTRUCT_NAMES, r)} (PvE)`;
  return {
    id: `champ-${seed}`,
    type: "monster",
    rank: "risen",
    champ: true,
    statMul,
    mid: `champ_${look}`,
    name: called,
    pos: [0, 0],
    level: Math.max(1, level + randInt(-2, 2, r)),
    tier: G.tierForLevel(level),
  };
}

function measured(stats: MonsterStats, { mirrorStats, statMul = 1 }: Partial<MapEntity>) {
  if (mirrorStats) {
    const { maxHp, maxMp, att, mag, def, res, dex, weaponEl } = mirrorStats;
    const mirrored = { hp: maxHp, maxHp, mp: maxMp, maxMp, att, mag, def, res, dex };
    return { ...stats, ...mirrored, element: weaponEl || "physical" };
  }
  if (statMul === 1) return stats;
  return { ...stats, ...Object.fromEntries(MEASURES.map((key) => [key, round(stats[key] * statMul)])) };
}
