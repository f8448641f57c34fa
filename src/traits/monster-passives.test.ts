/*
 * Checks the monsters' passives in real fights against a pack of two wolves. Each test hands a set
 * of passives to wolvesWith, fixes the draws with luck where the odds matter, and then calls
 * battle steps or whole turns. Results are read from HP, statuses and the messages that told
 * returns. Since told hands out only what is new since its last call, the order of those calls
 * matters.
 */
import { expect, test } from "vitest";
import { newFight } from "../../tests/new-fight";
import type { BattleSkill } from "../battle/rules/actors";
import type { MonsterPassives } from "./monster-passives";

const BITE: BattleSkill = { name: "Bite", type: "phys", el: "physical", pow: 1 };

/** A pack of two wolves with these passives. */
function wolvesWith(apx: MonsterPassives) {
  const fight = newFight({
    level: 30,
    opts: { pack: 2 },
    before: (G) => {
      G.MONSTERS.wolf.apx = apx;
      // Replaces the roll, so that both foes are plain wolves of known level, rank and element.
      G.rollMonster = () => ({
        mid: "wolf",
        level: 30,
        tier: 2,
        rank: "normal",
        variant: null,
        element: "physical",
      });
    },
  });
  for (const foe of fight.battle.foes) Object.assign(foe, { hp: 1000, maxHp: 1000, att: 5000, skills: [] });
  Object.assign(fight.hero, { hp: 1e6, maxHp: 1e6, def: 0 });
  // Throws away the messages of the opening, so that each test starts with an empty log.
  fight.told();
  return fight;
}

test("each monster survives one deadly blow, unless nothing is left to lose", () => {
  const { battle, told } = wolvesWith({ sc: 1 });
  // The first blow leaves 1 HP, the second kills and the third finds nothing to take. The second
  // wolf does the same, so the chance is spent per monster.
  const left = battle.foes.flatMap((foe) =>
    [1000, 1, 5].map((damage) => {
      battle.applyDamage(foe, damage);
      return foe.hp;
    }),
  );
  expect([left, told()]).toEqual([
    [1, 0, 0, 1, 0, 0],
    ["Greymaw: Second Chance!", "Greymaw: Second Chance!"],
  ]);
});

test("what a wounded monster can do", () => {
  const { battle, hero, foe, luck } = wolvesWith({ maxDodge: 0.6, lowHp: 1, sProt: 0.5 });
  const blow = () => battle.calcDamage(foe, hero, BITE).dmg;
  const dodges = (draw: number) => {
    luck(draw);
    return battle.dodged(hero, foe);
  };
  const sound = blow();
  foe.dex = 0;
  expect(dodges(0)).toBe(false);
  foe.hp = 250;
  // Three quarters of the HP are lost, so the chance is 0.6 * 0.75 = 0.45, and a draw must lie
  // below it.
  expect([dodges(0.44), dodges(0.45)]).toEqual(["dodge", false]);
  luck(0.5);
  expect(blow() / sound).toBeCloseTo(1.75, 3);
  luck(0.3);
  // Protection halves 0.6 to 0.3, which a draw of 0.3 just misses. The helpful status keeps its
  // full odds.
  expect(battle.tryStatus(foe, "poison", 0.6, 3)).toBe(false);
  expect(battle.tryStatus(foe, "regen", 0.6, 3)).toBe(true);
  luck(0.29);
  expect(battle.tryStatus(foe, "poison", 0.6, 3)).toBe(true);
});

test("what comes of its blows", async () => {
  const px: MonsterPassives = {
    lSiph: 0.01,
    rech: 0.1,
    crit: 1,
    causes: [
      ["burn", 1],
      ["nothing", 1],
    ],
  };
  const { hero, foe, told, foeUses, luck } = wolvesWith(px);
  foe.hp = 100;
  luck(0.4);
  await foeUses({ name: "Howl", type: "buff", self: { att: 1 } });
  expect(told()).toEqual(["Greymaw uses Howl (Attack ↑)."]);
  await foeUses(BITE);
  const [bite, ...rest] = told();
  const siphoned = Math.round((1e6 - hero.hp) / 100);
  expect(bite).toMatch(/CRITICAL!$/);
  expect(rest).toEqual([`Greymaw siphons ${siphoned} HP.`, "Greymaw recharges 100 HP.", "You are burning!"]);
  // 100 HP at first, 100 from the recharge and the siphoned part. The unknown status leaves no
  // trace.
  expect([foe.hp, hero.st]).toEqual([200 + siphoned, { burn: 3 }]);
});

test("a monster acts twice at most, and not when the hero was quicker or stunned it", async () => {
  const { battle, hero, act, told } = wolvesWith({ avid: 1 });
  const [first] = battle.foes;
  await battle.foeAct(first);
  const again = "Greymaw: Avidity! It acts again.";
  expect(told()).toEqual([expect.stringMatching(/^Greymaw/), again, expect.stringMatching(/^Greymaw/)]);
  battle._nextAvid = true;
  await act("attack");
  expect(told()).not.toContain(again);
  // The stun falls within the monster's turn, so its Avidity must not repeat it.
  hero.gear = { px: { lull: 1 } };
  await battle.foeAct(first);
  expect(told()).toEqual(["Greymaw is stunned! (Lull)"]);
});
