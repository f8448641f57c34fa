/*
 * Plays the same ten seconds before and after many other games and expects equal results, so
 * nothing may leak from one game into the next.
 */
import { expect, test, vi } from "vitest";
import { newGame, play } from "../tests/new-game";

/** Everything that a game would keep, after ten seconds of it. */
async function playTenSeconds() {
  const G = newGame({ hero: "mage", level: 24 });
  const listeners = vi.spyOn(document, "addEventListener");
  G.main.startGame(false);
  G.gainExp(1e6);
  // Spoils a table on purpose: the next game must build its own.
  G.SKILLS.s_bash.name = "Changed in play";
  await play(10_000);
  // Cloned, so that later play can't change the result kept for comparison.
  return {
    state: structuredClone(G.state),
    tables: Object.keys(G).sort(),
    listeners: listeners.mock.calls.length,
  };
}

test("a hundred games, one after the other, behave like the first", async () => {
  const first = await playTenSeconds();
  for (let i = 0; i < 98; i++) newGame({ hero: null, catalogue: {} });
  expect(newGame().SKILLS.s_bash.name).not.toBe("Changed in play");
  expect(await playTenSeconds()).toEqual(first);
});
