/** What the hero's looks keep in the save record. */
import { flag, text } from "../save/kinds";
import type { SaveTable } from "../save/save-table";

export const saveKeys = {
  "cosm.outfit": text,
  "cosm.mani2": text,
  "cosm.title": text,
  "player.useSpecLook": flag,
} satisfies Partial<SaveTable>;
