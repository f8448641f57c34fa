/**
 * How each kind of site stands on the map. A new kind is a row here, a module that lets its sites stand
 * (`addSites`), and the screen `ent_<kind>` that a tap opens.
 */

import type { SiteType } from "../bestiary/map-entity";

type SiteLayer = "monsters" | "bosses" | "buildings" | "dungeons" | "items" | "settlements";

interface SiteKind {
  /** The width of its marker, in px. */
  size?: number;
  /** With whom it is shown and hidden; without a layer it always shows. */
  layer?: SiteLayer;
  /** What several of them are called; by its bare name without it. */
  many?: string;
  /** The room that it needs, in metres around it. */
  room?: number;
  /** Who is placed first, lower first. */
  turn?: number;
  /** From how far it opens, in metres; as far as the hero sees without it. */
  reach?: number;
  /** Its picture stands high above its foot. */
  tall?: true;
}

export const SITE_KINDS: Record<SiteType, SiteKind> = {
  monster: { layer: "monsters", many: "Monsters", room: 13 },
  raid: { layer: "bosses", many: "Raids", size: 96, room: 26, turn: 4 },
  building: { layer: "buildings", size: 104, room: 10, turn: 1, tall: true },
  town: { layer: "buildings", many: "Towns", size: 116, room: 42, turn: 2, tall: true },
  dungeon: { layer: "dungeons", many: "Dungeons", size: 92, room: 26, turn: 5, tall: true },
  tower: { layer: "dungeons", many: "Spires", room: 26, turn: 2.5, tall: true },
  hell_chasm: { layer: "dungeons", size: 92, room: 26, turn: 3, tall: true },
  shrine: { layer: "items", many: "Shrines", size: 62, room: 22, turn: 6 },
  cache: { layer: "items", many: "Caches", size: 28, turn: 8 },
  node: { layer: "items", size: 26, turn: 8 },
  inn: { layer: "buildings" },
  bazaar: { layer: "buildings" },
  arcanist: { layer: "buildings" },
  monument: { layer: "dungeons" },
  settlement: { layer: "settlements" },
  hunting_site: {},
  echo: { size: 54, reach: 250 },
  haunted_house: {},
};
