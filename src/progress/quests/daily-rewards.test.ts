/*
 * Checks the daily reward from the claim up to its page: what is granted, when the next one is
 * due, and that neither a reload, a moved clock nor a second device pays a day twice. Time is
 * controlled in two ways: by starting a game at a given moment, or by moving lastClaimAt back. The
 * later tests go through the window and read its text, since opening the page claims as well.
 */
import { expect, test } from "vitest";
import { newGame, play } from "../../../tests/new-game";
import { DAY, dayText, HOUR, MINUTE } from "../../basics/time";
import { mergeHeroes } from "../../online/hero-merge";
import type { DailyRewardState } from "./daily-rewards";

const purse = (G: ReturnType<typeof newGame>) => {
  const { player, consumables } = G.state;
  const { hp_s, mp_s, torch } = consumables;
  return { gold: player.gold, gnosis: player.orns, hp_s, mp_s, torch };
};

test("the first claim grants the tablet's first entry, the bonus and the gift", () => {
  const G = newGame();
  const before = purse(G);
  const claim = G.claimDailyReward()!;
  // A hero of level 1 and tier 1 gets 250 × 13 = 3250 gold from the tablet, (100 + 15) × 13 = 1495
  // as bonus and 350 × 13 = 4550 as gift. The gnosis is 25 + 20 = 45 and 65.
  expect(purse(G)).toEqual({
    gold: before.gold + 3250 + 1495 + 4550,
    gnosis: before.gnosis + 45 + 65,
    hp_s: before.hp_s + 5,
    mp_s: before.mp_s + 5,
    torch: before.torch + 1,
  });
  expect([claim.claimedDay, claim.found.map(({ label }) => label)]).toEqual([
    1,
    [
      "3250 Gold",
      "1495 Gold",
      "45 Gnosis",
      "4 Aeon Seeds",
      "Small Life Draught ×5",
      "Small Mana Draught ×5",
      "Watchman's Torch ×1",
      "4550 Gold & 65 Gnosis",
    ],
  ]);
});

test("a day's reward is paid once, also after a reload and with the clock set to and fro", () => {
  let G = newGame({ now: "2026-05-04T10:00" });
  // Plays a reload at the given time: only the saved text passes into the new game.
  const claimAt = (now: string) => {
    const stored = { halvenir_save_v1: localStorage.getItem("halvenir_save_v1")! };
    G = newGame({ hero: null, now, stored });
    G.load();
    return G.claimDailyReward()?.claimedDay ?? null;
  };
  G.save();
  expect(claimAt("2026-05-04T10:00")).toBe(1);
  expect(G.claimDailyReward()).toBeNull();
  expect(claimAt("2026-05-04T10:01")).toBeNull();
  // One minute short of 24 hours pays nothing; the full 24 hours on the next line do.
  expect(claimAt("2026-05-05T09:59")).toBeNull();
  expect(claimAt("2026-05-05T10:00")).toBe(2);
  // With the clock behind the last claim, more than a day seems to be left.
  expect(claimAt("2026-05-03T10:00")).toBeNull();
  expect(claimAt("2026-05-05T10:00")).toBeNull();
  expect(claimAt("2026-06-30T10:00")).toBe(3); // missed days break nothing
  // A clock that once stood years ahead closes the tablet for a day, not for years.
  expect(claimAt("2031-01-01T10:00")).toBe(4);
  expect(claimAt("2026-07-02T10:00")).toBeNull();
  // Stores the claim time that dailyRecord() has corrected on this visit. Otherwise the next load
  // would meet the time from 2031 again.
  G.save();
  expect(claimAt("2026-07-03T10:00")).toBe(5);
});

test("a day that two devices have claimed apart is paid once", () => {
  const G = newGame();
  // Day 16 falls on place (16 - 1) % 16 = 15, the last entry.
  G.state.daily = { lastClaimAt: 0, streak: 16, pickedIdx: 14 }; // on this day the tablet gives gear
  const before = structuredClone(G.state);
  const [one, other] = [1, 2].map(() => {
    G.state = structuredClone(before);
    G.claimDailyReward();
    return structuredClone(G.state);
  });
  const { inventory, player, consumables, daily } = mergeHeroes(before, one, other);
  // The relic is made at random on each device, so the two differ. The merge must keep the first
  // one's and not hold both.
  expect({ inventory, consumables, daily }).toEqual({
    inventory: one.inventory,
    consumables: one.consumables,
    daily: one.daily,
  });
  expect(player).toMatchObject({
    gold: one.player.gold,
    orns: one.player.orns,
    aeon: { seeds: one.player.aeon.seeds },
  });
});

test("an older record, which knows only the day of its last claim, is on its first day", () => {
  const G = newGame();
  // With today as lastDay and no time, the check sets the claim time to now, so a full day has to
  // pass. The missing streak becomes 1.
  G.state.daily = { lastDay: dayText() } as DailyRewardState;
  expect(G.claimDailyReward()).toBeNull();
  G.ui.open("daily");
  expect(G.$("#modal-body h2")!.textContent).toBe("Daily Rewards · Day 1");
});

test("sixteen entries come round again, each with its own grant", () => {
  const G = newGame({ level: 30 });
  const { inventory, towerKeys } = G.state;
  const things = inventory.length;
  // Moving the claim time back a day after each claim makes the next one due. The 17th claim lands
  // on place 16 % 16 = 0 again and leaves the streak at 18.
  for (let day = 1; day <= 17; day++, G.state.daily!.lastClaimAt -= DAY) G.claimDailyReward();
  expect(G.state.daily).toMatchObject({ streak: 18, pickedIdx: 0 });
  // At tier 2 the ore is 5 + 2 × 2 = 9 and the crystals are 2 + 1 = 3.
  expect(G.state.mats).toMatchObject({ ore: 9, crystal: 3 });
  expect(G.state.consumables).toMatchObject({
    sealbreaker: 1,
    mnemonic: 1,
    summon_scroll: 1,
    hp_l: 3,
    cure: 2,
  });
  expect(G.state.towerKeys).toBe(towerKeys + 1);
  expect(G.state.inventory).toHaveLength(things + 1);
  expect(G.state.inventory.at(-1)).toMatchObject({ tier: 2, q: 1.85 });
});

test("a reward that is due waits until the player is free, then opens its window", async () => {
  const G = newGame();
  // Tries the automatic claim while the player is busy, frees the player again and tells whether
  // anything was claimed.
  const claimedWhile = (busy: () => void, free: () => void) => {
    busy();
    G.checkAutoDailyReward();
    free();
    return !!G.state.daily?.lastClaimAt;
  };
  // The automatic claim looks for this id itself, besides asking G.ui.blocking().
  const celebration = G.h("div", { id: "velmo-levelup-overlay" });
  expect([
    claimedWhile(() => G.ui.popup(() => {}), G.ui.closePopup),
    claimedWhile(() => G.ui.open("inbox"), G.ui.closeModal),
    claimedWhile(
      () => document.body.append(celebration),
      () => celebration.remove(),
    ),
  ]).toEqual([false, false, false]);

  G.checkAutoDailyReward();
  expect(G.$("#modal-body h2")!.textContent).toBe("Daily Rewards · Day 1");
  expect(G.$$("#modal-body .picked")).toHaveLength(1);
  // 24 hours less one hour and one minute leave 22:59:00.
  await play(HOUR + MINUTE);
  expect(G.$("#modal-body .next")!.textContent).toBe("Next Daily Reward in 22:59:00");
});

test("the purse above the page holds what opening the page has granted", () => {
  const G = newGame();
  G.ui.open("inbox");
  // Changing the tab grants the reward while the window is being drawn, so the purse is right only
  // if the window is drawn again.
  G.ui.modalTab("daily");
  expect(G.$(".gold-sum")!.textContent).toBe(`● ${G.fmt(G.state.player.gold)}`);
  // The pass that granted must not have left a page of its own behind.
  expect(G.$$(".daily-rewards")).toHaveLength(1);
});
