// Corners and folds get less light: things around a point that stand before it close it in.

import { smoothstep } from "../../sculptor/maths";
import type { Camera } from "./cameras";
import { within } from "./maths";

/** For every `fine`-th element, 1 in the open and less in hollows. `reach`: metres around a point that count. */
export function findHollows(
  near: Float32Array,
  camera: Camera,
  { fine, reach, depth = 0.75 }: { fine: number; reach: number; depth?: number },
) {
  const width = camera.width / fine;
  const height = camera.height / fine;
  const out = new Float32Array(width * height).fill(1);
  const taps = 10;
  for (let row = 0; row < height; row++) {
    for (let column = 0; column < width; column++) {
      const here = near[row * fine * camera.width + column * fine];
      if (!here) continue;
      const radius = within(reach * camera.metre(here), 4, 90);
      const distance = camera.depth(here);
      const turn = ((column * 5 + row * 3) % 8) * 0.7854;
      let closed = 0;
      for (let i = 0; i < taps; i++) {
        const angle = turn + i * 2.39996;
        const away = radius * Math.sqrt((i + 0.7) / taps);
        const x = (column * fine + Math.cos(angle) * away) | 0;
        const y = (row * fine + Math.sin(angle) * away) | 0;
        if (x < 0 || y < 0 || x >= camera.width || y >= camera.height) continue;
        const other = near[y * camera.width + x];
        if (!other) continue;
        const before = distance - camera.depth(other);
        if (before > reach * 0.06) closed += smoothstep(reach * 2.5, reach * 0.5, before);
      }
      out[row * width + column] = 1 - depth * smoothstep(0.2, 0.95, closed / taps);
    }
  }
  return out;
}
