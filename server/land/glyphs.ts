/*
 * Draws the letters of the map's font as signed distance fields and packs them 256 at a time. A
 * request is checked, then served from the remembered ranges or drawn letter by letter. For each
 * letter the first font file that has it gives an outline, which is broken into straight edges,
 * and every pixel measures its distance to them. Parsed fonts are kept for the life of the
 * process.
 */
import { readFileSync } from "node:fs";
import { createRequire } from "node:module";
import opentype, { type Font, type PathCommand } from "opentype.js";
import { PbfWriter } from "pbf";
import { breathe } from "../breathe";
import { remember } from "./noise";

/** The one font stack of the map. */
export const FONT = "Noto Sans Regular";

/**
 * The order counts: a letter found in several files is taken from the first.
 */
const SCRIPTS = ["latin", "latin-ext", "cyrillic", "cyrillic-ext", "greek", "greek-ext", "vietnamese"];
const SIZE = 24;
const BORDER = 3;
/** Distances up to this many pixels fit into a byte; a quarter of them lies inside the letter. */
const RADIUS = 8;
/** The map view sets letters on a line this far below the top of the em. */
const RISE = 26;

interface Glyph {
  id: number;
  /**
   * Missing for blanks such as the space. The bitmap includes the border; width and height do not.
   */
  bitmap?: Uint8ClampedArray;
  width: number;
  height: number;
  left: number;
  top: number;
  advance: number;
}

/** The letters `start` to `start + 255` as signed distance fields; ranges without letters are empty. */
export async function glyphs(stack: string, start: number): Promise<Uint8Array> {
  // 0xff00 is the last start whose 256 codes stay within 0xffff. Checking here keeps bad requests
  // out of the remembered ranges.
  if (stack !== FONT || !Number.isInteger(start) || start % 256 || start < 0 || start > 0xff00)
    throw new RangeError("No such glyphs");
  return range(start, 0);
}

const range = remember(256, async (start) => {
  const drawn: Glyph[] = [];
  for (let code = start; code < start + 256; code++) {
    if (code % 16 === 0) await breathe("the map");
    const glyph = draw(code);
    if (glyph) drawn.push(glyph);
  }
  const pbf = new PbfWriter();
  pbf.writeMessage(1, writeStack, { start, drawn });
  return pbf.finish();
});

function writeStack({ start, drawn }: { start: number; drawn: Glyph[] }, pbf: PbfWriter) {
  pbf.writeStringField(1, FONT);
  pbf.writeStringField(2, `${start}-${start + 255}`);
  for (const glyph of drawn) pbf.writeMessage(3, writeGlyph, glyph);
}

function writeGlyph(glyph: Glyph, pbf: PbfWriter) {
  pbf.writeVarintField(1, glyph.id);
  // A view on the same memory, without a copy; it fits because the bitmap fills its whole buffer.
  if (glyph.bitmap) pbf.writeBytesField(2, new Uint8Array(glyph.bitmap.buffer));
  pbf.writeVarintField(3, glyph.width);
  pbf.writeVarintField(4, glyph.height);
  pbf.writeSVarintField(5, glyph.left);
  pbf.writeSVarintField(6, glyph.top);
  pbf.writeVarintField(7, glyph.advance);
}

function draw(code: number): Glyph | undefined {
  const letter = String.fromCodePoint(code);
  // Skips control characters, lone surrogates, private use and unassigned codes.
  if (/\p{C}/u.test(letter)) return;
  // Index 0 is the font's sign for a missing letter. The search stops at the first hit, so files
  // of later scripts are not read before a letter needs them.
  const script = SCRIPTS.find((name) => readFont(name).charToGlyphIndex(letter) > 0);
  if (!script) return;
  const font = readFont(script);
  const shape = font.charToGlyph(letter);
  const advance = Math.round((shape.advanceWidth ?? 0) * (SIZE / font.unitsPerEm));
  // With the baseline at y = 0 and y growing downwards, most of a letter has negative y.
  const edges = outline(shape.getPath(0, 0, SIZE).commands);
  if (!edges.length) return { id: code, width: 0, height: 0, left: 0, top: 0, advance };
  const xs = edges.flatMap(([ax, , bx]) => [ax, bx]);
  const ys = edges.flatMap(([, ay, , by]) => [ay, by]);
  const [left, top] = [Math.floor(Math.min(...xs)), Math.floor(Math.min(...ys))];
  const [width, height] = [Math.ceil(Math.max(...xs)) - left, Math.ceil(Math.max(...ys)) - top];
  const across = width + 2 * BORDER;
  const bitmap = new Uint8ClampedArray(across * (height + 2 * BORDER));
  for (let n = 0; n < bitmap.length; n++) {
    // Half a pixel more measures from the pixel's centre.
    const x = left - BORDER + (n % across) + 0.5;
    const y = top - BORDER + Math.floor(n / across) + 0.5;
    // The edge itself gives 191, two pixels inside reach 255 and six pixels outside 0. The clamped
    // array holds values beyond that at the ends instead of wrapping them round.
    bitmap[n] = 255 * (0.75 - distance(edges, x, y) / RADIUS);
  }
  // A letter reaching 18 pixels above the baseline has top -18 here and is written as 18 - 26 =
  // -8.
  return { id: code, bitmap, width, height, left, top: -top - RISE, advance };
}

const fonts = new Map<string, Font>();

function readFont(script: string) {
  if (!fonts.has(script)) {
    const file = `@fontsource/noto-sans/files/noto-sans-${script}-400-normal.woff`;
    const bytes = readFileSync(createRequire(import.meta.url).resolve(file));
    // Copied because a Node buffer may be a slice of a larger shared one, whose `buffer` would
    // hold foreign bytes.
    fonts.set(script, opentype.parse(new Uint8Array(bytes).buffer));
  }
  return fonts.get(script)!;
}

type Edge = [ax: number, ay: number, bx: number, by: number];

/** The border of a letter in short straight pieces. */
function outline(commands: PathCommand[]) {
  const edges: Edge[] = [];
  let [x, y, startX, startY] = [0, 0, 0, 0];
  const go = (toX: number, toY: number) => {
    // Edges without length are dropped, as `distance` would divide by zero on them.
    if (toX !== x || toY !== y) edges.push([x, y, toX, toY]);
    [x, y] = [toX, toY];
  };
  for (const step of commands) {
    if (step.type === "M") [x, y, startX, startY] = [step.x, step.y, step.x, step.y];
    else if (step.type === "L") go(step.x, step.y);
    else if (step.type === "Z") go(startX, startY);
    else if (step.type === "Q") {
      // Kept aside because `go` moves x and y while the curve still needs its starting point.
      const [fromX, fromY] = [x, y];
      for (let n = 1; n <= 4; n++) {
        const [t, u] = [n / 4, 1 - n / 4];
        go(
          u * u * fromX + 2 * u * t * step.x1 + t * t * step.x,
          u * u * fromY + 2 * u * t * step.y1 + t * t * step.y,
        );
      }
    }
  }
  return edges;
}

/** From a point to the border of a letter, below zero inside it. */
function distance(edges: Edge[], x: number, y: number) {
  let nearest = Infinity;
  let turns = 0;
  for (let n = 0; n < edges.length; n++) {
    const edge = edges[n];
    const dx = edge[2] - edge[0];
    const dy = edge[3] - edge[1];
    const px = x - edge[0];
    const py = y - edge[1];
    // The foot of the perpendicular, held between the two ends of the edge.
    const t = Math.max(0, Math.min(1, (px * dx + py * dy) / (dx * dx + dy * dy)));
    nearest = Math.min(nearest, (px - dx * t) ** 2 + (py - dy * t) ** 2);
    const side = dx * py - px * dy;
    // Counts how often the border winds round the point. One end of each edge is left out, so a
    // corner at exactly this height is not counted twice. Inner borders running the other way
    // bring the count back to zero, which makes the hole of an O lie outside.
    if (py >= 0 && edge[3] > y && side > 0) turns++;
    else if (py < 0 && edge[3] <= y && side < 0) turns--;
  }
  return Math.sqrt(nearest) * (turns ? -1 : 1);
}
