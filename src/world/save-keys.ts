/** What the map keeps in the save record. */
import type { Item } from "../bag/item-model";
import { anyRecord, number, table, things } from "../save/kinds";
import type { SaveTable } from "../save/save-table";
import type { MapEntity } from "./map-entity";
import type { Blow } from "./spawns/shared-raids";

export const saveKeys = {
  "settings.mapLayers": anyRecord(),
  "world.shops": table(things<Item>()),
  "world.localPack": things<MapEntity>(),
  "world.blows": things<Blow>(),
  "world._packSeq": number,
  "world.dgVer": number,
  "world.towerVer": number,
  "world.chasmVer": number,
} satisfies Partial<SaveTable>;
