/** What won fights earn in the Orders: seals, and a better name. */

import { chance } from "../basics/chance";
import { round } from "../basics/numbers";
import { hasBossRank } from "../bestiary/map-entity";
import { heroTier } from "../data/tiers";
import { G } from "../registry";
import type { Counts } from "../save/save-record";
import { shardBonus } from "../spires/climbs";

declare module "../save/save-record" {
  interface SaveState {
    /** Seals of the Orders, by Order. */
    proofs?: Counts;
  }
}

declare module "../bag/purse" {
  interface Amounts {
    /** Seals of the Orders, by Order. */
    proofs?: Counts;
  }
}

declare module "../battle/rules/actors" {
  interface BattleOptions {
    /** A round of the Grand Crucible. */
    coliseum?: boolean;
  }
}

export function install() {
  G.bus.on("fightEnd", (win) => win && creditOrders());
}

/** A fight may count in several Orders. */
function creditOrders() {
  const { ent, opts } = G.battle;
  const { type, tier, rank } = ent;
  const isBoss = hasBossRank(ent) || type === "raid";
  if (opts.dungeon) earn("delve", withTide(isBoss ? 3 : 1), isBoss ? 6 : 2);
  if (opts.pvp) earn("grace", opts.coliseum ? 2 : 1, opts.coliseum ? 5 : 3);
  if (opts.monument) earn("monument", rank === "boss" ? 4 : 1, rank === "boss" ? 8 : 2);
  if (opts.tower) {
    const { isSummit } = opts.tower;
    const shards = isSummit ? 8 : rank === "boss" ? 3 : 1;
    earn("falling", shards, 2 * shards);
    if (isSummit) earn("monument", 15, 10);
    G.gain({ towerShards: round(15 * shardBonus()) });
  }
  const heroes = heroTier();
  if (isBoss && (tier ?? heroes) >= heroes && chance(G.anguish.level() / 100)) earn("anguish", 1);
}

/** On the days of its tide half as many seals more, whole ones on the average. */
function withTide(seals: number) {
  const more = seals * G.events.boosterMul("delve");
  return seals + Math.floor(more) + Number(chance(more % 1));
}

function earn(order: string, seals: number, reputation = 0) {
  G.guilds.addProof(G.guilds.GUILDS[order].proofKey, seals);
  G.guilds.addXp(order, reputation);
}
