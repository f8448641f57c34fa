/** An impatient thumb taps twice. What has come to lie under it meanwhile, nobody has seen yet: the second tap is lost. */
import { G } from "../registry";

/** So fast nobody taps twice on purpose. */
const SECOND_TAP_MS = 300;
/** So far the two may lie apart, in px. */
const REACH = 40;
/** Who leafs or counts. */
const STEP = /^\D*[‹›◀▶+−]\D*$/;
/** Who strikes, or buys several of one thing. */
const AGAIN = "[data-act], [data-skill], .row > .btn";

interface Tap {
  at: number;
  x: number;
  y: number;
  /** What lay there. */
  thing?: Element;
  words?: string;
}

export function install() {
  let first: Tap | undefined;
  const listen = (event: TouchEvent) => {
    if (!event.cancelable) return; // the end of a swipe
    const [{ clientX: x, clientY: y }] = event.changedTouches;
    const at = event.timeStamp;
    if (first && isClose(first, { at, x, y }) && hasChanged(first)) {
      event.preventDefault(); // no click follows
      event.stopPropagation(); // yet whoever listens as we do hears that the finger is gone
    } else {
      const thing = thingAt(x, y);
      first = { at, x, y, thing, words: wordsOf(thing) };
    }
  };
  addEventListener("touchend", listen, { capture: true, signal: G.signal });
}

function isClose(first: Tap, { at, x, y }: Tap) {
  return at - first.at < SECOND_TAP_MS && Math.hypot(x - first.x, y - first.y) < REACH;
}

function hasChanged({ x, y, thing, words }: Tap) {
  const now = thingAt(x, y);
  return now !== thing && !(wordsOf(now) === words && goesOn(now));
}

function thingAt(x: number, y: number) {
  const lies = document.elementFromPoint(x, y) ?? undefined;
  return lies?.closest("button, label") ?? lies;
}

/** In a list also of what: another row may have moved up. How many the hero has stands behind its name. */
function wordsOf(thing?: Element) {
  const name = thing?.closest(".row")?.querySelector(".name");
  return [name?.firstChild, thing].map((part) => part?.textContent).join();
}

/** Some go on as fast as they can, though each tap draws their button anew. */
const goesOn = (thing?: Element) => !!thing && (STEP.test(thing.textContent) || thing.matches(AGAIN));
