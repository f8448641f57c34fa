/**
 * The ground of the map: a camera, and what stands upright on it. The painted land lies under it as long
 * as it can be drawn; everything here works on plain ground too.
 */
import type { Map as MapLibre } from "maplibre-gl";
import { clamp, round } from "../../basics/numbers";
import { h } from "../../basics/page-elements";
import type { Position } from "../../basics/places";
import { positionOf, type Spot, sizeOf, spotOf, viewOf } from "./perspective";

export interface Camera {
  center: Position;
  zoom: number;
  /** Degrees clockwise from north. */
  bearing: number;
  /** Degrees from looking straight down. */
  pitch: number;
}

/** In px from the top left corner of the map. */
export type Point = [x: number, y: number];

/** An element that stands on the ground at its bottom centre, whatever the camera does. */
export interface Standing {
  element: HTMLElement;
  /** The greater `depth` covers the smaller one. */
  moveTo(pos: Position, depth?: number): void;
  remove(): void;
}

/** What others may draw on the land: pictures by name, sources and layers. */
type Land = Pick<
  MapLibre,
  | "hasImage"
  | "addImage"
  | "removeImage"
  | "getSource"
  | "addSource"
  | "getLayer"
  | "addLayer"
  | "getLayoutProperty"
  | "setLayoutProperty"
>;

export interface Ground {
  readonly camera: Readonly<Camera>;
  /** Null while no land can be drawn: then the ground is plain. */
  land: Land | null;
  /** Looks from there at once; what is left out stays. A glide goes on, and ends at the new place. */
  jumpTo(camera: Partial<Camera>): void;
  easeTo(camera: Partial<Camera>, ms?: number): void;
  /** Where a position is on the screen; null when it lies behind the camera. */
  project(pos: Position): Point | null;
  /** The position under a point of the screen. */
  unproject(point: Point): Position;
  stand(element: HTMLElement, pos: Position, depth: number): Standing;
}

export const ZOOM = { min: 13.5, start: 16.3, max: 19 };
export const STEEPEST = 60;

/** `onMove` hears of every change of the camera. */
export function createGround(
  container: HTMLElement,
  center: Position,
  onMove: (camera: Camera, before: Camera) => void,
) {
  let camera: Camera = { center, zoom: ZOOM.start, bearing: 0, pitch: 0 };
  let size = sizeOf(container);
  let view = viewOf(camera, size);
  let glide = 0;
  /** Where a glide ends. */
  let goal: Camera | null = null;
  /** By the bare frame around each element: moving it is all that a turning camera asks of the page. */
  const standing = new Map<HTMLElement, Spot>();

  const ground: Ground = {
    get camera() {
      return camera;
    },
    land: null,
    jumpTo,
    easeTo,
    project: (pos) => view.toScreen(spotOf(pos)),
    unproject: (point) => positionOf(view.toGround(point)),
    stand,
  };
  new ResizeObserver(() => {
    size = sizeOf(container);
    look();
  }).observe(container);
  return ground;

  function jumpTo(next: Partial<Camera>) {
    // The hero walks on while the camera turns to him: only a hand on the camera stops it.
    const { center, ...turn } = next;
    if (goal && center && !Object.keys(turn).length) goal.center = center;
    else {
      goal = null;
      cancelAnimationFrame(glide);
      move(next);
    }
  }

  function easeTo(next: Partial<Camera>, ms = 350) {
    cancelAnimationFrame(glide);
    const from = camera;
    const to = { ...from, ...next };
    goal = to;
    const start = performance.now();
    glide = requestAnimationFrame(function frame(now) {
      const done = clamp((now - start) / ms, 0, 1);
      move(between(from, to, done * done * (3 - 2 * done)));
      if (done < 1) glide = requestAnimationFrame(frame);
      else goal = null;
    });
  }

  function move(next: Partial<Camera>) {
    const before = camera;
    const { center, zoom, bearing, pitch } = { ...before, ...next };
    camera = {
      center,
      zoom: clamp(zoom, ZOOM.min, ZOOM.max),
      bearing: bearing % 360,
      pitch: clamp(pitch, 0, STEEPEST),
    };
    look();
    onMove(camera, before);
  }

  function look() {
    view = viewOf(camera, size);
    for (const [frame, spot] of standing) put(frame, spot);
  }

  function stand(element: HTMLElement, pos: Position, depth: number): Standing {
    const frame = h("div", { class: "standing" }, element);
    const moveTo = (next: Position, depth?: number) => {
      const spot = spotOf(next);
      standing.set(frame, spot);
      put(frame, spot);
      if (depth !== undefined) frame.style.zIndex = String(depth);
    };
    const remove = () => {
      standing.delete(frame);
      frame.remove();
    };
    container.append(frame);
    moveTo(pos, depth);
    return { element, moveTo, remove };
  }

  function put(frame: HTMLElement, spot: Spot) {
    const point = view.toScreen(spot);
    const seen = !!point && view.isNear(point);
    frame.classList.toggle("unseen", !seen);
    if (seen)
      frame.style.transform = `translate(${sharp(point[0])}px, ${sharp(point[1])}px) translate(-50%, -100%)`;
  }
}

/** A camera on the way from one to the other, which turns the short way around. */
function between(from: Camera, to: Camera, share: number): Camera {
  const part = (a: number, b: number) => a + (b - a) * share;
  const turn = ((to.bearing - from.bearing + 540) % 360) - 180;
  return {
    center: [part(from.center[0], to.center[0]), part(from.center[1], to.center[1])],
    zoom: part(from.zoom, to.zoom),
    bearing: from.bearing + turn * share,
    pitch: part(from.pitch, to.pitch),
  };
}

/** Pictures between two pixels of the display would be blurred. */
function sharp(px: number) {
  return round(px * devicePixelRatio) / devicePixelRatio;
}
