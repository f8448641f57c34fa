/** Windows that were opened from one another: the close button steps back through them, each on its tab. */
import { $ } from "../../basics/page-elements";
import { G, layer, provide } from "../../registry";
import type { WindowOptions, WindowTab } from "./window-layout";
import { isOpen } from "./window-shell";

declare module "../../registry" {
  interface Ui {
    /**
     * One step back: out of what lies on top, be it a celebration, a popup, an item's page or a window, to the
     * one before. Whatever fills the screen by itself adds its own step with a layer.
     */
    back(): void;
    /** The windows below the one on screen, oldest first. */
    _stack: WindowEntry[];
    _lastModal: WindowEntry | null;
    /** A remembered window is being opened again. */
    _noPush: boolean;
    /** A tap on a navigation row is being handled: its window replaces the one on screen. */
    _tabNav: boolean;
    /** The time of the last step back. */
    _backAt: number;
  }
}

interface WindowEntry {
  title: string;
  tabs: WindowTab[];
  active?: string | null;
  options?: WindowOptions;
  /** The screen name under which it was opened. */
  current: string | null;
}

const MOST_WINDOWS = 25;
/** The close button answers to the end of a touch and to the click after it: one tap is one step. */
const ONE_TAP_MS = 300;

export function install() {
  provide(G.ui, { _stack: [], _lastModal: null, _noPush: false, _tabNav: false, _backAt: 0, back });

  layer(G.ui, "modal", (earlier) => (title, tabs, active, options) => {
    if (!isOpen("modal")) G.ui._stack = [];
    else if (!G.ui._noPush && !G.ui._tabNav) remember(title);
    G.ui._lastModal = { title, tabs, active, options, current: G.ui.current };
    earlier(title, tabs, active, options);
  });
  layer(G.ui, "closeModal", (earlier) => () => {
    G.ui._stack = [];
    G.ui._lastModal = null;
    earlier();
  });
  document.addEventListener("click", noticeTap, { capture: true, signal: G.signal });
}

/** Puts the window on screen on the stack. One that draws itself anew has the same title, and never stacks. */
function remember(nextTitle: string) {
  const below = G.ui._lastModal;
  if (!below || below.title === nextTitle) return;
  G.ui._stack.push({ ...below, active: G.ui._activeTab ?? below.active });
  if (G.ui._stack.length > MOST_WINDOWS) G.ui._stack.shift();
}

function back() {
  const now = Date.now();
  if (Math.abs(now - G.ui._backAt) < ONE_TAP_MS) return; // the phone's clock may have been set back
  G.ui._backAt = now;
  if (isCelebrating()) return $(".velmo-full-overlay .btn")!.click();
  if (isOpen("popup")) return pressWayOut();
  if (G.groundPlan) return G.cancelPlacing();

  if (G.ui.current === "inventory" && G.ui._inv2.page) {
    G.ui._inv2.page = null;
    return G.ui.rerender();
  }
  const entry = G.ui._stack.pop();
  if (!entry) return G.ui.closeModal();
  G.ui.current = entry.current;
  G.ui._noPush = true;
  try {
    G.ui.modal(entry.title, entry.tabs, entry.active, entry.options);
  } finally {
    G.ui._noPush = false;
  }
}

/** A celebration lies over everything, and goes by its own button. */
export function isCelebrating() {
  return !!$(".velmo-full-overlay");
}

/** The player looks at the map, and at nothing else: a question may come by itself. */
export function isQuiet() {
  const isOnMap = $("#game.active") && !$("#battle.active");
  return !!isOnMap && !isCelebrating() && !G.groundPlan && !G.ui.blocking();
}

function pressWayOut() {
  const wayOut = $("#popup-x:not([hidden]), #popup [data-way-out]");
  if (wayOut) wayOut.click();
  else if (!$("#popup")!.matches(".firm")) G.ui.closePopup();
}

/** Sees every tap before its own handlers do. */
function noticeTap(event: MouseEvent) {
  const target = event.target as Element;
  if (target.closest("#modal-close")) {
    event.stopPropagation();
    event.preventDefault();
    G.ui.back();
  } else if (target.closest(".wn, #bottom-nav")) {
    G.ui._tabNav = true;
    setTimeout(() => {
      G.ui._tabNav = false;
    });
  }
}
