/*
 * Checks Torment by its effect on the G functions that it wraps, and the ascension by pressing its
 * button. A test takes plain values first, then sets a level and compares, so the expected numbers
 * are factors or sums that can be worked out by hand. The setup helpers start a fresh hero or town
 * in each test, since the chosen level lives in the save state and would otherwise leak from one
 * case into the next.
 */
import { expect, test } from "vitest";
import { press } from "../../tests/fingers";
import { wearing } from "../../tests/new-fight";
import { newGame } from "../../tests/new-game";
import { HOME, newTown } from "../../tests/new-town";
import type { Rewards } from "../bag/purse";
import { G } from "../registry";

test("Torment makes monsters stronger, and spares the arena", () => {
  newGame({ level: 180 });
  const wolf = { mid: "wolf", level: 150, tier: 5 };
  // Read before any level is set, so these are the plain stats that the ratios below divide by.
  const { hp, att, mag, def } = G.monsterStats(wolf);
  const at = (level: number, ent = {}) => {
    G.anguish.set(level);
    const stats = G.monsterStats({ ...wolf, ...ent });
    return [stats.hp / hp, stats.maxHp / hp, stats.att / att, stats.mag / mag, stats.def / def];
  };
  // Stats are rounded to whole numbers, so a ratio only comes near its factor; one digit of
  // precision allows a difference below 0.05.
  const near = (...factors: number[]) => factors.map((factor) => expect.closeTo(factor, 1));
  expect(at(1)).toEqual(near(1.2, 1.2, 1.1, 1.1, 1));
  // 99 is clamped to 10, which gives 1 + 0.2 * 10 = 3 for health and 1 + 0.1 * 10 = 2 for both
  // attacks. Defence is never raised.
  expect(at(99)).toEqual(near(3, 3, 2, 2, 1));
  // A champion's stats are handed on untouched, so the ratios are exactly 1 and need no tolerance.
  expect(at(10, { champ: true })).toEqual([1, 1, 1, 1, 1]);
});

test("the best gear that is found under Torment lives on it", () => {
  newGame();
  const made = (q: number) => !!G.makeItem("focus", 1, { q }).anguished;
  expect(made(1.8)).toBe(false);
  G.anguish.set(1);
  // The bound of 1.7 is inclusive, and the mark needs both the quality and a level above 0.
  expect([made(1.69), made(1.7)]).toEqual([false, true]);
  const sigil = { uid: "s", type: "sigil", tier: 6, q: 2, lvl: 1, anguished: true };
  const at = (level: number) => {
    G.anguish.set(level);
    return G.itemStats(sigil);
  };
  const { mag, bind } = at(0);
  // Five levels give 1 + 0.03 * 5 = 1.15. `bind` is expected to stay as it was, the way stats
  // listed in `SHARES` do.
  expect(at(5)).toMatchObject({ mag: Math.round(mag! * 1.15), bind });
});

test("Torment pays, but not for players, and water gives its fish to everybody", () => {
  const rewards = (torment: number, options = {}, fx = "") => {
    // A draw of 0.1 lies below both 0.35 and 0.12, so fish and coral drop together.
    newGame({ chance: 0.1 });
    wearing(fx)(G);
    G.anguish.set(torment);
    const won = { exp: 1000, gold: 100, orns: 10, mats: {} } as Rewards;
    G.boostRewards(won, { mid: "wolf", element: "water" }, options);
    // Holds for all calls below, also without Torment and against players, because the catch is
    // added before those cases return.
    expect(won.mats).toMatchObject({ fish: 1, coral: 1 });
    return won.exp;
  };
  expect(rewards(4)).toBe(1200);
  expect(rewards(10, { pvp: true })).toBe(1000);
  const shackles = "Bonus Shackled Ascension Levels: +2; Shackled Rewards: +10%";
  // (1 + (4 + 2) * 0.05) * 1.1 = 1.43. At Torment 0 the shackles add nothing, since the function
  // returns before it reads them.
  expect([rewards(4, {}, shackles), rewards(0, {}, shackles)]).toEqual([1430, 1000]);
});

test("an ascension is paid, raises one class for good, and costs more each time", () => {
  newTown();
  G.state.player.level = 225;
  G.state.buildings.push({ id: "altar", type: "b_altar_asc", pos: HOME });
  const before = G.calcStats();
  // The sums cover exactly two ascensions, so the third press must leave the record at 2 and the
  // purse at 0.
  Object.assign(G.state.player, { orns: 7_500_000 });
  G.state.mats = { stone: 60, crystal: 15 };
  G.town.openBuilding("altar");
  press("Ascend");
  press("Ascend");
  press("Ascend");
  expect([G.state.ascension, G.state.player.orns, G.state.mats]).toMatchObject([
    { warrior: 2 },
    0,
    { stone: 0, crystal: 0 },
  ]);
  const { att, maxHp, crit } = G.calcStats();
  expect([att, maxHp, crit]).toEqual([
    Math.round(before.att * 1.02),
    Math.round(before.maxHp * 1.02),
    before.crit,
  ]);
  G.state.player.classId = "mage";
  const mage = G.calcStats();
  // The mage's stats are the same with and without the record, which shows that the warrior's
  // levels don't reach another class.
  G.state.ascension = {};
  expect(G.calcStats()).toEqual(mage);
});
