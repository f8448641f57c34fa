/**
 * Where torches, crystals and the lever shine, with the shadows of the walls. Made once for a floor, and again when
 * the lever has opened the vault.
 */
import { CELL, cellAt, DIRS, placeOf, SIZE } from "../floor";

/** Points of light across a cell, and across the floor. */
export const FINE = 8;
export const SPAN = SIZE * FINE;

export interface Firelight {
  /** Red, green and blue at each point. */
  glow: Float32Array;
  /** The direction from which it comes. */
  aim: Float32Array;
}

/** Strength and colour. */
const FIRES: Record<number, [strength: number, ...rgb: number[]]> = {
  [CELL.torch]: [0.75, 1, 0.6, 0.26],
  [CELL.crystal]: [0.5, 0.34, 0.8, 1],
  [CELL.lever]: [0.6, 1, 0.55, 0.2],
  [CELL.pulled]: [0.6, 0.35, 1, 0.45],
};
const FADE = 0.22;
/** How far a fire hangs from the middle of its wall. */
const OUT = 0.56;
/** What a second fire adds where the first one shines. */
const SECOND = 0.25;

export function firelight(g: readonly number[]): Firelight {
  const light = { glow: new Float32Array(SPAN * SPAN * 3), aim: new Float32Array(SPAN * SPAN * 2) };
  const isOpen = openPoints(g);
  const brightest = new Float32Array(SPAN * SPAN);
  for (const [cell, code] of g.entries()) {
    if (!FIRES[code]) continue;
    const [x, y] = placeOf(cell);
    for (const [dx, dy] of DIRS) {
      const isInside = x + dx >= 0 && y + dy >= 0 && x + dx < SIZE && y + dy < SIZE;
      if (!isInside || g[cellAt(x + dx, y + dy)] !== CELL.open) continue;
      shine(light, brightest, isOpen, FIRES[code], [x + 0.5, y + 0.5], [dx * OUT, dy * OUT]);
    }
  }
  soften(light.glow, 3, isOpen);
  soften(light.aim, 2, isOpen);
  return light;
}

function openPoints(g: readonly number[]) {
  return Uint8Array.from({ length: SPAN * SPAN }, (_, point) => {
    const [i, j] = [point % SPAN, Math.floor(point / SPAN)];
    return g[cellAt(Math.floor(i / FINE), Math.floor(j / FINE))] === CELL.open ? 1 : 0;
  });
}

type Place = [x: number, y: number];

function shine(
  { glow, aim }: Firelight,
  brightest: Float32Array,
  isOpen: Uint8Array,
  [strength, ...rgb]: number[],
  [wallX, wallY]: Place,
  [outX, outY]: Place,
) {
  const reach = strength / FADE;
  const [fireX, fireY] = [wallX + outX, wallY + outY];
  const first = (middle: number) => Math.max(0, Math.floor((middle - reach) * FINE));
  const last = (middle: number) => Math.min(SPAN, (middle + reach) * FINE);
  for (let j = first(wallY); j < last(wallY); j++) {
    for (let i = first(wallX); i < last(wallX); i++) {
      const point = j * SPAN + i;
      if (!isOpen[point]) continue;
      const [x, y] = [(i + 0.5) / FINE, (j + 0.5) / FINE];
      const bright = strength - FADE * Math.hypot(x - wallX, y - wallY);
      if (bright <= 0 || !sees(isOpen, fireX, fireY, x, y)) continue;
      const before = brightest[point];
      const added = Math.max(0, bright - before) + SECOND * Math.min(bright, before);
      brightest[point] = Math.max(bright, before);
      for (let part = 0; part < 3; part++) glow[3 * point + part] += rgb[part] * added;
      const way = Math.hypot(fireX - x, fireY - y) + 0.2;
      aim[2 * point] += ((fireX - x) / way) * bright;
      aim[2 * point + 1] += ((fireY - y) / way) * bright;
    }
  }
}

function sees(isOpen: Uint8Array, x0: number, y0: number, x1: number, y1: number) {
  const steps = Math.ceil(Math.hypot(x1 - x0, y1 - y0) * (FINE - 1));
  const [stepX, stepY] = [((x1 - x0) * FINE) / steps, ((y1 - y0) * FINE) / steps];
  for (let n = 1, x = x0 * FINE + stepX, y = y0 * FINE + stepY; n < steps; n++, x += stepX, y += stepY) {
    if (!isOpen[Math.floor(y) * SPAN + Math.floor(x)]) return false;
  }
  return true;
}

/** Blurs the edges of shadows, and carries the light a little into the walls, so that their feet stay lit. */
function soften(map: Float32Array, parts: number, isOpen: Uint8Array) {
  const sharp = map.slice();
  const around = [-SPAN - 1, -SPAN, -SPAN + 1, -1, 0, 1, SPAN - 1, SPAN, SPAN + 1];
  for (let point = SPAN + 1; point < SPAN * (SPAN - 1) - 1; point++) {
    const lit = around.reduce((count, off) => count + isOpen[point + off], 0);
    if (!lit) continue;
    for (let part = 0; part < parts; part++) {
      let sum = 0;
      for (const off of around) if (isOpen[point + off]) sum += sharp[(point + off) * parts + part];
      map[point * parts + part] = sum / lit;
    }
  }
}
