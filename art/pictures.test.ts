/*
 * Holds the picture files on disk against what the game and the eye expect of them. The first test
 * needs no image: it compares the list in pictures.ts with the facing the game's registry gives
 * for the same file. The other two decode the painted files below ASSETS through sharp, so the
 * pictures must have been painted before they run, and a file that can't be read makes its test
 * reject. Both helpers return a sentence for a faulty picture and undefined for a good one, so a
 * failure names the pictures at fault and not just their number.
 */
import sharp from "sharp";
import { expect, test } from "vitest";
import { groundOf, install } from "../src/figures/sprites";
import { G, openRegistry } from "../src/registry";
import { ASSETS, type Picture } from "./picture";
import { pictures } from "./pictures";

// The tests below ask G for spriteKey and spriteFacing, so this set-up runs while the module
// loads, before any test body.
openRegistry();
install();

/** Figures, but not the layers of one. */
const FIGURE = /^(monsters|heroes)\/(?!.*_(body|staff|hand)\.png)/;
const figures = pictures.filter(({ file }) => FIGURE.test(file));

test("figures look where the battle expects it", () => {
  // The comparison is strict: a figure that leaves out looks passes only if the game, too, gives
  // undefined for its key.
  const turned = figures.filter(({ file, looks }) => looks !== G.spriteFacing(G.spriteKey(file)));
  expect(turned.map(({ file, looks }) => `${file} ${looks}`)).toEqual([]);
});

test("surfaces lie side by side without a seam", async () => {
  // Pictures without tiles drop out here, so seamOf only ever sees "across" or "both".
  const seams = await Promise.all(pictures.filter(({ tiles }) => tiles).map(seamOf));
  expect(seams.filter(Boolean)).toEqual([]);
});

/** Where the edges meet, neighbours may differ as much as somewhere within. */
async function seamOf({ file, tiles }: Picture) {
  // Greyscale raw data has one byte per pixel, and the index arithmetic in step relies on that:
  // pixel (x, y) lies at y * width + x.
  const image = sharp(`${ASSETS}/${file}`).greyscale();
  const { data, info } = await image.raw().toBuffer({ resolveWithObject: true });
  const { width, height } = info;
  // Gives the mean difference in grey between two lines of pixels: columns a and b when across is
  // true, rows a and b otherwise. Dividing by the length keeps the result between 0 and 255
  // whatever the size of the picture.
  const step = (a: number, b: number, across: boolean) => {
    let sum = 0;
    const length = across ? height : width;
    for (let i = 0; i < length; i++) {
      sum += Math.abs(
        across ? data[i * width + a] - data[i * width + b] : data[a * width + i] - data[b * width + i],
      );
    }
    return sum / length;
  };
  // "across" tests only the left edge against the right; "both" goes on to test the top against
  // the bottom.
  for (const across of tiles === "both" ? [true, false] : [true]) {
    const last = (across ? width : height) - 1;
    // One step for each pair of neighbours: with a width of 256, last is 255 and the pairs run
    // from 0 and 1 up to 254 and 255. The pair 255 and 0, which meets only when the picture is
    // repeated, is left for the comparison below.
    const inside = Array.from({ length: last }, (_, i) => step(i, i + 1, across));
    // The limit comes from the picture itself, so a rough surface may differ more at its edge than
    // a smooth one. If the greatest step inside is 12, a step of 12 across the edge still passes
    // and 12.5 is a seam.
    if (step(last, 0, across) > Math.max(...inside)) return `${file} has a seam`;
  }
}

test("no picture is empty or cut, and all feet are on the ground", async () => {
  const faults = await Promise.all(
    pictures.filter(({ file, tiles }) => file.endsWith(".png") && !tiles).map(faultOf),
  );
  expect(faults.filter(Boolean)).toEqual([]);
});

async function faultOf({ file }: { file: string }) {
  // A file without an alpha channel gets a fully opaque one here, so it is reported as cut above
  // and does not slip through.
  const image = sharp(`${ASSETS}/${file}`).ensureAlpha().extractChannel("alpha");
  const { data, info } = await image.raw().toBuffer({ resolveWithObject: true });
  const { width, height } = info;
  if (!data.some((alpha) => alpha > 128)) return `${file} is empty`;
  const isOpaque = (x: number, y: number) => data[y * width + x] > 128;
  // The bottom row is not tested for a cut, here or in the loop below; for figures the check of
  // the ground looks at that end.
  for (let x = 0; x < width; x++) if (isOpaque(x, 0)) return `${file} is cut above`;
  for (let y = 0; y < height; y++) {
    if (isOpaque(0, y) || isOpaque(width - 1, y)) return `${file} is cut at the side`;
  }
  // Items, scenes and the separate layers of a figure have no feet to place, so for them the check
  // ends here.
  if (!FIGURE.test(file)) return;
  const ground = groundOf(G.spriteKey(file));
  // The limit is lower than the 128 above, so faint pixels under the feet count as part of the
  // figure. The search can't come back with -1, since an empty picture has already returned.
  const lowest = data.findLastIndex((alpha) => alpha > 24);
  // Turns the index into a row, and the rows below it into a share of the height. With a height of
  // 256 and the lowest pixel in row 249, 6 rows are free, which gives 6 / 256 or about 0.023.
  const empty = (height - 1 - Math.floor(lowest / width)) / height;
  // One row of difference is allowed for rounding. A figure for which groundOf gives undefined is
  // not judged.
  if (ground !== undefined && Math.abs(empty - ground) > 1 / height) {
    return `${file} leaves ${empty.toFixed(3)} free under the feet, not ${ground}`;
  }
}
