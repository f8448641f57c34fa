/** Bonuses that last for a while, by their keys. */

import { own } from "../basics/own-rows";
import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    /** The live bonus of a boost key, as a share; it can be negative. */
    boost(key: string): number;
    /** Display names of the boost keys. */
    BOOST_NAME: Record<string, string>;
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
}

export function boostName(key: string) {
  return own(G.BOOST_NAME, key) ?? key;
}

function live(key: string) {
  const boost = own(G.state?.boosts, key);
  return boost && boost.until > Date.now() ? boost : undefined;
}
