/** How experience becomes ranks, in each Order by its own measure. */

import { round } from "../basics/numbers";
import { topRank } from "./orders";

/** What it takes to leave a rank. */
export function neededIn(order: string, rank = 1) {
  return order === "distance" ? Math.max(20, 20 * rank) : round(25 + 18 * (Math.max(1, rank) - 1));
}

/** The rank for which it is enough, and what is left of it. */
export function risen(order: string, lvl: number, xp: number) {
  while (lvl < topRank(order) && xp >= neededIn(order, lvl)) xp -= neededIn(order, lvl++);
  return { lvl, xp };
}

/** All that was ever earned, as experience of the first rank. */
export function everEarned(order: string, lvl: number, xp: number) {
  for (let rank = 1; rank < Math.min(lvl, topRank(order)); rank++) xp += neededIn(order, rank);
  return xp;
}
