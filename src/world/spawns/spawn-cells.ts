/**
 * What stands in a cell of the map for a while: seeded by place and time, the same for every player. Only
 * the monsters follow the level of the hero who looks.
 */
import { hash, pick, type Random, rng, weighted } from "../../basics/chance";
import { fixed, round } from "../../basics/numbers";
import type { Position } from "../../basics/places";
import { MINUTE } from "../../basics/time";
import type { MapEntity } from "../../bestiary/map-entity";
import { G, provide } from "../../registry";
import { type Cell, cellOf, type Grid, spotIn } from "./seeded-grid";

declare module "../../registry" {
  interface Registry {
    TOWN_A: string[];
    TOWN_B: string[];
    townName(r: Random): string;
  }
  interface World {
    /** The number of the present time slot of so many minutes. */
    slot(minutes: number): number;
    /** The present slot of monsters. */
    slotKey(): string;
    cellOf(pos: Position): Cell;
    /** A drawn position inside the cell. */
    cellPos(cx: number, cy: number, r: Random): Position;
    /** Everything that stands in a cell for a while, as records of the caller's own. */
    genCell(cx: number, cy: number): MapEntity[];
    /** Only what is seen from afar: the boss and the raid of the cell. */
    genOuterCell(cx: number, cy: number): MapEntity[];
    _cellCache: Map<string, MapEntity[]>;
  }
}

// biome-ignore format: one list a line
const TOWN_A = ["Silver", "Golden", "Old", "Misty", "Wolf", "Oak", "Crystal", "Dragon", "Quiet", "Storm", "Bright", "Raven", "Ember", "Frost", "Moss", "Thorn"];
// biome-ignore format: one list a line
const TOWN_B = ["hold", "ford", "vale", "watch", "stone", "wood", "haven", "keep", "reach", "mill", "grove", "gate", "brook", "fall"];

const MONSTERS_IN_CELL = [
  { w: 2, n: 0 },
  { w: 4, n: 1 },
  { w: 5, n: 2 },
  { w: 3, n: 3 },
  { w: 1, n: 4 },
];

const BOSS = { minutes: 30, chance: 0.032 };
const RAID = { minutes: 180, chance: 0.008 };
const SHRINE = { minutes: 60, chance: 0.03 };
const TOWN_CHANCE = 0.012;

/** A cell is so much wider, in degrees, than it is high. */
export const CELL_WIDTH = 1.6;
const KEPT_CELLS = 400;

export function install() {
  provide(G, { TOWN_A: [...TOWN_A], TOWN_B: [...TOWN_B], townName });
  provide(G.world, { slot, slotKey, genCell, genOuterCell, _cellCache: new Map() });
  provide(G.world, {
    cellOf: (pos) => cellOf(spawnGrid(), pos),
    cellPos: (cx, cy, r) => spotIn(spawnGrid(), [cx, cy], r),
  });
}

function slot(minutes: number) {
  return Math.floor(Date.now() / (minutes * MINUTE));
}

function slotKey() {
  return String(G.world.slot(G.CONFIG.monsterSlotMin));
}

export function spawnGrid(): Grid {
  const { cellSize } = G.CONFIG;
  return { height: cellSize, width: cellSize * CELL_WIDTH, margin: 0.08 };
}

function genCell(cx: number, cy: number) {
  const many = fixed(Math.max(0.4, 1 + moreEncounters()), 2);
  const power = fixed(G.boost("mpow"), 2);
  const slots = [G.CONFIG.monsterSlotMin, BOSS.minutes, RAID.minutes, SHRINE.minutes].map(G.world.slot);
  const key = ["I", cx, cy, ...slots, G.state.player.level, many, power].join(":");
  return remembered(key, () => [
    ...monsters(cx, cy, many),
    ...boss(cx, cy),
    ...raid(cx, cy),
    ...town(cx, cy),
    ...shrine(cx, cy),
  ]);
}

function genOuterCell(cx: number, cy: number) {
  const slots = [BOSS.minutes, RAID.minutes].map(G.world.slot);
  const key = ["O", cx, cy, ...slots, G.state.player.level].join(":");
  return remembered(key, () => [...boss(cx, cy), ...raid(cx, cy)]);
}

/** What makes monsters more frequent, as a share. */
export function moreEncounters() {
  const { enc: blessed = 0 } = G.activeBuffs();
  return G.boost("enc") + blessed + G.gearBonus().encounters + (G.worldHunts.candleActive("fallen") ? 1 : 0);
}

function remembered(key: string, make: () => MapEntity[]) {
  const cache = G.world._cellCache;
  let sites = cache.get(key);
  if (!sites) {
    sites = make();
    if (cache.size > KEPT_CELLS) cache.clear();
    cache.set(key, sites);
  }
  return sites.map((site) => ({ ...site }));
}

// In all that follows the order of the draws is part of the world.

function monsters(cx: number, cy: number, many: number) {
  const time = G.world.slot(G.CONFIG.monsterSlotMin);
  const r = rng(hash("m", cx, cy, time));
  const { level } = G.state.player;
  const count = round(weighted(MONSTERS_IN_CELL, r).n * many);
  return Array.from({ length: count }, (_, i): MapEntity => {
    const roll = G.rollMonster(r, level, G.tierForLevel(level));
    return { id: `m:${cx}:${cy}:${time}:${i}`, type: "monster", ...roll, pos: G.world.cellPos(cx, cy, r) };
  });
}

function boss(cx: number, cy: number): MapEntity[] {
  const time = G.world.slot(BOSS.minutes);
  const r = rng(hash("b", cx, cy, time));
  if (r() >= BOSS.chance) return [];
  const { level } = G.state.player;
  const roll = G.rollMonster(r, level, 10, "boss", undefined, { anyLevel: true, playerLevel: level });
  return [{ id: `b:${cx}:${cy}:${time}`, type: "monster", ...roll, pos: G.world.cellPos(cx, cy, r) }];
}

function raid(cx: number, cy: number): MapEntity[] {
  const time = G.world.slot(RAID.minutes);
  const r = rng(hash("r", cx, cy, time));
  if (r() >= RAID.chance) return [];
  const roll = G.rollMonster(r, G.state.player.level + 8, 10, "raid", undefined, { anyLevel: true });
  return [{ id: `r:${cx}:${cy}:${time}`, type: "raid", ...roll, pos: G.world.cellPos(cx, cy, r) }];
}

function town(cx: number, cy: number): MapEntity[] {
  const seed = hash("t", cx, cy);
  const r = rng(seed);
  if (r() >= TOWN_CHANCE) return [];
  const pos = G.world.cellPos(cx, cy, r);
  return [{ id: `t:${cx}:${cy}`, type: "town", pos, name: G.townName(r), seed }];
}

function shrine(cx: number, cy: number): MapEntity[] {
  const time = G.world.slot(SHRINE.minutes);
  const r = rng(hash("s", cx, cy, time));
  if (r() >= SHRINE.chance) return [];
  const { id, filter } = pick(G.SHRINES, r);
  const pos = G.world.cellPos(cx, cy, r);
  return [{ id: `s:${cx}:${cy}:${time}`, type: "shrine", pos, shrine: id, filter }];
}

function townName(r: Random) {
  return pick(G.TOWN_A, r) + pick(G.TOWN_B, r);
}
