// Holes in the floor, seen from above.

import { smoothstep } from "../sculptor/maths";
import { weather } from "./masonry";
import { type Outline, Relief, type Skin } from "./relief";
import { disc, oblong, rim } from "./shapes";

const stone: Skin = { light: "#d0c6b2", dark: "#7c7264", grain: 6, rough: 0.03 };
const blade: Skin = { light: "#f0ecf4", dark: "#74707c", grain: 14, rough: 0, shine: 0.8 };
const black: Skin = { light: "#0c0a10", dark: "#040306", grain: 4, rough: 0 };

/** Stairs that sink into the dark. The game shows the middle three quarters of the width and the upper 62 % of the height. */
function stairsDown() {
  const relief = new Relief({ width: 400, height: 360, across: 3.95, down: 3.55 }, 51);
  // Half of 3.95, so the stairs stand in the middle; the slab then spans 0.545 to 3.405 and stays
  // within the part the game shows.
  const [middle, end] = [1.975, 2.13];
  relief.lay(oblong(middle - 1.43, 0.06, middle + 1.43, end), stone, { lift: 0.12, soft: 0.05, level: true });
  const steps = 8;
  // Each tread reaches down to the same foot and covers all but a strip of 0.235 of the one
  // before, so they must be laid from the top down. As they are level, their lifts count from the
  // ground and don't add up: 0.04 for the first, -0.66 for the last.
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
    // Darkness grows with y and comes sooner at the side walls, where up to 0.35 is added. At y
    // 0.95 it is 0.5 in the middle, but about 0.8 at a wall.
    const sunk = smoothstep(0.15, 1.75, y + smoothstep(0.3, 0, 1.15 - Math.abs(x - middle)) * 0.35);
    dark(x, y, at, 0.3, smoothstep(-0.01, 0.02, well(x, y)) * sunk);
  });
  // The knobs come after the darkness, which would otherwise lie over them.
  for (const x of [middle - 1.31, middle + 1.31]) {
    for (const y of [0.2, end - 0.12]) {
      relief.lay(disc(x, y, 0.12), stone, { lift: 0.14, soft: 0.12, round: true, tone: 0.8 });
    }
  }
  return relief;
}

/** Spikes that wait in the joints of the floor. Any floor shows through: whoever looks closely is warned. */
function trap() {
  const relief = new Relief({ width: 160, height: 160, across: 1, down: 1 }, 52);
  const edge = rim(oblong(0.05, 0.05, 0.95, 0.95), 0.02);
  const [shadow, steel] = [relief.painter(black), relief.painter(blade)];
  relief.each([0, 0, 1, 1], (x, y, at) => {
    shadow(x, y, at, 0.5, smoothstep(0, 0.012, edge(x, y)) * 0.4);
    // Finds the nearest of three by three spikes, which stand at 0.24, 0.5 and 0.76. For x 0.4 the
    // share is 0.62, which rounds to column 1; the clamp keeps points near the border with the
    // outer spikes.
    const [column, row] = [x, y].map((share) => Math.min(2, Math.max(0, Math.round((share - 0.24) / 0.26))));
    const far = Math.hypot(x - 0.24 - column * 0.26, y - 0.24 - row * 0.26);
    // The dark hole goes first and is wider than the tip, so a ring of shadow is left around the
    // steel.
    shadow(x, y, at, 0.5, smoothstep(0.075, 0.045, far) * 0.8);
    steel(x, y, at, 0.6, smoothstep(0.032, 0.012, far) * 0.9);
  });
  return relief;
}

/**
 * The keys become file names, and the two tables go to different folders.
 */
export const pits = { oil_stairs_down: stairsDown };
export const traps = { trap };
