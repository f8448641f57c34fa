// Holes in the floor, seen from above.

import { smoothstep } from "../sculptor/maths";
import { weather } from "./masonry";
import { type Outline, Relief, type Skin } from "./relief";
import { disc, oblong } from "./shapes";

const stone: Skin = { light: "#d0c6b2", dark: "#7c7264", grain: 6, rough: 0.03 };
const black: Skin = { light: "#0c0a10", dark: "#040306", grain: 4, rough: 0 };

/** Stairs that sink into the dark. The game shows the middle three quarters of the width and the upper 62 % of the height. */
function stairsDown() {
  const relief = new Relief({ width: 400, height: 360, across: 3.95, down: 3.55 }, 51);
  const [middle, end] = [1.975, 2.13];
  relief.lay(oblong(middle - 1.43, 0.06, middle + 1.43, end), stone, { lift: 0.12, soft: 0.05, level: true });
  const steps = 8;
  for (let i = 0; i < steps; i++) {
    const half = 1.17 - i * 0.025;
    const top = 0.06 + i * 0.235;
    const tread = oblong(middle - half, top, middle + half, end - 0.2);
    relief.lay(tread, stone, { lift: 0.04 - i * 0.1, soft: 0.025, level: true, tone: 0.75 - i * 0.04 });
  }
  weather(relief, { pits: 0.3, cracks: 0.6, fine: 0.7 });
  const well: Outline = (x, y) => Math.min(1.19 - Math.abs(x - middle), y - 0.06, end - 0.19 - y);
  const dark = relief.painter(black);
  relief.each([0, 0, 3.95, end], (x, y, at) => {
    const sunk = smoothstep(0.15, 1.75, y + smoothstep(0.3, 0, 1.15 - Math.abs(x - middle)) * 0.35);
    dark(x, y, at, 0.3, smoothstep(-0.01, 0.02, well(x, y)) * sunk);
  });
  for (const x of [middle - 1.31, middle + 1.31]) {
    for (const y of [0.2, end - 0.12]) {
      relief.lay(disc(x, y, 0.12), stone, { lift: 0.14, soft: 0.12, round: true, tone: 0.8 });
    }
  }
  return relief;
}

export const pits = { oil_stairs_down: stairsDown };
