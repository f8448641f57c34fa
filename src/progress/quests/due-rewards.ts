/** The rewards that wait to be claimed: the map counts them on the way to the quests. */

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
  G.questsDue = () => {
    const { quests, progress } = G.state;
    const daily = quests?.list.filter(({ done, claimed }) => done && !claimed) ?? [];
    const goals = G.GOAL_MILESTONES.filter(({ id, check }) => !progress.goals[id] && check());
    const chapter = G.STORY.slice(progress.ch, progress.ch + 1).filter(isFinished);
    return [daily, weeklyDue(), goals, chapter].flat().length;
  };
}
