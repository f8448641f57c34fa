// From a line to a class: the tier sets its price and when it teaches what.

import { fixed } from "../../src/basics/numbers";
import type { CodexSpellRow } from "../../src/catalogue/spells";
import type { CodexClassRow } from "../../src/hero/class-tree";
import { readLines, row, words } from "../lines";
import { readPassives } from "./passives";

const COSTS = [2500, 10_000, 50_000, 100_000, 250_000, 500_000, 2_000_000, 3_500_000, 7_000_000, 15_000_000];
/** From tiers 8 and 7 on. */
const COSTS_OF_GODS = [5_000_000, 10_000_000, 20_000_000];
const COSTS_OF_SUMMONERS = [0, 6_000_000, 11_000_000, 16_000_000];

const PROFILE = ["hp", "mp", "att", "def", "dex", "mag", "res"];
const CELESTIAL = /_(hercules|ursa|antlia|ara|corvus|dorado|auriga|hydrus)$/;
const LEVELS_A_TIER = 25;
const LEVELS_BETWEEN_SKILLS = 5;

export function classes(spells: Map<string, CodexSpellRow[]>): CodexClassRow[] {
  const lines = readLines("classes", [
    ...([
      "key",
      "name",
      "path",
      "tier",
      "fam",
      "skills",
      "passives",
      "prof",
      "slots",
      "req",
      "desc",
    ] as const),
  ]);
  const rows = lines.map((line) => {
    const tier = Number(line.tier);
    const fam = words(line.fam);
    const { px, ab } = readPassives(line.passives, fam);
    const skLv = taught(line.skills, tier, spells, line.key);
    return row({
      id: `k_${line.key}`,
      name: line.name,
      tier,
      cost: cost(line.path, tier),
      path: line.path,
      fam,
      skills: Object.keys(skLv),
      skLv,
      desc: line.desc,
      ab,
      px,
      prof: line.prof ? profile(line.prof) : undefined,
      slots: line.slots ? Number(line.slots) : undefined,
      celestial: CELESTIAL.test(line.key) ? 1 : undefined,
      quest: line.key === "attuner" ? 1 : undefined,
      req: words(line.req).map((key) => `k_${key}`),
    } satisfies CodexClassRow);
  });
  // Alphabetical by id: that order decides ties.
  return rows.sort((a, b) => (a.id < b.id ? -1 : 1));
}

function cost(path: string, tier: number) {
  if (path === "gods") return COSTS_OF_GODS[tier - 8];
  if (path === "elysian") return COSTS_OF_SUMMONERS[tier - 7];
  return COSTS[tier - 1];
}

/** Every spell in the highest rank of the tier, and its level. */
function taught(text: string, tier: number, spells: Map<string, CodexSpellRow[]>, key: string) {
  const first = Math.max(1, (tier - 1) * LEVELS_A_TIER);
  const levels = words(text).map((word, i): [string, number] => {
    const [line, level] = word.split("@");
    const rank = spells.get(line)?.findLast((spell) => (spell.tier ?? 1) <= tier);
    if (!rank) throw new Error(`The class ${key} has no use for the spell ${line}`);
    return [rank.id, level ? Number(level) : first + i * LEVELS_BETWEEN_SKILLS];
  });
  return Object.fromEntries(levels);
}

function profile(text: string) {
  const shares = words(text).map((share) => fixed(Number(share) / 100, 3));
  return Object.fromEntries(PROFILE.map((stat, i) => [stat, shares[i]]));
}
