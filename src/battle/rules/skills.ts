/** One action of any fighter: which kind it is, and every kind that deals no damage. */
import { chance } from "../../basics/chance";
import { fmt, round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { elementColor } from "../../data/elements";
import type { SkillDef } from "../../data/skills";
import { G } from "../../registry";
import type { BattleActor, BattleSkill, SkillUse, SkillUseOptions } from "./actors";
import { cleanse, isWardBroken } from "./hits";
import { alive, hasStaff, targetsOf } from "./sides";
import { isPlain, strike } from "./strikes";

declare module "../../registry" {
  interface Battle {
    /** Gives the damage dealt, before Wards. */
    useSkill(
      attacker: BattleActor,
      target: BattleActor,
      skill: BattleSkill,
      options?: SkillUseOptions,
    ): Promise<number>;
  }
}

/**
 * Puts only useSkill on the battle object. The functions for the single kinds stay in this module
 * and are reached through the table below.
 */
export function install() {
  G.battle.useSkill = useSkill;
}

/**
 * A type that stands here deals no damage and gets its own function. Any other type falls through
 * to strike, so a new harmless kind must be entered here or it would be treated as an attack.
 */
const KINDS: Record<string, (use: SkillUse) => Promise<unknown>> = {
  heal,
  ward,
  buff,
  summon,
  debuff,
};

/**
 * Shows the banner, then sends the use to its kind or to strike. Only strike gives a damage total;
 * every kind in the table counts as 0, whatever its own function returns.
 */
async function useSkill(
  attacker: BattleActor,
  target: BattleActor,
  skill: BattleSkill,
  options: SkillUseOptions = {},
) {
  // A summon may act through the hero as attacker, so the name in the options goes before the
  // attacker's own in the banner and the messages.
  const name = options.actorName ?? attacker.name;
  G.battle.banner(name, isPlain({ skill, options }) ? "Attack" : skill.name);
  const use = { attacker, target, skill, options, name };
  const kind = own(KINDS, skill.type);
  if (!kind) return strike(use);
  await kind(use);
  return 0;
}

/**
 * Heals the one who uses the skill; the target is not read. A life pact on the hero's side also
 * reaches the summons.
 */
async function heal({ attacker, skill, name }: SkillUse) {
  const { battle } = G;
  await battle.glow(attacker, "#6dff9b", 350);
  // A skill without a heal share asks for 0 HP, and a gain of 0 leaves out both its part of the
  // message and the floating number.
  const gained = battle.heal(attacker, attacker.maxHp * (skill.heal ?? 0));
  if (skill.cleanse) cleanse(attacker);
  // This is the number of summons healed, not an amount of HP; it also decides the plural in the
  // message.
  const healed = skill.pactKind === "life" && attacker.side === "me" ? healSummons(skill) : 0;
  const parts = [
    gained && ` and heals ${gained} HP`,
    healed && ` & heals ${healed} summon${healed > 1 ? "s" : ""}`,
  ];
  battle.say(`${name} uses ${skill.name}${parts.filter(Boolean).join("")}.`, attacker.side);
  if (gained) battle.pop(attacker, `+${gained}`, "heal");
  // Writes the turns of the skill over whatever was left, whereas buff keeps the longer of the
  // two.
  for (const [id, , turns] of skill.selfSt ?? []) if (own(G.STATUSES, id)) attacker.st[id] = turns;
}

/**
 * Heals every living summon by a share of its own maximum: at the usual 0.35, one with 200 HP in
 * full is offered 70. Those who gain nothing are neither counted nor shown.
 */
function healSummons({ heal = 0.35 }: SkillDef) {
  let healed = 0;
  for (const summon of G.battle.summons.filter(alive)) {
    const gained = G.battle.heal(summon, summon.maxHp * heal);
    if (!gained) continue;
    healed++;
    G.battle.pop(summon, `+${gained}`, "heal");
  }
  if (healed) G.battle.renderSummons();
  return healed;
}

/**
 * Raises or refills one Ward, the ally's or the user's own. A broken Ward ends the use before the
 * glow, a missing one after it.
 */
async function ward({ attacker, skill, options: { allyTarget }, name }: SkillUse) {
  const { battle } = G;
  // An ally who has fallen is passed over, and the Ward goes to the user instead.
  const target = allyTarget && alive(allyTarget) ? allyTarget : attacker;
  if (isWardBroken(target)) {
    return battle.say(`${target.name}'s Ward is broken and cannot be restored!`, "sys");
  }
  await battle.glow(target, "#bfe0ff", 350);
  if (!target.maxWard) return battle.say(`${target.name} has no Ward to raise.`, "sys");

  // The default of absorb reads recoverOnly, so recoverOnly has to be unpacked before it in this
  // pattern.
  const { recoverOnly = false, absorb = recoverOnly ? 0.25 : 0.35 } = skill;
  // Zero turns also become 3, because of the ||, while a ward share of 0 is kept by the ??.
  const gained = battle.activateWard(target, skill.ward ?? 1, skill.turns || 3, absorb, { recoverOnly });
  battle.applyBuffs(target, skill.self, skill.name, skill.buffTurns);
  if (recoverOnly) {
    const whom = target === attacker ? "" : ` on ${target.name}`;
    const pool = `(${fmt(round(target.ward))}/${fmt(target.maxWard)})`;
    battle.say(`${name} uses ${skill.name}${whom}: +${fmt(gained)} Ward ${pool}.`, attacker.side);
  } else {
    // An absorb of 0.35 is told as 35%; if none is set, 25% is told.
    const share = round((target.absorb || 0.25) * 100);
    const more = gained ? ` (+${gained})` : "";
    battle.say(
      `${name} uses ${skill.name}: Ward ${share}% for ${target.wardTurns} turns${more}.`,
      attacker.side,
    );
  }
  if (gained) battle.pop(target, `+${gained}`, "ward");
  if (target === battle.me) battle.showWard(true);
  else battle.renderSummons();
}

/**
 * Gives the steps and statuses of the skill to its user and gathers what was gained for one
 * message in brackets.
 */
async function buff({ attacker, skill, name }: SkillUse) {
  const { battle } = G;
  if (hasStaff(attacker)) await G.fx.staffCast(battle.actorNode(attacker));
  await battle.glow(attacker, "#ffd36b", 350);
  battle.applyBuffs(attacker, skill.self, skill.name, skill.buffTurns);
  const gained = [battle.buffText(skill.self)];
  for (const [id, , turns] of skill.selfSt ?? []) {
    const status = own(G.STATUSES, id);
    if (!status) continue;
    // The longer time wins: 3 turns left stay 3 when the skill brings 2.
    attacker.st[id] = Math.max(attacker.st[id] ?? 0, turns);
    gained.push(status.name);
  }
  if (skill.pactKind === "rhada" && attacker === battle.me && battle.summons.length) {
    // Must come after applyBuffs above, because the sharing reads the hero's entries and should
    // find the buff just cast among them.
    shareBuffs(skill);
    gained.push("Buffs shared to summons");
  }
  const extra = gained.filter(Boolean).join(" · ");
  battle.say(`${name} uses ${skill.name}${extra && ` (${extra})`}.`, attacker.side);
}

/**
 * Copies all raising entries of the hero to his living summons, older ones included. An entry with
 * one raising step goes over whole, so { att: 2, def: -1 } also lowers defence. The source name is
 * kept, so sharing again replaces an entry instead of adding a second one.
 */
function shareBuffs(skill: SkillDef) {
  const { battle } = G;
  const raising = Object.entries(battle.me.buffSrc ?? {}).filter(([, { mods }]) =>
    Object.values(mods).some((step) => step > 0),
  );
  for (const summon of battle.summons.filter(alive)) {
    for (const [source, { mods, turns }] of raising) battle.applyBuffs(summon, mods, source, turns);
    if (skill.pactWard) battle.activateWard(summon, skill.pactWard, 3, 0.25);
  }
  battle.renderSummons();
}

async function summon({ skill }: SkillUse) {
  const { battle } = G;
  await battle.glow(battle.me, elementColor(own(G.SUMMONS, skill.summon)?.el), 300);
  if (!battle.summonRoom()) {
    return battle.say(`No room for another summon (max ${battle.maxSummons()} for your class).`, "sys");
  }
  // spawnSummon looks for room again by itself. If the first summon takes the last place, the
  // second call gives null and nothing more appears.
  const first = callSummon(skill);
  if (first && chance(battle.me.gear?.dblSum ?? 0)) {
    callSummon(skill, { msg: `Double Summon! Another ${first.name} answers!` });
  }
}

/** Calls a summon and lets it appear. */
export function callSummon(skill: SkillDef, options?: { silent?: boolean; msg?: string }) {
  const called = G.battle.spawnSummon(skill, options);
  if (!called) return null;
  G.battle.renderSummons();
  G.fx.appear(G.battle.fxSide(called));
  return called;
}

/**
 * Plays one cast at the main target, then lowers stats and tries statuses on everyone whom the
 * skill reaches, with one message each.
 */
async function debuff(use: SkillUse) {
  const { battle } = G;
  const { attacker, target, skill, options, name } = use;
  await G.fx.cast(battle.actorNode(attacker, options), battle.fxSide(target), skill.el ?? "dark");
  for (const struck of targetsOf(use)) {
    battle.applyBuffs(struck, skill.foe, skill.name, skill.buffTurns);
    // The filter does the work here: tryStatus runs once for each status of the skill, and only
    // those that took hold are named.
    const took = (skill.st ?? [])
      .filter(([id, odds, turns]) => battle.tryStatus(struck, id, odds, turns))
      .map(([id]) => G.STATUSES[id].name);
    const told = [
      `${name} uses ${skill.name}.`,
      skill.foe && battle.buffText(skill.foe, struck.name),
      took.length && `${struck.name}: ${took.join(", ")}!`,
    ];
    battle.say(told.filter(Boolean).join(" "), attacker.side);
  }
}
