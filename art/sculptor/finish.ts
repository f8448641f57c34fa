// From samples to the finished picture: clear forms, ink lines, soft glow, and feet at their exact height.

import type { Camera } from "./camera";
import { clamp, smoothstep } from "./maths";
import type { Samples } from "./samples";

/**
 * The least alpha that the feet have. The game counts everything above 24; the gap leaves room for the palette of the
 * finished file, which changes faint pixels a little.
 */
const SOLID_ALPHA = 150;

/** Almost black, a little violet. */
const INK = [0.006, 0.004, 0.009];

/** Deep shadows, clear middle tones, and bright light that saturates slowly. */
const tone = (value: number) => (value * (2.5 * value + 0.05)) / (value * (2.4 * value + 0.62) + 0.12);

const brightness = (red: number, green: number, blue: number) => red * 0.3 + green * 0.6 + blue * 0.1;

/** Less than this would be lost on the map at night. */
const DIM = 0.15;

/** How much more light a figure needs to be seen on dark ground. What is black stays black, but shows its forms. */
export function exposure({ cover, colour }: Samples) {
  let sum = 0;
  let seen = 0;
  for (let sample = 0; sample < cover.length; sample++) {
    if (!cover[sample]) continue;
    const [red, green, blue] = [0, 1, 2].map((channel) => Math.min(1, tone(colour[sample * 3 + channel])));
    sum += brightness(red, green, blue);
    seen++;
  }
  return Math.min(4, Math.max(1, (DIM * seen) / (sum + 1e-9))) ** 0.6;
}

/** Draws ink where one form stands in front of another, and where two materials meet. */
function inkInside({ samples, cover, owner, depth, colour, glow, view }: Samples) {
  const jump = view.size * 0.02;
  const level = view.size * 0.004;
  const isBright = (sample: number) => glow[sample * 3] + glow[sample * 3 + 1] + glow[sample * 3 + 2] > 0.5;
  const inked: number[] = [];
  for (let v = 1; v < samples - 1; v++) {
    for (let u = 1; u < samples - 1; u++) {
      const sample = v * samples + u;
      if (!cover[sample] || isBright(sample)) continue;
      for (const next of [sample + 1, sample - 1, sample + samples, sample - samples]) {
        const height = depth[next] - depth[sample];
        if (!cover[next] || height < -level) continue;
        if (height < jump && owner[next] === owner[sample]) continue;
        inked.push(sample);
        break;
      }
    }
  }
  for (const sample of inked)
    for (let channel = 0; channel < 3; channel++) colour[sample * 3 + channel] *= 0.3;
}

/** Averages the four samples of every pixel. Gives red, green, blue (times cover) and cover as four planes. */
function gather({ samples }: Samples, size: number, read: (sample: number, found: number[]) => boolean) {
  const planes = [0, 1, 2, 3].map(() => new Float32Array(size * size));
  const found = [0, 0, 0, 0];
  for (let v = 0; v < samples; v++) {
    for (let u = 0; u < samples; u++) {
      if (!read(v * samples + u, found)) continue;
      const pixel = (v >> 1) * size + (u >> 1);
      for (let plane = 0; plane < 4; plane++) planes[plane][pixel] += found[plane] * 0.25;
    }
  }
  return planes;
}

function blurLines(source: Float32Array, size: number, radius: number, along: number, across: number) {
  const result = new Float32Array(size * size);
  const share = 1 / (2 * radius + 1);
  for (let line = 0; line < size; line++) {
    const start = line * across;
    let sum = 0;
    for (let i = 0; i < radius; i++) sum += source[start + i * along];
    for (let i = 0; i < size; i++) {
      if (i + radius < size) sum += source[start + (i + radius) * along];
      if (i > radius) sum -= source[start + (i - radius - 1) * along];
      result[start + i * along] = sum * share;
    }
  }
  return result;
}

function blur(source: Float32Array, size: number, radius: number, passes = 2) {
  let result = source;
  for (let pass = 0; pass < passes; pass++) {
    result = blurLines(blurLines(result, size, radius, 1, size), size, radius, size, 1);
  }
  return result;
}

/** Makes what is brighter than its surroundings a little brighter still, and the rest darker. */
function clarify([red, green, blue, cover]: Float32Array[], size: number, reach: number, strength: number) {
  const own = red.map((value, i) => brightness(value, green[i], blue[i]));
  const radius = Math.max(1, Math.round(size * reach));
  const around = blur(own, size, radius);
  const near = blur(cover, size, radius);
  for (let i = 0; i < cover.length; i++) {
    if (cover[i] < 0.01) continue;
    const usual = around[i] / Math.max(near[i], 0.01) + 0.01;
    const lift = Math.min(1.7, Math.max(0.55, ((own[i] / cover[i] + 0.01) / usual) ** strength));
    red[i] *= lift;
    green[i] *= lift;
    blue[i] *= lift;
  }
}

/** Purer colours. */
function enliven([red, green, blue]: Float32Array[]) {
  for (let i = 0; i < red.length; i++) {
    const grey = brightness(red[i], green[i], blue[i]);
    for (const plane of [red, green, blue]) plane[i] = Math.max(0, grey + (plane[i] - grey) * 1.15);
  }
}

/** The soft light around everything that glows. */
function haloOf(picture: Samples, size: number, strength: number) {
  const { glow, flame, flameGlow } = picture;
  const light = gather(picture, size, (sample, found) => {
    const open = 1 - flame[sample * 4 + 3];
    for (let channel = 0; channel < 3; channel++) {
      found[channel] = glow[sample * 3 + channel] * open + flame[sample * 4 + channel] * flameGlow[sample];
    }
    return found[0] + found[1] + found[2] > 0;
  });
  const isDark = strength === 0 || !light.some((plane) => plane.some((value) => value > 0.03));
  if (isDark) return light.map(() => new Float32Array(size * size));
  return light.slice(0, 3).map((plane) => {
    const near = blur(plane, size, Math.round(size * 0.016));
    const far = blur(near, size, Math.round(size * 0.045));
    return near.map((value, i) => (value * 0.75 + far[i]) * strength);
  });
}

/** The rows below the figure, counted from the lower edge. A single pixel is not a foot. */
export function emptyRowsBelow(data: Buffer, size: number) {
  for (let row = size - 1; row >= 0; row--) {
    let solid = 0;
    for (let column = 0; column < size; column++) {
      if (data[(row * size + column) * 4 + 3] > SOLID_ALPHA) solid++;
    }
    if (solid > 2) return size - 1 - row;
  }
  return size;
}

/** Moves a picture down by whole rows (up when `rows` is negative) and clears the rows under the feet. */
export function standOn(data: Buffer, size: number, rows: number, emptyRows: number) {
  const bytes = rows * size * 4;
  const moved = Buffer.alloc(data.length);
  if (bytes >= 0) data.copy(moved, bytes, 0, data.length - bytes);
  else data.copy(moved, 0, -bytes);
  return moved.fill(0, (size - emptyRows) * size * 4);
}

/** Gives red, green, blue and alpha of every pixel. */
export function finish(
  picture: Samples,
  { size, ink, glow }: Pick<Camera, "size" | "ink" | "glow">,
  exposed: number,
) {
  const { colour, cover, flame } = picture;
  inkInside(picture);
  const figure = gather(picture, size, (sample, found) => {
    if (!cover[sample]) return false;
    for (let channel = 0; channel < 3; channel++) {
      found[channel] = tone(colour[sample * 3 + channel]) * exposed;
    }
    found[3] = 1;
    return true;
  });
  const fire = gather(picture, size, (sample, found) => {
    if (!flame[sample * 4 + 3]) return false;
    for (let channel = 0; channel < 3; channel++) found[channel] = tone(flame[sample * 4 + channel]);
    found[3] = flame[sample * 4 + 3];
    return true;
  });
  // Large forms are told apart from what lies beside them, which keeps them readable on the map; then the details.
  clarify(figure, size, 0.03, 0.35);
  clarify(figure, size, 0.006, 0.2);
  enliven(figure);
  const outline = blur(figure[3], size, Math.max(1, Math.round((size / 150) * ink)), 2);
  const halo = haloOf(picture, size, glow);

  let floor = size * size - 1;
  while (floor > 0 && figure[3][floor] + fire[3][floor] < 0.1) floor--;
  const lastRow = Math.floor(floor / size);

  const data = Buffer.alloc(size * size * 4);
  for (let i = 0; i < size * size; i++) {
    const solid = figure[3][i];
    const burning = fire[3][i];
    const line = smoothstep(0.06, 0.26, outline[i]) * (1 - solid) * (ink > 0 ? 0.95 : 0);
    const inside = (solid + line) * (1 - burning) + burning;
    // Light that fell below the feet would lift the figure off the ground.
    const shining = clamp(1 - (Math.floor(i / size) - lastRow) / 2);
    const brightest = Math.max(halo[0][i], halo[1][i], halo[2][i]) * shining;
    const alpha = inside + clamp(brightest * 1.3) * (1 - inside);
    if (alpha < 0.01) continue;
    for (let channel = 0; channel < 3; channel++) {
      const under = (figure[channel][i] + line * INK[channel]) * (1 - burning) + fire[channel][i];
      const light = halo[channel][i] * shining * (0.3 + 0.7 * (1 - inside));
      data[i * 4 + channel] = Math.round(255 * clamp((under + light) / alpha) ** (1 / 2.2));
    }
    data[i * 4 + 3] = Math.round(255 * clamp(alpha));
  }
  return data;
}
