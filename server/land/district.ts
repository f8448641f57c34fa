import { cell, ground, metre, type Point } from "./ground";
import { type Block, houses, type Manner, temple } from "./houses";
import { greenName, laneName, pathName, settlementName, streetName } from "./names";
import { dice, remember } from "./noise";
import { border } from "./roads";
import { area, between, blob, distance, divide, line, middle, type Shape, size } from "./shapes";

const TERRACES: Manner = { yard: 6, wide: [7, 13], deep: [9, 13], gap: 0, empty: 0.05 };
const TOWNHOUSES: Manner = { yard: 9, wide: [11, 20], deep: [10, 14], gap: 3, empty: 0.08 };
const COTTAGES: Manner = { yard: 12, wide: [9, 14], deep: [8, 12], gap: 10, empty: 0.15 };
const HALLS: Manner = { yard: 14, wide: [30, 60], deep: [18, 34], gap: 14, empty: 0.2 };
const FARMS: Manner = { yard: 13, wide: [9, 22], deep: [8, 13], gap: 26, empty: 0.4 };

export interface District {
  shapes: Shape[];
  blocks: Block[];
  /** Buildings that stand alone. */
  landmarks: number[][];
}

/** What lies between the roads around a cell. */
export const district = remember(200, (i, j): District => {
  const { kind } = cell(i, j);
  const made: District = { shapes: [], blocks: [], landmarks: [] };
  if (kind === "sea") return made;
  const rand = dice(i, j, 61);
  const m = metre(j);
  const plot = border(i, j, "quay").map(({ at }) => at);
  const heart = middle(plot);
  const { shapes, blocks, landmarks } = made;

  let streets = 2;
  const way = (kind: string, name = "") => {
    return (...points: Point[]) => {
      shapes.push(line("transportation", { class: kind }, points));
      if (name && distance(points[0], points[points.length - 1]) > 55 * m)
        shapes.push(line("transportation_name", { class: kind, name, "name:en": name }, points));
    };
  };
  const street = (from: Point, to: Point, rank: number) =>
    way(rank < 5 ? "minor" : "pedestrian", streetName(i, j, streets++))(from, to);
  const path = (from: Point, to: Point) => way("path", pathName(i, j, streets++))(from, to);
  const footway = (from: Point, to: Point) => way("footway")(from, to);
  const track = (from: Point, to: Point) => way("track", laneName(i, j, streets++))(from, to);
  const cover = (kind: string, ...rings: Point[][]) =>
    shapes.push(area("landcover", { class: kind }, ...rings));
  const use = (kind: string, ring: Point[]) => shapes.push(area("landuse", { class: kind }, ring));
  const pond = (at: Point, metres: number) =>
    shapes.push(area("water", { class: "pond" }, blob(at, metres * m, rand)));
  const dense = 0.85 + 0.4 * rand();
  const parts = (metres: number, cut: Parameters<typeof divide>[3]) =>
    divide(plot, Math.min((metres * dense * m) ** 2, size(plot) / 3), rand, cut).sort(
      (a, b) => distance(middle(a), heart) - distance(middle(b), heart),
    );
  /** How far from the middle of a piece its nearest side lies, about. */
  const room = (ring: Point[]) => {
    const round = ring.reduce((sum, p, n) => sum + distance(p, ring[(n + 1) % ring.length]), 0);
    return (2 * size(ring)) / round / m;
  };
  const inset = (ring: Point[], metres: number) => {
    const at = middle(ring);
    return ring.map((p) => between(p, at, Math.min(0.5, (metres * m) / distance(p, at))));
  };
  const square = (ring: Point[]) => {
    const at = middle(ring);
    for (const corner of ring) way("pedestrian")(corner, at);
    pond(at, 4.5);
  };
  const garden = (ring: Point[]) => {
    const name = greenName(i, j);
    shapes.push(area("park", { class: "park", name, "name:en": name }, ring));
    if (room(ring) > 22) cover("wood", blob(middle(ring), room(ring) * 0.45 * m, rand));
  };

  if (kind === "old town") {
    const [market, holy, ...rest] = parts(68, street);
    square(market);
    landmarks.push(temple(middle(holy), m, Math.min(44, room(holy) * 1.5)));
    for (const ring of rest) rand() < 0.05 ? garden(ring) : blocks.push({ ring, manner: TERRACES });
  } else if (kind === "town") {
    const [market, ...rest] = parts(92, street);
    if (rand() < 0.5) square(market);
    else garden(market);
    for (const ring of rest) {
      const lot = rand();
      if (lot < 0.06) use("playground", inset(ring, 9));
      else if (lot < 0.12) garden(ring);
      else {
        blocks.push({ ring, manner: TOWNHOUSES });
        if (lot < 0.6) cover("grass", inset(ring, 30));
      }
    }
  } else if (kind === "suburb") {
    for (const ring of parts(105, street)) {
      const lot = rand();
      if (lot < 0.06) use("pitch", inset(ring, 14));
      else if (lot < 0.14) garden(ring);
      else if (lot < 0.2) cover("farmland", inset(ring, 8));
      else {
        blocks.push({ ring, manner: COTTAGES });
        cover("grass", inset(ring, 33));
      }
    }
  } else if (kind === "works") {
    const [yard, ...rest] = parts(150, (from, to) => way("service")(from, to));
    use("railway", inset(yard, 10));
    for (const ring of [yard, ...rest]) blocks.push({ ring, manner: HALLS });
  } else if (kind === "park") {
    parts(120, footway).forEach((ring, n) => {
      const at = middle(ring);
      const wide = room(ring) * 0.75;
      if (n === 0) pond(at, wide);
      else if (rand() < 0.55) cover("wood", blob(at, wide * m, rand));
      else if (rand() < 0.4) use(rand() < 0.5 ? "playground" : "pitch", inset(ring, 22));
    });
  } else if (kind === "graves") {
    const [chapel, ...rest] = parts(75, footway);
    landmarks.push(temple(middle(chapel), m, 24));
    for (const ring of rest) if (rand() < 0.25) cover("wood", blob(middle(ring), room(ring) * 0.6 * m, rand));
  } else if (kind === "village") {
    const [green, church, ...rest] = parts(110, (from, to, rank) =>
      way(rank < 3 ? "minor" : "service", laneName(i, j, rank))(from, to),
    );
    cover("grass", green);
    pond(middle(green), 11);
    use("residential", church);
    landmarks.push(temple(middle(church), m, 26));
    blocks.push({ ring: church, manner: COTTAGES });
    rest.forEach((ring, n) => {
      if (n < 5) use("residential", ring);
      else cover(rand() < 0.75 ? "farmland" : "grass", inset(ring, 7));
      if (n < 7) blocks.push({ ring, manner: n < 5 ? COTTAGES : FARMS });
    });
  } else if (kind === "fields") {
    const [farm, ...rest] = parts(135, (from, to, rank) => rank < 2 && track(from, to));
    if (rand() < 0.5) {
      use("residential", inset(farm, 8));
      blocks.push({ ring: farm, manner: FARMS });
    } else rest.push(farm);
    for (const ring of rest) {
      const lot = rand();
      cover(lot < 0.68 ? "farmland" : lot < 0.86 ? "grass" : "wood", inset(ring, 5));
    }
  } else if (kind === "lake") {
    const shore = blob(heart, room(plot) * 0.85 * m, rand);
    const walk = shore.map((p) => between(heart, p, 1.13));
    shapes.push(area("water", { class: "lake" }, shore));
    way("path", pathName(i, j, 3))(...walk, walk[0]);
    for (const corner of plot) {
      const near = walk.reduce((a, b) => (distance(a, corner) < distance(b, corner) ? a : b));
      way("path")(corner, near);
      if (rand() < 0.7) cover("wood", blob(between(corner, near, 0.45), distance(corner, near) * 0.5, rand));
    }
  } else if (kind === "wood") {
    const clearings: Point[][] = [];
    for (const ring of parts(170, path)) {
      const lot = rand();
      const glade = blob(middle(ring), room(ring) * 0.7 * m, rand);
      if (lot < 0.3) clearings.push(glade);
      if (lot < 0.2) cover("grass", glade);
      else if (lot < 0.3) pond(middle(ring), room(ring) * 0.4);
    }
    cover("wood", ground(i, j), ...clearings.map((ring) => ring.reverse()));
  } else {
    const soil = { heath: "grass", marsh: "wetland", ice: "ice" }[kind];
    for (const ring of parts(150, path)) {
      const at = middle(ring);
      const wide = room(ring);
      const lot = rand();
      if (lot < 0.7) cover(soil, blob(at, wide * 1.15 * m, rand));
      if (lot < 0.25) cover("wood", blob(at, wide * 0.5 * m, rand));
      else if (lot < 0.4 && kind !== "ice") pond(at, wide * 0.45);
      else if (lot > 0.85) cover("sand", blob(at, wide * 0.8 * m, rand));
    }
  }
  return made;
});

/** All buildings of a cell. */
export const buildings = remember(200, (i, j): number[][] => {
  const { blocks, landmarks } = district(i, j);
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
  const land = LAND[kind] ?? (afar && AFAR[kind]);
  if (!land) return [];
  const name = kind === "park" ? greenName(i, j) : "";
  return [area(land[0], { class: land[1], ...(name && { name, "name:en": name }) }, ground(i, j))];
}

/** The middle of a town or village, with its name. */
export function settlement(i: number, j: number) {
  const { kind } = cell(i, j);
  const kinds: Record<string, string> = { "old town": "town", village: "village" };
  return kinds[kind] && { class: kinds[kind], name: settlementName(i, j) };
}
