/** The first buildings of the origin town; later modules add theirs. */
import { own } from "../basics/own-rows";
import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    BUILDINGS: Record<string, BuildingDef>;
    /** Built inside the Keep's later stages. */
    FACILITIES: Record<string, BuildingDef>;
    bldgDef(type: string): BuildingDef | undefined;
  }
}

export interface BuildingDef {
  name: string;
  desc: string;
  /** Level of the hero needed to build it. */
  minLevel: number;
  /** The picture's name among the places, and its tint. */
  sprite: string;
  filter: string;
  /** Prices in gold, Gnosis and materials. */
  cost: number;
  orns?: number;
  mats: Record<string, number>;
  /** Minutes between two collections; 0 for none. */
  cd: number;
  /** How many may stand in one town. */
  max: number;
  /** The stage of the Keep that unlocks a facility. */
  needStage?: string;
  /** The row is a spire. */
  spire?: boolean;
}

const BUILDINGS: Record<string, BuildingDef> = {
  b_keep: {
    name: "The Keep",
    desc: "Heart of your Origin Town. Build The Keep to establish your Origin Town here, store gold & followers, and evolve into The Fortress (Alchemist + Dungeon) and The Castle (Demonforge + Grand Crucible).",
    minLevel: 1,
    sprite: "halls",
    filter: "sepia(0.3) contrast(1.2)",
    cost: 250,
    mats: { wood: 5, stone: 5 },
    cd: 60,
    max: 1,
  },
  b_town_hall: {
    name: "Town Hall",
    desc: "Seat of your settlement. Collect taxes, complete town quests, and manage town morale.",
    minLevel: 1,
    sprite: "bld_town_hall",
    filter: "",
    cost: 1000,
    mats: { wood: 10, stone: 10 },
    cd: 0,
    max: 1,
  },
  b_blacksmith: {
    name: "Blacksmith",
    desc: "Upgrade equipment from Level 1 to 10, socket or smelt adornments, and salvage gear.",
    minLevel: 1,
    sprite: "bld_blacksmith",
    filter: "",
    cost: 1500,
    mats: { wood: 15, stone: 20 },
    cd: 0,
    max: 1,
  },
  b_bestiary: {
    name: "Menagerie",
    desc: "Adopt loyal companions (Tiers 1 to Menagerie level) to fight beside you in battle.",
    minLevel: 1,
    sprite: "bld_bestiary",
    filter: "",
    cost: 2000,
    mats: { wood: 20, stone: 15, hide: 10 },
    cd: 0,
    max: 10,
  },
};

const FACILITIES: Record<string, BuildingDef> = {
  b_alchemist: {
    name: "Alchemist",
    desc: "Unlocked inside The Fortress (or found in the wild): imbue weapons with elemental enchantments, socket adornments, and brew elixirs.",
    minLevel: 1,
    sprite: "shrine",
    filter: "hue-rotate(280deg) saturate(1.8)",
    cost: 2000,
    mats: { stone: 20, crystal: 5 },
    cd: 0,
    max: 1,
    needStage: "fortress",
  },
  b_demonforge: {
    name: "The Demonforge",
    desc: "Unlocked inside The Castle (or found in the wild): crown Level 10 equipment with Masterforged (Lv 11) and Demonforged (Lv 12) power.",
    minLevel: 1,
    sprite: "crypt",
    filter: "hue-rotate(330deg) saturate(2) contrast(1.25)",
    cost: 10000,
    orns: 500,
    mats: { stone: 30, crystal: 10 },
    cd: 0,
    max: 1,
    needStage: "castle",
  },
};

export function install() {
  G.BUILDINGS = structuredClone(BUILDINGS);
  G.FACILITIES = structuredClone(FACILITIES);
  G.bldgDef = (type) => own(G.BUILDINGS, type) ?? own(G.FACILITIES, type);
}
