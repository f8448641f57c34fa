/** The creatures that the hero calls to his side. */
import { chance, pick } from "../../basics/chance";
import { round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import type { SkillDef } from "../../data/skills";
import type { SummonDef } from "../../data/summons";
import { ascendedMight } from "../../hero/ascensions";
import { G, provide } from "../../registry";
import type { Player } from "../../save/save-record";
import type { SummonActor } from "./actors";
import { isWardBroken } from "./hits";
import { alive } from "./sides";
import { isFloor } from "./wounds";

declare module "../../registry" {
  interface Battle {
    maxSummons(): number;
    summonRoom(): boolean;
    /** The summoning skills at hand in this fight. */
    collectEquippedSummonSkills(player?: Player): SkillDef[];
    /** Calls one; null without room. */
    spawnSummon(skill?: SkillDef | null, options?: { silent?: boolean; msg?: string }): SummonActor | null;
    /** Summons that come without a call, and those of the floor before. */
    autoSummonOnStart(): void;
    /** The chance that a long summoning answers at once. */
    swiftChance(): number;
    /** What a summon does with its turn. */
    summonAct(summon: SummonActor): Promise<void>;
  }
}

const LIKELIEST_SWIFT = 0.85;
const FAST_SUMMON_BONUS = 0.25;
/**
 * The share of full strength that a summon has when the hero's class is no summoner.
 */
const UNTRAINED = 0.1;
const USUAL_TIER = 7;

export function install() {
  provide(G.battle, { maxSummons, summonRoom, collectEquippedSummonSkills, spawnSummon });
  provide(G.battle, { autoSummonOnStart, swiftChance, summonAct, _carriedSummons: null });
}

/**
 * Party allies take places from the summons, but one place is left however many there are.
 */
function maxSummons() {
  return Math.max(1, G.PARTY_CAP - (G.battle.opts.partyAllies ?? 0));
}

/**
 * A companion counts against the whole party, not against maxSummons. With a party of 5 and a
 * companion, the fifth summon is refused although maxSummons still says 5.
 */
function summonRoom() {
  const { summons, follower } = G.battle;
  return summons.length < G.battle.maxSummons() && summons.length + (follower ? 1 : 0) < G.PARTY_CAP;
}

/**
 * Looks through the skills set for battle and turns to everything learned only if no summoning is
 * among them. Doubled ids, unknown ids and skills whose creature has no row drop out.
 */
function collectEquippedSummonSkills(player = G.state.player) {
  if (!player) return [];
  const among = (ids: string[]) =>
    [...new Set(ids)]
      .flatMap((id) => own(G.SKILLS, id) ?? [])
      .filter(({ type, summon }) => type === "summon" && own(G.SUMMONS, summon));
  const equipped = among(G.battleLoadout());
  return equipped.length ? equipped : among(player.learned);
}

/**
 * Builds a summon and adds it to the side, but draws nothing; callers have to render. It gives
 * null without a skill or without room.
 */
function spawnSummon(skill?: SkillDef | null, { silent = false, msg = "" } = {}) {
  if (!skill || !G.battle.summonRoom()) return null;
  const { summons, me } = G.battle;
  const row = own(G.SUMMONS, skill.summon) ?? nameless(skill);
  // Those who come uncalled are here before the hero has his gear's record.
  const gear = me.gear ?? G.gearCombat(G.state.player, { mode: G.battle.mode });
  // The skill and immunity lists are new arrays, so a change to this summon does not reach its row
  // in SUMMONS. Skills granted by gear join its own, each id once.
  const summon: SummonActor = {
    uid: ++G.battle._summonUid,
    id: skill.summon ?? "swyrm",
    name: row.name,
    isSummon: true,
    side: "me",
    element: row.el ?? "physical",
    ...statsOf(row, skill, gear),
    wardTurns: 0,
    absorb: 0,
    crit: 0.06,
    sk: [...new Set([...(row.sk ?? []), ...(gear.grantSumSkills ?? [])])],
    buffs: {},
    st: {},
    immune: [],
    weak: [],
    resist: [],
    statusImmune: [...(row.statusImmune ?? [])],
  };
  // Added before the message, so that the count in it includes the newcomer.
  summons.push(summon);
  // A silent call leaves the telling to the caller, as comeUncalled does with its own line.
  if (!silent) {
    const count = `(${summons.length}/${G.battle.maxSummons()})`;
    G.battle.say(msg || `${me.name} summons ${summon.name}! ${count}`, "me");
  }
  return summon;
}

/**
 * Stands in for a creature without a row, named after its skill: "Summon: Titan" gives "Titan".
 */
function nameless({ name, tier = USUAL_TIER }: SkillDef): SummonDef {
  const bare = name.replace(/^summon:?\s*/i, "");
  return { name: bare, pow: 1.5, sprite: "monsters/wraith", filter: "none", tier, el: "physical" };
}

/**
 * Works out all numbers of a summon from the hero's level, the tier and the weights of its row.
 * The gear's sum counts for summoner classes only.
 */
function statsOf(row: SummonDef, skill: SkillDef, { sum = 0 }: { sum?: number }) {
  const { level: led, classId } = G.state.player;
  const trained = G.isSummonerClass(classId) ? 1 + sum : UNTRAINED;
  const might = trained * ascendedMight({ classId });
  // From level 20 on the summon is 9 levels behind: 60 gives 51. Below that it has 85% of the
  // hero's level, so 19 gives 16, and 1 is the least.
  const level = Math.max(1, led >= 20 ? led - 9 : round(0.85 * led));
  const tier = row.tier ?? skill.tier ?? USUAL_TIER;
  // Draws the weight towards 0.75, so that builds differ less than their rows say: 1.35 becomes
  // 1.11 and 1 becomes 0.9.
  const build = 0.75 + ((row.hpWeight ?? (row.pow >= 2 ? 1.35 : 1)) - 0.75) * 0.6;
  const bite = row.offWeight ?? 1;

  const curve = 60 + 22 * level + 0.035 * level ** 2;
  // At level 51, tier 7, build 1.11 and a might of 1: 1273 × 1.245 × 1.11 gives 1759 HP.
  const maxHp = Math.max(100, round(curve * (0.72 + 0.075 * tier) * build * might));
  const maxWard = round(0.75 * maxHp);
  const att = Math.max(12, round((20 + 1.35 * level) * (0.78 + 0.045 * tier) * bite * might));
  const def = Math.max(10, round((15 + 1.35 * level) * (0.75 + 0.05 * tier) * might));
  // Might counts at most twice here, while it raises HP, attack and defence without such a limit.
  const dex = Math.max(10, round((10 + 1.6 * level) * (0.85 + 0.03 * tier) * Math.min(2, might)));
  return { level, tier, hp: maxHp, maxHp, ward: maxWard, maxWard, att, mag: att, def, res: def, dex };
}

function autoSummonOnStart() {
  const { player } = G.state;
  if (!player) return;
  // Summons of the fight before are taken over only on a floor, yet the store is emptied either
  // way, so they cannot turn up in a later fight.
  const carried = (isFloor(G.battle.opts) && G.battle._carriedSummons) || [];
  G.battle._carriedSummons = null;
  if (G.isSummonerClass(player.classId)) {
    // Must come before comeUncalled, which counts those already here and fills only the places
    // still missing.
    rejoin(carried);
    comeUncalled();
  }
  G.battle.renderSummons();
}

function rejoin(carried: SummonActor[]) {
  const { summons } = G.battle;
  for (const summon of carried) {
    if (!G.battle.summonRoom()) break;
    // A copy with a new uid: HP and Ward stay as they were, statuses and stat steps are gone.
    summons.push({ ...summon, uid: ++G.battle._summonUid, st: {}, buffs: {}, buffSrc: undefined });
  }
  if (!summons.length) return;
  const names = summons.map(({ name }) => name).join(", ");
  const verb = summons.length > 1 ? "advance" : "advances";
  G.battle.say(`Pleromic Guidelight: ${names} ${verb} with you to the next floor!`, "me");
}

/**
 * The whole part of uncalled is certain and the rest is a chance: 1.5 brings one summon and, half
 * of the time, a second.
 */
function comeUncalled() {
  const { uncalled = 0 } = G.classDef(G.state.player.classId) ?? {};
  const certain = Math.floor(uncalled);
  const coming = certain + (uncalled > certain && chance(uncalled - certain) ? 1 : 0);
  const missing = coming - G.battle.summons.length;
  if (missing <= 0) return;
  const known = G.battle.collectEquippedSummonSkills();
  // If the hero has no summoning skill, the first skill in the game marked as uncalled is used.
  const first = known[0] ?? Object.values(G.SKILLS).find(({ uncalled }) => uncalled);
  for (let i = 0; i < missing; i++) {
    // Each place takes the next known skill. When they run out, the first is called again.
    const summon = G.battle.spawnSummon(known[i] ?? first, { silent: true });
    // No room or no skill at all; further tries would end the same way.
    if (!summon) return;
    G.battle.say(`Paired Essence: ${summon.name} joins the battle automatically!`, "me");
  }
}

/**
 * Adds up base, bind, the buff on it and the class bonus, and holds the sum at 0.85.
 */
function swiftChance() {
  const { me, bindBuff } = G.battle;
  const fast = classPassives().fastSummon ? FAST_SUMMON_BONUS : 0;
  return Math.min(LIKELIEST_SWIFT, G.SWIFT_SUMMON_BASE + me.bind + bindBuff + fast);
}

/**
 * Uses the passives in the hero's gear record, and asks classPx while there is none.
 */
export function classPassives() {
  return G.battle.me.gear?.px ?? G.classPx();
}

/**
 * Chooses one action by a single draw: a skill, defending, or an attack. Mending the hero's Ward
 * follows in every case.
 */
async function summonAct(summon: SummonActor) {
  const { battle } = G;
  const row = own(G.SUMMONS, summon.id);
  const living = battle.foes.filter(alive);
  // Falls back to the current foe if none is alive, so that there is a target in any case.
  const target = living.length ? pick(living) : battle.foe;
  const known = summon.sk.length ? summon.sk : (row?.sk ?? []);
  const skills = known.flatMap((id) => own(G.SKILLS, id) ?? []);
  const options = { actorName: summon.name, actorUid: summon.uid, isSummon: true, noWeaponEl: true };
  const el = summon.element || "physical";

  const roll = Math.random();
  // The same draw serves both limits. With skills and no folAi, below 0.72 is a skill, from there
  // to 0.85 defending, the rest an attack. A folAi of 0.2 moves the first limit to 0.92 and leaves
  // no room for defending.
  if (skills.length && roll < Math.min(0.95, 0.72 + (battle.me.gear?.folAi ?? 0))) {
    const skill = pick(skills);
    // support carries out what helps its own side and says so; the rest goes through useSkill.
    if (!support(summon, skill)) await battle.useSkill(summon, target, skill, options);
  } else if (roll < 0.85 && summon.maxWard > 0 && summon.ward > 0) {
    summon.st.defending = 1;
    battle.activateWard(summon, 0, 1, 0.25);
    battle.banner(summon.name, "Defend");
    battle.say(`${summon.name} is defending!`, "me");
    battle.pop(summon, "DEFEND", "ward");
  } else if (skills.length || !row?.scaleMag) {
    await battle.useSkill(summon, target, { name: "Attack", type: "phys", el, pow: 1, basic: true }, options);
  } else {
    const { name, pow, st, scaleMag, scaleWard = 0.5 } = row;
    // This creature strikes with the hero's power: magic 200 at a scaleMag of 0.5 gives 100, and a
    // Ward of 400 at the usual half adds 400 × 0.5 × 0.15 = 30.
    const attackValue = battle.stat(battle.me, "mag") * scaleMag + battle.me.maxWard * scaleWard * 0.15;
    const spell: SkillDef = { name, type: "mag", el: row.el, pow, st };
    // The hero is the attacker, but the name is the creature's. As it equals the name of the
    // spell, isPlain tells the strike as a plain attack.
    await battle.useSkill(battle.me, target, spell, { ...options, attackValue, actorName: name });
  }
  if (row?.wardRegen) mendWard(row.wardRegen);
}

/** What a summon does for its own side; false for everything else. */
function support(summon: SummonActor, skill: SkillDef) {
  const { battle } = G;
  const { name, type } = skill;
  let told: string;
  if (type === "buff") {
    battle.applyBuffs(summon, skill.self, name, skill.buffTurns);
    told = `. ${battle.buffText(skill.self)}`;
  } else if (type === "heal") {
    // The summon tends its own wounds first and helps the hero only when it is unhurt.
    const hurt = summon.hp < summon.maxHp ? summon : battle.me;
    const gain = battle.heal(hurt, hurt.maxHp * (skill.heal ?? 0.25));
    told = gain ? ` (+${gain} HP).` : ".";
    if (gain) battle.pop(hurt, `+${gain}`, "heal");
  } else if (type === "ward") {
    battle.activateWard(summon, skill.ward ?? 0.15, skill.turns ?? 2, skill.absorb ?? 0.5);
    told = "!";
  } else return false;
  // Reached only by the three kinds above. Everything else has already left with false, so
  // useSkill shows the banner for it and none appears twice.
  battle.banner(summon.name, name);
  battle.say(`${summon.name} uses ${name}${told}`, "me");
  return true;
}

/** Some summons strengthen the hero's Ward as long as it stands. */
function mendWard(share: number) {
  const { me } = G.battle;
  // Needs a Ward that is up and unbroken, and stops at its maximum: a share of 0.08 lifts 10 of
  // 100 to 18.
  if (G.battle.wardOn(me) && !isWardBroken(me)) me.ward = Math.min(me.maxWard, me.ward + me.maxWard * share);
}
