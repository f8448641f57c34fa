/** What monsters of the catalogue do besides their skills, one row each, and the layers around the fight that ask them. */
import { chance } from "../basics/chance";
import { round } from "../basics/numbers";
import { own } from "../basics/own-rows";
import type { BattleActor, FoeActor } from "../battle/rules/actors";
import type { Fighter } from "../battle/rules/battle-formulas";
import { befall } from "../battle/rules/hits";
import { alive, isHelpless } from "../battle/rules/sides";
import { G, layer } from "../registry";
import type { Blow, Deed } from "./moments";

/** All are shares. */
export interface MonsterPassives extends Partial<Record<keyof typeof MONSTER_PASSIVES, number>> {
  /** Statuses that its blows may leave. */
  causes?: [status: string, odds: number][];
}

interface MonsterRow {
  /** A factor on its blows. */
  strike?(n: number, blow: Blow): number;
  /** It has hurt somebody. */
  hurt?(n: number, monster: FoeActor, deed: Deed): void;
}

declare module "../data/monster-species" {
  interface MonsterDef {
    /**
     * Stands on the species, so all monsters of one kind share it; what a single monster has spent
     * is kept on the FoeActor.
     */
    apx?: MonsterPassives;
  }
}

declare module "../battle/rules/actors" {
  interface FoeActor {
    /** Its Second Chance has been spent. */
    _sc?: boolean;
    /** The skill that resolves has landed a critical hit. */
    _crit?: boolean;
  }
}

const CAUSED_TURNS = 3;

/**
 * The names here are also the keys that MonsterPassives allows. An empty row has its effect in a
 * layer of install or foeAct; the others are found through asked.
 */
const MONSTER_PASSIVES = {
  /** Survives a deadly blow, once. */
  sc: {},
  /** Dodges the more, the more HP it has lost. */
  maxDodge: {},
  /** Acts twice. */
  avid: {},
  /** Harmful statuses slip off. */
  sProt: {},
  /** Strikes the harder, the more HP it has lost. */
  lowHp: { strike: (n, { attacker }) => 1 + n * lost(attacker) },
  crit: { strike: doubled },
  lSiph: { hurt: siphon },
  rech: { hurt: recharge },
} satisfies Record<string, MonsterRow>;

/** The words by which the catalogue's lines call them. */
export const MONSTER_WORDS = Object.keys(MONSTER_PASSIVES) as (keyof typeof MONSTER_PASSIVES)[];

export function install() {
  const { battle } = G;
  layer(battle, "applyDamage", (earlier) => (target, damage) => {
    // survives draws and spends the Second Chance, so it may be asked only about a blow that would
    // really kill. The monster then takes all but 1 of its HP.
    const deadly = damage >= target.hp && target.hp > 1;
    return earlier(target, deadly && survives(target) ? target.hp - 1 : damage);
  });
  layer(battle, "dodged", (earlier) => (attacker, target) => {
    const { maxDodge } = passivesOf(target);
    // The earlier result comes first, and a miss of any kind saves the second draw. With maxDodge
    // 0.6 and a quarter of the HP left the chance is 0.45.
    return earlier(attacker, target) || (!!maxDodge && chance(maxDodge * lost(target)) && "dodge");
  });
  layer(battle, "tryStatus", (earlier) => (target, id, odds, turns) => {
    // Only harmful statuses are resisted; for a helpful one the share stays 0 and the odds pass
    // unchanged.
    const { sProt = 0 } = own(G.STATUSES, id)?.neg ? passivesOf(target) : {};
    return earlier(target, id, odds * (1 - sProt), turns);
  });
  layer(battle, "calcDamage", strike);
  layer(battle, "useSkill", useSkill);
  layer(battle, "foeAct", foeAct);
}

/**
 * Never negative, even if HP should stand above the maximum.
 */
const lost = ({ hp, maxHp }: Fighter) => Math.max(0, 1 - hp / maxHp);

function passivesOf(unit: Fighter): MonsterPassives {
  // A unit without def0, or whose species has no apx, gets an empty set, so the layers can ask
  // about any fighter.
  return ("def0" in unit && (unit as FoeActor).def0?.apx) || {};
}

function asked<Moment extends keyof MonsterRow>(monster: Fighter, moment: Moment) {
  return Object.entries(passivesOf(monster)).flatMap(([name, n]) => {
    // Names without a row for this moment drop out. That also keeps causes, which holds a list and
    // not a number, from reaching a row as n.
    const does = own(MONSTER_PASSIVES as Record<string, MonsterRow>, name)?.[moment];
    return does ? [{ does, n: n as number }] : [];
  });
}

function survives(target: BattleActor) {
  const { sc } = passivesOf(target);
  const monster = target as FoeActor;
  // The flag is set only after a successful draw, so a failed one does not use up the chance.
  if (!sc || monster._sc || !chance(sc)) return false;
  monster._sc = true;
  G.battle.say(`${monster.name}: Second Chance!`, "foe");
  return true;
}

function strike(earlier: typeof G.battle.calcDamage): typeof earlier {
  return (attacker, target, skill, options = {}) => {
    const hit = earlier(attacker, target, skill, options);
    const blow = { attacker, target, skill, options, hit };
    const factors = hit.dmg > 0 ? asked(attacker, "strike") : [];
    if (factors.length) {
      // The factors multiply: lowHp 1 at a quarter of the HP gives 1.75, and a critical hit on top
      // makes 3.5.
      const factor = factors.reduce((product, { does, n }) => product * does(n, blow), 1);
      hit.dmg = Math.max(1, round(hit.dmg * factor));
    }
    // Has to follow the factors, because doubled may only now have made the hit critical.
    if (hit.crit && attacker.side === "foe") (attacker as FoeActor)._crit = true;
    return hit;
  };
}

/**
 * Changes the hit as well as returning a factor. A hit that is already critical is not doubled
 * again.
 */
function doubled(n: number, { hit }: Blow): number {
  if (hit.crit || !chance(n)) return 1;
  hit.crit = true;
  return 2;
}

function useSkill(earlier: typeof G.battle.useSkill): typeof earlier {
  return async (attacker, target, skill, options) => {
    // Cleared before the skill resolves, since strike sets it during the earlier step and recharge
    // depends on it afterwards.
    if (attacker.side === "foe") attacker._crit = false;
    const total = await earlier(attacker, target, skill, options);
    if (attacker.side !== "foe" || total <= 0 || !G.battle.active) return total;
    const deed: Deed = { target, skill, total, crit: !!attacker._crit };
    // Siphon and recharge come before the statuses, and none of them follows a skill that did no
    // damage or ended the fight.
    for (const { does, n } of asked(attacker, "hurt")) does(n, attacker, deed);
    for (const [id, odds] of passivesOf(attacker).causes ?? []) afflict(target, id, odds);
    return total;
  };
}

function siphon(n: number, monster: FoeActor, { total }: Deed): void {
  // Works half of the time. The message gives what heal returns, and nothing is said when that is
  // zero.
  const healed = chance(0.5) ? G.battle.heal(monster, total * n) : 0;
  if (healed) G.battle.say(`${monster.name} siphons ${healed} HP.`, "foe");
}

function recharge(n: number, monster: FoeActor, { crit }: Deed): void {
  const healed = crit ? G.battle.heal(monster, monster.maxHp * n) : 0;
  if (healed) G.battle.say(`${monster.name} recharges ${healed} HP.`, "foe");
}

function afflict(target: BattleActor, id: string, odds: number) {
  // The blow may have felled the target, and the fallen get no status.
  if (alive(target)) befall(target, id, odds, CAUSED_TURNS, target === G.battle.me ? "You are" : undefined);
}

function foeAct(earlier: typeof G.battle.foeAct): typeof earlier {
  return async (foe = G.battle.foe) => {
    const { battle } = G;
    // Read before the turn, so that a stun that strikes during it can be told from one that was
    // there already.
    const wasHelpless = isHelpless(foe);
    await earlier(foe);
    // Whoever is passed over, or stunned as he rises, has no turn to repeat.
    if (battle._avid || (isHelpless(foe) && !wasHelpless)) return;
    const { avid } = passivesOf(foe);
    if (!avid || !battle.active || !alive(foe) || !alive(battle.me) || !chance(avid)) return;
    battle.say(`${foe.name}: Avidity! It acts again.`, "foe");
    // Calls the earlier step and not this layer, so the extra turn cannot bring another.
    await earlier(foe);
  };
}
