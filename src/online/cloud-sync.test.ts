/*
 * Plays whole sessions of one or several devices against a test server, then times single syncs
 * against scripted answers. A device is the store that `closeGame` hands back: `reopen` starts
 * from it again, while `signIn` starts without one and so sees only what the server has.
 * `openGame` and `script` put a recorded fetch in place, whose calls show what was sent. Time
 * moves only as the tests let it, so a save is followed by enough of it for the delayed sync to
 * run.
 */
import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { newGame, play } from "../../tests/new-game";
import { closeGame, openGame, playOnline, type Store } from "../../tests/online";
import { type GameServer, startServer } from "../../tests/server";
import { G } from "../registry";

let server: GameServer;
beforeAll(async () => {
  server = await startServer({ now: () => Date.now() });
});
afterAll(() => server.stop());

/**
 * The server is shared by the tests, so each sign-up needs a name of its own. `signIn` reads the
 * count unchanged and gets the player who signed up last.
 */
let players = 0;

/** A new player's first start. */
async function signUp() {
  const line = openGame(server);
  await title();
  G.$(".starter[data-id=mage]")!.click();
  const name = `Hero${++players}`;
  await submit({ email: `${name}@x.example`, password: "secret", nickname: name });
  G.$("#title-menu .btn:not(.gold)")!.click(); // skips the story
  await playOnline(1000);
  return line;
}

/** The same player on another device. */
async function signIn() {
  const line = openGame(server);
  await title();
  G.$(".sign-in .tabs :last-child")!.click();
  await submit({ email: `Hero${players}@x.example`, password: "secret" });
  return line;
}

/** A later start on a device that knows the player. */
async function reopen(device: Store) {
  const line = openGame(server, device);
  // The hero is loaded from the device before the title asks the server, so that there are two
  // copies to settle.
  G.load();
  await title();
  return line;
}

async function title() {
  localStorage.halvenir_lang = "en";
  // The title is started first and awaited last: in between, `playOnline` lets the requests it
  // waits for come through.
  const shown = G.main.title();
  await playOnline(0);
  await shown;
}

async function submit(values: Record<string, string>) {
  for (const [name, value] of Object.entries(values)) G.$<HTMLInputElement>(`[name=${name}]`)!.value = value;
  G.$(".sign-in .btn")!.click();
  await playOnline(0);
}

function show(visible: boolean) {
  // The listener reads `document.hidden` when the event arrives, so the value must be in place
  // before it is sent. A return also brings the focus event, as a second trigger.
  vi.spyOn(document, "hidden", "get").mockReturnValue(!visible);
  document.dispatchEvent(new Event("visibilitychange"));
  if (visible) dispatchEvent(new Event("focus"));
}

const find = (uid: string) => {
  G.state.inventory.push({ ...G.makeItem("sword", 1, { q: 1 }), uid, acq: Date.now() });
};
/** Down to so much gold, while the server is out of reach; then the game starts anew. */
async function spendOffline(gold: number) {
  // The server is back before the restart, so it is the new start that must settle the two copies,
  // not a late sync of the old page.
  const end = server.trouble("/api", { status: 503, times: Infinity });
  G.state.player.gold = gold;
  G.save();
  await playOnline(1000);
  end();
  await reopen(closeGame());
}
const bag = () => G.state.inventory.map(({ uid }) => uid);
/**
 * Each recorded call returned a promise of its response; all are awaited to read the statuses in
 * the order of the calls.
 */
const statuses = async (line: ReturnType<typeof openGame>) =>
  (await Promise.all(line.mock.results.map(({ value }) => value))).map(({ status }) => status);

test("the game is switched away and back, and nothing is set back", async () => {
  const line = await signUp();
  const { state } = G;
  for (const gold of [900, 800, 700]) {
    state.player.gold = gold;
    show(false);
    await playOnline(100);
    state.player.gold = gold - 50; // the last moments before the phone sleeps
    show(true);
    await playOnline(100);
    // The very same object must still be there: a copy taken from the server would have replaced
    // it or its newest values.
    expect(G.state).toBe(state);
    expect(state.player.gold).toBe(gold - 50);
  }
  // Becoming visible and getting the focus both ask for the entitlements, yet each of the three
  // returns may cost one request only.
  expect(line.mock.calls.filter(([path]) => path.endsWith("/player/me"))).toHaveLength(3); // once a return
  await playOnline(1000);

  // The page is left for good right after a change, and while a sync is under way.
  state.player.gold = 600;
  // This pass carries 600 and is still under way when the page is hidden, so the flush with 500
  // goes out beside it. The 400 is saved on the device alone, and the next start must prefer it to
  // what the server has.
  G.auth.syncProgress();
  state.player.gold = 500;
  show(false);
  await playOnline(0);
  state.player.gold = 400;
  G.save({ noSync: true });
  await reopen(closeGame());
  expect(G.state.player.gold).toBe(400);
  G.auth.scheduleSync();
  await playOnline(1000);
  // A device without a save shows what the server itself holds, which proves that the 400 has
  // arrived there.
  await signIn();
  expect(G.state.player.gold).toBe(400);
  expect(await statuses(line)).not.toContain(409);
});

test("what was done without a connection counts at the next start, also without experience", async () => {
  await signUp();
  const { state } = G;
  state.player.gold = 900;
  // Five requests stay unanswered here. The failing ones below take the count past six, after
  // which a pass asks for the server's copy instead of sending.
  for (let i = 0; i < 5; i++) {
    show(false); // the server takes this in, and nobody reads its answer
    await playOnline(0);
  }
  const online = server.trouble("/api", { status: 503, times: Infinity });
  show(true);
  for (let gold = 800; gold >= 0; gold -= 50) {
    state.player.gold = gold;
    G.save();
    await playOnline(1000);
  }
  online();
  // Longer than the 25 seconds between rounds, so at least one pass comes by itself: it reads the
  // server's copy, and the next one sends what was done here.
  await playOnline(30_000);
  expect(G.state.player.gold).toBe(0);

  await spendOffline(70);
  expect(G.state.player.gold).toBe(70);
});

test("what was done on another device, before it could speak to the server once, counts too", async () => {
  await signUp();
  G.state.player.gold = 900;
  G.save();
  await playOnline(1000);
  await signIn();
  await spendOffline(70);
  expect(G.state.player.gold).toBe(70);
});

test("a device that is full starts with what the server has kept", async () => {
  await signUp();
  G.state.player.gold = 900;
  G.save();
  await playOnline(1000);
  // The save with 900 is kept aside. At the end it is laid over the newer store, so the device
  // starts with an old hero beside its newer marks, and the 200 can come only from the server.
  const { halvenir_save_v1 } = closeGame(); // nothing larger than a mark fits in from here on
  G.state.player.gold = 300;
  G.save();
  await playOnline(1000);
  G.state.player.gold = 200;
  show(false);
  await playOnline(0);
  await reopen({ ...closeGame(), halvenir_save_v1 });
  expect(G.state.player.gold).toBe(200);
});

test("what two devices have done apart comes together", async () => {
  await signUp();
  find("old sword");
  G.save();
  await playOnline(1000);
  const phone = closeGame();

  await signIn();
  expect(bag()).toContain("old sword");
  G.state.player.exp = 50;
  G.state.player.gold = 5000;
  // Switched on on the tablet only; after the merge the phone must still have it off.
  G.state.settings.simMode = true;
  G.save();
  await playOnline(1000);
  const tablet = closeGame();

  // The phone was offline meanwhile: it has come less far, and has found something.
  const line = openGame(server, phone);
  G.load();
  await play(60_000);
  find("phone's find");
  G.state.player.exp = 20;
  // The loop is started without the title, which would have read the server's copy first. So the
  // phone sends its own outdated hero and runs into the 409. Without the loop, `scheduleSync`
  // would do nothing.
  G.auth.startSyncLoop();
  G.save();
  await playOnline(1000);
  expect(await statuses(line)).toContain(409);
  // Both gains since the common state are added: 50 from the tablet and 20 from the phone make 70.
  expect(G.state.player).toMatchObject({ exp: 70, gold: 5000 });
  expect(G.state.settings.simMode).toBe(false);
  expect(bag()).toEqual(expect.arrayContaining(["old sword", "phone's find"]));
  await playOnline(1000);

  await reopen(tablet);
  expect(G.state.player).toMatchObject({ exp: 70, gold: 5000 });
  expect(bag()).toContain("phone's find");
});

test("a start without the server catches up when it answers again", async () => {
  await signUp();
  G.state.player.exp = 30;
  G.save();
  await playOnline(1000);
  const phone = closeGame();

  server.trouble("/api/player", { status: 500, times: 3 });
  await reopen(phone);
  expect(G.state.player.exp).toBe(30);
  G.state.player.exp = 40;
  G.save();
  await playOnline(1000);
  // The pass after the save has asked for the server's copy and failed, so the mark stays and
  // nothing was sent. The next round reads the copy, and then the 40 goes out.
  expect(G.auth._needsServerHydrate).toBe(true);
  await playOnline(25_000);
  expect((await G.auth.checkSession())?.data).toMatchObject({ exp: 40 });

  // Without a record of its own the device starts with a blank hero, which never counts.
  const items = bag();
  // Only the sign-in is carried over, not the save, so the game has to begin with a blank hero
  // while the server fails.
  const { halvenir_token, halvenir_user } = closeGame();
  server.trouble("/api/player", { status: 500, times: 2 });
  await reopen({ halvenir_token, halvenir_user });
  expect(G.state.player.classId).toBe("warrior");
  G.state.player.exp = 5000;
  G.save();
  const line = await reopen(closeGame());
  expect(G.state.player.exp).toBe(5000);
  G.save();
  // The save plans a sync after 450 milliseconds, and that pass reads the server's copy in place
  // of sending the blank hero.
  await playOnline(450);
  expect(G.state.player).toMatchObject({ exp: 40, classId: "mage" });
  expect(bag()).toEqual(items);
  const asked = line.mock.calls.map(([path]) => path).filter((path) => path.includes("/player/"));
  // One read at the start, which fails, and one by the pass; a third request here would mean that
  // more than reading was done.
  expect(asked).toEqual(["/api/player/me", "/api/player/me"]);
});

test("a hero too large for a page that closes is packed ahead of time", async () => {
  const line = await signUp();
  for (let i = 0; i < 800; i++) find(`sword ${i}`);
  G.save();
  await playOnline(0); // packed, and not yet sent
  // Packing runs outside the tests' clock, so it is waited for. The cache is filled only when the
  // plain text is above the limit for a closing page and the packed one within it.
  await vi.waitFor(() => expect(G.auth._gzCache).not.toBeNull(), 60_000);
  line.mockClear();
  show(false);
  // Read without waiting first: a closing page gives no time, so the prepared body must go out
  // within the event itself.
  const [, flush] = line.mock.calls[0];
  expect(flush).toMatchObject({ keepalive: true, headers: { "Content-Encoding": "gzip" } });
  await playOnline(0);
  expect((await G.auth.checkSession())?.data?.inventory).toHaveLength(805);
});

/** A server that answers each sync as told, after a second. */
function script(...answers: [status: number, body?: object][]) {
  // Notes when each sync was sent, counted from the start of the loop. The returned function
  // empties the list, so a second call tells only what came since. Once the given answers are used
  // up, syncs get an empty 200.
  const times: number[] = [];
  newGame({ stored: { halvenir_token: "t" } });
  const line = vi.fn(async (path: string) => {
    if (!path.endsWith("/sync")) return new Response();
    times.push(Date.now());
    const [status, body = {}] = answers.shift() ?? [200];
    await new Promise((answer) => setTimeout(answer, 1000));
    return Response.json(body, { status });
  });
  vi.stubGlobal("fetch", line);
  G.auth.startSyncLoop();
  const start = Date.now();
  return () => times.splice(0).map((time) => time - start);
}

test("one sync follows a burst of saves, and one more what happens during it", async () => {
  const sent = script();
  for (let i = 0; i < 10; i++) G.save();
  await play(500);
  for (let i = 0; i < 5; i++) G.auth.syncProgress();
  G.state.player.gold++;
  G.save({ noSync: true });
  await play(4000);
  // Ten saves share one delay of 450. The answer comes at 1450, and the five requests made
  // meanwhile become a single pass 50 later, at 1500.
  expect(sent()).toEqual([450, 1500]);

  // Delays are held between 120 and 10,000, and what is not a number falls back to 450. The 11
  // seconds played end before the first round could add a sync.
  const delays: [unknown, number][] = [
    [5, 120],
    [60_000, 10_000],
    [Number.NaN, 450],
  ];
  for (const [delay, wait] of delays) {
    const sent = script();
    G.auth.scheduleSync(delay as number);
    await play(11_000);
    expect(sent()).toEqual([wait]);
  }
});

test("also of a hero who does nothing the server hears every 25 seconds", async () => {
  const sent = script();
  await play(80_000);
  expect(sent()).toEqual([25_000, 50_000, 75_000]);
});

test("a refused sync of a hero who is ahead is tried again once, and not for half a minute", async () => {
  const stale = { stale: true, character: { name: "Ariston", exp: 0 }, sync_rev: 8 };
  const sent = script([409, stale], [409, stale], [409, stale]);
  G.state.player.exp = 10;
  G.auth.syncProgress();
  await play(10_000);
  // The first refusal arrives at 1000 and is followed by a retry 150 later. The retry is refused
  // too, and a retry never asks for another.
  expect(sent()).toEqual([0, 1150]);
  expect(G.state.player).toMatchObject({ exp: 10, _sync_rev: 8 });
  G.auth.syncProgress();
  await play(10_000);
  // This is a fresh sync, not a retry, but the last immediate retry was less than 30 seconds ago,
  // so its refusal is left alone.
  expect(sent()).toEqual([10_000]);
});

test("failures are counted and reported when the server is back; an expired session ends the sync", async () => {
  const sent = script([500], [200], [401]);
  const report = vi.spyOn(G.auth, "reportClientEvent");
  G.auth.syncProgress();
  // The failure came at 1000, and the next round has only just been sent. Its answer needs another
  // second, so the mark of failure still stands.
  await play(25_000);
  expect(G.auth._failedSyncOffline).toBe(true);
  await play(2000);
  expect(report).toHaveBeenCalledWith("sync_recovered", { fails: 1 });
  G.state.player.gold++;
  G.save({ noSync: true });
  await play(25_000);
  expect(G.$$("#toasts .warn")).toHaveLength(1);
  // Long enough for three more rounds, none of which may send after the 401.
  await play(75_000);
  expect(sent()).toEqual([0, 25_000, 50_000]);
});
