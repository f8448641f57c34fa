/** The dungeons, the boards and the catacombs. */

import type { DungeonTypeDef } from "../data/dungeon-types";
import type { MapEntity } from "../world/map-entity";

/** A dungeon that the hero has left before its end. */
export interface DungeonRun {
  id: string;
  /** Floors behind him. */
  cleared: number;
  ent: MapEntity;
}

declare module "../registry" {
  interface Registry {
    /** How long a dungeon stays closed after a fall. */
    DUNGEON_CD?: number;
    dungeon?: {
      /** Unfinished runs by the id of their entrance. */
      runs(): Record<string, DungeonRun>;
      dt(run: DungeonRun): DungeonTypeDef | undefined;
      resume(id: string): void;
    };
    /** The board dungeon and the catacombs. */
    dgx?: { run?: unknown };
    crawl?: { run?: unknown };
  }
  interface Screens {
    dungeon_quick?(): void;
  }
}
