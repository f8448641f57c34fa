/** What the hero's blessings and rewards keep in the save record. */
import { anyRecord, highest, number, record, table, text } from "../save/kinds";
import type { SaveTable } from "../save/save-table";
import type { TimedBoost } from "./blessings";
import type { DailyRewardState } from "./daily-rewards";

export const saveKeys = {
  boosts: table(anyRecord<TimedBoost>()),
  daily: record<DailyRewardState>({
    lastClaimAt: highest.or(0),
    streak: highest.or(1),
    pickedIdx: number.or(-1),
    lastDay: text,
    lastFreeGiftAt: highest,
  }),
} satisfies Partial<SaveTable>;
