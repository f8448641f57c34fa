// Holes in the floor, seen from above.

import { smoothstep } from "../sculptor/maths";
import { weather } from "./masonry";
import { type Outline, Relief, type Skin } from "./relief";
import { disc, oblong, rim, star } from "./shapes";

const stone: Skin = { light: "#d0c6b2", dark: "#7c7264", grain: 6, rough: 0.03 };
const iron: Skin = { light: "#a09ca8", dark: "#3c3842", grain: 14, rough: 0.01, shine: 0.7 };
const blade: Skin = { light: "#f0ecf4", dark: "#74707c", grain: 14, rough: 0, shine: 0.8 };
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

/** Spikes that wait in the holes of a plate. */
function trap() {
  const relief = new Relief({ width: 160, height: 160, across: 1, down: 1 }, 52);
  relief.lay(oblong(0.03, 0.03, 0.97, 0.97), iron, { lift: 0.05, soft: 0.03, tone: 0.35 });
  relief.lay(rim(oblong(0.07, 0.07, 0.93, 0.93), 0.03), iron, { lift: 0.02, soft: 0.01, tone: 0.7 });
  const rust = relief.painter({ light: "#8c4a30", dark: "#4c2418", rough: 0.01, grain: 12 });
  relief.each([0.03, 0.03, 0.97, 0.97], (x, y, at) =>
    rust(x, y, at, 0.5, smoothstep(0.52, 0.68, relief.grain(x, y, 4)) * 0.7),
  );
  for (const x of [0.24, 0.5, 0.76]) {
    for (const y of [0.24, 0.5, 0.76]) {
      relief.lay(disc(x, y, 0.095), black, { lift: -0.1, soft: 0.02, level: true });
      relief.lay(star(x, y, 0.085, 4, 0.35), blade, { lift: 0.16, soft: 0.08, tone: 1 });
    }
  }
  return relief;
}

export const pits = { oil_stairs_down: stairsDown };
export const traps = { trap };
