/** Two quests a week, from Saturday on. */
import { DAY, knownTime, weekMark } from "../basics/time";
import { G } from "../registry";
import { completeQuest, type ProgressReward } from "./quest-rewards";

declare module "../save/save-record" {
  interface SaveState {
    weeklyQuests: WeeklyQuests;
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

/** This week's record. */
export function weeklyRecord() {
  const { weeklyQuests, player } = G.state;
  const wk = weekMark();
  if (wk - knownTime(weeklyQuests.wk) > SURELY_LATER) {
    Object.assign(weeklyQuests, { wk, dailyDone: 0, bossBase: player.stats.bosses, claimed: {} });
  }
  return weeklyQuests;
}

export function weeklyQuests(): WeeklyQuest[] {
  const { dailyDone, bossBase } = weeklyRecord();
  const { level, stats } = G.state.player;
  const tier = G.tierForLevel(level);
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
      prog: Math.max(0, stats.bosses - bossBase),
      n: 15,
      reward: { shards: 1, orns: 350 * tier },
    },
  ];
}

export function claimWeekly({ id, title, prog, n, reward }: WeeklyQuest) {
  const { wk, claimed } = weeklyRecord();
  if (prog < n || claimed[id]) return;
  claimed[id] = true;
  completeQuest(`${id} ${wk}`, title, "Weekly Quest", reward);
}
