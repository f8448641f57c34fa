/*
 * Finds the land inside one cell's quays and hands out tools that fill it with shapes, blocks and
 * landmarks. The tools push into arrays that are returned beside them, so a caller lays out first
 * and reads the arrays afterwards. One random generator serves the cutting, the ponds and the
 * gardens: the same calls in the same order give the same plot, and one extra draw changes
 * whatever comes later in the cell.
 */
import { metre, type Point } from "./ground";
import { type Block, type Manner, temple } from "./houses";
import { greenName, laneName, pathName, streetName } from "./names";
import { dice } from "./noise";
import { border } from "./roads";
import { area, between, blob, distance, divide, line, middle, type Shape, size } from "./shapes";

export type Plot = ReturnType<typeof stakeOut>;

/** The land between the roads around a cell, and the tools to lay it out; lengths are in metres. */
export function stakeOut(i: number, j: number) {
  const random = dice(i, j, 61);
  const metres = metre(j);
  const ring = border(i, j, "quay").map(({ at }) => at);
  const shapes: Shape[] = [];
  const blocks: Block[] = [];
  /** Buildings that stand alone. */
  const landmarks: number[][] = [];
  const measures = measuresOf(ring, metres, random);
  const { room, inset, round } = measures;
  const ways = waysOn(shapes, i, j);

  const cover = (kind: string, ...rings: Point[][]) =>
    void shapes.push(area("landcover", { class: kind }, ...rings));
  const use = (kind: string, piece: Point[]) => void shapes.push(area("landuse", { class: kind }, piece));
  const water = (kind: string, shore: Point[]) => void shapes.push(area("water", { class: kind }, shore));
  const build = (piece: Point[], manner: Manner) => void blocks.push({ ring: piece, manner });

  function star(piece: Point[], kind: string) {
    for (const corner of piece) ways.way(kind)([corner, middle(piece)]);
  }

  /** An open place with a well. */
  function square(piece: Point[]) {
    star(piece, "pedestrian");
    water("pond", round(middle(piece), 7));
  }

  function garden(piece: Point[]) {
    const name = greenName(i, j);
    shapes.push(area("park", { class: "park", name, "name:en": name }, piece));
    // Of the gardens about 30% get a pond, 25% a wood and 45% footways from each corner to the
    // middle.
    const lot = random();
    if (lot < 0.3) water("pond", round(middle(piece), room(piece) * 0.4));
    else if (lot < 0.55) cover("wood", inset(piece, 9));
    else star(piece, "footway");
  }

  function church(piece: Point[], long: number) {
    // The length is held to one and a half times the room: a square piece 40 m wide has a room of
    // 20, so the temple gets at most 30.
    landmarks.push(temple(middle(piece), metres, Math.min(long, room(piece) * 1.5)));
  }

  const grounds = { cover, use, water, build, square, garden, church };
  return { ring, random, shapes, blocks, landmarks, ...measures, ...ways, ...grounds };
}

function measuresOf(ring: Point[], metres: number, random: () => number) {
  const heart = middle(ring);
  // Drawn once for each plot, from 0.85 to 1.25, so that a whole cell is built closely or loosely:
  // pieces asked for at 40 m aim at 34 to 50 m.
  const dense = 0.85 + 0.4 * random();
  return {
    heart,

    /** Cuts the plot into pieces about so wide, the innermost first; `cut` draws what runs between them. */
    pieces(wide: number, cut: (points: Point[], rank: number) => void) {
      // The cap of a third of the plot makes even a small one too large to stay whole, since
      // `divide` spares only what is under 1.3 times `most`.
      const most = Math.min((wide * dense * metres) ** 2, size(ring) / 3);
      return divide(ring, most, random, cut).sort(
        (a, b) => distance(middle(a), heart) - distance(middle(b), heart),
      );
    },

    /** How far the middle of a piece lies from its sides, about. */
    room(piece: Point[]) {
      const round = piece.reduce((sum, p, n) => sum + distance(p, piece[(n + 1) % piece.length]), 0);
      // Twice the area over the outline is the radius of a circle that touches all sides: a square
      // of 40 m gives 2 * 1600 / 160 = 20.
      return (2 * size(piece)) / round / metres;
    },

    inset(piece: Point[], by: number) {
      const at = middle(piece);
      // Corners move towards the middle by this length, but never more than half way: one that
      // lies 12 m out and should move 9 moves 6, so the ring can't turn inside out.
      return piece.map((p) => between(p, at, Math.min(0.5, (by * metres) / distance(p, at))));
    },

    round: (at: Point, wide: number) => blob(at, wide * metres, random),
  };
}

/** What runs between the pieces. Who walks along it for long reads its name. */
function waysOn(shapes: Shape[], i: number, j: number) {
  // Shared by all named ways of the plot; the roads on the north and west of the cell already use
  // the numbers 0 and 1.
  let names = 2;
  const way = (kind: string, name?: (i: number, j: number, n: number) => string) => (points: Point[]) => {
    shapes.push(line("transportation", { class: kind }, points));
    if (!name || distance(points[0], points[points.length - 1]) < 55 * metre(j)) return;
    const text = name(i, j, names++);
    shapes.push(line("transportation_name", { class: kind, name: text, "name:en": text }, points));
  };
  return {
    way,
    street: way("minor", streetName),
    alley: way("pedestrian", streetName),
    path: way("path", pathName),
    lane: way("minor", laneName),
    track: way("track", laneName),
    footway: way("footway"),
  };
}
