/** What the screens of things share: their pictures, and the table of their stats. */
import { fmt } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import { picture } from "../../ui/parts";
import { classRefusal, isBetter, type StatLine, statLines, wornSlot } from "../gear-rules";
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

/** Worn, or better than what is worn. */
export function wearMark(item: Item) {
  if (wornSlot(item)) return h("b", { class: "worn", title: "EQUIPPED" }, "E");
  return isBetter(item) && h("b", { class: "better", title: "Better than what you wear" }, "▲");
}

/** What stands behind its name, and on the same line as its end: besides, whether it is locked, or made for other classes. */
export function marks(item: Item) {
  const mark = wearMark(item);
  const refusal = classRefusal(item);
  return [
    mark && ["\u00a0", mark],
    item.locked && "\u00a0🔒",
    refusal && ["\u00a0", h("b", { class: "unfit", title: refusal }, "✕")],
  ];
}

export function tierBadge(tier: number) {
  return h("span", { class: "t-badge", style: { color: G.tierColor(tier) } }, `T${tier}`);
}

/** On a sheet the badges tell the rarity alone: all else stands in lines of its own. */
export function rarityLine(item: Item) {
  return h("div", { class: "rarity" }, "Rarity:", " ", G.itemBadges(item));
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
