/** The wares of the town's shops: a new stock every day, the same for everybody who looks. */

import type { Item } from "../bag/item-model";
import { hash, rng } from "../basics/chance";
import { clamp } from "../basics/numbers";
import { utcDay } from "../basics/time";
import { heroTier } from "../data/tiers";
import { G } from "../registry";
import type { Building } from "../save/save-record";
import { buildingOf } from "./town-record";

declare module "../save/save-record" {
  interface Building {
    /** What it offers today: the gear of a shop, or the ids of the Menagerie's followers. */
    stock?: Item[] | string[];
    /** The day for which a shop's stock was drawn. */
    stockDay?: number;
    /** How often the player has paid for another stock. Each time brings tomorrow's. */
    reroll?: number;
  }
}

const HIGHEST_TIER = 11;

/** A rich shop has better wares. */
export function dailyStock(shop: Building, size: number, isRich = false) {
  const day = utcDay() + (shop.reroll ?? 0);
  if (!shop.stock || shop.stockDay !== day) {
    const r = rng(hash(`stk:${shop.id}`, day));
    shop.stock = Array.from({ length: size }, () => {
      const type = G.randomItemType(r);
      const tier = clamp(r() < 0.4 ? heroTier() - 1 : heroTier(), 1, HIGHEST_TIER);
      return G.makeItem(type, tier, { r, luck: isRich ? 1.6 : 1 });
    });
    shop.stockDay = day;
  }
  return shop.stock as Item[];
}

/** Brings tomorrow's stock today. The caller saves. */
export function bringOtherStock({ id }: Building) {
  const shop = buildingOf(id);
  if (shop) Object.assign(shop, { reroll: (shop.reroll ?? 0) + 1, stock: undefined });
}

/** Takes the price and hands the ware over, when it is still there. */
export function buyWare({ id }: Building, uid: string, gold: number, told = "Bought") {
  const stock = (buildingOf(id)?.stock ?? []) as Item[];
  const ware = stock.find((item) => item.uid === uid);
  if (!ware) return G.ui.rerender();
  if (!G.pay({ gold }, `ware ${uid}`)) return G.toast("Not enough gold.", "bad");
  stock.splice(stock.indexOf(ware), 1);
  G.gain({ items: [ware] });
  G.save();
  G.ui.rerender();
  G.toast(`${told} ${G.itemName(ware)}`, "good");
}
