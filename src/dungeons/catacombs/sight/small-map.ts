/** The small map of what the hero has seen. */
import { type CatacombEntity, type CatacombFloor, CELL, cellAt, placeOf, SIZE } from "../floor";
import type { Camera } from "../walking";

/** Pixels across a cell. */
const SCALE = 6;
export const MAP_SIZE = SIZE * SCALE;

const WALL = "#1a1420";
/**
 * A code without an entry here falls back to WALL in drawMap: a cell of CELL.torch gets the same
 * dark color as a plain wall.
 */
const COLORS: Record<number, string> = {
  [CELL.open]: "#5a4a66",
  [CELL.cracked]: "#3a2a55",
  [CELL.crystal]: "#2b5f7a",
  [CELL.door]: "#8a4a2a",
  [CELL.lever]: "#ffae3a",
  [CELL.pulled]: "#55ff55",
};
/**
 * Kinds without an entry get no sign on the map, since drawMap skips them.
 */
const SIGNS: Partial<Record<CatacombEntity["k"], string>> = {
  ...{ s: "#66ccff", c: "#ffdd55", b: "#ff3333", statue: "#cccccc" },
};
/** The corners of the hero's sign: at which angle, and how far out. */
const ARROW = [
  [0, 5],
  [2.5, 4],
  [-2.5, 4],
];

export function drawMap(x: CanvasRenderingContext2D, { g, seen, ents }: CatacombFloor, cam: Camera) {
  x.clearRect(0, 0, MAP_SIZE, MAP_SIZE);
  for (const cell of seen) {
    const [left, top] = placeOf(cell);
    x.fillStyle = COLORS[g[cell]] ?? WALL;
    x.fillRect(left * SCALE, top * SCALE, SCALE, SCALE);
  }
  for (const { k, x: left, y: top, done, hidden, locked } of ents) {
    const sign = SIGNS[k];
    // A thing shows only once its own cell has been seen, so the map gives away nothing ahead of
    // the hero.
    if (!sign || done || hidden || locked || !seen.includes(cellAt(left, top))) continue;
    x.fillStyle = sign;
    // One pixel stays free on each side: the sign is 4 pixels wide in a cell of 6, and the cell's
    // color frames it.
    x.fillRect(left * SCALE + 1, top * SCALE + 1, SCALE - 2, SCALE - 2);
  }
  x.fillStyle = "#ffe28a";
  x.beginPath();
  for (const [angle, out] of ARROW) {
    // The angles are radians added to the hero's direction: 0 is the tip, 5 pixels ahead, and 2.5
    // either way, some 143 degrees, puts the other two corners behind him. On an empty path the
    // first lineTo only sets the starting point, and fill closes the triangle.
    x.lineTo(cam.x * SCALE + Math.cos(cam.a + angle) * out, cam.y * SCALE + Math.sin(cam.a + angle) * out);
  }
  x.fill();
}
