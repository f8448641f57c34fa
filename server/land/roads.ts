/*
 * Decides for each cell where its border runs and which roads, quays, bridges and sands belong to
 * it. A cell draws just the roads on its north and west, since its neighbours draw the other two;
 * where water follows such a line, the road gives way to quays on the banks. `border` also serves
 * the plots and the shores, which is why they fit the quays without a gap. The answers of `roads`
 * are remembered and handed out again, so callers must not change them.
 */
import { type Cell, cell, corner, joint, type Point } from "./ground";
import { bridgeName, laneName, pathName, quayName, roadName, streetName } from "./names";
import { ROUND, remember } from "./noise";
import { area, between, distance, line, type Shape } from "./shapes";

interface Side {
  at: Point;
  /** Water lies along the way to the next point. */
  wet: boolean;
  /** Which side of the cell this is: north, east, south, west; 4 is a corner cut off by water. */
  side: number;
}

/** The border of a cell, clockwise: along its roads, and as far from its waters as `off` says. */
export function border(i: number, j: number, off: "water" | "quay"): Side[] {
  // Clockwise from the north-west, so joint k is where side k begins and way k leads along it; the
  // ways run east, south, west, north.
  const joints = [joint(i, j), joint(i + 1, j), joint(i + 1, j + 1), joint(i, j + 1)];
  return joints.flatMap((at, k) =>
    corner(at, at[off], k).map((point, n, all) =>
      n < all.length - 1 ? { at: point, wet: true, side: 4 } : { at: point, wet: at[off][k] > 0, side: k },
    ),
  );
}

/** The roads to the north and west of a cell, its quays, and the bridges at its north-west corner. */
export const roads = remember(8000, (i, j): Shape[] => {
  const here = cell(i, j);
  const shapes: Shape[] = [];
  const road = (points: Point[], kind: string, name: string) => {
    shapes.push(line("transportation", { class: kind }, points));
    // A road shorter than a tenth of a cell gets no name, and neither does one whose name is
    // empty.
    if (name && distance(points[0], points[points.length - 1]) > 0.1)
      shapes.push(line("transportation_name", { class: kind, name, "name:en": name }, points));
  };
  const north = { line: j, along: i, kind: roadClass(j, here, cell(i, j - 1)) };
  const west = { line: i, along: j, kind: roadClass(i, here, cell(i - 1, j)) };
  const name = ({ line, along, kind }: typeof north, across: boolean) => {
    if (kind === "path") return pathName(i, j, +across);
    if (kind === "track") return laneName(i, j, +across);
    return kind === "minor" ? streetName(i, j, +across) : roadName(line + (across ? ROUND / 2 : 0), along);
  };

  const corners = [joint(i, j), joint(i + 1, j), joint(i, j + 1)];
  const end = (at: (typeof corners)[0], way: number): Point => {
    // The road stops where the wider quay of the two ways beside it begins; with no water on
    // either it reaches the joint itself.
    const reach = Math.max(at.quay[(way + 3) % 4], at.quay[(way + 1) % 4]);
    return [at.at[0] + at.ways[way][0] * reach, at.at[1] + at.ways[way][1] * reach];
  };
  const { water } = corners[0];
  if (!water[0]) road([end(corners[0], 0), end(corners[1], 2)], north.kind, name(north, false));
  if (!water[1]) road([end(corners[0], 1), end(corners[2], 3)], west.kind, name(west, true));

  const banks = [here, cell(i - 1, j), cell(i - 1, j - 1), cell(i, j - 1)];
  if (water.some(Boolean) && banks.every((c) => !c.water)) {
    const bridge = (way: number, ...points: Point[]) =>
      road(points, way % 2 ? west.kind : north.kind, bridgeName(i, j, way));
    // A bridge needs a dry way with water on its right. With water on both sides and dry land
    // ahead it goes straight over, and `way < 2` keeps it from being drawn again from the far end.
    // Where three ways are wet, there is none.
    for (const way of [0, 1, 2, 3]) {
      const [left, ahead, right] = [1, 2, 3].map((turn) => (way + turn) % 4);
      if (water[way] || !water[right]) continue;
      const from = end(corners[0], way);
      if (water[left] && !water[ahead] && way < 2) bridge(way, from, corners[0].at, end(corners[0], ahead));
      if (water[left] || !water[ahead]) continue;
      // The river turns here, around the corner of the cell on the other bank.
      const [a, b] = corner(corners[0], corners[0].quay, ahead);
      bridge(way, between(from, end(corners[0], left), 0.5), between(a, b, 0.5));
    }
  }

  if (here.water) return shapes;
  const bank = border(i, j, "quay");
  const shore = border(i, j, "water");
  bank.forEach(({ at, wet, side }, n) => {
    if (!wet) return;
    const next = (n + 1) % bank.length;
    // The number of the net line under this side: for the cell 4, 7 the sides 0 to 3 give 7, 5, 8
    // and 4.
    const line = side % 2 ? i + +(side === 1) : j + +(side === 2);
    const kind = side < 4 ? roadClass(line, here, here) : here.built ? "minor" : "path";
    road([at, bank[next].at], kind, here.built ? quayName(i, j) : pathName(i, j, 2));
    const beside = [cell(i, j - 1), cell(i + 1, j), cell(i, j + 1), cell(i - 1, j)][side];
    // Sand lies before open water and at cut corners, not along a river between two cells of land.
    // Both borders are matched point by point, so they must have equally many points.
    if (!beside || beside.water)
      shapes.push(area("landcover", { class: "sand" }, [shore[n].at, shore[next].at, bank[next].at, at]));
  });
  return shapes;
});

function roadClass(line: number, a: Cell, b: Cell) {
  if ((line & 31) === 0) return "trunk";
  if ((line & 7) === 0) return "primary";
  if ((line & 7) === 4) return a.built && b.built ? "secondary" : "tertiary";
  if (a.built || b.built) return "minor";
  return a.kind === "fields" || b.kind === "fields" ? "track" : "path";
}
