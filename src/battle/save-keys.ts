/** What fights leave in the save record. */
import { anyRecord, counts, highest, staysHere, table } from "../save/kinds";
import type { SaveTable } from "../save/save-table";

export const saveKeys = {
  ascension: counts,
  raidCd: table(highest),
  mobHp: staysHere(table(anyRecord())),
} satisfies Partial<SaveTable>;
