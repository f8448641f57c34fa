/** Two quests a week, from Saturday on. */

import { DAY, isOver, weekMark } from "../../basics/time";
import { allBosses } from "../../data/lifetime-metrics";
import type { ProgressReward } from "../../data/story";
import { heroTier } from "../../data/tiers";
import { G } from "../../registry";
import { completeQuest } from "./quest-rewards";

declare module "../../save/save-record" {
  interface SaveState {
    weeklyQuests: WeeklyQuests;
  }
}

declare module "../../bag/purse" {
  interface Amounts {
    /** Daily quests that were claimed this week. */
    dailyDone?: number;
  }
}

export interface WeeklyQuests {
  /** The week, by its `weekMark`; 0 before the first. */
  wk: number;
  /** Daily quests claimed in it. */
  dailyDone: number;
  /** The bosses slain in all before it. */
  bossBase: number;
  claimed: Record<string, boolean>;
}

export interface WeeklyQuest {
  id: string;
  title: string;
  desc: string;
  prog: number;
  n: number;
  reward: ProgressReward;
}

/** A clock that is set back, or another time zone, begins no new week. */
const SURELY_LATER = 3 * DAY;

/** This week's record. It begins when it is asked for. */
export function weeklyRecord() {
  const { weeklyQuests } = G.state;
  if (isOver(weeklyQuests.wk + SURELY_LATER, weekMark())) {
    const fresh = { wk: weekMark(), dailyDone: 0, bossBase: allBosses(), claimed: {} };
    Object.assign(weeklyQuests, fresh);
  }
  return weeklyQuests;
}

export function weeklyQuests(): WeeklyQuest[] {
  const { dailyDone, bossBase } = weeklyRecord();
  const tier = heroTier();
  return [
    {
      id: "wk_daily",
      title: "Complete Daily Quests",
      desc: "Claim Daily Quests this week to empower the Aeon constellations.",
      prog: dailyDone,
      n: 10,
      reward: { shards: 1, orns: 250 * tier },
    },
    {
      id: "wk_boss",
      title: "Slay Sovereign Bosses",
      desc: "Defeat world or dungeon bosses across the Kenoma.",
      prog: Math.max(0, allBosses() - bossBase),
      n: 15,
      reward: { shards: 1, orns: 350 * tier },
    },
  ];
}

export function isWeeklyDue({ id, prog, n }: WeeklyQuest) {
  return prog >= n && !weeklyRecord().claimed[id];
}

export function claimWeekly(quest: WeeklyQuest) {
  const { id, title, reward } = quest;
  if (!isWeeklyDue(quest)) return;
  const { wk, claimed } = weeklyRecord();
  claimed[id] = true;
  completeQuest(`${id} ${wk}`, title, "Weekly Quest", reward);
}
