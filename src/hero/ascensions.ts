/** How often a class has ascended: it makes the hero of that class stronger, and his summons with him. */
import { own } from "../basics/own-rows";
import { G } from "../registry";
import type { Player } from "../save/save-record";

declare module "../save/save-record" {
  interface SaveState {
    /** By class. */
    ascension?: Counts;
  }
}

export function ascensionOf({ classId }: Pick<Player, "classId">) {
  return own(G.state.ascension, classId) ?? 0;
}

/** What it makes of each stat. */
export const ascendedMight = (player: Pick<Player, "classId">) => 1 + ascensionOf(player) / 100;
