/*
 * These tests drive the life of a hero's own spire through the shared game state: binding the
 * heart, raising floors, climbing, pulling down, merging two devices and visiting a friend. Each
 * sets up a fresh town with newSpire, calls the same entry points as the windows do, and compares
 * the record, the wealth left and the toasts shown. Most of the expected numbers follow from a
 * purse of 10,000,000 gold and 20,000 shards, unless a test hands in other wealth.
 */
import { expect, test } from "vitest";
import { press, toasts } from "../../tests/fingers";
import { play } from "../../tests/new-game";
import { HOME, newTown, visit } from "../../tests/new-town";
import { mergeHeroes } from "../online/hero-merge";
import { G } from "../registry";
import type { Building } from "../save/save-record";

/** The foundation of a dawn spire, or a spire of so many floors, and a hero who can pay for anything. */
function newSpire(floors = 0, level = 225, wealth: object = {}) {
  // The town must be new before anything is added to it. `wealth` is spread last and replaces
  // whole entries, so a case that names `mats` has to give both stone and crystal.
  newTown();
  const stage = floors ? "active" : "foundation";
  const spire: Building = { id: "s1", type: "b_spire_dawn", pos: HOME, stage, floors };
  G.state.buildings.push(spire);
  Object.assign(G.state, { towerShards: 20_000, towerPlanes: 0, mats: { stone: 30, crystal: 5 }, ...wealth });
  Object.assign(G.state.player, { level, gold: 1e7 });
  return spire;
}

/**
 * A flat copy of the numbers, so that a snapshot taken before a purchase does not change with the
 * state.
 */
const wealth = () => {
  const { mats, player, towerPlanes, towerShards } = G.state;
  return { gold: player.gold, shards: towerShards, stones: towerPlanes, crystal: mats.crystal };
};

test("a heart wakes a foundation: one that is owned, or shards for it", () => {
  // The heart belongs to another spire and the shards are one short of 15,000, so both ways of
  // binding must fail.
  const spire = newSpire(0, 225, { towerCores: { spire_tides: 1 }, towerShards: 14_999 });
  const control = () => {
    const box = G.h("p", {});
    G.towerBuild.ownActions(box, spire, () => {});
    return box.querySelector("button")!;
  };
  expect([control().textContent, control().disabled]).toEqual([
    "🔥 Forge & Bind Aeon Heart (✨ 15.0k) -> Floor 1",
    true,
  ]);
  G.towerBuild.bindHeart(spire, true);
  G.towerBuild.bindHeart(spire, false);
  expect([spire.floors, toasts()]).toEqual([
    0,
    ["No matching Aeon Heart in inventory.", "Need 15.0k Spire Shards."],
  ]);
  // Exactly the price is enough. The button is fetched anew, since its label and its lock are
  // settled when it is drawn.
  G.state.towerShards = 15_000;
  control().click();
  // The spire is no foundation any more, so this call must neither charge again nor fail: shards
  // end at 0 and the height at 1.
  G.towerBuild.bindHeart(spire, false); // a second tap
  expect([spire, G.state.towerShards]).toMatchObject([{ stage: "active", coreBound: true, floors: 1 }, 0]);

  // An owned heart is enough without any shards, and its row stays behind with a count of 0.
  const other = newSpire(0, 200, { towerCores: { spire_dawn: 1 }, towerShards: 0 });
  G.towerBuild.bindHeart(other, true);
  expect([other.floors, G.state.towerCores]).toEqual([1, { spire_dawn: 0 }]);
});

test("each floor has its price, and a stone stands in for what is missing", () => {
  // Height 4 pays 5 × 250,000 gold, which leaves 8,750,000; with one crystal too few, the stone
  // goes and the shards stay. From height 10 the price is 500,000 × 1.18 to the power of the
  // floors above ten: height 13 costs 821,516, and height 30 about 13.7M, more than the purse
  // holds.
  const cases: [height: number, wealth: object, paid: object | string][] = [
    [4, { towerPlanes: 1 }, { gold: 8_750_000, shards: 19_500, stones: 1, crystal: 0 }],
    [4, { towerPlanes: 1, mats: { stone: 30, crystal: 4 } }, { gold: 8_750_000, shards: 20_000, stones: 0 }],
    [4, { towerShards: 499 }, "Requires 500 Spire Shards (or 1 Ascension Stone)."],
    [4, { mats: { stone: 30, crystal: 4 } }, "Requires 25 Stone & 5 Crystal."],
    [10, { towerPlanes: 1 }, { gold: 9_500_000, shards: 20_000, stones: 0, crystal: 5 }],
    [13, { towerPlanes: 1 }, { gold: 9_178_484, stones: 0 }],
    [10, {}, "Requires 1 Ascension Stone (forge in Aeon Workshop)."],
    [30, { towerPlanes: 1 }, "Requires 13.7M gold."],
    [50, { towerPlanes: 1 }, "Spire is already at maximum height (50 floors)."],
    [0, {}, "Bind an Aeon Heart first to raise Floor 1!"],
  ];
  for (const [height, held, result] of cases) {
    const spire = newSpire(height, 225, held);
    const before = wealth();
    G.towerBuild.buildNextFloor(spire);
    // A refusal must leave height and wealth untouched and give exactly one reason.
    if (typeof result === "string")
      expect([spire.floors, wealth(), toasts()]).toEqual([height, before, [result]]);
    else expect([spire.floors, wealth()]).toMatchObject([height + 1, result]);
  }
  // One level below the limit, with gold and stone at hand, so that only the level can be the
  // reason.
  const spire = newSpire(10, 224, { towerPlanes: 1 });
  G.towerBuild.buildNextFloor(spire);
  expect(toasts()).toEqual(["Floors 11–50 require Tier 10 (Level 225)!"]);
});

test("a climb keeps the height with which it began, and has a name of its own", () => {
  const spire = newSpire(3);
  G.town.openBuilding(spire.id);
  expect(G.$("#popup h2")!.textContent).toBe("Spire of the Solar Dawn (Yours)");
  G.tower.startRun("spire_dawn", { own: spire });
  // Raised to 4 while the climb is under way; the run must still end at 3. It is filed under the
  // building's id, as `own_s1`, and not under `spire_dawn`.
  G.towerBuild.buildNextFloor(spire);
  const { towerRuns, towerKeys, towerBestFloors } = G.state;
  expect([towerRuns, towerKeys, towerBestFloors]).toMatchObject([
    { own_s1: { maxFloor: 3, own: "s1" } },
    5,
    { own_s1: 1 },
  ]);
});

test("who pulls down a spire in which he climbs takes his shards along", async () => {
  const spire = newSpire(3);
  G.tower.startRun("spire_dawn", { own: spire });
  // The 70 shards of the run are added to the 20,000 in the purse, which gives 20,070.
  G.state.towerRuns.own_s1.unbankedShards = 70;
  G.demolishBuilding("s1");
  press("Demolish");
  await play(0);
  expect([G.state.towerRuns, G.state.towerShards, G.state.buildings.length]).toEqual([{}, 20_070, 1]);
  expect(G.$("#popup.open")!.textContent).toContain("70 Spire Shards were banked.");
});

test("two devices that raise the same floors pay for them once", () => {
  const spire = newSpire(0, 225, { towerShards: 40_000, mats: { stone: 200, crystal: 50 } });
  const before = structuredClone(G.state);
  const raised = [2, 4].map((floors) => {
    // Each device starts from its own copy of the same record. `spire` is then no part of that
    // state, which works because the calls look the building up by its id.
    G.state = structuredClone(before);
    G.towerBuild.bindHeart(spire, false);
    for (let floor = 1; floor < floors; floor++) G.towerBuild.buildNextFloor(spire);
    return G.state;
  });
  const [lower, higher] = raised;
  // Both orders are tried, as the outcome must not depend on which device leads. The higher one
  // has paid 15,000 + 3 × 500 shards and keeps 23,500; charging the lower one's 15,500 as well
  // would leave 8,000.
  for (const [leading, other] of [raised, [higher, lower]]) {
    const { buildings, towerShards, player, mats } = mergeHeroes(before, leading, other);
    expect([buildings!.at(-1)!.floors, towerShards, player!.gold, mats]).toEqual([
      4,
      higher.towerShards,
      higher.player.gold,
      higher.mats,
    ]);
  }
});

test("the spire of a friend stays closed", () => {
  newSpire();
  const theirs: Building = { id: "h1", type: "b_spire_tides", pos: HOME, stage: "active", floors: 50 };
  visit(theirs);
  G.town.openBuilding("h1");
  // Not even a closed look at the spire is offered: there is a toast and no open popup.
  expect([toasts(), G.$("#popup.open")]).toEqual([["Only who has raised this Spire can enter it."], null]);
});
