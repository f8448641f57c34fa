/** The Astral Beacon: from here the hero travels to the towns of his friends, and back. */

import { h } from "../../basics/page-elements";
import { inOwnWords, type OwnText } from "../../lang/own-texts";
import { G } from "../../registry";
import type { Building } from "../../save/save-record";
import { button, called, card, niche, picture, row, section, typed } from "../../ui/parts";
import { front, openHouse } from "../building-window";
import { buildingOf } from "../town-record";
import { type Destination, destinations, travelTo, wayHome } from "../visits";

declare module "../../save/save-record" {
  interface Building {
    /** Of a Beacon: false once its owner has closed it. */
    portalOpen?: boolean;
  }
}

/** What it is, not what a tap does. */
const PORTAL = {
  open: ["Open", "Otwarty", "Открыт", "已开启"],
  closed: ["Closed", "Zamknięty", "Закрыт", "已关闭"],
} satisfies Record<string, OwnText>;

export function install() {
  G.townUI.wayvessel = (beacon) => {
    // Asks for news of friends before the window is drawn, as the list of destinations depends on
    // them.
    G.social.poll();
    openHouse(beacon, draw);
  };
}

/**
 * The way home stands out in gold during a visit and is plain otherwise.
 */
function draw(beacon: Building) {
  const towns = destinations();
  // Compared with null and not merely tested for truth, because 0 is a valid latitude or
  // longitude. Without a known place there is no way home to offer.
  const { lat, lng } = G.town.getState();
  const isVisit = !!G.state.visitingTown;
  return [
    front(beacon, "Step in with the left foot. The right one tends to arrive later."),
    portal(beacon),
    lat != null && lng != null && wayHome(isVisit ? "gold wide" : "wide"),
    section(
      `Allied & Party Astral Beacons (${towns.length})`,
      towns.length ? towns.map(destination) : nobody(),
    ),
  ];
}

/**
 * A friend whose town has no position is still listed, but with a button that does nothing. Being
 * offline doesn't prevent travel; it only changes the note and the look of the row.
 */
function destination(town: Destination) {
  const { name, level, tag, isOnline, pos } = town;
  return row({
    image: niche(picture("places/town")),
    name: called(town.townName),
    note: [typed(name), " (", `Lv ${level}`, " · ", tag, ") · ", isOnline ? "🟢 Online" : "⚪ Offline"],
    deed: pos ? button("🌀 Travel", () => travelTo(town)) : button("No Coords"),
    look: isOnline ? "here" : "",
  });
}

/**
 * Takes the place of an empty list and leads to the menu where friends are made.
 */
function nobody() {
  return card(
    h(
      "p",
      {},
      "No party members or allies yet. Invite friends in the Friends / Party menu to travel to their Origin Towns!",
    ),
    button("👥 Open Party & Friends", () => G.ui.open("friends", "p"), "wide"),
  );
}

/**
 * A Beacon that has no portalOpen yet counts as open, so the first tap on it stores false. The
 * flag is only written here.
 */
function portal({ id, portalOpen = true }: Building) {
  const turn = () => {
    // The building is looked up again at the tap, so the change lands in the current record. If it
    // no longer exists, the flag goes to an object that is thrown away, and the redraw follows as
    // usual.
    Object.assign(buildingOf(id) ?? {}, { portalOpen: !portalOpen });
    G.save();
    G.ui.rerender();
  };
  // The button carries the present state in the player's language: it reads "Open" while the
  // portal is open, and tapping it then closes the portal.
  const { open, closed } = inOwnWords(PORTAL);
  const status = portalOpen ? "Active (Open to Party & Allies)" : "Closed";
  return card(
    h("b", {}, portalOpen ? "🌀" : "🔒", " ", `Portal Status: ${status}`),
    h("p", { class: "note" }, "Allows you and your party members / allies to teleport between Origin Towns."),
    button(portalOpen ? open : closed, turn, portalOpen ? "green wide" : "wide"),
  );
}
