/*
 * Each test builds a fight with newFight, plays rounds through act or battle.act, and then looks
 * at the log, the fighters and the flags of the battle. Calling told() hands over the lines
 * written since the last call, so a bare told() throws away what came before the part under test.
 * Where a test needs a quiet round, it replaces steps such as foeAct or useSkill on the battle
 * itself; that works because the round looks these up on the battle each time it needs them. The
 * tests run from the plain course of a round, through refusals, Wards, long spells and banners, to
 * errors and layers.
 */
import { expect, test, vi } from "vitest";
import { newFight } from "../../../tests/new-fight";
import { layer } from "../../registry";
import type { WeaponSkill } from "./actors";

test("a fight is won blow by blow, and pays", async () => {
  const { G, battle, act, hero, foe, told } = newFight({ level: 3 });
  expect(told()).toEqual(["A wild Greymaw (Lv 3) appears!"]);
  await act("attack");
  expect(told()).toEqual([`Ariston attacks: ${foe.maxHp - foe.hp}`, "Greymaw uses Attack: 0 (Blocked!)"]);
  // After a full round release() has given the panel back: the count stands at 1, busy is off, and
  // the marker has returned from the foe to the hero.
  expect([battle.turn, battle.busy, battle.actor]).toEqual([1, false, "me"]);
  const { gold } = G.state.player;
  // Ends because the victory switches active off; a win that left it on would make this loop run
  // forever.
  while (battle.active) await act("attack");
  expect(told().at(-1)).toBe("Greymaw is defeated!");
  expect(G.state.player.hp).toBe(hero.hp);
  expect(G.state.player.gold).toBeGreaterThan(gold);
  await act("attack"); // too late
  // The late blow is turned away by the first check in act, before anything is logged, so the log
  // stays empty.
  expect(told()).toEqual([]);
});

test("everybody has a turn, in this order and at this pace", async () => {
  const { battle, act, G } = newFight({ level: 60, follower: "f_wolf", opts: { pack: 3 } });
  // With foes and skills doing nothing nobody can fall, so the round runs to its end and every
  // turn is seen.
  battle.foeAct = async () => {};
  battle.useSkill = async () => 0;
  // May be set after the start, since the round reads foeFollower only when its turn has come.
  battle.foeFollower = G.FOLLOWERS.f_bat;
  for (const id of ["s_sum_wisp", "s_sum_wolf"]) battle.spawnSummon(G.SKILLS[id]);
  const waits: number[] = [];
  battle.sleep = async (ms) => void waits.push(ms);
  const turns: string[] = [];
  battle.render = () => {}; // it shows the turns too
  battle.renderTurns = () => turns.push(battle.actor);
  await act("attack");
  // Two summons wait 320 each, the follower 300, the first foe 450, the other two 300 each, and
  // the foe's follower 300. The hero's own turn has no wait before it.
  expect(waits).toEqual([320, 320, 300, 450, 300, 300, 300]);
  expect(turns).toEqual(["s:1", "s:2", "fol", "f:0", "f:1", "f:2", "ffol"]);
});

test("a refused action costs the round nothing, but the hero's turn had begun", async () => {
  const { battle, act, hero, told } = newFight({ hero: "mage", level: 30 });
  hero.mp = 3;
  // Poison at 2 bites in two turns, the lost one and the refused one, and is then gone. Frozen at
  // 1 costs just the first turn.
  hero.st = { poison: 2, frozen: 1 };
  battle.applyBuffs(hero, { att: 1 }, "War Cry", 1);
  told();
  // This turn is lost before the spell is looked at, so there is no word about mana and the foe
  // gets its blow.
  await act("skill", "s_fireball");
  const bite = Math.round(hero.maxHp * 0.08);
  expect(told()).toEqual([
    "Ariston: Attack buff wears off.",
    `Ariston takes ${bite} damage from poisoned.`,
    "Ariston is frozen and cannot act!",
    "Greymaw uses Attack: 64",
  ]);
  await act("skill", "s_fireball");
  expect(told()).toEqual([`Ariston takes ${bite} damage from poisoned.`, "Not enough mana!"]);
  // The lost turn counted as round 1. The refused one raised the count to 2 and took it back, yet
  // its poison had already bitten and run out.
  expect([battle.turn, battle.busy, hero.st]).toEqual([1, false, {}]);
  await act("skill", "no such spell");
  expect([battle.turn, told()]).toEqual([1, []]);
});

test("a lost turn loses a flight too", async () => {
  const { battle, act, hero, told } = newFight();
  // One turn of sleep is used up by the first attempt to flee, so the second one goes through.
  hero.st.asleep = 1;
  // Keeps the hero alive through the foe's turn; otherwise the fight could end by defeat instead
  // of by flight.
  battle.applyDamage = () => ({ hpLoss: 0, absorbed: 0 });
  await act("flee");
  expect(battle.active).toBe(true);
  await act("flee");
  expect([battle.active, told().at(-1)]).toEqual([false, "You escaped!"]);
});

test("behind a guard half of the damage stays out, and the Ward holds for this round", async () => {
  const { act, hero, told, battle } = newFight({ level: 30 });
  Object.assign(hero, { ward: 10, maxWard: 200, maxMp: 1000, mp: 0, gear: { defPow: 1 } });
  told();
  const struck = vi.spyOn(battle, "applyDamage");
  await act("defend");
  // The guard gives back a tenth of the mana, 100 of 1000. Its Ward is already over here, because
  // the same round that raised it also closed it.
  expect(hero).toMatchObject({ mp: 100, wardTurns: 0, absorb: 0 });
  const [, attack, fades] = told();
  expect(attack).toContain("absorbed by Ward");
  expect(fades).toBe("Your Ward fades.");
  // The Ward's turns and its share are gone, but its points stay, and they are more than the 10 it
  // began with.
  expect(hero.ward).toBeGreaterThan(10);
  // The second argument of applyDamage is the damage before the Ward takes its part, so the guard
  // can be measured apart from the Ward.
  const [, guarded] = struck.mock.calls[0];
  await act("attack");
  // The last call is the foe's, as the hero strikes first. The 1 allows for rounding: a blow of
  // 101 is halved to 51, and 2 * 51 - 1 is 101 again.
  expect(struck.mock.lastCall![1]).toBeGreaterThanOrEqual(2 * guarded - 1);
});

test("a long spell is paid at its start and works at its end", async () => {
  const { act, hero, told, battle, G } = newFight({ level: 30, learned: ["s_pleroma"] });
  battle.foeAct = async () => {};
  Object.assign(hero, { mp: 900, maxMp: 900 });
  told();
  await act("skill", "s_pleroma");
  // Reckoned once, and compared again at the very end: the later turns of the channel must not
  // charge a second time.
  const paid = 900 - G.SKILLS.s_pleroma.mp!;
  expect(told()).toEqual(["Ariston begins channeling Pleroma Bastion (1/3)."]);
  hero.st.asleep = 1;
  await act("channel"); // a lost turn does not advance it
  told();
  await act("channel");
  expect(told()).toEqual(["Ariston keeps channeling Pleroma Bastion (2/3)."]);
  expect(hero.wardTurns).toBe(0);
  await act("channel");
  expect(told()).toEqual(["Ariston uses Pleroma Bastion: Ward 85% for 10 turns."]);
  // The spell gives 10 turns, and the close of the round in which it works takes the first, which
  // leaves 9.
  expect([hero.mp, hero.wardTurns, hero.channel]).toEqual([paid, 9, null]);
});

test("a banner calls a summon for each rune, and else strengthens those who are there", async () => {
  // Only the part that heroActor reads is given. The missing max comes from the defaults, hence 3
  // of 5 below.
  const rune = { def: { bannerRunes: { start: 3 } } } as WeaponSkill;
  const { act, hero, told, battle } = newFight({
    level: 30,
    learned: ["s_sum_wisp"],
    opts: { partyAllies: 3 },
    before: (game) => {
      // Has to be in place before the fight starts, since the hero's runes are worked out from the
      // equipped skills at that moment.
      game.equippedSkills = () => [rune];
      game.SKILLS.call = { name: "Herald's Muster", type: "weapon_call" };
    },
  });
  battle.foeAct = battle.summonAct = async () => {};
  expect([hero.bannerRunes, hero.bannerRunesMax]).toEqual([3, 5]);
  await act("skill", "call");
  expect(told()).toContain(
    "Ariston used Herald's Muster! Lumen, Lumen answered immediately (2 runes spent).",
  );
  // From 3 runes two were spent and one came back: 3 - 2 + 1 = 2.
  expect(hero.bannerRunes).toBe(2); // one was charged at the end of the round
  battle.summons[0].ward = 0;
  await act("skill", "call");
  expect(told()).toContain("Ariston used Herald's Muster! Banner light fortifies your summons (+10% Ward).");
  // One turn is left after the close of the round, so the banner had given two.
  expect(battle.summons[0]).toMatchObject({
    ward: Math.round(battle.summons[0].maxWard * 0.1),
    wardTurns: 1,
  });
  hero.bannerRunes = 0;
  await act("skill", "call");
  // A refusal breaks the round off before closeRound, so no charging of a rune is logged after it.
  expect(told()).toEqual(["No Banner Runes charged yet!"]);
});

test("a boss feels little of a poison, and only once its Ward is gone", async () => {
  const { act, foe, battle } = newFight({ ent: { rank: "boss" }, level: 60 });
  // The hero's blows do nothing, so whatever the boss loses must come from the poison.
  battle.useSkill = async () => 0;
  expect([foe.wardTurns, battle.tryStatus(foe, "poison", 1, 9)]).toEqual([3, false]);
  // Each round takes one turn off the boss's first Ward; after three it is down and the poison can
  // take hold.
  for (let i = 0; i < 3; i++) await act("attack");
  expect(battle.tryStatus(foe, "poison", 1, 9)).toBe(true);
  await act("attack");
  // A share of 0.08 is divided by 4 for a boss. The Ward still has its full points, because damage
  // over time goes past it.
  expect([foe.maxHp - foe.hp, foe.ward]).toEqual([Math.round((foe.maxHp * 0.08) / 4), foe.maxWard]);
});

test("nothing that goes wrong in a round locks the fight", async () => {
  const broken = newFight();
  vi.spyOn(console, "error").mockReturnValue();
  broken.battle.foeAct = () => Promise.reject(new Error("a broken layer"));
  await broken.act("defend");
  expect(broken.G.$(".toast.bad")?.textContent).toBe("Action interrupted: a broken layer");
  // The error is shown to the player, but the fight goes on: busy is off and the panel no longer
  // carries its mark.
  expect([broken.battle.busy, broken.G.$("#battle-actions.resolving")]).toEqual([false, null]);

  // Three moments at which the last foe can be down. The first is noticed by foeTurns right after
  // foeAct, the second by release after the error was caught, the third by act before a round is
  // even begun.
  const ways: [string, (fight: ReturnType<typeof newFight>) => void][] = [
    [
      "a counter-attack in the foe's own turn",
      ({ battle, foe }) => (battle.foeAct = async () => void (foe.hp = 0)),
    ],
    [
      "an error after the last foe has fallen",
      ({ battle, foe }) => {
        battle.useSkill = () => {
          foe.hp = 0;
          throw new Error("too late");
        };
      },
    ],
    ["another player between two rounds", ({ foe }) => (foe.hp = 0)],
  ];
  for (const [what, fell] of ways) {
    const fight = newFight();
    vi.spyOn(console, "error").mockReturnValue();
    const result = vi.fn();
    fight.G.ui.battleResult = result;
    fell(fight);
    await fight.act("attack");
    // Exactly one result, and a victory: a second call would open the result twice. The
    // description stands on both sides so that a failure names its case.
    expect([what, result.mock.calls.map(([win]) => win)]).toEqual([what, [true]]);
  }

  const { G, act } = newFight();
  vi.spyOn(console, "error").mockReturnValue();
  // Even when the result cannot be shown, the battle screen has to close, or the player would be
  // stuck in a finished fight.
  G.ui.battleResult = () => {
    throw new Error("no window");
  };
  await act("flee");
  expect(G.$("#battle")!.classList.contains("active")).toBe(false); // back on the map
});

test("each step answers to a layer, with all that it is given", async () => {
  const { battle, act, foe, hero, G } = newFight({ level: 60, learned: ["s_veil"], opts: { pack: 2 } });
  battle.spawnSummon(G.SKILLS.s_sum_wisp);
  const calls: Record<string, unknown[][]> = {};
  const steps = [
    "act",
    "startTurn",
    "useSkill",
    "calcDamage",
    "dodged",
    "applyDamage",
    "tryStatus",
    "applyBuffs",
    "activateWard",
    "foeAct",
    "heal",
    "stat",
    "useItem",
    "end",
  ] as const;
  for (const step of steps) {
    calls[step] = [];
    // The wrapper notes the arguments and passes them on with the result unchanged, so the rounds
    // below run as they would without it.
    layer(battle, step, (earlier) => (...args: unknown[]) => {
      calls[step].push(args);
      return (earlier as (...args: unknown[]) => never)(...args);
    });
  }
  const [ally] = battle.summons;
  // Enough to outlive the blows of both foes; a fallen ally would change who is struck.
  ally.hp = ally.maxHp = 1e6;
  // Called on the battle, where the layer now lies; the act that newFight handed out is a
  // different function, as the last line confirms.
  await battle.act("skill", "s_veil", { allyTargetUid: 1 });
  // The uid from the options has become the summon itself by the time the skill is used.
  expect(calls.useSkill[0]).toEqual([hero, foe, G.SKILLS.s_veil, { allyTarget: ally }]);
  expect(calls.activateWard[0]).toEqual([ally, 0.6, 1, 0.3, { recoverOnly: false }]);
  expect(calls.startTurn.map(([unit]) => unit)).toEqual([hero, ally, ...battle.foes]);
  expect(calls.foeAct).toEqual([[foe], [battle.foes[1]]]);
  const attack = expect.objectContaining({ name: "Attack" });
  // The hero only casts a Ward, so the first damage reckoned in this round is the foe's, and it
  // goes for the ally.
  expect(calls.calcDamage[0]).toEqual([foe, ally, attack, {}]);
  expect(calls.dodged[0]).toEqual([foe, ally]);
  expect(calls.applyDamage[0]).toEqual([ally, expect.any(Number)]);

  await battle.act("item", "hp_s");
  // heal gets the full amount that the draught stands for, 35% of the maximum, even if the hero
  // has less room for it.
  expect([calls.useItem, calls.heal[0]]).toEqual([[["hp_s"]], [hero, hero.maxHp * 0.35]]);
  await battle.act("flee");
  // Flight ends the fight with null, where a victory gives true and a defeat false.
  expect(calls.end).toEqual([[null]]);
  expect(act).not.toBe(battle.act);
});
