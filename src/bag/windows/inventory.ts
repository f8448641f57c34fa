/** The bag: kinds of things on the left, the things of one kind on the right, and deeds for many at once. */
import { fmt } from "../../basics/numbers";
import { $, type Child, h } from "../../basics/page-elements";
import { G } from "../../registry";
import { longList } from "../../ui/long-list";
import { button, empty, picture, searchField } from "../../ui/parts";
import { holds } from "../../ui/search";
import { dropGear, isFree, lockGear, moveGear } from "./gear-deeds";
import { countText, entryPicture, marks, tierBadge, wornMark } from "./gear-parts";
import {
  type Category,
  categories,
  category,
  type InventoryEntry,
  isOfGear,
  SORTS,
  sorted,
} from "./inventory-entries";
import { itemPage } from "./item-page";

/**
 * Draws the bag window out of one shared record, `G.ui._inv2`, which the page of a single thing
 * reads and writes too. Opening resets the passing parts of that record and gives `render` to the
 * modal, which yields to `itemPage` while a page is named. Most clicks go through `look`, which
 * changes the record and redraws everything, while typing in the search field redraws just the
 * list. Deeds for many take what is both chosen and on the current list, act on it, and then save,
 * empty the choice and redraw in `finish`.
 */
declare module "../../registry" {
  interface Screens {
    inventory(): void;
  }
  interface Ui {
    _inv2: InventoryViewState;
  }
}

/** Lives as long as the page and is never saved. */
interface InventoryViewState {
  cat: string;
  q: string;
  sort: string;
  view: "list" | "grid";
  /** Several things can be chosen at once: these. */
  more: boolean;
  /**
   * Holds entry keys rather than entries, since the entries are gathered anew for every drawing.
   * Ticking a row changes this set in place; starting over puts a new set here.
   */
  sel: Set<string>;
  /** The thing whose page is open. */
  page: string | null;
  /** The orders to choose from are shown. */
  menu: boolean;
  /** How far the two columns are scrolled. */
  kindsTop: number;
  thingsTop: number;
}

const EMPTY: Record<string, string> = {
  new: "Nothing new.",
  storage: "Storage is empty. Send items here from their page.",
  junk: "Nothing marked as junk.",
};

export function install() {
  G.ui._inv2 = {
    cat: "new",
    q: "",
    sort: "recent",
    view: "list",
    more: false,
    sel: new Set(),
    page: null,
    menu: false,
    kindsTop: 0,
    thingsTop: 0,
  };
  G.screens.inventory = inventory;
}

function inventory() {
  // Kind, search words, order, view and the scroll of the kinds column outlast closing the window.
  // The open page, the choice, the menu and the scroll of the things start fresh.
  Object.assign(G.ui._inv2, { page: null, more: false, menu: false, sel: new Set(), thingsTop: 0 });
  G.ui.modal("Inventory", [{ key: "inv", label: "Inventory", render }], null, { nav: "inventory" });
  G.showGuideHint("item_bag", "Item Bag", [
    "This is your Item Bag. Every weapon, armor piece, curative potion, material, adornment, and rune you find is stored here.",
    "Use the category icons on the left to filter your bag, tap VIEW to inspect full item descriptions and stats, or tap MORE to select and mark items as Junk.",
  ]);
}

function render(body: HTMLElement) {
  const view = G.ui._inv2;
  // `itemPage` answers false when the named thing can no longer be found. The name is then cleared
  // and the list is drawn in its place, so the player is not left with an empty window.
  if (view.page && itemPage(body)) return;
  view.page = null;
  const things = h("div", {
    class: `things ${view.view} ${isOfGear(category(view.cat)) ? "gear" : ""}`,
    // Scrolling is noted without a redraw, so that the next redraw, which builds new columns, can
    // put the player back where he was.
    onscroll: () => (view.thingsTop = things.scrollTop),
  });
  const kinds = h("nav", { class: "kinds", onscroll: () => (view.kindsTop = kinds.scrollTop) });
  kinds.append(...categories().map(kindButton));
  body.append(h("div", { class: "inventory" }, toolbar(things), kinds, things, view.more && bulkBar()));
  // Set after the append, because an element without layout does not keep a scroll position.
  kinds.scrollTop = view.kindsTop;
  drawThings(things);
}

/** Changes the view; unless told otherwise, the list starts at its top again. */
function look(change: Partial<InventoryViewState>) {
  // `change` is spread last, so a `thingsTop` in it beats the 0. `look({ sort })` starts at the
  // top, while `look({ menu: true, thingsTop: 340 })` stays at 340.
  Object.assign(G.ui._inv2, { thingsTop: 0, ...change });
  G.ui.rerender();
}

function toolbar(things: HTMLElement) {
  const view = G.ui._inv2;
  const { thingsTop } = view;
  // Redraws the list alone. A full redraw would build a new search field and take the focus from
  // the one being typed in.
  const search = (q: string) => {
    Object.assign(view, { q, thingsTop: 0 });
    drawThings(things);
  };
  // Inside `tool` the name `look` is a class name and hides the function `look`. The `act`
  // closures are written outside it, so they still reach the function.
  const tool = (sign: string, on: boolean, act: () => void, look = "") =>
    button(sign, act, `small ${look} ${on ? "on" : ""}`);
  return h(
    "div",
    { class: "toolbar" },
    searchField(view.q, search),
    tool(`${SORTS[view.sort] ?? "Recent"} ▾`, view.menu, () => look({ menu: !view.menu, thingsTop })),
    tool("MORE", view.more, chooseMany),
    h("i", { class: "gap" }),
    tool("▦", view.view === "grid", () => look({ view: "grid" }), "view"),
    tool("☰", view.view === "list", () => look({ view: "list" }), "view"),
    view.menu && h("div", { class: "menu" }, Object.keys(SORTS).map(sortButton)),
  );
}

function sortButton(sort: string) {
  const here = G.ui._inv2.sort === sort;
  return h("button", { class: here && "on", onclick: () => look({ sort, menu: false }) }, SORTS[sort]);
}

function chooseMany() {
  const { cat, more, thingsTop } = G.ui._inv2;
  // Choosing many needs a kind made of gear, as rows offer a tick box just for entries with `it`.
  // CANCEL in the bulk bar calls this same function, and since the bar shows while `more` is true,
  // the toggle then switches it off. The choice is emptied both ways.
  if (!isOfGear(category(cat))) return G.toast("Multi-select works on equipment.", "bad");
  look({ more: !more, sel: new Set(), thingsTop });
}

function kindButton(kind: Category) {
  const { cat, more } = G.ui._inv2;
  const counted = kind.id === "new" || kind.id === "junk";
  // For kinds without a count this stays false, and a count of 0 is hidden further down as well.
  // The `!` relies on "new" and "junk" both having a `holds` test; give it to a further kind
  // before counting that one here.
  const count = counted && G.state.inventory.filter(kind.holds!).length;
  const here = kind.id === cat;
  return h(
    "button",
    {
      class: here && "on",
      "aria-current": here && "true",
      // Going to another kind drops the choice, so no deed can reach things ticked under the
      // former kind. `more` survives a move to another kind of gear and ends on a move to anything
      // else.
      onclick: () => look({ cat: kind.id, sel: new Set(), more: more && isOfGear(kind) }),
    },
    picture(kind.icon),
    kind.label,
    !!count && h("b", { class: "count" }, count),
  );
}

/** The things on the list now: of the chosen kind, in order, and found by the search. */
function currentList() {
  const { cat, sort, q } = G.ui._inv2;
  const entries = sorted(category(cat).entries(), sort);
  // A search of nothing but spaces counts as no search and shows the whole kind.
  return q.trim() ? entries.filter(({ name }) => holds([name], q)) : entries;
}

function drawThings(things: HTMLElement) {
  const { cat, view, thingsTop } = G.ui._inv2;
  const entries = currentList();
  // The grid draws tiles, which have no tick box and open the page when tapped; the list draws
  // rows, which have both a tick box and a VIEW button.
  if (entries.length) longList(things, entries, view === "grid" ? tile : row, { top: thingsTop, even: true });
  else things.replaceChildren(empty(EMPTY[cat] ?? "Empty."));
}

function tile(entry: InventoryEntry) {
  const { key, name, color, count, it } = entry;
  return h(
    "button",
    { class: "cell", "aria-label": name, style: color && { "--q": color }, onclick: () => openPage(key) },
    entryPicture(entry),
    it && tierBadge(it.tier),
    count > 1 && h("b", { class: "num" }, fmt(count)),
    it && wornMark(it),
  );
}

function row(entry: InventoryEntry) {
  const { more, sel } = G.ui._inv2;
  const { key, color, it, sub } = entry;
  const node = h(
    "div",
    { class: "row", style: color && { "--q": color } },
    more &&
      it &&
      h(
        "label",
        { class: "tick" },
        h("input", { class: "tick-box", type: "checkbox", checked: sel.has(key), onchange: pick }),
      ),
    h("span", { class: "cell" }, entryPicture(entry)),
    h(
      "div",
      {},
      h("p", { class: "name" }, titleOf(entry)),
      it ? G.itemBadges(it) : sub && h("p", { class: "dim" }, sub),
    ),
    button("VIEW", () => openPage(key), "small"),
  );
  // A row drawn again must show the choice made earlier, so the class is set here from the set and
  // not just in `pick`.
  node.classList.toggle("picked", sel.has(key));
  return node;

  function pick() {
    // `delete` answers true when the key was there, so one line does both ways: a chosen key is
    // taken out, and one that was missing is put in.
    if (!sel.delete(key)) sel.add(key);
    node.classList.toggle("picked", sel.has(key));
    // The count is written straight into the bulk bar, sparing a redraw of the list. The `!` holds
    // because tick box and bar both hang on `more`.
    $(".bulk .selected")!.textContent = selectedText();
  }
}

function titleOf(entry: InventoryEntry): Child[] {
  return [entry.name, countText(entry), entry.it && marks(entry.it)];
}

function openPage(page: string) {
  // Passes on the present scroll, since `look` would otherwise reset it to 0 and Back would lead
  // to the top of the list.
  look({ page, menu: false, thingsTop: G.ui._inv2.thingsTop });
}

// ---------- Deeds for many ----------

function selectedText() {
  return `Selected: ${G.ui._inv2.sel.size}`;
}

function bulkBar() {
  // `moveGear` serves both directions; just the label and the message depend on whether the
  // storage is open.
  const inStorage = G.ui._inv2.cat === "storage";
  const deed = (label: string, act: () => void, look = "") => button(label, act, `small ${look}`);
  return h(
    "div",
    { class: "bulk" },
    h(
      "p",
      {},
      h("b", { class: "selected" }, selectedText()),
      deed("INVERT", () => select(true)),
    ),
    deed("JUNK", () => forPicked(markJunk, "Marked as junk")),
    deed("LOCK", () => forPicked((entries) => lockGear(entries, true), "Locked")),
    deed("UNLOCK", () => forPicked((entries) => lockGear(entries, false), "Unlocked")),
    inStorage
      ? deed("TAKE OUT", () => forPicked(moveGear, "Taken from storage"))
      : deed("STORAGE", () => forPicked(moveGear, "Sent to storage")),
    deed("DROP", askDrop, "danger"),
    deed("SELECT ALL", () => select(false)),
    deed("CANCEL", chooseMany, "wide"),
  );
}

/** Chooses everything on the list that is free, or turns the choice round. */
function select(invert: boolean) {
  const { sel, thingsTop } = G.ui._inv2;
  for (const { key } of currentList().filter(isFree)) {
    // With `a` chosen out of the free things `a`, `b` and `c`, INVERT removes `a` and adds the
    // others, leaving `b` and `c`; SELECT ALL leaves all three. Things that `isFree` turns down
    // keep the state they had.
    if (!(invert && sel.delete(key))) sel.add(key);
  }
  look({ thingsTop });
}

function picked() {
  // A chosen thing that the search now hides is passed over: with three ticked and two filtered
  // out, a deed touches one. Entries without `it` are left out, which lets the deeds rely on it.
  return currentList().filter(({ key, it }) => it && G.ui._inv2.sel.has(key));
}

function forPicked(act: (entries: InventoryEntry[]) => void, told: string) {
  const entries = picked();
  if (!entries.length) return G.toast("Nothing selected.", "bad");
  act(entries);
  finish(told);
}

/**
 * Called after the deed, so that the save and the redraw both include it. The message comes last,
 * over the new list.
 */
function finish(told: string) {
  G.save();
  look({ sel: new Set(), thingsTop: G.ui._inv2.thingsTop });
  G.toast(told, "good");
}

function askDrop() {
  if (!picked().length) return G.toast("Nothing selected.", "bad");
  const count = picked().filter(isFree).length;
  const drop = () => {
    // Gathered again once the player agrees, so the deed and the number in its message follow the
    // state of that moment and not the one when the question was asked.
    const entries = picked().filter(isFree);
    dropGear(entries);
    finish(`Dropped ${entries.length}`);
  };
  G.ui.confirm(`Drop ${count} items? They are gone for good.`, drop, "Drop");
}

function markJunk(entries: InventoryEntry[]) {
  // The `!` holds because `picked` lets through just entries with `it`.
  for (const { it } of entries.filter(isFree)) it!.junk = true;
}
