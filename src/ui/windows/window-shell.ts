/**
 * The window and the popup above it, in which every screen opens. Both draw from the save record each
 * time and own nothing, so closing never has to save.
 */

import { own } from "../../basics/own-rows";
import { $, $$, h } from "../../basics/page-elements";
import { G, provide, type Screens } from "../../registry";
import { button, buttonRow, type PopupOptions, wayOut } from "../parts";

declare module "../../registry" {
  interface Ui {
    /** The screen last opened by name, as long as its window is open. */
    current: string | null;
    /** Opens a screen by name; a name that nobody registered opens nothing. */
    open<Name extends keyof Screens>(screen: Name, ...args: ScreenArguments<Name>): void;
    closeModal(): void;
    /** Draws the open tab again, and the HUD. */
    rerender(): void;
    /** Shows a dialog, in place of the one that is open. `build` fills its body. */
    popup(build: (body: HTMLElement) => void, options?: PopupOptions): void;
    /** While a battle result waits, this brings the result back. */
    closePopup(): void;
    /** Back to the popup from which this one was opened `over` it, or out. */
    leavePopup(): void;
    /** The popup on screen, and under it those to which it leads back. */
    _popups: PopupEntry[];
    /** Asks before a deed. `onYes` runs first, then the popup closes. */
    confirm(text: string, onYes: () => void, yes?: string): void;
    /** Shows the result of the last battle again. */
    _battleResultRestore: (() => void) | null;
    /** Leaves the result of the last battle, and with it the battle's screen. */
    leaveFight(): void;
    /** Whether the player is busy with something that nothing may interrupt. */
    blocking(): boolean;
    showBattle(on: boolean): void;
    /** Stops the map from painting while an opaque view lies over it. */
    syncCover(): void;
  }
}

type ScreenArguments<Name extends keyof Screens> = Parameters<NonNullable<Screens[Name]>>;

interface PopupEntry {
  build: (body: HTMLElement) => void;
  options: PopupOptions;
  /** How far it was scrolled when another one was opened over it. */
  scrolled?: number;
}

export function install() {
  provide(G.ui, { current: null, _battleResultRestore: null, _popups: [] });
  provide(G.ui, { open, closeModal, rerender, popup, closePopup, leavePopup, confirm });
  provide(G.ui, { leaveFight, blocking, showBattle, syncCover });
}

function open(screen: keyof Screens, ...args: unknown[]) {
  G.ui.current = screen;
  const show: ((...args: never[]) => void) | undefined = own(G.screens, screen);
  show?.(...(args as never[]));
}

function closeModal() {
  layerOf("modal").classList.remove("open", "clean-modal");
  coverMap();
  holdFocus();
  G.ui.current = null;
  G.ui._battleResultRestore?.();
}

function rerender() {
  if (isOpen("modal")) G.ui._rerender?.();
  G.ui.updateHud();
}

/** For what the server has told. Another window shows nothing of it, and may hold words that are being typed. */
export function redrawWith(part: string) {
  if ($(`#modal.open ${part}`)) G.ui.rerender();
}

/** For news that nobody has asked for: drawn anew under a finger a window would lose the tap, and a field its text. */
export function redrawUntouched() {
  const fields = $$<HTMLInputElement>("#modal :is(input, textarea)");
  const isTouched =
    $("#modal :active") || fields.some((field) => field.matches(":focus") || isWritten(field));
  if (isTouched) G.ui.updateHud();
  else G.ui.rerender();
}

const isWritten = ({ value, defaultValue }: HTMLInputElement) => value !== defaultValue;

function popup(build: (body: HTMLElement) => void, options: PopupOptions = {}) {
  const { dim = false, x = false, firm = false, over = false } = options;
  const layer = layerOf("popup");
  const body = $("#popup-body")!;
  const panel = body.parentElement!;
  const under = over && isOpen("popup") ? G.ui._popups : [];
  if (under.length) under[0].scrolled ??= panel.scrollTop;
  const isNew = under.length > 0 || !isOpen("popup"); // an open one may only be drawn again, and stays where it was
  G.ui._popups = [{ build, options }, ...under];
  body.replaceChildren();
  build(body);
  layer.classList.add("open");
  if (isNew) panel.scrollTop = 0;
  layer.classList.toggle("dim", dim);
  layer.classList.toggle("firm", firm);
  closeButton(layer).hidden = !x;
  holdFocus();
}

function closeButton(layer: HTMLElement) {
  const known = $("#popup-x");
  if (known) return known;
  const close = () => G.ui.leavePopup();
  const button = h(
    "button",
    { id: "popup-x", class: "xbtn orb", "aria-label": "Close", onclick: close },
    "✕",
  );
  layer.append(button);
  return button;
}

function closePopup() {
  if (G.ui._battleResultRestore) return G.ui._battleResultRestore();
  layerOf("popup").classList.remove("open");
  holdFocus();
  if (layerOf("battle").classList.contains("active") && !G.battle.active) {
    G.ui.showBattle(false);
    G.ui.updateHud();
  }
  G.map.ensureFollow();
}

function leaveFight() {
  G.ui._battleResultRestore = null;
  G.ui.closePopup();
}

function leavePopup() {
  const [, before, ...others] = G.ui._popups;
  if (!before) return G.ui.closePopup();
  G.ui._popups = others;
  G.ui.popup(before.build, { ...before.options, over: true });
  $("#popup-body")!.parentElement!.scrollTop = before.scrolled ?? 0;
}

function confirm(text: string, onYes: () => void, yes = "Yes") {
  const accept = () => {
    onYes();
    G.ui.closePopup();
  };
  const question = h("p", { class: "question" }, text);
  const answers = buttonRow(wayOut("Cancel"), button(yes, accept, "gold"));
  G.ui.popup((body) => body.append(question, answers));
}

function blocking() {
  return !!(
    isOpen("modal") ||
    isOpen("popup") ||
    G.battle.active ||
    $("#battle.active") || // a moment after the last blow it shows what it brought
    G.dgx.run ||
    G.crawl.run ||
    isShown("dgx") ||
    isShown("crawl")
  );
}

function showBattle(on: boolean) {
  const battle = layerOf("battle");
  G.ui._battleResultRestore = null;
  if (!on) {
    battle.classList.remove("theme-carcosa");
    G.map.refreshSpawns(true);
  }
  battle.classList.toggle("active", on);
  G.ui.syncCover();
}

function syncCover() {
  coverMap();
  G.music.sync();
}

/** Under an opaque view or window the map sleeps: nothing is painted, and nothing moves on it. */
export function coverMap() {
  const slept = isMapCovered();
  const { classList } = layerOf("game");
  classList.toggle("dim", layerOf("battle").classList.contains("active") || FLOOR_LAYERS.some(isShown));
  classList.toggle("covered", isOpen("modal"));
  if (!slept || isMapCovered()) return;
  G.ui.updateHud();
  G.map.ensureFollow();
  G.map.refreshSpawns();
}

export function isMapCovered() {
  return !!$("#game:is(.dim, .covered)");
}

export function layerOf(id: "modal" | "popup" | "battle" | "game") {
  return $(`#${id}`)!;
}

export function isOpen(id: "modal" | "popup") {
  return !!$(`#${id}.open`);
}

/** The full-screen views of boards, catacombs and spires come and go with their floors. */
export const FLOOR_LAYERS = ["dgx", "crawl", "tower-screen"] as const;

export function isShown(view: (typeof FLOOR_LAYERS)[number]) {
  return $(`#${view}`)?.style.display === "block";
}

/** Keys and screen readers reach only the uppermost layer. */
export function holdFocus() {
  const popupOpen = isOpen("popup");
  const windowOpen = isOpen("modal");
  for (const screen of $$(".screen")) screen.toggleAttribute("inert", popupOpen || windowOpen);
  layerOf("modal").toggleAttribute("inert", popupOpen);
  const top = popupOpen ? layerOf("popup") : windowOpen ? $("#modal-body")! : null;
  if (!top?.contains(document.activeElement)) top?.focus({ preventScroll: true });
}
