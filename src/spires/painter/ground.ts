/** The rock, the floor of rooms and corridors, its carpets and its pools. */

import type { Hazard } from "../../data/spires";
import { type Box, type Brush, glow, newSurface, shade, shine, tinted } from "../../dungeons/brush";
import { CELLS } from "../floor/cells";
import type { SpireFloorMap } from "../floor/floor-map";
import type { Painting } from "./order";

/** How dark the rock lies behind the walls. */
const ROCK_DARKNESS = 0.74;
/**
 * How strongly the blurred shadow of the walls lies on the floor, as the opacity with which it is
 * drawn.
 */
const WALL_SHADE = 0.62;
/** In degrees, by the key of the spire. */
const CARPET_HUES: Record<string, number> = { dawn: 0, tides: 190, embers: -8, order: 125, twilight: 255 };

/**
 * Whatever lies outside the map counts as wall, so loops may step past its edge: in clipToGround a
 * run of ground ends by itself at the last column. Blocked cells are ground too, and get floor
 * beneath whatever stands on them.
 */
export function isGround({ grid, cols, rows }: SpireFloorMap, x: number, y: number) {
  const code = x >= 0 && y >= 0 && x < cols && y < rows ? grid[y * cols + x] : CELLS.WALL;
  return code === CELLS.FLOOR || code === CELLS.BLOCK;
}

/** A picture as a ground without end, in tiles of one size; `finish` paints on each tile, also where no picture is. */
function paving(
  brush: Brush,
  picture: CanvasImageSource | null,
  [width, height]: [number, number],
  finish?: (tile: Brush) => void,
) {
  // The picture is stretched to the size of the tile, whatever its own proportions. Without one
  // the tile stays empty, and only `finish` gives it a look.
  const [tile, onTile] = newSurface(width, height);
  if (picture) onTile.drawImage(picture, 0, 0, width, height);
  finish?.(onTile);
  return brush.createPattern(tile, "repeat")!;
}

/**
 * Gives back a painter for paving's `finish`; a share of 0 leaves the tile as it is.
 */
const darken = (share: number) => (tile: Brush) => {
  tile.fillStyle = `rgb(0 0 0 / ${share})`;
  tile.fillRect(0, 0, tile.canvas.width, tile.canvas.height);
};

/**
 * Covers the whole surface, so it has to come before everything else that is painted.
 */
export function paintRock({ brush, art, width, height }: Painting) {
  brush.fillStyle = paving(brush, art.wall, [300, 150], darken(ROCK_DARKNESS));
  brush.fillRect(0, 0, width, height);
}

// ---------- Floor ----------

/** Whatever is painted lies on the ground only. */
function clipToGround({ brush, map, ts }: Painting) {
  // Leaves a saved state behind: each caller must end with a restore, or the clip would hold for
  // whatever is painted later.
  brush.save();
  brush.beginPath();
  for (let y = 0; y < map.rows; y++) {
    for (let x = 0; x < map.cols; x++) {
      // Neighbouring cells of a row become one rectangle: with ground in columns 3 to 6, `x` stops
      // at 7 and the width is 4 cells. The step of the outer loop then passes over column 7,
      // already known to be no ground.
      const from = x;
      while (isGround(map, x, y)) x++;
      if (x > from) brush.rect(from * ts, y * ts, (x - from) * ts, ts);
    }
  }
  brush.clip();
}

export function paintFloor(painting: Painting) {
  const { brush, map, spire, art, ts, width, height, r } = painting;
  const { floorScale, tint, dim = 0 } = spire.theme;
  clipToGround(painting);
  // Tint and darkness are painted into the tile, so they repeat with it and need no further pass
  // over the floor.
  brush.fillStyle = paving(brush, art.floor, [floorScale, floorScale], (tile) => {
    tile.fillStyle = tint;
    tile.fillRect(0, 0, floorScale, floorScale);
    darken(dim)(tile);
  });
  brush.fillRect(0, 0, width, height);
  for (const { x0, y0, x1, y1 } of map.rooms) {
    // Large soft patches hide the repetition of the tiles: six to a room, about three in five of
    // them dark and the rest faintly light, with a radius from 80 to 190.
    for (let patch = 0; patch < 6; patch++) {
      // x1 is the last column of the room, hence the 1: a room from 4 to 9 spreads its patches
      // between 4 and 10 cells.
      const x = (x0 + (x1 + 1 - x0) * r()) * ts;
      const y = (y0 + (y1 + 1 - y0) * r()) * ts;
      const radius = 80 + 110 * r();
      const [color, share] = r() < 0.6 ? ["0 0 0", 0.16] : ["255 240 210", 0.06];
      glow(brush, x, y, 0, radius, [
        [0, `rgb(${color} / ${share})`],
        [1, `rgb(${color} / 0)`],
      ]);
    }
  }
  brush.globalAlpha = WALL_SHADE;
  // The small shadow picture is stretched over the whole floor. The restore below takes back the
  // opacity along with the clip.
  brush.drawImage(softWalls(map), 0, 0, width, height);
  brush.restore();
}

/** The walls in so few points that they are all shadow when they are drawn large. */
function softWalls(map: SpireFloorMap) {
  const { cols, rows } = map;
  const [mask, onMask] = newSurface(cols * 2, rows * 2);
  for (let y = 0; y < rows; y++)
    for (let x = 0; x < cols; x++)
      if (map.grid[y * cols + x] === CELLS.WALL) onMask.fillRect(2 * x, 2 * y, 2, 2);
  // The blur comes from shrinking and growing again: for 60 columns the mask is 120 points wide,
  // then 40, then 600. Skipping the small step would leave the corners of the cells visible.
  return enlarge(enlarge(mask, Math.ceil(cols / 1.5), Math.ceil(rows / 1.5)), cols * 10, rows * 10);
}

function enlarge(picture: HTMLCanvasElement, width: number, height: number) {
  const [surface, brush] = newSurface(width, height);
  brush.imageSmoothingQuality = "high";
  brush.drawImage(picture, 0, 0, width, height);
  return surface;
}

// ---------- Carpets ----------

export function layCarpets(painting: Painting) {
  const { brush, map, spire, art, ts } = painting;
  if (!art.carpet) return;
  const cells = carpetCells(map);
  // A spire without a hue of its own keeps the colour of the picture, turned by 0 degrees.
  const cloth = tinted(art.carpet, `hue-rotate(${CARPET_HUES[spire.key] ?? 0}deg)`, spire.color);
  // Painted from the widest to the narrowest, so each layer leaves a rim of the one below: 4
  // points of shadow, then 6 of border, then the middle. In another order the wider ones would
  // cover the rest.
  const layers: [inset: number, look: string | CanvasPattern][] = [
    [2, "rgb(0 0 0 / 0.45)"],
    [6, weave(brush, cloth, 0.305, 0.04, 24)],
    [12, weave(brush, cloth, 0.4, 0.2, 120)],
  ];
  clipToGround(painting);
  for (const [inset, look] of layers) {
    const side = ts - 2 * inset;
    brush.fillStyle = look;
    brush.beginPath(); // in one piece: nothing is painted twice
    for (const cell of cells) {
      const [x, y] = [(cell % map.cols) * ts, Math.floor(cell / map.cols) * ts];
      brush.rect(x + inset, y + inset, side, side);
      // The inset leaves a gap between neighbours, which a bridge to the right and one downwards
      // close. With cells of 60 and an inset of 6, a square ends at 54, the bridge runs to 66, and
      // there the next square begins. Looking in two directions is enough, as the other cell looks
      // for no bridge back.
      if (cells.has(cell + 1)) brush.rect(x + ts - inset, y + inset, 2 * inset, side);
      if (cells.has(cell + map.cols)) brush.rect(x + inset, y + ts - inset, side, 2 * inset);
    }
    brush.fill();
  }
  brush.restore();
}

/**
 * Walks from point to point and gathers each cell once, however many carpets cross there. Cells
 * that are not ground are passed over without ending the walk.
 */
function carpetCells(map: SpireFloorMap) {
  const cells = new Set<number>();
  for (const { pts } of map.decor.carpets) {
    for (const [i, [endX, endY]] of pts.entries()) {
      // The first point starts from itself, so a carpet of a single point still covers its cell.
      let [x, y] = pts[Math.max(0, i - 1)];
      for (;;) {
        if (isGround(map, x, y)) cells.add(y * map.cols + x);
        if (x === endX && y === endY) break;
        // Both directions move at once, slantwise until one is reached: from 2,2 to 5,3 the way is
        // 3,3, then 4,3, then 5,3. The points must be whole numbers, or the end would never be met
        // exactly.
        x += Math.sign(endX - x);
        y += Math.sign(endY - y);
      }
    }
  }
  return cells;
}

/** A strip of the carpet that goes on for ever: below it lies its mirror image. */
function weave(brush: Brush, cloth: HTMLCanvasElement, from: number, share: number, width: number) {
  const height = 600;
  const [strip, onStrip] = newSurface(width, 2 * height);
  for (const side of [1, -1]) {
    // The second pass turns y into 1200 − y, so the picture fills 600 to 1200 upside down. Its
    // lower edges meet in the middle and its upper edges where the pattern repeats, so no seam
    // shows.
    onStrip.setTransform(1, 0, 0, side, 0, side < 0 ? 2 * height : 0);
    onStrip.drawImage(cloth, from * cloth.width, 0, share * cloth.width, cloth.height, 0, 0, width, height);
  }
  return brush.createPattern(strip, "repeat")!;
}

// ---------- Pools ----------

const GLOWS: Partial<Record<Hazard, [color: string, share: number]>> = {
  lava: ["255 90 20", 0.34],
  light: ["255 215 120", 0.3],
  void: ["150 90 255", 0.26],
};

export function paintPools(painting: Painting) {
  const { brush, map, art, ts } = painting;
  for (const { x, y, w, h, k } of map.decor.haz) {
    const [left, top, width, height] = [x, y, w, h].map((cells) => cells * ts);
    // A positive margin reaches beyond the pool, a negative one stays inside it. Clip and rounding
    // are undone after each use, so the next layer starts afresh.
    const within = (margin: number, paint: (box: Box) => void) => {
      const box: Box = [left - margin, top - margin, width + 2 * margin, height + 2 * margin];
      brush.save();
      brush.beginPath();
      brush.roundRect(...box, 18);
      brush.clip();
      paint(box);
      brush.restore();
    };
    // The stone goes 6 points beyond the pool and the liquid begins 6 points within it, which
    // leaves a rim 12 wide. The liquid must come second, or the stone would cover it.
    within(6, (box) => {
      brush.fillStyle = paving(brush, art.wall, [150, 75], darken(0.35));
      brush.fillRect(...box);
    });
    within(-6, (box) => {
      brush.fillStyle = liquid(painting, k);
      brush.fillRect(...box);
      shade(brush, [left, top, width, 0.6 * height], 0.6, 0);
    });
    // A kind without an entry, such as water, gives no colour, and the glow is left out.
    const [color, share] = GLOWS[k] ?? [];
    if (color) {
      // Twice as wide and 2.2 times as high as the pool, with the same centre: a pool of 200 by
      // 100 gets 400 by 220, and its light reaches 170.
      const bounds: Box = [left - width / 2, top - 0.6 * height, 2 * width, 2.2 * height];
      const reach = 0.85 * Math.max(width, height);
      const stops: [number, string][] = [
        [0, `rgb(${color} / ${share})`],
        [1, `rgb(${color} / 0)`],
      ];
      shine(brush, () => glow(brush, left + width / 2, top + height / 2, 10, reach, stops, bounds));
    }
  }
}

/**
 * A kind whose picture is missing falls through to the last line, as does any kind not named here:
 * darkened floor takes the place of the liquid.
 */
function liquid({ brush, art }: Painting, kind: Hazard) {
  const deep = (tile: Brush) => {
    tile.fillStyle = "rgb(4 40 60 / 0.62)";
    tile.fillRect(0, 0, tile.canvas.width, tile.canvas.height);
  };
  if (kind === "lava" && art.lava) return paving(brush, art.lava, [180, 180]);
  if (kind === "water" && art.tides) return paving(brush, art.tides, [160, 160], deep);
  if (kind === "void" && art.twi) return paving(brush, art.twi, [140, 140], darken(0.72));
  return paving(brush, art.floor, [140, 140], darken(0.5));
}
