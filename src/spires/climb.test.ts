/*
 * Plays whole climbs through the page: small floors drawn as text are put under the hero, then
 * cells are tapped, buttons pressed by their labels and fights decided, and the record is compared
 * with what should have come of it. The tests follow a climb from the key that it costs, over
 * walking, wardens, chests and stairs, to its end by leaving, falling or beating the Titan. The
 * last two change the record as another device would. Steps within a test build on each other, so
 * their order matters.
 */
import { expect, test } from "vitest";
import { toasts } from "../../tests/fingers";
import { newSpireFloor } from "../../tests/new-climb";
import { newGame, play } from "../../tests/new-game";
import { otherDevice } from "../../tests/other-device";

/**
 * Cells count from 1: the hero's `@`, in the first column of the third row, is { x: 1, y: 3 }. The
 * spikes `x` lie at (4, 3), and the door `D` at (5, 3) closes off the chest `C`.
 */
const HALL = ["#^#########", "#g#..c....#", "@..xD..C..#", "#.#.w.....#", "#.#########", "#v#########"];

test("the way in costs a key, and a climb waits where it was left", async () => {
  const G = newGame({ level: 230 });
  G.state.towerKeys = 1;
  G.tower.openHub("tower_eos"); // an id of old
  const press = async (label: string) => {
    G.$$("#popup.open .btn")
      .find(({ textContent }) => textContent?.includes(label))!
      .click();
    await play(100);
  };
  await press("Ascend Spire");
  const { spire_dawn: climb } = G.state.towerRuns;
  // Starting spends the key and counts floor 1 as reached at once, before anything is done on it.
  expect([G.state.towerKeys, G.state.towerBestFloors, climb.floor]).toEqual([0, { spire_dawn: 1 }, 1]);
  expect(G.$("#popup h2")!.textContent).toBe("FLOOR 1");
  await press("Begin Floor");
  climb.unbankedShards = 12_345;
  climb.hero = { x: 20, y: 20 };
  G.$("#tower-screen [data-way-out]")!.click();
  expect([G.$("#tower-screen"), G.tower.run]).toEqual([null, climb]);

  G.ui.open("build");
  G.tower.openHub("spire_dawn");
  await press("Resume Climb (Floor 1) • ✨ 12345 Shards");
  // Resuming keeps the hero's cell, closes the build window and shows no floor summary; the call
  // below asks for the summary explicitly.
  expect([climb.hero, G.$("#popup.open, #modal.open")]).toEqual([{ x: 20, y: 20 }, null]);
  await G.tower.openFloor(climb, true);
  expect(G.$("#popup h2")!.textContent).toBe("FLOOR 1");
  G.ui.closePopup();
  G.tower.closeFloorScreen();

  G.tower.openHub("spire_dawn");
  await press("Forfeit Run");
  await press("Forfeit");
  // Giving up banks nothing, although 12,345 shards were at risk.
  expect([G.state.towerRuns, G.state.towerShards, G.tower.run]).toEqual([{}, 0, null]);
  await press("Ascend Spire");
  expect(G.$("#popup h2")!.textContent).toBe("🗝️ SPIRE KEYS");
  // Enough for one key at 2.5M but not for five at 10M, so the first purchase is refused and the
  // second leaves 100,000. The space in "Buy 1 " keeps it from matching a longer number.
  G.state.player.gold = 2_600_000;
  await press("Buy 5");
  await press("Buy 1 ");
  expect([G.state.towerKeys, G.state.player.gold]).toEqual([1, 100_000]);
  expect(toasts()).toContain("Requires 10.0M gold!");
});

test("a tap leads by the shortest way, spikes hurt once, and closed doors stop the hero", async () => {
  const { G, climb, tap, words, popup, press } = await newSpireFloor(HALL);
  const { player } = G.state;
  const full = player.hp;
  await tap("C");
  expect([words(), climb.hero, popup()]).toEqual([
    "You cannot reach that from here.",
    { x: 1, y: 3 },
    undefined,
  ]);
  G.tower.tapCell(4, 2);
  await play(1000);
  G.tower.tapCell(1, 3);
  await play(1000);
  G.tower.tapCell(4, 3);
  await play(1000);
  // The taps lead out past the spikes, back, and onto them, yet only one loss of 4 % is counted.
  // The mark's key is y × 64 + x, here 196.
  expect([full - player.hp, climb.fs.trap]).toEqual([Math.round(full * 0.04), { [3 * 64 + 4]: true }]);
  await tap("^");
  expect(popup()).toBe("Spire Sentinels"); // the gatekeepers stand before the stairs
  await press("Retreat");
  await tap("D");
  expect(G.$("#popup.open .card")!.textContent).toContain("opens (Treasure vault behind it).");
  await press("Engage");
  expect([G.battle.active, G.$("#tower-screen")]).toEqual([true, null]);
});

// The second tap comes while the hero is still walking to the chest. He stops for the question at
// (3, 3), and the empty `looted` shows that the first walk was not finished behind the popup.
test("a question ends the way that the hero was on", async () => {
  const { G, climb, tap, popup } = await newSpireFloor(["#^####", "#g#..C", "@....."]);
  G.tower.figures.get("C")!.click();
  await play(150);
  await tap("^"); // still guarded
  expect([popup(), climb.hero, climb.fs.looted]).toEqual(["Spire Sentinels", { x: 3, y: 3 }, {}]);
});

test("wardens open their door when they fall, gatekeepers the stairs, and floor by floor it goes up", async () => {
  const { G, climb, tap, popup, press, fight } = await newSpireFloor(HALL, { unbankedShards: 3 });
  // Stands in for the hero's bonuses: half more shards. With it each win brings 30, from 3 to 33
  // to 63.
  G.boost = (key) => (key === "tower_shards" ? 0.5 : 0);
  for (const [group, shards] of [
    ["w", 33],
    ["g", 63],
  ] as const) {
    await tap(group);
    await press("Engage");
    await fight(true);
    expect(climb.unbankedShards).toBe(shards);
    await press("Return to the Floor");
  }
  expect(climb.fs).toMatchObject({ cleared: { w: true, g: true }, open: { D: true } });
  await tap("C");
  expect([popup(), climb.stats]).toEqual(["★ Gilded Relic Chest", { chests: 1, kills: 2, puzzles: 0 }]);
  await press("Continue");
  await tap("^");
  await press("Stay on this floor");
  // He stands where the gatekeepers stood, just below the stairs, so the next tap on them asks
  // again.
  expect(climb.hero).toEqual({ x: 2, y: 2 });
  await tap("^");
  const { unbankedShards, buffs } = climb;
  const { towerShards } = G.state;
  await press("Ascend to Floor 2");
  // Shards and boons are carried up; the marks of the old floor are not.
  expect(climb).toMatchObject({ floor: 2, hero: { x: 1, y: 3 }, unbankedShards, buffs, fs: { cleared: {} } });
  expect([popup(), G.state.towerBestFloors.spire_dawn]).toEqual(["FLOOR 2", 2]);
  await press("Begin Floor");
  await tap("v");
  await press("Confirm Exit");
  expect([G.state.towerShards, G.state.towerRuns, popup()]).toEqual([
    towerShards + unbankedShards,
    {},
    "⚡ SPIRE RUN COMPLETED",
  ]);
});

test("a fall costs half of the shards and all boons; the Titan's fall banks them all", async () => {
  const boon = { id: "might", stat: "att", val: 0.5 };
  const start = () => newSpireFloor(["@.T"], { floor: 50, unbankedShards: 7, buffs: [boon] });
  const lost = await start();
  const att = lost.G.calcStats().att;
  await lost.tap("T");
  await lost.press("Engage");
  await lost.fight(false);
  expect(lost.G.$(".fate")!.textContent).toContain(
    "Half of your 7 unbanked Spire Shards were lost - 3 ✨ were saved",
  );
  expect([lost.G.state.towerShards, lost.G.state.towerRuns]).toEqual([3, {}]);
  // With +50 % the attack is 1.5 times what it is without, and 1 / 1.5 is about 0.67, just under
  // the bound.
  expect(lost.G.calcStats().att).toBeLessThan(att * 0.7);
  await lost.press("Exit Spire");

  const won = await start();
  // A wounded Titan left in the record under the same foe id. The check for more than a million HP
  // proves that he starts afresh.
  won.G.state.raids["tower-spire_dawn-50-T"] = 5; // from another try
  await won.tap("T");
  await won.press("Engage");
  expect(won.G.battle.foe.hp).toBeGreaterThan(1e6);
  await won.fight(true);
  const { towerShards, towerRuns, towerBestFloors, adorns } = won.G.state;
  // 7 shards carried in and 5000 for the Titan, all banked.
  expect([towerShards, towerRuns, towerBestFloors]).toEqual([5007, {}, { spire_dawn: 50 }]);
  expect(adorns!["eos_spark:10"]).toBe(1);
  await won.press("Leave the Spire");
  expect(won.G.$("#tower-screen")).toBe(null);
});

test("boons add up to a limit, altars give one, and the font heals", async () => {
  const { G, climb, tap, press, words } = await newSpireFloor(["@af"]);
  const [might] = G.TOWER_BUFFS;
  // The limit is 1.2: after 0.7 only 0.5 of the second share fits, and the third gets null.
  expect([0.7, 0.7, 0.1].map((share) => G.tower.addBoon(climb, might, share))).toEqual([0.7, 0.5, null]);
  const { player } = G.state;
  Object.assign(player, { hp: 5, st: { poison: 3, haste: 2 } });
  // A copy of poison that is not harmful, so the font must cure the one and leave the other.
  G.STATUSES.haste = { ...G.STATUSES.poison, neg: false };
  await tap("a");
  await press("Not now");
  expect(climb.fs.used).toEqual({});
  await tap("a");
  G.$("#popup .boon-offer")!.click();
  expect([climb.fs.used, climb.buffs.length]).toEqual([{ a: true }, 2]);
  G.tower.useSpring({ id: "f", t: "spring", x: 3, y: 1 });
  expect([player.hp, player.st]).toEqual([G.calcStats().maxHp, { haste: 2 }]);
  G.tower.useSpring({ id: "f", t: "spring", x: 3, y: 1 });
  expect(words()).toBe("The font has run dry.");
});

test("from a fight the way leads to the floor on which the climb is now", async () => {
  const { G, climb, tap, press, fight } = await newSpireFloor(HALL);
  await tap("g");
  await press("Engage");
  await fight(true);
  // The record now holds a different object with the same `startedAt`, so it counts as the same
  // climb, and the old object's floor 1 must not be used.
  G.state.towerRuns.spire_dawn = { ...climb, floor: 2, hero: null }; // risen on another device
  await press("Return to the Floor");
  expect(G.tower._cache!.key).toBe("spire_dawn|2|1");
});

test("what a server's copy brings is seen on the floor at once, and takes nothing that was done here", async () => {
  const { G, climb, tap } = await newSpireFloor(HALL);
  const bring = otherDevice();
  // Copied before the shards and the step below, so what comes in is older than what was done
  // here.
  const towerRuns = structuredClone(G.state.towerRuns);
  climb.unbankedShards = 9;
  G.tower.tapCell(2, 3);
  await play(300);
  const board = G.$("#tower-screen .spire-board");
  bring({ towerRuns });
  expect([G.$("#tower-screen .spire-board"), climb.hero, climb.unbankedShards]).toEqual([
    board,
    { x: 2, y: 3 },
    9,
  ]);
  await tap("g");
  expect(G.$("#popup.open h2")!.textContent).toBe("Spire Sentinels");

  bring({ towerRuns: {} }); // banked there
  expect([G.$("#tower-screen"), G.tower.runBuffTotals()]).toEqual([null, {}]);
});
