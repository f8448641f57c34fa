/** What the Orders keep in the save record. */

import { names } from "../save/kinds";
import type { SaveTable } from "../save/save-table";
import { challengesKind, horizonKind } from "./horizon/record";
import { standingKind } from "./standing";

export const saveKeys = {
  guilds: standingKind,
  specs: names,
  traveler: horizonKind,
  trials: challengesKind,
} satisfies Partial<SaveTable>;
