/*
 * Walks through the screens of the spires and gathers the texts that untranslated() reports after
 * each step. It goes from the hub, floors and keys to the seals, then to a small hand-drawn floor
 * with its finds and the ways out of a climb. Steps share one game and one popup, so many depend
 * on what the step before left open.
 */
import { expect, test } from "vitest";
import { newClimb, newSpireFloor } from "../../tests/new-climb";
import { newGame, play } from "../../tests/new-game";
import { untranslated } from "../../tests/untranslated";
import { keysOf } from "../basics/own-rows";
import type { SpireChest, SpireDoor } from "./floor/floor-map";

test("nothing in a spire stays English", async () => {
  const english = new Set<string>();
  const look = async () => {
    for (const text of await untranslated()) english.add(text);
  };
  const G = newGame({ level: 230 });
  for (const id of G.TOWER_IDS) {
    G.tower.openHub(id);
    const { rooms } = G.TOWERS[id];
    // Puts all room names into the popup, whether or not a floor would show them.
    G.$("#popup-body")!.append(...Object.values(rooms).map((name) => G.h("p", {}, name)));
    await look();
  }
  for (const floor of [1, 2]) {
    // With two floors in all, the second is the summit.
    const climb = newClimb({ floor, maxFloor: 2, pendingSummary: true });
    G.state.towerRuns.spire_dawn = climb;
    await G.tower.openFloor(climb);
    await look();
  }
  G.tower.openHub();
  await look();
  G.$$("#popup .btn.danger")[0].click();
  await look();
  G.$$("#popup .btn.red")[0].click();
  await look();
  G.tower.buyKeysModal();
  for (const offer of G.$$("#popup .btn")) offer.click();
  await look();
  G.state.player.gold = 1e9;
  for (let i = 0; i < 2; i++) {
    G.tower.buyKeysModal();
    G.$$("#popup .btn")[i].click();
    await look();
  }
  G.state.towerKeys = 0;
  G.tower.startRun();
  await look();

  for (const puzzle of keysOf(G.TOWER_PUZZLES)) {
    for (const leads of ["vault", "stairs", "titan", "hall"] as const) {
      // The seal is opened without a floor, from a door with just these fields.
      G.towerPuzzle.open({ puzzle, leads, pseed: 3, id: "d1" } as SpireDoor, undefined, () => {});
      await look();
    }
    await play(4000);
    await look();
    // Clicks all stones over and over to bring up texts that appear during play.
    for (let i = 0; i < 12; i++) {
      for (const stone of G.$$("#popup .seal button")) stone.click();
      await look();
    }
  }

  const hall = await newSpireFloor(["^#####", "g@xcf#", "DaPmT#", "wv####"], { unbankedShards: 12 });
  for (const thing of "DPmTwgcf") {
    await hall.tap(thing);
    await look();
    G.ui.closePopup();
  }
  // Many ids, in case different chests show different texts.
  for (let chest = 0; chest < 45; chest++) {
    G.tower.openChest({ id: `c${chest}`, t: "chest", tier: "wood", x: 1, y: 1 } as SpireChest);
    await look();
  }
  // The order counts: an offer can be clicked only once the altar has been tapped, and the climb
  // ends last.
  for (const act of [
    () => hall.tap("a"),
    () => G.$("#popup .boon-offer")!.click(),
    () => G.tower.openDoor(G.tower.entByid("P") as SpireDoor),
    () => G.tower.tapCell(5, 2),
    () => hall.tap("v"),
    () => G.tower.openAscentModal(),
    () => hall.press("Ascend"),
    () => G.$("#tower-screen [data-way-out]")!.click(),
    () => G.tower.fleeAndBank(hall.climb),
  ]) {
    await act();
    await look();
  }
  // Compared as a list so that a failure shows the texts themselves.
  expect([...english]).toEqual([]);
});
