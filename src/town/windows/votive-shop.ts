/** The Votive Shop: six pieces of gear a day, what travellers need, and a counter that buys everything. */

import type { Item } from "../../bag/item-model";
import { priceButton } from "../../bag/prices";
import { fmt, round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { heroTier } from "../../data/tiers";
import { G } from "../../registry";
import type { Building } from "../../save/save-record";
import { cell, picture, row, section } from "../../ui/parts";
import { front, openHouse } from "../building-window";
import { bringOtherStock, dailyStock } from "../shop-stock";
import { gearOfTheDay } from "./gear-of-the-day";
import { newBasket, saleCounter } from "./sale-counter";

/**
 * So many pieces are asked of `dailyStock` for the rotating shelf.
 */
const STOCK = 6;
/** A piece of gear costs so many times what it sells for. */
const MARGIN = 4;
/** For each tier of the hero. */
const OTHER_STOCK = 5000;

/** Prices in gold, in the order of the shelf. */
const SUPPLIES = {
  echo_compass: 400,
  torch: 100,
  hp_s: 30,
  hp_m: 80,
  mp_s: 30,
  mp_m: 80,
  lure: 250,
  whetstone: 800,
  fine_whetstone: 2400,
  scouthawk: 450,
  monster_remains: 1500,
};
/**
 * These ids belong to the materials and those of the supplies to the consumables; `shelves` names
 * the matching store for each shelf, and a mix-up would make `shelf` drop the goods.
 */
const BOTTLES = {
  bottle_small: 50,
  bottle_large: 150,
  bottle_great: 400,
  bottle_huge: 900,
  bottle_super: 1800,
};

export function install() {
  G.townUI.shop = (shop) => {
    // The basket is made at each opening and outside the drawing. So it survives a change of tabs
    // and every rerender, but a new visit starts with an empty one.
    const basket = newBasket();
    const tabs = [
      { key: "buy", label: "Buy", draw: shelves },
      { key: "sell", label: "Sell", draw: () => saleCounter(basket) },
    ];
    openHouse(shop, tabs, { sub: `Level ${shop.level ?? 1}` });
  };
}

/**
 * The price of other stock grows with the hero's tier, not with the shop's level: at tier 3 it is
 * 15,000 gold. Label and price are worked out in the same drawing and so agree.
 */
function shelves(shop: Building) {
  return [
    front(shop, "Somebody promised all this to a god. The god never came to fetch it."),
    section("Curatives & Adventuring Supplies", shelf(SUPPLIES, "consumables")),
    section("Apothecary Empty Bottles", shelf(BOTTLES, "mats")),
    section(
      "Today's Rotating Equipment",
      gearOfTheDay(shop, dailyStock(shop, STOCK), MARGIN, about),
      priceButton(
        `Refresh Stock (${fmt(OTHER_STOCK * heroTier())}●)`,
        { gold: OTHER_STOCK * heroTier() },
        () => bringOtherStock(shop),
        { look: "wide", refusal: "Not enough gold." },
      ),
    ),
  ];
}

function about({ tier, q }: Item) {
  // A q of 1.25 is written as 125% behind the name of the quality.
  return `${G.stars(tier)} · ${G.qualityOf(q).name} (${round(q * 100)}%)`;
}

/**
 * `store` does double duty: it names the field of the state where the goods are counted and the
 * key under which `G.gain` books them. It also decides which table and which icons are used.
 */
function shelf(goods: Record<string, number>, store: "consumables" | "mats") {
  const ofGlass = store === "mats";
  const table = ofGlass ? G.MATS : G.CONSUMABLES;
  // The goods keep the order in which the price list names them. Ids that the table does not know
  // are left out first, so the lookup that follows cannot fail.
  return Object.entries(goods)
    .filter(([id]) => own(table, id))
    .map(([id, gold]) => {
      const { name, desc, filter } = table[id];
      // Goods the player has never had are missing from the store and count as 0, which also hides
      // the count behind the name.
      const held = own(G.state[store], id) ?? 0;
      const image = ofGlass ? G.matIconSrc(id) : G.consumableIconSrc(id);
      // This only hands the goods over. The gold is the business of the price button, which calls
      // it once the price is paid.
      const take = () => {
        G.gain({ [store]: { [id]: 1 } });
        G.toast(`Bought ${name}`, "good");
      };
      return row({
        image: cell(picture(image, [], filter)),
        name: held > 0 ? [name, " ", ofGlass ? `(Held: ${held})` : `(Owned: ${held})`] : name,
        note: desc,
        deed: priceButton(`${fmt(gold)}●`, { gold }, take, { refusal: "Not enough gold." }),
      });
    });
}
