/** The gear that a shop of the town has today, with its prices. */

import type { Item } from "../../bag/item-model";
import { lacks } from "../../bag/prices";
import { fmt, round } from "../../basics/numbers";
import { G } from "../../registry";
import type { Building } from "../../save/save-record";
import { button, empty } from "../../ui/parts";
import { buyWare } from "../shop-stock";
import { ware } from "./wares";

/** `margin` is how many times its value a piece costs. */
export function gearOfTheDay(shop: Building, stock: readonly Item[], margin: number) {
  if (!stock.length) return empty("Sold out until the next stock.");
  return stock.map((item) => {
    const gold = round(G.itemValue(item) * margin);
    const { name } = G.qualityOf(item.q);
    return ware(
      item,
      `${G.stars(item.tier)} · ${name} (${round(item.q * 100)}%)`,
      button([`${fmt(gold)}●`, lacks({ gold })], () => buyWare(shop, item.uid, gold)),
    );
  });
}
