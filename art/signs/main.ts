/** Makes the font of the signs from their drawings. Run `npm run signs` after changing one. */
import { writeFile } from "node:fs/promises";
import opentype from "opentype.js";
import wawoff2 from "wawoff2";
import { signs } from "./drawings";
import { outline } from "./pen";

interface Table {
  tag: string;
  data: Buffer;
}

const EM = 1000;
const SIZE = 1.12; // a sign is a little taller than the capitals beside it
const BELOW = 0.2; // and hangs this far under the line, so that it sits centred on them

const UNIT = (EM * SIZE) / 24;

/** Writes an outline (24 units, y downwards) into a glyph path (y upwards), moved left by `slim` units. */
function glyphPath(commands: number[], slim: number) {
  const x = (value: number) => (value - slim) * UNIT;
  const y = (value: number) => EM * (SIZE - BELOW) - value * UNIT;
  const path = new opentype.Path();
  let [px, py] = [0, 0];
  for (let i = 0; i < commands.length; ) {
    const [verb, a, b, c, d, e, f] = commands.slice(i, i + 7);
    if (verb === 0) path.moveTo(x(a), y(b));
    if (verb === 1) path.lineTo(x(a), y(b));
    if (verb === 2) path.quadraticCurveTo(x(a), y(b), x(c), y(d));
    if (verb === 3) {
      // a conic (here: a piece of a circle) is close enough to this cubic
      const k = (4 * e) / (3 * (1 + e));
      path.bezierCurveTo(
        x(px + k * (a - px)),
        y(py + k * (b - py)),
        x(c + k * (a - c)),
        y(d + k * (b - d)),
        x(c),
        y(d),
      );
    }
    if (verb === 4) path.bezierCurveTo(x(a), y(b), x(c), y(d), x(e), y(f));
    if (verb === 5) path.close();
    const count = [2, 2, 4, 5, 6, 0][verb];
    if (count) [px, py] = verb === 3 ? [c, d] : commands.slice(i + count - 1, i + count + 1);
    i += count + 1;
  }
  return path;
}

/**
 * Adds a table of variation sequences, so that a sign followed by U+FE0F ("as a coloured picture")
 * is drawn from this font too. Without it, phones put their own coloured picture there.
 */
function withVariations(font: Buffer, codePoints: number[]) {
  const tables: Table[] = Array.from({ length: font.readUInt16BE(4) }, (_, i) => {
    const at = 12 + i * 16;
    const start = font.readUInt32BE(at + 8);
    return {
      tag: font.toString("latin1", at, at + 4),
      data: font.subarray(start, start + font.readUInt32BE(at + 12)),
    };
  });
  const cmap = tables.find((table) => table.tag === "cmap")!;
  cmap.data = addSubtable(cmap.data, variationTable(codePoints));
  // without the date of making and the sum over it, the same drawings always give the same file
  const head = tables.find((table) => table.tag === "head")!;
  head.data.fill(0, 8, 12).fill(0, 20, 36);
  return joinTables(font.subarray(0, 12), tables);
}

function variationTable(codePoints: number[]) {
  const table = Buffer.alloc(25 + codePoints.length * 4);
  table.writeUInt16BE(14, 0);
  table.writeUInt32BE(table.length, 2);
  table.writeUInt32BE(1, 6);
  table.writeUIntBE(0xfe0f, 10, 3);
  table.writeUInt32BE(21, 13);
  table.writeUInt32BE(codePoints.length, 21);
  for (const [i, code] of codePoints.entries()) table.writeUIntBE(code, 25 + i * 4, 3);
  return table;
}

function addSubtable(cmap: Buffer, added: Buffer) {
  const count = cmap.readUInt16BE(2);
  const body = padded(cmap.subarray(4 + count * 8));
  const head = Buffer.alloc(12 + count * 8);
  head.writeUInt16BE(count + 1, 2);
  head.writeUInt16BE(5, 6); // the variation table comes first: platform 0, encoding 5
  head.writeUInt32BE(head.length + body.length, 8);
  for (let i = 0; i < count; i++) {
    cmap.copy(head, 12 + i * 8, 4 + i * 8, 8 + i * 8);
    head.writeUInt32BE(cmap.readUInt32BE(8 + i * 8) + 8, 16 + i * 8);
  }
  return Buffer.concat([head, body, added]);
}

const padded = (data: Buffer) => Buffer.concat([data, Buffer.alloc((4 - (data.length % 4)) % 4)]);

function checksum(data: Buffer) {
  const words = padded(data);
  let sum = 0;
  for (let i = 0; i < words.length; i += 4) sum = (sum + words.readUInt32BE(i)) >>> 0;
  return sum;
}

function joinTables(start: Buffer, tables: Table[]) {
  const head = Buffer.concat([start, Buffer.alloc(tables.length * 16)]);
  let offset = head.length;
  tables.forEach(({ tag, data }, i) => {
    const at = 12 + i * 16;
    head.write(tag, at, "latin1");
    head.writeUInt32BE(checksum(data), at + 4);
    head.writeUInt32BE(offset, at + 8);
    head.writeUInt32BE(data.length, at + 12);
    offset += padded(data).length;
  });
  return Buffer.concat([head, ...tables.map((table) => padded(table.data))]);
}

const drawn = Object.entries(signs)
  .map(([text, { slim = 0, ...sign }]) => ({
    code: text.codePointAt(0)!,
    path: glyphPath(outline(sign), slim),
    advanceWidth: (24 - 2 * slim) * UNIT,
  }))
  .sort((a, b) => a.code - b.code);
const glyphs = [
  new opentype.Glyph({ name: ".notdef", advanceWidth: EM, path: new opentype.Path() }),
  ...drawn.map(
    ({ code, ...glyph }) => new opentype.Glyph({ name: `u${code.toString(16)}`, unicode: code, ...glyph }),
  ),
];
const names = { familyName: "Halvenir Signs", styleName: "Regular" };
const font = new opentype.Font({ ...names, unitsPerEm: EM, ascender: 920, descender: -200, glyphs });
const bytes = withVariations(
  Buffer.from(font.toArrayBuffer()),
  drawn.map((sign) => sign.code),
);
await writeFile("src/ui/fonts/halvenir-signs.woff2", await wawoff2.compress(bytes));
console.log(`${drawn.length} signs`);
