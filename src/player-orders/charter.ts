/** What an Order of players says of itself, as the game and its server know it. */

import * as v from "valibot";
import { count, heroLevel, ifSound, listOf, shownName, word } from "../basics/forms";

export const LANGUAGES = ["English", "Polski", "Deutsch", "Русский", "中文"] as const;
export const ENGAGEMENTS = ["Pacifist", "Balanced", "Aggressive"] as const;

/** From this level on players join, and from that one they found. */
export const JOIN_LEVEL = 25;
export const FOUND_LEVEL = 100;
export const SHORTEST_NAME = 3;
/** So much of a name stands in the windows of other players. */
const LONGEST_NAME = 60;

/** Whoever joins takes over what his Order holds: no honest one holds more. */
export const MOST_HELD = 1e9;

const el = v.pipe(v.string(), v.regex(/^[a-z]{1,20}$/));
const lang = v.picklist(LANGUAGES);
const engagement = v.picklist(ENGAGEMENTS);
export const level = v.pipe(count, v.minValue(1), v.maxValue(20));

/** What a founder sends. */
export const charter = v.object({
  name: v.pipe(
    word,
    v.trim(),
    v.minLength(SHORTEST_NAME),
    v.transform((name) => name.slice(0, LONGEST_NAME)),
  ),
  el,
  lang,
  engagement,
  minLvl: heroLevel,
});

const held = ifSound(v.pipe(count, v.maxValue(MOST_HELD)));

/** The Orders that the server lists. Whatever is not sound in one, counts as not there. */
export const directory = v.object({
  orders: listOf(
    v.object({
      id: word,
      name: word,
      el: ifSound(el),
      lang: ifSound(lang),
      engagement: ifSound(engagement),
      min_lvl: ifSound(heroLevel),
      motto: ifSound(word),
      level: ifSound(level),
      orns: held,
      treasury: held,
      member_count: ifSound(count),
      arch_magister_name: ifSound(shownName),
      crest: ifSound(v.pipe(v.string(), v.maxLength(8))),
    }),
  ),
});

/** The members of one, its Arch-Magister first. */
export const roster = v.object({
  roster: listOf(
    v.object({
      name: shownName,
      role: v.picklist(["Arch-Magister", "Initiate"]),
      lvl: heroLevel,
      /** His class. */
      cls: shownName,
      benched: ifSound(v.boolean()),
      /** In Order Gnosis. */
      contrib: count,
    }),
  ),
});
