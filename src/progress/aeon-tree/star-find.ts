/** A piece of gear that fell from a star, beside what the hero wears in its place. */

import { wear, whyNotWear, wornInstead } from "../../bag/gear-rules";
import type { Item } from "../../bag/item-model";
import { gearPicture, quality, statTable } from "../../bag/windows/gear-parts";
import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import { button, buttonRow, card, cell, glory, wayOut } from "../../ui/parts";
import type { AeonStar } from "./stars";

/**
 * Shows the item that a star gave in a popup, with its stats set against what it would replace,
 * and offers to wear it, inspect it or go on. The button to equip appears only when whyNotWear has
 * no objection. Pressing it hands the item to equip, which finds it again by its uid before it
 * changes anything.
 */
export function showAeonItemModal(item: Item, { c }: AeonStar) {
  const { name, quality: band, qualityPct, tier, level, maxLevel } = G.describeItem(item);
  // This popup closes before the item's own is asked for, so the two do not stack.
  const inspect = () => {
    G.ui.closePopup();
    G.itemPopup(item);
  };
  G.ui.popup(
    (body) =>
      body.append(
        h(
          "div",
          { class: "star-leaf find", style: { ...quality(item), "--c": c.color } },
          h("p", { class: "dim" }, "✦ ", h("span", {}, c.name), " · ", h("span", {}, "Star Reward"), " ✦"),
          h("h2", {}, "You have found an item!"),
          glory(cell(gearPicture(item), G.qualityOf(item.q).color), c.color),
          h("b", { class: "name" }, name),
          h(
            "p",
            {},
            `${band} (${qualityPct}%)`,
            ` · ${G.stars(tier)} · `,
            `Tier ${tier}`,
            " · ",
            `Lv ${level}/${maxLevel}`,
          ),
          statTable(item, wornInstead(item), (stat) => stat.toUpperCase()),
          card(G.itemDescNode(item)),
          buttonRow(
            !whyNotWear(item) && button("⚔️ Equip Now", () => equip(item), "gold"),
            button("Inspect Item", inspect),
            wayOut("Continue"),
          ),
        ),
      ),
    { dim: true },
  );
}

/**
 * Works on the item that the game holds now, not on the copy the popup was drawn with. If that is
 * gone or wear refuses, it stops early: nothing is saved and the popup stays open.
 */
function equip({ uid }: Item) {
  const item = G.itemByUid(uid);
  if (!item || !wear(item)) return;
  item.seen = true;
  G.save();
  G.ui.closePopup();
  G.ui.rerender();
  G.toast(`Equipped ${G.itemName(item)}!`, "good");
}
