/** The page of the parts: every part in its states, in a game of its own. */

import { held, priceButton } from "./bag/prices";
import { h } from "./basics/page-elements";
import { MINUTE } from "./basics/time";
import { joinAll } from "./load-order";
import { G } from "./registry";
import {
  bar,
  battlements,
  button,
  buttonRow,
  card,
  cell,
  empty,
  facts,
  fighter,
  gallery,
  glory,
  holdButton,
  hub,
  medal,
  niche,
  picture,
  plot,
  row,
  scene,
  searchField,
  section,
  selection,
  tabs,
  tick,
  tickable,
  timeUntil,
} from "./ui/parts";

joinAll();
G.newState("Aurelian", "warrior");
/**
 * Lives outside draw, so the same set serves each drawing. It must be made before the first call
 * of draw, because choices reads it.
 */
const chosen = new Set(["glaive"]);
// Must be one of the keys that choices gives to its tabs.
draw("smith");

/**
 * Builds all sections anew and swaps them for the old ones, so what should outlast a redraw has to
 * be in the tab argument or in the set above; text typed into the search field is not. The page
 * must have an element with the id "composed", or this throws.
 */
function draw(tab: string) {
  const sections = [
    scenes(),
    duel(),
    ways(),
    treasures(),
    rows(),
    choices(tab),
    places(),
    numbers(),
    weighty(),
    idle(),
  ];
  document.querySelector("#composed")!.replaceChildren(...sections);
}

/**
 * The battlements take a level and its highest value, here 7 of 10, as the torment card does.
 */
function scenes() {
  return section("Where the hero is: scene, battlements", scene(picture("places/halls"), battlements(7, 10)));
}

/**
 * The last argument, "them", marks the one on the other side; the first fighter goes without it.
 */
function duel() {
  return section(
    "Two who face each other: fighter",
    scene(
      fighter(picture("heroes/k_paladin"), "Ysolde", "Lv 55"),
      fighter(picture("heroes/warrior_side"), "Aurelian", "Lv 60", "them"),
    ),
  );
}

/**
 * The ways need a go function, and here it does nothing, so a click leads nowhere.
 */
function ways() {
  return section(
    "Somebody, and the ways to all that he is: hub",
    hub(
      [cell(picture("heroes/k_paladin")), "Ysolde"],
      [
        { label: "Skills", icon: "items/staff", at: [20, 50], go() {} },
        { label: "Equipment", icon: "items/armor", at: [80, 50], go() {} },
      ],
    ),
  );
}

function treasures() {
  return section(
    "What was won, and what was earned for good: glory, medal",
    h("div", { class: "flow" }, glory(picture("aeon/chest")), medal("★", "#ffd36b", 0.6)),
  );
}

/**
 * Three rows show that the image may be a cell with a colour, a niche or a bare picture. Quality
 * and look are optional, and the price has the same shape of gold and mats that G takes elsewhere.
 */
function rows() {
  return section(
    "Rows: a picture, a name, a note, one deed",
    row({
      image: cell(picture("items/gear/sword_23"), "#c084fc"),
      name: "Ember Glaive",
      note: "Level 4/10 · Quality 158%",
      deed: priceButton("Upgrade", { gold: 1800, mats: { ore: 4 } }, () => {}),
      quality: "#c084fc",
    }),
    row({
      image: niche(picture("heroes/k_paladin")),
      name: "Ysolde",
      note: "Lv 55 · Paladin",
      deed: button("Invite", () => {}),
      look: "here",
    }),
    row({
      image: picture("aeon/flame"),
      name: "Keep Brazier",
      note: "Lights a 1-hour Monster Affinity beacon (once every 23 hours).",
      deed: button("🔥 Light Keep Brazier", () => {}, "wide"),
    }),
  );
}

/**
 * The tabs get draw itself and call it with the key of the tab picked. The tickable row redraws
 * with the current tab instead, so that a tick does not jump back to the first one.
 */
function choices(tab: string) {
  return section(
    "Kinds and values",
    tabs(
      [
        { key: "smith", label: "Weapons", image: picture("items/sword") },
        { key: "head", label: "Head", image: picture("items/helmet") },
        { key: "body", label: "Armor", image: picture("items/armor") },
        { key: "legs", label: "Legs", image: picture("items/legs") },
      ],
      tab,
      draw,
    ),
    h(
      "div",
      { class: "flow" },
      searchField("", () => {}),
      selection("Sort", { power: "Power", tier: "Tier" }, "power", () => {}),
      tick("Locked", true, () => {}),
    ),
    tickable(
      "glaive",
      chosen,
      () => draw(tab),
      (box) => row({ image: [box, cell(picture("items/gear/sword_23"))], name: "Ember Glaive" }),
    ),
  );
}

/**
 * Deeds may be a list of buttons or a single one, and a badge may be missing. The plot's second
 * argument is true for the place that can be entered and false for the one still to be built.
 */
function places() {
  return section(
    "Places to choose from: gallery, plot",
    gallery([
      {
        image: plot(picture("places/halls"), true),
        name: "The Keep",
        badge: "1/1",
        note: "Heart of your Origin Town.",
        deeds: [button("Enter", () => {}), button("Move", () => {})],
      },
      {
        image: plot(picture("places/bld_town_hall"), false),
        name: "Town Hall",
        note: "Seat of your settlement.",
        deeds: button("Build", () => {}),
      },
    ]),
  );
}

/**
 * 137 minutes are 2h 17m, so the running time starts out equal to the bar's label, which is fixed
 * text and does not count down. Amounts may come as numbers or as text already shortened.
 */
function numbers() {
  return section(
    "Numbers and times",
    h(
      "p",
      { class: "flow" },
      held("gold", "48.2k"),
      held("orns", 1930),
      held("ore", 64),
      held("crystal", 11),
    ),
    card(
      facts([
        ["ACQUIRED", "Today"],
        ["REMAINING", timeUntil(Date.now() + 137 * MINUTE)],
      ]),
    ),
    bar(0.62, "⏳ Remaining: 2h 17m", "iron"),
  );
}

function weighty() {
  return section(
    "Not by a stray tap: holdButton",
    holdButton("HOLD TO CHALLENGE", () => {}, "red"),
  );
}

/**
 * A button is out of use when its deed is left out and also when it is null, and both are shown.
 */
function idle() {
  return section(
    "Out of use, and empty",
    buttonRow(button("Level 10"), button("Locked", null, "danger")),
    empty("Nothing new."),
  );
}
