/** What a building is called, how it looks, and how high it can be raised. */

import { own } from "../basics/own-rows";
import type { MapEntity } from "../bestiary/map-entity";
import type { BuildingDef } from "../data/buildings";
import { G } from "../registry";
import type { Building } from "../save/save-record";
import { picture } from "../ui/parts";

declare module "../registry" {
  interface Registry {
    /** The site on the map of a built structure. */
    buildingEntity(building: Building): MapEntity;
  }
}

interface Stage {
  name: string;
  sprite: string;
  levels: number;
  /** Gnosis to evolve into it, and the tier that the hero needs. */
  orns: number;
  tier: number;
}

/** The Keep grows into these, one after the other. */
export const STAGES: Record<string, Stage> = {
  keep: { name: "The Keep", sprite: "halls", levels: 10, orns: 0, tier: 1 },
  fortress: { name: "The Fortress", sprite: "fortress", levels: 10, orns: 1_000_000, tier: 1 },
  castle: { name: "The Castle", sprite: "castle", levels: 30, orns: 10_000_000, tier: 10 },
};

type Kind = Pick<Building, "type" | "stage">;

export function install() {
  G.buildingEntity = buildingEntity;
}

type Look = Pick<BuildingDef, "name" | "sprite" | "filter" | "levels" | "spire">;

/** A building whose row is missing is still shown. */
function lookOf({ type, stage }: Kind): Look {
  const row = G.bldgDef(type) ?? { name: "Structure", sprite: "dungeon" };
  const { sprite, levels } = stageOf(stage);
  return type === "b_keep" ? { ...row, sprite, levels } : row;
}

export const stageOf = (stage = "keep") => own(STAGES, stage) ?? STAGES.keep;

export const nameOf = (building: Kind) => lookOf(building).name;

export function housePicture(building: Kind) {
  const { sprite, filter } = lookOf(building);
  return picture(`places/${sprite}`, "places/town", filter);
}

/** The level of a building and the highest that it can have; 0 for one that has no levels. */
export function levelOf(building: Building) {
  return { level: building.level ?? 1, levels: lookOf(building).levels ?? 0 };
}

function buildingEntity(building: Building): MapEntity {
  const { name, sprite, filter = "", spire } = lookOf(building);
  return {
    id: `pb:${building.id}`,
    type: "building",
    btype: building.type,
    pos: building.pos,
    sprite,
    filter,
    label: name + stateOf(building, !!spire),
    bid: building.id,
  };
}

function stateOf(building: Building, isSpire: boolean) {
  const { floors, level } = building;
  if (isSpire) return isFoundation(building) ? " (Foundation)" : ` (F${floors})`;
  return level ? ` Lv.${level}` : "";
}

/** A spire that has no floor yet. */
export const isFoundation = ({ stage, floors }: Building) => stage === "foundation" || !floors;
