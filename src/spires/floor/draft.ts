/** A floor in the making: what is already there decides what still finds a place. */

import type { Random } from "../../basics/chance";
import type { TowerDef } from "../../data/spires";
import { G } from "../../registry";
import type { Cell } from "./cells";
import { distance, type SpireEntity, type SpireFloorMap, type SpireRoom } from "./floor-map";

export interface Draft {
  map: SpireFloorMap;
  spire: TowerDef;
  /** All that is drawn comes from here, in one order: a draw too many makes another floor. */
  r: Random;
  /** What a spire of one's own gives of the shards. */
  share: number;
  /** Rooms that can have stairs, a Titan, a font. */
  open: SpireRoom[];
  /** Those with stairs, as they were chosen. */
  stairs: SpireRoom[];
  /** Cells that stay clear. */
  reserved: Set<number>;
  /** Chests, the font and the altar. */
  things: Cell[];
}

export const at = ({ cols }: SpireFloorMap, { x, y }: Cell) => y * cols + x;

export function codeAt(map: SpireFloorMap, x: number, y: number) {
  const isInside = x >= 0 && y >= 0 && x < map.cols && y < map.rows;
  return isInside ? map.grid[y * map.cols + x] : undefined;
}

/** Whether all cells from one corner to the other are so. */
export function everyCell(
  x0: number,
  y0: number,
  x1: number,
  y1: number,
  is: (x: number, y: number) => boolean,
) {
  for (let y = y0; y <= y1; y++) for (let x = x0; x <= x1; x++) if (!is(x, y)) return false;
  return true;
}

export function reserve({ map, reserved }: Draft, { x, y }: Cell, radius: number) {
  for (let dy = -radius; dy <= radius; dy++)
    for (let dx = -radius; dx <= radius; dx++) reserved.add(at(map, { x: x + dx, y: y + dy }));
}

/** Floor on which nothing stands, with some air around it. */
export function isFree({ map, reserved }: Draft, x: number, y: number) {
  const isClear = (x: number, y: number) => !reserved.has(at(map, { x, y }));
  return codeAt(map, x, y) === G.TG.FLOOR && everyCell(x - 1, y - 1, x + 1, y + 1, isClear);
}

export const isFar = (cell: Cell, others: readonly Cell[], least: number) =>
  others.every((other) => distance(cell, other) >= least);

type New<Entity> = Entity extends SpireEntity ? Omit<Entity, "id"> : never;

/** Gives it the next id of the floor. */
export function add<Entity extends New<SpireEntity>>({ map: { ents } }: Draft, entity: Entity) {
  const added = { id: `${entity.t[0]}${ents.length}`, ...entity };
  ents.push(added as unknown as SpireEntity);
  return added;
}

/** Whether all that can be walked can be reached from the entry. Who stands there can be beaten, and doors open. */
export function isWhole({ map, things }: Draft) {
  const { cols, grid, entry } = map;
  const { FLOOR, UP, DOWN } = G.TG;
  const open = new Uint8Array(grid.length);
  let left = 0;
  for (let cell = 0; cell < grid.length; cell++) {
    const code = grid[cell];
    if (code !== FLOOR && code !== UP && code !== DOWN) continue;
    open[cell] = 1;
    left++;
  }
  for (const thing of things) {
    open[at(map, thing)] = 0;
    left--;
  }
  const found = new Uint16Array(left + 1);
  let count = 0;
  const reach = (cell: number) => {
    if (!open[cell]) return;
    open[cell] = 0;
    found[count++] = cell;
  };
  reach(at(map, entry));
  for (let i = 0; i < count; i++) {
    reach(found[i] - cols);
    reach(found[i] + cols);
    reach(found[i] - 1);
    reach(found[i] + 1);
  }
  return count === left;
}

/** Puts something on cells, unless it would cut a way off. */
export function block(draft: Draft, cells: number[]) {
  const { grid } = draft.map;
  for (const cell of cells) grid[cell] = G.TG.BLOCK;
  if (isWhole(draft)) return true;
  for (const cell of cells) grid[cell] = G.TG.FLOOR;
  return false;
}
