/** What the worn Soul-Charm does in a fight, of whatever kind. */

import { chance } from "../../basics/chance";
import { round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import type { Fighter, HitOptions, StrikeDef } from "../../battle/rules/battle-formulas";
import { alive } from "../../battle/rules/sides";
import { G, layer } from "../../registry";

/**
 * At least a tenth of the odds remains: a trait of 1.2 is cut to 0.9, and odds of 0.5 become 0.05.
 */
const MOST_RESISTED = 0.9;

export function install() {
  const { battle } = G;
  layer(battle, "startTurn", (earlier) => (unit) => {
    // Recovery comes before the turn itself, so the earlier layers already see the regained
    // values.
    if (unit === G.battle.me) recover();
    return earlier(unit);
  });
  layer(battle, "calcDamage", (earlier) => (attacker, target, skill, options) => {
    const hit = earlier(attacker, target, skill, options);
    // Blows of foes, and those that do no damage, pass unchanged. With a power of 0.25, 120 damage
    // becomes 150.
    if (hit.dmg > 0 && attacker.side === "me") {
      hit.dmg = round(hit.dmg * (1 + powerOf(attacker, skill, options)));
    }
    return hit;
  });
  layer(battle, "tryStatus", (earlier) => (target, id, odds, turns) => {
    // Resistance covers harmful statuses on the hero; helpful ones keep their full odds.
    const isResisted = target === G.battle.me && own(G.STATUSES, id)?.neg;
    const resisted = isResisted ? Math.min(MOST_RESISTED, G.echoTrait("status_res")) : 0;
    return earlier(target, id, odds * (1 - resisted), turns);
  });
  layer(battle, "applyBuffs", (earlier) => (unit, mods, source, turns) => {
    const longer = unit === G.battle.me ? G.echoTrait("buff_dur") : 0;
    // The trait is a share: 5 turns at 0.2 become 6. Missing or zero turns are handed on as they
    // are.
    earlier(unit, mods, source, turns && round(turns * (1 + longer)));
  });
  layer(battle, "dodged", (earlier) => (attacker, target) => {
    const odds = target === G.battle.me ? G.echoTrait("block") : 0;
    // A failed block still leaves the usual chance to dodge. A successful one answers "dodge", so
    // the caller treats both alike.
    if (!odds || !chance(odds)) return earlier(attacker, target);
    G.battle.say("You block the blow!", "me");
    return "dodge";
  });
  layer(battle, "activateWard", (earlier) => (unit, fill, turns, ...more) => {
    const longer = unit === G.battle.me ? G.echoTrait("ward_turns") : 0;
    // Here the trait is a number of turns to add, not a share as with buffs.
    return earlier(unit, fill, turns && turns + longer, ...more);
  });
}

function recover() {
  const { battle, echoTrait } = G;
  const { me } = battle;
  const regained = alive(me) ? me.maxHp * echoTrait("regen_hp") : 0;
  const healed = regained && battle.heal(me, regained);
  if (healed) battle.pop(me, `+${healed}`, "heal");
  // The outer max keeps mana that is already above its maximum: 120 of 100 stays 120 instead of
  // falling to 100.
  me.mp = Math.max(me.mp, Math.min(me.maxMp, me.mp + round(me.maxMp * echoTrait("regen_mp"))));
  // Without this, the trait could fill a ward that is not up.
  if (!battle.wardOn(me)) return;
  const mended = me.ward + round(me.maxWard * echoTrait("regen_ward"));
  me.ward = Math.max(me.ward, Math.min(me.maxWard, mended));
}

/**
 * What a blow of the hero's side gains. The element is the skill's own. A follower, and a summon with a spell of its own,
 * strikes in the hero's name: he counts as both.
 */
function powerOf(attacker: Fighter, { el }: StrikeDef, { actorName }: HitOptions = {}) {
  const { me } = G.battle;
  const ofOthers = attacker !== me || actorName ? G.echoTrait("summon") : 0;
  // Allies gain the summon share alone; the element and the hero's health count for his own blows.
  if (attacker !== me) return ofOthers;
  const power = ofOthers + G.echoTrait(`el_${el}`);
  // Exactly half health earns neither bonus: of 100, 49 is low, 50 to 99 gives nothing more, and
  // 100 is full.
  if (me.hp < me.maxHp / 2) return power + G.echoTrait("low_hp");
  return power + (me.hp >= me.maxHp ? G.echoTrait("full_hp") : 0);
}
