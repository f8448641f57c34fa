/** Stone by code alone, for as long as a picture is missing. Its details are the same everywhere. */
import { hash, rng } from "../../../basics/chance";
import { h } from "../../../basics/page-elements";

type Paint = CanvasRenderingContext2D;

const TILE = 64;

/** Lines of bricks, some with moss. */
export function bricks() {
  // A fixed seed gives the same bricks at each call. The order of the draws is part of the
  // pattern: one more call of r() would change the bricks after it.
  const r = rng(hash("ctex", "w"));
  return tile("#120e16", (x) => {
    for (let row = 0; row < 8; row++) {
      for (let i = -1; i <= 3; i++) {
        // Odd rows shift by half a brick. There i = -1 starts at -10 and fills the left edge,
        // which would otherwise show bare ground.
        const [left, top] = [22 * i + 11 * (row % 2) + 1, 8 * row + 1];
        const v = 58 + Math.floor(26 * r());
        box(x, `rgb(${v},${v - 5},${v + 6})`, left, top, 20, 6);
        box(x, "rgba(255,255,255,.10)", left, top, 20, 1);
        box(x, "rgba(0,0,0,.35)", left, top + 5, 20, 1);
        if (r() < 0.3) box(x, "rgba(70,95,60,.55)", left - 1 + Math.floor(16 * r()), top + 4, 4, 2);
      }
    }
  });
}

export function flagstones() {
  const r = rng(hash("ctex", "f"));
  return tile("#2a2530", (x) => {
    for (let i = 0; i < 4; i++) {
      for (let j = 0; j < 4; j++) {
        const v = 44 + Math.floor(18 * r());
        // A stone of 14 in a square of 16 leaves one unit of ground on its sides, so joints are
        // two wide, also where one tile meets the next.
        box(x, `rgb(${v},${v - 4},${v + 4})`, 16 * i + 1, 16 * j + 1, 14, 14);
      }
    }
  });
}

export function roughCeiling() {
  const r = rng(hash("ctex", "c"));
  return tile("#16121a", (x) => {
    for (let i = 0; i < 90; i++) {
      const v = 22 + Math.floor(20 * r());
      // With r() below 1 the left edge is at most 61, so a fleck three wide ends at 64 and is not
      // cut by the tile's edge.
      box(x, `rgb(${v},${v},${v + 6})`, Math.floor(62 * r()), Math.floor(62 * r()), 3, 2);
    }
  });
}

function tile(ground: string, paint: (x: Paint) => void) {
  const canvas = h("canvas", { width: TILE, height: TILE });
  const x = canvas.getContext("2d")!;
  box(x, ground, 0, 0, TILE, TILE);
  paint(x);
  return canvas;
}

/**
 * Leaves its colour in the context, so a caller that fills a path afterwards has to set fillStyle
 * again, as paintedStatue does.
 */
function box(x: Paint, color: string, left: number, top: number, width: number, height: number) {
  x.fillStyle = color;
  x.fillRect(left, top, width, height);
}

// ---------- On a wall of 128 x 128 units ----------

export function paintCrack(x: Paint) {
  x.strokeStyle = "#05030a";
  x.lineWidth = 2;
  x.beginPath();
  // The first lineTo of a new path only sets its start, so no moveTo is needed.
  for (const [a, b] of [
    [60, 0],
    [52, 40],
    [72, 68],
    [56, 128],
  ]) {
    x.lineTo(a, b);
  }
  x.stroke();
  box(x, "rgba(160,110,255,.7)", 62, 60, 4, 4);
}

export function paintDoor(x: Paint) {
  box(x, "#1a1418", 14, 10, 100, 118);
  // Planks of 12 at steps of 16 let the dark backing show through as gaps of 4. The bands come
  // after them, to lie across.
  for (let i = 0; i < 6; i++) box(x, "#4a3a30", 18 + 16 * i, 12, 12, 116);
  for (let j = 0; j < 4; j++) box(x, "#2a2a30", 14, 22 + 30 * j, 100, 6);
  // Two rows of four: i = 5 lands in the second column of the lower row, at 46, 78.
  for (let i = 0; i < 8; i++) box(x, "#ff5a2a", 24 + 22 * (i % 4), 34 + 44 * Math.floor(i / 4), 4, 8);
}

export function paintPlate(x: Paint) {
  box(x, "#211d27", 38, 40, 52, 60);
  box(x, "#4f4a58", 41, 43, 46, 54);
  box(x, "#17141b", 60, 50, 8, 44);
}

/** A fire in the bowl of a torch, from the middle of its rim: four frames that follow one another. */
export function paintFlame(x: Paint, frame: number) {
  // The frame has to be 0 to 3, as both lists have four entries. The caller must have moved the
  // origin to the rim, since the flame rises from y = 0 into negative y.
  const sway = [0, 3, -1, -3][frame];
  const tall = [30, 37, 27, 34][frame];
  // From large to small, so that the brighter cores stay on top. In frame 1 the middle layer is
  // about 27 tall and its tip leans 4.8 to the right.
  for (const [color, size] of [
    ["#ff4a00", 1],
    ["#ffa21f", 0.74],
    ["#fff1a8", 0.44],
  ] as const) {
    const bend = -0.6 * tall * size;
    x.fillStyle = color;
    x.beginPath();
    x.moveTo(-11 * size, 0);
    x.quadraticCurveTo(-13 * size + sway, bend, 1.6 * sway, -tall * size);
    x.quadraticCurveTo(13 * size + sway, bend, 11 * size, 0);
    x.fill();
  }
}

/** The Archon of the vault, before his own picture is there. */
export function paintedStatue() {
  const canvas = h("canvas", { width: 64, height: 96 });
  const x = canvas.getContext("2d")!;
  // The plinth comes first and the body ends on its upper edge, y = 82; face and eyes must follow
  // the body, or it would cover them.
  box(x, "#4b4752", 14, 82, 36, 14);
  x.fillStyle = "#6d6876";
  x.beginPath();
  for (const [a, b] of [
    [32, 8],
    [48, 30],
    [46, 82],
    [18, 82],
    [16, 30],
  ]) {
    x.lineTo(a, b);
  }
  x.fill();
  x.fillStyle = "#2a2730";
  x.beginPath();
  x.ellipse(32, 26, 9, 11, 0, 0, 2 * Math.PI);
  x.fill();
  for (const eye of [27, 34]) box(x, "#7fe0ff", eye, 25, 3, 2);
  return canvas;
}
