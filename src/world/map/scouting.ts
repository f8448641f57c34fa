/** The Scout Falcon sees from above what is worth a way, and the map shows it. */
import { $ } from "../../basics/page-elements";
import { distM, type Position } from "../../basics/places";
import type { MapEntity } from "../../bestiary/map-entity";
import { G } from "../../registry";
import { sizeOf } from "./perspective";

declare module "../../registry" {
  interface MapView {
    /** Lights up the nearest site of each kind that is worth a way, rises until all are seen, and names them. */
    scout(): string[];
  }
}

const WORTH_A_WAY: Record<string, (site: MapEntity) => boolean> = {
  Labyrinth: ({ type }) => type === "dungeon",
  Spire: ({ type }) => type === "tower",
  "Boss/Raid": ({ type, rank }) => type === "raid" || rank === "boss",
  "Gnostic Bazaar": ({ type }) => type === "bazaar",
};
/** So far from the middle of the screen a place is seen well, as a share of its width and height. */
const WELL_SEEN = 0.33;
const RISE_MS = 1200;

export function install() {
  G.map.scout = scout;
}

function scout() {
  const { pos } = G.geo;
  if (!pos) return [];
  G.map.refreshSpawns(true); // the hero sees farther now
  const markers = [...G.map.markers.values()].sort((a, b) => distM(pos, a.ent.pos) - distM(pos, b.ent.pos));
  const found = Object.entries(WORTH_A_WAY).flatMap(([name, isOne]) => {
    const nearest = markers.find(({ ent }) => isOne(ent));
    return nearest ? { name, ...nearest } : [];
  });
  const lit = new Set(found.map(({ el }) => el));
  for (const { el } of markers) el.classList.toggle("scouted", lit.has(el));
  if (found.length) riseOver(found.map(({ ent }) => ent.pos));
  return found.map(({ name }) => name);
}

function riseOver(places: Position[]) {
  const { camera, project, easeTo } = G.map.map!;
  const { width, height } = sizeOf($("#map")!);
  const away = places.map((place) => {
    const [x, y] = project(place) ?? [width, height];
    return Math.max(Math.abs(x / width - 0.5), Math.abs(y / height - 0.5));
  });
  const rise = Math.max(0, Math.log2(Math.max(...away) / WELL_SEEN));
  easeTo({ zoom: camera.zoom - rise, bearing: 0, pitch: 0 }, RISE_MS);
}
