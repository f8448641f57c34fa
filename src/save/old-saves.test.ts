/*
 * Stores each save file's text as the record of a new game, loads and plays it, then compares
 * hero, bag and buildings with the file, so that a change which breaks an older save fails under
 * that file's name.
 */
import { readdirSync, readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { newGame, play } from "../../tests/new-game";

const FOLDER = "tests/saves";

/** One stored save of each finished piece of work. */
test.each(readdirSync(FOLDER))("%s stays playable", async (file) => {
  const text = readFileSync(`${FOLDER}/${file}`, "utf8");
  const G = newGame({ hero: null, now: "2027-06-01T10:00", stored: { halvenir_save_v1: text } });
  // Parsed separately, since loading mends its own object in place.
  const before = JSON.parse(text);
  expect(G.load()).not.toBeNull();
  G.main.startGame(false);
  await play(11_000);

  const { player, inventory } = G.state;
  expect(player).toMatchObject({ name: before.player.name, level: before.player.level });
  expect(player.gold).toBeGreaterThan(before.player.gold); // today's reward came on top
  expect(inventory).toHaveLength(before.inventory.length);
  G.town.init();
  expect(G.state.buildings).toHaveLength(before.buildings.length);
  for (const value of Object.values(G.calcStats()).filter((stat) => typeof stat === "number")) {
    // NaN fails here as well.
    expect(value).toBeGreaterThanOrEqual(0);
  }
  expect(JSON.parse(localStorage.getItem("halvenir_save_v1")!).player.name).toBe(before.player.name);
});
