/** How the map is drawn: the real streets, parks and waters as a calm land of pixels. */
import type {
  ExpressionSpecification,
  FilterSpecification,
  LayerSpecification,
  StyleSpecification,
} from "maplibre-gl";
import { G } from "../../registry";

declare module "../../registry" {
  interface MapView {
    /** The map's style: one source of vector tiles, `omt`, and 29 layers. */
    fantasyStyle(): StyleSpecification;
  }
}

export function install() {
  G.map.fantasyStyle = fantasyStyle;
}

/**
 * The values of `class` in the `transportation` layer that are drawn, in three widths of road. A
 * class in none of these lists stays off the map.
 */
const MAJOR = ["motorway", "trunk", "primary", "secondary"];
const MINOR = ["tertiary", "minor", "service", "street"];
const PATHS = ["path", "track", "footway", "pedestrian", "steps"];

/**
 * Reads `G.CONFIG` at each call, so a changed address counts from the next style on. Layers are
 * painted in the order of the list, later ones over earlier: roads cross above the water, and
 * names lie on top. The groups add up to 2 + 11 + 2 + 6 + 7 + 1 = 29 layers, a number that the
 * test checks.
 */
function fantasyStyle(): StyleSpecification {
  return {
    version: 8,
    glyphs: address(G.CONFIG.mapGlyphs),
    transition: { duration: 0 }, // or each change would paint the whole land anew for a third of a second
    sources: { omt: { type: "vector", tiles: [address(G.CONFIG.mapTiles)], maxzoom: 14 } },
    layers: [
      { id: "bg", type: "background", paint: { "background-color": "#274231" } },
      {
        id: "bg-pat",
        type: "background",
        paint: { "background-pattern": "pat-grass", "background-opacity": 0.92 },
      },
      ...ground(),
      ...buildings(),
      ...waters(),
      ...roads(),
      streetNames(),
    ],
  };
}

/** The map view loads its tiles outside the page, and needs whole addresses. */
function address(path: string) {
  // `API_URL` may itself be relative: "/api" resolves against the page and gives the page's
  // origin. The path is joined as plain text, because the URL parser would escape the braces of
  // `{z}` and the map library could no longer fill them in.
  return path.startsWith("/") ? new URL(G.auth.API_URL, location.href).origin + path : path;
}

/**
 * Where areas overlap, the later one covers the earlier, so a wood inside a park still shows as
 * forest. Opacities below 1 let the grass of the background shine through.
 */
function ground(): LayerSpecification[] {
  // A name used here must also be among the images that `addPatterns` adds; the test compares the
  // two sets.
  const pattern = (name: string, opacity: number) => ({ "fill-pattern": name, "fill-opacity": opacity });
  return [
    fill("farm", "landcover", ["farmland"], pattern("pat-farm", 0.85)),
    fill("sand", "landcover", ["sand"], pattern("pat-sand", 0.85)),
    fill("wetland", "landcover", ["wetland"], { "fill-color": "#2b4b3e", "fill-opacity": 0.8 }),
    fill("ice", "landcover", ["ice"], { "fill-color": "#d9e6ea" }),
    fill(
      "town-ground",
      "landuse",
      ["residential", "suburb", "neighbourhood", "quarter"],
      pattern("pat-town", 0.65),
    ),
    fill(
      "stone-ground",
      "landuse",
      ["commercial", "industrial", "retail", "railway", "garages"],
      pattern("pat-cobble", 0.55),
    ),
    fill("graves", "landuse", ["cemetery"], pattern("pat-grave", 0.85)),
    fill("pitch", "landuse", ["pitch", "stadium", "playground"], {
      "fill-color": "#355941",
      "fill-opacity": 0.85,
    }),
    fill("park", "park", null, pattern("pat-meadow", 0.9)),
    fill("grass", "landcover", ["grass"], pattern("pat-meadow", 0.9)),
    fill("forest", "landcover", ["wood"], pattern("pat-forest", 0.92)),
  ];
}

/**
 * The outlines start half a zoom level after the areas. `minzoom` is added to the finished layer,
 * since `fill` and `line` take none.
 */
function buildings(): LayerSpecification[] {
  const walls = { "line-color": "#365842", "line-width": 0.9, "line-opacity": 0.65 };
  return [
    {
      ...fill("buildings", "building", null, { "fill-color": "#1f3628", "fill-opacity": 0.55 }),
      minzoom: 14.5,
    },
    { ...line("building-outline", "building", walls), minzoom: 15 },
  ];
}

/**
 * A river is three strokes on the same line, the widest first, so that rims stay visible: at zoom
 * 12 the bank shows (5.5 - 3.8) / 2 = 0.85 px on either side of the foam. For lakes the edge comes
 * before the area, which hides its inner half; the dashed foam comes after it.
 */
function waters(): LayerSpecification[] {
  return [
    round("river-bank", "waterway", "#182b24", [12, 5.5, 18, 22]),
    round("river-foam", "waterway", "#62b3d4", [12, 3.8, 18, 17], 0.7),
    round("river", "waterway", "#1c5274", [12, 2.6, 18, 13.5]),
    line("water-edge", "water", { "line-color": "#182b24", "line-width": growing(12, 2.8, 18, 6.5) }),
    fill("water", "water", null, { "fill-pattern": "pat-water" }),
    line("water-foam", "water", {
      "line-color": "#62b3d4",
      "line-width": growing(12, 1.3, 18, 2.8),
      "line-dasharray": [3, 2],
      "line-opacity": 0.75,
    }),
  ];
}

function roads(): LayerSpecification[] {
  // The filter keeps lines and drops areas of the same classes, which would otherwise get a stroke
  // around them.
  const road = (id: string, classes: string[], color: string, width: Widths, opacity?: number) => ({
    ...round(id, "transportation", color, width, opacity),
    filter: ["all", ["==", ["geometry-type"], "LineString"], anyOf(classes)] as FilterSpecification,
  });
  // Both dark cases come before both fills. Where a side street meets a main road, the case of one
  // therefore cannot cut across the fill of the other. At zoom 18 a main road keeps a border of
  // (22 - 16) / 2 = 3 px on either side.
  return [
    road("path-border", PATHS, "#1b2c20", [14, 2.2, 18, 6.5], 0.85),
    road("path", PATHS, "#6a624a", [14, 1.2, 18, 3.8], 0.9),
    road("minor-case", MINOR, "#1b2c20", [13, 3.6, 18, 15]),
    road("major-case", MAJOR, "#1b2c20", [12, 5.2, 18, 22]),
    road("minor-fill", MINOR, "#786d54", [13, 2.2, 18, 10.5]),
    road("major-fill", MAJOR, "#948567", [12, 3.4, 18, 16]),
    road("major-glow", MAJOR, "#b0a07d", [13, 1, 18, 4], 0.45),
  ];
}

/**
 * The English name wins, then the local one. Text starts at zoom 15.2, a little past the first
 * stop, so the smallest size seen is 9.5 + 0.2 / 4 * 3 = 9.65 px.
 */
function streetNames(): LayerSpecification {
  return {
    id: "street-names",
    type: "symbol",
    source: "omt",
    "source-layer": "transportation_name",
    minzoom: 15.2,
    layout: {
      "symbol-placement": "line",
      "text-field": ["coalesce", ["get", "name:en"], ["get", "name"]],
      "text-font": ["Noto Sans Regular"],
      "text-size": ["interpolate", ["linear"], ["zoom"], 15, 9.5, 19, 12.5],
      "text-letter-spacing": 0.08,
      "text-max-angle": 30,
    },
    paint: { "text-color": "#d7c89e", "text-halo-color": "#17241b", "text-halo-width": 1.8 },
  };
}

/**
 * Narrowed to one kind of layer, so that the compiler refuses a line's paint on a fill.
 */
type Fill = Extract<LayerSpecification, { type: "fill" }>;
type Line = Extract<LayerSpecification, { type: "line" }>;
/** A zoom and the width there, then another zoom and its width. */
type Widths = [zoom: number, width: number, nearerZoom: number, nearerWidth: number];

/** Soft edges, which nobody misses in a land of pixels, would draw each area a second time. */
function fill(id: string, layer: string, classes: string[] | null, paint: Fill["paint"]): Fill {
  // With null for `classes` the spread below adds no `filter` key, and the whole source layer is
  // drawn.
  const filter = classes && { filter: anyOf(classes) };
  const hard = { "fill-antialias": false, ...paint };
  return { id, type: "fill", source: "omt", "source-layer": layer, ...filter, paint: hard };
}

function line(id: string, layer: string, paint: Line["paint"]): Line {
  return { id, type: "line", source: "omt", "source-layer": layer, paint };
}

/**
 * Round caps and joins close the notches where the pieces of a bent or divided way meet.
 */
function round(id: string, layer: string, color: string, widths: Widths, opacity = 1): Line {
  const paint = { "line-color": color, "line-width": growing(...widths), "line-opacity": opacity };
  return { ...line(id, layer, paint), layout: { "line-cap": "round", "line-join": "round" } };
}

/**
 * Width grows faster the nearer the camera is. The river, 2.6 px at zoom 12 and 13.5 at 18, is
 * about 4.9 px wide at 15, where a straight line would give 8. Beyond the two zooms the width
 * stays at the nearer end.
 */
function growing(...widths: Widths): ExpressionSpecification {
  return ["interpolate", ["exponential", 1.55], ["zoom"], ...widths];
}

/**
 * Without `literal` the list itself would be read as an expression, with its first class as the
 * operator.
 */
function anyOf(classes: string[]): ExpressionSpecification {
  return ["in", ["get", "class"], ["literal", classes]];
}
