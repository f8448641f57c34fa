/** Gaining experience and levels. */

import { fmt, round } from "../basics/numbers";
import { $ } from "../basics/page-elements";
import { G } from "../registry";
import type { HeroStats } from "./hero-stats";

declare module "../registry" {
  interface Registry {
    /** Adds experience; gives the levels reached: none or one. */
    gainExp(amount: number): number[];
    /** Waits for the level-up overlay, in memory only. */
    _pendingLevelUp?: LevelUpInfo | null;
  }
}

export interface LevelUpInfo {
  oldLevel: number;
  level: number;
  /** Gain and new total of each stat. */
  deltas: Record<string, number>;
  totals: Record<string, number>;
  /** Skills learned on the way. */
  learned: string[];
}

const GAIN_FACTOR = 1.1;
/** What is left after a level is cut to this share of the next one. */
const CARRIED_SHARE = 0.78;
const SHOWN_STATS = ["hp", "mp", "att", "mag", "def", "res", "dex", "fs"] as const;

export function install() {
  G.gainExp = gainExp;
}

/** What the bar gains of an amount: this is what the player is told. */
export function expGain(amount: number) {
  const { godMode, level } = G.state.player;
  return godMode || level >= G.MAX_LEVEL ? 0 : round(amount * GAIN_FACTOR);
}

/** "120 EXP" */
export const expText = (amount = 0) => `${fmt(expGain(amount))} EXP`;

function gainExp(amount: number) {
  const { player } = G.state;
  if (player.godMode || player.level >= G.MAX_LEVEL) return [];
  const before = G.calcStats(player);
  player.exp += expGain(amount);

  const need = G.expForLevel(player.level);
  if (player.exp < need) return [];
  player.level++;
  player.exp = Math.min(player.exp - need, Math.floor(G.expForLevel(player.level) * CARRIED_SHARE));
  levelUp(before);
  return [player.level];
}

function levelUp(before: HeroStats) {
  const { player } = G.state;
  const learned = learnSkills();
  const now = G.calcStats(player);
  player.hp = now.maxHp;
  player.mp = now.maxMp;

  const totals = Object.fromEntries(SHOWN_STATS.map((stat) => [stat, now[stat] || 10]));
  const deltas = Object.fromEntries(
    SHOWN_STATS.map((stat) => [stat, Math.max(1, totals[stat] - (before[stat] || 9))]),
  );
  G._pendingLevelUp = { oldLevel: player.level - 1, level: player.level, deltas, totals, learned };

  if (player.level > 1 && G.TIER_LEVELS.includes(player.level)) {
    const tier = G.tierForLevel(player.level);
    G.toast(`Tier ${tier} unlocked! New classes and gear available.`, "good");
  }
  // The caller first finishes its own work. In battle the result window shows the level.
  if (!G.battle.active) setTimeout(showLevelUp, 150);
}

function learnSkills() {
  try {
    return G.learnClassSkills(G.state.player);
  } catch (error) {
    console.warn("learning skills failed", error);
    return [];
  }
}

function showLevelUp() {
  const info = G._pendingLevelUp;
  if (!info || G.battle.active || $("#velmo-found-overlay")) return; // it comes after what was found
  G._pendingLevelUp = null;
  G.ui.showLevelUpModal(info);
}
