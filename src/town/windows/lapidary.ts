/** The Lapidary: the six plain gems, cut for what the hero can wear. */

import { priceButton } from "../../bag/prices";
import { gemGain } from "../../bag/windows/sockets";
import { fmt } from "../../basics/numbers";
import { h } from "../../basics/page-elements";
import { heroTier } from "../../data/tiers";
import { G } from "../../registry";
import type { Building } from "../../save/save-record";
import { gallery, niche } from "../../ui/parts";
import { front, openHouse } from "../building-window";

/** For each tier of the gem. */
const PRICE = 20_000;
/**
 * The gems offered keep the order of G.ADORNS, and those past the twelfth are not shown.
 */
const MOST_GEMS = 12;

export function install() {
  G.townUI.jeweller = (lapidary) => openHouse(lapidary, draw);
}

function draw(lapidary: Building) {
  // An adorn with a truthy cx or aug is left out; the rest count as plain.
  const plain = Object.entries(G.ADORNS).filter(([, { cx, aug }]) => !cx && !aug);
  return [
    front(lapidary, "Hold it to the light, not to your heart."),
    gallery(plain.slice(0, MOST_GEMS).map(([id]) => offer(id))),
    h("p", { class: "note" }, "Socket gems at your Alchemist or Blacksmith."),
  ];
}

function offer(id: string) {
  const { name, desc, color } = G.ADORNS[id];
  // The tier is read once per drawing, so label, price, gain and the gem handed over agree even if
  // the hero's tier changes while the button is on screen.
  const t = heroTier();
  const label = [name, " ", `T${t}`];
  // The price rises in step with the tier: a hero of tier 3 pays 3 × 20,000 = 60,000 gold for a
  // gem of tier 3.
  const gold = PRICE * t;
  const take = () => {
    G.addAdorn(id, t);
    G.toast(h("span", {}, "Bought:", " ", label), "good");
  };
  return {
    image: niche(G.gem(id), { light: color }),
    name: label,
    note: [h("p", { class: "gain" }, gemGain({ id, t })), h("p", {}, desc)],
    deeds: priceButton(`${fmt(gold)}●`, { gold }, take, { refusal: "Not enough gold." }),
  };
}
