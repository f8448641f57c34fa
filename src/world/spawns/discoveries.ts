/** What a hero discovers and the device remembers: finds of a cell for seven days, landmarks for their week. */
import { hash, pick, randInt, rng, weighted } from "../../basics/chance";
import type { Position } from "../../basics/places";
import { DAY } from "../../basics/time";
import type { MapEntity } from "../../bestiary/map-entity";
import { PRINCES } from "../../data/hell-chasms";
import { G, provide } from "../../registry";
import { type Cell, cellsAround, type Grid, spotIn } from "./seeded-grid";
import { CELL_WIDTH, spawnGrid } from "./spawn-cells";

declare module "../../registry" {
  interface Registry {
    WEEK_MS: number;
  }
  interface World {
    /** The height of a region with its landmarks, in degrees. */
    REGION: number;
    /** Looks for finds and landmarks around a position. */
    discover(pos: Position): void;
    /** Adds the landmarks around a position, and tells how many. */
    regional(pos: Position): number;
  }
}

declare module "../../save/save-record" {
  interface WorldMemory {
    /** Marks of purges that this record has had. */
    dgVer?: number;
    towerVer?: number;
    chasmVer?: number;
  }
}

const SPIRES = ["spire_dawn", "spire_tides", "spire_embers", "spire_order", "spire_twilight"];
const LANDMARK_LEVEL = 200;

export function install() {
  G.WEEK_MS = 7 * DAY;
  provide(G.world, { REGION: 0.024, discover, regional });
}

/** The number of the week: it begins on Thursdays, at midnight UTC. */
export function week() {
  return Math.floor(Date.now() / G.WEEK_MS);
}

function discover(pos: Position) {
  const { cells, persist } = G.state.world;
  const now = Date.now();
  let found = 0;
  for (const near of cellsAround(spawnGrid(), pos, G.CONFIG.viewCells)) {
    const cell = near.join(":");
    if (cells[cell] > now) continue;
    cells[cell] = now + G.WEEK_MS;
    for (const find of findsOf(near)) {
      const id = `p:${find.type}:${cell}:${week()}:${found++}`;
      persist[id] = { id, ...find, exp: now + G.WEEK_MS, born: now };
    }
  }
  purgeOldKinds();
  if (found + G.world.regional(pos) > 0) G.save();
}

type Find = Omit<MapEntity, "id">;

/** The order of the draws is part of the world: all four chances draw always, in this order. */
function findsOf([cx, cy]: Cell): Find[] {
  const r = rng(hash("p", cx, cy, week()));
  const seed = (tag: string) => hash(tag, `${cx}:${cy}`, week());
  const { level } = G.state.player;
  const finds: Find[] = [];
  const look = (chance: number, make: () => Omit<Find, "pos">) => {
    if (r() < chance) finds.push({ ...make(), pos: G.world.cellPos(cx, cy, r) });
  };
  look(0.05, () => ({
    type: "cache",
    sprite: "places/chest",
    glow: "#ffd36b",
    tier: G.tierForLevel(level),
    seed: seed("cache"),
  }));
  look(0.08, () => ({ ...node("ore", "#c9a46b", randInt(3, 6, r)), seed: seed("ore") }));
  look(0.025, () => ({ ...node("crystal", "#d78bff", randInt(1, 3, r)), seed: seed("crystal") }));
  look(0.025, () => {
    const kind = weighted(
      G.DUNGEON_TYPES.filter(({ minLevel }) => minLevel <= level),
      r,
    );
    return { type: "dungeon", dtype: kind.id, filter: kind.filter, level, seed: seed("d") };
  });
  return finds;
}

function node(kind: "ore" | "crystal", glow: string, left: number): Omit<Find, "pos"> {
  return { type: "node", node: kind, sprite: `items/${kind}`, glow, left };
}

/** Stored sites of earlier kinds would lead nowhere. */
function purgeOldKinds() {
  const { world } = G.state;
  purge("dgVer", 5, ({ id }) => id.includes(":v4_"));
  purge("towerVer", 3, ({ type }) => type === "tower");
  purge("chasmVer", 3, ({ type }) => type === "hell_chasm");

  function purge(
    mark: "dgVer" | "towerVer" | "chasmVer",
    version: number,
    isOld: (site: MapEntity) => boolean,
  ) {
    if (world[mark] === version) return;
    world[mark] = version;
    for (const site of Object.values(world.persist)) if (isOld(site)) delete world.persist[site.id];
  }
}

function regional(pos: Position) {
  const { REGION } = G.world;
  const { persist } = G.state.world;
  const now = Date.now();
  const strong = G.state.player.level >= LANDMARK_LEVEL;
  let added = 0;
  const add = (site: Omit<MapEntity, "exp" | "born" | "label">) => {
    if (!strong || Object.hasOwn(persist, site.id)) return;
    persist[site.id] = { ...site, exp: (week() + 1) * G.WEEK_MS, born: now, label: "" };
    added++;
  };
  const regions: Grid = { height: REGION, width: REGION * CELL_WIDTH, margin: 0.1 };
  for (const region of cellsAround(regions, pos, 1)) {
    const { spire, chasm } = landmarks(regions, region);
    const place = `R${region.join(":")}:${week()}`;
    if (spire.luck < 0.3) add({ id: `p:tower:${place}`, type: "tower", towerId: spire.kind, pos: spire.pos });
    if (chasm.luck < 0.08) {
      add({ id: `p:chasm:${place}`, type: "hell_chasm", mid: chasm.kind, pos: chasm.pos, level: 250 });
    }
  }
  return added;
}

/** Drawn in full for every hero, so that all who grow strong enough see the same ones. */
function landmarks(regions: Grid, region: Cell) {
  const r = rng(hash("region", ...region, week()));
  const landmark = (kinds: string[]) => ({
    luck: r(),
    pos: spotIn(regions, region, r),
    kind: pick(kinds, r),
  });
  return { spire: landmark(SPIRES), chasm: landmark(PRINCES) };
}
