/*
 * Checks the data tables against each other in one new game: that ids lead somewhere, that the
 * base rows are complete, and that skills, prices, pictures and riddles keep their rules. The game
 * is built once, when the module loads, and the tests share it, so they must only read it. Most of
 * them collect the offending rows and expect an empty list, so that a failure names every culprit
 * at once and not just the first.
 */
import { expect, test } from "vitest";
import { newGame } from "../../tests/new-game";
import type { SkillDef } from "./skills";

const G = newGame({ catalogue: {} });
/**
 * Should an id stand in both tables, the row of `SKILLS` wins and the monsters' row goes
 * unchecked.
 */
const skills = { ...G.MSKILLS, ...G.SKILLS };

/**
 * Tallies rows by key; a row without a key counts under the empty string. Keys that no row has are
 * absent, not 0, which matters to the exact comparisons below.
 */
function count<T>(rows: T[], keyOf: (row: T) => string | undefined) {
  const totals: Record<string, number> = {};
  for (const row of rows) totals[keyOf(row) ?? ""] = (totals[keyOf(row) ?? ""] ?? 0) + 1;
  return totals;
}

test("every id that a row names exists", () => {
  // "radiant" and "acc" are accepted beside the keys of their tables, so rows may name them as
  // element and slot.
  const known = {
    element: [...Object.keys(G.ELEMENTS), "radiant"],
    status: Object.keys(G.STATUSES),
    stat: Object.keys(G.STAT_NAMES),
    monsterSkill: Object.keys(G.MSKILLS),
    summon: Object.keys(G.SUMMONS),
    species: Object.keys(G.MONSTERS),
    follower: Object.keys(G.FOLLOWERS),
    slot: [...Object.keys(G.SLOTS), "acc"],
  };
  const strangers: string[] = [];
  const check = (kind: keyof typeof known, owner: string, ids: (string | undefined)[]) => {
    // Missing and empty ids pass, so optional fields can be handed over as they are: a skill
    // without a summon gives `[undefined]` and adds nothing.
    for (const id of ids) if (id && !known[kind].includes(id)) strangers.push(`${owner}: ${kind} ${id}`);
  };
  for (const [id, skill] of Object.entries(skills)) {
    check("element", id, [skill.el]);
    check(
      "status",
      id,
      [...(skill.st ?? []), ...(skill.selfSt ?? [])].map(([status]) => status),
    );
    // Only the keys matter here, so it does no harm that `foe` overwrites a stat that `self` names
    // too. Spreading an undefined one adds nothing.
    check("stat", id, Object.keys({ ...skill.self, ...skill.foe }));
    check("summon", id, [skill.summon]);
  }
  for (const [id, { el, st = [] }] of Object.entries(G.SUMMONS)) {
    check("element", id, [el]);
    check(
      "status",
      id,
      st.map(([status]) => status),
    );
  }
  for (const row of Object.values(G.MONSTERS)) {
    // `weak`, `resist` and `immune` are spread without a fallback: a species needs all three as
    // lists, if only empty ones, or the test throws.
    check("element", row.id, [row.el, ...row.weak, ...row.resist, ...row.immune]);
    check("status", row.id, row.sImm);
    check("monsterSkill", row.id, row.sk);
  }
  for (const row of Object.values(G.FOLLOWERS)) check("element", row.id, [row.el]);
  check("element", "variants", [...Object.keys(G.VARIANT), ...Object.values(G.OPPOSITE)]);
  check(
    "element",
    "runes",
    Object.values(G.RUNES).map(({ el }) => el),
  );
  check("species", "chasms", Object.keys(G.HELL_CHASMS));
  // `FOLLOWER_FROM` leads from a species to a follower, so its keys and its values are checked
  // against different tables.
  check("species", "taming", Object.keys(G.FOLLOWER_FROM));
  check("follower", "taming", Object.values(G.FOLLOWER_FROM));
  check(
    "slot",
    "gear",
    Object.values(G.ITEM_TYPES).map(({ slot }) => slot),
  );
  expect(strangers).toEqual([]);
});

test("the tables are complete", () => {
  // Later modules add rows behind these.
  const place = (table: object, id: string) => Object.keys(table).indexOf(id) + 1;
  // `place` counts from 1 and gives 0 for a missing id. One comparison thus guards a whole
  // stretch: "shydra2" at 12 means that exactly eleven summons stand before it, and a row added,
  // removed or moved across it fails.
  expect(place(G.SKILLS, "s_b10b")).toBe(113);
  expect(place(G.SUMMONS, "shydra2")).toBe(12);
  expect(place(G.CONSUMABLES, "line_abyssal")).toBe(56);
  expect(place(G.MATS, "dragon_head")).toBe(17);
  expect(place(G.FOLLOWERS, "f_behemoth")).toBe(30);
  expect(place(G.MONSTERS, "tower_guardian")).toBe(60);
  // The slice keeps rows that were added behind the base ones out of the tally. The counts below
  // add up to these 83, so a new base skill changes both numbers.
  const monsterSkills = Object.values(G.MSKILLS).slice(0, 83);
  expect(count(monsterSkills, ({ type }) => type)).toEqual({
    mag: 43,
    phys: 12,
    buff: 11,
    debuff: 7,
    drain: 6,
    heal: 3,
    steal: 1,
  });
  const species = Object.values(G.MONSTERS).slice(0, 60);
  expect(count(species, ({ family }) => family)).toEqual({
    beast: 11,
    demon: 9,
    celestial: 8,
    undead: 7,
    humanoid: 7,
    dragon: 6,
    construct: 4,
    insect: 2,
    giant: 2,
    spirit: 2,
    cosmic: 2,
  });
  // A species with several marks counts once, under the first of titan, raid and boss; the empty
  // key holds the ordinary ones. 33 + 11 + 11 + 5 makes the 60 of the slice.
  expect(
    count(
      species,
      ({ boss, raid, titan }) => (titan && "titan") || (raid && "raid") || (boss && "boss") || "",
    ),
  ).toEqual({ "": 33, boss: 11, raid: 11, titan: 5 });
});

test("each creature fights in a way of its own", () => {
  const species = Object.values(G.MONSTERS).slice(0, 60);
  // Sorted on a copy, so that the shared table keeps its order and two species with the same
  // skills in another order still count as alike.
  const ways = species.map(({ sk }) => [...sk].sort().join(" "));
  // Reports a species without skills, and any whose set already occurred further up.
  expect(ways.filter((way, i) => !way || ways.indexOf(way) !== i)).toEqual([]);
  const used = new Set(species.flatMap(({ sk }) => sk));
  // The one `m_` skill that no base species may use. The comparison is exact: giving it to one of
  // them fails the test just as a second unused skill does.
  expect(Object.keys(G.MSKILLS).filter((id) => id.startsWith("m_") && !used.has(id))).toEqual([
    "m_hildread_sign",
  ]);
});

test("a skill has what its type needs", () => {
  // The checks go by truthiness, so a `pow` or `heal` of 0 counts as missing.
  const needs: Record<string, (skill: SkillDef) => unknown> = {
    phys: ({ pow, el }) => pow && el,
    mag: ({ pow, el }) => pow && el,
    drain: ({ pow, el }) => pow && el,
    steal: ({ pow, el }) => pow && el,
    heal: ({ heal }) => heal,
    ward: ({ ward, turns, absorb }) => ward && turns && absorb,
    buff: ({ self, selfSt }) => self || selfSt,
    debuff: ({ foe, st }) => foe || st,
    summon: ({ summon }) => summon,
    weapon_call: ({ weaponOnly }) => weaponOnly,
  };
  // A type without an entry in `needs` throws here, so a new skill type needs a row above first.
  expect(Object.entries(skills).filter(([, skill]) => !needs[skill.type](skill))).toEqual([]);
  // The default of -1 tells a missing `mp` from a free skill: 0 passes, undefined does not.
  expect(
    Object.entries(G.SKILLS).filter(([, { tier, mp = -1, desc }]) => !(tier && mp >= 0 && desc)),
  ).toEqual([]);
});

test("shops sell what has a price", () => {
  // A price of 0 counts as none; such a row passes only with `noShop`.
  const free = Object.entries(G.CONSUMABLES).filter(([, { price, noShop }]) => !price && !noShop);
  expect(free).toEqual([]);
});

test("things that share a picture differ in their tint", () => {
  // A consumable without a filter reads as "none", so two untinted ones with one picture collide.
  // The word "material" in front keeps the two tables from being compared with each other.
  const looks = [
    ...Object.entries(G.CONSUMABLES).map(
      ([id, { filter }]) => `${G.consumableIconSrc(id)} ${filter ?? "none"}`,
    ),
    ...Object.entries(G.MATS).map(([id, { filter }]) => `material ${G.matIconSrc(id)} ${filter}`),
  ];
  expect(looks.filter((look, i) => looks.indexOf(look) !== i)).toEqual([]);
});

test("a riddle stands once, and has room on a small phone", () => {
  expect(G.RIDDLES).toHaveLength(100);
  expect(new Set(G.RIDDLES.map(([question]) => question)).size).toBe(100);
  // The limits count UTF-16 units: 128 for the question, 112 for the right answer, 51 for each
  // wrong one. Only the question of a riddle that breaks one is listed.
  const tooLong = G.RIDDLES.flatMap(([question, right, wrong]) =>
    [question.length > 128, right.length > 112, wrong.some(({ length }) => length > 51)].includes(true)
      ? question
      : [],
  );
  expect(tooLong).toEqual([]);
});
