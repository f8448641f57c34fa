/** The map around the hero: the camera follows him, the land lies under him, the sites stand around him. */
import { clamp } from "../../basics/numbers";
import { $, h } from "../../basics/page-elements";
import { distM, METRES_PER_DEGREE, type Position, radians } from "../../basics/places";
import { every, SECOND } from "../../basics/time";
import { G, provide } from "../../registry";
import { isMapCovered } from "../../ui/windows/window-shell";
import { ZOOM } from "./camera";
import { isArranging, watchGestures } from "./map-gestures";
import { createGround, type Ground, type Standing } from "./map-ground";
import { paintLand } from "./painted-land";

declare module "../../registry" {
  interface MapView {
    /** The camera, and what stands on the ground; null until `init`. */
    map: Ground | null;
    /** The land is painted, for the first time at least. */
    ready: boolean;
    playerMarker: Standing | null;
    /** The camera stays on the hero; every new position brings it back to him anyway. */
    follow: boolean;
    init(): void;
    onPos(pos: Position): void;
    walkAnim(pos: Position): void;
    /** Back to the hero, north up, looking straight down. */
    centerOnPlayer(): void;
    /** Lets the map follow the hero again, at once. */
    ensureFollow(): void;
    setFollow(on: boolean): void;
    /** Leaves every window and flies to a place. With the next step of the hero the camera comes back. */
    lookAt(pos: Position, zoom?: number): void;
    /** The file of the hero's picture. */
    playerSprite(): string;
    updatePlayerIcon(): void;
    updateZoomScale(): void;
  }
}

/** Before all sites, and before the shade that lies on them. */
const HERO_DEPTH = 500;
const FLIGHT_MS = 1200;
const REFRESH_MS = 10 * SECOND;
/** So far the hero walks before the sites are looked for again. */
const REFRESH_M = 18;
/** Without a sign of it for so long, a finger is no longer on the map. */
const LOST_TOUCH_MS = 3 * SECOND;

export function install() {
  provide(G.map, { map: null, ready: false, playerMarker: null, follow: true });
  provide(G.map, { init, onPos: posFollower(), walkAnim: walker(), centerOnPlayer, ensureFollow });
  provide(G.map, { setFollow, lookAt, playerSprite, updatePlayerIcon, updateZoomScale });
}

function init() {
  const container = $("#map");
  if (!container || G.map.map) return;
  const land = h("div", { class: "land" });
  container.replaceChildren(land);

  const center = G.geo.pos ?? G.geo.savedPos();
  const ground = createGround(container, center, (camera, before) => {
    keepUnder(camera);
    const isTurned = camera.bearing !== before.bearing || camera.pitch !== before.pitch;
    const isZoomed = camera.zoom !== before.zoom;
    if (!isTurned && !isZoomed) return G.map.makeRoom();
    holdStill();
    if (isTurned) showWayBack();
    if (!isZoomed) return;
    G.map.noteZoom();
    G.map.updateZoomScale();
  });
  const holdStill = stiller();
  G.map.map = ground;
  const keepUnder = paintLand(ground, land, () => {
    G.map.ready = true;
    if (!ground.land!.getSource("range")) G.map.addRangeLayer();
    G.map.applyLayers();
  });

  standHero(ground, center);
  G.map.resetGestures();
  watchGestures(container);
  G.bus.on("pos", ({ pos }) => G.map.onPos(pos));
  every(REFRESH_MS, refreshWhenQuiet);
  G.map.refreshSpawns(true);
}

/** While the camera turns, every frame belongs to it: what else moves on the screen waits a moment. */
function stiller() {
  let held: Animation[] = [];
  let rest: ReturnType<typeof setTimeout>;
  return () => {
    if (!held.length) {
      const motions = $("#game")!.getAnimations({ subtree: true });
      held = motions.filter(({ playState }) => playState === "running");
      for (const motion of held) motion.pause();
    }
    clearTimeout(rest);
    rest = setTimeout(() => {
      for (const motion of held) motion.play();
      held = [];
      G.map.makeRoom();
    }, 200);
  };
}

function standHero(ground: Ground, pos: Position) {
  const figure = h(
    "div",
    { class: "ent-icon player-icon" },
    h("i", { class: "pulse" }),
    h("img", { class: "player-img", alt: "" }),
  );
  G.map.playerMarker = ground.stand(figure, pos, HERO_DEPTH);
  G.map.bindSafeTap(figure, () => G.ui.open("character"));
  G.map.updateZoomScale();
  G.map.updatePlayerIcon();
}

/** Markers never change under a finger, nor where nobody sees them. */
function refreshWhenQuiet() {
  const busy = G.map._isDragging || G.map._isZooming || isMapCovered();
  if (!document.hidden && !busy) G.map.refreshSpawns();
}

function posFollower() {
  let refreshedAt: Position | null = null;
  return (pos: Position) => {
    const { map } = G;
    if (!map.map) return;
    map.playerMarker?.moveTo(pos);
    map.walkAnim(pos);
    if (map._touchCount && performance.now() - map._lastTouchT > LOST_TOUCH_MS) map.resetGestures();
    const isSeen = !isMapCovered();
    if (isSeen && !map._touchCount && !isArranging()) {
      map.map.jumpTo({ center: pos });
      if (!map.follow) map.setFollow(true); // the camera is with him again
    }
    const walked = !refreshedAt || distM(refreshedAt, pos) >= REFRESH_M;
    if (walked) refreshedAt = pos;
    if (isSeen || walked) map.refreshSpawns(walked);
  };
}

/** The ring glides while the hero walks, and a picture in profile looks where he goes. */
function walker() {
  let last: Position | null = null;
  let eastward = 0;
  let rest: ReturnType<typeof setTimeout>;
  return (pos: Position) => {
    const before = last;
    last = pos;
    const figure = G.map.playerMarker?.element;
    if (!before || !figure || distM(before, pos) < 0.4) return;
    eastward = 0.85 * eastward + (pos[1] - before[1]) * METRES_PER_DEGREE * Math.cos(radians(pos[0]));
    const inProfile = G.spriteFacing(heroSprite()) !== "F";
    if (Math.abs(eastward) > 8 || !inProfile) figure.classList.toggle("face-l", inProfile && eastward < 0);
    figure.classList.add("walking");
    clearTimeout(rest);
    rest = setTimeout(() => figure.classList.remove("walking"), 1600);
  };
}

function heroSprite() {
  return G.map.playerSprite().replace(/^.*\/|\.png$/g, "");
}

function centerOnPlayer() {
  G.map.setFollow(true);
  G.map.map?.easeTo({ center: G.geo.pos ?? G.geo.savedPos(), bearing: 0, pitch: 0 });
}

function ensureFollow() {
  G.map.resetGestures();
  G.map.setFollow(true);
  if (!isArranging()) G.map.map?.jumpTo({ center: G.geo.pos ?? G.geo.savedPos() });
}

function setFollow(on: boolean) {
  G.map.follow = on;
  showWayBack();
}

function lookAt(center: Position, zoom = 17) {
  G.ui.closePopup();
  G.ui.closeModal();
  G.map.setFollow(false);
  G.map.map?.easeTo({ center, zoom }, FLIGHT_MS);
}

/** The button that brings the camera back shows whenever there is something to bring back. */
function showWayBack() {
  const { bearing = 0, pitch = 0 } = G.map.map?.camera ?? {};
  $("#btn-center")?.classList.toggle("show", !G.map.follow || Math.hypot(bearing, pitch) > 1);
}

function playerSprite() {
  return `assets/heroes/${G.heroLook().sprite}.png`;
}

function updatePlayerIcon() {
  const picture = G.map.playerMarker?.element.querySelector("img");
  if (!picture) return;
  picture.src = G.map.playerSprite();
  picture.style.filter = G.heroLook().filter;
  G.cosm.applyPlayer();
}

/** The hero grows as the camera comes nearer, but slower than the land. */
function updateZoomScale() {
  const zoom = G.map.map?.camera.zoom ?? ZOOM.start;
  const scale = clamp(0.82 + (zoom - 14.5) * 0.195, 0.75, 1.65);
  G.map.playerMarker?.element.style.setProperty("--zoom-scale", scale.toFixed(3));
}
