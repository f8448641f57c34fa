/*
 * Plays the game against a test server and compares three things: the raid on the player's map,
 * its health in the server's table and the blows that still wait in the game. The tests share one
 * server, started once, while each enters under names of its own. A closed game gives back its
 * store, with which the same player can enter again later. `playOnline` lets time pass, so what a
 * call has set going is checked only after it.
 */
import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { closeGame, enterAs, playOnline, type Store } from "../../../tests/online";
import { type GameServer, startServer } from "../../../tests/server";
import { distM, offsetM, type Position } from "../../basics/places";
import { MINUTE } from "../../basics/time";
import type { MonsterRoll } from "../../bestiary/spawn-roll";
import { G } from "../../registry";

const HOME: Position = [50.0616, 19.9373];
const giant: MonsterRoll = {
  mid: "mammon",
  level: 60,
  tier: 3,
  rank: "raid",
  variant: null,
  element: "earthen",
};

let server: GameServer;
beforeAll(async () => {
  // The arrow looks up `Date.now` at every call, so the server follows a clock that is replaced
  // later. Passing the function itself would tie it to the present one.
  server = await startServer({ now: () => Date.now() });
});
afterAll(() => server.stop());

/** A player opens the game on the map. */
async function enter(player: string | Store) {
  const line = enterAs(server, player);
  G.geo.pos = HOME;
  G.map.init();
  await playOnline(0);
  return line;
}

const call = () => G.spawnSummonedRaid({ m: giant, visibility: "public", pos: offsetM(HOME, 30, 0) })!;
const onMap = (id: string) => G.world.entitiesAround(HOME).find((site) => site.id === id);
const onServer = (id: string) => server.data.row<{ hp: number }>`SELECT hp FROM raids WHERE id = ${id}`?.hp;
/**
 * The blow is noted before the first wait inside `damagePublicRaid`, so saving at once, without
 * awaiting the answer, already keeps it.
 */
const strike = (id: string, damage: number) => {
  G.world.damagePublicRaid(id, damage);
  G.save();
};

test("two heroes wound one raid; who was offline is counted too, and once", async () => {
  await enter("Ariston");
  const id = call();
  await playOnline(0);
  const { maxHp = 0 } = onMap(id)!;
  // Once the server has the raid, it no longer waits with its caller.
  expect([G.state.world.persist[id], onServer(id)]).toEqual([undefined, maxHp]);
  strike(id, 100);
  await playOnline(0);
  const ariston = closeGame();

  await enter("Phryne");
  expect(onMap(id)).toMatchObject({ hp: maxHp - 100, summonerName: "Ariston" });
  // Every request fails from here until `back` is called, so the next two blows stay in the game
  // that is closed below.
  const back = server.trouble("/api", { status: 503, times: Number.POSITIVE_INFINITY });
  strike(id, 20);
  strike(id, 30);
  await playOnline(MINUTE);
  // Her own wounds show, however often the server is asked in vain.
  expect([onMap(id)!.hp, onServer(id)]).toEqual([maxHp - 150, maxHp - 100]);
  const phryne = closeGame();
  back();

  await enter(ariston);
  strike(id, 7);
  await playOnline(0);
  expect(onMap(id)!.hp).toBe(maxHp - 107);

  const line = await enter(phryne); // the blows have waited in the closed game
  // 100 and 7 from the one hero, 20 and 30 from the other: 157.
  expect([onMap(id)!.hp, onServer(id)]).toEqual([maxHp - 157, maxHp - 157]);
  const real = line.getMockImplementation()!;
  // The server counts this blow, but the game never hears of it and sends it again. The key sent
  // along is the blow's own id, so the health falls by 3 and not by 6.
  line.mockImplementationOnce(async (...request) => {
    await real(...request);
    throw new TypeError("the answer was lost");
  });
  strike(id, 3);
  await playOnline(MINUTE);
  expect([onMap(id)!.hp, onServer(id), G.state.world.blows]).toEqual([maxHp - 160, maxHp - 160, []]);

  strike(id, maxHp);
  await playOnline(0);
  expect([onMap(id), onServer(id)]).toEqual([undefined, 0]);
  await enter(ariston);
  expect(onMap(id)).toBeUndefined();
});

test("also the mightiest raid that can be called is shared", async () => {
  await enter("Aspasia");
  G.anguish.set(10);
  const call = { level: 316, tier: 11, rank: "raid", variant: null, element: "fire" } as const;
  const health = (mid: string) => G.monsterStats({ ...call, mid }).maxHp;
  // Sorted by falling health, so the first is the one with the largest number that the server has
  // to take.
  const [mid] = Object.keys(G.MONSTERS).sort((a, b) => health(b) - health(a));
  const id = G.spawnSummonedRaid({ m: { ...call, mid }, visibility: "public", pos: HOME })!;
  await playOnline(0);
  expect(onServer(id)).toBe(health(mid));
});

test("an empty answer tells nothing of a raid and its wounds", async () => {
  const line = await enter("Korinna");
  const id = call();
  await playOnline(0);
  const { maxHp = 0 } = onMap(id)!;
  const real = line.getMockImplementation()!;
  line.mockImplementation(async (path, ...request) =>
    path.includes("/raids/") ? new Response("") : real(path, ...request),
  );
  strike(id, 50);
  await playOnline(0);
  // The blow never reached the server, which still has full health. `null` here means that nothing
  // is known; taken for the end of the raid, it would remove it from the map and drop the wound.
  expect([await G.world.fetchPublicRaid(id), onMap(id)?.hp, onServer(id)]).toEqual([null, maxHp - 50, maxHp]);
  line.mockImplementation(real);
  await playOnline(MINUTE);
  expect([onMap(id)?.hp, onServer(id)]).toEqual([maxHp - 50, maxHp - 50]);
});

test("a raid that was called offline is published before its wounds are told", async () => {
  await enter("Thais");
  const back = server.trouble("/api", { status: 503, times: Number.POSITIVE_INFINITY });
  const id = call();
  await playOnline(0);
  strike(id, 50);
  await playOnline(MINUTE);
  expect([onMap(id)?._pendingPublic, onServer(id)]).toEqual([true, undefined]);
  back();
  // A sync publishes waiting raids first and only then delivers blows. The messenger passes over
  // blows at a raid that is still pending.
  await G.world.syncPublicRaids(true);
  expect([onMap(id)?._pendingPublic, onServer(id)]).toEqual([undefined, onMap(id)!.maxHp! - 50]);
});

test("the map shows raids within 15 km, and none that this game doesn't know", async () => {
  await enter("Kleio");
  const shared = (id: string, more: object) => ({
    id: `pub:raid:${id}`,
    type: "raid" as const,
    pos: HOME,
    ...giant,
    hp: 5,
    exp: Date.now() + MINUTE,
    ...more,
  });
  // `offsetM` and `distM` may measure a little differently, so the offset is corrected by their
  // ratio. If 15 000 m came out as 15 030, it would become about 14 970. The 1e-5 degrees below
  // are roughly a metre to either side of the limit.
  const near = offsetM(HOME, 0, 15_000 * (15_000 / distM(HOME, offsetM(HOME, 0, 15_000))));
  const raids = [
    shared("near", { pos: [near[0] - 1e-5, near[1]], rank: "constructor" }),
    shared("far", { pos: [near[0] + 1e-5, near[1]] }),
    shared("stranger", { mid: "from a newer version" }),
    shared("nowhere", { pos: null }),
    shared("between", { tier: 2.5 }),
    shared("fallen", { hp: 0 }),
    shared("over", { exp: Date.now() }),
  ];
  // No raid or blow is waiting, so the next request is the one for raids nearby, and it gets this
  // answer.
  vi.mocked(fetch).mockResolvedValueOnce(new Response(JSON.stringify({ ok: true, raids })));
  await G.world.syncPublicRaids(true);
  const shown = G.world.entitiesAround(HOME).filter(({ id }) => id.startsWith("pub:"));
  expect(shown).toMatchObject([{ id: "pub:raid:near", rank: "raid" }]);
});

test("the server is asked every 12 seconds at most", async () => {
  const line = await enter("Melissa");
  const asked = () => line.mock.calls.filter(([path]) => path.includes("/raids/nearby")).length;
  const before = asked();
  await playOnline(11_999);
  // `true` hurries the map alone; it is not handed on to the sync, which keeps its rest.
  G.map.refreshSpawns(true);
  expect(asked()).toBe(before);
  await playOnline(1);
  G.map.refreshSpawns();
  await playOnline(0);
  expect(asked()).toBe(before + 1);
  // `true` skips the rest, but the second call gets the promise of the sync already running, so
  // both make one request.
  await Promise.all([G.world.syncPublicRaids(true), G.world.syncPublicRaids(true)]);
  expect(asked()).toBe(before + 2);
});
