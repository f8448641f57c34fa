/** The origin town: its record, its buildings, and where it stands. */

import { add, own } from "../basics/own-rows";
import { h } from "../basics/page-elements";
import { distM, type Position } from "../basics/places";
import { G, provide } from "../registry";
import type { Building, SaveState } from "../save/save-record";
import { called } from "../ui/parts";
import { here } from "../world/position-engine";

declare module "../registry" {
  interface Registry {
    /** Metres around the town's centre within which its buildings stand. */
    ORIGIN_RADIUS_M: number;
    getOriginCenter(): Position;
  }
  interface Town {
    /** Prepares and repairs the records of the town. */
    init(): void;
    /** The record of the town, prepared. */
    getState(): OriginTown;
    /** The gold in the Keep's vault. */
    vault(): number;
    /** Moves the whole town, by default to the hero. */
    relocateOriginTown(target?: Position | null): void;
  }
}

declare module "../save/save-record" {
  interface SaveState {
    originTown?: OriginTown;
    /** The vault, as older versions have kept it. */
    keepGold?: number;
    /** Houses that are open although they stand nowhere on the map. */
    _townKeep?: Building;
    _townBestiary?: Building;
    _fortressAlch?: Building;
    _castleDemonforge?: Building;
  }
  interface Player {
    vaultGold?: number;
  }
  interface Building {
    /** It stands nowhere on the map. */
    virtual?: boolean;
    /** When the town was founded with it. */
    born?: number;
  }
}

export interface OriginTown {
  name?: string;
  /** As high as its Town Hall. */
  level?: number;
  /** Its centre. */
  lat?: number;
  lng?: number;
  /** The centre was fixed, by the Keep or by a relocation. */
  established?: boolean;
  lastMoved?: number;
  /** From when on taxes are due. */
  lastTax?: number;
  /** In percent. */
  morale?: number;
  /** The day of the last festival. */
  moraleDay?: string;
}

declare module "../bag/purse" {
  interface Amounts {
    /** Gold in the Keep's vault. */
    vaultGold?: number;
  }
}

/** The keys of the houses that stand nowhere, by type, with their ids. */
const INDOORS = {
  b_keep: ["_townKeep", "b_keep_town"],
  b_bestiary: ["_townBestiary", "b_bestiary_town"],
  b_alchemist: ["_fortressAlch", "b_alchemist_fort"],
  b_demonforge: ["_castleDemonforge", "b_demonforge_castle"],
} as const satisfies Record<string, [keyof SaveState, string]>;

/** What a settler brings along. */
const FIRST_MATERIALS = { ore: 10, crystal: 2, wood: 10, stone: 10, hide: 5 };

export function install() {
  G.ORIGIN_RADIUS_M = 150;
  G.KEEPERS.vaultGold = ({ player }) => player;
  provide(G, { getOriginCenter });
  provide(G.town, { init, getState, vault, relocateOriginTown });
}

/** As the player has called it. */
export function townName(unnamed = "Origin Town") {
  const name = G.state.originTown?.name;
  return name ? called(name) : h("span", {}, unnamed);
}

/** "Ariston's Haven Blacksmith" */
export function ofTown(house: string) {
  const name = G.state.originTown?.name;
  return [name && [called(name), " "], house];
}

export const keepOfTown = () => G.state.buildings.find(({ type }) => type === "b_keep");

/** A building by its id, as the record has it now: at home, in a visited town, or indoors. */
export function buildingOf(wanted?: string): Building | undefined {
  const { buildings, visitingTown } = G.state;
  const indoors = Object.values(INDOORS).flatMap(([key]) => G.state[key] ?? []);
  return [...buildings, ...(visitingTown?.buildings ?? []), ...indoors].find(({ id }) => id === wanted);
}

export const isOwn = ({ id, virtual }: Building) =>
  !!virtual || G.state.buildings.some((building) => building.id === id);

/** The house of a type that is open without standing anywhere; it is made when it is first entered. */
export function indoors(type: string): Building | undefined {
  const [key, id] = own(INDOORS, type) ?? [];
  if (key && id) return (G.state[key] ??= { id, type, level: 1, pos: G.getOriginCenter(), virtual: true });
}

function getState() {
  G.town.init();
  return G.state.originTown!;
}

function init() {
  if (!G.state) return;
  const { state } = G;
  const [lat, lng] = here();
  const name = `${state.player.name || "Halvenir"}'s Haven`;
  state.originTown ??= { name, level: 1, lat, lng, lastTax: Date.now() };
  state.buildings = soundBuildings(state.buildings ?? []);
  state.followers ??= [];
  state.consumables ??= {};
  const keep = keepOfTown();
  if (keep?.pos && !state.originTown.established) settleAt(keep.pos);
  const { activeFollower, followers } = state;
  if (activeFollower && !followers.includes(activeFollower)) followers.push(activeFollower);
  state.mats = { ...FIRST_MATERIALS, ...state.mats };
}

/** Buildings that the game knows, that the hero can have, and no more of a kind than there may be. */
function soundBuildings(buildings: Building[]) {
  const built: Record<string, number> = {};
  return buildings.filter((building) => {
    const row = G.bldgDef(building.type);
    if (!row || (row.minLevel ?? 1) > G.state.player.level) return false;
    building.level ??= 1;
    add(built, building.type);
    return built[building.type] <= (row.max ?? Number.POSITIVE_INFINITY);
  });
}

/** From now on this is the centre of the town. */
export function settleAt([lat, lng]: Position) {
  Object.assign((G.state.originTown ??= {}), { lat, lng, established: true });
}

function getOriginCenter(): Position {
  const { originTown } = G.state;
  const { lat, lng, established } = originTown ?? {};
  if (established && lat != null && lng != null) return [lat, lng];
  const keep = keepOfTown()?.pos;
  if (keep) settleAt(keep);
  return keep ? [...keep] : here();
}

function vault() {
  const { state } = G;
  const { player } = state;
  if (state.keepGold) {
    player.vaultGold = (player.vaultGold ?? 0) + state.keepGold;
    state.keepGold = 0;
  }
  return player.vaultGold ?? 0;
}

function relocateOriginTown(target: Position | null | undefined = G.geo.pos) {
  G.town.init();
  if (!keepOfTown()) return G.toast("Build The Keep first to establish your Origin Town!", "bad");
  if (G.state.visitingTown)
    return G.toast("You are only a guest here. Return to your own town first.", "bad");
  if (!target?.every(Number.isFinite)) return G.toast("Current GPS position is not available.", "bad");
  const old = G.getOriginCenter();
  const centre: Position = [target[0], target[1]];
  const moved = G.state.buildings.filter(({ pos }) => pos);
  for (const building of moved) {
    building.pos = within(centre, [
      building.pos[0] + centre[0] - old[0],
      building.pos[1] + centre[1] - old[1],
    ]);
  }
  settleAt(centre);
  G.state.originTown!.lastMoved = Date.now();
  townChanged();
  G.ui.rerender();
  G.toast(
    `🏰 Origin Town moved to your current location! All ${moved.length} building(s) migrated in their exact layout.`,
    "good",
  );
}

/** Who would stand on the rim or beyond is pulled inside, on the same line. */
function within(centre: Position, pos: Position): Position {
  const way = distM(centre, pos);
  if (way <= G.ORIGIN_RADIUS_M - 8) return pos;
  const share = (G.ORIGIN_RADIUS_M - 12) / way;
  return [centre[0] + (pos[0] - centre[0]) * share, centre[1] + (pos[1] - centre[1]) * share];
}

/** Saves, and builds the markers of all buildings anew. */
export function townChanged() {
  for (const [id, { marker, ent }] of G.map.markers) {
    if (ent.type !== "building") continue;
    marker.remove();
    G.map.markers.delete(id);
  }
  G.save();
  G.map.refreshSpawns(true);
  G.ui.updateHud();
}
