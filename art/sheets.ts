// Contact sheets: a theme's pictures side by side, as large as in battle, as in a list, and as small as on the map.

import { mkdirSync } from "node:fs";
import { basename, join } from "node:path";
import sharp, { type OverlayOptions } from "sharp";
import type { Picture } from "./picture";

const FOLDER = "shots";
const MAP_GREEN = "#2c5443";
const DUSK = "#2b3336";

interface Layout {
  name: string;
  /** pixels a picture */
  cell: number;
  columns: number;
  rows: number;
  ground: string;
  labels?: boolean;
  /** black shapes: whatever looks alike here is told apart by its colour only */
  silhouettes?: boolean;
}

const LAYOUTS: Layout[] = [
  { name: "battle", cell: 300, columns: 5, rows: 4, ground: DUSK, labels: true },
  { name: "list", cell: 96, columns: 14, rows: 14, ground: DUSK },
  { name: "map", cell: 44, columns: 20, rows: 20, ground: MAP_GREEN },
  { name: "shapes", cell: 48, columns: 20, rows: 20, ground: "#d8cfb8", silhouettes: true },
];

/** Lays out the painted pictures; gives the names of the sheets. */
export async function layOut(theme: string, pictures: Picture[], assets: string) {
  mkdirSync(FOLDER, { recursive: true });
  const sheets: string[] = [];
  for (const layout of LAYOUTS) {
    const most = layout.columns * layout.rows;
    for (let first = 0; first < pictures.length; first += most) {
      const page = pictures.length > most ? `-${first / most + 1}` : "";
      const file = join(FOLDER, `${theme}-${layout.name}${page}.png`);
      await drawSheet(layout, pictures.slice(first, first + most), assets, file);
      sheets.push(file);
    }
  }
  return sheets;
}

async function drawSheet(layout: Layout, pictures: Picture[], assets: string, file: string) {
  const { cell, columns, ground, labels } = layout;
  const gap = 6;
  const high = cell + gap + (labels ? 16 : 0);
  const place = (index: number) => ({
    left: gap + (index % columns) * (cell + gap),
    top: gap + Math.floor(index / columns) * high,
  });
  const width = Math.min(columns, pictures.length) * (cell + gap) + gap;
  const height = Math.ceil(pictures.length / columns) * high + gap;
  const captions = pictures.map((picture, index) => {
    const { left, top } = place(index);
    return `<text x="${left + cell / 2}" y="${top + cell + 13}">${basename(picture.file).split(".")[0]}</text>`;
  });
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">
    <rect width="100%" height="100%" fill="${ground}"/>
    <g font-family="sans-serif" font-size="13" text-anchor="middle" fill="#d8cfb8">${labels ? captions.join("") : ""}</g>
  </svg>`;
  const placed = pictures.map(async (picture, index): Promise<OverlayOptions> => {
    const file = join(assets, picture.file);
    const small = sharp(picture.tiles && labels ? await laidOut(file) : file).ensureAlpha();
    small.resize(cell, cell, { fit: "contain", background: "#0000" });
    const hasShape = (await small.metadata()).hasAlpha; // a JPEG fills its frame
    if (layout.silhouettes && hasShape) small.linear([0, 0, 0, 1], [0, 0, 0, 0]);
    return { input: await small.png().toBuffer(), ...place(index) };
  });
  await sharp(Buffer.from(svg))
    .composite(await Promise.all(placed))
    .png()
    .toFile(file);
}

/** Three times three of it, as the game lays it. */
async function laidOut(file: string) {
  const { width, height } = await sharp(file).metadata();
  const size = { width: width * 3, height: height * 3 };
  return sharp({ create: { ...size, channels: 4, background: "#0000" } })
    .composite([{ input: file, tile: true }])
    .png()
    .toBuffer();
}
