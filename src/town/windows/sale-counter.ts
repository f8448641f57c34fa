/** The counter of the Votive Shop: it buys whatever the hero neither wears nor has locked. */

import { sellGear, wornSlot, worth } from "../../bag/gear-rules";
import type { Item } from "../../bag/item-model";
import { gearCell, marks } from "../../bag/windows/gear-parts";
import { fmt } from "../../basics/numbers";
import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import { button, row, searchField, tickable } from "../../ui/parts";
import { holds } from "../../ui/search";
import { wares } from "./wares";

/** What the player seeks and has chosen, as long as the window is open. */
interface Basket {
  q: string;
  /**
   * The uids of ticked items; those that are no longer for sale are passed over when the total is
   * made.
   */
  chosen: Set<string>;
}

export const newBasket = (): Basket => ({ q: "", chosen: new Set() });

/**
 * Used twice: to build the list, and again at the moment of sale.
 */
const isForSale = (item: Item) => !item.locked && !wornSlot(item);
/**
 * Junk is what carries the junk mark, whatever its quality, and also anything of broken or poor
 * quality.
 */
const isJunk = ({ junk, q }: Item) => junk || ["broken", "poor"].includes(G.qualityOf(q).id);

/**
 * What can be sold is gathered once per drawing, and both helpers work from it. List and total are
 * separate elements, so typing refreshes the list without replacing the search field, and a tick
 * can refresh the total without rebuilding the list.
 */
export function saleCounter(basket: Basket) {
  const sellable = G.state.inventory.filter(isForSale);
  const junk = sellable.filter(isJunk);
  const list = h("div");
  const total = h("div", { class: "sale-total" });
  const draw = () => {
    // A search of nothing but spaces shows everything.
    const found = sellable.filter((item) => !basket.q.trim() || holds([G.itemName(item)], basket.q));
    list.replaceChildren(wares(found, lot, "No unequipped items matching filter."));
  };
  const addUp = () => {
    // Chosen from the whole of sellable and not from the search result: an item ticked before the
    // search hid it is still in the count, the sum and the sale.
    const chosen = sellable.filter(({ uid }) => basket.chosen.has(uid));
    const label = `SELL SELECTED (${chosen.length}) · +${fmt(worth(chosen))}●`;
    const told = (sold: number, gold: string) => `Sold ${sold} item(s) for +${gold}● Gold!`;
    // With nothing chosen the button disappears.
    total.replaceChildren(...(chosen.length ? [button(label, () => sell(chosen, told), "gold wide")] : []));
  };
  draw();
  addUp();
  return [
    searchField(
      basket.q,
      (typed) => {
        basket.q = typed;
        draw();
      },
      "Search items to sell...",
    ),
    junk.length > 0 &&
      button(
        `SELL ALL JUNK (${junk.length}) · +${fmt(worth(junk))}●`,
        () => sell(junk, (sold, gold) => `Sold ${sold} junk items for ${gold}●!`),
        "wide",
      ),
    list,
    total,
  ];

  function lot(item: Item) {
    const { name, color } = G.qualityOf(item.q);
    return tickable(item.uid, basket.chosen, addUp, (box) =>
      row({
        image: [box, gearCell(item)],
        name: [G.itemName(item), marks(item)],
        note: `${G.stars(item.tier)} · ${name}`,
        deed: h("b", { class: "gold-sum" }, `${fmt(G.itemValue(item))}●`),
        quality: color,
      }),
    );
  }
}

/** Some of it may have been sold, put on or locked on another device since the list was drawn. */
function sell(items: Item[], told: (sold: number, gold: string) => string) {
  // The items of the list serve only for their uids. Each is fetched afresh, missing ones drop
  // out, and the rest must pass isForSale again. If one of three has been locked meanwhile, two go
  // to sellGear.
  const { sold, gold } = sellGear(items.flatMap(({ uid }) => G.itemByUid(uid) ?? []).filter(isForSale));
  G.save();
  G.ui.rerender();
  // The message uses the count and gold that sellGear returns, not those on the button, and is
  // left out when nothing was sold.
  if (sold) G.toast(told(sold, fmt(gold)), "good");
}
