// From a line to the ranks of a spell: power and mana follow the tier, and pay for what the spell does besides.

import { fixed, round } from "../../src/basics/numbers";
import type { CodexSpellRow } from "../../src/catalogue/spells";
import type { SkillType, StatSteps, StatusTry } from "../../src/data/skills";
import { readLines, row, words } from "../lines";

/** By tier: the power of a single strike, and the mana of a spell. */
const POWER = [1, 1.25, 1.5, 2, 2, 2.2, 2.2, 2.4, 2.4, 3];
/** Of a trained blow: it must be worth its mana beside the plain attack, which strikes twice as hard for nothing. */
const TRAINED_POWER = [2.2, 2.25, 2.3, 2.4, 2.5, 2.6, 2.7, 2.8, 2.9, 3.2];
const MANA = [10, 15, 20, 26, 32, 38, 45, 52, 62, 75];

const FOR_ALL = 0.65;
const IN_SEVERAL_HITS = 1.15;
const WITH_A_STATUS = 0.85;
const SLOWLY = 1.7;
const MOST_STEPS = 3;

const RANKS = ["", "II", "III", "IV", "V"];

/** The ranks of every line, the lowest first. */
export function spellLines(): Map<string, CodexSpellRow[]> {
  const lines = readLines("spells", ["key", "name", "form", "effects", "tiers", "desc"]);
  return new Map(
    lines.map((line) => [line.key, words(line.tiers).map((tier, i) => rank(line, Number(tier), i))]),
  );
}

function rank(
  { key, name, form, effects, desc }: Record<"key" | "name" | "form" | "effects" | "desc", string>,
  tier: number,
  index: number,
): CodexSpellRow {
  const [type, ...traits] = words(form) as [SkillType, ...string[]];
  const el = traits.find((word) => !/^(all|slow|charged|trained|\dx)$/.test(word));
  const hits = Number(traits.find((word) => /^\dx$/.test(word))?.[0] ?? 1);
  const aoe = traits.includes("all");
  const charged = traits.includes("charged");
  const slow = charged || traits.includes("slow");
  const { st, ...brought } = readEffects(effects, index, type);
  const strikes = type === "phys" || type === "mag";
  const power = traits.includes("trained") ? TRAINED_POWER : POWER;
  const factor =
    (aoe ? FOR_ALL : 1) *
    (hits > 1 ? IN_SEVERAL_HITS / hits : 1) *
    (st ? WITH_A_STATUS : 1) *
    (slow ? SLOWLY : 1);
  return row({
    id: `x_${[key, RANKS[index].toLowerCase()].filter(Boolean).join("_")}`,
    name: [name, RANKS[index]].filter(Boolean).join(" "),
    tier,
    kind: type === "phys" ? "Skill" : "Spell",
    type,
    mp: round(MANA[tier - 1] * (aoe ? 1.35 : 1) * (type === "summon" ? 1.5 : 1)),
    el,
    pow: strikes ? fixed(power[tier - 1] * factor, 2) : undefined,
    hits: hits > 1 ? hits : undefined,
    aoe: aoe ? 1 : undefined,
    cast: slow ? 2 : undefined,
    bossCharge: charged ? 2 : undefined,
    chargeMsg: charged ? `is gathering strength for ${name}...` : undefined,
    st,
    ...brought,
    desc,
  });
}

const share = (text: string) => Number.parseFloat(text) / 100;

/** "burn 20% 2; self att +1; foe def -1; heal 15%; regen 3" */
function readEffects(text: string, index: number, type: SkillType) {
  const st: StatusTry[] = [];
  const selfSt: StatusTry[] = [];
  const result: Partial<CodexSpellRow> = {};
  for (const effect of text
    .split(";")
    .map((part) => part.trim())
    .filter(Boolean)) {
    const [first, ...rest] = words(effect);
    if (first === "self" || first === "foe") result[first] = steps(rest, index);
    else if (first === "cleanse") result.cleanse = true;
    else if (first === "ward")
      Object.assign(result, { ward: share(rest[0]), turns: Number(rest[1]), absorb: share(rest[2]) });
    else if (first === "heal") result.heal = fixed(share(rest[0]) + 0.1 * index, 2);
    else if (rest[0].endsWith("%")) {
      // A stronger rank takes hold more often.
      const chance = share(rest[0]) + 0.05 * index;
      st.push([first, fixed(Math.min(chance, 0.75), 2), Number(rest[1])]);
    } else selfSt.push([first, 1, Number(rest[0])]);
  }
  if (type === "phys" || type === "mag" || type === "debuff") result.st = st.length ? st : undefined;
  if (selfSt.length) result.selfSt = selfSt;
  return result;
}

/** Each higher rank deepens one more of the steps. */
function steps(parts: string[], index: number): StatSteps {
  const result: Record<string, number> = {};
  for (let i = 0; i < parts.length; i += 2) {
    const first = Number(parts[i + 1]);
    const deeper =
      index > i / 2
        ? Math.min(MOST_STEPS, Math.abs(first) + Math.ceil((index - i / 2) / 2))
        : Math.abs(first);
    result[parts[i]] = Math.sign(first) * deeper;
  }
  return result;
}
