/** What the long road keeps in the save record. */

import { isRecord } from "../basics/own-rows";
import {
  amount,
  done,
  flag,
  formerly,
  highest,
  list,
  number,
  record,
  staysHere,
  table,
  text,
  things,
} from "../save/kinds";
import type { SaveState } from "../save/save-record";
import type { SaveTable } from "../save/save-table";
import type { BondRecord } from "./companions/follower-bonds";
import type { MemoryFragment, MemoryHunt } from "./memories/memory-hunts";
import type { SoulCharm } from "./memories/soul-charms";
import type { DailyRewardState } from "./quests/daily-rewards";
import type { CompletedQuest } from "./quests/quest-rewards";
import type { ProgressState } from "./quests/story";
import type { WeeklyQuests } from "./quests/weekly-quests";
import type { TrialDayRecord, TrialPathRecord } from "./trials/trial-path";

/** What one is called that was logged without a name. */
const questId = ({ id, title, at }: CompletedQuest) => id ?? `${title} ${at}`;
/**
 * Adds up Trial XP that was kept by deed, so that it fits the single number of today: { "freeDone
 * 1": 12, ev_spire_1: 24 } becomes 36, and an empty record 0. The values have to be numbers, as a
 * text among them would turn the sum into a joined string.
 */
const total = (deeds: object) => Object.values(deeds).reduce((sum, xp) => sum + xp, 0);
/**
 * The counts from which a trial path measures, each 0 where the record has none.
 */
const atStart = { kills: number.or(0), bosses: number.or(0), walk: number.or(0), dng: number.or(0) };

/**
 * Each row tells how one key of the save is read and merged; a name with a dot lies inside the
 * player's record. Where a second argument is given, it lists the fields that go with a leading
 * one: weeklyRecord, for instance, sets dailyDone, bossBase and claimed afresh together with wk,
 * so a new field of that kind belongs in the list too. Quests logged without an id go by title and
 * time, the same name that the log in quest-rewards uses when it drops old entries, and the two
 * must stay alike.
 */
export const saveKeys = {
  progress: record<ProgressState>({
    ch: highest.or(0),
    ach: table(highest).or({}),
    goals: table(flag).or({}),
  }).or({}),
  daily: record<DailyRewardState>({
    lastClaimAt: highest.or(0),
    streak: highest.or(1),
    pickedIdx: number.or(-1),
    lastDay: text,
    lastFreeGiftAt: highest,
  }),
  completedQuests: things<CompletedQuest>(({ rw }) => isRecord(rw), questId).or([]),
  weeklyQuests: record<WeeklyQuests>(
    { wk: number.or(0), dailyDone: amount.or(0), bossBase: number.or(0), claimed: table(flag).or({}) },
    { wk: ["dailyDone", "bossBase", "claimed"] },
  ).or({}),
  memory: record<MemoryHunt>(
    {
      seed: number.or(0),
      started: number.or(0),
      until: number.or(0),
      path: number,
      over: flag,
      echoes: things<MemoryFragment>(
        ({ pos }) => Array.isArray(pos),
        ({ i }) => `fragment ${i}`,
      ).or([]),
    },
    { started: ["seed", "until", "echoes", "path", "over"] },
  ).or(null),
  folBond: table(record<BondRecord>({ xp: amount.or(0) })).or({}),
  companions: record<SaveState["companions"]>({ active: text.or("comp_sprite") }).or({}),
  profileBadges: list<string>().or([]),
  hasNewBadges: staysHere(flag),
  seeressMet: flag,
  echoCharms: things<SoulCharm>(({ traits }) => Array.isArray(traits)).or([]),
  echoEquipped: text.or(null),
  "player.spec": text,
  "player.specUsed": flag,
  eventPaths: record<TrialPathRecord>(
    {
      cyc: number.or(0),
      ap: highest.or(0),
      exp: formerly(total, amount.or(0)),
      finalClaimed: done.or(false),
      base: record<TrialPathRecord["base"]>(atStart).or({}),
      days: table(record<TrialDayRecord>({ freeDone: flag, sealDone: flag })).or({}),
    },
    { cyc: ["ap", "exp", "finalClaimed", "base", "days"] },
  ),
} satisfies Partial<SaveTable>;
