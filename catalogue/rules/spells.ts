// From a line to the ranks of a spell: power and mana follow the tier, and pay for what the spell does besides.

import { fixed, round } from "../../src/basics/numbers";
import type { Catalogue } from "../../src/catalogue/rows";
import { KNOWN } from "../columns";
import type { Line } from "../lists";
import { report, row, rowsOf } from "../problems";
import { type CodexSpellRow, spells as form } from "../rows";
import { ELEMENTS } from "../words";
import { rankOf } from "./ranks";

type SpellLine = Line<"spells">;
type StatusTry = NonNullable<CodexSpellRow["st"]>[number];
type Steps = NonNullable<CodexSpellRow["self"]>;

/** By tier: the power of a single strike, and the mana of a spell. */
const POWER = [1.65, 1.75, 1.85, 2, 2, 2.05, 2.05, 2.1, 2.1, 2.2];
/** Of a trained blow: it must be worth its mana beside the plain attack, which strikes twice as hard for nothing. */
const TRAINED_POWER = [2.85, 2.85, 2.9, 2.9, 2.95, 2.95, 3, 3, 3.05, 3.1];
const TRAINED_MANA = 0.45;
/** What strengthens, weakens, heals and guards. */
const AIDING_MANA = 0.6;
/** What ends a fight strikes twice as hard at a foe below this share of his HP, and too early it is wasted. */
const ENDS_BELOW = 0.5;
const ENDING_MANA = 1.8;
const ENDING_BLOW = 0.7;
/** By tier: a blow that a foe announces is worth a shield, or he falls who only attacks. */
const ANNOUNCED_POWER = [6, 7, 6.5, 6, 5, 4.5, 4.5, 5, 6.5, 9];
const ANNOUNCED_TO_ALL = 3.4;
/** What creatures have of their sphere: mild at every tier, since dungeons send them to heroes of any level. */
const WILD_POWER = [1.5, 1.5, 1.5, 1.5, 1.55, 1.55, 1.6, 1.6, 1.6, 1.6];
const WILD_MANA = 0.4;
const MANA = [10, 15, 20, 26, 32, 38, 45, 52, 62, 75];

const FOR_ALL = 0.55;
const IN_SEVERAL_HITS = 1.15;
const WITH_A_STATUS = 0.85;
const SLOWLY = 1.7;
const MOST_STEPS = 3;
const LIKELIEST = 0.75;

/** What spells of other kinds would promise in vain. */
const BROUGHT_BY: [field: keyof CodexSpellRow, kinds: CodexSpellRow["type"][], what: string][] = [
  ["st", ["phys", "mag", "debuff", "summon"], "a status to the foe"],
  ["foe", ["debuff"], "lower stats to the foe"],
  ["selfSt", ["buff", "heal"], "a status to the caster"],
  ["heal", ["heal"], "healing"],
  ["ward", ["ward"], "a Ward"],
  ["wardGain", ["phys", "mag"], "Ward for the damage"],
];
const MENDING = { turns: 1, absorb: 0.25, recoverOnly: true, allyTarget: true } as const;

/** The ranks of every line, the lowest first. */
export type Ranks = Map<string, CodexSpellRow[]>;

export function spells(lines: SpellLine[]): Ranks {
  const ranks: Ranks = new Map();
  rowsOf(lines, form, (line) => {
    const made = line.tiers.map((tier, i) => rank(line, tier, i));
    ranks.set(line.key, made);
    const stranger = made.find(({ calls }) => calls && !KNOWN.get("monsters")?.has(calls.replace("x_", "")));
    if (stranger) report(line, "key", line.key, "is no monster's: say whom it calls");
    if (line.effects.length > made.length) {
      report(line, "effects", line.effects.length, `parts are more than its ${made.length} ranks`);
    }
    const [{ type }] = made;
    const vain = BROUGHT_BY.find(([field, kinds]) => made[0][field] && !kinds.includes(type));
    if (vain) {
      report(line, "effects", vain[2], `comes only with ${vain[1].join(", ")} spells, not with ${type}`);
    }
    return made;
  });
  return ranks;
}

function rank({ key, name, form: [type, traits], effects, desc }: SpellLine, tier: number, index: number) {
  const is = (word: (typeof traits)[number]) => traits.includes(word);
  const hits = Number.parseInt(traits.find((word) => /^\dx$/.test(word)) ?? "1", 10);
  const slow = is("charged") || is("slow");
  // The last part that is written grows with the ranks above its own.
  const part = Math.min(index, effects.length - 1);
  const { st, calls = key.replace("summon_", ""), ...brought } = readEffects(effects[part], index - part);
  const strikes = type === "phys" || type === "mag";
  const power = is("trained") ? TRAINED_POWER : is("wild") ? WILD_POWER : POWER;
  const factor =
    (is("all") ? FOR_ALL : 1) *
    (hits > 1 ? IN_SEVERAL_HITS / hits : 1) *
    (st ? WITH_A_STATUS : 1) *
    (is("ending") && is("trained") ? ENDING_BLOW : 1) *
    (slow ? SLOWLY : 1);
  const announced = is("all") ? ANNOUNCED_TO_ALL : ANNOUNCED_POWER[tier - 1];
  const pow = is("charged") ? announced : power[tier - 1] * factor;
  const known = rankOf(key, name, index);
  const id = `x_${known.key}`;
  const summons = type === "summon" && { summon: id, calls: `x_${calls}` };
  return row<CodexSpellRow>({
    id,
    name: known.name,
    tier,
    kind: type === "phys" ? "Skill" : "Spell",
    type,
    mp: round(
      MANA[tier - 1] *
        (is("all") ? 1.35 : 1) *
        (type === "summon" ? 1.5 : strikes ? 1 : AIDING_MANA) *
        (is("wild") ? WILD_MANA : 1) *
        (is("trained") ? TRAINED_MANA : 1) *
        (is("ending") ? ENDING_MANA : 1),
    ),
    el: ELEMENTS.find((element) => is(element)),
    pow: strikes ? fixed(pow, 2) : undefined,
    execute: is("ending") ? ENDS_BELOW : undefined,
    hits: hits > 1 ? hits : undefined,
    aoe: is("all") ? 1 : undefined,
    cast: slow ? 2 : undefined,
    bossCharge: is("charged") ? 2 : undefined,
    chargeMsg: is("charged") ? `is gathering strength for ${name}...` : undefined,
    st,
    ...summons,
    ...brought,
    desc: desc[Math.min(index, desc.length - 1)],
  });
}

function readEffects(effects: SpellLine["effects"][number], index: number) {
  const st: StatusTry[] = [];
  const selfSt: StatusTry[] = [];
  const result: Partial<CodexSpellRow> = {};
  for (const [word, value] of effects) {
    if (word === "self" || word === "foe") result[word] = deeper(value, index);
    else if (word === "cleanse" || word === "uncalled") result[word] = true;
    else if (word === "ward") [result.ward, result.turns, result.absorb] = value;
    else if (word === "mends") {
      Object.assign(result, MENDING, { ward: value, channelMsg: "is recovering Ward!" });
    } else if (word === "pact") {
      const [kind, share] = value;
      result.pactKind = kind;
      if (share) result[kind === "blood" ? "pactDrain" : "pactWard"] = share;
    } else if (word === "conjures") result.chargeMsg = `is conjuring ${value}...`;
    else if (word === "cast" || word === "pow" || word === "mp" || word === "wardGain") result[word] = value;
    else if (word === "calls") result.calls = value;
    else if (word === "creature") result.creature = value;
    else if (word === "heal") result.heal = fixed(value + 0.1 * index, 2);
    else if (word === "takes") selfSt.push([value[0], 1, value[1]]);
    // A stronger rank takes hold more often.
    else if (Array.isArray(value))
      st.push([word, fixed(Math.min(value[0] + 0.05 * index, LIKELIEST), 2), value[1]]);
    else selfSt.push([word, 1, value]);
  }
  if (st.length) result.st = st;
  if (selfSt.length) result.selfSt = selfSt;
  return result;
}

/** Each higher rank deepens one more of the steps. */
function deeper(steps: Steps, index: number): Steps {
  const deepened = Object.entries(steps).map(([stat, first], i) => {
    const more = index > i ? Math.ceil((index - i) / 2) : 0;
    const size = Math.abs(first);
    return [stat, Math.sign(first) * (more ? Math.min(MOST_STEPS, size + more) : size)];
  });
  return Object.fromEntries(deepened);
}

/** What only heroes can use: they buy it on the road. */
const SOLD: CodexSpellRow["type"][] = ["ward", "summon"];

/** Names every rank that nobody casts: no class, calling, monster or companion, no scroll and no piece of gear. */
export function askForCasters(lines: SpellLine[], ranks: Ranks, sections: Partial<Catalogue>) {
  const { classes = [], specs = [], monsters = [], fols = [], cons = [], items = [], adorns = [] } = sections;
  const known = new Set([
    ...[...classes, ...specs].flatMap(({ skills = [] }) => skills),
    ...[...monsters, ...fols].flatMap(({ sk = [] }) => sk),
    ...cons.map(({ teach }) => teach),
  ]);
  const granted = [...items, ...adorns].flatMap(({ fx = "" }) =>
    [...fx.matchAll(/(?:Skill|Spell): ([^;,(]+)/g)].map(([, name]) => name.trim()),
  );
  for (const line of lines) {
    for (const { id, name, type } of ranks.get(line.key)!) {
      if (SOLD.includes(type) || known.has(id) || granted.includes(name)) continue;
      report(line, "tiers", name, "is cast by nobody");
    }
  }
}
