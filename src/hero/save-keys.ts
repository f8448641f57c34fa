/** What the hero's blessings and rewards keep in the save record. */

import { anyRecord, table } from "../save/kinds";
import type { SaveTable } from "../save/save-table";
import type { TimedBoost } from "./blessings";

export const saveKeys = {
  boosts: table(anyRecord<TimedBoost>()),
} satisfies Partial<SaveTable>;
