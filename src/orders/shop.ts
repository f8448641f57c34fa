/** The shop of an Order. */

import type { Amounts } from "../bag/purse";
import { round } from "../basics/numbers";
import { type Child, h } from "../basics/page-elements";
import { timeLeft } from "../basics/time";
import { G } from "../registry";
import { button, card, cell, empty, picture, row, timeUntil } from "../ui/parts";
import type { OrderShopGood } from "./goods";
import type { OrderDef } from "./order-table";
import { grant, hasAlready } from "./rewards";
import { sealsHeld } from "./seals";

/** What the buttons call the currencies. */
const COINS: Record<string, string> = { avarice: "Shards", crown: "Crests" };

/**
 * An Order without a shop function gets an empty list here, so its page still has the seals card
 * and the line for a bare counter. sealsHeld returns one or two texts: the first goes beside the
 * restock clock, the second gets a paragraph of its own.
 */
export function goodsOf(order: string): Child[] {
  const def = G.guilds.GUILDS[order];
  const [main, ...others] = sealsHeld(def);
  const goods = def.shop?.() ?? [];
  return [
    card(
      h(
        "p",
        { class: "counter" },
        h("b", {}, main),
        " ",
        timeUntil(G.guilds.ensure(order).restockAt, (left) => `Restocks in ${timeLeft(left)}`),
      ),
      others.map((text) => h("p", {}, text)),
    ),
    ...goods.map((good) => goodRow(def, good)),
    !goods.length && empty("Nothing lies on this counter."),
  ];
}

/**
 * The count must be zero or more, as repeat throws on a negative one; 3 gives "★★★".
 */
export function starred(name: string, stars: number) {
  return [name, " · ", h("small", { class: "stars" }, "★".repeat(stars))];
}

function goodRow(def: OrderDef, good: OrderShopGood) {
  const { name, stars, reqLvl, img, desc, price, cur = def.proofKey } = good;
  // The required rank itself is enough: with reqLvl 5, rank 4 is locked and rank 5 is open.
  const isLocked = G.guilds.ensure(def.key).lvl < reqLvl;
  const isOwned = hasAlready(good.buy);
  // Asks for the same cost that the button hands to buy. When this is false, the button gets no
  // deed.
  const canBuy = !isLocked && !isOwned && !G.shortOf({ proofs: { [cur]: price } });
  return row({
    image: cell(picture(img)),
    name: starred(name, stars),
    note: [h("p", {}, desc), isLocked && h("p", { class: "loss" }, "🔒 ", `Requires Order Rank ${reqLvl}`)],
    deed: button(
      isOwned ? "Owned" : `${price} ${COINS[cur] ?? "Seals"}`,
      canBuy && (() => buy(def, good, { proofs: { [cur]: price } })),
      "green",
    ),
    look: isLocked ? "locked" : "",
  });
}

/**
 * Payment comes first, so a refusal leaves without goods, experience or a save.
 */
function buy({ key }: OrderDef, { name, price, buy }: OrderShopGood, cost: Amounts) {
  const once = buy.follower ?? buy.spec; // all else can be bought again
  if (!G.pay(cost, once)) return G.toast("Insufficient Order Currency.", "bad");
  grant(buy);
  // Two fifths of the price become experience, but at least 2: a price of 50 gives 20, a price of
  // 3 gives 2. Saving follows, because grant and addXp leave it to their caller.
  G.guilds.addXp(key, Math.max(2, round(price * 0.4)), once);
  G.save();
  G.toast(`Acquired ${name}!`, "good");
  G.ui.rerender();
}
