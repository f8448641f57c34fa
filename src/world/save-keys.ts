/** What the map keeps in the save record. */
import type { Item } from "../bag/item-model";
import {
  amount,
  anyRecord,
  highest,
  names,
  number,
  record,
  staysHere,
  table,
  text,
  things,
} from "../save/kinds";
import type { SaveTable } from "../save/save-table";
import type { BountyWeek, HuntingState } from "./hunts/vigils";
import type { MapEntity } from "./map-entity";
import type { BazaarStock } from "./sites/bazaar";
import type { InnJob } from "./sites/wayside-inn";
import type { Blow } from "./spawns/shared-raids";

export const saveKeys = {
  faction: text,
  hunting: record<HuntingState>({
    candles: table(highest).or({}),
    siteCds: table(highest).or({}),
    weekly: record<BountyWeek>(
      {
        ...{ wk: number.or(0), chest: amount.or(0), lvl: amount.or(0) },
        ...{ gnosis: amount.or(0), gold: amount.or(0) },
      },
      { wk: ["chest", "lvl", "gnosis", "gold"] },
    ).or({}),
    decreeUntil: highest.or(0),
  }).or({}),
  innJobs: table(things<InnJob>(undefined, ({ kind }) => kind)),
  bazaars: staysHere(table(anyRecord<BazaarStock>())),
  arcanists: staysHere(table(names)),
  "player.faction": text,
  "settings.mapLayers": anyRecord(),
  "world.shops": table(things<Item>()),
  "world.localPack": things<MapEntity>(),
  "world.blows": things<Blow>(),
  "world._packSeq": number,
  "world.dgVer": number,
  "world.towerVer": number,
  "world.chasmVer": number,
} satisfies Partial<SaveTable>;
