/*
 * Checks how catalogue rows become gear: which row is drawn, what the made item takes from it, who
 * may wear it, and how names, stats and granted skills follow. Tests start a new game, often on a
 * small catalogue, and call the registry it returns. Chance is fixed by passed draws or a replaced
 * Math.random, so the order of draws is part of what is expected. The last two tests cover what a
 * beaten monster leaves.
 */
import { expect, test, vi } from "vitest";
import { newFight } from "../../tests/new-fight";
import { newGame } from "../../tests/new-game";
import type { CodexItemDef } from "./named-gear";

const gear = (
  id: string,
  tier: number,
  ty: CodexItemDef["ty"],
  more: Partial<CodexItemDef> = {},
): CodexItemDef => ({ id, name: id, tier, rar: "Rare", ty, fam: "all", st: { att: 10 }, ...more });

/**
 * The hidden and the empty blade must never come out of the pool; `ex` keeps the first one out,
 * though asking for it by `cid` or a monster's list still gives it.
 */
const ITEMS = [
  gear("blade", 1, "sword", { rar: "Common", el: "fire" }),
  gear("fine_blade", 1, "sword", { fam: "mage" }),
  gear("hidden_blade", 1, "sword", { ex: 1 }),
  gear("empty_blade", 1, "sword", { st: { fs: 5 } }),
  gear("cap", 1, "helmet", { fam: "thief" }),
  gear("old_bow", 3, "bow"),
];

test("the pool gives the nearest tier, and rarity and luck decide", () => {
  const G = newGame({ catalogue: { items: ITEMS } });
  const pick = (type: string, tier: number, draw: number, luck = 0) =>
    G.codexPick(type, tier, () => draw, luck)?.id;
  // Weights 50 and 34.
  expect([pick("sword", 1, 0.59), pick("sword", 1, 0.6), pick("sword", 1, 0.59, 1)]).toEqual(
    "blade fine_blade fine_blade".split(" "),
  );
  // No bow stands below tier 3, so the search climbs there. From tier 10 the nearest sword is nine
  // tiers down, the farthest distance searched for a type. Tier 2 is empty, and tier 1 is tried
  // before tier 3.
  expect([pick("bow", 1, 0), pick("sword", 10, 0), pick("sword", 2, 0)]).toEqual([
    "old_bow",
    "blade",
    "blade",
  ]);
  // A type that nobody makes gives another, from the types of the tier.
  expect([pick("cel_bow", 1, 0), pick("cel_bow", 1, 0.99)]).toEqual(["blade", "cap"]);
});

test("a made item becomes its row", () => {
  const G = newGame({ catalogue: { items: ITEMS } });
  const draws =
    (...values: number[]) =>
    () =>
      values.shift() ?? 0;
  // Quality band and value, an element that the row overrules, and the row.
  const item = G.makeItem("sword", 1, { r: draws(0.5, 0, 0, 0.9, 0) });
  expect(item).toMatchObject({ cid: "blade", type: "sword", tier: 1, el: "fire" });
  expect(G.makeItem("sigil", 1).cid).toBeUndefined();
  expect(G.makeItem("sigil", 1, { cid: "hidden_blade" })).toMatchObject({
    type: "sword",
    cid: "hidden_blade",
  });
  // The bonus multiplies a rolled quality by 1.5 and stops at 2; a quality that the caller gives
  // stays as it is.
  expect(G.makeItem("cap", 1, { cid: "cap", qualBonus: 0.5, r: draws(0.99, 0.99) }).q).toBe(2);
  expect(G.makeItem("cap", 1, { cid: "cap", qualBonus: 0.5, q: 1.2 }).q).toBe(1.2);

  // While a battle pays, the beaten monster's own list comes first.
  G.MONSTERS.wolf.dr = ["m:bone", "old_bow", "hidden_blade"];
  G._dropMid = "wolf";
  const drop = (chance: number, place: number) =>
    G.makeItem("ring", 1, { q: 1, r: draws(chance, place) }).cid;
  // The chance must be below 0.45. Then "m:bone" falls out as no item row, and old_bow, being tier
  // 3, gives way to the fitting hidden_blade. At 0.45 the pool is asked; it has no ring, so the
  // first type of the tier is taken.
  expect([drop(0.44, 0), drop(0.45, 0)]).toEqual(["hidden_blade", "blade"]);
});

test("who wears what, and what it is called", () => {
  const G = newGame({ catalogue: { items: ITEMS } });
  const { player } = G.state;
  const made = (cid: string, marks = {}) => ({ ...G.makeItem("sword", 1, { cid }), ...marks });
  expect(G.canEquip(made("blade"), player)).toEqual({ ok: true });
  expect(G.canEquip(made("fine_blade"), player)).toEqual({ ok: false, why: "Only Magic users" });
  expect(G.canEquip(made("old_bow"), player)).toEqual({ ok: false, why: "Requires level 50" });
  const names = [{ lvl: 5 }, { lvl: 13, demonforged: true, godforged: true }, { cid: "gone" }];
  // An unknown `cid` has no row, so the name falls back to that of the plain type, here the helmet
  // which the cap's row had set.
  expect(names.map((marks) => G.itemName(made("cap", marks)))).toEqual([
    "cap +4",
    "⚡ cap (Godforged)",
    "Wooden Helm",
  ]);
});

test("stats follow quality, level and forge marks", () => {
  const rows = [
    gear("a", 1, "sword", { st: { att: 138, crit: 0.01 } }),
    gear("b", 1, "sword", { st: { def: 297, ward: 0.02 } }),
    gear("c", 1, "sword", { st: { def: -130 } }),
  ];
  const G = newGame({ catalogue: { items: rows } });
  const stats = (cid: string, marks: object) =>
    G.itemStats({ uid: "i", type: "sword", tier: 1, q: 1, lvl: 1, cid, ...marks });
  const godforged = { lvl: 13, masterforged: true, demonforged: true, godforged: true };
  // Level 3 gives a factor of 1.2: 138 × 1.1 × 1.2 = 182.16, rounded to 182. Crit is a share, so
  // it takes quality but no level: 0.01 × 1.1.
  expect(stats("a", { q: 1.1, lvl: 3 })).toEqual({ att: 182, crit: 0.011 });
  expect(stats("b", { q: 1.7, ...godforged })).toEqual({ def: 2718, ward: 0.049 });
  // The exact value is -130 × 1.5 × 1.9 = -370.5, and the half goes up towards zero.
  expect(stats("c", { q: 1.5, lvl: 10 })).toEqual({ def: -370 });
});

test("clauses are cut where both sides make sense", () => {
  const G = newGame({ catalogue: {} });
  // A slash cuts only where both sides carry a value of their own; a slash inside a stat's name,
  // or after a bare word, stays.
  const cases: [string, string[]][] = [
    ["Summon Spell Start: +100%, +100%", ["Summon Spell Start: +100%", "+100%"]],
    ["A: +5% / B: +15%; C: +1%", ["A: +5%", "B: +15%", "C: +1%"]],
    ["Spiked Shield Collateral Chance / Damage: +9%", ["Spiked Shield Collateral Chance / Damage: +9%"]],
    ["A: 1 / b / C: 2", ["A: 1", "b / C: 2"]],
    [" ; ", []],
  ];
  for (const [text, clauses] of cases) expect(G.fxParts(text)).toEqual(clauses);
});

test("conditions ask for class, specialization and place", () => {
  const G = newGame();
  const { player } = G.state;
  player.classId = "k_templar";
  const holds = (condition: string, pvp = false) => G.fxCondOk(condition, player, { pvp });
  expect([holds(""), holds("50% chance"), holds("Class: Warden, PvE"), holds("Mage")]).toEqual([
    true,
    true,
    true,
    false,
  ]);
  expect([holds("Warden, PvE", true), holds("dual-wielding"), holds("temple")]).toEqual([false, false, true]);

  const blade = G.makeItem("dagger", 1);
  G.state.inventory.push(blade);
  player.equipped.offhand = blade.uid;
  expect(holds("dual-wielding")).toBe(true);
  // A record without `equipped` must answer false instead of throwing.
  Reflect.deleteProperty(player, "equipped");
  expect(holds("dual-wielding")).toBe(false);
});

test("worn gear grants its skills once", () => {
  const granting = (id: string, fx: string) => gear(id, 1, "ring", { fx });
  // Both rings name Bash in different case, which must count once. A name without a skill and a
  // follower's spell give the hero nothing, and Cinderbolt waits for the mage class.
  const rows = [
    granting("a", "+Skill: Bash; +Spell: Cinderbolt (Mage)"),
    granting("b", "+Skill: bash; +Skill: Nobody's; +Follower/Summon Spell: Aegis"),
  ];
  const G = newGame({ catalogue: { items: rows } });
  const wear = (slot: "acc1" | "acc2", cid: string) => {
    const item = G.makeItem("ring", 1, { cid });
    G.state.inventory.push(item);
    G.state.player.equipped = { ...G.state.player.equipped, [slot]: item.uid };
  };
  // This uid belongs to no item, and `wear` keeps it in place, so the lookup has to pass over it.
  G.state.player.equipped = { weapon: "gone" };
  wear("acc1", "a");
  wear("acc2", "b");
  expect(G.equippedSkills().map(({ id }) => id)).toEqual(["s_bash"]);
  G.state.player.classId = "mage";
  expect(G.equippedSkills().map(({ id }) => id)).toEqual(["s_bash", "s_fireball"]);
});

test("a new hero wears what his class can wear", () => {
  for (const hero of ["warrior", "mage", "thief"]) {
    for (const chance of [0, 0.35, 0.7, 0.99]) {
      const G = newGame({ hero, chance });
      const { player } = G.state;
      const worn = Object.values(player.equipped).flatMap((uid) => (uid ? [G.itemByUid(uid)] : []));
      // A worn uid whose item can't be found counts as a failure here too.
      expect(worn.filter((item) => !item?.cid || !G.canEquip(item, player).ok)).toEqual([]);
      const tools = hero === "mage" ? 4 : 3;
      expect([worn.length, player.learned.length, player.hp]).toEqual([5, tools, G.calcStats().maxHp]);
    }
  }
});

test("a beaten monster leaves what it carries", () => {
  const G = newGame({
    catalogue: {
      mats: { bone: { name: "Bone" }, silver: { name: "Silver", tier: 3 }, eye: { name: "Eye", x: 1 } },
      adorns: [{ id: "ca_ruby", name: "Ruby", tier: 4, rar: "Rare", st: { hp: 9 } }],
    },
  });
  G.MONSTERS.wolf.dr = ["m:eye", "m:gone", "u:hp_s", "a:ca_ruby"];
  const found = (rank: "normal" | "raid", tier: number, ...draws: number[]) => {
    // Once the listed draws run out, 0.99 makes every further chance fail.
    const random = vi.spyOn(Math, "random").mockImplementation(() => draws.shift() ?? 0.99);
    const rewards = { exp: 0, gold: 0, orns: 0, items: [], mats: {}, cons: {}, follower: null, adorns: {} };
    G.codexMatDrops({ mid: "wolf", tier }, rank, rewards.mats, rewards);
    random.mockReturnValue(0.5);
    return { ...rewards.mats, ...rewards.cons, ...rewards.adorns };
  };
  // Each hit takes three draws: chance, which one, how many. Tier 1 allows common materials up to
  // tier 2, so silver is out and eye, being rare, comes only from the wolf's own list.
  expect(found("normal", 1, 0.59, 0, 0.99, 0.34, 0.99, 0)).toEqual({ cm_eye: 2, cm_bone: 1 });
  // Each draw equals its limit, and a chance needs less than that.
  expect(found("normal", 1, 0.6, 0.35, 0.12, 0.05)).toEqual({});
  expect(found("raid", 2, 0.6, 0.34, 0.99, 0.99, 0.59, 0, 0.49, 0)).toEqual({
    cm_silver: 5,
    hp_s: 1,
    "ca_ruby:4": 1,
  });
});

test("only what a victory itself brings comes from the beaten monster's list", async () => {
  const { G, battle } = newFight({
    catalogue: { items: ITEMS },
    chance: 0.1,
    opts: { onWin: ({ items }) => items.push(G.makeItem("ring", 1)) },
    before: ({ MONSTERS }) => {
      MONSTERS.wolf.dr = ["hidden_blade"];
    },
  });
  const owned = G.state.inventory.length;
  const ended = battle.end(true);
  expect(new Set(G.state.inventory.slice(owned).map(({ cid }) => cid))).toEqual(new Set(["hidden_blade"]));
  // This runs before `ended` is awaited, so the wolf's list must have stopped holding by the time
  // `end` returns its promise.
  expect(G.makeItem("ring", 1).cid).toBe("blade");
  await ended;
});
