/*
 * Opens the window of each building and facility that has one in a fresh town, and collects what
 * `untranslated` finds there, tab by tab, under the house's name.
 */
import { expect, test } from "vitest";
import { newTown } from "../../tests/new-town";
import { untranslated } from "../../tests/untranslated";
import { G } from "../registry";

test("every house opens at its first and at its highest level, and leaves nothing in English", async () => {
  newTown();
  const english = new Set<string>();
  const look = async (name: string) => {
    for (const text of await untranslated()) english.add(`${name}: ${text}`);
  };
  for (const [type, { name, ui, levels = 1 }] of Object.entries({ ...G.BUILDINGS, ...G.FACILITIES })) {
    if (!(ui in G.townUI)) continue;
    // A set, so that a house with a single level is opened just once.
    for (const level of new Set([1, levels])) {
      G.state.buildings = [{ id: "b", type, level, pos: [50, 20], stage: "castle" }];
      G.townUI[ui](G.state.buildings[0]);
      await look(name);
      for (const tab of G.$$("#modal-tabs button").slice(1)) {
        tab.click();
        await look(name);
      }
    }
  }
  expect([...english]).toEqual([]);
});
