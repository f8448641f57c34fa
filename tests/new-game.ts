/** A fresh real game for a test, built in a millisecond. */
import { vi } from "vitest";
import page from "../game.html?raw";
import { type Catalogue, fetchCatalogue } from "../src/catalogue/rows";
import { joinAll } from "../src/load-order";
import { G, openRegistry } from "../src/registry";

export interface GameOptions {
  /** The class of the hero; null leaves the game without one, as before the title screen. */
  hero?: string | null;
  name?: string;
  level?: number;
  /** What every draw of chance gives. */
  chance?: number;
  /** The clock at the start. */
  now?: Date | string | number;
  /** In place of the full catalogue. */
  catalogue?: Partial<Catalogue>;
  /** Stays in the local store of the new game. */
  stored?: Record<string, string>;
}

export const CATALOGUE = await fetchCatalogue();
const MONDAY_MORNING = new Date(2026, 4, 4, 10, 0, 0);

/**
 * Ends the game before and builds another. Clock, timers and chance are the test's: `play()` lets time
 * pass. No request leaves the game unless the test answers `fetch`.
 */
export function newGame(options: GameOptions = {}) {
  const { hero = "warrior", name = "Ariston", level = 1, chance = 0.5, stored = {} } = options;
  openRegistry(); // first, or the game before would watch its own page go
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  vi.useRealTimers();
  vi.useFakeTimers({ now: new Date(options.now ?? MONDAY_MORNING) });
  vi.spyOn(Math, "random").mockReturnValue(chance);
  vi.stubGlobal(
    "fetch",
    vi.fn(async () => Promise.reject(new TypeError("no network"))),
  );

  vi.stubGlobal("BroadcastChannel", undefined); // tests run side by side, and would hear each other

  // A browser lets nobody trip over the promise of a cancelled animation.
  vi.spyOn(Animation.prototype, "cancel").mockImplementation(Animation.prototype.finish);

  localStorage.clear();
  sessionStorage.clear();
  for (const [key, value] of Object.entries(stored)) localStorage.setItem(key, value);
  document.documentElement.dataset.lang = "en";
  document.body.innerHTML = skeleton;

  G.CODEX = (options.catalogue ?? CATALOGUE) as Catalogue;
  joinAll();
  G.dgx.composeBoard = async () => document.createElement("canvas"); // without a browser nothing is painted
  G.towerPaint.paint = () => document.createElement("canvas");
  let made = 0;
  G.uid = () => `u${++made}`; // with a fixed chance all ids would be alike
  if (hero) {
    G.newState(name, hero);
    G.state.player.level = level;
    const { maxHp, maxMp } = G.calcStats();
    Object.assign(G.state.player, { hp: maxHp, mp: maxMp });
  }
  return G;
}

/** Lets the game run for some time: timers, answers, animations. */
export async function play(ms: number) {
  await vi.advanceTimersByTimeAsync(ms);
}

const skeleton = /<body[^>]*>([\s\S]*)<\/body>/.exec(page)![1].replace(/<script[\s\S]*?<\/script>/g, "");
