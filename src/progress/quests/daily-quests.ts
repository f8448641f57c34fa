/** What the four quests of the day pay, and the way to the nearest place where one can be done. */

import { distM } from "../../basics/places";
import type { MapEntity } from "../../bestiary/map-entity";
import type { ProgressReward } from "../../data/story";
import type { DailyQuest } from "../../hero/daily-quests";
import { G } from "../../registry";
import { completeQuest } from "./quest-rewards";
import { weeklyRecord } from "./weekly-quests";

declare module "../../registry" {
  interface Registry {
    /** From Friday to Sunday daily quests give twice the Aeon Seeds. */
    isWeekendBonus(): boolean;
  }
}

const LONG_WAY = 1000;

/** What a quest is done at, by its kind. */
const TARGETS: Record<string, (site: MapEntity) => boolean> = {
  kill: ({ type }) => type === "monster",
  boss: ({ type, rank }) => type === "monster" && rank === "boss",
  dungeon: ({ type }) => type === "dungeon",
  shrine: ({ type }) => type === "shrine",
  chest: ({ type }) => type === "cache",
  gather: ({ type }) => type === "node",
};

export function install() {
  G.KEEPERS.dailyDone = ({ weeklyQuests }) => weeklyQuests;
  G.isWeekendBonus = () => [5, 6, 0].includes(new Date().getDay());
}

/** The reward of the quest at this place of the board. */
export function dailyReward(quest: DailyQuest, place: number): ProgressReward {
  const isHard = quest.id === "boss" || quest.n >= LONG_WAY;
  const seeds = (isHard ? 3 : 1 + (place % 2)) * (G.isWeekendBonus() ? 2 : 1);
  return { ...G.questReward(quest), seeds };
}

/** Pays what its card has promised. */
export function claimDaily(id: string, reward: ProgressReward) {
  const { day, list } = G.state.quests!;
  const quest = list.find((one) => one.id === id);
  if (!quest?.done || quest.claimed) return;
  quest.claimed = true;
  const once = `${quest.id} ${day}`;
  weeklyRecord(); // it may have to begin
  G.gain({ dailyDone: 1 }, once);
  completeQuest(once, G.questText(quest), "Daily Quest", reward);
}

export const canLocate = ({ id, done, claimed }: DailyQuest) => id in TARGETS && !done && !claimed;

/** Shows the nearest site that the map knows. */
export function locateTarget({ id }: Pick<DailyQuest, "id">) {
  const { pos } = G.geo;
  if (!G.map.map || !pos) return G.toast("Map is not ready yet.", "warn");
  const [nearest] = [...G.map.markers.values()]
    .flatMap(({ ent }) => (TARGETS[id](ent) ? { ent, away: distM(pos, ent.pos) } : []))
    .sort((a, b) => a.away - b.away);
  if (!nearest) return G.toast("No matching target visible nearby, walk or explore further!", "warn");
  G.map.lookAt(nearest.ent.pos);
  G.toast(`🎯 Target located ${Math.round(nearest.away)} m away!`, "good");
}
