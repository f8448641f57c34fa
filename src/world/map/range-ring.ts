/** The ring on the map within which the hero opens sites. */
import type { GeoJSONSource } from "maplibre-gl";
import type { Position } from "../../basics/places";
import { G, provide } from "../../registry";

declare module "../../registry" {
  interface MapView {
    /** A circle of so many metres, for a source of the map view. */
    circleGeo(pos: Position, radius: number): Circle;
    /** Adds the ring around the hero on top of the map. */
    addRangeLayer(): void;
    /** Draws the ring where the hero is now. */
    moveRange(): void;
  }
}

interface Circle {
  type: "Feature";
  properties: object;
  geometry: { type: "Polygon"; coordinates: [lon: number, lat: number][][] };
}

const CORNERS = 64;

export function install() {
  provide(G.map, { circleGeo, addRangeLayer, moveRange: mover() });
}

function circleGeo(pos: Position, radius: number): Circle {
  const ring = Array.from({ length: CORNERS + 1 }, (_, n): [number, number] => {
    const turn = ((n % CORNERS) / CORNERS) * 2 * Math.PI; // the last point is the first, to the last digit
    const [lat, lon] = G.offsetM(pos, radius * Math.cos(turn), radius * Math.sin(turn));
    return [lon, lat];
  });
  return { type: "Feature", properties: {}, geometry: { type: "Polygon", coordinates: [ring] } };
}

function addRangeLayer() {
  const land = G.map.map?.land;
  const pos = G.geo.pos ?? G.geo.savedPos();
  if (!land) return;
  land.addSource("range", {
    type: "geojson",
    data: G.map.circleGeo(pos, G.viewRange()),
    maxzoom: 14, // few large tiles: each one is masked again in every frame
  });
  land.addLayer({
    id: "range-fill",
    type: "fill",
    source: "range",
    paint: { "fill-color": "#7df9ff", "fill-opacity": 0.07, "fill-antialias": false },
  });
  land.addLayer({
    id: "range-line",
    type: "line",
    source: "range",
    paint: { "line-color": "#7df9ff", "line-width": 2, "line-opacity": 0.7, "line-dasharray": [3, 2] },
  });
}

/** Each change paints the whole land anew: a ring that stays costs nothing. */
function mover() {
  let drawn = "";
  return () => {
    const source = G.map.map?.land?.getSource<GeoJSONSource>("range");
    const { pos } = G.geo;
    const ring = [pos, G.viewRange()].join();
    if (!source || !pos || ring === drawn) return;
    source.setData(G.map.circleGeo(pos, G.viewRange()));
    drawn = ring;
  };
}
