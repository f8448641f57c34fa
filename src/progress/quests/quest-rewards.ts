/** What a finished quest pays, and the log of those that were finished. */

import type { Item } from "../../bag/item-model";
import { noteOnce } from "../../bag/purse";
import { hash, rng } from "../../basics/chance";
import type { ProgressReward } from "../../data/story";
import { G } from "../../registry";

declare module "../../save/save-record" {
  interface SaveState {
    /** Newest first. */
    completedQuests: CompletedQuest[];
  }
}

export interface CompletedQuest {
  /** What was finished: one entry, on however many devices. Another game logs none. */
  id?: string;
  title: string;
  cat: QuestKind;
  rw: Record<(typeof LOGGED)[number], number>;
  /** When it was claimed. */
  at: number;
}

type QuestKind = "Goal" | "Story" | "Daily Quest" | "Weekly Quest";

const LOGGED = ["gold", "orns", "exp", "seeds", "proofsDist"] as const;
const LOG_LENGTH = 80;

/**
 * Pays what a quest has earned, notes it, saves, and celebrates. The quest stands as claimed in the record before:
 * whatever happens now, it pays once. `once` is its name for all devices and all times.
 */
export function completeQuest(
  once: string,
  title: string,
  cat: QuestKind,
  reward: ProgressReward,
  { item, place }: { item?: Item; place?: string } = {},
) {
  if (item) G.gain({ items: [item] });
  grantQuestRewards(reward, once);
  recordCompletedQuest(once, title, cat, reward);
  G.save();
  G.ui.rerender();
  G.ui.showQuestCompletedModal(title, reward, item, place);
}

/** The caller saves. Experience comes last, since it may raise the hero's level. */
function grantQuestRewards({ shards, aspects, exp, ...finds }: ProgressReward, once: string) {
  G.gain(finds, once);
  if (shards) G.aeon.addShards(shards, once);
  if (aspects) G.traveler.addAspects(aspects, once);
  G.gain({ exp }, once);
}

function recordCompletedQuest(id: string, title: string, cat: QuestKind, reward: ProgressReward) {
  const amounts: Partial<CompletedQuest["rw"]> = reward;
  const rw = Object.fromEntries(LOGGED.map((name) => [name, amounts[name] ?? 0])) as CompletedQuest["rw"];
  const others = G.state.completedQuests.filter((quest) => quest.id !== id).sort((a, b) => b.at - a.at);
  const all = [{ id, title, cat, rw, at: Date.now() }, ...others];
  G.state.completedQuests = all.slice(0, LOG_LENGTH);
  for (const { id, title, at } of all.slice(LOG_LENGTH)) {
    G.state.player.stats.questsDone++; // it still counts, once on all devices
    noteOnce(`left ${id ?? `${title} ${at}`}`, "player stats questsDone", 1);
  }
}

/** Gear that is given once: every device of the player makes the same piece, and both are one. */
export function relic(once: string, tier: number, luck: number) {
  const r = rng(hash(once, G.state.created));
  return { ...G.makeItem(G.randomItemType(r), tier, { r, luck }), uid: once.replaceAll(" ", "-") };
}
