/**
 * One picture of a whole floor: stone and ground, then what lies and stands there, the light, and the strokes of the
 * brush. Nothing here needs the page: the painter works beside it where he can.
 */

import { hash, type Random, rng } from "../../basics/chance";
import type { TowerDef } from "../../data/spires";
import { type Brush, newSurface, type Picture } from "../../dungeons/brush";
import type { SpireFloorMap } from "../floor/floor-map";
import { layCarpets, paintFloor, paintPools, paintRock } from "./ground";
import { layStrokes } from "./strokes";
import { hangPaintings, lightTorches, paintStairs, paintWalls, standThings } from "./walls";

/** A picture that can't be had is null, and whatever needs it is left out. */
export interface SpireThemeImages<Image = Picture | null> {
  floor: Image;
  wall: Image;
  carpet: Image;
  lava: Image;
  stUp: Image;
  stDown: Image;
  statue: Image;
  /** The waters and the starry void of every spire. */
  tides: Image;
  twi: Image;
  /** Paintings, by the ids of the spires. */
  fres: Record<string, Image>;
  props: Record<string, Image>;
}

export interface PaintingOrder {
  map: SpireFloorMap;
  spire: TowerDef;
  art: SpireThemeImages;
  /** The picture of each kind of thing, and how tall it is drawn. */
  kinds: Record<string, { name: string; height: number }>;
  /** The width of a cell. */
  ts: number;
}

export interface Painting extends PaintingOrder {
  brush: Brush;
  width: number;
  height: number;
  r: Random;
}

const PASSES: ((painting: Painting) => Iterable<void> | void)[] = [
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

/** Stops again and again, for whoever has other things to do meanwhile. */
export function* paintFloorPicture(order: PaintingOrder) {
  const { map, spire, ts } = order;
  const [width, height] = [map.cols * ts, map.rows * ts];
  const [surface, brush] = newSurface(width, height);
  const r = rng(hash("paint", spire.id, map.floor, map.arch));
  for (const pass of PASSES) {
    yield* pass({ ...order, brush, width, height, r }) ?? [];
    yield;
  }
  return surface;
}
