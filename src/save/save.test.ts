/*
 * Drives a whole game through its save record: a hero is made, his record is changed or spoilt,
 * and a game started from the stored copy must still load and play. Most setups go through
 * `newGame`, which can begin with a hero or with given store entries. The last tests stay within
 * one game and look at a store that refuses writes and at the choice between worn gear and a
 * preset.
 */
import { expect, test, vi } from "vitest";
import { newGame, play } from "../../tests/new-game";
import saved from "../../tests/saves/hero-screens.json";
import type { SaveState } from "./save-record";

/** Stores a hero's record with some changes, and starts the game again. */
function reload(change: (state: SaveState) => void, hero = "warrior") {
  const before = newGame({ hero });
  change(before.state);
  before.save();
  // The spread is evaluated before `newGame` is called, so the second game gets a plain copy of
  // what `save` has just written.
  const G = newGame({ hero: null, stored: { ...localStorage } });
  G.load();
  return G;
}

test("a new hero wears what his class can, with full bars", () => {
  const worn = (hero: string) => {
    const G = newGame({ hero });
    const { player } = G.state;
    expect([player.hp, player.mp]).toEqual([G.calcStats().maxHp, G.calcStats().maxMp]);
    // An empty slot adds nothing to the list, while a uid without an item adds `undefined` and so
    // makes the comparison fail.
    return Object.values(player.equipped).flatMap((uid) => (uid ? [G.itemByUid(uid)?.type] : []));
  };
  expect(worn("warrior")).toEqual(["sword", "helmet", "armor", "legs", "shield"]);
  expect(worn("mage")).toEqual(["staff", "helmet", "armor", "legs", "focus"]);
  // An unknown class must end up with the same gear as the warrior.
  expect(worn("gone")).toEqual(["sword", "helmet", "armor", "legs", "shield"]);
});

test("old and damaged records are repaired", () => {
  const G = reload((state) => {
    // The same object under a looser type, since TypeScript lets `delete` take only optional keys.
    const broken = state as Partial<SaveState>;
    state.player.hp = 0;
    state.player.mp = 9999;
    state.player.gold = -5;
    state.player.stats = { kills: 7 } as SaveState["player"]["stats"];
    state.towerKeys = 3;
    state.consumables = { spire_key: 4, hp_s: 10 };
    state.runes = { rune_ash: 2, "rune_ash:1": 3 };
    state.buffs = [
      { name: "Might", buff: { att: 0.15 }, until: Date.now() + 9e6 },
      { name: "Might", buff: { att: 0.5 }, until: Date.now() + 9e6 },
      { name: "Stone", buff: { def: 0.15 }, until: 1 },
    ];
    delete broken._starterPotions30;
    delete broken.world;
    delete broken.inventory;
  });
  G.migrateRunes();
  const { player, consumables, ...state } = G.state;
  expect([player.hp, player.mp, player.gold]).toEqual([G.calcStats().maxHp, G.calcStats().maxMp, 0]);
  expect(player.stats).toMatchObject({ kills: 7, walked: 0, visits: 1 });
  // The keys held as consumables move into this number: 3 and 4 went in, 9 is expected, and
  // `spire_key` must be gone from the consumables.
  expect(state.towerKeys).toBe(9);
  expect(consumables).toEqual({ hp_s: 35, mp_s: 30 });
  // The bare `rune_ash` counts as `rune_ash:1`, so 2 + 3 = 5 under one key.
  expect(state.runes).toEqual({ "rune_ash:1": 5 });
  // Of two blessings with one name the first stays, 0.15 and not 0.5; Stone ran out long ago and
  // is dropped.
  expect(state.buffs.map((blessing) => blessing.buff)).toEqual([{ att: 0.15 }]);
  expect(state.world).toEqual({ used: {}, cells: {}, persist: {} });
  expect(state.inventory).toEqual([]);

  G.save();
  G.load();
  // Loading again within the same game must not count as another visit.
  expect(G.state.player.stats.visits).toBe(1);
});

/**
 * Wrapped in objects because `test.each` spreads a row that is an array into separate arguments,
 * which would turn `[null]` into `null`.
 */
const wrong = [null, 5, "text", [null], [{}], { a: null }].map((value) => ({ value }));
test.each(wrong)("$value in the place of anything costs that and not the game", async ({ value }) => {
  const spoilt = (record: object) => Object.fromEntries(Object.keys(record).map((key) => [key, value]));
  const { player, settings, world, cosm, ...others } = saved;
  const later = {
    storage: value,
    adorns: value,
    boosts: value,
    runs: { d1: { ent: value } },
    daily: value,
    inbox: value,
    _known: value,
  };
  const parts = { q: value, lvl: value, cid: value, adorn: value };
  // Each record is damaged in another part, and the player's level stays whole in all of them,
  // since the check after loading compares it.
  const damaged = [
    { ...saved, ...spoilt(others), ...later },
    { ...saved, player: { ...spoilt(player), level: player.level, presets: value, loadouts: value } },
    { ...saved, inventory: saved.inventory.map((item) => ({ ...item, ...parts })) },
    { ...saved, visitingTown: { pos: [50, 20], buildings: value } },
    { ...saved, settings: spoilt(settings), world: spoilt(world), cosm: spoilt(cosm) },
  ];
  for (const stored of damaged) {
    const G = newGame({ hero: null, stored: { halvenir_save_v1: JSON.stringify(stored) } });
    expect(G.load()?.player.level).toBe(player.level);
    // Loading is not enough: a wrong value may only do harm once the game runs or a screen reads
    // it.
    G.main.startGame(false);
    await play(11_000);
    expect(G.state.player.hp).toBeGreaterThan(0);
    G.screens.inventory();
    expect(G.$("#modal-body")!.textContent).not.toBe("");
  }
});

test("only a hero raised for a test goes back to the start", () => {
  const raised = (godMode: boolean, kills: number) =>
    reload(({ player }) => {
      Object.assign(player, { godMode, level: 225, gold: 99_999 });
      player.stats.kills = kills;
    }).state.player;
  // God mode is switched off in both cases, but only the hero with few kills loses his level and
  // gold; 50 kills are enough to keep them.
  expect(raised(true, 3)).toMatchObject({ godMode: false, level: 1, gold: 2000 });
  expect(raised(true, 50)).toMatchObject({ godMode: false, level: 225, gold: 99_999 });
  expect(raised(false, 0)).toMatchObject({ level: 225 });
});

test("an unreadable record is kept aside, a full store loses nothing in memory", () => {
  const G = newGame({ hero: null, stored: { halvenir_save_v1: "{" } });
  const warn = vi.spyOn(console, "warn").mockReturnValue();
  expect(G.load()).toBeNull();
  // Comparing the whole store also proves that the entry under the old key is gone.
  expect({ ...localStorage }).toEqual({ halvenir_save_v1_unreadable: "{" });

  G.newState("Ariston", "warrior");
  // Replaced before the first save, so that the delay and the number of requests can be read.
  G.auth.scheduleSync = vi.fn();
  vi.stubGlobal("localStorage", {
    setItem() {
      throw new Error("full");
    },
  });
  G.save();
  expect(G.auth.scheduleSync).toHaveBeenCalledWith(450);
  G.save({ noSync: true });
  expect(G.auth.scheduleSync).toHaveBeenCalledTimes(1);
  // Both saves count, although neither could be written and the second asked for no sync.
  expect(G.auth._saveGen).toBe(2);
  // Two of the warnings come from the failed saves, which leaves one for the unreadable record.
  expect(warn).toHaveBeenCalledTimes(3);
});

test("a preset is in force only while it is switched on", () => {
  const G = newGame();
  const { player } = G.state;
  const { att, maxHp } = G.calcStats();
  player.presets = { pvp: {} };
  // `toBe` asks for the very same object: a preset that exists but is off must not replace the
  // worn gear.
  expect(G.getEquipped("pvp")).toBe(player.equipped);
  player.activePresets = { pvp: true };
  expect(G.getEquipped("pvp")).toEqual({});
  expect(G.calcStats(player, "pvp").att).toBeLessThan(att);
  // Without a mode the worn gear still counts, whatever preset is active.
  expect(G.calcStats().maxHp).toBe(maxHp);
});
