/** The save record: everything that one character has reached, as one plain record. */

import type { Item } from "../bag/item-model";
import type { Position } from "../basics/places";
import type { ClassDef } from "../data/classes";
import type { Slot } from "../data/gear-quality";
import type { Blessing } from "../hero/blessings";
import type { QuestBoard } from "../hero/daily-quests";
import { G } from "../registry";
import { isKept, writeDown } from "./known-states";
import { COUNTERS } from "./save-keys";
import { saveRecord } from "./save-table";

declare module "../registry" {
  interface Registry {
    /** Replaced whole when the server's copy wins: read it when you need it, hold on to nothing in it. */
    state: SaveState;
    /** Builds a new record and makes it `G.state`. The caller saves. */
    newState(name: string, classId: string): SaveState;
    /** The keys that every record has, with the values they start from. */
    newStateDefaults(): Omit<SaveState, "player">;
    /** Writes the record to the local store and asks for a sync with the server. */
    save(options?: SaveOptions): void;
    /** The item of the bag with this uid. */
    itemByUid(uid?: string | null): Item | undefined;
    /** The gear in force for a stat mode. */
    getEquipped(mode?: StatMode): EquipmentMap;
  }
}

export type StatMode = "default" | "dungeon" | "raids" | "pvp";
/** Slot to the uid of the item worn there. */
export type EquipmentMap = Partial<Record<Slot, string | null>>;
/** Id to count. */
export type Counts = Record<string, number>;

interface SaveOptions {
  /** The change came from the server: write it, and ask for no sync. */
  noSync?: boolean;
  /** Ask for the sync at once, not after the usual delay. */
  syncNow?: boolean;
}

/** Later modules extend this with the keys that they own, and give each a row in their room's save-keys.ts. */
export interface SaveState {
  v: number;
  /** Seeds what is drawn for this character. */
  created: number;
  /** Time of the last regeneration. */
  lastTick: number;
  player: Player;
  /** The one-time gift of potions was given. */
  _starterPotions30?: boolean;
  /** By rune key, "<id>:<tier>". */
  runes: Counts;
  _savedAt?: number;
  inventory: Item[];
  consumables: Counts;
  mats: Counts;
  followers: string[];
  activeFollower: string | null;
  buffs: Blessing[];
  codex: Record<string, CodexEntry>;
  quests: QuestBoard | null;
  buildings: Building[];
  /** Raid id to the HP it has left. */
  raids: Counts;
  world: WorldMemory;
  settings: Settings;
  cosm: CosmeticsState;
  towerKeys: number;
  towerShards: number;
  towerRuns: Record<string, SpireRun>;
  towerBestFloors: Counts;
  celestialClasses: string[];
}

export interface Player {
  name: string;
  classId: string;
  level: number;
  /** Towards the next level. */
  exp: number;
  gold: number;
  /** Gnosis. */
  orns: number;
  /** For testers: no damage, no experience. */
  godMode?: boolean;
  ownedClasses: string[];
  learned: string[];
  equipped: EquipmentMap;
  /** May hold fractions. */
  hp: number;
  mp: number;
  lastPos: Position | null;
  stats: PlayerCounters;
  aeon: AeonState;
  /** One set of gear a stat mode; "default" mirrors what is worn. */
  presets?: Partial<Record<StatMode, EquipmentMap>>;
  activePresets?: Partial<Record<StatMode, boolean>>;
  activeSpells?: Partial<Record<StatMode, boolean>>;
  loadouts?: Partial<Record<StatMode, (string | null)[]>>;
  recentSkills?: string[];
  /** The Ward that a tonic has raised before a fight. */
  ward?: number;
  /** Negative statuses outside battle. */
  st?: Record<string, unknown>;
  /** The gift of potions was given, here or on another device. */
  _starterPotions30?: boolean;
  /** The revision of the server's copy that this record is based on. */
  _sync_rev?: number;
}

export type PlayerCounters = Record<(typeof COUNTERS)[number], number> & { groups?: number };

export interface CodexEntry {
  seen: number;
  kills: number;
}

/** A structure of the origin town. */
export interface Building {
  id: string;
  type: string;
  pos: Position;
  level?: number;
  /** Time of the last collection. */
  last?: number;
  /** Of the Keep, or of a spire. */
  stage?: string;
  floors?: number;
  /** What it offers today: the gear of a shop, or the ids of the Menagerie's followers. */
  stock?: Item[] | string[];
}

/** Kept on the device only. */
export interface WorldMemory {
  /** Site id to the time until which it stays hidden. */
  used: Record<string, number>;
  /** Visited cells to their expiry. */
  cells: Record<string, number>;
  /** Discoveries that stay, by id. */
  persist: Record<string, StoredSite>;
}

/** What the world module stores of a site; it describes the rest. */
export interface StoredSite {
  id: string;
  exp?: number;
}

export interface Settings {
  keepAwake: boolean;
  simMode: boolean;
  lang?: string;
}

export interface CosmeticsState {
  /** Starshards. */
  ichor: number;
  /** Each as "<kind>:<id>". */
  owned: string[];
  aura: string | null;
  mani: string | null;
}

/** The climb of a spire; the spire module describes it. */
export interface SpireRun {}

/** What the hero has of the Aeon Tree. */
export interface AeonState {
  /** The week of the lit stars, by its `weekMark`. */
  week: number;
  /** Ids of the stars lit this week. */
  nodes: string[];
  /** Unspent Aeon Seeds. */
  seeds: number;
  /** Star Shards: what was earned before they were counted, what was spent, and what came as a gift. */
  shBase?: number;
  shSpent: number;
  bonusShards: number;
  /** Blessings, by the star that gave them. */
  boosts: Record<string, AeonBoost>;
}

export interface AeonBoost {
  /** Its boost key. */
  k: string;
  /** A share. */
  v: number;
  until: number;
}

const STARTING_POTIONS = 30;
const SYNC_DELAY_MS = 450;

export function install() {
  G.newState = newState;
  G.newStateDefaults = () => saveRecord.mend({});
  G.save = save;
  G.itemByUid = itemFinder();
  G.getEquipped = getEquipped;
}

function newState(name: string, classId: string) {
  const now = Date.now();
  const { skills, weapons }: Pick<ClassDef, "skills" | "weapons"> = G.classDef(classId) ?? {
    skills: ["s_bash"],
    weapons: ["sword"],
  };
  // Making items and computing stats read the state, so it stands before the hero has either.
  G.state = {
    ...G.newStateDefaults(),
    created: now,
    lastTick: now,
    consumables: { hp_s: STARTING_POTIONS, mp_s: STARTING_POTIONS, torch: 2 },
    _starterPotions30: true,
    player: {
      name,
      classId,
      level: 1,
      exp: 0,
      gold: 500,
      orns: 1000,
      godMode: false,
      ownedClasses: [classId],
      learned: [skills[0] ?? "s_bash"],
      equipped: {},
      hp: 1,
      mp: 1,
      lastPos: null,
      stats: { ...(Object.fromEntries(COUNTERS.map((name) => [name, 0])) as PlayerCounters), visits: 1 },
      _starterPotions30: true,
      aeon: { week: 0, nodes: [], seeds: 0, shBase: 0, shSpent: 0, bonusShards: 0, boosts: {} },
    },
  };

  const castsOnly = weapons.includes("staff") && !weapons.includes("sword");
  wearNew("weapon", weapons[0] ?? "sword");
  wearNew("head", "helmet");
  wearNew("body", "armor");
  wearNew("legs", "legs");
  wearNew("offhand", classId === "binder" || castsOnly ? "focus" : "shield");

  const { player } = G.state;
  const { maxHp, maxMp } = G.calcStats(player);
  Object.assign(player, { hp: maxHp, mp: maxMp });
  G.newQuests();
  return G.state;
}

function wearNew(slot: Slot, type: string) {
  const item = G.makeItem(type, 1, { q: 1 });
  delete item.el;
  G.state.inventory.push(item);
  G.state.player.equipped[slot] = item.uid;
}

function save({ noSync = false, syncNow = false }: SaveOptions = {}) {
  if (!G.state) return;
  const wasKept = isKept();
  // Later than the one before, also when the clock was set back.
  G.state._savedAt = Math.max(Date.now(), (G.state._savedAt ?? 0) + 1);
  try {
    writeDown(G.state);
  } catch (error) {
    console.warn("save failed", error);
    if (wasKept) {
      const advice = "This device is full and cannot save. Free some storage, and stay online until then.";
      G.toast(advice, "warn");
      G.auth.reportClientEvent("save_error", { message: String((error as Error).message ?? error) });
    }
  }
  // Counted after a failed write too: the record in memory has changed, and the server can still keep it.
  G.auth._saveGen++;
  if (noSync) return;
  G.auth._prepareKeepaliveGz();
  if (syncNow) G.auth.syncProgress();
  else G.auth.scheduleSync(SYNC_DELAY_MS);
}

/** Remembers where each item stood: the bag may hold thousands, and the stats ask several times a second. */
function itemFinder(): typeof G.itemByUid {
  const places = new Map<string, number>();
  return (uid) => {
    if (!uid) return undefined;
    const { inventory } = G.state;
    const place = places.get(uid) ?? -1;
    if (inventory[place]?.uid === uid) return inventory[place];
    const found = inventory.findIndex((item) => item.uid === uid);
    if (found >= 0) places.set(uid, found);
    return inventory[found];
  };
}

function getEquipped(mode?: StatMode) {
  return G.state?.player ? gearOf(G.state.player, mode) : {};
}

/** The gear in force on a hero; the first look copies what he wears into the default preset. */
export function gearOf(player: Player, mode: StatMode = "default"): EquipmentMap {
  player.presets ??= {};
  player.presets.default ??= { ...player.equipped };
  const preset = mode !== "default" && G.isPresetActive(mode) ? player.presets[mode] : undefined;
  return preset ? withoutForged(preset) : (player.equipped ?? player.presets.default);
}

/** What lies at a smith's keeps its place in the presets, and helps nobody until it is back. */
function withoutForged(gear: EquipmentMap): EquipmentMap {
  return Object.fromEntries(Object.entries(gear).filter(([, uid]) => !G.itemByUid(uid)?.forging));
}
