/*
 * Checks how the hero's position follows the device: which fixes move him, what counts as walked,
 * where he stands without a signal, and when a new watch begins. Fixes and errors are mostly
 * handed straight to `G.geo.onGps` and `G.geo.onGpsError`, while a mocked geolocation device
 * records what the engine asks of it. Glides take time, so a test lets it pass with `play` before
 * it looks at the place or the metres walked. Each test starts with a new game, but the device
 * mock is shared by all of them.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { newGame, play } from "../../tests/new-game";
import { offsetM, type Position } from "../basics/places";
import type { DungeonRun } from "../dungeons/runs";
import { PLACEHOLDER } from "./position-engine";

const HOME: Position = [50.0616, 19.9373];
let G: ReturnType<typeof newGame>;

/** What the device offers; the newest callbacks are the ones in use. */
const device = { getCurrentPosition: vi.fn(), watchPosition: vi.fn(() => 1) };

/**
 * Writes the fields directly instead of calling setPos, so the saved position stays as it was.
 */
function startAt(pos: Position | null, accuracy: number | null = null) {
  Object.assign(G.geo, { pos, accuracy });
}

/** A fix so many metres east of the hero. */
function fix(east: number, accuracy = 8, speed: number | null = null) {
  // Measured from where the hero is now, not from the last fix: two calls in a row without `play`
  // between them name the same place, while calls after a finished glide add up.
  const [latitude, longitude] = offsetM(G.geo.pos ?? HOME, east, 0);
  G.geo.onGps({ coords: { latitude, longitude, accuracy, speed } });
}

beforeEach(() => {
  G = newGame();
  Object.defineProperty(navigator, "geolocation", { configurable: true, value: device });
});

test("small ways are glided and counted, trembling and standing still are not", async () => {
  startAt(HOME);
  fix(40);
  await play(4000);
  expect(G.distM(HOME, G.geo.pos!)).toBeCloseTo(40, 0);
  expect(G.state.player.stats.walked).toBeCloseTo(40, 0);
  expect(G.state.player.lastPos).toEqual(G.geo.pos);

  // Each pair of rows encloses a limit. At ±14 m it lies between 6 and 7 m, at ±30 m between 13
  // and 14 m, so it is not simply half the accuracy, which would be 15. The last pair keeps the
  // way at 11 m and varies only the speed.
  for (const [east, accuracy, speed, moves] of [
    [6, 14, null, false],
    [7, 14, null, true],
    [13, 30, null, false],
    [14, 30, null, true],
    [11, 8, 0.3, false],
    [11, 8, 0.5, true],
  ] as const) {
    G.geo._gpsTarget = HOME; // a new fix also ends the way to the last one
    fix(east, accuracy, speed);
    expect(!!G.geo._gpsTarget, `${east} m at ±${accuracy} m`).toBe(moves);
  }
});

// There is no `play` here: the new place must be set by the time onGps returns.
test("a jump is taken at once and is no walk", () => {
  startAt(HOME);
  fix(351);
  expect(G.distM(HOME, G.geo.pos!)).toBeCloseTo(351, 0);
  expect(G.state.player.stats.walked).toBe(0);
});

test("what another device has walked is not walked again", async () => {
  G.geo.setPos(HOME);
  // The walked total is not reset between the rows, so the row that expects 0 has to come first.
  // In it the hero starts 300 m east and the fix lies 40 m east of HOME: he covers 260 m, and none
  // of it counts.
  for (const [lastPos, walked] of [
    [offsetM(HOME, 300, 0), 0],
    [HOME, 40],
  ] as const) {
    G.geo.pos = G.state.player.lastPos = lastPos;
    G.geo.start();
    const [latitude, longitude] = offsetM(HOME, 40, 0);
    G.geo.onGps({ coords: { latitude, longitude, accuracy: 8 } });
    await play(4000);
    expect(G.distM(HOME, G.geo.pos)).toBeCloseTo(40, 0);
    expect(G.state.player.stats.walked).toBeCloseTo(walked, 0);
    G.geo.setPos(HOME, 0);
  }
});

test("a poor fix after a good one changes nothing, the first one counts always", () => {
  // No position is set yet, so even ±400 m is accepted. Later ±80 m is dropped after ±40 m,
  // leaving accuracy, status and target untouched, but accepted after ±60 m.
  fix(0, 400);
  expect(G.geo.pos).not.toBeNull();
  startAt(HOME, 40);
  G.geo.setStatus("as before");
  fix(100, 80);
  expect([G.geo.accuracy, G.geo.status, G.geo._gpsTarget]).toEqual([40, "as before", null]);
  startAt(HOME, 60);
  fix(100, 80);
  expect(G.geo.status).toBe("📡 GPS ±80 m");
  expect(G.geo._gpsTarget).not.toBeNull();
});

test("who drives is warned once in ten seconds, and moves all the same", async () => {
  const toast = vi.spyOn(G, "toast");
  startAt(HOME);
  // The speed is in metres per second, so 10 is 36 km/h. The second fix comes with no time passed
  // and must not warn again; 10,001 ms later the pause is just over.
  fix(30, 8, 10);
  fix(30, 8, 10);
  expect(toast).toHaveBeenCalledTimes(1);
  expect(G.geo._gpsTarget).not.toBeNull();
  await play(10_001);
  fix(30, 8, 10);
  expect(toast).toHaveBeenCalledTimes(2);
});

test("the game opens where the hero was last, never at the placeholder", () => {
  const placeholder: Position = [52.23, 21.012];
  const { state } = G;
  // Goes from the weakest source to the strongest and leaves the earlier ones set, so each step
  // proves precedence: default, keep, origin town, local storage, then the player's lastPos. A
  // lastPos at the placeholder is passed over.
  expect(G.geo.savedPos()).toEqual(G.CONFIG.defaultPos);
  state.buildings = [{ id: "b", type: "b_keep", pos: [1, 1] }];
  expect(G.geo.savedPos()).toEqual([1, 1]);
  state.originTown = { lat: 2, lng: 2 };
  expect(G.geo.savedPos()).toEqual([2, 2]);
  localStorage.setItem("halvenir_last_pos", "[3,3]");
  expect(G.geo.savedPos()).toEqual([3, 3]);
  state.player.lastPos = placeholder;
  expect(G.geo.savedPos()).toEqual([3, 3]);
  state.player.lastPos = [4, 4];
  expect(G.geo.savedPos()).toEqual([4, 4]);

  G.geo.setPos(placeholder);
  expect(state.player.lastPos).toEqual([4, 4]);
  // With an unreadable entry the answer is the default position, although the origin town and the
  // keep are still set.
  localStorage.setItem("halvenir_last_pos", "{broken");
  state.player.lastPos = null;
  expect(G.geo.savedPos()).toEqual(G.CONFIG.defaultPos);
});

test("around the placeholder a lost signal moves nobody, and what is walked counts, no more", async () => {
  // The first fix lies 200 m from the saved place and is taken at once without counting. Then
  // three glides of 20 m follow, each ended by a timeout: 60 m in all, where counting the first
  // way too would give 260.
  const [old, place] = [800, 600].map((east) => offsetM(PLACEHOLDER, east, 0));
  G.state.player.lastPos = old;
  G.geo.start();
  G.geo.onGps({ coords: { latitude: place[0], longitude: place[1], accuracy: 8 } });
  expect(G.geo.pos).toEqual(place);
  for (let i = 0; i < 3; i++) {
    fix(20);
    await play(4000);
    G.geo.onGpsError({ code: 3 });
  }
  expect(G.distM(place, G.geo.pos!)).toBeCloseTo(60, 0);
  expect(G.state.player.stats.walked).toBeCloseTo(60, 0);
});

test("without a signal the hero stands at the saved place and the chip says why", () => {
  G.geo.start();
  expect(G.geo.pos).toEqual(G.CONFIG.defaultPos);
  const [, , options] = device.watchPosition.mock.lastCall as unknown as [unknown, unknown, object];
  expect(options).toEqual({ enableHighAccuracy: true, maximumAge: 8000, timeout: 25_000 });
  // Codes 1 to 3 are those of the geolocation standard; 9 stands for any other and must get the
  // general words.
  for (const [code, words] of [
    [1, "permission denied"],
    [2, "signal unavailable"],
    [3, "timed out"],
    [9, "signal error"],
  ] as const) {
    G.geo.onGpsError({ code });
    expect(G.geo.status).toContain(words);
  }
});

test("who allows the game to know his place after a refusal is found again", async () => {
  const permission = Object.assign(new EventTarget(), { state: "denied" });
  vi.stubGlobal("navigator", { geolocation: device, permissions: { query: async () => permission } });
  G.geo.start();
  // Lets the promise of the permission query settle, so that the engine can listen for changes
  // before the first one is sent.
  await play(0);
  const watches = () => device.watchPosition.mock.calls.length;
  // Calls the error callback that the engine gave to its newest watch, as a browser does when
  // permission is refused.
  const refuse = () =>
    (device.watchPosition.mock.lastCall as unknown as [unknown, typeof G.geo.onGpsError])[1]({ code: 1 });
  const answer = (state: string) => {
    permission.state = state;
    permission.dispatchEvent(new Event("change"));
    return watches();
  };
  const comeBack = () => {
    document.dispatchEvent(new Event("visibilitychange"));
    return watches();
  };
  const before = watches();
  // The arrays are evaluated from left to right, so their order is the order of events. Every
  // helper returns the number of watches after its event, compared with `before` because the mock
  // may hold calls of earlier tests.
  expect([answer("granted"), comeBack()]).toEqual([before, before]); // one watch is enough
  refuse();
  expect([answer("denied"), answer("granted")]).toEqual([before, before + 1]);
  refuse();
  // The permission still reads `granted` here, so coming back to the page is enough to start one
  // watch; the second return finds it running and adds none.
  expect([comeBack(), comeBack()]).toEqual([before + 2, before + 2]);
});

test("on the map the keys of other games only tell how to walk here", () => {
  G.geo.start();
  const toast = vi.spyOn(G, "toast");
  const press = (key: string, target: Element = document.body) => {
    // The event has to be cancelable, or `defaultPrevented` would stay false whatever the handler
    // does.
    const event = new KeyboardEvent("keydown", { key, bubbles: true, cancelable: true });
    target.dispatchEvent(event);
    return event.defaultPrevented;
  };
  // During a dungeon run the keys are left alone: nothing is prevented and no hint appears.
  G.dgx.run = {} as DungeonRun;
  expect([press("ArrowUp"), toast.mock.calls.length]).toEqual([false, 0]);
  G.dgx.run = null;
  // Capital and small letters count alike. Both walking keys are swallowed, yet the hint is shown
  // only once.
  expect([press("W"), press("ArrowLeft"), press("x")]).toEqual([true, true, false]);
  expect(toast).toHaveBeenCalledTimes(1);
  const field = G.h("input");
  document.body.append(field);
  expect(press("w", field)).toBe(false);
});
