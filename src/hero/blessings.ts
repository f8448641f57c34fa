/** Timed bonuses of the hero, and his reach on the map. */

import { round } from "../basics/numbers";
import { add } from "../basics/own-rows";
import { G, layer, provide } from "../registry";

declare module "../registry" {
  interface Registry {
    /** The summed share of every live blessing and boon, by stat. Ended blessings leave the record. */
    activeBuffs(): BuffTotals;
    /** Starts a bonus for a while; what was started from one source before ends with it. Gives its end. */
    bless(bonus: Bonus): number;
    /** Metres within which the hero opens sites of the map. */
    viewRange(): number;
  }
}

declare module "../save/save-record" {
  interface SaveState {
    buffs: Blessing[];
    /** Timed bonuses, by boost key. */
    boosts?: Record<string, TimedBoost>;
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

export interface TimedBoost {
  /** A share: 0.5 means +50 %. */
  v: number;
  until: number;
  /** What gave it. */
  src: string;
}

/** A bonus to be started. With a name it is shown as a blessing. */
interface Bonus {
  /** The consumable or place that it comes from. */
  id: string;
  lasts: number;
  name?: string;
  icon?: string;
  /** Shares of the hero's stats. */
  buff?: Record<string, number>;
  /** Shares by boost key. */
  boosts?: Record<string, number>;
  /** A stronger boost that runs keeps its strength, yet takes the new end. */
  keepStronger?: boolean;
}

export type BuffTotals = Record<string, number>;

const FARTHEST_REACH = 600;

export function install() {
  provide(G, { activeBuffs, bless, viewRange });
}

function activeBuffs() {
  const now = Date.now();
  const live = G.state.buffs.filter((blessing) => blessing?.until && blessing.until > now);
  if (live.length < G.state.buffs.length) G.state.buffs = live;

  const totals: BuffTotals = {};
  for (const shares of [...live.map(unboosted), G.tower.runBuffTotals()]) {
    for (const [stat, share] of Object.entries(shares)) add(totals, stat, share);
  }
  return totals;
}

/** Something else blesses the hero, too: `shares` tells what it gives him at that moment, stat by stat. */
export function blessWith(shares: () => readonly (readonly [stat: string, share: number])[]) {
  layer(G, "activeBuffs", (earlier) => () => {
    const totals = earlier();
    for (const [stat, share] of shares()) add(totals, stat, share);
    return totals;
  });
}

/** What runs as a boost of the same source counts there, and only shows as a blessing. */
function unboosted({ id, buff }: Blessing): BuffTotals {
  const isBoost = (stat: string) => !!id && G.state.boosts?.[stat]?.src === id;
  return Object.fromEntries(Object.entries(buff).filter(([stat]) => !isBoost(stat)));
}

function bless({ id, lasts, name, icon, buff, boosts = {}, keepStronger }: Bonus) {
  const until = Date.now() + lasts;
  if (name) {
    const isReplaced = (old: Blessing) =>
      old.id === id || old.name === name || Object.keys(boosts).some((key) => Object.hasOwn(old.buff, key));
    const blessing = { id, name, icon, buff: { ...(buff ?? boosts) }, until };
    G.state.buffs = [...G.state.buffs.filter((old) => !isReplaced(old)), blessing];
  }
  for (const [key, v] of Object.entries(boosts)) {
    const running = keepStronger ? G.state.boosts?.[key] : undefined;
    G.state.boosts = { ...G.state.boosts, [key]: overlaid(running, { v, until, src: id }) };
  }
  return until;
}

/** Of two boosts with one key. Equal ones run to the later end. */
function overlaid(running: TimedBoost | undefined, next: TimedBoost): TimedBoost {
  if (!running || running.until <= Date.now()) return next;
  if (running.v === next.v) return { ...next, until: Math.max(next.until, running.until) };
  return Math.abs(next.v) > Math.abs(running.v) ? next : { ...next, v: running.v };
}

function viewRange() {
  const base = G.CONFIG.interactRange;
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
