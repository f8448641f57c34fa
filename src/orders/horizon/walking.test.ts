/*
 * Checks that walked metres reach the goals, blessings, Imprints, hare finds and milestones, and
 * that nothing is paid twice. Most tests raise the hero's walked distance and emit a position
 * event, after which the listener books the difference since the last count. The clock is set by
 * hand, since the goals depend on the local day and the UTC week. The last tests run deeds on
 * separate copies of one state, merge them, and compare the result with what a single device would
 * hold.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { newGame, play } from "../../../tests/new-game";
import { DAY, HOUR } from "../../basics/time";
import { mergeHeroes } from "../../online/hero-merge";
import { G } from "../../registry";
import type { SaveState } from "../../save/save-record";
import { saveRecord } from "../../save/save-table";

beforeEach(() => {
  newGame({ level: 100, now: new Date(2026, 4, 6, 20) });
  G.ui.showQuestCompletedModal = vi.fn();
  // Where lastWalked is still unset, the first count sets it to the distance walked so far.
  // Without this call that would happen only after the first walk, whose metres would then be
  // lost.
  G.traveler.syncWalked(); // as at the start of the game
});

/** As the position engine tells it. */
function walk(metres: number) {
  // The distance must grow before the event, because the listener reads only this counter; the
  // position sent along plays no part in the count.
  G.state.player.stats.walked += metres;
  G.bus.emit("pos", { pos: G.CONFIG.defaultPos, first: false });
}

test("a goal pays once a day, and its blessing outlasts midnight", async () => {
  walk(2221.8);
  expect(G.traveler.claimDaily(0)).toBe(false); // 2999 steps
  // 2222.3 m · 1.35 is 3000.1, which rounds to the 3000 steps of the first goal.
  walk(0.5);
  const { gold, orns } = G.state.player;
  const view = G.calcStats().viewBonus;
  // The second claim finds the goal already paid, goal 1 needs 6000 steps, and there is no goal 3.
  expect([0, 0, 1, 3].map((goal) => G.traveler.claimDaily(goal))).toEqual([true, false, false, false]);
  expect(G.state).toMatchObject({
    player: { gold: gold + 15_600, orns: orns + 35 },
    proofs: { distance: 2 },
  });
  expect(G.state.traveler).toMatchObject({ guildXp: 5, dailyClaimed: [true, false, false] });
  expect(G.calcStats().viewBonus).toBeCloseTo(view + 0.1);

  // The stored data is copied before newGame runs, so the load that follows proves that the claim
  // itself had saved.
  newGame({ hero: null, stored: { ...localStorage }, now: Date.now() });
  G.load();
  expect(G.traveler.claimDaily(0)).toBe(false);
  // It is now one in the morning of the next day: the daily count starts again, while the week
  // goes on and the blessing of twelve hours still holds.
  vi.setSystemTime(Date.now() + 5 * HOUR);
  expect(G.traveler.state()).toMatchObject({ dailyMeters: 0, dailyClaimed: [false, false, false] });
  expect(G.state.traveler.weeklyMeters).toBeCloseTo(2222.3);
  expect(G.traveler.viewBonus()).toBe(0.1);
  // Twelve hours after the claim the blessing is over, since its end must lie strictly after the
  // present moment.
  vi.setSystemTime(Date.now() + 7 * HOUR);
  expect(G.traveler.viewBonus()).toBe(0);
  await play(0);
});

test("each goal of the day tells what its blessing gives", () => {
  for (const { buff, buffDesc } of G.traveler.DAILY_GOALS) {
    const shares = Object.values(buff).map((share) => `+${Math.round(100 * share)}%`);
    // The pattern wants a percent sign, so counts such as +2 Stride Seals are not taken for shares
    // of the blessing.
    expect(buffDesc.join().match(/\+\d+%/g)).toEqual(expect.arrayContaining(shares));
  }
});

test("the week pays once, and begins anew on Monday in UTC", () => {
  walk(40_000 / 1.35);
  expect([G.traveler.claimWeekly(), G.traveler.claimWeekly()]).toEqual([true, false]);
  // The last millisecond of Sunday in UTC, whatever the local time zone says.
  vi.setSystemTime(Date.UTC(2026, 4, 11) - 1);
  expect(G.traveler.state().weeklyClaimed).toBe(true);
  vi.setSystemTime(Date.UTC(2026, 4, 11));
  expect(G.traveler.state()).toMatchObject({ weeklyClaimed: false, weeklyMeters: 0 });
});

test("a clock that goes wrong for a while takes away no steps, and lets no goal pay again", () => {
  walk(2223);
  G.traveler.claimDaily(0);
  const before = structuredClone(G.traveler.state());
  const now = Date.now();
  // Eight days back is both another day and another week. The count that runs meanwhile must keep
  // a record dated in the future; if any differing date began it anew, the metres would be gone
  // and the goal could be claimed again.
  vi.setSystemTime(now - 8 * DAY);
  G.traveler.syncWalked();
  vi.setSystemTime(now);
  expect(G.traveler.state()).toEqual(before);
});

test("a Horned Hare finds something on the way", () => {
  walk(1000);
  // Without a hare, scout returns before it adds to the progress, so these metres do not help one
  // that joins later.
  expect(G.state.traveler.wolpProgM).toBe(0);
  G.state.followers = ["f_worldly_wolpertinger", "f_wolpertinger"];
  const { gold } = G.state.player;
  const { ore = 0 } = G.state.mats;
  walk(1000);
  // The best hare counts, whatever the order of followers: tier 4 finds something every 420 - 45 ·
  // 4 = 240 m, so 1000 m give four finds and leave 40 m.
  expect(G.state.traveler.wolpProgM).toBe(40);
  expect(G.state.player.gold).toBe(gold + 4 * (250 + 1800) * 4 * 13);
  expect(G.state.mats.ore).toBe(ore + 4 * 4);
  expect(G.state.proofs?.distance).toBe(4);
  expect(G.state.traveler.log[0].msg).toBe("Horned Hare scouted region: +106.6k● · +4 ore · +1 Stride Seal");
});

test("bonus metres count once, for the Imprints too", () => {
  G.state.traveler.slots[1] = {
    id: "asp_1",
    name: "Monster Aspect",
    tier: null,
    img: "aeon/luck",
    steps: 100,
    reqSteps: 3000,
    startedAt: 1,
  };
  G.traveler.addBonusMeters(300, "Horned Hare Lure");
  // The bonus raised the walked distance and lastWalked together, so this count finds no new
  // metres. The Imprint gets 300 · 1.35 = 405 steps on top of its 100.
  G.traveler.syncWalked();
  expect(G.state.traveler).toMatchObject({ dailyMeters: 300, weeklyMeters: 300 });
  expect(G.state.traveler.slots[1].steps).toBe(505);
  expect(G.state.traveler.log[0].msg).toBe("Horned Hare Lure: +405 steps mapped.");
});

test("a rank pays its milestones, also those of ranks that were reached elsewhere", () => {
  const { aspectsInv } = G.state.traveler;
  const challenge = () => G.traveler.markExplorationCleared(`${Math.random()}`, "East Dale", 2);
  // The number follows the experience, so the ids that challenge builds from it change when the
  // experience does.
  vi.mocked(Math.random).mockImplementation(() => (G.state.traveler.guildXp + 400) / 1000); // no Imprints
  G.guilds.addXp("distance", 60 + 59);
  // Experience added directly raises the rank but pays no milestone; the next reward that brings a
  // rank makes up for those of ranks 2 and 3.
  expect(G.state.traveler).toMatchObject({ guildLvl: 3, guildXp: 59, aspectsInv, unlockedAllegiance: [] });
  challenge();
  expect(G.state.traveler).toMatchObject({ guildLvl: 4, guildXp: 5, unlockedAllegiance: [2, 3] });
  expect(G.state.traveler.aspectsInv).toBe(aspectsInv + 1);
  expect(G.state.consumables.luck_rod).toBe(1);

  // From here the rank can rise no further, so the milestones still due are paid by the check for
  // the highest rank, not by the loop over new ranks.
  G.guilds.addXp("distance", 1e6);
  challenge();
  expect(G.state.traveler.unlockedAllegiance).toHaveLength(18);
  expect(G.state.followers).toContain("f_worldly_wolpertinger");
  const { seeds } = G.state.player.aeon;
  // The paid levels are remembered, so a further reward at the highest rank brings no seeds again.
  challenge();
  expect(G.state.player.aeon.seeds).toBe(seeds);
});

test("a new record has three Imprints, and of a damaged one stays what is sound", () => {
  const { traveler } = saveRecord.mend({ player: G.state.player });
  expect(traveler).toMatchObject({ aspectsInv: 3, slots: [null, null, null] });
  const damaged = { guildLvl: 7, slots: [{ id: "asp_1", steps: "many" }], dailyClaimed: "no", party: null };
  expect(saveRecord.mend({ traveler: damaged }).traveler).toMatchObject({
    guildLvl: 7,
    aspectsInv: 2,
    party: [],
    dailyClaimed: [false, false, false],
    slots: [{ id: "asp_1", steps: 0, reqSteps: 3000 }, null, null],
  });
});

// ---------- Two devices ----------

/** Both begin as the hero is now, and hear of each other when they are done. */
function apart(...deeds: (() => void)[]) {
  const before = structuredClone(G.state);
  // Each deed starts from its own clone, so neither sees what the other did, and the untouched
  // state serves the merge as the common starting point.
  const [one, other] = deeds.map((act) => {
    G.state = structuredClone(before);
    act();
    return structuredClone(G.state);
  });
  G.state = mergeHeroes(before, one, other) as SaveState;
  G.traveler.syncWalked(); // what came from the other device is no new way
  return G.state;
}

const holdings = () => {
  const { player, proofs, traveler, consumables } = G.state;
  const { aspectsInv, guildLvl, guildXp } = traveler;
  return {
    gold: player.gold,
    orns: player.orns,
    seeds: player.aeon.seeds,
    seals: proofs?.distance,
    aspectsInv,
    guildLvl,
    guildXp,
    lures: consumables.lure,
  };
};

test.each(["also on a new day", "on the same day"])(
  "steps of two devices add up, and a goal is paid once: %s",
  (day) => {
    walk(4000);
    if (day !== "on the same day") vi.setSystemTime(Date.now() + 12 * HOUR);
    const before = structuredClone(G.state);
    // On a new day this call also resets the daily count, so today is 0 there and 4000 on the same
    // day.
    const today = G.traveler.state().dailyMeters;
    const goals = (metres: number) => () => {
      walk(metres);
      for (const goal of [0, 1, 2]) G.traveler.claimDaily(goal);
    };
    apart(goals(5000), goals(2300));
    const both = holdings();
    expect(G.state.traveler.dailyMeters).toBeCloseTo(today + 7300);
    expect(G.state.traveler.weeklyMeters).toBeCloseTo(4000 + 7300);
    // Only these two goals are reached in both cases: 5000 m alone are 6750 steps, but with the
    // 4000 m before them 12,150, enough for the third.
    expect(G.state.traveler.dailyClaimed.slice(0, 2)).toEqual([true, true]);

    G.state = before;
    goals(5000)();
    // The shorter walk reaches no goal that the longer one misses, so after the merge the hero
    // holds just what the longer walk alone would have brought.
    expect(both).toEqual(holdings());
  },
);

test("an Imprint that two devices have charged calls one Shade, and pays once", () => {
  const slot = {
    id: "asp_1",
    name: "Monster Aspect",
    tier: null,
    img: "aeon/luck",
    steps: 2000,
    reqSteps: 3000,
    startedAt: 1,
  };
  G.state.traveler.slots = [slot, null, null];
  const before = structuredClone(G.state);
  apart(
    () => walk(100),
    () => walk(200),
  );
  // Below the 3000 steps needed, the steps of both devices add up: 2000 + 135 + 270.
  expect(G.state.traveler.slots[0]?.steps).toBeCloseTo(2405);

  G.state = structuredClone(before);
  // Now both reach the end on their own, with 3080 and 3215 steps. The species is drawn from the
  // id of the Imprint and the reward is booked under that id, so both devices call the same Shade
  // and the merge keeps one payment.
  apart(
    () => walk(800),
    () => walk(900),
  );
  const both = holdings();
  expect(G.state.traveler).toMatchObject({ slots: [null, null, null], party: [expect.any(String)] });
  expect(G.state.traveler.manifests).toHaveLength(1);
  G.state = before;
  walk(900);
  expect(both).toEqual(holdings());
});

test("two devices that fill one slot lose no Imprint, and a group that both have beaten pays once", () => {
  const { aspectsInv } = G.state.traveler;
  const fill = (id: string) => () => {
    G.pay({ aspectsInv: 1 });
    G.state.traveler.slots[0] = {
      id,
      name: "Monster Aspect",
      tier: null,
      img: "aeon/luck",
      steps: 0,
      reqSteps: 3000,
      startedAt: 1,
    };
    G.traveler.markExplorationCleared("today:1:1", "East Dale", 3);
  };
  apart(fill("asp_1"), fill("asp_2"));
  // Two Imprints were spent for one place. The one that keeps it is paid for, and the other is
  // back in store.
  expect(G.state.traveler).toMatchObject({
    slots: [{ id: "asp_1" }, null, null],
    aspectsInv: aspectsInv - 1,
  });
  // Both devices cleared the group under the same key, so its seals and experience count once
  // instead of twice.
  expect(G.state.proofs?.distance).toBe(3);
  expect(G.state.traveler.guildXp).toBe(6);
});
