/*
 * Holds the generated style against MapLibre's own validator, then checks that the patterns named
 * in its layers and those handed to the map are the same set. Two smaller tests cover a configured
 * tile address and the circle around a place.
 */
import { validateStyleMin } from "@maplibre/maplibre-gl-style-spec";
import { expect, test, vi } from "vitest";
import { newGame } from "../../../tests/new-game";

test("the map view accepts the style, and finds each of its patterns", () => {
  const G = newGame();
  const style = G.map.fantasyStyle();
  expect(validateStyleMin(style)).toEqual([]);
  expect(style.layers).toHaveLength(29);
  expect(style.glyphs).toMatch(/^http.*\/glyphs\/\{fontstack\}\/\{range\}\.pbf$/);

  const images = new Map<string, { width: number; height: number; data: Uint8Array }>();
  // `hasImage` says no to every name, so `addPatterns` finds no image there already that it could
  // skip.
  const land = { hasImage: () => false, addImage: vi.fn((name, image) => images.set(name, image)) };
  Object.assign(G.map, { map: { land } });
  G.map.addPatterns();
  const used = [...JSON.stringify(style.layers).matchAll(/pat-\w+/g)].map(([name]) => name);
  expect([...images.keys()].sort()).toEqual([...new Set(used)].sort());
  for (const { width, height, data } of images.values()) {
    expect(data).toHaveLength(width * height * 4);
    // The fourth byte of each pixel is its opacity, and must be 255.
    expect(data.every((value, n) => n % 4 < 3 || value === 255)).toBe(true);
  }
});

test("another tile service is asked at its own address", () => {
  const G = newGame();
  G.CONFIG.mapTiles = "https://tiles.example/{z}/{x}/{y}.pbf";
  expect(G.map.fantasyStyle().sources.omt).toMatchObject({
    tiles: ["https://tiles.example/{z}/{x}/{y}.pbf"],
  });
});

test("the range ring is closed and as far away as the hero can reach", () => {
  const G = newGame();
  const [ring] = G.map.circleGeo([52, 21], 150).geometry.coordinates;
  expect(ring).toHaveLength(65);
  expect(ring[64]).toEqual(ring[0]);
  // The ring has longitude first, as in GeoJSON, while `distM` takes latitude first.
  for (const [lon, lat] of ring) expect(Math.abs(G.distM([52, 21], [lat, lon]) - 150)).toBeLessThan(0.5);
});
