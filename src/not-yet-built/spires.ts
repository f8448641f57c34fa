/** The spires. */

import type { BuffTotals } from "../hero/blessings";
import type { Building, SpireRun } from "../save/save-record";

declare module "../registry" {
  interface Registry {
    /** Spires by id. */
    TOWERS?: Record<string, { glow: string; key?: string }>;
    /** Backdrops of the spires that have a painted arena of their own. */
    TOWER_BATTLE_BG?: string[];
  }
  interface Tower {
    openCelestialSpire?(): void;
    openOwn?(building: Building): void;
    init?(): void;
    runBuffTotals?(): BuffTotals;
    /** Leads back to the floor of a climb. */
    openFloor?(run: SpireRun): void;
    /** The painted floor. */
    _cache?: unknown;
  }
}
