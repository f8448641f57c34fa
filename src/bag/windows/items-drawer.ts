/** The "Items" drawer of the map: drinks and boosters within reach of the thumb. */
import { fmt } from "../../basics/numbers";
import { $, h } from "../../basics/page-elements";
import { G } from "../../registry";
import { empty, picture, rubric, tabs } from "../../ui/parts";
import { isCurative } from "./inventory-entries";

/**
 * Opens a popup with two tabs, one to use consumables on the spot and one for the rule of
 * automatic dismantling. The last tab is remembered in `G.ui._itemsTab`, so `items()` without an
 * argument draws the same tab again. That call is the drawer's one way to refresh: healing, using
 * a thing and changing the rule all end in it while the drawer is to stay.
 */
declare module "../../registry" {
  interface Screens {
    items(tab?: DrawerTab): void;
  }
  interface Ui {
    /** The tab of the drawer that was shown last. */
    _itemsTab: DrawerTab;
  }
}

/**
 * Taken from the `TABS` list, so a new tab widens the type by itself. This needs the `as const`
 * there; without it each key would be a plain string.
 */
type DrawerTab = (typeof TABS)[number]["key"];

const TABS = [
  { key: "items", label: "Items" },
  { key: "dismantle", label: "Auto-dismantle" },
] as const;

export function install() {
  G.ui._itemsTab = "items";
  G.screens.items = items;
}

function items(tab: DrawerTab = G.ui._itemsTab) {
  G.ui._itemsTab = tab;
  G.ui.popup(
    (body) => {
      const content = tab === "dismantle" ? dismantling() : consumables();
      body.append(h("div", { class: "items-drawer" }, tabs(TABS, tab, items), content));
    },
    { dim: true, x: true },
  );
}

/** Each choice is kept by the rule itself; then the drawer shows it. */
function dismantling() {
  // Clicks inside the rule bubble up to this wrapper after the inner handlers have run, so the
  // redraw finds the choice already made. The arrow matters: passing `items` itself would hand it
  // the click event as its tab.
  const rule = h("div", { onclick: () => items() });
  G.renderAutoDismantle(rule);
  return rule;
}

function consumables() {
  // Spent things may remain in the record with a count of 0 and are left out here.
  const usable = Object.entries(G.state.consumables).filter(([id, count]) => count > 0 && isForTheRoad(id));
  // Splits the one list in two, so each usable thing lands under exactly one heading.
  const tiles = (curative: boolean) =>
    usable.filter(([id]) => isCurative(id) === curative).map(([id, count]) => tile(id, count));
  const boosters = tiles(false);
  return [
    rubric("Curatives"),
    h("div", { class: "tiles" }, autoHealTile(), tiles(true)),
    rubric("Boosters & Field Items"),
    boosters.length ? h("div", { class: "tiles" }, boosters) : empty("No boosters yet."),
  ];
}

/** Stones, anvils and lenses belong to the smith's work. */
function isForTheRoad(id: string) {
  // Must come before the next line, which would throw on an id that the table lacks.
  if (!Object.hasOwn(G.CONSUMABLES, id)) return false;
  const { whetstone, anvil, loupe } = G.CONSUMABLES[id];
  return !whetstone && !anvil && !loupe && G.canUseConsumableInWorld(id);
}

function autoHealTile() {
  const heal = () => {
    // Healing uses up potions, so the drawer is drawn again for the new counts.
    G.autoHeal();
    items();
  };
  const title = "Auto-heal: refills full HP & Mana using weakest to strongest potions";
  return h(
    "button",
    { class: "tile", title, onclick: heal },
    h("span", { class: "cell" }, picture("items/holy_cross", "items/potion_hp")),
    "Auto-heal",
  );
}

function tile(id: string, count: number) {
  const { name, desc, icon, filter } = G.CONSUMABLES[id];
  const use = () => {
    // Using may finish at once, answered with true, or later through `onDone`, which closes the
    // popup if the thing was used.
    const used = G.useConsumable(id, { onDone: (done) => done && G.ui.closePopup() });
    if (used === true && $("#popup.open .items-drawer")) items(); // it may have led elsewhere
  };
  return h(
    "button",
    { class: "tile", title: desc || name, onclick: use },
    h(
      "span",
      { class: "cell" },
      picture(G.consumableIconSrc(id), `items/${icon ?? "potion_hp"}`, filter),
      h("b", { class: "num" }, fmt(count)),
    ),
    name,
  );
}
