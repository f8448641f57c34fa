/*
 * Checks that quests, goals, chapters and achievement stages pay once, through repeated claims, a
 * reload, changes of the clock and the merge of two devices. Before each test a level 30 hero gets
 * enough deeds to have something to claim. Most of the checks claim through claimAll and compare
 * what holdings draws from a state. Two devices are played by cloning one state, letting each
 * clone go its own way and merging both with their common start.
 */
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { newGame, play } from "../../../tests/new-game";
import { DAY, HOUR } from "../../basics/time";
import { metric } from "../../data/lifetime-metrics";
import { totalExp } from "../../hero/experience-curve";
import { mergeHeroes } from "../../online/hero-merge";
import { G } from "../../registry";
import type { SaveState } from "../../save/save-record";
import { claimStage } from "../achievements/achievements";
import { claimDaily, dailyReward } from "./daily-quests";
import { completeQuest } from "./quest-rewards";
import { claimGoal, completeChapter } from "./story";
import { claimWeekly, weeklyQuests } from "./weekly-quests";

const track = (id: string) => G.ACH.find((one) => one.id === id)!;

/** Everything that can be claimed now. */
function claimAll() {
  // Quests that are not done may be passed, too: claimDaily returns without paying. The place on
  // the board matters, because dailyReward adds a seed at odd places for quests that are not hard.
  for (const [place, quest] of (G.state.quests?.list ?? []).entries())
    claimDaily(quest.id, dailyReward(quest, place));
  for (const quest of weeklyQuests()) claimWeekly(quest);
  for (const goal of G.GOAL_MILESTONES) claimGoal(goal);
  completeChapter();
  claimStage(track("kills"));
}

/**
 * Reduces a whole or merged state to what claims change. Level and experience are joined into one
 * total, so that states compare by what was earned.
 */
function holdings({ player, inventory, cosm, progress, ...rest }: Partial<SaveState>) {
  const { gold, orns, aeon, level, exp } = player!;
  return {
    gold,
    orns,
    seeds: aeon.seeds,
    shards: aeon.bonusShards,
    exp: totalExp(level, exp),
    gear: inventory!.length,
    titles: cosm!.owned,
    progress,
    quests: rest.completedQuests!.map(({ title }) => title),
    ofTheDay: rest.weeklyQuests!.dailyDone,
  };
}

beforeEach(() => {
  newGame({ level: 30 });
  // The week's record has to begin before the deeds are raised, since weekly progress counts from
  // there: a new week starts at 0 although the lifetime numbers remain.
  weeklyQuests();
  Object.assign(G.state.player.stats, { kills: 20, bosses: 10, lords: 10, walked: 1500 });
});

test("a medal leaves for the finger that claims the next one", () => {
  claimStage(track("bosses"));
  // The tap between the two claims takes the first medal away, so a single one, for stage II, is
  // left.
  dispatchEvent(new Event("pointerdown"));
  claimStage(track("bosses"));
  expect(G.$$(".given").map(({ textContent }) => textContent)).toEqual([expect.stringContaining("II")]);
});

test("after midnight deeds count for the new day", () => {
  // Months count from 0, so 4 is May: the game begins one minute before midnight.
  newGame({ now: new Date(2026, 4, 4, 23, 59) });
  vi.setSystemTime(new Date(2026, 4, 5));
  // Every kind in the pool is reported, so whichever four the new day has drawn, all of them must
  // move.
  for (const { id } of G.QUEST_POOL) G.questProgress(id);
  const { day, list } = G.state.quests!;
  expect([day, list.filter(({ prog }) => prog > 0).length]).toEqual(["Tue May 05 2026", 4]);
});

test("a claim pays once, and its title stays after a reload", () => {
  claimAll();
  const paid = holdings(G.state);
  expect(paid).toMatchObject({ seeds: 5, shards: 1, titles: ["title:ach_kills_1"], progress: { ch: 1 } });
  // The newest comes first: claimAll ends with the chapter, and the weekly quest at the bottom was
  // claimed before the goals.
  expect(paid.quests).toEqual([
    "Chapter 1: The Spark Awakens",
    "Traveler Aspects",
    "Tier II",
    "The Aeon Tree",
    "Slay Sovereign Bosses",
  ]);
  claimAll();
  expect(holdings(G.state)).toMatchObject({ gold: paid.gold, orns: paid.orns, gear: paid.gear });

  // No hero is given, only a copy of the storage, so the title has to come back out of the save.
  newGame({ hero: null, stored: { ...localStorage } });
  G.load();
  expect(G.cosm.titleBadge("ach_kills_1")?.textContent).toBe("★ Kenoma Slayer I");
  expect(G.cosm.titleBadge("ach_kills_2")).not.toBeNull(); // another player may bear it
  expect(G.cosm.ownsTitle("ach_kills_2")).toBe(false);
});

test("a quest that has left the log still counts", () => {
  const finish = (first: number, last: number) => {
    for (let i = first; i <= last; i++) completeQuest(`quest ${i}`, "Slay", "Daily Quest", {});
    return structuredClone(G.state);
  };
  const before = finish(1, 100);
  // The log is cut to 80 entries while the lifetime count goes on to 100.
  expect([G.state.completedQuests.length, metric("questsDone")]).toEqual([80, 100]);
  const here = finish(101, 110);
  // The second device must start from the common state as well: finish() works on G.state, which
  // still holds the first device's quests. Both add 10 to the 100, hence 120.
  G.state = structuredClone(before);
  Object.assign(G.state, mergeHeroes(before, here, finish(111, 120)));
  expect(metric("questsDone")).toBe(120);
});

test("what two devices have claimed apart is paid once, and counts once for the week", () => {
  G.renewQuests();
  for (const quest of G.state.quests!.list) quest.done = true;
  const before = structuredClone(G.state);
  // The second device claims the same things an hour later, from the same start.
  const [one, other] = [0, HOUR].map((later) => {
    vi.setSystemTime(before.lastTick + later);
    G.state = structuredClone(before);
    claimAll();
    return structuredClone(G.state);
  });
  expect(holdings(one).ofTheDay).toBe(4);
  // A daily claim is keyed by quest id and day, which are alike on both devices. The merged week
  // therefore counts four daily quests and not eight.
  expect(holdings(mergeHeroes(before, one, other))).toEqual(holdings(one));
});

test("a level that a quest has brought is told after the quest", async () => {
  newGame({ level: 15 });
  // One point short of the next level, so that the goal's reward crosses it.
  G.state.player.exp = G.expForLevel(15) - 1;
  claimGoal(G.GOAL_MILESTONES[0]);
  await play(1000);
  const told = () => G.$$(".velmo-full-overlay h1").map(({ textContent }) => textContent);
  expect(told()).toEqual(["The Aeon Tree"]);
  // The overlays wait in line: closing the quest's brings up the level's.
  G.$(".velmo-full-overlay .btn")!.click();
  expect(told()).toEqual(["LEVEL 16"]);
  G.$(".velmo-full-overlay .btn")!.click();
  expect(told()).toEqual([]);
});

test.each([
  ["set back by a day", -DAY],
  ["set back by a week", -7 * DAY],
  ["moved to another time zone", 11 * HOUR],
])("a clock that is %s opens no weekly quest again", (_case, change) => {
  claimAll();
  const { gold, orns } = G.state.player;
  vi.setSystemTime(Date.now() + change);
  claimAll();
  expect(G.state.player).toMatchObject({ gold, orns });
  // Takes the change back and goes one week past the first claims, where new weekly quests stand
  // at 0.
  vi.setSystemTime(Date.now() - change + 7 * DAY);
  expect(weeklyQuests().map(({ prog }) => prog)).toEqual([0, 0]);
});

test("the weekly quests end when their window says, also while the clocks change", () => {
  vi.stubEnv("TZ", "Europe/Warsaw");
  onTestFinished(() => void vi.unstubAllEnvs());
  // Warsaw sets its clocks forward on 29 March 2026 and back on 25 October. The first and third
  // cases are both half an hour into a week, yet the first has an hour less, because its week
  // loses one. In the second, the week that gained an hour must still be running at 23:30.
  for (const [now, left] of [
    ["2026-03-28T00:30", "6d, 22h"],
    ["2026-10-30T23:30", "0d, 1h"],
    ["2026-10-31T00:30", "6d, 23h"],
  ]) {
    vi.setSystemTime(new Date(now));
    G.ui.open("quests");
    const [, week] = G.$$("#modal-body time");
    expect(week.textContent, now).toBe(left);
  }
});
