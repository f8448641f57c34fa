/*
 * Starts one server with four heroes whose levels, ratings and tower floors differ, then checks
 * the two public rankings against them. Both tests only read, so they share the players that
 * beforeAll has synced. The leaderboard goes by level alone, while the arena first picks a span of
 * levels and then sorts by distance in rating.
 */
import { afterAll, beforeAll, expect, test } from "vitest";
import { ask, newPlayer, type Player } from "../tests/players";
import { type GameServer, startServer } from "../tests/server";

let server: GameServer;
let players: Player[];
const NAMES = ["Ariston", "Phryne", "Hypatia", "Thais"];
beforeAll(async () => {
  server = await startServer();
  players = NAMES.map((name) => newPlayer(server, name));
  const ratings = [1200, 1500, 1190, 900];
  for (const [i, player] of players.entries()) {
    const _ext = { arena: { rating: ratings[i] }, towerBestFloors: { dawn: i } };
    const home = { originTown: { name: "Wolf", lat: 50, lng: 20 }, buildings: [] };
    await player.sync({ level: 40 + 10 * i, _ext, public: home, cosm: { title: "deep_delver" } });
  }
});
afterAll(() => server.stop());

const names = (rows: { name: string }[]) => rows.map(({ name }) => name);

test("anybody may read the ranking, and nobody reads in it where a player lives", async () => {
  const { body } = await ask(server, "GET /api/leaderboard", undefined, "none");
  // Levels run 40, 50, 60, 70 in the order of NAMES, so the highest level first is that list
  // reversed. Thais leads although her rating is the lowest.
  expect(names(body.players)).toEqual([...NAMES].reverse());
  expect(body.players[0]).toMatchObject({
    level: 70,
    rating: 900,
    spire: 3,
    title: "deep_delver",
    online: true,
  });
  for (const secret of ["lat", "lon", "originTown", "buildings", "last_seen", "email"]) {
    expect(body.players[0]).not.toHaveProperty(secret);
  }
});

test("in the arena wait players of a like level, the nearest by rating first", async () => {
  const [ariston] = players;
  const waiting = async (level: string) =>
    names((await ariston.ask(`GET /api/arena/ranked?level=${level}`)).body.challengers);
  // Level 40 reaches from 15 to 65, which leaves out Thais at 70. From Ariston's 1200, Hypatia is
  // 10 away and Phryne 300.
  expect(await waiting("40")).toEqual(["Hypatia", "Phryne"]);
  expect(await waiting("50")).toEqual(["Hypatia", "Phryne", "Thais"]);
  // A level that is no number counts as 1, and nobody here is at 26 or below.
  expect(await waiting("evil")).toEqual([]);
  expect((await ask(server, "GET /api/arena/ranked?level=40", undefined, "none")).status).toBe(401);
  const guest = await fetch(`${server.url}/api/arena/ranked?level=40`);
  // Without the header a guest is measured from 1000: Hypatia is 190 away, Ariston 200, Phryne
  // 500.
  expect(names((await guest.json()).challengers)).toEqual(["Hypatia", "Ariston", "Phryne"]);
});
