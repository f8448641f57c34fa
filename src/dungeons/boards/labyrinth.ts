/** The labyrinth: an open field in the dark. What lies on it is seen from the next cell only, monsters never. */

import { type Random, randInt } from "../../basics/chance";
import { type GridCell, monsterDraw, type Plan } from "./plan";

const SIZE = 15;
const FARTHEST_EXIT_ROW = 4;
const LEAST_WAY = 12;

/** The order of the draws decides what stands where. */
export function genMaze(r: Random, floor: number, isLast: boolean): Plan {
  const draw = monsterDraw(r);
  const cells = Array.from({ length: SIZE * SIZE }, (): GridCell => ({ t: "f" }));
  const start = (SIZE - 1) * SIZE + randInt(0, SIZE - 1, r);
  let exit = start;
  while (distance(exit, start) < LEAST_WAY) {
    exit = randInt(0, SIZE - 1, r) + randInt(0, FARTHEST_EXIT_ROW, r) * SIZE;
  }
  cells[exit] = isLast ? { t: "b", mid: draw(true) } : { t: "e" };
  for (let monsters = 0; monsters < 9 + 2 * floor; monsters++) put(() => ({ t: "m", mid: draw() }));
  for (let chests = 0; chests < 3; chests++) put(() => ({ t: "c" }));
  for (let things = 0; things < 40; things++) put(() => ({ t: "f", d: randInt(0, 3, r) }));
  return { cols: SIZE, rows: SIZE, cells, pos: start };

  /** The first step in any direction is safe. */
  function put(thing: () => GridCell) {
    for (let tries = 0; tries < 80; tries++) {
      const at = Math.floor(r() * cells.length);
      if (cells[at].t !== "f" || distance(at, start) <= 1) continue;
      cells[at] = thing();
      return;
    }
  }
}

function distance(a: number, b: number) {
  return Math.abs((a % SIZE) - (b % SIZE)) + Math.abs(Math.floor(a / SIZE) - Math.floor(b / SIZE));
}
