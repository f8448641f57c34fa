/** Cuts the picture into shapes: every side of a wall that is seen, with the floor below it and the vault above. */
import { CELL } from "../floor";
import type { View } from "./brush";

/** The shapes of one kind stand together; so do their corners. */
export const SHAPE_KINDS = ["vault", "floor", "torchFloor", "wall", "torchWall"] as const;
type Ranges = Record<(typeof SHAPE_KINDS)[number], { first: number; end: number }>;

/** Six corners for each shape, two numbers for each corner, and never more sides of walls than this. */
export const MOST_NUMBERS = 12 * 3 * 400;

interface Side {
  left: number;
  right: number;
  /** Half of its height at both ends. */
  tallLeft: number;
  tallRight: number;
  hasTorch: boolean;
}

export function cutShapes(corners: Float32Array, view: View): Ranges {
  const { height, horizon } = view;
  const sides = sidesOf(view);
  let at = 0;
  const quad = ({ left, right }: Side, [topLeft, topRight]: number[], [lowLeft, lowRight]: number[]) => {
    corners.set(
      [left, topLeft, right, topRight, left, lowLeft, right, topRight, right, lowRight, left, lowLeft],
      at,
    );
    at += 12;
  };
  const range = (some: Side[], cut: (side: Side) => void) => {
    const first = at / 2;
    some.forEach(cut);
    return { first, end: at / 2 };
  };
  const top = ({ tallLeft, tallRight }: Side) => [horizon - tallLeft, horizon - tallRight];
  const foot = ({ tallLeft, tallRight }: Side) => [horizon + tallLeft, horizon + tallRight];
  const above = (side: Side) => quad(side, [0, 0], top(side));
  const below = (side: Side) => quad(side, foot(side), [height, height]);
  const wall = (side: Side) => quad(side, top(side), foot(side));
  const [plain, burning] = [
    sides.filter(({ hasTorch }) => !hasTorch),
    sides.filter(({ hasTorch }) => hasTorch),
  ];
  return {
    vault: range(sides, above),
    floor: range(plain, below),
    torchFloor: range(burning, below),
    wall: range(plain, wall),
    torchWall: range(burning, wall),
  };
}

/** The height of a wall grows evenly from column to column. */
function sidesOf({ columns: { far, face, cell, code }, width, height }: View) {
  const sides: Side[] = [];
  const tall = (x: number) => height / 2 / Math.max(0.05, far[x]);
  for (let left = 0, right = 1; left < width; left = right++) {
    while (right < width && cell[right] === cell[left] && face[right] === face[left]) right++;
    const step = right - left > 1 ? (tall(right - 1) - tall(left)) / (right - left - 1) / 2 : 0;
    const ends = { tallLeft: tall(left) - step, tallRight: tall(right - 1) + step };
    sides.push({ left, right, ...ends, hasTorch: code[left] === CELL.torch });
  }
  return sides;
}
