/*
 * Installs the test mode at a made-up address and checks what the hero owns afterwards. `open`
 * replaces `startGame`, so the grants are seen without the running game, and waits 400 ms for the
 * first of the timers. Later waits of 3000 ms let the repeated grants come round.
 */
import { expect, test, vi } from "vitest";
import { newGame, play } from "../../tests/new-game";
import { rng } from "../basics/chance";
import { install } from "./test-mode";

/** Opens the game page at an address, without a hero, and lets the test mode work. */
async function open(search: string, hostname = "localhost") {
  const G = newGame({ hero: null });
  vi.mocked(Math.random).mockImplementation(rng(7)); // he tries on what he finds until it fits
  G.main.startGame = vi.fn();
  vi.stubGlobal("location", { hostname, search });
  install();
  await play(400);
  return G;
}

test("a tester has everything, and monsters of his level are a fair match", async () => {
  const G = await open("?test=120");
  expect(G.main.startGame).toHaveBeenCalledWith(true);
  const { player, ...state } = G.state;
  expect(player).toMatchObject({
    name: "Grandmaster Tester",
    level: 120,
    gold: 999_999_999,
    orns: 999_999_999,
  });
  expect(player.ownedClasses).toEqual(expect.arrayContaining(["warrior", "mage", "thief"]));
  expect(G.loadout("default")[0]).toBeTruthy();
  expect(state.consumables).toMatchObject({ hp_l: 99, sealbreaker: 99 });
  // Level 120 belongs to tier 5, which is part of the rune's key; the 5 expected as its value is
  // the number given.
  expect(state.runes["rune_ash:5"]).toBe(5);
  expect(state.followers).toContain("f_golem");
  expect(state.buildings.map(({ type }) => type)).toEqual(expect.arrayContaining(["b_keep", "b_town_hall"]));
  const worn = Object.values(player.equipped).flatMap((uid) => (uid ? [G.itemByUid(uid)] : []));
  expect(worn.map((item) => item?.tier)).toEqual([5, 5, 5, 5, 5]);
  expect(player.hp).toBe(G.calcStats().maxHp);
});

test("everything is given once for each level asked for, money again and again", async () => {
  const G = await open("?test=999");
  // A level above the highest is cut down to it: 999 becomes 300.
  expect(G.state.player.level).toBe(300);
  Object.assign(G.state.player, { gold: 1 });
  G.state.consumables.hp_l = 1;
  await play(3000);
  // The money is filled up again, but the potion stays at 1, because the grant for this level is
  // already noted in the record.
  expect([G.state.player.gold, G.state.consumables.hp_l]).toEqual([999_999_999, 1]);
  // Zero counts as a level asked for and is raised to 1. That makes a new grant, so the potions
  // return to 99.
  vi.stubGlobal("location", { hostname: "localhost", search: "?test=0" });
  await play(3000);
  expect([G.state.player.level, G.state.consumables.hp_l]).toEqual([1, 99]);
});

test("elsewhere, or without the parameter, nothing happens", async () => {
  // No timer is set in either case, so no hero is made and the state stays undefined.
  expect((await open("?test=120", "halvenir.example")).state).toBeUndefined();
  expect((await open("?testing=1")).state).toBeUndefined();
});
