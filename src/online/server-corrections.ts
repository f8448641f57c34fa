/** What the server takes back where the game's figures go beyond what it allows. */

import type { Item } from "../bag/item-model";
import { guarded } from "../basics/guarded";
import { levelAt, totalExp } from "../hero/experience-curve";
import { G } from "../registry";
import { stateOf, textsOf } from "../save/known-states";
import type { CosmeticsState, SaveState } from "../save/save-record";
import { showHero, takeOffMissing } from "./save-reconciliation";

declare module "../registry" {
  interface Auth {
    applyGuard(correction: GuardCorrection): void;
  }
}

export interface GuardCorrection {
  /** Amounts to take away; `ichor` are Starshards. */
  exp?: number;
  gold?: number;
  orns?: number;
  ichor?: number;
  /** Its presence alone says that cosmetics are corrected. */
  owned?: unknown;
  /** The cosmetics that stay owned. */
  ownedNow?: string[];
  look?: Partial<CosmeticsState>;
  /** Uids of items. */
  invRemove?: string[];
  /** Key of the save record to the counts that it takes over. */
  counts?: Record<string, Record<string, number>>;
  /** Uid of an item to the fields that it takes over. */
  invFix?: Record<string, Partial<Item>>;
}

export function install() {
  G.auth.applyGuard = applyGuard;
}

function applyGuard(correction: GuardCorrection) {
  if (!G.state?.player || !correction) return;
  const [common] = G.state._known ?? [];
  const theirs = common && stateOf(common);
  for (const state of [G.state, theirs]) if (state) correct(state, correction);
  if (theirs) common.texts = textsOf(theirs); // the server has corrected its own copy, too
  guarded(() => {
    const { player } = G.state;
    const { maxHp, maxMp } = G.calcStats();
    player.hp = Math.min(player.hp, maxHp);
    player.mp = Math.min(player.mp, maxMp);
  });
  showHero();
  G.toast("Progress verified by the server.", "warn");
}

function correct(state: SaveState, correction: GuardCorrection) {
  const { player, cosm } = state;
  const { exp = 0, gold = 0, orns = 0, ichor = 0, ownedNow, look, invRemove, counts, invFix } = correction;
  if (exp > 0) Object.assign(player, levelAt(Math.max(0, totalExp(player.level, player.exp) - exp)));
  player.gold = Math.max(0, player.gold - gold);
  player.orns = Math.max(0, player.orns - orns);
  player.godMode = false;
  if (ichor || correction.owned !== undefined) {
    cosm.ichor = Math.max(0, cosm.ichor - ichor);
    if (Array.isArray(ownedNow)) cosm.owned = [...ownedNow];
    Object.assign(cosm, look);
  }
  state.inventory = state.inventory.filter(({ uid }) => !invRemove?.includes(uid));
  takeOffMissing(state);
  for (const item of state.inventory) Object.assign(item, invFix?.[item.uid]);
  for (const [key, fields] of Object.entries(counts ?? {})) {
    Object.assign(state, { [key]: { ...(state[key as keyof SaveState] as object), ...fields } });
  }
}
