/** What others may say of a Seat and its holder, to the server and to each other. */

import * as v from "valibot";
import { amount, heroLevel, shownName, word } from "../../basics/forms";
import { clamp } from "../../basics/numbers";

export const seatForm = v.object({
  owner: word,
  name: shownName,
  level: heroLevel,
  hp: v.pipe(
    amount,
    v.transform((share) => clamp(share, 0, 1)),
  ),
  since: v.optional(amount),
  visit: v.optional(amount),
  rampart: v.optional(amount),
  accruedDay: v.optional(amount),
  reward: v.nullish(word),
  offers: v.nullish(v.pipe(v.array(word), v.maxLength(3))),
});
