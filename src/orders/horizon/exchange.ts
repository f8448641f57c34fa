/** The counter at which Stride Seals are spent. */

import type { Amounts } from "../../bag/purse";
import { h } from "../../basics/page-elements";
import { G, provide } from "../../registry";
import { button, card, cell, picture, row } from "../../ui/parts";
import type { OrderShopGood } from "../goods";
import { held } from "../seals";
import { starred } from "../shop";

declare module "../../registry" {
  interface Traveler {
    renderShop(body: HTMLElement): void;
  }
}

/** Its price is in Stride Seals. */
interface ExchangeGood extends Pick<OrderShopGood, "name" | "stars" | "price" | "img" | "desc"> {
  /**
   * Goes to G.gain as it stands. A good without it, such as the lure, gives nothing to the bag.
   */
  gives?: Amounts;
  /** Metres that count as walked. */
  metres?: number;
}

// biome-ignore format: one good a line
const SHOP_ITEMS: ExchangeGood[] = [
  { name: "Vault Key", stars: 3, price: 6, img: "aeon/key", desc: "Use this key to enter dungeons and deep vaults.", gives: { consumables: { sealbreaker: 1 } } },
  { name: "Path Imprint", stars: 3, price: 5, img: "aeon/luck", desc: "Charge by walking to awaken a Sworn Shade for Horizon Trials.", gives: { aspectsInv: 1 } },
  { name: "Fortune Elixir", stars: 3, price: 2, img: "items/potion_hp", desc: "Refines item discovery for 1 hour.", gives: { consumables: { luck_rod: 1 } } },
  { name: "Wisdom Vial", stars: 3, price: 2, img: "items/crystal", desc: "A mystic elixir that boosts experience earned for 1 hour.", gives: { consumables: { exp_pot: 1 } } },
  { name: "Aeon Seed Pack (×2)", stars: 4, price: 8, img: "aeon/seed", desc: "Two permanent Aeon Seeds for your Aeon Tree.", gives: { seeds: 2 } },
  { name: "Horned Hare Lure", stars: 5, price: 10, img: "monsters/f_wolpertinger", desc: "Adds +300m of scout credit toward your Path Imprints and Hare finds.", metres: 300 },
];

export function install() {
  provide(G.traveler, { renderShop });
}

function renderShop(body: HTMLElement) {
  body.append(
    card(
      h("p", {}, "Earn Stride Seals by completing Daily & Weekly Objectives in the Order of the Horizon."),
      h("b", {}, `Stride Seals: ${held("distance")}`),
    ),
    ...SHOP_ITEMS.map(goodRow),
  );
}

function goodRow(good: ExchangeGood) {
  const { name, stars, price, img, desc } = good;
  // With too few seals the button gets false in place of a deed. A hero with 5 seals can press the
  // imprint at 5, but not the key at 6.
  return row({
    image: cell(picture(img)),
    name: starred(name, stars),
    note: desc,
    deed: button(`${price} Seals`, held("distance") >= price && (() => buy(good)), "green"),
  });
}

/**
 * Pays first and hands out after, then saves and draws again, so that the balance and the buttons
 * fit what is left.
 */
function buy({ name, price, gives = {}, metres = 0 }: ExchangeGood) {
  // The purse is asked again at the press, because it may have changed since the row was drawn. A
  // refusal returns before anything is given.
  if (!G.pay({ proofs: { distance: price } })) return G.toast("Not enough Stride Seals.", "bad");
  G.gain(gives);
  // Runs for each good, with 0 metres unless the good names some. The lure is the one that does,
  // and it adds 300.
  G.traveler.addBonusMeters(metres, name);
  G.save();
  G.toast(`Purchased ${name}!`, "good");
  G.ui.rerender();
}
