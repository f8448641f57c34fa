/** What the Altar of Apotheosis has made of a class: each ascension raises its stats, and stays with that class. */

import type { Amounts } from "../bag/purse";
import { round } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { G, layer } from "../registry";
import type { Player } from "../save/save-record";

declare module "../save/save-record" {
  interface SaveState {
    /** By class. */
    ascension?: Counts;
  }
}

const SHARE = 0.01;
const RAISED = ["hp", "mp", "att", "mag", "def", "res", "dex", "maxHp", "maxMp"] as const;

export function install() {
  layer(G, "calcStats", (earlier) => (player = G.state.player, mode) => {
    const stats = earlier(player, mode);
    const factor = 1 + SHARE * ascensionOf(player);
    if (factor > 1) for (const stat of RAISED) stats[stat] = round(stats[stat] * factor);
    return stats;
  });
}

/** How often the hero's class has ascended. */
export function ascensionOf({ classId }: Pick<Player, "classId">) {
  return own(G.state.ascension, classId) ?? 0;
}

export function ascensionPrice(reached: number): Amounts {
  const next = reached + 1;
  return { orns: next * 2_500_000, mats: { stone: 20 * next, crystal: 5 * next } };
}
