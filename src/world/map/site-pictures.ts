/** How a site looks on the map: its picture, its light, and the badge of its level. */

import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import type { MapEntity } from "../../bestiary/map-entity";
import { G } from "../../registry";
import { picture } from "../../ui/parts";
import { SITE_KINDS } from "../site-kinds";

declare module "../../registry" {
  interface MapView {
    entElement(site: MapEntity): HTMLElement;
  }
}

export function install() {
  G.map.entElement = entElement;
}

/** In px. */
const MONSTER_SIZES: Record<string, number> = { boss: 60, risen: 42, berserk: 40 };
const DUNGEON = "places/dungeon";
/**
 * Neither pattern is anchored, so a match anywhere in the name is enough: a building type `b_keep`
 * counts as major because it contains `keep`. A match in either the type or the sprite suffices.
 */
const MAJOR_BUILDINGS = /keep|town_hall|grand_market|demonforge/;
const MAJOR_SPRITES = /halls|bld_town_hall|bld_grand_market/;

/**
 * Builds the element once and never updates it. placeMarkers in site-markers.ts asks for a new one
 * only when looksLike sees a difference, so a field that can change and alters the picture has to
 * be compared there too.
 */
function entElement(site: MapEntity): HTMLElement {
  const { type, rank, sprite, luminescent } = site;
  const tall =
    type === "tower" ? "tall" : type === "building" && sprite?.startsWith("spire_") && "tall-spire";
  // Entries may be undefined, false or an empty string; `filter(Boolean)` drops them before the
  // class names are joined. Tall sites get no `--w`, so sizeOf is not asked about them.
  const look = [rank && `rk-${rank}`, luminescent && "starlit", tall];
  return h(
    "div",
    {
      class: ["ent-icon", `ent-${type}`, ...look].filter(Boolean).join(" "),
      style: tall ? {} : { "--w": `${sizeOf(site)}px` },
    },
    content(site),
  );
}

/**
 * The first match wins: a monster without a listed rank is 36 px wide, a major building 118
 * whatever SITE_KINDS says, and a kind without a size there falls back to 88.
 */
function sizeOf({ type, rank, btype = "", sprite = "" }: MapEntity) {
  if (type === "monster") return own(MONSTER_SIZES, rank) ?? 36;
  if (type === "building" && (MAJOR_BUILDINGS.test(btype) || MAJOR_SPRITES.test(sprite))) return 118;
  return SITE_KINDS[type]?.size ?? 88;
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
        picture(`places/chasm_${mid}`, DUNGEON, filter),
      ];
    case "tower":
      return [
        light("tower-aura", own(G.TOWERS, towerId)?.glow ?? "#ffd700"),
        light("tower-base-shadow"),
        picture(`places/${towerId}`, "places/light_cathedral", filter),
      ];
    case "cache":
    case "node":
      return [light("glow", glow ?? "#fff"), picture(site.sprite ?? DUNGEON, DUNGEON, filter)];
    case "echo":
      return [light("echo-aura"), placePicture(site)];
    case "building":
      return picture(placePath(site.sprite ?? "town"), "places/town", filter);
    default:
      return placePicture(site);
  }
}

function light(style: string, color?: string) {
  return h("i", { class: style, style: color ? { "--c": color } : {} });
}

/**
 * A dungeon kind with its own icon is shown without a filter. Otherwise the filter of the kind
 * goes before that of the site, and the path comes from the sprite or, without one, from the type:
 * a bare `dungeon` becomes `places/dungeon`.
 */
export function placePicture({ type, dtype, sprite, filter }: MapEntity) {
  const kind = type === "dungeon" ? G.DUNGEON_TYPES.find(({ id }) => id === dtype) : undefined;
  const icon = kind?.icon;
  return picture(icon ?? placePath(sprite ?? type), DUNGEON, icon ? undefined : (kind?.filter ?? filter));
}

function placePath(sprite: string) {
  return sprite.includes("/") ? sprite : `places/${sprite}`;
}

/**
 * Passes two spares along with the foe's own file: the same file under a different URL, then a
 * general picture, `monsters/imp` for monsters and `monsters/golem` for raids.
 */
function foePicture(site: MapEntity, spare: string) {
  const path = `assets/monsters/${G.monsterDef(site.mid)?.sprite}.png`;
  return picture(path, [`${path}?r=1`, `monsters/${spare}`], G.variantFilter(site));
}
