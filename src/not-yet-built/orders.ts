/** The Order of the Horizon, and its exploration groups. */

import type { Position } from "../basics/places";
import type { Building } from "../save/save-record";
import type { MapEntity } from "../world/map-entity";

declare module "../registry" {
  interface Registry {
    traveler?: {
      open?(): void;
      openHall?(building?: Building | null): void;
      /** What it takes to leave a rank of the Order of the Horizon. */
      xpForLevel?(rank: number): number;
      /** Path Imprints, `once` as for `G.gain`. The caller saves. */
      addAspects?(count: number, once?: string): void;
      viewBonus?(): number;
      /** The personal page. */
      renderPersonal(body: HTMLElement): void;
      /** Today's exploration groups near a position. */
      worldEntitiesAround?(pos: Position): MapEntity[];
      markExplorationCleared?(node: string, area: string, foes: number): void;
    };
  }
}

declare module "../save/save-record" {
  interface SaveState {
    /** The Order of the Horizon. */
    traveler?: { opened?: boolean; guildLvl?: number; guildXp?: number; lvl?: number; xp?: number };
  }
}

declare module "../world/map-entity" {
  interface MapEntity {
    /** An exploration group: it stands where it stands. */
    isExploreGroup?: boolean;
    packN?: number;
    expNodeKey?: string;
    expAreaName?: string;
  }
}
