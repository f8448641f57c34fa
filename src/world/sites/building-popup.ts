/** A building of the hero's town, or of one that he visits: its own window, or what it has collected. */
import { h } from "../../basics/page-elements";
import { MINUTE } from "../../basics/time";
import { G } from "../../registry";
import type { Building } from "../../save/save-record";
import { button, buttonRow, niche, picture, wayOut } from "../../ui/parts";
import { sealed } from "../../ui/window-shell";
import type { MapEntity } from "../map-entity";
import { sitePopup } from "./site-popup";

/**
 * Decides what a tap on a building opens: the spire of the tower, the hero's own spire, a town
 * window, or a plain popup for collecting. The first match wins, so the flags of the definition go
 * before this list of types, and whatever matches nothing gets the collection popup. A building
 * without a known definition opens nothing.
 */
const WITH_WINDOW = "b_blacksmith b_demonforge b_bestiary b_alchemist b_town_hall b_keep b_market".split(" ");

export function install() {
  G.screens.ent_building = ({ bid }: MapEntity) => {
    const building = buildingOf(bid);
    const row = building && G.bldgDef(building.type);
    if (!row) return;
    // `sealed` stands in while the module behind a window has not provided its opener. Picked this
    // way, the function is called without its object, so an opener must not rely on `this`.
    if (row.aeonForge) (G.tower.openCelestialSpire ?? sealed)();
    else if (row.spire) (G.tower.openOwn ?? sealed)(building);
    else if (WITH_WINDOW.includes(building.type)) (G.town.openBuilding ?? sealed)(building.id);
    else showCollection(building);
  };
}

/**
 * The hero's own buildings are searched first and win if a visited town has the same id.
 */
function buildingOf(wanted?: string) {
  const { buildings, visitingTown } = G.state;
  return [...buildings, ...(visitingTown?.buildings ?? [])].find(({ id }) => id === wanted);
}

function showCollection({ id, type, last = 0 }: Building) {
  const { name, desc, sprite, filter, cd } = G.bldgDef(type)!;
  // Milliseconds until the next collection: with a `cd` of 60, collected 45 minutes ago, 15
  // minutes are left. A building never collected has `last` 0 and is ready at once.
  const wait = last + cd * MINUTE - Date.now();
  const collect = () => {
    const building = buildingOf(id); // the server's copy may have come since
    if (building) {
      // Must run before `last` is overwritten, so that it still sees the time of the previous
      // collection.
      if (type === "b_citadel") G.citadelCollect?.(building);
      building.last = Date.now();
      G.save();
    }
    G.ui.closePopup();
    G.ui.updateHud();
  };
  const take = button("Collect", collect, "gold");
  take.disabled = wait > 0;
  sitePopup(
    {},
    niche(picture(`places/${sprite}`, "places/town", filter)),
    h("h2", {}, name),
    h("p", {}, desc),
    h("p", { class: "dim" }, wait > 0 ? `Ready in ${Math.ceil(wait / MINUTE)} min` : "Ready!"),
    buttonRow(wayOut(), take),
  );
}
