/*
 * Plays out the effects of gear in real battles: damage dealt and taken, statuses, dodges, what
 * follows a blow, and how fights and turns begin. Most tests wear an effect text, start a fight,
 * overwrite the actors' numbers with round ones and then call the battle's own methods. Chances
 * are settled by setting the draw through "luck", and messages are read through "told", which
 * hands out what has been said since it was last asked. That is why many tests call it once
 * beforehand and drop the result.
 */
import { expect, test, vi } from "vitest";
import { asSummoner, newFight, wearing } from "../../tests/new-fight";
import type { BattleSkill, FoeActor, HeroActor } from "../battle/rules/actors";
import type { HitOptions } from "../battle/rules/battle-formulas";
import type { Registry } from "../registry";

/**
 * A basic blow, as Weapon Power and the mark of an elemental weapon ask for one.
 */
const ATTACK: BattleSkill = { name: "Attack", type: "phys", el: "physical", pow: 1, basic: true };
const SPELL: BattleSkill = { name: "Spell", type: "mag", el: "fire", pow: 1 };

interface Setting {
  skill?: Partial<BattleSkill>;
  hero?: Partial<HeroActor>;
  foe?: Partial<FoeActor>;
  options?: HitOptions;
}

/**
 * The effects are worn before the fight starts, so those that act at its beginning have already
 * done so when the numbers are overwritten. Apex, flask and ward turns are not touched here and
 * keep what the gear gave them.
 */
function fightIn(fx: string, before?: (G: Registry) => void) {
  const fight = newFight({
    level: 50,
    before: (G) => {
      G.state.player.equipped = {};
      wearing(fx)(G);
      before?.(G);
    },
  });
  // Attack is so large that rounding cannot disturb a ratio checked to four decimals, and the foe
  // has HP enough to outlive any blow.
  Object.assign(fight.hero, { att: 1e6, mag: 1e6, maxHp: 1000, hp: 1000, maxMp: 100, mp: 100 });
  Object.assign(fight.foe, {
    att: 1e6,
    mag: 1e6,
    maxHp: 1e9,
    hp: 1e9,
    weak: ["fire"],
    resist: [],
    immune: [],
  });
  return fight;
}

test("what effects make of a blow", () => {
  const strikes = (fx: string, { skill, hero, foe, options }: Setting) => {
    const fight = fightIn(fx);
    Object.assign(fight.hero, hero);
    Object.assign(fight.foe, foe);
    return fight.battle.calcDamage(fight.hero, fight.foe, { ...ATTACK, ...skill }, options).dmg;
  };
  const swing = { basic: false };
  const crit = { skill: { critBonus: 1 } };
  // Some factors need working out. Crit Damage: (1.5 + 0.3) / 1.5 = 1.2. Debuffs: blindness and
  // lowered dex count, regen and raised att do not, so 2 × 10%. Apex: half a gauge × (0.15 + 0.25)
  // = 0.2. Manaflask: it starts at 0.4, × (0.1 + 0.15) = 0.1. Low HP: three quarters are gone, so
  // 1.75. Hybrid Damage counts by half.
  const cases: [fx: string, factor: number, setting: Setting][] = [
    ["Weapon Power: +50%", 1.5, {}],
    ["Weapon Power: +50%", 1, { skill: swing }],
    ["Fire Damage: +20%", 1.2, { skill: SPELL }],
    ["Physical Damage: +20%", 1.2, {}],
    ["Physical Damage: +20%", 1, { options: { isSummon: true } }],
    ["Follower Stats: +30%; Weapon Power: +50%", 1.3, { options: { actorName: "Wolf", noCrit: true } }],
    ["Crit Damage: +30%", 1.2, crit],
    ["Crit Damage: +30%", 1, {}],
    ["Crit Chance: +100%", 1.5, {}],
    ["Crit Chance: +100%; Crit Damage: -50%", 1.1, {}],
    ["Crit Chance: +100%", 1, { options: { noCrit: true } }],
    ["Multi-target Damage: +40%", 1.4, { skill: { aoe: true } }],
    ["Multi-target Damage: +40%", 1.4, { skill: { hits: 2 } }],
    ["Ward Power: +40%", 1.4, { skill: { scale: "ward" }, hero: { ward: 1e6 } }],
    ["Faction Element Damage: +10%", 1.1, { hero: { weaponEl: "fire" } }],
    [
      "Extra Damage per Debuff: +10%",
      1.2,
      { foe: { st: { blind: 1, regen: 1 }, buffs: { dex: -1, att: 1 } } },
    ],
    ["Attack from Low Defense: +10%", 1.2, { hero: { buffs: { def: -2 } } }],
    ["Frenzy: +25%", 1.25, { hero: { st: { berserk: 1 } } }],
    ["Damage per Turn to Attack Stats: +25%", 1.25, { hero: { st: { burn: 1 } } }],
    ["Damage Limit Break: +100%", 1.25, { skill: { ...swing, pow: 1.5 } }],
    ["Damage Limit Break: +100%", 1, {}],
    ["Apex Start: +50%; Apex Power: +25%", 1.2, {}],
    ["Manaflask Charge: +100%; Manaflask Power: +15%", 1.1, { skill: SPELL }],
    ["Low HP Attack Stats: +100%", 1.75, { hero: { hp: 250 } }],
    ["Low Mana Attack Stats: +100%", 1.5, { hero: { mp: 50 } }],
    ["Elemental Weaknesses: +10%", 1.1, { skill: SPELL }],
    ["Elemental Weaknesses: +10%", 1, {}],
    ["Hybrid Damage: +20%", 1.1, {}],
    ["Def/Res Penetration: +50%", 1.5, { foe: { def: 1e6 } }],
  ];
  for (const [fx, factor, setting] of cases) {
    // The same setting without the effect is the measure, so a crit or a weakness in both cancels
    // out. The text stands beside the number to name the row that fails.
    expect([fx, strikes(fx, setting) / strikes("", setting)]).toEqual([fx, expect.closeTo(factor, 4)]);
  }
});

test("what effects make of a blow that the hero takes", () => {
  const takes = (fx: string, { skill, hero }: Setting) => {
    const fight = fightIn(fx);
    Object.assign(fight.hero, hero);
    return fight.battle.calcDamage(fight.foe, fight.hero, { ...SPELL, ...skill }).dmg;
  };
  // Ult Defense stops at 0.65, which leaves 0.35 of the blow, and a resistance leaves at least
  // 0.4, so +90% does no more than +60%. Reductions of different rows multiply: 0.9 × 0.5 = 0.45.
  // Physical blows do not count as elemental, so neither effect in that row helps.
  const cases: [fx: string, factor: number, setting: Setting][] = [
    ["Ult Defense: +80%", 0.35, { skill: { pow: 2 } }],
    ["Ult Defense: +30%", 0.7, { skill: { bossCharge: 2 } }],
    ["Ult Defense: +30%", 1, {}],
    ["Defend Power: +100%", 0.5, { hero: { st: { defending: 1 } } }],
    ["Elemental Damage Taken: -10%; Fire Res: +50%", 0.45, {}],
    ["Fire Res: +90%", 0.4, {}],
    ["Fire Res: +50%", 1, { skill: { el: "dark" } }],
    ["Physical Res: +50%; Elemental Damage Taken: -50%", 1, { skill: ATTACK }],
    ["Faction Element Resistance: +20%", 0.8, { hero: { weaponEl: "fire" } }],
  ];
  for (const [fx, factor, setting] of cases) {
    expect([fx, takes(fx, setting) / takes("", setting)]).toEqual([fx, expect.closeTo(factor, 4)]);
  }
});

test("a free off-hand strikes harder, and critical hits in a row ever harder", () => {
  // What lies in the off-hand does not matter, only that the slot is filled.
  const held = (offhand?: string) => (G: Registry) => {
    G.state.player.equipped.weapon = G.state.inventory[0].uid;
    if (offhand) G.state.player.equipped.offhand = offhand;
  };
  const strike = ({ battle, hero, foe }: ReturnType<typeof newFight>) =>
    battle.calcDamage(hero, foe, ATTACK).dmg;
  const both = strike(fightIn("Two-handed Power: +20%", held("any shield")));
  expect(strike(fightIn("Two-handed Power: +20%", held())) / both).toBeCloseTo(1.2);

  const fight = fightIn("Critical Chain: +10%; Crit Chain Avidity Chance: +100%");
  fight.hero.crit = 1;
  const row = Array.from({ length: 6 }, () => strike(fight));
  fight.hero.crit = -1;
  const plain = strike(fight);
  // Dividing by a plain blow and by the 1.5 of a critical hit leaves the chain's own share. It
  // grows by 0.05 a hit and stops at 1.25 with the fifth.
  const factors = row.map((damage) => Number((damage / plain / 1.5).toFixed(3)));
  expect(factors).toEqual([1.05, 1.1, 1.15, 1.2, 1.25, 1.25]);
  // The plain blow has ended the row, but the turn that was won stays won.
  expect([fight.hero._critStreak, fight.battle._nextAvid]).toEqual([0, true]);
});

test("statuses take hold, last and come back as the gear says", () => {
  const tried = (fx: string, onHero: boolean, [odds, turns] = [0.5, 3], actor = "me") => {
    const { battle, hero, foe, luck } = fightIn(fx);
    battle.actor = actor;
    const target = onHero ? hero : foe;
    const takes = (draw: number) => {
      luck(draw / 1000);
      target.st = {};
      return battle.tryStatus(target, "poison", odds, turns);
    };
    // Finds the odds by trying draws from 0 upwards in thousandths: the first that fails is the
    // chance itself. If none failed, the result would be -0.001.
    const likely = Array.from({ length: 1000 }).findIndex((_, draw) => !takes(draw)) / 1000;
    // The last try has failed and left no status, so one more is needed to read the turns.
    takes(0);
    return [likely, target.st.poison];
  };
  expect(tried("Status Protection: +40%", true)).toEqual([0.3, 3]);
  // Protection counts up to 0.9, so a tenth of the odds of 0.5 is left.
  expect(tried("Status Protection: +200%", true)).toEqual([0.05, 3]);
  expect(tried("Status Effect Chance: +20%; Ally Effect Chance: +50%", false)).toEqual([0.6, 3]);
  // When the follower acts, both bonuses multiply: 0.5 × 1.2 × 1.5 = 0.9. On the hero's own turn
  // the allies' part is left out.
  expect(tried("Status Effect Chance: +20%; Ally Effect Chance: +50%", false, [0.5, 3], "fol")).toEqual([
    0.9, 3,
  ]);
  const longer = "Status Effect Duration: +50%; Status Effect Duration: +1 turn";
  // The longer duration is for statuses on the foe; those that the hero suffers keep their 3
  // turns.
  expect(tried(longer, false)).toEqual([0.5, 6]);
  expect(tried(longer, true)).toEqual([0.5, 3]);

  const { battle, hero, foe, told } = fightIn("Status Reflection: +100%; Status Effect Duration: +1 turn");
  told();
  expect(battle.tryStatus(hero, "poison", 0.5, 3)).toBe(false);
  // A status thrown back keeps its 3 turns, even though the hero also wears one turn more.
  expect([hero.st, foe.st, told()]).toEqual([{}, { poison: 3 }, ["Status Reflection! Greymaw is poisoned!"]]);
});

test("gear keeps statuses and elements out, and heals", () => {
  const { battle, hero } = fightIn("Healing: +50%", wearing("", { imm: ["poisoned"], el: "dark" }));
  expect([hero.statusImmune, hero.resist]).toEqual([["poison"], ["dark"]]);
  hero.hp = 1;
  // 101 × 1.5 = 151.5, rounded up. The hero starts at 1 HP to have room for it.
  expect(battle.heal(hero, 101)).toBe(152);
});

test("dodges are won and lost", () => {
  const missed = (fx: string, byHero: boolean, draw: number) => {
    const { battle, hero, foe, luck } = fightIn(fx);
    Object.assign(byHero ? foe : hero, { dex: 1e6 });
    if (!byHero) hero.dex = 0;
    luck(draw);
    return byHero ? battle.dodged(hero, foe) : battle.dodged(foe, hero);
  };
  expect([missed("", true, 0.2), missed("Accuracy: +30%", true, 0.2)]).toEqual(["dodge", false]);
  // The draws on both sides of one half show that +80% counts as no more than 50%.
  const dodges = [0.2, 0.49, 0.5].map((draw) => missed("Dodge Chance: +80%", false, draw));
  expect(dodges).toEqual(["dodge", "dodge", false]);
  // Accuracy works against dodging but does not cure blindness, and the result tells the two
  // apart.
  const { battle, hero, foe, luck } = fightIn("Accuracy: +100%");
  hero.st.blind = 1;
  luck(0.4);
  expect(battle.dodged(hero, foe)).toBe("blind");
});

test("what comes of a blow", async () => {
  const after = async (fx: string, skill: Partial<BattleSkill> = {}, hero: Partial<HeroActor> = {}) => {
    const fight = newFight({ level: 50, opts: { pack: 3 }, follower: "f_wolf", before: wearing(fx) });
    const { battle, told } = fight;
    for (const foe of battle.foes) Object.assign(foe, { name: "Wolf", hp: 1e6, maxHp: 1e6, def: 0, res: 0 });
    Object.assign(fight.hero, { att: 1000, mag: 1000, hp: 10, maxHp: 1000, ward: 0, maxWard: 100, ...hero });
    // A draw of 0.3 lets the chances of 50% succeed.
    fight.luck(0.3);
    told();
    const total = await battle.useSkill(fight.hero, fight.foe, { ...ATTACK, ...skill });
    // The first line reports the blow itself and is dropped. Digits become "#" so that the texts
    // can be compared whatever the damage.
    const [, ...lines] = told().map((line) => line.replace(/\d+/g, "#"));
    const lost = battle.foes.map(({ hp }) => Number(((1e6 - hp) / total).toFixed(2)));
    return { ...fight, lines, lost, total };
  };
  const others = "Collateral damage: Wolf takes #.";
  // The others take a quarter of the blow plus the bonus: 0.25 + 0.15 here, 0.25 + 0.5 with the
  // spiked shield, which needs a skill that scales with ward. A skill that hits all foes has no
  // collateral; its total is simply shared by three.
  expect(await after("Collateral Chance: +50%; Collateral Damage: +15%")).toMatchObject({
    lines: [others, others],
    lost: [1, 0.4, 0.4],
  });
  expect((await after("Collateral Chance: +50%", { aoe: true })).lost).toEqual([0.33, 0.33, 0.33]);
  const spikes = "Spiked Shield Collateral Chance / Damage: +50%";
  expect((await after(spikes)).lost).toEqual([1, 0, 0]);
  expect((await after(spikes, { scale: "ward" })).lost).toEqual([1, 0.75, 0.75]);
  expect(await after("Chain Damage Chance: +50%")).toMatchObject({
    lines: ["⚡ Chain Damage: Wolf takes #!"],
    lost: [1, 0.25, 0],
  });
  const siphoned = await after("Life Siphon: +10%");
  expect(siphoned.lines).toEqual(["Life Siphon: +# HP."]);
  expect(siphoned.hero.hp).toBe(10 + Math.round(siphoned.total / 10));
  expect((await after("Damage to Damage per Turn: +50%")).foe.st).toEqual({ bleed: 3 });
  expect((await after("Turn Delay Chance: +50%")).foe.st).toEqual({ paralyzed: 1 });
  expect((await after("Player Attack Follower Ability Chance: +50%")).lines[0]).toBe("Gravehound attacks: #");
  expect((await after("Kharos Ritual Chance: +50%")).hero).toMatchObject({
    ward: 10,
    wardTurns: 2,
    buffs: { att: 1, mag: 1 },
  });
  expect((await after("Apex Rate: +20%; Manaflask Charge: +100%")).hero).toMatchObject({
    apex: 0.2,
    flask: 0.4,
  });
  expect((await after("Manaflask Charge: +100%", SPELL)).hero.flask).toBeCloseTo(0.55);
  expect((await after("", {}, { weaponEl: "earthen" })).foe.st).toEqual({});
});

test("a status spreads to the others", async () => {
  const { battle, hero, foe, told } = newFight({
    level: 50,
    opts: { pack: 3 },
    before: wearing("Disperse Status Effect Chance: +100%"),
  });
  for (const each of battle.foes) Object.assign(each, { hp: 1e6, maxHp: 1e6 });
  foe.st = { regen: 5, poison: 2, burn: 3 };
  told();
  await battle.useSkill(hero, foe, ATTACK);
  // The others catch the poison with the turns it has left, and the first foe keeps its own.
  expect(battle.foes.map(({ st }) => st.poison)).toEqual([2, 2, 2]);
  expect(told().at(-1)).toBe("Status Dispersal spreads poisoned!");
});

test("an elemental weapon leaves its mark", async () => {
  const { battle, hero, foe, luck } = fightIn("");
  hero.weaponEl = "water";
  foe.dex = 0;
  luck(0.14);
  // Same draw, same weapon: only the basic blow after this one freezes the foe.
  await battle.useSkill(hero, foe, { ...ATTACK, basic: false });
  expect(foe.st).toEqual({});
  await battle.useSkill(hero, foe, ATTACK);
  expect(foe.st).toEqual({ frozen: 1 });
});

test("how a fight begins", () => {
  const { hero, battle, told } = fightIn(
    "Ward Start: +2 turns; Ward Absorption: +10%; Act First Chance: +100%",
  );
  expect(hero).toMatchObject({ wardTurns: 2, buffs: { dex: 1 } });
  expect([hero.baseAbsorb, hero.absorb]).toEqual([0.35, 0.6]);
  expect([battle.summons, told()]).toEqual([[], ["A wild Greymaw (Lv 50) appears!"]]);

  const caller = newFight({
    level: 60,
    learned: ["s_sum_wisp"],
    before: (G) => {
      asSummoner(1)(G);
      G.state.activeFollower = "f_wolf";
      wearing("Summon Spell Start: +100%")(G);
    },
  });
  expect(caller.told()).toContain("Summon Spell Start: Lumen joins immediately!");
  // The summoned one takes the follower's place in this fight, but the saved choice of follower
  // stays.
  expect([caller.battle.follower, caller.G.state.activeFollower]).toEqual([null, "f_wolf"]);
});

test("a large hero stands large, and the next time as always", () => {
  const { G, site, battle } = newFight({ screen: true, before: wearing("Sprite Size: 2x") });
  const size = () => G.$("#side-me .slot-hero")!.style.getPropertyValue("--us");
  expect(size()).toBe("1.52");
  // The second fight on the same screen must clear the size that the first one set.
  G.state.player.equipped = {};
  battle.start(site);
  expect(size()).toBe("");
});

test("what comes back", async () => {
  const { battle, hero, told, luck } = fightIn(
    "HP Regen: +5%; Mana Regen: +5%; Ward Recovery/Turn: 3; Ward Recovery: +100%; HP-Ward Recovery: +50%; Mana-Ward Recovery: +10%",
  );
  // Mana lacks only 2, so a regain of 5 is cut and reported as 2. The ward gets 3 points, doubled
  // by Ward Recovery: 10 + 6 = 16.
  Object.assign(hero, { hp: 100, mp: 98, ward: 10, maxWard: 100, wardTurns: 2, absorb: 0.5 });
  told();
  await battle.startTurn(hero);
  expect(told()).toEqual(["HP Regen: +50 HP.", "Mana Regen: +2 MP."]);
  expect(hero).toMatchObject({ hp: 150, mp: 100, ward: 16 });
  hero.mp = 50;
  // Half of the 20 goes into the ward. The hero loses 10 HP and gets half of the absorbed 10 back,
  // so 150 becomes 145, and a tenth of it as mana makes 51.
  battle.applyDamage(hero, 20);
  expect(told()).toEqual(["HP-Ward Recovery: +5 HP.", "Mana-Ward Recovery: +1 MP."]);
  expect(hero).toMatchObject({ hp: 145, mp: 51 });
  Object.assign(hero, { hp: 100, maxHp: 990, gear: { hpRegen: 0.05, heal: 0.5 } });
  await battle.startTurn(hero);
  expect(hero.hp).toBe(175); // 49.5 are 50 before the healing adds its half
  // With the lowest draw both chances succeed: the poison fades at once, and regen keeps its 2
  // turns.
  luck(0);
  hero.st = { poison: 2, regen: 2 };
  hero.gear = { dFade: 0.5, bDur: 0.5 };
  await battle.startTurn(hero);
  expect(hero.st).toEqual({ regen: 2 });
});

test("a deadly blow is survived", () => {
  const { battle, hero, told, luck } = fightIn("Damage Protect: 100% Max HP Damage (25% chance)");
  told();
  luck(0.2);
  battle.applyDamage(hero, 9999);
  expect([hero.hp, told()]).toEqual([1, ["Damage Protect! You survive the lethal blow."]]);
  // The draw is still the lucky one, yet the next blow on the last HP kills.
  battle.applyDamage(hero, 1);
  expect(hero.hp).toBe(0);
});

test("a skill overspends", async () => {
  const { act, battle, hero, told } = newFight({ before: wearing("Mana Overspend Chance: +100%") });
  // The foe must not act, or its blows would be among the recorded ones.
  battle.foeAct = async () => {};
  Object.assign(battle.foe, { hp: 1e6, maxHp: 1e6 });
  Object.assign(hero, { mp: 100, maxMp: 100 });
  const dealt = vi.spyOn(battle, "applyDamage");
  await act("skill", "s_bash");
  const [, harder] = dealt.mock.calls[0];
  expect(told().at(-1)).toBe("Mana Overspend: +25% Spell Power (-3 MP).");
  hero.gear = {};
  await act("skill", "s_bash");
  // Taking the gear off has made the second cast the plain one. The check is loose because the
  // damage is in small whole numbers, where rounding shows.
  expect(harder / dealt.mock.lastCall![1]).toBeCloseTo(1.25, 1);
  // Both casts cost 20; the overspending one took 3 more.
  expect(hero.mp).toBe(100 - 20 - 3 - 20);
});

test("a fight takes the skills of the gear that is worn in it", () => {
  const skillsIn = (ent: { rank: "normal" | "raid" }) => {
    const wear = wearing("+Skill: Bash");
    const before = (G: Registry) => {
      wear(G);
      const { player } = G.state;
      // The gear is in the default preset and the raid preset is empty, so the skill must be
      // missing from a raid.
      player.presets = { default: player.equipped, raids: {} };
      player.activePresets = { raids: true };
    };
    return newFight({ ent, before }).hero.weaponSkills.map(({ id }) => id);
  };
  expect([skillsIn({ rank: "normal" }), skillsIn({ rank: "raid" })]).toEqual([["s_bash"], []]);
});
