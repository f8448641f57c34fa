/** The creatures of the catalogue's summoning spells take after their monsters. */
import type { CalledCreature } from "../../catalogue/rows";
import { clamp, fixed } from "../basics/numbers";
import { own } from "../basics/own-rows";
import type { MonsterDef } from "../data/monster-species";
import type { SkillDef } from "../data/skills";
import type { SummonDef } from "../data/summons";
import { G } from "../registry";

declare module "../data/skills" {
  interface SkillDef {
    /** The monster that comes, and what it has besides. */
    calls?: string;
    creature?: CalledCreature;
    /** Joins a summoner who knows nobody to call. */
    uncalled?: boolean;
  }
}

declare module "../data/summons" {
  interface SummonDef {
    id?: string;
    tier?: number;
    /** Weights of its HP, and of its attack and magic. */
    hpWeight?: number;
    offWeight?: number;
    statusImmune?: string[];
  }
}

const LIGHTEST = 0.7;
const HEAVIEST = 1.55;

export function install() {
  const weightOf = hpWeights();
  for (const spell of Object.values(G.SKILLS)) {
    const monster = own(G.MONSTERS, spell.calls);
    if (monster) G.SUMMONS[spell.summon!] = creature(spell, monster, weightOf(monster));
  }
}

function creature(spell: SkillDef, monster: MonsterDef, weight: number): SummonDef {
  const { summon, name, tier = 7, st = [] } = spell;
  const { sturdy = 0, frail = HEAVIEST, offWeight = 1, wardRegen = 0, proof = [] } = spell.creature ?? {};
  return {
    id: summon,
    name: name.replace(/^(summon|call|invoke)\b:?\s*/i, "").trim(),
    sprite: `monsters/${monster.sprite}`,
    filter: "none",
    tier,
    pow: fixed(1.2 + 0.26 * tier, 2),
    el: monster.el,
    scaleMag: 0.9,
    scaleWard: 0.7,
    wardRegen,
    st,
    sk: monster.sk.filter((id) => {
      const skill = own(G.SKILLS, id);
      return skill && skill.type !== "summon" && !skill.bossCharge;
    }),
    hpWeight: fixed(clamp(weight, sturdy, frail), 2),
    offWeight,
    statusImmune: [...monster.sImm, ...proof],
  };
}

/** Weighs the HP of a monster at level 100 against the catalogue's medians. */
function hpWeights() {
  const measured = G.CODEX_MONSTERS.flatMap(({ hpf }) => (hpf ? [hpf] : []));
  const middle = (place: 0 | 1) => {
    const sorted = measured.map((hpf) => hpf[place] ?? 0).sort((a, b) => a - b);
    return sorted[Math.floor(sorted.length / 2)] || 1;
  };
  const usual = middle(0) + 100 * middle(1);
  return ({ hpf, cat }: MonsterDef) => {
    if (!hpf) return cat === "boss" ? 1.25 : 0.95;
    return clamp(((hpf[0] ?? 0) + 100 * (hpf[1] ?? 0)) / usual, LIGHTEST, HEAVIEST);
  };
}
