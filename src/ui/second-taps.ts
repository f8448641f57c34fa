/** An impatient thumb taps twice. What lies under it by then, nobody has seen yet: the second tap is lost. */
import { G } from "../registry";

/** So fast nobody taps twice on purpose. */
const SECOND_TAP_MS = 300;
/** So far the two may lie apart, in px. */
const REACH = 40;
/** Who leafs or counts goes on as fast as he can, though each tap draws the button anew. */
const STEP = /^\D*[‹›◀▶+−]\D*$/;

interface Tap {
  at: number;
  x: number;
  y: number;
  thing: Element | null;
  words: string;
}

export function install() {
  let first: Tap | undefined;
  const listen = (event: TouchEvent) => {
    if (!event.cancelable) return; // the end of a swipe
    const tap = read(event);
    if (!first || !isSlip(first, tap)) return (first = tap);
    event.preventDefault(); // no click follows
    event.stopImmediatePropagation();
  };
  addEventListener("touchend", listen, { capture: true, passive: false, signal: G.signal });
}

function read({ timeStamp: at, changedTouches }: TouchEvent): Tap {
  const [{ clientX: x, clientY: y }] = changedTouches;
  const lies = document.elementFromPoint(x, y);
  const thing = lies?.closest("button, label") ?? lies;
  return { at, x, y, thing, words: thing?.textContent ?? "" };
}

function isSlip(first: Tap, { at, x, y, thing, words }: Tap) {
  if (at - first.at >= SECOND_TAP_MS || Math.hypot(x - first.x, y - first.y) > REACH) return false;
  return thing !== first.thing && !(words === first.words && STEP.test(words));
}
