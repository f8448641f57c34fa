/** From a tapped building to its window. */

import { own } from "../basics/own-rows";
import { G } from "../registry";
import type { Building } from "../save/save-record";
import { STAGES } from "./building-looks";
import { buildingOf, indoors, keepOfTown } from "./town-record";

declare module "../registry" {
  interface Registry {
    /**
     * What opens the window of a building, by the `ui` of its row. Each window joins from its own file:
     * `G.townUI.shop = (building) => openHouse(building, …)`.
     */
    townUI: Record<string, (building: Building) => void>;
  }
  interface Town {
    /** Opens a building by its id, or the player's own by its type. Every tap comes through here. */
    openBuilding(idOrType: string): void;
  }
}

export function install() {
  G.townUI = {};
  G.town.openBuilding = openBuilding;
  G.screens.ent_building = ({ bid }) => {
    if (buildingOf(bid)) G.town.openBuilding(bid!); // its marker may have outlived it
  };
}

function openBuilding(wanted: string) {
  G.town.init();
  const building = buildingOf(wanted) ?? ofType(wanted);
  if (building) (own(G.townUI, G.bldgDef(building.type)?.ui) ?? sealed)(building);
  else tellWhy(wanted);
}

/** The answer for a building out of a save of another time. */
function sealed() {
  G.toast("This gate is still sealed.", "info");
}

function ofType(type: string) {
  const { buildings, visitingTown } = G.state;
  const placed = [...buildings, ...(visitingTown?.buildings ?? [])].find((one) => one.type === type);
  return placed ?? (isUnlocked(type) ? indoors(type) : undefined);
}

/** Some facilities stand inside the Keep once it has grown. */
function isUnlocked(type: string) {
  const { needStage } = G.bldgDef(type) ?? {};
  const order = Object.keys(STAGES);
  return !needStage || order.indexOf(keepOfTown()?.stage ?? "keep") >= order.indexOf(needStage);
}

const NEEDS_STAGE: Record<string, string> = {
  fortress: "Evolve The Keep into a Fortress (Lv 10 Keep) to unlock the inner Alchemist!",
  castle: "Evolve your Fortress into a Castle (Tier 10) to unlock The Demonforge!",
};

function tellWhy(type: string) {
  const row = G.bldgDef(type);
  if (row?.needStage) {
    G.toast(NEEDS_STAGE[row.needStage], "warn");
    return G.town.openBuilding("b_keep");
  }
  if (row && G.state.player.level < (row.minLevel ?? 1))
    return G.toast(`${row.name} unlocks at level ${row.minLevel}.`, "warn");
  if (type.startsWith("b_")) G.toast(`Build ${row?.name ?? "this building"} in your town first.`, "warn");
  G.town.openDirectory();
}
