/** One ray for each column of the picture, through the grid of the floor, until it meets a wall. */
import { CELL, cellAt, SIZE } from "../floor";
import type { Camera } from "../walking";

/** Where the eyes look, and half of what they see to the right of it: some 70 degrees in all. */
export interface Lens {
  dx: number;
  dy: number;
  px: number;
  py: number;
}

/** A number for each column. */
export interface Columns {
  /** The distance of the wall, measured across the view. */
  far: Float32Array;
  /** Where the ray meets the wall, from 0 to 1 along it. */
  across: Float32Array;
  /** That place on the floor. */
  hitX: Float32Array;
  hitY: Float32Array;
  /** The cell of the wall, and which side of it is seen. */
  cell: Int16Array;
  face: Int8Array;
  code: Int8Array;
}

/** The sides of a wall, seen from the west, east, north and south. */
export const FACES = [
  [-1, 0],
  [1, 0],
  [0, -1],
  [0, 1],
] as const;

/** Half of what is seen at a distance of 1. */
export const HALF_WIDTH = 0.7;

export function lensOf({ a }: Camera): Lens {
  const [dx, dy] = [Math.cos(a), Math.sin(a)];
  return { dx, dy, px: -dy * HALF_WIDTH, py: dx * HALF_WIDTH };
}

export function newColumns(count: number): Columns {
  const [far, across, hitX, hitY] = Array.from({ length: 4 }, () => new Float32Array(count));
  const [face, code] = [new Int8Array(count), new Int8Array(count)];
  return { far, across, hitX, hitY, cell: new Int16Array(count), face, code };
}

export function castRays(g: readonly number[], cam: Camera, { dx, dy, px, py }: Lens, columns: Columns) {
  const count = columns.far.length;
  for (let column = 0; column < count; column++) {
    const side = (2 * column) / count - 1;
    const rayX = dx + px * side;
    const rayY = dy + py * side;
    const [stepX, stepY] = [rayX < 0 ? -1 : 1, rayY < 0 ? -1 : 1];
    const [lineX, lineY] = [Math.abs(1 / rayX), Math.abs(1 / rayY)]; // the way from one line of the grid to the next
    let x = Math.floor(cam.x);
    let y = Math.floor(cam.y);
    let nextX = (rayX < 0 ? cam.x - x : x + 1 - cam.x) * lineX;
    let nextY = (rayY < 0 ? cam.y - y : y + 1 - cam.y) * lineY;
    let meetsX = true;
    let code = CELL.open;
    for (let steps = 0; steps < 4 * SIZE && code === CELL.open; steps++) {
      meetsX = nextX < nextY;
      if (meetsX) {
        nextX += lineX;
        x += stepX;
      } else {
        nextY += lineY;
        y += stepY;
      }
      code = g[cellAt(x, y)];
    }
    const far = meetsX ? nextX - lineX : nextY - lineY;
    const [hitX, hitY] = [cam.x + far * rayX, cam.y + far * rayY];
    const along = meetsX ? hitY - Math.floor(hitY) : hitX - Math.floor(hitX);
    columns.far[column] = far;
    columns.across[column] = (meetsX ? rayX > 0 : rayY < 0) ? 1 - along : along;
    columns.hitX[column] = hitX;
    columns.hitY[column] = hitY;
    columns.cell[column] = cellAt(x, y);
    columns.face[column] = meetsX ? (stepX > 0 ? 0 : 1) : stepY > 0 ? 2 : 3;
    columns.code[column] = code;
  }
}
