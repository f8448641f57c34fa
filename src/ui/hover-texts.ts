/** Nothing hovers over a phone: a finger that rests on something reads its hover text, and does nothing else. */
import { $, h } from "../basics/page-elements";
import { G } from "../registry";

const REST_MS = 450;

export function install() {
  const life = { capture: true, signal: G.signal };
  let resting: ReturnType<typeof setTimeout> | undefined;
  /** Where the finger has read something since it came down. */
  let place: Element | null = null;

  document.addEventListener(
    "pointerdown",
    ({ target, pointerType }) => {
      clearTimeout(resting);
      place = null;
      putAway();
      if (pointerType === "mouse" || !(target instanceof Element)) return;
      const thing = target.closest<HTMLElement>("[title]");
      if (!thing?.title || thing.closest("#map, .hold-btn")) return;
      resting = setTimeout(() => {
        place = thing.closest("[id]"); // the thing itself may be drawn anew
        show(thing);
      }, REST_MS);
    },
    life,
  );
  for (const end of ["pointerup", "pointercancel"]) {
    document.addEventListener(end, () => clearTimeout(resting), life);
  }
  // The lifted finger has pressed nothing, and the phone's own menu for pictures stays away. The phone's back key
  // presses without a finger, and means it.
  for (const follower of ["click", "contextmenu"] as const) {
    document.addEventListener(
      follower,
      (event) => {
        if (!place || (follower === "click" && !event.detail)) return;
        event.preventDefault();
        event.stopPropagation();
      },
      life,
    );
  }
  G.bus.on("beat", () => {
    if (!place?.getClientRects().length) putAway(); // its window has closed
  });
}

const putAway = () => $(".hover-text")?.remove();

/** Over the thing, or under it where the screen ends. It stays until the next touch, or until the thing is gone. */
function show(thing: HTMLElement) {
  const { left, width, top, bottom } = thing.getBoundingClientRect();
  const isHigh = top < innerHeight / 4;
  const place = { "--x": `${left + width / 2}px`, top: `${isHigh ? bottom : top}px` };
  document.body.append(
    h(
      "div",
      { class: isHigh ? "hover-text under" : "hover-text", role: "tooltip", style: place },
      thing.title,
    ),
  );
}
