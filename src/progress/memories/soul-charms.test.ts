/*
 * Checks Soul-Charms from the draw to their effect. One part rolls many charms from fixed seeds
 * and looks at their traits, rarities and drawbacks. The rest puts a charm with chosen traits on
 * the hero and compares stats, spoils, blows and turns with what those shares should give. For
 * fights the charm is put on through the `before` option, and chance is set by hand where a result
 * depends on it.
 */
import { expect, test } from "vitest";
import { newFight } from "../../../tests/new-fight";
import { newGame } from "../../../tests/new-game";
import type { Rewards } from "../../bag/purse";
import { rng } from "../../basics/chance";
import type { HitOptions } from "../../battle/rules/battle-formulas";
import type { SkillDef } from "../../data/skills";
import type { Registry } from "../../registry";
import { type CharmTrait, traitTxt } from "./soul-charms";

/** Puts a charm with these traits on the hero. */
const wearing = (traits: Record<string, number>) => (G: Registry) => {
  // The key serves as the name, too, since effects are found by the key alone. The charm is put on
  // through a function of G, so that it can also be handed to a new fight.
  const rows = Object.entries(traits).map(([k, v]): CharmTrait => ({ k, n: k, v }));
  G.state.echoCharms = [{ uid: "c", name: "Ashen Whisper", rar: "Rare", color: "#fff", traits: rows }];
  G.state.echoEquipped = "c";
};

test("a seed and a tier decide about a charm, and nothing stands on it twice", () => {
  const G = newGame({ level: 225 });
  const charms = Array.from({ length: 400 }, (_, seed) => G.rollCharm(rng(seed)));
  const again = G.rollCharm(rng(7));
  // The uid isn't drawn from the seed, so it is set equal before the two are compared.
  expect({ ...again, uid: charms[7].uid }).toEqual(charms[7]);
  expect(charms[0]).toMatchInlineSnapshot(`
    {
      "color": "#e8e8e8",
      "name": "Breath of the Aeon",
      "rar": "Common",
      "traits": [
        {
          "k": "hp",
          "n": "HP",
          "v": 0.034,
        },
      ],
      "uid": "u6",
    }
  `);

  const counts = (rar: string) => {
    // Drawbacks have negative values and are left out, because the count of a rarity covers its
    // gifts alone.
    const gifts = charms
      .filter((charm) => charm.rar === rar)
      .map(({ traits }) => traits.filter(({ v }) => v > 0).length);
    return [...new Set(gifts)].sort();
  };
  expect(["Common", "Rare", "Famed", "Legendary"].map(counts)).toEqual([[1], [1, 2], [2], [2, 3]]);
  for (const { traits } of charms) expect(new Set(traits.map(({ k }) => k)).size).toBe(traits.length);
  const flawed = charms.filter(({ traits }) => traits.some(({ v }) => v < 0)).length;
  // One decimal place allows a distance of 0.05, so any share between 0.40 and 0.50 passes.
  expect(flawed / charms.length).toBeCloseTo(0.45, 1);
  const crits = charms.flatMap(({ traits }) => traits.filter(({ k }) => k === "crit").map(({ v }) => v));
  // Strong draws would go beyond the highest value of the trait and are cut to it, so the best is
  // exactly 0.4.
  expect(Math.max(...crits)).toBe(0.4);
});

test("a trait is told with a sign, and one decimal place where it has one", () => {
  const told = [0.125, 0.3, -0.064].map((v) => traitTxt({ k: "att", n: "Attack", v }));
  expect(told).toEqual(["+12.5% Attack", "+30% Attack", "-6.4% Attack"]);
  expect(traitTxt({ k: "ward_turns", n: "Ward turns", v: 3, flat: true })).toBe("+3 Ward turns");
});

test("the worn charm raises stats and spoils, and lowers what it has to", () => {
  const G = newGame({ level: 100 });
  const before = G.calcStats();
  wearing({ att: 0.2, mp: -0.1, crit: 0.125, gold: 0.5 })(G);
  const { att, mp, crit } = G.calcStats();
  expect([att / before.att, mp / before.mp]).toEqual([expect.closeTo(1.2, 1), expect.closeTo(0.9, 1)]);
  // Critical chance is added as it is, while the other stats are multiplied by their share.
  expect(crit).toBeCloseTo(before.crit + 0.125, 5);
  const rewards = { exp: 10, gold: 101, orns: 7, mats: {} } as Rewards;
  G.boostRewards(rewards, {});
  // Gold is 101 × 1.5 = 151.5, rounded to 152. EXP and Gnosis stay, as the charm has no trait for
  // them.
  expect(rewards).toMatchObject({ exp: 10, gold: 152, orns: 7 });
  G.state.echoEquipped = null;
  expect(G.calcStats()).toEqual(before);
});

test("a charm strengthens the blows of the hero's side, by the skill's own element", () => {
  const { G, battle, hero, foe } = newFight({
    before: wearing({ el_fire: 0.2, low_hp: 0.3, full_hp: 0.1, summon: 0.5 }),
  });
  const fire: SkillDef = { name: "Ember", type: "mag", el: "fire", pow: 2, mp: 0 };
  // Gives the factor that the charm adds: the same blow is struck with it and without it, and it
  // is worn again afterwards for the next call.
  const damage = (skill: SkillDef, attacker: typeof hero | typeof foe = hero, options?: HitOptions) => {
    const blow = () => battle.calcDamage(attacker, attacker === foe ? hero : foe, skill, options).dmg;
    const charmed = blow();
    G.state.echoEquipped = null;
    const plain = blow();
    G.state.echoEquipped = "c";
    return charmed / plain;
  };
  hero.mag = 10_000; // large numbers, so that rounding tells nothing
  hero.att = 10_000;
  hero.weaponEl = "fire";
  // At 40% HP the trait for low HP counts. Shares are added, not multiplied: 1 + 0.2 for fire +
  // 0.3 = 1.5.
  hero.hp = hero.maxHp * 0.4;
  expect(damage(fire)).toBeCloseTo(1.5, 3);
  // The weapon is of fire but the skill isn't, so the share for fire stays out and 1.3 is left.
  expect(damage({ ...fire, type: "phys", el: "physical" })).toBeCloseTo(1.3, 3);
  hero.hp = hero.maxHp;
  expect(damage(fire)).toBeCloseTo(1.3, 3);
  // A copy of the hero isn't the hero himself, so only the 0.5 for summons counts. The follower
  // strikes as the hero and gets all three: 1 + 0.2 + 0.1 + 0.5 = 1.8.
  expect(damage(fire, { ...hero })).toBeCloseTo(1.5, 3); // a summon
  expect(damage(fire, hero, { actorName: "Gravehound" })).toBeCloseTo(1.8, 3); // a follower, in the hero's name
  expect(damage(fire, foe)).toBe(1);
});

test("a charm gives back HP, Mana and Ward at the start of the hero's turn", async () => {
  const { battle, hero, foe } = newFight({
    before: wearing({ regen_hp: 0.05, regen_mp: 0.05, regen_ward: 0.05 }),
  });
  // Shares are taken from the highest values: 5% of 200 gives 10 HP, and 5% of 100 gives 5 Mana,
  // which just fills it up.
  Object.assign(hero, { hp: 10, maxHp: 200, mp: 95, maxMp: 100, ward: 10, maxWard: 100, wardTurns: 0 });
  await battle.startTurn(hero);
  expect([hero.hp, hero.mp, hero.ward]).toEqual([20, 100, 10]); // a Ward that is down stays down
  hero.wardTurns = 2;
  // The foe's turn gives the hero nothing: his HP rise by 10 over both turns, not by 20.
  await battle.startTurn(foe);
  await battle.startTurn(hero);
  expect([hero.hp, hero.mp, hero.ward]).toEqual([30, 100, 15]);
});

test("a charm blocks, resists, and lengthens what comes with a time of its own", () => {
  const { battle, hero, foe, luck, told } = newFight({
    before: wearing({ block: 0.2, status_res: 0.5, buff_dur: 0.5, ward_turns: 3 }),
  });
  // A block needs a draw below 0.2, so 0.19 blocks and 0.5 doesn't. At 0.5 the burn, with its
  // chance of 0.9, still takes hold of the foe, but the hero's resistance brings it below the
  // draw.
  luck(0.19);
  expect([battle.dodged(foe, hero), told().at(-1)]).toEqual(["dodge", "You block the blow!"]);
  luck(0.5);
  expect([
    battle.dodged(foe, hero),
    battle.tryStatus(hero, "burn", 0.9, 3),
    battle.tryStatus(foe, "burn", 0.9, 3),
  ]).toEqual([false, false, true]);

  battle.applyBuffs(hero, { def: -1 }, "weakened", 3);
  battle.applyBuffs(hero, { att: 1 }, "usual");
  battle.applyBuffs(foe, { att: 1 }, "foe", 3);
  // Three turns become 3 × 1.5 = 4.5, rounded to 5. The buff without a given time keeps its usual
  // 4, and the foe wears no charm.
  const turns = { ...hero.buffSrc, ...foe.buffSrc };
  expect([turns.weakened.turns, turns.usual.turns, turns.foe.turns]).toEqual([5, 4, 3]);

  hero.maxWard = 100;
  battle.activateWard(hero, 1, 2);
  // The trait adds whole turns: 2 + 3 = 5. A Ward that is only recovered gets no further turns.
  expect(hero.wardTurns).toBe(5);
  battle.activateWard(hero, 1, 2, null, { recoverOnly: true });
  expect(hero.wardTurns).toBe(5);
});
