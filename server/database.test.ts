/*
 * Runs the server on data written by an older one, and on a store that cannot grow. The setup
 * fills a temporary folder from an SQL script and opens it twice, and the first two tests look at
 * the result through that shared server. The disk test starts a server of its own, so its page
 * limit touches no other test.
 */
import { mkdtempSync, readFileSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import Database from "libsql";
import { afterAll, beforeAll, expect, test } from "vitest";
import { ask, newPlayer, signIn } from "../tests/players";
import { type GameServer, startServer } from "../tests/server";

const folder = mkdtempSync(join(tmpdir(), "halvenir-"));
const start = () => startServer({ folder, now: () => 1_798_900_000_000 });
let server: GameServer;
beforeAll(async () => {
  const old = new Database(join(folder, "halvenir.db"));
  old.exec(readFileSync(join(import.meta.dirname, "first-data.sql"), "utf8"));
  old.close();
  // The first start takes the steps and records their number in user_version. The second must then
  // find none left, since renaming the same column again would fail.
  await (await start()).stop();
  server = await start();
});
afterAll(async () => {
  await server.stop();
  rmSync(folder, { recursive: true });
});

test("the data of an older server live on, and the password gets a dearer hash", async () => {
  const hash = () => server.data.row<{ password: string }>`SELECT password FROM accounts`!.password;
  const first = hash();
  await signIn(server, "Ariston");
  const renewed = hash();
  expect(renewed).not.toBe(first);
  const { hero, me } = await signIn(server, "Ariston");
  expect(hash()).toBe(renewed);
  expect(hero).toMatchObject({ level: 7, exp: 40, inventory: [{ uid: "bow" }], _sync_rev: 2, inv_t: 1234 });
  expect((await me()).data).toEqual(hero);
  const { body } = await ask(server, "GET /api/raids/nearby?lat=50.1&lng=20&radiusKm=15");
  expect(body.raids).toMatchObject([{ id: "pub:raid:1", hp: 500 }]);
});

test("an older data file ends up with the same columns as a new one", async () => {
  const fresh = await startServer();
  // Sorted by name, because ADD COLUMN appends: a migrated table may hold the same columns in
  // another order.
  const columns = ({ data }: GameServer) =>
    data.rows`SELECT t.name AS owner, c.name, c.type, c."notnull", c.dflt_value, c.pk
      FROM sqlite_schema t, pragma_table_info(t.name) c ORDER BY owner, c.name`;
  expect(columns(server)).toEqual(columns(fresh));
  await fresh.stop();
});

test("a full disk loses nothing that was acknowledged, and the log names it", async () => {
  const log: string[] = [];
  const full = await startServer({ log: (line) => log.push(line) });
  const phone = newPlayer(full, "Phryne");
  await phone.sync({ exp: 10 });
  full.data.rows`PRAGMA max_page_count = 1`; // as large as it is now, and no larger
  const letters = Array.from({ length: 1000 }, (_, i) => ({ uid: `bow ${i}` }));
  expect((await phone.sync({ exp: 20, inventory: letters })).status).toBe(500);
  expect(log.join()).toContain("database or disk is full");
  expect((await phone.me()).data.exp).toBe(10);

  // With room again, a plain sync succeeds, so the failed one has left no transaction open.
  full.data.rows`PRAGMA max_page_count = 100000`;
  expect((await phone.sync()).status).toBe(200);
  await full.stop();
});
