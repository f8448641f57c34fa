/*
 * Fills the land between the roads of a cell with streets, greens, water and building blocks, and
 * answers for its soil, houses and settlement name. A plot is staked out first; the layout for the
 * cell's kind then cuts it into pieces and marks them through the helpers the plot carries, so the
 * layouts return nothing and the filled plot is the result. Houses are built later from the blocks
 * and landmarks gathered there. Choices come one after another from the plot's `random`, so an
 * added or moved draw changes those after it.
 */
import { cell, ground, type Kind, metre, type Point } from "./ground";
import { houses, type Manner } from "./houses";
import { greenName, settlementName } from "./names";
import { dice, remember } from "./noise";
import { type Plot, stakeOut } from "./plot";
import { area, between, distance, middle, type Shape, size } from "./shapes";

/** What lies between the roads around a cell. */
export const district = remember(200, (i, j) => {
  const plot = stakeOut(i, j);
  const { kind } = cell(i, j);
  if (size(plot.ring) < 0.1) return plot; // little more than a river bank
  // Sea and wood have no layout. Wood is grown apart because it needs the whole ground of the
  // cell, not just the ring between the roads.
  LAYOUTS[kind]?.(plot);
  if (kind === "wood") grow(plot, ground(i, j));
  return plot;
});

/** All buildings of a cell. */
export const buildings = remember(200, (i, j): number[][] => {
  const { blocks, landmarks } = district(i, j);
  // One run of dice serves all blocks in turn, so the order of the blocks decides which house gets
  // which size.
  const rand = dice(i, j, 62);
  return [...landmarks, ...blocks.flatMap((block) => houses(block, metre(j), rand))];
});

const LAND: Record<string, [layer: string, kind: string]> = {
  "old town": ["landuse", "commercial"],
  town: ["landuse", "residential"],
  suburb: ["landuse", "suburb"],
  works: ["landuse", "industrial"],
  park: ["park", "park"],
  graves: ["landuse", "cemetery"],
};

/** From afar the countryside is one colour a cell, too. */
const AFAR: typeof LAND = {
  fields: ["landcover", "farmland"],
  wood: ["landcover", "wood"],
  marsh: ["landcover", "wetland"],
  ice: ["landcover", "ice"],
  heath: ["landcover", "grass"],
};

export function soil(i: number, j: number, afar: boolean): Shape[] {
  const { kind } = cell(i, j);
  // Near by, a kind missing from LAND gives false, from afar one missing from both tables gives
  // undefined; either way there is no area. Villages and lakes never get one here.
  const land = LAND[kind] ?? (afar && AFAR[kind]);
  if (!land) return [];
  const name = kind === "park" ? greenName(i, j) : "";
  return [area(land[0], { class: land[1], ...(name && { name, "name:en": name }) }, ground(i, j))];
}

/** The middle of a town or village, with its name. */
export function settlement(i: number, j: number) {
  const { kind } = cell(i, j);
  const kinds: Record<string, string> = { "old town": "town", village: "village" };
  // Undefined for all other kinds, plain "town" cells among them: only the old town carries the
  // name.
  return kinds[kind] && { class: kinds[kind], name: settlementName(i, j) };
}

const TERRACES: Manner = { yard: 6, wide: [7, 13], deep: [9, 13], gap: 0, empty: 0.05 };
/**
 * The gap is taken out of each plot's share of the street: 100 m of street with a drawn width of
 * 15.5 m gives round(100 / 18.5) = 5 plots of 20 m, each with a house 17 m wide.
 */
const TOWNHOUSES: Manner = { yard: 9, wide: [11, 20], deep: [10, 14], gap: 3, empty: 0.08 };
const COTTAGES: Manner = { yard: 12, wide: [9, 14], deep: [8, 12], gap: 10, empty: 0.15 };
const HALLS: Manner = { yard: 14, wide: [30, 60], deep: [18, 34], gap: 14, empty: 0.2 };
const FARMS: Manner = { yard: 13, wide: [9, 22], deep: [8, 13], gap: 26, empty: 0.4 };

const LAYOUTS: Partial<Record<Kind, (plot: Plot) => void>> = {
  "old town": ({ pieces, street, alley, square, church, garden, build, random }) => {
    const [market, holy, ...rest] = pieces(68, (line, rank) => (rank < 5 ? street : alley)(line));
    square(market);
    church(holy, 44);
    for (const piece of rest) random() < 0.05 ? garden(piece) : build(piece, TERRACES);
  },

  town: ({ pieces, street, square, garden, use, inset, cover, build, random }) => {
    const [market, ...rest] = pieces(92, street);
    random() < 0.5 ? square(market) : garden(market);
    for (const piece of rest) {
      // One draw decides both the use and the lawn. A lot of 0.3 gives townhouses with grass
      // further in, 0.7 gives townhouses alone, and 0.1 a garden.
      const lot = random();
      if (lot < 0.06) use("playground", inset(piece, 9));
      else if (lot < 0.12) garden(piece);
      else build(piece, TOWNHOUSES);
      if (lot > 0.12 && lot < 0.6) cover("grass", inset(piece, 30));
    }
  },

  suburb: ({ pieces, street, garden, use, inset, cover, build, random }) => {
    for (const piece of pieces(105, street)) {
      const lot = random();
      if (lot < 0.06) use("pitch", inset(piece, 14));
      else if (lot < 0.14) garden(piece);
      else if (lot < 0.2) cover("farmland", inset(piece, 8));
      else {
        build(piece, COTTAGES);
        cover("grass", inset(piece, 33));
      }
    }
  },

  works: ({ pieces, way, use, inset, build }) => {
    const halls = pieces(150, way("service"));
    use("railway", inset(halls[0], 10));
    // This runs over the first piece as well, so halls also go up on the railway's piece.
    for (const piece of halls) build(piece, HALLS);
  },

  park: ({ pieces, footway, water, round, room, cover, use, inset, random }) => {
    const [mere, ...rest] = pieces(120, footway);
    water("pond", round(middle(mere), room(mere) * 0.75));
    for (const piece of rest) {
      // Of the pieces around the pond, 40% become wood, 10% playgrounds and 10% pitches; the rest
      // get nothing more.
      const lot = random();
      if (lot < 0.4) cover("wood", inset(piece, 9));
      else if (lot < 0.6) use(lot < 0.5 ? "playground" : "pitch", inset(piece, 22));
    }
  },

  graves: ({ pieces, footway, church, cover, inset, random }) => {
    const [chapel, ...rest] = pieces(75, footway);
    church(chapel, 24);
    for (const piece of rest) if (random() < 0.12) cover("wood", inset(piece, 5));
  },

  village: ({ pieces, way, lane, water, round, church, use, cover, inset, build, random }) => {
    const [green, yard, ...rest] = pieces(110, (line, rank) => (rank < 3 ? lane : way("service"))(line));
    cover("grass", green);
    water("pond", round(middle(green), 11));
    // Here n counts from the third piece, as green and yard are already taken. Pieces 0 to 4 are
    // homes with cottages, 5 and 6 are fields or grass with farms on them, and later ones stay
    // open.
    rest.forEach((piece, n) => {
      if (n < 5) use("residential", piece);
      else cover(random() < 0.75 ? "farmland" : "grass", inset(piece, 7));
      if (n < 7) build(piece, n < 5 ? COTTAGES : FARMS);
    });
    // A small plot may yield one piece only, and the village is then done with its green and the
    // land around it.
    if (!yard) return;
    use("residential", yard);
    church(yard, 26);
    build(yard, COTTAGES);
  },

  fields: ({ pieces, track, use, inset, cover, build, random }) => {
    // Farmers know the way between the smaller fields.
    const [farm, ...rest] = pieces(135, (line, rank) => rank < 2 && track(line));
    // Half of these cells have a farm; in the others its piece goes back to the rest and becomes a
    // field like them.
    if (random() < 0.5) {
      use("residential", inset(farm, 8));
      build(farm, FARMS);
    } else rest.push(farm);
    for (const piece of rest) {
      const lot = random();
      cover(lot < 0.68 ? "farmland" : lot < 0.86 ? "grass" : "wood", inset(piece, 5));
    }
  },

  lake: ({ ring, heart, round, room, water, path, way, cover, random }) => {
    const shore = round(heart, room(ring) * 0.85);
    water("lake", shore);
    // A factor above 1 goes past the shore: 0.85 × 1.13 puts the walk at about 0.96 of the room,
    // between the water and the edge.
    const walk = shore.map((p) => between(heart, p, 1.13));
    // The first point comes again at the end to close the loop.
    path([...walk, walk[0]]);
    for (const corner of ring) {
      // Each corner of the plot is joined to the point of the walk nearest to it.
      const near = walk.reduce((a, b) => (distance(a, corner) < distance(b, corner) ? a : b));
      way("path")([corner, near]);
      if (random() < 0.7) cover("wood", round(between(corner, near, 0.45), 25));
    }
  },

  heath: (plot) => wilds(plot, "grass"),
  marsh: (plot) => wilds(plot, "wetland"),
  ice: (plot) => wilds(plot, "ice"),
};

/**
 * Plants one wood over the whole cell and leaves holes for its clearings. They are collected
 * first, because the wood is laid in a single call that needs them all.
 */
function grow({ pieces, path, round, room, water, cover, random }: Plot, whole: Point[]) {
  const clearings: Point[][] = [];
  for (const piece of pieces(170, path)) {
    const lot = random();
    // 70% of the pieces stay closed wood; 20% open into grass and 10% into a pond smaller than its
    // clearing.
    if (lot > 0.3) continue;
    const glade = round(middle(piece), room(piece) * 0.7);
    if (lot < 0.2) cover("grass", glade);
    else water("pond", round(middle(piece), room(piece) * 0.4));
    // Holes must run the other way round than the outer ring. The copy matters, since `reverse`
    // works in place and the glade may already have been handed to `cover`.
    clearings.push([...glade].reverse());
  }
  cover("wood", whole, ...clearings);
}

function wilds({ pieces, path, round, room, water, cover, random }: Plot, soil: string) {
  for (const piece of pieces(150, path)) {
    const [at, wide, lot] = [middle(piece), room(piece), random()];
    if (lot < 0.7) cover(soil, round(at, wide * 1.15));
    // With the soil test above, a lot below 0.25 gives wood on soil, up to 0.4 a pond on soil, up
    // to 0.7 bare soil, up to 0.85 nothing, and beyond that sand without soil. On ice the pond's
    // share stays bare soil.
    if (lot < 0.25) cover("wood", round(at, wide));
    else if (lot < 0.4 && soil !== "ice") water("pond", round(at, wide * 0.45));
    else if (lot > 0.85) cover("sand", round(at, wide * 0.8));
  }
}
