// From a line to a class: the tier sets its price and when it teaches what.

import { fixed } from "../../src/basics/numbers";
import type { Line } from "../lists";
import { report, row, rowsOf } from "../problems";
import { type ClassAbility, type CodexClassRow, classes as form } from "../rows";
import { readPassives } from "./passives";
import type { Ranks } from "./spells";

/**
 * Turns each line of a class into its row in the codex. Path and tier set the price, while the
 * passives are read into numbers and into abilities to show, which summoners get one more of. Each
 * skill is looked up in the ranks, so these must be built first, and the list of skills comes from
 * the same map that holds their levels. A skill with no rank low enough is reported and left out,
 * and the class still gets its row.
 */
type ClassLine = Line<"classes">;

/**
 * By tier, from 1 on: tier 3 costs 50_000. Paths with a price list of their own don't use it.
 */
const COSTS = [2500, 10_000, 50_000, 100_000, 250_000, 500_000, 2_000_000, 3_500_000, 7_000_000, 15_000_000];
/** From tiers 8 and 7 on. */
const COSTS_OF_GODS = [5_000_000, 10_000_000, 20_000_000];
const COSTS_OF_SUMMONERS = [0, 6_000_000, 11_000_000, 16_000_000];

/**
 * The order in which a line gives its profile: shares are matched to stats by position alone.
 */
const PROFILE = ["hp", "mp", "att", "def", "dex", "mag", "res"];
/**
 * Tested against the line's key without its `k_`, and only at its end.
 */
const CELESTIAL = /_(hercules|ursa|antlia|ara|corvus|dorado|auriga|hydrus)$/;
const LEVELS_A_TIER = 25;
const MOST_LEVELS_BETWEEN_SKILLS = 5;

/** How many summons join a summoner of each tier uncalled, and how that is told. */
const PAIRED_ESSENCE: Record<number, [uncalled: number, told: ClassAbility]> = {
  7: [0.9, { n: "Paired Essence I", d: "One of your summons nearly always joins a battle on its own." }],
  8: [1, { n: "Paired Essence II", d: "One of your summons joins every battle on its own." }],
  9: [
    1.5,
    {
      n: "Paired Essence III",
      d: "One of your summons joins every battle on its own, and half the time a second.",
    },
  ],
  10: [2, { n: "Paired Essence IV", d: "Two of your summons join every battle on their own." }],
};

export function classes(lines: ClassLine[], ranks: Ranks): CodexClassRow[] {
  const rows = rowsOf(lines, form, (line) => {
    const { key, name, path, tier, wears, skills, passives, desc } = line;
    const { px, ab } = readPassives(passives, wears);
    // Paths other than elysian get neither value. An elysian class has to be of tier 7 to 10,
    // since a tier without an entry leaves nothing to unpack.
    const [uncalled, told] = path === "elysian" ? PAIRED_ESSENCE[tier] : [];
    if (told) ab.push(told);
    // Keyed by the id of the rank: if two skills come down to the same one, the later level
    // stands.
    const skLv = Object.fromEntries(skills.flatMap((_, i) => taught(line, ranks, i)));
    return row<CodexClassRow>({
      id: `k_${key}`,
      name,
      tier,
      cost: cost(path, tier),
      path,
      fam: wears,
      skills: Object.keys(skLv),
      skLv,
      desc,
      ab,
      px,
      uncalled,
      prof: line.profile && profile(line.profile),
      slots: line.slots,
      celestial: CELESTIAL.test(key) ? 1 : undefined,
      quest: key === "attuner" ? 1 : undefined,
      req: line.after.map((needed) => `k_${needed}`),
    });
  });
  // Alphabetical by id: that order decides ties.
  return rows.sort((a, b) => (a.id < b.id ? -1 : 1));
}

/**
 * Each list is counted from the first tier of its path: an elysian class of tier 8 takes entry 1,
 * which is 6_000_000.
 */
function cost(path: string, tier: number) {
  if (path === "gods") return COSTS_OF_GODS[tier - 8];
  if (path === "elysian") return COSTS_OF_SUMMONERS[tier - 7];
  return COSTS[tier - 1];
}

/** A spell in the highest rank of the tier, and its level. */
function taught(line: ClassLine, ranks: Ranks, i: number): [string, number][] {
  const [spell, level] = line.skills[i];
  // Takes the last match, so ranks must stand from lowest to highest. One without a tier counts as
  // tier 1.
  const rank = ranks.get(spell)?.findLast((rank) => (rank.tier ?? 1) <= line.tier);
  if (!rank) {
    report(line, "skills", spell, `begins above tier ${line.tier}`);
    return [];
  }
  // Tier 3 begins at level 50; tier 1 would begin at 0 and is lifted to 1.
  const first = Math.max(1, (line.tier - 1) * LEVELS_A_TIER);
  // Keeps all skills within the levels of one tier: four would be 6 apart and are held to 5, eight
  // are 3 apart.
  const between = Math.min(MOST_LEVELS_BETWEEN_SKILLS, Math.floor(LEVELS_A_TIER / line.skills.length));
  // A level in the line goes first, and 0 counts as none. The place in the list counts either way:
  // the third of eight skills at tier 3 comes at 50 + 2 * 3 = 56.
  return [[rank.id, level || first + i * between]];
}

/**
 * Shares come in percent and are kept as fractions: 25 becomes 0.25.
 */
function profile(shares: number[]): CodexClassRow["prof"] {
  return Object.fromEntries(PROFILE.map((stat, i) => [stat, fixed(shares[i] / 100, 3)]));
}
