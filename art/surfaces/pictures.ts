/*
 * Turns tables of carving functions into pictures that can be painted on demand. Building the list
 * carves nothing: each entry holds its function, and only paint runs it. The Relief it returns is
 * then lit by finish into raw bytes, and the writer that fits the file ending packs these.
 */
import sharp, { type Sharp } from "sharp";
import type { Picture } from "../picture";
import { carpet } from "./carpet";
import { flats, frames, sides } from "./catacombs";
import { emblem } from "./emblem";
import { lava } from "./lava";
import { pits, traps } from "./pits";
import type { Relief } from "./relief";
import { spireFloors } from "./spire-floors";
import { spireWalls } from "./spire-walls";

export const surfaces: Picture[] = [
  ...surfacesOf("catacombs", "dungeon", "jpg", sides, "across"),
  ...surfacesOf("catacombs", "dungeon", "jpg", flats, "both"),
  ...surfacesOf("catacombs", "dungeon", "webp", frames),
  ...surfacesOf("lava", "dungeon", "jpg", { lava }, "both"),
  ...surfacesOf("spire-floors", "tower/themes", "png", spireFloors, "both"),
  ...surfacesOf("spire-walls", "tower/themes", "png", spireWalls, "across"),
  ...surfacesOf("carpet", "tower", "png", { oil_carpet_topdown: carpet }, "both"),
  ...surfacesOf("pits", "tower", "png", pits),
  ...surfacesOf("emblem", "ui", "webp", { emblem }),
  ...surfacesOf("pits", "tower/props", "png", traps),
];

/**
 * The keys are file ending and choice of format at once. JPEG holds no alpha, so what a relief
 * says of its cover is lost there.
 */
const WRITERS = {
  jpg: (image: Sharp) => image.jpeg({ quality: 84, mozjpeg: true }),
  png: (image: Sharp) => image.png({ palette: true, quality: 56, dither: 0, effort: 10 }),
  webp: (image: Sharp) => image.webp({ quality: 84, effort: 6 }),
};

function surfacesOf(
  source: string,
  folder: string,
  ending: keyof typeof WRITERS,
  parts: Record<string, () => Relief>,
  tiles?: Picture["tiles"],
): Picture[] {
  return Object.entries(parts).map(([name, carve]) => ({
    file: `${folder}/${name}.${ending}`,
    sheet: "surfaces",
    tiles,
    code: ["relief", "shapes", "masonry", "remains", source].map((module) => `surfaces/${module}.ts`),
    recipe: () => null,
    paint() {
      const relief = carve();
      const { width, height } = relief.size;
      // Raw bytes have no header: size and channels must match what finish fills, four bytes a
      // point, row by row.
      const image = sharp(relief.finish(), { raw: { width, height, channels: 4 } });
      return WRITERS[ending](image).toBuffer();
    },
  }));
}
