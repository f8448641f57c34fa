/**
 * What everybody may see of a hero: as his game sends it with each sync, as the server hands it on, and as the games of
 * the others read it.
 */

import * as v from "valibot";
import {
  amount,
  beginning,
  count,
  heroLevel,
  id,
  ifSound,
  listOf,
  pictureName,
  place,
  serverId,
  shownName,
  soundParts,
  tier,
  tint,
  word,
} from "../../basics/forms";

const wornId = v.nullish(id);
const look = v.object({ sprite: pictureName, filter: tint });
const [lat, lng] = place.items;
const building = v.object({ id, type: id, level: v.pipe(count, v.minValue(1), v.maxValue(999)), pos: place });
const town = v.object({ name: v.optional(shownName), lat, lng });
const worn = v.object({ outfit: wornId, aura: wornId, mani: wornId, mani2: wornId, title: wornId });
const colour = v.pipe(v.string(), v.regex(/^#[0-9a-f]{3,8}$/i));

const figures = {
  hp: amount,
  mp: amount,
  att: amount,
  def: amount,
  mag: amount,
  res: amount,
  dex: amount,
  crit: amount,
  ward: amount,
  el: v.nullable(shownName),
};
const gear = v.object({
  slot: id,
  type: v.nullable(id),
  cid: v.nullable(id),
  name: word,
  icon: id,
  q: shownName,
  color: colour,
  tier: v.nullable(tier),
  el: v.nullable(id),
  stats: v.record(id, amount),
});
const medal = v.object({ name: shownName, got: count });

/** What a player may write about himself. */
export const LONGEST_NOTE = 160;

export type PublicProfile = v.InferOutput<typeof publicProfile>;

export const publicProfile = v.object({
  v: v.literal(1),
  /** When it was made. */
  t: amount,
  className: shownName,
  tier,
  spec: v.nullable(shownName),
  title: v.nullable(id),
  look: v.nullable(look),
  faction: v.nullable(shownName),
  originTown: v.nullable(town),
  buildings: v.pipe(v.array(building), v.maxLength(30)),
  stats: v.partial(v.object(figures)),
  equipment: v.pipe(v.array(gear), v.maxLength(20)),
  achievements: v.record(id, amount),
  medals: v.pipe(v.array(medal), v.maxLength(100)),
});

/** What the lists show of a hero, out of his record. Whatever is not sound in it, counts as not there. */
export const heroCard = v.object({
  level: v.fallback(heroLevel, 1),
  exp: v.fallback(amount, 0),
  classId: v.fallback(id, "warrior"),
  cosm: v.fallback(worn, {}),
  stats: v.fallback(v.object({ kills: count, bosses: count, dungeons: count }), {
    kills: 0,
    bosses: 0,
    dungeons: 0,
  }),
  _ext: v.fallback(
    v.object({
      arena: v.fallback(v.object({ rating: count }), { rating: 1000 }),
      towerBestFloors: v.fallback(v.record(id, count), {}),
    }),
    { arena: { rating: 1000 }, towerBestFloors: {} },
  ),
});

export type PlayerCard = v.InferOutput<typeof playerCard>;

/** Another player, as every list shows him. Whatever is not sound in it, counts as not there. */
export const playerCard = v.object({
  id: serverId,
  name: shownName,
  level: v.fallback(heroLevel, 1),
  classId: ifSound(id),
  className: ifSound(shownName),
  tier: ifSound(tier),
  online: ifSound(v.boolean()),
  /** In milliseconds. */
  last_seen: ifSound(amount),
  look: ifSound(v.nullable(look)),
  cosm: ifSound(v.nullable(worn)),
  /** What he wears on his profile, by their ids. */
  badges: ifSound(v.pipe(v.array(id), v.maxLength(3))),
  /** Of a party member: he counts for its bonuses. */
  active: ifSound(v.boolean()),

  // Only friends and party members hear where somebody is and lives.
  lat: ifSound(lat),
  lon: ifSound(lng),
  originTown: ifSound(town),
  buildings: ifSound(listOf(building)),
});

export type PlayerProfile = v.InferOutput<typeof playerProfile>;

/** All that a player shows of himself, as far as it is sound. Who has never been synced shows little. */
export const playerProfile = v.object({
  ...soundParts({
    ...publicProfile.entries,
    stats: soundParts(figures),
    equipment: v.pipe(listOf(gear), v.maxLength(20)),
    achievements: v.record(id, v.fallback(amount, 0)),
    medals: v.pipe(listOf(medal), v.maxLength(100)),
  }).entries,
  ...v.pick(playerCard, ["id", "name", "level", "classId", "cosm", "badges", "online", "last_seen"]).entries,
  friends: v.fallback(count, 0),
  /** The first day, as "2026-08-14". */
  joined: ifSound(v.nullable(shownName)),
  /** What he writes about himself. */
  bio: v.fallback(beginning(LONGEST_NOTE), ""),
  /** How the player stands to him. */
  relation: ifSound(v.picklist(["self", "friend", "sent", "received", "none"])),
});
