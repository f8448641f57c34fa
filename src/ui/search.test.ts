/*
 * Tries the search in English, then with Polish chosen.
 */
import { expect, test } from "vitest";
import { newGame } from "../../tests/new-game";
import { holds } from "./search";

test("a search finds the words of the game, and those that the player reads", () => {
  const G = newGame();
  G.I18N_DATA = { pl: { "Health Draught": "Napój życia", Rare: "Rzadkie" } };
  const found = (typed: string) => holds(["Health Draught", "Rare"], typed);
  // Trimmed and lowered, " DRAUGHT r" matches across the join of both texts; Polish words match
  // only once that language is set.
  expect([found(" DRAUGHT r"), found("życia")]).toEqual([true, false]);
  G.setLanguage("pl");
  expect([found("draught"), found("Życia rz"), found("wolf")]).toEqual([true, true, false]);
});
