/** Every won battle is written down for the server, which allows its experience and loot by this log. */

import type { MapEntity } from "../bestiary/map-entity";
import { G, layer } from "../registry";

declare module "../registry" {
  interface Battle {
    /** The entry of the running fight. */
    _gRec?: BattleStart | null;
    _guarded?: boolean;
  }
}

declare module "../save/save-record" {
  interface SaveState {
    /** Won battles that the server has not taken in yet, oldest first. */
    battleLog?: BattleLogEntry[];
  }
}

interface BattleStart {
  /** Start and, below, end of the fight. */
  t0: number;
  mid: string | null;
  level: number;
  tier: number | null;
  rank: string;
  type: string | null;
  /** A raid of an Order. */
  kingdom: boolean;
  pvp: boolean;
}

export interface BattleLogEntry extends BattleStart {
  t1: number;
  turns: number;
  foes: { level: number; rank: string }[];
  lootMul: number;
}

const KEPT_BATTLES = 400;

/** Around everything else that joins the start of a fight at load, so that the log sees what it came to. */
export function install() {
  if (G.battle._guarded) return;
  G.battle._guarded = true;

  layer(G.battle, "start", (earlier) => (entity, options) => {
    const result = earlier(entity, options);
    const began = G.battle.active && G.battle.ent === entity;
    G.battle._gRec = began ? describe(entity, !!options?.pvp) : null;
    return result;
  });

  G.bus.on("fightEnd", (win) => {
    const start = G.battle._gRec;
    G.battle._gRec = null;
    if (start && win) writeDown(start);
  });
}

function describe(entity: MapEntity, pvp: boolean): BattleStart {
  const { mid = null, level = 1, tier = null, rank = "normal", type = null, kingdom } = entity;
  return { t0: Date.now(), mid, level, tier, rank, type, kingdom: !!kingdom, pvp };
}

function writeDown(start: BattleStart) {
  G.state.battleLog = [...(G.state.battleLog ?? []), finish(start)].slice(-KEPT_BATTLES);
}

function finish(start: BattleStart): BattleLogEntry {
  const { turn, foes, opts } = G.battle;
  return {
    ...start,
    t1: Date.now(),
    turns: Math.max(1, turn ?? 1),
    foes: (foes ?? []).map(({ ent, rank }) => ({ level: ent?.level ?? start.level, rank: rank ?? "normal" })),
    lootMul: opts?.lootMul ?? 1,
  };
}
