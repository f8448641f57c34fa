/** Deeds that cost something, and what the hero lacks for them. */

import { fmt } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { type Child, h } from "../basics/page-elements";
import { G } from "../registry";
import type { Counts } from "../save/save-record";
import { button, picture } from "../ui/parts";
import type { Amounts } from "./purse";

/** The pictures and the words of what is paid with, by the names of the record. */
const COINS: Record<string, [image: string, word: string]> = {
  gold: ["aeon/gold", "gold"],
  orns: ["aeon/gnosis", "Gnosis"],
  ichor: ["aeon/shard", "Ichor"],
  towerKeys: ["aeon/key", "Spire Keys"],
  towerShards: ["aeon/relic", "Spire Shards"],
};

/**
 * Pays the whole price, does the deed, saves, and draws the window again. What the hero lacks stands on the
 * button, which is out of use then; where there is a `refusal`, a tap tells that instead. `once` is for `G.pay`.
 */
export function priceButton(
  label: Child,
  price: Amounts,
  deed: () => void,
  { look = "", refusal, once }: { look?: string; refusal?: string; once?: string } = {},
) {
  const buy = () => {
    if (!G.pay(price, once)) return G.toast(refusal ?? lackText(price), "bad");
    deed();
    G.save();
    G.ui.rerender();
  };
  return button([label, lacks(price)], (!!refusal || !G.shortOf(price)) && buy, look);
}

/** What the hero lacks for a price, to stand under the words of its button. */
export function lacks(price: Amounts) {
  const missing = Object.entries(G.shortOf(price) ?? {});
  if (!missing.length) return null;
  return h(
    "span",
    { class: "amounts lacks" },
    missing.map(([id, count]) => held(id, `-${fmt(count)}`)),
  );
}

/** As `lacks`, for what is dear: who can pay reads the price there. */
export function priceTag(price: Amounts) {
  const whole = Object.entries(singly(price)).map(([id, count]) => held(id, fmt(count)));
  return lacks(price) ?? h("span", { class: "amounts" }, whole);
}

/** "20.0k● · 500◆ · 10 Ashwood, 10 Kenoma Stone" */
export function priceText({ gold, orns, mats = {} }: Amounts): Child {
  const parts = [gold && `${fmt(gold)}●`, orns && `${fmt(orns)}◆`, G.matsText(mats)].filter(Boolean);
  return parts.length ? parts.flatMap((part, i) => (i ? [" · ", part] : [part])) : "Free";
}

/** A coin or a material with its number: what is there, what something costs, or what is missing. */
export function held(id: string, count: Child) {
  const [image, word] = own(COINS, id) ?? [
    own(G.CONSUMABLES, id) ? G.consumableIconSrc(id) : G.matIconSrc(id),
    nameOf(id),
  ];
  return h("span", { class: "held", title: word }, picture(image), h("b", {}, count));
}

function nameOf(id: string) {
  return own(COINS, id)?.[1] ?? own(G.MATS, id)?.name ?? own(G.CONSUMABLES, id)?.name ?? id;
}

/** What builders and smiths ask for. */
const ASKED: Record<string, string> = {
  ore: "ore",
  crystal: "crystals",
  wood: "wood",
  stone: "stone",
  hide: "hide",
};

/** Why a price can't be paid. */
export function lackText(price: Amounts) {
  const [[id]] = Object.entries(G.shortOf(price)!);
  return `Not enough ${own(ASKED, id) ?? nameOf(id)} (${fmt(singly(price)[id] ?? 0)} required)`;
}

/** Coins, materials and consumables side by side, by their ids. */
function singly(price: Amounts): Counts {
  const amounts = Object.entries(price).map(([name, amount]) =>
    typeof amount === "number" ? { [name]: amount } : amount,
  );
  return Object.assign({}, ...amounts);
}
