/** The Border Bastion: a door to the companions and to the Keep, far from both. */

import { fmt } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { followerPicture } from "../../bestiary/followers";
import { G } from "../../registry";
import { button, empty, niche, picture, row } from "../../ui/parts";
import { front, openCounter } from "../building-window";
import { keepOfTown } from "../town-record";

export function install() {
  G.townUI.outpost = (bastion) =>
    openCounter(bastion, (bastion) => [
      front(bastion, "Quiet tonight. Even the frogs are in on it."),
      companions(),
      keepOfTown() ? vault() : empty("Build a Keep in your origin town first."),
    ]);
}

function companions() {
  const active = own(G.FOLLOWERS, G.state.activeFollower);
  return row({
    image: niche(active ? followerPicture(active) : picture("places/bld_bestiary")),
    name: active ? active.name : "No Active Follower",
    note: `Roster (${G.state.followers.length})`,
    deed: button("Manage companions", () => G.ui.open("followers"), "wide"),
  });
}

function vault() {
  return row({
    image: picture("aeon/gold"),
    name: "Treasury Gold Vault",
    note: ["Stashed Gold:", " ", `● ${fmt(G.town.vault())}`],
    deed: button("Open the Keep vault", () => G.town.openBuilding(keepOfTown()!.id), "gold wide"),
  });
}
