/** The gear that a shop of the town has today, with its prices. */

import type { Item } from "../../bag/item-model";
import { lacks } from "../../bag/prices";
import { fmt, round } from "../../basics/numbers";
import { G } from "../../registry";
import type { Building } from "../../save/save-record";
import { button } from "../../ui/parts";
import { buyWare } from "../shop-stock";
import { ware } from "./wares";

/** `margin` is how many times its value a piece costs. */
export function gearOfTheDay(
  shop: Building,
  stock: readonly Item[],
  margin: number,
  about: (item: Item) => string,
  told?: string,
) {
  return stock.map((item) => {
    const gold = round(G.itemValue(item) * margin);
    const buy = () => buyWare(shop, item.uid, gold, told);
    return ware(item, about(item), button([`${fmt(gold)}●`, lacks({ gold })], buy));
  });
}
