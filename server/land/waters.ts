/*
 * Turns the wet sides of cells into shores, and draws rivers between cells of different banks and
 * brooks across open country. Shores are gathered over a block of cells, because they have to be
 * joined into long lines before they are rounded and roughened. Rivers and brooks are made cell by
 * cell and remembered; they meet at the borders because both neighbours work out the shared points
 * from the same numbers.
 */
import { cell, joint, type Point } from "./ground";
import { brookName, riverName } from "./names";
import { draw, noise, remember } from "./noise";
import { border } from "./roads";
import { between, distance, line, type Shape, trace } from "./shapes";

/** The shores of some cells, water on the right hand: closed rings, and lines that leave these cells. */
export function shores(west: number, north: number, east: number, south: number) {
  // From the start of each step to the step itself. Points are matched by their printed
  // coordinates, so cells must give exactly equal numbers for a point they share.
  const next = new Map<string, Point[]>();
  const ends = new Set<string>();
  for (let j = north; j <= south; j++)
    for (let i = west; i <= east; i++) {
      if (cell(i, j).water) continue;
      const sides = border(i, j, "water");
      sides.forEach(({ at, wet }, n) => {
        if (!wet) return;
        const from = sides[(n + 1) % sides.length].at;
        // The border runs clockwise with the land on its right; turning each step round puts the
        // water there.
        next.set(String(from), [from, at]);
        ends.add(String(at));
      });
    }
  const found: number[][] = [];
  const follow = (start: string) => {
    const shore: Point[] = [];
    for (let at = start, step = next.get(at); step; step = next.get(at)) {
      // Taking each step away as it is used ends the walk once a ring is back at its start.
      next.delete(at);
      if (!shore.length) shore.push(step[0]);
      shore.push(step[1]);
      at = String(step[1]);
    }
    found.push(wash(shore));
  };
  // Open lines go first, from the starts where no step ends; begun in the middle, they would fall
  // into two. What is left are rings, which may begin anywhere.
  for (const start of [...next.keys()]) if (!ends.has(start)) follow(start);
  for (const start of [...next.keys()]) if (next.has(start)) follow(start);
  return found;
}

/** Water rounds the corners and gnaws at the banks. */
function wash(shore: Point[]) {
  const closed = String(shore[0]) === String(shore[shore.length - 1]);
  const soft = shore.slice(1, -1).flatMap((at, n) => round(shore[n], at, shore[n + 2]));
  const [first, last] = [shore[0], shore[shore.length - 1]];
  const whole = closed
    ? [...soft, ...round(shore[shore.length - 2], first, shore[1])]
    : [first, ...soft, last];
  if (closed) whole.push(whole[0]);
  // Traced before it is roughened, because the noise needs the many small steps to move. It
  // depends on the place alone, so neighbouring tiles get the same bank.
  const seen = trace(whole);
  for (let n = 0; n < seen.length; n += 2) {
    const [x, y] = [seen[n], seen[n + 1]];
    seen[n] += 0.013 * noise(x, y, 0.25, 41);
    seen[n + 1] += 0.013 * noise(x, y, 0.25, 42);
  }
  return seen;
}

function round(before: Point, at: Point, after: Point): Point[] {
  // Cuts 0.05 of a cell from each side, but at most 30% of it: a side 0.1 long loses 0.03 at each
  // end and keeps 0.04.
  const cut = (to: Point) => between(at, to, Math.min(0.3, 0.05 / distance(at, to)));
  return [cut(before), cut(after)];
}

/** Whether a place of the land, far from any shore, lies in open water. */
export function isWater(x: number, y: number) {
  return cell(Math.floor(x), Math.floor(y)).water;
}

/** The rivers on the north and west of a cell, and the brook that crosses it. */
export const waterways = remember(8000, (i, j): Shape[] => {
  const shapes: Shape[] = [];
  const flow = (kind: string, name: string, points: Point[]) =>
    shapes.push(line("waterway", { class: kind, name, "name:en": name }, points));
  const here = cell(i, j);
  const joints = [joint(i, j), joint(i + 1, j), joint(i + 1, j + 1), joint(i, j + 1)];
  const rivers = [cell(i, j - 1), cell(i - 1, j)].map((c) => !c.water && !here.water && c.bank !== here.bank);
  if (rivers[0]) flow("river", riverName(i, j), [joints[0].at, joints[1].at]);
  if (rivers[1]) flow("river", riverName(i, j), [joints[0].at, joints[3].at]);
  if (here.built || here.water) return shapes;

  const high = [isHigh(i, j), isHigh(i + 1, j), isHigh(i + 1, j + 1), isHigh(i, j + 1)];
  // North, east, south, west. The south side uses the draw that the cell below uses for its north,
  // and the east likewise, so a brook goes on at the same spot.
  const ford = [draw(i, j, 51), draw(i + 1, j, 52), draw(i, j + 1, 51), draw(i, j, 52)];
  // Going once around the corners, high and low change places an even number of times, so the
  // fords always come in pairs.
  const fords = [0, 1, 2, 3]
    .filter((side) => high[side] !== high[(side + 1) % 4])
    .map((side) => {
      // Measured from west to east and from north to south on every side, as the neighbour does
      // it.
      const [a, b] = side < 2 ? [side, side + 1] : [(side + 1) % 4, side];
      return between(joints[a].at, joints[b].at, 0.3 + 0.4 * ford[side]);
    });
  const heart = between(joints[0].at, joints[2].at, 0.35 + 0.3 * draw(i, j, 53));
  for (let n = 0; n < fords.length; n += 2) {
    const [from, to] = [fords[n], fords[n + 1]];
    // A curve that leaves one ford, is drawn towards the heart and ends at the other; half way it
    // is a quarter `from`, half `heart` and a quarter `to`.
    const bow = (t: number) => between(between(from, heart, t), between(heart, to, t), t);
    flow(
      "stream",
      brookName(i, j),
      Array.from({ length: 13 }, (_, step) => bow(step / 12)),
    );
  }
  return shapes;
});

const isHigh = (i: number, j: number) => noise(i, j, 8, 54) > 0.1;
