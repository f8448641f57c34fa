/** What the spires keep in the save record. */

import { isRecord } from "../basics/own-rows";
import { amount, counts, highest, table, whole } from "../save/kinds";
import type { SpireRun } from "../save/save-record";
import type { SaveTable } from "../save/save-table";

/**
 * A run counts as whole only if both its `fs` and `stats` are records. `satisfies` checks the
 * entries against `SaveTable`, yet keeps the exact type of each.
 */
export const saveKeys = {
  towerKeys: amount.or(5),
  towerShards: amount.or(0),
  towerCores: counts.or({}),
  towerPlanes: amount.or(0),
  towerRuns: table(whole<SpireRun>(({ fs, stats }) => isRecord(fs) && isRecord(stats))).or({}),
  towerBestFloors: table(highest).or({}),
} satisfies Partial<SaveTable>;
