/** The Demonforge, under the Castle: what the smith has finished is crowned here, twice at most. */

import { levelCap } from "../../bag/gear-rules";
import type { Item } from "../../bag/item-model";
import { lacks } from "../../bag/prices";
import { fmt, round } from "../../basics/numbers";
import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import type { Building } from "../../save/save-record";
import { button, section } from "../../ui/parts";
import { front, inHand, openHouse } from "../building-window";
import { markPrice, nextMark } from "../crowning";
import { growth } from "../upgrades";
import { ware, wares } from "./wares";

declare module "../../registry" {
  interface Town {
    openDemonforge(forge: Building): void;
  }
}

/**
 * Only the one tab exists, yet it is passed as a list like the tabs of other houses. The townUI
 * entry goes through G.town, so both ways open the same window.
 */
export function install() {
  G.town.openDemonforge = (forge) =>
    openHouse(forge, [{ key: "demonforge_main", label: "🔥 Infernal Crucible", draw }]);
  G.townUI.demonforge = (forge) => G.town.openDemonforge(forge);
}

function draw(forge: Building) {
  // The map makes a new array, so sorting leaves the order of the inventory itself untouched.
  // Pieces of equal rank are ordered by tier, highest first.
  const ranked = G.state.inventory
    .map((item) => ({ item, rank: rankOf(item) }))
    .sort((a, b) => b.rank - a.rank || b.item.tier - a.item.tier)
    .map(({ item }) => item);
  // The first piece in the sorted list that can be crowned right now; its button alone is gold. It
  // is undefined when nothing qualifies, and then no button stands out.
  const next = ranked.find((item) => canCrown(forge, item));
  return [
    front(
      forge,
      "Ten times it went into the fire. Now the fire goes into it.",
      "The Demonforge",
      "Crowning Level 10 armaments with Masterforged (Lv 11, +25% stats, +1 socket) and Demonforged (Lv 12, +35% stats, +1 socket) pinnacle power.",
      inHand("gold", "orns", "ore", "crystal"),
    ),
    growth(forge, "Unlocked both Masterforge and Demonforge", {
      title: "Upgrade Demonforge to Level 2 (Unlocks Demonforging)",
    }),
    section(
      "Armaments Eligible for Infernal Forging",
      wares(ranked, (item) => candidate(forge, item, item === next), "No matching equipment in inventory."),
    ),
  ];
}

/** The highest marks first, then the highest levels. */
function rankOf({ lvl = 1, masterforged, demonforged }: Item) {
  // The added 100 and 50 keep the groups apart: a masterforged piece of level 11 ranks 61, a
  // demonforged one of level 12 ranks 112, a plain one of level 10 just 10. This holds as long as
  // levels stay below 50.
  return lvl + (demonforged ? 100 : masterforged ? 50 : 0);
}

/**
 * Needs a next mark, a forge above level 1 unless that mark is masterforged, and the full price in
 * hand. Both the choice of the gold button and the button's action depend on it.
 */
function canCrown({ level = 1 }: Building, item: Item) {
  const mark = nextMark(item);
  return !!mark && (mark === "masterforged" || level > 1) && !G.shortOf(markPrice(mark, item));
}

/**
 * Joins the facts about a piece with what prospect says of it. When prospect gives no deed, the
 * row has text and no button.
 */
function candidate(forge: Building, item: Item, isNext: boolean) {
  const { tier, lvl = 1, q } = item;
  const most = Math.max(12, levelCap(item)); // godforged gear has come further
  const about = `Tier ${tier} · Level ${lvl}/${most} · Quality ${round(q * 100)}% · Sockets: ${G.adornSlots(item)}`;
  const { text, deed } = prospect(forge, item, isNext ? "gold" : "");
  return ware(item, [h("p", {}, about), h("p", {}, text)], deed);
}

/** What can become of it here. */
function prospect(forge: Building, item: Item, look: string) {
  const { uid, lvl = 1, demonforged } = item;
  const mark = nextMark(item);
  // The order of these checks matters. A finished piece is answered first, for if it has no
  // further mark, the next line would tell the player to bring it to level 10.
  if (demonforged) return { text: "🔥 Pinnacle Demonforged (Maximum Power)" };
  if (!mark) return { text: `Requires Level 10 from Blacksmith (Current: Lv ${lvl})` };
  // The same level rule as in canCrown, put into words; change the two together. A forge without a
  // level counts as level 1.
  if (mark === "demonforged" && (forge.level ?? 1) < 2)
    return { text: "Upgrade Demonforge to Level 2 to unlock Demonforging" };
  const price = markPrice(mark, item);
  const { gold = 0, orns = 0, mats = {} } = price;
  // The third entry is the name of the method on G.town that does the crowning. "as const" keeps
  // it a literal type, without which G.town[crown] would not type-check.
  const [verb, label, crown] =
    mark === "masterforged"
      ? (["Masterforge", "👑 Masterforge", "masterforgeGear"] as const)
      : (["Demonforge", "🔥 Demonforge", "demonforgeGear"] as const);
  // The button appears even when the price can't be met: it then shows what is lacking and has no
  // action.
  return {
    text: `${verb}: ${fmt(gold)}●, ${mats.ore} Ore, ${mats.crystal} Cry, ${fmt(orns)}◆`,
    deed: button([label, lacks(price)], canCrown(forge, item) && (() => G.town[crown](forge, uid)), look),
  };
}
