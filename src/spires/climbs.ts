/**
 * Climbs. Each spire has one at a time: it is begun, left and taken up again on the same floor with the same things
 * done, and ends when the hero goes, falls or beats the Titan.
 */

import { randInt } from "../basics/chance";
import { own } from "../basics/own-rows";
import type { TowerDef } from "../data/spires";
import { G, provide } from "../registry";
import type { Building, SpireRun } from "../save/save-record";
import { buildingOf } from "../town/town-record";
import type { Cell } from "./floor/cells";

declare module "../registry" {
  interface Tower {
    /** The climb that was last on the page; it stays while one of its fights goes on. */
    run: SpireRun | null;
    /** Makes the record fit for a climb. */
    init(): void;
    /** The spire of an id, also of an old one; the first when there is none of that name. */
    resolveTower(id?: string): TowerDef;
    /** Begins a climb. A wild spire costs a key, a spire of one's own is free. */
    startRun(towerId?: string, options?: WhichSpire): void;
  }
}

declare module "../save/save-record" {
  interface SpireRun {
    /** The spire's id, or "own_" and the id of the building. */
    key: string;
    towerId: string;
    /** The building of a spire of one's own. */
    own: string | null;
    floor: number;
    /** The summit. */
    maxFloor: number;
    /** All its floors come from it. */
    seed: number;
    /** Shards at risk. */
    unbankedShards: number;
    buffs: RunBoon[];
    /** His cell, and the floor on which it lies; none where he has just arrived. */
    hero: Cell | null;
    heroFloor: number;
    fs: SpireFloorState;
    stats: { chests: number; kills: number; puzzles: number };
    startedAt: number;
    /** The floor is new to the hero. */
    pendingSummary: boolean;
    /** The Titan has fallen. */
    summit?: boolean;
  }
}

interface RunBoon {
  id: string;
  stat: string;
  /** A share: 0.07 is +7 %. */
  val: number;
}

type Marks = Record<string, true>;

/** What was done on the present floor, by the ids of its things, rooms and cells. */
interface SpireFloorState {
  cleared: Marks;
  open: Marks;
  looted: Marks;
  used: Marks;
  trap: Marks;
  seen: Marks;
}

export interface WhichSpire {
  /** A spire of the hero's own. */
  own?: Building;
}

export function install() {
  provide(G.tower, { run: null, init, resolveTower, startRun });
}

/** Only a record that was put together by hand lacks any of it. */
function init() {
  const { state } = G;
  if (!state?.player) return;
  state.towerKeys ??= 5;
  state.towerShards ??= 0;
  state.towerRuns ??= {};
  state.towerBestFloors ??= {};
  state.towerCores ??= {};
  state.towerPlanes ??= 0;
}

function resolveTower(id = "") {
  return own(G.TOWERS, id) ?? G.TOWERS.spire_dawn;
}

export function keyOf({ id }: TowerDef, { own }: WhichSpire) {
  return own ? `own_${own.id}` : id;
}

export function heightOf({ own }: WhichSpire) {
  const { MAX_FLOOR, OWN_BASE_FLOORS } = G.TOWER_CFG;
  return own ? (buildingOf(own.id) ?? own).floors || OWN_BASE_FLOORS : MAX_FLOOR;
}

/** The climb as the record has it now; nothing when it is over, here or on another device. */
export function kept({ key, startedAt }: SpireRun) {
  const run = own(G.state.towerRuns, key);
  return run?.startedAt === startedAt ? run : undefined;
}

/** The climb on the page, as long as it goes on. */
export function climbing() {
  return G.tower.run ? kept(G.tower.run) : undefined;
}

export const isSummit = ({ floor, maxFloor }: SpireRun) => floor >= maxFloor;

const untouched = (): SpireFloorState => ({
  cleared: {},
  open: {},
  looted: {},
  used: {},
  trap: {},
  seen: {},
});

function startRun(towerId?: string, options: WhichSpire = {}) {
  G.tower.init();
  const spire = G.tower.resolveTower(towerId);
  if (!options.own && !G.pay({ towerKeys: 1 })) {
    G.toast("You need at least 1 Spire Key to ascend the Spire!", "warn");
    G.tower.buyKeysModal(spire.id);
    return;
  }
  const key = keyOf(spire, options);
  const run: SpireRun = {
    key,
    towerId: spire.id,
    own: options.own?.id ?? null,
    floor: 1,
    maxFloor: heightOf(options),
    seed: randInt(0, 999_999_999),
    unbankedShards: 0,
    buffs: [],
    hero: null,
    heroFloor: 0,
    fs: untouched(),
    stats: { chests: 0, kills: 0, puzzles: 0 },
    startedAt: Date.now(),
    pendingSummary: true,
  };
  G.state.towerRuns[key] = run;
  countFloor(run);
  G.save();
  const paid = options.own ? `Entering your ${spire.name}!` : `Entering ${spire.name}! Consumed 1 Spire Key.`;
  G.toast(paid, "good");
  G.ui.closePopup();
  G.tower.openFloor(run, true);
}

/** The highest floor stays known when the climb is over. */
export function countFloor({ key }: SpireRun, floor = 1) {
  const { towerBestFloors } = G.state;
  towerBestFloors[key] = Math.max(own(towerBestFloors, key) ?? 0, floor);
}

export function riseOneFloor(run: SpireRun) {
  Object.assign(run, { floor: run.floor + 1, hero: null, pendingSummary: true, fs: untouched() });
  countFloor(run, run.floor);
}

/** The climb is over: it pays once, also when two devices have both seen its end. */
export function endClimb({ key, startedAt }: SpireRun, towerShards = 0) {
  if (towerShards) G.gain({ towerShards }, `climb ${startedAt}`);
  delete G.state.towerRuns[key];
  G.tower._cache = null;
}
