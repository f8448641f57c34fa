/** What the screens of things share: their pictures, and the table of their stats. */
import { fmt } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import { picture, whole } from "../../ui/parts";
import { type StatLine, statLines, wornSlot } from "../gear-rules";
import type { Item } from "../item-model";
import type { InventoryEntry } from "./inventory-entries";

export function gearPicture(item: Item) {
  return picture(G.itemIconSrc(item), `items/${own(G.ITEM_TYPES, item.type)?.icon ?? "sword"}`);
}

/** In the colour of its quality, for whatever carries it. */
export function quality(item: Item) {
  return { "--q": G.qualityOf(item.q).color };
}

export function gearCell(item: Item) {
  return h("span", { class: "cell", style: quality(item) }, gearPicture(item));
}

export function wornMark(item: Item) {
  return wornSlot(item) && h("b", { class: "worn", title: "EQUIPPED" }, "E");
}

/** What stands behind its name: whether it is worn, and whether it is locked. */
export function marks(item: Item) {
  return [wornSlot(item) && whole(" ", wornMark(item)), item.locked && whole(" 🔒")];
}

export function tierBadge(tier: number) {
  return h("span", { class: "t-badge", style: { color: G.tierColor(tier) } }, `T${tier}`);
}

export function elementLine({ el }: Item) {
  const element = own(G.ELEMENTS, el);
  if (!element) return null;
  return h(
    "p",
    { class: "element", style: { "--c": element.color } },
    element.icon,
    " ",
    `${element.name} element`,
  );
}

/** `unnamed` gives the label of a stat that the table of names lacks. */
export function statTable(item: Item, compared?: Item, unnamed = (stat: string) => stat) {
  return h(
    "dl",
    { class: "stats" },
    statLines(item, compared).map((line) =>
      h("div", {}, h("dt", {}, line.label ?? unnamed(line.stat)), h("dd", {}, line.value, changeMark(line))),
    ),
  );
}

export function changeMark({ change, better }: StatLine, text = ` ${change}`) {
  return change ? h("b", { class: better ? "gain" : "loss" }, text) : null;
}

/** Things that come in numbers always tell theirs. */
export function countText({ count, it }: InventoryEntry) {
  return (count > 1 || !it) && ` (${fmt(count)})`;
}

export function entryPicture({ kind, id, it, orb, glyph, icon, spare, filter }: InventoryEntry, size = 30) {
  if (it) return gearPicture(it);
  if (orb) return h("i", { class: "coin", style: { "--c": orb } }, glyph);
  if (kind === "adorn") return G.gem(id!, size);
  return picture(icon!, `items/${spare}`, filter);
}
