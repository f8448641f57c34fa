/** What only adorns a floor, and the spikes in its corridors. */

import { chance, pick, randInt } from "../../basics/chance";
import { clamp, round } from "../../basics/numbers";
import { G } from "../../registry";
import { type Cell, isWay } from "./cells";
import { at, codeAt, type Draft } from "./draft";
import type { SpireRoom } from "./floor-map";
import { areaOf } from "./population";

/**
 * Adds the last layer to a floor: traps in the corridors, then pictures, torches, props and sigils
 * in each room, then carpets. All of it goes into the lists of map.decor, while the grid is only
 * read, so nothing here can cut off a way. It has to run after the floor is populated, because
 * blocked and reserved cells, alcoves and hazards decide what still fits. The draws share the
 * floor's generator, so a change in one step shifts those that follow.
 */
const COMMON_PROPS = ["barrel", "crate", "rubble"];

export function decorate(draft: Draft) {
  setTraps(draft);
  for (const room of draft.map.rooms) adorn(draft, room);
  for (const room of draft.map.rooms) layCarpets(draft, room);
}

function setTraps({ map, r }: Draft) {
  for (const { kind, dir, c, g0, g1 } of map.edges) {
    // A puzzle door skips the draw, while a short corridor is turned down only after it; swapping
    // these tests would change later draws. About two in five get through the draw. With c = 10,
    // g0 = 4 and g1 = 7, traps lie at column 5 in rows 9, 10 and 11, across the full width.
    if (kind === "puzzle" || r() > 0.4 || g1 - g0 < 3) continue;
    for (const across of [c - 1, c, c + 1]) {
      map.decor.traps.push(dir === "ew" ? { x: g0 + 1, y: across } : { x: across, y: g0 + 1 });
    }
  }
}

function adorn({ map, spire, r, reserved }: Draft, room: SpireRoom) {
  const { x0, y0, x1, y1, cx, cy } = room;
  const { fres, torches, props, haz, sigils, alcoves } = map.decor;
  const { theme } = spire;
  const width = x1 - x0 + 1;
  // A picture or torch needs two cells of wall above the room's top row and a walkable cell below
  // them. A cell outside the grid has no code and doesn't count as wall.
  const isFace = (x: number) =>
    y0 >= 3 && [y0 - 1, y0 - 2].every((y) => codeAt(map, x, y) === G.TG.WALL) && isWay(codeAt(map, x, y0));

  const places = width >= 14 ? [0.28, 0.72].map((share) => x0 + round(share * width)) : [cx];
  for (const x of places) {
    // A picture takes three columns of such wall and stays more than 3 columns from every alcove.
    const isClear = [x - 1, x, x + 1].every(isFace) && alcoves.every((stairs) => Math.abs(stairs.x - x) > 3);
    if (isClear) fres.push({ x, y: y0, img: pick(theme.fres, r) });
  }
  for (let x = x0 + 2; x <= x1 - 2; x += 5) {
    // Pictures of all rooms so far share one list, so the row is compared as well as the column.
    const isCovered = fres.some((picture) => picture.y === y0 && Math.abs(picture.x - x) <= 2);
    if (isFace(x) && !isCovered) torches.push({ x, y: y0 });
  }

  // The theme's props are listed twice to come up more often than the common ones.
  const kinds = [...theme.propSet, ...theme.propSet, ...COMMON_PROPS];
  // This counts tries, not props: a blocked or reserved cell uses one up.
  for (let left = randInt(3, 7, r); left > 0; left--) {
    const x = randInt(x0, x1, r);
    // Half go to the top row, a quarter to the bottom row and a quarter to any row.
    const y = chance(0.5, r) ? y0 : chance(0.5, r) ? y1 : randInt(y0, y1, r);
    if (codeAt(map, x, y) !== G.TG.FLOOR || reserved.has(at(map, { x, y }))) continue;
    props.push({ x, y, k: pick(kinds, r), s: 0.8 + 0.5 * r() });
  }

  const isWet = haz.some(({ x, y }) => Math.abs(x - cx) < 5 && Math.abs(y - cy) < 4);
  if (areaOf(room) >= 150 && room.role !== "titan" && !isWet) sigils.push({ x: cx, y: cy, r: 2.4 });
}

// ---------- Carpets ----------

interface Mouth extends Cell {
  side: "north" | "south" | "west" | "east";
}

/** From every way into a room to the place where they meet. */
function layCarpets({ map, r }: Draft, room: SpireRoom) {
  const mouths = mouthsOf(map, room);
  // Only a hall with a way in makes this draw, and three in ten of those stay bare.
  if (!mouths.length || (room.role === "hall" && chance(0.3, r))) return;
  const { x0, y0, x1, y1, cx, cy } = room;
  const isUpright = ({ side }: Mouth) => side === "north" || side === "south";
  const columns = mouths.filter(isUpright).map(({ x }) => x);
  const rows = mouths.filter((mouth) => !isUpright(mouth)).map(({ y }) => y);
  // The meeting point takes its column from the ways in the north and south and its row from those
  // at the sides, at least one cell inside the room. Without such ways the room's centre counts.
  const hx = clamp(nearest(columns, cx), x0 + 1, x1 - 1);
  const hy = clamp(nearest(rows, cy), y0 + 1, y1 - 1);

  for (const mouth of mouths) {
    const { x, y, side } = mouth;
    const into = side === "north" || side === "west" ? 1 : -1;
    const aside = Math.abs(isUpright(mouth) ? x - hx : y - hy);
    // A small offset is bent right inside the door, a larger one at the meeting point's row or
    // column. With the meeting point at (14, 10), a north mouth at (12, 4) goes by (12, 5) and
    // (14, 5), but one at (18, 4) goes by (18, 10).
    const bendsAtOnce = aside === 1 || aside === 2;
    const [first, second] = isUpright(mouth)
      ? bendsAtOnce
        ? [[x, y + into] as const, [hx, y + into] as const]
        : [[x, hy] as const]
      : bendsAtOnce
        ? [[x + into, y] as const, [x + into, hy] as const]
        : [[hx, y] as const];
    const bends = second ? [first, second] : [first];
    map.decor.carpets.push({ pts: [[x, y], ...bends.map(([x, y]): [number, number] => [x, y]), [hx, hy]] });
  }
}

function nearest(values: number[], middle: number) {
  // True when b is nearer to the middle than a. On a tie the earlier value stays.
  const farther = (a: number, b: number) => Math.abs(b - middle) < Math.abs(a - middle);
  return values.length ? values.reduce((best, value) => (farther(best, value) ? value : best)) : middle;
}

/**
 * Each mouth lies one cell outside the room. An edge's a is taken as its west or north end and b
 * as its east or south end, so a swapped pair would put the mouth on the wrong side.
 */
function mouthsOf({ edges, entry }: Draft["map"], { id, role, x0, y0, x1, y1, stairX }: SpireRoom) {
  const mouths: Mouth[] = edges.flatMap(({ a, b, dir, c }): Mouth[] => {
    if (a !== id && b !== id) return [];
    if (dir === "ew")
      return [a === id ? { x: x1 + 1, y: c, side: "east" } : { x: x0 - 1, y: c, side: "west" }];
    return [a === id ? { x: c, y: y1 + 1, side: "south" } : { x: c, y: y0 - 1, side: "north" }];
  });
  if (role === "entry") mouths.push({ x: entry.x, y: entry.y + 1, side: "south" });
  if (stairX !== undefined) mouths.push({ x: stairX, y: y0 - 1, side: "north" });
  return mouths;
}
