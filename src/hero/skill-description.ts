/** What a skill does, told from the same numbers that the battle reads. */

import { round } from "../basics/numbers";
import { nameIn, own } from "../basics/own-rows";
import type { Child } from "../basics/page-elements";
import { h } from "../basics/page-elements";
import { statName } from "../data/gear-quality";
import { type SkillDef, type StatSteps, type StatusTry, stepText } from "../data/skills";
import { G, provide } from "../registry";
import { buttonRow, wayOut } from "../ui/parts";

declare module "../registry" {
  interface Registry {
    /** The mana that a cast costs; in a fight, gear saves some. */
    skillMpCost(skill?: SkillDef | null, caster?: { gear?: { mpRed?: number } }): number;
    describeSkill(skill?: SkillDef | null): SkillDescription;
    skillDescNode(skill?: SkillDef | null): HTMLElement;
    /** Opens a popup with everything about a skill. */
    showSkillInfo(skill?: SkillDef | null): void;
  }
}

interface SkillDescription {
  /** One line. */
  summary: string;
  rows: { k: string; v: string }[];
  flavor: string;
}

/** A row, and what it adds to the summary. Empty ones are left out. */
type Line = [label: string, text?: string, summary?: string | false];
/**
 * The falsy members let a builder write `condition && [...]` inside its list; `linesOf` drops
 * them, so what follows sees real lines.
 */
type Lines = (Line | false | 0 | "" | undefined)[];

/**
 * These types have builders of their own and are not told as strikes, even when they carry a
 * `pow`.
 */
const NO_STRIKES = ["buff", "debuff", "heal", "ward", "summon"];
/**
 * Gear can take off half the price at most, however much `mpRed` adds up to.
 */
const MOST_SAVED_MANA = 0.5;

export function install() {
  // The default caster is looked up at each call: the hero's fighter during a battle, nobody
  // outside it. Without a caster there is no `mpRed`, so windows opened between fights show the
  // full price.
  G.skillMpCost = (skill, caster = G.battle.active ? G.battle.me : undefined) =>
    manaLeft(skill?.mp, caster?.gear?.mpRed);
  provide(G, { describeSkill, skillDescNode, showSkillInfo });
}

/** What a cast still costs when gear saves a share of its mana. */
export function manaLeft(mp = 0, saved = 0) {
  // 20 mana with 0.1 saved costs 18; with 0.8 saved the cap of 0.5 applies and it costs 10.
  return round(mp * (1 - Math.min(MOST_SAVED_MANA, saved)));
}

/**
 * Summary and rows are drawn from the same lines, so they cannot disagree. A missing skill gives
 * an empty description instead of an error, and callers need no check of their own. A line whose
 * text is empty, such as "Also grants" without a status, is left out of the rows.
 */
function describeSkill(skill?: SkillDef | null): SkillDescription {
  if (!skill) return { summary: "", rows: [], flavor: "" };
  return {
    summary: summaryParts(skill).join(" · "),
    rows: linesOf(skill).flatMap(([k, v]) => (v ? { k, v } : [])),
    flavor: skill.desc ?? "",
  };
}

/** The summary for a page: each part is a text node of its own, so that it is translated. */
export function summaryLine(skill: SkillDef): Child[] {
  // The first part has no separator before it; `false` stands in its place.
  return summaryParts(skill).map((part, i) => [i > 0 && " · ", part]);
}

/** The summary, and the words that the skill has besides. */
export function toldOf(skill: SkillDef): Child[][] {
  const { summary, flavor } = G.describeSkill(skill);
  // A skill without summary parts uses its `desc` as the summary, which is then equal to the
  // flavor; the comparison keeps the same words from being told twice.
  return [summaryLine(skill), ...(flavor && flavor !== summary ? [[flavor]] : [])];
}

function summaryParts(skill: SkillDef) {
  // Lines such as "Mana" or "Cooldown" have no third entry; they appear in the rows but add
  // nothing here.
  const parts = linesOf(skill).flatMap(([, , part]) => part || []);
  // Happens, for example, with a type that has no builder and is cast in one turn: its only words
  // are then the `desc`, or an empty string.
  return parts.length ? parts : [skill.desc ?? ""];
}

function linesOf(skill: SkillDef) {
  return [...ownLines(skill), ...commonLines(skill)].flatMap((line) => (line ? [line] : []));
}

/**
 * The order decides. A type outside NO_STRIKES that has power is a strike, so a weapon_call with
 * `pow` is told as one and reaches `weaponCall` only without it. A type that none of the tests
 * knows falls through to its `desc`, or to the bare type name.
 */
function ownLines(skill: SkillDef): Lines {
  if (skill.pow && !NO_STRIKES.includes(skill.type)) return strike(skill);
  if (skill.type === "heal") return heal(skill);
  if (skill.type === "ward") return ward(skill);
  if (skill.type === "weapon_call") return weaponCall(skill);
  if (skill.type === "buff") return buff(skill);
  if (skill.type === "debuff") return debuff(skill);
  if (skill.type === "summon") return summon(skill);
  return [["Effect", skill.desc || skill.type]];
}

/**
 * Players see power in thousandths: 0.88 is shown as 880.
 */
export const shownPower = (pow: number) => round(pow * 1000);

function strike(skill: SkillDef): Lines {
  const { type, el, pow = 0, hits = 1, aoe, critBonus, execute, drain, st, self } = skill;
  // A drain is magical only through an element other than physical; without one it is told as
  // physical damage, scaling with Attack.
  const magical = type === "mag" || (type === "drain" && !!el && el !== "physical");
  const element = el && el !== "physical" ? ` (${elementName(el)} element)` : "";
  const power = shownPower(pow);
  // The total is rounded from the exact power, not from the rounded hit: 0.3333 with 3 hits reads
  // "333 per hit (x3 = 1000)", though 3 * 333 is 999.
  const each = hits > 1 ? ` per hit (x${hits} = ${round(pow * 1000 * hits)})` : "";
  // Half of the damage when the skill names no share; used further down for the type "drain"
  // alone.
  const drained = percent(drain ?? 0.5);
  const steps = stepsText(self);
  return [
    [
      "Effect",
      `${magical ? "Magical" : "Physical"} damage${element} to ${aoe ? "every" : "one"} enemy${hits > 1 ? `, ${hits} hits` : ""}.`,
    ],
    [
      "Power",
      `${power}${each} - scales with ${scaleText(skill, magical)}.`,
      `${elementName(el)} · Power ${power}${hits > 1 ? ` x${hits}` : ""}${aoe ? " · all enemies" : ""}`,
    ],
    critBonus && [
      "Critical",
      `+${percent(critBonus)} critical hit chance (crits deal x1.5).`,
      `+${percent(critBonus)} crit`,
    ],
    execute && [
      "Execute",
      `Double damage against targets below ${percent(execute)} HP.`,
      `x2 under ${percent(execute)} HP`,
    ],
    type === "drain" && ["Drain", `Heals you for ${drained} of the damage dealt.`, `drains ${drained}`],
    type === "steal" && [
      "Steal",
      "Steals gold from the target when it hits (amount grows with the target's max HP).",
      "steals gold",
    ],
    st?.length && [
      "Status on hit",
      `${statusPhrases(st)}. Blocked by an active Ward; damage-over-time is reduced vs. bosses (1/4) and raids (1/40).`,
      statusChances(st),
    ],
    steps && ["Self buff", `${steps} for ${buffTurns(skill)} turns after the hit.`, `self: ${steps}`],
    ["Target", aoe ? "All enemies" : "Selected enemy"],
  ];
}

/**
 * The Ward scale is tested first and so overrides the magical or physical wording.
 */
function scaleText({ scale }: SkillDef, magical: boolean) {
  if (scale === "ward") return "your current Ward (60%) + Magic (50%)";
  return magical ? "your Magic vs. target Resistance" : "your Attack vs. target Defense";
}

/**
 * `selfSt` entries are tuples of id, a second value that is skipped here, and turns. With none,
 * the joined text is empty and the row disappears.
 */
function heal({ heal = 0, cleanse, selfSt = [] }: SkillDef): Lines {
  const cure = cleanse ? " Removes every negative status." : "";
  return [
    [
      "Effect",
      `Restores ${percent(heal)} of your max HP.${cure} Does nothing while you are Hexed.`,
      `Heal ${percent(heal)} HP${cleanse ? " + cleanse" : ""}`,
    ],
    ["Also grants", selfSt.map(([id, , turns]) => `${statusName(id)} for ${turns} turns`).join(", ")],
    ["Target", "Yourself"],
  ];
}

function ward(skill: SkillDef): Lines {
  const { recoverOnly, allyTarget, turns = 3 } = skill;
  // The defaults differ by kind: a plain ward absorbs 35% and restores nothing, one that only
  // recovers has 25% for both. With no numbers given, the plain summary reads "Ward 35% · +3t ·
  // +0%".
  const absorb = percent(skill.absorb ?? (recoverOnly ? 0.25 : 0.35));
  const filled = percent(skill.ward ?? (recoverOnly ? 0.25 : 0));
  const steps = stepsText(skill.self);
  return [
    recoverOnly
      ? [
          "Effect",
          `Recovers ${filled} of ${allyTarget ? "the target's" : "your"} max Ward (activates 1 turn at ${absorb} absorb if Ward is down).`,
          `Recover ${filled} Ward`,
        ]
      : [
          "Effect",
          `Activates Ward at ${absorb} absorption for +${turns} turns (stacks duration!) and restores ${filled} max Ward while blocking negative statuses.`,
          `Ward ${absorb} · +${turns}t · +${filled}`,
        ],
    steps && ["Self buff", `${steps} for ${buffTurns(skill)} turns.`, steps],
    ["Target", allyTarget ? "Self or active Summon" : "Yourself"],
  ];
}

/**
 * The skill's own words replace the standard text in the row, but the summary stays the same.
 */
function weaponCall({ desc }: SkillDef): Lines {
  const calls =
    "Consumes Banner Runes to instantly summon allies from your equipped summon spells (1 per rune).";
  return [
    ["Effect", desc || calls, "Banner Runes · Instant Summon"],
    ["Target", "Your side (Weapon Skill)"],
  ];
}

function buff(skill: SkillDef): Lines {
  const { self, selfSt = [] } = skill;
  const steps = stepsText(self);
  // The row tells the statuses with notes and turns, the summary their names alone, to stay on one
  // line.
  const granted = selfSt.map(([id, , turns]) => `${statusName(id)}${statusNote(id)} for ${turns} turns`);
  return [
    steps && ["Effect", `${steps} for ${buffTurns(skill)} turns.`, `${steps} · ${buffTurns(skill)} turns`],
    ["Also grants", granted.join(", "), selfSt.map(([id]) => statusName(id)).join(", ")],
    [
      "Stacking",
      "Recasting the same spell only refreshes its duration (no stacking). Buffs from different spells add up, max ±3 steps per stat.",
    ],
    ["Target", "Yourself"],
  ];
}

/**
 * A debuff on all enemies adds its reach to the summary through the "Target" line; for a single
 * target that entry is `undefined` or `false` and is dropped.
 */
function debuff(skill: SkillDef): Lines {
  const { foe, st, aoe } = skill;
  const steps = stepsText(foe);
  return [
    steps && ["Effect", `Target: ${steps} for ${buffTurns(skill)} turns.`, `foe ${steps}`],
    st?.length && ["Status", `${statusPhrases(st)}. Blocked by an active Ward.`, statusChances(st)],
    [
      "Stacking",
      "The same spell never stacks on the target (it refreshes); debuffs from different spells add up, max ±3 steps per stat.",
    ],
    ["Target", aoe ? "All enemies (every living enemy)" : "Selected enemy", aoe && "all enemies"],
  ];
}

function summon(skill: SkillDef): Lines {
  const creature = own(G.SUMMONS, skill.summon);
  const ofSide: Lines = [
    ["Limit", "Up to 5 allies (summons + follower) besides you."],
    ["Target", "Your side"],
  ];
  // For an unknown creature just the lines about the side remain. They add nothing to the summary,
  // so without a long cast it falls back to the skill's `desc`.
  if (!creature) return ofSide;
  // `st` is the creature's own list of statuses, not the skill's, and its skills are named by id
  // when the catalogue lacks them.
  const { name, el, sk = [], st, wardRegen } = creature;
  return [
    [
      "Effect",
      `Summons ${name}: fights every turn using its monster skills, Defend (25% Ward), or Attack.`,
      `${name} · ${elementName(el)}${sk.length ? ` · ${sk.length} skills` : ""}`,
    ],
    [
      "Summon Stats",
      "Scales with summon tier, summon level, and +Summon Stats% from class, specialization & gear. Has its own HP and Ward pool (75% of HP).",
    ],
    ["Skills", sk.map((id) => G.skillDef(id)?.name ?? id).join(", ")],
    st?.length && ["Status on hit", statusPhrases(st)],
    wardRegen && [
      "Support",
      `Restores ${percent(wardRegen)} of your max Ward every turn while your Ward is up.`,
    ],
    ["Duration", "Stays until defeated or the battle ends. Enemies can target it."],
    ...ofSide,
  ];
}

function commonLines(skill: SkillDef): Lines {
  const { type, mp = 0, cast = 1, tier } = skill;
  // Asked through `G.skillMpCost`, so the price follows the present fight: base 20 with 0.1 saved
  // reads "18 (base 20, reduced by gear)".
  const cost = G.skillMpCost(skill);
  const swift = type === "summon" ? " Swift Binding can make it answer in 1 turn." : "";
  return [
    cast > 1 && [
      "Cast time",
      `${cast} turns of channeling - you cannot act while channeling.${swift}`,
      `${cast}-turn cast`,
    ],
    ["Mana", cost === mp ? `${cost}` : `${cost} (base ${mp}, reduced by gear)`],
    ["Cooldown", "None - usable every turn while you have the mana."],
    tier && ["Tier", `T${tier}`],
  ];
}

function percent(share: number) {
  return `${round(share * 100)}%`;
}

function elementName(id?: string) {
  if (!id) return "Physical";
  // An element that the table lacks is shown by its id with a capital: "fire" becomes "Fire". No
  // id at all counts as physical.
  return own(G.ELEMENTS, id)?.name ?? id[0].toUpperCase() + id.slice(1);
}

/** "Attack ↑↑ (+50%), Defense ↓ (-20%)". What is no whole step is told as the share that it is: "Crit +20%". */
function stepsText(mods: StatSteps = {}) {
  return Object.entries(mods)
    .filter(([, steps]) => steps)
    .map(([stat, steps]) => {
      // A fraction is taken as the share itself, so 0.2 becomes "+20%" without a look at the step
      // tables.
      if (!Number.isInteger(steps)) return `${statName(stat)} ${signed(steps)}`;
      const factors = steps > 0 ? G.BUFF_UP : G.BUFF_DOWN;
      // The tables hold factors indexed by the number of steps, so 1 is taken off to get the
      // change: 1.5 gives "+50%", 0.8 gives "-20%". Beyond three steps the third factor is used.
      // Zero steps were filtered out before.
      return `${stepText(stat, steps)} (${signed(factors[Math.min(3, Math.abs(steps))] - 1)})`;
    })
    .join(", ");
}

/**
 * Only the plus has to be added; a negative share brings its own minus.
 */
function signed(share: number) {
  return `${share > 0 ? "+" : ""}${percent(share)}`;
}

function buffTurns({ buffTurns }: SkillDef) {
  return buffTurns ?? G.battle.BUFF_TURNS;
}

function statusName(id: string) {
  return nameIn(G.STATUSES, id);
}

function statusNote(id: string) {
  const desc = own(G.STATUSES, id)?.desc;
  return desc ? ` (${desc.toLowerCase()})` : "";
}

function statusPhrases(tries: StatusTry[]) {
  // A try without a chance always lands its 100%; `statusChances` uses the same default, so row
  // and summary agree.
  return tries
    .map(([id, chance = 1, turns]) => {
      const time = `${turns} turn${turns === 1 ? "" : "s"}`;
      return `${statusName(id)}${statusNote(id)} - ${percent(chance)} chance, ${time}`;
    })
    .join("; ");
}

function statusChances(tries: StatusTry[]) {
  return tries.map(([id, chance = 1]) => `${statusName(id)} ${percent(chance)}`).join(", ");
}

/**
 * Goes through `G.describeSkill`, which answers for a missing skill too; the result is then an
 * empty "sk-desc" box.
 */
function skillDescNode(skill?: SkillDef | null) {
  const { flavor, rows } = G.describeSkill(skill);
  return h(
    "div",
    { class: "sk-desc" },
    flavor && h("p", { class: "dim" }, flavor),
    rows.map(({ k, v }) => h("p", {}, h("b", {}, k), h("span", {}, v))),
  );
}

function showSkillInfo(skill?: SkillDef | null) {
  if (!skill) return;
  // Looked up directly rather than with `elementName`: a skill without an element gets no mention
  // here, and the filter below removes the gap. A missing tier is shown as T1.
  const element = own(G.ELEMENTS, skill.el)?.name;
  const facts = [`T${skill.tier ?? 1}`, `${G.skillMpCost(skill)} Mana`, element].filter(Boolean).join(" · ");
  G.ui.popup((body) => {
    body.append(
      h(
        "div",
        { class: "sk-head" },
        G.spellIconNode(skill, "spell-icon"),
        h("div", {}, h("h3", {}, skill.name), h("p", { class: "dim" }, facts)),
      ),
      G.skillDescNode(skill),
      buttonRow(wayOut("Close")),
    );
  });
}
