/*
 * These tests cover the life of a summon: its strength, the places on a side, arrival without a
 * call, passage between floors and its turn in the fight. The last test turns to the size and
 * strength of groups of foes. Each fight comes from newFight, where before changes the game's data
 * ahead of the start, and luck fixes the draws so that each outcome is certain. Fights within one
 * test share their state, so the order of steps counts there.
 */
import { expect, test } from "vitest";
import { asSummoner, newFight } from "../../../tests/new-fight";
import type { SkillDef } from "../../data/skills";

const call: SkillDef = { name: "Summon: Titan", type: "summon", tier: 7, summon: "titan" };

test("a summon is as strong as its caller's calling", () => {
  // Without a tier the hero does not become a summoner, which gives the weak variant tested last.
  const summoned = (tier?: number) => {
    const { battle } = newFight({
      level: 60,
      before: (G) => {
        G.SUMMONS.titan = { name: "Titan", pow: 2, el: "fire", sprite: "", filter: "" };
        if (tier) asSummoner(tier)(G);
      },
    });
    return battle.spawnSummon(call)!;
  };
  // Level 60 gives a summon of level 51. Its HP are about 1273 × 1.245 for tier 7 × 1.11 for its
  // build, so 1759, and three quarters of that make the Ward.
  const master = {
    level: 51,
    maxHp: 1759,
    ward: 1319,
    wardTurns: 0,
    att: 97,
    mag: 97,
    def: 92,
    res: 92,
    dex: 97,
  };
  expect(summoned(1)).toMatchObject(master);
  // A tenth of the strength: 1759 becomes 176, while attack, defence and dexterity would fall
  // below 10 and are held at their least values.
  expect(summoned()).toMatchObject({ maxHp: 176, ward: 132, att: 12, def: 10, dex: 10 });
});

test("whoever comes uncalled has the hero's gear behind him too", () => {
  const gear = { sum: 1, grantSumSkills: ["s_rally"] };
  const { G, battle, hero } = newFight({
    level: 60,
    learned: ["s_sum_wisp"],
    before: (game) => {
      asSummoner(8, 1)(game);
      const { gearCombat } = game;
      // The hero's own record is not there yet when the uncalled summon arrives, so the gear has
      // to come from this function.
      game.gearCombat = () => ({ ...gearCombat(), ...gear });
    },
  });
  // Now the called summon reads the same gear from the hero, and the two must match.
  hero.gear = gear;
  const called = battle.spawnSummon(G.SKILLS.s_sum_wisp)!;
  expect(called.sk).toEqual(["s_rally"]);
  expect(battle.summons[0]).toMatchObject({ sk: called.sk, maxHp: called.maxHp });
});

test("a side is full with five, companions and friends included", () => {
  const fits = (options: Parameters<typeof newFight>[0]) => {
    const { battle } = newFight({ level: 30, ...options });
    // Ends when spawnSummon gives null, which is when the side is full.
    while (battle.spawnSummon(call));
    return battle.summons.length;
  };
  expect(fits({})).toBe(5);
  expect(fits({ follower: "f_wolf" })).toBe(4);
  // One ally leaves 5 - 1 = 4 places. Five would leave none, but one summon is always allowed.
  expect([1, 5].map((partyAllies) => fits({ opts: { partyAllies } }))).toEqual([4, 1]);
});

test("summons come uncalled, and follow from floor to floor", async () => {
  const { G, battle, act, site, told } = newFight({
    level: 60,
    learned: ["s_sum_wisp"],
    before: asSummoner(10, 2),
    opts: { dungeon: {} },
  });
  expect(told()).toContain("Paired Essence: Lumen joins the battle automatically!");
  expect(battle.summons.map(({ uid }) => uid)).toEqual([1, 2]);
  // One summon is hurt and poisoned, the other is felled below, to see who is carried on and in
  // what state.
  Object.assign(battle.summons[1], { hp: 7, st: { poison: 3 } });
  battle.summons[0].hp = 0;
  await battle.end(true);
  battle.start(site, { monument: true });
  expect(told()).toContain("Pleromic Guidelight: Lumen advances with you to the next floor!");
  // The survivor keeps its 7 HP but loses the poison, and a fresh summon fills the second place.
  expect(battle.summons.map(({ hp, st }) => [hp, st])).toEqual([
    [7, {}],
    [battle.summons[1].maxHp, {}],
  ]);
  // Fleeing carries nobody over, so all who stand on the next floor are new and at full HP.
  await act("flee");
  battle.start(site, { monument: true });
  expect(battle.summons.every(({ hp, maxHp }) => hp === maxHp)).toBe(true);
  expect(G.state.player.stats.kills).toBeGreaterThan(0);
});

test("what a summon does with its turn", async () => {
  const { G, battle, hero, foe, told, luck } = newFight({ level: 60, before: asSummoner(1) });
  const summon = battle.spawnSummon(G.SKILLS.s_sum_golem)!;
  const turn = async (draw: number) => {
    luck(draw);
    told();
    await battle.summonAct(summon);
    return told()[0];
  };
  // A draw of 0.84 lies above the 0.72 for skills and below the 0.85 for defending; 0.86 further
  // down is past both and attacks.
  expect(await turn(0.84)).toBe("Warden is defending!");
  expect(summon).toMatchObject({ st: { defending: 1 }, wardTurns: 1, absorb: 0.25 });
  Object.assign(hero, { ward: 10, maxWard: 100, wardTurns: 2 });
  expect(await turn(0.86)).toMatch(/^Warden attacks: \d+/);
  // The Ward also grows by 8 of its 100 at the end of the summon's turn, from 10 to 18.
  expect([hero.ward, foe.hp < foe.maxHp]).toEqual([18, true]);

  const casts: [string, string][] = [
    ["s_rally", "Warden uses Battle Shout. Attack ↑"],
    ["s_heal", `Warden uses Mending Light (+${Math.round(0.35 * hero.maxHp)} HP).`],
    ["s_veil", "Warden uses Veil of Sophia!"],
    ["s_fireball", "Warden uses Cinderbolt"],
  ];
  for (const [skill, line] of casts) {
    // With a single skill known and a draw of 0.5, the summon is certain to use it.
    summon.sk = [skill];
    // The summon is unhurt, so its healing goes to the hero, who must have HP to regain.
    hero.hp = 1;
    expect(await turn(0.5)).toContain(line);
  }
});

test("how many foes a fight has", () => {
  const { G, battle, site, luck } = newFight({ level: 100 });
  const sizes = (ent: object, opts: object, ...draws: number[]) =>
    draws.map((draw) => {
      luck(draw);
      return battle.packSize({ ...site, ...ent }, opts);
    });
  // A given pack is held between 1 and 6.
  expect([0, 1, 4, 9].map((pack) => battle.packSize(site, { pack }))).toEqual([1, 1, 4, 6]);
  // The draws sit near the edges of the steps: 0.29 still gives one foe, 0.3 already two.
  expect(sizes({}, { dungeon: {} }, 0.29, 0.3, 0.6, 0.82, 0.95)).toEqual([1, 2, 3, 4, 5]);
  expect(sizes({ rank: "dungeonBoss", tier: 6 }, { dungeon: {} }, 0, 0.5, 0.54)).toEqual([2, 3, 1]);
  expect(sizes({ rank: "boss" }, {}, 0)).toEqual([1]);

  luck(0.5);
  battle.start({ ...site, rank: "dungeonBoss" }, { dungeon: {}, pack: 4 });
  const [lord, escort] = battle.foes;
  const alone = G.monsterStats(escort.ent);
  // The leader keeps his full HP, while an escort has 0.8 of its usual HP and half its attack.
  expect(lord.maxHp).toBe(G.monsterStats(lord.ent).maxHp);
  expect(escort).toMatchObject({ maxHp: Math.round(alone.maxHp * 0.8), att: Math.round(alone.att / 2) });
  const group = [
    { mid: "wolf", level: 3 },
    { mid: "bat", level: 30 },
  ];
  battle.start(site, { tower: { towerId: "t", group }, pack: 2 });
  // The second foe follows the second row of the group, not the monster of the site.
  expect(battle.foes[1].ent).toMatchObject({ mid: "bat", level: 30, tier: 10, rank: "normal" });
});
