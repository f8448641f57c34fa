/** The spells of the catalogue: skills of heroes, and most of them of monsters too. */
import { summonedCreature } from "../bestiary/summoned-creatures";
import type { SkillDef, SkillType } from "../data/skills";
import { G } from "../registry";
import { ITEM_EXTRA_SKILLS, SPELL_FX } from "./spell-overrides";

declare module "../data/skills" {
  interface SkillDef {
    kind?: string;
    /** Of the catalogue. */
    codex?: boolean;
    /** A blow that is worth its mana beside the plain attack. */
    trained?: 1;
    /** Granted by gear. */
    itemGranted?: boolean;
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

const HERALDS_MUSTER: SkillDef = {
  name: "Herald's Muster",
  tier: 7,
  kind: "Skill",
  mp: 0,
  type: "weapon_call",
  weaponOnly: true,
  desc: "Banner weapon skill. Consumes filled Banner Runes to instantly summon allies from your equipped summon spells (1 per rune, no channeling). If your side is full (5/5), rallies all summons for +10% Ward.",
};

export function install() {
  const { spells } = G.CODEX;
  for (const row of spells) {
    // A field of an override also holds where it is empty.
    const spell = {
      ...row,
      ...SPELL_FX[row.id],
      halvenir: true,
      codex: true,
    } as SkillDef & { id: string };
    if (spell.type === "summon" && spell.id.startsWith("x_summon_")) {
      G.SUMMONS[spell.id] = summonedCreature(spell);
      spell.summon = spell.id;
    }
    G.SKILLS[spell.id] = spell;
    if (MONSTER_OK.includes(spell.type) && !spell.recoverOnly) G.MSKILLS[spell.id] = spell;
  }
  const ofGear = { halvenir: true, codex: true, itemGranted: true };
  G.SKILLS.x_nous_calling = { id: "x_nous_calling", ...HERALDS_MUSTER, halvenir: true, codex: true };
  for (const [id, skill] of Object.entries(ITEM_EXTRA_SKILLS)) G.SKILLS[id] = { id, ...skill, ...ofGear };
}
