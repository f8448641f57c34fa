/*
 * Pins down the arithmetic, the wording and the bounds of gear through the registry that newGame
 * returns. Each test starts a game of its own, so nothing carries over between them. Where chance
 * matters, a fixed draw replaces the random source and makes the outcome exact.
 */
import { expect, test } from "vitest";
import { newGame } from "../../tests/new-game";

test("names and numbers of gear", () => {
  const G = newGame({ catalogue: {} });
  const gear = (type: string, tier: number, marks = {}) => ({ uid: "i", type, tier, q: 1, lvl: 1, ...marks });
  const named = [
    [gear("sword", 3), "Iron Sword"],
    [gear("axe", 4, { el: "fire", lvl: 4 }), "Steel Axe of Embers +3"],
    [gear("staff", 7, { el: "dark", lvl: 11, masterforged: true }), "👑 Runic Staff of Dusk (Masterforged)"],
    [
      gear("cel_staff", 1, { el: "holy", godforged: true }),
      "⚡ ✨ Spire Hierophant Staff of Dawn (Godforged)",
    ],
    [gear("ring", 12), "T12 Ring"],
    [gear("constructor", 1), "Wooden Item"],
  ] as const;
  for (const [item, name] of named) expect(G.itemName(item)).toBe(name);

  expect(G.itemStats(gear("sword", 3))).toEqual({ att: 38 });
  expect(G.itemStats(gear("axe", 4))).toEqual({ att: 69, dex: -6 });
  expect(G.itemStats(gear("ring", 5, { q: 1.5, lvl: 3 }))).toEqual({ att: 27, mag: 27, crit: 0.066 });
  // Every plain object inherits a member called "constructor", so this type shows that lookups
  // accept a table's own rows only.
  expect(G.itemStats(gear("constructor", 1))).toEqual({});
  expect(G.itemValue(gear("sword", 3, { q: 1.2, lvl: 2 }))).toBe(245);
  // Gold is 40 * 3 * 3 * 5 = 1800, ore equals the level, and crystals begin at level 5.
  expect(G.upgradeCost(gear("sword", 3, { lvl: 5 }))).toEqual({ gold: 1800, ore: 5, crystal: 1 });
  expect([G.hashStr("abc"), G.hashStr(undefined)]).toEqual([96354, 0]);
});

test("a hero wears what his level and class allow", () => {
  const G = newGame({ catalogue: {} });
  const why = (type: string, tier: number) => G.canEquip(G.makeItem(type, tier), G.state.player);
  expect(why("sword", 2)).toEqual({ ok: false, why: "Requires level 25" });
  expect(why("staff", 1)).toEqual({ ok: false, why: "Fighter cannot use: Staff" });
  expect(why("focus", 1)).toEqual({ ok: true });
});

test("seeded shops rely on the number of draws", () => {
  const G = newGame({ catalogue: {} });
  const draws = (type: string, value: number, q?: number) => {
    let count = 0;
    const r = () => {
      count++;
      return value;
    };
    G.makeItem(type, 1, { q, r });
    return count;
  };
  // A quality roll takes two draws and a weapon's chance of an element one more. At 0.2, below
  // 0.35, a fourth draw picks the element; at 0.9 it is not made.
  expect([draws("ring", 0.2), draws("sword", 0.2), draws("sword", 0.9)]).toEqual([2, 4, 3]);
  // A given quality saves the two draws of the roll, even when it is 0.
  expect([draws("ring", 0.2, 0), draws("sword", 0.2, 1)]).toEqual([0, 2]);
});

test("luck raises the better bands of quality", () => {
  const G = newGame({ catalogue: {} });
  const roll = (luck: number) => G.qualityOf(G.rollQuality(() => 0.8, luck)).id;
  expect([roll(0), roll(9)]).toEqual(["superior", "famed"]);
  expect([0.5, 0.795, 0.8, 2.3].map((q) => G.qualityOf(q).id)).toEqual([
    "broken",
    "broken",
    "poor",
    "ornate",
  ]);
  // Tiers rise every 25 levels, yet level 300 gives 11 and not 13.
  expect([0, 24, 25, 249, 300].map((level) => G.tierForLevel(level))).toEqual([1, 1, 2, 10, 11]);
});
