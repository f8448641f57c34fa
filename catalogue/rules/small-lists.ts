// Lists whose lines say nearly everything themselves: gems, consumables, specializations, buildings, dungeons.

import type { Line } from "../lists";
import { report, row, rowsOf } from "../problems";
import {
  adorns,
  buildings as buildingForm,
  type CodexBuildingRow,
  type CodexConsumableRow,
  type CodexDungeonRow,
  type CodexGemRow,
  type CodexSpecRow,
  cons,
  dungeons as dungeonForm,
  specs,
} from "../rows";

/**
 * Each function turns the written lines of one list into rows for the codex, handing rowsOf the
 * list's form and a mapping for a single line. The mappings put a prefix of their list before the
 * key, such as u_ for consumables, and shorten the field names. Consumables and specializations
 * also check what the types can't and report it against the line. The functions share no changing
 * state, so they can be called in any order.
 */
export function gems(lines: Line<"gems">[]): CodexGemRow[] {
  return rowsOf(lines, adorns, ({ key, name, tier, rarity, stats, effects, fits }) =>
    row({
      id: `ca_${key}`,
      name,
      tier,
      rar: rarity,
      st: stats,
      fx: effects,
      aug: fits === "celestial" ? 1 : undefined,
    }),
  );
}

export function consumables(lines: Line<"consumables">[]): CodexConsumableRow[] {
  return rowsOf(lines, cons, (line) => {
    const { key, name, tier, rarity: rar, does, sold } = line;
    const made: CodexConsumableRow = { id: `u_${key}`, name, tier, rar };
    // Each word fills its own field, and a repeated word overwrites the earlier value. Only
    // "takes" gathers, so one consumable can put several statuses on its user. "refills" sets both
    // HP and mana, and a word that no branch names is stored as a summon.
    for (const [word, value] of does) {
      if (word === "hp") made.hpN = value;
      else if (word === "mana") made.mpN = value;
      else if (word === "refills") made.hpP = made.mpP = value;
      else if (word === "cures") made.cures = value;
      else if (word === "raises") made.buff = value;
      else if (word === "takes") made.selfSt = [...(made.selfSt ?? []), [value[0], 1, value[1]]];
      else if (word === "boosts") made.boost = value;
      else if (word === "hours") made.hrs = value;
      else if (word === "teaches") made.teach = `x_${value}`;
      else made.summon = value;
    }
    // The negations turn both sides into booleans, so this holds when exactly one of the two is
    // there. Zero hours count as none.
    if (!made.boost !== !made.hrs) {
      report(line, "does", name, "has boosts without hours, or hours without boosts");
    }
    return row({ ...made, shop: sold === "shop" ? 1 : undefined });
  });
}

/** By tier: the hero's level, and the price in Gnosis. */
const CALLINGS: Record<Line<"specializations">["tier"], [level: number, cost: number]> = {
  3: [50, 5000],
  5: [100, 50_000],
  7: [150, 50_000],
  8: [175, 100_000],
  9: [200, 200_000],
};

export function specializations(lines: Line<"specializations">[]): CodexSpecRow[] {
  return rowsOf(lines, specs, (line) => {
    const { key, name, tier, skills, abilities, desc } = line;
    // Slots get a field of their own in the row, so they are taken out before the remaining stats
    // are passed on.
    const { slots, ...stats } = line.stats;
    const [level, cost] = CALLINGS[tier];
    // A skill without a level of its own, or with 0, comes with the calling: at tier 5 that is
    // level 100. The keys keep the order of the line, and the row's skills are read from them.
    const skLv = Object.fromEntries(skills.map(([rank, at]) => [`x_${rank}`, at || level]));
    // Only the first skill that comes too early is found. One without a level can't be early,
    // since it takes the calling's.
    const early = skills.find(([, at]) => at && at < level);
    if (early) {
      report(line, "skills", early.join("@"), `comes before level ${level}, where the calling begins`);
    }
    return row({
      id: `sp_${key}`,
      name,
      tier,
      level,
      cost,
      stats,
      slots,
      skills: Object.keys(skLv),
      skLv,
      desc,
      ab: abilities.map(([n, d]) => ({ n, d })),
      px: { raw: abilities.map((ability) => ability.join(": ")) },
    });
  });
}

/**
 * The tag is the only thing that use decides; its value isn't passed on.
 */
export function buildings(lines: Line<"buildings">[]): CodexBuildingRow[] {
  return rowsOf(lines, buildingForm, ({ key, name, desc, use }) => ({
    id: `b_${key}`,
    name,
    desc,
    tags: use ? ["Buildable" as const] : [],
  }));
}

export function dungeons(lines: Line<"dungeons">[]): CodexDungeonRow[] {
  return rowsOf(lines, dungeonForm, ({ key, name, desc }) => ({ id: `dg_${key}`, name, desc, tags: [] }));
}
