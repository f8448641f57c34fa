/** The save record: everything that one character has reached, as one plain record. */

import type { Position } from "../basics/places";

declare module "../registry" {
  interface Registry {
    /** Replaced whole when the server's copy wins: read it when you need it, hold on to nothing in it. */
    state: SaveState;
  }
}

/** Id to count. */
export type Counts = Record<string, number>;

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
  consumables: Counts;
  mats: Counts;
  followers: string[];
  activeFollower: string | null;
  codex: Record<string, CodexEntry>;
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
  /** May hold fractions. */
  hp: number;
  mp: number;
  lastPos: Position | null;
  stats: PlayerCounters;
  aeon: AeonState;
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

export const COUNTERS = [
  "kills",
  /** Of the map. */
  "bosses",
  "dungeons",
  /** Metres. */
  "walked",
  "deaths",
  "caches",
  /** Starts of the game. */
  "visits",
  "playtimeSec",
  "upgrades",
  "brewed",
  /** Finished quests that have left their log. */
  "questsDone",
  "pvpWins",
  "livePvpWins",
  "conquests",
  "endlessBest",
] as const;

export interface PlayerCounters extends Record<(typeof COUNTERS)[number], number> {
  /** The bosses of dungeons and raids. */
  lords?: number;
  /** Groups beaten in the spires. */
  spireFights?: number;
  groups?: number;
}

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
}

/** Kept on the device only. */
export interface WorldMemory {
  /** Site id to the time until which it stays hidden. */
  used: Record<string, number>;
  /** Visited cells, each to the time from which there is something new to find. */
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
  /** Blessings that stars have given. */
  boosts: AeonBoost[];
}

export interface AeonBoost {
  /** Its boost key. */
  k: string;
  /** A share. */
  v: number;
  until: number;
}
