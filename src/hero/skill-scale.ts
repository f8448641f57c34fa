/** Lifts the first skills of heroes to the present scale of power and mana, once a game. */

import { fixed, round } from "../basics/numbers";
import type { SkillDef } from "../data/skills";
import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    /** Power of a strike at one target, by tier. */
    VELMO_POWER: number[];
    /** How many may fight on the hero's side. */
    PARTY_CAP: number;
    /** The least chance that a long summoning answers at once. */
    SWIFT_SUMMON_BASE: number;
  }
}

/** The average power with which the first skills of tiers 1 to 4 were written. */
const FIRST_AVERAGE = [0, 1.5, 2, 2.65, 3.2];
const MANA_FACTOR = 5;

export function install() {
  G.VELMO_POWER = [0, 1, 1.25, 1.5, 2, 2, 2.2, 2.2, 2.4, 2.4, 3, 3.4];
  G.PARTY_CAP = 5;
  G.SWIFT_SUMMON_BASE = 0.1;
  for (const skill of Object.values(G.SKILLS)) if (!skill.halvenir) rescale(skill);
}

function rescale(skill: SkillDef) {
  const average = FIRST_AVERAGE[skill.tier ?? 0];
  if (skill.pow && average) skill.pow = fixed((G.VELMO_POWER[skill.tier!] * skill.pow) / average, 2);
  skill.mp = round((skill.mp ?? 0) * MANA_FACTOR);
}
