import sharp, { type Sharp } from "sharp";
import type { Picture } from "../picture";
import { flats, frames, sides } from "./catacombs";
import { lava } from "./lava";
import type { Relief } from "./relief";

export const surfaces: Picture[] = [
  ...surfacesOf("catacombs", "dungeon", "jpg", sides, "across"),
  ...surfacesOf("catacombs", "dungeon", "jpg", flats, "both"),
  ...surfacesOf("catacombs", "dungeon", "webp", frames),
  ...surfacesOf("lava", "dungeon", "jpg", { lava }, "both"),
];

const WRITERS = {
  jpg: (image: Sharp) => image.jpeg({ quality: 84, mozjpeg: true }),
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
      const image = sharp(relief.finish(), { raw: { width, height, channels: 4 } });
      return WRITERS[ending](image).toBuffer();
    },
  }));
}
