/** What the painter of a floor is given. */

import type { Random } from "../../basics/chance";
import type { TowerDef } from "../../data/spires";
import type { Brush, Picture } from "../../dungeons/brush";
import type { SpireFloorMap } from "../floor/floor-map";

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
