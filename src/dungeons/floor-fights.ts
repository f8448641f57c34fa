/** Fights into which the hero walks: they lie over the floor, and lead back to it or out of the dungeon. */

import { chance } from "../basics/chance";
import type { BattleOptions } from "../battle/rules/actors";
import { fightOnce } from "../battle/rules/one-fight";
import type { MapEntity, MonsterRank } from "../bestiary/map-entity";
import { G } from "../registry";
import { hideFloor, type WalkedFloor } from "./floor-screen";
import { type DungeonRun, kept, lastLevel, noteFall, tierOf } from "./runs";

interface FloorFoe {
  /** Where it stands, as a part of its id. */
  place: string;
  mid: string;
  /** Ordinary foes are berserk at times. */
  rank?: MonsterRank;
  /** Levels above those of the floor. */
  above?: number;
  /** Its fall ends the run. */
  final?: boolean;
  options?: Pick<BattleOptions, "pack" | "lootMul">;
  /** What its fall changes on the floor. */
  won(run: DungeonRun): void;
}

const BERSERK_CHANCE = 0.12;

/** A fight that is refused, as one without HP, leaves the hero where he is. */
export function fightOnFloor(
  name: WalkedFloor,
  { place, mid, rank, above = 0, final, options, won }: FloorFoe,
) {
  const view = G[name];
  const run = view.run!;
  const floor = run.cleared + 1;
  const { floors } = G.dungeon.dt(run)!;
  const tier = tierOf(run);
  const level = Math.min(lastLevel(tier), G.state.player.level + 2, (run.ent.level ?? 1) + floor - 1 + above);
  const foe: MapEntity = {
    id: `${run.id}:${place}`,
    type: "monster",
    pos: run.ent.pos,
    mid,
    tier,
    final: !!final,
    element: G.monsterDef(mid)?.el,
    level: Math.max(1, level),
    rank: rank ?? (chance(BERSERK_CHANCE) ? "berserk" : "normal"),
  };
  hideFloor(name);
  const dungeon = { floor, floors, canFlee: true, onWin, finish };
  const begun = fightOnce(foe, { ...options, dungeon }, (win) => noteFall(run, win));
  if (!begun) view.open(run);

  function onWin({ gold, exp }: { gold: number; exp: number }) {
    const now = kept(run);
    if (!now) return;
    now.gold += gold;
    now.exp += exp;
    won(now);
    if (final) now.cleared = floors;
    G.save();
  }

  function finish(win: boolean | null) {
    const now = kept(run);
    if (now && win !== false && !(win && final)) return view.open(now);
    view.close();
    G.dungeon.finish(run, win);
  }
}

/**
 * Acts after a moment, unless the hero has left the floor meanwhile or something else has drawn him into a fight.
 */
export function onFloorAfter(ms: number, name: WalkedFloor, act: (run: DungeonRun) => void) {
  const { run } = G[name];
  setTimeout(() => {
    if (run && G[name].run === run && !G.battle.active) act(run);
  }, ms);
}
