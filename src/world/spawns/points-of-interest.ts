/** Rare places, each for a week: an inn, a bazaar, a scriptorium, a monument. The same for every player. */
import { hash, rng } from "../../basics/chance";
import { distM, type Position } from "../../basics/places";
import type { MapEntity, SiteType } from "../../bestiary/map-entity";
import { G } from "../../registry";
import { week } from "./discoveries";
import { addSites } from "./map-contents";
import { type Cell, cellsAround, type Grid, spotIn } from "./seeded-grid";

const GRID: Grid = { height: 0.004, width: 0.0064, margin: 0.2 };
const SIGHT_M = 1500;

/** Of a thousand cells, those below the number that hold nothing rarer. */
const PLACES: [type: SiteType, sprite: string, below: number][] = [
  ["bazaar", "places/bazaar", 6],
  ["arcanist", "places/arcanist", 16],
  ["monument", "places/monument", 24],
  ["inn", "places/inn", 59],
];

export function install() {
  addSites((pos) => cellsAround(GRID, pos, 2).flatMap((cell) => placeIn(cell, pos) ?? []));
}

function placeIn(cell: Cell, hero: Position): MapEntity | undefined {
  const seed = hash("poi", ...cell, week());
  const [type, sprite] = PLACES.find(([, , below]) => seed % 1000 < below) ?? [];
  if (!type) return undefined;
  const id = `poi:${type}:${cell.join(":")}:${week()}`;
  const pos = spotIn(GRID, cell, rng(seed));
  if (distM(hero, pos) > SIGHT_M || G.world.isUsed(id)) return undefined;
  return { id, type, pos, sprite, seed };
}
