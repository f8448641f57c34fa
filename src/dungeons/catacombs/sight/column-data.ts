/** What the pixels of a column have in common, worked out once for all of them. See `shaders/stone.glsl`. */
import { type CatacombFloor, CELL } from "../floor";
import type { View } from "./brush";
import { FINE, type Firelight, SPAN } from "./firelight";
import { FACES } from "./rays";
import { layerOf, ownNumber, SURFACE, surfaceOf } from "./surfaces";

/** Four numbers for each column, in so many rows. */
export const ROWS = 4;

/** The light just before a wall shines on it. */
const BEFORE = 0.09;
/** Walls that look north and south are darker. */
const SIDE_SHADE = 0.78;
const LOOKS_INTO_AIR = 8;

export function packColumns(data: Float32Array, view: View, floor: CatacombFloor, light: Firelight) {
  const { columns, width, height } = view;
  const { far, across, face, cell, code } = columns;
  // The back of the vault belongs to the exit.
  const bare = 2 * floor.vaultGoal - floor.vault;
  for (let x = 0; x < width; x++) {
    const own = ownNumber(floor.floor, cell[x], face[x]);
    const next = x < width - 1 ? x + 1 : x - 1;
    const step = Math.abs(across[next] - across[x]);
    const isSameWall = cell[next] === cell[x] && face[next] === face[x];
    const perPixel = Math.max(
      (isSameWall ? step : 0.004 * far[x]) * SURFACE.width * 0.45,
      (SURFACE.height / height) * far[x] * 0.5,
    );
    // Half of the plain walls are mirrored: so no two skulls seem to be the same.
    const isMirrored = code[x] === CELL.wall && own % 2;
    const at = 4 * x;
    data[at] = far[x];
    data[at + 1] = isMirrored ? 1 - across[x] : across[x];
    data[at + 2] = layerOf(surfaceOf(code[x], own, cell[x] === bare));
    data[at + 3] = Math.log2(perPixel);
    lightWall(data, at + 4 * width, view, light, x);
    lightAir(data, at + 8 * width, view, light, x);
    data[at + 12 * width + 3] = (own % 977) / 977;
  }
}

/** Between the four points of light that are nearest, and what shines in the vault. */
function lightWall(
  data: Float32Array,
  at: number,
  { columns, lens, flicker, lure }: View,
  light: Firelight,
  x: number,
) {
  const { hitX, hitY, face } = columns;
  const [outX, outY] = FACES[face[x]];
  const pointX = (hitX[x] + outX * BEFORE) * FINE - 0.5;
  const pointY = (hitY[x] + outY * BEFORE) * FINE - 0.5;
  const [left, top] = [Math.floor(pointX), Math.floor(pointY)];
  const [shareX, shareY] = [pointX - left, pointY - top];
  const point = top * SPAN + left;
  const near = Math.max(0, 1 - Math.hypot(hitX[x] - lure.x, hitY[x] - lure.y) / 2.6) ** 2 * lure.power;
  const shade = face[x] > 1 ? SIDE_SHADE : 1;
  const { glow, aim } = light;
  for (let part = 0; part < 3; part++) {
    const i = 3 * point + part;
    const above = glow[i] * (1 - shareX) + glow[i + 3] * shareX;
    const below = glow[i + 3 * SPAN] * (1 - shareX) + glow[i + 3 * SPAN + 3] * shareX;
    const fires = (above * (1 - shareY) + below * shareY) * flicker * 1.2;
    data[at + part] = (fires + near * lure.color[part]) * shade;
  }
  data[at + 3] = (aim[2 * point] * lens.px + aim[2 * point + 1] * lens.py) / 0.7;
}

/** The light that hangs on the way to the wall: eight looks, and the sum kept after every second one. */
function lightAir(
  data: Float32Array,
  at: number,
  { columns, cam, width, flicker }: View,
  { glow }: Firelight,
  x: number,
) {
  const { hitX, hitY, far } = columns;
  const color = at + 4 * width;
  let sum = 0;
  let [red, green, blue] = [1e-4, 1e-4, 1e-4];
  for (let look = 0; look < LOOKS_INTO_AIR; look++) {
    const share = (look + 0.5) / LOOKS_INTO_AIR;
    const pointX = Math.floor((cam.x + (hitX[x] - cam.x) * share) * FINE);
    const pointY = Math.floor((cam.y + (hitY[x] - cam.y) * share) * FINE);
    const i = 3 * (pointY * SPAN + pointX);
    const mist = Math.exp(-0.16 * far[x] * share);
    red += glow[i] * mist;
    green += glow[i + 1] * mist;
    blue += glow[i + 2] * mist;
    sum += (glow[i] + glow[i + 1] + glow[i + 2]) * mist;
    if (look % 2) data[at + (look >> 1)] = sum;
  }
  const strength = (Math.min(far[x], 7) * 0.032 * flicker) / LOOKS_INTO_AIR / (red + green + blue);
  data[color] = red * strength;
  data[color + 1] = green * strength;
  data[color + 2] = blue * strength;
}
