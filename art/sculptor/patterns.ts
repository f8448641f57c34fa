// Surface patterns: the height of fur, scales, stone and so on at a point, 0 in the crevices and 1 on the ridges.

import { chance, clamp, smoothstep } from "./maths";

const SIDE = 32;
const WRAP = SIDE - 1;
const random = chance(7);
const lattice = Float64Array.from({ length: SIDE ** 3 }, () => random());

const at = (x: number, y: number, z: number) => lattice[((x & WRAP) * SIDE + (y & WRAP)) * SIDE + (z & WRAP)];

/** Soft noise from 0 to 1, about one hill a unit. */
export function noise(x: number, y: number, z: number) {
  const cx = Math.floor(x);
  const cy = Math.floor(y);
  const cz = Math.floor(z);
  const fx = x - cx;
  const fy = y - cy;
  const fz = z - cz;
  const u = fx * fx * (3 - 2 * fx);
  const v = fy * fy * (3 - 2 * fy);
  const w = fz * fz * (3 - 2 * fz);
  const near = at(cx, cy, cz) * (1 - u) + at(cx + 1, cy, cz) * u;
  const up = at(cx, cy + 1, cz) * (1 - u) + at(cx + 1, cy + 1, cz) * u;
  const far = at(cx, cy, cz + 1) * (1 - u) + at(cx + 1, cy, cz + 1) * u;
  const farUp = at(cx, cy + 1, cz + 1) * (1 - u) + at(cx + 1, cy + 1, cz + 1) * u;
  return (near * (1 - v) + up * v) * (1 - w) + (far * (1 - v) + farUp * v) * w;
}

/** Noise with finer noise on top. */
export const rough = (x: number, y: number, z: number) =>
  noise(x, y, z) * 0.65 + noise(x * 2.3 + 9, y * 2.3, z * 2.3 + 5) * 0.35;

/** Distances to the nearest and second nearest of scattered seeds: cells with borders. */
function cells(x: number, y: number, z: number) {
  const cx = Math.floor(x);
  const cy = Math.floor(y);
  const cz = Math.floor(z);
  let first = 9;
  let second = 9;
  for (let i = cx - 1; i <= cx + 1; i++) {
    for (let j = cy - 1; j <= cy + 1; j++) {
      for (let k = cz - 1; k <= cz + 1; k++) {
        const dx = i + at(i, j, k) - x;
        const dy = j + at(j + 11, k, i) - y;
        const dz = k + at(k, i + 5, j + 17) - z;
        const away = dx * dx + dy * dy + dz * dz;
        if (away < first) {
          second = first;
          first = away;
        } else if (away < second) second = away;
      }
    }
  }
  return [Math.sqrt(first), Math.sqrt(second)];
}

/** The y axis is the grain: hair, bark and brush marks run along it. */
export const PATTERNS = {
  plain: () => 0.5,
  skin: (x: number, y: number, z: number) => rough(x, y, z),
  fur: (x: number, y: number, z: number) => {
    const bend = noise(x * 0.4, y * 0.4, z * 0.4) * 2;
    // Hair lies backwards and down.
    const [across, along] = [x * 0.5 + y * 0.87, x * 0.87 - y * 0.5];
    return (
      noise(across * 2 + bend, along * 0.3, z * 2 + bend) * 0.55 +
      noise(across * 5 + bend, along * 0.6, z * 5) * 0.45
    );
  },
  scales: (x: number, y: number, z: number) => {
    const [near, next] = cells(x, y * 1.2, z);
    return clamp((next - near) * 1.6) * 0.75 + (1 - near) * 0.25;
  },
  stone: (x: number, y: number, z: number) => {
    const [near, next] = cells(x * 0.6, y * 0.6, z * 0.6);
    return smoothstep(0, 0.09, next - near) * 0.5 + rough(x, y, z) * 0.5;
  },
  bark: (x: number, y: number, z: number) => {
    const ridge = noise(x * 1.5 + noise(x, y * 0.5, z) * 0.8, y * 0.2, z * 1.5);
    return 1 - Math.abs(ridge * 2 - 1) * 0.8 - noise(x * 4, y, z * 4) * 0.2;
  },
  /** flat enough that white stays clean */
  cloth: (x: number, y: number, z: number) =>
    0.3 + noise(x, y * 0.2, z) * 0.28 + noise(x * 6, y * 6, z * 6) * 0.14,
  metal: (x: number, y: number, z: number) => noise(x, y, z) * 0.7 + noise(x * 6, y * 0.7, z * 6) * 0.3,
  feather: (x: number, y: number, z: number) => noise(x * 7, y * 0.7, z * 7) * 0.6 + noise(x, y, z) * 0.4,
  gold: (x: number, y: number, z: number) => noise(x, y, z),
};
