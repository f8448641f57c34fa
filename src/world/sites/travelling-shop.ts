/** The shop of a town on the map: potions always, and eight pieces of gear a day. */

import { wornInstead } from "../../bag/gear-rules";
import type { Item } from "../../bag/item-model";
import { priceButton } from "../../bag/prices";
import { statTable, tierBadge } from "../../bag/windows/gear-parts";
import { hash, rng } from "../../basics/chance";
import { clamp, round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { dayText } from "../../basics/time";
import type { MapEntity } from "../../bestiary/map-entity";
import { heroTier } from "../../data/tiers";
import { G } from "../../registry";
import { card, cell, picture, row, rubric, WITH_WAY_OUT, wayOut } from "../../ui/parts";
import { sitePopup } from "./site-popup";

/**
 * Through G the gear popup can be opened from outside, as its test does.
 */
declare module "../../registry" {
  interface Registry {
    /** A piece of gear in a shop, compared with what the hero wears. */
    itemPopupShop(item: Item): void;
  }
}

declare module "../../save/save-record" {
  interface WorldMemory {
    /** The stock of the shop visited last. */
    shops?: Record<string, Item[]>;
  }
}

/**
 * Pieces of gear in a new stock; each one sold leaves a gap until the stock is made anew.
 */
const STOCK = 8;

export function install() {
  G.screens.ent_town = openShop;
  G.itemPopupShop = itemPopupShop;
}

function openShop(town: MapEntity) {
  // Town and day together: at the same town, a new day means a new key and so a new stock.
  const key = `shop:${town.id}:${dayText()}`;
  // Replaces the whole record instead of adding to it, so the save never holds more than one shop.
  // Coming back after a visit elsewhere makes the stock again, with sold pieces in it.
  if (!own(G.state.world.shops, key)) G.state.world.shops = { [key]: newStock(town) };
  // Reads gold and stock from the state at each drawing, so a sold piece is missing from the next
  // one.
  const render = (body: HTMLElement) => {
    // Sells what has a price and is not barred by `noShop`. What is marked `cx` needs `shop` as
    // well.
    const supplies = Object.keys(G.CONSUMABLES).filter((id) => {
      const { price, noShop, cx, shop } = G.CONSUMABLES[id];
      return price !== undefined && !noShop && (!cx || shop);
    });
    body.append(
      h(
        "p",
        { class: "dim" },
        h("span", {}, "Traveller's Shop"),
        " · ",
        h("span", {}, `Gold: ${G.state.player.gold}●`),
        " ",
        h("span", {}, "(Build a Blacksmith, Menagerie & Keep in your Origin Town!)"),
      ),
      rubric("Potions & Supplies"),
      ...supplies.map(supplyRow),
      rubric("Today's Gear"),
      ...(G.state.world.shops?.[key] ?? []).map((item) => gearRow(item, key)),
    );
  };
  G.ui.modal(`${town.name} · Shop`, [{ key: "shop", label: "🛒 Shop", render }]);
}

function supplyRow(id: string) {
  // The filter above lets nothing without a price through, so the 0 does not give anything away
  // here.
  const { name, desc, price = 0, filter } = G.CONSUMABLES[id];
  return row({
    image: cell(picture(G.consumableIconSrc(id), [], filter)),
    name,
    note: [h("span", {}, desc), " · ", h("span", {}, `owned ${G.state.consumables[id] ?? 0}`)],
    deed: buyButton(price, () => G.gain({ consumables: { [id]: 1 } })),
  });
}

function gearRow(item: Item, key: string) {
  // The stock is looked up at the press, and the piece is found as the same object, not by its
  // values. It leaves the shop before it goes into the bag.
  const take = () => {
    const stock = G.state.world.shops![key];
    stock.splice(stock.indexOf(item), 1);
    G.gain({ items: [item] });
    G.toast("Purchased!", "good");
  };
  // Gear costs four times its value: a piece worth 100 is sold for 400.
  return h(
    "div",
    { class: "row" },
    G.ui.itemLine(item, () => G.itemPopupShop(item)),
    buyButton(round(4 * G.itemValue(item)), take),
  );
}

/**
 * Seed, day and tier fix the random numbers, so the same town gives the same stock all day, until
 * the hero reaches a new tier.
 */
function newStock({ seed }: MapEntity) {
  const tier = heroTier();
  const r = rng(hash(seed, dayText(), tier));
  return Array.from({ length: STOCK }, () => {
    // Type, tier and the piece itself draw from `r` in turn, so changing their order changes every
    // stock. Four in ten pieces are one tier lower: at tier 5 that is 4, while at tier 1 the clamp
    // keeps 0 from happening.
    const type = G.randomItemType(r);
    return G.makeItem(type, clamp(r() < 0.4 ? tier - 1 : tier, 1, 10), { r });
  });
}

/**
 * Potions and gear share this button, so price, label and refusal agree for both.
 */
function buyButton(price: number, take: () => void) {
  return priceButton(`${price}●`, { gold: price }, take, { refusal: "Not enough gold" });
}

/**
 * Compares the ware with the piece that it would replace, so the table can show gains and losses.
 * Nothing is bought here; that is left to the row in the shop.
 */
function itemPopupShop(item: Item) {
  const { name, quality, qualityColor, qualityPct, tier } = G.describeItem(item);
  sitePopup(
    { ...WITH_WAY_OUT, over: true },
    h("h2", { class: "q-txt", style: { "--q": qualityColor } }, name),
    h("p", {}, `${quality} ${qualityPct}% · `, tierBadge(tier)),
    card(statTable(item, wornInstead(item))),
    wayOut("Close", "wide"),
  );
}
