/** The origin town, its gems and its buildings. */

import type { Item } from "../bag/item-model";
import type { Position } from "../basics/places";
import type { Stat } from "../data/gear-quality";
import type { Building } from "../save/save-record";

/** A gem. */
interface AdornDef {
  name?: string;
  color?: string;
  desc?: string;
  /** Its main stat. */
  stat?: Stat;
  /** Of the catalogue: all that it adds, its tier and its special effects. */
  cx?: unknown;
  cst?: Partial<Record<Stat, number>>;
  t?: number;
  fx?: string;
}

declare module "../registry" {
  interface Registry {
    /** Gems; `cx` marks those of the catalogue. */
    ADORNS?: Record<string, AdornDef>;
    /** What a gem of the base table adds to its main stat. */
    adornStat?(id: string, tier: number): number;
    /** Its name and its stars. */
    adornLabel?(id: string, tier: number): string;
    addAdorn?(id: string, tier: number, count?: number): void;
    /** The picture of a gem. */
    gem?(id: string, size: number): HTMLElement;
    /** How many gems an item holds. */
    adornSlots?(item: Item): number;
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

declare module "../bag/item-model" {
  interface Item {
    /** Its sockets: gem and tier. */
    adorn?: ({ id: string; t: number } | null)[];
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
