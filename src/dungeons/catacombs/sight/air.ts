/** What hangs and flies in the air: the light of torches, and fireflies. */
import { pick } from "../../../basics/chance";
import { type CatacombFloor, CELL, cellAt, DIRS, placeOf } from "../floor";
import { type Rgb, rgb } from "./brush";
import { isSeen, NEAREST, project, type Scene } from "./scene";

const WARM: Rgb = [1, 0.5, 0.16];
const EMBER: Rgb = [1, 0.6, 0.2];
const FIREFLIES = 110;
const FARTHEST_FLY = 9;

/** The light that hangs in the air before a torch, and its sparks. The wall itself shows the flame. */
export function drawTorchlight({ view, brush, floor }: Scene) {
  const { t, cam, height, horizon, grain, flicker } = view;
  for (const [wallX, wallY] of floor.torches) {
    for (const [dx, dy] of DIRS) {
      // A torch lights only the sides of its wall that face an open cell.
      if (floor.g[cellAt(wallX + dx, wallY + dy)] !== CELL.open) continue;
      // The side of the wall is 0.5 from its middle, so the fire hangs 0.04 before it: for wall 3
      // and east, at x 4.04.
      const [fireX, fireY] = [wallX + 0.5 + dx * 0.54, wallY + 0.5 + dy * 0.54];
      // Positive only if the camera is on the same side as the fire; otherwise the wall itself
      // would be between them.
      if ((cam.x - fireX) * dx + (cam.y - fireY) * dy <= 0) continue;
      const { x, far } = project(view, fireX, fireY);
      if (far < NEAREST || !isSeen(view, x, far, 0.12)) continue;
      const unit = height / far;
      brush.spot({ x, y: horizon - 0.1 * unit, radius: 0.42 * unit, color: WARM, strength: 0.2 * flicker });
      for (let spark = 0; spark < 5; spark++) {
        // A spark rises from 0 to 1 in 1.5 seconds and starts again. The five are a fifth apart,
        // and the wall's place shifts them, so that torches do not spark in step.
        const risen = (t / 1500 + spark / 5 + wallX * 0.37 + wallY * 0.61) % 1;
        brush.spot({
          x: x + Math.sin(t / 260 + spark * 2.1) * 0.03 * unit,
          y: horizon - (0.12 + 0.3 * risen) * unit,
          radius: Math.max(0.9 * grain, 0.008 * unit * (1 - risen)),
          color: EMBER,
          strength: (1 - risen) * 0.9,
        });
      }
    }
  }
}

export interface Firefly {
  x: number;
  y: number;
  z: number;
  ph: number;
  sp: number;
  color: Rgb;
}

export function scatterFireflies({ g, exit }: CatacombFloor): Firefly[] {
  const open = [...g.keys()].filter((cell) => g[cell] === CELL.open);
  const colors = ["#d8ff7a", "#ffe98a", "#7fe8ff", exit.col].map(rgb);
  // Keeps the resting point between 0.2 and 0.8 of a cell, off its edges.
  const within = () => 0.2 + 0.6 * Math.random();
  return Array.from({ length: FIREFLIES }, (_, nth) => {
    const [x, y] = placeOf(pick(open));
    // A phase in radians, and a speed in radians per millisecond: at 0.001 one sway lasts about
    // 6.3 seconds.
    const way = { ph: 2 * Math.PI * Math.random(), sp: 0.0005 + 0.0008 * Math.random() };
    return { x: x + within(), y: y + within(), z: within(), ...way, color: colors[nth % colors.length] };
  });
}

/**
 * The place of a fly follows from `t` alone, so nothing is kept between pictures and the flies are
 * never changed.
 */
export function drawFireflies({ view, brush }: Scene, flies: readonly Firefly[]) {
  const { t, height, horizon, grain } = view;
  for (const { x, y, z, ph, sp, color } of flies) {
    const at = project(view, x + 0.35 * Math.sin(t * sp + ph), y + 0.35 * Math.cos(0.8 * t * sp + 1.3 * ph));
    const { far } = at;
    if (far < 0.25 || far > FARTHEST_FLY || !isSeen(view, at.x, far)) continue;
    // Full strength up to a distance of 6, then fading to 0.4 at 9, where flies are no longer
    // drawn. The radius shrinks with distance, but not below 1.6 grains.
    brush.spot({
      x: at.x,
      y: horizon + (height / far) * (0.5 - z - 0.12 * Math.sin(1.7 * t * sp + ph)),
      radius: Math.max(1.6, 9 / far) * grain,
      color,
      strength: (0.4 + 0.6 * Math.max(0, Math.sin(3 * t * sp + 5 * ph))) * Math.min(1, 2.2 - 0.2 * far),
    });
  }
}
