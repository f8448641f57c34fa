/*
 * Checks gems from the catalogue and the base table: their value, the sockets that gear offers,
 * which gear takes them, and what they add once set. Each test starts a new game from the same
 * small catalogue, whose rows are picked to reach the separate branches of the gem rules. Most
 * checks use loose items that never enter the bag; the last one also wears a piece, because
 * effects are gathered from equipped gear.
 */
import { expect, test } from "vitest";
import type { CodexGemRow, CodexItemRow } from "../../catalogue/rows";
import { newGame } from "../../tests/new-game";
import type { Item } from "./item-model";

const gem = (id: string, st: CodexGemRow["st"], more: Partial<CodexGemRow> = {}): CodexGemRow => ({
  id,
  name: id,
  tier: 5,
  rar: "Rare",
  st,
  ...more,
});
const gear = (id: string, ty: CodexItemRow["ty"], more: Partial<CodexItemRow> = {}): CodexItemRow => ({
  id,
  name: id,
  tier: 1,
  rar: "Rare",
  ty,
  fam: "all",
  st: { att: 10 },
  ...more,
});

/**
 * Storm lists att first but has more mp, so its main stat must come from size, not order. Veil has
 * only a share, debt only a loss, and core no stats at all.
 */
const CATALOGUE = {
  adorns: [
    gem("storm", { att: 90, def: -60, mag: -150, res: -60, hp: -150, mp: 125 }),
    gem("veil", { ward: 0.03 }),
    gem("debt", { hp: -40 }),
    gem("agate", { att: 4, def: 4, ward: 0.01 }, { fx: "Accuracy: +7%" }),
    gem("core", {}, { aug: 1 }),
  ],
  items: [
    gear("blade", "sword", { ad: 2 }),
    gear("charm", "amulet"),
    gear("star_blade", "sword", { rar: "Celestial" }),
    gear("star_wall", "shield", { rar: "Celestial" }),
  ],
};

const item = (type: string, more: Partial<Item> = {}): Item => ({
  uid: "i",
  type,
  tier: 1,
  q: 1,
  lvl: 1,
  ...more,
});

test("gems grow with their tier, or are what they are", () => {
  const G = newGame({ catalogue: CATALOGUE });
  const values = (id: string, tiers: number[]) => tiers.map((tier) => G.adornStat(id, tier));
  expect(values("ironheart", [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11])).toEqual([
    4, 9, 15, 22, 30, 39, 49, 60, 72, 84, 98,
  ]);
  // Bloodstone grows with its tier, while prom_core is marked cx and keeps its base of 90.
  expect([...values("bloodstone", [1, 10]), ...values("prom_core", [1, 10])]).toEqual([22, 464, 90, 90]);
  const named = ["storm", "veil", "debt", "core", "gone"];
  // Debt and core fall back to def as main stat, which neither has in its block, so they give 0;
  // an unknown id gives 0 as well.
  expect(named.map((id) => G.adornStat(id, 1))).toEqual([125, 0.03, 0, 0, 0]);
  expect(named.map((id) => G.ADORNS[id]?.stat)).toEqual(["mp", "ward", "def", "def", undefined]);
  // A catalogue gem shows its own tier: veil is asked for at 2 but has five stars.
  expect([G.adornLabel("ironheart", 2), G.adornLabel("veil", 2)]).toEqual(["Ironheart ★★", "veil ★★★★★"]);
  expect([G.ADORNS.agate.desc, G.ADORNS.core.desc]).toEqual([
    "+4 Attack, +4 Defense, +1% Ward. Accuracy: +7%",
    "Augment: socket it into a Celestial weapon.",
  ]);
});

test("sockets come from quality, forge marks and the piece itself", () => {
  const G = newGame({ catalogue: CATALOGUE });
  const marks = { masterforged: true, demonforged: true, godforged: true };
  // Plain gear adds its quality band and one per mark: 2 + 3 = 5 for the marked helmet. Plain
  // accessories get none whatever their marks, and the celestial bow has 5 + 3 = 8 despite its low
  // quality. Named gear starts from its own ad, so the blade has 2 + 2 + 1 = 5, and the charm gets
  // 2 although it is an accessory.
  const cases: [Item, number][] = [
    [item("helmet", { q: 1.3 }), 2],
    [item("helmet", { q: 1.3, ...marks }), 5],
    [item("helmet"), 0],
    [item("ring", { q: 2, ...marks }), 0],
    [item("cel_bow", { q: 0.7, ...marks }), 8],
    [item("sword", { cid: "blade", q: 1.5, masterforged: true }), 5],
    [item("sword", { cid: "blade", q: 1.2 }), 2],
    [item("amulet", { cid: "charm", q: 1.5 }), 2],
    [item("gone"), 0],
  ];
  for (const [piece, sockets] of cases) expect(G.adornSlots(piece)).toBe(sockets);
});

test("augments fit only Celestial weapons", () => {
  const G = newGame({ catalogue: CATALOGUE });
  const fits = (id: string, type: string, cid?: string) => G.adornOk(item(type, { cid }), id);
  expect([fits("core", "sword", "star_blade"), fits("veil", "helmet")]).toEqual([true, true]);
  // In order: named but not Celestial, Celestial but no weapon, a celestial type without a
  // catalogue row, and a gem that does not exist.
  const refused = [
    fits("core", "sword", "blade"),
    fits("core", "shield", "star_wall"),
    fits("core", "cel_bow"),
    fits("gone", "sword"),
  ];
  expect(refused).toEqual([false, false, false, false]);
});

test("each gem counts once, with all that it has, in plain gear and in named", () => {
  const G = newGame({ catalogue: CATALOGUE });
  // The empty socket and the unknown gem must be passed over without harm to the others.
  const adorn = [{ id: "agate", t: 5 }, null, { id: "bloodstone", t: 1 }, { id: "gone", t: 1 }];
  // Both swords start at 10 attack, so agate's 4 makes 14; bloodstone brings the 22 HP.
  const gained = { att: 14, def: 4, ward: 0.01, hp: 22 };
  expect(G.itemStats(item("sword", { adorn }))).toEqual(gained);
  expect(G.itemStats(item("sword", { cid: "blade", adorn }))).toEqual(gained);

  const ring = G.makeItem("amulet", 1, { cid: "charm" });
  ring.adorn = adorn;
  G.state.inventory.push(ring);
  // Replaces all that the hero wore, so the one clause can come only from the agate in this piece.
  G.state.player.equipped = { acc1: ring.uid };
  expect(G.iterEquippedFx().map(({ clause }) => clause)).toEqual(["Accuracy: +7%"]);
  // Without a count one gem is added; the next call adds two to the same id and tier key, which
  // makes 3.
  G.addAdorn("veil", 5);
  G.addAdorn("veil", 5, 2);
  expect(G.state.adorns).toEqual({ "veil:5": 3 });
});
