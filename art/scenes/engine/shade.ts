// Turns a seen triangle into light: a key light with soft shadows, the light of the sky, lamps, rims and highlights.

import { clamp, light as lightOfHex, mix, smoothstep, times, unit, type Vector } from "../../sculptor/maths";
import type { Camera } from "./cameras";
import { type Material, materials } from "./materials";
import { within } from "./maths";
import { noise } from "./noise";
import type { Lit } from "./shadows";
import type { Triangles } from "./triangles";

interface Light {
  colour: string;
  power: number;
}

/** A painter's trick: the key light falls in a pool on the stage, and clouds dim the rest. */
interface Pool {
  /** x and z of its middle */
  at: [number, number];
  reach: [number, number];
  dark?: number;
  patches?: number;
}

export interface Lights {
  key: Light & { towards: Vector; pool?: Pool };
  /** the light from above and from below */
  sky: Light;
  ground: Light;
  lamps?: (Light & { at: Vector; reach: number })[];
  /** a light that only draws rims */
  back?: Light & { towards: Vector };
  rim?: number;
  /** metres over which a shadow's edge fades */
  softness?: number;
  /** metres off the surface where shadows are felt out */
  step?: number;
}

const lightOf = ({ colour: text, power }: Light) => times(lightOfHex(text), power);

/** Gives what writes the light of a seen point into `out` and returns the distance to the eye. */
export function makeShader({
  mesh,
  camera,
  lit,
  key,
  sky,
  ground,
  lamps = [],
  back,
  rim = 0.35,
  softness = 0.25,
  step = 0.05,
}: Lights & { mesh: Triangles; camera: Camera; lit: Lit }) {
  const light = unit(key.towards);
  const keyLight = lightOf(key);
  const above = lightOf(sky);
  const below = lightOf(ground);
  const behind = back && { towards: unit(back.towards), light: lightOf(back) };
  const lampList = lamps.map((lamp) => ({ ...lamp, light: lightOf(lamp) }));
  const { points, normals } = mesh;
  // the point that is being painted; kept here, since millions of them follow each other
  const p: Vector = [0, 0, 0];
  const toEye: Vector = [0, 0, 0];
  const normal: Vector = [0, 0, 0];
  const fromLamps: Vector = [0, 0, 0];

  /** Finds the point and its smooth normal, turned to the side that we see. Returns the distance to the eye. */
  function locate(triangle: number, column: number, row: number, near: number, thin: number) {
    camera.unproject(column, row, near, p);
    const distance = camera.towards(p[0], p[1], p[2], toEye);
    const i = triangle * 9;
    const ux = points[i + 3] - points[i];
    const uy = points[i + 4] - points[i + 1];
    const uz = points[i + 5] - points[i + 2];
    const vx = points[i + 6] - points[i];
    const vy = points[i + 7] - points[i + 1];
    const vz = points[i + 8] - points[i + 2];
    const wx = p[0] - points[i];
    const wy = p[1] - points[i + 1];
    const wz = p[2] - points[i + 2];
    const uu = ux * ux + uy * uy + uz * uz;
    const vv = vx * vx + vy * vy + vz * vz;
    const uv = ux * vx + uy * vy + uz * vz;
    const wu = wx * ux + wy * uy + wz * uz;
    const wv = wx * vx + wy * vy + wz * vz;
    const area = uu * vv - uv * uv || 1e-12;
    // the shares of the three corners in this point
    const b = clamp((vv * wu - uv * wv) / area);
    const c = within((uu * wv - uv * wu) / area, 0, 1 - b);
    const a = 1 - b - c;
    for (let k = 0; k < 3; k++)
      normal[k] = a * normals[i + k] + b * normals[i + 3 + k] + c * normals[i + 6 + k];
    if (!thin) {
      const fx = uy * vz - uz * vy;
      const fy = uz * vx - ux * vz;
      const fz = ux * vy - uy * vx;
      const seenSide = fx * toEye[0] + fy * toEye[1] + fz * toEye[2];
      if ((normal[0] * fx + normal[1] * fy + normal[2] * fz) * seenSide < 0) {
        for (let k = 0; k < 3; k++) normal[k] *= -1;
      }
    }
    toUnit(normal);
    return distance;
  }

  /** Reads the material's pattern and bends the normal over its ups and downs. */
  function emboss(made: Material, near: number) {
    const { pattern, size } = made;
    if (!pattern) return 0.5;
    const x = p[0] * size + made.shift;
    const y = p[1] * size;
    const z = p[2] * size + made.shift * 0.7;
    const [nx, ny, nz] = normal;
    const height = pattern(x, y, z, nx, ny, nz);
    // far away the pattern is finer than the picture: let its relief fade
    const relief = made.relief * smoothstep(0.6, 3, camera.metre(near) / size);
    if (relief > 0) {
      const reach = 0.06;
      const carve = relief / reach / 4;
      normal[0] -= (pattern(x + reach, y, z, nx, ny, nz) - height) * carve;
      normal[1] -= (pattern(x, y + reach, z, nx, ny, nz) - height) * carve;
      normal[2] -= (pattern(x, y, z + reach, nx, ny, nz) - height) * carve;
      toUnit(normal);
    }
    return height;
  }

  function gatherLamps() {
    fromLamps.fill(0);
    for (const lamp of lampList) {
      const x = lamp.at[0] - p[0];
      const y = lamp.at[1] - p[1];
      const z = lamp.at[2] - p[2];
      const far = x * x + y * y + z * z;
      const facing = clamp((normal[0] * x + normal[1] * y + normal[2] * z) / Math.sqrt(far));
      const share = (facing * 0.85 + 0.15) / (1 + far / (lamp.reach * lamp.reach));
      for (let c = 0; c < 3; c++) fromLamps[c] += lamp.light[c] * share;
    }
  }

  /**
   * Writes the light that comes from a point into `out`: red, green and blue, and after them the part that is the
   * thing's own glow. Returns the distance to the eye.
   */
  return function shade(
    triangle: number,
    column: number,
    row: number,
    near: number,
    hollow: number,
    out: Float32Array,
  ) {
    const made = materials[mesh.materials[triangle]];
    const distance = locate(triangle, column, row, near, made.thin);
    const height = emboss(made, near);
    const [nx, ny, nz] = normal;
    const open = mesh.openness[triangle] * hollow;
    const up = ny * 0.5 + 0.5;
    const facing = nx * light[0] + ny * light[1] + nz * light[2];
    const towardsEye = clamp(nx * toEye[0] + ny * toEye[1] + nz * toEye[2]);

    let sun = 0;
    if (facing > -0.2 || made.thin) {
      const edge = { blur: softness, turn: scatter(column, row), lift: step * 2.4 };
      sun = lit(p[0] + nx * step, p[1] + ny * step, p[2] + nz * step, edge);
      if (key.pool) sun *= poolOfLight(key.pool, p[0], p[2]);
    }
    const direct = (Math.max(0, facing) + made.thin * (0.5 + 0.5 * Math.max(0, -facing))) * sun;
    const shine = made.shine ? highlight(normal, light, toEye) ** made.gloss * made.shine * sun : 0;
    const sheen = made.metal ? metalSheen(2 * towardsEye * ny - toEye[1]) * made.metal * open : 0;
    const outline = (1 - towardsEye) ** 3 * rim * (0.3 + 0.7 * up) * open;
    let backlit = 0;
    if (behind) {
      const around = nx * behind.towards[0] + ny * behind.towards[1] + nz * behind.towards[2];
      backlit = Math.max(0, around) * (1 - towardsEye) ** 1.5 * (0.3 + 0.7 * hollow);
    }
    gatherLamps();

    const tint = clamp(height + (mesh.tints[triangle] - 0.5) * 2 * made.varied);
    const cover = made.top ? smoothstep(made.topFrom, made.topFrom + 0.35, ny + (height - 0.5) * 0.5) : 0;
    const glow = made.glow * (made.glowInGaps ? (1 - height) ** 3 : 1);
    for (let c = 0; c < 3; c++) {
      let base = mix(made.dark[c], made.light[c], tint);
      if (made.top) base = mix(base, made.top[c] * (0.6 + 0.8 * tint), cover);
      const lamp = fromLamps[c] * (0.3 + 0.7 * hollow);
      const received = keyLight[c] * direct + mix(below[c], above[c], up) * open + lamp;
      let value = base * received * (1 - made.metal * 0.5) + keyLight[c] * shine + above[c] * outline;
      if (sheen) value += base * sheen * (above[c] * 1.4 + keyLight[c] * (0.12 + 0.4 * sun) + lamp * 0.5);
      if (behind) value += behind.light[c] * backlit * (0.15 + base);
      out[3 + c] = made.light[c] * glow;
      out[c] = value + out[3 + c];
    }
    return distance;
  };
}

function toUnit(v: Vector) {
  const scale = 1 / Math.sqrt(v[0] * v[0] + v[1] * v[1] + v[2] * v[2] || 1);
  v[0] *= scale;
  v[1] *= scale;
  v[2] *= scale;
}

/** A number that differs from one element of the picture to the next, without clumps. */
const scatter = (column: number, row: number) =>
  (52.9829189 * ((0.06711056 * column + 0.00583715 * row) % 1)) % 1;

/** How exactly a surface would throw the light into the eye. */
function highlight(normal: Vector, light: Vector, toEye: Vector) {
  const x = light[0] + toEye[0];
  const y = light[1] + toEye[1];
  const z = light[2] + toEye[2];
  return clamp((normal[0] * x + normal[1] * y + normal[2] * z) / Math.sqrt(x * x + y * y + z * z));
}

/** Metal shows the bright sky and the dark ground around it, drawn out into bands. */
const metalSheen = (reflected: number) =>
  0.25 + 0.9 * smoothstep(-0.2, 0.5, reflected) + 1.3 * smoothstep(0.3, 0, Math.abs(reflected - 0.35));

function poolOfLight({ at, reach, dark = 0.35, patches = 0.35 }: Pool, x: number, z: number) {
  const away = Math.hypot((x - at[0]) / reach[0], (z - at[1]) / reach[1]);
  const drift = (noise(x * 0.09, z * 0.06, 5) - 0.5) * 2 * patches;
  return mix(1, dark, smoothstep(0.5, 1.5, away + drift));
}
