/** The rank of the hero in the Order of the Horizon, and all that the Order gives. */

import { round } from "../../basics/numbers";
import { dayText, isPastDay, isPastWeek, utcWeek } from "../../basics/time";
import { G, provide } from "../../registry";
import type { SaveState } from "../../save/save-record";
import { topRank } from "../orders";
import { neededIn } from "../ranks";
import { grant } from "../rewards";
import { HORIZON_MILESTONES, type HorizonMilestone } from "./milestones";
import { rise, type TravelerState } from "./record";

declare module "../../registry" {
  interface Traveler {
    /** By rank. */
    ALLEGIANCE_UNLOCKS: HorizonMilestone[];
    /** His record. A day or a week that is over begins anew. */
    state(): TravelerState;
    /** What it takes to leave a rank. */
    xpForLevel(rank?: number): number;
    /** Path Imprints, `once` as for `G.gain`. The caller saves. */
    addAspects(count: number, once?: string): void;
  }
}

declare module "../../bag/purse" {
  interface Amounts {
    /** Path Imprints in store. */
    aspectsInv?: number;
    /** Experience in the Order, whose rank follows it. */
    guildXp?: number;
  }
}

/** By the names under which a celebration shows it. */
export interface HorizonReward {
  gold?: number;
  /** Gnosis. */
  orns?: number;
  /** Aeon Seeds. */
  seeds?: number;
  /** Stride Seals. */
  proofsDist?: number;
  /** Path Imprints. */
  aspects?: number;
  /** Experience in the Order. */
  guildXp?: number;
  exp?: number;
}

const LOG_LENGTH = 30;

const ofHorizon = ({ traveler }: Partial<SaveState>) => traveler;

export function install() {
  Object.assign(G.KEEPERS, { aspectsInv: ofHorizon, guildXp: ofHorizon });
  provide(G.traveler, { ALLEGIANCE_UNLOCKS: HORIZON_MILESTONES, state, addAspects });
  G.traveler.xpForLevel = (rank) => neededIn("distance", rank);
}

function state() {
  const order = G.state.traveler;
  if (isPastDay(order.day))
    Object.assign(order, { day: dayText(), dailyMeters: 0, dailyClaimed: [false, false, false] });
  if (isPastWeek(order.week))
    Object.assign(order, { week: utcWeek(), weeklyMeters: 0, weeklyClaimed: false });
  order.lastWalked ??= G.state.player.stats.walked;
  return order;
}

function addAspects(count: number, once?: string) {
  G.gain({ aspectsInv: Math.max(count, -G.state.traveler.aspectsInv) }, once);
}

/** `once` as for `G.gain`. The caller saves. */
export function reward(
  { proofsDist = 0, aspects = 0, guildXp = 0, ...others }: HorizonReward,
  once?: string,
) {
  const proofs = { distance: proofsDist };
  G.gain({ ...others, proofs, aspectsInv: aspects, guildXp: Math.max(0, round(guildXp)) }, once);
  const { traveler: order } = G.state;
  let rank = order.guildLvl;
  rise(order);
  while (rank < order.guildLvl) {
    note(`Order of the Horizon reached Rank ${++rank}!`);
    payMilestones(rank);
  }
  // Ranks are also reached elsewhere, which pays nothing; after the highest one no other will follow.
  if (rank === topRank("distance")) payMilestones(rank);
}

function payMilestones(rank: number) {
  const { unlockedAllegiance: paid } = G.state.traveler;
  for (const { lvl, name, rw } of HORIZON_MILESTONES) {
    if (lvl > rank || paid.includes(lvl)) continue;
    paid.push(lvl);
    const { aspects = 0, proofsDist = 0, seeds = 0, keys = 0, follower, cons } = rw;
    const amounts = { aspectsInv: aspects, proofs: { distance: proofsDist }, seeds };
    grant(
      { ...amounts, consumables: { ...(keys && { sealbreaker: keys }), ...cons }, follower },
      `horizon rank ${lvl}`,
    );
    note(`Standing Lv ${lvl} unlocked: ${name}`);
  }
}

/** Writes into the log of the Order. */
export function note(msg: string) {
  const order = G.state.traveler;
  order.log = [{ msg, at: Date.now() }, ...order.log].slice(0, LOG_LENGTH);
}
