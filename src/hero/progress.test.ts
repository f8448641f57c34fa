/*
 * Checks how a hero gets on over time: experience and levels, bars that refill, and the quests of
 * the day with their rewards. The tests start from a fresh game, set the state by hand, call the
 * functions of the registry and read the result from that same state. Where time matters, a test
 * lets the game run with `play` or moves the clock itself.
 */
import { expect, test, vi } from "vitest";
import { newGame, play } from "../../tests/new-game";

test("one gain gives one level at most, and leaves 78 % of the next one", async () => {
  const G = newGame();
  G.ui.showLevelUpModal = vi.fn();
  G.state.player.hp = 1;
  expect(G.gainExp(5)).toEqual([]);
  expect(G.state.player.exp).toBe(6); // 5.5, halves up
  // The surplus of a huge gain is cut, not carried into level 3: 580 * 0.78 = 452.4, so 452
  // remain.
  expect(G.gainExp(100_000)).toEqual([2]);
  expect(G.state.player).toMatchObject({ level: 2, exp: Math.floor(580 * 0.78), hp: G.calcStats().maxHp });
  await play(150);
  expect(G.ui.showLevelUpModal).toHaveBeenCalledWith(
    expect.objectContaining({ oldLevel: 1, level: 2, deltas: expect.objectContaining({ res: 1 }) }),
  );
  expect(G._pendingLevelUp).toBeNull();
});

test("a level reached in battle waits, a tier is announced, the last level is the last", async () => {
  const G = newGame({ level: 24 });
  G.ui.showLevelUpModal = vi.fn();
  G.battle.active = true;
  G.gainExp(1e9);
  await play(1000);
  expect(G.ui.showLevelUpModal).not.toHaveBeenCalled();
  expect(G._pendingLevelUp?.level).toBe(25);
  expect(G.$("#toasts")?.textContent).toBe("Tier 2 unlocked! New classes and gear available.");

  // At level 300 even a gain of 1e15 reports no new level.
  G.state.player.level = 300;
  expect(G.gainExp(1e15)).toEqual([]);
});

test("bars fill in 200 s, also while the game is closed, not in battle", () => {
  const G = newGame();
  const { player } = G.state;
  const { maxHp, maxMp } = G.calcStats();
  const after = (seconds: number, inBattle = false) => {
    // NaN stands for a damaged save: `tickRegen` takes such a value as a full bar, whereas 0
    // refills by 0.005 a second.
    Object.assign(player, { hp: 0, mp: Number.NaN });
    G.battle.active = inBattle;
    vi.setSystemTime(Date.now() + seconds * 1000);
    G.tickRegen();
    return player.hp / maxHp;
  };
  expect(after(100)).toBeCloseTo(0.5);
  expect(player.mp).toBe(maxMp);
  // The call in battle still moves `lastTick`, so those 100 s are lost: the next 10 s give 0.05,
  // not 0.55.
  expect(after(100, true)).toBe(0);
  expect(after(10)).toBeCloseTo(0.05);
  expect(after(9999)).toBe(1);
});

test("the day's quests depend on the day and the character", () => {
  const G = newGame();
  const drawn = () => {
    G.newQuests();
    return G.state.quests!.list.map(({ id, n }) => [id, n]);
  };
  const first = drawn();
  expect(first).toHaveLength(4);
  expect(drawn()).toEqual(first);
  // One millisecond in `created` is enough for another draw on the same day.
  G.state.created++;
  expect(drawn()).not.toEqual(first);
});

test("quests count their own kind and stay done", () => {
  const G = newGame();
  const quest = (id: string, n: number) => ({ id, n, prog: 0, done: false, claimed: false, start: 5000 });
  G.state.quests!.list = [quest("walk", 1200), quest("gather", 5), quest("kill", 2)];
  // Walking is measured from `start`: 6199 - 5000 = 1199, one short of 1200. Gathering adds its
  // amount and may pass the goal, 7 of 5; a kill without an amount counts as one.
  G.questProgress("walk", 6199);
  G.questProgress("gather", 7);
  G.questProgress("kill");
  expect(G.state.quests!.list.map(({ prog, done }) => [prog, done])).toEqual([
    [1199, false],
    [7, true],
    [1, false],
  ]);
});

test("quest rewards keep pace with the hero", () => {
  const G = newGame();
  const quest = { id: "kill", n: 10, prog: 0, done: true, claimed: false, start: 0 };
  expect(G.questReward(quest)).toEqual({ exp: 449, gold: 975, orns: 200 });
  G.state.player.level = 100;
  expect(G.questReward(quest).orns).toBe(2600);
});
