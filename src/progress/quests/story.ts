/** The story: one chapter after the other, each with deeds to do, and three goals of the first hours beside it. */

import { GOLD_SCALE, round } from "../../basics/numbers";
import { metric } from "../../data/lifetime-metrics";
import type { GoalMilestone, StoryChapter } from "../../data/story";
import { G } from "../../registry";
import { completeQuest, relic } from "./quest-rewards";

declare module "../../save/save-record" {
  interface SaveState {
    progress: ProgressState;
  }
}

/** What the hero has claimed on the long road: it only grows. */
export interface ProgressState {
  /** Chapters finished, and with that the place of the open one. */
  ch: number;
  /** Stages of achievements, by track. */
  ach: Record<string, number>;
  goals: Record<string, boolean>;
}

const RELIC_LUCK = 1.5;

/** What a chapter pays, counted from 1. */
export function chapterReward(chapter: number) {
  return {
    gold: round(1500 * chapter ** 2.6 * GOLD_SCALE),
    orns: round(120 * chapter ** 2.3),
    item: Math.min(10, Math.ceil(chapter * 1.05)),
  };
}

/** The deeds of a chapter, as far as they are done. */
export function deedsOf({ goals }: StoryChapter) {
  return goals.map(([name, target]) => {
    const value = metric(name);
    return { name, target, value: Math.min(value, target), share: Math.min(1, value / target) };
  });
}

export function isFinished(chapter: StoryChapter) {
  return deedsOf(chapter).every(({ share }) => share === 1);
}

/** Finishes the open chapter, once all its deeds are done. */
export function completeChapter() {
  const { progress } = G.state;
  const chapter = G.STORY[progress.ch] as StoryChapter | undefined;
  if (!chapter || !isFinished(chapter)) return;
  progress.ch++;
  const { item, ...reward } = chapterReward(progress.ch);
  const once = `chapter ${progress.ch}`;
  const title = `Chapter ${progress.ch}: ${chapter.t}`;
  completeQuest(once, title, "Story", reward, {
    item: relic(once, item, RELIC_LUCK),
    place: chapter.place,
  });
}

export function claimGoal({ id, title, rw, check }: GoalMilestone) {
  const { goals } = G.state.progress;
  if (goals[id] || !check()) return;
  goals[id] = true;
  completeQuest(`goal ${id}`, title, "Goal", rw);
}
