/** The Altar of Apotheosis: the hero gives what he knows, and his class rises by one step. */

import { priceButton, priceText, stores } from "../../bag/prices";
import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import { card, glory, heroPicture, scene, wordOf } from "../../ui/parts";
import { openHouse } from "../building-window";
import { ascensionOf, ascensionPrice } from "../class-ascension";

export function install() {
  G.townUI.altar = (altar) => openHouse(altar, draw);
}

function draw() {
  const { classId } = G.state.player;
  const name = G.classDef(classId)?.name ?? classId;
  const reached = ascensionOf({ classId });
  const price = ascensionPrice(reached);
  const ascend = () => {
    G.state.ascension = { ...G.state.ascension, [classId]: ascensionOf({ classId }) + 1 };
    G.toast(`${name} ascends to level ${reached + 1}!`, "good");
  };
  return [
    scene(glory(heroPicture())),
    wordOf("Whoever kneels here stands up taller. Ask who paid for it later."),
    h(
      "p",
      { class: "reached" },
      h("b", {}, `${name}: Ascension ${reached}`),
      h("span", {}, `+${reached}% all stats`),
    ),
    priceButton(`Ascend ${name}`, price, ascend, { look: "gold big wide", great: true }),
    card(h("p", {}, "Next:", " ", priceText(price)), stores("stone", "crystal")),
    h(
      "p",
      { class: "note" },
      "Each ascension raises ALL base stats of this class by 1%. Ascensions are kept per class.",
    ),
  ];
}
