/** How a site looks on the map: its picture, its light, and the badge of its level. */

import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import type { MapEntity, SiteType } from "../map-entity";

declare module "../../registry" {
  interface MapView {
    entElement(site: MapEntity): HTMLElement;
  }
}

export function install() {
  G.map.entElement = entElement;
}

/** In px. */
const SIZES: Partial<Record<SiteType, number>> = {
  raid: 96,
  hell_chasm: 92,
  cache: 28,
  node: 26,
  town: 116,
  dungeon: 92,
  shrine: 62,
};
const MONSTER_SIZES: Record<string, number> = { boss: 60, risen: 42, berserk: 40 };
const MAJOR_BUILDINGS = /keep|town_hall|grand_market|demonforge/;
const MAJOR_SPRITES = /halls|bld_town_hall|bld_grand_market/;

function entElement(site: MapEntity): HTMLElement {
  const { type, rank, sprite } = site;
  const tall =
    type === "tower" ? "tall" : type === "building" && sprite?.startsWith("spire_") && "tall-spire";
  return h(
    "div",
    {
      class: ["ent-icon", `ent-${type}`, rank && `rk-${rank}`, tall].filter(Boolean).join(" "),
      style: tall ? {} : { "--w": `${sizeOf(site)}px` },
    },
    content(site),
  );
}

function sizeOf({ type, rank, btype = "", sprite = "" }: MapEntity) {
  if (type === "monster") return own(MONSTER_SIZES, rank) ?? 36;
  if (type === "building") return MAJOR_BUILDINGS.test(btype) || MAJOR_SPRITES.test(sprite) ? 118 : 104;
  return SIZES[type] ?? 88;
}

function content(site: MapEntity) {
  const { type, mid, towerId, glow, filter, level, rank, element } = site;
  switch (type) {
    case "monster":
      return [
        foePicture(site, "imp"),
        h(
          "b",
          { class: `lvl ${rank ?? ""}` },
          level,
          element && element !== "physical" && light("elem-dot", own(G.ELEMENTS, element)?.color),
        ),
      ];
    case "raid":
      return [light("raid-aura"), foePicture(site, "golem"), h("b", { class: "lvl raid" }, level)];
    case "hell_chasm":
      return [
        light("chasm-vortex-ring", G.hellChasmDef(mid)?.glow ?? "rgba(255, 60, 0, 0.85)"),
        picture(`places/chasm_${mid}`, filter),
      ];
    case "tower":
      return [
        light("tower-aura", own(G.TOWERS, towerId)?.glow ?? "#ffd700"),
        light("tower-base-shadow"),
        picture(`places/${towerId}`, filter, "places/light_cathedral", "tower-tall"),
      ];
    case "cache":
    case "node":
      return [light("glow", glow ?? "#fff"), picture(site.sprite!, filter)];
    case "building":
      return picture(placePath(site.sprite ?? "town"), filter, "places/town");
    default:
      return placePicture(site);
  }
}

function light(style: string, color?: string) {
  return h("i", { class: style, style: color ? { "--c": color } : {} });
}

function placePicture({ type, dtype, sprite, filter }: MapEntity) {
  const kind = type === "dungeon" ? G.DUNGEON_TYPES.find(({ id }) => id === dtype) : undefined;
  const icon = kind?.icon?.replace(/^assets\/|\.png$/g, "");
  return picture(icon ?? placePath(sprite ?? type), icon ? undefined : (kind?.filter ?? filter));
}

function placePath(sprite: string) {
  return sprite.includes("/") ? sprite : `places/${sprite}`;
}

function foePicture(site: MapEntity, spare: string) {
  const sprite = G.monsterDef(site.mid)?.sprite;
  return picture(`monsters/${sprite}`, G.variantFilter(site), `monsters/${spare}`);
}

/** A picture that fails is tried once more, then another one stands in for it: there is never a hole. */
function picture(path: string, filter = "", spare = "places/dungeon", style = "") {
  const source = `assets/${path}.png`;
  const tint = filter && filter !== "none" ? { "--tint": filter } : {};
  const image = h("img", {
    src: source,
    "data-source": source, // to come back to, when the network was gone for all of them
    alt: "",
    class: style,
    style: tint,
    draggable: "false",
  });
  const next = [`${source}?r=1`, `assets/${spare}.png`];
  image.addEventListener("error", () => {
    const other = next.shift();
    if (other) setTimeout(() => image.setAttribute("src", other), 250);
  });
  return image;
}
