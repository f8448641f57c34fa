/** The arithmetic of a fight: what a stat is worth, and what one hit does. */
import { clamp, round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import type { MapEntity, MonsterRank } from "../../bestiary/map-entity";
import type { SkillDef, StatSteps } from "../../data/skills";
import { wholeSteps } from "../../data/skills";
import { G, provide } from "../../registry";

declare module "../../registry" {
  interface Registry {
    /** What an element does to a target that is weak to it, resists it or is immune. */
    ELEM_MULT: { weak: number; resist: number; immune: number };
    /** What 0 to 3 steps up, and down, make of a stat. */
    BUFF_UP: number[];
    BUFF_DOWN: number[];
  }
  interface Battle {
    buffMult(unit: Fighter, stat: string): number;
    /** How a raid boss grows with the HP that it loses in this fight. */
    raidEnrage(unit?: Fighter): number;
    /** What a stat is worth at this moment; not rounded. */
    stat(unit: Fighter, stat: FightingStat, noBuff?: boolean): number;
    /** Immunity is asked first, then weakness, then resistance. */
    elemMult(target?: Fighter | null, element?: string | null): number;
    /** One hit. */
    calcDamage(attacker: Fighter, target: Fighter, skill: StrikeDef, options?: HitOptions): HitResult;
  }
}

export type FightingStat = "att" | "mag" | "def" | "res" | "dex";

/** What the formulas read of a hero, a foe or a summon; the battle describes the rest. */
export interface Fighter extends Record<FightingStat, number> {
  side: "me" | "foe";
  hp: number;
  maxHp: number;
  ward: number;
  crit?: number;
  /** Stat to summed steps. */
  buffs: StatSteps;
  /** Status to turns left. */
  st: Record<string, number>;
  weak?: string[];
  resist?: string[];
  immune?: string[];
  weaponEl?: string;
  gear?: { pen?: number; sumDmgRed?: number; mpRed?: number };
  rank?: MonsterRank;
  ent?: Partial<MapEntity>;
  isSummon?: boolean;
  /** HP when this fight began. */
  _runStartHp?: number;
}

/** A skill, or an attack without a row of its own. */
export type StrikeDef = Pick<SkillDef, "type"> & Partial<SkillDef> & { basic?: boolean };

export interface HitOptions {
  /** In place of the attacker's Attack or Magic. */
  attackValue?: number;
  /** A summon strikes, even when the hero stands as the attacker. */
  isSummon?: boolean;
  /** A plain attack keeps its own element. */
  noWeaponEl?: boolean;
  noCrit?: boolean;
  actorName?: string;
  actorUid?: string | number;
}

export interface HitResult {
  dmg: number;
  crit: boolean;
  /** The element's multiplier, and the element that the hit counted as. */
  em: number;
  el?: string;
}

/** Steps beyond these count for nothing. */
export const MOST_STEPS = 3;
/** So little a raid boss feels of what eats at his HP, and of what heals him: his wounds are to last. */
export const RAID_TOUGHNESS = 40;
/** A raid boss's defence counts for no more than this share of the attack. */
const RAID_DEFENCE_SHARE = 0.35;
/** The share of a summon's HP that one hit of a raid boss may take. */
const RAID_HIT_ON_SUMMON = { area: 0.45, single: 0.28 };

export function install() {
  G.ELEM_MULT = { weak: 2, resist: 0.5, immune: 0 };
  G.BUFF_UP = [1, 1.25, 1.5, 2];
  G.BUFF_DOWN = [1, 0.8, 0.2, 0.2];
  provide(G.battle, { buffMult, raidEnrage, stat, elemMult, calcDamage });
}

/** What has befallen a fighter, with the numbers of the table. */
export const statusesOf = ({ st }: Pick<Fighter, "st">) =>
  Object.keys(st).flatMap((id) => own(G.STATUSES, id) ?? []);

function buffMult(unit: Fighter, stat: string) {
  const steps = clamp(wholeSteps(unit.buffs[stat as FightingStat] ?? 0), -MOST_STEPS, MOST_STEPS);
  return steps < 0 ? G.BUFF_DOWN[-steps] : G.BUFF_UP[steps];
}

export function isRaidBoss(unit?: Fighter) {
  return unit?.rank === "raid" || unit?.ent?.type === "raid";
}

function raidEnrage(unit?: Fighter) {
  if (!unit?.maxHp || !isRaidBoss(unit)) return 1;
  unit._runStartHp ??= unit.hp;
  const lost = Math.max(0, (unit._runStartHp - unit.hp) / unit.maxHp);
  return 1 + Math.min(2, 2 * lost);
}

function stat(unit: Fighter, name: FightingStat, noBuff = false) {
  const value = unit[name] * (noBuff ? 1 : G.battle.buffMult(unit, name)) * G.battle.raidEnrage(unit);
  return name === "def"
    ? statusesOf(unit).reduce((left, { defDown = 0 }) => left * (1 - defDown), value)
    : value;
}

function elemMult(target?: Fighter | null, element?: string | null) {
  if (!target || !element) return 1;
  if (target.immune?.includes(element)) return G.ELEM_MULT.immune;
  if (target.weak?.includes(element)) return G.ELEM_MULT.weak;
  return target.resist?.includes(element) ? G.ELEM_MULT.resist : 1;
}

function calcDamage(
  attacker: Fighter,
  target: Fighter,
  skill: StrikeDef,
  options: HitOptions = {},
): HitResult {
  const raided = attacker.side === "me" && isRaidBoss(target);
  let damage = bareDamage(attacker, target, skill, options, raided);

  const takesWeapon = skill.basic && attacker.side === "me" && skill.el === "physical" && !options.noWeaponEl;
  const el = takesWeapon ? (attacker.weaponEl ?? skill.el) : skill.el;
  const em = G.battle.elemMult(target, el ?? "physical");
  damage *= em;
  for (const { dmgDown = 0, dmgUp = 0 } of statusesOf(attacker)) damage *= 1 - dmgDown + dmgUp;
  if (target.st.defending) damage *= 0.5;
  if (skill.execute && target.hp / target.maxHp < skill.execute) damage *= 2;

  const crit = !options.noCrit && Math.random() < critChance(attacker, target, skill);
  if (crit) damage *= 1.5;
  if (raided) damage *= 2;
  if (attacker.side === "foe" && target.isSummon) damage = onSummon(damage, attacker, target, skill);

  damage *= 0.9 + Math.random() * 0.2;
  return { dmg: Math.max(0, round(damage)), crit, em, el };
}

/** Strength against defence, before elements, statuses and luck. */
function bareDamage(
  attacker: Fighter,
  target: Fighter,
  skill: StrikeDef,
  options: HitOptions = {},
  raided = false,
) {
  const magical = skill.type === "mag" || (skill.type === "drain" && (skill.el ?? "physical") !== "physical");
  const defence = magical ? "res" : "def";
  const strength = options.attackValue ?? strengthOf(attacker, skill, magical ? "mag" : "att");

  let resisted = G.battle.stat(target, defence);
  if (raided) {
    const most = strength * RAID_DEFENCE_SHARE;
    resisted = Math.min(G.battle.stat(target, defence, true), most) * G.battle.buffMult(target, defence);
  } else if (!options.isSummon) {
    resisted *= 1 - clamp(attacker.gear?.pen ?? 0, 0, 0.75);
  }
  const plain = skill.basic || skill.name === "Attack";
  return Math.max(0, plain ? (strength - resisted / 2) * 2 : strength * (skill.pow ?? 1) - resisted / 2);
}

function strengthOf(attacker: Fighter, skill: StrikeDef, stat: FightingStat) {
  return skill.scale === "ward"
    ? attacker.ward * 0.6 + G.battle.stat(attacker, "mag") * 0.5
    : G.battle.stat(attacker, stat);
}

function critChance(attacker: Fighter, target: Fighter, skill: StrikeDef) {
  const quicker = G.battle.stat(attacker, "dex") > G.battle.stat(target, "dex");
  return (attacker.crit || 0.01) + (skill.critBonus ?? 0) + (quicker ? 0.05 : 0);
}

function onSummon(damage: number, attacker: Fighter, summon: Fighter, skill: StrikeDef) {
  const reduced = damage * (1 - clamp(G.battle.me?.gear?.sumDmgRed ?? 0, 0, 0.6));
  if (attacker.rank !== "raid") return reduced;
  const { area, single } = RAID_HIT_ON_SUMMON;
  const share = skill.aoe || skill.anim === "apocalypse" ? area : single;
  return Math.min(reduced, Math.max(40, (summon.maxHp || summon.hp || 1000) * share));
}
