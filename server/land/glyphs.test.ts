/*
 * Reads the packed letters back with an independent reader and checks names, sizes, distance
 * values and refusals. `read` takes the message apart by the same field numbers that the writer
 * uses, and the tests work on its result.
 */
import { PbfReader } from "pbf";
import { expect, test } from "vitest";
import { FONT, glyphs } from "./glyphs";

interface Glyph {
  id: number;
  bitmap: Uint8Array;
  width: number;
  height: number;
  advance: number;
}

async function read(start: number) {
  const stack = { name: "", range: "", glyphs: new Map<string, Glyph>() };
  new PbfReader(await glyphs(FONT, start)).readFields((tag, _, pbf) => {
    if (tag !== 1) return;
    pbf.readMessage((field, found) => {
      if (field === 1) found.name = pbf.readString();
      if (field === 2) found.range = pbf.readString();
      if (field !== 3) return;
      // Fields that were not written stay undefined, such as the bitmap of a space.
      const glyph = pbf.readMessage(readGlyph, {} as Glyph);
      found.glyphs.set(String.fromCodePoint(glyph.id), glyph);
    }, stack);
  }, undefined);
  return stack;
}

function readGlyph(field: number, glyph: Glyph, pbf: PbfReader) {
  if (field === 1) glyph.id = pbf.readVarint();
  if (field === 2) glyph.bitmap = pbf.readBytes();
  if (field === 3) glyph.width = pbf.readVarint();
  if (field === 4) glyph.height = pbf.readVarint();
  if (field === 7) glyph.advance = pbf.readVarint();
}

test.each([
  [0, "AzÉ "],
  [256, "ŁąŚő"],
  [768, "Ωλ"],
  [1024, "Жд"],
])("letters from %i on: %s", async (start, letters) => {
  const { name, range, glyphs } = await read(start);
  expect([name, range]).toEqual([FONT, `${start}-${start + 255}`]);
  for (const letter of letters) expect(glyphs.get(letter)!.advance).toBeGreaterThan(4);
  // Bitmaps have a border of 3 pixels on every side, so a letter of 10 by 18 needs 16 × 24 = 384
  // bytes. Width 0 means no bitmap at all.
  for (const { bitmap, width, height } of glyphs.values())
    expect(bitmap?.length ?? 0).toBe(width && (width + 6) * (height + 6));
});

test("the map view finds the edge of a letter at three quarters of the scale", async () => {
  const { bitmap, width, height } = (await read(0)).glyphs.get("I")!;
  // Cuts out the one row through the middle of the letter, counting the 3 border rows above it.
  const row = bitmap.subarray(Math.floor(height / 2 + 3) * (width + 6)).subarray(0, width + 6);
  expect(Math.max(...row)).toBeGreaterThan(192);
  // The outermost pixel's centre lies at least 2.5 pixels from the letter, which gives at most 255
  // × (0.75 - 2.5 / 8), about 112.
  expect(row[0]).toBeLessThan(130);
  expect(row[width + 5]).toBeLessThan(130);
});

test("ranges without letters are empty, other fonts and odd ranges refused", async () => {
  expect((await read(0x4e00)).glyphs.size).toBe(0);
  // Each case trips a different check: the font, the step of 256, the lower bound, the upper bound
  // and the test for a whole number.
  for (const [stack, start] of [
    ["Gothic", 0],
    [FONT, 7],
    [FONT, -256],
    [FONT, 65536],
    [FONT, Number.NaN],
  ] as const)
    await expect(glyphs(stack, start)).rejects.toThrow(RangeError);
});
