/*
 * Holds the rows of the catalogue against the running game: their ids, words, tiers, effects,
 * drops, texts and translations. One game is made when the module loads, and the tests read its
 * CODEX tables and the effect clauses cut from them. Many tests gather the names of whatever
 * breaks a rule and expect an empty list, so that a failure names the culprits. Files are read by
 * relative paths, so the tests must start from the root of the project.
 */
import { readdirSync, readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { keysOf } from "../src/basics/own-rows";
import { GEAR_SKILLS } from "../src/catalogue/gear-skills";
import { fetchPhrases } from "../src/lang/dictionaries";
import { readEffect } from "../src/traits/effect-text";
import { EFFECTS, ELEMENT_EFFECTS, GIFTS } from "../src/traits/gear-effects";
import { MONSTER_WORDS } from "../src/traits/monster-passives";
import { newGame } from "../tests/new-game";
import { asText, buildSections } from "./build";
import {
  BOOSTS,
  ELEMENTS,
  GEAR_TYPES,
  HARMFUL,
  HELPFUL,
  POINTS,
  PROOFS,
  RARITIES,
  SHARES,
  TOOLS,
} from "./words";

const G = newGame();
const { spells, classes, specs, monsters, items, adorns = [], mats } = G.CODEX;
const TIERS = Array.from({ length: 10 }, (_, i) => i + 1);

/**
 * Gives each entry that has an equal one before it: a, b, a gives a. An entry that stands there
 * once is left out.
 */
const twice = (list: unknown[]) => list.filter((entry, i) => list.indexOf(entry) !== i);

test("the committed rows are what the lines give", () => {
  // Compares the whole text, so a row file that differs only in its blanks is stale too.
  const stale = Object.entries(buildSections()).filter(
    ([name, section]) => readFileSync(`catalogue/rows/${name}.json`, "utf8") !== asText(section),
  );
  expect(stale.map(([name]) => name)).toEqual([]); // else: npm run catalogue
});

test("ids and names are unique", () => {
  // Looks at one section at a time: a spell and an item may share a name, two spells may not.
  for (const section of [spells, classes, monsters, items]) {
    expect(twice(section.map(({ id }) => id))).toEqual([]);
    expect(twice(section.map(({ name }) => name))).toEqual([]);
  }
  // The Menagerie offers one follower of a name.
  const followers = Object.values(G.FOLLOWERS).filter(({ alias }) => !alias);
  expect(twice(followers.map(({ name }) => name))).toEqual([]);
  // Gear grants skills by their name, so those of the catalogue must not hide others.
  const known = Object.entries(G.SKILLS).map(([id, { name }]) => ({ id, name: name.toLowerCase() }));
  const names = twice(known.map(({ name }) => name));
  // Names are compared in small letters. A clash is told only if one of the skills has an id with
  // x_, as the spells of the catalogue have.
  expect(known.filter(({ id, name }) => id.startsWith("x_") && names.includes(name))).toEqual([]);
});

test("the words of the lines are those of the game", () => {
  // The order counts here as well; the lists of statuses below are sorted first.
  expect(ELEMENTS).toEqual(Object.keys(G.ELEMENTS));
  const harmful = Object.keys(G.STATUSES).filter((id) => G.STATUSES[id].neg);
  // Sorts a copy, because sort would rearrange the shared list itself.
  expect([...HARMFUL].sort()).toEqual(harmful.sort());
  // Proofs may use other words for a status, so they are brought to its id first. There must be
  // one for each harmful status but wardbreak.
  expect(PROOFS.map((word) => G.normStatus(word)).sort()).toEqual(
    harmful.filter((id) => id !== "wardbreak").sort(),
  );
  // Asks in one direction only: each word must exist in the game, which may well have more of
  // them.
  const unknown = [
    ...HELPFUL.filter((word) => !G.STATUSES[word]),
    ...GEAR_TYPES.filter((word) => !G.ITEM_TYPES[word]),
    ...BOOSTS.filter((word) => !G.BOOST_NAME[word]),
    ...RARITIES.filter((word) => !G.RARITY[word]),
    ...TOOLS.filter((word) => !G.CONSUMABLES[word]),
    ...[...POINTS, ...SHARES].filter((word) => !G.STAT_NAMES[word]),
  ];
  expect(unknown).toEqual([]);
});

test("every class stands one tier above those that lead to it", () => {
  // An id that is no class counts as tier 0, so a class of tier 2 that asks for it is astray.
  const tierOf = (id: string) => classes.find((row) => row.id === id)?.tier ?? 0;
  // A celestial class stands beside those that lead to it: one of tier 10 asks for tier 10, where
  // an ordinary one asks for tier 9. A class that asks for none passes.
  const astray = classes.filter(
    ({ tier, celestial, req = [] }) => !req.every((id) => tierOf(id) === (celestial ? tier : tier - 1)),
  );
  expect(astray.map(({ id }) => id)).toEqual([]);
});

/**
 * The single effects of all gear and gems, shared by the next two tests.
 */
const clauses = [...items, ...adorns].flatMap(({ fx }) => G.fxParts(fx));

test("every effect is in force, and every painted creature exists", () => {
  // A clause must be both readable and active in the game; either one alone is not enough.
  expect(clauses.filter((clause) => !readEffect(clause) || !G.itemFxActive(clause))).toEqual([]);
  const painted = readdirSync("public/assets/monsters").filter((file) => file.startsWith("cm_"));
  const sprites = G.CODEX_MONSTERS.map(({ sprite }) => `${sprite}.png`);
  expect(painted.filter((file) => !sprites.includes(file))).toEqual([]);
});

test("whatever gear and monsters can do, somebody meets it", () => {
  const effects = clauses.map((clause) => readEffect(clause)!);
  // An effect is known by the skill it grants or else by its field. A clause that cannot be read
  // would throw here, since the mark after readEffect checks nothing at run time.
  const met = effects.map((effect) => ("skill" in effect ? effect.skill : effect.field));
  const known = [
    ...EFFECTS.map(([field]) => field),
    ...keysOf(ELEMENT_EFFECTS),
    ...keysOf(GIFTS),
    ...Object.values(GEAR_SKILLS).map(({ name }) => name),
  ];
  expect(known.filter((what) => !met.includes(what))).toEqual([]);
  expect(MONSTER_WORDS.filter((word) => !monsters.some(({ apx }) => apx?.[word]))).toEqual([]);
});

test("every tier has what the world asks of it", () => {
  const missing: string[] = [];
  // Whatever counts as false is missing, so a length of 0 can be handed over as it is.
  const need = (what: string, there: unknown) => there || missing.push(what);
  for (const tier of TIERS) {
    // Both ends belong to the range: a monster with tiers 3 and 5 is there in 3, 4 and 5.
    const at = (cat: string) =>
      monsters.filter((row) => row.cat === cat && row.tiers[0] <= tier && tier <= row.tiers[1]);
    for (const el of ["water", "lightning", "dark"]) {
      need(
        `tier ${tier}: ${el} monster`,
        at("monster").some((row) => row.el === el),
      );
    }
    for (const el of ["fire", "water", "lightning", "earthen", "dark"]) {
      need(
        `tier ${tier}: ${el} raid`,
        at("raid").some((row) => row.el === el),
      );
    }
    need(`tier ${tier}: boss`, at("boss").length);
    // From here on a raid must begin in the very tier; one with tiers 3 to 5 serves tier 3 but not
    // tier 4.
    if (tier >= 3) {
      need(
        `tier ${tier}: raid of the Orders`,
        at("raid").some((row) => row.tiers[0] === tier),
      );
    }
    for (const type of "sword axe mace dagger bow staff helmet armor legs shield focus ring amulet".split(
      " ",
    )) {
      need(`tier ${tier}: ${type}`, G.itemPool(tier, type).length);
    }
  }
  // One list for all that monsters drop: gear by its bare id, materials after m: and tools after
  // u:.
  const carried = monsters.flatMap(({ dr = [] }) => dr);
  // Only pieces marked ex need a monster that drops them, and celestial ones are let off.
  for (const { name, id, ex, cel } of items) need(`${name}: a carrier`, !ex || cel || carried.includes(id));
  for (const key of new Set(items.flatMap(({ mat = [] }) => mat))) {
    need(`${key}: a carrier`, !mats[key].x || carried.includes(`m:${key}`));
  }
  for (const tool of TOOLS) need(`${tool}: a carrier`, carried.includes(`u:${tool}`));
  for (const { id, summon } of spells) need(`${id}: skills`, !summon || G.SUMMONS[summon].sk?.length);
  expect(missing).toEqual([]);
});

const JEWELS = ["ring", "amulet"];

test.each(GEAR_TYPES.filter((type) => !JEWELS.includes(type)))(
  "the %s grows from sphere to sphere",
  (type) => {
    const medians = TIERS.map((tier) => {
      // A piece is worth the highest of its four stats, so a sword and a staff can be measured
      // alike.
      const worths = items
        .filter((row) => row.tier === tier && row.ty === type)
        .map(({ st: { att = 0, mag = 0, def = 0, res = 0 } }) => Math.max(att, mag, def, res))
        .sort((a, b) => a - b);
      // With an even number this is the upper of the middle two: 10, 20, 30, 40 gives 30.
      return worths[Math.floor(worths.length / 2)];
    });
    // Equal neighbours pass; only a fall from one tier to the next fails. Index 8 below is tier 9.
    expect(medians).toEqual(medians.toSorted((a, b) => a - b));
    expect(medians[8]).toBeGreaterThanOrEqual(200);
    expect(medians[9]).toBeGreaterThanOrEqual(230);
  },
);

test("a treasure is a rare find: its carrier has ordinary pieces too", () => {
  const gearOf = ({ dr = [] }: (typeof monsters)[number]) => items.filter(({ id }) => dr.includes(id));
  const carriers = monsters.filter((row) => gearOf(row).some(({ ex }) => ex));
  // Keeps the next check from passing merely because no carriers were found.
  expect(carriers.length).toBeGreaterThan(20);
  expect(carriers.filter((row) => gearOf(row).filter(({ ex }) => !ex).length < 4)).toEqual([]);
});

test("texts keep to their length, and tell the truth", () => {
  const names = [...spells, ...classes, ...monsters, ...items].map(({ name }) => name);
  const long = [
    ...names.filter((name) => name.length > 32),
    ...spells.filter(({ desc = "" }) => !desc || desc.length > 90).map(({ id }) => id),
    ...classes.filter(({ desc = "" }) => desc.length < 40 || desc.length > 311).map(({ id }) => id),
  ];
  expect(long).toEqual([]);
  // A celestial class names two skills or more that it teaches.
  const bare = (name: string) => name.replace(/ [IV]+$/, "").replace(/^\w+: /, "");
  // A skill is sought without its rank and without a first word that ends in a colon, so Tremor
  // III counts when the text says Tremor.
  const silent = classes.filter(
    ({ celestial, skills, desc = "" }) =>
      celestial && skills.filter((id) => desc.includes(bare(G.SKILLS[id].name))).length < 2,
  );
  expect(silent.map(({ id }) => id)).toEqual([]);
});

test("spells, classes and callings are told in every language", async () => {
  // Must be awaited before G.tr is asked for Russian below.
  await fetchPhrases("ru"); // a phrase has all translations or none
  const texts = [...spells, ...classes, ...(specs ?? [])].flatMap((row) => {
    // Only some rows have abilities and raw passive texts; the others add just their description.
    const { ab = [], px = { raw: [] } } = "ab" in row ? row : {};
    return [row.desc ?? "", ...ab.flatMap(({ n, d }) => [`${n}:`, d]), ...px.raw];
  });
  // A text counts as translated once a Cyrillic letter is in the answer.
  expect(texts.filter((text) => !/[а-я]/i.test(G.tr(text, "ru")))).toEqual([]);
  // Phrases may hold # for a number, sign included: +5% for 3 turns is also said as #% for #
  // turns.
  const said = texts.flatMap((text) => [text, text.replace(/[+-]?\d+/g, "#")]);
  // The other way round: a phrase in these files that no row says any more is told as well.
  const unsaid = ["class-tales", "spell-tales", "specializations"].flatMap((file) => {
    const phrases = JSON.parse(readFileSync(`catalogue/${file}.phrases.json`, "utf8"));
    return Object.keys(phrases).filter((phrase) => !said.includes(phrase));
  });
  expect(unsaid).toEqual([]);
});
