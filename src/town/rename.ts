/** Gives the town another name. */

import { h } from "../basics/page-elements";
import { G } from "../registry";
import { button, buttonRow, wayOut } from "../ui/parts";

const LONGEST_NAME = 40;

export function renameTown() {
  const field = h("input", { value: G.town.getState().name ?? "", maxlength: String(LONGEST_NAME) });
  const rename = () => {
    const name = field.value.trim();
    if (name) {
      G.town.getState().name = name;
      G.save();
      const told = h(
        "span",
        {},
        h("span", {}, "Town renamed to"),
        " ",
        h("b", { "data-noi18n": true }, name),
      );
      G.toast(told, "good");
    }
    G.ui.closePopup();
    G.ui.rerender();
  };
  G.ui.popup((body) =>
    body.append(
      h("label", { class: "field" }, "Enter a new name for your Origin Town:", field),
      buttonRow(wayOut("Cancel"), button("Rename Town", rename, "gold")),
    ),
  );
}
