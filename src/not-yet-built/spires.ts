/** The spires. */

import type { BuffTotals } from "../hero/blessings";
import type { Building, SpireRun } from "../save/save-record";

declare module "../registry" {
  interface Tower {
    /** The climb whose floor is open. */
    run?: { towerId: string; floor: number; hero: { x: number; y: number } } | null;
    /** The floor on the page. */
    board?: HTMLElement | null;
    openCelestialSpire?(): void;
    openOwn?(building: Building): void;
    /** The foot of a spire. */
    openHub?(id?: string): void;
    init?(): void;
    runBuffTotals?(): BuffTotals;
    /** Leads back to the floor of a climb. */
    openFloor?(run: SpireRun): void;
    /** The painted floor. */
    _cache?: unknown;
  }
}
