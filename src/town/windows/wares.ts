/** Gear on the benches and counters of the town. */

import type { Item } from "../../bag/item-model";
import { gearPicture, marks, quality } from "../../bag/windows/gear-parts";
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

/** It is made for other classes: no level lets the hero wear it. */
function unfitMark(item: Item) {
  const answer = G.canEquip(item, { ...G.state.player, level: G.MAX_LEVEL });
  return !answer.ok && whole(" ", h("b", { class: "unfit", title: answer.why }, "✕"));
}

/** One piece of gear, and what can be done with it. A tap on its picture tells more. */
export function ware(item: Item, note: Child, ...deeds: Child[]) {
  const name = G.itemName(item);
  const look = { class: "cell", "aria-label": name, style: quality(item), onclick: () => G.itemPopup(item) };
  return row({
    image: h("button", look, gearPicture(item)),
    name: [name, marks(item), unfitMark(item)],
    note,
    deed: deeds.some(Boolean) && h("div", { class: "deeds" }, deeds),
    quality: G.qualityOf(item.q).color,
  });
}
