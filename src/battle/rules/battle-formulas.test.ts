/*
 * Checks the damage arithmetic with bare fighters, so that each expected number can be worked out
 * by hand. The factories at the top give both sides the same stats, and a test overrides just the
 * marks it is about. Formulas are reached through `G.battle`, where a new game has put them.
 * Chance is either fixed for the whole game or fed draw by draw, because `calcDamage` asks it for
 * the critical hit before the spread.
 */
import { expect, test, vi } from "vitest";
import { newGame } from "../../../tests/new-game";
import type { Fighter, HitOptions, StrikeDef } from "./battle-formulas";

function fighter(side: "me" | "foe", marks: Partial<Fighter> = {}): Fighter {
  // Equal `dex` on both sides keeps the 0.05 critical bonus of the quicker one out. With `crit`
  // left unset, the base chance is 0.01.
  const stats = { att: 100, mag: 100, def: 40, res: 40, dex: 10, hp: 1000, maxHp: 1000, ward: 0 };
  return { side, ...stats, buffs: {}, st: {}, ...marks };
}
const hero = (marks?: Partial<Fighter>) => fighter("me", marks);
const foe = (marks?: Partial<Fighter>) => fighter("foe", marks);
const strike = (marks: Partial<StrikeDef>): StrikeDef => ({ type: "phys", el: "physical", ...marks });
const attack = strike({ basic: true });

test("buffs count in whole steps, at most three", () => {
  const G = newGame();
  const steps = [1, 2, 3, 5, -1, -2, -3, 0.2, -0.15];
  // 5 is clamped to 3 steps, and a fraction counts as a whole step away from zero: 0.2 gives 1.25,
  // -0.15 gives 0.8.
  expect(steps.map((step) => G.battle.buffMult(hero({ buffs: { att: step } }), "att"))).toEqual([
    1.25, 1.5, 2, 2, 0.8, 0.2, 0.2, 1.25, 0.8,
  ]);
});

test("a raid boss grows with the HP that it loses in this fight", () => {
  const G = newGame();
  const boss = foe({ rank: "raid", hp: 150_000, maxHp: 150_000 });
  // This call also fixes `_runStartHp` at 150,000, so it has to come before the loss. Half of the
  // bar gone then gives 1 + 2 × 0.5 = 2.
  expect(G.battle.stat(boss, "att")).toBe(100);
  boss.hp = 75_000;
  expect([G.battle.raidEnrage(boss), G.battle.stat(boss, "att")]).toEqual([2, 200]);
  const worn = foe({ ent: { type: "raid" }, hp: 10, maxHp: 100 });
  expect(G.battle.raidEnrage(worn)).toBe(1); // lost in earlier fights
  worn._runStartHp = 500;
  // (500 - 10) / 100 is 4.9 bars lost, but the growth stops at 2 on top of 1.
  expect(G.battle.raidEnrage(worn)).toBe(3);
  expect(G.battle.raidEnrage(foe({ hp: 1 }))).toBe(1);
});

test("what one hit does", () => {
  const G = newGame({ chance: 0.5 }); // no critical hit, and the middle of the spread
  // A blow on a summon reads `sumDmgRed` from `G.battle.me`, not from the summon. The 0.9 is cut
  // to 0.6, so the guarded summon takes 200 × 0.4 = 80.
  Object.assign(G.battle, { me: hero({ gear: { sumDmgRed: 0.9 } }) });
  const raid = foe({ rank: "raid", def: 1000 });
  const summon = hero({ isSummon: true, maxHp: 500, def: 0 });
  // A plain attack is (100 - 40 / 2) × 2 = 160, a skill 100 × 1.5 - 20 = 130. Against the raid
  // boss, defence 1000 counts as 35, and the result doubles: (100 - 17.5) × 2 × 2 = 330. Its
  // lowered defence applies after that cap: 35 × 0.8 = 28, hence 344.
  const cases: [string, Fighter, Fighter, StrikeDef, number, HitOptions?][] = [
    ["a plain attack", hero(), foe(), attack, 160],
    ["an attack by name", hero(), foe(), strike({ name: "Attack" }), 160],
    ["a skill", hero(), foe(), strike({ pow: 1.5 }), 130],
    ["a blocked skill", hero(), foe(), strike({ pow: 0.2 }), 0],
    ["magic", hero({ mag: 200 }), foe({ res: 0 }), strike({ type: "mag", el: "fire" }), 200],
    ["a bodily drain", hero({ mag: 999 }), foe(), strike({ type: "drain" }), 80],
    ["a Ward", hero({ ward: 300 }), foe(), strike({ type: "mag", scale: "ward" }), 210],
    ["penetration, three quarters at most", hero({ gear: { pen: 0.9 } }), foe(), strike({}), 95],
    ["a raid boss", hero(), raid, attack, 330],
    ["a raid boss laid bare", hero(), { ...raid, buffs: { def: -1 } }, attack, 344],
    ["the weapon's element", hero({ weaponEl: "fire" }), foe({ weak: ["fire"] }), attack, 320],
    ["no weapon", hero({ weaponEl: "fire" }), foe({ weak: ["fire"] }), attack, 160, { noWeaponEl: true }],
    ["a resisted hit", hero(), foe({ resist: ["dark"] }), strike({ el: "dark", pow: 1.2 }), 50],
    ["immunity first", hero(), foe({ immune: ["dark"], weak: ["dark"] }), strike({ el: "dark" }), 0],
    ["a dazed attacker", hero({ st: { lulled: 1 } }), foe(), attack, 112],
    ["frenzy against frenzy", hero({ st: { berserk: 1 } }), foe({ st: { berserk: 1 } }), attack, 270],
    ["a defender", hero(), foe({ st: { defending: 1 } }), attack, 80],
    ["an execution", hero(), foe({ hp: 299 }), strike({ execute: 0.3 }), 160],
    ["a follower", hero(), foe(), strike({ pow: 0.5 }), 80, { attackValue: 200 }],
    ["a guarded summon", foe(), summon, attack, 80],
    ["a raid boss on a summon", foe({ att: 9999, rank: "raid" }), summon, attack, 140],
    ["and its flames", foe({ att: 9999, rank: "raid" }), summon, strike({ aoe: true }), 225],
  ];
  for (const [what, attacker, target, skill, dmg, options] of cases) {
    // The name is compared along with the damage so that a failure tells which case broke.
    expect([what, G.battle.calcDamage(attacker, target, skill, options).dmg]).toEqual([what, dmg]);
  }
});

test("luck: first the critical hit, then the spread", () => {
  const G = newGame();
  const draws = (...values: number[]) => {
    for (const value of values) vi.mocked(Math.random).mockReturnValueOnce(value);
  };
  // A `crit` of 0 falls back to 0.01, so 0.009 still hits critically: 160 × 1.5 × 0.9 = 216.
  draws(0.009, 0);
  expect(G.battle.calcDamage(hero({ crit: 0 }), foe(), attack)).toMatchObject({ dmg: 216, crit: true });
  draws(0.0101, 1);
  expect(G.battle.calcDamage(hero({ crit: 0 }), foe(), attack)).toMatchObject({ dmg: 176, crit: false });
  draws(0.35, 0.5); // 0.01 + 0.3 + 0.05 of the quicker one
  const backstab = strike({ critBonus: 0.3 });
  expect(G.battle.calcDamage(hero({ dex: 11 }), foe(), backstab)).toMatchObject({ crit: true, dmg: 120 });
  // With `noCrit` no draw is spent on the critical hit, so this single 1 goes to the spread: 160 ×
  // 1.1 = 176.
  draws(1);
  expect(G.battle.calcDamage(hero(), foe(), attack, { noCrit: true })).toMatchObject({ dmg: 176 });
});
