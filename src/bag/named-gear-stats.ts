/** The stats of named gear. */
import { fixed, round } from "../basics/numbers";
import { G, layer } from "../registry";
import { forgeMarks, type Item, type ItemStats, SHARES } from "./item-model";

export function install() {
  layer(G, "itemStats", (earlier) => (item) => {
    const row = G.itemDef(item);
    return row ? statsOf(item, row.st) : earlier(item);
  });
}

/** Levels and forge marks raise points; shares know the highest mark only. */
function statsOf(item: Item, base: Record<string, number>) {
  const { q, lvl = 1 } = item;
  const marks = forgeMarks(item);
  const level = marks.reduce((all, mark) => all * mark, 1 + 0.1 * (lvl - 1));
  const stats = Object.entries(base).map(([stat, value]) => [
    stat,
    SHARES.includes(stat) ? fixed(value * q * Math.max(...marks), 3) : round(value * q * level),
  ]);
  return Object.fromEntries(stats) as ItemStats;
}
