/**
 * The game's one registry. Every module puts its operations, tables and state on `G` in its `install()`
 * and describes them by extending these interfaces; everybody calls them through `G`, so that the
 * outermost layer answers.
 */
export interface Registry extends SubObjects {
  /** Ends with this game: every listener on the page takes it. */
  signal: AbortSignal;
}

type SubObjects = ReturnType<typeof subObjects>;

/** Empty here, so that modules can add to them in any order; the modules that do describe them. */
const subObjects = () => ({
  arena: {} as Arena,
  auth: {} as Auth,
  battle: {} as Battle,
  /** The Grand Crucible. */
  coliseum: {} as Coliseum,
  /** Companion spirits, and the badges of the hero. */
  companions: {} as Companions,
  /** The catacombs, seen through the hero's eyes. */
  crawl: {} as Crawl,
  /** The boards: dungeons that are walked, seen from above. */
  dgx: {} as Dgx,
  dungeon: {} as Dungeon,
  events: {} as Events,
  fx: {} as Fx,
  geo: {} as Geo,
  /** The ten Orders of the world, in which the hero rises by what he does. */
  guilds: {} as Guilds,
  main: {} as Main,
  map: {} as MapView,
  /** Memory hunts. */
  memories: {} as Memories,
  music: {} as Music,
  net: {} as Net,
  /** Battles that players of one browser fight together. */
  netBattle: {} as NetBattle,
  /** The other players of this browser, on the map and in a spire. */
  netMap: {} as NetMap,
  netTower: {} as NetTower,
  /** What opens a screen, by its name. */
  screens: {} as Screens,
  /** The Strongholds. */
  settle: {} as Settle,
  /** The friends and the party on other phones. */
  social: {} as Social,
  tower: {} as Tower,
  /** What the hero builds at his own spires. */
  towerBuild: {} as TowerBuild,
  town: {} as Town,
  /** The Order of the Horizon, in which the hero rises by walking. */
  traveler: {} as Traveler,
  ui: {} as Ui,
  world: {} as World,
  worldHunts: {} as WorldHunts,
});

export const G = {} as Registry;

let life = new AbortController();
openRegistry();

/** Empties the registry for a new game: the same object, since the page and the host app hold on to it. */
export function openRegistry() {
  life.abort();
  life = new AbortController();
  for (const key of Object.keys(G)) delete G[key as keyof Registry];
  Object.assign(G, subObjects(), { signal: life.signal });
  Object.assign(globalThis, { G });
}

/** What joins the game, in this order, by the names under which the table of the layers knows it. */
export type Steps = Record<string, () => void>;

/** Puts operations, tables and state on the registry or one of its sub-objects. */
export function provide<T extends object>(owner: T, share: Partial<NoInfer<T>>) {
  Object.assign(owner, share);
}

/** By the outermost operation: how many of them lie around the first. */
const layers = new WeakMap<object, number>();

/**
 * Puts a layer around an operation. `wrap` receives the earlier operation and returns the one in force;
 * it hands on every argument.
 */
export function layer<T extends object, K extends keyof T>(
  owner: T,
  name: K,
  wrap: (earlier: NonNullable<T[K]>) => NonNullable<T[K]>,
) {
  const earlier = owner[name];
  if (!earlier) throw new Error(`layer: there is no operation "${String(name)}" yet`);
  owner[name] = wrap(earlier);
  layers.set(owner[name] as object, (layersAround(earlier) ?? 0) + 1);
}

/** Puts another operation in the place of one and of all that lies around it. */
export function replace<T extends object, K extends keyof T>(
  owner: T,
  name: K,
  operation: NonNullable<T[K]>,
) {
  if (!owner[name]) throw new Error(`replace: there is no operation "${String(name)}" yet`);
  owner[name] = operation;
  layers.set(operation, 0);
}

/** How many layers lie around an operation that was layered or replaced. */
export function layersAround(operation: unknown) {
  return layers.get(operation as object);
}
