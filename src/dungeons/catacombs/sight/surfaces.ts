/** The surfaces of the catacombs, all of one size: pictures of stone, and what hangs on them. */
import { hash, rng } from "../../../basics/chance";
import { h } from "../../../basics/page-elements";
import { G } from "../../../registry";
import { CELL } from "../floor";
import type { Drawable } from "./brush";
import { bricks, flagstones, paintCrack, paintDoor, paintPlate, roughCeiling } from "./painted-stone";

type Paint = CanvasRenderingContext2D;

export const SURFACE = { width: 384, height: 768 };
/** A wall is one cell wide and, as a phone shows it, so many cells high. */
const TALL = 2.45;
/** Where the rim of a torch hangs, as a share of the height. */
export const TORCH_HEIGHT = 0.452;

const PICTURES = {
  wall: "dungeon/crawl_wall.jpg",
  niche: "dungeon/crawl_niche.jpg",
  bones: "dungeon/crawl_bones.jpg",
  crack: "dungeon/crack.jpg",
  door: "dungeon/gate.jpg",
  plate: "dungeon/plate.jpg",
  floor: "dungeon/crawl_floor.jpg",
  ceiling: "dungeon/crawl_ceil.jpg",
  lever: "dungeon/lever.png",
  pulled: "dungeon/lever_pulled.png",
};
type Found = Partial<Record<keyof typeof PICTURES, Drawable | null>>;

/** By their places in this list the brushes know them. */
const SURFACES = [
  ...["wall", "niche", "bones", "crack", "torch", "crystal", "lever", "pulled", "door", "floor", "ceiling"],
] as const;
type Surface = (typeof SURFACES)[number];
export const layerOf = (surface: Surface) => SURFACES.indexOf(surface);

const BY_CODE: Record<number, Surface> = {
  [CELL.cracked]: "crack",
  [CELL.torch]: "torch",
  [CELL.crystal]: "crystal",
  [CELL.door]: "door",
  [CELL.lever]: "lever",
  [CELL.pulled]: "pulled",
};
/** Of twelve plain walls seven are bare, four hold a shelf for the dead, and one is built of them. */
const PLAIN: Surface[] = [...Array(7).fill("wall"), ...Array(4).fill("niche"), "bones"];

/** A number of its own for each side of a wall. */
export const ownNumber = (floor: number, cell: number, face: number) =>
  ((cell * 179 + face * 53 + floor * 31) * 2654435761) >>> 0;

/** What a wall shows. `own` is its number; the back of the vault stays bare, for the exit. */
export function surfaceOf(code: number, own: number, isBare: boolean) {
  return BY_CODE[code] ?? (isBare ? "wall" : PLAIN[(own >>> 8) % PLAIN.length]);
}

export interface Surfaces {
  /** As they can be had now, */
  now: HTMLCanvasElement[];
  /** and when the pictures are there. */
  later: Promise<HTMLCanvasElement[]>;
}

export function paintSurfaces(): Surfaces {
  const pictures = Object.entries(PICTURES).map(async ([name, path]) => [name, await G.loadPicture(path)]);
  const later = Promise.all(pictures).then((found) => {
    surfaces.now = dressed(Object.fromEntries(found));
    return surfaces.now;
  });
  const surfaces: Surfaces = { now: dressed({}), later };
  return surfaces;
}

export function useSurfaces(use: (surfaces: HTMLCanvasElement[]) => void) {
  const { now, later } = G.crawl.tex();
  use(now);
  later.then(use);
}

function dressed(found: Found) {
  const wall = found.wall ?? paintedWall();
  const plate = found.plate ?? paintedWall(paintPlate);
  const all: Record<Surface, HTMLCanvasElement> = {
    wall: surface(wall),
    niche: surface(found.niche ?? wall),
    bones: surface(found.bones ?? wall),
    crack: surface(found.crack ?? paintedWall(paintCrack)),
    torch: surface(wall, TORCH_HEIGHT, hangTorch),
    crystal: surface(wall, 0.5, growCrystals),
    lever: surface(plate, 0.4775, (x) => hangLever(x, found.lever, -1, "255,90,60")),
    pulled: surface(plate, 0.4775, (x) => hangLever(x, found.pulled, 1, "93,255,122")),
    door: surface(found.door ?? paintedWall(paintDoor)),
    floor: surface(found.floor ?? flagstones()),
    ceiling: surface(found.ceiling ?? roughCeiling()),
  };
  return SURFACES.map((name) => all[name]);
}

function paintedWall(paint?: (x: Paint) => void) {
  return canvasOf((x) => {
    const tile = bricks();
    x.imageSmoothingEnabled = false;
    for (let y = 0; y < SURFACE.height; y += SURFACE.width)
      x.drawImage(tile, 0, y, SURFACE.width, SURFACE.width);
    x.scale(SURFACE.width / 128, SURFACE.height / 128);
    paint?.(x);
  });
}

function canvasOf(paint: (x: Paint) => void) {
  const canvas = h("canvas", SURFACE);
  paint(canvas.getContext("2d")!);
  return canvas;
}

function surface(stone: Drawable, height = 0, hang?: (x: Paint) => void) {
  return canvasOf((x) => {
    x.drawImage(stone, 0, 0, SURFACE.width, SURFACE.height);
    hangOn(x, SURFACE.width, SURFACE.height, height);
    hang?.(x);
  });
}

/** From now on the brush draws in units of 1/128 of a cell, from a point on the wall's middle line. */
export function hangOn(x: Paint, width: number, height: number, share: number) {
  x.translate(width / 2, height * share);
  x.scale(width / 128, height / TALL / 128);
}

// ---------- What hangs there ----------

type Point = [x: number, y: number];
type Stop = [at: number, color: string];

function shape(x: Paint, fill: string | CanvasGradient, ...points: Point[]) {
  x.fillStyle = fill;
  x.beginPath();
  for (const point of points) x.lineTo(...point);
  x.fill();
}

function disc(x: Paint, fill: string | CanvasGradient, [cx, cy]: Point, radius: number) {
  x.fillStyle = fill;
  x.beginPath();
  x.arc(cx, cy, radius, 0, 2 * Math.PI);
  x.fill();
}

function stops(gradient: CanvasGradient, ...colors: Stop[]) {
  for (const [at, color] of colors) gradient.addColorStop(at, color);
  return gradient;
}

function iron(x: Paint, half: number) {
  const gradient = x.createLinearGradient(-half, 0, half, 0);
  return stops(gradient, [0, "#17141a"], [0.3, "#8a8290"], [0.55, "#4a4450"], [1, "#121016"]);
}

/** Bowl and handle; the fire in it is alive. */
function hangTorch(x: Paint) {
  x.fillStyle = "rgba(8,4,6,.6)";
  x.beginPath();
  x.ellipse(3, 30, 13, 34, 0, 0, 2 * Math.PI);
  x.fill();
  shape(x, "#3a2415", [-4, 6], [4, 6], [2.5, 56], [-2.5, 56]);
  shape(x, iron(x, 11), [-11, 38], [11, 38], [9, 44], [-9, 44]);
  shape(x, iron(x, 14), [-14, -2], [14, -2], [8, 16], [-8, 16]);
  shape(x, iron(x, 16), [-16, -4], [16, -4], [16, 1], [-16, 1]);
  shape(x, iron(x, 5), [-5, 54], [5, 54], [0, 64]);
}

/** Large ones behind, small ones before them. */
function growCrystals(x: Paint) {
  const r = rng(hash("ctex", "cr"));
  x.fillStyle = "rgba(0,10,30,.35)";
  x.fillRect(-64, -400, 128, 900);
  const seeds = Array.from({ length: 6 }, () => [92 * r() - 46, 70 * r() - 20, 16 + 30 * r(), 5 + 7 * r()]);
  for (const [size, spread, low] of [
    [2.1, 0.62, 10],
    [1.15, 1, 34],
  ]) {
    for (const [cx, cy, tall, wide] of seeds) {
      growCrystal(x, [cx * spread, cy + low], tall * size, wide * size * 0.9);
    }
  }
}

function growCrystal(x: Paint, [cx, cy]: Point, tall: number, wide: number) {
  x.save();
  x.translate(cx, cy);
  x.rotate(cx / 105);
  const ice = stops(x.createLinearGradient(0, -tall, 0, 0), [0, "#f0feff"], [0.4, "#6fe3ff"], [1, "#1a4a86"]);
  const shoulder = -0.6 * tall;
  shape(x, ice, [0, -tall], [wide, shoulder], [0.6 * wide, 0], [-0.6 * wide, 0], [-wide, shoulder]);
  shape(
    x,
    "rgba(8,34,92,.42)",
    [0, -tall],
    [wide, shoulder],
    [0.6 * wide, 0],
    [0.1 * wide, 0],
    [0.2 * wide, shoulder],
  );
  x.fillStyle = "rgba(255,255,255,.75)";
  x.fillRect(-0.35 * wide, -0.8 * tall, 1.2, 0.5 * tall);
  x.restore();
}

/** It points up or down from its slot, and its eyes shine. */
function hangLever(x: Paint, lever: Drawable | null | undefined, down: 1 | -1, light: string) {
  const length = 54;
  x.save();
  Object.assign(x, { shadowColor: "rgba(0,0,0,.7)", shadowBlur: 12, shadowOffsetX: 10, shadowOffsetY: 8 });
  if (lever) {
    const width = (length * lever.width) / lever.height;
    x.drawImage(lever, -width / 2, down > 0 ? -8 : 8 - length, width, length);
  } else {
    x.fillStyle = "#6b4a2a";
    x.fillRect(-3.5, down > 0 ? 0 : -length, 7, length);
  }
  x.restore();
  const eyes = down * (length - (down > 0 ? 19 : 17));
  const glow = x.createRadialGradient(0, eyes, 1, 0, eyes, 22);
  x.globalCompositeOperation = "lighter";
  disc(x, stops(glow, [0, `rgba(${light},.3)`], [1, `rgba(${light},0)`]), [0, eyes], 22);
}
