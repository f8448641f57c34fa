/**
 * Grids whose cells hold sites at drawn places, the same for every player. They differ in the size of a cell, and
 * in how much of it stays empty at its sides.
 */
import type { Random } from "../../basics/chance";
import type { Position } from "../../basics/places";

export interface Grid {
  /** Of a cell, in degrees. */
  height: number;
  width: number;
  /** The share of a cell at each side in which nothing stands. */
  margin: number;
}

export type Cell = [cx: number, cy: number];

export function cellOf({ height, width }: Grid, [lat, lon]: Position): Cell {
  return [Math.floor(lat / height), Math.floor(lon / width)];
}

/** A place inside a cell, by two draws. */
export function spotIn({ height, width, margin }: Grid, [cx, cy]: Cell, r: Random): Position {
  const inside = (cell: number) => cell + margin + (1 - 2 * margin) * r();
  return [inside(cx) * height, inside(cy) * width];
}

/** The cell of a position and those up to `far` cells away, row by row from the south-west. */
export function cellsAround(grid: Grid, pos: Position, far: number): Cell[] {
  const [cx0, cy0] = cellOf(grid, pos);
  const steps = Array.from({ length: 2 * far + 1 }, (_, i) => i - far);
  return steps.flatMap((i) => steps.map((j): Cell => [cx0 + i, cy0 + j]));
}
