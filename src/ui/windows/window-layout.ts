/** The drawing of the window: a header with the purse, the navigation row or a title, tabs, and a body. */

import { fmt } from "../../basics/numbers";
import type { Child } from "../../basics/page-elements";
import { $, $$, h } from "../../basics/page-elements";
import { G, type Screens } from "../../registry";
import { called, heroPicture, niche, picture, typed } from "../parts";
import { coverMap, holdFocus, isOpen, layerOf } from "./window-shell";

declare module "../../registry" {
  interface Ui {
    /** Opens the window, or builds the open one anew. An empty `active` means the first tab. */
    modal(title: string, tabs: WindowTab[], active?: string | null, options?: WindowOptions): void;
    /** Shows another tab of the open window. */
    modalTab(key: string): void;
    /** The tab on show. */
    _activeTab?: string;
    /** Draws the open window again: the same tab, at the same place. */
    _rerender?(): void;
  }
}

export interface WindowTab {
  key: string;
  /** By a function, when it may change while the window is open. */
  label: string | (() => Child);
  /** Fills the empty body, each time the tab is shown. */
  render(body: HTMLElement): void;
}

export interface WindowOptions {
  /** Neither header nor tabs. */
  clean?: boolean;
  /** Shows the navigation row in place of the title, with this entry marked. */
  nav?: string;
  /** A small line above the title; by a function, when it may change. */
  sub?: Child | (() => Child);
  /** The title is a player's name, which is not translated. */
  isName?: boolean;
  /** A name that somebody has typed; it stands behind the title. */
  named?: string;
  /** The name of the town in which it stands; it comes before the title. */
  town?: string;
}

const NAV: { key: string; label: string; screen: keyof Screens; image?: string }[] = [
  { key: "status", label: "Status", screen: "character" },
  { key: "inventory", label: "Inventory", screen: "inventory", image: "ui/items" },
  { key: "events", label: "Trials", screen: "events", image: "places/bld_monumental_guild" },
  { key: "arena", label: "Arena", screen: "arena", image: "ui/arena" },
  { key: "dungeon", label: "Dungeon", screen: "dungeon_quick", image: "places/dungeon" },
];

export function install() {
  G.ui.modal = modal;
}

function modal(title: string, tabs: WindowTab[], active?: string | null, options: WindowOptions = {}) {
  G.cancelPlacing();
  if (G.ui._battleResultRestore)
    layerOf("popup").classList.remove("open"); // it comes back after the window
  else if (isOpen("popup")) G.ui.closePopup();

  const layer = layerOf("modal");
  layer.classList.add("win");
  layer.classList.toggle("clean-modal", !!options.clean);
  const heading = $("#modal-title")!;
  heading.toggleAttribute("data-noi18n", !!options.isName);
  heading.replaceChildren(...titleOf(title, options));

  const show = (key: string) => showTab(tabs.find((tab) => tab.key === key) ?? tabs[0]);
  const drawHead = () => {
    $("#win-head")!.replaceWith(header(title, options));
    drawLabels(tabs);
  };
  drawTabs(options.clean ? [] : tabs, show);
  G.ui.modalTab = show;
  G.ui._rerender = () => {
    const body = $("#modal-body")!;
    const { scrollTop } = body;
    drawHead();
    show(G.ui._activeTab!);
    body.scrollTop = scrollTop;
  };
  layer.classList.add("open"); // first: what is hidden can't be scrolled to its top
  coverMap();
  drawHead();
  show(active || tabs[0].key);
  holdFocus();
}

function drawTabs(tabs: WindowTab[], show: (key: string) => void) {
  const row = $("#modal-tabs")!;
  row.hidden = tabs.length < 2;
  row.replaceChildren(
    ...(row.hidden ? [] : tabs).map(({ key, label }) =>
      h("button", { "data-tab": key, onclick: () => show(key) }, typeof label === "string" && label),
    ),
  );
}

/** Those that may have changed. */
function drawLabels(tabs: WindowTab[]) {
  for (const [place, button] of $$("#modal-tabs button").entries()) {
    const { label } = tabs[place];
    if (typeof label === "function") button.replaceChildren(h("span", {}, label()));
  }
}

function showTab({ key, render }: WindowTab) {
  const row = $("#modal-tabs")!;
  for (const button of $$("button", row)) {
    const here = button.dataset.tab === key;
    button.classList.toggle("on", here);
    if (here) row.scrollLeft = button.offsetLeft - (row.clientWidth - button.offsetWidth) / 2;
  }
  const body = $("#modal-body")!;
  body.replaceChildren();
  body.scrollTop = 0;
  G.ui._activeTab = key;
  render(body);
}

function titleOf(title: string, { named, town }: WindowOptions) {
  return [...(town ? [called(town), " "] : []), title, ...(named ? [" · ", typed(named)] : [])];
}

function header(title: string, options: WindowOptions) {
  const { clean, nav, sub, isName } = options;
  if (clean) return h("header", { id: "win-head", class: "win-head clean-head", hidden: true });
  return h(
    "header",
    { id: "win-head", class: nav ? "win-head with-nav" : "win-head" },
    purse(),
    nav
      ? h(
          "nav",
          { class: "win-nav" },
          NAV.map((entry) => navButton(entry, entry.key === nav)),
        )
      : [
          sub && h("p", { class: "win-sub" }, typeof sub === "function" ? sub() : sub),
          h("h2", { class: "win-title", "data-noi18n": isName }, titleOf(title, options)),
        ],
  );
}

function purse() {
  const { gold, orns } = G.state.player;
  const { ichor } = G.cosm.st();
  return h(
    "div",
    { class: "purse" },
    h("span", { class: "gold-sum" }, `● ${fmt(gold)}`),
    h("span", { class: "gnosis-sum" }, `◆ ${fmt(orns)}`),
    h("button", { class: "star-sum", onclick: () => G.ui.open("appearance") }, `✦ ${fmt(ichor)}`),
    h(
      "button",
      { class: "inbox", title: "Inbox & Daily Rewards", onclick: () => G.ui.open("inbox") },
      h("i", {}, "✉"),
      h("span", {}, "Inbox"),
    ),
  );
}

function navButton({ label, screen, image }: (typeof NAV)[number], here: boolean) {
  return h(
    "button",
    {
      class: here ? "wn on" : "wn",
      "aria-current": here && "page",
      onclick: () => here || G.ui.open(screen),
    },
    niche(image ? picture(image) : heroPicture()),
    h("span", {}, label),
  );
}
