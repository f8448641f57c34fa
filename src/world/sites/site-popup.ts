/** What the popups of all sites share. */

import { own } from "../../basics/own-rows";
import { type Child, h } from "../../basics/page-elements";
import { G } from "../../registry";
import type { PopupOptions } from "../../ui/window-shell";

/** Who looks around first may close it: a way out, and a darker ground. */
export const WITH_WAY_OUT: PopupOptions = { x: true, dim: true };

export function sitePopup(options: PopupOptions, ...children: Child[]) {
  G.ui.popup((body) => body.append(h("div", { class: "site-popup" }, ...children)), options);
}

/** A picture below assets/ in a lit niche. */
export function niche(path: string, look: { filter?: string; light?: string; small?: boolean } = {}) {
  const { filter, light, small } = look;
  const tint = filter && filter !== "none" ? { "--tint": filter } : {};
  return h(
    "div",
    { class: small ? "niche small" : "niche", style: light ? { "--light": light } : {} },
    h("img", { src: path.startsWith("assets/") ? path : `assets/${path}.png`, alt: "", style: tint }),
  );
}

export function button(label: string, act: () => void, look = "") {
  return h("button", { class: `btn ${look}`.trim(), onclick: act }, label);
}

export function closeButton(label = "Close", look = "") {
  return button(label, () => G.ui.closePopup(), look);
}

export function bar(share: number, label?: string) {
  const full = `${G.clamp(share * 100, 0, 100)}%`;
  return h("span", { class: "bar" }, h("i", { style: { "--full": full } }), label && h("b", {}, label));
}

/** "🔥 Fire" */
export function elementText(id?: string) {
  const element = own(G.ELEMENTS, id ?? "physical");
  return element ? `${element.icon} ${element.name}` : `✦ ${id}`;
}
