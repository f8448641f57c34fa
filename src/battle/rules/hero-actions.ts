/** What the hero can do with his turn. */
import { chance } from "../../basics/chance";
import { round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import type { SkillDef } from "../../data/skills";
import { manaLeft } from "../../hero/skill-description";
import { G } from "../../registry";
import type { ActionKind, ActionOptions, AllyUid, ChannelState } from "./actors";
import { alive } from "./sides";
import { callSummon } from "./skills";
import { classPassives } from "./summons";

/**
 * The argument is the id of a skill or item; the other actions ignore it.
 */
type Action = (arg: string, options: ActionOptions) => unknown;

/** By kind. A refused action costs neither a round nor the others their turns. */
export const actions: Record<ActionKind, Action> = { attack, defend, skill, channel, item, flee };

const DEFEND_SHARE = 0.05;

/**
 * Says why and returns the marker, so that an action can refuse in one statement.
 */
function refuse(why: string) {
  G.battle.say(why, "sys");
  return "refused";
}

function attack() {
  const { me, foe } = G.battle;
  return G.battle.useSkill(me, foe, { name: "Attack", type: "phys", el: "physical", pow: 1, basic: true });
}

/**
 * Mana and Ward grow by the same share. With a defPow of 0.5 it is 0.05 * 1.5 = 0.075, which gives
 * 30 MP of 400; a tiny pool still gives 1. The Ward is raised for one turn with the hero's base
 * absorption.
 */
async function defend() {
  const { battle } = G;
  const { me } = battle;
  const share = DEFEND_SHARE * (1 + (me.gear?.defPow ?? 0));
  me.st.defending = 1;
  const mana = Math.max(1, round(me.maxMp * share));
  me.mp = Math.min(me.maxMp, me.mp + mana);
  const ward = battle.activateWard(me, share, 1, me.baseAbsorb);
  if (me.maxWard) battle.showWard();
  battle.banner(me.name, "Defend");
  const gains = `+${mana} MP${ward ? ` (+${ward} Ward)` : ""}`;
  battle.say(`${me.name} braces behind their guard! 50% damage reduction this turn, ${gains}.`, "me");
  battle.pop(me, `+${mana} MP`, "heal");
  await battle.glow(me, "#60a5fa", 350);
}

/**
 * The checks stand before the payment, so a refusal leaves mana untouched. A banner call branches
 * off before the mana check, because it is paid in runes.
 */
async function skill(id: string, { allyTargetUid }: ActionOptions) {
  const { battle } = G;
  const { me } = battle;
  const spell = own(G.SKILLS, id);
  if (!spell) return "refused";
  if (spell.type === "weapon_call") return bannerCall(spell);
  if (spell.type === "summon" && !battle.summonRoom()) {
    return refuse("Your side is full (5/5 summons) - cannot summon another.");
  }
  const cost = manaCost(spell);
  if (me.mp < cost) return refuse("Not enough mana!");
  // The whole cost is paid at the start; the later turns of a channel take nothing more.
  me.mp -= cost;

  const need = turnsNeeded(spell);
  const ally = findAlly(allyTargetUid);
  if (need > 1 && !(await bindsSwiftly(spell))) {
    // This turn counts as the first, so a need of 3 means two more channel turns, with the spell
    // going off on the second of them. The ally is kept by uid, because the summon may fall before
    // then.
    me.channel = { id, done: 1, need, allyTargetUid: "uid" in ally ? ally.uid : "me" };
    return keepChannelling(spell, me.channel);
  }
  await battle.useSkill(me, battle.foe, spell, { allyTarget: ally });
}

/** The shown cost leaves out what gear saves of a blow at all foes. */
function manaCost({ mp, aoe }: SkillDef) {
  // The two reductions are added before manaLeft sees them: 0.1 and 0.2 make 0.3 for a skill at
  // all foes, and 0.1 for another.
  const { mpRed = 0, multiMpRed = 0 } = G.battle.me.gear ?? {};
  return manaLeft(mp, mpRed + (aoe ? multiMpRed : 0));
}

/**
 * Reductions apply in order and stop at one turn. A summon with a cast of 4 and a sumTurnsRed of 1
 * needs 3, a lucky fastSummon makes it 2, and a lucky turnRed makes it 1. Other skills know just
 * the last step.
 */
function turnsNeeded({ cast = 1, type }: SkillDef) {
  const { sumTurnsRed = 0, instSum = 0, turnRed = 0 } = G.battle.me.gear ?? {};
  let turns = cast;
  if (type === "summon" && turns > 1) {
    turns = Math.max(1, turns - sumTurnsRed);
    if (turns > 1 && chance(classPassives().fastSummon ?? 0)) turns--;
    if (chance(instSum)) turns = 1;
  }
  return turns > 1 && chance(turnRed) ? turns - 1 : turns;
}

/**
 * Asked for when more than one turn is still needed; true lets the summon go straight to useSkill.
 */
async function bindsSwiftly({ name, type }: SkillDef) {
  const { battle } = G;
  if (type !== "summon" || !chance(battle.swiftChance())) return false;
  battle.banner(battle.me.name, "Swift Binding!");
  battle.say(`Swift binding! ${name} answers in a single turn.`, "me");
  await battle.sleep(300);
  return true;
}

/** The chosen summon as long as it lives, else the hero. */
function findAlly(uid?: AllyUid) {
  return G.battle.summons.find((summon) => summon.uid === uid && alive(summon)) ?? G.battle.me;
}

async function keepChannelling({ name, channelMsg }: SkillDef, { done, need }: ChannelState) {
  const { battle } = G;
  const { me } = battle;
  const first = done === 1;
  battle.banner(me.name, first && channelMsg ? name : `Channeling ${name}`);
  const deed = channelMsg ?? `${first ? "begins" : "keeps"} channeling ${name} (${done}/${need}).`;
  battle.say(`${me.name} ${deed}`, "me");
  await battle.glow(me, "#b98cff", 400);
}

async function channel() {
  const { battle } = G;
  const { me } = battle;
  const running = me.channel;
  const spell = own(G.SKILLS, running?.id);
  // With nothing running, or an unknown skill id, the channel is cleared and the turn passes
  // without effect.
  if (!running || !spell) {
    me.channel = null;
    return;
  }
  // Counted before the comparison: with a need of 2, the first call here reaches 2 and releases
  // the spell at once.
  running.done++;
  if (running.done < running.need) return keepChannelling(spell, running);
  me.channel = null;
  // Looked up again now: if the chosen summon has fallen during the channel, the hero is the
  // target.
  await battle.useSkill(me, battle.foe, spell, { allyTarget: findAlly(running.allyTargetUid) });
}

/** A banner calls as many summons as it has runes, or strengthens those who are there. */
async function bannerCall(call: SkillDef) {
  const { battle } = G;
  const { me, summons, follower } = battle;
  if (me.bannerRunes < 1) return refuse("No Banner Runes charged yet!");
  // The follower takes a place in the party. If both limits are 5, a follower and two summons
  // leave min(5, 4) - 2 = 2 places.
  const room = Math.min(battle.maxSummons(), G.PARTY_CAP - (follower ? 1 : 0)) - summons.length;
  const known = battle.collectEquippedSummonSkills();
  battle.banner(me.name, call.name);
  await battle.glow(me, "#ffd36b", 300);

  if (room > 0 && known.length) {
    const count = Math.min(me.bannerRunes, room);
    me.bannerRunes -= count;
    const names: string[] = [];
    for (let i = 0; i < count; i++) {
      // Goes round the known skills: two skills and three runes call the first, the second and the
      // first again.
      const called = callSummon(known[i % known.length], { silent: true });
      if (called) names.push(called.name);
    }
    const spent = `${count} rune${count > 1 ? "s" : ""} spent`;
    return battle.say(
      `${me.name} used ${call.name}! ${names.join(", ")} answered immediately (${spent}).`,
      "me",
    );
  }
  // Reached when there is no room or no summon skill is equipped. It costs one rune, however many
  // are charged, and gives each living summon a Ward for two turns.
  me.bannerRunes--;
  for (const summon of summons.filter(alive)) battle.activateWard(summon, 0.1, 2, 0.25);
  battle.renderSummons();
  battle.say(`${me.name} used ${call.name}! Banner light fortifies your summons (+10% Ward).`, "me");
}

function item(id: string) {
  G.battle.useItem(id);
}

async function flee() {
  const { battle } = G;
  battle.say(battle.foe.rank === "raid" ? "You withdraw from the raid." : "You escaped!", "sys");
  await battle.sleep(400);
  // Null means neither won nor lost, so end skips both the rewards of a victory and the cost of a
  // fall.
  await battle.end(null);
}
