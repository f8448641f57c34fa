/*
 * Runs the music module with a class in place of the browser's Audio that makes no sound and only
 * records its state. startMusic installs that class and begins on the map; fight goes into a
 * battle and out again, and heard lists the tracks that are unpaused and above zero volume. The
 * waits must outlast a change of playlist: 380 ms of handover, then 700 ms of fading in.
 */
import { existsSync } from "node:fs";
import { expect, test, vi } from "vitest";
import { type GameOptions, newGame, play } from "../../tests/new-game";
import { newRun } from "../../tests/new-run";
import type { BattleOptions } from "../battle/rules/actors";
import type { MapEntity } from "../bestiary/map-entity";
import { G } from "../registry";

/** A browser's player of sounds, as far as the game uses it. */
class Track extends EventTarget {
  static all: Track[] = [];
  static isAllowed = true;
  paused = true;
  volume = 1;
  loop = false;
  currentTime = 0;
  src: string;

  constructor(src: string) {
    super();
    this.src = src;
    Track.all.push(this);
  }
  /**
   * Being async, it refuses with a rejected promise, which is what the module's catch waits for.
   */
  async play() {
    if (!Track.isAllowed) throw new DOMException("Nobody has touched the page", "NotAllowedError");
    this.paused = false;
  }
  pause() {
    this.paused = true;
  }
  removeAttribute() {
    this.src = "";
  }
  load() {}
}

async function startMusic(options: GameOptions = {}) {
  const game = newGame(options);
  Object.assign(Track, { all: [], isAllowed: true });
  // Must come before sync, which already constructs two tracks.
  vi.stubGlobal("Audio", Track);
  G.$("#title")!.classList.remove("active");
  G.$("#game")!.classList.add("active");
  G.music.sync();
  await play(1000);
  return game;
}

/** The tracks that one hears, by their short names. */
const heard = () =>
  Track.all
    .filter(({ paused, volume }) => !paused && volume > 0)
    .map(({ src }) => src.replace(/^assets\/music\/|\.mp3.*/g, ""));

/**
 * The foe and the options are set first, since the playlist is chosen from them; what was heard is
 * noted before the battle closes.
 */
async function fight(mid: string, opts: BattleOptions = {}) {
  Object.assign(G.battle, { ent: { mid } as MapEntity, opts });
  G.ui.showBattle(true);
  await play(1200);
  const during = heard();
  G.ui.showBattle(false);
  await play(1200);
  return during;
}

test("the music follows the hero, and every fight has a track of its own", async () => {
  await startMusic();
  expect(heard()).toEqual(["roam_1"]);
  expect(await fight("wolf")).toEqual(["battle_1"]);
  expect(heard()).toEqual(["roam_1"]);
  expect(await fight("wolf")).toEqual(["battle_2"]);
  expect(await fight("lucifer")).toEqual(["lacrimosa"]);
  expect(await fight("titan_prometheus")).toEqual(["lacrimosa"]);
  expect(await fight("wolf", { tower: { towerId: "dawn", isSummit: true } })).toEqual(["lacrimosa"]);
  G.crawl.run = newRun();
  expect(await fight("wolf")).toEqual(["catacombs_1"]);
  G.crawl.run = null;
  G.music.sync();
  await play(1200);
  expect(heard()).toEqual(["roam_1"]);
  // Two wolves have used battle_1 and battle_2. These five take 3 to 7, and then (6 + 1) % 7 = 0
  // leads back to battle_1.
  for (let nth = 3; nth <= 7; nth++) await fight("wolf");
  expect(await fight("wolf")).toEqual(["battle_1"]);
});

test("one playlist fades into the other, and a long walk goes on from track to track", async () => {
  await startMusic();
  const [road] = Track.all;
  G.ui.showBattle(true);
  await play(200);
  // Almost halfway through the 420 ms of fading out: 0.38 * (1 - 200 / 420) is near 0.2.
  expect(road.volume).toBeGreaterThan(0.1);
  expect(road.volume).toBeLessThan(0.3);
  await play(500);
  expect([road.paused, road.src]).toEqual([true, ""]);
  G.ui.showBattle(false);
  await play(1200);
  for (const next of ["roam_2", "roam_3", "roam_4", "roam_1", "roam_2"]) {
    const now = G.music.cur as unknown as Track;
    // A real player pauses itself at its end; this one does not, and heard would list both tracks.
    // The next one starts at full volume at once, so no wait is needed.
    now.paused = true;
    now.dispatchEvent(new Event("ended"));
    expect(heard()).toEqual([next]);
  }
  await fight("wolf");
  expect(heard()).toEqual(["roam_2"]);
});

test("with the music off nothing is loaded, and it comes back with what fits the place", async () => {
  await startMusic({ level: 5 });
  expect(G.music.toggle()).toBe(false);
  await play(1000);
  expect(heard()).toEqual([]);
  Track.all = [];
  await fight("wolf");
  expect(Track.all).toEqual([]);
  expect(G.music.toggle()).toBe(true);
  await play(1000);
  expect(heard()).toEqual(["roam_1"]);
  // The silent fight loaded nothing but still moved the battle place from -1 to 0, so this one
  // gets the second track.
  expect(await fight("wolf")).toEqual(["battle_2"]);
});

test("no sound comes before the first touch, nor from a hidden page", async () => {
  await startMusic();
  G.music.stop();
  Track.isAllowed = false;
  G.music.sync();
  await play(1000);
  // This attempt is refused as well, and the listeners must stay for pointerup.
  document.dispatchEvent(new Event("pointerdown"));
  await play(0);
  expect(heard()).toEqual([]);
  Track.isAllowed = true; // the finger lifts
  document.dispatchEvent(new Event("pointerup"));
  await play(0);
  expect(heard()).toEqual(["roam_1"]);

  const hidden = vi.spyOn(document, "hidden", "get").mockReturnValue(true);
  document.dispatchEvent(new Event("visibilitychange"));
  expect(heard()).toEqual([]);
  hidden.mockReturnValue(false);
  document.dispatchEvent(new Event("visibilitychange"));
  expect(heard()).toEqual(["roam_1"]);

  // Track would allow playing here, yet the module waits for a tap because hasBeenActive is false.
  vi.stubGlobal("navigator", { userActivation: { hasBeenActive: false } });
  await fight("wolf");
  expect(heard()).toEqual([]);
});

test("every track is there", () => {
  newGame();
  const tracks = Object.values(G.MUSIC).flat();
  expect(tracks).toHaveLength(14);
  // The query, as in catacombs_2.mp3?v=2, is no part of the file's name.
  expect(tracks.filter((track) => !existsSync(`public/${track.split("?")[0]}`))).toEqual([]);
});
