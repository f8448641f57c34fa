/*
 * Shows five glyphs one by one and wants them pressed in the same order. One state and one timer
 * steer it: `start` resets, `show` lights a stone and schedules itself for the next, and after the
 * last one `press` begins to count. A mistake draws a new sequence and returns to `start`; five
 * right presses end in `solved`.
 */
import { pick } from "../../basics/chance";
import { h } from "../../basics/page-elements";
import { button } from "../../ui/parts";
import { isOnPage, type Seal } from "./seal";

const GLYPHS = ["☉", "☽", "⚔", "✠", "⚖", "☠"];
const LENGTH = 5;
const LIT_MS = 480;

/** Glyphs light up one after the other, to be pressed in the same order. */
export const chime: Seal = (box, r, solved) => {
  // Each glyph is picked on its own, so the same one may come twice in a row.
  const draw = () => Array.from({ length: LENGTH }, () => pick(GLYPHS, r));
  let sequence = draw();
  /** Only while the seal listens, presses count. */
  let state: "shows" | "listens" | "waits" | "solved" = "shows";
  let next = 0;
  let timer: ReturnType<typeof setTimeout>;

  const told = h("p", {});
  const stones = GLYPHS.map((glyph) => h("button", { onclick: () => press(glyph) }, h("b", {}, glyph)));
  const again = () => (state === "listens" || state === "waits") && start();
  box.append(told, h("div", { class: "stones" }, stones), button("↻ Replay the sequence", again, "wide"));
  start();

  function start() {
    // A replay during the pause after a mistake must drop the restart already scheduled, or two
    // patterns would run at once.
    clearTimeout(timer);
    state = "shows";
    told.textContent = "Watch the pattern…";
    timer = setTimeout(show, 500, 0);
  }

  function show(place: number) {
    // Ends the chain of timers once the player has left. The first check comes 500 ms after
    // `start`, because the box is not yet in the popup while the seal is being set up.
    if (!isOnPage(box)) return;
    if (place === LENGTH) {
      next = 0;
      state = "listens";
      told.textContent = "Now repeat the sequence.";
      return;
    }
    light(sequence[place]);
    timer = setTimeout(show, LIT_MS + 180, place + 1);
  }

  function light(glyph: string) {
    const stone = stones[GLYPHS.indexOf(glyph)];
    stone.classList.remove("rings");
    void stone.offsetWidth; // it rings anew
    stone.classList.add("rings");
  }

  function press(glyph: string) {
    if (state !== "listens") return;
    light(glyph);
    if (glyph !== sequence[next]) {
      told.textContent = "Wrong glyph! The seal resets…";
      sequence = draw();
      state = "waits";
      timer = setTimeout(start, 900);
    } else if (++next === LENGTH) {
      state = "solved";
      told.textContent = "The seal is satisfied!";
      solved(400);
    }
  }
};
