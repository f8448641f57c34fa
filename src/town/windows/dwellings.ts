/** The villagers: their dwellings, and the Citadel to which they bring what they can spare. */

import { payOut, payoutIn } from "../../bag/payouts";
import type { Finds } from "../../bag/purse";
import { chance } from "../../basics/chance";
import { fmt, GOLD_SCALE, round } from "../../basics/numbers";
import { type Child, h } from "../../basics/page-elements";
import { DAY, MINUTE } from "../../basics/time";
import { VILLAGERS_PER_DWELLING } from "../../data/buildings";
import { heroTier } from "../../data/tiers";
import { G } from "../../registry";
import type { Building } from "../../save/save-record";
import { button, buttonRow, plot, wayOut } from "../../ui/parts";
import { sitePopup } from "../../world/sites/site-popup";
import { housePicture } from "../building-looks";
import { countOf } from "../placing";
import { moraleFactor } from "./town-hall";

declare module "../../registry" {
  interface Registry {
    /** How many live in the player's own town. */
    townPop(): number;
    /** Gives today's offerings to the hero. The caller saves. */
    citadelCollect(): void;
  }
}

/**
 * The population is counted from the dwellings at each call and not stored, so building or
 * demolishing one takes effect at once.
 */
export function install() {
  G.townPop = () => countOf("b_residence") * VILLAGERS_PER_DWELLING;
  G.citadelCollect = citadelCollect;
  G.townUI.info = showDwelling;
  G.townUI.citadel = showCitadel;
}

function showDwelling(dwelling: Building) {
  const told = h("p", { class: "gold-sum" }, `Town population: ${G.townPop()} villagers`);
  housePopup(dwelling, told, wayOut());
}

/**
 * A wait of 0 means that the offering is ready. It is rounded up to minutes, so 30 seconds read as
 * 1 min.
 */
function showCitadel(citadel: Building) {
  const wait = payoutIn("offering", DAY);
  const collect = () => {
    // Asked again at the press, since the popup shows an older state. If the offering was taken
    // meanwhile, the popup just closes. Saving happens here because citadelCollect leaves it to
    // its caller.
    if (!payoutIn("offering", DAY)) G.citadelCollect();
    G.save();
    G.ui.closePopup();
    G.ui.updateHud();
  };
  const told = h("p", {}, wait ? `Ready in ${Math.ceil(wait / MINUTE)} min` : "Ready!");
  housePopup(citadel, told, buttonRow(wayOut(), button("Collect", !wait && collect, "gold")));
}

function housePopup(house: Building, ...more: Child[]) {
  const { name, desc } = G.bldgDef(house.type)!;
  sitePopup({ dim: true }, plot(housePicture(house), true), h("h2", {}, name), h("p", {}, desc), ...more);
}

/** What the villagers bring for certain. */
function offering() {
  // Fifty villagers double the yield: at tier 1 and a morale factor of 1 that makes 40 Gnosis,
  // against 20 in an empty town. Gold grows likewise and is scaled by GOLD_SCALE as well.
  const plenty = heroTier() * (1 + G.townPop() / 50) * moraleFactor();
  return { gold: round(2000 * plenty * GOLD_SCALE), orns: round(20 * plenty) };
}

function citadelCollect() {
  const villagers = G.townPop();
  const finds: Finds = offering();
  const told = [`${fmt(finds.gold!)} gold`, `${finds.orns} Gnosis`];
  // A piece of gear comes with a chance of 20% in an empty town, 60% with 100 villagers, and at
  // most 90%, reached at 175. Its luck keeps growing beyond that: 200 villagers give 2.
  if (chance(Math.min(0.9, 0.2 + villagers / 250))) {
    const item = G.makeItem(G.randomItemType(), heroTier(), { luck: 1 + villagers / 200 });
    finds.items = [item];
    told.push(G.itemName(item));
  }
  // This chance starts at 0 without villagers, is 25% with 100 and stops at 60% from 240 on.
  if (chance(Math.min(0.6, villagers / 400))) {
    finds.consumables = { mnemonic: 1 };
    told.push("Clouded Remembrance");
  }
  // The name "offering" must match the one that showCitadel asks payoutIn about, or the day's wait
  // would not apply.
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
