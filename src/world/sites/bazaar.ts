/** A Gnostic Bazaar: what no other shop has, for one day. */
import type { Item } from "../../bag/item-model";
import { priceButton } from "../../bag/prices";
import type { Random } from "../../basics/chance";
import { fmt, round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import type { MapEntity } from "../../bestiary/map-entity";
import { heroTier } from "../../data/tiers";
import { G } from "../../registry";
import { cell, picture, row, section, wayOut } from "../../ui/parts";
import { offersOfToday } from "./offers-of-the-day";
import { front, sitePopup } from "./site-popup";

/**
 * Sells a day's stock of gear and consumables, drawn by `drawStock` and looked up through
 * `offersOfToday` under the key "bazaars". The window is built from that stock, and each purchase
 * takes its ware out of the stock, hands it to the hero and draws the window anew. The stock in
 * the save record is thus the only state; the rows themselves remember nothing.
 */
declare module "../../save/save-record" {
  interface SaveState {
    /** By bazaar and day. */
    bazaars?: Record<string, BazaarStock>;
  }
}

export interface BazaarStock {
  gear: Item[];
  /** Consumables, how many at once, and for how much gold. */
  goods: [id: string, count: number, gold: number][];
}

/**
 * `dearer` multiplies the value of an item into its price: a piece worth 500 costs 3000.
 */
const GEAR = { pieces: 6, luck: 2.4, dearer: 6 };
/** The gold is for each tier of the hero. */
const GOODS: BazaarStock["goods"] = [
  ["mnemonic", 1, 25_000],
  ["sealbreaker", 1, 12_000],
  ["elixir_life", 2, 8000],
  ["lure", 2, 3000],
];

export function install() {
  G.screens.ent_bazaar = openBazaar;
}

function openBazaar(bazaar: MapEntity) {
  const { gear, goods } = stockOf(bazaar);
  sitePopup(
    { dim: true },
    front(bazaar, "Gnostic Bazaar", "A rare caravan from beyond the spheres. Its wares change every day."),
    h(
      "div",
      { class: "wares" },
      goods.map((good) => goodRow(bazaar, good)),
    ),
    gear.length > 0 &&
      section(
        "Rare gear",
        gear.map((item) => gearRow(bazaar, item)),
      ),
    wayOut("Leave", "wide"),
  );
}

/**
 * The stock comes from the save record and may name a consumable that the game does not know; such
 * a row is left out.
 */
function goodRow(bazaar: MapEntity, [id, count, gold]: BazaarStock["goods"][0]) {
  const known = own(G.CONSUMABLES, id);
  if (!known) return null;
  const take = () => {
    // Looked up again at the purchase, since other wares may have been sold after this row was
    // drawn.
    const stock = stockOf(bazaar);
    // The whole row goes at once: an offer of two elixirs is one purchase, not two.
    stock.goods = stock.goods.filter(([one]) => one !== id);
    G.gain({ consumables: { [id]: count } });
  };
  return row({
    image: cell(picture(G.consumableIconSrc(id), [], known.filter)),
    name: `${known.name} ×${count}`,
    note: known.desc,
    deed: buyButton(bazaar, gold, take),
  });
}

function gearRow(bazaar: MapEntity, item: Item) {
  const take = () => {
    const stock = stockOf(bazaar);
    // Pieces are told apart by `uid`, as two of them may be of the same type.
    stock.gear = stock.gear.filter(({ uid }) => uid !== item.uid);
    G.gain({ items: [item] });
  };
  // The key with the uid marks this one piece for `priceButton`; the consumables above pass none.
  return h(
    "div",
    { class: "row" },
    G.ui.itemLine(item, () => G.itemPopupShop(item)),
    buyButton(bazaar, round(GEAR.dearer * G.itemValue(item)), take, `ware ${item.uid}`),
  );
}

function stockOf({ id }: MapEntity) {
  return offersOfToday("bazaars", id, drawStock);
}

/**
 * Only the gear uses the random source. The prices of the goods are fixed here by the tier at the
 * time of the draw: at tier 3 the mnemonic costs 75,000, and it keeps that price in this stock
 * when the hero rises.
 */
function drawStock(r: Random): BazaarStock {
  const tier = heroTier();
  const { pieces, luck } = GEAR;
  return {
    gear: Array.from({ length: pieces }, () => G.makeItem(G.randomItemType(r), tier, { r, luck })),
    goods: GOODS.flatMap(([id, count, gold]) =>
      own(G.CONSUMABLES, id) ? [[id, count, gold * tier] as const] : [],
    ) as BazaarStock["goods"],
  };
}

function buyButton(bazaar: MapEntity, gold: number, take: () => void, once?: string) {
  // The ware must leave the stock before the window is drawn again, or it would still be on offer.
  const buy = () => {
    take();
    openBazaar(bazaar);
  };
  return priceButton(`${fmt(gold)}●`, { gold }, buy, { refusal: "Not enough gold.", once });
}
