/*
 * Packs named layers of features into the bytes of a vector tile. Each layer is a nested message
 * whose features refer to tag words by number, and the tables of those words follow once all its
 * features are written. Coordinates become pen commands with relative steps.
 */
import { PbfWriter } from "pbf";
import { EXTENT, type Path } from "./clip";

export interface Feature {
  /** 1 for points, 2 for lines, 3 for areas. */
  type: 1 | 2 | 3;
  tags: Record<string, string>;
  /**
   * Flat lists x, y, x, y in whole tile units; the bit operations in `walk` would cut off
   * fractions. Rings repeat their first point at the end.
   */
  paths: Path[];
}

/** A vector tile, version 2 of the format. */
export function encode(layers: Map<string, Feature[]>): Uint8Array {
  const pbf = new PbfWriter();
  for (const layer of layers) pbf.writeMessage(3, writeLayer, layer);
  return pbf.finish();
}

function writeLayer([name, features]: [string, Feature[]], pbf: PbfWriter) {
  const keys = new Map<string, number>();
  const values = new Map<string, number>();
  const number = (known: typeof keys, word: string) => {
    // A new word gets the next free number, starting at 0.
    if (!known.has(word)) known.set(word, known.size);
    return known.get(word)!;
  };
  pbf.writeVarintField(15, 2);
  pbf.writeStringField(1, name);
  pbf.writeVarintField(5, EXTENT);
  for (const { type, tags, paths } of features) {
    const words = Object.entries(tags).flatMap(([key, value]) => [number(keys, key), number(values, value)]);
    pbf.writeMessage(2, writeFeature, { type, words, steps: walk(type, paths) });
  }
  // The tables can only follow the features, which fill them. Maps keep the order of insertion, so
  // a word's place here equals its number.
  for (const key of keys.keys()) pbf.writeStringField(3, key);
  for (const value of values.keys()) pbf.writeMessage(4, writeValue, value);
}

function writeFeature(
  { type, words, steps }: { type: number; words: number[]; steps: number[] },
  pbf: PbfWriter,
) {
  pbf.writePackedVarint(2, words);
  pbf.writeVarintField(3, type);
  pbf.writePackedVarint(4, steps);
}

function writeValue(value: string, pbf: PbfWriter) {
  pbf.writeStringField(1, value);
}

const [MOVE, LINE, CLOSE] = [1, 2, 7];

/** Paths as a pen draws them: every point as the way from the one before. Rings leave out their last point. */
function walk(type: number, paths: Path[]) {
  const steps: number[] = [];
  // The pen is not put back between paths, so a second path starts relative to the last point
  // written for the first.
  let [x, y] = [0, 0];
  for (const path of paths) {
    const end = type === 3 ? path.length - 2 : path.length;
    steps.push(MOVE | (1 << 3));
    for (let n = 0; n < end; n += 2) {
      // For a closed square of five points `end` is 8: 9 moves to the first point, 26 announces
      // three lines, and 15 closes the ring.
      if (n === 2) steps.push(LINE | ((end / 2 - 1) << 3));
      const [dx, dy] = [path[n] - x, path[n + 1] - y];
      // Zigzag keeps small negative steps short: 3 becomes 6 and -3 becomes 5.
      steps.push((dx << 1) ^ (dx >> 31), (dy << 1) ^ (dy >> 31));
      x = path[n];
      y = path[n + 1];
    }
    if (type === 3) steps.push(CLOSE | (1 << 3));
  }
  return steps;
}
