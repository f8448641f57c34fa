/*
 * Takes a two-step hint through being shown again, finished and forced, and reads from its
 * buttons, its banner and the saved game what was kept.
 */
import { expect, test } from "vitest";
import { newGame } from "../../../tests/new-game";

test("a hint returns until it was read to its end", () => {
  const G = newGame();
  const banner = () => G.$("#velmo-guide-hint");
  const buttons = () => G.$$("button", banner()!);
  const show = (force?: boolean) => G.showGuideHint("spells", "Spells", ["one", "two"], force);
  show();
  expect(buttons()).toHaveLength(1);
  buttons()[0].click();
  expect(buttons()).toHaveLength(2);
  // Starts over at the first step: BACK is gone again, so the first click is NEXT and FINISH comes
  // second.
  show();
  expect(G.$$(".velmo-guide-banner")).toHaveLength(1);
  buttons()[0].click();
  buttons()[1].click();
  expect(banner()).toBeNull();
  expect(JSON.parse(localStorage.getItem(G.CONFIG.saveKey)!).seenHints).toEqual({ spells: true });
  show();
  expect(banner()).toBeNull();
  show(true);
  expect(banner()).not.toBeNull();
});
