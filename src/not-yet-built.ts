/**
 * What the game already calls and nobody has built yet. A call stands with `?.` and its neutral result;
 * when the module comes, it describes its operations itself and the rows here go.
 */

import type { UseOptions } from "./bag/consumable-use";
import type { Item } from "./bag/item-model";
import type { Position } from "./basics/places";
import type { ClassPassives, FollowerActor, GearCombat } from "./battle/rules/actors";
import type { DungeonTypeDef } from "./data/dungeon-types";
import type { Stat } from "./data/gear-quality";
import type { Blessing, BuffTotals } from "./hero/blessings";
import type { Building, Player, SpireRun } from "./save/save-record";
import type { MapEntity } from "./world/map-entity";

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

declare module "./data/consumables" {
  interface ConsumableDef {
    /** The catalogue's own record of what it does. */
    cx?: { boost?: object; teach?: string; summon?: string; cures?: string[] };
    /** Shops sell it, although it is the catalogue's. */
    shop?: boolean;
  }
}

/** A dungeon that the hero has left before its end. */
export interface DungeonRun {
  id: string;
  /** Floors behind him. */
  cleared: number;
  ent: MapEntity;
}

declare module "./registry" {
  interface Registry {
    /** Effects of the worn gear outside battle. */
    gearBonus?(): Partial<
      Record<"questRewards" | "towerShards" | "encounters" | "monPow" | "berserkEnc", number>
    >;
    /** Effects of the worn gear in a fight. */
    gearCombat?(player?: Player, options?: { pvp?: boolean }): GearCombat;
    classPx?(player?: Player): ClassPassives;
    /** Whether a class fights without a follower. */
    noFollowers?(classId: string): boolean;
    /** The turn of a follower that chooses among several actions. */
    followerAct?(battle: Battle, follower: FollowerActor): Promise<unknown>;
    /** Gems; `cx` marks those of the catalogue. */
    ADORNS?: Record<string, AdornDef>;
    /** What a gem of the base table adds to its main stat. */
    adornStat?(id: string, tier: number): number;
    /** Its name and its stars. */
    adornLabel?(id: string, tier: number): string;
    addAdorn?(id: string, tier: number, count?: number): void;
    /** The hero's specialization. */
    specDef?(player?: Player): { id: string; name: string; sprite?: string; filter?: string } | null;
    /** The picture of a gem. */
    gem?(id: string, size: number): HTMLElement;
    /** How long a dungeon stays closed after a fall. */
    DUNGEON_CD?: number;
    /** How many gems an item holds. */
    adornSlots?(item: Item): number;
    useCodexItem?(id: string, options: UseOptions): boolean | "pending";
    /** Calls a monster of the catalogue beside the hero. Gives the id of its site; nothing when none came. */
    summonCodex?(
      kind: string,
      tier?: number,
      options?: { visibility?: "public" | "private"; sourceId?: string },
    ): string | null;
    /** Breaks a rune once the player has chosen who may see the raid boss; then tells `onDone`. */
    promptRuneSummon?(key: string, onDone: () => void): void;
    promptRaidSummon?(
      question: { title?: string; subtitle?: string; days?: number },
      onChoose: (visibility: "public" | "private") => void,
    ): "pending" | true;
    traveler?: {
      open?(): void;
      viewBonus?(): number;
      /** Today's exploration groups near a position. */
      worldEntitiesAround?(pos: Position): MapEntity[];
      markExplorationCleared?(node: string, area: string, foes: number): void;
    };
    /** Metres around the origin town's centre that belong to it. */
    ORIGIN_RADIUS_M?: number;
    /** Spires by id. */
    TOWERS?: Record<string, { glow: string; key?: string }>;
    /** Backdrops of the spires that have a painted arena of their own. */
    TOWER_BATTLE_BG?: string[];
    /** The building that is being placed on the map. */
    placing?: unknown;
    cancelPlacing?(): void;
    getOriginCenter?(): Position;
    /** Pays the offerings of the citadel. */
    citadelCollect?(building: Building): void;
    renderCodexBrowser?(body: HTMLElement): void;
    /** "2d 5h left" */
    formatRemainingMs?(ms: number): string;
    dungeon?: {
      /** Unfinished runs by the id of their entrance. */
      runs(): Record<string, DungeonRun>;
      dt(run: DungeonRun): DungeonTypeDef | undefined;
      resume(id: string): void;
    };
    aeon?: { getBuffObjects?(): Blessing[]; seeds?(): number; addSeeds?(count: number): void };
    companions?: {
      active?(): { name: string } | null;
      open?(): void;
      equippedBadges?(): { icon: string; name: string }[];
    };
    /** The Soul-Charms, drawn into a window. */
    renderEchoes?(body: HTMLElement): void;
    /** The specializations, drawn into a window. */
    renderSpecs?(body: HTMLElement): void;
    factionLabel?(): string;
    chooseFaction?(): void;
    social?: { snapshot(): object; st?: unknown };
    /** The board dungeon and the catacombs. */
    dgx?: { run?: unknown };
    crawl?: { run?: unknown };
  }
  interface Events {
    /** The trial of the world that runs now. */
    currentEvent?(): { name: string; img: string } | null;
    boosterMul?(key: string): number;
    /** Opens the event spire's fight; false when that is refused. */
    startMnemosyneAscent?(): boolean;
  }
  interface Music {
    sync?(): void;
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
  interface World {
    isPublicRaid?(ent: MapEntity): boolean;
    /** What the server knows of a raid; `gone` when it has fallen. */
    fetchPublicRaid?(id: string): Promise<{ gone?: boolean }>;
    /** Shared raids as the server last told them, by id. */
    _publicRaids?: Record<string, { hp?: number }>;
    damagePublicRaid?(id: string, damage: number): Promise<unknown>;
    /** Forgets a raid that was called and has fallen. */
    markDefeatedSummonedRaid?(id: string): void;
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

declare module "./hero/hero-stats" {
  interface HeroStats {
    goldBonus?: number;
    gnosisBonus?: number;
    /** Raises the quality of drops. */
    dropQual?: number;
  }
}

declare module "./bag/item-model" {
  interface Item {
    /** Its sockets: gem and tier. */
    adorn?: ({ id: string; t: number } | null)[];
  }
}

declare module "./save/save-record" {
  interface Player {
    /** The id of the specialization. */
    spec?: string;
    faction?: string;
  }
  interface SaveState {
    originTown?: { lat?: number; lng?: number; name?: string };
    storage?: Item[];
    /** Another player's town that the hero visits. */
    visitingTown?: { buildings?: Building[] };
    party?: { members?: unknown[] };
  }
}

declare module "./world/map-entity" {
  interface MapEntity {
    /** A raid of an Order. */
    kingdom?: unknown;
    /** An exploration group: it stands where it stands. */
    isExploreGroup?: boolean;
    packN?: number;
    expNodeKey?: string;
    expAreaName?: string;
    /** A public raid that the server does not know yet. */
    _pendingPublic?: boolean;
  }
}

declare module "./data/base-buildings" {
  interface BuildingDef {
    /** The Aeon Workshop. */
    aeonForge?: boolean;
  }
}
