/** What a foe does with its turn, and whom it strikes. */
import { chance, pick } from "../../basics/chance";
import { own } from "../../basics/own-rows";
import { G, provide } from "../../registry";
import type { BattleSkill, FoeActor, HeroActor, SummonActor } from "./actors";
import { statusesOf } from "./battle-formulas";
import { alive, buryFallen, summonFalls } from "./sides";
import { afflict, isMelee, land, lookOf, openStrike, remarks } from "./strikes";
import { classPassives } from "./summons";

declare module "../../registry" {
  interface Battle {
    foeAct(foe?: FoeActor): Promise<void>;
    /** The hero, or a summon that draws the blow. */
    pickFoeTarget(skill?: Partial<BattleSkill>): HeroActor | SummonActor;
    foeAttackSummon(foe: FoeActor, summon: SummonActor, skill: BattleSkill): Promise<void>;
  }
}

/**
 * Chance by rank that a foe uses one of its skills instead of the plain attack. A rank without a
 * row takes the usual chance.
 */
const SKILL_CHANCE: Record<string, number> = { raid: 0.75, boss: 0.55, dungeonBoss: 0.55 };
const USUAL_SKILL_CHANCE = 0.35;
/** Above this share of its HP a foe does not heal itself. */
const HEALTHY = 0.7;
const FLAIL_CHANCE = 0.3;
/** Turns before the first warning of a foretold skill, and from one first warning to the next. */
const FLAME_WAIT = { first: 3, next: 5 };

export function install() {
  provide(G.battle, { foeAct, pickFoeTarget, foeAttackSummon });
}

/**
 * Chooses the skill first and the target second. A foe whose definition foretells a skill goes
 * through the countdown of foretell, unless a charged skill is pending: that one goes first, and
 * the countdown stands still meanwhile.
 */
async function foeAct(foe = G.battle.foe) {
  const { battle } = G;
  const foretold = G.monsterDef(foe.ent.mid)?.foretells;
  const skill = foretold && !foe.pendingSkill ? await foretell(foe, foretold) : await chooseSkill(foe);
  if (!skill) return;
  // The flail is drawn after the choice, so it also uses up a charged skill or a foretold flame:
  // both have already left their waiting state.
  if (foe.st.berserk && chance(FLAIL_CHANCE)) {
    return battle.say(`${foe.name} flails wildly and misses!`, "foe");
  }
  // This call may mark a guard in _battalionGuard, which foeAttackSummon reads, so no other target
  // may be drawn in between.
  const target = battle.pickFoeTarget(skill);
  if (target.isSummon && !skill.aoe) await battle.foeAttackSummon(foe, target, skill);
  else await battle.useSkill(foe, battle.me, skill);
}

function plainAttack({ element }: FoeActor): BattleSkill {
  return { name: "Attack", type: "phys", el: element || "physical", pow: 1 };
}

/** Null while it charges one. */
async function chooseSkill(foe: FoeActor): Promise<BattleSkill | null> {
  const { battle } = G;
  const charged = foe.pendingSkill;
  if (charged) {
    // Cleared before the strike, so that one charge gives one blow.
    foe.pendingSkill = null;
    battle.banner(foe.name, charged.name);
    battle.say(`${foe.name} unleashes ${charged.name}!`, "foe");
    return charged;
  }
  // An empty skill list gives 0 and skips the draw, so pick is not called on nothing.
  const uses = foe.skills.length && chance(own(SKILL_CHANCE, foe.rank) ?? USUAL_SKILL_CHANCE);
  const skill = uses ? own(G.MSKILLS, pick(foe.skills)) : undefined;
  // An unknown skill id ends in the plain attack, as does a heal above the limit: with 500 max HP,
  // 351 attacks and 350 heals.
  if (!skill || (skill.type === "heal" && foe.hp / foe.maxHp > HEALTHY)) return plainAttack(foe);
  // A charge of 2 or more costs this turn: the skill is stored, and null tells foeAct that nothing
  // strikes now.
  if ((skill.bossCharge ?? 0) < 2) return skill;

  foe.pendingSkill = skill;
  const text = `${foe.name} ${skill.chargeMsg ?? `is channeling ${skill.name}...`}`;
  battle.banner(foe.name, text);
  battle.say(text, "foe");
  await battle.glow(foe, "#ff6a2b", 450);
  return null;
}

/** He warns twice, and on the third turn the heavens burn. */
async function foretell(foe: FoeActor, flame: string): Promise<BattleSkill> {
  const { battle } = G;
  // The countdown goes from null to 2, 1 and back to null. It is checked before the cooldown, so
  // the cooldown does not run between the first warning and the flame.
  if (foe.apocCountdown === 2) {
    foe.apocCountdown = 1;
    const sign =
      "The heavens bleed molten sulfur! Hell's fury tears through the firmament, Apocalypse Flame falls next turn!";
    await warn(foe, "⚠ APOCALYPSE FLAME IMMINENT", "#ff2200", () => battle.say(sign, "sys"));
    return otherSkill(foe, flame, "m_heaven_thunder");
  }
  if (foe.apocCountdown === 1) {
    foe.apocCountdown = null;
    battle.banner(foe.name, "🔥 APOCALYPSE FLAME 🔥");
    const words = '"Hell has consumed the heavens, and the heavens shall burn the earth to ash!"';
    battle.say(
      `${foe.name} commands absolute devastation: ${words}, APOCALYPSE FLAME CRASHES FROM THE SKY!`,
      "foe",
    );
    return own(G.MSKILLS, flame) ?? plainAttack(foe);
  }
  // Without a stored value the count goes 2, 1, 0, so the first warning comes on the third turn
  // and the flame on the fifth. Then 5 counts down over turns six to ten, and the tenth warns
  // again.
  foe.apocCooldown = (foe.apocCooldown ?? FLAME_WAIT.first) - 1;
  if (foe.apocCooldown > 0) return otherSkill(foe, flame);

  foe.apocCountdown = 2;
  foe.apocCooldown = FLAME_WAIT.next;
  const words = '"The forces of hell have breached the heavens... and in 2 turns shall rain upon the earth!"';
  await warn(foe, "⚠ FORCES OF HELL IN THE HEAVENS", "#ff4500", () =>
    battle.say(
      `${foe.name} raises his crescent staff towards the sky: ${words}, Apocalypse Flame in 2 turns!`,
      "foe",
    ),
  );
  return otherSkill(foe, flame, "m_pleroma");
}

async function warn(foe: FoeActor, headline: string, color: string, tell: () => void) {
  G.battle.banner(foe.name, headline);
  await G.fx.staffCast(G.battle.actorNode(foe));
  tell();
  await G.battle.glow(foe, color, 450);
}

/**
 * The foretold skill is taken out of the draw, so that it cannot come unannounced. If nothing else
 * is known, the fallback is used, and without that the plain attack.
 */
function otherSkill(foe: FoeActor, flame: string, fallback?: string) {
  const others = foe.skills.filter((id) => id !== flame);
  const drawn = others.length ? own(G.MSKILLS, pick(others)) : undefined;
  return drawn ?? own(G.MSKILLS, fallback) ?? plainAttack(foe);
}

function pickFoeTarget({ aoe }: Partial<BattleSkill> = {}) {
  const { battle } = G;
  const { me } = battle;
  const living = battle.summons.filter(alive);
  // A guard left from an earlier draw would make an ordinary blow look like an interception.
  battle._battalionGuard = null;
  if (aoe || !living.length) return me;

  const { decoys = 0 } = classPassives();
  // Two living summons give 0.45 + 0.14 = 0.59, five reach the cap of 0.8. With decoys of 0.15
  // five would give 0.95, which is cut to 0.9.
  let odds = Math.min(decoys ? 0.9 : 0.8, 0.45 + decoys + 0.07 * living.length);
  // The strongest status counts, not their sum. The 0 at the end covers a hero without statuses,
  // for whom Math.max would give -Infinity.
  const hidden = Math.max(...statusesOf(me).map(({ targetDown = 0 }) => targetDown), 0);
  if (hidden === 2) odds = Math.min(0.95, odds + 0.2);
  else if (hidden) odds = Math.min(0.9, odds + 0.12);
  if (chance(odds)) return pick(living);
  // A second draw, made when the first has chosen the hero. With one summon and a protection of
  // 0.5, a summon is struck in 0.52 + 0.48 * 0.5 = 0.76 of the cases.
  if (!chance(Math.min(0.75, me.gear?.sumProt ?? 0))) return me;
  battle._battalionGuard = pick(living);
  return battle._battalionGuard;
}

/**
 * Sorts the skill by type: a debuff goes through useSkill, a buff or heal works on the foe itself
 * and leaves the summon alone, and the rest strikes.
 */
async function foeAttackSummon(foe: FoeActor, summon: SummonActor, skill: BattleSkill) {
  const { battle } = G;
  if (summon === battle._battalionGuard) {
    battle._battalionGuard = null;
    battle.say(`🛡 ${summon.name} intercepts the attack to protect you! (Battalions)`, "me");
  }
  if (skill.type === "debuff") {
    await battle.useSkill(foe, summon, skill);
    return;
  }
  battle.banner(foe.name, skill.name);
  if (skill.type === "buff") {
    await battle.glow(foe, "#ffd36b", 300);
    battle.applyBuffs(foe, skill.self, skill.name, skill.buffTurns);
    return battle.say(`${foe.name} uses ${skill.name}. ${battle.buffText(skill.self, foe.name)}`, "foe");
  }
  if (skill.type === "heal") {
    const healed = battle.heal(foe, foe.maxHp * (skill.heal ?? 0));
    return battle.say(`${foe.name} uses ${skill.name}${healed ? ` and heals ${healed} HP` : ""}.`, "foe");
  }
  await strikeSummon(foe, summon, skill);
}

/** Nothing comes back from a strike at a summon, and it stops with the fall. */
async function strikeSummon(foe: FoeActor, summon: SummonActor, skill: BattleSkill) {
  const { battle } = G;
  const use = { attacker: foe, target: summon, skill, options: {}, name: foe.name };
  const deed = `${foe.name} uses ${skill.name} on ${summon.name}`;
  const melee = isMelee(skill);
  const { hits = 1 } = skill;
  const { done } = await openStrike(use, melee);
  let dealt = 0;
  // The check for life ends the series early: if the second of three blows fells the summon, the
  // third is not struck. A dodge costs just the one blow.
  for (let i = 0; i < hits && alive(summon); i++) {
    const blow = land(use, summon, melee, i);
    if ("miss" in blow) {
      battle.say(`${deed} - ${summon.name} dodges!`, "foe");
      continue;
    }
    dealt += blow.dmg;
    battle.pop(summon, String(blow.dmg), lookOf(blow, summon));
    battle.say(`${deed}: ${blow.dmg} damage!${remarks(blow)}`, "foe");
    if (hits > 1) await battle.sleep(160);
  }
  // Statuses are tried once for the whole skill, after the last blow, and not when all blows were
  // dodged.
  if (dealt > 0 && alive(summon)) afflict(summon, skill, "is immune to");
  // This promise from openStrike is left running while the blows land and has to settle before the
  // fall is shown.
  await done;
  if (!alive(summon)) {
    await battle.sleep(200);
    summonFalls(summon);
    await battle.sleep(400);
  }
  buryFallen();
  battle.renderBars();
}
