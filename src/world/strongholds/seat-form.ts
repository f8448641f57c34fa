/** What others may say of a Seat and its holder, to the server and to each other. */

import * as v from "valibot";
import { amount, heroLevel, ifSound, shownName, word } from "../../basics/forms";
import { clamp } from "../../basics/numbers";

const share = v.pipe(
  amount,
  v.transform((part) => clamp(part, 0, 1)),
);

export const seatForm = v.object({
  owner: word,
  name: shownName,
  level: heroLevel,
  hp: share,
  since: v.optional(amount),
  visit: v.optional(amount),
  rampart: v.optional(amount),
  guard: ifSound(v.object({ v: share, until: amount })),
  accruedDay: v.optional(amount),
  reward: v.nullish(word),
  offers: v.nullish(v.pipe(v.array(word), v.maxLength(3))),
});
