// Noise for everything that must not look drawn with a ruler. Values lie between 0 and 1.
import { chance } from "../../sculptor/maths";

const SIDE = 64;
const MASK = SIDE - 1;
const lattice = new Float32Array(SIDE ** 3);
const random = chance(7);
for (let i = 0; i < lattice.length; i++) lattice[i] = random();

/** Smooth noise in space. The lattice repeats every 64 units, far beyond what a picture shows. */
export function noise(x: number, y: number, z: number) {
  const fx = Math.floor(x);
  const fy = Math.floor(y);
  const fz = Math.floor(z);
  let u = x - fx;
  let v = y - fy;
  let w = z - fz;
  u = u * u * (3 - 2 * u);
  v = v * v * (3 - 2 * v);
  w = w * w * (3 - 2 * w);
  const x0 = fx & MASK;
  const x1 = (fx + 1) & MASK;
  const y0 = (fy & MASK) << 6;
  const y1 = ((fy + 1) & MASK) << 6;
  const z0 = (fz & MASK) << 12;
  const z1 = ((fz + 1) & MASK) << 12;
  const a = lattice[x0 + y0 + z0] * (1 - u) + lattice[x1 + y0 + z0] * u;
  const b = lattice[x0 + y1 + z0] * (1 - u) + lattice[x1 + y1 + z0] * u;
  const c = lattice[x0 + y0 + z1] * (1 - u) + lattice[x1 + y0 + z1] * u;
  const d = lattice[x0 + y1 + z1] * (1 - u) + lattice[x1 + y1 + z1] * u;
  const near = a + (b - a) * v;
  const far = c + (d - c) * v;
  return near + (far - near) * w;
}

/** Several layers of noise, each finer and weaker than the one before. */
export function fbm(x: number, y: number, z: number, octaves = 4) {
  let sum = 0;
  let weight = 0.5;
  let total = 0;
  for (let i = 0; i < octaves; i++) {
    sum += noise(x, y, z) * weight;
    total += weight;
    weight *= 0.5;
    // each layer is turned a little, so that the grid never shows
    const nextX = x * 1.62 + z * 1.21 + 11.3;
    z = z * 1.62 - x * 1.21 + 3.7;
    x = nextX;
    y = y * 2.03 + 5.1;
  }
  return sum / total;
}

/** What the last call of `cells` found: gaps to the border and the centre, and a number of the cell's own. */
export const cell = { border: 0, centre: 0, own: 0 };

/** Cracked ground, scales, cobbles: space cut into irregular cells. Returns the gap to the nearest border. */
export function cells(x: number, y: number, z: number) {
  const fx = Math.floor(x);
  const fy = Math.floor(y);
  const fz = Math.floor(z);
  let nearest = 9;
  let second = 9;
  let own = 0;
  for (let k = -1; k < 2; k++) {
    for (let j = -1; j < 2; j++) {
      for (let i = -1; i < 2; i++) {
        const at = ((fx + i) & MASK) + (((fy + j) & MASK) << 6) + (((fz + k) & MASK) << 12);
        const h = lattice[at];
        const dx = fx + i + h - x;
        const dy = fy + j + ((h * 57.31) % 1) - y;
        const dz = fz + k + ((h * 913.7) % 1) - z;
        const distance = dx * dx + dy * dy + dz * dz;
        if (distance < nearest) {
          second = nearest;
          nearest = distance;
          own = h;
        } else if (distance < second) second = distance;
      }
    }
  }
  cell.centre = Math.sqrt(nearest);
  cell.border = Math.sqrt(second) - cell.centre;
  cell.own = own;
  return cell.border;
}

/** The same on a plane, five times quicker. */
export function flatCells(x: number, y: number) {
  const fx = Math.floor(x);
  const fy = Math.floor(y);
  let nearest = 9;
  let second = 9;
  let own = 0;
  for (let j = -1; j < 2; j++) {
    for (let i = -1; i < 2; i++) {
      const h = lattice[((fx + i) & MASK) + (((fy + j) & MASK) << 6)];
      const dx = fx + i + h - x;
      const dy = fy + j + ((h * 57.31) % 1) - y;
      const distance = dx * dx + dy * dy;
      if (distance < nearest) {
        second = nearest;
        nearest = distance;
        own = h;
      } else if (distance < second) second = distance;
    }
  }
  cell.centre = Math.sqrt(nearest);
  cell.border = Math.sqrt(second) - cell.centre;
  cell.own = own;
  return cell.border;
}
