/** A short look at one piece of gear, from wherever it is shown: compare, wear or sell it. */

import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { MINUTE } from "../../basics/time";
import { takeOff } from "../../hero/worn-gear";
import { G } from "../../registry";
import { button, buttonRow, card, wayOut } from "../../ui/parts";
import { sellGear, wear, whyNotWear, wornInstead, wornSlot } from "../gear-rules";
import type { Item } from "../item-model";
import { elementLine, gearCell, quality, statTable, tierBadge } from "./gear-parts";
import { sockets } from "./sockets";

/**
 * Shows one piece of gear in a popup over whatever is open, with deeds that fit its state. The
 * piece is looked up by its uid at each drawing, and one that the lookup does not find is shown as
 * it was handed in, without deeds. Wearing and taking off go through `change`, which also closes
 * the popup. Selling asks first and then checks the piece anew in `sell`.
 */
declare module "../../registry" {
  interface Registry {
    /** `allowAdorn` lets the player open its sockets: he stands at a bench. */
    itemPopup(item: Item, options?: { allowAdorn?: boolean }): void;
  }
}

export function install() {
  G.itemPopup = itemPopup;
}

function itemPopup(shown: Item, { allowAdorn }: { allowAdorn?: boolean } = {}) {
  // A fresh lookup matters because the object handed in may be older than the saved record, or may
  // belong to no bag at all.
  const draw = (body: HTMLElement) => body.append(about(G.itemByUid(shown.uid) ?? shown, allowAdorn));
  G.ui.popup(draw, { over: true });
}

function about(item: Item, atBench?: boolean) {
  const { name, quality: band, qualityPct, slot, level, maxLevel, reqLevel } = G.describeItem(item);
  const compared = wornInstead(item);
  return h(
    "div",
    { class: "item-popup", style: quality(item) },
    h(
      "header",
      {},
      gearCell(item),
      h(
        "div",
        {},
        h("h2", { class: "name" }, name),
        h("p", {}, `${band} ${qualityPct}%`, " · ", tierBadge(item.tier), " · ", slot),
        h("p", { class: "dim" }, `Level ${level}/${maxLevel} · requires Lv ${reqLevel}`),
      ),
    ),
    G.itemBadges(item),
    elementLine(item),
    statTable(item, compared, () => "Foresight"),
    card(G.itemDescNode(item)),
    compared && h("p", { class: "dim" }, `Compared to: ${G.itemName(compared)}`),
    usersLine(item),
    sockets(item, atBench),
    buttonRow(buttons(item), wayOut()),
  );
}

/** Every class that can hold such a weapon. */
function usersLine({ type }: Item) {
  // Types without a `wtype`, or not in the table, get no line. The classes are read from the
  // game's table, so a new class appears here by itself.
  const wtype = own(G.ITEM_TYPES, type)?.wtype;
  if (!wtype) return null;
  const users = Object.values(G.CLASSES).filter(({ weapons }) => weapons.includes(wtype));
  return h("p", { class: "dim" }, `Usable by: ${users.map(({ name }) => name).join(", ")}`);
}

/** What is not in the bag, as the wares of a shop, can only be looked at. */
function buttons(item: Item) {
  if (!G.itemByUid(item.uid)) return null;
  // The order of these checks decides the buttons: worn gear can just be taken off, gear at the
  // forge just shows its time, and the rest may be worn or sold. `wornSlot` is asked again at the
  // click, as the piece may have moved since the drawing.
  if (wornSlot(item)) return button("Unequip", () => change(() => takeOff(wornSlot(item))));
  if (item.forging) return h("p", { class: "dim" }, forgingText(item.forging));
  const refusal = whyNotWear(item);
  // The price in the label and the question is from the time of drawing; the message after the
  // sale tells what `sellGear` really paid.
  const value = G.itemValue(item);
  const question = `Sell ${G.itemName(item)} for ${value} gold?`;
  return [
    refusal ? button(refusal) : button("Equip", () => change(() => wear(item)), "green"),
    item.locked
      ? button("Locked", null, "danger")
      : button(`Sell ${value}●`, () => G.ui.confirm(question, () => sell(item), "Sell"), "danger"),
  ];
}

function forgingText({ endsAt = 0 }: NonNullable<Item["forging"]>) {
  // Rounded up, so half a minute left reads 1m and the text does not say 0m while time remains. A
  // missing `endsAt` counts as 0, long past, and reads as ready.
  const minutes = Math.ceil((endsAt - Date.now()) / MINUTE);
  return minutes > 0 ? `🔨 Forging (${minutes}m left)` : "✓ Ready at Blacksmith";
}

function change(act: () => void) {
  // The act comes before the save so that it is kept, and the redraw comes last so that the window
  // underneath shows the change.
  act();
  G.save();
  G.ui.closePopup();
  G.ui.rerender();
}

function sell({ uid }: Item) {
  const item = G.itemByUid(uid);
  // Asked again after the question, since the piece may have been sold, locked, sent to the forge
  // or put on meanwhile. Then nothing happens and no gold is paid.
  if (!item || item.locked || item.forging || wornSlot(item)) return;
  const { gold } = sellGear([item]);
  G.save();
  G.ui.rerender();
  G.toast(`+${gold} gold`, "good");
}
