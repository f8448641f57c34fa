/** The Aeon Tree: a map of stars that grows anew each week, and what the hero has lit of it. */

import { DAY, isOver, weekMark } from "../../basics/time";
import { heroTier } from "../../data/tiers";
import type { Blessing } from "../../hero/blessings";
import { G } from "../../registry";
import type { SaveState } from "../../save/save-record";
import { getBuffObjects, runningBoosts } from "./star-blessings";
import { type AeonGrantResult, grant } from "./star-rewards";
import { type AeonStar, CORE, growTree, type Spot } from "./stars";

declare module "../../registry" {
  interface Registry {
    aeon: {
      /** Saves, and says so; like the two others that give. `once` as for `G.gain`. */
      addSeeds(count: number, once?: string): void;
      /** Star Shards that were not fought for. */
      addShards(count: number, once?: string): void;
      /** Unspent Aeon Seeds. */
      seeds(): number;
      /** Star Shards that can be spent. */
      shards(): number;
      /** The blessings of its stars that run. */
      getBuffObjects(): Blessing[];
      /** The stars of this week, for the hero's tier. */
      tree(): AeonStar[];
    };
  }
}

declare module "../../bag/purse" {
  interface Amounts {
    /** Aeon Seeds. */
    seeds?: number;
    /** Star Shards that were given, not fought for. */
    bonusShards?: number;
    /** Star Shards that were spent: they are counted, not held. */
    shSpent?: number;
  }
}

const ofTree = ({ player }: Partial<SaveState>) => player?.aeon;

export function install() {
  Object.assign(G.KEEPERS, { seeds: ofTree, bonusShards: ofTree, shSpent: ofTree });
  G.aeon = {
    addSeeds(count, once) {
      G.gain({ seeds: count }, once);
      G.save();
      G.toast(`+${count} Aeon Seeds (Aeon Tree)`, "good");
    },
    addShards(count, once) {
      const whole = Math.max(0, Math.floor(count));
      G.gain({ bonusShards: whole }, once);
      G.save();
      if (whole) G.toast(`+${whole} Star Shard${whole > 1 ? "s" : ""} (Aeon Tree)`, "good");
    },
    seeds: () => aeonState().seeds,
    shards,
    getBuffObjects: () => (G.state?.player ? getBuffObjects() : []),
    tree: gardener(),
  };
}

/** It grows once a week, or when the hero reaches another tier. */
function gardener() {
  let grown: { key: string; stars: AeonStar[] } | undefined;
  return () => {
    const { week } = aeonState();
    const tier = heroTier();
    const key = `${week} ${tier}`;
    if (grown?.key !== key) grown = { key, stars: growTree(week, tier) };
    return grown.stars;
  };
}

/** The hero's part of the tree, as it stands this week. */
export function aeonState() {
  const { aeon, stats } = G.state.player;
  const week = weekMark();
  if (isOver(aeon.week, week)) Object.assign(aeon, { week, nodes: [] });
  aeon.seeds = Math.floor(aeon.seeds);
  aeon.bonusShards = Math.floor(aeon.bonusShards);
  // Who comes without a baseline has spent nothing yet, and starts from here.
  aeon.shBase ??= aeon.shSpent > 0 ? 0 : earned(stats);
  aeon.boosts = runningBoosts();
  return aeon;
}

const earned = ({ bosses, dungeons }: { bosses: number; dungeons: number }) => bosses + 2 * dungeons;

function shards() {
  const { bonusShards, shBase = 0, shSpent } = aeonState();
  return Math.max(0, earned(G.state.player.stats) + bonusShards - shBase - shSpent);
}

export type StarState = "done" | "open" | "locked";

export function stateOf({ id, parent }: AeonStar): StarState {
  const isLit = (star: Spot) => star === CORE || G.state.player.aeon.nodes.includes(star.id);
  if (isLit({ id } as Spot)) return "done";
  return isLit(parent) ? "open" : "locked";
}

/** Lights a star. Gives what it held, or nothing when it stays dark. */
export function tryUnlock(star: AeonStar): AeonGrantResult | undefined {
  const aeon = aeonState();
  if (stateOf(star) !== "open") return refuse("Light the star before it first.", "warn");
  if (star.seeds > aeon.seeds) {
    return refuse(`Needs ${star.seeds} Aeon Seeds (you have ${aeon.seeds}). Claim your Daily Rewards.`);
  }
  if (star.shards > shards()) {
    return refuse(
      `Needs ${star.shards} Star Shards (you have ${shards()}). Defeat bosses and clear dungeons.`,
    );
  }
  const once = `star ${aeon.week / DAY} ${star.id}`;
  G.pay({ seeds: star.seeds }, once);
  G.gain({ shSpent: star.shards }, once);
  aeon.nodes.push(star.id);
  const gift = grant(star.rw, once);
  G.save({ syncNow: true });
  return gift;
}

function refuse(why: string, kind: "warn" | "bad" = "bad"): undefined {
  G.toast(why, kind);
}
