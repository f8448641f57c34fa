/** The camera over the map: from where it looks, and how it glides there. */
import { clamp } from "../../basics/numbers";
import type { Position } from "../../basics/places";

export interface Camera {
  center: Position;
  zoom: number;
  /** Degrees clockwise from north. */
  bearing: number;
  /** Degrees from looking straight down. */
  pitch: number;
}

export interface Steering {
  readonly camera: Readonly<Camera>;
  /** Looks from there at once; what is left out stays. A glide goes on, and ends at the new place. */
  jumpTo(camera: Partial<Camera>): void;
  easeTo(camera: Partial<Camera>, ms?: number): void;
}

export const ZOOM = { min: 13.5, start: 16.3, max: 19 };
export const STEEPEST = 60;

/** `onMove` hears of every change of the camera. */
export function steerCamera(center: Position, onMove: (camera: Camera, before: Camera) => void): Steering {
  let camera: Camera = { center, zoom: ZOOM.start, bearing: 0, pitch: 0 };
  let glide = 0;
  /** Where a glide ends. */
  let goal: Camera | null = null;
  return {
    get camera() {
      return camera;
    },
    jumpTo,
    easeTo,
  };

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
    onMove(camera, before);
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
