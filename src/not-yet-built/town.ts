/** The Circle of Anguish, and the town on the map. */

import type { Building } from "../save/save-record";

declare module "../registry" {
  interface Registry {
    /** The Torment that the player has chosen, 0 to 10. */
    anguish?: { level(): number };
    /** The building that is being placed on the map. */
    placing?: unknown;
    cancelPlacing?(): void;
    /** Pays the offerings of the citadel. */
    citadelCollect?(building: Building): void;
  }
  interface Town {
    openDirectory?(): void;
  }
}
