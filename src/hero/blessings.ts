/** Timed bonuses of the hero, and his reach on the map. */

import { round } from "../basics/numbers";
import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    /** The summed share of every live blessing and boon, by stat. Ended blessings leave the record. */
    activeBuffs(): BuffTotals;
    /** Metres within which the hero opens sites of the map. */
    viewRange(): number;
  }
}

export interface Blessing {
  id?: string;
  name?: string;
  /** Stat to share: 0.15 means +15 %. */
  buff: Record<string, number>;
  until?: number;
  icon?: string;
}

export type BuffTotals = Record<string, number>;

const FARTHEST_REACH = 600;

export function install() {
  G.activeBuffs = activeBuffs;
  G.viewRange = viewRange;
}

function activeBuffs() {
  const now = Date.now();
  const live = G.state.buffs.filter((blessing) => blessing?.until && blessing.until > now);
  if (live.length < G.state.buffs.length) G.state.buffs = live;

  const totals: BuffTotals = {};
  for (const shares of [...live.map((blessing) => blessing.buff), G.tower.runBuffTotals?.() ?? {}]) {
    for (const [stat, share] of Object.entries(shares)) totals[stat] = (totals[stat] ?? 0) + share;
  }
  return totals;
}

function viewRange() {
  const base = G.CONFIG.interactRange ?? 150;
  if (!G.state?.player) return base;
  const bonus = Math.max(0, G.calcStats(G.state.player).viewBonus);
  return Math.min(FARTHEST_REACH, round(base * (1 + bonus)));
}

/** Those that run. The stars of the Aeon Tree have records of their own. */
export function runningBlessings() {
  const now = Date.now();
  return G.state.buffs.filter(
    (blessing) => blessing && (blessing.until ?? 0) > now && !blessing.id?.startsWith("aeon_"),
  );
}
