/** Rare places, each for a week: an inn, a bazaar, a scriptorium, a monument. The same for every player. */
import { hash, rng } from "../../basics/chance";
import { distM, type Position } from "../../basics/places";
import { G } from "../../registry";
import type { MapEntity, SiteType } from "../map-entity";
import { week } from "./discoveries";
import { addSites } from "./map-contents";
import { type Cell, cellsAround, type Grid, spotIn } from "./seeded-grid";

const GRID: Grid = { height: 0.004, width: 0.0064, margin: 0.2 };
const SIGHT_M = 1500;

interface Place {
  type: SiteType;
  /** Of a thousand cells, those below this number that are nothing rarer. */
  below: number;
  sprite: string;
  filter: string;
}

// biome-ignore format: one row a line
const PLACES: Place[] = [
  { type: "bazaar", below: 6, sprite: "halls", filter: "hue-rotate(260deg) saturate(1.5) brightness(0.9)" },
  { type: "arcanist", below: 16, sprite: "halls", filter: "hue-rotate(190deg) saturate(1.8) brightness(1.05)" },
  { type: "monument", below: 24, sprite: "dungeon", filter: "sepia(0.8) hue-rotate(25deg) saturate(1.6) brightness(1.1)" },
  { type: "inn", below: 59, sprite: "town", filter: "sepia(0.6) hue-rotate(-15deg) brightness(0.85)" },
];

export function install() {
  addSites((pos) => cellsAround(GRID, pos, 2).flatMap((cell) => placeIn(cell, pos) ?? []));
}

function placeIn(cell: Cell, hero: Position): MapEntity | undefined {
  const seed = hash("poi", ...cell, week());
  const place = PLACES.find(({ below }) => seed % 1000 < below);
  if (!place) return undefined;
  const { type, sprite, filter } = place;
  const id = `poi:${type}:${cell.join(":")}:${week()}`;
  const pos = spotIn(GRID, cell, rng(seed));
  if (distM(hero, pos) > SIGHT_M || G.world.isUsed(id)) return undefined;
  return { id, type, pos, sprite, filter, seed };
}
