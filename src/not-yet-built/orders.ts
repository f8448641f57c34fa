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
      /** Path Imprints. The caller saves. */
      addAspects?(count: number): void;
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

declare module "../save/save-record" {
  interface SaveState {
    /** The hero's standing, by Order. */
    guilds?: Record<string, { lvl: number; xp: number }>;
    /** The Order of players that he has joined. */
    kingdom?: { name?: string; left?: boolean };
    /** The Order of the Horizon. */
    traveler?: { opened?: boolean; guildLvl?: number };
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
