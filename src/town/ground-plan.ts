/** Buildings in the hand: the circle of the town, their ghosts within it, and the finger that moves them. */

import type { GeoJSONSource, LayerSpecification } from "maplibre-gl";
import { round } from "../basics/numbers";
import { $, type Child, h } from "../basics/page-elements";
import { distM, offsetM, type Position, radians } from "../basics/places";
import { G, provide } from "../registry";
import type { Building } from "../save/save-record";
import { button, buttonRow, row } from "../ui/parts";
import type { Standing } from "../world/map/map-ground";
import type { Point } from "../world/map/perspective";
import { housePicture, nameOf } from "./building-looks";

declare module "../registry" {
  interface Registry {
    /** The type of the building that is being placed or moved. */
    placing: string | null;
    /** The one that is being moved. */
    movingBuilding: Building | null;
    /** Whatever the player arranges on the map: that building, or all of them. */
    groundPlan?: GroundPlan;
    /** Puts everything back, and gives the map to the hero again. */
    cancelPlacement(): void;
    /** The same. */
    cancelPlacing(): void;
  }
}

/** It is neither saved nor kept over a reload. */
interface GroundPlan {
  /** Of the circle; on new ground it goes with the hero. */
  readonly centre: Position;
  /** Where the circle was drawn last, since the hero walks. */
  drawn?: string;
  ghosts: Ghost[];
  zoomBefore?: number;
  /** Tells in the bar how a ghost stands. */
  tell(ghost: Ghost): void;
}

interface Ghost {
  type: string;
  stage?: string;
  pos: Position;
  /** The building that is moved; without one it is new. */
  id?: string;
  standing?: Standing;
}

interface Words {
  title: Child;
  /** The price. */
  aside?: Child;
  hint?: string;
  done: string;
  confirm(): void;
}

/** In front of everything on the map. */
const DEPTH = 600;
const SEEN_SHARE = 0.46;
const GLOBE_M = 40_075_000;
const TILE_PX = 512;
const CIRCLE: LayerSpecification[] = [
  {
    id: "place-fill",
    source: "place",
    type: "fill",
    paint: { "fill-color": "#ffd36b", "fill-opacity": 0.1 },
  },
  {
    id: "place-line",
    source: "place",
    type: "line",
    paint: { "line-color": "#ffd36b", "line-width": 2, "line-dasharray": [3, 2] },
  },
];

export function install() {
  provide(G, { placing: null, movingBuilding: null, cancelPlacing, cancelPlacement: cancelPlacing });
  followFinger();
  followHero();
}

/** In whole metres. */
const fromCentre = ({ pos }: Ghost) => round(distM(G.groundPlan!.centre, pos));

export const isInside = (ghost: Ghost) => fromCentre(ghost) <= G.ORIGIN_RADIUS_M;

/** Closes every window and hands these buildings to the player. */
export function arrange(centreNow: () => Position, ghosts: Ghost[], words: Words) {
  G.cancelPlacing();
  G.ui.closePopup();
  G.ui.closeModal();
  const ground = G.map.map;
  const centre = centreNow();
  G.groundPlan = {
    get centre() {
      return centreNow();
    },
    ghosts,
    zoomBefore: ground?.camera.zoom,
    tell: openBar(words, ghosts),
  };
  document.body.classList.add("placing-active");
  $("#map")!.addEventListener("touchmove", noFling, { passive: false });
  drawCircle(centre);
  ground?.easeTo({ ...viewOf(centre), pitch: 0, bearing: 0 }, 250);
  for (const ghost of ghosts) {
    ghost.standing = ground?.stand(ghostElement(ghost, ghosts.length === 1), ghost.pos, DEPTH);
    const marker = G.map.markers.get(`pb:${ghost.id}`);
    if (marker) marker.el.hidden = true;
  }
  G.groundPlan.tell(ghosts[0]);
}

function ghostElement(ghost: Ghost, isAlone: boolean) {
  const title = isAlone ? "Drag or tap map with finger to place" : `Drag ${nameOf(ghost)}`;
  return h("div", { class: "place-ghost", title }, housePicture(ghost));
}

/** From there the whole circle is seen, above the bar. */
function viewOf(centre: Position) {
  const globe = GLOBE_M * Math.cos(radians(centre[0]));
  const pxPerMetre = ($("#map")!.clientWidth * SEEN_SHARE) / G.ORIGIN_RADIUS_M;
  const hidden = $("#place-bar")!.offsetHeight / pxPerMetre;
  return { center: offsetM(centre, 0, -hidden / 2), zoom: Math.log2((pxPerMetre * globe) / TILE_PX) };
}

function drawCircle(centre: Position | null) {
  const land = G.map.map?.land;
  if (!land) return;
  const data = centre && G.map.circleGeo(centre, G.ORIGIN_RADIUS_M);
  const source = land.getSource<GeoJSONSource>("place");
  if (data && source) source.setData(data);
  else if (data) {
    land.addSource("place", { type: "geojson", data });
    for (const layer of CIRCLE) land.addLayer(layer);
  }
  for (const { id } of CIRCLE) {
    if (land.getLayer(id)) land.setLayoutProperty(id, "visibility", centre ? "visible" : "none");
  }
}

/** A building far from home stands near the hero, and he may walk on. */
function followHero() {
  G.bus.on("pos", () => {
    const { groundPlan } = G;
    if (!groundPlan || groundPlan.drawn === String(groundPlan.centre)) return;
    groundPlan.drawn = String(groundPlan.centre);
    drawCircle(groundPlan.centre);
    groundPlan.tell(groundPlan.ghosts[0]);
  });
}

function openBar({ title, aside, hint, done, confirm }: Words, ghosts: Ghost[]): GroundPlan["tell"] {
  const status = h("p");
  const place = button(done, confirm, "gold");
  const cancel = button("Cancel", () => G.cancelPlacing());
  const bar = h(
    "aside",
    { id: "place-bar", class: "panel" },
    row({ image: housePicture(ghosts[0]), name: title, note: status, deed: aside }),
    buttonRow(cancel, place),
  );
  $("#game")!.append(bar);
  return (ghost) => {
    const [way, radius] = [fromCentre(ghost), G.ORIGIN_RADIUS_M];
    const isOutside = way > radius;
    status.className = isOutside ? "error" : "inside";
    status.textContent = isOutside
      ? `Outside circle (${way} m / max ${radius} m) — tap or drag inside circle`
      : (hint ?? `Tap or drag on map with finger (${way} m / ${radius} m)`);
    place.disabled = isOutside;
  };
}

/**
 * A single ghost comes wherever the finger touches the ground; of several, the one that is touched is dragged, and
 * beside them the ground itself.
 */
function followFinger() {
  let held: Ghost | undefined;
  let before: Position;
  /** From the finger to the foot of the ghost. */
  let grip: Point;
  let ground: Position | undefined;

  listen("pointerdown", (event, finger) => {
    const { ghosts } = G.groundPlan!;
    const touched = ghosts.find(({ standing }) => standing?.element.contains(event.target as Node));
    held = event.isPrimary ? (touched ?? (ghosts.length === 1 ? ghosts[0] : undefined)) : undefined;
    ground = event.isPrimary && !held ? G.map.map!.unproject(finger) : undefined;
    if (!held) return;
    before = held.pos;
    const foot = touched && G.map.map!.project(touched.pos);
    grip = foot ? [foot[0] - finger[0], foot[1] - finger[1]] : [0, 0];
    drag(event, finger);
  });
  listen("pointermove", drag);
  for (const type of ["pointerup", "pointercancel"] as const) listen(type, drop);

  function drag(_event: PointerEvent, [x, y]: Point) {
    const { camera, jumpTo, unproject } = G.map.map!;
    if (held) return put(held, unproject([x + grip[0], y + grip[1]]));
    if (!ground) return;
    const [lat, lon] = unproject([x, y]);
    jumpTo({ center: [camera.center[0] + ground[0] - lat, camera.center[1] + ground[1] - lon] });
  }

  /** Of several, none is left outside. */
  function drop() {
    if (held && G.groundPlan!.ghosts.length > 1 && !isInside(held)) {
      G.toast(`${nameOf(held)} must stay inside the ${G.ORIGIN_RADIUS_M}m Origin Town circle!`, "warn");
      put(held, before);
    }
    held = ground = undefined;
  }
}

function put(ghost: Ghost, pos: Position) {
  ghost.pos = pos;
  ghost.standing?.moveTo(pos);
  G.groundPlan!.tell(ghost);
}

type Finger = "pointerdown" | "pointermove" | "pointerup" | "pointercancel";

/** To what a finger or the mouse does on the map while something is being placed. */
function listen(type: Finger, act: (event: PointerEvent, finger: Point) => void) {
  const notice = (event: PointerEvent) => {
    const map = $("#map");
    if (!G.groundPlan || !G.map.map || !map?.contains(event.target as Node)) return;
    const { left, top } = map.getBoundingClientRect();
    act(event, [event.clientX - left, event.clientY - top]);
  };
  document.addEventListener(type, notice, { signal: G.signal });
}

/** The browser would take a quick swipe for a fling, and the next tap for its end. */
function noFling(event: Event) {
  event.preventDefault();
}

function cancelPlacing() {
  const { groundPlan } = G;
  if (!groundPlan) return;
  Object.assign(G, { groundPlan: undefined, placing: null, movingBuilding: null });
  for (const { standing } of groundPlan.ghosts) standing?.remove();
  for (const { el } of G.map.markers.values()) el.hidden = false;
  document.body.classList.remove("placing-active");
  $("#map")!.removeEventListener("touchmove", noFling);
  $("#place-bar")?.remove();
  drawCircle(null);
  G.map.ensureFollow();
  if (groundPlan.zoomBefore) G.map.map?.easeTo({ zoom: groundPlan.zoomBefore });
}
