/** Skills that deal damage: the pacts before them, the hits, the statuses they leave, and what comes back. */
import { chance, randInt } from "../../basics/chance";
import { GOLD_SCALE, round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { elementColor } from "../../data/elements";
import { G } from "../../registry";
import type { BattleActor, BattleSkill, SkillUse, SummonActor } from "./actors";
import { befall } from "./hits";
import { alive, buryFallen, hasStaff, summonFalls, targetsOf } from "./sides";

/** What a pact makes of the HP that it takes, and the share that a blood pact draws. */
const PACT_POWER = { blood: 0.12, sacrifice: 0.22 };
const BLOOD_DRAWN = 0.12;

/**
 * Runs a whole attack: pact, opening, hits on each target, burials, then gains. The total is the
 * damage before Wards.
 */
export async function strike(use: SkillUse) {
  const { battle } = G;
  const { attacker, skill } = use;
  // Comes first because it may put a new attackValue into use.options, which the hits below read.
  if (attacker === battle.me) payPact(use);

  // Whoever acts under a name from the options does not lunge, even with a bodily attack.
  const melee = isMelee(skill) && !use.options.actorName;
  const targets = targetsOf(use);
  const { done } = await openStrike(use, melee);
  burstOnOthers(use, targets);
  let total = 0;
  for (const target of targets) {
    const dealt = await hitAll(use, target, melee);
    total += dealt;
    // Statuses are tried once for each target that was hurt, not once for each hit.
    if (dealt > 0) afflict(target, skill, "cannot get");
    if (target.isSummon && !alive(target)) {
      await battle.sleep(150);
      summonFalls(target);
    }
  }
  buryFallen();
  // The lunge may still be running when the last hit has landed; the gains wait for its end.
  await done;
  if (total > 0) reap(use, total);
  // Comes after the hits, so these steps do not strengthen the strike that brings them, and it
  // happens even if every hit missed.
  battle.applyBuffs(attacker, skill.self, skill.name, skill.buffTurns);
  return total;
}

/** A bodily attack, for which the attacker runs at the target. */
export function isMelee({ type, el = "physical" }: BattleSkill) {
  // A drain without an element counts as physical and so as melee; a drain of another element is
  // cast. Other types, except "mag", are melee.
  return type !== "mag" && (type !== "drain" || el === "physical");
}

/** The strength that the hero takes from his summons; without one he strikes as usual. */
function payPact(use: SkillUse) {
  const { battle } = G;
  const { pactKind } = use.skill;
  const living = battle.summons.filter(alive);
  if (!living.length || (pactKind !== "blood" && pactKind !== "sacrifice")) return;
  // A blood pact draws from all living summons; a sacrifice takes the last living one in the list.
  const taken = pactKind === "blood" ? drawBlood(use.skill) : sacrifice(living[living.length - 1], use.skill);
  // A victim with 500 HP gives 500 × 0.22 = 110 on top of the hero's magic, before pactPow of the
  // gear.
  const power = taken * PACT_POWER[pactKind] * (1 + (battle.me.gear?.pactPow ?? 0));
  // The options are copied, so the caller's object stays as it was, while use carries the new
  // value on to the hits.
  use.options = { ...use.options, attackValue: battle.stat(battle.me, "mag") + power };
}

/**
 * Takes HP from each living summon and returns the sum, leaving everyone at least 1 HP.
 */
function drawBlood({ pactDrain = BLOOD_DRAWN }: BattleSkill) {
  let total = 0;
  for (const summon of G.battle.summons.filter(alive)) {
    // With 200 HP at most and the usual share, 24 is asked; a summon with 10 HP left gives 9.
    const drawn = Math.min(Math.max(1, summon.hp - 1), round(summon.maxHp * pactDrain));
    summon.hp = Math.max(1, summon.hp - drawn);
    G.battle.pop(summon, `-${drawn}`, "ally-hit");
    total += drawn;
  }
  G.battle.renderSummons();
  return total;
}

function sacrifice(victim: SummonActor, { name }: BattleSkill) {
  // Read before it is set to 0, since the HP the victim still had is the strength gained.
  const { hp } = victim;
  victim.hp = 0;
  G.battle.say(`${victim.name} is sacrificed for ${name}!`, "me");
  G.battle.summonDies(victim.uid);
  buryFallen();
  return hp;
}

/** What is seen before the first hit. `done` is the end of a lunge, which goes on while the hits land. */
export async function openStrike({ attacker, target, skill, options }: SkillUse, melee: boolean) {
  const { battle, fx } = G;
  const side = battle.fxSide(target);
  const from = battle.actorNode(attacker, options);
  if (melee) {
    const lunge = fx.attack(battle.fxSide(attacker));
    await lunge?.impact;
    // The promise is wrapped in an object. Returned bare from an async function, it would hold up
    // the caller until the lunge had ended.
    return { done: lunge?.done };
  }
  if (skill.anim === "apocalypse") {
    await fx.staffCast(from, "#ff4500", "apocalypse");
    await fx.apocalypseFlame(side);
  } else if (skill.anim === "yellow_sign") {
    await fx.yellowSignCast(from);
    await fx.yellowSign(side);
  } else {
    if (hasStaff(attacker)) await fx.staffCast(from);
    // A power of 2 or more sets the last argument of the cast.
    await fx.cast(from, side, skill.el ?? "arcane", (skill.pow ?? 0) >= 2);
  }
  return {};
}

/**
 * The main target gets its effect from openStrike, so only the others need a burst. The two
 * special scenes go without.
 */
function burstOnOthers({ target, skill }: SkillUse, targets: BattleActor[]) {
  if (skill.anim === "apocalypse" || skill.anim === "yellow_sign") return;
  for (const other of targets) {
    if (other !== target) G.fx.burst(G.battle.fxSide(other), elementColor(skill.el));
  }
}

/** The own strike of a companion bears his name. */
export const isPlain = ({ skill, options }: Pick<SkillUse, "skill" | "options">) =>
  skill.basic || options.actorName?.endsWith(skill.name);

/**
 * Lands all hits of the skill on one target, tells each, and returns the damage summed before
 * Wards. A miss adds nothing and skips the pause.
 */
async function hitAll(use: SkillUse, target: BattleActor, melee: boolean) {
  const { battle } = G;
  const { attacker, skill, name } = use;
  const { hits = 1 } = skill;
  const deed = isPlain(use) ? `${name} attacks` : `${name} uses ${skill.name}`;
  let dealt = 0;
  for (let i = 0; i < hits; i++) {
    const blow = land(use, target, melee, i);
    // Only a miss has this key, which lets the compiler tell the two results apart.
    if ("miss" in blow) {
      const how = blow.miss === "blind" ? "misses (blinded)" : `${target.name} dodges`;
      battle.say(`${deed} - ${how}!`, attacker.side);
      continue;
    }
    const { dmg, em } = blow;
    // No damage with an em of 0 is an immunity, which elementRemark tells, so it is not called a
    // block.
    const blocked = !dmg && em > 0 ? " (Blocked!)" : "";
    battle.say(`${deed}: ${dmg}${blocked}${remarks(blow)}${elementRemark(em)}`, attacker.side);
    battle.pop(target, String(dmg), dmg ? lookOf(blow, target) : "miss");
    dealt += dmg;
    if (hits > 1) await battle.sleep(200);
  }
  return dealt;
}

interface Blow {
  dmg: number;
  crit: boolean;
  em: number;
  hpLoss: number;
  absorbed: number;
}

/** One hit, from the dodge to the wound. */
export function land(
  { attacker, skill, options }: SkillUse,
  target: BattleActor,
  melee: boolean,
  nth: number,
): Blow | { miss: string } {
  const { battle, fx } = G;
  const miss = battle.dodged(attacker, target);
  if (miss) {
    battle.pop(target, "MISS", "miss");
    return { miss };
  }
  const hit = battle.calcDamage(attacker, target, skill, options);
  // The attacker stands here only while applyDamage runs. The finally clears it even after an
  // error, so that no later damage is laid to him.
  battle._curAtt = attacker;
  let wound: { hpLoss: number; absorbed: number };
  try {
    wound = battle.applyDamage(target, hit.dmg);
  } finally {
    battle._curAtt = null;
  }
  const side = battle.fxSide(target);
  // Every second slash is flagged: the hits 0, 1, 2 give false, true, false.
  if (melee) fx.slash(side, nth % 2 === 1);
  fx.hit(side, hit.crit);
  if (wound.absorbed && target === battle.me) battle.showWard(true);
  battle.renderBars();
  return { ...hit, ...wound };
}

export function remarks({ absorbed, crit }: Blow) {
  return (absorbed ? ` (${absorbed} absorbed by Ward)` : "") + (crit ? " CRITICAL!" : "");
}

/**
 * Puts em into words: 1.5 is a weakness, 1 says nothing, 0.5 is resisted and 0 is immune.
 */
function elementRemark(em: number) {
  if (em > 1) return " Weakness!";
  if (em === 1) return "";
  return em ? " Resisted." : " Immune!";
}

/** The marks of the floating number. */
export function lookOf({ crit, hpLoss, absorbed }: Blow, { side }: BattleActor) {
  // The ward mark needs a Ward that took the whole blow; if some HP was lost, only the side and a
  // critical hit show.
  const marks = [
    crit && "crit",
    side === "me" ? "ally-hit" : "foe-hit",
    absorbed > 0 && hpLoss <= 0 && "ward",
  ];
  return marks.filter(Boolean).join(" ");
}

/** Tries the statuses of a skill on somebody whom it has hurt. */
export function afflict(target: BattleActor, { st = [] }: BattleSkill, immune: string) {
  for (const [id, odds, turns] of st) {
    const status = own(G.STATUSES, id)?.name.toLowerCase();
    // Immunity is settled before any odds. An immune target is told of it with the same odds as
    // the status has, and an id without a row in STATUSES is passed over in silence.
    if (!target.statusImmune.includes(id)) befall(target, id, odds, turns);
    else if (status && chance(odds)) G.battle.say(`${target.name} ${immune} ${status}.`, "sys");
  }
}

/** What a strike that has hurt brings to its side. */
function reap({ attacker, target, skill, name }: SkillUse, total: number) {
  const { battle } = G;
  if (skill.wardGain && attacker === battle.me) regainWard(skill.wardGain, name);
  if (skill.type === "drain") {
    // Heals by the damage before Wards: a total of 80 at the usual half offers 40 HP.
    const healed = battle.heal(attacker, total * (skill.drain ?? 0.5));
    if (healed) battle.say(`${name} drains ${healed} HP.`, attacker.side);
  }
  if (skill.type === "steal") stealGold(attacker, target, name);
}

/**
 * Refills the hero's Ward after a hit. Nothing is told or shown if it gained nothing.
 */
function regainWard(share: number, name: string) {
  const { me } = G.battle;
  const gained = G.battle.activateWard(me, share, 1, me.baseAbsorb, { recoverOnly: true });
  if (!gained) return;
  G.battle.say(`${name} restores ${gained} Ward!`, "me");
  G.battle.pop(me, `+${gained}`, "ward");
  G.battle.showWard();
}

function stealGold(thief: BattleActor, victim: BattleActor, name: string) {
  if (thief.side === "me") {
    // A victim with 400 HP doubles the draw: a 5 makes 10 before GOLD_SCALE.
    const gold = round(randInt(3, 8) * (1 + victim.maxHp / 400) * GOLD_SCALE);
    G.gain({ gold });
    return G.battle.say(`You stole ${gold} gold!`, "sys");
  }
  const { player } = G.state;
  // Takes 3 gold a level but no more than the player has: at level 10 that is 30, or 12 if he
  // holds 12. With nothing to take, nothing is told.
  const gold = Math.max(0, Math.min(player.gold, round(player.level * 3)));
  G.pay({ gold });
  if (gold) G.battle.say(`${name} stole ${gold} gold from you!`, "foe");
}
