/**
 * Makes a floor from the seed of its climb: always the same one. Whatever draws does so in a fixed order.
 */

import { chance, hash, pick, randInt, rng, shuffled, weighted } from "../../basics/chance";
import { entriesOf, keysOf } from "../../basics/own-rows";
import type { Archetype, TowerDef } from "../../data/spires";
import { G } from "../../registry";
import { decorate } from "./decor";
import type { Draft } from "./draft";
import type { SpireEdge, SpireFloorMap, SpireRoom } from "./floor-map";
import { populate } from "./population";
import { byDistance, isHeart, joinRooms, layRooms, measureWays, runCorridor } from "./rooms";

/**
 * Builds a complete floor map from tower, floor number, seed and summit. Rooms and corridors are
 * carved into the grid first, then rooms get their roles, then doors are chosen from those roles,
 * and populate and decorate fill in the rest through the shared Draft. The steps draw from a
 * single generator, so adding, dropping or moving one draw changes everything after it, and a
 * climb already begun would find another floor under the same seed.
 */
declare module "../../registry" {
  interface Registry {
    towerGen: {
      /** `maxFloor` is the summit of the climb; a spire of one's `own` gives fewer shards, and is the same else. */
      build(towerId: string, floor: number, seed: number, maxFloor: number, own?: boolean): SpireFloorMap;
    };
  }
}

/**
 * In cells between room centres, and both directions must be below it: 5 across and 5 down is too
 * close, 6 across and 0 down is not.
 */
const CLOSE_STAIRS = 6;

export function install() {
  G.towerGen = { build };
}

function build(towerId: string, floor: number, seed: number, maxFloor: number, own = false): SpireFloorMap {
  const spire = G.TOWERS[towerId];
  const { COLS: cols, ROWS: rows, OWN_SHARD_MUL } = G.TOWER_CFG;
  const generatorOf = (floor: number) => rng(hash("tfloor", seed, towerId, floor));
  const r = generatorOf(floor);
  let below: Archetype | undefined;
  // A plan depends on the one below, so the chain is replayed from floor 1. For floor 3 it draws
  // plan 1, then plan 2 without plan 1, and then plan 3 without plan 2. This works only while the
  // plan is the first draw of each floor's generator.
  for (let lower = 1; lower < floor; lower++) below = drawPlan(spire, generatorOf(lower), below);
  const arch = drawPlan(spire, r, below);

  const map: SpireFloorMap = {
    towerId,
    floor,
    arch,
    archName: G.TOWER_ARCH_NAMES[arch],
    cols,
    rows,
    grid: new Uint8Array(cols * rows),
    isSummit: floor >= maxFloor,
    rooms: layRooms(arch, cols, r),
    edges: [],
    ents: [],
    entry: { x: 0, y: 0 },
    decor: {
      torches: [],
      fres: [],
      props: [],
      haz: [],
      pillars: [],
      arches: [],
      alcoves: [],
      carpets: [],
      sigils: [],
      traps: [],
    },
  };
  // The grid starts as zeros, which is wall, so only what is carved can be walked.
  for (const { x0, y0, x1, y1 } of map.rooms) carve(map, x0, y0, x1, y1);
  map.edges = joinRooms(arch, map.rooms, r);
  const entry = lowestRoom(map.rooms, cols / 2);
  measureWays(map.rooms, map.edges, entry);
  for (const edge of map.edges) {
    runCorridor(edge, map.rooms, r);
    const { c, g0, g1 } = edge;
    // Corridors are three cells wide. With c = 10, g0 = 4 and g1 = 7, one that runs east to west
    // covers columns 4 to 7 in rows 9 to 11.
    if (edge.dir === "ew") carve(map, g0, c - 1, g1, c + 1);
    else carve(map, c - 1, g0, c + 1, g1);
  }

  const draft: Draft = {
    map,
    spire,
    r,
    share: own ? OWN_SHARD_MUL : 1,
    stairs: [],
    reserved: new Set(),
    things: [],
    open: map.rooms.filter((room) => room !== entry && !isHeart(arch, room)),
  };
  entry.role = "entry";
  giveRoles(draft);
  // Names and doors both read the roles, so they must come after giveRoles.
  for (const room of map.rooms) room.name = spire.rooms[room.role];
  for (const edge of map.edges) closeDoor(edge, draft);
  populate(draft, entry);
  decorate(draft);
  return map;
}

/** No floor has the plan of the one below it. */
function drawPlan({ archetypes }: TowerDef, r: Draft["r"], below?: Archetype) {
  // A tower needs at least two plans, or nothing is left to draw from on floor 2. On floor 1 none
  // is excluded.
  const plans = entriesOf(archetypes).map(([plan, w]) => ({ plan, w }));
  return weighted(
    plans.filter(({ plan }) => plan !== below),
    r,
  ).plan;
}

function carve({ grid, cols }: SpireFloorMap, x0: number, y0: number, x1: number, y1: number) {
  // Both corners belong to the area; fill stops before its end, hence the added 1.
  for (let y = y0; y <= y1; y++) grid.fill(G.TG.FLOOR, y * cols + x0, y * cols + x1 + 1);
}

/** The hero comes in from the south, near the middle. */
function lowestRoom(rooms: SpireRoom[], middle: number) {
  const aside = ({ cx }: SpireRoom) => Math.abs(cx - middle);
  return rooms.reduce((lowest, room) =>
    room.y1 > lowest.y1 || (room.y1 === lowest.y1 && aside(room) < aside(lowest)) ? room : lowest,
  );
}

/**
 * The order decides who wins: the Titan or the stairs take their rooms first, then vaults go to
 * halls with a single link. Rooms that are too near to chosen stairs are passed over, so there may
 * be fewer stairs than wanted.
 */
function giveRoles(draft: Draft) {
  const { map, r, open } = draft;
  if (map.isSummit) {
    open.reduce((farthest, room) => (room.dist > farthest.dist ? room : farthest)).role = "titan";
  } else {
    const wanted = randInt(2, 3, r);
    for (const room of byDistance(open, r)) {
      if (draft.stairs.length === wanted) break;
      const isClose = ({ cx, cy }: SpireRoom) =>
        Math.abs(cx - room.cx) < CLOSE_STAIRS && Math.abs(cy - room.cy) < CLOSE_STAIRS;
      if (draft.stairs.some(isClose)) continue;
      room.role = "stairs";
      draft.stairs.push(room);
    }
  }
  const links = ({ id }: SpireRoom) => map.edges.filter(({ a, b }) => a === id || b === id).length;
  const deadEnds = shuffled(
    open.filter((room) => room.role === "hall" && links(room) === 1),
    r,
  );
  for (const room of deadEnds.slice(0, randInt(1, 3, r))) room.role = "vault";
  // These rooms were kept out of open, so no stairs or Titan's room is overwritten here.
  for (const room of map.rooms) if (isHeart(map.arch, room)) room.role = "vault";
}

/**
 * A vault on either side outranks a Titan, and only doors with neither are left to chance. Room
 * ids serve as indexes into map.rooms, so the two must agree.
 */
function closeDoor(edge: SpireEdge, { map, r }: Draft) {
  const roles = [edge.a, edge.b].map((id) => map.rooms[id].role);
  const isVault = roles.includes("vault");
  edge.kind = isVault ? "puzzle" : roles.includes("titan") ? "guard" : drawDoor();
  if (edge.kind === "puzzle") edge.puzzle = pick(keysOf(G.TOWER_PUZZLES), r);
  edge.leads = isVault ? "vault" : map.rooms[edge.to].role;

  function drawDoor() {
    // A tree edge never draws a puzzle here; it gets one only by touching a vault. For the others,
    // 0.65 falls between 0.5 and 0.8 and gives a guard.
    if (edge.tree) return chance(0.62, r) ? "open" : "guard";
    const u = r();
    return u < 0.5 ? "puzzle" : u < 0.8 ? "guard" : "open";
  }
}
