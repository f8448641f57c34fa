/** The monsters. */

import type { Steps } from "../registry";
import * as monsterLookup from "./monster-lookup";
import * as monsterStats from "./monster-stats";

export const bestiary: Steps = {
  monsterLookup: monsterLookup.install,
  monsterStats: monsterStats.install,
};
