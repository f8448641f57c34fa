/** Area Development: what can be built, what stands, and where the town is. */

import { fmt, round } from "../../basics/numbers";
import { entriesOf, own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { distM } from "../../basics/places";
import { G } from "../../registry";
import type { Building } from "../../save/save-record";
import { button, buttonRow, niche, picture, row, section, tabs } from "../../ui/parts";
import { housePicture, nameOf } from "../building-looks";
import { MOST_BUILDINGS } from "../placing";
import { keepOfTown, townName } from "../town-record";
import { wayHome } from "../visits";
import { areaDetails } from "./area-details";
import { buildCards } from "./build-cards";
import { openFounding } from "./founding";

/**
 * The side lives on G.ui and not in the save, so it outlasts closing the window but isn't part of
 * the player's progress.
 */
declare module "../../registry" {
  interface Town {
    /** Opens Area Development; before there is a Keep, the founding of the town. */
    openDirectory(side?: Side): void;
  }
  interface Ui {
    /** The side of Area Development that was looked at last. */
    _areaDev?: { side: Side };
  }
}

declare module "../../registry" {
  interface Screens {
    town(): void;
  }
}

type Side = "buildings" | "decor" | "area_details";

const SIDES = [
  { key: "buildings", label: "Buildings", image: "bld_town_hall" },
  { key: "decor", label: "Structures", image: "shrine" },
  { key: "area_details", label: "Area details", image: "halls" },
] as const;

/**
 * The keys are the ids under which G.state.mats counts the materials, and their order is the order
 * on the page. A material the hero has never held is missing there and shows as 0.
 */
const STORES = { wood: "🪵 Wood", stone: "🪨 Stone", ore: "⛏ Ore", crystal: "💎 Crystal" };

const HINTS = [
  "Welcome to Area Development! Now that you have established your Origin Town, you can construct buildings and Order Halls here.",
  'Tap "Build" on any structure card in the 2-column grid to place it in your Origin Town. Try building a Votive Shop, Blacksmith, or Menagerie first!',
];

export function install() {
  G.town.openDirectory = openDirectory;
  G.screens.town = () => G.town.openDirectory();
}

/**
 * The town's state is prepared first. Without a Keep the founding window takes over and nothing
 * below runs; establishOriginTownNow comes back here once the Keep stands.
 */
function openDirectory(side?: Side) {
  G.town.init();
  if (!keepOfTown()) return openFounding();
  const isAway = metresAway() > 0;
  const last = G.ui._areaDev?.side ?? "buildings";
  // A side asked for by the caller wins. Otherwise a hero away from home gets the area details,
  // and one at home the side seen last. It must be stored before the modal opens, because render
  // reads it without checking.
  G.ui._areaDev = { side: side ?? (isAway ? "area_details" : last) };
  G.ui.modal("Area Development", [{ key: "area", label: "Area Development", render }], null, {
    sub: townName,
  });
  G.showGuideHint("area_dev", "Area Development", HINTS);
}

/** From the town's centre, when the hero is outside of its circle; 0 inside. */
function metresAway() {
  // An unknown position gives 0 and so counts as being at home. A distance equal to the radius is
  // still inside; beyond it the full distance from the centre is returned, not the distance from
  // the edge.
  const { pos } = G.geo;
  const way = pos ? round(distM(pos, G.getOriginCenter())) : 0;
  return way > G.ORIGIN_RADIUS_M ? way : 0;
}

/**
 * The distance is measured anew at each drawing, so a hero who walks home finds the buttons active
 * after the next one.
 */
function render(body: HTMLElement) {
  const { side } = G.ui._areaDev!;
  const away = metresAway();
  body.append(
    h(
      "div",
      { class: "area-dev" },
      h(
        "p",
        { class: "stores" },
        entriesOf(STORES).map(([id, label]) => h("span", {}, `${label}: ${fmt(own(G.state.mats, id) ?? 0)}`)),
      ),
      tabs(
        SIDES.map(({ key, label, image }) => ({ key, label, image: picture(`places/${image}`) })),
        side,
        (chosen) => {
          // Store first, then redraw: render knows the chosen side only from here.
          G.ui._areaDev = { side: chosen };
          G.ui.rerender();
        },
      ),
      side === "buildings" && [away > 0 && farFromHome(away), buildCards(away > 0)],
      side === "decor" && structures(away > 0),
      side === "area_details" && areaDetails(),
    ),
  );
}

/**
 * While the hero visits another town, the card offers the way home in place of the move, so the
 * Origin Town can't be moved from here during a visit.
 */
function farFromHome(away: number) {
  // Moving takes every building along, so it asks first and names how many there are.
  const move = () =>
    G.ui.confirm(
      `Move your Origin Town and all ${G.state.buildings.length} building(s) here?`,
      () => G.town.relocateOriginTown(),
      "Make Origin Town",
    );
  return h(
    "section",
    { class: "card away" },
    h("b", {}, h("span", {}, "🧭 Away from"), " ", townName(), ` (${fmt(away)} m)`),
    G.state.visitingTown
      ? wayHome()
      : [
          h("p", {}, "Want to move your entire Origin Town here? Tap below!"),
          button("🏰 Make Origin Town Here", move, "wide"),
        ],
  );
}

/**
 * Away from home the list can still be read, but shifting the layout is gone and the buttons of
 * each row lose their actions.
 */
function structures(isAway: boolean) {
  const { buildings } = G.state;
  return section(
    `CONSTRUCTED STRUCTURES (${buildings.length}/${MOST_BUILDINGS})`,
    !isAway && button("🔄 Shift Layout", () => G.rearrangeTown(), "wide"),
    buildings.map((building) => structure(building, isAway)),
  );
}

function structure(building: Building, isAway: boolean) {
  const { id, type, level = 1, pos } = building;
  // Measured from the hero to this building, not to the centre of the town. Without a position it
  // reads 0 m.
  const way = G.geo.pos ? distM(G.geo.pos, pos) : 0;
  // The Keep gets a crown and no Demolish button. The rest of the window depends on it:
  // openDirectory takes a town without a Keep for one not yet founded.
  return row({
    image: niche(housePicture(building)),
    name: type === "b_keep" ? `👑 ${nameOf(building)}` : nameOf(building),
    note: [`Level ${level}`, " · ", `${fmt(way)} m away`, h("p", {}, G.bldgDef(type)?.desc)],
    deed: buttonRow(
      button("Enter", !isAway && (() => G.town.openBuilding(id))),
      button("Move", !isAway && (() => G.moveBuilding(id))),
      type !== "b_keep" && button("Demolish", !isAway && (() => G.demolishBuilding(id)), "danger"),
    ),
  });
}
