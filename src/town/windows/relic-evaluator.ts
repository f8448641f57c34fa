/** The Relic Evaluator: under his lens gear shows what it is really worth. */

import type { Item } from "../../bag/item-model";
import { lacks } from "../../bag/prices";
import type { Amounts } from "../../bag/purse";
import { fmt, round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import type { Building } from "../../save/save-record";
import { button, card, empty } from "../../ui/parts";
import { front, openHouse } from "../building-window";
import { ware } from "./wares";

/** For each tier of the item. */
const FEE = 500;
/**
 * The last 40 entries of the inventory are shown, last one first. With 45 pieces the first five
 * stay hidden, though the evaluated count above the list includes them.
 */
const SHOWN = 40;

export function install() {
  G.townUI.appraiser = (evaluator) =>
    openHouse(evaluator, [{ key: "app", label: "🔍 Evaluate Gear", draw }], { sub: "Origin Town" });
}

function draw(evaluator: Building) {
  // Gear that is still being forged is neither listed nor counted.
  const gear = G.state.inventory.filter((item) => !item.forging);
  const known = gear.filter(({ assessed }) => assessed).length;
  return [
    front(evaluator, "It may be priceless. It may be a spoon. For a fee we shall both know."),
    card(
      h(
        "p",
        {},
        "Reveal and permanently stamp the exact quality rating (%) onto your equipment.",
        " ",
        `Relic Lenses held: ${lenses()} · Evaluated: ${known}/${gear.length}`,
      ),
    ),
    gear.length ? gear.slice(-SHOWN).reverse().map(relic) : empty("No gear in inventory."),
  ];
}

const lenses = () => own(G.state.consumables, "appraiser_loupe") ?? 0;

/**
 * Until an item is assessed, its line gives just the name of its quality as an estimate;
 * afterwards it gives the percentage, so a q of 0.87 reads 87%. The fee grows with the tier: tier
 * 4 costs 4 × 500 = 2,000 gold. A lens does instead of gold, and its button appears only while one
 * is held.
 */
function relic(item: Item) {
  const { uid, tier, q, assessed } = item;
  const { name, color } = G.qualityOf(q);
  const percent = `${round(q * 100)}%`;
  const gold = FEE * tier;
  return ware(
    item,
    `Tier ★${tier} · ${assessed ? `Verified ${percent}` : `Est. ~${name}`}`,
    assessed && h("b", { class: "stamp", style: { "--q": color } }, percent),
    !assessed &&
      lenses() > 0 &&
      button("Lens", () => evaluate(uid, { consumables: { appraiser_loupe: 1 } }, " with Relic Lens")),
    !assessed &&
      button([`${fmt(gold)}●`, lacks({ gold })], !G.shortOf({ gold }) && (() => evaluate(uid, { gold }))),
  );
}

function evaluate(uid: string, price: Amounts, means = "") {
  const item = G.itemByUid(uid);
  // The item is looked up again by uid, since it may have gone or been assessed after the list was
  // drawn. Payment has to be the last condition: the earlier ones stop the check before anything
  // is charged. A refusal just redraws the window.
  if (!item || item.assessed || !G.pay(price)) return G.ui.rerender();
  // The stamp changes this mark alone; the quality q was there before and stays as it is.
  item.assessed = true;
  G.save();
  G.ui.rerender();
  const { name } = G.qualityOf(item.q);
  G.toast(`${G.itemName(item)} evaluated${means}: ${round(item.q * 100)}% (${name})!`, "good");
}
