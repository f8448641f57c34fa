// The whole catalogue in numbers, and the ids that the game's own rules name: what no change of a line may lose.

import { keysOf } from "../src/basics/own-rows";
import { FLYERS } from "../src/figures/sprite-tables";
import type { Sections } from "./build";
import { GEAR_TYPES } from "./words";

/**
 * Labels are keys and therefore strings: tier 3 is counted under "3".
 */
type Counts = Record<string, number>;
type Section = keyof Sections;
/**
 * The type of one row, taken from the array of its section, so that `marks` below sees the fields
 * of its own rows.
 */
type Row<Name extends Section> = Sections[Name] extends (infer Kind)[] ? Kind : never;

interface Plan<Kind> {
  rows: number;
  /** What a row counts for, by heading. */
  marks?(row: Kind): Record<string, string | number | string[] | undefined>;
  /**
   * Each count named here must be met exactly. A heading or label that is not named is counted but
   * never told, as "boss from tier" is.
   */
  wanted?: Record<string, Counts>;
  /**
   * Ids that must exist, whatever the counts say: one row swapped for another keeps the numbers
   * and still loses an id.
   */
  ids?: string[];
}

/** By tier, from the first. */
const tiers = (...counts: number[]): Counts => Object.fromEntries(counts.map((count, i) => [i + 1, count]));
/**
 * Splits at any run of blanks, so the keys may be written over several lines.
 */
const ids = (prefix: string, keys: string) =>
  keys
    .trim()
    .split(/\s+/)
    .map((key) => prefix + key);
/**
 * Every sprite in FLYERS with this prefix asks for a row: "cm_x_crow" becomes "x_crow". A sprite
 * added there therefore needs its row here, or an exception like those of the followers.
 */
const flyers = (prefix: string, id: string) =>
  FLYERS.filter((sprite) => sprite.startsWith(prefix)).map((sprite) => sprite.replace(prefix, id));

/**
 * Matched to GEAR_TYPES by position, so a type added or moved there needs the same change here.
 * The sum is 232 for a tier; ten tiers less one ring make the 2319 rows of the items.
 */
const OF_A_TYPE = [14, 10, 10, 12, 10, 14, 26, 26, 24, 18, 16, 26, 26];
const GEAR: Counts = Object.fromEntries(GEAR_TYPES.map((type, i) => [type, OF_A_TYPE[i]]));

/**
 * Where each row has exactly one label under a heading, the counts must add up to `rows`: the
 * kinds of monsters are 540 + 165 + 70 + 30 = 805. Mats are left out; their rows have no id, and
 * `open` reads one from each row.
 */
const PLAN: { [Name in Exclude<Section, "mats">]: Plan<Row<Name>> } = {
  monsters: {
    rows: 805,
    // An event counts as "event" whatever its category, but the second heading goes by category
    // alone. As the tiers of "monster" also add up to 540, no event may have that category.
    // `tiers` is the row's own field here, not the helper above.
    marks: ({ cat, ev, tiers }) => ({ kind: ev ? "event" : cat, [`${cat} from tier`]: tiers[0] }),
    wanted: {
      kind: { monster: 540, boss: 165, raid: 70, event: 30 },
      "monster from tier": tiers(70, 62, 51, 51, 51, 51, 51, 51, 51, 51),
    },
    ids: [
      ...flyers("cm_x_", "x_"),
      ...ids(
        "x_",
        `anubis asmodeus bone_mammoth buggane colossus disciple_of_destructive_quakes disciple_of_magmic_forces
        fey_dragon golem hydra kheper mammon mighty_griffin onryo timber_the_beaver tower_guardian troll
        very_scary_skeleton walking_dead wolf crow chimera basilisk reaper`,
      ),
    ],
  },
  fols: {
    rows: 279,
    // A follower counts once for each thing it does, so those counts add up to 755 for 279 rows,
    // while the other headings add up to 279.
    marks: ({ tier, rar, ev, mid, r }) => ({
      tier,
      rarity: rar,
      comes: ev ? "event" : "wild",
      is: mid ? "monster" : "own",
      does: Object.keys(r),
    }),
    wanted: {
      tier: tiers(4, 7, 15, 18, 24, 31, 32, 35, 27, 86),
      rarity: { Common: 14, Uncommon: 17, Rare: 40, Storied: 28, Steward: 100, Cryptid: 80 },
      comes: { event: 138, wild: 141 },
      is: { monster: 182, own: 97 },
      does: { att: 126, spell: 261, buff: 150, debuff: 84, heal: 45, prot: 89 },
    },
    ids: [
      ...flyers("f_", "f_").filter((id) => !["f_eye", "f_specdrake", "f_ashenphoenix"].includes(id)),
      ...ids(
        "f_",
        `bird_of_paradise draconian_lotan wolpertinger traveled_wolpertinger experienced_wolpertinger
        worldly_wolpertinger velue peluda_poison_quilled amarok oslo great_amarok great_oslo wolf bat harpy imp
        wisp crow gargoyle drake chimera banshee basilisk reaper colossus phoenix gazer cthulhu anubis`,
      ),
    ],
  },
  spells: {
    rows: 1009,
    marks: ({ type }) => ({ kind: type }),
    wanted: { kind: { phys: 280, mag: 360, buff: 125, debuff: 105, heal: 45, ward: 34, summon: 60 } },
    ids: [
      ...ids(
        "x_summon_",
        `great_golem ancient_dragon dragon slime wyvern beithir_ii troll_2 kheper_swarm kheper_swarm_2 timber dead
        earth_disciple fire_disciple ice_disciple storm_disciple judges judges_2 natureblight natureblight_ii
        final_bloom tower_guardian bone_mammoth buggane very_scary_skeleton onryo`,
      ),
    ],
  },
  items: {
    rows: 2319,
    // The tier is in the heading and not in the label, so each type of gear is held for each tier
    // apart.
    marks: ({ tier, ty }) => ({ [`tier ${tier}`]: ty }),
    wanted: Object.fromEntries(
      Array.from({ length: 10 }, (_, i) => [
        `tier ${i + 1}`,
        i === 9 ? { ...GEAR, ring: GEAR.ring - 1 } : GEAR,
      ]),
    ),
    ids: ["ca965eef", "c9407707", "c980fc47"],
  },
  classes: {
    rows: 82,
    // A class without passives counts for none. The keys of `px` include `raw`, which is not
    // wanted below and so is not held. Under "has" only fields with a value count.
    marks: ({ px = {}, prof, slots, celestial, quest }) => ({
      passive: Object.keys(px),
      has: Object.entries({ prof, slots, celestial, quest }).flatMap(([word, value]) => (value ? word : [])),
    }),
    wanted: {
      passive: {
        crit: 9,
        gold: 1,
        ward: 1,
        sProt: 22,
        sCh: 1,
        heal: 13,
        sum: 8,
        sumProt: 6,
        fol: 12,
        folAct: 12,
        mpRed: 1,
        critD: 1,
        wardStart: 13,
        wardRec: 12,
        bDur: 11,
        dFade: 12,
        colC: 20,
        colD: 20,
        lSiph: 10,
        avid: 15,
        hybrid: 4,
        lowHp: 7,
        lowMp: 5,
        weakD: 7,
        el: 1,
        mSiph: 14,
        ctrC: 1,
        ctrD: 1,
        immD: 7,
        spellD: 7,
        maxDodge: 11,
        feather: 11,
        rech: 11,
        causes: 8,
        debuff: 2,
        sc: 22,
        mRush: 6,
        gives: 3,
      },
      has: { prof: 25, slots: 25, celestial: 22, quest: 1 },
    },
  },
  adorns: {
    rows: 98,
    // Undefined and the empty list count for nothing, so gems without `fx` or without a negative
    // stat drop out. A gem that lowers three stats still counts once.
    marks: ({ rar, aug, fx, st }) => {
      const fits = aug ? "celestial" : "any";
      const lowers = Object.values(st).some((points) => points < 0);
      return { rarity: rar, fits, "does more": fx && fits, lowers: lowers ? "a stat" : [] };
    },
    wanted: {
      rarity: { Common: 4, Rare: 33, Famed: 5, Legendary: 10, Celestial: 46 },
      fits: { any: 51, celestial: 47 },
      "does more": { any: 17, celestial: 34 },
      lowers: { "a stat": 25 },
    },
  },
  cons: {
    rows: 89,
    // `in` asks only whether a field is there, so an empty one must be left out of the row and not
    // be stored as undefined. No tier 9 is wanted below: the first eight make 81, and tier 10 adds
    // 8 to reach 89.
    marks: ({ tier, rar, shop, summon, hrs, ...row }) => ({
      tier,
      rarity: rar,
      sold: shop && "shop",
      calls: summon,
      hours: hrs,
      does: ["boost", "teach", "buff", "selfSt", "cures"].filter((word) => word in row),
    }),
    wanted: {
      tier: { ...tiers(10, 10, 15, 17, 7, 10, 8, 4), 10: 8 },
      rarity: { Common: 15, Rare: 23, Famed: 24, Legendary: 27 },
      sold: { shop: 10 },
      calls: { raid: 20, boss: 3, follower: 1 },
      hours: { 1: 20, 6: 4, 48: 1 },
      does: { boost: 25, teach: 1, buff: 15, selfSt: 3, cures: 10 },
    },
    ids: ids(
      "u_",
      `cure_all nostrum panacea ichor stone_cure exp_potion bestial_potion beast_s_blood elixir large_elixir
      greater_elixir attack_tonic speed_tonic magic_tonic defense_tonic magic_defense_tonic small_health_potion
      large_health_potion greater_health_potion small_mana_potion large_mana_potion greater_mana_potion
      magenta_spelunking_torch dowsing_rod`,
    ),
  },
  specs: {
    rows: 28,
    // One label for each ability and each spell, not for each row: a calling with one ability and
    // two spells adds 1 and 2.
    marks: ({ tier, ab, skills }) => ({
      tier,
      gives: [...ab.map(() => "ability"), ...skills.map(() => "spell")],
    }),
    wanted: { tier: { 3: 3, 5: 9, 7: 6, 8: 2, 9: 8 }, gives: { ability: 29, spell: 58 } },
  },
  buildings: {
    rows: 31,
    marks: ({ tags }) => ({ use: tags.length ? "buildable" : "none" }),
    wanted: { use: { buildable: 24, none: 7 } },
  },
  dungeons: { rows: 9 },
};

/** A line for every section, and for what in it is not as planned. */
export function progress(sections: Sections): string[] {
  return PLANNED.flatMap((name) => {
    // Five places keep the numbers in a column, as in "  805 of 805 monsters".
    const made = String(sections[name].length).padStart(5);
    return [`${made} of ${PLAN[name].rows} ${name}`, ...open(name, sections).map((line) => `      ${line}`)];
  });
}

/**
 * Has to stand after PLAN, which it reads as the module loads; `progress` above uses it only when
 * called.
 */
export const PLANNED = keysOf(PLAN);

/** What a section lacks. */
export function open(name: keyof typeof PLAN, sections: Sections): string[] {
  // The cast leaves the id as the one field that rows of all sections share, so that any plan's
  // `marks` can be called below.
  const { rows, marks, wanted = {}, ids = [] } = PLAN[name] as Plan<{ id: string }>;
  const made = sections[name];
  // The total is kept like any other heading, with "all" as its only label, and goes through the
  // same comparison.
  const counts: Record<string, Counts> = { rows: { all: made.length } };
  for (const [heading, labels] of made.flatMap((row) => Object.entries(marks?.(row) ?? {}))) {
    counts[heading] ??= {};
    // Brings the three forms of a mark to one list: undefined gives no label, "event" gives one,
    // and an array gives each of its members.
    for (const label of [labels ?? []].flat()) counts[heading][label] = (counts[heading][label] ?? 0) + 1;
  }
  const lines = Object.entries({ rows: { all: rows }, ...wanted }).flatMap(([heading, labels]) => {
    // A label that no row has counts as 0, so a kind that is gone altogether is told too.
    const off = Object.entries(labels).filter(([label, count]) => (counts[heading]?.[label] ?? 0) !== count);
    // Made before wanted: "ring 25/26" is one ring short.
    const told = off.map(([label, count]) => `${label} ${counts[heading]?.[label] ?? 0}/${count}`);
    return told.length ? `${heading}: ${told.join(", ")}` : [];
  });
  const known = new Set(made.map(({ id }) => id));
  // The set tells an id once, even where a flyer is also written by hand.
  const missing = [...new Set(ids)].filter((id) => !known.has(id));
  return missing.length ? [...lines, `the game names: ${missing.join(" ")}`] : lines;
}
