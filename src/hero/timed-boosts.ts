/** Bonuses that last for a while, and the road that the rewards of a won battle take. */

import { round } from "../basics/numbers";
import { own } from "../basics/own-rows";
import type { BattleOptions, Rewards } from "../battle/rules/actors";
import type { MapEntity } from "../bestiary/map-entity";
import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    /** The live bonus of a boost key, as a share; it can be negative. */
    boost(key: string): number;
    /** Display names of the boost keys. */
    BOOST_NAME: Record<string, string>;
    /** Raises the rewards of a won battle, in place. */
    boostRewards(rewards: Rewards, ent: Partial<MapEntity>, options?: BattleOptions): void;
  }
}

const BOOST_NAMES = {
  exp: "EXP",
  gold: "Gold",
  orns: "Gnosis",
  luck: "Luck",
  enc: "Monster encounters",
  mpow: "Monster power",
  second: "Second chance",
  raid: "Raid rewards",
  dungeon: "Dungeon rewards",
  mats: "Materials dropped",
  weapon: "Weapon power",
  smith: "Blacksmith material cost",
  folact: "Companion actions",
  horde: "Monster groups",
  quest: "Quest rewards",
  forge_galar: "Hearth-Forger Speed (-50%)",
  forge_myrkheim: "Abyss-Flame Speed (-75%)",
  view: "View Distance",
  watch_fallen: "Dusk Tallow Vigil",
  watch_arisen: "Overlord Tallow Vigil",
  watch_scarce: "Starlit Tallow Vigil",
  watch_decree: "Royal Tracking Decree",
  mem_rw: "Memory Hunt Rewards",
  event_enc: "Trial Encounters",
  spire_rw: "Spire Rewards",
  crownguard: "Bastion Ward Defense",
};

export function install() {
  G.BOOST_NAME = { ...BOOST_NAMES };
  G.boost = (key) => live(key)?.v ?? 0;
  G.boostRewards = boostRewards;
}

export function boostName(key: string) {
  return own(G.BOOST_NAME, key) ?? key;
}

function live(key: string) {
  const boost = own(G.state?.boosts, key);
  return boost && boost.until > Date.now() ? boost : undefined;
}

function boostRewards(rewards: Rewards, ent: Partial<MapEntity>, options?: BattleOptions) {
  const ofRaid = ent.type === "raid" ? G.boost("raid") : 0;
  const ofPlace = ofRaid + (options?.dungeon ? G.boost("dungeon") : 0);
  // Each step rounds.
  rewards.orns = round(rewards.orns * (1 + G.boost("orns")));
  for (const gain of ["exp", "gold", "orns"] as const) rewards[gain] = round(rewards[gain] * (1 + ofPlace));
  const ofMats = 1 + G.boost("mats") + ofPlace;
  for (const id of Object.keys(rewards.mats)) rewards.mats[id] = round(rewards.mats[id] * ofMats);
}
