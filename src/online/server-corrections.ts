/** What the server takes back where the game's figures go beyond what it allows. */

import type { Item } from "../bag/item-model";
import { guarded } from "../basics/guarded";
import { G } from "../registry";
import type { CosmeticsState, Player } from "../save/save-record";
import { showHero, TOP_LEVEL } from "./save-reconciliation";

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
  const { player, inventory } = G.state ?? {};
  if (!player || !correction) return;
  const { exp = 0, gold = 0, orns = 0, invRemove, counts, invFix } = correction;
  if (exp > 0) takeExp(player, exp);
  player.gold = Math.max(0, player.gold - gold);
  player.orns = Math.max(0, player.orns - orns);
  if (correction.ichor || correction.owned !== undefined) correctCosmetics(correction);
  if (invRemove) removeItems(player, invRemove);
  for (const [key, fields] of Object.entries(counts ?? {})) {
    const state = G.state as unknown as Record<string, object>;
    state[key] = { ...state[key], ...fields };
  }
  for (const item of inventory) Object.assign(item, invFix?.[item.uid]);
  player.godMode = false;
  guarded(() => {
    const { maxHp, maxMp } = G.calcStats();
    player.hp = Math.min(player.hp, maxHp);
    player.mp = Math.min(player.mp, maxMp);
  });
  showHero();
  G.toast("Progress verified by the server.", "warn");
}

function takeExp(player: Player, exp: number) {
  let left = Math.max(0, G.auth._totalExpOf(player.level, player.exp) - exp);
  let level = 1;
  while (level < TOP_LEVEL && left >= G.expForLevel(level)) left -= G.expForLevel(level++);
  Object.assign(player, { level, exp: Math.floor(left) });
}

function correctCosmetics({ ichor = 0, ownedNow, look }: GuardCorrection) {
  const cosm = (G.state.cosm ??= G.newStateDefaults().cosm);
  cosm.ichor = Math.max(0, cosm.ichor - ichor);
  if (Array.isArray(ownedNow)) cosm.owned = [...ownedNow];
  Object.assign(cosm, look);
}

function removeItems(player: Player, uids: string[]) {
  G.state.inventory = G.state.inventory.filter(({ uid }) => !uids.includes(uid));
  for (const worn of [player.equipped, ...Object.values(player.presets ?? {})]) {
    for (const [slot, uid] of Object.entries(worn))
      if (uids.includes(uid!)) Object.assign(worn, { [slot]: null });
  }
}
