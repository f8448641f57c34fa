/** How buildings grow, level by level. */

import { lacks, lackText, priceText } from "../bag/prices";
import type { Amounts } from "../bag/purse";
import { own } from "../basics/own-rows";
import { h } from "../basics/page-elements";
import { G, provide } from "../registry";
import type { Building, Counts } from "../save/save-record";
import { button, picture, row } from "../ui/parts";
import { levelOf, nameOf } from "./building-looks";
import { reopen } from "./building-window";
import { buildingOf, isOwn, townChanged } from "./town-record";

declare module "../registry" {
  interface Town {
    /** What the next level costs. */
    getBuildingUpgradeCost(building: Building): Amounts;
    /** Pays the next level of a building, and shows its window anew. */
    upgradeBuildingInstance(building: Building): void;
  }
}

/** Above it the Castle asks for gold alone. */
const LAST_WITH_MATERIALS = 10;
const GOLD_ALONE = 250_000;

/** Times the level that is reached. */
const PRICES: Record<string, { gold: number; mats: Counts; orns?: number }> = {
  b_town_hall: { gold: 5000, mats: { ore: 5, crystal: 0.5, wood: 4, stone: 4 } },
  b_blacksmith: { gold: 4000, mats: { ore: 4, stone: 4, wood: 3 } },
  b_bestiary: { gold: 3500, mats: { ore: 3, wood: 3, hide: 2 } },
  b_alchemist: { gold: 3500, mats: { crystal: 2, stone: 3 } },
  b_herbalist: { gold: 2500, mats: {} },
  b_keep: { gold: 4500, mats: { stone: 5, wood: 4 } },
  b_demonforge: { gold: 50_000, mats: { ore: 25, crystal: 12.5 }, orns: 250 },
};
const OTHERS: (typeof PRICES)[string] = { gold: 2500, mats: { ore: 2 } };

export function install() {
  provide(G.town, { getBuildingUpgradeCost, upgradeBuildingInstance });
}

/**
 * The next level of the building, with its price. `note` stands there once it is at its highest, and `brings`
 * tells what the next level is good for. It `isFirst` when there is nothing better to do in the house.
 */
export function growth(building: Building, note: string, brings?: string, isFirst = false) {
  const name = nameOf(building).replace("The ", "");
  const { level, levels } = levelOf(building);
  if (!isOwn(building)) return null; // a guest builds nothing
  const image = picture("aeon/stone");
  if (level >= levels) return row({ image, name: `${name} at Maximum Level (${levels})`, note });
  const price = G.town.getBuildingUpgradeCost(building);
  const raise = () => G.town.upgradeBuildingInstance(building);
  return row({
    image,
    name: `Upgrade ${name} (Lv ${level} ➔ ${level + 1})`,
    note: [h("p", {}, "Cost:", " ", priceText(price)), brings],
    deed: button([`Upgrade to Lv ${level + 1}`, lacks(price)], raise, isFirst ? "gold wide" : "wide"),
  });
}

function getBuildingUpgradeCost({ type, level = 1 }: Building): Amounts {
  const next = level + 1;
  if (next > LAST_WITH_MATERIALS) return { gold: next * GOLD_ALONE };
  const { gold, mats, orns } = own(PRICES, type) ?? OTHERS;
  const counts = Object.entries(mats).map(([id, count]) => [id, Math.floor(count * next)]);
  return { gold: gold * next, mats: Object.fromEntries(counts), ...(orns && { orns: orns * next }) };
}

function upgradeBuildingInstance({ id }: Building) {
  const building = buildingOf(id);
  if (!building) return;
  const name = nameOf(building);
  const { level, levels } = levelOf(building);
  if (level >= levels) return G.toast(`${name} is at its maximum level (${levels}).`, "bad");
  const price = G.town.getBuildingUpgradeCost(building);
  if (!G.pay(price, `${id} level ${level + 1}`)) return G.toast(lackText(price), "bad");
  building.level = level + 1;
  townChanged();
  G.toast(`${name} upgraded to Level ${level + 1}!`, "good");
  reopen(building);
}
