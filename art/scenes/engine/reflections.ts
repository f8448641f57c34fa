// Still water and polished floors: the scene is painted once more, upside down, and shows through the ripples.

import { mix, smoothstep } from "../../sculptor/maths";
import { blur } from "./blur";
import type { Frame } from "./cameras";
import { within } from "./maths";
import { noise } from "./noise";
import type { Rendering } from "./rendering";

/** The sky as the ground sees it. Above the upper edge nothing is painted: the mean of the first row stands in. */
export function turnSky(skyLight: Float32Array, { width, height, horizon }: Frame) {
  const zenith = [0, 0, 0];
  for (let i = 0; i < width * 3; i++) zenith[i % 3] += skyLight[i] / width;
  const out = new Float32Array(skyLight.length);
  for (let row = 0; row < height; row++) {
    const from = Math.round(2 * horizon * height - row);
    const painted = smoothstep(0, height * 0.16, from);
    for (let i = 0; i < width * 3; i++) {
      const above = painted ? skyLight[from * width * 3 + i] : 0;
      out[row * width * 3 + i] = mix(zenith[i % 3], above, painted);
    }
  }
  return out;
}

/** Lays the picture from below the mirror over every element of `picture` that mirrors. */
export function addReflections(
  picture: { light: Float32Array; mirror: Float32Array },
  below: Pick<Rendering, "light" | "glow">,
  { width, height, horizon, lens, eye }: Frame,
) {
  const sharp = below.light.map((value, i) => value + below.glow[i] * 0.3);
  // stone is less smooth than water: its reflections are soft and drawn out towards the viewer
  const soft = blur(sharp, width, height, Math.round(width / 90), Math.round(width / 22));
  const level = Math.floor(horizon * height);
  for (let row = level; row < height; row++) {
    const z = (eye * lens * height) / Math.max(1, row - horizon * height);
    const steep = 1 - eye / Math.hypot(eye, z);
    for (let column = 0; column < width; column++) {
      const at = row * width + column;
      const share = picture.mirror[at];
      if (!share) continue;
      const x = ((column - width / 2) * z) / (lens * height);
      // ripples are long across the view and short along it
      const ripple = noise(x * 0.5, z * 1.6, 2) + noise(x * 1.3, z * 4.1, 7) * 0.5 - 0.75;
      const fromColumn = within(column + ripple * 5, 0, width - 1) | 0;
      const fromRow = within(row + ripple * (6 + 160 / z), level, height - 1) | 0;
      const from = (fromRow * width + fromColumn) * 3;
      const amount = share * mix(steep * steep, 1, share);
      const smooth = smoothstep(0.4, 0.7, share);
      for (let c = 0; c < 3; c++) {
        const shown = mix(soft[from + c], sharp[from + c], smooth);
        picture.light[at * 3 + c] = mix(picture.light[at * 3 + c], shown, amount);
      }
    }
  }
}
