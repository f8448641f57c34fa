/** Where the places of the globe are on the screen, as a camera sees them, and back. */
import { type Position, radians } from "../../basics/places";
import type { Camera } from "./camera";

/** A square with the whole globe: x to the east, y to the south, both from 0 to 1. */
export type Spot = [x: number, y: number];

/** In px from the top left corner of the map. */
export type Point = [x: number, y: number];

const TILE_PX = 512;
/** How far the eye is from the middle of the screen, in heights of the screen. */
const EYE = 1.5;
/** So far outside the screen nothing of a site is seen any more. */
const MARGIN_PX = 260;

export function sizeOf({ clientWidth: width, clientHeight: height }: Element) {
  return { width, height };
}

export type View = ReturnType<typeof viewOf>;

/** Both ways between the spots and the points of the screen. */
export function viewOf(
  { center, zoom, bearing, pitch }: Camera,
  { width, height }: ReturnType<typeof sizeOf>,
) {
  const [x, y] = spotOf(center);
  const size = TILE_PX * 2 ** zoom;
  const turn = radians(-bearing);
  const [cos, sin] = [Math.cos(turn), Math.sin(turn)];
  const [flat, steep] = [Math.cos(radians(pitch)), Math.sin(radians(pitch))];
  const eye = EYE * height;
  return {
    toScreen([sx, sy]: Spot): Point | null {
      const east = (sx - x - Math.round(sx - x)) * size; // the short way around the globe
      const south = (sy - y) * size;
      const right = east * cos - south * sin;
      const down = east * sin + south * cos;
      const away = eye - down * steep;
      if (away <= 0) return null;
      return [width / 2 + (right * eye) / away, height / 2 + (down * flat * eye) / away];
    },
    toGround([px, py]: Point): Spot {
      const fall = (py - height / 2) / eye;
      const down = (fall * eye) / (flat + fall * steep);
      const right = ((px - width / 2) / eye) * (eye - down * steep);
      return [x + (right * cos + down * sin) / size, y + (down * cos - right * sin) / size];
    },
    isNear: ([px, py]: Point) =>
      px > -MARGIN_PX && px < width + MARGIN_PX && py > -MARGIN_PX && py < height + MARGIN_PX,
  };
}

export function spotOf([lat, lon]: Position): Spot {
  const north = Math.log(Math.tan(Math.PI / 4 + (lat * Math.PI) / 360));
  return [lon / 360 + 0.5, 0.5 - north / (2 * Math.PI)];
}

export function positionOf([x, y]: Spot): Position {
  return [(Math.atan(Math.exp((0.5 - y) * 2 * Math.PI)) * 360) / Math.PI - 90, (x - 0.5) * 360];
}
