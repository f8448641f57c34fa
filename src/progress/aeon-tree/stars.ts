/** The stars of a week: every hero of one tier sees the same, and they are drawn in a fixed order. */

import type { Random } from "../../basics/chance";
import { radians } from "../../basics/places";
import { DAY } from "../../basics/time";
import { type AeonReward, type ConstellationId, POOL, RARE } from "./star-gifts";

interface Constellation {
  id: ConstellationId;
  name: string;
  color: string;
  /** Its direction from the centre, in degrees; y points down. */
  ang: number;
  /** Its rare stars cost Star Shards. */
  gear?: boolean;
}

export interface Spot {
  id: string;
  /** In pixels of the map. */
  x: number;
  y: number;
}

export interface AeonStar extends Spot {
  /** The star on which it hangs. */
  parent: Spot;
  c: Constellation;
  depth: number;
  rw: AeonReward;
  /** Its price, in Aeon Seeds and in Star Shards. */
  seeds: number;
  shards: number;
}

// biome-ignore format: one row a line
export const CONSTELLATIONS: Constellation[] = [
  { id: "wealth", name: "Golden Coffer", color: "#ffd36b", ang: -135 },
  { id: "avarice", name: "Exalted Hoard", color: "#ff8ad8", ang: -45, gear: true },
  { id: "ascension", name: "Ladder of Aeons", color: "#8fd3ff", ang: 135 },
  { id: "power", name: "Archon's Flame", color: "#ff8a5c", ang: 45 },
];

/** The width of the map. */
export const MAP = 2400;
export const MID = MAP / 2;
/** From it the tree grows; it always burns. */
export const CORE: Spot = { id: "core", x: MID, y: MID };
const FIRST = 120;
const STEP = 82;
const BRANCH_STEP = 88;

/** So far from a place, in a direction. */
function away({ x, y }: Pick<Spot, "x" | "y">, far: number, angle: number) {
  return { x: x + Math.cos(angle) * far, y: y + Math.sin(angle) * far };
}

export function growTree(week: number, tier: number) {
  return CONSTELLATIONS.flatMap((c, index) => {
    const draw = generator((week / DAY) * 97 + index * 7919 + 13);
    return constellation(c, index, tier, draw);
  });
}

/** The tree has a generator of its own: it steps first, and then answers. */
function generator(seed: number): Random {
  let state = seed >>> 0;
  return () => {
    state = (Math.imul(1664525, state) + 1013904223) >>> 0;
    return state / 2 ** 32;
  };
}

function constellation(c: Constellation, index: number, tier: number, draw: Random) {
  const stars: AeonStar[] = [];
  const hang = (id: string, parent: Spot, at: Pick<Spot, "x" | "y">, depth: number, isRare: boolean) => {
    const make = isRare ? RARE[c.id] : POOL[c.id][Math.floor(draw() * POOL[c.id].length)];
    const rw: AeonReward = { ...make(draw(), tier * (1 + 0.15 * depth)), ...(isRare && { rare: true }) };
    const shards = isRare && c.gear ? 1 + Math.floor(depth / 4) : 0;
    const star = { id: c.id + id, ...at, parent, c, depth, rw, seeds: 1 + Math.floor(depth / 3), shards };
    stars.push(star);
    return star;
  };

  const length = 9 + Math.min(4, Math.floor(tier / 2));
  let trunk = CORE;
  for (let i = 0; i < length; i++) {
    const angle = radians(c.ang + 9 * Math.sin(0.7 * i + 1.3 * index));
    const isLast = i === length - 1;
    trunk = hang(`t${i}`, trunk, away(CORE, FIRST + STEP * i, angle), i, isLast);
    if (i % 2 === 0 || isLast) continue;

    const side = i % 4 === 1 ? 1 : -1;
    const twigs = 2 + Math.floor(draw() * 2);
    let last = trunk;
    for (let j = 0; j < twigs; j++) {
      const at = away(trunk, BRANCH_STEP * (j + 1), angle + side * (1.15 + 0.06 * j));
      const isRare = j === twigs - 1 && draw() < 0.4;
      last = hang(`b${i}_${j}`, last, at, i + j + 1, isRare);
    }
  }
  return stars;
}

/** Where the name of a constellation stands: beside the middle of its trunk, never upside down. */
export function namePlace({ ang }: Constellation) {
  const angle = radians(ang);
  const trunk = away(CORE, FIRST + 4.5 * STEP, angle);
  const turn = ang > 90 ? ang - 180 : ang < -90 ? ang + 180 : ang;
  return { ...away(trunk, 46, angle + Math.PI / 2), turn };
}
