/** The ways in which a dungeon can be run. */

import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    DUNGEON_MODES: Record<DungeonMode, DungeonModeDef>;
  }
}

export type DungeonMode = "normal" | "horde" | "endless" | "torment" | "wrath";

interface DungeonModeDef {
  name: string;
  desc: string;
  /** Every floor holds a group of foes. */
  horde?: boolean;
  /** Factor on the rewards of each floor and of the end. */
  loot?: number;
  minLevel?: number;
  /** Levels that the foes have on top. */
  lvl?: number;
  /** It costs a Sealbreaker Key. */
  key?: boolean;
}

// biome-ignore format: one row a line
const DUNGEON_MODES: Record<DungeonMode, DungeonModeDef> = {
  normal: { name: "Normal", desc: "The usual descent." },
  horde: { name: "Horde", horde: true, loot: 1.6, desc: "Waves of 2–4 foes on every floor (2 bosses on the final floor). Loot x1.6 and extra materials." },
  endless: { name: "Endless", minLevel: 125, desc: "Foes never run out, a boss every 10 floors, rewards grow. Leave whenever you want." },
  torment: { name: "Torment", loot: 1.6, lvl: 5, desc: "Stronger, enraged foes (+5 levels, many berserk). Loot x1.6 and a bonus relic at the end." },
  wrath: { name: "Wrath", loot: 2.2, key: true, desc: "Every floor is a guardian boss. Loot x2.2, 4x Gnosis, two bonus relics and a high chance of a Sealbreaker Key." },
};

export function install() {
  G.DUNGEON_MODES = structuredClone(DUNGEON_MODES);
}
