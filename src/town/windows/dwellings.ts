/** The villagers: their dwellings, and the Citadel to which they bring what they can spare. */

import { payOut, payoutIn } from "../../bag/payouts";
import { held } from "../../bag/prices";
import type { Finds } from "../../bag/purse";
import { chance } from "../../basics/chance";
import { fmt, GOLD_SCALE, round } from "../../basics/numbers";
import { h } from "../../basics/page-elements";
import { DAY, MINUTE } from "../../basics/time";
import { VILLAGERS_PER_DWELLING } from "../../data/buildings";
import { heroTier } from "../../data/tiers";
import { G } from "../../registry";
import type { Building } from "../../save/save-record";
import { button, facts, plot, timeUntil, wayOut } from "../../ui/parts";
import { sitePopup } from "../../world/sites/site-popup";
import { housePicture } from "../building-looks";
import { front, openHouse } from "../building-window";
import { countOf } from "../placing";
import { morale, moraleFactor } from "./town-hall";

declare module "../../registry" {
  interface Registry {
    /** How many live in the player's own town. */
    townPop(): number;
    /** Gives today's offerings to the hero. The caller saves. */
    citadelCollect(): void;
  }
}

export function install() {
  G.townPop = () => countOf("b_residence") * VILLAGERS_PER_DWELLING;
  G.citadelCollect = citadelCollect;
  G.townUI.dwelling = showDwelling;
  G.townUI.citadel = (citadel) => openHouse(citadel, draw);
}

function showDwelling(dwelling: Building) {
  const { name, desc } = G.bldgDef(dwelling.type)!;
  sitePopup(
    { dim: true },
    plot(housePicture(dwelling), true),
    h("h2", {}, name),
    h("p", {}, desc),
    h("p", { class: "gold-sum" }, `Town population: ${G.townPop()} villagers`),
    wayOut(),
  );
}

function draw(citadel: Building) {
  const wait = payoutIn("offering", DAY);
  const collect = () => {
    if (payoutIn("offering", DAY)) return;
    G.citadelCollect();
    G.save();
    G.ui.rerender();
  };
  const { gold, orns } = offering();
  return [
    front(citadel, "Put nothing back, not even the crooked spoon. It was given."),
    h("p", { class: "offering" }, held("gold", fmt(gold)), held("orns", fmt(orns))),
    wait
      ? button(
          timeUntil(Date.now() + wait, (left) => `Ready in ${Math.ceil(left / MINUTE)} min`),
          null,
          "wide",
        )
      : button("Collect", collect, "gold big wide"),
    facts([
      ["VILLAGERS", G.townPop()],
      ["MORALE", `${morale()}%`],
    ]),
    h("p", { class: "note" }, G.bldgDef(citadel.type)!.desc),
  ];
}

/** What the villagers bring for certain. */
function offering() {
  const plenty = heroTier() * (1 + G.townPop() / 50) * moraleFactor();
  return { gold: round(2000 * plenty * GOLD_SCALE), orns: round(20 * plenty) };
}

function citadelCollect() {
  const villagers = G.townPop();
  const finds: Finds = offering();
  const told = [`${fmt(finds.gold!)} gold`, `${finds.orns} Gnosis`];
  if (chance(Math.min(0.9, 0.2 + villagers / 250))) {
    const item = G.makeItem(G.randomItemType(), heroTier(), { luck: 1 + villagers / 200 });
    finds.items = [item];
    told.push(G.itemName(item));
  }
  if (chance(Math.min(0.6, villagers / 400))) {
    finds.consumables = { mnemonic: 1 };
    told.push("Clouded Remembrance");
  }
  payOut("offering", finds);
  G.toast(
    h(
      "span",
      {},
      "Offerings:",
      told.map((part, i) => [i ? ", " : " ", part]),
    ),
    "good",
  );
}
