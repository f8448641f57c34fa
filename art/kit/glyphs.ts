// Letters that one can touch: strokes on a field 1 high, around the origin, which look to the player (+z).

import type { Model } from "../sculptor/model";

type Stroke = [number, number][];

const LETTERS = {
  A: "-3,-5 0,5 3,-5|-2,-1 2,-1",
  E: "3,5 -3,5 -3,-5 3,-5|-3,0 2,0",
  F: "3,5 -3,5 -3,-5|-3,0 2,0",
  H: "-3,5 -3,-5|3,5 3,-5|-3,0 3,0",
  K: "-3,5 -3,-5|3,5 -3,0 3,-5",
  L: "-3,5 -3,-5 3,-5",
  M: "-4,-5 -3,5 0,-2 3,5 4,-5",
  N: "-3,-5 -3,5 3,-5 3,5",
  R: "-3,-5 -3,5 2,4 2,0 -3,0|-1,0 3,-5",
  T: "-4,5 4,5|0,5 0,-5",
  V: "-3,5 0,-5 3,5",
  X: "-3,5 3,-5|3,5 -3,-5",
  Z: "-3,5 3,5 -3,-5 3,-5",
} as const;

export type Letter = keyof typeof LETTERS;

const strokes = (letter: Letter): Stroke[] =>
  LETTERS[letter]
    .split("|")
    .map((line) => line.split(" ").map((corner) => corner.split(",").map(Number) as [number, number]));

/** Grows a letter out of the present part. */
export function glyph(m: Model, letter: Letter, { size = 1, bold = 0.09 } = {}) {
  const scale = size / 10;
  for (const stroke of strokes(letter))
    for (let corner = 1; corner < stroke.length; corner++) {
      const [[x, y], [a, b]] = [stroke[corner - 1], stroke[corner]];
      m.limb([x * scale, y * scale, 0], [a * scale, b * scale, 0], bold * size);
    }
}
