/** What the Altar of Apotheosis has made of a class: each ascension raises its stats, and stays with that class. */

import type { Amounts } from "../bag/purse";
import { round } from "../basics/numbers";
import { ascendedMight } from "../hero/ascensions";
import { G, layer } from "../registry";

const RAISED = ["hp", "mp", "att", "mag", "def", "res", "dex", "maxHp", "maxMp"] as const;

export function install() {
  layer(G, "calcStats", (earlier) => (player = G.state.player, mode) => {
    const stats = earlier(player, mode);
    const factor = ascendedMight(player);
    if (factor > 1) for (const stat of RAISED) stats[stat] = round(stats[stat] * factor);
    return stats;
  });
}

export function ascensionPrice(reached: number): Amounts {
  const next = reached + 1;
  return { orns: next * 2_500_000, mats: { stone: 20 * next, crystal: 5 * next } };
}
