/** What a building is called, and how high it can be raised. */

import { own } from "../basics/own-rows";
import { G } from "../registry";
import type { Building } from "../save/save-record";

interface Stage {
  name: string;
  levels: number;
  /** Gnosis to evolve into it, and the tier that the hero needs. */
  orns: number;
  tier: number;
}

/** The Keep grows into these, one after the other. */
export const STAGES: Record<string, Stage> = {
  keep: { name: "The Keep", levels: 10, orns: 0, tier: 1 },
  fortress: { name: "The Fortress", levels: 10, orns: 1_000_000, tier: 1 },
  castle: { name: "The Castle", levels: 30, orns: 10_000_000, tier: 10 },
};

function stageOf({ type, stage = "keep" }: Building) {
  return type === "b_keep" ? (own(STAGES, stage) ?? STAGES.keep) : undefined;
}

export function nameOf(building: Building) {
  return stageOf(building)?.name ?? G.bldgDef(building.type)?.name ?? "Structure";
}

/** The level of a building and the highest that it can have; 0 for one that has no levels. */
export function levelOf(building: Building) {
  const { levels = 0 } = stageOf(building) ?? G.bldgDef(building.type) ?? {};
  return { level: building.level ?? 1, levels };
}
