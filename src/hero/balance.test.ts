/*
 * Pins the numbers of hero growth, so that a change to a formula shows up as a changed figure.
 * Most cases build a game with an empty catalogue, strip the hero of gear and compare calcStats
 * with fixed values; the last checks level costs, kills per level and monster pay. Each test makes
 * its own game, so none depends on the order.
 */
import { expect, test } from "vitest";
import { newGame } from "../../tests/new-game";

/** A hero without gear, at a place far from home. */
function bareHero(level: number, row = { tier: 1, bonus: {} as Record<string, number> }) {
  const G = newGame({ level, catalogue: {} });
  // Overwrites tier and bonus in the class row itself, so the expected stats rest on the values
  // given here.
  Object.assign(G.classDef("warrior")!, row);
  G.state.player.equipped = {};
  return G;
}

test("the level curve, the class tier and home", () => {
  const G = bareHero(1);
  expect(G.calcStats()).toMatchObject({
    hp: 65,
    mp: 26,
    att: 10,
    mag: 10,
    def: 8,
    res: 8,
    dex: 8,
    fs: 3,
    crit: 0.01,
    maxWard: 46,
    luck: 0.01,
    viewBonus: 0.1,
    weaponEl: "physical",
    otBonus: {},
  });
  expect(G.calcStats(G.state.player, "pvp")).toMatchObject({ hp: 130, maxHp: 130, maxWard: 78 });
  // The view bonus of 0.1 is in it: a base of 150 metres times 1.1.
  expect(G.viewRange()).toBe(165);

  // The keep's bonus reaches somewhere between 299 and 301 metres; the two positions hold that
  // edge. It lifts attack and magic from 10 to 11 and leaves defence alone.
  G.state.buildings = [{ id: "k", type: "b_keep", pos: [50, 20] }];
  G.geo.pos = G.offsetM([50, 20], 299, 0);
  expect(G.calcStats()).toMatchObject({ att: 11, mag: 11, def: 8, otBonus: { att: 1, mag: 1 } });
  G.geo.pos = G.offsetM([50, 20], 301, 0);
  expect(G.calcStats().att).toBe(10);
});

test("a hero of level 100 in a class of tier 5", () => {
  const G = bareHero(100, { tier: 5, bonus: { hp: 0.1, att: 0.1, def: 0.1 } });
  expect(G.calcStats()).toMatchObject({
    hp: 1005,
    mp: 266,
    att: 101,
    mag: 91,
    def: 55,
    res: 50,
    dex: 61,
    fs: 300,
    maxWard: 636,
  });
});

test("gear is added after the class, blessings scale the sum, missing items count nothing", () => {
  const G = bareHero(1);
  const { player } = G.state;
  // Taken before the blessing, so the later check measures the added 0.5 alone.
  const { expBonus } = G.calcStats();
  const sword = G.makeItem("sword", 3, { q: 1 });
  sword.el = "fire";
  G.state.inventory.push(sword);
  player.equipped = { weapon: sword.uid, head: "gone" };
  // The second blessing ends at this very moment. An end must lie ahead to count, so its share of
  // 9 is ignored and calcStats drops it from the record.
  G.state.buffs = [
    { buff: { att: 0.5, exp: 0.5 }, until: Date.now() + 1 },
    { buff: { att: 9 }, until: Date.now() },
  ];
  // The product is about 76.3, so 77 also shows that the stat is rounded up.
  expect(G.calcStats()).toMatchObject({ att: 77, weaponEl: "fire", expBonus: expBonus + 0.5 }); // (10.45 + 38) x 1.5 x 1.05
  expect(G.state.buffs).toHaveLength(1);
});

test("what levels cost and monsters pay", () => {
  const G = newGame({ catalogue: {} });
  const costs = [0, 1, 50, 51, 100, 101, 200, 300].map((level) => G.expForLevel(level));
  expect(costs.slice(0, 5)).toEqual([500, 500, 26_128, 28_164, 1_112_312]);
  // Past level 100 a level costs about 1.074 times the one before.
  expect(costs[5]).toBe(Math.round(1_112_312 * Math.exp(0.0718)));
  expect(costs[6] / 1e9).toBeCloseTo(1.46, 2);
  expect(costs[7] / 1e12).toBeCloseTo(4.35, 2);
  expect([0, 10, 25, 100, 300, 400].map((level) => G.killsPerLevel(level))).toEqual([
    6.5,
    expect.closeTo(7.494, 3),
    9.5,
    26,
    2600,
    2600,
  ]);
  expect([1, 10, 25, 50].map((level) => G.monsterExp(level))).toEqual([77, 146, 387, 1866]);
});
