/*
 * Drives a hold button with made-up pointer events and simulated time. Each test starts with a
 * fresh game, a cleared `act` and a button with the usual hold; the tests then check when `act`
 * runs and whether a toast explains a hold that ended early.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { newGame, play } from "../../tests/new-game";
import { G } from "../registry";

const act = vi.fn();
let button: HTMLButtonElement;
const pointer = (type: string, more: PointerEventInit = {}) =>
  button.dispatchEvent(new PointerEvent(type, { pointerId: 1, cancelable: true, ...more }));
const toasts = () => G.$("#toasts")!.children.length;

beforeEach(() => {
  newGame();
  act.mockReset();
  button = G.bindHoldConfirm(G.h("button"), act);
});

// No wish means the usual 320 ms, a shorter wish is kept, and 420 is cut to the longest hold of
// 340.
test.each([
  [undefined, 320],
  [200, 200],
  [420, 340],
])("asked for %s ms, it holds %s ms", async (asked, held) => {
  button = G.bindHoldConfirm(G.h("button"), act, asked);
  pointer("pointerdown");
  await play(held - 1);
  expect(act).not.toHaveBeenCalled();
  await play(1);
  pointer("pointerup");
  expect(act).toHaveBeenCalledOnce();
  expect(toasts()).toBe(0);
});

test("released early it explains itself, slid away it says nothing", async () => {
  pointer("pointerdown");
  await play(300);
  pointer("pointerup");
  expect(toasts()).toBe(1);

  pointer("pointerdown");
  // A move of exactly 24 pixels is still tolerated; 25 ends the hold, so the release after it
  // finds nothing to explain.
  pointer("pointermove", { clientX: 24 });
  expect(button.matches(".holding")).toBe(true);
  pointer("pointermove", { clientX: 25 });
  pointer("pointerup");
  await play(1000);
  expect(toasts()).toBe(1);
  expect(act).not.toHaveBeenCalled();
});

test("where the finger lifts, nothing is tapped; the next tap counts", async () => {
  const beneath = G.h("button", { onclick: act });
  document.body.append(button, beneath);
  const click = () => beneath.dispatchEvent(new MouseEvent("click", { detail: 1, bubbles: true }));
  pointer("pointerdown");
  await play(320);
  // The hold has just confirmed, so this click is swallowed and the one call counted is the hold's
  // own.
  click();
  expect(act).toHaveBeenCalledOnce();
  // A new press anywhere lifts the block.
  beneath.dispatchEvent(new PointerEvent("pointerdown", { bubbles: true }));
  click();
  expect(act).toHaveBeenCalledTimes(2);
});

test("a key confirms at once; other buttons and a disabled one do nothing", async () => {
  // A click with detail 1 comes from a pointer and can't confirm without a hold; `button.click()`
  // below has detail 0 and does.
  button.dispatchEvent(new MouseEvent("click", { detail: 1 }));
  pointer("pointerdown", { button: 2 });
  button.disabled = true;
  pointer("pointerdown");
  await play(1000);
  expect(act).not.toHaveBeenCalled();
  button.disabled = false;
  button.click();
  expect(act).toHaveBeenCalledOnce();
});
