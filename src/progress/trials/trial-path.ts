/** The Trial Path: ten days of a trial, each with a claim, and a reward at its end. */

import { type Amounts, noteOnce } from "../../bag/purse";
import { round } from "../../basics/numbers";
import { isOver } from "../../basics/time";
import { allBosses } from "../../data/lifetime-metrics";
import { heroTier } from "../../data/tiers";
import { earnedTitle } from "../../data/titles";
import { G } from "../../registry";
import { relic } from "../quests/quest-rewards";
import { curCycleIndex, currentEventDay, cycleStart, MAIN_EVENTS } from "./world-trials";

declare module "../../save/save-record" {
  interface SaveState {
    eventPaths?: TrialPathRecord;
  }
}

export interface TrialPathRecord {
  /** The cycle to which it belongs. */
  cyc: number;
  /** Trial Points: one a claim. */
  ap: number;
  /** Trial XP. */
  exp: number;
  /** The reward at the end was taken. */
  finalClaimed: boolean;
  /** The hero's counters when he set out. */
  base: Record<TaskKind, number>;
  days: Record<string, TrialDayRecord>;
}

export interface TrialDayRecord {
  /** The day's claim was taken. */
  freeDone?: boolean;
  /** Its Pathward Bonus was taken. */
  sealDone?: boolean;
}

type TaskKind = "kills" | "bosses" | "walk" | "dng";

interface DayTask {
  k: TaskKind;
  label: string;
  target: number;
  /** Comes with the day's claim, or with its Pathward Bonus. */
  gift?: Pick<Amounts, "consumables">;
  bonusGift?: Pick<Amounts, "consumables">;
  /** How the two are told. */
  told?: string;
}

/** Odd days ask for their task; even ones give freely, and pay a bonus for it. */
// biome-ignore format: one row a line
export const DAY_TASKS: DayTask[] = [
  { k: "kills", label: "Slay 12 monsters", target: 12 },
  { k: "bosses", label: "Defeat 2 bosses", target: 2 },
  { k: "walk", label: "Walk 800 meters", target: 800 },
  { k: "dng", label: "Clear 1 Labyrinth or Spire encounter", target: 1, gift: { consumables: { sealbreaker: 2 } }, told: "2 Sealbreakers" },
  { k: "kills", label: "Slay 20 monsters", target: 20 },
  { k: "bosses", label: "Defeat 3 bosses", target: 3, bonusGift: { consumables: { celestial_stardrop: 1 } }, told: "Stardrop (Pathward)" },
  { k: "walk", label: "Walk 1,500 meters", target: 1500 },
  { k: "kills", label: "Slay 25 foes in the world", target: 25, bonusGift: { consumables: { mnemosyne_key: 1 } }, told: "Vespera Key (Pathward)" },
  { k: "bosses", label: "Topple 4 Bosses or Raids", target: 4 },
  { k: "kills", label: "Final Trial: Slay 30 monsters", target: 30, gift: { consumables: { mnemonic_event: 1 } }, told: "Trial Shard" },
];

export const POINTS_NEEDED = 10;
const XP_PER_RANK = 30;
const RELIC = { luck: 3, leastQuality: 1.85 };

export function install() {
  for (const { finalTitle, pathTitle } of MAIN_EVENTS) {
    G.TITLES[finalTitle.id] = earnedTitle(finalTitle.name, pathTitle);
  }
}

export const isTrialDay = (day: number) => day % 2 === 1;
/** The path of the running trial; the first look at it is its beginning. */
export function ensureEP(): TrialPathRecord {
  const cyc = curCycleIndex();
  const known = G.state.eventPaths;
  if (known && !isOver(cycleStart(known.cyc), cycleStart(cyc))) {
    known.ap = Math.max(known.ap, claimsIn(known)); // other devices have claimed, too
    return known;
  }
  return (G.state.eventPaths = { cyc, ap: 0, exp: 0, finalClaimed: false, base: counters(), days: {} });
}

function claimsIn({ days }: TrialPathRecord) {
  return Object.values(days).reduce(
    (sum, { freeDone, sealDone }) => sum + Number(!!freeDone) + Number(!!sealDone),
    0,
  );
}

function counters(): Record<TaskKind, number> {
  const { kills, walked, dungeons, spireFights = 0 } = G.state.player.stats;
  return { kills, bosses: allBosses(), walk: Math.floor(walked), dng: dungeons + spireFights };
}

export function progressForTask({ k }: DayTask) {
  return Math.max(0, counters()[k] - (ensureEP().base[k] ?? 0));
}

export const trialRank = () => 1 + Math.floor(ensureEP().exp / XP_PER_RANK);

/** What a day pays beside its gifts. */
export function dayReward(day: number) {
  return { orns: 60 * heroTier(), seals: isTrialDay(day) ? 4 : 2 };
}

export function claimDay(day: number, isBonus = false) {
  if (day > currentEventDay()) return G.toast(`Unlocks on Trial Day ${day}.`, "warn");
  const path = ensureEP();
  const done = (path.days[day] ??= {});
  const claim = isBonus ? "sealDone" : "freeDone";
  if (done[claim] || (isBonus && isTrialDay(day))) return;

  const task = DAY_TASKS[day - 1];
  const progress = progressForTask(task);
  if (progress < task.target && (isBonus || isTrialDay(day))) {
    const missing = isBonus ? "Complete quest first" : "Quest incomplete";
    return G.toast(`${missing} (${progress}/${task.target}).`, "warn");
  }

  done[claim] = true;
  path.ap++;
  const { orns, seals } = dayReward(day);
  const [what, xp, orderXp, reward] = isBonus
    ? ["Pathward Bonus", 15, 8, { orns: 120 * heroTier(), ichor: 25, ...task.bonusGift }]
    : [isTrialDay(day) ? "Trial Quest" : "Daily Cache", 12, 6, { orns, ...task.gift }];
  const once = `trial ${path.cyc} ${claim} ${day}`;
  const earned = round(xp * (1 + G.events.boosterMul("event_xp")));
  path.exp += earned;
  noteOnce(once, "eventPaths exp", earned);
  G.gain(reward, once);
  if (!isBonus) G.guilds.findSeals("monument", seals, once);
  G.guilds.addXp("monument", orderXp, once);
  G.save();
  G.ui.rerender();
  G.toast(`Day ${day} ${what} claimed! +1 Trial Point`, isBonus ? "gold" : "good");
}

export function finalReward() {
  return { orns: 350 * heroTier(), ichor: 120 };
}

export function claimFinalReward() {
  const path = ensureEP();
  if (path.finalClaimed) return G.toast("Already claimed for this Path!", "info");
  if (path.ap < POINTS_NEEDED) {
    return G.toast(`Requires ${POINTS_NEEDED} Trial Points (${path.ap}/${POINTS_NEEDED}).`, "warn");
  }
  path.finalClaimed = true;
  const { finalTitle } = G.events.currentEvent();
  const once = `trial ${path.cyc} end`;
  const prize = relic(once, heroTier(), RELIC.luck);
  G.cosm.addTitle(finalTitle.id);
  G.gain({ items: [{ ...prize, q: Math.max(prize.q, RELIC.leastQuality) }], ...finalReward() }, once);
  G.save();
  G.ui.rerender();
  G.toast(`🎉 Final Reward Claimed: ${finalTitle.name} + Mythic Relic!`, "gold");
}
