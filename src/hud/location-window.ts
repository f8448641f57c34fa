/** Where the hero is, and what stands around him. */

import { fmt, round } from "../basics/numbers";
import { $, h, onTap } from "../basics/page-elements";
import { distM } from "../basics/places";
import type { SiteType } from "../bestiary/map-entity";
import { G } from "../registry";
import { townName } from "../town/town-record";
import { wayHome } from "../town/visits";
import { askToMoveTown } from "../town/windows/area-details";
import { button, card, empty, section } from "../ui/parts";
import { SITE_KINDS } from "../world/site-kinds";

declare module "../registry" {
  interface Screens {
    gps(): void;
  }
}

/**
 * The subtitle is worked out at each opening, so it names the land where the hero stands then.
 */
export function install() {
  G.screens.gps = () =>
    G.ui.modal("Location", [{ key: "loc", label: "Location", render }], null, { sub: area() });
}

/** A tap on the dial of the hour asks where we are; one on the name of the land, what has been built there. */
export function openFromMap() {
  // The handlers stay in place while no hero is loaded, so the state is checked at the tap and not
  // when they are attached.
  onTap($("#daynight"), () => G.state?.player && G.ui.open("gps"));
  onTap($("#area-name"), () => G.state?.player && G.town.openDirectory("area_details"));
}

/**
 * Tests the position itself, because areaName would answer with a general name when there is none;
 * an empty result lets render write "Unknown land".
 */
function area() {
  return G.geo.pos ? G.areaName(G.geo.pos) : "";
}

function render(body: HTMLElement) {
  const { pos } = G.geo;
  const rows = [
    card(
      h("b", { class: "gold-sum" }, area() || "Unknown land"),
      h("p", {}, h("span", {}, "Signal:"), " ", h("span", {}, G.geo.status ?? "-")),
      pos && h("p", { class: "dim" }, pos.map((degrees) => degrees.toFixed(5)).join(", ")),
    ),
    surroundings(),
    G.state.visitingTown ? wayHome() : townCard(),
    button("✦ Aeon Tree", () => G.ui.open("aeon"), "wide gold"),
    button(
      "Center on hero",
      () => {
        // The window closes first, so that the map is in view when it is centered.
        G.ui.closeModal();
        G.map.centerOnPlayer();
      },
      "wide",
    ),
  ];
  body.append(h("div", { class: "location" }, rows));
}

/** How many sites of each kind the map shows. */
function surroundings() {
  // Chips follow the order in which each type first turns up among the markers. Two dungeons and a
  // monster, met in that order, give the counts 2 and 1.
  const counts = new Map<SiteType, number>();
  for (const { ent } of G.map.markers.values()) counts.set(ent.type, (counts.get(ent.type) ?? 0) + 1);
  const chips = [...counts].map(([type, count]) => {
    // A kind without a plural name is shown by its bare type.
    const { many } = SITE_KINDS[type];
    return h("span", { class: "chip" }, many ? [h("span", {}, many), ` ${count}`] : `${type} ${count}`);
  });
  return section(
    "Around you",
    chips.length ? h("div", { class: "chips" }, chips) : empty("Nothing in sight yet. Keep walking."),
  );
}

function townCard() {
  const { buildings } = G.state;
  // Without a keep there is no card at all, neither for home nor for moving.
  const keep = buildings.find(({ type }) => type === "b_keep");
  if (!keep) return null;
  const { pos } = G.geo;
  // With no position the distance counts as 0, so the home card appears and no move is offered.
  const away = pos ? round(distM(pos, G.getOriginCenter())) : 0;
  // The rim belongs to home: a distance equal to the radius still counts. The distance is rounded
  // before it is compared.
  if (away <= G.ORIGIN_RADIUS_M) {
    return h(
      "div",
      { class: "card home" },
      h("span", {}, "✓ Home Territory:"),
      " ",
      h("b", {}, townName()),
      " ",
      h("span", {}, `(${away} m from center)`),
    );
  }
  // Handed to askToMoveTown rather than run here, so a tap on the button does not itself move the
  // town.
  const move = () => {
    G.ui.closeModal(); // the town stands around him
    G.town.relocateOriginTown();
  };
  return card(
    h("p", { class: "gold-sum" }, `🏰 Origin Town (${fmt(away)} m away)`),
    h(
      "p",
      {},
      `Move your entire Origin Town and all ${buildings.length} building(s) here in their exact layout:`,
    ),
    button("🏰 Make Origin Town", () => askToMoveTown(move), "wide gold"),
  );
}
