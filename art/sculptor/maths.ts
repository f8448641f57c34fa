// Vectors, rotations and repeatable chance. A vector is [x, y, z], a rotation is nine numbers, row by row.

export type Vector = [number, number, number];
/** Nine numbers, row by row. */
export type Rotation = number[];

/** The near side (towards the viewer) and the far side. */
export const BOTH: readonly number[] = [1, -1];

export const clamp = (value: number) => (value < 0 ? 0 : Math.min(value, 1));
export const mix = (a: number, b: number, share: number) => a + (b - a) * share;

/** A vector from what a function says about each axis. */
export const each = (axis: (axis: number) => number): Vector => [axis(0), axis(1), axis(2)];

/** 0 below `from`, 1 above `to`, soft in between. */
export function smoothstep(from: number, to: number, value: number) {
  const share = clamp((value - from) / (to - from));
  return share * share * (3 - 2 * share);
}

export const plus = (a: Vector, b: Vector): Vector => [a[0] + b[0], a[1] + b[1], a[2] + b[2]];
export const minus = (a: Vector, b: Vector): Vector => [a[0] - b[0], a[1] - b[1], a[2] - b[2]];
export const times = (a: Vector, factor: number): Vector => [a[0] * factor, a[1] * factor, a[2] * factor];
export const between = (a: Vector, b: Vector, share: number): Vector => [
  mix(a[0], b[0], share),
  mix(a[1], b[1], share),
  mix(a[2], b[2], share),
];
export const dot = (a: Vector, b: Vector) => a[0] * b[0] + a[1] * b[1] + a[2] * b[2];
export const length = (a: Vector) => Math.hypot(a[0], a[1], a[2]);
export const cross = (a: Vector, b: Vector): Vector => [
  a[1] * b[2] - a[2] * b[1],
  a[2] * b[0] - a[0] * b[2],
  a[0] * b[1] - a[1] * b[0],
];

export function unit(a: Vector): Vector {
  const size = length(a);
  return size > 1e-9 ? times(a, 1 / size) : [0, 1, 0];
}

export const STRAIGHT: Rotation = [1, 0, 0, 0, 1, 0, 0, 0, 1];

export function rotate(r: Rotation, v: Vector): Vector {
  return [
    r[0] * v[0] + r[1] * v[1] + r[2] * v[2],
    r[3] * v[0] + r[4] * v[1] + r[5] * v[2],
    r[6] * v[0] + r[7] * v[1] + r[8] * v[2],
  ];
}

export function combine(a: Rotation, b: Rotation): Rotation {
  const result: Rotation = [];
  for (let row = 0; row < 9; row += 3) {
    for (let column = 0; column < 3; column++) {
      result.push(a[row] * b[column] + a[row + 1] * b[column + 3] + a[row + 2] * b[column + 6]);
    }
  }
  return result;
}

/** The opposite rotation (its rows are the columns of `r`). */
export const inverse = (r: Rotation): Rotation => [r[0], r[3], r[6], r[1], r[4], r[7], r[2], r[5], r[8]];

/** Turns about x first, then y, then z; angles in radians. */
export function turning([x = 0, y = 0, z = 0]: number[] = []): Rotation {
  const [cx, sx, cy, sy, cz, sz] = [x, y, z].flatMap((angle) => [Math.cos(angle), Math.sin(angle)]);
  const aboutX = [1, 0, 0, 0, cx, -sx, 0, sx, cx];
  const aboutY = [cy, 0, sy, 0, 1, 0, -sy, 0, cy];
  const aboutZ = [cz, -sz, 0, sz, cz, 0, 0, 0, 1];
  return combine(aboutZ, combine(aboutY, aboutX));
}

/** The rotation that carries the y axis onto a direction. */
export function upTo(direction: Vector): Rotation {
  const y = unit(direction);
  const x = unit(cross(y, Math.abs(y[2]) < 0.9 ? [0, 0, 1] : [1, 0, 0]));
  const z = cross(x, y);
  return [x[0], y[0], z[0], x[1], y[1], z[1], x[2], y[2], z[2]];
}

/** The rotation that points +y along `up` and turns +z to `face` as well as it can. */
export function facing(up: Vector, face: Vector): Rotation {
  const y = unit(up);
  const x = unit(cross(y, face));
  const z = cross(x, y);
  return [x[0], y[0], z[0], x[1], y[1], z[1], x[2], y[2], z[2]];
}

/** Points on a smooth curve through the given points. */
export function curveThrough(points: Vector[], steps: number) {
  const last = points.length - 1;
  const point = (index: number) => points[Math.max(0, Math.min(last, index))];
  const result: Vector[] = [];
  for (let step = 0; step <= steps; step++) {
    const place = (step / steps) * last;
    const index = Math.min(last - 1, Math.floor(place));
    const t = place - index;
    const [a, b, c, d] = [point(index - 1), point(index), point(index + 1), point(index + 2)];
    const at = [0, 1, 2].map((axis) => {
      const bend = 2 * a[axis] - 5 * b[axis] + 4 * c[axis] - d[axis];
      const twist = 3 * b[axis] - a[axis] - 3 * c[axis] + d[axis];
      return 0.5 * (2 * b[axis] + (c[axis] - a[axis]) * t + bend * t * t + twist * t * t * t);
    });
    result.push(at as Vector);
  }
  return result;
}

/** The value at a share of the way along a list of numbers. */
export function along(values: number | number[], share: number) {
  if (!Array.isArray(values)) return values;
  const place = clamp(share) * (values.length - 1);
  const index = Math.min(values.length - 2, Math.floor(place));
  return values.length === 1 ? values[0] : mix(values[index], values[index + 1], place - index);
}

/** Repeatable chance: the same seed always gives the same numbers from 0 to 1. */
export function chance(seed: number) {
  let state = seed >>> 0;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let t = Math.imul(state ^ (state >>> 15), 1 | state);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };
}

/** A colour as light: '#rrggbb' to three linear numbers from 0 to 1. */
export function light(hex: string): Vector {
  const number = Number.parseInt(hex.slice(1), 16);
  const [red, green, blue] = [(number >> 16) & 255, (number >> 8) & 255, number & 255].map(
    (part) => (part / 255) ** 2.2,
  );
  return [red, green, blue];
}
