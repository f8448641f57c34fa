/** What the start keeps in the save record. */
import { staysHere, text } from "../save/kinds";
import type { SaveTable } from "../save/save-table";

export const saveKeys = {
  _dev: staysHere(text),
} satisfies Partial<SaveTable>;
