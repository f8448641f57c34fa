/*
 * Plays the trials from the clock to the purse: which trial and tide run, what a path and an
 * ascent cost and pay, and what happens when devices or clocks disagree. The tests start a new
 * game at a chosen moment, measured from the start of one Serpentfall, and act through the same
 * functions as the windows. Refusals are read from the last toast, payments from small summaries
 * of the hero's state. Since newGame sets the clock and G.state, it has to come before anything
 * that reads them.
 */
import { expect, test, vi } from "vitest";
import { newGame, play } from "../../../tests/new-game";
import { DAY, MINUTE } from "../../basics/time";
import { mergeHeroes } from "../../online/hero-merge";
import { G } from "../../registry";
import { claimDay, claimFinalReward, ensureEP } from "./trial-path";
import { curCycleIndex, currentEventDay, eventTimeRemaining, TIDES } from "./world-trials";

/**
 * The first moment of a Serpentfall cycle; the other times here are offsets from it. Date.UTC
 * counts months from 0.
 */
const SERPENTFALL = Date.UTC(2026, 11, 23);
const CYCLE = 10 * DAY;
const told = () => G.$("#toasts")!.lastElementChild?.textContent;

// The rows stand on both sides of a change. One millisecond before it the old trial is on day 10
// and still reads an hour left; 9.5 days in is day 10 with 12 hours left.
test.each([
  ["its first moment", SERPENTFALL, "ev_serpent", 1, "10d 0h", "exp"],
  ["the moment before", SERPENTFALL - 1, "ev_colossi", 10, "0d 1h", "quest"],
  ["its last day", SERPENTFALL + 9.5 * DAY, "ev_serpent", 10, "0d 12h", "luck"],
  ["the next trial", SERPENTFALL + CYCLE, "ev_hollow", 1, "10d 0h", "delve"],
])("the clock alone tells the trial and the tide: %s", (_case, now, trial, day, left, tide) => {
  newGame({ now });
  expect([G.events.currentEvent().id, currentEventDay(), eventTimeRemaining()]).toEqual([trial, day, left]);
  expect(G.events.currentBooster().id).toBe(tide);
});

// Opens a minute before the change and lets two minutes pass. The heading must differ from the old
// one and equal that of a window opened afresh, so no title is written here.
test.each(["events", "paths"] as const)("an open window goes over to the next trial: %s", async (tab) => {
  newGame({ now: SERPENTFALL + CYCLE - MINUTE });
  const heading = () => G.$("#modal h2.leaf")!.textContent;
  G.screens.events(tab);
  const before = heading();
  await play(2 * MINUTE);
  const after = heading();
  G.screens.events(tab);
  expect([after === before, after]).toEqual([false, heading()]);
});

test("three tides are carried like a blessing, and the quests' own raises quests", () => {
  const felt = TIDES.map((_, day) => {
    newGame({ now: SERPENTFALL + day * DAY });
    G.state.companions.active = "";
    return [G.events.currentBooster().id, G.activeBuffs(), G.events.boosterMul("quest")];
  });
  // Keyed by tide, so the order of the days does not matter. Delve and steps show nothing in these
  // two measures.
  expect(Object.fromEntries(felt.map(([id, ...effects]) => [id, effects]))).toEqual({
    delve: [{}, 0],
    quest: [{}, 0.5],
    exp: [{ exp: 0.25 }, 0],
    steps: [{}, 0],
    orns: [{ orns: 0.25 }, 0],
    luck: [{ luck: 0.25 }, 0],
  });
});

/** On a day of the trial, with a path begun before any deed. */
function onPath(day: number) {
  // Half a day back from the day's end is its middle: day 2 lies 1.5 days after the start.
  newGame({ now: SERPENTFALL + (day - 0.5) * DAY, level: 60 });
  // Takes the counters as the base now. If the first look came after a test had raised the stats,
  // those deeds would be in the base and progress would be 0.
  ensureEP();
}

/** Points and Trial XP. */
function earned() {
  const { ap, exp } = ensureEP();
  return [ap, exp];
}

/**
 * Asks for everything, also for bonuses on odd days, which claimDay passes over in silence. A full
 * round makes ten claims and five bonuses.
 */
function claimAll() {
  for (let day = 1; day <= 10; day++) for (const isBonus of [false, true]) claimDay(day, isBonus);
  claimFinalReward();
}

/**
 * The default is read at each call, so it follows G.state when a test replaces it. Gear is told by
 * uid, which shows a relic paid twice under two of them.
 */
function holdings({ player, cosm, proofs, consumables, inventory, guilds } = G.state) {
  const { xp, lvl } = guilds.monument ?? {};
  const gear = inventory.map(({ uid }) => uid);
  return { orns: player.orns, ichor: cosm.ichor, proofs, consumables, gear, titles: cosm.owned, xp, lvl };
}

test("a whole path pays what it promises, once, and its title stays after a reload", async () => {
  onPath(10);
  const { orns } = G.state.player;
  const bag = G.state.inventory.length;
  claimDay(1);
  expect(told()).toBe("Quest incomplete (0/12).");
  claimDay(2, true);
  expect(told()).toBe("Complete quest first (0/2).");
  claimFinalReward();
  expect(told()).toBe("Requires 10 Trial Points (0/10).");

  // Just enough for the hardest tasks: 30 kills for day 10, bosses and lords together for the 4 of
  // day 9, 1500.9 meters floored to the 1500 of day 7, and a Spire fight for day 4.
  Object.assign(G.state.player.stats, { kills: 30, bosses: 3, lords: 1, walked: 1500.9, spireFights: 1 });
  claimAll();
  const tier = 3;
  const paid = holdings();
  // Trial XP is 10 × 12 + 5 × 15 = 195. Gnosis per tier is 10 × 60 for the days, 5 × 120 for the
  // bonuses and 350 at the end: 1550.
  expect([...earned(), paid.orns - orns]).toEqual([15, 195, 1550 * tier]);
  // Seals come with the day's claim alone: five odd days at 4 and five even ones at 2 make 30.
  expect(paid).toMatchObject({ ichor: 5 * 25 + 120, proofs: { monument: 30 } });
  const gifts = { sealbreaker: 2, celestial_stardrop: 1, mnemosyne_key: 1, mnemonic_event: 1 };
  expect(paid.consumables).toMatchObject(gifts);
  expect(G.state.inventory).toHaveLength(bag + 1);
  expect(G.state.inventory.at(-1)!.q).toBeGreaterThanOrEqual(1.85);

  claimAll();
  expect(holdings()).toEqual(paid);
  await play(1000);
  newGame({ hero: null, stored: { ...localStorage }, now: SERPENTFALL + CYCLE });
  G.load();
  expect(G.cosm.titleBadge("serpent_sovereign")?.textContent).toBe("★ Serpent Sovereign");
  expect([...earned(), ensureEP().finalClaimed]).toEqual([0, 0, false]); // a new trial, a new path
});

test("a day opens in its time; a cache asks for nothing", () => {
  onPath(2);
  claimDay(3);
  expect(told()).toBe("Unlocks on Trial Day 3.");
  claimDay(2);
  expect([told(), ...earned()]).toEqual(["Day 2 Daily Cache claimed! +1 Trial Point", 1, 12]);
});

test("what two devices have claimed apart is paid once, and counts together", () => {
  onPath(10);
  Object.assign(G.state.player.stats, { kills: 30, bosses: 4, walked: 1500, dungeons: 1 });
  const before = structuredClone(G.state);
  // Each run starts from its own clone of the same state, like a device that has not heard of the
  // other, and hands back a clone that later runs cannot change.
  const claimed = (claims: () => void) => {
    G.state = structuredClone(before);
    claims();
    return structuredClone(G.state);
  };
  const all = claimed(claimAll);
  const again = claimed(claimAll);
  // Both orders are tried, since the result must not depend on whose copy comes first. The claims
  // carry the same once labels in both copies, by which the merge can tell them as one.
  for (const copies of [
    [all, again],
    [again, all],
  ] as const) {
    G.state = mergeHeroes(before, ...copies) as typeof G.state;
    expect(holdings()).toEqual(holdings(all));
    expect(earned()).toEqual([15, 195]);
  }
  // Each copy has one point, for a different day. Merged, the records of both days stand side by
  // side, and ensureEP raises the points to the 2 claims it counts; the XP is 12 + 12.
  const apart = [claimed(() => claimDay(1)), claimed(() => claimDay(2))] as const;
  G.state = mergeHeroes(before, ...apart) as typeof G.state;
  expect(earned()).toEqual([2, 24]);
});

test.each([
  ["set back by a day", -DAY],
  ["set back by a trial", -CYCLE],
])("a clock that is %s pays no day again", (_case, change) => {
  onPath(10);
  claimDay(2);
  const { orns } = G.state.player;
  // Going back a whole cycle makes the current cycle earlier than the path's. ensureEP must keep
  // the later path then; a fresh one would forget the claim and pay day 2 again, now or when the
  // clock returns.
  vi.setSystemTime(Date.now() + change);
  claimDay(2);
  vi.setSystemTime(Date.now() - change);
  claimDay(2);
  expect(G.state.player.orns).toBe(orns);
});

test.each([
  ["Serpentfall", SERPENTFALL, "yelbeghen_key", "mnemosyne_key", "an Ouroboros Key"],
  ["other trials", SERPENTFALL + CYCLE, "mnemosyne_key", "yelbeghen_key", "a Key of Vespera"],
])("the ascent of %s costs its own key", (_case, now, key, wrong, name) => {
  newGame({ now, level: 200 });
  G.state.consumables = { [wrong]: 1 };
  expect([G.events.startMnemosyneAscent(), told()]).toEqual([
    false,
    `Requires ${name} (forge in Chronicle Enclave).`,
  ]);
  G.state.consumables[key] = 1;
  const roll = vi.spyOn(G, "rollMonster");
  expect(G.events.startMnemosyneAscent()).toBe(true);
  // The spy lets the real roll through. Level 200 is above the lowest level of 25, so the foe gets
  // 200 + 5.
  expect(roll).toHaveBeenCalledWith(Math.random, 205, 9, "boss");
  expect(G.state.consumables).toEqual({ [wrong]: 1, [key]: 0 });
});

test("a hero too weak for the ascent keeps his key and his Trial Shard; a win feeds the path", async () => {
  newGame({ now: SERPENTFALL + CYCLE });
  const { player } = G.state;
  G.state.consumables = { mnemosyne_key: 1, mnemonic_event: 1 };
  player.hp = 0;
  // The call stands first in the array, so the bag is read after it. Without an active battle the
  // ascent returns before it pays, and the shard is kept as well.
  expect([G.useConsumable("mnemonic_event"), G.state.consumables]).toEqual([
    false,
    { mnemosyne_key: 1, mnemonic_event: 1 },
  ]);
  player.hp = 50;
  expect([G.useConsumable("mnemonic_event"), G.state.consumables]).toMatchObject([
    true,
    { mnemosyne_key: 0, mnemonic_event: 0 },
  ]);
  const { orns } = player;
  void G.battle.end(true);
  await play(2000);
  expect(G.state.eventPaths).toMatchObject({ cyc: curCycleIndex(), exp: 25 });
  // The win itself finds 5 seals; the other 4 come from the boss.
  expect(G.state.proofs!.monument).toBe(5 + 4); // as for every boss of a monument
  expect(player.orns - orns).toBeGreaterThanOrEqual(120);
});
