/** The rows of keys whose rooms are still to come. */
import { amount, anyRecord } from "../save/kinds";
import type { SaveState } from "../save/save-record";
import type { SaveTable } from "../save/save-table";

export const saveKeys = {
  arenaTokens: amount,
  arena: anyRecord<NonNullable<SaveState["arena"]>>(),
} satisfies Partial<SaveTable>;
