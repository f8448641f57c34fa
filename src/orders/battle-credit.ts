/** What won fights earn in the Orders: seals, and a better name. */

import { chance } from "../basics/chance";
import { round } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { shardBonus } from "../battle/rules/rewards";
import { hasBossRank } from "../bestiary/map-entity";
import { heroTier } from "../data/tiers";
import { G } from "../registry";
import type { Counts } from "../save/save-record";

declare module "../registry" {
  interface Guilds {
    /** Gives seals that the hero has found, and more while something raises them. Tells how many. The caller saves. */
    findSeals(seal: string, count: number, once?: string): number;
  }
}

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

/** By how much more the hero finds of some seals now. */
const MORE: Record<string, () => number> = {
  delve: () => G.events.boosterMul("delve"),
  falling: () => G.boost("spire_rw"),
};

export function install() {
  G.guilds.findSeals = findSeals;
  G.bus.on("fightEnd", (win) => win && creditOrders());
}

/** A fight may count in several Orders. */
function creditOrders() {
  const { ent, opts } = G.battle;
  const { type, tier, rank } = ent;
  const isBoss = hasBossRank(ent) || type === "raid";
  if (opts.dungeon) earn("delve", isBoss ? 3 : 1, isBoss ? 6 : 2);
  if (opts.pvp) earn("grace", opts.coliseum ? 2 : 1, opts.coliseum ? 5 : 3);
  if (opts.monument) earn("monument", rank === "boss" ? 4 : 1, rank === "boss" ? 8 : 2);
  if (opts.tower) {
    const { isSummit, isGuardian, isHigh } = opts.tower;
    const shards = isSummit ? 8 : rank === "boss" || (isGuardian && isHigh) ? 3 : 1;
    earn("falling", shards, 2 * shards);
    if (isSummit) earn("monument", 15, 10);
    G.gain({ towerShards: round(15 * shardBonus()) });
  }
  const heroes = heroTier();
  if (isBoss && (tier ?? heroes) >= heroes && chance(G.anguish.level() / 100)) earn("anguish", 1);
}

/** Whole ones on the average. */
function findSeals(seal: string, count: number, once?: string) {
  const more = count * (own(MORE, seal)?.() ?? 0);
  const found = count + Math.floor(more) + Number(chance(more % 1));
  G.gain({ proofs: { [seal]: found } }, once);
  return found;
}

function earn(order: string, seals: number, reputation = 0) {
  G.guilds.findSeals(G.guilds.GUILDS[order].proofKey, seals);
  G.guilds.addXp(order, reputation);
}
