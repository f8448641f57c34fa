/*
 * Checks the Order rankings through a running server: three players sync their heroes, and one of
 * them asks for the tables. The order of the syncs counts, since a later one replaces the rank and
 * figure that an earlier one had left.
 */
import { afterAll, beforeAll, expect, test } from "vitest";
import { newPlayer } from "../tests/players";
import { type GameServer, startServer } from "../tests/server";

let server: GameServer;
beforeAll(async () => {
  server = await startServer();
});
afterAll(() => server.stop());

test("each Order lists its members by rank, as they were synced last", async () => {
  const [ariston, phryne, hypatia] = ["Ariston", "Phryne", "Hypatia"].map((name) => newPlayer(server, name));
  const delve = (lvl: number) => ({ guilds: { delve: { lvl, xp: 3 } }, proofs: { delve: 12_345 } });
  await ariston.sync({ _ext: delve(7), cosm: { title: "deep_delver" } });
  await ariston.ask("POST /api/player/badges", { badges: ["b_wharf"] });
  await phryne.sync({ _ext: delve(7), level: 40 });
  await hypatia.sync({ _ext: delve(3) });
  await hypatia.sync({
    _ext: { ...delve(9), mats: { coral: 5 }, traveler: { guildLvl: 4 } },
    stats: { walked: 1234.6 },
  });

  const rows = async (guild: string) =>
    (await phryne.ask(`GET /api/leaderboards/guilds?guild=${guild}`)).body.rows;
  const ranks = async (guild: string) =>
    (await rows(guild)).map(({ name, guildLvl, metric }: Record<string, unknown>) => [
      name,
      guildLvl,
      metric,
    ]);
  // Hypatia's second sync has turned her 3 into 9. The other two tie at 7, and Phryne's level 40
  // puts her before Ariston's 1.
  expect(await ranks("delve")).toEqual([
    ["Hypatia", 9, "12.3k seals"],
    ["Phryne", 7, "12.3k seals"],
    ["Ariston", 7, "12.3k seals"],
  ]);
  expect((await rows("delve"))[2]).toMatchObject({
    classId: "mage",
    playerTitle: "deep_delver",
    badges: ["b_wharf"],
    lvl: 1,
    online: true,
  });
  // Nobody has sent anything for this Order, so all stand at rank 1 and the level decides.
  expect((await ranks("angler"))[0]).toEqual(["Phryne", 1, "0 seals"]);
  expect((await ranks("distance"))[0]).toEqual(["Hypatia", 4, "1235m"]);
  expect(await rows("constructor")).toEqual([]);

  // Unsound values fall back: "high" becomes rank 1, and null proofs become 0 seals.
  await ariston.sync({ _ext: { guilds: { delve: { lvl: "high" } }, proofs: null } });
  expect((await ranks("delve"))[2]).toEqual(["Ariston", 1, "0 seals"]);
});
