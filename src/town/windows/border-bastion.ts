/** The Border Bastion: a door to the companions and to the Keep, far from both. */

import { G } from "../../registry";
import { button, empty } from "../../ui/parts";
import { front, openHouse } from "../building-window";
import { keepOfTown } from "../town-record";

export function install() {
  G.townUI.outpost = (bastion) =>
    openHouse(bastion, (bastion) => {
      const keep = keepOfTown();
      return [
        front(bastion, "Quiet tonight. Even the frogs are in on it."),
        button("Manage companions", () => G.ui.open("followers"), "wide"),
        keep
          ? button("Open the Keep vault", () => G.town.openBuilding(keep.id), "wide")
          : empty("Build a Keep in your origin town first."),
      ];
    });
}
