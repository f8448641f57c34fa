/*
 * Plays several players against one server, to check what they share: raids, Seats, messages and
 * the version. The tests run in order on the same data and the same clock, so raids, Seats and the
 * time moved on by one test are still there for the next. Tests that need untouched allowances or
 * an empty map start a server of their own and stop it at the end.
 */
import { afterAll, beforeAll, expect, test } from "vitest";
import { sendMessage, setVersion } from "../tests/levers";
import { ask, newPlayer, type Player } from "../tests/players";
import { type GameServer, startServer } from "../tests/server";

let server: GameServer;
let ariston: Player;
let phryne: Player;
/**
 * The server reads this variable through the function given to it, so a test moves time by
 * changing it. Until then time stands still, and `born` and `exp` can be compared exactly.
 */
let now = Date.now();
beforeAll(async () => {
  server = await startServer({ now: () => now });
  [ariston, phryne] = ["Ariston", "Phryne"].map((name) => newPlayer(server, name));
});
afterAll(() => server.stop());

const nearby = async (lat: number, ids = "") =>
  (await ask(server, `GET /api/raids/nearby?lat=${lat}&lng=20&radiusKm=15&ids=${encodeURIComponent(ids)}`))
    .body;

/** As the page publishes it. */
const summoned = {
  id: "pub:raid:1",
  mid: "hydra",
  level: 40,
  tier: 3,
  rank: "raid",
  hp: 300_000,
  maxHp: 300_000,
  lat: 50,
  lng: 20,
  summonerName: "Ariston",
  rune: "rune_light",
};
const stay = 31 * 24 * 3600 * 1000;

test("two players wear down one raid", async () => {
  const { body } = await ariston.ask("POST /api/raids/summon", summoned);
  // The answer carries the position as `pos`, so the two coordinates are taken out of what is
  // expected.
  const { lat, lng, ...shown } = summoned;
  const state = { type: "raid", summoned: true, public: true, visibility: "public" };
  const life = { born: now, exp: now + stay, defeated: false, expired: false };
  const raid = { ...shown, ...state, ...life, pos: [lat, lng] };
  expect(body).toEqual({ ok: true, raid });

  // No Idempotency-Key is sent, so equal blows would each count. The form drops `playerName`.
  const hit = async (player: Player, damage: number) =>
    (await player.ask("POST /api/raids/damage", { id: raid.id, damage, playerName: "" })).body;
  expect(await hit(phryne, 200)).toEqual({ ok: true, hp: 299_800 });
  // Summoning a known id gives back the raid with its wounds and does not heal it to 300,000.
  expect((await ariston.ask("POST /api/raids/summon", summoned)).body.raid.hp).toBe(299_800);
  // Sight of 15 km is 15 / 111, about 0.135 degrees of latitude: 50.134 lies just within it and
  // 50.136 just beyond. The second raid must not exist yet, as it is expected among the gone; the
  // next test summons it.
  const seen = await nearby(50.134, "pub:raid:1,pub:raid:2");
  expect(seen).toEqual({ ok: true, raids: [{ ...raid, hp: 299_800 }], goneIds: ["pub:raid:2"] });
  expect((await nearby(50.136)).raids).toEqual([]);

  expect(await hit(ariston, 1e6)).toEqual({ hp: 0, defeated: true });
  expect(await hit(phryne, 1)).toEqual({ gone: true, defeated: true });
  // The fallen raid keeps its row, so the same id can't bring it back to life. Lists and single
  // reads still treat it as gone.
  expect((await ariston.ask("POST /api/raids/summon", summoned)).body.raid.defeated).toBe(true);
  expect(await nearby(50, raid.id)).toEqual({ ok: true, raids: [], goneIds: [raid.id] });
  expect((await ask(server, `GET /api/raids/${encodeURIComponent(raid.id)}`)).status).toBe(404);
});

test("a blow counts once, however often it is sent, and beside all others", async () => {
  const id = "pub:raid:2";
  await ariston.ask("POST /api/raids/summon", { ...summoned, id });
  const hit = (player: Player, blow: string) =>
    player.ask("POST /api/raids/damage", { id, damage: 10 }, { "Idempotency-Key": blow });
  // Six different blows of 10 take 60. Then Phryne's "lost" counts once and Ariston's once, since
  // a key belongs to one session and one raid: 80 in all. Only the latest key of a session is kept
  // for a raid, so the repeats have to follow one another directly.
  const blows = [1, 2, 3].flatMap((n) => [hit(ariston, `a${n}`), hit(phryne, `b${n}`)]);
  await Promise.all(blows);
  await Promise.all([hit(phryne, "lost"), hit(phryne, "lost"), hit(ariston, "lost")]);
  expect((await hit(phryne, "lost")).body).toEqual({ ok: true, hp: 300_000 - 80 });
});

test("a raid that can't be is refused", async () => {
  // Their victors would win endless sums, or nobody could beat them.
  const unheardOf = [
    { level: 1e9 },
    { level: -5 },
    { tier: 5000 },
    { tier: 2.5 },
    { hp: 1e300, maxHp: 1e300 },
  ];
  // Each entry spoils one thing in a raid that is otherwise sound. Health of 300,001 exceeds the
  // maxHp of 300,000, and health of 1 is below three quarters of what the tier usually has.
  for (const wrong of [
    { id: "p:raid:1" },
    { hp: 300_001 },
    { hp: 1 },
    { tier: 6 }, // who has as little health as one of the third tier
    { lat: 95 },
    { rank: "constructor" },
    ...unheardOf,
  ]) {
    const { status } = await ariston.ask("POST /api/raids/summon", {
      ...summoned,
      id: "pub:raid:9",
      ...wrong,
    });
    // The entry is compared along with the status, so that a failure shows which one got through.
    expect([wrong, status]).toEqual([wrong, 400]);
  }
});

test("a raid leaves after 31 days", async () => {
  const id = "pub:raid:3";
  await ariston.ask("POST /api/raids/summon", { ...summoned, id });
  expect((await ask(server, `GET /api/raids/${id}`)).body.raid.hp).toBe(300_000);
  // A raid is over once `exp` equals the present, so exactly 31 days are enough. A read then
  // answers 404, while a blow still finds the row and hears that it expired.
  now += stay;
  expect((await ask(server, `GET /api/raids/${id}`)).status).toBe(404);
  expect((await ariston.ask("POST /api/raids/damage", { id, damage: 1 })).body.expired).toBe(true);
});

test("a player has a few raids on the map, and calls the next when one has fallen", async () => {
  const call = async (id: number) =>
    (await phryne.ask("POST /api/raids/summon", { ...summoned, id: `pub:raid:own${id}` })).status;
  const calls = [];
  for (let id = 0; id < 6; id++) calls.push(await call(id));
  expect(calls).toEqual([200, 200, 200, 200, 200, 429]);
  // A known id is answered before raids are counted, so a repeat passes even at the limit of five.
  expect(await call(0)).toBe(200); // sent twice
  await ariston.ask("POST /api/raids/damage", { id: "pub:raid:own0", damage: 300_000 });
  // One fall frees one place: the sixth id takes it, and the seventh is refused again.
  expect([await call(6), await call(7)]).toEqual([200, 429]);
});

test("a player fells no more raids than he can have fought", async () => {
  const land = await startServer();
  const [stranger, ...others] = ["Xanthe", "Thais", "Diotima", "Lais"].map((name) => newPlayer(land, name));
  const statuses = [];
  for (const [one, player] of others.entries()) {
    for (let i = 0; i < 5; i++) {
      const id = `pub:raid:${one}${i}`;
      await player.ask("POST /api/raids/summon", { ...summoned, id });
      // The blow is far larger than the raid, but only the health really taken is charged. Each
      // fall thus costs one whole raid, and the allowance holds ten at once: of 15 blows, the last
      // five are refused.
      statuses.push((await stranger.ask("POST /api/raids/damage", { id, damage: 84e6 })).status);
    }
  }
  expect(statuses).toEqual([...Array(10).fill(200), ...Array(5).fill(429)]);
  // Twenty end one together.
  const blow = { id: "pub:raid:24", damage: 15_000 };
  // This raid was among the refused ones and still has all its 300,000, which is 20 times 15,000.
  // Each raider pays only a twentieth of a raid.
  const crowd = Array.from({ length: 20 }, (_, i) => newPlayer(land, `Raider${i}`));
  for (const raider of crowd) expect((await raider.ask("POST /api/raids/damage", blow)).status).toBe(200);
  expect((await ask(land, "GET /api/raids/pub:raid:24")).status).toBe(404);
  await land.stop();
});

test("a phone hears of the nearest raids and of its player's own, and who has really called them", async () => {
  const land = await startServer();
  const players = ["Thais", "Diotima", "Lais", "Myrto", "Korinna"].map((name) => newPlayer(land, name));
  for (const [one, player] of players.entries()) {
    for (let i = 0; i < 5; i++) {
      const raid = { id: `pub:raid:${one}${i}`, lat: 50 + i / 100, summonerName: "Admin" };
      await player.ask("POST /api/raids/summon", { ...summoned, ...raid });
    }
  }
  // There are 25 raids, five at each latitude from 50 to 50.04. Seen from 50.04, the nearest 20
  // end at 50.01, and those at 50 are cut off.
  const near = "GET /api/raids/nearby?lat=50.04&lng=20&radiusKm=15";
  const { raids } = (await ask(land, near)).body;
  expect(raids).toHaveLength(20);
  // The name "Admin" is dropped with the unknown fields, and the server puts in the nickname of
  // the account.
  expect(raids[0]).toMatchObject({ pos: [50.04, 20], summonerName: "Thais" });
  expect(raids.at(-1).pos).toEqual([50.01, 20]);
  const seen = (await players[4].ask(near)).body.raids.map(({ id }: { id: string }) => id);
  // Korinna's raid 40 stands at 50, among the farthest, yet her own raids are sorted first. The
  // list stays at 20, so others give way.
  expect([seen.length, seen.includes("pub:raid:40")]).toEqual([20, true]);
  // The radius is cut to 15 km, and even the raid at 50.04 is more than 100 km from here.
  const fromAfar = "GET /api/raids/nearby?lat=51&lng=20&radiusKm=20000";
  expect((await ask(land, fromAfar)).body.raids).toEqual([]);
  await land.stop();
});

const claim = (player: Player, bracket: string, slot: object, settlementId = "settle:-4166:1000") =>
  player.ask("POST /api/settlements/claim", { settlementId, bracket, slot });
/**
 * The colons of the id are encoded here, and the route decodes them to the id that was claimed.
 */
const seatsFor = async (player: Player): Promise<Record<string, object>> =>
  (await player.ask("GET /api/settlements/settle%3A-4166%3A1000")).body.slots;
const seat = { owner: "a1", name: "Ariston (Proxy)", level: 60, hp: 1, since: 5, reward: null, offers: null };

test("a Seat belongs to whoever won it last, whatever the one before him still says of it", async () => {
  const conquered = { ...seat, owner: "p1", name: "Phryne (Proxy)", since: 6 };
  await claim(ariston, "b23", seat);
  await claim(ariston, "b45", seat);
  await claim(phryne, "b23", conquered);
  for (const wrong of [{ level: "60" }, { level: 1e9 }, { offers: Array(99).fill("gold") }]) {
    expect((await claim(phryne, "b45", { ...seat, ...wrong })).status).toBe(400);
  }
  expect((await claim(phryne, "__proto__", seat)).status).toBe(400);
  // Phryne reads her own Seat with the owner as she sent it, but Ariston's under his account id.
  // When Ariston reads below, it is the other way round.
  expect(await seatsFor(phryne)).toEqual({ b23: conquered, b45: { ...seat, owner: ariston.user.id } });

  // This claim still says 5 where Phryne's says 6. It is answered like a success but leaves her
  // Seat alone, while his news of b45, which he still holds, is taken in.
  expect((await claim(ariston, "b23", { ...seat, reward: "gold" })).status).toBe(204);
  await claim(ariston, "b45", { ...seat, reward: "gold" });
  expect(await seatsFor(ariston)).toEqual({
    b23: { ...conquered, owner: phryne.user.id },
    b45: { ...seat, reward: "gold" },
  });
  const won = { ...seat, since: 7 };
  await claim(ariston, "b23", won);
  // Now Phryne is the late one: her 6 no longer counts against his 7.
  await claim(phryne, "b23", conquered);
  expect((await seatsFor(ariston)).b23).toEqual(won);
});

test("nobody holds a Seat in another's name, nor takes a whole land at once", async () => {
  await claim(phryne, "b45", { ...seat, accruedDay: 1e6 });
  // The claim named "a1" as owner, yet others see the account that sent it.
  expect((await seatsFor(ariston)).b45).toMatchObject({ owner: phryne.user.id });
  const statuses = [];
  for (let i = 0; i < 30; i++) statuses.push((await claim(phryne, "b23", seat, `settle:${i}:0`)).status);
  // Each claim goes to another settlement. The bound leaves the exact allowance open and only
  // demands that some of the 30 are refused.
  expect(statuses.filter((status) => status === 204).length).toBeLessThan(25);
});

test("messages reach their player only, and the version is the one that was set", async () => {
  const message = { type: "kingdom", t: "The Hydra is slain", b: "+3 Crests", at: 1000 };
  sendMessage(server.data, "Phryne", message);
  expect((await phryne.ask("GET /api/inbox")).body).toEqual({ messages: [message] });
  expect((await ariston.ask("GET /api/inbox")).body).toEqual({ messages: [] });

  expect((await ask(server, "GET /api/version")).body.min_code).toBe(1);
  setVersion(server.data, { code: 59 });
  // What is set replaces the whole answer, so the `min_code` seen before is not expected any more.
  expect((await ask(server, "GET /api/version")).body).toEqual({ code: 59 });
});
