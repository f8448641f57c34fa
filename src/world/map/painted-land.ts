/**
 * Paints the land under the map with the map library. The game never waits for it: it comes when it can,
 * and comes back after a fault.
 */
import type { Map as MapLibre } from "maplibre-gl";
import { readStored } from "../../basics/device-store";
import { h } from "../../basics/page-elements";
import { SECOND } from "../../basics/time";
import { LANGUAGE_KEY } from "../../lang/languages";
import { G } from "../../registry";
import { type Camera, STEEPEST, ZOOM } from "./camera";
import type { Ground } from "./map-ground";

const AGAIN_MS = 8 * SECOND;
const LATER_MS = 3 * SECOND;
/** On so small a display nobody sees finer points of the land, and each frame would cost twice as much. */
const FINEST = 1.5;

/**
 * The library is big, and the worker that reads the land for it starts slowly: nothing else begins so early. Who
 * comes for the first time has a title to read before he needs either.
 */
export function fetchLibrary() {
  const fetchIt = async () => {
    try {
      (await library()).default.prewarm();
    } catch {} // the map asks again
  };
  if (canPaint()) setTimeout(fetchIt, readStored(LANGUAGE_KEY) ? 0 : LATER_MS);
}

const library = () => import("maplibre-gl");
const canPaint = () => "WebGLRenderingContext" in globalThis;

/** `onLoad` runs each time that the land is there anew. The returned function keeps it under the camera. */
export function paintLand(ground: Ground, container: HTMLElement, onLoad: () => void) {
  let view: MapLibre | undefined;
  let pending: ReturnType<typeof setTimeout> | undefined;
  start();
  return (camera: Camera) => void view?.jumpTo(lookFrom(camera));

  async function start() {
    if (!canPaint()) return;
    try {
      const { default: maplibre } = await library();
      if (!container.isConnected) return;
      view = new maplibre.Map({
        container,
        style: G.map.fantasyStyle(),
        ...lookFrom(ground.camera),
        minZoom: ZOOM.min,
        maxZoom: ZOOM.max,
        maxPitch: STEEPEST,
        interactive: false, // the camera is the ground's
        attributionControl: false,
        fadeDuration: 0,
        pixelRatio: Math.min(FINEST, devicePixelRatio),
      });
      tend(view);
    } catch (error) {
      console.warn("the land cannot be painted yet:", error);
      container.replaceChildren();
      setTimeout(start, AGAIN_MS);
    }
  }

  function tend(view: MapLibre) {
    // Also after a lost context, when the library draws everything anew.
    view.on("style.load", () => {
      ground.land = view;
      G.map.addPatterns();
      onLoad();
    });
    const credit = h(
      "details",
      { class: "credit", open: true, "data-noi18n": true },
      h("summary", {}, "ⓘ"),
      "© OpenStreetMap · OpenFreeMap",
    );
    container.after(credit);
    view.once("load", () => {
      credit.open = false;
    });
    view.on("webglcontextlost", () => {
      ground.land = null;
    });
    view.on("error", tryTilesAgain);
  }

  /** Where tiles are missing, the plain ground shows. */
  function tryTilesAgain() {
    clearTimeout(pending);
    pending = setTimeout(() => ground.land && view?.refreshTiles("omt"), AGAIN_MS);
  }
}

function lookFrom({ center: [lat, lon], ...rest }: Camera) {
  return { center: [lon, lat] as [number, number], ...rest };
}
