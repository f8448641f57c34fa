/** Which sites are used up, and until when. */
import { wasGiven } from "../../bag/purse";
import { isOver } from "../../basics/time";
import type { MapEntity, SiteType } from "../../bestiary/map-entity";
import { G, provide } from "../../registry";

declare module "../../registry" {
  interface World {
    isUsed(id: string): boolean;
    /** Hides a site for so many milliseconds. */
    markUsed(id: string, ms: number): void;
    /** Ends a stored site for good. */
    consume(id: string): void;
    /** Forgets marks and stored sites whose time is over. */
    cleanup(): void;
  }
}

/** Finds that are taken once, and the names under which their content is. */
const FINDS: { [Type in SiteType]?: string } = { cache: "chest", node: "vein" };

/** No achievement asks for more visited cells. */
const KNOWN_CELLS = 2000;

/** As long as a marker takes to vanish. */
const VANISHED_MS = 420;

export function install() {
  provide(G.world, { isUsed, markUsed, consume, cleanup });
}

/** The hero's other devices come upon the same finds, perhaps under other ids. */
export function nameOfFind({ type, id, seed }: MapEntity) {
  return `${FINDS[type]} ${seed ?? id}`;
}

/** What one device has emptied is gone from all. */
export function isEmptied(site: MapEntity) {
  return site.type in FINDS && wasGiven(nameOfFind(site));
}

function isUsed(id: string) {
  const { used } = G.state.world;
  if (!Object.hasOwn(used, id)) return false;
  if (used[id] >= Date.now()) return true;
  delete used[id];
  return false;
}

function markUsed(id: string, ms: number) {
  const { world } = G.state;
  world.used[id] = Date.now() + ms;
  world.localPack = world.localPack?.filter((monster) => monster.id !== id);
  G.map.removeEnt(id);
  G.save();
  setTimeout(() => G.map.refreshSpawns(true), VANISHED_MS);
}

function consume(id: string) {
  const { persist } = G.state.world;
  if (Object.hasOwn(persist, id)) persist[id].done = true;
  G.map.removeEnt(id);
  G.save();
}

function cleanup() {
  const { used, cells, persist } = G.state.world;
  const now = Date.now();
  for (const id of Object.keys(used)) if (isOver(used[id], now)) delete used[id];
  // Where he has been he still knows, though there is something new to find.
  for (const cell of Object.keys(cells)) if (isOver(cells[cell], now)) cells[cell] = 0;
  for (const cell of Object.keys(cells).slice(0, -KNOWN_CELLS)) if (!cells[cell]) delete cells[cell];
  for (const { id, exp } of Object.values(persist)) if (exp !== undefined && exp < now) delete persist[id];
}
