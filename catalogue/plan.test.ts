/*
 * Builds the catalogue once and holds it against the plan, with one test for each planned section.
 * A second test looks for single rows, many of them by their numbers and effects instead of their
 * ids, so that such a row may change its name but not what it does.
 */
import { expect, test } from "vitest";
import { buildSections } from "./build";
import { open, PLANNED } from "./plan";

/**
 * Runs while the module loads, so an error in the build fails the whole file and not a single
 * test.
 */
const sections = buildSections();

test.each(PLANNED)("%s stand as planned", (name) => {
  // Compared with an empty list so that a failure prints what is off, such as "rows: all 8/9".
  expect(open(name, sections)).toEqual([]);
});

const byId = (rows: { id: string }[], id: string) => rows.find((row) => row.id === id);

test("rows that other rules tell of", () => {
  const { adorns, classes, cons, items, specs } = sections;
  const effects = cons.map(({ id, name, ...effect }) => effect);
  const ALL = { att: 1, mag: 1, def: 1, res: 1, dex: 1 };
  for (const effect of [
    { tier: 1, mpN: 100 },
    { tier: 3, rar: "Legendary", hrs: 48, boost: { dungeon: 1, orns: 1, gold: 1, exp: 1, luck: 1 } },
    { tier: 5, rar: "Legendary", hrs: 1, boost: { smith: -0.2 } },
    { tier: 5, buff: ALL, selfSt: ["poison", "rot", "toxic"].map((id) => [id, 1, id === "poison" ? 4 : 3]) },
    { tier: 7, hpP: 0.5, mpP: 0.5, cures: ["debuffs"] },
    { cures: ["asleep"], buff: { dex: 1 } },
  ])
    expect(effects).toContainEqual(expect.objectContaining(effect));
  // Compared whole: a gem with one stat more than written here does not match.
  const gems = adorns.map(({ st }) => st);
  expect(gems).toContainEqual({ att: 90, def: -60, mag: -150, res: -60, hp: -150, mp: 125 });
  expect(gems).toContainEqual({ att: 4, def: 4, ward: 0.01 });
  expect(gems).toContainEqual({ ward: 0.03 });

  expect(items).toContainEqual(
    expect.objectContaining({
      tier: 6,
      rar: "Famed",
      ty: "armor",
      fam: "warrior",
      st: { def: 130, res: 40, ward: 0.02 },
      ad: 4,
      fx: "+Follower/Summon Spell: Blessed Bulwark",
      imm: ["cursed"],
      ex: 1,
      mat: ["platinum", "silver", "silk"],
    }),
  );
  const lost = { st: { att: 44, def: -130, res: -60, dex: 20 }, ad: 4, imm: ["cursed"], ex: 1 };
  expect(items).toContainEqual(
    expect.objectContaining({ tier: 7, rar: "Famed", ty: "helmet", fam: "thief", ...lost }),
  );

  const levels = (id: string) => Object.values(classes.find((row) => row.id === id)!.skLv!);
  expect(levels("k_archmage").filter((level) => level === 20)).toHaveLength(2);
  expect(levels("k_templar").filter((level) => level === 100)).toHaveLength(1);
  expect(byId(classes, "k_beowulf_hydrus")).toMatchObject({ skills: ["x_verse_iv", "x_magic_strikes_ii"] });
  expect(byId(specs, "sp_cataphract")).toMatchObject({ level: 175, cost: 100_000, stats: { hp: 0.1 } });
  // The plan counts 58 spells because it counts a shared one for each calling; 52 of them are
  // different.
  expect(new Set(specs.flatMap(({ skills }) => skills)).size).toBe(52);
});
