/** The spires of one's own, and the Aeon Workshop. */

import type { Child } from "../basics/page-elements";
import type { Building } from "../save/save-record";

declare module "../registry" {
  interface Registry {
    towerBuild?: {
      /** What can be built at a spire of the hero's own; `then` shows its foot again. */
      ownActions(spire: Building, then: () => void): Child;
    };
  }
  interface Tower {
    openCelestialSpire?(): void;
    openOwn?(building: Building): void;
  }
}
