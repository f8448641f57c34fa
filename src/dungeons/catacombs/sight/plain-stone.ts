/** Walls, floor and vault without a graphics chip: pixel by pixel into one array. */
import { h } from "../../../basics/page-elements";
import { G } from "../../../registry";
import { type CatacombFloor, CELL, SIZE } from "../floor";
import type { View } from "./brush";
import { FINE, type Firelight, SPAN } from "./firelight";
import { paintFlame } from "./painted-stone";
import { FACES } from "./rays";
import { hangOn, layerOf, ownNumber, surfaceOf, TORCH_HEIGHT } from "./surfaces";

/** Pixels of a surface; powers of two, so that places wrap by masking. */
const [WIDE, TALL] = [256, 512];
/**
 * As many as paintFlame has frames.
 */
const FLAMES = 4;
const FLAME_MS = 110;
/** Points of light across a cell; a number of 128 in them is full light. */
const BETWEEN = 4;
const POINTS = BETWEEN * FINE;
const ACROSS = SIZE * POINTS;

/** Places and light are whole numbers: so many a cell, and so many for a picture as bright as it was painted. */
const CELL_BITS = 16;
const LIGHT_BITS = 8;
const PLACES = 1 << CELL_BITS;
const FULL = 1 << LIGHT_BITS;
/**
 * Shifts that turn a place into a column, a row or a point of light: 8, 7 and 11 bits. Place 1.5
 * is 98304; shifted by 8 it is 384, and masked with 255 it is 128, the middle of the picture.
 */
const [TO_WIDE, TO_TALL, TO_POINT] = [WIDE, TALL, POINTS].map((count) => CELL_BITS - Math.log2(count));

/** Four bytes a pixel, column by column, as walls are read. */
type Columns = Int32Array;

/**
 * Holds the surfaces and the light between frames. Both setSurfaces and setFloor must have run
 * before `fill`, which reads them without asking.
 */
export function plainStone() {
  let surfaces: Columns[] = [];
  let flames: Columns[] = [];
  let floor: CatacombFloor;
  let light = new Int32Array();

  function setSurfaces(canvases: readonly HTMLCanvasElement[]) {
    surfaces = canvases.map((canvas) => columnsOf(canvas));
    const torch = canvases[layerOf("torch")];
    // The flames are painted into copies of the torch's wall beforehand, so a burning torch costs
    // no more than another wall.
    flames = Array.from({ length: FLAMES }, (_, frame) => columnsOf(torch, (x) => paintFlame(x, frame)));
  }

  function setFloor(newFloor: CatacombFloor, { glow }: Firelight) {
    floor = newFloor;
    light = spread(glow);
  }

  function fill(pixels: Int32Array, view: View) {
    for (let y = 0; y < view.height; y++) fillRow(pixels, view, y);
    for (let x = 0; x < view.width; x++) fillWall(pixels, view, x);
  }

  /** Floor or vault, where no wall stands before them. */
  function fillRow(
    pixels: Int32Array,
    { columns, cam, lens, width, height, horizon, flicker }: View,
    y: number,
  ) {
    const isVault = y < horizon;
    const surface = surfaces[layerOf(isVault ? "ceiling" : "floor")];
    // The inverse of the distance in cells. With height 400 and horizon 200, row 299 gives 0.4975,
    // about two cells away. The lower bound prevents a division by zero at the horizon.
    const near = Math.max(1 / height, Math.abs((2 * (y + 0.5 - horizon)) / height));
    const away = 1 / near;
    const shade = isVault ? 0.7 : 1;
    const lamp = shade * lampAt(away);
    const [red, green, blue] = [0.9 * FULL * lamp, 0.92 * FULL * lamp, 1.06 * FULL * lamp];
    const fire = shade * fireAt(away, flicker);
    // From the left edge of the view to the right the ray moves by twice `lens.px` and `lens.py`;
    // this is one pixel's share of it. Distance is the same along a row, so whole-number additions
    // suffice.
    const step = (2 * PLACES * away) / width;
    const [stepX, stepY] = [Math.round(lens.px * step), Math.round(lens.py * step)];
    let placeX = Math.round((cam.x + away * (lens.dx - lens.px)) * PLACES);
    let placeY = Math.round((cam.y + away * (lens.dy - lens.py)) * PLACES);
    for (let x = 0, at = y * width; x < width; x++, at++, placeX += stepX, placeY += stepY) {
      // How much farther the wall is than this point: a wall at 3 and a row at 2 give 0.5. At 0 or
      // less the wall hides it. The light below is read without masking, so it relies on this
      // check.
      const beyond = columns.far[x] * near - 1;
      if (beyond <= 0) continue;
      // The column's number times TALL leaves the low bits free for the row, so the two can be
      // joined with a bitwise or.
      const texel = surface[(((placeX >> TO_WIDE) & (WIDE - 1)) * TALL) | ((placeY >> TO_TALL) & (TALL - 1))];
      const shine = light[(placeY >> TO_POINT) * ACROSS + (placeX >> TO_POINT)];
      // Darkens the foot of the wall: half the light where they meet, 0.8 at 0.1 beyond, all of it
      // from a sixth on.
      const corner = beyond < 1 / 6 ? 0.5 + 3 * beyond : 1;
      pixels[at] = lit(
        texel,
        corner * (red + (shine & 255) * fire),
        corner * (green + ((shine >> 8) & 255) * fire),
        corner * (blue + ((shine >> 16) & 255) * fire),
      );
    }
  }

  function fillWall(pixels: Int32Array, { columns, width, height, horizon, flicker, t }: View, x: number) {
    const [cell, face, code] = [columns.cell[x], columns.face[x], columns.code[x]];
    // Keeps the divisions below finite when the eye is almost at the wall.
    const away = Math.max(0.05, columns.far[x]);
    const [outX, outY] = FACES[face];
    // Reads the light a tenth of a cell in front of the wall, since the hit itself lies on the
    // border and could fall to either side.
    const [lightX, lightY] = [columns.hitX[x] + 0.1 * outX, columns.hitY[x] + 0.1 * outY];
    const shine = light[Math.floor(lightY * POINTS) * ACROSS + Math.floor(lightX * POINTS)];
    const shade = face > 1 ? 0.78 : 1;
    // The larger of the two, so that what shines by itself does not sink into the dark with
    // distance.
    const lamp = FULL * Math.max(shade * lampAt(away), ownLight(code, t, flicker));
    const fire = shade * fireAt(away, flicker);
    const red = 0.9 * lamp + (shine & 255) * fire;
    const green = 0.92 * lamp + ((shine >> 8) & 255) * fire;
    const blue = 1.06 * lamp + ((shine >> 16) & 255) * fire;
    // As far past vaultGoal as `vault` lies before it: 40 and 41 give 42.
    const bare = 2 * floor.vaultGoal - floor.vault;
    const wall =
      code === CELL.torch
        ? flames[(Math.floor(t / FLAME_MS) + cell) % FLAMES]
        : surfaces[layerOf(surfaceOf(code, ownNumber(floor.floor, cell, face), cell === bare))];
    // An `across` of exactly 1 would point behind the last column.
    const column = Math.min(WIDE - 1, Math.floor(columns.across[x] * WIDE)) * TALL;
    const top = horizon - height / 2 / away;
    // Counts pixels by their centres. At distance 2, height 400 and horizon 200, the wall fills
    // rows 100 to 299, and the picture advances by 2.56 a row.
    const first = Math.max(0, Math.ceil(top - 0.5));
    const last = Math.min(height, Math.ceil(horizon + height / 2 / away - 0.5));
    const step = (TALL * away) / height;
    // A wall taller than the screen begins with the part of the picture that is visible there, as
    // `top` is then negative.
    for (let y = first, row = (first + 0.5 - top) * step; y < last; y++, row += step) {
      const corner = CORNERS[row & (TALL - 1)];
      pixels[y * width + x] = lit(
        wall[column | (row & (TALL - 1))],
        corner * red,
        corner * green,
        corner * blue,
      );
    }
  }

  return { setSurfaces, setFloor, fill };
}

/** Where a wall meets floor and vault, the dark gathers. */
const CORNERS = Float32Array.from({ length: TALL }, (_, row) =>
  Math.min(1, 0.45 + (6 * Math.min(row, TALL - row)) / TALL),
);

/** The dark is deeper than it was painted, and nothing is brighter than white. */
const TONES = Uint8Array.from({ length: 2048 }, (_, part) => Math.min(255, part * (0.62 + 0.0024 * part)));

/**
 * The lamp at the eye: held at 1.25 up to about a quarter of a cell, near 0.5 at three cells.
 */
const lampAt = (far: number) => Math.min(1.25, 1.35 * Math.exp(-0.33 * far));
const fireAt = (far: number, flicker: number) =>
  ((1.6 * FULL) / 128) * flicker * Math.exp(-0.12 * Math.max(0, far - 1));

/** What shines by itself is never darker than this. */
function ownLight(code: number, t: number, flicker: number) {
  if (code === CELL.torch) return 0.95 * flicker;
  if (code === CELL.crystal) return 0.8 + 0.25 * Math.sin(t / 520);
  if (code === CELL.lever) return 0.9 + 0.2 * Math.sin(t / 260);
  // Zero for all other codes leaves the lamp alone to decide.
  return code === CELL.door ? 0.7 : 0;
}

/** A pixel under so much red, green and blue light. */
function lit(texel: number, red: number, green: number, blue: number) {
  // The first number is full opacity; red sits in the lowest byte, as a little-endian machine
  // reads the canvas's bytes. A part of 200 under full light stays 200, and TONES makes it 220.
  // The product must stay within the 2048 tones, for an index beyond them would come out black.
  return (
    -16777216 |
    (TONES[(((texel >> 16) & 255) * blue) >> LIGHT_BITS] << 16) |
    (TONES[(((texel >> 8) & 255) * green) >> LIGHT_BITS] << 8) |
    TONES[((texel & 255) * red) >> LIGHT_BITS]
  );
}

function columnsOf(canvas: HTMLCanvasElement, paint?: (x: CanvasRenderingContext2D) => void): Columns {
  const lying = h("canvas", { width: TALL, height: WIDE });
  const x = lying.getContext("2d", { willReadFrequently: true })!;
  // Swapping x and y lets getImageData, which reads row by row, deliver whole columns of TALL
  // numbers. Later painting still uses upright coordinates.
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
      // Packs the three colours into one number, red lowest. A glow of 0.5 is stored as 64; the
      // cap at 255 keeps a strong one from spilling into the next colour.
      light[at] |= Math.min(255, (above + (below - above) * shareY) * 128) << (8 * part);
    }
  }
  return light;
}

/**
 * Point 6 lies at 1.125, an eighth of the way from the second point to the third. The upper bound
 * leaves a right and a lower neighbour for `spread` to read.
 */
const placeOn = (point: number) => G.clamp((point + 0.5) / BETWEEN - 0.5, 0, SPAN - 1.01);
