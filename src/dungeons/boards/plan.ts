/** The plan of a board, and what its generators share. */

import { pick, type Random } from "../../basics/chance";
import { species } from "../floors";

export interface Plan {
  cols: number;
  rows: number;
  /** Row by row, from the top. */
  cells: GridCell[];
  /** Where the hero stands. */
  pos: number;
}

export interface GridCell {
  t: CellKind;
  /** Who stands there. */
  mid?: string;
  /** What lies on the floor; it means nothing. */
  d?: number;
  /** A torch on the wall. */
  torch?: 1;
}

/** Floor, wall, closed and open gate, lava, spikes, chest; monster, guardian, final boss; the stairs on. */
export type CellKind = "f" | "w" | "gc" | "go" | "l" | "x" | "c" | "m" | "g" | "b" | "e";

/** Draws a monster, or a lord, with exactly one number. */
export type DrawMonster = (lord?: boolean) => string;

export function monsterDraw(r: Random): DrawMonster {
  const [others, lords] = [species(false), species(true)];
  return (lord) => pick(lord ? lords : others, r).id;
}

/** Whether a way of neighbouring cells leads from one place to another. The target itself may be anything. */
export function reach(
  cells: readonly GridCell[],
  cols: number,
  rows: number,
  [startX, startY]: readonly [x: number, y: number],
  [endX, endY]: readonly [x: number, y: number],
  isWay: (cell: GridCell) => boolean,
) {
  const end = endY * cols + endX;
  const seen = new Set([startY * cols + startX]);
  for (const at of seen) {
    if (at === end) return true;
    for (const next of neighbours(at, cols, rows)) if (next === end || isWay(cells[next])) seen.add(next);
  }
  return false;
}

/** Above, below, left and right, as far as the board goes. */
function neighbours(at: number, cols: number, rows: number) {
  const x = at % cols;
  return [
    at >= cols && at - cols,
    at < cols * (rows - 1) && at + cols,
    x > 0 && at - 1,
    x < cols - 1 && at + 1,
  ].filter((next) => next !== false);
}
