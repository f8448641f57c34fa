/** The floors of an ordinary dungeon: one fight each, the same ones for every run of an entrance. */

import type { Rewards } from "../bag/purse";
import { chance, pick, type Random, randInt, rng } from "../basics/chance";
import { fmt, GOLD_SCALE } from "../basics/numbers";
import { own } from "../basics/own-rows";
import type { BattleOptions } from "../battle/rules/actors";
import { fightOnce } from "../battle/rules/one-fight";
import type { MapEntity } from "../bestiary/map-entity";
import type { DungeonTypeDef } from "../data/dungeon-types";
import { G } from "../registry";
import { type DungeonRun, goOn, isEndless, kept, lastLevel, noteFall, onceIn, tierOf } from "./runs";

declare module "../registry" {
  interface Dungeon {
    /** Leads to the next floor of a run. Dungeons that are walked have their own way to show it. */
    next(run: DungeonRun): void;
  }
}

const NO_END = 99_999;
const HARD_LOOT = 1.35;
const MILESTONE = { floors: 10, orns: 15 };

export function install() {
  G.dungeon.next = next;
}

/** The order of the draws decides who waits on a floor: the monster, its rage, the size of its group. */
function next(run: DungeonRun) {
  const kind = G.dungeon.dt(run);
  if (!kind) return;
  const floor = run.cleared + 1;
  const floors = run.endless ? NO_END : kind.floors;
  const r = rng((run.ent.seed ?? 0) + floor * 7919);
  const mode = modeOf(run);
  const isBoss = floor === floors || (isEndless(run) && floor % 10 === 0) || run.mode === "wrath";

  const { id: mid, el: element } = pick(inhabitants(kind, isBoss), r);
  const rage = run.mode === "torment" ? 0.6 : kind.chaos ? 0.55 : 0.25;
  const rank = isBoss ? "dungeonBoss" : chance(rage, r) ? "berserk" : "normal";
  const foe: MapEntity = {
    id: `${run.id}:f${floor}`,
    type: "monster",
    pos: run.ent.pos,
    mid,
    element,
    rank,
    tier: tierOf(run),
    final: floor === floors,
    level: floorLevel(run, floor) + (mode.lvl ?? 0),
  };
  const options: BattleOptions = {
    ...group(run, isBoss, r),
    noItems: run.hard,
    dungeon: {
      floor,
      floors,
      canFlee: true,
      onWin: (rewards) => countFloor(run, floor, rewards),
      next: floor < floors ? () => goOn(run) : undefined,
      leave: () => G.dungeon.finish(run, null),
      finish: (win) => G.dungeon.finish(run, win),
    },
  };
  fightOnce(foe, options, (win) => noteFall(run, win));
}

function modeOf({ mode }: DungeonRun) {
  return own(G.DUNGEON_MODES, mode) ?? G.DUNGEON_MODES.normal;
}

/** What Hard Mode and the way of the run make of its loot. */
export function lootOf(run: DungeonRun) {
  return (modeOf(run).loot ?? 1) * (run.hard ? HARD_LOOT : 1);
}

/** Who can be met below: everybody, or only lords, or only the others. The constructs of the arena stay there. */
export function species(lords?: boolean) {
  const all = Object.values(G.MONSTERS).filter(({ champ }) => !champ);
  return lords === undefined ? all : all.filter(({ boss }) => !!boss === lords);
}

function inhabitants({ family }: DungeonTypeDef, isBoss: boolean) {
  const all = species(isBoss);
  const kin = isBoss && family ? all.filter((row) => row.family === family) : all;
  return kin.length ? kin : species();
}

function floorLevel(run: DungeonRun, floor: number) {
  const deeper = Math.floor(floor / 2) + (isEndless(run) ? Math.floor(floor / 3) : 0);
  return Math.min(lastLevel(tierOf(run)), G.state.player.level + 2, (run.ent.level ?? 1) + deeper);
}

/** How many wait there, and how much more that brings. Without a size the fight draws one itself. */
function group(run: DungeonRun, isBoss: boolean, r: Random): BattleOptions {
  const more = G.gearBonus().horde + G.boost("horde");
  const loot = lootOf(run);
  if (modeOf(run).horde) {
    return { pack: isBoss ? 2 : randInt(2, 4, r), lootMul: loot * Math.max(0.5, 1 + more) };
  }
  if (more > 0 && !isBoss && chance(more, r)) {
    return { pack: randInt(2, 3, r), lootMul: loot * (1 + more * 0.5) };
  }
  return { lootMul: loot };
}

/** A floor counts as soon as it is won, whatever the player does next. */
function countFloor(given: DungeonRun, floor: number, { gold, exp }: Rewards) {
  const run = kept(given);
  if (!run) return;
  run.gold += gold;
  run.exp += exp;
  run.cleared = floor;
  if (isEndless(run)) countDepth(run, floor);
  G.save();
}

function countDepth(run: DungeonRun, floor: number) {
  const { player } = G.state;
  player.stats.endlessBest = Math.max(player.stats.endlessBest, floor);
  if (floor % MILESTONE.floors) return;
  const { orns } = MILESTONE;
  const gold = (50 + player.level * 15) * 6 * GOLD_SCALE;
  G.gain({ gold, orns }, onceIn(run, floor));
  G.toast(`Floor ${floor} milestone: +${fmt(gold)} gold, +${orns} Gnosis`, "good");
}
