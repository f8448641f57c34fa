/*
 * Checks that blessings, logged quests and Trial XP written in another shape come through both
 * ways into the game: loading from local storage, and merging with another device. `loaded` takes
 * a new game, swaps in the foreign shapes, stores and loads it. Each case then runs the same
 * expectations twice, after the load and after the merge.
 */
import { expect, test } from "vitest";
import { newGame } from "../../tests/new-game";
import { HOUR } from "../basics/time";
import { mergeHeroes } from "../online/hero-merge";
import { G } from "../registry";
import { curCycleIndex } from "./trials/world-trials";

const now = new Date(2027, 0, 4, 12).getTime();
const until = now + HOUR;
const rw = { gold: 1, orns: 2, exp: 3, seeds: 4, proofsDist: 0 };
const base = { kills: 1, bosses: 0, walk: 0, dng: 0 };

/** A record that was written elsewhere, once it is loaded here. */
function loaded(boosts: unknown, exp: unknown) {
  newGame({ now });
  const path = { cyc: curCycleIndex(), exp, finalClaimed: false, base, days: { 1: { freeDone: true } } };
  const { player, ...rest } = structuredClone(G.state);
  const stored = {
    ...rest,
    player: { ...player, aeon: { ...player.aeon, boosts } },
    completedQuests: [{ title: "Traveler Aspects", cat: "Goal", rw, at: now }],
    eventPaths: path,
  };
  localStorage.setItem(G.CONFIG.saveKey, JSON.stringify(stored));
  G.load();
  return stored as unknown as typeof G.state;
}

// Both cases come to the same sums: 0.03 and 0.05 make the 0.08 of the single blessing, and 12 and
// 24 make 36 Trial XP.
test.each([
  ["another game", [{ k: "luck", v: 0.08, until }], 36],
  [
    "ours of before",
    { "star 1 powert0": { k: "luck", v: 0.03, until }, "star 1 powert1": { k: "luck", v: 0.05, until } },
    { "freeDone 1": 12, ev_spire_1: 24 },
  ],
])("blessings, quests and Trial XP of %s are all there", (_case, boosts, exp) => {
  const stored = loaded(boosts, exp);
  const expected = () => {
    G.aeon.seeds(); // as the map asks at once
    expect(G.state.completedQuests).toEqual(stored.completedQuests);
    expect(G.aeon.getBuffObjects()).toMatchObject([{ id: "aeon_luck", bonusText: "+8% Item Drop Luck" }]);
    expect(G.state.eventPaths).toMatchObject({ exp: 36, base });
  };
  expected();
  const here = structuredClone(G.state);
  // The stored shape serves as the common start and as the other device, so the merge itself has
  // to cope with it.
  Object.assign(G.state, mergeHeroes(stored, here, stored)); // a device that still writes it so
  expected();
});
