/** What the popups of all sites share. */

import { own } from "../../basics/own-rows";
import { type Child, h } from "../../basics/page-elements";
import type { MapEntity } from "../../bestiary/map-entity";
import { G } from "../../registry";
import { dialog, niche, type PopupOptions } from "../../ui/parts";
import { placePicture } from "../map/site-pictures";

export function sitePopup(options: PopupOptions, ...children: Child[]) {
  dialog("site-popup", () => children, options);
}

/** The place itself: its picture, its name, and the first word that one hears there. */
export function front(site: MapEntity, name: Child, says: string, light = "") {
  return [niche(placePicture(site), { light }), h("h2", {}, name), h("p", {}, says)];
}

/** "🔥 Fire" */
export function elementText(id?: string) {
  const element = own(G.ELEMENTS, id ?? "physical");
  return element ? `${element.icon} ${element.name}` : `✦ ${id}`;
}
