/** The spells of the catalogue: skills of heroes, and most of them of monsters too. */
import type { SkillDef, SkillType } from "../data/skills";
import { G } from "../registry";
import { GEAR_SKILLS } from "./gear-skills";

declare module "../data/skills" {
  interface SkillDef {
    kind?: string;
    /** Of the catalogue. */
    codex?: boolean;
    /** Only gear grants it: nobody sells it. */
    weaponOnly?: boolean;
    /** After its damage the hero's Ward comes back by this share. */
    wardGain?: number;
    /** Stands after the caster's name while it is channelled. */
    channelMsg?: string;
    /** A summoner's pact, and the share of HP that a blood pact takes from each summon. */
    pactKind?: "blood" | "life" | "rhada" | "sacrifice";
    pactDrain?: number;
    /** The share of its Ward that a rhada pact gives back to each summon. */
    pactWard?: number;
  }
}

const MONSTER_OK: SkillType[] = ["phys", "mag", "debuff", "buff", "heal"];

export function install() {
  for (const row of G.CODEX.spells) {
    const spell = { ...row, halvenir: true, codex: true } as SkillDef;
    G.SKILLS[row.id] = spell;
    if (MONSTER_OK.includes(spell.type) && !spell.recoverOnly) G.MSKILLS[row.id] = spell;
  }
  for (const [id, skill] of Object.entries(GEAR_SKILLS)) {
    G.SKILLS[id] = { id, ...skill, halvenir: true, codex: true };
  }
}
