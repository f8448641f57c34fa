/**
 * Paints the land under the map with the map library. The game never waits for it: it comes when it can,
 * and comes back after a fault.
 */
import type { Map as MapLibre } from "maplibre-gl";
import { SECOND } from "../core/time";
import { G } from "../registry";
import { type Camera, type Ground, STEEPEST, ZOOM } from "./map-ground";

const AGAIN_MS = 20 * SECOND;

/** `onLoad` runs each time that the land is there anew. The returned function keeps it under the camera. */
export function paintLand(ground: Ground, container: HTMLElement, onLoad: () => void) {
  let view: MapLibre | undefined;
  let pending: ReturnType<typeof setTimeout> | undefined;
  start();
  return (camera: Camera) => void view?.jumpTo(lookFrom(camera));

  async function start() {
    if (!("WebGLRenderingContext" in globalThis)) return;
    try {
      const { default: library } = await import("maplibre-gl");
      if (!container.isConnected) return;
      view = new library.Map({
        container,
        style: G.map.fantasyStyle(),
        ...lookFrom(ground.camera),
        minZoom: ZOOM.min,
        maxZoom: ZOOM.max,
        maxPitch: STEEPEST,
        interactive: false, // the camera is the ground's
        attributionControl: false,
        fadeDuration: 0,
      });
      tend(view);
    } catch (error) {
      console.warn("the land cannot be painted yet:", error);
      container.replaceChildren();
      setTimeout(start, AGAIN_MS);
    }
  }

  function tend(view: MapLibre) {
    const take = () => {
      ground.land = view;
      onLoad();
    };
    view.on("styleimagemissing", () => {
      ground.land = view;
      G.map.addPatterns();
    });
    view.once("load", take);
    view.on("webglcontextlost", () => {
      ground.land = null;
    });
    view.on("webglcontextrestored", () => view.once("idle", take));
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
