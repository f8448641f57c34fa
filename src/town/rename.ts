/** Gives the town another name. */

import { h } from "../basics/page-elements";
import { G } from "../registry";
import { button, buttonRow, dialog, wayOut } from "../ui/parts";
import { townName } from "./town-record";

/** `isTold` shows the new name once more, where the window doesn't. */
export function renameTown(isTold = true) {
  const field = h("input", { value: G.town.getState().name ?? "" });
  const rename = () => {
    const name = field.value.trim();
    // A name of nothing but spaces is empty after the trim: the old one stays, and the window
    // closes all the same.
    if (name) {
      G.town.getState().name = name;
      G.save();
      // Comes after the new name is stored, because `townName` is asked for it here.
      if (isTold) G.toast(h("span", {}, "Town renamed to", ' "', townName(), '"!'), "good");
    }
    G.ui.closePopup();
    G.ui.rerender();
  };
  dialog("asked", () => [
    h("label", { class: "field" }, h("span", {}, "Enter a new name for your Origin Town:"), field),
    buttonRow(wayOut("Cancel"), button("Rename Town", rename, "gold")),
  ]);
}
