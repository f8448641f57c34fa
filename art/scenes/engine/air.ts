// The air between the viewer and the things: haze that grows with distance, mist on the ground, and shafts of light.

import { light as lightOfHex, mix } from "../../sculptor/maths";
import { soften } from "./blur";
import type { Frame } from "./cameras";
import { within } from "./maths";
import { noise } from "./noise";
import type { Lit } from "./shadows";

export interface Air {
  /** haze per metre beyond `start` */
  thickness: number;
  start?: number;
  /** Far things take the colour of the sky behind them, mixed with this tint of the scene's own. */
  tint: string;
  tintShare?: number;
  /** mist on the ground, from the level lowFrom up to lowHeight metres above it */
  low?: number;
  lowHeight?: number;
  lowFrom?: number;
}

export interface Shafts {
  power: number;
  reach?: number;
  colour: string;
}

/** Lays the air over the light of a point; a light is followed by the part that glows. */
export type Haze = (light: Float32Array, column: number, row: number, distance: number) => void;

export function makeAir(air: Air, frame: Frame, skyLight: Float32Array): Haze {
  const { width, height, horizon, lens, eye } = frame;
  const { thickness, start = 12, tint, tintShare = 0.4, low = 0, lowHeight = 2, lowFrom = 0 } = air;
  const tone = lightOfHex(tint);
  const behind = skyNearHorizon(skyLight, { width, height, horizon });
  return (one, column, row, distance) => {
    const level = ((horizon * height - row) / (height * lens)) * distance + eye;
    const drift = 0.55 + 0.9 * noise(column * 0.012 + distance * 0.05, row * 0.02, 4);
    const mist = low * Math.exp(-Math.max(0, level - lowFrom) / lowHeight) * drift;
    const amount = 1 - Math.exp(-Math.max(0, distance - start) * (thickness + mist));
    for (let c = 0; c < 3; c++) {
      one[c] = mix(one[c], mix(behind[column * 3 + c], tone[c], tintShare), amount);
      one[3 + c] *= 1 - amount;
    }
  };
}

/** The mean colour of the sky just above the horizon, for every column, changing slowly across the picture. */
function skyNearHorizon(skyLight: Float32Array, { width, height, horizon }: Omit<Frame, "lens" | "eye">) {
  const first = Math.floor((horizon - 0.1) * height);
  const last = Math.floor(horizon * height);
  const band = new Float32Array(width * 3);
  for (let row = first; row < last; row++) {
    for (let i = 0; i < width * 3; i++) band[i] += skyLight[row * width * 3 + i] / (last - first);
  }
  const out = new Float32Array(width * 3);
  const reach = Math.round(width * 0.14);
  for (let column = 0; column < width; column++) {
    const left = Math.max(0, column - reach);
    const right = Math.min(width - 1, column + reach);
    for (let from = left; from <= right; from++) {
      for (let c = 0; c < 3; c++) out[column * 3 + c] += band[from * 3 + c] / (right - left + 1);
    }
  }
  return out;
}

/** The air shines where the key light reaches it. Felt out on a coarse grid and softened. */
export function addShafts(
  { light, far }: { light: Float32Array; far: Float32Array },
  frame: Frame,
  lit: Lit,
  { power, reach = 60, colour: text }: Shafts,
) {
  const { width, height, horizon, lens, eye } = frame;
  const coarse = 4;
  const w = Math.ceil(width / coarse);
  const h = Math.ceil(height / coarse);
  const steps = 28;
  let beams = new Float32Array(w * h);
  for (let row = 0; row < h; row++) {
    for (let column = 0; column < w; column++) {
      const x = Math.min(width - 1, column * coarse + 2);
      const y = Math.min(height - 1, row * coarse + 2);
      const end = Math.min(far[y * width + x], reach);
      const dx = (x - width / 2) / (height * lens);
      const dy = (horizon * height - y) / (height * lens);
      const shake = ((column * 7 + row * 11) % 16) / 16;
      let sum = 0;
      for (let i = 0; i < steps; i++) {
        const z = ((i + shake) / steps) * end;
        sum += lit(dx * z, eye + dy * z, z, { blur: 0.15, taps: 1 });
      }
      beams[row * w + column] = (sum / steps) * (end / reach);
    }
  }
  beams = soften(soften(beams, w, h), w, h);
  const tone = lightOfHex(text);
  for (let row = 0; row < height; row++) {
    for (let column = 0; column < width; column++) {
      const x = within(column / coarse - 0.5, 0, w - 1.01);
      const y = within(row / coarse - 0.5, 0, h - 1.01);
      const at = Math.floor(y) * w + Math.floor(x);
      const upper = mix(beams[at], beams[at + 1], x % 1);
      const amount = mix(upper, mix(beams[at + w], beams[at + w + 1], x % 1), y % 1) * power;
      for (let c = 0; c < 3; c++) light[(row * width + column) * 3 + c] += tone[c] * amount;
    }
  }
}
