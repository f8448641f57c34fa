/** Reading the save record back: old and damaged records are repaired, so that they stay playable. */

import { clamp } from "../basics/numbers";
import { G } from "../registry";
import { COUNTERS, type Counts, type Player, type PlayerCounters, type SaveState } from "./save-record";

declare module "../registry" {
  interface Registry {
    /** Reads the stored record into `G.state` and repairs it; null when there is none or it is unreadable. */
    load(): SaveState | null;
    /** Moves runes that were kept without a tier onto tier 1. */
    migrateRunes(): void;
  }
}

const MIN_SPIRE_KEYS = 5;
const TEST_LEVEL = 225;

let visitCounted: AbortSignal | undefined;

export function install() {
  G.load = load;
  G.migrateRunes = migrateRunes;
}

function load() {
  try {
    const text = localStorage.getItem(G.CONFIG.saveKey);
    if (!text) return null;
    G.state = JSON.parse(text);
    repair(G.state);
    return G.state;
  } catch (error) {
    console.warn("load failed", error);
    return null;
  }
}

function repair(state: SaveState) {
  fillMissing(state, G.newStateDefaults());
  fillMissing(state.world, { used: {}, cells: {}, persist: {} });
  state.runes ??= {};

  state.towerKeys = Math.max(MIN_SPIRE_KEYS, state.towerKeys);
  state.towerKeys += Math.max(0, state.consumables.spire_key ?? 0);
  delete state.consumables.spire_key;

  if (!state._starterPotions30) {
    state._starterPotions30 = true;
    giveStarterPotions(state.consumables);
  }

  if (state.player) repairPlayer(state);
  if (Array.isArray(state.buffs)) state.buffs = liveBlessings(state);
}

/** A gift for those who began with fewer. */
export function giveStarterPotions(consumables: Counts) {
  for (const id of ["hp_s", "mp_s"]) consumables[id] = Math.max(30, (consumables[id] ?? 0) + 25);
}

function fillMissing<T extends object>(record: T, defaults: Partial<T>) {
  for (const [key, value] of Object.entries(defaults)) record[key as keyof T] ??= value as T[keyof T];
}

function repairPlayer(state: SaveState) {
  const { player } = state;
  if (player.godMode && !inTestMode()) endTestMode(player);

  player.level = Math.max(1, player.level || 1);
  for (const amount of ["gold", "orns", "exp"] as const) player[amount] = Math.max(0, player[amount] || 0);
  state.created ??= Date.now();

  player.stats ??= {} as PlayerCounters;
  for (const name of COUNTERS) if (!Number.isFinite(player.stats[name])) player.stats[name] = 0;
  if (visitCounted !== G.signal) {
    visitCounted = G.signal;
    player.stats.visits++;
  }

  const { maxHp, maxMp } = G.calcStats(player);
  player.hp = clamp(player.hp || maxHp, 1, maxHp);
  player.mp = clamp(player.mp || maxMp, 1, maxMp);
}

/** Testers reach any state of the game on a local host; elsewhere it must not stay. */
export function inTestMode() {
  return /^(localhost|127\.0\.0\.1)$/i.test(location.hostname) && /[?&]test(?!\w)/.test(location.search);
}

/** A hero that was raised for a test goes back to the start; a real one only loses the flag. */
function endTestMode(player: Player) {
  player.godMode = false;
  if (player.level !== TEST_LEVEL || (player.stats?.kills ?? 0) >= 50) return;
  const classId = player.classId || "warrior";
  Object.assign(player, {
    level: 1,
    exp: 0,
    gold: Math.min(player.gold || 500, 2000),
    orns: Math.min(player.orns || 1000, 3000),
    ownedClasses: [classId],
    learned: [G.classDef(classId)?.skills[0] ?? "s_bash"],
  });
}

/** Ended blessings go, and of those with one name (or id) the first stays. */
function liveBlessings({ buffs }: SaveState) {
  const known = new Set<string>();
  return buffs.filter((blessing) => {
    if (!blessing || (blessing.until && blessing.until <= Date.now())) return false;
    const name = blessing.name || blessing.id;
    if (!name || known.has(name)) return false;
    known.add(name);
    return true;
  });
}

function migrateRunes() {
  const { runes } = G.state;
  for (const [key, count] of Object.entries(runes)) {
    if (key.includes(":")) continue;
    runes[`${key}:1`] = (runes[`${key}:1`] ?? 0) + count;
    delete runes[key];
  }
}
