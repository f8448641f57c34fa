/** Taps on what stands on the map, told apart from swipes, pinches and long holds. */
import { G } from "../../registry";

declare module "../../registry" {
  interface MapView {
    /** Calls `onTrigger` on real taps on the element only. */
    bindSafeTap(element: HTMLElement, onTrigger: (event: Event) => void): void;
  }
}

/** So far a finger may slip, in px. */
export const TAP_SLIP = 14;
const LONGEST_TAP_MS = 1200;

export function install() {
  G.map.bindSafeTap = bindSafeTap;
}

function bindSafeTap(element: HTMLElement, onTrigger: (event: Event) => void) {
  let start = { x: 0, y: 0, time: 0 };
  let moved = false;
  let deafUntil = 0;

  element.addEventListener(
    "touchstart",
    ({ touches }) => {
      const { clientX: x, clientY: y } = touches[0];
      start = { x, y, time: performance.now() };
      moved = touches.length > 1 || G.map._isZooming || performance.now() < G.map._gestureCooldown;
    },
    { passive: true },
  );
  element.addEventListener(
    "touchmove",
    ({ touches }) => {
      const { clientX, clientY } = touches[0];
      moved ||= touches.length > 1 || Math.hypot(clientX - start.x, clientY - start.y) > TAP_SLIP;
    },
    { passive: true },
  );
  element.addEventListener("touchend", (event) => {
    if (event.cancelable) event.preventDefault(); // no click follows
    const now = performance.now();
    const tapped = !moved && now - start.time <= LONGEST_TAP_MS && !inGesture();
    deafUntil = now + (tapped ? 450 : 350);
    if (!tapped) return;
    event.stopPropagation();
    onTrigger(event);
  });
  element.addEventListener("click", (event) => {
    if (performance.now() < deafUntil || inGesture()) return;
    event.stopPropagation();
    onTrigger(event);
  });
}

/** A gesture goes on for a moment after its end: nobody taps that fast on purpose. */
function inGesture() {
  const { map } = G;
  const now = performance.now();
  return (
    map._isZooming ||
    map._isDragging ||
    now - map._lastZoomTime < 350 ||
    now - map._lastDragTime < 220 ||
    now < map._gestureCooldown
  );
}
