/** The rewards that wait to be claimed: the map counts them on the way to the quests. */

import { isPastDay } from "../../basics/time";
import { G } from "../../registry";
import { isFinished } from "./story";
import { weeklyDue } from "./weekly-quests";

declare module "../../registry" {
  interface Registry {
    /** How many quests, goals and chapters are done and not yet claimed. */
    questsDue(): number;
  }
}

export function install() {
  G.questsDue = () => tasksDue() + goalsDue();
}

export function tasksDue() {
  const { day, list = [] } = G.state.quests ?? {};
  const daily = isPastDay(day) ? [] : list.filter(({ done, claimed }) => done && !claimed);
  return daily.length + weeklyDue().length;
}

export function goalsDue() {
  const { ch, goals } = G.state.progress;
  const reached = G.GOAL_MILESTONES.filter(({ id, check }) => !goals[id] && check());
  const chapter = G.STORY.slice(ch, ch + 1).filter(isFinished);
  return reached.length + chapter.length;
}
