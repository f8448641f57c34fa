/** Duels: what one costs and brings, the rating, and what is remembered of them. */

import type { Rewards } from "../bag/purse";
import { chance } from "../basics/chance";
import { fmt, GOLD_SCALE, round } from "../basics/numbers";
import type { BattleOptions } from "../battle/rules/actors";
import { fightOnce } from "../battle/rules/one-fight";
import type { MapEntity } from "../bestiary/map-entity";
import { heroTier } from "../data/tiers";
import { G, layer } from "../registry";
import { edictInForce } from "./edicts";

declare module "../registry" {
  interface Arena {
    /** Starts a duel under this week's Edict. */
    fight(foe: MapEntity & { name: string }, terms?: DuelTerms): void;
  }
}

declare module "../battle/rules/actors" {
  interface BattleOptions {
    /** Against the construct of a real player. */
    livePvp?: boolean;
    /** Against the hero's own reflection. */
    mirror?: boolean;
  }
}

declare module "../save/save-record" {
  interface SaveState {
    arena?: ArenaRecord;
  }
}

export interface ArenaRecord {
  rating: number;
  /** Of all duels but those in the Mirror. */
  wins: number;
  losses: number;
  /** The last ones, the newest at the end. */
  replays: ArenaReplay[];
  /** Grand Crucibles that were won. */
  coliseumClears?: number;
}

export interface ArenaReplay {
  woe: false;
  win: boolean;
  foe: string;
  turns: number;
  /** The name of the Edict. */
  rule: string;
  at: number;
}

interface DuelTerms extends Pick<BattleOptions, "livePvp" | "mirror" | "foeFollower"> {
  /** It costs a Sigil, once it has begun. */
  deductSigil?: boolean;
}

export const FIRST_RATING = 1000;
const LOST_POINTS = 14;
const REPLAYS = 12;
export const ENTRY = { arenaTokens: 1 };

export function install() {
  G.arena.fight = fight;
  // What blessings add to rewards, they add against monsters.
  layer(G, "boostRewards", (earlier) => (rewards, ent, opts) => {
    if (!opts?.pvp) earlier(rewards, ent, opts);
  });
}

export function arenaRecord(): ArenaRecord {
  G.state.arena ??= { rating: FIRST_RATING, wins: 0, losses: 0, replays: [] };
  return G.state.arena;
}

/** What a victory adds to a rating: the higher one stands, the slower one climbs. */
export function pointsAt(rating: number) {
  return Math.max(12, round(28 - 0.015 * Math.max(0, rating - FIRST_RATING)));
}

function fight(foe: MapEntity & { name: string }, { deductSigil, ...terms }: DuelTerms = {}) {
  if (deductSigil && G.shortOf(ENTRY)) return G.toast("No Arena Sigils left!", "bad");
  const points = pointsAt(arenaRecord().rating);
  const houseRule = edictInForce();
  const onWin = (rewards: Rewards) => triumph(rewards, points);
  G.ui.closeModal();
  const duel = { pvp: true, houseRule, ...terms, onWin };
  const begun = fightOnce(foe, duel, (win) => remember(foe.name, win));
  if (!begun || !deductSigil) return;
  G.pay(ENTRY);
  G.save();
}

function triumph(rewards: Rewards, points: number) {
  const { mirror, livePvp, houseRule } = G.battle.opts;
  const { player } = G.state;
  const tier = heroTier();
  const [gold, gnosis] = [450 * GOLD_SCALE * tier, 8 * tier];
  rewards.gold += gold;
  rewards.orns += gnosis;
  player.stats.pvpWins++;
  if (livePvp) player.stats.livePvpWins++;
  if (chance(houseRule?.moreMarks ?? 0)) G.guilds.addProof(G.guilds.GUILDS.grace.proofKey, 1);
  if (mirror) return G.toast(`Mirror Defeated! +${fmt(gold)}● · +${fmt(gnosis)}◆`, "good");
  const record = arenaRecord();
  record.wins++;
  record.rating += points;
  G.toast(`Victory! +${points} rank points`, "good");
}

function remember(foe: string, win: boolean | null) {
  const { mirror } = G.battle.opts;
  const record = arenaRecord();
  const turns = G.battle.turn || 1;
  record.replays.push({ woe: false, win: !!win, foe, turns, rule: edictInForce().name, at: Date.now() });
  record.replays = inOrder(record.replays).slice(-REPLAYS);
  if (!win && !mirror) {
    record.rating = Math.max(0, record.rating - LOST_POINTS);
    record.losses++;
  }
  G.save();
}

/** Two devices may each have brought some. */
export function inOrder(replays: readonly ArenaReplay[]) {
  return [...replays].sort((a, b) => a.at - b.at);
}
