/** A finished quest is celebrated with all that it gave. */

import type { Item } from "../../bag/item-model";
import { fmt, several } from "../../basics/numbers";
import { expText } from "../../hero/experience";
import { G } from "../../registry";
import { picture } from "../../ui/parts";
import type { FoundCard } from "../../ui/windows/celebrations";

declare module "../../registry" {
  interface Ui {
    /** A quest that gives an item can end at a place of its own, a backdrop of the battles. */
    showQuestCompletedModal(
      quest: string,
      rewards: QuestRewards,
      extraItem?: Item | null,
      place?: string,
    ): void;
  }
}

/**
 * An amount that is left out and an amount of 0 mean the same here: neither gets a card.
 */
type QuestRewards = Partial<
  Record<"gold" | "exp" | "orns" | "seeds" | "shards" | "proofsDist" | "aspects" | "guildXp", number>
>;

const plural = (word: string) => (n: number) => several(n, word);

// biome-ignore format: one row a line
const REWARDS: [key: keyof QuestRewards, ico: string, label: (n: number) => string, sub: string, color: string][] = [
  ["gold", "items/ring", (n) => `${fmt(n)} Gold`, "Currency", "#ffd36b"],
  ["exp", "items/crystal", expText, "Experience", "#7df9a0"],
  ["orns", "items/amulet", (n) => `${fmt(n)} Gnosis`, "Currency", "#d78bff"],
  ["seeds", "aeon/seed", plural("Aeon Seed"), "Aeon Tree", "#a5b4fc"],
  ["shards", "aeon/shard", plural("Star Shard"), "Aeon Tree", "#8fd3ff"],
  ["proofsDist", "places/bld_traveler_guild", plural("Stride Seal"), "Order of the Horizon", "#6ee7b7"],
  ["aspects", "aeon/luck", plural("Path Imprint"), "Order of the Horizon", "#7dd3fc"],
  ["guildXp", "aeon/tome", (n) => `${n} Order XP`, "Order of the Horizon", "#fcd34d"],
];

export function install() {
  G.ui.showQuestCompletedModal = showQuestCompletedModal;
}

function showQuestCompletedModal(
  quest: string,
  rewards: QuestRewards = {},
  extraItem?: Item | null,
  place?: string,
) {
  // The rows of REWARDS set the order of the cards, not the order in which the quest names its
  // rewards: { shards: 1, orns: 250 } shows the Gnosis first and the Star Shard after it. A reward
  // without a row would be paid and yet not be shown.
  const cards: FoundCard[] = REWARDS.flatMap(([key, ico, label, sub, color]) => {
    const amount = rewards[key];
    // The empty list makes flatMap drop the row, so no card reads "0 Gold".
    return amount ? [{ ico: `assets/${ico}.png`, label: label(amount), sub, color }] : [];
  });
  // The item comes after all the amounts, as the last card.
  if (extraItem) {
    const { name, color } = G.qualityOf(extraItem.q);
    const sub = `Tier ${extraItem.tier} · ${name}`;
    cards.push({ ico: G.itemIconSrc(extraItem), label: G.itemName(extraItem), sub, color });
  }
  // The backdrop needs both an item and a place. A chapter passes both; goals and weekly quests
  // pass neither, so they end with the plain cards.
  const prize = extraItem && place ? { image: picture(G.itemIconSrc(extraItem)), place } : undefined;
  G.ui.showFoundModal("Quest Completed", quest, cards, undefined, prize);
}
