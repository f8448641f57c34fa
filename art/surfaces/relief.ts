// Stone, metal and embers seen straight on. A surface is carved as heights and colours, then it is lit from above.
// Lengths are cells of the game's floors, y points down. What leaves the picture at one edge comes in at the other,
// so that surfaces can lie side by side without a seam.

import { clamp, light as lightOf, mix, smoothstep, unit, type Vector } from "../sculptor/maths";

export interface Size {
  width: number;
  height: number;
  /** cells that the picture shows */
  across: number;
  down: number;
}

/** What a part is made of. Two tones are mixed by its grain. */
export interface Skin {
  light: string;
  dark: string;
  /** flecks in a cell */
  grain?: number;
  /** how far the grain stands out */
  rough?: number;
  shine?: number;
  /** own light */
  glow?: number;
}

/** How deep a point lies inside an outline, in cells; below 0 outside. */
export type Outline = (x: number, y: number) => number;

export interface Lay {
  /** height over what it lies on; below 0 for a hollow */
  lift?: number;
  /** how far from the outline the full height is reached */
  soft?: number;
  /** rounded like a pearl instead of cut with a bevel */
  round?: boolean;
  /** Levels what it lies on: its height counts from the ground. */
  level?: boolean;
  /** 0 dark, 1 light */
  tone?: number;
  /** the part of the picture to look at: left, top, right, bottom */
  box?: [number, number, number, number];
}

const KEY = { towards: unit([-0.34, -0.66, 0.78]), light: lightOf("#fff0dc") };
const SKY = lightOf("#b4bce4");
const HALF_WAY = unit([KEY.towards[0], KEY.towards[1], KEY.towards[2] + 1]);

export class Relief {
  readonly high: Float32Array;
  private readonly colour: Float32Array;
  private readonly shine: Float32Array;
  private readonly glow: Float32Array;
  private readonly cover: Float32Array;
  readonly size: Size;
  private readonly seed: number;

  constructor(size: Size, seed = 1) {
    this.size = size;
    this.seed = seed;
    const count = size.width * size.height;
    this.high = new Float32Array(count);
    this.colour = new Float32Array(count * 3);
    this.shine = new Float32Array(count);
    this.glow = new Float32Array(count * 3);
    this.cover = new Float32Array(count);
  }

  /** Visits all points of a part of the picture; `at` is their number. */
  each(
    [left, top, right, bottom]: [number, number, number, number],
    visit: (x: number, y: number, at: number) => void,
  ) {
    const { width, height, across, down } = this.size;
    const [sx, sy] = [width / across, height / down];
    for (let j = Math.floor(top * sy); j < Math.ceil(bottom * sy); j++) {
      const row = wrap(j, height) * width;
      for (let i = Math.floor(left * sx); i < Math.ceil(right * sx); i++) {
        visit((i + 0.5) / sx, (j + 0.5) / sy, row + wrap(i, width));
      }
    }
  }

  /** Lays a part on the surface, or cuts it out. */
  lay(inside: Outline, skin: Skin, { lift = 0.04, soft = 0.03, round, level, tone = 0.5, box }: Lay = {}) {
    const { across, down, width } = this.size;
    const edge = (0.7 * across) / width;
    const paint = this.painter(skin);
    this.each(box ?? [0, 0, across, down], (x, y, at) => {
      const depth = inside(x, y);
      if (depth <= -edge) return;
      const rise = clamp(depth / soft);
      const share = round ? Math.sqrt(1 - (1 - rise) ** 2) : smoothstep(0, 1, rise);
      this.high[at] = level ? mix(this.high[at], lift, share) : this.high[at] + lift * share;
      paint(x, y, at, tone, smoothstep(-edge, edge, depth));
    });
    return this;
  }

  /** Gives what colours a point. A stain only colours what is there already. */
  painter({ light, dark, grain = 14, rough = 0.012, shine = 0, glow = 0 }: Skin, { stain = false } = {}) {
    const tones = [lightOf(dark), lightOf(light)];
    return (x: number, y: number, at: number, tone = 0.5, share = 1) => {
      const fleck = this.grain(x, y, grain);
      const k = clamp(tone + (fleck - 0.5) * 1.1);
      this.high[at] += (fleck - 0.5) * rough * share;
      this.shine[at] = mix(this.shine[at], shine, share);
      if (!stain) this.cover[at] = Math.max(this.cover[at], share);
      for (let c = 0; c < 3; c++) {
        const value = mix(tones[0][c], tones[1][c], k);
        this.colour[at * 3 + c] = mix(this.colour[at * 3 + c], value, share);
        this.glow[at * 3 + c] = mix(this.glow[at * 3 + c], value * glow, share);
      }
    };
  }

  /** Soft noise from 0 to 1 with so many flecks in a cell; finer layers lie over it. */
  grain(x: number, y: number, flecks: number, layers = 4) {
    let [sum, weight, total] = [0, 1, 0];
    for (let layer = 0; layer < layers; layer++, flecks *= 2, weight /= 2) {
      sum += weight * this.noise(x, y, flecks, layer);
      total += weight;
    }
    return sum / total;
  }

  private noise(x: number, y: number, flecks: number, layer: number) {
    const { across, down } = this.size;
    // whole numbers of flecks, so that the last meets the first
    const columns = Math.max(1, Math.round(across * flecks));
    const rows = Math.max(1, Math.round(down * flecks));
    const u = (x / across) * columns;
    const v = (y / down) * rows;
    const i = Math.floor(u);
    const j = Math.floor(v);
    const salt = this.seed + layer * 31;
    const [left, right, top, low] = [
      wrap(i, columns),
      wrap(i + 1, columns),
      wrap(j, rows),
      wrap(j + 1, rows),
    ];
    const s = (u - i) ** 2 * (3 - 2 * (u - i));
    const t = (v - j) ** 2 * (3 - 2 * (v - j));
    const upper = mix(dice(left, top, salt), dice(right, top, salt), s);
    return mix(upper, mix(dice(left, low, salt), dice(right, low, salt), s), t);
  }

  /**
   * Irregular shapes, so many across a cell of the floor: the gap to the nearest border, the way to the middle, and a
   * number of its own.
   */
  cells(x: number, y: number, count: number, salt = 0) {
    const { across, down } = this.size;
    const [columns, rows] = [across, down].map((length) => Math.max(1, Math.round(length * count)));
    const [u, v] = [(x / across) * columns, (y / down) * rows];
    const [i, j] = [Math.floor(u), Math.floor(v)];
    let [nearest, second, own] = [9, 9, 0];
    for (let b = -1; b < 2; b++) {
      for (let a = -1; a < 2; a++) {
        const [column, row] = [wrap(i + a, columns), wrap(j + b, rows)];
        const dx = i + a + mix(0.12, 0.88, dice(column, row, this.seed + salt + 7)) - u;
        const dy = j + b + mix(0.12, 0.88, dice(column, row, this.seed + salt + 8)) - v;
        const far = Math.hypot(dx, dy);
        if (far < nearest) {
          second = nearest;
          nearest = far;
          own = dice(column, row, this.seed + salt + 9);
        } else if (far < second) second = far;
      }
    }
    return { gap: second - nearest, middle: nearest, own };
  }

  /** Lights the surface: red, green, blue and how much it covers. */
  finish() {
    const { width, height, across, down } = this.size;
    const { high, colour, glow, shine, cover } = this;
    const steps = (cells: number) => Math.max(1, Math.round((cells * width) / across));
    const near = this.soften(high, 1, steps(0.02));
    const far = this.soften(high, 1, steps(0.07));
    const halo = this.soften(glow, 3, steps(0.045));
    const [sx, sy] = [width / across / 2, height / down / 2];
    const data = Buffer.alloc(width * height * 4);
    for (let y = 0; y < height; y++) {
      for (let x = 0; x < width; x++) {
        const at = y * width + x;
        const row = y * width;
        const normal = unit([
          (high[row + wrap(x - 1, width)] - high[row + wrap(x + 1, width)]) * sx,
          (high[wrap(y - 1, height) * width + x] - high[wrap(y + 1, height) * width + x]) * sy,
          1,
        ]);
        // hollows and joints lie in the shade, edges catch the light
        const open =
          clamp(0.8 + (high[at] - near[at]) * 16) * 0.6 + clamp(0.8 + (high[at] - far[at]) * 7) * 0.65;
        const lit = Math.max(0, towards(normal, KEY.towards)) / KEY.towards[2];
        const spark = Math.max(0, towards(normal, HALF_WAY)) ** 40 * shine[at] * open;
        for (let c = 0; c < 3; c++) {
          const light = KEY.light[c] * (0.72 * lit * open + spark * 0.6) + SKY[c] * 0.3 * open;
          const value = colour[at * 3 + c] * light + KEY.light[c] * spark * 0.25;
          const burning = glow[at * 3 + c] + halo[at * 3 + c] * 0.8;
          data[at * 4 + c] = Math.round(255 * clamp(value + burning) ** (1 / 2.2));
        }
        data[at * 4 + 3] = Math.round(255 * cover[at]);
      }
    }
    return data;
  }

  /** Running means over the edges of the picture. */
  private soften(values: Float32Array, parts: number, radius: number) {
    const { width, height, across, down } = this.size;
    const high = Math.max(1, Math.round((radius * height * across) / width / down));
    let from = values;
    for (let pass = 0; pass < 2; pass++) {
      from = mean(from, { length: width, lines: height, step: parts, line: width * parts, parts, radius });
      from = mean(from, {
        length: height,
        lines: width,
        step: width * parts,
        line: parts,
        parts,
        radius: high,
      });
    }
    return from;
  }
}

function mean(
  from: Float32Array,
  {
    length,
    lines,
    step,
    line,
    parts,
    radius,
  }: Record<"length" | "lines" | "step" | "line" | "parts" | "radius", number>,
) {
  const to = new Float32Array(from.length);
  for (let n = 0; n < lines; n++) {
    for (let part = 0; part < parts; part++) {
      const at = (i: number) => n * line + wrap(i, length) * step + part;
      let sum = 0;
      for (let i = -radius; i <= radius; i++) sum += from[at(i)];
      for (let i = 0; i < length; i++) {
        to[at(i)] = sum / (radius * 2 + 1);
        sum += from[at(i + radius + 1)] - from[at(i - radius)];
      }
    }
  }
  return to;
}

const towards = (a: Vector, b: Vector) => a[0] * b[0] + a[1] * b[1] + a[2] * b[2];
const wrap = (value: number, length: number) => ((value % length) + length) % length;

/** The same number from 0 to 1 for the same three whole numbers. */
export function dice(a: number, b: number, c: number) {
  let h = Math.imul(a + 1013, 374761393) ^ Math.imul(b + 7919, 668265263) ^ Math.imul(c + 31, 2246822519);
  h = Math.imul(h ^ (h >>> 15), 2246822507);
  h = Math.imul(h ^ (h >>> 13), 3266489909);
  return ((h ^ (h >>> 16)) >>> 0) / 4294967296;
}
