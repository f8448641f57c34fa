/** The ascent of a trial: one boss behind a door that a key opens. */

import type { Rewards } from "../../bag/purse";
import type { MonsterEntity } from "../../bestiary/map-entity";
import { heroTier } from "../../data/tiers";
import { G } from "../../registry";
import { ensureEP } from "./trial-path";

declare module "../../registry" {
  interface Events {
    /** Begins the ascent of the running trial, for a key; false when it was refused. */
    startMnemosyneAscent(): boolean;
  }
}

const LOWEST_LEVEL = 25;
const LEAD = 5;

export function install() {
  G.events.startMnemosyneAscent = startVesperaAscent;
}

export function isSerpentfall() {
  return G.events.currentEvent().id === "ev_serpent";
}

const keyNow = () => (isSerpentfall() ? "yelbeghen_key" : "mnemosyne_key");
export const ascentPrice = () => ({ consumables: { [keyNow()]: 1 } });

function startVesperaAscent() {
  const price = ascentPrice();
  if (G.shortOf(price)) {
    const key = `${isSerpentfall() ? "an" : "a"} ${G.CONSUMABLES[keyNow()].name}`;
    G.toast(`Requires ${key} (forge in Chronicle Enclave).`, "warn");
    return false;
  }
  const level = Math.max(LOWEST_LEVEL, G.state.player.level) + LEAD;
  const foe: MonsterEntity = {
    ...G.rollMonster(Math.random, level, heroTier(), "boss"),
    id: `ev_spire_${Date.now()}`,
    type: "monster",
    pos: G.geo.pos ?? [0, 0],
  };
  G.battle.start(foe, { monument: true, onWin: win });
  if (!G.battle.active) return false; // too weak to fight: the key stays
  G.pay(price);
  G.save();
  G.ui.closePopup();
  G.ui.closeModal();
  return true;
}

/** The end of the fight pays the rewards and saves. */
function win(rewards: Rewards) {
  ensureEP().exp += 25;
  G.guilds.findSeals("monument", 5);
  G.guilds.addXp("monument", 12);
  rewards.orns += 120 * heroTier();
}
