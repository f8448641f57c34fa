/** The row of one piece of gear in lists of shops, chests and dungeons. */
import { G } from "../../registry";
import { row } from "../../ui/parts";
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

function itemLine(item: Item, onTap?: () => void) {
  return row({
    image: gearCell(item),
    name: G.itemName(item),
    note: G.itemBadges(item),
    quality: G.qualityOf(item.q).color,
    look: onTap ? "item-line click" : "item-line",
    onTap,
  });
}
