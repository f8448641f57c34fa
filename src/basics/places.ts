/** Positions on the globe: [latitude, longitude] in decimal degrees, distances in metres. */
import { G, provide } from "../registry";

declare module "../registry" {
  interface Registry {
    distM: typeof distM;
    offsetM: typeof offsetM;
  }
}

export type Position = [lat: number, lon: number];

const EARTH_RADIUS_M = 6_371_000;
/** Of latitude; of longitude, on the equator. */
export const METRES_PER_DEGREE = 111_320;

export function install() {
  provide(G, { distM, offsetM });
}

/** The distance between two positions, by the haversine formula. */
export function distM(a: Position, b: Position): number {
  const lat = radians(b[0] - a[0]);
  const lon = radians(b[1] - a[1]);
  const h =
    Math.sin(lat / 2) ** 2 + Math.cos(radians(a[0])) * Math.cos(radians(b[0])) * Math.sin(lon / 2) ** 2;
  return 2 * EARTH_RADIUS_M * Math.asin(Math.min(1, Math.sqrt(h)));
}

/** The position `dx` metres east and `dy` metres north of `pos`. */
export function offsetM(pos: Position, dx: number, dy: number): Position {
  return [pos[0] + dy / METRES_PER_DEGREE, pos[1] + dx / (METRES_PER_DEGREE * Math.cos(radians(pos[0])))];
}

export function radians(degrees: number) {
  return (degrees * Math.PI) / 180;
}
