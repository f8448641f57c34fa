/** What fights leave in the save record. */
import { anyRecord, highest, staysHere, table } from "../save/kinds";
import type { SaveTable } from "../save/save-table";

export const saveKeys = {
  raidCd: table(highest),
  mobHp: staysHere(table(anyRecord())),
} satisfies Partial<SaveTable>;
