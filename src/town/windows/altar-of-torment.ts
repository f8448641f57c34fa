/** The Altar of Torment: here the player says how hard the world may be to him. */

import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import type { Building } from "../../save/save-record";
import { battlements, button, buttonRow, facts } from "../../ui/parts";
import { front, openHouse } from "../building-window";
import { MOST_TORMENT } from "../torment";

export function install() {
  G.townUI.anguish = (altar) => openHouse(altar, draw);
}

/**
 * All figures follow from the one level: at level 4 the window shows +20% rewards, +12% tormented
 * gear, +80% monster HP, +40% ATK/MAG and a 4% seal chance. These are for reading only; nothing is
 * applied here.
 */
function draw(altar: Building) {
  const level = G.anguish.level();
  // Makes a handler for one step from the level as drawn, so the redraw is needed before the next
  // tap can count from the new level. The limits are kept by the buttons, which get no handler at
  // 0 or at MOST_TORMENT.
  const turn = (step: number) => () => {
    G.anguish.set(level + step);
    G.ui.rerender();
  };
  return [
    front(altar, "More? They always say more. Put your hand here.", battlements(level, MOST_TORMENT)),
    h("p", { class: "reached" }, h("b", {}, `🔥 Torment Intensity: Level ${level}/${MOST_TORMENT}`)),
    buttonRow(
      button("− Lower", level > 0 && turn(-1)),
      button("+ Raise Torment", level < MOST_TORMENT && turn(1), "red"),
    ),
    facts([
      ["Rewards", `+${level * 5}%`],
      ["Tormented Gear", `+${level * 3}%`],
      ["Monster HP", `+${level * 20}%`],
      ["ATK/MAG", `+${level * 10}%`],
      ["Boss Seal Chance", `${level}%`],
    ]),
    h("p", { class: "note" }, G.bldgDef(altar.type)!.desc),
  ];
}
