/** Gear on the benches and counters of the town. */

import { wornSlot } from "../../bag/gear-rules";
import type { Item } from "../../bag/item-model";
import { gearPicture, quality } from "../../bag/windows/gear-parts";
import { $, type Child, h } from "../../basics/page-elements";
import { G } from "../../registry";
import { longList } from "../../ui/long-list";
import { empty, row, whole } from "../../ui/parts";

/** A list of any length, in a window that scrolls as a whole. */
export function wares(items: readonly Item[], draw: (item: Item) => HTMLElement, none: string) {
  const list = h("div", { class: "wares" });
  if (items.length) longList(list, items, draw, { view: $("#modal-body")! });
  else list.append(empty(none));
  return list;
}

/** One piece of gear, and what can be done with it. A tap on its picture tells more. */
export function ware(item: Item, note: Child, ...deeds: Child[]) {
  return markedWare(item, null, note, ...deeds);
}

/** As `ware`, with a mark behind its name. */
export function markedWare(item: Item, mark: Child, note: Child, ...deeds: Child[]) {
  const name = G.itemName(item);
  const look = { class: "cell", "aria-label": name, style: quality(item), onclick: () => G.itemPopup(item) };
  return row({
    image: h("button", look, gearPicture(item)),
    name: [
      name,
      mark,
      item.locked && whole(" 🔒"),
      wornSlot(item) && [" ", h("span", { class: "badge" }, "EQUIPPED")],
    ],
    note,
    deed: deeds.some(Boolean) && h("div", { class: "deeds" }, deeds),
    quality: G.qualityOf(item.q).color,
  });
}
