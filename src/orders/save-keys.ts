/** What the Orders keep in the save record. */
import { names } from "../save/kinds";
import type { SaveTable } from "../save/save-table";
import { standingKind } from "./standing";

export const saveKeys = {
  guilds: standingKind,
  specs: names,
} satisfies Partial<SaveTable>;
