/** What the Orders keep in the save record. */
import type { SaveTable } from "../save/save-table";
import { standingKind } from "./standing";

export const saveKeys = {
  guilds: standingKind,
} satisfies Partial<SaveTable>;
