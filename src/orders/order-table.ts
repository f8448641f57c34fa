/** The ten Orders with their milestones and shops. */

import { G } from "../registry";
import { type OrderShopGood, shopOf } from "./goods";
import { MILESTONES, type OrderMilestone } from "./milestones";
import { ORDERS, type OrderRow } from "./orders";

declare module "../registry" {
  interface Guilds {
    /** In the order in which they are listed. */
    GUILDS: Record<string, OrderDef>;
  }
}

export interface OrderDef extends OrderRow {
  key: string;
  unlocks: OrderMilestone[];
  /** Its goods, as they are now. */
  shop?(): OrderShopGood[];
}

export function install() {
  G.guilds.GUILDS = Object.fromEntries(
    Object.entries(ORDERS).map(([key, row]) => [
      key,
      { key, ...row, unlocks: MILESTONES[key] ?? [], shop: shopOf(key) },
    ]),
  );
}
