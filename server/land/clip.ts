/** Tiles are drawn a little beyond their border, so that nothing ends where two of them meet. */
export const EXTENT = 4096;
const MARGIN = 96;
const [LOW, HIGH] = [-MARGIN, EXTENT + MARGIN];
const SIDE = HIGH - LOW;

/** A line or ring in the units of a tile: x, y, x, y ... */
export type Path = number[];

/** The pieces of a line within the tile. A closed line that leaves the tile is cut only where it does so. */
export function clipLine(path: Path): Path[] {
  if (isWithin(path)) return [path];
  const pieces: Path[] = [];
  let piece: Path = [];
  for (let n = 2; n < path.length; n += 2) {
    const [ax, ay, bx, by] = [path[n - 2], path[n - 1], path[n], path[n + 1]];
    const [dx, dy] = [bx - ax, by - ay];
    let [enter, leave] = [0, 1];
    for (const [speed, room] of [
      [-dx, ax - LOW],
      [dx, HIGH - ax],
      [-dy, ay - LOW],
      [dy, HIGH - ay],
    ]) {
      if (speed < 0) enter = Math.max(enter, room / speed);
      else if (speed > 0) leave = Math.min(leave, room / speed);
      else if (room < 0) leave = -1;
    }
    if (enter > 0 || enter >= leave) {
      if (piece.length) pieces.push(piece);
      piece = [];
    }
    if (enter >= leave) continue;
    if (!piece.length) piece = [Math.round(ax + dx * enter), Math.round(ay + dy * enter)];
    piece.push(Math.round(ax + dx * leave), Math.round(ay + dy * leave));
  }
  if (piece.length) pieces.push(piece);
  const [first, last] = [pieces[0], pieces[pieces.length - 1]];
  const closed = path[0] === path[path.length - 2] && path[1] === path[path.length - 1];
  if (closed && pieces.length > 1 && first[0] === last[last.length - 2] && first[1] === last[last.length - 1])
    pieces.splice(0, 1, [...pieces.pop()!, ...first.slice(2)]);
  return pieces;
}

/** The part of a ring within the tile. */
export function clipRing(ring: Path): Path {
  if (isWithin(ring)) return ring;
  let rest = ring;
  for (const axis of [0, 1])
    for (const [limit, sign] of [
      [LOW, 1],
      [HIGH, -1],
    ]) {
      const kept: Path = [];
      for (let n = 2; n < rest.length; n += 2) {
        const [from, to] = [rest[n - 2 + axis], rest[n + axis]];
        const [was, is] = [(from - limit) * sign >= 0, (to - limit) * sign >= 0];
        if (was) kept.push(rest[n - 2], rest[n - 1]);
        if (was === is) continue;
        const t = (limit - from) / (to - from);
        const other = Math.round(rest[n - 1 - axis] + (rest[n + 1 - axis] - rest[n - 1 - axis]) * t);
        kept.push(...(axis ? [other, limit] : [limit, other]));
      }
      if (kept.length < 6) return [];
      rest = [...kept, kept[0], kept[1]];
    }
  return rest;
}

function isWithin(path: Path) {
  return path.every((v) => v >= LOW && v <= HIGH);
}

/** Whether a path's frame touches the tile at all. */
export function touches(path: Path) {
  let [west, north, east, south] = [Infinity, Infinity, -Infinity, -Infinity];
  for (let n = 0; n < path.length; n += 2) {
    west = Math.min(west, path[n]);
    east = Math.max(east, path[n]);
    north = Math.min(north, path[n + 1]);
    south = Math.max(south, path[n + 1]);
  }
  return east >= LOW && west <= HIGH && south >= LOW && north <= HIGH;
}

/** Areas, each an outer ring with its holes, from shores that keep the water on their right hand. */
export function fillWater(shores: Path[], openWater: () => boolean): Path[][] {
  const rings: Path[] = [];
  const open: Path[] = [];
  for (const piece of shores.flatMap(clipLine)) {
    if (piece[0] === piece[piece.length - 2] && piece[1] === piece[piece.length - 1]) rings.push(piece);
    else open.push(piece);
  }
  const outer = openRings(open);
  rings.sort((a, b) => Math.abs(sizeOf(b)) - Math.abs(sizeOf(a)));
  const flooded = rings.length ? sizeOf(rings[0]) < 0 : openWater();
  if (!outer.length && flooded) outer.push([LOW, LOW, HIGH, LOW, HIGH, HIGH, LOW, HIGH, LOW, LOW]);
  const areas = [...outer, ...rings.filter((ring) => sizeOf(ring) > 0)].map((ring) => [ring]);
  for (const island of rings.filter((ring) => sizeOf(ring) < 0))
    areas.findLast(([ring]) => contains(ring, island[0], island[1]))?.push(island);
  return areas;
}

/** Joins shores that end at the border of the tile, clockwise along that border. */
function openRings(open: Path[]) {
  const rings: Path[] = [];
  const left = new Set(open);
  for (const first of open) {
    if (!left.delete(first)) continue;
    const ring = [...first];
    for (;;) {
      const end = mark(ring[ring.length - 2], ring[ring.length - 1]);
      const ahead = (path: Path) => (mark(path[0], path[1]) - end + 4 * SIDE) % (4 * SIDE);
      let next = first;
      for (const path of left) if (ahead(path) < ahead(next)) next = path;
      for (let corner = Math.floor(end / SIDE) + 1; corner * SIDE < end + ahead(next); corner++)
        ring.push(...CORNERS[corner % 4]);
      if (next === first) break;
      left.delete(next);
      ring.push(...next);
    }
    ring.push(ring[0], ring[1]);
    rings.push(ring);
  }
  return rings;
}

const CORNERS = [
  [LOW, LOW],
  [HIGH, LOW],
  [HIGH, HIGH],
  [LOW, HIGH],
];

/** How far along the border, clockwise from the north-west, a point of it lies. */
function mark(x: number, y: number) {
  if (y <= LOW) return x - LOW;
  if (x >= HIGH) return SIDE + y - LOW;
  if (y >= HIGH) return 2 * SIDE + HIGH - x;
  return (3 * SIDE + HIGH - y) % (4 * SIDE);
}

export function sizeOf(ring: Path) {
  let twice = 0;
  for (let n = 2; n < ring.length; n += 2) twice += ring[n - 2] * ring[n + 1] - ring[n] * ring[n - 1];
  return twice / 2;
}

function contains(ring: Path, x: number, y: number) {
  let inside = false;
  for (let n = 2; n < ring.length; n += 2) {
    const [ax, ay, bx, by] = [ring[n - 2], ring[n - 1], ring[n], ring[n + 1]];
    if (ay > y !== by > y && x < ax + ((bx - ax) * (y - ay)) / (by - ay)) inside = !inside;
  }
  return inside;
}
