/*
 * Checks how experience turns into ranks, how the Enclave's memory fades and how the standings of
 * two devices merge. The tests go through G.guilds as the game does and read the outcome back from
 * ensure, from the toasts or from the save record. Each starts with a new game and a fresh spy on
 * the toasts. The clock is moved by hand where time matters.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { newGame } from "../../tests/new-game";
import { DAY } from "../basics/time";
import { mergeHeroes } from "../online/hero-merge";
import { G } from "../registry";

const told = () => vi.mocked(G.toast).mock.calls.map(([text]) => text);
const rank = (order: string) => {
  const { lvl, xp } = G.guilds.ensure(order);
  return [lvl, xp];
};

beforeEach(() => {
  newGame();
  vi.spyOn(G, "toast");
});

// The first ranks cost 25, 43 and 61, together 129, so 200 leaves 71 at rank 4, and each rank
// passed gets its own toast. Leaving rank 149 costs 25 + 18 × 148 = 2689; at 150, the highest, the
// rest just piles up. NaN fails the check for more than zero and changes nothing.
test("deeds raise the rank, one after the other, up to the highest of the Order", () => {
  G.guilds.addXp("delve", 24);
  expect(rank("delve")).toEqual([1, 24]);
  G.guilds.addXp("delve", 1);
  expect(rank("delve")).toEqual([2, 0]);
  G.guilds.addXp("grace", 200);
  expect(rank("grace")).toEqual([4, 71]);
  const risen = [2, 3, 4].map((lvl) => `Crimson Duellists reached Rank ${lvl}!`);
  expect(told()).toEqual(["Crypt-Wardens' Pact reached Rank 2!", ...risen]);
  Object.assign(G.guilds.ensure("watch"), { lvl: 149, xp: 0 });
  G.guilds.addXp("watch", 10_000);
  expect(rank("watch")).toEqual([150, 10_000 - 2689]);
  G.guilds.addXp("delve", Number.NaN);
  expect(rank("delve")).toEqual([2, 0]);
});

// The deed sets karmaAt, and the memory ends when exactly seven days have passed, not a
// millisecond sooner. Adding 0 returns before karmaAt is renewed, so it does not count as a visit.
test("the Enclave forgets who stays away for a week", () => {
  G.guilds.addXp("monument", 1);
  G.guilds.ensure("monument").karma = 20;
  vi.setSystemTime(Date.now() + 7 * DAY - 1);
  expect(G.guilds.ensure("monument").karma).toBe(20);
  G.guilds.addXp("monument", 0);
  vi.setSystemTime(Date.now() + 1);
  expect(G.guilds.ensure("monument")).toMatchObject({ karma: 0, karmaAt: 0 });
});

// Rank 7 of the Horizon costs 20 × 7 = 140. The result must reach the traveler record as well,
// since ensure copies rank and experience from there on the next call.
test("the Horizon counts in its own record", () => {
  Object.assign(G.state.traveler, { guildLvl: 7, guildXp: 0 });
  expect(rank("distance")).toEqual([7, 0]);
  G.guilds.addXp("distance", 147);
  expect(rank("distance")).toEqual([8, 147 - 140]);
  expect(G.state.traveler).toMatchObject({ guildLvl: 8, guildXp: 7 });
});

// All starts from 30 earned, which is rank 2 with 5 left. The copies reach totals of 70 and 130;
// merged, that makes 30 + 40 + 100 = 170, or rank 4 with 41 left, the same as earning 140 more on
// one device.
test("what two devices have earned apart adds up, though both have risen with it", () => {
  G.guilds.addXp("falling", 30);
  const before = structuredClone(G.state);
  const copies = [40, 100].map((xp) => {
    G.state = structuredClone(before);
    G.guilds.addXp("falling", xp);
    G.guilds.ensure("falling").claimed[`after ${xp}`] = true;
    return structuredClone(G.state);
  });
  G.state = mergeHeroes(before, copies[0], copies[1]) as typeof G.state;
  const merged = { ...G.guilds.ensure("falling") };
  G.state = structuredClone(before);
  G.guilds.addXp("falling", 140);
  const { lvl, xp } = G.guilds.ensure("falling");
  expect(merged).toMatchObject({ lvl, xp, claimed: { "after 40": true, "after 100": true } });
});

// An unreadable rank falls back to 1 while its experience still counts: 30 pays the 25 of the
// first rank and leaves 5.
test("a damaged copy of a standing hides no other", () => {
  const [one, other] = [{ delve: null }, { delve: { lvl: 4, xp: 5 }, grace: { lvl: "high", xp: 30 } }];
  const { guilds } = mergeHeroes({}, { guilds: one as never }, { guilds: other as never });
  expect(guilds).toMatchObject({ delve: { lvl: 4, xp: 5 }, grace: { lvl: 2, xp: 5 } });
});
