/*
 * Pins the numbers that monsterStats and its raid helpers give, along with the names and tints of
 * monsters. Most cases go through withSpecies, which puts a species without skills into a new game
 * and returns a function from a record to its stats. The expected values are rounded results of
 * the formulas, so a changed factor or a changed order of rounding shows up here.
 */
import { expect, test } from "vitest";
import { newGame } from "../../tests/new-game";
import type { MonsterDef } from "../data/monster-species";
import type { MonsterRecord } from "./monster-stats";

/** A game with a species of its own. */
function withSpecies(marks: Partial<MonsterDef> = {}) {
  const G = newGame();
  // The marks come last, so a test can override any field, even the empty skill list. Without
  // skills the leaning is neutral: 1.02 on att and 0.96 on mag.
  G.MONSTERS.test = { ...G.MONSTERS.rat, sk: [], ...marks };
  return (ent: MonsterRecord) => G.monsterStats({ mid: "test", ...ent });
}

test("a foe's numbers by level, tier and rank", () => {
  const plain = withSpecies();
  expect(plain({ level: 10, tier: 1 })).toMatchObject({
    hp: 125,
    maxHp: 125,
    ward: 62,
    maxWard: 62,
    att: 20,
    mag: 19,
    def: 9,
    res: 9,
    dex: 17,
    crit: 0.05,
    mp: 63,
    exp: 146,
    gold: 234,
    orns: 8,
  });
  expect(plain({ level: 10, rank: "berserk" })).toMatchObject({
    hp: 250,
    ward: 125,
    att: 28,
    mag: 26,
    exp: 438,
    gold: 585,
    orns: 20,
  });
  // No tier is given, so it follows from the level; def 171 is 4 + 100 * 3.5 * 0.7 * 0.68,
  // rounded, with the scalar of tier 5.
  expect(plain({ level: 100 })).toMatchObject({ hp: 800, att: 305, mag: 287, def: 171, dex: 177, mp: 495 });

  const boss = withSpecies({ boss: true });
  // 100 + 30 * 10 = 400 HP, of which a boss at level 10 has 0.6 + 0.4 * 10 / 25 = 0.76, that is
  // 304.
  expect(boss({ level: 10, rank: "boss" })).toMatchObject({
    hp: 304,
    ward: 228,
    exp: 1168,
    gold: 1404,
    orns: 48,
  });
  // 1300 * 1.25 = 1625, then 1.3 times that for the last floor: 2112.5, rounded up.
  expect(boss({ level: 40, rank: "dungeonBoss", final: true }).hp).toBe(2113);

  // Base HP, HP per level, scalar and defence factor; at level 100 the HP is 200 + 12 * 100 =
  // 1400.
  const measured = withSpecies({ hpf: [200, 12, 4, 0.9] });
  expect(measured({ level: 100 })).toMatchObject({ hp: 1400, def: 249 });
  expect(measured({ level: 100, rank: "boss" })).toMatchObject({ hp: 2240, ward: 1680 });
  expect(measured({ level: 100, rank: "dungeonBoss" }).hp).toBe(3360);
  expect(withSpecies({ hpf: [200, null] })({ level: 10 }).hp).toBe(275);
});

test("raids", () => {
  const G = newGame();
  const raid: MonsterRecord = { mid: "lucifer", type: "raid", level: 150, tier: 7 };
  const common = { hp: 3_000_000, ward: 750_000, att: 990, mag: 932, def: 504, dex: 332 };
  expect(G.monsterStats(raid)).toMatchObject(common);
  expect(G.monsterStats({ ...raid, kingdom: true })).toMatchObject({ hp: 6_000_000, att: 1109 });
  expect([0, 1.5, 11, 99].map(G.raidHp)).toEqual([150_000, 220_000, 20_000_000, 20_000_000]);
  // Wrapped because map also passes the index, which ornsFor would take as its factor.
  expect([1, 2, 3, 4, 5, 6, 7, 8].map((tier) => G.ornsFor(tier))).toEqual([
    8, 15, 29, 55, 104, 198, 376, 715,
  ]);
  const waits = [{ tier: 1 }, { level: 300 }, { tier: 3, kingdom: true }].map(G.raidLeaveCd);
  expect(waits).toEqual([900_000, 600_000, 3_600_000]);
});

test("a species leans to body or mind by the skills that heroes know too", () => {
  const lean = (...sk: string[]) => withSpecies({ sk })({ level: 100 });
  expect(lean("s_bash", "s_rend", "s_shock")).toMatchObject({ att: 314, mag: 275 });
  // m_bite has no say, as heroes don't know it. Mind above body also raises the MP: 15 + 100 * 6 *
  // 1.5 = 915.
  expect(lean("s_shock", "s_stone", "m_bite")).toMatchObject({ att: 275, mag: 281, mp: 915 });
  expect(lean("m_bite", "m_slash")).toMatchObject({ att: 305 });
});

test("a variant replaces weakness and resistance, not immunities; an unknown species has none", () => {
  const plain = withSpecies({
    el: "dark",
    weak: ["holy"],
    resist: ["dark"],
    immune: ["water"],
    sImm: ["burn"],
  });
  expect(plain({})).toMatchObject({ element: "dark", weak: ["holy"], resist: ["dark"] });
  // Holy comes from the table of opposites here, and only happens to equal the species' own
  // weakness.
  expect(plain({ variant: "arcane", element: "arcane" })).toMatchObject({
    element: "arcane",
    weak: ["holy"],
    resist: ["arcane"],
    immune: ["water"],
    statusImmune: ["burn"],
  });
  // Every plain object inherits a "constructor", so a lookup that looked beyond own keys would
  // find something under this name.
  const unknown = newGame().monsterStats({ mid: "constructor", level: 10, variant: "constructor" });
  expect(unknown).toMatchObject({ hp: 125, skills: [], weak: [], statusImmune: [] });
});

test("names and tints of monsters", () => {
  const G = newGame();
  const looks = (ent: MonsterRecord) => [G.monsterName(ent), G.variantFilter(ent)];
  const risen = "drop-shadow(0 0 3px #ffe08a) drop-shadow(0 0 11px #ffb02e)";
  const frost = "sepia(1) saturate(3) hue-rotate(160deg)";
  expect(looks({ mid: "rat", rank: "risen" })).toEqual(["Risen Sewer Gnawer", risen]);
  expect(looks({ mid: "wolf", variant: "water" })).toEqual(["Frost Greymaw", frost]);
  expect(looks({ mid: "wolf", variant: "water", rank: "risen" })).toEqual([
    "Risen Frost Greymaw",
    `${frost} ${risen}`,
  ]);
  expect(looks({ mid: "dragon", variant: "dragon" })).toEqual(["Blazewyrm", "none"]);
  expect(looks({ mid: "gone" })).toEqual(["gone", "none"]);
});
