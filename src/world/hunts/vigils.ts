/**
 * The hunts of the Vanguard: the tallies that they earn, and the candles that raise them for some hours. What
 * stands on the map for the hunters is told in `quarry.ts`.
 */
import { spend, type UseOptions } from "../../bag/consumable-use";
import { keysOf, own } from "../../basics/own-rows";
import { HOUR, isPastWeek, MINUTE, utcWeek } from "../../basics/time";
import { G, layer, provide } from "../../registry";
import type { Counts } from "../../save/save-record";

declare module "../../registry" {
  interface WorldHunts {
    /** Spends a candle; without one it gives false. */
    lightCandle(vigil: Vigil): boolean;
    candleActive(vigil: Vigil): boolean;
    /** Gives tallies, and experience with the Order. */
    addWatchProof(tally: Tally, count: number): void;
  }
}

declare module "../../save/save-record" {
  interface SaveState {
    hunting: HuntingState;
  }
}

export interface HuntingState {
  /** Vigils and their ends. */
  candles: Counts;
  /** Beacons that are cleared, and until when. */
  siteCds: Counts;
  /** Royal Bounties claimed in a week, by their limits. */
  weekly: BountyWeek;
  decreeUntil: number;
}

export interface BountyWeek extends Record<BountyLimit, number> {
  wk: number;
}

export type BountyLimit = "chest" | "lvl" | "gnosis" | "gold";
export type Vigil = keyof typeof VIGILS;
export type Tally = keyof typeof TALLIES;

export const TALLIES = {
  watch_beast: { name: "Wild Hunt Tally", exp: 2 },
  watch_arisen: { name: "Arch-Foe Tally", exp: 4 },
  watch_rarity: { name: "Starlit Tally", exp: 6 },
};

export const VIGILS = {
  fallen: { candle: "wax_fallen", label: "Tallow Vigil: Dusk" },
  arisen: { candle: "wax_arisen", label: "Tallow Vigil: Overlord" },
  scarce: { candle: "wax_scarce", label: "Tallow Vigil: Starlit" },
};

export function install() {
  provide(G.worldHunts, { lightCandle, candleActive, addWatchProof });
  layer(G, "useConsumable", (earlier) => (id, options) => {
    if (id === "royal_decree") return decree(id, options);
    const vigil = keysOf(VIGILS).find((one) => VIGILS[one].candle === id);
    return vigil ? G.worldHunts.lightCandle(vigil) : earlier(id, options);
  });
}

export function bountyWeek() {
  const { hunting } = G.state;
  if (isPastWeek(hunting.weekly.wk)) hunting.weekly = { wk: utcWeek(), chest: 0, lvl: 0, gnosis: 0, gold: 0 };
  return hunting.weekly;
}

function candleActive(vigil: Vigil) {
  return (own(G.state.hunting.candles, vigil) ?? 0) > Date.now();
}

/** Those of one kind burn one after the other. */
function lightCandle(vigil: Vigil) {
  const { candle } = VIGILS[vigil];
  if (!owns(candle)) return false;
  const { candles } = G.state.hunting;
  candles[vigil] = Math.max(Date.now(), own(candles, vigil) ?? 0) + HOUR;
  spend(candle);
  G.toast(`Tallow Vigil lit! Active for ${minutesUntil(candles[vigil])}m.`, "good");
  G.map.refreshSpawns(true);
  return true;
}

function decree(id: string, options?: UseOptions) {
  if (!owns(id)) return false;
  Object.assign(G.state.hunting, { siteCds: {}, decreeUntil: Date.now() + HOUR });
  spend(id);
  G.toast("Royal Tracking Decree invoked: Quarry Beacons refreshed!", "good");
  G.map.refreshSpawns(true);
  options?.onDone?.(true);
  return true;
}

function owns(id: string) {
  return !G.shortOf({ consumables: { [id]: 1 } });
}

export function minutesUntil(moment: number) {
  return Math.ceil((moment - Date.now()) / MINUTE);
}

function addWatchProof(tally: Tally, count: number) {
  G.gain({ proofs: { [tally]: count } });
  G.guilds.addXp("watch", count * TALLIES[tally].exp);
}
