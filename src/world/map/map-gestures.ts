/**
 * One finger turns and tilts the map around the hero, two fingers zoom; nothing moves him off the middle. All times are
 * those of the page: the phone's clock may be set back.
 */
import { G, provide } from "../../registry";
import { TAP_SLIP } from "./safe-tap";

declare module "../../registry" {
  interface MapView {
    /** A swipe or a mouse drag is under way; the time of its last movement. */
    _isDragging: boolean;
    _lastDragTime: number;
    /** A zoom is under way; the time of its last change. */
    _isZooming: boolean;
    _lastZoomTime: number;
    /** Before this time no tap is accepted. */
    _gestureCooldown: number;
    /** Fingers on the map; the time of the last touch start. */
    _touchCount: number;
    _lastTouchT: number;
    /** Forgets every gesture. */
    resetGestures(): void;
    /** The zoom has changed just now, whoever changed it; it counts as under way for so long. */
    noteZoom(ms?: number): void;
  }
}

const SWIPE_SLIP = 12;
const MOUSE_SLIP = 6;
const CLOSEST_PINCH = 10;
const TURN_PER_PX = 0.45;
const TILT_PER_PX = 0.35;
const ZOOM_PER_WHEEL_PX = 1 / 400;

/** Where a finger or the mouse went down, and how the camera stood then. */
interface Grip {
  x: number;
  y: number;
  bearing: number;
  pitch: number;
  slip: number;
}

type Place = Pick<Touch, "clientX" | "clientY">;

/** Buildings find their places: the finger moves them, not the map. */
export const isArranging = () => !!(G.placing || G.groundPlan);

export function install() {
  G.map.resetGestures = resetGestures;
  G.map.noteZoom = zoomNoter();
  resetGestures();
}

function resetGestures() {
  provide(G.map, { _isDragging: false, _isZooming: false, _touchCount: 0 });
  const never = Number.NEGATIVE_INFINITY;
  provide(G.map, { _lastDragTime: never, _lastZoomTime: never, _gestureCooldown: never, _lastTouchT: never });
}

function zoomNoter() {
  let rest: ReturnType<typeof setTimeout>;
  return (ms = 300) => {
    G.map._isZooming = true;
    G.map._lastZoomTime = performance.now();
    clearTimeout(rest);
    rest = setTimeout(() => {
      if (G.map._touchCount < 2) G.map._isZooming = false;
    }, ms);
  };
}

export function watchGestures(container: HTMLElement) {
  watchFingers(container);
  watchMouse(container);
  container.addEventListener("wheel", onWheel, { passive: false });
}

function watchFingers(container: HTMLElement) {
  const { map } = G;
  let grip: Grip | null = null;
  let pinch: { distance: number; zoom: number } | null = null;
  let gestures = 0;

  const pinchNow = (touches: TouchList) => ({ distance: spread(touches), zoom: map.map!.camera.zoom });
  const notePinch = () => {
    map.noteZoom();
    map._gestureCooldown = performance.now() + 450;
  };

  container.addEventListener("touchstart", touch, { passive: true });
  container.addEventListener("touchmove", move, { passive: true });
  for (const type of ["touchend", "touchcancel"] as const) {
    container.addEventListener(type, ({ touches }) => lift(touches));
    // A finger that is lifted from a site, or outside the map, ends the gesture too, unless the next has begun.
    const after = ({ touches }: TouchEvent) => {
      const begun = gestures;
      setTimeout(() => begun === gestures && !touches.length && map._touchCount && lift([]));
    };
    addEventListener(type, after, { capture: true, signal: G.signal });
  }

  function touch({ touches, target }: TouchEvent) {
    map._touchCount = touches.length;
    map._lastTouchT = performance.now();
    gestures++;
    if (touches.length === 1) {
      // What a site still takes for a tap must not turn the map.
      grip = gripAt(touches[0], isSite(target) ? TAP_SLIP : SWIPE_SLIP);
      map._isDragging = false;
    } else {
      pinch = pinchNow(touches);
      notePinch();
    }
  }

  function move({ touches }: TouchEvent) {
    if (touches.length > 1) {
      pinch ??= pinchNow(touches);
      const distance = spread(touches);
      if (Math.min(distance, pinch.distance) <= CLOSEST_PINCH) return;
      aroundHero({ zoom: pinch.zoom + Math.log2(distance / pinch.distance) });
      notePinch();
    } else if (map._isZooming) {
      grip = gripAt(touches[0], SWIPE_SLIP); // the pinch has just ended: go on from here, without a jump
    } else if (isArranging()) grip = null;
    else if (grip) turnWith(grip, touches[0]);
  }

  function lift(left: TouchList | []) {
    map._touchCount = left.length;
    endDrag();
    if (left.length < 2) {
      pinch = null;
      if (map._isZooming) {
        map.noteZoom();
        map._gestureCooldown = Math.max(map._gestureCooldown, performance.now() + 400);
      }
    }
    grip = left.length === 1 ? gripAt(left[0], SWIPE_SLIP) : null;
    if (!left.length && !isArranging()) aroundHero({});
  }
}

function watchMouse(container: HTMLElement) {
  let grip: Grip | null = null;
  container.addEventListener("mousedown", (event) => {
    if (event.button === 0 && !isArranging() && !isSite(event.target)) {
      grip = gripAt(event, MOUSE_SLIP);
    }
  });
  const signal = { signal: G.signal };
  addEventListener("mousemove", (event) => grip && turnWith(grip, event), signal);
  addEventListener(
    "mouseup",
    () => {
      if (grip) endDrag();
      grip = null;
    },
    signal,
  );
}

function onWheel(event: WheelEvent) {
  event.preventDefault();
  const lines = event.deltaMode === WheelEvent.DOM_DELTA_LINE ? 40 : 1;
  const { map } = G.map;
  map!.jumpTo({ zoom: map!.camera.zoom - event.deltaY * lines * ZOOM_PER_WHEEL_PX });
  G.map.noteZoom(350);
}

function gripAt({ clientX, clientY }: Place, slip: number): Grip {
  const { bearing, pitch } = G.map.map!.camera;
  return { x: clientX, y: clientY, bearing, pitch, slip };
}

function turnWith({ x, y, bearing, pitch, slip }: Grip, { clientX, clientY }: Place) {
  const [dx, dy] = [clientX - x, clientY - y];
  G.map._isDragging ||= Math.hypot(dx, dy) > slip;
  if (!G.map._isDragging) return;
  G.map._lastDragTime = performance.now();
  aroundHero({ bearing: bearing - TURN_PER_PX * dx, pitch: pitch - TILT_PER_PX * dy });
}

function endDrag() {
  if (!G.map._isDragging) return;
  G.map._lastDragTime = performance.now();
  setTimeout(() => {
    G.map._isDragging = false;
  }, 120);
}

function aroundHero(camera: { zoom?: number; bearing?: number; pitch?: number }) {
  const center = isArranging() ? G.map.map!.camera.center : (G.geo.pos ?? G.geo.savedPos());
  G.map.map!.jumpTo({ ...camera, center });
}

function spread([a, b]: TouchList | Touch[]) {
  return Math.hypot(a.clientX - b.clientX, a.clientY - b.clientY);
}

function isSite(target: EventTarget | null) {
  return !!(target as Element).closest(".ent-icon");
}
