/** Companions: the hero's, and the one that fights for the leader of the foes. */
import { chance, pick } from "../../basics/chance";
import { round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import type { SkillType } from "../../data/skills";
import { G, provide } from "../../registry";
import type { BattleActor, BattleSkill, FoeActor, FollowerActor, HeroActor, SkillUseOptions } from "./actors";
import { isWardBroken } from "./hits";
import { alive } from "./sides";

declare module "../../registry" {
  interface Registry {
    /** The turn of a follower that chooses among several actions; false for one that only strikes. */
    followerAct(battle: Battle, follower: FollowerActor): Promise<boolean>;
  }
  interface Battle {
    /** The turn of the hero's follower. */
    followerTurn(follower: FollowerActor): Promise<void>;
    foeFollowerAct(owner: FoeActor, follower: FollowerActor | null): Promise<void>;
  }
}

/** Field of a follower to the status that it may leave, its turns, and what is said. */
const AFFLICTIONS = [
  ["burn", "burn", 3, "burning"],
  ["poison", "poison", 3, "poisoned"],
  ["stun", "paralyzed", 2, "stunned"],
  ["curse", "cursed", 3, "cursed"],
  ["blind", "blind", 3, "blinded"],
  ["petrify", "paralyzed", 2, "paralyzed"],
  ["rot", "rot", 3, "withering"],
] as const;
const USUAL_POWER = 0.45;

export function install() {
  provide(G.battle, { followerTurn, foeFollowerAct });
  G.followerAct = followerAct;
}

/**
 * Offers the turn to followerAct first. If that returns false, the follower strikes, and then its
 * drain, heal, ward, buff and afflictions follow, each depending on its own field, so one turn can
 * bring several of them.
 */
async function followerTurn(follower: FollowerActor) {
  const { battle } = G;
  if (await G.followerAct(battle, follower)) return;
  const { me } = battle;
  const { name } = follower;
  const dealt = await battle.useSkill(me, battle.foe, ownStrike(follower), optionsOf(me, name));
  // Half of this strike's damage is asked for: 80 dealt asks for 40 HP. The line is told by what
  // heal returns, so a blocked heal of 0 stays silent.
  const drained = follower.drain && dealt > 0 ? battle.heal(me, dealt * 0.5) : 0;
  if (drained) battle.say(`${name} drains life and restores ${drained} HP!`, "me");
  const healed = follower.heal ? battle.heal(me, me.maxHp * follower.heal) : 0;
  if (healed) battle.say(`${name} heals you for ${healed} HP!`, "me");
  // Strengthens a Ward that already stands and is not broken, but raises none. With a pool of 200
  // and a share of 0.1 it gains 20, and from 190 it stops at 200.
  if (follower.ward && battle.wardOn(me) && !isWardBroken(me)) {
    const gain = round(me.maxWard * follower.ward);
    me.ward = Math.min(me.maxWard, me.ward + gain);
    battle.say(`${name} fortifies Ward (+${gain})!`, "me");
  }
  if (follower.buff) {
    battle.applyBuffs(me, follower.buff);
    battle.say(`${name} bestows blessing: ${battle.buffText(follower.buff)}`, "me");
  }
  torment(follower, name, battle.foe);
}

/**
 * Without rates it returns false, and followerTurn goes on with the simple strike. Gear scales the
 * rates: a folAct of 0.25 makes the eagerness 1.25.
 */
async function followerAct({ me, foe }: typeof G.battle, follower: FollowerActor) {
  if (!follower.rates) return false;
  const eagerness = 1 + (me.gear?.px?.folAct ?? 0);
  await actByRates(me, follower, foe, optionsOf(me, follower.name), eagerness);
  return true;
}

function ownStrike({ name, el = "physical", pow = USUAL_POWER }: FollowerActor): BattleSkill {
  return { name, type: "phys", el, pow };
}

/**
 * The owner is passed to useSkill as the attacker, so these options put the follower's name and
 * attack value in place of his. The value is the mean of both stats: 300 att and 100 mag give 200.
 */
function optionsOf(owner: BattleActor, actorName: string): SkillUseOptions {
  const attackValue = (G.battle.stat(owner, "att") + G.battle.stat(owner, "mag")) * 0.5;
  return { attackValue, actorName, noWeaponEl: true, noCrit: true };
}

/** The statuses that a strike leaves, and how it weakens. */
function torment(follower: FollowerActor, name: string, target: BattleActor) {
  const { battle } = G;
  // Each affliction has its own draw, so several can land in one turn, told in the order of the
  // table. A missing field counts as chance 0, and a status that tryStatus turns down is not told.
  for (const [field, status, turns, word] of AFFLICTIONS) {
    if (chance(follower[field] ?? 0) && battle.tryStatus(target, status, 1, turns)) {
      battle.say(`${target.name} is ${word}!`, "sys");
    }
  }
  const { debuff } = follower;
  if (!debuff || !alive(target)) return;
  // The word "all" lowers both defences by 0.15, while a single named stat loses 0.2.
  const steps = debuff === "all" ? { def: -0.15, res: -0.15 } : { [debuff]: -0.2 };
  battle.applyBuffs(target, steps);
  const ours = target.side === "foe";
  const told = battle.buffText(steps, ours ? undefined : target.name);
  battle.say(`${name} weakens ${target.name}: ${told}`, ours ? "me" : "foe");
}

async function foeFollowerAct(owner: FoeActor, follower: FollowerActor | null) {
  const { battle } = G;
  if (!follower || !owner || !alive(owner)) return;
  // Drawn once and without a skill, so a summon can be chosen too, and the strike and its
  // afflictions meet the same target.
  const target = battle.pickFoeTarget();
  const name = `${owner.name}'s ${follower.name}`;
  const options = { ...optionsOf(owner, name), foeFollowerNode: true };
  // Needs both rates and a skill list that is not empty; otherwise the simple strike follows. No
  // eagerness is passed, so the rates stay as they are.
  if (follower.rates && follower.sk?.length) return actByRates(owner, follower, target, options);

  const dealt = await battle.useSkill(owner, target, ownStrike(follower), options);
  const drained = follower.drain && dealt > 0 ? battle.heal(owner, dealt * 0.5) : 0;
  if (drained) battle.say(`${name} drains life and restores ${drained} HP to ${owner.name}!`, "foe");
  const healed = follower.heal ? battle.heal(owner, owner.maxHp * follower.heal) : 0;
  if (healed) battle.say(`${name} heals ${owner.name} for ${healed} HP!`, "foe");
  if (follower.buff) {
    battle.applyBuffs(owner, follower.buff);
    battle.say(`${name} blesses ${owner.name}: ${battle.buffText(follower.buff, owner.name)}`, "foe");
  }
  torment(follower, name, target);
}

/** The first of its actions that succeeds; it idles when none does. */
async function actByRates(
  owner: HeroActor | FoeActor,
  follower: FollowerActor,
  target: BattleActor,
  options: SkillUseOptions,
  eagerness = 1,
) {
  const { battle } = G;
  const { side } = owner;
  const name = options.actorName;
  // Left undefined on the hero's side, where the texts say "you" or name nobody.
  const whom = side === "me" ? undefined : owner.name;
  // Ids without a skill turn into an empty list and drop out.
  const known = (follower.sk ?? []).flatMap((id) => own(G.SKILLS, id) ?? []);
  const drawn = (type: SkillType) => {
    const fitting = known.filter((skill) => skill.type === type);
    return fitting.length ? pick(fitting) : undefined;
  };
  // A missing rate is 0 and never succeeds; 0.6 with an eagerness of 1.25 becomes 0.75.
  const tries = (action: keyof NonNullable<FollowerActor["rates"]>) =>
    chance((follower.rates?.[action] ?? 0) * eagerness);

  // Needs no known heal skill: without one, 0.15 of max HP is asked for, 300 of 2000. Once the
  // draw succeeds the turn is spent, even if nothing was healed.
  if (owner.hp < owner.maxHp && tries("heal")) {
    const healed = battle.heal(owner, owner.maxHp * (drawn("heal")?.heal ?? 0.15));
    battle.say(`${name} heals ${whom ?? "you"}${healed ? ` for ${healed} HP` : ""}.`, side);
    if (healed) battle.pop(owner, `+${healed}`, "heal");
    return;
  }
  const buff = drawn("buff");
  if (buff && tries("buff")) {
    battle.applyBuffs(owner, buff.self);
    return battle.say(`${name} uses ${buff.name}. ${battle.buffText(buff.self, whom)}`, side);
  }
  // Anything with power except heals, so a debuff that also hits may be drawn here as a spell.
  const strikes = known.filter(({ type, pow = 0 }) => pow > 0 && type !== "heal");
  const debuff = drawn("debuff");
  let skill: BattleSkill;
  // Each draw is made after the earlier ones failed, so the rates are not shares of the turns.
  // With no debuff, a spell rate of 0.4 and an att rate of 0.5, the plain strike comes in 0.6 *
  // 0.5 = 0.3 of the cases that get this far.
  if (debuff && tries("debuff")) skill = debuff;
  else if (tries("spell")) skill = strikes.length ? pick(strikes) : ownStrike(follower);
  else if (tries("att")) skill = ownStrike(follower);
  else return;
  await battle.useSkill(owner, target, skill, options);
}
