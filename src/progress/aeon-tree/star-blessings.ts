/** The blessings that stars give: those of one kind add up, and each new one lets all of them run anew. */

import { noteOnce } from "../../bag/purse";
import { fixed, round } from "../../basics/numbers";
import { keysOf } from "../../basics/own-rows";
import { HOUR } from "../../basics/time";
import type { Blessing } from "../../hero/blessings";
import { G, layer } from "../../registry";
import type { AeonBoost } from "../../save/save-record";
import type { BoostKey } from "./star-gifts";

/**
 * Keeps the timed blessings of the stars as entries of kind, share and end time on the saved hero.
 * A star's gift goes through addStarBoost, which folds it into the running entry of its kind and
 * gives that entry a fresh end. Readers go through runningBoosts, which skips what has ended, so
 * no timer is needed. From there the shares flow into G.boost, into the fight stats by way of
 * G.boost, and into the list of blessings to show. Shares are fractions, 0.1 for 10%, and become
 * percent only for texts.
 */
interface Meta {
  title: string;
  short: string;
  icon: string;
  desc(pct: number): string;
}

/**
 * Milliseconds, as it is added to Date.now(). The texts in AEON_META and the labels in
 * star-rewards.ts spell out 3 hours themselves, so they must change along with it.
 */
const LASTS = 3 * HOUR;

const meta = (title: string, short: string, icon: string, desc: Meta["desc"]): Meta => ({
  title: `Aeon Star Blessing: ${title}`,
  short,
  icon: `assets/aeon/${icon}.png`,
  desc,
});

// biome-ignore format: one row a line
export const AEON_META: Record<BoostKey, Meta> = {
  gold: meta("Wealth", "Gold Gain", "hourglass", (pct) => `Increases Gold earned from all battles, dungeons, and quests by +${pct}% for 3 hours. Visible in your Character menu and Map HUD.`),
  exp: meta("Wisdom", "EXP Gain", "tome", (pct) => `Increases Experience (EXP) earned from all monsters, bosses, and raids by +${pct}% for 3 hours. Visible in your Character menu and Map HUD.`),
  dungeon: meta("Labyrinth", "Dungeon Rewards", "portal", (pct) => `Increases Gold, Gnosis, EXP, and Materials earned from clearing Dungeons by +${pct}% for 3 hours.`),
  luck: meta("Fortune", "Item Drop Luck", "luck", (pct) => `Increases item drop chance and equipment quality rolls (Famed, Legendary, Exalted) by +${pct}% for 3 hours.`),
  weapon: meta("Flame", "Attack & Magic", "flame", (pct) => `Increases your hero's Attack and Magic power in combat by +${pct}% for 3 hours.`),
  second: meta("Grace", "Second Chance", "feather", (pct) => `Grants a ${pct}% chance to survive a fatal hit in battle with 1 HP for 3 hours.`),
};

export function install() {
  layer(G, "boost", (earlier) => (key) => earlier(key) + starBoost(key));
  layer(G, "calcStats", (earlier) => (player, mode) => {
    const stats = earlier(player, mode);
    // Asks G.boost and not starBoost, so that shares for "weapon" from other layers count too. A
    // share of 0.1 turns an attack of 200 into 220.
    const share = G.boost("weapon");
    if (share > 0) for (const stat of ["att", "mag"] as const) stats[stat] = round(stats[stat] * (1 + share));
    return stats;
  });
}

/** Those that run, one of each kind. */
export function runningBoosts(): AeonBoost[] {
  const now = Date.now();
  const boosts = new Map<string, AeonBoost>();
  for (const { k, v, until } of Object.values(G.state?.player?.aeon.boosts ?? [])) {
    if (until <= now) continue;
    // The first entry of a kind starts from nothing with its own end. Entries of 0.1 and 0.15 come
    // out as one of 0.25 that lasts until the later end.
    const same = boosts.get(k) ?? { v: 0, until };
    boosts.set(k, { k, v: fixed(same.v + v, 4), until: Math.max(same.until, until) });
  }
  return [...boosts.values()];
}

const running = (key: string) => runningBoosts().find(({ k }) => k === key);
const starBoost = (key: string) => running(key)?.v ?? 0;

/** `star` names it for all devices. Gives the share that now runs. */
export function addStarBoost(star: string, k: BoostKey, v: number) {
  // Must be worked out before the list below is replaced. A blessing that has run out counts as 0
  // here, so its old share does not come back.
  const total = fixed(starBoost(k) + v, 4);
  const others = runningBoosts().filter((boost) => boost.k !== k);
  G.state.player.aeon.boosts = [...others, { k, v: total, until: Date.now() + LASTS }];
  noteOnce(star, `player aeon boosts ${k} v`, v);
  return total;
}

/** The blessings that run, one of each kind. */
export function getBuffObjects(): Blessing[] {
  // Kinds that do not run give an empty list and vanish in the flattening; the others keep the
  // order of AEON_META.
  return keysOf(AEON_META).flatMap((key) => {
    const boost = running(key);
    if (!boost) return [];
    const { title, short, icon, desc } = AEON_META[key];
    const { v, until } = boost;
    const pct = round(v * 100);
    return {
      isAeon: true,
      permanent: false,
      id: `aeon_${key}`,
      title,
      name: title,
      icon,
      filter: "drop-shadow(0 0 6px #8fd3ff)",
      buff: { [key]: v },
      bonusText: `+${pct}% ${short}`,
      desc: desc(pct),
      until,
    };
  });
}
