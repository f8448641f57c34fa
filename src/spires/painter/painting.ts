/**
 * One picture of a whole floor: stone and ground, then what lies and stands there, the light, and the strokes of the
 * brush. Nothing here needs the page: the painter works beside it where he can.
 */

import { hash, rng } from "../../basics/chance";
import { newSurface } from "../../dungeons/brush";
import { layCarpets, paintFloor, paintPools, paintRock } from "./ground";
import type { Painting, PaintingOrder } from "./order";
import { layStrokes } from "./strokes";
import { hangPaintings, lightTorches, paintStairs, paintWalls, standThings } from "./walls";

const PASSES: ((painting: Painting) => void)[] = [
  paintRock,
  paintFloor,
  layCarpets,
  paintPools,
  paintWalls,
  paintStairs,
  hangPaintings,
  lightTorches,
  standThings,
  layStrokes,
];

export function paintFloorPicture(order: PaintingOrder) {
  const { map, spire, ts } = order;
  const [width, height] = [map.cols * ts, map.rows * ts];
  const [surface, brush] = newSurface(width, height);
  const r = rng(hash("paint", spire.id, map.floor, map.arch));
  for (const paint of PASSES) paint({ ...order, brush, width, height, r });
  return surface;
}
