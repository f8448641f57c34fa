/** Walls, floor and vault without a graphics chip: pixel by pixel into one array. */
import { G } from "../../../registry";
import { type CatacombFloor, CELL, SIZE } from "../floor";
import type { View } from "./brush";
import { FINE, type Firelight, SPAN } from "./firelight";
import { paintFlame } from "./painted-stone";
import { FACES } from "./rays";
import { hangOn, layerOf, ownNumber, surfaceOf, TORCH_HEIGHT } from "./surfaces";

/** Pixels of a surface; powers of two, so that places wrap by masking. */
const WIDE = 256;
const TALL = 512;
const FLAMES = 4;
const FLAME_MS = 110;
/** Points of light across a cell; a number of 128 in them is full light. */
const BETWEEN = 3;
const POINTS = BETWEEN * FINE;
const ACROSS = SIZE * POINTS;
const FULL = 1 / 128;

/** Four bytes a pixel, column by column, as walls are read. */
type Columns = Int32Array;

export function plainStone() {
  let surfaces: Columns[] = [];
  let flames: Columns[] = [];
  let floor: CatacombFloor;
  let light = new Int32Array();

  function setSurfaces(canvases: readonly HTMLCanvasElement[]) {
    surfaces = canvases.map((canvas) => columnsOf(canvas));
    const torch = canvases[layerOf("torch")];
    flames = Array.from({ length: FLAMES }, (_, frame) => columnsOf(torch, (x) => paintFlame(x, frame)));
  }

  function setFloor(newFloor: CatacombFloor, { glow }: Firelight) {
    floor = newFloor;
    light = spread(glow);
  }

  function fill(pixels: Uint32Array, { columns, cam, lens, width, height, horizon, flicker, t }: View) {
    const bare = 2 * floor.vaultGoal - floor.vault;
    const fire = 1.6 * flicker * FULL;
    const near = Float32Array.from({ length: height }, (_, y) =>
      Math.max(1 / height, Math.abs((2 * (y + 0.5 - horizon)) / height)),
    );
    const lamps = near.map((closeness, y) => lampAt(1 / closeness) * (y < horizon ? 0.7 : 1));
    const fires = near.map((closeness, y) => fire * mistAt(1 / closeness) * (y < horizon ? 0.7 : 1));
    const [ground, vault] = [surfaces[layerOf("floor")], surfaces[layerOf("ceiling")]];
    for (let x = 0; x < width; x++) {
      const side = (2 * x) / width - 1;
      const [rayX, rayY] = [lens.dx + lens.px * side, lens.dy + lens.py * side];
      const away = Math.max(0.05, columns.far[x]);
      const [top, foot] = [horizon - height / 2 / away, horizon + height / 2 / away];
      const [first, last] = [Math.max(0, Math.ceil(top)), Math.min(height, Math.ceil(foot))];
      for (let y = 0; y < height; y++) {
        if (y === first) y = last;
        if (y >= height) break;
        const [placeX, placeY] = [cam.x + rayX / near[y], cam.y + rayY / near[y]];
        const texel = (y < horizon ? vault : ground)[
          (((placeX * WIDE) & (WIDE - 1)) * TALL) | ((placeY * TALL) & (TALL - 1))
        ];
        const shine = light[Math.floor(placeY * POINTS) * ACROSS + Math.floor(placeX * POINTS)];
        const corner = Math.min(1, 0.5 + 3 * (away * near[y] - 1));
        pixels[y * width + x] = lit(texel, corner * lamps[y], shine, corner * fires[y]);
      }

      const [cell, face, code] = [columns.cell[x], columns.face[x], columns.code[x]];
      const [outX, outY] = FACES[face];
      const [lightX, lightY] = [columns.hitX[x] + 0.1 * outX, columns.hitY[x] + 0.1 * outY];
      const shine = light[Math.floor(lightY * POINTS) * ACROSS + Math.floor(lightX * POINTS)];
      const shade = face > 1 ? 0.78 : 1;
      const lamp = Math.max(shade * lampAt(away), ownLight(code, t, flicker));
      const wallFire = shade * fire * mistAt(away);
      const wall =
        code === CELL.torch
          ? flames[(Math.floor(t / FLAME_MS) + cell) % FLAMES]
          : surfaces[layerOf(surfaceOf(code, ownNumber(floor.floor, cell, face), cell === bare))];
      const column = Math.min(WIDE - 1, Math.floor(columns.across[x] * WIDE)) * TALL;
      const step = TALL / (foot - top);
      for (let y = first, row = (first - top) * step; y < last; y++, row += step) {
        const corner = CORNERS[row & (TALL - 1)];
        pixels[y * width + x] = lit(
          wall[column | (row & (TALL - 1))],
          corner * lamp,
          shine,
          corner * wallFire,
        );
      }
    }
  }

  return { setSurfaces, setFloor, fill };
}

/** Where a wall meets floor and vault, the dark gathers. */
const CORNERS = Float32Array.from({ length: TALL }, (_, row) =>
  Math.min(1, 0.45 + (6 * Math.min(row, TALL - row)) / TALL),
);

const lampAt = (far: number) => Math.min(1.25, 1.35 * Math.exp(-0.33 * far));
const mistAt = (far: number) => Math.exp(-0.12 * Math.max(0, far - 1));

/** What shines by itself is never darker than this. */
function ownLight(code: number, t: number, flicker: number) {
  if (code === CELL.torch) return 0.95 * flicker;
  if (code === CELL.crystal) return 0.8 + 0.25 * Math.sin(t / 520);
  if (code === CELL.lever) return 0.9 + 0.2 * Math.sin(t / 260);
  return code === CELL.door ? 0.7 : 0;
}

/** A pixel under the hero's cold lamp and the fires near it. */
function lit(texel: number, lamp: number, shine: number, fire: number) {
  const red = toned((texel & 255) * (0.9 * lamp + (shine & 255) * fire));
  const green = toned(((texel >> 8) & 255) * (0.92 * lamp + ((shine >> 8) & 255) * fire));
  const blue = toned(((texel >> 16) & 255) * (1.06 * lamp + ((shine >> 16) & 255) * fire));
  return -16777216 | (blue << 16) | (green << 8) | red;
}

/** Deepens the dark. */
const toned = (part: number) => Math.min(255, part * (0.62 + 0.0024 * part));

function columnsOf(canvas: HTMLCanvasElement, paint?: (x: CanvasRenderingContext2D) => void): Columns {
  const lying = Object.assign(document.createElement("canvas"), { width: TALL, height: WIDE });
  const x = lying.getContext("2d", { willReadFrequently: true })!;
  x.transform(0, 1, 1, 0, 0, 0); // its columns become rows
  x.drawImage(canvas, 0, 0, WIDE, TALL);
  hangOn(x, WIDE, TALL, TORCH_HEIGHT);
  paint?.(x);
  return new Int32Array(x.getImageData(0, 0, TALL, WIDE).data.buffer);
}

/** Between the points of the firelight lie others. */
function spread(glow: Float32Array) {
  const light = new Int32Array(ACROSS * ACROSS);
  for (let at = 0; at < light.length; at++) {
    const [x, y] = [placeOn(at % ACROSS), placeOn(Math.floor(at / ACROSS))];
    const [left, top] = [Math.floor(x), Math.floor(y)];
    const [shareX, shareY] = [x - left, y - top];
    for (let part = 0; part < 3; part++) {
      const i = 3 * (top * SPAN + left) + part;
      const above = glow[i] + (glow[i + 3] - glow[i]) * shareX;
      const below = glow[i + 3 * SPAN] + (glow[i + 3 * SPAN + 3] - glow[i + 3 * SPAN]) * shareX;
      light[at] |= Math.min(255, (above + (below - above) * shareY) / FULL) << (8 * part);
    }
  }
  return light;
}

const placeOn = (point: number) => G.clamp((point + 0.5) / BETWEEN - 0.5, 0, SPAN - 1.01);
