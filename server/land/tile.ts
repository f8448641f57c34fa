import { breathe } from "../breathe";
import { clipLine, clipRing, EXTENT, fillWater, type Path, sizeOf, touches } from "./clip";
import { buildings, district, settlement, soil } from "./district";
import { encode, type Feature } from "./encode";
import { bend, ground, type Point, unbend } from "./ground";
import { ROUND } from "./noise";
import { roads } from "./roads";
import { type Shape, trace } from "./shapes";
import { isWater, shores, waterways } from "./waters";

/** The nearest zoom; the map view enlarges its tiles when the player looks closer. */
const NEAREST = 14;
const FARTHEST = 11;
const AFAR = ["trunk", "primary", "secondary", "tertiary"];

/**
 * One vector tile of a made-up land, in the OpenMapTiles schema: the same for everybody, and without a seam.
 * Throws a RangeError where the world has no such tile.
 */
export async function tile(z: number, x: number, y: number): Promise<Uint8Array> {
  const isPlace = (n: number) => Number.isInteger(n) && n >= 0 && n < 2 ** z;
  if (!Number.isInteger(z) || z < 0 || z > NEAREST || !isPlace(x) || !isPlace(y))
    throw new RangeError("No such tile");
  const across = ROUND / 2 ** z;
  const { layers, paper, add, put } = emptySheet(x, y, across);
  if (z < FARTHEST) return encode(layers);

  const [west, north, east, south] = cellsAround(x * across, y * across, across);
  const open = () => isWater(...unbend([(x + 0.5) * across, (y + 0.5) * across]));
  for (const area of fillWater(shores(west - 1, north - 1, east + 1, south + 1).map(paper), open))
    add("water", 3, { class: "river" }, area);
  for (let j = north; j <= south; j++) {
    await breathe("the map");
    for (let i = west; i <= east; i++) {
      for (const shape of soil(i, j, z < 13)) put(shape);
      for (const shape of waterways(i, j)) put(shape);
      for (const shape of roads(i, j)) if (z > FARTHEST || AFAR.includes(shape.tags.class)) put(shape);
      const town = settlement(i, j);
      if (town) {
        const at = paper([...bend([i + 0.5, j + 0.5])]);
        if (at.every((v) => v >= 0 && v < EXTENT)) add("place", 1, { ...town, "name:en": town.name }, [at]);
      }
      if (z < 13 || !touches(paper(trace(ground(i, j))))) continue;
      for (const shape of district(i, j).shapes) put(shape);
      if (z === NEAREST) {
        const near = buildings(i, j).map(paper).filter(touches);
        if (near.length) add("building", 3, {}, near);
      }
    }
  }
  return encode(layers);
}

/** What is drawn of the land on this square of it, `across` wide. */
function emptySheet(x: number, y: number, across: number) {
  const layers = new Map<string, Feature[]>();
  const scale = EXTENT / across;
  return { layers, paper, add, put };

  /** From places of the land to those on the sheet. */
  function paper(places: number[]) {
    const path: Path = [];
    for (let n = 0; n < places.length; n += 2) {
      const px = Math.round(places[n] * scale) - x * EXTENT;
      const py = Math.round(places[n + 1] * scale) - y * EXTENT;
      if (px !== path[path.length - 2] || py !== path[path.length - 1]) path.push(px, py);
    }
    return path;
  }

  function add(layer: string, type: Feature["type"], tags: Feature["tags"], paths: Path[]) {
    if (!layers.has(layer)) layers.set(layer, []);
    layers.get(layer)!.push({ type, tags, paths });
  }

  function put({ layer, area, tags, parts }: Shape) {
    const paths = parts
      .map(paper)
      .filter(touches)
      .flatMap((path) => (area ? [clipRing(path)] : clipLine(path)))
      .filter((path) => path.length >= (area ? 8 : 4) && (!area || sizeOf(path)));
    if (paths.length) add(layer, area ? 3 : 2, tags, paths);
  }
}

/** The cells of the net that may reach into a square of the land. */
function cellsAround(x: number, y: number, across: number) {
  const edge: Point[] = [];
  for (let n = 0; n <= 8; n++) {
    const t = (n / 8) * across;
    edge.push(
      unbend([x + t, y]),
      unbend([x + t, y + across]),
      unbend([x, y + t]),
      unbend([x + across, y + t]),
    );
  }
  const [xs, ys] = [edge.map((p) => p[0]), edge.map((p) => p[1])];
  const [west, north] = [Math.min(...xs), Math.min(...ys)].map((v) => Math.floor(v - 0.6));
  const [east, south] = [Math.max(...xs), Math.max(...ys)].map((v) => Math.floor(v + 0.6));
  return [west, north, east, south];
}
