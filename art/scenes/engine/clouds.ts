// Clouds with body: the eye's ray is followed through a layer of air, and from every step the light's way to it is felt
// out. They are painted small, since the brush gives them their edges later.

import { clamp, light as lightOfHex, mix, smoothstep, unit, type Vector } from "../../sculptor/maths";
import type { Frame } from "./cameras";
import { within } from "./maths";
import { cell, cells, fbm, noise } from "./noise";

const SMALLER = 3;

export interface Clouds {
  /** their two tones */
  light: string;
  dark: string;
  /** 0 (none) to 1 */
  cover?: number;
  seed?: number;
  /** kilometres */
  base?: number;
  top?: number;
  near?: number;
  far?: number;
  /** how small they are */
  grain?: number;
  /** how round their heads are */
  puff?: number;
  /** how dark they are inside */
  depth?: number;
  /** the way to the light; without it, the way to the orb */
  from?: Vector;
}

/** Gives what lays the clouds over the colour of a point of the sky. The sun or moon brightens what is near it. */
export function cloudLayer(
  clouds: Clouds,
  orb: { x: number; y: number; haloPower: number } | undefined,
  { width, height, horizon, lens }: Frame,
) {
  const {
    base = 0.7,
    top = 5.5,
    near = 5,
    far = 26,
    grain = 0.34,
    cover = 0.5,
    seed = 1,
    puff = 0.6,
    depth = 1.5,
  } = clouds;
  const w = Math.ceil(width / SMALLER);
  const h = Math.ceil((horizon * height) / SMALLER);
  const shape = width / height;
  const sun = unit(
    clouds.from ?? [((orb?.x ?? 0.5) - 0.5) * shape * 2, (horizon - (orb?.y ?? 0)) * 2 + 0.3, 1.2],
  );

  /** How much cloud is at a point. The rough answer is quick and never smaller than the fine one. */
  const body = (x: number, y: number, z: number, fine: boolean) => {
    const level = (y - base) / (top - base);
    if (level < 0 || level > 1) return 0;
    const mass =
      fbm(x * grain + seed * 7.7, y * grain + seed, z * grain + 3, 3) - (0.78 - cover * 0.5) - level * 0.2;
    if (mass < -0.14) return 0;
    if (!fine) return clamp(mass * 9 + 0.9);
    const heads = roundNoise(x * grain * 4.2, y * grain * 4.2, z * grain * 4.2 + seed);
    return clamp((mass + (0.56 - heads) * 0.4 * puff) * 9) * smoothstep(0, 0.1, level);
  };

  const steps = 26;
  const parts = 3;
  let layer = new Float32Array(w * h * 3);
  for (let row = 0; row < h; row++) {
    const dy = (horizon - ((row + 0.5) * SMALLER) / height) / lens;
    const start = Math.max(near, base / Math.max(dy, 0.004));
    const end = Math.min(top / Math.max(dy, 0.004), far);
    if (start >= end) continue;
    const step = (end - start) / steps;
    for (let column = 0; column < w; column++) {
      const dx = (((column + 0.5) / w - 0.5) * shape) / lens;
      const shake = noise(column * 7.31 + 0.5, row * 5.77 + 0.5, column * 0.37) * 0.9;
      let clear = 1;
      let bright = 0;
      for (let i = 0; i < steps && clear > 0.03; i++) {
        const first = start + (i + shake) * step;
        if (!body(dx * first, dy * first, first, false)) continue;
        // something is near: look closely
        for (let part = 0; part < parts; part++) {
          const z = first + (part / parts) * step;
          const here = body(dx * z, dy * z, z, true);
          if (here < 0.01) continue;
          const inTheWay =
            body(dx * z + sun[0] * 0.13, dy * z + sun[1] * 0.13, z + sun[2] * 0.13, true) +
            body(dx * z + sun[0] * 0.5, dy * z + sun[1] * 0.5, z + sun[2] * 0.5, false) * 1.3;
          const taken = 1 - Math.exp((-here * step * 9) / parts);
          const fade = smoothstep(far, far * 0.6, z);
          bright += clear * taken * Math.exp(-inTheWay * depth) * fade;
          clear *= 1 - taken * fade;
        }
      }
      layer[(row * w + column) * 3] = 1 - clear;
      layer[(row * w + column) * 3 + 1] = bright;
    }
  }
  for (let pass = 0; pass < 3; pass++) layer = softenOnce(layer, w, h);

  const light = lightOfHex(clouds.light);
  const dark = lightOfHex(clouds.dark);
  return (here: Vector, across: number, down: number) => {
    const column = within(across * w - 0.5, 0, w - 1.01);
    const row = within((down * height) / SMALLER - 0.5, 0, h);
    if (row >= h - 1) return;
    const at = (Math.floor(row) * w + Math.floor(column)) * 3;
    const read = (k: number) => {
      const upper = mix(layer[at + k], layer[at + 3 + k], column % 1);
      return mix(upper, mix(layer[at + w * 3 + k], layer[at + w * 3 + 3 + k], column % 1), row % 1);
    };
    const [mass, lit] = [read(0), read(1)];
    const halo = orb ? Math.exp(-Math.hypot((across - orb.x) * shape, down - orb.y) * 5) * orb.haloPower : 0;
    for (let c = 0; c < 3; c++) {
      here[c] = here[c] * (1 - mass) + dark[c] * (mass - lit) + light[c] * lit * (1 + halo * 1.5);
    }
  };
}

/** Noise made of balls that touch: the heads of heaped clouds. */
function roundNoise(x: number, y: number, z: number) {
  cells(x, y, z);
  const heads = cell.centre;
  cells(x * 2.6 + 5, y * 2.6, z * 2.6);
  return heads * 0.6 + cell.centre * 0.32 + noise(x * 6, y * 6, z * 6) * 0.12;
}

function softenOnce(values: Float32Array, width: number, height: number) {
  const out = new Float32Array(values.length);
  for (let row = 0; row < height; row++) {
    for (let column = 0; column < width; column++) {
      const at = (row * width + column) * 3;
      const left = column ? -3 : 0;
      const right = column < width - 1 ? 3 : 0;
      const up = row ? -width * 3 : 0;
      const down = row < height - 1 ? width * 3 : 0;
      for (let i = at; i < at + 3; i++) {
        out[i] =
          values[i] * 0.4 + (values[i + left] + values[i + right] + values[i + up] + values[i + down]) * 0.15;
      }
    }
  }
  return out;
}
