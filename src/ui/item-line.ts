/** The row of one piece of gear in lists of shops, chests and dungeons. */
import type { Item } from "../core/item-model";
import { h } from "../core/page-elements";
import { G } from "../registry";
import { gearCell } from "./gear-parts";

declare module "../registry" {
  interface Ui {
    itemLine(item: Item, onclick?: () => void): HTMLElement;
  }
}

export function install() {
  G.ui.itemLine = itemLine;
}

function itemLine(item: Item, onclick?: () => void) {
  return h(
    onclick ? "button" : "div",
    { class: onclick ? "row item-line click" : "row item-line", onclick },
    gearCell(item),
    h(
      "div",
      {},
      h("b", { class: "name", style: { "--q": G.qualityOf(item.q).color } }, G.itemName(item)),
      G.itemBadges(item),
    ),
  );
}
