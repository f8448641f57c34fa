/** The Orders' seals: what fights earn of the currencies in which their halls count. */

import { chance } from "../basics/chance";
import { G, layer } from "../registry";
import type { Counts } from "../save/save-record";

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

export function install() {
  layer(G.battle, "end", (earlier) => async (win) => {
    if (win && !G.battle._ending && G.battle.ent) G.gain({ proofs: sealsOf() });
    await earlier(win);
  });
}

function sealsOf() {
  const { ent, opts } = G.battle;
  const { rank = "", type, tier } = ent!;
  const isBoss = /^(boss|dungeonBoss)$/.test(rank) || type === "raid";
  const heroTier = G.tierForLevel(G.state.player.level);
  const torment = G.anguish.level();
  const seals: Counts = {};
  if (opts.dungeon) seals.delve = isBoss ? 3 : 1;
  if (opts.pvp) seals.grace = opts.coliseum ? 2 : 1;
  if (opts.tower?.isSummit) seals.monument = 10;
  if (isBoss && (tier ?? heroTier) >= heroTier && chance(torment / 100)) seals.anguish = 1;
  return seals;
}
