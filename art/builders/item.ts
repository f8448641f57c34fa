// Things for the bag: a weapon or another piece of the kit alone.

import { LOOK, type Look } from "../kit/look";
import { make, type ThingPiece } from "../kit/pieces";
import { Model } from "../sculptor/model";

export interface Item {
  thing: ThingPiece;
  look?: Partial<Look>;
  seed?: number;
}

export function item({ thing, look, seed = 1 }: Item) {
  const m = new Model(seed);
  make(m, { ...LOOK, ...look }, thing);
  return m;
}
