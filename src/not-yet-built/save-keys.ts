/** The rows of keys whose rooms are still to come. */
import { anyRecord, staysHere, text } from "../save/kinds";
import type { SaveTable } from "../save/save-table";

export const saveKeys = {
  party: staysHere(anyRecord()),
  "player.spec": text,
} satisfies Partial<SaveTable>;
