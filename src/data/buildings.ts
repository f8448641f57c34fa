/** What can stand in the origin town, in the order of its directory. */
import { own } from "../basics/own-rows";
import { G } from "../registry";
import type { Counts } from "../save/save-record";

declare module "../registry" {
  interface Registry {
    BUILDINGS: Record<string, BuildingDef>;
    /** Built inside the Keep's later stages, or by a road of their own: the directory has none of them. */
    FACILITIES: Record<string, BuildingDef>;
    bldgDef(type: string): BuildingDef | undefined;
  }
}

export interface BuildingDef {
  name: string;
  desc: string;
  /** The picture's name among the places, and its tint. */
  sprite: string;
  filter?: string;
  /** Prices in gold, Gnosis and materials. */
  cost: number;
  orns?: number;
  mats: Counts;
  /** How many may stand in one town; any number without it. */
  max?: number;
  /** Level of the hero needed to build it. */
  minLevel?: number;
  /** Its window among those of the town, `G.townUI`. */
  ui: string;
  /** A tap leads to the ascension of the hero's class. */
  altar?: boolean;
  /** A tap only tells about it. */
  info?: boolean;
  /** The Order whose hall it is. */
  guild?: string;
  /** How high it can be raised; without it a building has no levels. */
  levels?: number;
  /** Minutes between two collections. */
  cd?: number;
  /** The directory offers it only to who is away from the town. */
  remoteOnly?: boolean;
  /** It is built and entered away from the town, too. */
  remoteAllowed?: boolean;
  /** The stage of the Keep that unlocks a facility. */
  needStage?: string;
  /** The spire that is raised there, and whose heart wakes it, by their id. */
  spire?: string;
  core?: string;
  /** Only the Aeon Workshop lays its foundation. */
  workshopOnly?: boolean;
  /** It is the Aeon Workshop. */
  aeonForge?: boolean;
}

/** The marks tell the window of a building, too. */
type Row = Omit<BuildingDef, "ui"> & { ui?: string };

export const VILLAGERS_PER_DWELLING = 10;

// biome-ignore format: one building a line, and what it tells below
const BUILDINGS: Record<string, Row> = {
  b_keep: { name: "The Keep", sprite: "halls", filter: "sepia(0.3) contrast(1.2)", cost: 250, mats: { wood: 5, stone: 5 }, max: 1, ui: "keep", levels: 10, cd: 60,
    desc: "Heart of your Origin Town. Build The Keep to establish your Origin Town here, store gold & followers, and evolve into The Fortress (Alchemist + Dungeon) and The Castle (Demonforge + Grand Crucible)." },
  b_town_hall: { name: "Town Hall", sprite: "bld_town_hall", cost: 1000, mats: { wood: 10, stone: 10 }, max: 1, ui: "town_hall", levels: 10,
    desc: "Seat of your settlement. Collect taxes, complete town quests, and manage town morale." },
  b_blacksmith: { name: "Blacksmith", sprite: "bld_blacksmith", cost: 1500, mats: { wood: 15, stone: 20 }, max: 1, ui: "blacksmith", levels: 10,
    desc: "Upgrade equipment from Level 1 to 10, socket or smelt adornments, and salvage gear." },
  b_bestiary: { name: "Menagerie", sprite: "bld_bestiary", cost: 2000, mats: { wood: 20, stone: 15, hide: 10 }, max: 10, ui: "bestiary", levels: 10,
    desc: "Adopt loyal companions (Tiers 1 to Menagerie level) to fight beside you in battle." },
  b_aeon_forge: { name: "Aeon Workshop", sprite: "spire_dawn", filter: "hue-rotate(30deg) saturate(1.4)", cost: 5_000_000, mats: { stone: 100, ore: 80, crystal: 25 }, cd: 0, max: 1, minLevel: 200, ui: "aeon", aeonForge: true,
    desc: "Workshop of the Aeons (Tier 9 · Lv 200+). Build personal Spires piece by piece, unlock Celestial Classes, forge 5-socket Aeon Weapons, and enter the Spire-Bane Order." },
  b_echo_temple: { name: "Sanctum of Visions", sprite: "bld_oracle_temple", cost: 5_000_000, mats: { stone: 60, wood: 60 }, max: 1, minLevel: 75, ui: "echo", levels: 10, cd: 1380,
    desc: "Every 23 h perform a Resonance Rite for a chance at a Clouded Remembrance (chance grows with sanctum level, guaranteed at Lv 10). Memory Fusion: 3 unwanted Soul-Charms -> 1 Remembrance." },
  b_residence: { name: "Soul Dwelling", sprite: "bld_residence", cost: 20_000, mats: { wood: 30, stone: 20 }, max: 20, info: true,
    desc: `Houses ${VILLAGERS_PER_DWELLING} villagers of your town. Up to 20 dwellings. Not upgradable.` },
  b_citadel: { name: "Citadel of Offerings", sprite: "bld_citadel", cost: 500_000, mats: { stone: 80, wood: 40, crystal: 5 }, max: 1, ui: "citadel", cd: 1440,
    desc: "Your villagers bring daily offerings. More villagers and higher morale = richer gifts." },
  b_altar_asc: { name: "Altar of Apotheosis", sprite: "light_cathedral", filter: "hue-rotate(260deg) saturate(1.6) brightness(.85)", cost: 1_000_000, orns: 50_000_000, mats: { stone: 200, crystal: 50 }, max: 1, minLevel: 225, altar: true,
    desc: "Ascend your classes: +1% to all base stats per ascension level of that class. Tier 10 (Lv 225+)." },
  b_shop: { name: "Votive Shop", sprite: "bld_shop", cost: 100_000, mats: { wood: 25 }, ui: "shop",
    desc: "Rotating stock (refresh every 24 h or pay to refresh). Always sells Memory Compass, health & mana draughts." },
  b_grand_market: { name: "Grand Agora", sprite: "bld_grand_market", cost: 2_000_000, mats: { wood: 80, stone: 80 }, max: 1, ui: "market",
    desc: "A huge rotating stock of gear, materials and rare goods." },
  b_refinery: { name: "Ore Crucible", sprite: "bld_refinery", cost: 250_000, mats: { stone: 40 }, max: 1, ui: "refinery", levels: 10,
    desc: "Smelt surplus materials; after a while a random batch of other materials comes out (rarer input = better output). Upgrades raise the queue." },
  b_herbalist: { name: "Apothecary's Hut", sprite: "bld_herbalist", cost: 150_000, mats: { wood: 30 }, max: 1, ui: "herbalist", levels: 10,
    desc: "Daily rotating alchemical cauldron: brew draughts, tonics, panaceas and elixirs." },
  b_jeweller: { name: "Lapidary", sprite: "bld_jeweller", cost: 300_000, mats: { stone: 30, crystal: 5 }, max: 1, ui: "jeweller",
    desc: "Sells adornment gems (socket them at your Alchemist or Blacksmith)." },
  b_appraiser: { name: "Relic Evaluator", sprite: "bld_appraiser", cost: 80_000, mats: { wood: 15 }, max: 1, ui: "appraiser",
    desc: "Evaluates and stamps the exact quality percentage of your gear." },
  b_outpost: { name: "Border Bastion", sprite: "bld_outpost", cost: 400_000, mats: { stone: 40, wood: 30 }, max: 1, ui: "outpost", remoteOnly: true, remoteAllowed: true,
    desc: "Remote extension of your Keep built outside your Origin Town: manage companions and the vault from afar." },
  b_wayvessel: { name: "Astral Beacon", sprite: "bld_wayvessel", cost: 1_000_000, mats: { crystal: 20, stone: 50 }, max: 1, ui: "wayvessel",
    desc: "Travel freely to your party members' origin towns (and they to yours)." },
  b_fishing_hut: { name: "Drowned Wharf", sprite: "bld_fishing_hut", cost: 60_000, mats: { wood: 25 }, max: 1, ui: "angler",
    desc: "Cast your line, reel in rare catches, trade fish for Reef Amber & unlock wharf wares." },
  b_spelunking_guild: { name: "Crypt-Wardens' Pact", sprite: "bld_spelunking_guild", cost: 500_000, mats: { stone: 50 }, max: 1, ui: "guild", guild: "delve",
    desc: "Dungeon divers earn Crypt Seals, Order Milestones & light Crypt Flares." },
  b_traveler_guild: { name: "Order of the Horizon", sprite: "bld_traveler_guild", cost: 500_000, mats: { wood: 50 }, max: 1, ui: "guild", guild: "distance",
    desc: "Order of the Horizon Hall: Horizon Trials, Order Milestones & Order Exchange (Up to Lv 10)." },
  b_conqueror_guild: { name: "Dominion Citadel", sprite: "bld_conqueror_guild", cost: 750_000, mats: { stone: 60 }, max: 1, ui: "guild", guild: "conquest",
    desc: "Claim Stronghold Seats, outfit tier-locked Astral Proxies, build Bastion Wards & challenge Gate-Champions." },
  b_monumental_guild: { name: "Chronicle Enclave", sprite: "bld_monumental_guild", cost: 750_000, mats: { stone: 60 }, max: 1, ui: "guild", guild: "monument",
    desc: "Forge Trial relics, Offer Artifacts for Chronicle Seals & build Chronicle Resonance." },
  b_kings_guard: { name: "Vanguard of the Crown", sprite: "bld_kings_guard", cost: 750_000, mats: { stone: 60 }, max: 1, ui: "guild", guild: "watch",
    desc: "Hunt Starlit foes, clear Quarry Beacons, light Tallow Vigils & claim Royal Decrees." },
  b_blades_guild: { name: "Crimson Duellists", sprite: "bld_blades_guild", cost: 750_000, mats: { stone: 40, crystal: 10 }, max: 1, ui: "guild", guild: "grace",
    desc: "Duelist Order with weekly Arena Edicts, Arena access, Duelist Marks & Grand Crucible." },
  b_circle_anguish: { name: "Altar of Torment", sprite: "crypt", filter: "hue-rotate(350deg) saturate(2) brightness(.7)", cost: 1_000_000, mats: { stone: 60, crystal: 20 }, max: 1, minLevel: 175, ui: "anguish",
    desc: "Raise your Torment level: stronger monsters for Torment Seals, Demiurge Chisels & Tormented gear." },
};

// biome-ignore format: one building a line, and what it tells below
const FACILITIES: Record<string, BuildingDef> = {
  b_alchemist: { name: "Alchemist", sprite: "shrine", filter: "hue-rotate(280deg) saturate(1.8)", cost: 2000, mats: { stone: 20, crystal: 5 }, max: 1, ui: "alchemist", levels: 10, needStage: "fortress",
    desc: "Unlocked inside The Fortress (or found in the wild): imbue weapons with elemental enchantments, socket adornments, and brew elixirs." },
  b_demonforge: { name: "The Demonforge", sprite: "crypt", filter: "hue-rotate(330deg) saturate(2) contrast(1.25)", cost: 10_000, orns: 500, mats: { stone: 30, crystal: 10 }, max: 1, ui: "demonforge", levels: 2, needStage: "castle",
    desc: "Unlocked inside The Castle (or found in the wild): crown Level 10 equipment with Masterforged (Lv 11) and Demonforged (Lv 12) power." },
  b_titanfelled_guild: { name: "Spire-Bane Order", sprite: "bld_titanfelled_guild", cost: 1_500_000, mats: { stone: 80, crystal: 15 }, max: 1, minLevel: 200, ui: "guild", guild: "falling",
    desc: "Exchange Colossus Shards earned in Spires & against Colossi for Aeon Mint Coins & Ouroboros Keys." },
  b_seekers_lodge: { name: "Commission Hall", sprite: "bld_seekers_lodge", cost: 300_000, mats: { wood: 40 }, max: 1, ui: "lodge",
    desc: "Post player contracts for other adventurers and take extra daily commissions." },
};

export function install() {
  const rows = Object.entries(structuredClone(BUILDINGS)).map(([type, row]) => {
    const { ui = row.altar ? "altar" : "info" } = row;
    return [type, { ...row, ui }] as const;
  });
  G.BUILDINGS = Object.fromEntries(rows);
  G.FACILITIES = structuredClone(FACILITIES);
  G.bldgDef = (type) => own(G.BUILDINGS, type) ?? own(G.FACILITIES, type);
}
