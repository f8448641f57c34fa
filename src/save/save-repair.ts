/** Reading the save record back: old and damaged records are repaired, so that they stay playable. */

import { readStored, store } from "../basics/device-store";
import { clamp } from "../basics/numbers";
import { add, isRecord } from "../basics/own-rows";
import { asksForTest } from "../basics/test-mode";
import { G, provide } from "../registry";
import { readBack, textsOf } from "./known-states";
import type { Counts, Player, SaveState } from "./save-record";
import { saveRecord } from "./save-table";

declare module "../registry" {
  interface Registry {
    /** Reads the stored record into `G.state` and repairs it; null when there is none or it is unreadable. */
    load(): SaveState | null;
    /** Moves runes that were kept without a tier onto tier 1. */
    migrateRunes(): void;
    /** This start of the game stands in the hero's counters. */
    _visitCounted?: boolean;
  }
}

const MIN_SPIRE_KEYS = 5;
const TEST_LEVEL = 225;

export function install() {
  provide(G, { load, migrateRunes });
}

function load() {
  const text = readStored(G.CONFIG.saveKey);
  if (!text) return null;
  try {
    const stored = JSON.parse(text);
    if (!isRecord(stored)) throw new TypeError("no record");
    const texts = textsOf(stored);
    G.state = saveRecord.mend(stored);
    readBack(G.state, texts);
    repair(G.state);
    return G.state;
  } catch (error) {
    console.warn("load failed", error);
    keepAside(text);
    return null;
  }
}

/** Another record is about to take its place. Moved, since there may be no room for two. */
function keepAside(text: string) {
  store(G.CONFIG.saveKey, null);
  store(`${G.CONFIG.saveKey}_unreadable`, text);
}

function repair(state: SaveState) {
  state.created ||= Date.now();
  state.lastTick ||= Date.now();
  state.towerKeys = Math.max(MIN_SPIRE_KEYS, state.towerKeys);
  state.towerKeys += Math.max(0, state.consumables.spire_key ?? 0);
  delete state.consumables.spire_key;

  if (!state._starterPotions30) {
    state._starterPotions30 = true;
    giveStarterPotions(state.consumables);
  }

  if (state.player) repairPlayer(state.player);
  state.buffs = liveBlessings(state);
}

/** A gift for those who began with fewer. */
export function giveStarterPotions(consumables: Counts) {
  for (const id of ["hp_s", "mp_s"]) consumables[id] = Math.max(30, (consumables[id] ?? 0) + 25);
}

function repairPlayer(player: Player) {
  if (player.godMode && !inTestMode()) endTestMode(player);
  player.level = Math.max(1, player.level);
  if (!G._visitCounted) player.stats.visits++;
  G._visitCounted = true;

  const { maxHp, maxMp } = G.calcStats(player);
  player.hp = clamp(player.hp || maxHp, 1, maxHp);
  player.mp = clamp(player.mp || maxMp, 1, maxMp);
}

/** Testers reach any state of the game on a local host; elsewhere it must not stay. */
export function inTestMode() {
  return /^(localhost|127\.0\.0\.1)$/i.test(location.hostname) && asksForTest(location.search);
}

/** A hero that was raised for a test goes back to the start; a real one only loses the flag. */
function endTestMode(player: Player) {
  player.godMode = false;
  if (player.level !== TEST_LEVEL || player.stats.kills >= 50) return;
  const { classId } = player;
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
    const name = (blessing.name || blessing.id)!;
    if ((blessing.until && blessing.until <= Date.now()) || known.has(name)) return false;
    known.add(name);
    return true;
  });
}

function migrateRunes() {
  const { runes } = G.state;
  for (const [key, count] of Object.entries(runes)) {
    if (key.includes(":")) continue;
    add(runes, `${key}:1`, count);
    delete runes[key];
  }
}
