/** What every hit goes through, whoever deals it: the dodge, the Ward, the wound, and the statuses. */
import { chance } from "../../basics/chance";
import { clamp, round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { G, provide } from "../../registry";
import type { BattleActor } from "./actors";
import { isRaidBoss, RAID_TOUGHNESS, statusesOf } from "./battle-formulas";

declare module "../../registry" {
  interface Battle {
    /** Whether a hit goes past its target, and why. */
    dodged(attacker: BattleActor, target: BattleActor): "blind" | "dodge" | false;
    /** Whether its Ward stands: it has turns and a pool. */
    wardOn(unit?: BattleActor | null): boolean;
    /** Fills a share of the pool, and raises the Ward or lengthens it. Gives what the pool gained. */
    activateWard(
      unit: BattleActor,
      fill?: number,
      turns?: number,
      absorb?: number | null,
      options?: { recoverOnly?: boolean },
    ): number;
    dropWard(unit: BattleActor, msg?: string | null, keepPool?: boolean): void;
    /** The Ward takes its share first. */
    applyDamage(target: BattleActor, damage: number): { hpLoss: number; absorbed: number };
    /** Gives the HP gained. */
    heal(target: BattleActor, amount: number): number;
    /** Whether the status takes. */
    tryStatus(target: BattleActor, id: string, odds: number, turns: number): boolean;
  }
}

const BEST_DODGE = 0.25;
/**
 * The share of a hit that a Ward takes when neither the caller nor the unit's baseAbsorb says
 * otherwise.
 */
const WARD_SHARE = 0.25;
/** However much gear bypasses a Ward, it keeps this much of its share. */
const LEAST_OF_WARD = 0.1;

export function install() {
  provide(G.battle, { dodged, wardOn, activateWard, dropWard, applyDamage, heal, tryStatus, _curAtt: null });
}

/**
 * Blindness comes first: the attacker's statuses with a miss chance roll in turn until one
 * succeeds, and dexterity matters only if none does. With 12 against 10 the odds are 2 / 41, about
 * 5%; with 30 against 10 they would be 49% and are cut to BEST_DODGE. A slower target gets 0.
 */
function dodged(attacker: BattleActor, target: BattleActor) {
  if (statusesOf(attacker).some(({ miss }) => miss && chance(miss))) return "blind";
  const eye = G.battle.stat(attacker, "dex");
  const foot = G.battle.stat(target, "dex");
  return chance(clamp((foot - eye) / (4 * eye + 1), 0, BEST_DODGE)) && "dodge";
}

function wardOn(unit?: BattleActor | null) {
  return !!unit && unit.wardTurns > 0 && unit.ward > 0;
}

/** Whether its Ward can neither be raised nor restored. */
export const isWardBroken = (unit: BattleActor) => statusesOf(unit).some(({ wardBlock }) => wardBlock);

/**
 * The old pool and whether the Ward stood are read before anything changes, since both decide what
 * follows. With maxWard 200, fill 0.5 and wardRecBoost 0.2 the refill is 120; a pool of 150 then
 * stops at 200, and the result is 50.
 */
function activateWard(
  unit: BattleActor,
  fill = 0,
  turns = 1,
  absorb?: number | null,
  { recoverOnly = false } = {},
) {
  if (!unit?.maxWard || isWardBroken(unit)) return 0;
  const wasOn = G.battle.wardOn(unit);
  const before = unit.ward;
  const { wardRecBoost = 0, wardAbsorb = 0 } = unit.gear ?? {};
  const refill = round(round(unit.maxWard * fill) * (1 + wardRecBoost));
  const ownShare = ("baseAbsorb" in unit && unit.baseAbsorb) || WARD_SHARE;
  // The gear's wardAbsorb counts only beside an absorb that the caller gives; with null or 0 the
  // unit's own share holds.
  const share = clamp(absorb ? absorb + wardAbsorb : ownShare, 0, 1);

  unit.ward = Math.max(before, Math.min(unit.maxWard, before + refill));
  if (!recoverOnly) {
    // A standing Ward is lengthened, 2 turns left and 3 new making 5, and keeps the stronger
    // share. One that was down takes the new turns and share as they are.
    unit.wardTurns = (wasOn ? unit.wardTurns : 0) + turns;
    unit.absorb = wasOn ? Math.max(unit.absorb, share) : share;
  } else if (!wasOn && unit.ward > 0 && turns > 0) {
    // Recovery alone raises only a Ward that was down and has a pool now; one that stands gains
    // pool, but neither turns nor share.
    unit.wardTurns = turns;
    unit.absorb = Math.max(unit.absorb, share);
  }
  return round(unit.ward - before);
}

/**
 * With keepPool the Ward ends but its pool stays, for a later activation to build on. If turns and
 * pool are both gone already, nothing is said.
 */
function dropWard(unit: BattleActor, msg?: string | null, keepPool = false) {
  if (!unit.wardTurns && !unit.ward) return;
  if (!keepPool) unit.ward = 0;
  unit.wardTurns = 0;
  unit.absorb = 0;
  if (msg) G.battle.say(msg, "sys");
}

function applyDamage(target: BattleActor, damage: number) {
  const { me } = G.battle;
  if (target === me && (me.godMode || G.state.player.godMode)) return { hpLoss: 0, absorbed: 0 };
  const absorbed = G.battle.wardOn(target) ? absorbedBy(target, damage) : 0;
  const hpLoss = damage - absorbed;
  const before = target.hp;
  // HP stops at 0, but the hpLoss handed back is not cut: 80 damage on 50 HP without a Ward gives
  // 80. The raid tally below counts the 50 really lost.
  target.hp = Math.max(0, before - hpLoss);
  if (target.side === "foe" && isRaidBoss(target)) G.battle.raidSessionDmg += before - target.hp;
  if (target === me && me.hp <= 0) standAgain();
  // Waking needs no wound: such a status ends even when the Ward took the whole hit.
  for (const id of Object.keys(target.st)) if (own(G.STATUSES, id)?.wakeOnHit) delete target.st[id];
  return { hpLoss, absorbed };
}

/**
 * With absorb 0.4 and wardBypass 0.5 a hit of 100 leaves 20 to a large enough Ward, and dmgToWard
 * 0.5 makes those 20 cost the pool 30.
 */
function absorbedBy(target: BattleActor, damage: number) {
  // Gear counts only when the hero strikes a foe, so _curAtt has to name the striker before the
  // damage is applied.
  const byHero = target.side === "foe" && G.battle._curAtt === G.battle.me;
  const { wardBypass = 0, dmgToWard = 0 } = (byHero && G.battle.me.gear) || {};
  const share = target.absorb * Math.max(LEAST_OF_WARD, 1 - clamp(wardBypass, 0, 0.9));
  const absorbed = Math.min(Math.ceil(target.ward), round(damage * share));
  target.ward = Math.max(0, target.ward - round(absorbed * (1 + Math.max(0, dmgToWard))));
  if (!target.ward) G.battle.dropWard(target, `${target.name}'s Ward shatters!`);
  return absorbed;
}

/** A follower may bring the hero back, once a fight. */
function standAgain() {
  const { me, follower } = G.battle;
  if (!follower?.revive || G.battle._folRevived) return;
  G.battle._folRevived = true;
  me.hp = Math.max(1, round(me.maxHp * follower.revive));
  G.battle.say(`🔥 ${follower.name} burns with immortal light and RESURRECTS you from death!`, "me");
  G.battle.pop(me, `+${me.hp}`, "heal");
}

function heal(target: BattleActor, amount: number) {
  if (statusesOf(target).some(({ healBlock }) => healBlock)) return 0;
  const before = target.hp;
  const felt = isRaidBoss(target) ? amount / RAID_TOUGHNESS : amount;
  // The cap comes after a raid boss's amount has been divided, and the gain is measured from it:
  // 30 points at 90 of 100 HP give 10.
  target.hp = Math.max(before, Math.min(target.maxHp, before + round(felt)));
  return target.hp - before;
}

function tryStatus(target: BattleActor, id: string, odds: number, turns: number) {
  const status = own(G.STATUSES, id);
  if (!status || target.statusImmune.includes(id)) return false;
  // A standing Ward keeps out harmful statuses whatever the odds, so no roll is made.
  if (status.neg && G.battle.wardOn(target)) return false;
  if (!chance(odds)) return false;
  // Turns do not add up; the longer time holds, so 2 left and 3 new give 3.
  target.st[id] = Math.max(target.st[id] ?? 0, turns);
  return true;
}

/** Tries a status, and tells when it takes. */
export function befall(
  target: BattleActor,
  id: string,
  odds: number,
  turns: number,
  who = `${target.name} is`,
) {
  if (!G.battle.tryStatus(target, id, odds, turns)) return;
  G.battle.say(`${who} ${G.STATUSES[id].name.toLowerCase()}!`, "sys");
}

/** Takes off every harmful status. */
export function cleanse(actor: BattleActor) {
  for (const id of Object.keys(actor.st)) if (own(G.STATUSES, id)?.neg) delete actor.st[id];
}
