// The last steps of every painting: bloom, tone, the brush, colour grading, a darker rim and a little grain.

import { clamp, mix, smoothstep } from "../../sculptor/maths";
import { blur } from "./blur";
import { paintWithBrush } from "./brush";
import { within } from "./maths";
import { noise } from "./noise";
import type { Rendering } from "./rendering";

export interface Grade {
  exposure?: number;
  bloom?: number;
  contrast?: number;
  saturation?: number;
  grain?: number;
  /** radius of the strokes; 0 for none */
  brush?: number;
  /** how dark the picture's border gets */
  rim?: number;
  /** where the picture is brightest, as shares of its width and height */
  rimCentre?: [number, number];
}

/** Gives red, green and blue of every element. */
export function finish({ width, height, light, glow }: Rendering, grade: Grade = {}) {
  const { exposure = 1, bloom = 0.5, brush = 4, contrast = 1.05, saturation = 1.05, grain = 0.012 } = grade;
  const { rim = 0.45, rimCentre = [0.5, 0.55] } = grade;
  let picture: Float32Array = new Float32Array(light.length);
  const shine = spreadGlow(light, glow, width, height);
  for (let row = 0; row < height; row++) {
    for (let column = 0; column < width; column++) {
      const away = Math.hypot((column / width - rimCentre[0]) * 1.15, row / height - rimCentre[1]);
      const amount = exposure * (1 - rim * smoothstep(0.28, 0.85, away));
      for (let i = (row * width + column) * 3, end = i + 3; i < end; i++) {
        picture[i] = tone((light[i] + shine[i] * bloom) * amount);
      }
    }
  }
  if (brush) picture = paintWithBrush(picture, width, height, brush);

  const out = new Uint8Array(width * height * 3);
  for (let row = 0; row < height; row++) {
    for (let column = 0; column < width; column++) {
      const at = (row * width + column) * 3;
      const [red, green, blue] = [picture[at], picture[at + 1], picture[at + 2]];
      const bright = red * 0.3 + green * 0.59 + blue * 0.11;
      // no colour may scream: the purest are drawn towards grey
      const top = Math.max(red, green, blue);
      const pure = top ? 1 - Math.min(red, green, blue) / top : 0;
      const keep = saturation * (1 - 0.3 * smoothstep(0.55, 1, pure));
      const speck = (noise(column * 0.9, row * 0.9, 3) - 0.5) * grain * 2;
      for (let c = 0; c < 3; c++) {
        const value = (mix(bright, picture[at + c], keep) - 0.42) * contrast + 0.42;
        out[at + c] = Math.round(255 * clamp(value + speck));
      }
    }
  }
  return out;
}

/** Light to picture values: dark parts keep their colour, bright parts run out softly, like paint. */
function tone(value: number) {
  const v = Math.max(0, value);
  return clamp((v * (2.51 * v + 0.03)) / (v * (2.43 * v + 0.59) + 0.14)) ** (1 / 2.2);
}

/** What is very bright shines over its neighbours. */
function spreadGlow(light: Float32Array, glow: Float32Array, width: number, height: number) {
  const smaller = 4;
  const w = Math.floor(width / smaller);
  const h = Math.floor(height / smaller);
  const small = new Float32Array(w * h * 3);
  for (let row = 0; row < h; row++) {
    for (let column = 0; column < w; column++) {
      for (let c = 0; c < 3; c++) {
        let sum = 0;
        for (let k = 0; k < 16; k++) {
          const i = ((row * smaller + (k >> 2)) * width + column * smaller + (k & 3)) * 3 + c;
          sum += Math.max(0, Math.min(light[i], 6) - 0.9) * 0.6 + Math.min(glow[i], 6);
        }
        small[(row * w + column) * 3 + c] = sum / 16;
      }
    }
  }
  const narrow = blur(small, w, h, 3);
  const wide = blur(narrow, w, h, 12);
  const both = narrow.map((value, i) => value * 0.7 + wide[i] * 0.9);
  const out = new Float32Array(width * height * 3);
  for (let row = 0; row < height; row++) {
    for (let column = 0; column < width; column++) {
      const x = within((column - 1.5) / smaller, 0, w - 1.01);
      const y = within((row - 1.5) / smaller, 0, h - 1.01);
      const at = (Math.floor(y) * w + Math.floor(x)) * 3;
      const below = at + w * 3;
      for (let c = 0; c < 3; c++) {
        const upper = mix(both[at + c], both[at + 3 + c], x % 1);
        out[(row * width + column) * 3 + c] = mix(
          upper,
          mix(both[below + c], both[below + 3 + c], x % 1),
          y % 1,
        );
      }
    }
  }
  return out;
}
