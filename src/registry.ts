/**
 * The game's one registry. Every module puts its operations, tables and state on `G` in its `install()`
 * and describes them by extending these interfaces; everybody calls them through `G`, so that the
 * outermost layer answers.
 */
export interface Registry {
  /** Ends with this game: every listener on the page takes it. */
  signal: AbortSignal;
  arena: Arena;
  auth: Auth;
  battle: Battle;
  coliseum: Coliseum;
  companions: Companions;
  crawl: Crawl;
  dgx: Dgx;
  dungeon: Dungeon;
  events: Events;
  fx: Fx;
  geo: Geo;
  guilds: Guilds;
  main: Main;
  map: MapView;
  memories: Memories;
  music: Music;
  net: Net;
  netBattle: NetBattle;
  netMap: NetMap;
  netTower: NetTower;
  screens: Screens;
  social: Social;
  settle: Settle;
  tower: Tower;
  towerBuild: TowerBuild;
  town: Town;
  traveler: Traveler;
  ui: Ui;
  world: World;
  worldHunts: WorldHunts;
}

// The sub-objects: empty here, so that modules can add to them in any order.
export interface Arena {}
export interface Auth {}
export interface Battle {}
/** The Grand Crucible. */
export interface Coliseum {}
/** Companion spirits, and the badges of the hero. */
export interface Companions {}
/** The catacombs, seen through the hero's eyes. */
export interface Crawl {}
/** The boards: dungeons that are walked, seen from above. */
export interface Dgx {}
export interface Dungeon {}
export interface Events {}
export interface Fx {}
export interface Geo {}
/** The ten Orders of the world, in which the hero rises by what he does. */
export interface Guilds {}
export interface Main {}
export interface MapView {}
/** Memory hunts. */
export interface Memories {}
export interface Music {}
export interface Net {}
/** Battles that players of one browser fight together. */
export interface NetBattle {}
/** The other players of this browser, on the map and in a spire. */
export interface NetMap {}
export interface NetTower {}
/** What opens a screen, by its name. */
export interface Screens {}
/** The friends and the party on other phones. */
export interface Social {}
/** The Strongholds. */
export interface Settle {}
export interface Tower {}
/** What the hero builds at his own spires. */
export interface TowerBuild {}
export interface Town {}
/** The Order of the Horizon, in which the hero rises by walking. */
export interface Traveler {}
export interface Ui {}
export interface World {}
export interface WorldHunts {}

// biome-ignore format: by the alphabet
const SUB_OBJECTS: (keyof Registry)[] = [
  "arena", "auth", "battle", "coliseum", "companions", "crawl", "dgx", "dungeon", "events", "fx", "geo", "guilds",
  "main", "map", "memories", "music", "net", "netBattle", "netMap", "netTower", "screens", "settle", "social",
  "tower", "towerBuild", "town", "traveler", "ui", "world", "worldHunts",
];

export const G = {} as Registry;

let life = new AbortController();
openRegistry();

/** Empties the registry for a new game: the same object, since the page and the host app hold on to it. */
export function openRegistry() {
  life.abort();
  life = new AbortController();
  for (const key of Object.keys(G)) delete G[key as keyof Registry];
  Object.assign(G, Object.fromEntries(SUB_OBJECTS.map((name) => [name, {}])), { signal: life.signal });
  Object.assign(globalThis, { G });
}

/** What joins the game, in this order, by the names under which the table of the layers knows it. */
export type Steps = Record<string, () => void>;

/** Puts operations, tables and state on the registry or one of its sub-objects. */
export function provide<T extends object>(owner: T, share: Partial<NoInfer<T>>) {
  Object.assign(owner, share);
}

// biome-ignore lint/suspicious/noExplicitAny: a layer fits operations of every form
type Operation = (...args: any[]) => any;
type Wrap = (earlier: Operation) => Operation;
interface Stack {
  base: Operation;
  wraps: Wrap[];
  outermost: Operation;
}
const stacks = new WeakMap<object, Map<PropertyKey, Stack>>();

/**
 * Puts a layer around an operation. `wrap` receives the earlier operation and returns the one in force;
 * it hands on every argument. Returns a function that takes the layer off again, in any order. When an
 * inner layer goes, `wrap` is called again: keep state outside it.
 */
export function layer<T extends object, K extends keyof T>(
  owner: T,
  name: K,
  wrap: (earlier: NonNullable<T[K]>) => NonNullable<T[K]>,
): () => void {
  const current = owner[name] as Operation;
  if (!current) throw new Error(`layer: there is no operation "${String(name)}" yet`);
  // An operation that was assigned anew since starts afresh.
  const stack = stackOf(owner, name) ?? open(owner, name, current);
  stack.wraps.push(wrap as unknown as Wrap);
  compose();
  return () => {
    const index = stack.wraps.indexOf(wrap as unknown as Wrap);
    if (index < 0) return;
    stack.wraps.splice(index, 1);
    if (owner[name] === stack.outermost) compose();
  };

  function compose() {
    stack.outermost = stack.wraps.reduce((earlier, next) => next(earlier), stack.base);
    owner[name] = stack.outermost as T[K];
  }
}

/** Puts another operation in the place of one and of all that lies around it. */
export function replace<T extends object, K extends keyof T>(
  owner: T,
  name: K,
  operation: NonNullable<T[K]>,
) {
  if (!owner[name]) throw new Error(`replace: there is no operation "${String(name)}" yet`);
  owner[name] = operation;
  open(owner, name, operation as Operation);
}

function open(owner: object, name: PropertyKey, base: Operation): Stack {
  const stack = { base, wraps: [], outermost: base };
  const known = stacks.get(owner) ?? new Map<PropertyKey, Stack>();
  stacks.set(owner, known.set(name, stack));
  return stack;
}

/** The layers of the operation in force; none when it was assigned anew. */
function stackOf<T extends object>(owner: T, name: keyof T) {
  const stack = stacks.get(owner)?.get(name);
  return stack?.outermost === owner[name] ? stack : undefined;
}

/** How many layers lie around an operation that was layered or replaced. */
export function layersAround<T extends object>(owner: T, name: keyof T) {
  return stackOf(owner, name)?.wraps.length;
}
