/** What the dungeons keep in the save record. */

import { isRecord } from "../basics/own-rows";
import { list, number, staysHere, table, whole } from "../save/kinds";
import type { SaveTable } from "../save/save-table";
import type { DungeonRun } from "./runs";

/**
 * A run passes its check only when `ent` is a record, because the runs read `ent.dtype` and
 * `ent.level` without asking.
 */
export const saveKeys = {
  runs: table(whole<DungeonRun>(({ ent }) => isRecord(ent))),
  dgCd: table(number),
  riddleSeen: staysHere(list<number>()),
} satisfies Partial<SaveTable>;
