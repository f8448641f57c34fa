/** Halls: a tall board that is crossed by three walls, each with one gate and its guardian. */

import { chance, type Random, randInt } from "../../basics/chance";
import { clamp } from "../../basics/numbers";
import { type DrawMonster, type GridCell, monsterDraw, type Plan, reach } from "./plan";

const COLS = 11;
const ROWS = 27;
const START = [5, 26] as const;
const WALLS = [0, 9, 18];
/** The rooms between the walls; the hero's first row stays bare. */
const ROOMS = [
  [1, 8],
  [10, 17],
  [19, 25],
] as const;
const TRIES = 40;
const ON_THE_WAY = ["f", "c", "g", "b", "gc"];

/** The order of the draws decides what stands where. */
export function genHalls(r: Random, _floor: number, isLast: boolean): Plan {
  const draw = monsterDraw(r);
  let plan = tryHalls(r, draw, isLast);
  for (let tries = 1; tries < TRIES && !canBeWalked(plan); tries++) plan = tryHalls(r, draw, isLast);
  return { cols: COLS, rows: ROWS, cells: plan.cells, pos: index(...START) };
}

interface Try {
  cells: GridCell[];
  /** Columns, from the top wall down. */
  gates: number[];
}

const index = (x: number, y: number) => y * COLS + x;

/** Lava and spikes may have closed the way to a guardian. Who stands there by himself can be left alone. */
function canBeWalked({ cells, gates }: Try) {
  const isWay = ({ t }: GridCell) => ON_THE_WAY.includes(t);
  return WALLS.every((y, i) => reach(cells, COLS, ROWS, START, [gates[i], y + 1], isWay));
}

function tryHalls(r: Random, draw: DrawMonster, isLast: boolean): Try {
  const cells = Array.from({ length: COLS * ROWS }, (): GridCell => ({ t: "f" }));
  const gates = WALLS.map((y) => {
    for (let x = 0; x < COLS; x++) cells[index(x, y)] = { t: "w" };
    const gate = randInt(1, COLS - 2, r);
    cells[index(gate, y)] = { t: "gc" };
    return gate;
  });
  WALLS.forEach((y, i) => {
    const isEnd = isLast && y === 0;
    cells[index(gates[i], y + 1)] = { t: isEnd ? "b" : "g", mid: draw(isEnd) };
    for (const side of [-1, 1]) cells[index(gates[i] + side, y)].torch = 1;
  });
  for (const room of ROOMS) furnish(room);
  return { cells, gates };

  function furnish([top, bottom]: (typeof ROOMS)[number]) {
    for (let pools = 0; pools < 2; pools++) pourLava(top, bottom);
    for (let traps = 0; traps < 2; traps++) put(() => ({ t: "x" }));
    for (let monsters = 0; monsters < 2; monsters++) put(() => ({ t: "m", mid: draw() }));
    if (chance(0.6, r)) put(() => ({ t: "c" }));
    for (let things = 0; things < 3; things++) put(() => ({ t: "f", d: randInt(0, 3, r) }));

    function put(thing: () => GridCell) {
      const place = freeCell(top, bottom);
      if (place) cells[index(...place)] = thing();
    }
  }

  /** A pool spreads for up to four steps. */
  function pourLava(top: number, bottom: number) {
    const place = freeCell(top, bottom);
    if (!place) return;
    let [x, y] = place;
    cells[index(x, y)] = { t: "l" };
    for (let steps = 0; steps < randInt(1, 4, r); steps++) {
      x = clamp(x + randInt(-1, 1, r), 0, COLS - 1);
      y = clamp(y + randInt(-1, 1, r), top, bottom);
      if (cells[index(x, y)].t === "f") cells[index(x, y)] = { t: "l" };
    }
  }

  /** Below a wall, the columns of all gates stay free. */
  function freeCell(top: number, bottom: number) {
    for (let tries = 0; tries < 50; tries++) {
      const x = randInt(0, COLS - 1, r);
      const y = randInt(top, bottom, r);
      const isBelowGate = WALLS.includes(y - 1) && gates.includes(x);
      if (cells[index(x, y)].t === "f" && !isBelowGate) return [x, y] as const;
    }
    return undefined;
  }
}
