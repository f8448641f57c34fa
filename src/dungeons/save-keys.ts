/** What the dungeons keep in the save record. */
import { number, table, whole } from "../save/kinds";
import type { SaveTable } from "../save/save-table";
import type { DungeonRun } from "./runs";

export const saveKeys = {
  runs: table(whole<DungeonRun>(({ ent }) => typeof ent === "object")),
  dgCd: table(number),
} satisfies Partial<SaveTable>;
