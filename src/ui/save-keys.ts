/** What the windows keep in the save record. */
import { flag, staysHere, table } from "../save/kinds";
import type { SaveTable } from "../save/save-table";

export const saveKeys = {
  seenHints: table(flag),
  musicOff: staysHere(flag),
} satisfies Partial<SaveTable>;
