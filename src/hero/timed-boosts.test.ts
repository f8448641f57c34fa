/*
 * Runs the timed boosts through the real game object: blessings start them, the clock ends them,
 * and boosted rewards show their effect. The last case compares the keys that supplies start with
 * the calls in the source text that read them. Paths there begin at "src", so the tests have to
 * run from the project root.
 */
import { readdirSync, readFileSync } from "node:fs";
import { expect, test, vi } from "vitest";
import { newGame } from "../../tests/new-game";
import { HOUR } from "../basics/time";

test("the stronger boost stays, the last item sets the end", () => {
  const G = newGame({ catalogue: {} });
  const hours = () => Math.round((G.state.boosts!.exp.until - Date.now()) / HOUR);
  // Each use gives back the live strength and the whole hours left, so one pair shows both rules.
  const use = (v: number, duration: number) => {
    G.bless({ id: "potion", boosts: { exp: v }, lasts: duration * HOUR, keepStronger: true });
    return [G.boost("exp"), hours()];
  };
  expect(use(3, 6)).toEqual([3, 6]);
  expect(use(1, 1)).toEqual([3, 1]);
  // At equal strength a shorter item doesn't cut the time: 48 hours stay 48. The weaker item above
  // did move the end, from 6 hours to 1.
  expect([use(3, 48), use(3, 1)]).toEqual([
    [3, 48],
    [3, 48],
  ]);
  vi.advanceTimersByTime(48 * HOUR);
  expect([G.boost("exp"), use(0.5, 1)]).toEqual([0, [0.5, 1]]);
  // A saving counts by its size.
  expect([use(-0.6, 1), use(-0.1, 1)]).toEqual([
    [-0.6, 1],
    [-0.6, 1],
  ]);
});

test("the rewards of raids and dungeons rise step by step", () => {
  const G = newGame({ catalogue: {} });
  G.bless({ id: "torch", boosts: { raid: 0.5, orns: 1, mats: 1, dungeon: 1 }, lasts: HOUR });
  const rewards = (type: "raid" | "monster", dungeon?: object) => {
    const won = { exp: 10, gold: 3, orns: 3, items: [], mats: { ore: 2 }, cons: {}, follower: null };
    G.boostRewards(won, { type }, { dungeon });
    return [won.exp, won.gold, won.orns, won.mats.ore];
  };
  // Gnosis multiplies its bonuses, 3 × 2 × 1.5 = 9, while materials add theirs, 2 × (1 + 1 + 0.5)
  // = 5. Gold of 4.5 becomes 5.
  expect(rewards("raid")).toEqual([15, 5, 9, 5]);
  expect(rewards("monster")).toEqual([10, 3, 6, 4]);
  expect(rewards("monster", {})).toEqual([20, 6, 12, 6]);
});

test("a coin that doubles the Gnosis of battles doubles it once", () => {
  const G = newGame();
  G.state.consumables.silver_coin = 1;
  const gnosis = () => {
    const rewards = { exp: 0, gold: 0, orns: 100, mats: {}, cons: {}, items: [], follower: null };
    G.boostRewards(rewards, { type: "monster" });
    return rewards.orns;
  };
  const before = gnosis();
  G.useConsumable("silver_coin");
  expect(G.state.buffs.map(({ name }) => name)).toEqual(["Pleromic Silver Coin"]);
  expect(gnosis()).toBe(2 * before);
});

test("every boost that a supply starts is read by some rule", () => {
  const G = newGame({ level: 200 });
  // Only calls with a literal key are found; a key that is read through a variable would count as
  // unread.
  const known = readdirSync("src", { recursive: true, encoding: "utf8" })
    .filter((file) => /(?<!\.test)\.ts$/.test(file))
    .flatMap((file) => [...readFileSync(`src/${file}`, "utf8").matchAll(/\bG\.boost\("(\w+)"\)/g)])
    .map(([, key]) => key);
  for (const id of Object.keys(G.CONSUMABLES)) {
    G.state.consumables = { [id]: 1 };
    G.useConsumable(id, { direct: true });
  }
  const started = Object.keys(G.state.boosts!);
  // Without a lower bound the next check would also pass if no supply had started anything.
  expect(started.length).toBeGreaterThan(15);
  expect(started.filter((key) => !known.includes(key))).toEqual([]);
});
