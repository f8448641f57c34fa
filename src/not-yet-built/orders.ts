/** The Orders, and the exploration groups of the Horizon. */

import type { Position } from "../basics/places";
import type { MapEntity } from "../world/map-entity";

declare module "../registry" {
  interface Registry {
    /** The ten Orders, in which the hero rises by what he does. */
    guilds?: {
      /** His standing in an Order. */
      ensure(order: string): { lvl: number; xp: number };
      /** The caller saves. */
      addXp(order: string, count: number): void;
      /** The halls of an Order, drawn into a window. */
      renderHallTabs(body: HTMLElement, order: string): void;
      renderLeaderboard(body: HTMLElement, order: string): void;
    };
    traveler?: {
      open?(): void;
      viewBonus?(): number;
      /** The personal page. */
      renderPersonal(body: HTMLElement): void;
      /** Today's exploration groups near a position. */
      worldEntitiesAround?(pos: Position): MapEntity[];
      markExplorationCleared?(node: string, area: string, foes: number): void;
    };
  }
  interface Screens {
    kingdom?(): void;
  }
}

declare module "../world/map-entity" {
  interface MapEntity {
    /** A raid of an Order. */
    kingdom?: unknown;
    /** An exploration group: it stands where it stands. */
    isExploreGroup?: boolean;
    packN?: number;
    expNodeKey?: string;
    expAreaName?: string;
  }
}
