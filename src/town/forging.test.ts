/*
 * Checks gear work through the global game object: upgrades with their prices and times, smelting,
 * salvage, the two crowns, and the smith's window. Nearly all the tests begin with atTheSmith,
 * which builds a fresh town and a known purse, so what was paid is read as the difference from
 * those starting sums. The clock is moved by hand, since a job is done purely by comparing its
 * stored end time with the present. Refusals are proved twice over, by the toast and by a purse
 * that has not changed.
 */
import { expect, test, vi } from "vitest";
import { press, toasts } from "../../tests/fingers";
import { newGame, play } from "../../tests/new-game";
import { HOME, newTown } from "../../tests/new-town";
import type { Item } from "../bag/item-model";
import { DAY, HOUR, MINUTE } from "../basics/time";
import { G } from "../registry";
import type { Building } from "../save/save-record";

/** A hero with one thing in his bag and all that a smith may ask for. */
function atTheSmith(level: number, item: Partial<Item> = {}) {
  const [, smithy] = newTown({ type: "b_blacksmith", level });
  // These sums are the baselines that later assertions subtract from; changing one breaks the
  // literal 1e6 and 100 in them.
  Object.assign(G.state.player, { gold: 1e6, orns: 1e6 });
  G.state.mats = { ore: 100, crystal: 100 };
  const thing: Item = { uid: "it", type: "sword", tier: 5, q: 1, lvl: 1, ...item };
  // The same object goes into the bag and back to the caller, so tests see upgrades by reading
  // thing directly.
  G.state.inventory.push(thing);
  return { smithy, thing };
}

const lastToast = () => toasts().at(-1);

/** What one upgrade takes: gold, ore, crystals, and minutes. */
const upgrades: [Partial<Item>, paid: number[], boosts?: Record<string, number>][] = [
  [{ tier: 5, lvl: 1 }, [1250, 1, 0, 60]],
  [{ tier: 5, lvl: 6 }, [7500, 6, 1, 24 * 60]],
  [{ tier: 5, lvl: 6 }, [7500, 6, 1, 12 * 60], { forge_galar: 0.5 }],
  [{ tier: 5, lvl: 6 }, [7500, 6, 1, 3 * 60], { forge_galar: 0.5, forge_myrkheim: 0.75 }],
  [{ tier: 2, lvl: 9 }, [1800, 9, 2, 36 * 60]],
  [{ tier: 1, lvl: 1 }, [50, 1, 0, 1.875], { forge_galar: 0.5, forge_myrkheim: 0.75 }],
  [{ tier: 5, lvl: 9 }, [11_250, 7, 2, 72 * 60], { smith: -0.2 }],
];

// Tier 5 at level 6 costs 50 × 25 × 6 = 7500 gold and takes 24 hours. Tier 1 at level 1 takes a
// quarter of an hour, and both hammers leave an eighth of that: 1.875 minutes.
test.each(upgrades)("an upgrade of %o has its price and its time", (item, paid, boosts = {}) => {
  const { smithy, thing } = atTheSmith(10, item);
  // For the two forge boosts only being above zero counts: the factors 0.5 and 0.25 are fixed in
  // getForgeDurationMs, so 0.75 here does not scale anything.
  G.bless({ id: "test", boosts, lasts: HOUR });
  G.town.upgradeGear(smithy, "it");
  const { player, mats } = G.state;
  const { startedAt, endsAt } = thing.forging!;
  expect([1e6 - player.gold, 100 - mats.ore, 100 - mats.crystal, (endsAt! - startedAt!) / MINUTE]).toEqual(
    paid,
  );
});

test("worn gear is away for its time, survives a reload, and comes back better, once", () => {
  const { smithy } = atTheSmith(2);
  const { player, mats } = G.state;
  player.equipped.weapon = "it";
  Object.assign(player, { presets: { dungeon: { weapon: "it" } }, activePresets: { dungeon: true } });
  G.town.upgradeGear(smithy, "it");
  // The second call must return early because the item is already in the fire; otherwise 98 ore
  // would be left instead of 99.
  G.town.upgradeGear(smithy, "it");
  expect([player.equipped.weapon, G.getEquipped("dungeon").weapon, mats.ore]).toEqual([null, undefined, 99]);

  const now = Date.now() + HOUR;
  // Reloads one millisecond before the hour is up, so the first collection must leave the job
  // alone and the next, at the exact end, must finish it.
  newGame({ hero: null, now: now - 1, stored: { ...localStorage } });
  G.load();
  G.town.collectForged();
  expect(G.itemByUid("it")).toMatchObject({ lvl: 1, forging: { toLvl: 2 } });
  vi.setSystemTime(now);
  G.town.collectForged();
  // Nothing is left to collect, so this only warns, and the upgrade count stays at 1.
  G.town.collectForged(smithy, "it");
  expect(G.itemByUid("it")).toEqual({ uid: "it", type: "sword", tier: 5, q: 1, lvl: 2 });
  expect(G.state.player.equipped.weapon).toBeNull(); // not by itself
  expect([G.state.player.stats.upgrades, lastToast()]).toEqual([
    1,
    "No finished items ready to collect yet.",
  ]);
});

test("what the fires have finished is told once, unless the player has switched it off", () => {
  const { smithy } = atTheSmith(2);
  G.state.buildings[0].queue = [{ k: "ore", n: 10, at: Date.now() + HOUR }];
  G.town.upgradeGear(smithy, "it");
  const heard = () => {
    const before = toasts().length;
    G.bus.emit("beat", 10);
    return toasts().slice(before);
  };
  expect(heard()).toEqual([]);
  vi.setSystemTime(Date.now() + DAY);
  // Silence while switched off must not use up the news: both messages still come once the setting
  // is back on.
  G.state.settings.notifForge = false;
  expect(heard()).toEqual([]);
  G.state.settings.notifForge = true;
  expect(heard()).toEqual(["1 upgraded item(s) finished forging!", "A batch is ready in the Ore Crucible."]);
  expect(heard()).toEqual([]);
});

test("a smith refuses what is beyond him or can't be paid, and takes nothing", () => {
  const refusal = (level: number, item: Partial<Item>, ore = 100) => {
    const { smithy, thing } = atTheSmith(level, item);
    // Set after atTheSmith, which would otherwise put the ore back to 100.
    G.state.mats.ore = ore;
    G.town.upgradeGear(smithy, "it");
    expect([thing.forging, G.state.player.gold, G.state.mats.ore]).toEqual([undefined, 1e6, ore]);
    return lastToast();
  };
  // A smith raises items only up to his own level: at level 3 he can't take a level 3 item to 4.
  expect(refusal(3, { lvl: 3 })).toBe("Upgrade Blacksmith to level 4 first!");
  expect(refusal(10, { lvl: 10 })).toContain("Visit The Demonforge");
  expect(refusal(10, { lvl: 5 }, 4)).toBe("Not enough ore (5 required)");
});

// Minutes are rounded up, so 1 ms is still "1m". At most two units are told, starting from the
// largest, and zeros are dropped: 25h 10m loses its minutes, 48h its hours.
test.each([
  [0, "Ready!"],
  [1, "1m"],
  [90 * MINUTE, "1h 30m"],
  [25 * HOUR + 10 * MINUTE, "1d 1h"],
  [48 * HOUR, "2d"],
])("%i ms are told as %s", (ms, text) => {
  newGame({ hero: null });
  expect(G.town.fmtForgeTime(ms)).toBe(text);
});

test("smelting takes one level back, down to what stones have honed", () => {
  const smelt = (item: Partial<Item>) => {
    const { thing } = atTheSmith(1, item);
    G.town.smeltGear("it");
    return [thing.lvl, 1e6 - G.state.player.gold, G.state.mats.ore - 100, G.state.mats.crystal - 100];
  };
  // The expected gold is half the forge price at the level it falls back to: 50 × 9 × 5 / 2 =
  // 1125.
  expect(smelt({ tier: 3, lvl: 6 })).toEqual([5, 1125, 1, 1]);
  expect(smelt({ tier: 3, lvl: 5 })).toEqual([4, 900, 1, 0]);
  expect(smelt({ lvl: 3, whetFloor: 3 })).toEqual([3, 0, 0, 0]);
  expect(lastToast()).toBe("Cannot smelt below Level 3!");
  expect(smelt({ lvl: 11, masterforged: true })).toEqual([11, 0, 0, 0]);
  expect(smelt({ lvl: 5, forging: { toLvl: 6 } })).toEqual([5, 0, 0, 0]);
});

test("salvage gives ore, crystals and gold for what nobody wears", () => {
  const salvage = (item: Partial<Item>, worn = false) => {
    atTheSmith(1, item);
    if (worn) G.state.player.equipped.weapon = "it";
    // The value is taken beforehand, because a salvaged item can no longer be looked up.
    const value = G.itemValue(G.itemByUid("it")!);
    G.town.salvage("it");
    const { player, mats } = G.state;
    return [!G.itemByUid("it"), mats.ore - 100, mats.crystal - 100, (player.gold - 1e6) / value];
  };
  expect(salvage({ tier: 4, lvl: 7, q: 1.3 })).toEqual([true, 9, 1, expect.closeTo(0.35, 3)]);
  expect(salvage({ tier: 4, lvl: 11, q: 1.05, masterforged: true })).toEqual([
    true,
    13,
    2,
    expect.closeTo(0.35, 3),
  ]);
  expect(salvage({}, true)).toEqual([false, 0, 0, 0]);
  expect(salvage({ forging: { toLvl: 2 } })).toEqual([false, 0, 0, 0]);
});

test("the Demonforge crowns twice, in its order, and is paid each time", () => {
  const { thing } = atTheSmith(10, { tier: 6, lvl: 9 });
  const forge: Building = { id: "forge", type: "b_demonforge", pos: HOME, level: 1 };
  G.state.buildings.push(forge);
  // Exactly enough for both crowns at tier 6: ore 15 × 6 and 25 × 6, crystals 5 × 6 and 10 × 6.
  // Any extra charge would make the second crown fail.
  Object.assign(G.state.mats, { ore: 90 + 150, crystal: 30 + 60 });
  G.town.masterforgeGear(forge, "it");
  expect(thing.masterforged).toBeUndefined();
  thing.lvl = 10;
  // Out of order, so ignored without a toast: the item's next mark is still the first one.
  G.town.demonforgeGear(forge, "it");
  G.town.masterforgeGear(forge, "it");
  G.town.masterforgeGear(forge, "it");
  expect([thing.lvl, 1e6 - G.state.player.gold, 1e6 - G.state.player.orns]).toEqual([11, 150_000, 300]);
  G.town.demonforgeGear(forge, "it");
  expect(lastToast()).toBe("Demonforge must be upgraded to Level 2 first!");
  forge.level = 2;
  G.town.demonforgeGear(forge, "it");
  expect([thing.lvl, thing.demonforged, G.state.mats]).toMatchObject([12, true, { ore: 0, crystal: 0 }]);
  expect([1e6 - G.state.player.gold, 1e6 - G.state.player.orns]).toEqual([600_000, 1200]);
});

test("the smith's window shows what lies in the fire, and gives it back", async () => {
  const { thing } = atTheSmith(10, { tier: 1 });
  G.state.inventory = [thing];
  G.state.player.equipped = { weapon: "it" };
  G.town.openBuilding("b_blacksmith");
  press("UPGRADE");
  press("YES");
  // A tier 1 item needs a quarter of the first hour.
  expect(G.$(".job time")!.textContent).toBe("15m");
  await play(15 * MINUTE);
  G.$<HTMLButtonElement>(".job .gold")!.click();
  expect([thing.lvl, thing.forging, G.state.player.equipped.weapon]).toEqual([2, undefined, null]);
});
