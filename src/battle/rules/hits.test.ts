/*
 * Checks the rules of a single hit on fights made by newFight: how a Ward absorbs, grows and
 * shatters, when a blow misses, and what healing and statuses do. Most cases set the fields of
 * hero or foe directly, call one method of the battle and compare what it returns with the state
 * it leaves. The steps within a test build on each other, so their order matters.
 */
import { expect, test } from "vitest";
import { newFight } from "../../../tests/new-fight";

test("a Ward takes its share of a hit until it shatters", () => {
  const { battle, foe, hero, told } = newFight({ level: 100 });
  // Pool and share of the Ward, gear of the hero; what is absorbed of 100, what is left of the pool.
  const cases = [
    [30, 0.4, {}, 30, 0],
    [500, 0.25, {}, 25, 475],
    [500, 0.4, { wardBypass: 0.5 }, 20, 480],
    [500, 0.4, { wardBypass: 0.95 }, 4, 496],
    [500, 0.25, { dmgToWard: 1 }, 25, 450],
    [40, 0.25, { dmgToWard: 1 }, 25, 0],
  ] as const;
  battle._curAtt = hero;
  // The Ward takes its share of 100 as far as the pool reaches: 0.4 asks for 40, but a pool of 30
  // gives 30. A bypass of 0.5 halves the share to 20; one of 0.95 still leaves 4, so a tenth of
  // the share stays. With a dmgToWard of 1 the pool loses double what it absorbs, 50 for 25.
  for (const [ward, absorb, gear, absorbed, left] of cases) {
    Object.assign(foe, { hp: 1000, maxHp: 1000, ward, absorb, wardTurns: 2 });
    hero.gear = gear;
    told();
    expect(battle.applyDamage(foe, 100)).toEqual({ absorbed, hpLoss: 100 - absorbed });
    // HP loses what was not absorbed, and a shattered Ward loses its remaining turns as well.
    expect([foe.ward, foe.hp, foe.wardTurns]).toEqual([left, 900 + absorbed, left ? 2 : 0]);
    expect(told()).toEqual(left ? [] : ["Greymaw's Ward shatters!"]);
  }
  battle._curAtt = foe; // gear helps the hero's own hits only
  Object.assign(foe, { ward: 500, absorb: 0.4, wardTurns: 1 });
  hero.gear = { wardBypass: 0.5 };
  expect(battle.applyDamage(foe, 100).absorbed).toBe(40);
});

test("a Ward raised again adds its turns and keeps the larger share", () => {
  const { battle, hero } = newFight();
  Object.assign(hero, { maxWard: 100, ward: 50, wardTurns: 2, absorb: 0.5 });
  // A share of 0.2 of the 100 pool adds 20, the turns add up to 5, and the 0.5 already there beats
  // the new 0.35.
  expect(battle.activateWard(hero, 0.2, 3, 0.35)).toBe(20);
  expect(hero).toMatchObject({ ward: 70, wardTurns: 5, absorb: 0.5 });
  // This form of the call ends the Ward but keeps its pool: 70 and the next 15 make 85.
  battle.dropWard(hero, null, true);
  hero.gear = { wardAbsorb: 0.15, wardRecBoost: 0.5 };
  // The boost of 0.5 turns 10 into 15.
  expect(battle.activateWard(hero, 0.1, 3, 0.35)).toBe(15);
  expect(hero).toMatchObject({ ward: 85, wardTurns: 3, absorb: 0.5 });
  // Returns what fitted in, 15 up to the full 100, and recoverOnly leaves turns and share as they
  // were.
  expect(battle.activateWard(hero, 1, 9, 0.9, { recoverOnly: true })).toBe(15);
  expect(hero).toMatchObject({ wardTurns: 3, absorb: 0.5 });
  battle.dropWard(hero);
  // With no Ward standing, even recoverOnly has to set turns and a share.
  battle.activateWard(hero, 0.1, 1, null, { recoverOnly: true });
  expect(hero).toMatchObject({ wardTurns: 1, absorb: 0.25 });
  hero.st.wardbreak = 1;
  expect(battle.activateWard(hero, 1)).toBe(0);
});

test("a Ward keeps bleeding out, a spent one does not", async () => {
  const { battle, hero, foeUses, luck } = newFight({ hero: "mage", level: 30 });
  luck(0.3);
  battle.activateWard(hero, 1, 2);
  await foeUses("m_bleedbite");
  expect(hero.st).toEqual({});
  // Just the turns end here, and the same bite with the same draw now leaves its bleeding.
  hero.wardTurns = 0;
  await foeUses("m_bleedbite");
  expect(hero.st).toEqual({ bleed: 3 });
  // A shorter bleed is accepted but does not cut the three turns that are running.
  expect([battle.tryStatus(hero, "bleed", 1, 1), hero.st.bleed]).toEqual([true, 3]);
  // Plain objects inherit a "constructor", so the status table must be asked for its own rows.
  expect(battle.tryStatus(hero, "constructor", 1, 1)).toBe(false);
});

test("quick feet dodge, blind eyes miss", () => {
  const { battle, hero, foe, luck } = newFight();
  const dodges = (dex: number, draw: number) => {
    Object.assign(foe, { dex });
    luck(draw);
    return battle.dodged(hero, foe);
  };
  hero.dex = 100;
  expect(dodges(200, 99 / 401)).toBe("dodge");
  expect(dodges(200, 101 / 401)).toBe(false);
  // However quick the target, the chance stops at 0.25, and equal dex gives none, even at a draw
  // of 0.
  expect([dodges(900, 0.24), dodges(900, 0.25), dodges(100, 0)]).toEqual(["dodge", false, false]);
  hero.st.blind = 1;
  expect(dodges(100, 0.4)).toBe("blind");
});

test("a blow wakes the sleeper; a phoenix brings the hero back once", () => {
  const { battle, hero, foe, told } = newFight({ follower: "f_phoenix" });
  foe.st.asleep = 3;
  // A hit of 0 damage is enough to wake.
  battle.applyDamage(foe, 0);
  expect(foe.st).toEqual({});
  hero.maxHp = 1000;
  told();
  battle.applyDamage(hero, 5000);
  expect([hero.hp, told()]).toEqual([
    300,
    ["🔥 Phoenix burns with immortal light and RESURRECTS you from death!"],
  ]);
  // The second fatal blow finds the phoenix spent and leaves 0 HP.
  battle.applyDamage(hero, 5000);
  expect([hero.hp, battle.heal(hero, 10)]).toEqual([0, 10]);
  hero.st.cursed = 1;
  expect(battle.heal(hero, 10)).toBe(0);
  hero.godMode = true;
  expect([battle.applyDamage(hero, 99).hpLoss, hero.hp]).toEqual([0, 10]);
});

test("the wounds of a raid boss last, whatever he does to heal them", async () => {
  const { battle, foe } = newFight({ foe: "azazel", level: 160, ent: { type: "raid", rank: "raid" } });
  foe.hp = 1_500_000;
  foe.st = { regen: 2 }; // eight percent a turn, for anybody else
  await battle.startTurn(foe);
  expect([foe.maxHp, foe.hp]).toEqual([3_000_000, 1_506_000]);
  // Both heals come to a fortieth: the 240,000 of regen become 6,000, and the 1,200,000 asked for
  // here become 30,000.
  expect(battle.heal(foe, foe.maxHp * 0.4)).toBe(30_000);
});

test("a fight applies the numbers of the statuses' table", () => {
  const { G, battle, foe, hero, luck } = newFight({ level: 100 });
  luck(0.5);
  const plain = { type: "phys", pow: 1 } as const;
  const dealt = () => battle.calcDamage(hero, foe, plain, { attackValue: 1000, noCrit: true }).dmg;
  // Without defence and affinities, and with the draw fixed, the statuses alone change the damage.
  Object.assign(foe, { def: 0, weak: [], resist: [], immune: [] });
  const { lulled, berserk, cursed, blind, asleep } = G.STATUSES;

  const usual = dealt();
  // The rows are changed during the fight, which shows that they are read at the time of use.
  Object.assign(lulled, { dmgDown: 0.9 });
  hero.st = { lulled: 1 };
  expect(dealt()).toBeCloseTo(usual / 10, 0);
  Object.assign(berserk, { dmgUp: 4, defDown: 0.1 });
  hero.st = { berserk: 1 };
  // A dmgUp of 4 is added to the usual 1, hence five times the damage.
  expect([dealt(), battle.stat(hero, "def")]).toEqual([usual * 5, hero.def * 0.9]);

  Object.assign(cursed, { healBlock: false });
  Object.assign(blind, { miss: 0 });
  hero.st = { cursed: 1, blind: 1, asleep: 1 };
  // Leaves room for the heal, and 11 HP to survive the hit of 1 below.
  hero.hp = 1;
  expect([battle.heal(hero, 10), battle.dodged(hero, foe)]).toEqual([10, false]);
  Object.assign(asleep, { wakeOnHit: false });
  battle.applyDamage(hero, 1);
  expect(hero.st).toHaveProperty("asleep");
});
