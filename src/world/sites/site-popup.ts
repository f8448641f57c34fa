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

/** "🔥 Fire" */
export function elementText(id?: string) {
  const element = own(G.ELEMENTS, id ?? "physical");
  return element ? `${element.icon} ${element.name}` : `✦ ${id}`;
}
