// What mixes the two tones of a material and embosses it. Every pattern answers with a height from 0 (a gap) to 1.
import { clamp, mix, smoothstep } from "../../sculptor/maths";
import { cell, cells, fbm, flatCells, noise } from "./noise";

/** The height at a point of a surface that looks towards n. */
export type Pattern = (x: number, y: number, z: number, nx: number, ny: number, nz: number) => number;

/** The two coordinates on the side that a surface mostly shows: courses of stone then follow every wall. */
const side = { across: 0, up: 0 };
function unfold(x: number, y: number, z: number, nx: number, ny: number, nz: number) {
  const lying = Math.abs(ny) > Math.abs(nx) && Math.abs(ny) > Math.abs(nz);
  side.across = lying || Math.abs(nx) <= Math.abs(nz) ? x : z;
  side.up = lying ? z : y;
}

/** Weathered rock: broad stains, fine grain and cracks. */
export function rock(x: number, y: number, z: number) {
  const body = fbm(x, y, z, 4);
  const crack = cells(x * 0.9 + body, y * 0.9, z * 0.9 + body);
  return clamp(body * 1.5 - 0.28) * (0.55 + 0.45 * smoothstep(0, 0.12, crack));
}

/** Courses of cut stone, for walls too far away for single blocks. */
export function masonry(x: number, y: number, z: number, nx: number, ny: number, nz: number) {
  unfold(x, y, z, nx, ny, nz);
  const row = Math.floor(side.up);
  const along = side.across * 0.55 + (row & 1) * 0.5 + noise(row * 7.1, 3, 5) * 0.4;
  const inRow = side.up - row;
  const inStone = along - Math.floor(along);
  const gap = Math.min(inRow, 1 - inRow, inStone * 1.8, (1 - inStone) * 1.8);
  const own = noise(Math.floor(along) * 3.7 + 0.5, row * 5.3 + 0.5, 9);
  return smoothstep(0, 0.09, gap) * (0.35 + 0.4 * own + 0.35 * fbm(x * 2, y * 2, z * 2, 3));
}

/** Great paving stones, irregular but calm. */
export function paving(x: number, _y: number, z: number) {
  const gap = flatCells(x + noise(x, z, 1) * 0.2, z);
  const own = cell.own;
  return smoothstep(0, 0.07, gap) * (0.45 + 0.25 * own + 0.4 * (fbm(x * 2.2, 0, z * 2.2, 4) - 0.2));
}

/** Square slabs in rows, worn round at their corners. */
export function slabs(x: number, _y: number, z: number) {
  const row = Math.floor(z);
  const along = x * 0.72 + (row & 1) * 0.5 + noise(row * 3.1, 2, 6) * 0.5;
  const inRow = z - row;
  const inSlab = along - Math.floor(along);
  const worn = (noise(x * 3, 1, z * 3) - 0.5) * 0.05;
  const gap = Math.min(inRow, 1 - inRow, inSlab * 1.4, (1 - inSlab) * 1.4) + worn;
  const own = noise(Math.floor(along) * 5.7 + 0.5, 3, row * 4.3 + 0.5);
  return smoothstep(0.01, 0.07, gap) * (0.3 + 0.35 * own + 0.45 * fbm(x * 1.7, 0, z * 1.7, 4));
}

/** Bare ground that stays calm under the fighters: broad stains, and thin cracks only here and there. */
export function ground(x: number, _y: number, z: number) {
  const stain = fbm(x * 0.6, 1, z * 0.6, 4) * 0.78 + fbm(x * 4.2, 2, z * 4.2, 3) * 0.22;
  const border = flatCells(x * 1.1 + stain * 0.7, z * 1.1 + stain * 0.7);
  const torn = smoothstep(0.42, 0.62, noise(x * 0.23, 7, z * 0.23));
  return clamp(stain * 1.5 - 0.25) * (1 - 0.5 * torn * (1 - smoothstep(0.01, 0.07, border)));
}

/** Six-sided pillars of basalt, seen from above and washed smooth. */
export function basalt(x: number, _y: number, z: number) {
  const high = Math.sqrt(3);
  const bend = (noise(x * 0.7, 3, z * 0.7) - 0.5) * 0.5;
  // two lattices of oblongs: the nearer middle is that of the pillar
  const middle = (shift: number) => {
    const column = Math.floor(x + bend + shift) + 0.5 - shift;
    const row = (Math.floor((z + bend) / high + shift) + 0.5 - shift) * high;
    return { column, row, across: Math.abs(x + bend - column), ahead: Math.abs(z + bend - row) };
  };
  const [a, b] = [middle(0), middle(0.5)];
  const pillar = a.across ** 2 + a.ahead ** 2 < b.across ** 2 + b.ahead ** 2 ? a : b;
  const edge = 0.5 - Math.max(pillar.across, pillar.across * 0.5 + pillar.ahead * 0.866);
  const own = noise(pillar.column * 3.7, 5, pillar.row * 4.1);
  return mix(0.35, 1, smoothstep(0, 0.1, edge)) * (0.2 + 0.4 * own + 0.35 * fbm(x * 1.6, 0, z * 1.6, 3));
}

/** Lozenges of two colours, worn by many feet. */
export function lozenges(x: number, _y: number, z: number) {
  const [u, v] = [(x + z) * Math.SQRT1_2, (x - z) * Math.SQRT1_2];
  const [i, j] = [Math.floor(u), Math.floor(v)];
  const gap = Math.min(u - i, i + 1 - u, v - j, j + 1 - v) + (noise(x * 3, 1, z * 3) - 0.5) * 0.04;
  const worn = fbm(x * 0.8, 4, z * 0.8, 4);
  return (
    smoothstep(0.005, 0.05, gap) * mix((i + j) & 1 ? 0.66 : 0.34, 0.5, smoothstep(0.4, 0.65, worn)) +
    (worn - 0.5) * 0.5
  );
}

/** Wet mud with smooth puddles, cracked where it has dried. */
export function mud(x: number, _y: number, z: number) {
  const lumps = fbm(x * 1.3, 2, z * 1.3, 5);
  const puddle = smoothstep(0.54, 0.6, noise(x * 0.45 + lumps * 0.8, 8, z * 0.45));
  const border = flatCells(x * 2.1 + lumps, z * 2.1 + lumps);
  const dry = smoothstep(0.5, 0.32, noise(x * 0.45 + lumps * 0.8, 8, z * 0.45));
  return mix(
    clamp(lumps * 1.6 - 0.3) * (1 - 0.55 * dry * smoothstep(0.08, 0.01, border)),
    0.14,
    puddle * 0.85,
  );
}

/** Lava that ran in ropes before it went cold. */
export function ropes(x: number, _y: number, z: number) {
  const flow = fbm(x * 0.35, 1, z * 0.35, 3) * 7;
  const rope = Math.abs(Math.sin(z * 1.1 + x * 0.25 + flow * 1.7));
  const burst = smoothstep(0.05, 0, flatCells(x * 0.55 + flow * 0.1, z * 0.55));
  return clamp(0.2 + 0.34 * Math.sqrt(rope) + 0.5 * (fbm(x * 2.4, 3, z * 2.4, 4) - 0.35)) * (1 - 0.7 * burst);
}

export const soil = (x: number, y: number, z: number) => fbm(x, y * 0.5, z, 5);

/** Light and dark tufts, for masses of leaves too far or too deep to be painted one by one. */
export const foliage = (x: number, y: number, z: number) =>
  clamp((noise(x * 3.1, y * 3.1, z * 3.1) * 0.6 + noise(x * 7, y * 7, z * 7) * 0.4 - 0.25) * 2);

export function bark(x: number, y: number, z: number) {
  const twist = fbm(x * 0.7, y * 0.16, z * 0.7, 3) * 3;
  return clamp(0.15 + 2.1 * Math.abs(noise(x * 2.2 + twist, y * 0.35, z * 2.2 + twist) - 0.45));
}

export function plank(x: number, y: number, z: number, nx: number, ny: number, nz: number) {
  unfold(x, y, z, nx, ny, nz);
  const board = Math.floor(side.across);
  const edge = Math.min(side.across - board, board + 1 - side.across);
  const grain = noise(side.across * 6, side.up * 0.5 + board * 9, board * 3.3);
  return smoothstep(0, 0.08, edge) * (0.4 + 0.35 * grain + 0.25 * noise(board * 5.5, 1, 2));
}

export function marble(x: number, y: number, z: number) {
  const warp = fbm(x, y, z, 4) * 3;
  const vein = Math.abs(noise(x * 0.8 + warp, y * 0.8, z * 0.8 + warp) - 0.5);
  return smoothstep(0, 0.05, vein) * 0.4 + 0.6 * fbm(x * 0.7, y * 0.7, z * 0.7, 3);
}

/** A dark crust whose cracks are the low parts; with `glowInGaps` they shine. */
export function crust(x: number, y: number, z: number) {
  const bend = fbm(x, y, z, 3) * 0.8;
  return smoothstep(0.015, 0.16, cells(x + bend, y, z + bend)) * (0.6 + 0.4 * fbm(x * 3, y * 3, z * 3, 3));
}

export function flesh(x: number, y: number, z: number) {
  const fold = Math.abs(noise(x + fbm(x, y, z, 2) * 2, y * 1.4, z) - 0.5) * 2;
  return 0.2 + 0.8 * Math.sqrt(fold);
}

/** A heap of coins, or the scales of a great snake. */
export function coins(x: number, y: number, z: number) {
  const gap = cells(x, y * 1.6, z);
  return smoothstep(0, 0.2, gap) * (0.35 + 0.65 * cell.own);
}

export const weave = (x: number, y: number, z: number) => 0.5 + 0.5 * fbm(x, y * 0.25, z, 3);
