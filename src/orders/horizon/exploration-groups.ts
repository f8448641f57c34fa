/** Every day a group of monsters roams each area of the world, for all players at the same place. */

import { chance, hash, pick, type Random, randInt, rng } from "../../basics/chance";
import { clamp, round } from "../../basics/numbers";
import { distM, METRES_PER_DEGREE, type Position, radians } from "../../basics/places";
import type { MapEntity } from "../../bestiary/map-entity";
import type { MonsterRoll } from "../../bestiary/spawn-roll";
import { PRINCES } from "../../data/hell-chasms";
import { G, provide } from "../../registry";
import { note, reward } from "./standing";
import { walkerTier } from "./sworn-shades";

declare module "../../registry" {
  interface Traveler {
    /** The groups of a day in the nine areas around a position, the nearest first. */
    nearbyExplorationNodes(day: string, pos?: Position): ExplorationNode[];
    /** Today's groups near a position that were not beaten yet, as sites of the map. */
    worldEntitiesAround(pos: Position): MapEntity[];
    /** Pays for a group that was beaten, once a day. */
    markExplorationCleared(key: string, areaName: string, packN?: number): void;
  }
}

declare module "../../bestiary/map-entity" {
  interface MapEntity {
    /** An exploration group: it stands where it stands. */
    isExploreGroup?: boolean;
    packN?: number;
    expNodeKey?: string;
    expAreaName?: string;
  }
}

export interface ExplorationNode extends Pick<MonsterRoll, "mid" | "level" | "tier" | "rank"> {
  /** The day and the area. */
  key: string;
  cx: number;
  cy: number;
  areaName: string;
  lat: number;
  lng: number;
  /** From the hero, in metres. */
  dist: number;
  /** Where it lies on a map with the north above: from the east clockwise, in radians and in degrees. */
  rad: number;
  deg: number;
  /** The same as a point of the compass. */
  dir: string;
  inRange: boolean;
  /** How many they are. */
  packN: number;
  /** Who leads it. */
  name: string;
  sprite: string;
  imgSrc: string;
  ent: MonsterRoll;
}

/** The size of an area, in degrees. */
const AREA_LAT = 0.0022;
const AREA_LNG = 0.0034;
const EXP_PFX = [..."East West North South Old New Outer Upper Lower".split(" ")];
const EXP_ROOT = [
  ..."Ashvale Miregate Thornwood Ironwatch Duskmarsh Cairnhill".split(" "),
  ..."Frosthollow Oakhaven Steppe Dale Crossing Hold".split(" "),
];
const COMPASS_DIRS = [..."N NE E SE S SW W NW".split(" ")];
const SIGHT_M = 650;

export function install() {
  provide(G.traveler, { nearbyExplorationNodes, worldEntitiesAround, markExplorationCleared });
}

function nearbyExplorationNodes(day: string, pos: Position = G.geo.pos ?? G.CONFIG.defaultPos) {
  const [cx, cy] = [Math.floor(pos[0] / AREA_LAT), Math.floor(pos[1] / AREA_LNG)];
  const around = [-1, 0, 1];
  return around
    .flatMap((dx) => around.map((dy) => groupIn(day, cx + dx, cy + dy, pos)))
    .sort((a, b) => a.dist - b.dist);
}

/** Up to the size of the group all players draw the same; who leads it depends on the hero and on the weather. */
function groupIn(day: string, cx: number, cy: number, pos: Position): ExplorationNode {
  const r = rng(hash("exp_grp", day, cx, cy));
  const areaName = `${pick(EXP_PFX, r)} ${pick(EXP_ROOT, r)}`;
  const lat = (cx + 0.2 + 0.6 * r()) * AREA_LAT;
  const lng = (cy + 0.2 + 0.6 * r()) * AREA_LNG;
  const shift = chance(0.25, r) ? -1 : chance(0.35, r) ? 1 : 0;
  const level = Math.max(1, G.state.player.level + 12 * shift + randInt(-3, 3, r));
  const packN = randInt(2, 5, r);
  const ent = leader(level, clamp(walkerTier() + shift, 1, 10), r);
  const key = `${day}:${cx}:${cy}`;
  return { key, cx, cy, areaName, lat, lng, ...wayTo(pos, lat, lng), packN, ...shown(ent), ent };
}

function leader(level: number, tier: number, r: Random): MonsterRoll {
  const roll = G.rollMonster(r, level, tier, "normal");
  if (roll.rank === "normal" && !PRINCES.includes(roll.mid)) return roll;
  return { mid: "goblin", level, tier, rank: "normal", variant: null, element: "physical" };
}

function shown(ent: MonsterRoll) {
  const { mid, level, tier, rank } = ent;
  const sprite = G.monsterDef(mid)?.sprite ?? mid;
  return { mid, level, tier, rank, name: G.monsterName(ent), sprite, imgSrc: G.spriteUrl(sprite) };
}

function wayTo(pos: Position, lat: number, lng: number) {
  const north = (lat - pos[0]) * METRES_PER_DEGREE;
  const east = (lng - pos[1]) * METRES_PER_DEGREE * (Math.cos(radians(pos[0])) || 1);
  const degrees = (angle: number) => (angle * 180) / Math.PI;
  const rad = Math.atan2(-north, east);
  const bearing = (degrees(Math.atan2(east, north)) + 360) % 360;
  const dist = round(distM(pos, [lat, lng]));
  return {
    dist,
    rad,
    deg: round(degrees(rad)),
    inRange: dist <= G.CONFIG.interactRange,
    dir: COMPASS_DIRS[round(bearing / 45) % 8],
  };
}

/** The groups that were beaten today, by their keys. */
export function clearedGroups() {
  const order = G.traveler.state();
  if (order.explored?.day !== order.day) order.explored = { day: order.day, cleared: {} };
  return order.explored.cleared;
}

function worldEntitiesAround(pos: Position) {
  const cleared = clearedGroups();
  return G.traveler
    .nearbyExplorationNodes(G.state.traveler.day, pos)
    .filter(({ key, dist }) => !cleared[key] && dist <= SIGHT_M)
    .map(siteOf);
}

export function siteOf({ key, areaName, lat, lng, packN, ent }: ExplorationNode): MapEntity {
  const pos: Position = [lat, lng];
  return {
    id: siteId(key),
    type: "monster",
    pos,
    _origPos: pos,
    ...ent,
    isExploreGroup: true,
    packN,
    expNodeKey: key,
    expAreaName: areaName,
  };
}

const siteId = (key: string) => `expgrp:${key}`;

function markExplorationCleared(key: string, areaName: string, packN = 2) {
  const cleared = clearedGroups();
  if (cleared[key]) return; // on another device, while this fight went on
  cleared[key] = true;
  const aspects = chance(0.35) ? 1 : 0;
  reward({ proofsDist: 3, guildXp: 6, aspects }, `horizon group ${key}`);
  countGroup();
  const imprint = aspects ? ", +1 Monster Aspect" : "";
  note(`Defeated Group of ${packN} in ${areaName}: +3 Stride Seals${imprint}`);
  G.map.removeEnt(siteId(key));
  G.save();
}

/** Every fifth one pays more. */
function countGroup() {
  const { stats } = G.state.player;
  const groups = (stats.groups ?? 0) + 1;
  stats.groups = groups;
  if (groups % 5) return;
  const bonus = 10 * walkerTier();
  G.gain({ orns: bonus, consumables: { lure: 1 } }, `${groups} exploration groups`);
  G.toast(`Explorer milestone: ${groups} groups defeated! +${bonus} Gnosis, +1 Siren Censer`, "good");
}
