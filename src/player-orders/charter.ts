/** What an Order of players says of itself, as the game and its server know it. */

import * as v from "valibot";
import { count, word } from "../basics/forms";

export const LANGUAGES = ["English", "Polski", "Deutsch", "Русский", "中文"] as const;
export const ENGAGEMENTS = ["Pacifist", "Balanced", "Aggressive"] as const;

/** From this level on players join, and from that one they found. */
export const JOIN_LEVEL = 25;
export const FOUND_LEVEL = 100;
export const SHORTEST_NAME = 3;
/** So much of a name stands in the windows of other players. */
const LONGEST_NAME = 60;

/** What a founder sends. */
export const charter = v.object({
  name: v.pipe(
    word,
    v.trim(),
    v.minLength(SHORTEST_NAME),
    v.transform((name) => name.slice(0, LONGEST_NAME)),
  ),
  el: v.pipe(v.string(), v.regex(/^[a-z]{1,20}$/)),
  lang: v.picklist(LANGUAGES),
  engagement: v.picklist(ENGAGEMENTS),
  minLvl: v.pipe(count, v.minValue(1), v.maxValue(300)),
});
