/*
 * Checks finished tiles from the outside: they are encoded by `tile`, decoded again with the
 * common vector tile reader, and judged by their features. The tests cover the classes that
 * appear, the fit between neighbouring tiles, the same bytes on a second call, streets that hang
 * together, and the refusal of impossible places. Positions are in units of a tile, which is 4096
 * wide; lines may reach a little beyond it.
 */
import { VectorTile, type VectorTileFeature } from "@mapbox/vector-tile";
import { PbfReader } from "pbf";
import { expect, test } from "vitest";
import { tile } from "./tile";

/**
 * The comparison goes both ways: a class that is missing from the tiles fails the test, and so
 * does a new one that isn't listed here.
 */
const DRAWN: Record<string, string[]> = {
  landcover: ["farmland", "sand", "wetland", "ice", "grass", "wood"],
  landuse: [
    "residential",
    "suburb",
    "commercial",
    "industrial",
    "railway",
    "cemetery",
    "pitch",
    "playground",
  ],
  park: ["park"],
  water: ["river", "lake", "pond"],
  waterway: ["river", "stream"],
  transportation: [
    "trunk",
    "primary",
    "secondary",
    "tertiary",
    "minor",
    "service",
    "path",
    "track",
    "footway",
    "pedestrian",
  ],
};

/** The tile of zoom 14 at a place, and its neighbours to the east and south. */
const PLACES = {
  Wrocław: [8966, 5456],
  Nairobi: [9867, 8250],
  Hammerfest: [9272, 3541],
  Wellington: [16149, 10239],
};

async function read(z: number, x: number, y: number) {
  // biome-ignore lint/suspicious/noExplicitAny: the reader knows an earlier name of the same class.
  const { layers } = new VectorTile(new PbfReader(await tile(z, x, y)) as any);
  // A layer without features is absent from the tile, so it reads as an empty list.
  return (name: string): VectorTileFeature[] =>
    Array.from({ length: layers[name]?.length ?? 0 }, (_, n) => layers[name].feature(n));
}

test("draws everything that the map's style knows, and nothing else", async () => {
  const seen: Record<string, Set<unknown>> = {};
  for (const [x, y] of Object.values(PLACES))
    for (let step = 0; step < 2; step++) {
      // Halving turns a tile of zoom 14 into the one of zoom 13 around it: 8966, 5456 becomes
      // 4483, 2728.
      const features = await read(13, (x >> 1) + step, y >> 1);
      for (const layer of Object.keys(DRAWN))
        for (const { properties } of features(layer)) (seen[layer] ??= new Set()).add(properties.class);
      for (const road of features("transportation_name"))
        expect(road.properties["name:en"]).toMatch(/^[A-Z]/);
    }
  const sorted = Object.entries(seen).map(([layer, kinds]) => [layer, [...kinds].sort()]);
  expect(Object.fromEntries(sorted)).toEqual(
    Object.fromEntries(Object.entries(DRAWN).map(([layer, kinds]) => [layer, [...kinds].sort()])),
  );
});

test.each([...Object.entries(PLACES), ["the date line", [16383, 5000]]] as const)(
  "roads and shores go on in the next tile: %s",
  async (_, [x, y]) => {
    const here = await read(14, x, y);
    // The remainder leads from the last column, 16383, back to column 0, so the date line is
    // tested like any other border.
    const [east, south] = [await read(14, (x + 1) % 16384, y), await read(14, x, y + 1)];
    for (const layer of ["transportation", "waterway", "water", "park", "landuse", "landcover"]) {
      expect(crossings(here(layer), "x", 4096)).toEqual(crossings(east(layer), "x", 0));
      expect(crossings(here(layer), "y", 4096)).toEqual(crossings(south(layer), "y", 0));
    }
  },
);

/** Where lines and borders of areas cross a border of the tile, to some metres. */
function crossings(features: VectorTileFeature[], axis: "x" | "y", border: number) {
  const along = axis === "x" ? "y" : "x";
  const found = features.flatMap((feature) =>
    feature.loadGeometry().flatMap((path) =>
      path.slice(1).flatMap((b, n) => {
        const a = path[n];
        // Both ends on the same side means no crossing; the comparisons with `<` are done before
        // `===`.
        if (a[axis] < border === b[axis] < border) return [];
        // From 4090, 100 to 4100, 200 the border at 4096 is met at 100 + 100 * 6 / 10 = 160, which
        // is noted as 20.
        const at = a[along] + ((b[along] - a[along]) * (border - a[axis])) / (b[axis] - a[axis]);
        // Crossings next to a corner of the tile are left out, since a small difference of
        // rounding could put them on the other border there.
        return at > 8 && at < 4088 ? [`${feature.properties.class} ${Math.round(at / 8)}`] : [];
      }),
    ),
  );
  // The two tiles may list their features in a different order, so only sorted lists can be
  // compared.
  return found.sort();
}

test("a place looks the same when one comes back to it", async () => {
  const [x, y] = PLACES.Wrocław;
  const first = await tile(14, x, y);
  // Other tiles come in between, and then one that touches the first at its corner, so that
  // anything kept from call to call would have a chance to show.
  for (let far = 8; far < 24; far++) await tile(14, x + far, y);
  await tile(14, x + 1, y + 1);
  expect(Buffer.compare(await tile(14, x, y), first)).toBe(0);
});

test("every street of a town can be reached from every other", async () => {
  const [x, y] = PLACES.Wrocław;
  const streets = (await read(13, x >> 1, y >> 1))("transportation");
  const roads = streets
    .flatMap((street) => street.loadGeometry())
    .map((road) => ({ road, box: frame(road) }));
  const reached = new Set([roads[0]]);
  // A Set also visits what is added during the loop, so this walks on from road to road until no
  // new one is met.
  for (const here of reached)
    for (const there of roads) if (!reached.has(there) && meet(here, there)) reached.add(there);
  // A road that leaves the tile may be joined to the others outside it, so it isn't counted as cut
  // off.
  const leaves = ({ box }: Road) => Math.min(box[0], box[1]) < 0 || Math.max(box[2], box[3]) > 4096;
  expect(roads.filter((road) => !reached.has(road) && !leaves(road))).toEqual([]);
  // Guards against a start on a small group while the rest is excused for leaving the tile.
  expect(reached.size).toBeGreaterThan(roads.length * 0.95);
});

type Spot = { x: number; y: number };
type Road = { road: Spot[]; box: number[] };

/** The frame around a road, a little wider than the road itself. */
function frame(road: Spot[]) {
  const [xs, ys] = [road.map(({ x }) => x), road.map(({ y }) => y)];
  // Two units on each side let frames overlap up to a gap of 4, the same limit that `meet` uses,
  // so the quick check there loses no pair.
  return [Math.min(...xs) - 2, Math.min(...ys) - 2, Math.max(...xs) + 2, Math.max(...ys) + 2];
}

/** One of two roads touches the other at one of its own points. */
function meet(a: Road, b: Road) {
  if (a.box[0] > b.box[2] || b.box[0] > a.box[2] || a.box[1] > b.box[3] || b.box[1] > a.box[3]) return false;
  const near = (spot: Spot, road: Spot[]) =>
    road.slice(1).some((to, n) => {
      const from = road[n];
      const [dx, dy] = [to.x - from.x, to.y - from.y];
      const t = ((spot.x - from.x) * dx + (spot.y - from.y) * dy) / (dx * dx + dy * dy);
      // Keeps the nearest place within the piece. A piece of no length gives NaN, which is never
      // below 4 and so doesn't count as touched.
      const along = Math.max(0, Math.min(1, t));
      return Math.hypot(spot.x - from.x - dx * along, spot.y - from.y - dy * along) < 4;
    });
  // Asked both ways, because at a junction the end of one road often touches the other between its
  // points.
  return a.road.some((spot) => near(spot, b.road)) || b.road.some((spot) => near(spot, a.road));
}

test("far zooms are empty, and places off the map are refused", async () => {
  expect((await read(5, 3, 3))("water")).toEqual([]);
  // Each row breaks one rule: zoom too near, below zero, past the last column or row, a fraction,
  // and NaN, which no comparison of size would catch.
  for (const [z, x, y] of [
    [15, 0, 0],
    [14, -1, 0],
    [2, 4, 0],
    [2, 0, 4],
    [3, 1.5, 0],
    [Number.NaN, 0, 0],
    [1, 0, Number.NaN],
  ])
    await expect(tile(z, x, y)).rejects.toThrow(RangeError);
});
