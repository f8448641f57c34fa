/** The Arena Edicts: one house rule for all duels, and another one each week. */

import { round } from "../basics/numbers";
import { DAY } from "../basics/time";
import type { BattleActor } from "../battle/rules/actors";
import { G, layer } from "../registry";

declare module "../registry" {
  interface Arena {
    /** This week's, in words. */
    activeHouseRules(): string[];
  }
}

declare module "../battle/rules/actors" {
  interface BattleOptions {
    /** The Edict under which a duel is fought. */
    houseRule?: ArenaEdict;
  }
}

interface ArenaEdict {
  id: string;
  name: string;
  desc: string;
  /** The most that one hit takes in the first turn, and in the first two: a share of the whole health. */
  dmgCap1?: number;
  dmgCap2?: number;
  /** No Ward works. */
  noWardRegen?: boolean;
  /** The chance that a won duel brings one Duelist Mark more. */
  moreMarks?: number;
}

const HOUSE_RULE_SETS: ArenaEdict[] = [
  {
    id: "no_ascend",
    name: "Equal Footing",
    dmgCap1: 0.35,
    desc: "Ascension levels & Turn-1 burst above 35% Max HP are capped.",
  },
  {
    id: "no_ward_regen",
    name: "Shattered Aegis",
    noWardRegen: true,
    moreMarks: 0.2,
    desc: "Passive Ward regeneration disabled; aggression rewarded (+20% Duelist Marks).",
  },
  {
    id: "blitz_Cap",
    name: "Opening Guard",
    dmgCap2: 0.3,
    desc: "Damage in Turns 1 & 2 capped at 30% target Max HP per hit.",
  },
];

export function install() {
  G.arena.activeHouseRules = () => {
    const { name, desc } = edictInForce();
    return [`${name}: ${desc}`];
  };
  layer(G.battle, "applyDamage", (earlier) => (target, damage) => earlier(target, capped(target, damage)));
  layer(G.battle, "wardOn", (earlier) => (unit) => !G.battle.opts?.houseRule?.noWardRegen && earlier(unit));
}

/** All players share it: weeks are counted from the beginning of time, and begin on Thursdays. */
export function edictInForce() {
  const week = Math.floor(Date.now() / (7 * DAY));
  return HOUSE_RULE_SETS[week % HOUSE_RULE_SETS.length];
}

function capped({ maxHp }: BattleActor, damage: number) {
  const { dmgCap1, dmgCap2 } = G.battle.opts?.houseRule ?? {};
  const turn = G.battle.turn || 1;
  const caps = [turn === 1 && dmgCap1, turn <= 2 && dmgCap2].filter((cap) => !!cap) as number[];
  return Math.min(damage, ...caps.map((cap) => round(maxHp * cap)));
}
