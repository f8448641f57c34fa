/** What is celebrated over the whole screen until the player goes on, and what was given for a moment. */

import { $, type Child, h } from "../../basics/page-elements";
import { G, provide } from "../../registry";
import { button, cell, glory, picture } from "../parts";

declare module "../../registry" {
  interface Ui {
    /** Shows for a moment what was given; it asks for nothing, and goes by itself. */
    showGift(image: HTMLElement, name: Child, light?: string): void;
    showFoundModal(
      title?: string | null,
      subtitle?: string | null,
      items?: FoundCard[],
      onDone?: () => void,
      prize?: Prize,
    ): void;
  }
}

export interface FoundCard {
  /** A picture, or a sign in its place. */
  ico?: string;
  glyph?: string;
  label: string;
  sub?: string;
  color?: string;
  filter?: string;
}

/** What floats in the light of a place, over everything else that was found there. */
interface Prize {
  image: HTMLElement;
  place: string;
}

const GIFT_MS = 1900;

export function install() {
  provide(G.ui, { showGift, showFoundModal });
}

export function celebrate(id: string, content: Child, onDone?: () => void, place?: string) {
  $(`#${id}`)?.remove();
  const done = () => {
    overlay.remove();
    onDone?.();
  };
  const way = button("CONTINUE", done, "gold big");
  const overlay = h(
    "div",
    {
      id,
      class: place ? "velmo-full-overlay at-a-place" : "velmo-full-overlay",
      role: "dialog",
      "aria-modal": "true",
      style: place ? { "--place": `url("/assets/battle/${place}.jpg")` } : {},
    },
    h("div", { class: "celebrated" }, content),
    way,
  );
  document.body.append(overlay);
  way.focus({ preventScroll: true });
}

/** It hides what lies under it, and so it leaves at once for a finger that goes on. */
function showGift(image: HTMLElement, name: Child, light?: string) {
  const gift = h("div", { class: "given" }, glory(image, light), h("h2", { class: "leaf" }, name));
  const leave = () => gift.remove();
  document.body.append(gift);
  setTimeout(leave, GIFT_MS);
  addEventListener("pointerdown", leave, { once: true, signal: G.signal });
}

function showFoundModal(
  title?: string | null,
  subtitle?: string | null,
  items: FoundCard[] = [],
  onDone?: () => void,
  prize?: Prize,
) {
  const content = [
    h("p", { class: "lead" }, title || "You have found..."),
    subtitle && h("h1", { class: "leaf" }, subtitle),
    prize && h("span", { class: "prize" }, prize.image),
    h("div", { class: "finds" }, items.map(findCard)),
  ];
  const goOn = () => {
    onDone?.();
    const levelUp = G._pendingLevelUp;
    G._pendingLevelUp = null;
    G.ui.showLevelUpModal(levelUp);
  };
  celebrate("velmo-found-overlay", content, goOn, prize?.place);
}

function findCard({ ico, glyph = "✦", label, sub, color = "#f3e6d0", filter }: FoundCard) {
  return h(
    "div",
    { class: "velmo-loot-row", style: { "--q": color } },
    cell(ico ? picture(ico, [], filter) : glyph),
    h("span", {}, h("b", { class: "name" }, label), sub && h("small", {}, sub)),
  );
}
