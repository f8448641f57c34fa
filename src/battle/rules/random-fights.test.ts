/*
 * Plays many seeded fights between a random hero and random foes, and fails on the first that
 * throws, leaves a bar outside its ends or pays a wrong sum. For each seed the save is reset, a
 * hero is prepared, and random actions follow until the battle is no longer active, with a check
 * after each. Then the purse is compared with the announced rewards, with a second end of the
 * battle, and with the save loaded again. The fights share one registry, so state and randomness
 * have to be set anew each time.
 */
import { expect, test, vi } from "vitest";
import { newGame } from "../../../tests/new-game";
import type { Rewards } from "../../bag/purse";
import { chance, pick, randInt, rng } from "../../basics/chance";
import type { MapEntity, MonsterRank } from "../../bestiary/map-entity";
import type { Registry } from "../../registry";
import type { ActionKind, BattleOptions } from "./actors";

const FIGHTS = 1500;
/** Set to the number of a fight that failed to play it alone. */
const ONLY: number | null = null;
/**
 * From this round on the hero does nothing but flee, unless a channel is running, so that the
 * fight comes to an end.
 */
const MOST_ROUNDS = 12;
const RANKS: MonsterRank[] = ["normal", "normal", "berserk", "risen", "boss", "dungeonBoss", "raid"];
const KINDS: ActionKind[] = ["attack", "attack", "skill", "skill", "skill", "defend", "item", "flee"];

test("random fights: every one of them ends well or goes on", async () => {
  const G = newGame();
  // An error that is only logged is thrown here, so that it fails the fight too.
  vi.spyOn(console, "error").mockImplementation((_, error) => {
    throw error;
  });
  G.battle.sleep = async () => {};
  G.ui.showBattle = () => {};
  document.body.replaceChildren(); // the rules alone, for speed
  const classes = Object.keys(G.CLASSES);
  for (const id of classes.slice(0, 2)) {
    // Copies of two classes, turned into summoners, join the choice that prepareHero has, beside
    // the classes as they are.
    G.CLASSES[`${id}_caller`] = {
      ...G.CLASSES[id],
      id: `${id}_caller`,
      path: "summoner",
      tier: 10,
      uncalled: 2,
    };
  }
  const fresh = JSON.stringify(G.state);
  const outcomes: Record<string, number> = {};
  const spied = Math.random; // it notes every draw, and here are millions
  for (let seed = ONLY ?? 1; seed <= (ONLY ?? FIGHTS); seed++) {
    Math.random = rng(seed);
    // Parsed again for each seed, so nothing that one fight did to the save reaches the next.
    G.state = JSON.parse(fresh);
    try {
      const outcome = await fight(G);
      outcomes[outcome] = (outcomes[outcome] ?? 0) + 1;
    } catch (error) {
      throw new Error(`fight ${seed}: ${(error as Error).message}`, { cause: error });
    } finally {
      Math.random = spied;
    }
  }
  // Over so many fights all three ends must have occurred; a single one played alone cannot show
  // them.
  if (!ONLY) expect(Object.keys(outcomes).sort()).toEqual(["false", "null", "true"]);
});

async function fight(G: Registry) {
  const { battle } = G;
  prepareHero(G);
  const results: [boolean | null, Rewards][] = [];
  G.ui.battleResult = (win, rewards) => results.push([win, rewards]);
  let unpaid = purse(G);
  // The purse is noted anew as the fight ends, so what changed during it is not taken for a
  // reward. The payment has to come after this event for the sum below to hold.
  const unwatch = G.bus.on("fightEnd", () => (unpaid = purse(G)));
  battle.start(randomFoe(G), randomTerms(G));
  check(G);
  for (let round = 0; battle.active; round++) {
    const kind = battle.me.channel ? "channel" : round < MOST_ROUNDS ? pick(KINDS) : "flee";
    const bag = kind === "item" ? G.state.consumables : G.SKILLS;
    await battle.act(kind, pick(Object.keys(bag)), { allyTargetUid: pick(["me", 1, 2]) });
    check(G);
    // Rounds count from 0, so the 101st action is the one that gives up.
    if (round > 99) throw new Error("nobody gets away");
  }
  unwatch();
  const [[win, { gold, items }]] = results;
  const paid = purse(G);
  expect([paid.gold, paid.items]).toEqual([unpaid.gold + gold, unpaid.items + items.length]);
  const { player, mats, consumables } = G.state;
  for (const record of [player, player.stats, mats, consumables]) assertNumbers(record);
  // Ending the fight a second time must neither pay nor report again.
  await battle.end(true);
  expect([results.length, purse(G)]).toEqual([1, paid]);

  G.save();
  // Emptied first, so that the purse compared below can only come from what was loaded.
  G.state = undefined as never;
  G.load();
  expect(purse(G)).toEqual(paid);
  return String(win);
}

function prepareHero(G: Registry) {
  const { state } = G;
  const gear = Object.keys(G.CODEX_ITEMS);
  const { player } = state;
  player.level = randInt(1, 300);
  player.classId = pick(Object.keys(G.CLASSES));
  player.learned = Object.keys(G.SKILLS);
  player.loadouts = { default: Array.from({ length: 12 }, () => pick(player.learned)) };
  const tier = G.tierForLevel(player.level);
  for (const item of state.inventory) {
    const cid = pick(gear); // with whatever it does in a fight
    Object.assign(item, { tier, cid, lvl: randInt(1, 10), demonforged: chance(0.3) });
  }
  state.activeFollower = chance(0.5) ? pick(Object.keys(G.FOLLOWERS)) : null;
  for (const id of Object.keys(G.CONSUMABLES)) state.consumables[id] = randInt(0, 2);
  const { maxHp, maxMp } = G.calcStats();
  Object.assign(player, { hp: Math.max(1, maxHp * Math.random()), mp: maxMp * Math.random() });
}

function randomFoe(G: Registry): MapEntity {
  const rank = pick(RANKS);
  const level = randInt(1, G.state.player.level + 5);
  const type = rank === "raid" ? "raid" : "monster";
  const mid = pick(Object.keys(G.MONSTERS));
  const variant = chance(0.2) ? pick(Object.keys(G.VARIANT)) : null;
  return { id: "m:1", type, pos: [0, 0], mid, level, tier: G.tierForLevel(level), rank, variant };
}

function randomTerms(G: Registry): BattleOptions {
  // The kind of place is spread last. Its empty entry stands twice, which makes fights without one
  // more frequent.
  return {
    pack: chance(0.4) ? randInt(1, 6) : undefined,
    foeFollower: chance(0.2) ? G.FOLLOWERS[pick(Object.keys(G.FOLLOWERS))] : null,
    lootMul: chance(0.1) ? 2 : undefined,
    partyAllies: chance(0.1) ? randInt(1, 6) : undefined,
    ...pick<BattleOptions>([
      {},
      {},
      { dungeon: {} },
      { monument: true },
      { tower: { towerId: "t" } },
      { pvp: true },
    ]),
  };
}

function purse({ state: { player, inventory, mats } }: Registry) {
  const { gold, exp, level, orns } = player;
  return { gold, exp, level, orns, items: inventory.length, ore: mats.ore };
}

/** Numbers are numbers, bars are within their ends, and the fight is over or takes the next action. */
function check({ battle }: Registry) {
  // An active fight must not be busy between actions, and an inactive one must have _ending set.
  if (battle.active ? battle.busy : !battle._ending) throw new Error("neither over nor ready");
  const { me, foes, summons } = battle;
  for (const unit of [me, ...foes, ...summons]) {
    assertNumbers(unit);
    // The whole condition is negated so that a missing value fails as well: comparisons with
    // undefined are false, and assertNumbers looks only at values that are numbers.
    if (!(unit.hp >= 0 && unit.hp <= unit.maxHp && unit.ward >= 0 && unit.ward <= unit.maxWard)) {
      throw new Error(`${unit.name}: HP ${unit.hp}/${unit.maxHp}, Ward ${unit.ward}/${unit.maxWard}`);
    }
  }
}

function assertNumbers(record: object) {
  for (const [key, value] of Object.entries(record)) {
    if (typeof value === "number" && !Number.isFinite(value)) throw new Error(`${key} is ${value}`);
  }
}
