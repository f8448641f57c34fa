/*
 * Plays the Workshop through its real window: each test starts a new game at a chosen level and
 * wealth, opens a tab, finds rows by their text and clicks their buttons. What is checked is the
 * state afterwards, the toasts and the redrawn rows. Buttons are enabled or disabled when the
 * window is drawn, so a test that changes the state directly has to open the Workshop again before
 * it clicks. The last test walks through many states only to collect texts that lack a
 * translation.
 */
import { expect, test } from "vitest";
import { toasts } from "../../../tests/fingers";
import { newGame } from "../../../tests/new-game";
import { untranslated } from "../../../tests/untranslated";
import { G } from "../../registry";

/**
 * The shards are set after newGame, which would otherwise put its own state in their place.
 */
function enter(tab: "construct" | "forge", level: number, towerShards: number) {
  newGame({ level });
  Object.assign(G.state, { towerShards });
  G.tower.openCelestialSpire(tab);
}

/** The row of the window that has this name. */
function rowOf(name: string) {
  // Takes the first row containing the name, so a name must be long enough to fit one row only. A
  // name that is not found fails at the next line.
  const row = G.$$("#popup .row").find((one) => one.textContent!.includes(name))!;
  const deed = row.querySelector<HTMLButtonElement>(".btn")!;
  return { text: row.textContent, deed, isOpen: !deed.disabled };
}

test("every shard buys what the row names", () => {
  // One level under the heart's requirement, and exactly the price of a gem: the purchase must
  // leave 0.
  enter("forge", 199, 35_000);
  expect(rowOf("Heart · Spire of the Solar Dawn")).toMatchObject({
    text: expect.stringContaining("Requires level 200 (Tier 9) · owned: 0"),
    isOpen: false,
  });
  rowOf("Random Aeon Gem").deed.click();
  const gems = Object.entries(G.state.adorns!);
  // One kind of gem, once. Which one is left to chance, so only the ending of its key, tier 10, is
  // fixed.
  expect([G.state.towerShards, gems]).toEqual([0, [[expect.stringMatching(/:10$/), 1]]]);
  expect(rowOf("Spire Key").isOpen).toBe(false);

  // Emptied so that the bag holds just the forged weapons, in the order in which they were bought.
  G.state.inventory = [];
  const weapons = Object.values(G.ITEM_TYPES).filter(({ celestial }) => celestial);
  for (const { name } of weapons) {
    // Filled up before each weapon, since the one before has used the shards.
    G.state.towerShards = 25_000;
    G.tower.openCelestialSpire();
    rowOf(name).deed.click();
  }
  const forged = G.state.inventory.map((item) => [G.itemName(item), G.adornSlots(item)]);
  expect(forged).toEqual(weapons.map(({ name }) => [expect.stringContaining(name), 5]));
});

test("a Celestial class is taught to who has walked its path", () => {
  // The level is high enough from the start, so only the missing class bars the row. The shards
  // cover the two purchases below to the last one.
  enter("forge", 230, 215_000);
  expect(rowOf("Colossguard Arktos")).toMatchObject({
    text: expect.stringContaining("Requires Lv 200 + Colossguard"),
    isOpen: false,
  });
  G.state.player.ownedClasses.push("k_titanguard", "k_gilgamesh");
  for (const name of ["Colossguard Arktos", "Eternal King Arktos"]) {
    G.tower.openCelestialSpire();
    rowOf(name).deed.click();
  }
  expect([G.state.towerShards, G.state.celestialClasses]).toEqual([
    0,
    ["k_titanguard_ursa", "k_gilgamesh_ursa"],
  ]);
  expect(toasts()[0]).toMatch(/^Celestial class unlocked: Colossguard Arktos! .* Learned: .+!$/);
  expect(rowOf("Colossguard Arktos").deed.textContent).toBe("✓ Owned");
});

test("who has read about a class is back where he was in the Workshop", () => {
  enter("forge", 230, 0);
  const panel = G.$("#popup-body")!.parentElement!;
  // The scroll position stands for the place where he was: the class page must begin at 0, and
  // leaving it must bring back 700.
  panel.scrollTop = 700;
  G.$$("#popup .row a").at(-1)!.click();
  expect([!!G.$("#popup .class-page"), panel.scrollTop]).toEqual([true, 0]);
  G.ui.leavePopup();
  expect([!!G.$("#popup.open .aeon-workshop"), panel.scrollTop]).toEqual([true, 700]);
});

test("the Workshop and the spires of one's own speak every language", async () => {
  const english = new Set<string>();
  const look = async () => {
    for (const text of await untranslated()) english.add(text);
  };
  // 199 is just below the level that opens foundations and hearts; the two others let the texts
  // for higher levels appear.
  for (const level of [199, 224, 225]) {
    enter("construct", level, 20_000);
    // A height of 0 makes a foundation, the others active spires from low to 50 floors. Spires
    // beyond these four have no building and show the step of laying one.
    const heights = [0, 4, 10, 50];
    const spires = heights.map((floors, i) => ({
      id: `s${i}`,
      type: `b_${G.TOWER_IDS[i]}`,
      pos: G.geo.pos!,
      floors,
      stage: floors ? "active" : "foundation",
    }));
    // Every level is seen first without added stones and hearts, then with them, because the
    // labels differ.
    for (const wealth of [{}, { towerPlanes: 3, towerCores: { spire_dawn: 1 } }]) {
      Object.assign(G.state, { buildings: spires, mats: { stone: 99, crystal: 99 } }, wealth);
      for (const tab of ["construct", "forge", "order"] as const) {
        G.tower.openCelestialSpire(tab);
        await look();
      }
      for (const spire of spires) {
        G.tower.openOwn(spire);
        await look();
        G.towerBuild.buildNextFloor(spire);
        await look();
      }
      // Binds with a heart he owns, on the one spire that began as a foundation.
      G.towerBuild.bindHeart(spires[0], true);
      await look();
    }
  }
  G.tower.openCelestialSpire("forge");
  // Enough for all that follows, so no purchase fails for want of shards and each one shows its
  // toast.
  G.state.towerShards = 1e9;
  G.state.player.ownedClasses.push("k_titanguard");
  for (const name of ["Aeon Heart", "Random Aeon Gem", "Recurve", "Colossguard Arktos"]) {
    G.tower.openCelestialSpire();
    rowOf(name).deed.click();
    await look();
  }
  // Compared as a list, so a failure prints the very texts that are still English.
  expect([...english]).toEqual([]);
});
