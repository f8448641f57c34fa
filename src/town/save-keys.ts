/** What the town keeps in the save record. */

import { isRecord } from "../basics/own-rows";
import {
  amount,
  anyRecord,
  counts,
  flag,
  highest,
  list,
  number,
  record,
  staysHere,
  table,
  text,
  whole,
} from "../save/kinds";
import type { Building, SaveState } from "../save/save-record";
import type { SaveTable } from "../save/save-table";
import type { OriginTown } from "./town-record";
import type { Visit } from "./visits";

/**
 * Pairs each field of the save record with the kind that handles it, so a new field of the town
 * needs its own row here. `satisfies` checks the rows against `SaveTable` and still keeps the
 * exact type of each. A visited town counts as whole when `pos` and `buildings` are arrays and
 * every building is a record; an empty list of buildings passes too.
 */
export const saveKeys = {
  originTown: record<OriginTown>({
    name: text,
    level: highest,
    lat: number,
    lng: number,
    established: flag,
    lastMoved: highest,
    lastTax: highest,
    morale: number,
    moraleDay: text,
  }),
  payouts: table(highest),
  commission: anyRecord<NonNullable<SaveState["commission"]>>(),
  fishing: record<SaveState["fishing"]>({
    totalCaught: amount.or(0),
    log: list<SaveState["fishing"]["log"][number]>().or([]),
    activeLine: anyRecord<NonNullable<SaveState["fishing"]["activeLine"]>>(),
  }).or({}),
  proofs: counts,
  visitingTown: staysHere(
    whole<Visit>(
      ({ pos, buildings }) => Array.isArray(pos) && Array.isArray(buildings) && buildings.every(isRecord),
    ),
  ),
  anguish: number,
  keepGold: amount,
  "player.vaultGold": amount,
  // Their levels are paid for like those of others.
  _townKeep: anyRecord<Building>(),
  _townBestiary: anyRecord<Building>(),
  _fortressAlch: anyRecord<Building>(),
  _castleDemonforge: anyRecord<Building>(),
} satisfies Partial<SaveTable>;
