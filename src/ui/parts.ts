/**
 * What every screen is made of. `npm run dev` shows all parts in their states at /src/parts.html; their
 * looks stand in `controls.css` and `parts.css`.
 */
import { clamp } from "../basics/numbers";
import { type Child, h, whileOpen } from "../basics/page-elements";
import { countdown, SECOND, tomorrow } from "../basics/time";
import { G } from "../registry";

type Act = (() => unknown) | false | null;

// ---------- Pictures ----------

/**
 * A picture by its name below assets/, or by its whole path. Where it can't be had, the first of `spares`
 * that can be stands in for it (`lost-pictures.ts`): there is never a hole.
 */
export function picture(name: string, spares: string | string[] = [], tint?: string) {
  return h("img", {
    src: pathOf(name),
    "data-spares": [spares].flat().map(pathOf).join(" ") || null,
    alt: "",
    draggable: "false",
    style: tint && tint !== "none" ? { "--tint": tint } : {},
  });
}

/** Somebody by the name of his look. */
export function lookPicture(sprite = "warrior", tint?: string) {
  return picture(`heroes/${sprite}`, "heroes/warrior", tint);
}

/** The hero as he looks now. */
export function heroPicture() {
  const { sprite, filter } = G.heroLook();
  return lookPicture(sprite, filter);
}

function pathOf(name: string) {
  return /^(assets\/|data:)/.test(name) ? name : `assets/${name}.png`;
}

/** People, beasts and places stand in a lit arch. `light` is the colour behind them. */
export function niche(image: Child, { light = "", look = "" } = {}) {
  return h("span", { class: `niche ${look}`.trim(), style: light ? { "--light": light } : {} }, image);
}

/** Things lie in a scooped square, lit in the colour of their quality. */
export function cell(image: Child, quality?: string) {
  return h("span", { class: "cell", style: quality ? { "--q": quality } : {} }, image);
}

/** What was won or given: a short light breaks out behind it. */
export function glory(image: Child, light = "") {
  return h("span", { class: "glory", style: light ? { "--light": light } : {} }, image);
}

/** What was earned for good: a disc of its metal, with a sign. `share` is how much of its edge is gilded already. */
export function medal(sign: string, metal: string, share = 1) {
  return h("span", { class: "medal", style: { "--metal": metal, "--share": share } }, h("i", {}, sign));
}

/** The place where the hero is, on its wide ground: it opens a window. The style sheet gives `--ground`. */
export function scene(...things: Child[]) {
  return h("div", { class: "scene" }, things);
}

/** One of two who face each other in a scene, over his words; `them` is the other. */
export function fighter(image: HTMLElement, name: Child, note: Child, look = "") {
  return h("figure", { class: `fighter ${look}`.trim() }, image, h("figcaption", {}, h("b", {}, name), note));
}

// ---------- What can be pressed ----------

/** Without an act it is out of use. One button of a view is `gold` or `red`: the way forward. */
export function button(label: Child, act?: Act, look = "") {
  return h("button", { class: `btn ${look}`.trim(), disabled: !act, onclick: act || null }, label);
}

/** Acts once it was held for a moment: a stray tap starts nothing weighty. */
export function holdButton(label: Child, act: () => void, look = "", holdMs?: number) {
  return G.bindHoldConfirm(h("button", { class: `btn ${look}`.trim() }, label), act, holdMs);
}

/** Leaves the popup, one step; the phone's back key and Escape press it too. */
export function wayOut(label = "Close", look = "", leave: Act = () => G.ui.leavePopup()) {
  const way = button(label, leave, look);
  way.dataset.wayOut = "";
  return way;
}

/** Opens in a page of its own; the game goes on. */
export function pageButton(label: string, address: string) {
  return h("a", { class: "btn wide", href: address, target: "_blank", rel: "noopener" }, label);
}

export function buttonRow(...buttons: Child[]) {
  return h("div", { class: "btn-row" }, buttons);
}

interface Choice<Key> {
  key: Key;
  label: Child;
  /** Stands over the label. */
  image?: Child;
}

/** Several views of one thing; with pictures, a strip of kinds that may run out of the window. */
export function tabs<Key>(choices: readonly Choice<Key>[], chosen: Key, choose: (key: Key) => void) {
  return h(
    "div",
    { class: choices[0]?.image ? "strip" : "tabs" },
    choices.map(({ key, label, image }) => {
      const here = key === chosen;
      const state = { class: here && "on", "aria-current": here && "true" };
      return h("button", { ...state, onclick: () => choose(key) }, image, label);
    }),
  );
}

/** One of several values, by the phone's own list. */
export function selection<Key extends string>(
  label: string,
  values: Record<Key, string>,
  chosen: NoInfer<Key>,
  choose: (key: Key) => void,
) {
  const list = h(
    "select",
    { class: "btn", "aria-label": label, onchange: () => choose(list.value as Key) },
    Object.entries<string>(values).map(([key, text]) =>
      h("option", { value: key, selected: key === chosen }, text),
    ),
  );
  return list;
}

export function searchField(sought: string, search: (text: string) => void, placeholder = "Search...") {
  const field = h("input", {
    class: "search",
    type: "search",
    placeholder,
    value: sought,
    oninput: () => search(field.value),
  });
  return field;
}

/** A box to tick, with its words. */
export function tick(label: Child, on: boolean, turn: (on: boolean) => void) {
  const box = h("input", {
    class: "tick-box",
    type: "checkbox",
    checked: on,
    onchange: () => turn(box.checked),
  });
  return h("label", { class: "tick" }, box, label);
}

/** Several things are chosen by ticking them, anywhere on their rows; `draw` puts the box into one. */
export function tickable(id: string, chosen: Set<string>, changed: () => void, draw: (box: Child) => Child) {
  const turn = () => {
    if (!chosen.delete(id)) chosen.add(id);
    changed();
  };
  const box = h("input", { class: "tick-box", type: "checkbox", checked: chosen.has(id), onchange: turn });
  return h("label", {}, draw(box));
}

// ---------- What can be read ----------

/** Who looks around first may close a popup: a way out, and a darker ground. */
export interface PopupOptions {
  /** A darker ground behind it. */
  dim?: boolean;
  /** A round close button under it. */
  x?: boolean;
  /** A closer look, or a question: whoever leaves it comes back to the popup before. */
  over?: boolean;
  /** It must be answered: no step back leaves it. */
  firm?: boolean;
}

export const WITH_WAY_OUT: PopupOptions = { x: true, dim: true };

/** A popup with a block of its own, by whose name `look` its style sheet knows it. Around it the ground goes dark. */
export function dialog(look: string, draw: () => Child, options: PopupOptions = { dim: true }) {
  G.ui.popup((body) => body.append(h("div", { class: look }, draw())), options);
}

/** A name or a message as a player has typed it: it is not translated. */
export function typed(text: string) {
  return h("span", { "data-noi18n": true }, text);
}

/** Words that stay on one line. A space in front ties them to the word before. */
export function whole(...words: Child[]) {
  const isTied = typeof words[0] === "string" && words[0].startsWith(" ");
  return h("span", { class: isTied ? "whole tied" : "whole" }, words);
}

/** The dot between two texts: it begins no line. */
export const dot = () => [whole(" ·"), " "];

/** A date needs no phrase: the device writes it. */
export const dateText = (at: number) => typed(new Date(at).toLocaleDateString());

/** How the game calls something until its player types a name of his own. */
const COINED = /('s (Haven|Town)| \((Proxy|PvE)\))$/;

/** A name that may be a player's own, or one that the game has made: that one is translated. */
export function called(name: string) {
  return COINED.test(name) ? h("span", {}, name) : typed(name);
}

/** A quiet box. */
export function card(...content: Child[]) {
  return h("section", { class: "card" }, content);
}

/** A heading between two ruled lines. */
export function rubric(...title: Child[]) {
  return h("h3", { class: "rubric" }, title);
}

/** What belongs together, under its heading. */
export function section(title: Child, ...content: Child[]) {
  return h("section", {}, rubric(title), content);
}

/** An empty place says why, in one line. */
export function empty(text: string) {
  return h("p", { class: "empty" }, text);
}

interface Row {
  image?: Child;
  name: Child;
  /** The second line, or more of them. */
  note?: Child;
  /** One button; a `wide` one stands under the words. */
  deed?: Child;
  /** The colour of the name. */
  quality?: string;
  /** The whole row can be tapped. */
  onTap?: Act;
  /** `here` is the chosen one, or who is online: light stands behind him. */
  look?: string;
}

/** A line of a list: a picture, a name, a note, and one deed. */
export function row({ image, name, note, deed, quality, onTap, look = "" }: Row) {
  return h(
    onTap ? "button" : "div",
    { class: `row ${look}`.trim(), style: quality ? { "--q": quality } : {}, onclick: onTap || null },
    image,
    h("div", { class: "what" }, h("b", { class: "name" }, name), note && h("div", { class: "note" }, note)),
    deed,
  );
}

interface Exhibit {
  image: Child;
  name: Child;
  /** Lies on the picture. */
  badge?: Child;
  note?: Child;
  deeds?: Child;
  look?: string;
  /** A tap beside the deeds. */
  onTap?: () => void;
}

/** Places and beasts to choose from, two in a row, each under its picture. */
export function gallery(things: readonly Exhibit[]) {
  return h(
    "div",
    { class: "gallery" },
    things.map(({ image, name, badge, note, deeds, look = "", onTap }) =>
      h(
        "article",
        { class: look, onclick: onTap && ((event: Event) => !within(event, ".btn") && onTap()) },
        image,
        badge && h("em", { class: "badge" }, badge),
        h("b", {}, name),
        h("div", { class: "note" }, note),
        deeds && buttonRow(deeds),
      ),
    ),
  );
}

const within = ({ target }: Event, place: string) => (target as Element).closest(place);

interface Way {
  label: string;
  icon: string;
  /** Its centre, in percent of the hub. */
  at: [left: number, top: number];
  go: () => void;
}

/** Somebody in the middle, and around him the ways to all that he is. */
export function hub(heart: Child, ways: readonly Way[]) {
  return h(
    "div",
    { class: "hub" },
    h("div", { class: "heart" }, heart),
    ways.map(({ label, icon, at: [left, top], go }) =>
      h(
        "button",
        { class: "way", style: { left: `${left}%`, top: `${top}%` }, onclick: go },
        h("span", { class: "orb" }, picture(icon)),
        h("span", {}, label),
      ),
    ),
  );
}

/** A building on its ground; one that does not stand yet is a white drawing on blue paper. */
export function plot(image: Child, stands: boolean) {
  return h("span", { class: stands ? "plot" : "plot drawn" }, image);
}

/** Names and their values, one pair a line. */
export function facts(pairs: readonly (readonly [name: string, value: Child])[]) {
  return h(
    "dl",
    { class: "facts" },
    pairs.map(([name, value]) => h("div", {}, h("dt", {}, name), h("dd", {}, value))),
  );
}

/** `share` of 1 is full; `look` is mp, exp, ward or iron. */
export function bar(share: number, label?: Child, look = "") {
  const full = `${clamp(share * 100, 0, 100)}%`;
  return h(
    "span",
    { class: `bar ${look}`.trim() },
    h("i", { style: { "--full": full } }),
    label && h("b", {}, label),
  );
}

/** The level of a building, as the battlements of its wall. */
export function battlements(level: number, highest: number) {
  const merlons = Array.from({ length: highest }, (_, i) => h("i", { class: i < level && "lit" }));
  return h("span", { class: "merlons", role: "img", "aria-label": `${level}/${highest}` }, merlons);
}

/** The time until a moment, told anew each second while its window is open. Once it is over, the window is drawn anew. */
export function timeUntil(moment: number, tell: (left: number) => string = (left) => countdown(left)) {
  const text = h("time");
  const draw = () => {
    const left = Math.max(0, moment - Date.now());
    text.textContent = tell(left);
    return left;
  };
  draw();
  const stop = whileOpen(text, SECOND, () => {
    if (draw()) return;
    stop();
    G.ui.rerender();
  });
  return text;
}

/** What is true today: once the day is over, its window is drawn anew. */
export function forToday(text: string) {
  return timeUntil(tomorrow(), () => text);
}

/** What the house is called and how high it is, what it is for, and what the hero has for it. */
export function sign(name: Child, level: string, ...lines: Child[]) {
  return h(
    "header",
    { class: "sign" },
    h("h3", {}, name),
    " ",
    h("span", { class: "badge" }, level),
    lines.map((line) => h("p", { class: "note" }, line)),
  );
}

/** What the keeper of the house says. */
export function wordOf(keeper: string) {
  return h("p", { class: "keeper" }, keeper);
}
