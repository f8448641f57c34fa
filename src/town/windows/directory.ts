/** Area Development: what can be built, what stands, and where the town is. */

import { stores } from "../../bag/prices";
import { fmt, round } from "../../basics/numbers";
import { h } from "../../basics/page-elements";
import { distM } from "../../basics/places";
import { G } from "../../registry";
import type { Building } from "../../save/save-record";
import { button, buttonRow, niche, picture, row, section, tabs } from "../../ui/parts";
import { housePicture, nameOf } from "../building-looks";
import { MOST_BUILDINGS } from "../placing";
import { keepOfTown, townName } from "../town-record";
import { wayHome } from "../visits";
import { areaDetails, moveTownHere } from "./area-details";
import { buildCards, nextHouse } from "./build-cards";
import { openFounding } from "./founding";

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

type Side = "buildings" | "decor" | "area_details";

const SIDES = [
  { key: "buildings", label: "Buildings", image: "bld_town_hall" },
  { key: "decor", label: "Structures", image: "shrine" },
  { key: "area_details", label: "Area details", image: "halls" },
] as const;

const HINTS = [
  "Welcome to Area Development! Now that you have established your Origin Town, you can construct buildings and Order Halls here.",
  'Tap "Build" on any structure card in the 2-column grid to place it in your Origin Town. Try building a Votive Shop, Blacksmith, or Menagerie first!',
];

export function install() {
  G.town.openDirectory = openDirectory;
}

function openDirectory(side?: Side) {
  G.town.init();
  if (!keepOfTown()) return openFounding();
  const isAway = metresAway() > 0;
  const last = G.ui._areaDev?.side ?? "buildings";
  G.ui._areaDev = { side: side ?? (isAway ? "area_details" : last) };
  G.ui.modal("Area Development", [{ key: "area", label: "Area Development", render }], null, {
    sub: townName,
  });
  const next = nextHouse(isAway);
  const inReach = next ? [`You can pay for this one now: ${next.row.name}.`] : [];
  G.showGuideHint("area_dev", "Area Development", [...HINTS, ...inReach]);
}

/** From the town's centre, when the hero is outside of its circle; 0 inside. */
function metresAway() {
  const { pos } = G.geo;
  const way = pos ? round(distM(pos, G.getOriginCenter())) : 0;
  return way > G.ORIGIN_RADIUS_M ? way : 0;
}

function render(body: HTMLElement) {
  const { side } = G.ui._areaDev!;
  const away = metresAway();
  body.append(
    h(
      "div",
      { class: "area-dev" },
      stores("wood", "stone", "ore", "crystal"),
      tabs(
        SIDES.map(({ key, label, image }) => ({ key, label, image: picture(`places/${image}`) })),
        side,
        (chosen) => {
          G.ui._areaDev = { side: chosen };
          G.ui.rerender();
        },
      ),
      side !== "area_details" && away > 0 && farFromHome(away),
      side === "buildings" && buildCards(away > 0),
      side === "decor" && structures(away > 0),
      side === "area_details" && areaDetails(),
    ),
  );
}

function farFromHome(away: number) {
  return h(
    "section",
    { class: "card away" },
    h("b", {}, h("span", {}, "🧭 Away from"), " ", townName(), ` (${fmt(away)} m)`),
    G.state.visitingTown
      ? wayHome()
      : [
          h("p", {}, "Want to move your entire Origin Town here? Tap below!"),
          button("🏰 Make Origin Town Here", moveTownHere, "wide"),
        ],
  );
}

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
  const way = G.geo.pos ? distM(G.geo.pos, pos) : 0;
  return row({
    image: niche(housePicture(building)),
    name: type === "b_keep" ? `👑 ${nameOf(building)}` : nameOf(building),
    note: [`Level ${level}`, " · ", `${fmt(way)} m away`, h("p", { class: "about" }, G.bldgDef(type)?.desc)],
    deed: buttonRow(
      button("Enter", !isAway && (() => G.town.openBuilding(id))),
      button("Move", !isAway && (() => G.moveBuilding(id))),
      type !== "b_keep" && button("Demolish", !isAway && (() => G.demolishBuilding(id)), "danger"),
    ),
  });
}
