/** The origin town and its buildings. */

import type { Item } from "../bag/item-model";
import type { Position } from "../basics/places";
import type { Building } from "../save/save-record";

declare module "../registry" {
  interface Registry {
    /** Metres around the origin town's centre that belong to it. */
    ORIGIN_RADIUS_M?: number;
    /** The building that is being placed on the map. */
    placing?: unknown;
    cancelPlacing?(): void;
    getOriginCenter?(): Position;
    /** The Circle of Anguish: the Torment that the player has chosen, 0 to 10. */
    anguish?: { level(): number };
    /** Pays the offerings of the citadel. */
    citadelCollect?(building: Building): void;
  }
  interface Town {
    openDirectory?(): void;
    openBuilding?(id: string): void;
    /** Moves the whole town to the hero. */
    relocateOriginTown?(): void;
    /** Prepares the records of the town. */
    init?(): void;
  }
}

declare module "../save/save-record" {
  interface SaveState {
    originTown?: { lat?: number; lng?: number; name?: string };
    storage?: Item[];
    /** Another player's town that the hero visits. */
    visitingTown?: { buildings?: Building[] };
  }
}

declare module "../data/base-buildings" {
  interface BuildingDef {
    /** The Aeon Workshop. */
    aeonForge?: boolean;
  }
}
