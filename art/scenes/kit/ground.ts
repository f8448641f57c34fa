// The ground and what covers it: land, grass, crags.

import { chance, clamp, mix, unit, type Vector } from "../../sculptor/maths";
import type { Material } from "../engine/materials";
import type { Mesh } from "../engine/mesh";
import { fbm, noise } from "../engine/noise";

/** The height of the ground at a place. */
export type Ground = (x: number, z: number) => number;
const level: Ground = () => 0;

interface LandOptions {
  near?: number;
  far?: number;
  width?: number;
  rows?: number;
  columns?: number;
  ground?: Ground;
}

/** The ground from before the viewer's feet to the distance, finer near the viewer. */
export function land(
  mesh: Mesh,
  material: Material,
  { near = 4, far = 400, width = 1.2, rows = 140, columns = 90, ground = level }: LandOptions,
) {
  mesh.paint(material);
  mesh.sheet(columns, rows, (u: number, v: number) => {
    const z = near * (far / near) ** v;
    const x = (u - 0.5) * (z * width + 8);
    return [x, ground(x, z), z];
  });
}

/**
 * Blades of grass, strewn as the eye sees them: as many in each finger's breadth of the picture near and far.
 * `where` says how high they grow at a place (0: none).
 */
export function grass(
  mesh: Mesh,
  blade: Material,
  {
    near,
    far,
    count,
    seed = 1,
    where,
    ground = () => 0,
    spread = 0.3,
    thick = 1,
  }: {
    near: number;
    far: number;
    count: number;
    seed?: number;
    where: (x: number, z: number) => number;
    ground?: (x: number, z: number) => number;
    spread?: number;
    thick?: number;
  },
) {
  const random = chance(seed * 977);
  for (let i = 0; i < count; i++) {
    const z = 1 / mix(1 / near, 1 / far, random());
    const x = (random() - 0.5) * 2 * (z * spread + 0.5);
    const high = where(x, z) * (0.55 + random() * 0.8);
    if (high < 0.03) continue;
    const y = ground(x, z) - 0.02;
    const wide = thick * (0.012 + z * 0.0011) * (0.7 + random() * 0.8);
    const wind = (noise(x * 0.15, z * 0.15, seed) - 0.4) * 1.3 + (random() - 0.5) * 0.9;
    const normal = unit([(random() - 0.5) * 0.6, 1, (random() - 0.5) * 0.6 - 0.2]);
    const tint = clamp(0.1 + 0.65 * noise(x * 0.3, z * 0.3, 7) + random() * 0.35);
    mesh.paint(blade, tint);
    const middle: Vector = [x + wind * high * 0.2, y + high * 0.6, z];
    const tip: Vector = [x + wind * high * 0.62, y + high, z];
    mesh.open = 0.62;
    mesh.quad(
      [x - wide, y, z],
      [x + wide, y, z],
      [middle[0] + wide * 0.8, middle[1], z],
      [middle[0] - wide * 0.8, middle[1], z],
      [normal, normal, normal, normal],
    );
    mesh.open = 1;
    mesh.triangle(
      [middle[0] - wide * 0.8, middle[1], z],
      [middle[0] + wide * 0.8, middle[1], z],
      tip,
      normal,
      normal,
      normal,
    );
  }
}

/** A crag: a tall, split rock with ledges; `sharp` above 1 makes it a needle, below 1 a blunt tower. */
export function crag(
  mesh: Mesh,
  stone: Material,
  {
    at,
    height = 12,
    width = 5,
    seed = 1,
    sharp = 1,
    lean = 0,
    detail = 26,
    ledges = 5,
    flat = 0.7,
  }: {
    at: Vector;
    height?: number;
    width?: number;
    seed?: number;
    sharp?: number;
    lean?: number;
    detail?: number;
    ledges?: number;
    flat?: number;
  },
) {
  const tall = height / width;
  return mesh
    .paint(stone, 0.5)
    .sheet(Math.round(detail * 2), Math.round(detail * 1.6), (u: number, v: number) => {
      const angle = (1 - u) * Math.PI * 2;
      const [c, s] = [Math.cos(angle), Math.sin(angle)];
      const split = fbm(c * 1.6 + seed * 9, v * 1.4, s * 1.6 + seed, 3);
      const ledge = Math.floor(v * ledges + split * 2.4) / ledges;
      const body = clamp(1 - mix(v, ledge, 0.62)) ** sharp * 0.92 + 0.02;
      // upright clefts, and the broken edges of the layers
      const cleft = Math.abs(noise(c * 3.2 + seed * 4, v * tall * 0.5, s * 3.2) - 0.5) * 2;
      const layer = noise(c * 1.3, v * height * 0.55 + split * 3, s * 1.3 + seed);
      const rough = (cleft - 0.45) * 0.34 + (layer - 0.5) * 0.3;
      const r = (width / 2) * body * (0.45 + 1.15 * split) * (1 + rough) * (v > 0.995 ? 0.1 : 1);
      const y = at[1] + height * (v + (split - 0.5) * 0.12 * v);
      return [at[0] + c * r + lean * v * v * height, y, at[2] + s * r * flat];
    });
}
