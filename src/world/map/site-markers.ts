/** The sites on the map: who appears, who goes, who is within reach, and what a tap does. */
import { clamp } from "../../basics/numbers";
import { distM, type Position } from "../../basics/places";
import { SECOND } from "../../basics/time";
import type { MapEntity } from "../../bestiary/map-entity";
import { G, provide } from "../../registry";
import { SITE_KINDS } from "../site-kinds";
import { isArranging } from "./map-gestures";
import type { Standing } from "./map-ground";

declare module "../../registry" {
  interface Screens {
    [siteOfTheMap: `ent_${string}`]: (ent: MapEntity) => void;
  }
  interface Ui {
    /** Opens the screen of a site of the map. */
    openEntity(ent: MapEntity): void;
  }
  interface MapView {
    /** By the id of the site. A site whose entry is taken away is built anew at the next refresh. */
    markers: Map<string, Marker>;
    /** The cell and the time slot of the last refresh. */
    lastCellKey: string;
    lastSlot: string;
    /**
     * Looks what stands around the hero, when something may have changed, or `atOnce`; and then for the raids of
     * all players, unless it is they who ask.
     */
    refreshSpawns(atOnce?: boolean, fromRaids?: boolean): void;
    /** Lets a site vanish. */
    removeEnt(id: string): void;
    onEntClick(site: MapEntity): void;
    /** Draws the ring, and dims what lies beyond reach. */
    updateRangeStyles(): void;
  }
}

export interface Marker {
  marker: Standing;
  /** The latest record of the site. */
  ent: MapEntity;
  el: HTMLElement;
}

const ENOUGH_MONSTERS = 15;
const REFILL_MS = 12 * SECOND;
const VANISH_MS = 400;
/** Buildings open from a little outside the town. */
const TOWN_RIM_M = 40;

export function install() {
  provide(G.map, { markers: new Map(), lastCellKey: "", lastSlot: "" });
  G.ui.openEntity = openEntity;
  provide(G.map, { refreshSpawns: refresher(), removeEnt, onEntClick, updateRangeStyles });
}

function refresher() {
  let lastRefill = Number.NEGATIVE_INFINITY;
  return (atOnce = false) => {
    const { pos } = G.geo;
    if (!pos || !G.map.map) return;
    const cell = G.world.cellOf(pos).join(":");
    const slot = G.world.slotKey();
    let due = atOnce;
    const now = performance.now(); // the phone's clock may be set back
    if (!due && now - lastRefill >= REFILL_MS && G.map.layers().monsters && needsMonsters(pos)) {
      lastRefill = now;
      due = true;
    }
    if (due || cell !== G.map.lastCellKey || slot !== G.map.lastSlot) {
      Object.assign(G.map, { lastCellKey: cell, lastSlot: slot });
      G.world.discover(pos);
      placeMarkers(G.world.entitiesAround(pos), pos);
      G.map.applyLayers();
    }
    G.map.updateRangeStyles();
  };
}

function needsMonsters(pos: Position) {
  const reach = G.viewRange();
  const near = [...G.map.markers.values()].filter(
    ({ ent }) =>
      ent.type === "monster" &&
      ent.rank !== "boss" &&
      !G.world.isUsed(ent.id) &&
      distM(pos, ent.pos) <= reach,
  );
  return near.length < ENOUGH_MONSTERS;
}

/** A marker that still looks right only moves. The monsters of a place follow the hero's level. */
function placeMarkers(sites: MapEntity[], hero: Position) {
  const { markers } = G.map;
  const met = new Set<string>();
  for (const site of sites) {
    if (!G.map.layerVisible(site)) continue;
    met.add(site.id);
    const depth = depthOf(site, hero);
    const known = markers.get(site.id);
    if (known && looksLike(known.ent, site)) {
      known.ent = site;
      known.marker.moveTo(site.pos, depth);
    } else {
      known?.marker.remove();
      markers.set(site.id, newMarker(site, depth));
    }
  }
  for (const [id, { marker }] of markers) {
    if (met.has(id)) continue;
    marker.remove();
    markers.delete(id);
  }
}

/** Whoever stands further south is in front. */
function depthOf(site: MapEntity, hero: Position) {
  const south = (hero[0] - site.pos[0]) * 18_000;
  return clamp(Math.round(110 + south), 10, 220);
}

function looksLike(before: MapEntity, now: MapEntity) {
  const look = ({ mid, level, rank, variant, sprite, filter, luminescent }: MapEntity) =>
    [mid, level, rank, variant, sprite, filter, luminescent].join();
  return look(before) === look(now);
}

function newMarker(site: MapEntity, depth: number): Marker {
  const el = G.map.entElement(site);
  G.map.bindSafeTap(el, () => {
    if (!isArranging()) G.map.onEntClick(G.map.markers.get(site.id)?.ent ?? site);
  });
  return { marker: G.map.map!.stand(el, site.pos, depth), ent: site, el };
}

function removeEnt(id: string) {
  const known = G.map.markers.get(id);
  if (!known) return;
  G.map.markers.delete(id);
  known.el.classList.add("vanish");
  setTimeout(() => known.marker.remove(), VANISH_MS);
}

function onEntClick(site: MapEntity) {
  const beyond = wayTo(site) - reachOf(site);
  if (beyond <= 0) return G.ui.openEntity(site);
  const isFoe = site.type === "raid" || site.rank === "boss";
  const text = isFoe
    ? `${G.monsterName(site)} (Lv ${site.level}) — ${Math.round(beyond)} m away. Walk closer to fight.`
    : `Too far away - walk ${Math.round(beyond)} m closer`;
  G.toast(text, "warn");
}

/** A building may have been moved since its marker was built. */
function wayTo({ bid, pos }: MapEntity) {
  const building = bid && G.state.buildings.find(({ id }) => id === bid);
  return distM(G.geo.pos!, building ? building.pos : pos);
}

function reachOf({ type }: MapEntity, reach = G.viewRange()) {
  if (type === "building") return Math.max(reach, G.ORIGIN_RADIUS_M + TOWN_RIM_M);
  return SITE_KINDS[type]?.reach ?? reach;
}

function updateRangeStyles() {
  const { pos } = G.geo;
  if (!pos) return;
  const reach = G.viewRange();
  G.map.moveRange();
  for (const { ent, el } of G.map.markers.values()) {
    el.classList.toggle("far", wayTo(ent) > reachOf(ent, reach));
  }
  G.map.makeRoom();
}

function openEntity(ent: MapEntity) {
  const screen = `ent_${ent.type}` as const;
  if (Object.hasOwn(G.screens, screen)) G.screens[screen](ent);
}
