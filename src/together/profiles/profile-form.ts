/** What everybody may see of a hero, as his game sends it with each sync; the server hands on nothing of another form. */

import * as v from "valibot";
import { amount, count, pictureName, place, tint, word } from "../../basics/forms";

const id = v.pipe(v.string(), v.regex(/^[\w:.-]{1,60}$/));
const level = v.pipe(count, v.minValue(1), v.maxValue(999));
const look = v.object({ sprite: pictureName, filter: tint });
const colour = v.pipe(v.string(), v.regex(/^#[0-9a-f]{3,8}$/i));

export type PublicProfile = v.InferOutput<typeof publicProfile>;

export const publicProfile = v.object({
  v: v.literal(1),
  /** When it was made. */
  t: amount,
  className: word,
  tier: count,
  spec: v.nullable(word),
  title: v.nullable(id),
  look: v.nullable(look),
  faction: v.nullable(word),
  originTown: v.nullable(v.object({ name: v.optional(word), lat: place.items[0], lng: place.items[1] })),
  buildings: v.pipe(v.array(v.object({ id, type: id, level, pos: place })), v.maxLength(30)),
  stats: v.partial(
    v.object({
      hp: amount,
      mp: amount,
      att: amount,
      def: amount,
      mag: amount,
      res: amount,
      dex: amount,
      crit: amount,
      ward: amount,
      el: v.nullable(word),
    }),
  ),
  equipment: v.pipe(
    v.array(
      v.object({
        slot: id,
        type: v.nullable(id),
        cid: v.nullable(id),
        name: word,
        icon: id,
        q: word,
        color: colour,
        tier: v.nullable(amount),
        el: v.nullable(word),
        stats: v.record(id, amount),
      }),
    ),
    v.maxLength(20),
  ),
  achievements: v.record(id, amount),
  medals: v.pipe(v.array(v.object({ name: word, got: count })), v.maxLength(100)),
});

/** What the lists show of a hero, out of his record. Whatever is not sound in it, counts as not there. */
export const heroCard = v.object({
  level: v.fallback(level, 1),
  exp: v.fallback(amount, 0),
  classId: v.fallback(id, "warrior"),
  cosm: v.fallback(
    v.object({
      outfit: v.nullish(id),
      aura: v.nullish(id),
      mani: v.nullish(id),
      mani2: v.nullish(id),
      title: v.nullish(id),
    }),
    {},
  ),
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
