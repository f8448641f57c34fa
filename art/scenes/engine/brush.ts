// Brush strokes: what turns a rendering into a painting.

import { clamp } from "../../sculptor/maths";
import { blur } from "./blur";
import { within } from "./maths";

const WEDGES = 8;

/**
 * Around every point eight wedges are compared, and the calmest ones give the colour. Flat parts become even, edges
 * stay sharp, and leaves and stones join into dabs that follow the forms.
 */
export function paintWithBrush(picture: Float32Array, width: number, height: number, radius: number) {
  const flow = strokeDirections(picture, width, height);
  const strokes = layStrokes(picture, flow, width, height, radius);
  // a little of the picture under the strokes keeps thin lines
  for (let i = 0; i < strokes.length; i++) strokes[i] = strokes[i] * 0.9 + picture[i] * 0.1;
  return smoothAlong(strokes, flow, width, height);
}

/** The spots of a round brush, each with its wedge and its weight. */
function brushSpots(radius: number) {
  const spots: Record<"x" | "y" | "wedge" | "weight", number>[] = [];
  for (let y = -radius; y <= radius; y++) {
    for (let x = -radius; x <= radius; x++) {
      const distance = Math.hypot(x, y) / (radius + 0.5);
      if (distance > 1) continue;
      const angle = Math.atan2(y, x);
      for (let wedge = 0; wedge < WEDGES; wedge++) {
        let off = Math.abs(angle - (wedge * 2 * Math.PI) / WEDGES);
        if (off > Math.PI) off = 2 * Math.PI - off;
        const share = x || y ? clamp(1.35 - off / 0.5) : 1;
        if (share > 0) spots.push({ x, y, wedge, weight: Math.exp(-2 * distance * distance) * share });
      }
    }
  }
  return {
    count: spots.length,
    x: Float32Array.from(spots, (spot) => spot.x),
    y: Float32Array.from(spots, (spot) => spot.y),
    wedge: Uint8Array.from(spots, (spot) => spot.wedge),
    weight: Float32Array.from(spots, (spot) => spot.weight),
  };
}

function layStrokes(
  picture: Float32Array,
  flow: Float32Array,
  width: number,
  height: number,
  radius: number,
) {
  const out = new Float32Array(picture.length);
  const spots = brushSpots(radius);
  // for each wedge: red, green, blue, squared brightness, weight
  const sums = new Float32Array(WEDGES * 5);
  for (let row = 0; row < height; row++) {
    for (let column = 0; column < width; column++) {
      const at = (row * width + column) * 3;
      sums.fill(0);
      // the brush is longer along the stroke where the picture has a clear direction
      const long = 1 + flow[at + 2] * 0.7;
      const alongX = flow[at] * long;
      const alongY = flow[at + 1] * long;
      const acrossX = -flow[at + 1] / long;
      const acrossY = flow[at] / long;
      for (let i = 0; i < spots.count; i++) {
        let x = (column + spots.x[i] * alongX + spots.y[i] * acrossX + 0.5) | 0;
        let y = (row + spots.x[i] * alongY + spots.y[i] * acrossY + 0.5) | 0;
        x = x < 0 ? 0 : x >= width ? width - 1 : x;
        y = y < 0 ? 0 : y >= height ? height - 1 : y;
        const from = (y * width + x) * 3;
        const to = spots.wedge[i] * 5;
        const weight = spots.weight[i];
        const bright = brightness(picture, from);
        sums[to] += picture[from] * weight;
        sums[to + 1] += picture[from + 1] * weight;
        sums[to + 2] += picture[from + 2] * weight;
        sums[to + 3] += bright * bright * weight;
        sums[to + 4] += weight;
      }
      let total = 0;
      for (let wedge = 0; wedge < sums.length; wedge += 5) {
        const weight = sums[wedge + 4];
        const bright = brightness(sums, wedge) / weight;
        const unrest = Math.max(0, sums[wedge + 3] / weight - bright * bright);
        const calm = 1 / (1 + (unrest * 900) ** 3);
        for (let c = 0; c < 3; c++) out[at + c] += (sums[wedge + c] / weight) * calm;
        total += calm;
      }
      for (let c = 0; c < 3; c++) out[at + c] /= total;
    }
  }
  return out;
}

const brightness = (values: Float32Array, at: number) =>
  values[at] * 0.3 + values[at + 1] * 0.59 + values[at + 2] * 0.11;

/** The direction along which the picture changes least, and how clearly (0 to 1). */
function strokeDirections(picture: Float32Array, width: number, height: number) {
  const slopes = new Float32Array(width * height * 3);
  const bright = (x: number, y: number) =>
    brightness(picture, (within(y, 0, height - 1) * width + within(x, 0, width - 1)) * 3);
  for (let row = 0; row < height; row++) {
    for (let column = 0; column < width; column++) {
      const across = bright(column + 1, row) - bright(column - 1, row);
      const down = bright(column, row + 1) - bright(column, row - 1);
      const at = (row * width + column) * 3;
      slopes[at] = across * across;
      slopes[at + 1] = across * down;
      slopes[at + 2] = down * down;
    }
  }
  const flow = blur(slopes, width, height, 2);
  for (let i = 0; i < flow.length; i += 3) {
    const [xx, xy, yy] = [flow[i], flow[i + 1], flow[i + 2]];
    const angle = 0.5 * Math.atan2(2 * xy, xx - yy) + Math.PI / 2;
    flow[i] = Math.cos(angle);
    flow[i + 1] = Math.sin(angle);
    flow[i + 2] = Math.sqrt((xx - yy) ** 2 + 4 * xy * xy) / (xx + yy + 1e-5);
  }
  return flow;
}

/** Draws every point a little along its stroke: steps on slanted edges vanish, the edges themselves stay sharp. */
function smoothAlong(picture: Float32Array, flow: Float32Array, width: number, height: number) {
  const out = new Float32Array(picture.length);
  const reach = [-1.9, -0.95, 0, 0.95, 1.9];
  const share = [0.12, 0.23, 0.3, 0.23, 0.12];
  for (let row = 0; row < height; row++) {
    for (let column = 0; column < width; column++) {
      const at = (row * width + column) * 3;
      for (let i = 0; i < reach.length; i++) {
        const x = within(column + flow[at] * reach[i], 0, width - 1.01);
        const y = within(row + flow[at + 1] * reach[i], 0, height - 1.01);
        const [left, top] = [x | 0, y | 0];
        const [a, b] = [x - left, y - top];
        const from = (top * width + left) * 3;
        const below = from + width * 3;
        for (let c = 0; c < 3; c++) {
          const upper = picture[from + c] * (1 - a) + picture[from + 3 + c] * a;
          const lower = picture[below + c] * (1 - a) + picture[below + 3 + c] * a;
          out[at + c] += (upper * (1 - b) + lower * b) * share[i];
        }
      }
    }
  }
  return out;
}
