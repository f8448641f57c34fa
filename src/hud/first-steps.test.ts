import { expect, test } from "vitest";
import { press } from "../../tests/fingers";
import { newGame } from "../../tests/new-game";

test("a newcomer is led over his first map and through his first fight, once", () => {
  const G = newGame();
  const shown = () => {
    G.bus.emit("beat", 1);
    return G.$("#velmo-guide-hint .badge")?.textContent;
  };
  const tap = (words: string) => press(words, "#velmo-guide-hint");
  G.$("#game")!.classList.add("active");
  expect(shown()).toBeUndefined(); // the gift of the day comes first
  G.claimDailyReward();
  expect(shown()).toBeUndefined(); // nor is he told to walk before his phone knows where he is
  G.geo.accuracy = 8;
  expect(shown()).toBe("First Steps");
  tap("NEXT");
  shown(); // and stays on its step
  tap("BACK");
  G.battle.start({ id: "m:1", type: "monster", pos: [0, 0], mid: "wolf", level: 1, tier: 1 });
  expect(shown()).toBe("First Fight");
  tap("NEXT");
  tap("NEXT");
  tap("FINISH");
  expect(shown()).toBeUndefined();
  G.battle.active = false;
  G.ui.showBattle(false);
  expect(shown()).toBe("First Steps");
  G.ui.open("quests");
  expect(shown()).toBe("First Steps"); // it stays until its end, or the next one
});
