/** A map of the sky under the fingers: one pans it, two or a wheel zoom it, and it stays where it was left. */

import { clamp } from "../../basics/numbers";
import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import { MAP, MID } from "./stars";

/** What the player sees of the sky, as long as the page lives. */
export interface SkyPlace {
  zoom: number;
  /** The corner of the view on the zoomed map; none before the first look. */
  left?: number;
  top?: number;
}

const [FARTHEST, NEAREST] = [0.4, 1.4];
/** From here on stars are points of light, or tell what they hold. */
const [AFAR, NEAR] = [0.7, 1.1];
const WORDS_PX = 13;
const REST_MS = 160;
const DRAG_PX = 4;
const SWALLOW_MS = 200;

export function skyView(map: HTMLElement, place: SkyPlace) {
  const room = h("div", { class: "at-room" }, map);
  const view = h("div", { class: "at-view", tabindex: 0, onscroll: follow }, room);
  // Known by heart: to ask the page for them in the middle of a gesture would cost it every second frame.
  let frame = { x: 0, y: 0, width: 0, height: 0 };
  const scrolled = { x: 0, y: 0 };
  /** While the zoom moves, the painted map is only moved and scaled; this much it lies beside its place. */
  let shift = { x: 0, y: 0 };
  let resting: ReturnType<typeof setTimeout> | undefined;

  function follow() {
    if (!view.isConnected) return;
    Object.assign(scrolled, { x: view.scrollLeft, y: view.scrollTop });
    Object.assign(place, { left: scrolled.x - shift.x, top: scrolled.y - shift.y });
  }

  /** What lies under this point of the screen stays there; without one it is the middle of the view. */
  function zoomTo(zoom: number, x = frame.x + frame.width / 2, y = frame.y + frame.height / 2) {
    if (!map.style.willChange) {
      frame = view.getBoundingClientRect();
      map.style.willChange = "transform";
    }
    const next = clamp(zoom, FARTHEST, NEAREST);
    const scaled = (corner: number, at: number, size: number) =>
      clamp(((corner + at) / place.zoom) * next - at, 0, MAP * next - size);
    const left = scaled(place.left!, x - frame.x, frame.width);
    const top = scaled(place.top!, y - frame.y, frame.height);
    shift = { x: scrolled.x - left, y: scrolled.y - top };
    Object.assign(place, { zoom: next, left, top });
    map.style.transform = `translate(${shift.x}px, ${shift.y}px) scale(${next})`;
    clearTimeout(resting);
    resting = setTimeout(rest, REST_MS);
  }

  /** The map is painted sharp at its new size, with words that can be read. */
  function rest() {
    frame = view.getBoundingClientRect();
    shift = { x: 0, y: 0 };
    const { zoom, left = MID * zoom - frame.width / 2, top = MID * zoom - frame.height / 2 } = place;
    const side = `${MAP * zoom}px`;
    Object.assign(room.style, { width: side, height: side });
    Object.assign(map.style, { transform: `scale(${zoom})`, willChange: "" });
    view.style.setProperty("--words", `${WORDS_PX / zoom}px`);
    view.classList.toggle("afar", zoom < AFAR);
    view.classList.toggle("near", zoom >= NEAR);
    view.scrollTo(left, top);
    follow();
  }

  view.addEventListener(
    "wheel",
    (event) => {
      event.preventDefault();
      zoomTo(place.zoom * (event.deltaY < 0 ? 1.12 : 0.89), event.clientX, event.clientY);
    },
    { passive: false },
  );
  pinch(view, () => place.zoom, zoomTo);
  dragByMouse(view);
  return { view, zoomBy: (step: number) => zoomTo(place.zoom + step), show: rest };
}

/** The browser pans with two fingers as with one, and the page itself never zooms: only the distance counts here. */
function pinch(
  view: HTMLElement,
  zoomNow: () => number,
  zoomTo: (zoom: number, x: number, y: number) => void,
) {
  let start: { zoom: number; apart: number } | undefined;
  const apart = ([one, other]: TouchList) =>
    Math.hypot(one.clientX - other.clientX, one.clientY - other.clientY);
  const begin = ({ touches }: TouchEvent) => {
    start = touches.length === 2 ? { zoom: zoomNow(), apart: apart(touches) } : undefined;
  };
  const move = ({ touches }: TouchEvent) => {
    if (!start || touches.length !== 2) return;
    const [one, other] = touches;
    const middle = [(one.clientX + other.clientX) / 2, (one.clientY + other.clientY) / 2] as const;
    zoomTo((start.zoom * apart(touches)) / start.apart, ...middle);
  };
  view.addEventListener("touchstart", begin, { passive: true });
  view.addEventListener("touchmove", move, { passive: true });
}

function dragByMouse(view: HTMLElement) {
  view.addEventListener("mousedown", (down) => {
    const corner = [view.scrollLeft + down.clientX, view.scrollTop + down.clientY];
    const released = new AbortController();
    const whileHeld = { signal: AbortSignal.any([released.signal, G.signal]) };
    let isDrag = false;
    const move = ({ clientX, clientY }: MouseEvent) => {
      isDrag ||= Math.abs(clientX - down.clientX) + Math.abs(clientY - down.clientY) > DRAG_PX;
      view.scrollTo(corner[0] - clientX, corner[1] - clientY);
    };
    const release = () => {
      released.abort();
      if (!isDrag) return;
      // The click that ends a drag opens no star.
      const swallow = (click: Event) => click.stopPropagation();
      view.addEventListener("click", swallow, true);
      setTimeout(() => view.removeEventListener("click", swallow, true), SWALLOW_MS);
    };
    addEventListener("mousemove", move, whileHeld);
    addEventListener("mouseup", release, whileHeld);
    down.preventDefault();
  });
}
