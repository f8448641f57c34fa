/*
 * These tests skip the round and call useSkill or useItem directly on a fresh fight, then compare
 * the log, the returned damage and the state of the fighters. Most of them first overwrite HP,
 * Ward or statuses with round numbers, so that the expected results can be worked out by hand. The
 * skills are small objects made on the spot, which keeps the rules apart from the game's own table
 * of skills; summons and consumables do come from the game's data.
 */
import { expect, test } from "vitest";
import { asSummoner, newFight } from "../../../tests/new-fight";
import type { SkillDef } from "../../data/skills";
import type { BattleSkill } from "./actors";

const flurry: BattleSkill = { name: "Flurry", type: "phys", el: "physical", pow: 2, hits: 3 };

test("what the hero's skills do, and what they tell", async () => {
  // Reckoned from 1000 HP and 200 Ward at most: a heal of 0.25 gives 250, a Ward of 0.5 gives 100,
  // one of 0.1 gives 20. The 40% is the share absorbed, not the points. Sleep with a chance of 0
  // fails and adds nothing to the line.
  const cases: [skill: Partial<SkillDef>, told: string][] = [
    [
      { type: "heal", heal: 0.25, cleanse: true, selfSt: [["regen", 1, 2]] },
      "Ariston uses Art and heals 250 HP.",
    ],
    [
      { type: "buff", self: { att: 1 }, selfSt: [["regen", 1, 2]] },
      "Ariston uses Art (Attack ↑ · Regenerating).",
    ],
    [{ type: "ward", ward: 0.5, turns: 2, absorb: 0.4 }, "Ariston uses Art: Ward 40% for 2 turns (+100)."],
    [{ type: "ward", ward: 0.1, recoverOnly: true }, "Ariston uses Art: +20 Ward (20/200)."],
    [
      { type: "debuff", foe: { def: -1 }, st: [["blind", 1, 2]] },
      "Ariston uses Art. Greymaw: Defense ↓ Greymaw: Blinded!",
    ],
    [{ type: "debuff", st: [["asleep", 0, 2]] }, "Ariston uses Art."],
    [{ type: "mag", pow: 0.1, el: "fire" }, "Ariston uses Art: 0 (Blocked!) Weakness!"],
    [{ type: "summon", summon: "wisp" }, "Ariston summons Lumen! (1/5)"],
  ];
  for (const [skill, line] of cases) {
    const { battle, hero, foe, told } = newFight();
    // Regen at 9 is longer than the 2 turns the skills offer, which is what tells a heal and a
    // buff apart below.
    Object.assign(hero, { hp: 100, maxHp: 1000, ward: 0, maxWard: 200, st: { regen: 9, poison: 3 } });
    told();
    const dealt = await battle.useSkill(hero, foe, { name: "Art", ...skill } as SkillDef);
    // None of these skills deals damage, the blocked blow included, so useSkill returns 0 for
    // each.
    expect([dealt, told()[0]]).toEqual([0, line]);
    // A heal sets the turns, a buff keeps the longer ones.
    expect(hero.st).toEqual(skill.type === "heal" ? { regen: 2 } : { regen: 9, poison: 3 });
  }
});

test("hits go on after the fall, and all of them feed a drain", async () => {
  const { battle, hero, foe, told } = newFight({ level: 30 });
  Object.assign(hero, { hp: 1, maxHp: 1000 });
  // With 5 HP the foe is down after the first of three hits.
  Object.assign(foe, { hp: 5, def: 0 });
  told();
  const total = await battle.useSkill(hero, foe, {
    ...flurry,
    type: "drain",
    st: [["bleed", 1, 2]],
    self: { dex: 1 },
  });
  // Each hit counts in full, beyond the HP that were left, so the total is three equal hits and
  // the drain gives back half of it.
  const each = total / 3;
  expect(each).toBeGreaterThan(5);
  expect(told()).toEqual([
    ...Array(3).fill(`Ariston uses Flurry: ${each}`),
    "Greymaw is bleeding!",
    `Ariston drains ${Math.round(total / 2)} HP.`,
  ]);
  expect(hero.buffs).toEqual({ dex: 1 });
});

test("only a companion may not use himself", async () => {
  const { battle, hero, foe, told } = newFight({ chance: 0.9 });
  // The name contains that of the skill on purpose: only an actor whose whole name equals the
  // skill's is said to attack.
  Object.assign(hero, { name: "JackFrost" });
  const frost: BattleSkill = { name: "Frost", type: "mag", pow: 1 };
  told();
  await battle.useSkill(hero, foe, frost);
  await battle.useSkill(hero, foe, frost, { actorName: "Frost" });
  expect(told()).toEqual([
    expect.stringMatching(/^JackFrost uses Frost: /),
    expect.stringMatching(/^Frost attacks: /),
  ]);
});

test("thieves on both sides", async () => {
  const { G, battle, hero, foe, told } = newFight({ level: 10 });
  const { player } = G.state;
  const pilfer: BattleSkill = { name: "Pilfer", type: "steal", el: "physical", pow: 5 };
  Object.assign(foe, { maxHp: 400, att: 500 });
  player.gold = 0;
  await battle.useSkill(hero, foe, pilfer);
  expect([player.gold, told().at(-1)]).toEqual([156, "You stole 156 gold!"]);
  // The foe could take far more, but a theft ends at what the purse holds and gold does not go
  // below 0.
  player.gold = 20;
  await battle.useSkill(foe, hero, pilfer);
  expect([player.gold, told().at(-1)]).toEqual([0, "Greymaw stole 20 gold from you!"]);
});

test("a pact takes its strength from the summons", async () => {
  const { G, battle, hero, foe } = newFight({ level: 60, before: asSummoner(1) });
  // Listens in on calcDamage to learn the attack value a pact hands over, and gives back what it
  // adds to the hero's own mag. It is undefined when the pact passes no value, and the original is
  // put back afterwards.
  const strength = async (skill: Partial<SkillDef>) => {
    let value: number | undefined;
    const calcDamage = battle.calcDamage;
    battle.calcDamage = (...args) => {
      value = args[3]?.attackValue;
      return calcDamage(...args);
    };
    await battle.useSkill(hero, foe, { name: "Pact", type: "mag", el: "dark", ...skill });
    battle.calcDamage = calcDamage;
    return value && value - hero.mag;
  };
  // With no summon to draw on, the blood pact changes nothing.
  expect(await strength({ pactKind: "blood" })).toBeUndefined();
  const [first, last] = [1, 2].map(() => battle.spawnSummon(G.SKILLS.s_sum_wisp)!);
  Object.assign(first, { maxHp: 1000, hp: 1 });
  Object.assign(last, { maxHp: 1000, hp: 900 });
  hero.gear = { pactPow: 1 };
  // Half of 1000 HP is asked of each. The weak one has 1, which counts as 1 and stays; the other
  // gives 500 and keeps 400. With pactPow 1 the factor is 2: 501 * 0.12 * 2 = 120.24.
  expect(await strength({ pactKind: "blood", pactDrain: 0.5 })).toBeCloseTo((1 + 500) * 0.12 * 2);
  expect([first.hp, last.hp]).toEqual([1, 400]);
  // The summon with 400 HP is given up for 400 * 0.22 * 2 = 176, and the one with 1 HP remains.
  expect(await strength({ pactKind: "sacrifice" })).toBeCloseTo(400 * 0.22 * 2);
  expect(battle.summons).toEqual([first]);

  battle.applyBuffs(hero, { att: 2, def: -1 }, "Rage", 3);
  battle.applyBuffs(hero, { res: -1 }, "Curse");
  Object.assign(first, { ward: 0 });
  await battle.useSkill(hero, foe, { name: "Pact", type: "buff", pactKind: "rhada", pactWard: 0.15 });
  // Rage is passed on whole, its loss of defence included and with the same turns. Curse, which
  // only weakens, stays with the hero.
  expect(first.buffSrc).toEqual({ Rage: { mods: { att: 2, def: -1 }, turns: 3 } });
  expect([first.wardTurns, first.ward]).toEqual([3, Math.round(first.maxWard * 0.15)]);
});

test("an area skill strikes everybody, and a foe's leaves no summon standing that it fells", async () => {
  const { G, battle, hero, foe, foeUses, told } = newFight({ level: 60, opts: { pack: 3 } });
  const wave: BattleSkill = { name: "Wave", type: "mag", el: "arcane", pow: 9, aoe: true };
  // Down before the wave, so it is not struck: two lines instead of three, although all three are
  // below their maximum.
  battle.foes[1].hp = 0;
  await battle.useSkill(hero, foe, wave);
  expect(battle.foes.map(({ hp, maxHp }) => hp < maxHp)).toEqual([true, true, true]);
  expect(told().filter((line) => line.startsWith("Ariston uses Wave")).length).toBe(2);
  battle.spawnSummon(G.SKILLS.s_sum_wisp);
  await foeUses(wave);
  expect(hero.hp).toBeLessThan(hero.maxHp);
  // The summon is out of the row as soon as the skill is done, without waiting for a round to
  // close.
  expect([battle.summons, told().at(-1)]).toEqual([[], "Lumen is defeated!"]);
});

test("consumables", () => {
  const { G, battle, hero, told } = newFight();
  // Puts one piece in stock, uses it and returns the new lines followed by what is left: 0 when it
  // was spent, 1 when it was refused.
  const drink = (id: string) => {
    G.state.consumables[id] = 1;
    battle.useItem(id);
    return [...told(), G.state.consumables[id]];
  };
  told();
  Object.assign(hero, {
    hp: 1,
    maxHp: 1000,
    mp: 490,
    maxMp: 500,
    ward: 0,
    maxWard: 100,
    st: { poison: 1, regen: 1 },
  });
  expect(drink("elixir_life")).toEqual([
    "You drink Elixir of Life: +999 HP.",
    "You drink Elixir of Life: +500 Mana.",
    "You drink Elixir of Life: Ward 35% for 3 turns.",
    "You drink Elixir of Life: statuses cleansed.",
    0,
  ]);
  // The cleansing takes the poison and leaves regen, which helps the hero.
  expect(hero).toMatchObject({ hp: 1000, mp: 500, ward: 100, wardTurns: 3, st: { regen: 1 } });
  hero.st = { cursed: 1, wardbreak: 1 };
  // The HP are full by now; the draught is spent all the same.
  expect(drink("hp_s")).toEqual(["You drink Minor Health Draught: +0 HP.", 0]);
  // wardbreak keeps the Ward from rising, and the potion is gone nonetheless.
  expect(drink("ward_p")).toEqual(["Your Ward is broken!", 0]);
  expect(drink("bind_i")).toEqual(["You burn Binding Incense: swift summon chance 35%.", 0]);
  expect(drink("exp_pot")).toEqual(["This item cannot be used right now.", 1]);
  // Changed in the middle of the fight: the rule is read at each use, and the draught stays in
  // stock.
  battle.opts.noItems = true;
  expect(drink("hp_s")).toEqual(["Consumable items are disabled in this battle!", 1]);
});
