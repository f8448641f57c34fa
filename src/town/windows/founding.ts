/** Before there is a town: the window that founds it where the player stands. */

import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import { button, picture, scene } from "../../ui/parts";
import { here } from "../../world/position-engine";
import { keepOfTown, townChanged, townName } from "../town-record";

declare module "../../registry" {
  interface Town {
    /** Founds the town at the hero's position. */
    establishOriginTownNow(): void;
  }
}

export function install() {
  G.town.establishOriginTownNow = establishOriginTownNow;
}

/**
 * openDirectory calls this in place of its own window as long as the town has no Keep.
 */
export function openFounding() {
  G.ui.modal("Origin Town", [{ key: "found", label: "Origin Town", render }], null, {
    sub: "Area Development",
  });
}

/**
 * The area named here is that of the hero's position at drawing. The button reads the position
 * again, so a hero who walks on founds the town where he stands at the press.
 */
function render(body: HTMLElement) {
  body.append(
    h(
      "div",
      { class: "founding" },
      scene(picture("places/halls")),
      h("h3", {}, "ORIGIN TOWN"),
      h("p", { class: "gold-sum" }, "📍 Current Area: ", h("b", {}, G.areaName(here()))),
      h(
        "p",
        {},
        "You can establish an Origin Town at your most frequented location, such as your home, workplace, or school.",
      ),
      h(
        "p",
        {},
        "Inside your Origin Town, you can construct buildings, raise Guild Halls, store followers in your Keep, and enjoy a +10% home territory bonus.",
      ),
      h(
        "p",
        {},
        "You can relocate your entire Origin Town and all its buildings to a new location at any time via Area details -> Make Origin Town.",
      ),
      button("ESTABLISH ORIGIN TOWN HERE", () => G.town.establishOriginTownNow(), "gold big wide"),
      h("p", { class: "dim" }, "Make sure you are at the location you would like to make your Origin Town."),
    ),
  );
}

/**
 * Sets the town's place, then its name, then its Keep, and only afterwards reports the change, so
 * that townChanged meets a complete town.
 */
function establishOriginTownNow() {
  const town = G.town.getState();
  const pos = here();
  Object.assign(town, { lat: pos[0], lng: pos[1] });
  // A name the player has chosen stays; only a missing one or the default "Origin Town" gives way
  // to the name of the area.
  if (!town.name || town.name === "Origin Town") town.name = G.areaName(pos);
  // An existing Keep is left alone, so a second call moves the town's centre without adding
  // another house.
  if (!keepOfTown()) {
    // What the hero has raised before he had ground for it moves in.
    const { level = 1, stage = "keep" } = G.state._townKeep ?? {};
    // Without an earlier Keep on record it starts at level 1 in the stage "keep".
    const keep = { id: `b:${G.uid()}`, type: "b_keep", level, stage, born: Date.now(), last: 0 };
    // The position is copied, so that a later change to the Keep's coordinates doesn't reach the
    // array that here returned.
    G.state.buildings.push({ ...keep, pos: [...pos] });
  }
  townChanged();
  G.toast(h("span", {}, "🏰 Origin Town established in", " ", townName(), "!"), "good");
  G.ui.closeModal(); // no step back leads to the founding
  // Must come after the Keep is in the list, or openDirectory would lead straight back to the
  // founding.
  G.town.openDirectory("buildings");
}
