/** The Grand Agora: fourteen fine pieces a day, and materials by the cart. */

import { priceButton } from "../../bag/prices";
import { fmt } from "../../basics/numbers";
import { h } from "../../basics/page-elements";
import { heroTier } from "../../data/tiers";
import { G } from "../../registry";
import type { Building } from "../../save/save-record";
import { cell, picture, row } from "../../ui/parts";
import { front, openHouse } from "../building-window";
import { dailyStock } from "../shop-stock";
import { gearOfTheDay } from "./gear-of-the-day";

/**
 * The number of pieces asked of dailyStock for one day.
 */
const STOCK = 14;
/**
 * A piece worth 1000 gold costs 3500 here.
 */
const MARGIN = 3.5;
/** How much is in a cart, and its price for each tier of the hero. */
const CARTS = {
  ore: [10, 500],
  crystal: [3, 2500],
  wood: [20, 400],
  stone: [20, 400],
  hide: [20, 400],
} as const;

declare module "../../registry" {
  interface Town {
    openMarket(agora: Building): void;
  }
}

/**
 * Both ways in lead through G.town.openMarket, and openHouse gets draw itself, as there are no
 * tabs.
 */
export function install() {
  G.town.openMarket = (agora) => openHouse(agora, draw);
  G.townUI.market = (agora) => G.town.openMarket(agora);
}

function draw(agora: Building) {
  return [
    front(agora, "Speak up, friend! Under this dome even a whisper has a price."),
    gearOfTheDay(agora, dailyStock(agora, STOCK, true), MARGIN, ({ tier }) => `T${tier}`, "Bought:"),
    Object.entries(CARTS).map(([id, [count, price]]) => {
      // The price is for the whole cart, not for each unit: at tier 3, ten ore cost 500 × 3 = 1500
      // gold. The amount in the cart doesn't grow with the tier.
      const gold = price * heroTier();
      const label = `${G.MATS[id].name} ×${count}`;
      // Hands over the goods and nothing more. The price is given to priceButton below, together
      // with the words for a refusal.
      const take = () => {
        G.gain({ mats: { [id]: count } });
        G.toast(h("span", {}, "Bought:", " ", label), "good");
      };
      return row({
        image: cell(picture(G.matIconSrc(id))),
        name: label,
        note: "Materials",
        deed: priceButton(`${fmt(gold)}●`, { gold }, take, { refusal: "Not enough gold." }),
      });
    }),
  ];
}
