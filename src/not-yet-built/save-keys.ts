/** The rows of keys whose rooms are still to come. */
import { text } from "../save/kinds";
import type { SaveTable } from "../save/save-table";

export const saveKeys = {
  "player.spec": text,
} satisfies Partial<SaveTable>;
