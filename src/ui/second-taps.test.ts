import { beforeEach, expect, test, vi } from "vitest";
import { newGame } from "../../tests/new-game";
import { h } from "../basics/page-elements";

const act = vi.fn();
const labelled = (words: string) => h("button", { onclick: act }, words);
const blow = () => h("button", { "data-act": "attack", onclick: act }, "Attack");
const seal = h("button", { onclick: act }, "↻ TAP");

beforeEach(() => {
  newGame();
  act.mockReset();
});

/** Taps what lies there at that moment, as a phone tells of it. */
function tap(thing: HTMLElement, timeStamp: number, clientX = 0) {
  document.body.append(thing);
  vi.spyOn(document, "elementFromPoint").mockReturnValue(thing);
  const end = new Event("touchend", { bubbles: true, cancelable: true });
  Object.defineProperties(end, {
    timeStamp: { value: timeStamp },
    changedTouches: { value: [{ clientX, clientY: 0 }] },
  });
  if (thing.dispatchEvent(end)) thing.click();
  thing.remove();
}

test.each([
  ["an offer that has moved up", labelled("1,884●"), labelled("1,420●"), 150, 0, 1],
  ["a dear button, drawn anew", labelled("UPGRADE"), labelled("UPGRADE"), 299, 0, 1],
  ["the same, a moment later", labelled("UPGRADE"), labelled("UPGRADE"), 300, 0, 2],
  ["another button, by another finger", labelled("Attack"), labelled("Defend"), 60, 90, 2],
  ["a page that is turned", labelled("Next ›"), labelled("Next ›"), 150, 0, 2],
  ["one blow after the other", blow(), blow(), 150, 0, 2],
  ["a stone that turns", seal, seal, 60, 0, 2],
])("two quick taps: %s", (_, before, after, ms, px, times) => {
  tap(before, 1000);
  tap(after, 1000 + ms, px);
  expect(act).toHaveBeenCalledTimes(times);
});
