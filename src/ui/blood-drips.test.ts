/*
 * Adds buttons to the page and counts their drops, to prove that the page watcher finds them and
 * marks each one only once.
 */
import { expect, test } from "vitest";
import { newGame, play } from "../../tests/new-game";

test("every primary button bleeds three drops, however often it is shown", async () => {
  const { $, $$, h } = newGame();
  const window = h(
    "div",
    {},
    ["btn red", "btn gold big", "btn", "gold"].map((look) => h("button", { class: look })),
  );
  const drops = () => $$("button", window).map((button) => button.childElementCount);
  $("#modal-body")!.append(window);
  await play(0);
  expect(drops()).toEqual([3, 3, 0, 0]);
  // The same buttons return without their wrapper: two primary ones with three drops each must
  // still make six.
  window.remove();
  $("#modal-body")!.append(...window.children);
  await play(0);
  expect($$("#modal-body .drip")).toHaveLength(6);

  // Its classes fit a primary button, but the effects layer is skipped.
  const spark = h("i", { class: "btn red" });
  $("#fx-layer")!.append(spark);
  await play(0);
  expect(spark.childElementCount).toBe(0);
});
