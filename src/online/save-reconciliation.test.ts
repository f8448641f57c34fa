import { expect, test, vi } from "vitest";
import { newGame } from "../../tests/new-game";
import type { Item } from "../bag/item-model";
import type { ServerPlayerRecord } from "./session";

const sword = (uid: string, acq?: number): Item => ({ uid, type: "sword", tier: 1, q: 1, lvl: 1, acq });

test("the further hero wins, then the one with more kills, then the one with a newer find", () => {
  const keeps = (server: ServerPlayerRecord | null, options = {}) => {
    const G = newGame({ level: 3 });
    Object.assign(G.state.player, { exp: 10 });
    G.state.player.stats.kills = 5;
    Object.assign(G.state, { inventory: [], storage: [sword("a", 10_000)] });
    return G.auth.shouldKeepLocalOverServer(server, 99, options);
  };
  const equal = { name: "Ariston", level: 3, exp: 10, stats: { kills: 5 } } as ServerPlayerRecord;
  expect(keeps({ ...equal, exp: 9 })).toBe(true);
  expect(keeps({ ...equal, exp: 11 })).toBe(false);
  expect(keeps({ ...equal, level: 2, exp: 0 })).toBe(true);
  expect(keeps({ ...equal, stats: undefined, public: { kills: 4 }, inv_t: 10_000 })).toBe(true);
  expect(keeps({ ...equal, inv_t: 8500 })).toBe(true);
  expect(keeps({ ...equal, inv_t: 9100 })).toBe(false);
  expect(keeps({ ...equal, public: { kills: 9 }, inv_t: 8500 })).toBe(true);
  expect(keeps({ ...equal, name: "Zoe", exp: 0 })).toBe(false);
  expect(keeps({ ...equal, exp: 0 }, { nickname: "Zoe" })).toBe(false);
  expect(keeps({ ...equal, exp: 0 }, { isNew: true })).toBe(false);
  expect(keeps(null)).toBe(false);
});

test("a newer copy of the same hero replaces what the server knows, and nothing else", () => {
  const G = newGame();
  Object.assign(G.state, {
    inventory: [sword("known", 1000), sword("sold elsewhere", 4000), sword("fresh", 9000)],
    storage: [sword("fresh too", 9000)],
    mats: { ore: 50, crystal: 0 },
    consumables: { hp_s: 3 },
    keepGold: 7,
  });
  G.state.settings.keepAwake = false;
  const { player } = G.state;
  delete player._starterPotions30;
  Object.assign(player, { _sync_rev: 3, hp: 1 });
  Object.assign(player.aeon!, { seeds: 5, shSpent: 9, nodes: ["a"] });

  G.auth.applyServerSnapshot({
    ...{ name: "Ariston", gold: 77, hp: 0, _sync_rev: 4, inv_srv: true, inv_t: 5000 },
    aeon: { ...player.aeon!, seeds: 2, shSpent: 11, nodes: ["b"] },
    inventory: [sword("known")],
    cosm: { ichor: 40 },
    _ext: {
      ...{ storage: [sword("stored")], mats: { ore: 2 }, consumables: { hp_s: 10, mp_s: 3 } },
      ...{ settings: { keepAwake: true }, keepGold: 8, towerKeys: null },
    },
  });

  const { state } = G;
  expect(state.inventory.map(({ uid }) => uid)).toEqual(["known", "fresh"]);
  expect(state.storage!.map(({ uid }) => uid)).toEqual(["stored", "fresh too"]);
  expect(state).toMatchObject({
    mats: { ore: 2 },
    keepGold: 8,
    towerKeys: 5,
    settings: { keepAwake: false },
  });
  expect(state.cosm).toMatchObject({ ichor: 40, owned: [] });
  expect(state.consumables).toMatchObject({ hp_s: 35, mp_s: 30 });
  expect(state.player).toMatchObject({ gold: 77, hp: G.calcStats().maxHp, _sync_rev: 4 });
  expect(state.player.aeon).toMatchObject({ seeds: 5, shSpent: 11, nodes: ["b"] });
  for (const key of ["inventory", "inv_t", "_ext", "cosm"]) expect(state.player).not.toHaveProperty(key);
  expect(JSON.parse(localStorage.halvenir_save_v1).player.gold).toBe(77);
});

test("a copy that is no newer only fills what is empty", () => {
  const G = newGame();
  Object.assign(G.state, { keepGold: 0, followers: [], runes: {} });
  G.state.player._sync_rev = 4;
  const _ext = { keepGold: 8, followers: ["wolf"], runes: { "rune_ash:1": 1 }, towerKeys: 9, codex: null };
  G.auth.applyServerSnapshot({ name: "Ariston", _sync_rev: 4, _ext });
  expect(G.state).toMatchObject({ keepGold: 8, followers: ["wolf"], runes: {}, towerKeys: 5, codex: {} });
});

test("another hero leaves nothing of the one before", () => {
  const G = newGame();
  G.state.inventory.push(sword("fresh", Date.now()));
  const zoe: ServerPlayerRecord = {
    name: "Zoe",
    classId: "thief",
    inv_srv: true,
    inventory: [sword("hers")],
  };
  expect(G.auth.applyServerSnapshot(zoe)).toBe(true);
  expect(G.state.player).toMatchObject({ name: "Zoe", classId: "thief" });
  expect(G.state.inventory.map(({ uid }) => uid)).toEqual(["hers"]);
});

test("an account without a character begins a hero where there is none", () => {
  const G = newGame({ hero: null });
  expect(G.auth.applyServerSnapshot(null, { nickname: "Zoe", classId: "mage" })).toBe(true);
  expect(G.state.player).toMatchObject({ name: "Zoe", classId: "mage", level: 1 });
  expect(G.state.consumables.hp_s).toBe(30);
  expect(G.auth.applyServerSnapshot(null, { nickname: "Ada" })).toBe(false);
  expect(G.state.player.name).toBe("Zoe");
});

test("on return another device's progress is taken over, but not into a fight", async () => {
  const G = newGame({ stored: { halvenir_token: "t" } });
  const answer = { data: { name: "Ariston", gold: 9, exp: 0 }, sync_rev: 5, nickname: "Ariston" };
  vi.stubGlobal("fetch", async () => Response.json(answer));
  G.state.player._sync_rev = 4;
  G.state.inventory = [];
  const sync = vi.spyOn(G.auth, "scheduleSync");
  G.battle.active = true;
  await G.auth.refreshEntitlements();
  expect([G.state.player.gold, sync.mock.calls.length]).toEqual([500, 0]);
  G.battle.active = false;
  await G.auth.refreshEntitlements();
  expect(G.state.player.gold).toBe(9);
});

test("a hero of another account is never sent in the place of this one's", async () => {
  const G = newGame({ level: 9, stored: { halvenir_token: "t" } });
  const answer = { data: { name: "Zoe", classId: "thief", level: 2, exp: 0 }, sync_rev: 5, nickname: "Zoe" };
  const line = vi.fn(async (_path: string) => Response.json(answer));
  vi.stubGlobal("fetch", line);
  G.state.player._sync_rev = 70;
  G.auth._needsServerHydrate = true;
  await G.auth.syncProgress();
  expect(G.state.player).toMatchObject({ name: "Zoe", level: 2 });
  expect(line.mock.calls.map(([path]) => path)).toEqual(["/api/player/me"]);
});
