/**
 * The Order of players to which the hero belongs. The server knows who its members are; what it earns, spends and
 * fights stands in the record of each of them, for himself.
 */

import { isRecord } from "../basics/own-rows";
import { DAY, knownTime, MINUTE, shortTime } from "../basics/time";
import type { MapEntity } from "../bestiary/map-entity";
import { G } from "../registry";
import { amount, anyRecord, flag, highest, number, record, table, text, things, whole } from "../save/kinds";

declare module "../save/save-record" {
  interface SaveState {
    /** The Order of players that he has joined. */
    kingdom?: PlayerOrder | null;
    /** Copies of those that were founded on this device. */
    playerOrders?: PlayerOrder[];
  }
}

declare module "../bag/purse" {
  interface Amounts {
    /** What his Order of players holds: Order Gnosis, Florins, and how much of it he has brought. */
    kingdom?: { orns?: number; florens?: number; myContrib?: number };
  }
}

export interface PlayerOrder {
  id: string;
  name: string;
  /** Its element. */
  el?: string;
  /** What its Arch-Magister has written over the gate. */
  motto?: string;
  level?: number;
  /** Order Gnosis. */
  orns?: number;
  /** Florins. */
  florens?: number;
  /** What the hero has brought, in Order Gnosis. */
  myContrib?: number;
  raidsSlain?: number;
  gauntletClears?: number;
  warWins?: number;
  war?: object | null;
  /** The raids that live, by tier, and from when on the next of a tier may come. */
  raids?: Record<string, OrderRaid>;
  raidRespawn?: Record<string, number>;
  /** The share of a raid in percent behind which the hero holds back. */
  raidCap?: number;
  gauntlet?: OrderCrucible | null;
  gauntletDoneAt?: number;
  quests?: OrderQuest[];
  /** The day for which they were drawn. */
  questsDay?: string;
  /** Until when each brazier burns, and each research lasts. */
  temple?: Record<string, number>;
  research?: Record<string, number>;
  lastDonateAt?: number;
  /** He stands in the reserve. */
  benched?: boolean;
  role?: string;
  /** Its founder's name. */
  archMagister?: string;
  lang?: string;
  engagement?: string;
  minLvl?: number;
  left?: boolean;
  /** It was founded here, and the server has yet to hear of it. */
  isUnheard?: boolean;
}

export interface OrderRaid {
  ent: MapEntity;
  startedAt: number;
  /** By the hero, in all attempts. */
  dmgDealt: number;
}

/** The run of the Order Trials. */
export interface OrderCrucible {
  floor: number;
  maxFloor: number;
  seed: string;
}

export interface OrderQuest {
  id: string;
  num: number;
  stars: number;
  title: string;
  kind: "kills" | "bosses" | "dungeons";
  target: number;
  prog: number;
  accepted: boolean;
  /** It was turned in. */
  done: boolean;
  rewardOrns: number;
  rewardFlorins: number;
}

/** The game's own Orders of earlier days, which nobody can belong to any more. */
const RETIRED = [
  "k_sunpyre",
  "k_frosttide",
  "k_stone",
  "k_tempest",
  "cave_people",
  "earthen_empire",
  "ukrainian_storm",
  "czech_slovakia",
  "grimwoods",
  "solar_dragons",
];

/** To be changed in place. */
export function currentOrder() {
  const order = G.state?.kingdom;
  if (!order || order.left) return null;
  if (!RETIRED.includes(order.id)) return order;
  G.state.kingdom = null;
  return null;
}

/** Milliseconds until a time that the record knows. */
export const timeTo = (time?: number) => Math.max(0, knownTime(time) - Date.now());

/** What is left of the day's wait that began then. */
export const kLeft = (at?: number) => (at ? timeTo(at + DAY) : 0);

/** Rests that last a day, told as "5h 40m". */
export const kFmt = (ms: number) => shortTime(Math.ceil(ms / MINUTE));

// ---------- Of two devices ----------

const kind = record<PlayerOrder>(
  {
    id: text.or(""),
    name: text.or(""),
    el: text,
    motto: text,
    level: number,
    orns: amount,
    florens: amount,
    myContrib: amount,
    raidsSlain: amount,
    gauntletClears: amount,
    warWins: amount,
    war: anyRecord().or(null),
    raids: table(
      record<OrderRaid>({ ent: whole<MapEntity>().or({}), startedAt: number.or(0), dmgDealt: amount.or(0) }),
    ),
    raidRespawn: table(highest),
    raidCap: number,
    gauntlet: whole<OrderCrucible>().or(null),
    gauntletDoneAt: highest,
    quests: things<OrderQuest>(),
    questsDay: text,
    temple: table(highest),
    research: table(highest),
    lastDonateAt: highest,
    benched: flag,
    role: text,
    archMagister: text,
    lang: text,
    engagement: text,
    minLvl: number,
    left: flag,
    isUnheard: flag,
  },
  { questsDay: ["quests"], gauntletDoneAt: ["gauntlet"] },
);

/** Whoever has left an Order on one device, or joined another, is no longer in it on any. */
export const playerOrderKind: typeof kind = {
  ...kind,
  merge(base, leading, other) {
    const [before, here, there] = [base, leading, other].map((copy) =>
      isRecord(copy) ? copy.id : undefined,
    );
    if (here !== there) return here === before ? other : leading;
    return here === before ? kind.merge(base, leading, other) : leading;
  },
};
