/** Where the things of a floor lie in the picture at one moment. */
import type { CatacombFloor } from "../floor";
import type { Brush, Rgb, View } from "./brush";
import type { Firelight } from "./firelight";
import type { Pictures } from "./pictures";

export interface Scene {
  view: View;
  brush: Brush;
  floor: CatacombFloor;
  light: Firelight;
  pictures: Pictures;
}

/** The place of an upright picture. `far` says which walls hide it. */
export interface Box {
  left: number;
  top: number;
  width: number;
  height: number;
  far: number;
  alpha: number;
}

/** Sizes are shares of the height of a wall. */
export interface Size {
  scale: number;
  /** Width by height. */
  ratio: number;
  wide?: number;
  tall?: number;
  /** It hovers so high. */
  lift?: number;
  alpha?: number;
}

/** Nearer than this, nothing is seen. */
export const NEAREST = 0.2;
/** Side walls may not cut off a wing: it shows through them for so many cells. */
export const WING = 0.47;

/** Since a moment that was kept. One that lies ahead comes from another clock, and is long past. */
export function since(moment?: number) {
  const passed = Date.now() - (moment ?? 0);
  return passed < 0 ? Infinity : passed;
}

/** The column of a place of the floor, and its depth. */
export function project({ cam, lens: { dx, dy, px, py }, width }: View, x: number, y: number) {
  const [aheadX, aheadY] = [x - cam.x, y - cam.y];
  const scale = 1 / (px * dy - dx * py);
  const far = scale * (px * aheadY - py * aheadX);
  return { far, x: (width / 2) * (1 + (scale * (dy * aheadX - dx * aheadY)) / far) };
}

export function isSeen({ columns, width }: View, x: number, far: number, slack = 0) {
  return x >= 0 && x < width && far < columns.far[Math.floor(x)] + slack;
}

/** Nothing when it lies beside the picture or behind walls. What does not hover stands on the ground. */
export function upright(view: View, x: number, far: number, size: Size): Box | undefined {
  const { scale, ratio, wide = 1, tall = 1, lift = 0, alpha = 1 } = size;
  const unit = view.height / far;
  const width = unit * scale * ratio * wide;
  const height = (unit * scale * tall) / view.stretch;
  const left = x - width / 2;
  if (!isSeenBetween(view, left, left + width, far - WING)) return undefined;
  return { left, top: view.horizon + (0.5 - lift) * unit - height, width, height, far, alpha };
}

function isSeenBetween(view: View, left: number, right: number, far: number) {
  const end = Math.min(view.width, right);
  for (let x = Math.max(0, Math.floor(left)); x < end; x++) if (view.columns.far[x] > far) return true;
  return false;
}

/** Ten lights that circle around something. What has fallen by so much sends them upwards. */
export function drawSparks({ view, brush }: Scene, box: Box, color: Rgb, fallen = 0) {
  const { left, top, width, height, far, alpha } = box;
  const { t } = view;
  for (let nth = 0; nth < 10; nth++) {
    const angle = t / 900 + (nth * Math.PI) / 5;
    const x = left + (0.5 + Math.cos(angle) * 0.45) * width;
    if (!isSeen(view, x, far)) continue;
    const y = top + (0.5 + Math.sin(angle) * 0.32 - fallen * (0.3 + 0.2 * (nth % 4))) * height;
    const strength = (0.55 + 0.45 * Math.sin(t / 200 + nth)) * (fallen ? 1 - fallen : alpha);
    brush.spot({ x, y, radius: Math.max(2, 11 / far) * view.grain, color, strength });
  }
}
