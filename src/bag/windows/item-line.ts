/** The row of one piece of gear in lists of shops, chests and dungeons. */

import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import type { Item } from "../item-model";
import { gearCell } from "./gear-parts";

declare module "../../registry" {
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
