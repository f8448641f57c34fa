// Lists whose lines say nearly everything themselves: gems, consumables, specializations, buildings, dungeons.

import type { Line } from "../lists";
import { row, rowsOf } from "../problems";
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

export function gems(lines: Line<"gems">[]): CodexGemRow[] {
  return rowsOf(lines, adorns, ({ key, name, tier, rar, stats, fx, fits }) =>
    row({ id: `ca_${key}`, name, tier, rar, st: stats, fx, aug: fits === "celestial" ? 1 : undefined }),
  );
}

export function consumables(lines: Line<"consumables">[]): CodexConsumableRow[] {
  return rowsOf(lines, cons, ({ key, name, tier, rar, does, sold }) => {
    const made: CodexConsumableRow = { id: `u_${key}`, name, tier, rar };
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
    if (Object.keys(made).length === 4) throw new Error("does nothing");
    if (!made.boost !== !made.hrs) throw new Error("boosts and hours go together");
    return row({ ...made, shop: sold === "shop" ? 1 : undefined });
  });
}

/** By tier: the hero's level, and the price in Gnosis. */
const CALLINGS: Record<number, [level: number, cost: number]> = {
  ...{ 3: [50, 5000], 5: [100, 50_000], 7: [150, 50_000], 8: [175, 100_000], 9: [200, 200_000] },
};

export function specializations(lines: Line<"specializations">[]): CodexSpecRow[] {
  return rowsOf(lines, specs, ({ key, name, tier, stats, skills, abilities, desc }) => {
    if (!CALLINGS[tier]) throw new Error(`is of tier ${tier}; there are ${Object.keys(CALLINGS).join(", ")}`);
    const [level, cost] = CALLINGS[tier];
    const skLv = Object.fromEntries(skills.map(([rank, at]) => [`x_${rank}`, at || level]));
    const early = Object.entries(skLv).find(([, at]) => at < level);
    if (early) throw new Error(`teaches ${early.join(" at ")}, before its own level ${level}`);
    return {
      ...{ id: `sp_${key}`, name, tier, level, cost, stats, skills: Object.keys(skLv), skLv, desc },
      ab: abilities.map(([n, d]) => ({ n, d })),
      px: { raw: abilities.map((ability) => ability.join(": ")) },
    };
  });
}

export function buildings(lines: Line<"buildings">[]): CodexBuildingRow[] {
  return rowsOf(lines, buildingForm, ({ key, name, desc, use }) => ({
    ...{ id: `b_${key}`, name, desc, tags: use ? ["Buildable" as const] : [] },
  }));
}

export function dungeons(lines: Line<"dungeons">[]): CodexDungeonRow[] {
  return rowsOf(lines, dungeonForm, ({ key, name, desc }) => ({ id: `dg_${key}`, name, desc, tags: [] }));
}
