/*
 * Plays turns of foes and companions in fights made by newFight and checks what is said, who is
 * struck and what state is left. The helper luck fixes the random draw until it is set again, and
 * told hands over the lines said since its last call. A bare told() therefore throws earlier lines
 * away, and luck has to be set before the turn that draws.
 */
import { expect, test } from "vitest";
import { newFight } from "../../../tests/new-fight";

test("a foe heals itself only when it is hurt", async () => {
  const { battle, foe, luck, told } = newFight();
  Object.assign(foe, { maxHp: 1000, skills: ["m_heal"] });
  luck(0.3);
  const turnAt = async (hp: number) => {
    foe.hp = hp;
    told();
    await battle.foeAct(foe);
    return told()[0];
  };
  expect(await turnAt(701)).toMatch(/^Greymaw uses Attack/);
  expect(await turnAt(700)).toBe("Greymaw uses Mend and heals 250 HP.");
});

test("a charged skill is announced, waits through lost turns, and then strikes", async () => {
  const { G, act, battle, foe, told, luck } = newFight({ level: 60, ent: { rank: "raid" } });
  G.MSKILLS.comet = { name: "Comet", type: "mag", el: "fire", bossCharge: 2, chargeMsg: "calls a comet..." };
  foe.skills = ["comet"];
  const foeTold = () => told().filter((line) => line.startsWith("Greymaw"));
  foeTold();
  await act("defend");
  expect(foeTold()).toEqual(["Greymaw calls a comet..."]);
  // A turn lost to stasis must leave the pending skill alone, so that it still strikes on the next
  // free turn.
  foe.st.stasis = 1;
  await act("defend");
  expect(foeTold()).toEqual(["Greymaw is stasis and cannot act!"]);
  battle.applyDamage = () => ({ hpLoss: 1, absorbed: 0 });
  await act("defend");
  expect(foeTold()[0]).toBe("Greymaw unleashes Comet!");
  // The next turn charges the comet again. On the one after, the draw of 0.2 is below the flail
  // chance of 0.3, so the skill is unleashed in words, misses and is gone.
  foe.st.berserk = 9;
  await battle.foeAct();
  luck(0.2);
  await battle.foeAct();
  expect([foeTold().at(-1), foe.pendingSkill]).toEqual(["Greymaw flails wildly and misses!", null]);
});

test("the Archon Hierophant warns twice before the heavens burn", async () => {
  const { battle, foe, told } = newFight({ ent: { mid: "archon_hierophant", rank: "raid" } });
  // Telling just the name of the used skill makes it the last line of a turn. The warnings name
  // the flame too, so the loop looks at how the lines end.
  battle.useSkill = async (_, __, { name }) => {
    battle.say(name);
    return 0;
  };
  const turns: string[] = [];
  for (let turn = 1; turn <= 12; turn++) {
    told();
    await battle.foeAct(foe);
    const lines = told().join(" ");
    if (lines.includes("in 2 turns!")) turns.push(`${turn} first`);
    if (lines.includes("falls next turn!")) turns.push(`${turn} second`);
    if (lines.endsWith("Apocalypse Flame")) turns.push(`${turn} flame`);
  }
  expect(turns).toEqual(["3 first", "4 second", "5 flame", "10 first", "11 second", "12 flame"]);
});

test("whom a foe strikes", () => {
  const { G, battle, hero, luck } = newFight({ level: 60 });
  expect(battle.pickFoeTarget()).toBe(hero);
  for (let i = 0; i < 3; i++) battle.spawnSummon(G.SKILLS.s_sum_wisp);
  /** In how many of a hundred cases a summon is struck. */
  const spared = (status?: string) => {
    hero.st = status ? { [status]: 1 } : {};
    // The draws are 0.005, 0.015 and so on, so the index of the first one that reaches the hero is
    // the chance of a summon in percent.
    return Array.from({ length: 100 }).findIndex((_, draw) => {
      luck((draw + 0.5) / 100);
      return battle.pickFoeTarget() === hero;
    });
  };
  // Three summons give 0.45 + 3 * 0.07 = 0.66; the two statuses add 0.12 and 0.2.
  expect([spared(), spared("target_down"), spared("target_down2")]).toEqual([66, 78, 86]);
  hero.gear = { px: { decoys: 0.15 } };
  expect(spared()).toBe(81);
  luck(0);
  expect(battle.pickFoeTarget({ aoe: true })).toBe(hero);
});

test("a summon steps in front of the hero, and a blow stops with its fall", async () => {
  const { G, battle, hero, foe, told, luck } = newFight({ level: 60 });
  const guard = battle.spawnSummon(G.SKILLS.s_sum_wisp)!;
  hero.gear = { sumProt: 0.75 };
  foe.skills = ["m_tri_bite"];
  // One summon draws the blow with 0.52, which 0.7 misses, but 0.7 is within the protection of
  // 0.75, so the summon becomes the guard.
  luck(0.7);
  expect([battle.pickFoeTarget(), battle._battalionGuard]).toEqual([guard, guard]);
  guard.hp = 1;
  told();
  await battle.foeAttackSummon(foe, guard, { ...G.MSKILLS.m_tri_bite, self: { att: 1 } });
  const [intercepts, bite, ...rest] = told();
  expect(intercepts).toBe("🛡 Lumen intercepts the attack to protect you! (Battalions)");
  expect(bite).toMatch(/^Greymaw uses Triple Bite on Lumen: \d+ damage!/);
  expect([rest, battle.summons, foe.buffs]).toEqual([["Lumen is defeated!"], [], {}]);
});

test("companions of both sides", async () => {
  const { G, battle, hero, foe, told, luck } = newFight({ level: 60, follower: "f_bat" });
  Object.assign(hero, { hp: 1, maxHp: 5000, att: 500 });
  told();
  await battle.followerTurn(battle.follower!);
  const [bite, drain] = told();
  expect(bite).toMatch(/^Blood Bat attacks: /);
  const dealt = Number(/\d+/.exec(bite)![0]);
  expect(drain).toBe(`Blood Bat drains life and restores ${Math.round(dealt / 2)} HP!`);

  await battle.followerTurn(G.FOLLOWERS.f_gazer);
  expect(told().at(-1)).toBe("Great Gazer weakens Greymaw: Defense ↓, Resistance ↓");

  // A draw of 0.2 lets petrify (0.25), rot (0.5) and later stun (0.3) succeed.
  luck(0.2);
  await battle.followerTurn({ ...G.FOLLOWERS.f_crow, petrify: 0.25, rot: 0.5 });
  expect(told().slice(-3)).toEqual(["Greymaw is blinded!", "Greymaw is paralyzed!", "Greymaw is withering!"]);
  // Full HP keeps the hero standing after the strike, for a fallen target is not weakened.
  hero.hp = hero.maxHp;
  await battle.foeFollowerAct(foe, { ...G.FOLLOWERS.f_gazer, stun: 0.3, buff: { att: 0.25 } });
  expect(told().slice(-3)).toEqual([
    "Greymaw's Great Gazer blesses Greymaw: Greymaw: Attack ↑",
    "Ariston is stunned!",
    "Greymaw's Great Gazer weakens Ariston: Ariston: Defense ↓, Resistance ↓",
  ]);
  const mage = { ...G.FOLLOWERS.f_eye, sk: ["s_heal", "s_fireball"], rates: { heal: 0.5, spell: 0.1 } };
  foe.hp = 1;
  await battle.foeFollowerAct(foe, mage);
  expect(told()).toEqual([`Greymaw's Eldritch Eye heals Greymaw for ${foe.hp - 1} HP.`]);
  foe.hp = foe.maxHp;
  // At full HP no heal is tried, and the spell's 0.1 is below the draw.
  await battle.foeFollowerAct(foe, mage); // idles
  expect(told()).toEqual([]);
});
