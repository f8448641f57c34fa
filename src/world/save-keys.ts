/** What the map keeps in the save record. */
import type { Item } from "../bag/item-model";
import type { MapEntity } from "../bestiary/map-entity";
import {
  amount,
  anyRecord,
  flag,
  highest,
  list,
  names,
  number,
  position,
  record,
  staysHere,
  table,
  text,
  things,
} from "../save/kinds";
import type { SaveTable } from "../save/save-table";
import type { BountyWeek, HuntingState } from "./hunts/vigils";
import type { BazaarStock } from "./sites/bazaar";
import type { InnJob } from "./sites/wayside-inn";
import type { Blow } from "./spawns/shared-raids";
import type { Claim } from "./strongholds/claims";
import type { DuelOutcome } from "./strongholds/gate-duel";
import type { StoneMessage } from "./strongholds/messages";
import type { ProxyLoadout } from "./strongholds/proxies";
import type { SettlementRecord, SettlementSlot } from "./strongholds/seats";
import type { PendingTribute } from "./strongholds/tributes";

/** Whoever takes a Seat begins anew: nothing of the holder before him is left. */
const seatKind = record<SettlementSlot>(
  {
    owner: text.or("ai"),
    name: text.or(""),
    level: number.or(1),
    hp: number.or(1),
    since: number,
    visit: highest,
    rampart: highest,
    guard: anyRecord(),
    accruedDay: highest,
    reward: text,
    offers: list<string>(),
  },
  { since: ["owner", "name", "level", "hp", "visit", "rampart", "guard", "accruedDay", "reward", "offers"] },
);

/**
 * Each row names one field of the save record and the kind that its value must have. `satisfies`
 * lets the compiler refuse a key that SaveTable lacks, yet keeps the exact type of each row;
 * Partial allows rows to be absent here. In `weekly`, as in the Seats above, the second argument
 * ties fields to a leading one: a new `wk` takes chest, lvl, gnosis and gold with it, so a counter
 * added to the week belongs in both places. A pending tribute must have a finite number as `mult`,
 * and without an id it is named after its place. Messages are told apart by `at`, inn jobs by
 * `kind`.
 */
export const saveKeys = {
  faction: text,
  hunting: record<HuntingState>({
    candles: table(highest).or({}),
    siteCds: table(highest).or({}),
    weekly: record<BountyWeek>(
      { wk: number.or(0), chest: amount.or(0), lvl: amount.or(0), gnosis: amount.or(0), gold: amount.or(0) },
      { wk: ["chest", "lvl", "gnosis", "gold"] },
    ).or({}),
    decreeUntil: highest.or(0),
  }).or({}),
  settlements: table(
    record<SettlementRecord>({
      name: text.or(""),
      pos: position,
      slots: table(seatKind).or({}),
      duelCd: highest.or(0),
      messages: things<StoneMessage>(undefined, ({ at }) => at),
      _lastDuel: anyRecord<DuelOutcome>(),
    }),
  ).or({}),
  heldAs: names.or([]),
  claims: staysHere(things<Claim>().or([])),
  othersouls: table(
    record<ProxyLoadout>({
      name: text.or("Proxy"),
      sprite: text.or("warrior"),
      gear: table(text.or(null)).or({}),
      follower: text.or(null),
      skills: names.or([]),
    }),
  ).or({}),
  pendingTributes: things<PendingTribute>(
    ({ mult }) => Number.isFinite(mult),
    ({ id }, place) => id ?? `tribute ${place}`,
  ).or([]),
  conquestOptIn: flag.or(null),
  innJobs: table(things<InnJob>(undefined, ({ kind }) => kind)),
  bazaars: staysHere(table(anyRecord<BazaarStock>())),
  arcanists: staysHere(table(names)),
  "player.faction": text,
  "settings.mapLayers": anyRecord(),
  "world.shops": table(things<Item>()),
  "world.localPack": things<MapEntity>(),
  "world.blows": things<Blow>(),
  "world._packSeq": number,
  "world.dgVer": number,
  "world.towerVer": number,
  "world.chasmVer": number,
} satisfies Partial<SaveTable>;
