// The lists that people write, and what each of their columns holds. README.md tells how to write them.

import * as v from "valibot";
import { PASSIVE_WORDS } from "../src/traits/class-passives";
import { MONSTER_WORDS } from "../src/traits/monster-passives";
import {
  byRank,
  type Column,
  decimal,
  each,
  effects,
  inOrder,
  key,
  known,
  list,
  maybe,
  nothing,
  oneOf,
  pairs,
  percent,
  perks,
  saying,
  sayings,
  text,
  tier,
  whole,
} from "./columns";
import { ARCHETYPES } from "./rules/archetypes";
import { MOST_RANKS } from "./rules/ranks";
import {
  BOOSTS,
  ELEMENTS,
  FAMILIES,
  FOLLOWER_RARITIES,
  GEAR_TYPES,
  HARMFUL,
  HELPFUL,
  MONSTER_RARITIES,
  PATHS,
  POINTS,
  PROOFS,
  RARITIES,
  SHARES,
  STEPPED,
  TOOLS,
  WEARERS,
} from "./words";

/**
 * The same bound as `name` in rows.ts, which refuses a row whose name is longer; change both
 * together.
 */
const name = text(32);
const element = oneOf(ELEMENTS);
const wearer = oneOf(WEARERS);
/**
 * Shared by the statuses, by a spell's Ward and by the passive `wardStart`: a wider range here
 * widens all of them.
 */
const turns = whole(1, 12);
/**
 * What a spell does to `self` and `foe`, and what a consumable `raises`, goes by this one range,
 * three steps up or down.
 */
const steps = pairs(each(STEPPED, whole(-3, 3)));
/**
 * Points may be negative, since a gem can pay for one stat with another: plan.test.ts expects one
 * with att 90 and mag -150. Shares are read by `percent` instead, and come out as fractions such
 * as 0.03.
 */
const stats = pairs({ ...each(POINTS, whole(-300, 450)), ...each(SHARES, percent) });
/**
 * Takes its words from the keys of the rules, so an archetype added there can be written in the
 * lists at once.
 */
const archetype = oneOf(Object.keys(ARCHETYPES));
/**
 * May be empty, unlike a list made by `some` below.
 */
const proofs = list(oneOf(PROOFS));
/** At least one. */
const some = <C extends Column>(item: C) => v.pipe(list(item), v.nonEmpty("is empty"));
/**
 * The comma parts the entries within one value: "burn:5,poison:10" is two chances. Monsters and
 * classes both use it for `causes`.
 */
const chances = list(inOrder("burn:5", [oneOf(HARMFUL), decimal(1, 100)], ":"), ",");
/**
 * Stat, step and chance, in the order of the tuple in rows.ts: "def:-1:12" is one step of def
 * down, with a chance of 12. Here "all" may stand in place of a single stat, which `steps` does
 * not allow.
 */
const steppedByChance = list(
  inOrder("def:-1:12", [oneOf([...STEPPED, "all"]), whole(-3, 3), decimal(1, 100)], ":"),
  ",",
);

/** A spell, and the level at which it is taught where it is not the usual one: "hack@100". */
const taught = (spells: string) =>
  v.pipe(
    v.string(),
    v.transform((word) => (word.includes("@") ? word : `${word}@0`)),
    inOrder("hack@100", [known(spells), whole(0, 250)], "@"),
  );

/**
 * Goes below zero and takes fractions because a class profile needs both, as in "33.1 -20 15 20 -5
 * -25 5".
 */
const share = decimal(-100, 300);
/**
 * The words after the spread replace a plain share of the same name, so the spread must stay
 * first. Otherwise `wardStart` would be held to -100 to 300 instead of 1 to 12 turns, and `mRush`
 * would lose its limit of 10.
 */
const passives = pairs({
  ...each(PASSIVE_WORDS, share),
  wardStart: turns,
  mRush: decimal(0, 10),
  feather: oneOf(["hp", "mp"]),
  causes: chances,
  gives: steppedByChance,
  debuff: steppedByChance,
  el: list(inOrder("dark:50", [element, share], ":"), ","),
});

/**
 * The name of a list is also its file or folder under catalogue/lines, and the order of its
 * columns is the order of the cells in a line: `parsed` pairs them by index, so swapping two
 * columns here misreads the lines already written. What `known` names must be a set that
 * `readLists` fills: a list, or "carriers", "ranks" or "skills". In `pieces` a blank parts two
 * entries only after "=" and a word, so "Gnawed Greaves=legs Kris=dagger" is two pieces and the
 * blank within the first name stays.
 */
export const LISTS = {
  monsters: {
    key,
    name,
    family: oneOf(FAMILIES),
    element,
    tiers: inOrder("1-3", [tier, tier], "-"),
    build: saying({
      ...each(["swarm", "skirmisher", "soldier", "brute", "shell", "caster"], nothing),
      boss: maybe(oneOf(["shell"])),
      ...each(["raid", "event"], decimal(0.8, 1.5)),
    }),
    rarity: oneOf(MONSTER_RARITIES),
    skills: list(known("spells")),
    passives: pairs({
      ...each(MONSTER_WORDS, decimal(1, 100)),
      causes: chances,
      proof: list(oneOf(HARMFUL), ","),
      looks: oneOf(["mammon", "asmodeus"]),
    }),
    drops: list(
      saying({ m: known("materials"), u: known("consumables"), t: oneOf(TOOLS), a: known("gems") }, ":"),
    ),
    sight: text(110, 8),
  },
  followers: {
    key,
    name,
    tiers: some(tier),
    rarity: oneOf(FOLLOWER_RARITIES),
    roles: some(oneOf(["biter", "caster", "herald", "hexer", "mender", "guardian"])),
    skills: list(known("spells")),
    looks: maybe(
      oneOf([
        "wolf",
        "thrall",
        "lumen",
        "dragon",
        "golem",
        "harpy",
        "cultist",
        "worm",
        "wraith",
        "ogre",
        "goblin",
      ]),
    ),
    comes: oneOf(["wild", "event"]),
    bond: perks,
    sight: maybe(text(110, 8)),
  },
  spells: {
    key,
    name,
    form: saying(
      each(
        ["phys", "mag", "buff", "debuff", "heal", "ward", "summon"],
        list(oneOf([...ELEMENTS, "all", "2x", "3x", "4x", "slow", "charged", "trained", "wild", "ending"])),
      ),
    ),
    effects: byRank(
      sayings({
        ...each(HARMFUL, inOrder("burn 20% 2", [percent, turns])),
        ...each(HELPFUL, turns),
        takes: inOrder("takes berserk 3", [oneOf(HARMFUL), turns]),
        ...each(["self", "foe"], steps),
        heal: percent,
        cleanse: nothing,
        ward: inOrder("ward 30% 4 60%", [percent, turns, percent]),
        mends: percent,
        wardGain: percent,
        pact: saying({ blood: percent, life: nothing, rhada: maybe(percent), sacrifice: nothing }),
        calls: known("monsters"),
        creature: pairs({
          ...each(["sturdy", "frail", "offWeight"], decimal(0.5, 2)),
          wardRegen: percent,
          proof: list(oneOf(HARMFUL), ","),
        }),
        uncalled: nothing,
        cast: whole(2, 5),
        pow: decimal(0.1, 10),
        mp: whole(0, 200),
        conjures: text(24),
      }),
    ),
    tiers: v.pipe(some(tier), v.maxLength(MOST_RANKS, `are more than the ${MOST_RANKS} ranks of a spell`)),
    desc: byRank(text(90, 5)),
  },
  houses: {
    key,
    name: text(24),
    wearer,
    archetype,
    element: maybe(element),
    pieces: list(inOrder("Kris=dagger", [text(24), oneOf(GEAR_TYPES)], "="), /(?<==\w+)\s+/),
  },
  trophies: {
    key,
    name: text(24),
    carrier: known("monsters"),
    wearer,
    archetype,
    element: maybe(element),
    price: oneOf([...POINTS, "ward"]),
    proofs,
    pieces: list(inOrder("Gnawed Greaves=legs", [text(28), oneOf(GEAR_TYPES)], "="), /(?<==\w+)\s+/),
  },
  treasures: {
    key,
    name,
    type: oneOf(GEAR_TYPES),
    wearer,
    rarity: oneOf(RARITIES),
    archetype,
    element: maybe(element),
    effects,
    proofs,
    /** A monster; the spires' workshop makes its own. */
    carrier: maybe(known("carriers")),
  },
  classes: {
    key,
    name,
    path: oneOf(PATHS),
    tier,
    wears: list(wearer),
    skills: list(taught("spells")),
    passives,
    profile: maybe(inOrder("33.1 -20 15 20 -5 -25 5", [share, share, share, share, share, share, share])),
    slots: maybe(whole(2, 22)),
    after: list(known("classes")),
    desc: text(311, 40),
  },
  materials: {
    key,
    name,
    tier,
    smith: list(inOrder("3:weapon", [tier, oneOf(["all", "weapon", "armor", "cloth", "jewel"])], ":")),
    rare: maybe(oneOf(["rare"])),
  },
  gems: {
    key,
    name,
    tier,
    rarity: oneOf(RARITIES),
    stats,
    effects,
    fits: oneOf(["any", "celestial"]),
  },
  consumables: {
    key,
    name,
    tier,
    rarity: oneOf(RARITIES),
    does: sayings({
      ...each(["hp", "mana"], whole(50, 5000)),
      refills: percent,
      cures: list(oneOf([...HARMFUL, "debuffs"])),
      raises: steps,
      takes: inOrder("takes poison 4", [oneOf(HARMFUL), turns]),
      boosts: pairs(each(BOOSTS, percent)),
      hours: whole(1, 48),
      teaches: known("ranks"),
      calls: oneOf(["raid", "boss", "follower"]),
    }),
    sold: oneOf(["shop", "found"]),
  },
  specializations: {
    key,
    name,
    tier: v.pipe(tier, v.picklist([3, 5, 7, 8, 9], "is no tier of a calling; allowed: 3, 5, 7, 8, 9")),
    stats: pairs({ ...each(POINTS, percent), slots: whole(1, 9) }),
    skills: list(taught("ranks")),
    abilities: list(inOrder("Name: what it does", [text(28), text(120)], ":"), ";"),
    desc: text(120, 10),
  },
  buildings: { key, name, use: maybe(oneOf(["buildable"])), desc: text(200, 10) },
  dungeons: { key, name, desc: text(200, 10) },
} satisfies Record<string, Record<string, Column>>;

/**
 * A new entry in LISTS joins this union by itself, but `readLists` then also reads its file, and
 * fails if there is none.
 */
export type ListName = keyof typeof LISTS;
/**
 * Rests on `satisfies` above: a plain annotation as a record would widen the columns, and `Line`
 * could no longer tell their values apart.
 */
type Columns<Name extends ListName> = (typeof LISTS)[Name];

/** A line as the rules take it, and where it stands. */
export type Line<Name extends ListName> = Place & {
  /**
   * Takes from each column the type that its schema puts out. This holds only once `settle` has
   * passed, since `parsed` returns a bare place for a line with the wrong number of cells.
   */
  [Word in keyof Columns<Name>]: Columns<Name>[Word] extends Column<infer Value> ? Value : never;
};
/**
 * Stays on a line after its cells are parsed, so that `rowsOf` can still tell where a row came
 * from when its form or name is wrong.
 */
export interface Place {
  /**
   * File and line, such as "catalogue/lines/gems.txt:12". It also serves as the identity of a
   * line: `rowsOf` lets rows of the same `at` share a name, but reports one that comes from
   * another.
   */
  at: string;
  /** The number before the file's name: the tier of what stands in it. */
  sphere: number;
}
