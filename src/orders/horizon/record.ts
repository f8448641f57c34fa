/** What the Order of the Horizon knows of the hero, and how the records of two devices become one. */

import { isRecord } from "../../basics/own-rows";
import {
  amount,
  done,
  flag,
  highest,
  list,
  number,
  places,
  record,
  table,
  text,
  things,
} from "../../save/kinds";
import { everEarned, risen } from "../ranks";

declare module "../../save/save-record" {
  interface SaveState {
    /** The Order of the Horizon. */
    traveler: TravelerState;
    /** Its challenges of the week. */
    trials?: WeeklyChallengeState;
  }
}

export interface TravelerState {
  /** To which `dailyMeters` and `dailyClaimed` belong, and `weeklyMeters` and `weeklyClaimed`. */
  day: string;
  week: number;
  /** The hero has seen his page or the hall. */
  opened: boolean;
  /** The rank, and what was earned since. */
  guildLvl: number;
  guildXp: number;
  dailyMeters: number;
  weeklyMeters: number;
  /** So much of all that the hero has ever walked is counted here. */
  lastWalked?: number;
  dailyClaimed: boolean[];
  weeklyClaimed: boolean;
  /** Path Imprints in store, and how many were ever charged. */
  aspectsInv: number;
  aspectsCharged: number;
  slots: (ImprintSlot | null)[];
  manifests: SwornShade[];
  /** The ids of those who go to the Trials. */
  party: string[];
  /** The next one. */
  trialStage: number;
  /** Metres towards the next find of the Horned Hare. */
  wolpProgM: number;
  /** Newest first. */
  log: { msg: string; at: number }[];
  /** The ranks whose milestones were paid. */
  unlockedAllegiance: number[];
  /** The exploration groups that were beaten today, by their keys. */
  explored?: { day: string; cleared: Record<string, boolean> };
}

/** A Path Imprint that is charged by walking. */
export interface ImprintSlot {
  id: string;
  name: string;
  /** Of the Shade that it calls; without one, chance decides. */
  tier: number | null;
  img: string;
  steps: number;
  reqSteps: number;
  startedAt: number;
}

/** The spirit of a monster. There is one of each species. */
export interface SwornShade {
  id: string;
  mid: string;
  name: string;
  sprite: string;
  tier: number;
  lvl: number;
  wins: number;
  hp: number;
  atk: number;
  def: number;
  spd: number;
}

export type WeeklyGoal = "km" | "kills" | "bosses";

interface WeeklyChallengeState {
  /** The week. */
  wk: number;
  /** What the hero had done before. */
  base: Record<WeeklyGoal, number>;
  /** The challenges that were paid. */
  done: Partial<Record<WeeklyGoal, boolean>>;
}

/** Raises the rank as long as there is enough for the next one. */
export function rise(order: TravelerState) {
  const { lvl, xp } = risen("distance", order.guildLvl, order.guildXp);
  Object.assign(order, { guildLvl: lvl, guildXp: xp });
}

const imprint = record<ImprintSlot>({
  id: text.or(""),
  name: text.or(""),
  tier: number.or(null),
  img: text.or("aeon/luck"),
  steps: amount.or(0),
  reqSteps: number.or(3000),
  startedAt: number.or(0),
}).or(null);

/** Both devices charge one Imprint; once it was used up on one of them, it is gone. */
const slot: typeof imprint = {
  ...imprint,
  merge(...copies) {
    const [before, leading, other] = copies.map((copy) => (isRecord(copy) ? copy.id : undefined));
    if (leading === other) return imprint.merge(...copies);
    const isNew = (id: unknown) => id && id !== before;
    return isNew(leading) ? copies[1] : isNew(other) ? copies[2] : null;
  },
};

const fields = record<TravelerState>(
  {
    day: text.or(""),
    week: number.or(0),
    opened: flag.or(false),
    guildLvl: highest.or(1),
    guildXp: amount.or(0),
    dailyMeters: amount.or(0),
    weeklyMeters: amount.or(0),
    lastWalked: amount,
    dailyClaimed: places(3, done.or(false)).or([]),
    weeklyClaimed: done.or(false),
    aspectsInv: amount.or(2),
    aspectsCharged: amount.or(0),
    slots: places(3, slot).or([]),
    manifests: things<SwornShade>(undefined, ({ mid }) => mid, {
      lvl: number.or(1),
      wins: number.or(0),
      hp: number.or(180),
      atk: number.or(25),
      def: number.or(15),
    }).or([]),
    party: list<string>().or([]),
    trialStage: highest.or(1),
    wolpProgM: amount.or(0),
    log: list<TravelerState["log"][number]>().or([]),
    unlockedAllegiance: list<number>().or([]),
    explored: record<NonNullable<TravelerState["explored"]>>(
      { day: text.or(""), cleared: table(done).or({}) },
      { day: ["cleared"] },
    ),
  },
  { day: ["dailyMeters", "dailyClaimed"], week: ["weeklyMeters", "weeklyClaimed"] },
).or({ aspectsInv: 3 });

/** What both devices have walked and earned adds up, though one of them has risen with it. */
export const horizonKind: typeof fields = {
  ...fields,
  merge(...copies) {
    const [base = fields.mend(undefined), leading = base, other = base] = copies.map(inSums);
    const merged = fields.merge(base, leading, other) as TravelerState;
    merged.unlockedAllegiance = [
      ...new Set([leading, other].flatMap(({ unlockedAllegiance = [] }) => unlockedAllegiance)),
    ];
    merged.aspectsInv += displaced(base, leading, other);
    rise(merged);
    return merged;
  },
};

type Copy = Partial<TravelerState>;

/** All that was ever earned stands as experience of the first rank. */
function inSums(copy: unknown): Copy | undefined {
  if (!isRecord(copy)) return undefined;
  const { guildLvl, guildXp } = copy as Copy;
  const sum = everEarned("distance", Number(guildLvl) || 1, Number(guildXp) || 0);
  return { ...copy, guildLvl: 1, guildXp: sum };
}

/** Two devices have filled one slot: so many Imprints go back into the store. */
function displaced({ slots: before = [] }: Copy, { slots: ours = [] }: Copy, { slots: theirs = [] }: Copy) {
  const filled = (slots: typeof ours, place: number) =>
    slots[place]?.id !== before[place]?.id && slots[place]?.id;
  return ours.filter((_, place) => {
    const [one, another] = [filled(ours, place), filled(theirs, place)];
    return one && another && one !== another;
  }).length;
}

export const challengesKind = record<WeeklyChallengeState>(
  {
    wk: number.or(0),
    base: record<WeeklyChallengeState["base"]>({
      km: number.or(0),
      kills: number.or(0),
      bosses: number.or(0),
    }).or({}),
    done: table(done).or({}),
  },
  { wk: ["base", "done"] },
);
