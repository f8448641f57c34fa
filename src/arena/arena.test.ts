/*
 * Plays the arena on a game built for each test: duels under the weekly Edicts, constructs, the
 * Mirror, the challengers and the Grand Crucible. `arrive` makes the hero and his five Sigils,
 * `duelIn` adds a running fight in a chosen week, and `duel` takes one from its start to the
 * closed popup. No fight is played out blow by blow: `battle.end` settles it, with true for a
 * victory, false for a defeat and null for a flight. State carries over within a test, so later
 * numbers include what earlier fights left.
 */
import { expect, test, vi } from "vitest";
import { press, toasts } from "../../tests/fingers";
import { newFight } from "../../tests/new-fight";
import { newGame, play } from "../../tests/new-game";
import { DAY } from "../basics/time";
import { mergeHeroes } from "../online/hero-merge";
import type { SaveState } from "../save/save-record";
import { champion } from "./constructs";
import { pointsAt } from "./duels";

type Game = ReturnType<typeof newGame>;

/** A hero before the gates of the arena. */
function arrive(level = 60, now?: number) {
  const G = newGame({ level, now });
  // Pauses in a battle end at once, so the test need not wait for them.
  G.battle.sleep = async () => {};
  G.state.arenaTokens = 5;
  return G;
}

/** A duel in a week of each Edict, with much health on both sides. */
function duelIn(week: number) {
  // 3 * 900 is a multiple of three, so `week` alone picks the place in a cycle of three: 1 gives
  // week 2701, which leaves 1. The added day keeps the clock off the exact start of the week.
  const G = arrive(60, 7 * DAY * (3 * 900 + week) + DAY);
  G.arena.fight(champion(60, "a"));
  const { me, foe } = G.battle;
  // Without a Ward, and with health to spare, what a blow takes is the damage the Edict lets
  // through.
  for (const unit of [me, foe]) Object.assign(unit, { hp: 1000, maxHp: 1000, ward: 0, wardTurns: 0 });
  return G;
}

test("an Edict caps the first blows, whoever deals them", () => {
  const blows = (week: number, damage: number) => {
    const { battle } = duelIn(week);
    return [0, 1, 2, 3].map((turn) => {
      battle.turn = turn;
      return [battle.me, battle.foe].map((unit) => {
        // Health is filled up before each blow, so that no turn inherits the loss of the one
        // before.
        unit.hp = 1000;
        return battle.applyDamage(unit, damage).hpLoss;
      });
    });
  };
  // Each loss stands twice, for hero and foe. In week 0 a blow of 500 takes 350 in turns 0 and 1
  // and its full 500 from turn 2 on; in week 2 the cap of 300 lasts through turn 2.
  const each = (...losses: number[]) => losses.map((loss) => [loss, loss]);
  expect(blows(0, 500)).toEqual(each(350, 350, 500, 500));
  expect(blows(1, 500)).toEqual(each(500, 500, 500, 500));
  expect(blows(2, 400)).toEqual(each(300, 300, 300, 400));
});

test("under a shattered Aegis a Ward fills, and helps nobody", () => {
  const { battle, arena } = duelIn(1);
  const { foe } = battle;
  foe.maxWard = 500;
  expect(battle.activateWard(foe, 1, 3, 0.5)).toBe(500);
  expect(battle.applyDamage(foe, 100)).toEqual({ hpLoss: 100, absorbed: 0 });
  // With the draw at 0, luck does not stop the poison; what is tested is whether the filled Ward
  // still keeps it off.
  vi.mocked(Math.random).mockReturnValue(0);
  expect(battle.tryStatus(foe, "poison", 1, 2)).toBe(true);
  expect(arena.activeHouseRules()[0]).toMatch(/^Shattered Aegis: Passive/);
});

test("a construct is drawn from its seed alone, and grows with its factor", () => {
  const G = arrive();
  const one = champion(60, "real:7", 1, { name: "Phryne", sprite: "k_druid" });
  // The tier follows the level asked for, not the one drawn, so it is known exactly, while the
  // level may lie anywhere from 58 to 62.
  expect([G.monsterName(one), one.mid, one.tier]).toEqual(["Phryne", "champ_k_druid", G.tierForLevel(60)]);
  expect(Math.abs(one.level - 60)).toBeLessThanOrEqual(2);
  expect(champion(60, "real:7", 1, { name: "Phryne", sprite: "k_druid" })).toEqual(one);
  // A sprite that is not among the hero classes gives way to a drawn one, so the text handed in
  // never becomes part of the picture's path.
  const drawn = champion(60, "real:7", 1, { name: "Phryne", sprite: "../evil" });
  expect(G.MONSTERS[drawn.mid].sprite).toMatch(/^heroes\/\w+_side$/);

  const plain = G.monsterStats(one);
  const grown = G.monsterStats({ ...one, statMul: 1.27 });
  for (const stat of ["hp", "maxHp", "att", "mag", "def", "res", "dex"] as const) {
    expect(grown[stat]).toBe(Math.round(plain[stat] * 1.27));
  }
  // The factor touches the fighting stats alone; a stronger construct pays no more gold.
  expect(grown.gold).toBe(plain.gold);
});

test("a construct pays like a risen foe", () => {
  const G = arrive();
  // The level is set back to 60 because `champion` shifts it by up to two, and the rewards would
  // then be compared across levels.
  const { exp, gold, orns } = G.monsterStats({ ...champion(60, "a"), level: 60 });
  const risen = G.monsterStats({ mid: "x_walking_dead", rank: "risen", level: 60, tier: 3 });
  expect({ exp, gold, orns }).toEqual({ exp: risen.exp, gold: risen.gold, orns: risen.orns });
});

test("a construct has a page in the codex, with its picture", () => {
  G.ui.monsterCodexPopup(G.monsterDef("champ_k_nyx")!, { seen: 1 });
  expect(G.$("#popup .niche img")!.getAttribute("src")).toBe("assets/heroes/k_nyx_side.png");
});

test("the higher the rating, the less a victory adds", () => {
  const ratings = [10, 1000, 1200, 1450, 1700, 2000, 2034, 2500];
  expect(ratings.map(pointsAt)).toEqual([28, 28, 25, 21, 18, 13, 12, 12]);
});

/** Fights a duel to its end. */
async function duel(G: Game, win: boolean | null, terms: Parameters<Game["arena"]["fight"]>[1] = {}) {
  // `terms` comes last, so a test can also fight without paying a Sigil.
  G.arena.fight(champion(60, "a"), { deductSigil: true, ...terms });
  await G.battle.end(win);
  G.ui._battleResultRestore = null;
  G.ui.closePopup();
}

test("a duel moves the rating, the Mirror does not, and each leaves a replay", async () => {
  const G = arrive();
  const { stats } = G.state.player;
  // The spy lets the real `boost` run and only notes its arguments.
  const boosted = vi.spyOn(G, "boost");
  await duel(G, true, { livePvp: true });
  expect(boosted.mock.calls.flat()).not.toContain("mats");
  expect(G.state.arena).toMatchObject({ rating: 1028, wins: 1, losses: 0 });
  await duel(G, null);
  await duel(G, false);
  // A flight counts as a loss: together with the defeat it takes back the 28 points won before.
  expect(G.state.arena).toMatchObject({ rating: 1000, wins: 1, losses: 2 });
  await duel(G, true, { mirror: true });
  await duel(G, false, { mirror: true });
  expect(G.state.arena).toMatchObject({ rating: 1000, wins: 1, losses: 2 });
  // The Mirror's victory counts among `pvpWins`, though it left the rating alone; only the duel
  // marked `livePvp` counts as live. Five fights have used up five Sigils.
  expect([stats.pvpWins, stats.livePvpWins, G.state.arenaTokens]).toEqual([2, 1, 0]);
  expect(G.state.arena!.replays.map(({ win }) => win)).toEqual([true, false, false, true, false]);

  await duel(G, true);
  expect(toasts().at(-1)).toBe("No Arena Sigils left!");
  expect(G.state.arena!.replays).toHaveLength(5);

  G.state.arenaTokens = 20;
  G.state.arena!.rating = 10;
  for (let i = 0; i < 9; i++) {
    await play(1000);
    await duel(G, false);
  }
  // Nine defeats on top of five replays would make 14, but the list keeps 12; the rating falls
  // from 10 to 0 and no further.
  expect([G.state.arena!.rating, G.state.arena!.replays.length]).toEqual([0, 12]);
});

test("a start that is refused costs nothing", async () => {
  const G = arrive();
  G.state.player.hp = 0;
  G.arena.fight(champion(60, "a"), { deductSigil: true });
  expect([G.battle.active, G.state.arenaTokens, G.state.arena?.replays]).toEqual([false, 5, []]);
  G.state.player.hp = 50;
  // This battle is begun past `arena.fight`. Had the refused duel left anything waiting for the
  // next end, it would now write a replay.
  G.battle.start(champion(60, "b"), { pvp: true });
  await G.battle.end(true);
  expect(G.state.arena?.replays).toEqual([]); // nothing has waited for its end
});

test("the reflection has the hero's own numbers", () => {
  const G = arrive();
  G.state.activeFollower = "f_wolf";
  G.screens.arena();
  G.ui.modalTab("mirror");
  press("HOLD TO LOOK");
  const { foe, foeFollower } = G.battle;
  const { maxHp, att, def } = G.calcStats(G.state.player, "pvp");
  expect(foe).toMatchObject({ name: "Ariston (Mirror)", maxHp, att, def });
  expect([foeFollower?.name, G.state.arenaTokens]).toEqual([G.FOLLOWERS.f_wolf.name, 4]);
});

test.each([
  ["nobody is there", () => Response.json({ challengers: [] }), /^No real player/],
  [
    "a refusal, in whatever words",
    () => new Response("<h1>Bad gateway</h1>", { status: 502 }),
    /^No real player/,
  ],
  ["an answer that can't be read", () => new Response("<h1>Hotel wifi</h1>"), /^Server offline/],
  ["a player without a name", () => Response.json({ challengers: [{ sprite: "k_druid" }] }), /^ChallengerLv/],
])("the arena tells who waits there: %s", async (_, answer, told) => {
  const G = arrive();
  // Each call makes a fresh `Response`, because a body can be read only once.
  vi.stubGlobal(
    "fetch",
    vi.fn(async () => answer()),
  );
  G.screens.arena();
  await play(0);
  expect(G.$(".arena section > div")!.textContent).toMatch(told);
});

test("monsters leave Sigils, duellists none, and newcomers get their first ones once", async () => {
  const drops = async (ent: object, opts = {}) => {
    const { G, battle } = newFight({ catalogue: undefined, level: 60, screen: true, ent, opts });
    // The draw is fixed after the fight has been built, so it decides only what the end of the
    // fight leaves.
    vi.mocked(Math.random).mockReturnValue(0.14);
    await battle.end(true);
    const told = G.$(".reward-list")?.textContent?.includes("Arena Sigil ×");
    return [G.state.arenaTokens ?? 0, !!told];
  };
  expect(await drops({ type: "raid", mid: "mammon", rank: "raid" })).toEqual([5, true]);
  expect(await drops({ rank: "boss" })).toEqual([1, true]);
  expect(await drops({})).toEqual([1, true]);
  expect(await drops({}, { pvp: true })).toEqual([0, false]);

  const G = arrive();
  // Undefined means he never had Sigils, and brings ten; 0 means he has spent them, and brings
  // none.
  for (const [before, after] of [
    [undefined, 10],
    [0, 0],
  ]) {
    G.state.arenaTokens = before;
    G.screens.arena();
    expect(G.state.arenaTokens).toBe(after);
  }
});

// ---------- The Grand Crucible ----------

function enterCrucible(G: Game) {
  G.state.buildings = [{ id: "k", type: "b_keep", stage: "castle", pos: [0, 0] }];
  // Entry costs 20, which leaves the 5 that the next test expects.
  G.state.arenaTokens = 25;
  G.coliseum.open();
  press("Enter the Grand Crucible");
}

test("twenty rounds are fought in a row, and the last one pays the prize", async () => {
  const G = arrive();
  const tier = G.tierForLevel(60);
  enterCrucible(G);
  expect([G.state.arenaTokens, G.battle.opts.houseRule]).toEqual([5, undefined]);
  for (let round = 1; round <= 20; round++) {
    // Each round adds three hundredths: the first is fought at 1, the twentieth at 1.57.
    expect(G.battle.ent.statMul).toBeCloseTo(1 + 0.03 * (round - 1));
    await G.battle.end(true);
    // After the last round there is no such button, so `way` is undefined and the click is passed
    // over.
    const way = G.$("#popup .btn-row .red");
    expect(way?.textContent).toBe(round < 20 ? `Round ${round + 1} ▸` : undefined);
    way?.click();
  }
  expect([G.coliseum.run(), G.state.arena!.coliseumClears, G.state.arena!.replays]).toEqual([
    undefined,
    1,
    [],
  ]);
  const { orns } = G.state.player;
  expect(orns).toBeGreaterThan(780 * tier + 500 * tier);
  await play(1200);
  expect(G.$("#popup h2")!.textContent).toBe("GRAND CRUCIBLE CONQUERED!");
  expect(G.$$("#popup .item-line")).toHaveLength(3);
});

test("a flight ends the run, a refused start keeps it", async () => {
  const G = arrive();
  enterCrucible(G);
  await G.battle.end(true);
  G.ui._battleResultRestore = null;
  G.ui.closePopup();
  G.state.player.hp = 0;
  G.coliseum.nextRound();
  // `round` counts the rounds already won: one victory makes it 1, and the refused start leaves it
  // there.
  expect([G.battle.active, G.coliseum.run()?.round]).toEqual([false, 1]);
  G.state.player.hp = 50;
  G.coliseum.nextRound();
  await G.battle.end(null);
  await play(400);
  expect([G.coliseum.run(), toasts().at(-1)]).toEqual([undefined, "The Grand Crucible run is over."]);
});

test("what two devices have both won counts once", async () => {
  const G = arrive();
  delete G.state.arenaTokens;
  const asBefore = structuredClone(G.state);
  // Each deed starts from its own copy of one state, like two devices that have not heard of each
  // other; that state is then the common ancestor of the merge.
  const on = async (deed: () => unknown) => {
    G.state = structuredClone(asBefore);
    await deed();
    return structuredClone(G.state);
  };
  const merged = (one: SaveState, other: SaveState) => mergeHeroes(asBefore, one, other);

  const visit = () => on(() => G.screens.arena());
  expect(merged(await visit(), await visit()).arenaTokens).toBe(10);

  const win = () => on(() => duel(G, true, { deductSigil: false }));
  // Two duels are separate deeds, so both gains of 28 are added to 1000, unlike the welcome gift,
  // which stays at 10.
  expect(merged(await win(), await win()).arena).toMatchObject({ rating: 1056, wins: 2 });

  // Nineteen rounds are won, so the next victory ends the run. Both devices finish this same run,
  // and its prize must count once.
  asBefore.coliseum = { round: 19, gold: 0, orns: 0, seed: "s" };
  const conquer = () =>
    on(async () => {
      G.coliseum.nextRound();
      await G.battle.end(true);
    });
  const [one, other] = [await conquer(), await conquer()];
  const both = merged(one, other);
  expect([both.arena!.coliseumClears, both.player!.orns, both.player!.gold]).toEqual([
    1,
    one.player.orns,
    one.player.gold,
  ]);
  // Equal uids on both devices let the gear be known as the same; sorting leaves the order out of
  // the comparison.
  const gear = ({ inventory }: Partial<SaveState>) => inventory!.map(({ uid }) => uid).sort();
  expect(gear(both)).toEqual(gear(one));
});
