/** Who stands on a floor, and how many shards each group is worth. */

import { chance, pick, randInt } from "../../basics/chance";
import { round } from "../../basics/numbers";
import type { MonsterRank } from "../../bestiary/map-entity";
import { G } from "../../registry";
import type { Draft } from "./draft";
import type { GroupRole, SpireGroupMember } from "./floor-map";

interface Group {
  members: SpireGroupMember[];
  shards: number;
}

/**
 * Fixed values, whatever the number of the summit floor; only the share still changes the shards.
 */
const TITAN = { level: 260, shards: 5000 };
/**
 * The size of a roaming group, leader included: 1, 2 and 3 have two chances in seven, 4 has one.
 */
const ROAMING = [1, 1, 2, 2, 3, 3, 4];

/**
 * Floor 1 gives 201, floor 12 gives 200 + 13 = 213, floor 50 gives 257.
 */
export const baseLevel = (floor: number) => 200 + Math.floor(1.15 * floor);

/**
 * Takes no draw, and the share is already in the result, so callers must not apply it again. Floor
 * 50 with a share of 1 gives 30 + 160 = 190.
 */
export function baseShards({ map: { floor }, share }: Draft) {
  return round((30 + Math.floor(3.2 * floor)) * share);
}

/** The members draw first, in their order, then the shards. */
export function makeGroup(draft: Draft, role: GroupRole): Group {
  const { map, spire, r, share } = draft;
  const { floor } = map;
  const level = baseLevel(floor);
  if (role === "titan") {
    const { titanMid: mid, element } = spire;
    const titan = {
      mid,
      level: TITAN.level,
      rank: "boss" as const,
      element: G.monsterDef(mid)?.el ?? element,
    };
    return { members: [titan], shards: round(TITAN.shards * share) };
  }
  // Properties are evaluated as written, so listing the members before the shards is what keeps
  // the order of draws.
  if (role === "stairs") return { members: gatekeepers(), shards: shards(10 * floor + 20) };
  if (role === "door") return { members: wardens(), shards: shards(5 * floor + 15) };
  return { members: sentinels(), shards: shards(1.4 * floor + 8) };

  function gatekeepers() {
    if (chance(0.35, r)) return [member(draft, "guards", level + 5, "risen")];
    // The size is drawn with its leader, hence the one less: 3 or 4 in all up to floor 15, 3 to 5
    // above.
    const others = randInt(3, floor > 15 ? 5 : 4, r) - 1;
    return [member(draft, "guards", level + 3, "berserk"), ...many(others, "elite", level + 1)];
  }

  function wardens() {
    const others = randInt(2, floor > 20 ? 4 : 3, r) - 1;
    return [member(draft, "elite", level + 3, "berserk"), ...many(others, "trash", level)];
  }

  function sentinels() {
    const others = pick(ROAMING, r) - 1;
    return [member(draft, chance(0.3, r) ? "elite" : "trash", level), ...many(others, "trash", level - 1)];
  }

  function many(count: number, pool: Pool, level: number) {
    return Array.from({ length: count }, () => member(draft, pool, level));
  }

  function shards(base: number) {
    // The share is applied before rounding. A base of 30 gives between 25.5 and 34.5 before it.
    return round(base * (0.85 + 0.3 * r()) * share);
  }
}

type Pool = keyof Draft["spire"]["pool"];

export function member(
  { spire, r }: Draft,
  pool: Pool,
  level: number,
  rank: MonsterRank = "normal",
): SpireGroupMember {
  // A monster without a definition still joins the group, as a physical one.
  const mid = pick(spire.pool[pool], r);
  return { mid, level, rank, element: G.monsterDef(mid)?.el ?? "physical" };
}
