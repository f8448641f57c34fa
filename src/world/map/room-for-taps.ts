/**
 * What the hero has walked to can be seen and tapped: a site in reach that would stand behind him, under one of
 * the buttons, a larger site or half beside the screen, steps aside, and so does a building in the place of another.
 */

import { $, $$ } from "../../basics/page-elements";
import type { MapEntity } from "../../bestiary/map-entity";
import { G } from "../../registry";
import { isMapCovered } from "../../ui/windows/window-shell";
import { type Point, sizeOf } from "./perspective";

declare module "../../registry" {
  interface MapView {
    /** Soon, and once for many calls. */
    makeRoom(): void;
  }
}

const PAUSE_MS = 250;
/** In px, from the middle of a site to whatever else can be tapped. */
const ROOM = 24;
/** The level of a foe hangs below him, and is read too. */
const LEVEL = 16;
const STEP = 8;
const FARTHEST = 240;
const DIRECTIONS: Point[] = [
  [1, 0],
  [-1, 0],
  [0, 1],
  [0, -1],
  [1, 1],
  [-1, 1],
  [1, -1],
  [-1, -1],
];
const TOOLS =
  "#hud, #top-right > *, #resume-col > *, .map-buff-chip, #area-name, #left-col button, #btn-layers, #btn-center.show, #gps-chip, #bottom-nav";

type ScreenSize = ReturnType<typeof sizeOf>;
type Box = Pick<DOMRect, "left" | "right" | "top" | "bottom">;

export function install() {
  let pending = false;
  G.map.makeRoom = () => {
    if (pending) return;
    pending = true;
    setTimeout(() => {
      pending = false;
      if (!isMapCovered()) moveAside();
    }, PAUSE_MS);
  };
}

function moveAside() {
  const { map, markers, playerMarker } = G.map;
  const hero = map && G.geo.pos && map.project(G.geo.pos);
  if (!hero || !playerMarker) return;
  const screen = sizeOf($("#map")!);
  const scale = Number(playerMarker.element.style.getPropertyValue("--zoom-scale") || 1);
  const tall = 78 * scale;
  const taken: Box[] = [
    { left: hero[0] - 20, right: hero[0] + 20, top: hero[1] - tall, bottom: hero[1] },
    ...toolBoxes(),
    ...edges(screen),
  ];
  /** Whether a larger site stands before the middle of another. */
  const isHidden = (behind: MapEntity, { offsetWidth }: HTMLElement, middle: Point) =>
    [...markers.values()].some(({ ent, el }) => {
      if (ent.pos[0] >= behind.pos[0] || el.offsetWidth <= offsetWidth) return false;
      const [x, foot] = map.project(ent.pos) ?? [Number.NaN, 0];
      const [east, south] = [middle[0] - x, middle[1] - foot + el.offsetHeight / 2];
      return Math.max(Math.abs(east), Math.abs(south)) < el.offsetWidth / 2;
    });
  const covered: { el: HTMLElement; middle: Point }[] = [];
  const houses: Point[] = [];
  const full: Box[] = [];
  const staying: Box[] = [];
  for (const { ent, el } of markers.values()) {
    const foot = map.project(ent.pos);
    const middle: Point | null = foot && [foot[0], foot[1] - el.offsetHeight / 2];
    const isFar = el.classList.contains("far");
    // What the falcon has found beyond the screen waits at its edge.
    const counts = middle && (isFar ? el.classList.contains("scouted") : isSeen(el, middle, screen));
    const isHouse = ent.type === "building" && middle;
    const inside =
      isHouse && houses.find(([x, y]) => Math.hypot(x - middle[0], y - middle[1]) < ROOM * scale);
    if (inside) full.push(around(inside, el.offsetWidth / 4));
    else if (isHouse) houses.push(middle);
    if (counts && (inside || !isFree(middle, taken) || isHidden(ent, el, middle)))
      covered.push({ el, middle });
    else {
      el.style.translate = "";
      if (counts) staying.push(around(middle, reachOf(el)));
    }
  }
  taken.push(...full);
  for (const { el, middle } of covered) {
    // Into a crowd only where there is no other way.
    const [x, y] = wayAside(el, middle, [...taken, ...staying]) ?? wayAside(el, middle, taken) ?? [0, 0];
    el.style.translate = `${x}px ${y}px`;
    taken.push(around([middle[0] + x, middle[1] + y], reachOf(el))); // no house behind another
  }
}

function toolBoxes(): Box[] {
  const map = $("#map")!;
  const outer = map.getBoundingClientRect();
  const scale = outer.width / map.clientWidth || 1; // larger text enlarges the tools, not the map
  return $$(TOOLS).map((tool) => {
    const { left, right, top, bottom } = tool.getBoundingClientRect();
    const [x, y] = [outer.left, outer.top];
    return {
      left: (left - x) / scale,
      right: (right - x) / scale,
      top: (top - y) / scale - LEVEL,
      bottom: (bottom - y) / scale,
    };
  });
}

/** What lies beyond the screen is taken too. */
function edges({ width, height }: ScreenSize): Box[] {
  const all = { left: -Infinity, right: Infinity, top: -Infinity, bottom: Infinity };
  return [
    { ...all, right: 0 },
    { ...all, left: width },
    { ...all, bottom: 0 },
    { ...all, top: height },
  ];
}

/** Whether any part of a site is on the screen, when its middle lies there. */
function isSeen({ offsetWidth, offsetHeight }: HTMLElement, [x, y]: Point, { width, height }: ScreenSize) {
  const beside = Math.abs(x - width / 2) - offsetWidth / 2;
  const above = Math.abs(y - height / 2) - offsetHeight / 2;
  return beside < width / 2 && above < height / 2;
}

function isFree([x, y]: Point, taken: Box[]) {
  return !taken.some(
    ({ left, right, top, bottom }) =>
      x > left - ROOM && x < right + ROOM && y > top - ROOM && y < bottom + ROOM,
  );
}

/**
 * The nearest free place. Yet a site stays about where it is seen until another place is clearly nearer: it shall not
 * leap to and fro while the hero walks.
 */
function wayAside(el: HTMLElement, middle: Point, taken: Box[]): Point | undefined {
  const seen = el.style.translate.split(" ").map((px) => Number.parseFloat(px) || 0);
  const nearest = freePlace([0, 0], middle, taken);
  const beside = freePlace([seen[0], seen[1] ?? 0], middle, taken);
  return nearest && beside && Math.hypot(...beside) < Math.hypot(...nearest) + ROOM ? beside : nearest;
}

function freePlace([east, south]: Point, [x, y]: Point, taken: Box[]): Point | undefined {
  for (let way = 0; way <= FARTHEST; way += STEP) {
    for (const [dx, dy] of DIRECTIONS) {
      const aside: Point = [east + dx * way, south + dy * way];
      if (isFree([x + aside[0], y + aside[1]], taken)) return aside;
    }
  }
}

/** Whoever keeps his distance from it stands beside the picture of a large site, too. */
function reachOf({ offsetWidth }: HTMLElement) {
  return Math.max(offsetWidth / 4, offsetWidth / 2 - ROOM + STEP);
}

function around([x, y]: Point, reach: number): Box {
  return { left: x - reach, right: x + reach, top: y - reach, bottom: y + reach };
}
