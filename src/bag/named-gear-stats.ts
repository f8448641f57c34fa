/** The stats of named gear. */

import { fixed, round } from "../basics/numbers";
import { G, layer } from "../registry";
import type { Item, ItemStats } from "./item-model";

const SHARES: readonly string[] = ["crit", "ward"];

export function install() {
  layer(G, "itemStats", (earlier) => (item) => {
    const row = G.itemDef(item);
    return row ? statsOf(item, row.st) : earlier(item);
  });
}

/** Levels and forge marks raise points; shares know the highest mark only. */
function statsOf({ q, lvl = 1, masterforged, demonforged, godforged }: Item, base: Record<string, number>) {
  const level =
    (1 + 0.1 * (lvl - 1)) * (masterforged ? 1.25 : 1) * (demonforged ? 1.35 : 1) * (godforged ? 1.45 : 1);
  const mark = godforged ? 1.45 : demonforged ? 1.35 : masterforged ? 1.25 : 1;
  const stats = Object.entries(base).map(([stat, value]) => [
    stat,
    SHARES.includes(stat) ? fixed(value * q * mark, 3) : round(value * q * level),
  ]);
  return Object.fromEntries(stats) as ItemStats;
}
