/** The settings of the game and the address of its server. */
import { G } from "../registry";
import type { Position } from "./places";

declare module "../registry" {
  interface Registry {
    CONFIG: Config;
    /** The server's API base followed by `path`. */
    apiUrl(path?: string): string;
  }
}

interface Config {
  /** Metres: the base of the reach within which sites of the map open. */
  interactRange: number;
  /** Degrees of latitude of one spawn cell, about 180 m; a cell is 1.6 times as wide in longitude. */
  cellSize: number;
  /** Cells generated around the hero, in each direction. */
  viewCells: number;
  /** Minutes of one slot of monsters, and the rest of a site after a victory. */
  monsterSlotMin: number;
  /** Where the hero stands as long as no position is known. */
  defaultPos: Position;
  /** Vector tiles in the OpenMapTiles schema, and the letters for them. A path belongs to the game's own server. */
  mapTiles: string;
  mapGlyphs: string;
  /** Where players meet. */
  communityLink: string;
  /** The key of the save record in the local store. */
  saveKey: string;
  /** Where the game lives on the web: pages that run from files find its server there. */
  webOrigin: string;
}

export function install() {
  G.CONFIG = {
    interactRange: 150,
    cellSize: 0.0016,
    viewCells: 3,
    monsterSlotMin: 10,
    defaultPos: [52.2185, 21.0122], // beside the place that is never remembered: who lives there starts near home
    mapTiles: "/tiles/{z}/{x}/{y}.pbf",
    mapGlyphs: "/glyphs/{fontstack}/{range}.pbf",
    communityLink: "https://halvenir.example/community",
    saveKey: "halvenir_save_v1",
    webOrigin: "https://halvenir.example",
  };
  G.apiUrl = (path = "") => G.auth.API_URL + (path.startsWith("/") ? "" : "/") + path;
}
