/*
 * Sends pairs of quick taps to the page of a new game and counts the clicks that get through. tap
 * dispatches a touchend and clicks only if nobody has cancelled it; each thing then leaves the
 * page, so the second tap meets what was drawn in its place.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { newGame } from "../../tests/new-game";
import { h } from "../basics/page-elements";
import { row } from "./parts";

const act = vi.fn();
const labelled = (words: string) => h("button", { onclick: act }, words);
const blow = () => h("button", { "data-act": "attack", onclick: act }, "Attack");
/**
 * Owning 1 and then 2 still means the same ware, so both taps count; an Elixir in its place gets
 * no click.
 */
const ware = (name: string, owned: number) => {
  const deed = h("button", { class: "btn", onclick: act }, "30●");
  row({ name: [name, ` (Owned: ${owned})`], deed });
  return deed;
};
/**
 * The button lies in the note here, and an equal name is not enough: the second tap is lost.
 */
const gear = () => {
  const deed = h("button", { class: "btn", onclick: act }, "Masterforge");
  row({ name: "Ring of Dusk", note: deed });
  return deed;
};
const seal = h("button", { onclick: act }, "↻ TAP");

beforeEach(() => {
  newGame();
  act.mockReset();
});

/** Taps what lies there at that moment, as a phone tells of it. */
function tap(thing: HTMLElement, timeStamp: number, clientX = 0) {
  const whole = thing.closest(".row") ?? thing;
  document.body.append(whole);
  vi.spyOn(document, "elementFromPoint").mockReturnValue(thing);
  const end = new Event("touchend", { bubbles: true, cancelable: true });
  // An Event's timeStamp is read-only, and a plain Event has no changedTouches.
  Object.defineProperties(end, {
    timeStamp: { value: timeStamp },
    changedTouches: { value: [{ clientX, clientY: 0 }] },
  });
  if (thing.dispatchEvent(end)) thing.click();
  whole.remove();
}

test.each([
  ["an offer that has moved up", labelled("1,884●"), labelled("1,420●"), 150, 0, 1],
  ["a dear button, drawn anew", labelled("UPGRADE"), labelled("UPGRADE"), 299, 0, 1],
  ["the same, a moment later", labelled("UPGRADE"), labelled("UPGRADE"), 300, 0, 2],
  ["another button, by another finger", labelled("Attack"), labelled("Defend"), 60, 90, 2],
  ["a page that is turned", labelled("Next ›"), labelled("Next ›"), 150, 0, 2],
  ["one blow after the other", blow(), blow(), 150, 0, 2],
  ["one potion after the other", ware("Draught", 1), ware("Draught", 2), 150, 0, 2],
  ["a ware that has moved up", ware("Draught", 1), ware("Elixir", 1), 150, 0, 1],
  ["a ring of the same name that has moved up", gear(), gear(), 150, 0, 1],
  ["a stone that turns", seal, seal, 60, 0, 2],
])("two quick taps: %s", (_, before, after, ms, px, times) => {
  tap(before, 1000);
  // For UPGRADE the limit is sharp: 299 ms after the first tap it is lost, at 300 ms it counts.
  tap(after, 1000 + ms, px);
  expect(act).toHaveBeenCalledTimes(times);
});

test("who waits for the finger to be gone hears of a lost tap, too", () => {
  const hear = vi.fn();
  addEventListener("touchend", hear, true);
  tap(labelled("UPGRADE"), 1000);
  tap(labelled("UPGRADE"), 1150);
  removeEventListener("touchend", hear, true);
  // The second tap loses its click, but its touchend still reaches the window.
  expect([act.mock.calls.length, hear.mock.calls.length]).toEqual([1, 2]);
});
