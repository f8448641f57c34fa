/** Paints the ground of a board, once: floor, lava, walls and gates, and the light that lies on them. */

import { hash, type Random, rng } from "../../basics/chance";
import { G } from "../../registry";
import { type Brush, glow, newSurface, shade, shine, stand, stillPicture, tinted } from "../brush";
import type { GridBoard } from "./board";
import type { GridCell } from "./plan";

declare module "../../registry" {
  interface Dgx {
    /** The pictures of one look. */
    loadArt(name: string): Promise<BoardArt>;
    /** `ts` is the width of a cell. Two rows of ground lie below the board. */
    composeBoard(board: GridBoard, ts: number, look: BoardLook, art: BoardArt): Promise<HTMLCanvasElement>;
  }
}

type BoardArt = Record<ArtName, HTMLImageElement | null>;
type ArtName = "floor" | "wall" | "lava" | "door" | (typeof PROPS)[number];

export interface BoardLook {
  name: string;
  /** Its floor and walls. */
  tex: string;
  /** Makes another liquid of the lava. */
  pool: string;
  /** Its glow. */
  light: string;
}

/** What lies around, by the number of the cell; then what belongs to walls and traps. */
const PROPS = ["bones", "skulls", "rubble", "candles", "torch", "trap"] as const;

const THEMES: BoardLook[] = [
  { name: "Molten", tex: "embers", pool: "none", light: "#ff8a3a" },
  { name: "Acid", tex: "order", pool: "hue-rotate(95deg) saturate(1.3)", light: "#9bffb0" },
  {
    name: "Void",
    tex: "twilight",
    pool: "hue-rotate(250deg) saturate(1.5) brightness(.8)",
    light: "#c9a2ff",
  },
];
const LABYRINTH: BoardLook = { name: "Darkness", tex: "tides", pool: "none", light: "#7fd6ff" };

export function install() {
  G.dgx.loadArt = loadArt;
  G.dgx.composeBoard = composeBoard;
}

export function lookOf({ mode, theme }: GridBoard) {
  return mode === "halls" ? THEMES[theme] : LABYRINTH;
}

async function loadArt(name: string) {
  const paths: Record<string, string> = {
    floor: `tower/themes/${name}_floor.png`,
    wall: `tower/themes/${name}_wall.png`,
    lava: "dungeon/lava.jpg",
    door: "tower/props/door_guard.png",
    ...Object.fromEntries(PROPS.map((prop) => [prop, `tower/props/${prop}.png`])),
  };
  const entries = Object.entries(paths).map(async ([key, path]) => [key, await G.loadPicture(path)]);
  return Object.fromEntries(await Promise.all(entries)) as BoardArt;
}

const ROWS_BELOW = 2;

interface Painting {
  board: GridBoard;
  ts: number;
  look: BoardLook;
  art: BoardArt;
  width: number;
  height: number;
  /** The light is the same on every board of one floor and kind. */
  r: Random;
}

async function composeBoard(board: GridBoard, ts: number, look: BoardLook, art: BoardArt) {
  const [width, height] = [board.cols * ts, (board.rows + ROWS_BELOW) * ts];
  const [surface, brush] = newSurface(width, height);
  const r = rng(hash("dgx", board.floor, board.mode, board.cols));
  const painting = { board, ts, look, art, width, height, r };
  const steps = [
    paintFloor,
    paintLava,
    paintWalls,
    paintTorches,
    paintGates,
    paintExits,
    paintThings,
    paintEdges,
  ];
  for (const paint of steps) paint(brush, painting);
  return stillPicture(await createImageBitmap(surface));
}

/** The cells of some kinds, with their left upper corners. */
function each(
  { board, ts }: Painting,
  kinds: string,
  paint: (x: number, y: number, cell: GridCell, at: number) => void,
) {
  board.cells.forEach((cell, at) => {
    const [x, y] = [(at % board.cols) * ts, Math.floor(at / board.cols) * ts];
    if (kinds.split(" ").includes(cell.t)) paint(x, y, cell, at);
  });
}

function tile(brush: Brush, picture: CanvasImageSource, size: number) {
  const { width, height } = brush.canvas;
  for (let y = 0; y < height; y += size)
    for (let x = 0; x < width; x += size) brush.drawImage(picture, x, y, size, size);
}

function paintFloor(brush: Brush, { board, ts, art, width, height, r }: Painting) {
  if (art.floor) tile(brush, art.floor, 3 * ts);
  brush.fillStyle = `rgb(0 0 0 / ${board.mode === "halls" ? 0.28 : 0.68})`;
  brush.fillRect(0, 0, width, height);
  for (let i = 0; i < (board.cols * board.rows) / 6; i++) {
    const [x, y, size] = [r() * width, r() * height, ts * (1 + r() * 2.5)];
    const [color, alpha] = r() < 0.6 ? ["0 0 0", 0.18] : ["255 230 190", 0.05];
    glow(brush, x, y, 0, size, [
      [0, `rgb(${color} / ${alpha})`],
      [1, `rgb(${color} / 0)`],
    ]);
  }
}

/** Neighbouring cells melt into one pool with a sunken rim. */
function paintLava(brush: Brush, painting: Painting) {
  const { board, ts, look, art, width, height } = painting;
  if (!board.cells.some(({ t }) => t === "l")) return;
  if (art.lava) {
    const mask = poolMask(painting, 16);
    const [pools, liquid] = newSurface(width / 2, height / 2);
    tile(liquid, tinted(art.lava, look.pool, look.light), 1.5 * ts);
    liquid.globalCompositeOperation = "destination-in";
    liquid.drawImage(mask, 0, 0, width / 2, height / 2);
    const [rim, shadow] = newSurface(mask.width, mask.height);
    shadow.globalAlpha = 0.25;
    for (let angle = 0; angle < 6; angle += Math.PI / 4)
      shadow.drawImage(mask, 2.5 * Math.cos(angle), 1 + 2.5 * Math.sin(angle));
    brush.drawImage(rim, 0, 0, width, height);
    brush.drawImage(pools, 0, 0, width, height);
  }
  shine(brush, () =>
    each(painting, "l", (x, y) =>
      glow(brush, x + ts / 2, y + ts / 2, 0, 1.3 * ts, [
        [0, `${look.light}38`],
        [1, `${look.light}00`],
      ]),
    ),
  );
}

/** It has so few points a cell that its edges are soft when it is drawn at full size. */
function poolMask(painting: Painting, points: number) {
  const { board, ts, width, height, r } = painting;
  const [mask, brush] = newSurface((width * points) / ts, (height * points) / ts);
  brush.scale(points / ts, points / ts);
  const isLava = (at: number) => board.cells[at]?.t === "l";
  each(painting, "l", (x, y, _cell, at) => {
    brush.beginPath();
    brush.arc(x + ts / 2, y + ts / 2, ts * (0.5 + r() * 0.12), 0, 7);
    brush.fill();
    if (x + ts < width && isLava(at + 1)) brush.fillRect(x + ts / 2, y + 0.08 * ts, ts, 0.84 * ts);
    if (isLava(at + board.cols)) brush.fillRect(x + 0.08 * ts, y + ts / 2, 0.84 * ts, ts);
  });
  return mask;
}

/** Walls rise above their row, and their shadow falls on the next. */
function paintWalls(brush: Brush, painting: Painting) {
  const { ts, art } = painting;
  each(painting, "w gc go", (x, y) => {
    const [top, height] = [y - 0.35 * ts, 1.35 * ts];
    if (art.wall) {
      const strip = art.wall.naturalWidth / 4;
      const from = ((x / ts) % 4) * strip;
      brush.drawImage(art.wall, from, 0, strip, art.wall.naturalHeight, x, top, ts, height);
    }
    shade(brush, [x, top, ts, height], 0.55, 0.15);
    shade(brush, [x, y + ts, ts, 0.6 * ts], 0.6, 0);
  });
}

function paintTorches(brush: Brush, painting: Painting) {
  const { ts, art } = painting;
  each(painting, "w", (x, y, { torch }) => {
    if (!torch) return;
    if (art.torch) brush.drawImage(art.torch, x + 0.28 * ts, y - 0.2 * ts, 0.44 * ts, 0.66 * ts);
    shine(brush, () =>
      glow(brush, x + ts / 2, y + 0.85 * ts, 0, 2.4 * ts, [
        [0, "rgb(255 170 80 / 0.42)"],
        [1, "rgb(255 170 80 / 0)"],
      ]),
    );
  });
}

/** After all walls, as they are wider than one, and after the torches, whose light would burn out their marble. */
function paintGates(brush: Brush, painting: Painting) {
  const { ts, art } = painting;
  each(painting, "gc go", (x, y, { t }) => {
    const height = Math.min(1.45 * ts, y + ts); // in the first row there is no more room
    if (art.door) stand(brush, art.door, x + ts / 2, y + ts, height);
    if (t === "gc") return;
    // Behind the open door lies darkness.
    brush.beginPath();
    brush.arc(x + ts / 2, y + 0.26 * ts, 0.4 * ts, Math.PI, 0);
    brush.lineTo(x + 0.9 * ts, y + 0.95 * ts);
    brush.lineTo(x + 0.1 * ts, y + 0.95 * ts);
    const depth = brush.createLinearGradient(0, y - 0.14 * ts, 0, y + 0.95 * ts);
    depth.addColorStop(0, "#000");
    depth.addColorStop(1, "#1d130c");
    brush.fillStyle = depth;
    brush.fill();
  });
}

/** Under the stairs lies their shadow, and on the ground before them the light of the portal and the braziers. */
function paintExits(brush: Brush, painting: Painting) {
  const { ts } = painting;
  each(painting, "e", (left, top) => {
    const [x, y] = [left + ts / 2, top + 0.45 * ts];
    glow(brush, x, y, 0.15 * ts, 1.15 * ts, [
      [0, "rgb(0 0 0 / 0.82)"],
      [0.55, "rgb(0 0 0 / 0.52)"],
      [1, "rgb(0 0 0 / 0)"],
    ]);
    shine(brush, () => {
      glow(brush, x, y - 0.45 * ts, 0, 1.1 * ts, [
        [0, "rgb(130 210 255 / 0.28)"],
        [0.5, "rgb(180 150 255 / 0.12)"],
        [1, "rgb(180 150 255 / 0)"],
      ]);
      for (const side of [-1, 1]) {
        glow(brush, x + side * 0.55 * ts, y + 0.22 * ts, 0, 0.85 * ts, [
          [0, "rgb(255 165 65 / 0.28)"],
          [1, "rgb(255 165 65 / 0)"],
        ]);
      }
    });
  });
}

function paintThings(brush: Brush, painting: Painting) {
  const { ts, art } = painting;
  each(painting, "x f", (x, y, { t, d }) => {
    const thing = art[t === "x" ? "trap" : PROPS[(d ?? 0) % 4]];
    if (!thing) return;
    if (t === "x") brush.drawImage(thing, x + 0.08 * ts, y + 0.08 * ts, 0.84 * ts, 0.84 * ts);
    else if (d !== undefined) stand(brush, thing, x + ts / 2, y + 0.85 * ts, 0.62 * ts);
  });
}

/** The ground loses itself in the dark. */
function paintEdges(brush: Brush, { ts, width, height }: Painting) {
  const [inner, outer] = [0.3 * Math.min(width, height), 0.7 * Math.max(width, height)];
  glow(
    brush,
    width / 2,
    height / 2,
    inner,
    outer,
    [
      [0, "rgb(0 0 0 / 0)"],
      [1, "rgb(0 0 0 / 0.5)"],
    ],
    [0, 0, width, height],
  );
  const edges = [
    [0, height, 0, height - ROWS_BELOW * ts],
    [0, 0, 0.4 * ts, 0],
    [width, 0, width - 0.4 * ts, 0],
  ];
  for (const [x0, y0, x1, y1] of edges) {
    const dark = brush.createLinearGradient(x0, y0, x1, y1);
    dark.addColorStop(0, "rgb(0 0 0)");
    dark.addColorStop(1, "rgb(0 0 0 / 0)");
    brush.fillStyle = dark;
    brush.fillRect(0, 0, width, height);
  }
}
