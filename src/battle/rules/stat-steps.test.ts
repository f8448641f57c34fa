/*
 * These tests run the stat steps through a real fight made by newFight. They add entries with
 * applyBuffs, let turns pass with tickBuffs, and read the sums from buffs and the single sources
 * from buffSrc. The order inside a test matters, because each step builds on the entries left by
 * the one before.
 */
import { expect, test } from "vitest";
import { newFight } from "../../../tests/new-fight";

test("sources add up to three steps, and each counts once", () => {
  const { battle, hero, told } = newFight();
  battle.applyBuffs(hero, { att: 2 }, "Rage");
  battle.applyBuffs(hero, { att: 2, def: -1 }, "Frenzy", 1);
  battle.applyBuffs(hero, { att: 2 }, "Rage", 2);
  // Rage and Frenzy make 4 and are held at 3; the second Rage replaced the first instead of adding
  // to it.
  expect(hero.buffs).toEqual({ att: 3, def: -1 });
  expect(hero.buffSrc!.Rage.turns).toBe(4);
  told();
  // Frenzy had one turn, so this tick ends it and attack falls back to 2.
  battle.tickBuffs(hero);
  expect(told()).toEqual(["Ariston: Attack, Defense buff wears off."]);
  expect(hero.buffs).toEqual({ att: 2 });
  battle.applyBuffs(hero, { def: 0 }, "Nothing");
  battle.applyBuffs(hero, { dex: 1, res: -1 });
  battle.applyBuffs(hero, { res: -1, dex: 1 });
  expect(Object.keys(hero.buffSrc!)).toEqual(["Rage", "misc:dex1,res-1"]);
  // The unnamed entry goes whole, its raised dex included.
  battle.clearDebuffs(hero);
  expect(hero.buffs).toEqual({ att: 2 });
});

test("gear lengthens what helps the hero and shortens what hurts him", () => {
  const { battle, hero, foe } = newFight();
  hero.gear = { bDur: 0.5, dFade: 1 };
  const turnsOf = (unit: typeof hero | typeof foe, step: number) => {
    battle.applyBuffs(unit, { att: step }, String(step));
    return unit.buffSrc![step].turns;
  };
  // From 4 turns: 4 × 1.5 is 6, 4 / 2 is 2, and the foe without such gear keeps 4.
  expect([turnsOf(hero, 1), turnsOf(hero, -1), turnsOf(foe, 1)]).toEqual([6, 2, 4]);
});

test("the shares that followers give count as one step, and every stat stays a number", () => {
  const { battle, hero, foe } = newFight();
  const plain = battle.stat(hero, "att");
  battle.applyBuffs(hero, { att: 0.25, crit: 0.2 });
  battle.applyBuffs(foe, { def: -0.15 });
  // Both 0.25 and, below, -0.15 count as one whole step.
  expect(battle.stat(hero, "att")).toBe(plain * 1.25);
  expect(battle.stat(foe, "def")).toBe(foe.def * 0.8);
  expect(battle.buffText({ att: 0.25, def: -2 }, "Ariston")).toBe("Ariston: Attack ↑, Defense ↓↓");
});
