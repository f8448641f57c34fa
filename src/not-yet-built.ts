/**
 * What the game already calls and nobody has built yet. A call stands with `?.` and its neutral result;
 * when the module comes, it describes its operations itself and the rows here go.
 */

import type { Fighter } from "./core/balance/battle-formulas";
import type { Blessing, BuffTotals } from "./core/blessings";
import type { UseOptions } from "./core/consumable-use";
import type { LevelUpInfo } from "./core/experience";
import type { Item } from "./core/item-model";
import type { Position } from "./core/places";
import type { CosmeticsState, Player, StatMode } from "./core/save-record";
import type { SkillDef } from "./data/skills";
import type { MapEntity } from "./world/map-entity";

interface BattleOptions {
  pvp?: boolean;
  lootMul?: number;
}

/** Gear of the catalogue. */
export interface CodexItemDef {
  id: string;
  name: string;
  tier: number;
  rar: string;
  /** Its type of gear, and the family of classes that wears it. */
  ty: string;
  fam: string;
  st: Record<string, number>;
  el?: string;
  /** Special effects, as a text. */
  fx?: string;
  /** Immunities, as status words. */
  imm?: string[];
  /** Exotic. */
  ex?: number;
}

declare module "./data/consumables" {
  interface ConsumableDef {
    /** The catalogue's own record of what it does. */
    cx?: { boost?: object; teach?: string; summon?: string; cures?: string[] };
  }
}

interface BlessingInfo {
  title: string;
  bonusText: string;
  icon: string;
  filter: string;
  permanent: boolean;
  minLeft: number;
}

declare module "./registry" {
  interface Registry {
    /** The summed live bonus of a boost key. */
    boost?(key: string): number;
    /** Effects of the worn gear outside battle. */
    gearBonus?(): { questRewards?: number };
    learnClassSkills?(player?: Player): string[];
    /** The hero's specialization. */
    specDef?(player?: Player): { id: string; name: string } | null;
    /** The catalogue's row of an item. */
    itemDef?(item: Partial<Item>): CodexItemDef | null;
    /** The families of classes that wear it, as a text. */
    itemFamName?(item: Item): string;
    /** Cuts an effect text into its clauses. */
    fxParts?(text: string): string[];
    skillByName?(name: string): string | null;
    RARITY?: Record<string, { color: string }>;
    /** How many gems an item holds. */
    adornSlots?(item: Item): number;
    /** The icon of a spell in its coloured orb. */
    spellIconNode?(skill: SkillDef, classes: string): HTMLElement;
    /** Display names of the boost keys. */
    BOOST_NAME?: Record<string, string>;
    useCodexItem?(id: string, options: UseOptions): boolean | "pending";
    /** Calls a monster of the catalogue beside the hero. */
    summonCodex?(
      kind: string,
      tier?: number,
      options?: { visibility?: "public" | "private"; sourceId?: string },
    ): unknown;
    promptRaidSummon?(
      question: { title?: string; subtitle?: string; days?: number },
      onChoose: (visibility: "public" | "private") => void,
    ): "pending" | true;
    traveler?: { viewBonus?(): number };
    /** The building that is being placed on the map. */
    placing?: unknown;
    cancelPlacing?(): void;
    /** The hero's picture among the heroes, and its tint. */
    heroLook?(): { sprite: string; filter?: string };
    cosm?: { st(): CosmeticsState; decorate?(figure: HTMLElement): void; applyPlayer?(): void };
    /** What a blessing shows: null when it is none. */
    getBuffInfo?(blessing: Blessing): BlessingInfo | null;
    inspectBuff?(blessing: Blessing): void;
    aeon?: { getBuffObjects?(): Blessing[] };
    social?: { snapshot(): object };
    /** The board dungeon and the catacombs. */
    dgx?: { run?: unknown };
    crawl?: { run?: unknown };
  }
  interface Battle {
    active?: boolean;
    start?(entity: MapEntity, options?: BattleOptions): unknown;
    /** `win` is false for a fall, null for a flight. */
    end?(win: boolean | null): unknown;
    ent?: MapEntity;
    opts?: BattleOptions;
    /** The round. */
    turn?: number;
    foes?: { ent?: MapEntity; rank?: string }[];
    mode?: StatMode;
    /** How many turns a buff lasts, unless its spell says otherwise. */
    BUFF_TURNS?: number;
    /** The hero in the fight. */
    me?: Fighter;
  }
  interface Events {
    boosterMul?(key: string): number;
    /** Opens the event spire's fight; false when that is refused. */
    startMnemosyneAscent?(): boolean;
  }
  interface Geo {
    pos?: Position | null;
  }
  interface MapView {
    /** Lets the map follow the hero again. */
    ensureFollow?(): void;
    refreshSpawns?(atOnce?: boolean): void;
  }
  interface Music {
    sync?(): void;
  }
  interface Tower {
    runBuffTotals?(): BuffTotals;
  }
  interface Ui {
    showLevelUpModal?(info: LevelUpInfo): void;
    /** The inventory's view; `page` is the item on show. */
    _inv2?: { page?: unknown };
  }
}

declare module "./core/save-record" {
  interface SaveState {
    originTown?: { lat?: number; lng?: number };
    storage?: Item[];
  }
}

declare module "./world/map-entity" {
  interface MapEntity {
    /** A raid of an Order. */
    kingdom?: unknown;
  }
}
