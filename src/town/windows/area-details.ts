/** Where the player stands, seen from his town: its name, its centre, and the way to bring it along. */

import { fmt, round } from "../../basics/numbers";
import { type Child, h } from "../../basics/page-elements";
import { distM } from "../../basics/places";
import { G } from "../../registry";
import { button, card, section } from "../../ui/parts";
import { here } from "../../world/position-engine";
import { MOST_BUILDINGS } from "../placing";
import { renameTown } from "../rename";
import { townName } from "../town-record";
import { wayHome } from "../visits";

/** Nearer than this the town stands where it should. */
const OFF_CENTRE_M = 10;

/**
 * Also serves callers outside this window, which is why the move itself is handed in. It is passed
 * to the dialog as the action to confirm and isn't run here.
 */
export function askToMoveTown(move: () => void) {
  const question = `Make "${G.areaName(here())}" your new Origin Town and move all ${G.state.buildings.length} building(s) here?`;
  G.ui.confirm(question, move, "Make Origin Town");
}

/**
 * Chooses its actions in a fixed order. During a visit there is only the way home, wherever the
 * player stands; otherwise he can move the town if he is outside it, or manage it if he is inside.
 */
export function areaDetails() {
  const pos = here();
  // Rounded before it is compared, so the text and the choice of actions rest on the same number
  // of metres.
  const away = round(distM(pos, G.getOriginCenter()));
  // Exactly on the radius still counts as inside.
  const isOutside = away > G.ORIGIN_RADIUS_M;
  const all = G.state.buildings.length;
  return section(
    "AREA DETAILS",
    card(
      h("h3", {}, isOutside ? G.areaName(pos) : [townName(), " ", h("span", {}, "(Origin Town)")]),
      h(
        "p",
        {},
        isOutside
          ? `Status: ${fmt(away)} m away from your Origin Town`
          : `Status: Inside your Origin Town (${away} m from center · +10% Home Bonus)`,
      ),
      h("p", { class: "dim" }, `GPS: ${pos.map((degrees) => degrees.toFixed(5)).join(", ")}`),
      h("p", { class: "dim" }, `Constructed Buildings: ${all} / ${MOST_BUILDINGS}`),
    ),
    G.state.visitingTown ? wayHome() : isOutside ? bringAlong(all) : manage(away),
  );
}

/**
 * Two steps lead to the move: the button only asks, and G.town.relocateOriginTown() runs from the
 * confirmation.
 */
function bringAlong(all: number) {
  return deeds(
    "🏰 Make Origin Town (Move Entire Town Here)",
    `Relocate your entire Origin Town and all ${all} constructed building(s) to "${G.areaName(here())}" in their exact relative layout!`,
    button("🏰 Make Origin Town", () => askToMoveTown(() => G.town.relocateOriginTown()), "gold wide"),
  );
}

/**
 * Recentering uses the same G.town.relocateOriginTown() as moving from outside; only the question
 * differs. Its button appears from 10 m on, so at 9 m renaming is all there is.
 */
function manage(away: number) {
  const recenter = () =>
    G.ui.confirm(
      `Recenter your Origin Town here (shift by ${away} m)?`,
      () => G.town.relocateOriginTown(),
      "Recenter",
    );
  return deeds(
    "🏰 Manage Origin Town",
    "Rename your Origin Town or recenter all buildings around your exact current coordinates.",
    button("✏️ Rename Origin Town", () => renameTown(false), "wide"),
    away >= OFF_CENTRE_M && button(`📍 Recenter Town Here (${away} m)`, recenter, "wide"),
  );
}

/**
 * The buttons are typed as Child because a condition may leave false in place of one, as manage()
 * does.
 */
const deeds = (title: string, text: string, ...buttons: Child[]) =>
  card(h("h3", {}, title), h("p", {}, text), buttons);
