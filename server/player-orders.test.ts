/*
 * Tests the Orders that players found, through the server's own addresses. Each test gets a fresh
 * server and three new players, so no Order outlives its test. Ariston and Phryne act, while the
 * lists and rosters are mostly read through Thais, who belongs to no Order and so sees what an
 * outsider sees.
 */
import { afterEach, beforeEach, expect, test } from "vitest";
import { newPlayer, type Player } from "../tests/players";
import { type GameServer, startServer } from "../tests/server";

let server: GameServer;
let ariston: Player;
let phryne: Player;
let thais: Player;
beforeEach(async () => {
  server = await startServer();
  const names = ["Ariston", "Phryne", "Thais"];
  [ariston, phryne, thais] = names.map((name) => newPlayer(server, name));
});
afterEach(() => server.stop());

/**
 * A charter that the server accepts; tests replace single fields of it.
 */
const charter = { name: "Wolves", el: "fire", lang: "Polski", engagement: "Balanced", minLvl: 25 };
const found = async (player: Player, name = "Wolves"): Promise<string> =>
  (await player.ask("POST /api/orders/create", { ...charter, name })).body.order.id;
/**
 * Gives back only the status, so that a refusal can be compared like a success.
 */
const join = async (player: Player, orderId: string) =>
  (await player.ask("POST /api/orders/join", { orderId })).status;
/**
 * Undefined once the Order is gone, which the tests use as the sign of its end.
 */
const listed = async (id: string) =>
  (await thais.ask("GET /api/orders")).body.orders.find((order: { id: string }) => order.id === id);
const roster = async (id: string) =>
  (await thais.ask(`GET /api/orders/${id}/roster`)).body.roster.map(
    ({ name, role }: { name: string; role: string }) => `${name}: ${role}`,
  );

test("players found an Order, join it and leave it, and its oldest member leads", async () => {
  const id = await found(ariston);
  expect(await join(phryne, id)).toBe(204);
  expect(await join(ariston, id)).toBe(204); // once more: he keeps his place
  expect(await listed(id)).toEqual({
    id,
    name: "Wolves",
    lang: "Polski",
    engagement: "Balanced",
    el: "fire",
    crest: "🏰",
    arch_magister_name: "Ariston",
    member_count: 2,
    min_lvl: 25,
    level: 1,
    motto: "",
    orns: 0,
    treasury: 0,
  });
  expect(await roster(id)).toEqual(["Ariston: Arch-Magister", "Phryne: Initiate"]);

  // Founding moves him out of "Wolves", and Phryne, the oldest member left, takes over the lead.
  const other = await found(ariston, "Ravens"); // with it he leaves the first
  expect([await roster(id), await roster(other)]).toEqual([
    ["Phryne: Arch-Magister"],
    ["Ariston: Arch-Magister"],
  ]);
  // She was the last member, so the Order ends with her: it is not listed, its roster is empty and
  // joining answers 404.
  expect((await phryne.ask("POST /api/orders/leave")).status).toBe(204);
  expect([await listed(id), await roster(id), await join(phryne, id)]).toEqual([undefined, [], 404]);

  await ariston.ask("DELETE /api/player/account");
  expect(await listed(other)).toBeUndefined();
});

test("each tells of himself, and only the leader of his Order", async () => {
  const id = await found(ariston);
  await join(phryne, id);
  const tells = (player: Player, kingdom: object) => player.sync({ _ext: { kingdom: { id, ...kingdom } } });
  // The treasury is capped: 1e30 florens are listed as 1e9.
  await tells(ariston, { motto: "Run.", orns: 700, florens: 1e30, myContrib: 500, benched: true });
  // Her motto, orns, florens and level must not show, as she does not lead. Her contribution is
  // her own to tell, but -4 counts as 0.
  await tells(phryne, { motto: "Mine!", orns: 9, florens: 9, myContrib: -4, level: 7 });
  // Thais names an Order that she is not in, so nothing of this may appear in it.
  await tells(thais, { motto: "Mine!", orns: 5, myContrib: 8 });
  expect(await listed(id)).toMatchObject({
    motto: "Run.",
    orns: 700,
    treasury: 1e9,
    level: 1,
    member_count: 2,
  });
  const { body } = await phryne.ask(`GET /api/orders/${id}/roster`);
  // The array must match in length too, so this also shows that Thais has not slipped into the
  // roster.
  expect(body.roster).toMatchObject([
    { contrib: 500, benched: true },
    { contrib: 0, benched: false },
  ]);
});

test("of a long charter the others read the beginning", async () => {
  const id = await found(ariston);
  await ariston.sync({ _ext: { kingdom: { id, motto: "Run. ".repeat(100) } } });
  // Five characters repeated 40 times: 200 of the 500 sent are left.
  expect((await listed(id)).motto).toBe("Run. ".repeat(40));
});

test("an Order that can't be is refused, and a long name is cut", async () => {
  expect((await listed(await found(ariston, "W".repeat(2000)))).name).toBe("W".repeat(60));
  // Each entry spoils one field of the valid charter, so a 400 can be put down to that field.
  const wrong = [{ name: " ab " }, { lang: "Klingon" }, { el: "<b>" }, { minLvl: 1e9 }];
  for (const change of wrong) {
    const { status } = await ariston.ask("POST /api/orders/create", { ...charter, ...change });
    // The change stands beside the status so that a failure shows which entry was let through.
    expect([change, status]).toEqual([change, 400]);
  }
});
