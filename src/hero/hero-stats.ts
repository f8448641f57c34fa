/** The hero's numbers: the only place where level, class, gear, blessings and home meet. */

import { fixed, round } from "../basics/numbers";
import { add } from "../basics/own-rows";
import type { Position } from "../basics/places";
import { distM } from "../basics/places";
import { G } from "../registry";
import type { Player } from "../save/save-record";
import { type EquipmentMap, gearOf, type StatMode } from "./worn-gear";

declare module "../registry" {
  interface Registry {
    /** Computed afresh on every call. Later modules add their layers to it. */
    calcStats(player?: Player, mode?: StatMode): HeroStats;
  }
}

/** Stats are whole numbers, shares are fractions. */
export interface HeroStats {
  hp: number;
  mp: number;
  att: number;
  mag: number;
  def: number;
  res: number;
  dex: number;
  /** Foresight. */
  fs: number;
  maxHp: number;
  maxMp: number;
  crit: number;
  wardPct: number;
  maxWard: number;
  /** Element of the worn weapon. */
  weaponEl: string;
  /** Swift Binding: the chance that a long summoning answers at once. */
  bind: number;
  luck: number;
  viewBonus: number;
  /** What won battles bring besides. */
  expBonus: number;
  goldBonus: number;
  gnosisBonus: number;
  /** Raises the quality of drops. */
  dropQual: number;
  /** 0.10 near the Keep or the origin town, and what it added to each stat. */
  homeBonus: number;
  otBonus: Record<string, number>;
}

const STATS = ["hp", "mp", "att", "mag", "def", "res", "dex", "fs"] as const;
const RAISED_AT_HOME: readonly string[] = ["att", "def", "mag", "res", "dex"];
const HOME_BONUS = 0.1;
const HOME_RADIUS_M = 300;

export function install() {
  G.calcStats = calcStats;
}

function calcStats(player: Player = G.state.player, mode: StatMode = battleMode()): HeroStats {
  const hero = G.classDef(player.classId) ?? { tier: 1, bonus: {} as Record<string, number> };
  const { sums: gear, weaponEl } = sumUp(gearOf(player, mode));
  const blessed = G.activeBuffs();
  const homeBonus = atHome() ? HOME_BONUS : 0;

  const otBonus: Record<string, number> = {};
  const base = levelCurve(player.level);
  const stats = {} as Record<(typeof STATS)[number], number>;
  for (const stat of STATS) {
    const ofClass = base[stat] * tierFactor(stat, hero.tier) * (1 + (hero.bonus[stat] ?? 0));
    const value = Math.max(1, round((ofClass + (gear[stat] ?? 0)) * (1 + (blessed[stat] ?? 0))));
    const athome = RAISED_AT_HOME.includes(stat) ? Math.floor(value * homeBonus) : 0;
    if (athome) otBonus[stat] = athome;
    stats[stat] = value + athome;
  }
  if (mode === "pvp") stats.hp = round(stats.hp * 2);

  const wardPct = fixed((gear.ward ?? 0) + (hero.bonus.ward ?? 0) + (blessed.ward ?? 0), 3);
  return {
    ...stats,
    maxHp: stats.hp,
    maxMp: stats.mp,
    crit: fixed(0.01 + (gear.crit ?? 0) + (hero.bonus.crit ?? 0), 3),
    wardPct,
    maxWard: maxWard(stats.hp, stats.mp, wardPct),
    weaponEl,
    bind: fixed((gear.bind ?? 0) + (hero.bonus.bind ?? 0) + (blessed.bind ?? 0), 3),
    luck: (blessed.luck ?? 0) + 0.01,
    viewBonus: 0.1 + G.boost("view") + G.traveler.viewBonus(),
    expBonus: blessed.exp ?? 0,
    goldBonus: 0,
    gnosisBonus: 0,
    dropQual: 0,
    homeBonus,
    otBonus,
  };
}

/** The size of a Ward pool. */
export function maxWard(maxHp: number, maxMp: number, wardPct: number) {
  return round((maxHp / 2 + maxMp / 2) * (1 + wardPct));
}

export function battleMode(): StatMode {
  return (G.battle.active && G.battle.mode) || "default";
}

function levelCurve(level: number) {
  return {
    hp: 60 + 4.9 * level + 1.2 * Math.max(0, level - 150),
    mp: 25 + 1.35 * level,
    att: 10 + 0.45 * level,
    mag: 10 + 0.45 * level,
    def: 8 + 0.22 * level,
    res: 8 + 0.22 * level,
    dex: 8 + 0.38 * level,
    fs: 3 * level,
  };
}

/** Dexterity takes half of what a class tier gives, Foresight nothing. */
function tierFactor(stat: string, tier: number) {
  const factor = G.classTierMult(tier);
  if (stat === "fs") return 1;
  return stat === "dex" ? 1 + (factor - 1) / 2 : factor;
}

function sumUp(worn: EquipmentMap) {
  const sums: Record<string, number> = {};
  let weaponEl = "physical";
  for (const [slot, uid] of Object.entries(worn)) {
    const item = G.itemByUid(uid);
    if (!item) continue;
    for (const [stat, value] of Object.entries(G.itemStats(item))) add(sums, stat, value);
    if (slot === "weapon" && item.el) weaponEl = item.el;
  }
  return { sums, weaponEl };
}

function atHome() {
  const { pos } = G.geo;
  if (!pos) return false;
  const { buildings, originTown } = G.state;
  const homes: (Position | undefined)[] = [buildings.find((building) => building.type === "b_keep")?.pos];
  if (originTown?.lat != null && originTown.lng != null) homes.push([originTown.lat, originTown.lng]);
  return homes.some((home) => home && distM(pos, home) <= HOME_RADIUS_M);
}
