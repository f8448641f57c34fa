/** A fresh game whose hero stands in his own town. */
import type { Position } from "../src/basics/places";
import { HOUR } from "../src/basics/time";
import { G } from "../src/registry";
import type { Building } from "../src/save/save-record";
import { newGame } from "./new-game";

export const HOME: Position = [50, 20];

/** The Keep and these buildings, with the ids b0, b1 and so on. */
export function newTown(...buildings: Partial<Building>[]) {
  newGame({ level: 120 });
  G.geo.pos = HOME;
  G.state.buildings = [{ type: "b_keep" }, ...buildings].map(
    (building, i) => ({ id: `b${i}`, pos: HOME, ...building }) as Building,
  );
  G.town.init();
  return G.state.buildings;
}

/** The hero is in another town, in which these stand. */
export function visit(...buildings: Building[]) {
  const until = Date.now() + HOUR;
  G.state.visitingTown = { name: "Hypatia", townName: "Hypatia's Haven", pos: HOME, buildings, until };
}
