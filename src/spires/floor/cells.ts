/** What the cells of a floor are. It stands by itself, for the painter works beside the page. */

/** Floor with a pillar, a statue or a pool on it is blocked. Up and down lead the stairs, which are cut into walls. */
export const CELLS = { WALL: 0, FLOOR: 1, BLOCK: 2, UP: 4, DOWN: 5 } as const;

export interface Cell {
  x: number;
  y: number;
}

export function isWay(code: number | undefined) {
  const { FLOOR, UP, DOWN } = CELLS;
  return code === FLOOR || code === UP || code === DOWN;
}
