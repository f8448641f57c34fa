/*
 * Plays touches of different lengths on a titled button and checks both the text shown and the
 * number of clicks that got through.
 */
import { expect, test, vi } from "vitest";
import { newGame, play } from "../../tests/new-game";

test("a finger that rests on a thing reads what it does, and presses nothing", async () => {
  const G = newGame();
  const act = vi.fn();
  const button = G.h("button", { title: "Heals 35% HP", onclick: act }, "Draught");
  G.$("#popup")!.append(button);
  const touch = async (ms: number, pointerType = "touch") => {
    button.dispatchEvent(new PointerEvent("pointerdown", { bubbles: true, pointerType }));
    await play(ms);
    button.dispatchEvent(new PointerEvent("pointerup", { bubbles: true, pointerType }));
    button.dispatchEvent(new MouseEvent("click", { bubbles: true, detail: 1 }));
    return [G.$(".hover-text")?.textContent, act.mock.calls.length];
  };
  // 200 ms is shorter than the rest of 450, so the tap counts; after 500 the text shows and the
  // click is swallowed.
  expect(await touch(200)).toEqual([undefined, 1]);
  expect(await touch(500)).toEqual(["Heals 35% HP", 1]);
  button.click(); // as the phone's back key does
  expect(act).toHaveBeenCalledTimes(2);
  // A mouse press removes the old text and starts no new one.
  expect(await touch(500, "mouse")).toEqual([undefined, 3]); // it has hovered
});
