/** The Altar of Apotheosis: the hero gives what he knows, and his class rises by one step. */

import { priceButton } from "../../bag/prices";
import { fmt } from "../../basics/numbers";
import { h } from "../../basics/page-elements";
import { ascensionOf } from "../../hero/ascensions";
import { G } from "../../registry";
import type { Building } from "../../save/save-record";
import { card, glory, heroPicture, scene, wordOf } from "../../ui/parts";
import { openHouse } from "../building-window";
import { ascensionPrice } from "../class-ascension";

declare module "../../registry" {
  interface Registry {
    openAltar(altar: Building): void;
  }
}

/**
 * The building's window goes through G.openAltar, so other code can open the same altar by that
 * name.
 */
export function install() {
  G.openAltar = (altar) => openHouse(altar, draw);
  G.townUI.altar = (altar) => G.openAltar(altar);
}

/**
 * Takes no altar, because everything shown depends on the hero's present class. A class without a
 * definition is shown by its bare id.
 */
function draw() {
  const { classId } = G.state.player;
  const name = G.classDef(classId)?.name ?? classId;
  const reached = ascensionOf({ classId });
  const price = ascensionPrice(reached);
  // A price may leave out either part; the defaults let the "Next:" line be written all the same.
  const { orns = 0, mats = {} } = price;
  // Only records the step and announces it. The price goes to priceButton separately, and nothing
  // is paid in here.
  const ascend = () => {
    // The spread keeps the steps of the other classes, and only the present class moves, from 2 to
    // 3 for example.
    G.state.ascension = { ...G.state.ascension, [classId]: ascensionOf({ classId }) + 1 };
    G.toast(`${name} ascends to level ${reached + 1}!`, "good");
  };
  return [
    scene(glory(heroPicture())),
    wordOf("Whoever kneels here stands up taller. Ask who paid for it later."),
    h(
      "p",
      { class: "note" },
      "Each ascension raises ALL base stats of this class by 1%. Ascensions are kept per class.",
    ),
    card(h("p", {}, `${name}: Ascension ${reached}`, " (", `+${reached}% all stats`, ")")),
    card(h("p", {}, "Next:", " ", `${fmt(orns)} Gnosis`, ", ", G.matsText(mats))),
    priceButton(`Ascend ${name}`, price, ascend, { look: "gold big wide" }),
  ];
}
