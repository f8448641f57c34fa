/*
 * Checks the passives by fighting with them: `fightWith` gives the hero's class a `px`, takes off
 * his gear and sets round numbers, and the tests then compare the lines told or the numbers left.
 * Where a chance below 1 matters, `luck` fixes the random draw, which must lie below the chance to
 * succeed. Reading `told` also empties it, so some calls serve just to drop earlier lines.
 */
import { expect, test, vi } from "vitest";
import { newFight } from "../../tests/new-fight";
import type { BattleSkill } from "../battle/rules/actors";
import type { ClassPassives } from "./class-passives";

const ATTACK: BattleSkill = { name: "Attack", type: "phys", el: "physical", pow: 1, basic: true };

/** A fight of a hero whose class has these passives. */
function fightWith(px: ClassPassives, options: Parameters<typeof newFight>[0] = {}) {
  const fight = newFight({
    level: 50,
    ...options,
    // Stands after the spread, so a `before` among the options would be replaced by this one.
    before: (G) => {
      G.state.player.equipped = {};
      G.classDef(G.state.player.classId)!.px = px;
    },
  });
  // Round maxima let shares be read off directly: 0.25 is 250 HP and 25 Mana.
  Object.assign(fight.hero, { maxHp: 1000, hp: 1000, maxMp: 100, mp: 100 });
  for (const foe of fight.battle.foes) Object.assign(foe, { name: "Wolf", hp: 1e6, maxHp: 1e6 });
  fight.told();
  return fight;
}

// The second attack is itself the extra action and earns no other, hence 1, 0, 1. The first defend
// likewise uses up the extra action of the third attack, so it takes a second one to show that
// defending earns none. `_nextAvid` grants an action even at the failing draw of 0.15 and is
// cleared by it.
test("Avidity gives the hero every other action for himself", async () => {
  const { battle, act, told, luck } = fightWith({ avid: 1 }, { opts: { pack: 2 } });
  battle.foeFollower = null;
  luck(0.14);
  const passed = async (kind: "attack" | "defend") => {
    await act(kind);
    return told().filter((line) => line.startsWith("⚡ Avidity!")).length;
  };
  expect([await passed("attack"), await passed("attack"), await passed("attack")]).toEqual([1, 0, 1]);
  expect([await passed("defend"), await passed("defend")]).toEqual([0, 0]);
  luck(0.15); // without more gear the chance ends here
  expect(await passed("attack")).toBe(0);
  battle._nextAvid = true;
  expect([await passed("attack"), battle._nextAvid]).toEqual([1, false]);
});

test("a deadly blow finds the hero ready, once each", () => {
  const { battle, hero, told } = fightWith({ sc: 1, mRush: 0.5 });
  const struck = () => {
    hero.hp = 500;
    battle.applyDamage(hero, 500);
    return [hero.hp, ...told()];
  };
  expect(struck()).toEqual([1, "Second Chance! You refuse to fall."]);
  // A blow of 0 at 1 HP must spend neither rescue, or its line would stand before the one expected
  // next.
  battle.applyDamage(hero, 0);
  expect(struck()).toEqual([1, "Mana Rush! 0.5 mana keeps you standing."]);
  expect([hero.mp, struck()]).toEqual([99.5, [0]]);

  // At 1 HP there is nothing to be left standing with: the hero falls, even at a chance of 1.
  const weak = fightWith({ sc: 1 });
  weak.hero.hp = 1;
  weak.battle.applyDamage(weak.hero, 1);
  expect([weak.hero.hp, weak.told()]).toEqual([0, []]);
});

test("foes that do not come to act", async () => {
  const turn = async (px: ClassPassives, st = {}, wardTurns = 0) => {
    const { battle, foe, told, luck } = fightWith(px);
    Object.assign(foe, { st, wardTurns, ward: wardTurns });
    luck(0.1);
    await battle.foeAct(foe);
    return [told()[0], foe.st];
  };
  expect(await turn({ lull: 0.2 })).toEqual(["Wolf is stunned! (Lull)", { paralyzed: 2 }]);
  expect(await turn({ stasisCh: 0.2 })).toEqual(["Wolf is frozen in temporal stasis!", { stasis: 1 }]);
  // The draw of 0.1 would pass 0.2, yet a foe that sleeps or has its Ward up is not held back by
  // Lull.
  expect((await turn({ lull: 0.2 }, { asleep: 1 }))[0]).toMatch(/^Wolf uses/);
  expect((await turn({ lull: 0.2 }, {}, 3))[0]).toMatch(/^Wolf uses/);
});

// The counter deals 1 + 0.75 times a plain attack. `foe.st` stays empty after it although
// blindness has odds of 1, so a counter does not carry `causes` along.
test("a blow is answered, unless the Ward took it", async () => {
  const { battle, hero, foe, told, luck } = fightWith({ ctrC: 0.2, ctrD: 0.75, causes: [["blind", 1]] });
  Object.assign(hero, { att: 1000, dex: 0 });
  Object.assign(foe, { att: 200, def: 0, dex: 0 });
  luck(0.19);
  await battle.foeAct(foe);
  expect([told().at(-2), foe.st]).toEqual(["You counter the attack!", {}]);
  const countered = 1e6 - foe.hp;
  await battle.useSkill(hero, foe, ATTACK);
  expect(countered / (1e6 - foe.hp - countered)).toBeCloseTo(1.75, 1);
  Object.assign(hero, { ward: 1e6, maxWard: 1e6, wardTurns: 3, absorb: 1 });
  told();
  await battle.foeAct(foe);
  expect(told().join()).not.toContain("You counter");
});

// Each ratio compares with the same blow without passives, so only the passive's factor is left: 1
// - 0.4 = 0.6 for spells, 1 + 0.5 = 1.5 for fire.
test("what the class makes of a blow", () => {
  const strike = (px: ClassPassives, skill: Partial<BattleSkill> = {}, foeIs = {}) => {
    const { battle, hero, foe } = fightWith(px);
    Object.assign(hero, { att: 1e6, mag: 1e6 });
    Object.assign(foe, { def: 0, res: 0, weak: [], resist: [], immune: [], ...foeIs });
    return battle.calcDamage(hero, foe, { ...ATTACK, ...skill }).dmg;
  };
  const fire = { type: "mag", el: "fire", basic: false } as const;
  expect(strike({ spellD: -0.4 }, fire) / strike({}, fire)).toBeCloseTo(0.6);
  expect(strike({ spellD: -0.4 })).toBe(strike({}));
  expect(strike({ immD: 0.25 }, fire, { immune: ["fire"] }) / strike({}, fire)).toBeCloseTo(0.25);
  expect(strike({}, fire, { immune: ["fire"] })).toBe(0);
  expect(strike({ el: { fire: 0.5 } }, fire) / strike({}, fire)).toBeCloseTo(1.5);
});

// The chance is 0.6 times the share lost: half the Mana gives 0.3, so 0.29 dodges and 0.3 does
// not. Full Mana gives 0, which even a draw of 0 misses. A quarter of the HP left gives 0.45.
test("a feather follows what was lost", () => {
  const dodges = (feather: "hp" | "mp", draw: number, state: object) => {
    const { battle, hero, foe, luck } = fightWith({ maxDodge: 0.6, feather });
    Object.assign(hero, { dex: 0, ...state });
    luck(draw);
    return battle.dodged(foe, hero);
  };
  expect(dodges("mp", 0.29, { mp: 50 })).toBe("dodge");
  expect(dodges("mp", 0.3, { mp: 50 })).toBe(false);
  expect(dodges("mp", 0, {})).toBe(false);
  expect(dodges("hp", 0.44, { hp: 250, mp: 100 })).toBe("dodge");
});

test("bodily blows leave something behind, critical ones give back", async () => {
  const px: ClassPassives = {
    causes: [
      ["blind", 1],
      ["nothing", 1],
    ],
    debuff: [["def", -1, 1]],
    rech: 0.25,
  };
  const { battle, hero, foe, told } = fightWith(px);
  await battle.useSkill(hero, foe, { ...ATTACK, type: "mag", basic: false });
  expect([foe.st, foe.buffs]).toEqual([{}, {}]);
  Object.assign(hero, { crit: 1, hp: 500, mp: 50 });
  told();
  await battle.useSkill(hero, foe, ATTACK);
  // The first line tells the blow itself. The rest follow the order of the passives' rows, and the
  // unknown status "nothing" leaves no line.
  expect(told().slice(1)).toEqual(["Recharge: +250 HP and mana.", "Wolf is blinded!", "Wolf: Defense ↓"]);
  expect([hero.hp, hero.mp, foe.buffs]).toEqual([750, 75, { def: -1 }]);
});

test("turns begin with a gift, and spells may be free", async () => {
  const { battle, act, hero, told } = fightWith({ gives: [["all", 1, 1]], mSiph: 1 });
  // Foes do nothing here, so the Mana and buffs checked below come from the hero's turn alone.
  battle.foeAct = vi.fn();
  await act("skill", "s_bash");
  expect(told()[0]).toBe("Ariston: Attack ↑, Magic ↑, Defense ↑, Resistance ↑, Dexterity ↑");
  expect([hero.mp, hero.buffs.dex]).toEqual([100, 1]);
});
