/** What the dungeons keep in the save record. */

import { list, number, staysHere, table, whole } from "../save/kinds";
import type { SaveTable } from "../save/save-table";
import type { DungeonRun } from "./runs";

export const saveKeys = {
  runs: table(whole<DungeonRun>(({ ent }) => typeof ent === "object")),
  dgCd: table(number),
  riddleSeen: staysHere(list<number>()),
} satisfies Partial<SaveTable>;
