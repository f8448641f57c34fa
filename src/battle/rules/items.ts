/** A consumable as the hero's action in a fight. */
import { round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { G } from "../../registry";
import { cleanse, isWardBroken } from "./hits";

declare module "../../registry" {
  interface Battle {
    useItem(id: string): unknown;
  }
}

/**
 * The message in useItem spells out 35% and 3 turns, so it has to change along with these numbers.
 */
const TONIC = { turns: 3, absorb: 0.35 };

export function install() {
  G.battle.useItem = useItem;
}

/**
 * Refusals come before the payment, so a forbidden, unknown or effectless item costs nothing.
 * After it each effect has its own branch, and one item may go through several of them.
 */
function useItem(id: string) {
  const { battle } = G;
  const { me, opts, say } = battle;
  if (opts.noItems || opts.pvp) return say("Consumable items are disabled in this battle!", "sys");
  const row = own(G.CONSUMABLES, id);
  if (!row || G.shortOf({ consumables: { [id]: 1 } })) return;
  if (!row.heal && !row.mana && !row.ward && !row.bind && !row.cleanse) {
    return say("This item cannot be used right now.", "sys"); // it would be wasted
  }
  G.pay({ consumables: { [id]: 1 } });

  const drink = (effect: string) => say(`You drink ${row.name}: ${effect}.`, "me");
  if (row.heal) {
    const healed = battle.heal(me, me.maxHp * row.heal);
    drink(`+${healed} HP`);
    battle.pop(me, `+${healed}`, "heal");
  }
  if (row.mana) {
    const mana = round(me.maxMp * row.mana);
    me.mp = Math.min(me.maxMp, me.mp + mana);
    drink(`+${mana} Mana`);
  }
  // A broken Ward cancels only this effect: the item is already spent, and its other effects still
  // work.
  if (row.ward && isWardBroken(me)) say("Your Ward is broken!", "sys");
  else if (row.ward) {
    // A fill of 1 asks for the whole pool.
    battle.activateWard(me, 1, TONIC.turns, TONIC.absorb);
    drink("Ward 35% for 3 turns");
  }
  if (row.bind) {
    battle.bindBuff += row.bind;
    say(`You burn ${row.name}: swift summon chance ${round(battle.swiftChance() * 100)}%.`, "me");
  }
  if (row.cleanse) {
    cleanse(me);
    drink("statuses cleansed");
  }
}
