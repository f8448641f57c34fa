/** How buildings grow, level by level. */

import { lacks, lackText } from "../bag/prices";
import type { Amounts } from "../bag/purse";
import { fmt } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { G, provide } from "../registry";
import type { Building, Counts } from "../save/save-record";
import { button, picture, row } from "../ui/parts";
import { levelOf, nameOf, stageOf } from "./building-looks";
import { buildingOf, isOwn, townChanged } from "./town-record";

declare module "../registry" {
  interface Town {
    /** What the next level costs. */
    getBuildingUpgradeCost(building: Pick<Building, "type" | "level">): UpgradeCost;
    /** Pays the next level of a building, and shows its window anew. */
    upgradeBuildingInstance(building: Building): void;
  }
}

/** Gold and materials side by side. */
interface UpgradeCost {
  gold: number;
  ore?: number;
  crystal?: number;
  wood?: number;
  stone?: number;
  hide?: number;
  /** Gnosis. */
  orns?: number;
  /** All but the gold, as it is told. */
  matsTxt: string;
}

/** Above it the Castle asks for gold alone. */
const LAST_WITH_MATERIALS = 10;
const GOLD_ALONE = 250_000;

/** Times the level that is reached, in the order in which they are told. */
const PRICES: Record<string, Counts> = {
  b_town_hall: { gold: 5000, ore: 5, crystal: 0.5, wood: 4, stone: 4 },
  b_blacksmith: { gold: 4000, ore: 4, stone: 4, wood: 3 },
  b_bestiary: { gold: 3500, ore: 3, wood: 3, hide: 2 },
  b_alchemist: { gold: 3500, crystal: 2, stone: 3 },
  b_keep: { gold: 4500, stone: 5, wood: 4 },
  b_market: { gold: 3000, wood: 3, stone: 2 },
  b_demonforge: { gold: 50_000, ore: 25, crystal: 12.5, orns: 250 },
};
const OTHERS: Counts = { gold: 2500, ore: 2 };
const WORDS: Record<string, string> = {
  ore: "Ore",
  crystal: "Crystals",
  wood: "Wood",
  stone: "Stone",
  hide: "Hide",
  orns: "Gnosis",
};

export function install() {
  provide(G.town, { getBuildingUpgradeCost, upgradeBuildingInstance });
}

interface Growth {
  /** In other words than those of most houses. */
  title?: string;
  /** What the next level is good for. */
  brings?: string;
}

/** The next level of the building, with its price. `note` stands there once it is at its highest. */
export function growth(building: Building, note: string, { title, brings }: Growth = {}) {
  const name = nameOf(building).replace("The ", "");
  const { level, levels } = levelOf(building);
  if (!isOwn(building)) return null; // a guest builds nothing
  const image = picture("aeon/stone");
  if (level >= levels) return row({ image, name: `${name} at Maximum Level (${levels})`, note });
  const cost = G.town.getBuildingUpgradeCost(building);
  const raise = () => G.town.upgradeBuildingInstance(building);
  return row({
    image,
    name: title ?? `Upgrade ${name} (Lv ${level} ➔ ${level + 1})`,
    note: [costText(cost), brings && [" (", brings, ")"]],
    deed: button([`Upgrade to Lv ${level + 1}`, lacks(priceOf(cost))], canBegin(cost) && raise, "wide"),
  });
}

/** Its button waits for the gold and for the first of the materials; the Demonforge's for all that it asks. */
function canBegin(cost: UpgradeCost) {
  const missing = G.shortOf(priceOf(cost));
  const [first] = Object.keys(cost).filter((part) => part !== "gold");
  return !missing || !(cost.orns || missing.gold || missing[first]);
}

function getBuildingUpgradeCost({ type, level = 1 }: Pick<Building, "type" | "level">): UpgradeCost {
  const next = level + 1;
  if (next > LAST_WITH_MATERIALS) return { gold: next * GOLD_ALONE, matsTxt: "" };
  const amounts = Object.entries(own(PRICES, type) ?? OTHERS).map(
    ([part, count]) => [part, Math.floor(count * next)] as const,
  );
  const told = amounts.flatMap(([part, count]) => (part in WORDS ? `${count} ${WORDS[part]}` : []));
  return { ...(Object.fromEntries(amounts) as { gold: number }), matsTxt: told.join(", ") };
}

/** What is short is told in this order. */
function priceOf({
  gold,
  ore = 0,
  crystal = 0,
  wood = 0,
  stone = 0,
  hide = 0,
  orns = 0,
}: UpgradeCost): Amounts {
  return { gold, mats: { ore, crystal, wood, stone, hide }, orns };
}

function costText({ gold, matsTxt }: UpgradeCost) {
  return [`Cost: ${fmt(gold)}●`, matsTxt].filter(Boolean).join(", ");
}

function upgradeBuildingInstance({ id }: Building) {
  const building = buildingOf(id);
  if (!building) return;
  const { level, levels } = levelOf(building);
  const stage = building.type === "b_keep" && stageOf(building.stage).name;
  if (level >= levels) {
    const reason = stage
      ? `${stage} is at its maximum level (${levels}).`
      : `Building is already at maximum level (${levels})!`;
    return G.toast(reason, "bad");
  }
  const cost = G.town.getBuildingUpgradeCost(building);
  const price = priceOf(cost);
  const next = level + 1;
  const isHigh = next > LAST_WITH_MATERIALS;
  if (!G.pay(price, `${id} level ${next}`))
    return G.toast(isHigh ? `Not enough gold (${fmt(cost.gold)}).` : lackText(price), "bad");
  building.level = next;
  if (building.type === "b_town_hall") G.town.getState().level = next;
  townChanged();
  G.toast(
    isHigh ? `${stage} reached level ${next}!` : `${nameOf(building)} upgraded to Level ${next}!`,
    "good",
  );
  G.town._reopen(building);
}
