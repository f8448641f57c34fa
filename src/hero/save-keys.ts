/** What the hero keeps in the save record: his gear and his spells, his blessings, and the quests of the day. */

import { isRecord } from "../basics/own-rows";
import { anyRecord, counts, flag, type Kinds, list, record, table, text, things } from "../save/kinds";
import type { SaveTable } from "../save/save-table";
import type { Blessing, TimedBoost } from "./blessings";
import type { DailyQuest, QuestBoard } from "./daily-quests";

const board: Kinds<QuestBoard> = { day: text.or(""), list: things<DailyQuest>().or([]) };

export const saveKeys = {
  buffs: things<Blessing>(
    ({ buff }) => isRecord(buff),
    ({ name, id }) => name || id,
  ).or([]),
  quests: record(board, { day: ["list"] }).or(null),
  boosts: table(anyRecord<TimedBoost>()),
  ascension: counts,
  "player.equipped": table(text.or(null)).or({}),
  "player.presets": table(table(text.or(null))),
  "player.activePresets": table(flag),
  "player.activeSpells": table(flag),
  "player.loadouts": table(list<string | null>()),
} satisfies Partial<SaveTable>;
