/** The keys that many rooms read. */

import { isRecord } from "../basics/own-rows";
import {
  amount,
  anyRecord,
  counts,
  flag,
  formerly,
  highest,
  type Kinds,
  list,
  names,
  number,
  position,
  record,
  staysHere,
  table,
  text,
  things,
} from "./kinds";
import type { KnownState } from "./known-states";
import {
  type AeonBoost,
  type AeonState,
  type Building,
  COUNTERS,
  type CodexEntry,
  type PlayerCounters,
  type StoredSite,
} from "./save-record";
import type { SaveTable } from "./save-table";

/**
 * Counters add up what both devices have done: from a base of 10, copies with 13 and 12 merge to
 * 15. `endlessBest` is among them too, so its `highest` row in "player.stats" must come after the
 * spread; as an amount, bests of 8 and 9 from a base of 5 would become 12.
 */
const counters = Object.fromEntries(COUNTERS.map((name) => [name, amount.or(0)])) as Kinds<PlayerCounters>;

/**
 * A dotted name puts the row into that nested record, and `describeRecord` splits it there. A row
 * without `or` may be absent: a value that cannot be mended takes its key out of the record.
 * `_known` falls back to the mark "first" because `things` drops members without an id. In
 * "player.aeon" the newer week wins before the fields merge: if one copy is at week 7 and the
 * other at 8, the nodes of week 7 are dropped. `boosts` also accepts a record and keeps its values
 * as the list.
 */
export const saveKeys = {
  v: staysHere(number.or(1)),
  created: number.or(0),
  lastTick: staysHere(number.or(0)),
  _savedAt: staysHere(number),
  _starterPotions30: staysHere(flag),
  _known: staysHere(
    things<KnownState>(
      ({ texts }) => isRecord(texts),
      ({ mark = "first" }) => mark,
    ),
  ),

  consumables: counts.or({}),
  mats: counts.or({ ore: 0, crystal: 0 }),
  runes: counts.or({}),
  followers: names.or([]),
  activeFollower: text.or(null),
  codex: table(record<CodexEntry>({ seen: amount.or(0), kills: amount.or(0) })).or({}),
  buildings: things<Building>(({ type, pos }) => typeof type === "string" && Array.isArray(pos), undefined, {
    floors: highest,
  }).or([]),
  raids: table(number).or({}),
  celestialClasses: names.or([]),

  "player.name": text.or(""),
  "player.classId": text.or("warrior"),
  "player.level": amount.or(1),
  "player.exp": amount.or(0),
  "player.gold": amount.or(0),
  "player.orns": amount.or(0),
  "player.godMode": flag,
  "player.ownedClasses": names.or([]),
  "player.learned": names.or([]),
  "player.hp": number.or(0),
  "player.mp": number.or(0),
  "player.lastPos": position.or(null),
  "player.stats": record<PlayerCounters>({
    ...counters,
    endlessBest: highest.or(0),
    lords: amount,
    spireFights: amount,
    groups: amount,
  }).or({}),
  "player.aeon": record<AeonState>(
    {
      week: number.or(0),
      nodes: names.or([]),
      seeds: amount.or(0),
      shBase: number,
      shSpent: amount.or(0),
      bonusShards: amount.or(0),
      boosts: formerly(
        Object.values,
        things<AeonBoost>(undefined, ({ k }) => k, { v: amount.or(0), until: highest.or(0) }).or([]),
      ),
    },
    { week: ["nodes"] },
  ).or({}),
  "player.recentSkills": list<string>(),
  "player.ward": number,
  "player.st": anyRecord(),
  "player._starterPotions30": flag,
  "player._sync_rev": number,

  "settings.keepAwake": flag.or(true),
  "settings.simMode": flag.or(false),
  "settings.lang": text,
  "settings.largeText": flag,
  "settings.highContrast": flag,
  "settings.fastAnim": flag,
  "settings.notifForge": flag,
  "settings.notifWorld": flag,

  "cosm.ichor": amount.or(0),
  "cosm.owned": names.or([]),
  "cosm.aura": text.or(null),
  "cosm.mani": text.or(null),

  "world.used": table(number).or({}),
  "world.cells": table(number).or({}),
  "world.persist": table(anyRecord<StoredSite>()).or({}),
} satisfies Partial<SaveTable>;
