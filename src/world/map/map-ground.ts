/**
 * The ground of the map, and what stands upright on it. The painted land lies under it as long as it can be
 * drawn; everything here works on plain ground too.
 */
import type { Map as MapLibre } from "maplibre-gl";
import { round } from "../../basics/numbers";
import { h } from "../../basics/page-elements";
import type { Position } from "../../basics/places";
import { type Camera, type Steering, steerCamera } from "./camera";
import { type Point, positionOf, type Spot, sizeOf, spotOf, type View, viewOf } from "./perspective";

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

export interface Ground extends Steering {
  /** Null while no land can be drawn: then the ground is plain. */
  land: Land | null;
  /** Where a position is on the screen; null when it lies behind the camera. */
  project(pos: Position): Point | null;
  /** The position under a point of the screen. */
  unproject(point: Point): Position;
  stand(element: HTMLElement, pos: Position, depth: number): Standing;
}

/** `onMove` hears of every change of the camera. */
export function createGround(
  container: HTMLElement,
  center: Position,
  onMove: (camera: Camera, before: Camera) => void,
): Ground {
  const steering = steerCamera(center, (camera, before) => {
    look();
    onMove(camera, before);
  });
  let size = sizeOf(container);
  let view = viewOf(steering.camera, size);
  /** By the bare frame around each element: moving it is all that a turning camera asks of the page. */
  const standing = new Map<HTMLElement, Spot>();
  new ResizeObserver(() => {
    size = sizeOf(container);
    look();
  }).observe(container);
  return Object.assign(steering, {
    land: null,
    project: (pos: Position) => view.toScreen(spotOf(pos)),
    unproject: (point: Point) => positionOf(view.toGround(point)),
    stand,
  });

  function look() {
    view = viewOf(steering.camera, size);
    for (const [frame, spot] of standing) put(frame, spot, view);
  }

  function stand(element: HTMLElement, pos: Position, depth: number): Standing {
    const frame = h("div", { class: "standing" }, element);
    const moveTo = (next: Position, depth?: number) => {
      const spot = spotOf(next);
      standing.set(frame, spot);
      put(frame, spot, view);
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
}

function put(frame: HTMLElement, spot: Spot, view: View) {
  const point = view.toScreen(spot);
  const seen = !!point && view.isNear(point);
  frame.classList.toggle("unseen", !seen);
  if (seen)
    frame.style.transform = `translate(${sharp(point[0])}px, ${sharp(point[1])}px) translate(-50%, -100%)`;
}

/** Pictures between two pixels of the display would be blurred. */
function sharp(px: number) {
  return round(px * devicePixelRatio) / devicePixelRatio;
}
