/**
 * Memory hunts: fragments of a forgotten life rise around the hero, and he has half a day to walk to each of them.
 * What they hold is told in `fragments.ts`, and how a hunt ends in `last-memory.ts`.
 */

import { refuse, spend } from "../../bag/consumable-use";
import { hash, randInt, rng } from "../../basics/chance";
import { round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { distM, offsetM, type Position } from "../../basics/places";
import { HOUR, utcWeek } from "../../basics/time";
import { heroTier } from "../../data/tiers";
import { G, layer, provide } from "../../registry";
import { niche, picture, wayOut } from "../../ui/parts";
import { isQuiet } from "../../ui/windows/back-stack";
import { here } from "../../world/position-engine";
import { sitePopup } from "../../world/sites/site-popup";

declare module "../../registry" {
  interface Memories {
    /** The hunt that runs. One whose time is over fades at the first look. */
    active(): MemoryHunt | null;
    /** Lets fragments rise; false when that is refused. */
    start(): boolean;
    /** How many fragments are still to be resolved. */
    left(): number;
    /** Shows the way to the nearest of them. */
    compass(): boolean;
    resolve(fragment: Pick<MemoryFragment, "i">): void;
  }
}

declare module "../../save/save-record" {
  interface SaveState {
    /** The last one; it stays when it is over, so that no other device takes it up again. */
    memory: MemoryHunt | null;
  }
}

export interface MemoryHunt {
  seed: number;
  /** It tells hunts apart, too. */
  started: number;
  until: number;
  echoes: MemoryFragment[];
  /** How the hero has chosen to remember. */
  path?: number;
  /** It has faded, or given its charm. */
  over?: boolean;
}

export interface MemoryFragment {
  /** Its place on the list. */
  i: number;
  kind: FragmentKind;
  pos: Position;
  done: boolean;
}

export type FragmentKind = "riddle" | "battle" | "vision" | "relic";

export const UNLOCK_LV = 75;
const LASTS = 12 * HOUR;
const CELLS_PER_DEGREE = 500;
/** Foes wait twice as often as anything else. */
const KINDS: FragmentKind[] = ["riddle", "battle", "vision", "relic", "battle"];
const COMPASS_ZOOM = 17.5;
const MEMORY_LIGHT = "rgb(120 180 255 / 0.6)";

export function install() {
  provide(G.memories, { active, start, left, compass, resolve });
  layer(G, "useConsumable", (earlier) => (id, options) => {
    const use = own({ mnemonic: G.memories.start, echo_compass: G.memories.compass }, id);
    if (!use) return earlier(id, options);
    if (G.shortOf({ consumables: { [id]: 1 } }) || !use()) return false;
    spend(id);
    return true;
  });
}

function active() {
  const { memory } = G.state;
  if (!memory || memory.over) return null;
  if (Date.now() <= memory.until) return memory;
  memory.over = true;
  G.toast("The memories faded back into the earth.", "warn");
  G.save();
  return null;
}

const open = () => G.memories.active()?.echoes.filter(({ done }) => !done) ?? [];
const left = () => open().length;

function start() {
  const { level } = G.state.player;
  if (level < UNLOCK_LV) {
    return refuse(`The memories stay silent until you reach level ${UNLOCK_LV} (Tier 4).`);
  }
  if (G.memories.active()) return refuse("A memory hunt is already in progress.");
  const now = Date.now();
  const centre = here();
  const seed = seedAt(centre);
  const echoes = fragmentsAround(centre, seed);
  // Later than the one before, also when the clock was set back.
  const started = Math.max(now, (G.state.memory?.started ?? 0) + 1);
  G.state.memory = { seed, started, until: now + LASTS, echoes };
  G.save();
  G.ui.closeModal(); // the hunt begins on the map
  G.map.refreshSpawns(true);
  sitePopup(
    { dim: true },
    inMemory(),
    h("h2", {}, "Memories Stir"),
    h(
      "p",
      {},
      `${echoes.length} Memory Fragments rose from the earth around you (within about 1 km). Reach each one (250 m) and resolve them all within 12 hours.`,
    ),
    wayOut("Begin the hunt", "gold wide"),
  );
  return true;
}

/** The same for all who stand close together in the same hour, and are of one tier. */
function seedAt([lat, lon]: Position) {
  const cell = `${Math.floor(lat * CELLS_PER_DEGREE)}:${Math.floor(lon * CELLS_PER_DEGREE)}`;
  const tier = heroTier();
  return hash("memory", cell, Math.floor(Date.now() / HOUR), utcWeek(), tier);
}

/** In a wide ring around the hero. */
function fragmentsAround(centre: Position, seed: number) {
  const r = rng(seed);
  const count = randInt(4, 5, r);
  return Array.from({ length: count }, (_, i): MemoryFragment => {
    const angle = (i / count) * 2 * Math.PI + r() * 0.9;
    const way = 120 + r() * 780;
    const kind = KINDS[(i + Math.floor(r() * KINDS.length)) % KINDS.length];
    return { i, kind, pos: offsetM(centre, way * Math.cos(angle), way * Math.sin(angle)), done: false };
  });
}

function compass() {
  if (!G.memories.active()) return refuse("No memory hunt in progress.");
  const { pos } = G.geo;
  if (!pos) return refuse("The needle spins: nobody knows yet where you are.");
  const [nearest] = open().sort((a, b) => distM(pos, a.pos) - distM(pos, b.pos));
  if (!nearest) return false;
  G.map.lookAt(nearest.pos, COMPASS_ZOOM);
  G.toast(`The compass needle points ${round(distM(pos, nearest.pos))} m away.`, "good");
  return true;
}

function resolve({ i }: Pick<MemoryFragment, "i">) {
  const fragment = open().find((one) => one.i === i);
  if (!fragment) return;
  fragment.done = true;
  G.save();
  G.map.removeEnt(siteId(i));
  const rest = G.memories.left();
  if (rest) G.toast(`Fragment resolved. ${rest} remain.`, "good");
  else if (isQuiet()) G.memories.finish(); // after a fight it waits until its result was seen
}

/** Somebody or something in the light of a memory; without a picture the gate into it. */
export function inMemory(image = picture("dungeon/portal")) {
  return niche(image, { light: MEMORY_LIGHT, look: "memory" });
}

export const siteId = (i: number) => `echo:${i}`;
