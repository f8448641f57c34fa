// Numbers, vectors and colours.

/** A point, a direction, or the red, green and blue of a light. */
export type Vec3 = [number, number, number];
export type Chance = () => number;

export const clamp = (value: number, low = 0, high = 1) => Math.max(low, Math.min(high, value));
export const mix = (a: number, b: number, amount: number) => a + (b - a) * amount;

/** 0 below `from`, 1 above `to`, a soft ramp between them. */
export function ramp(from: number, to: number, value: number) {
  const t = clamp((value - from) / (to - from));
  return t * t * (3 - 2 * t);
}

export const add = (a: Vec3, b: Vec3): Vec3 => [a[0] + b[0], a[1] + b[1], a[2] + b[2]];
export const subtract = (a: Vec3, b: Vec3): Vec3 => [a[0] - b[0], a[1] - b[1], a[2] - b[2]];
export const scale = (a: Vec3, factor: number): Vec3 => [a[0] * factor, a[1] * factor, a[2] * factor];
export const cross = (a: Vec3, b: Vec3): Vec3 => [
  a[1] * b[2] - a[2] * b[1],
  a[2] * b[0] - a[0] * b[2],
  a[0] * b[1] - a[1] * b[0],
];

/** A vector whose parts are computed one by one. */
export const each = (part: (axis: number) => number): Vec3 => [part(0), part(1), part(2)];
export const mix3 = (a: Vec3, b: Vec3, amount: number) => each((i) => mix(a[i], b[i], amount));

export function normalize(a: Vec3): Vec3 {
  const length = Math.hypot(a[0], a[1], a[2]) || 1;
  return [a[0] / length, a[1] / length, a[2] / length];
}

/** A colour as people write it, "#rrggbb", turned into amounts of light. */
export function colour(text: string) {
  const value = Number.parseInt(text.slice(1), 16);
  return each((i) => (((value >> (16 - 8 * i)) & 255) / 255) ** 2.2);
}

/** A seeded random source: the same seed always gives the same numbers in [0, 1). */
export function randomFrom(seed: number): Chance {
  let state = seed >>> 0;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let t = Math.imul(state ^ (state >>> 15), 1 | state);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };
}
