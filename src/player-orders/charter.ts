/** What an Order of players says of itself, as the game and its server know it. */

import * as v from "valibot";
import { beginning, count, heroLevel, ifSound, listOf, serverId, shownName } from "../basics/forms";

export const LANGUAGES = ["English", "Polski", "Deutsch", "Русский", "中文"] as const;
export const ENGAGEMENTS = ["Pacifist", "Balanced", "Aggressive"] as const;

/** From this level on players join, and from that one they found. */
export const JOIN_LEVEL = 25;
export const FOUND_LEVEL = 100;
export const SHORTEST_NAME = 3;
/** So much of a name stands in the windows, and of a motto in those of other players. */
const LONGEST_NAME = 60;
export const LONGEST_MOTTO = 200;

export const shownOf = (name: string) => name.slice(0, LONGEST_NAME);

/** Whoever joins takes over what his Order holds: no honest one holds more. */
export const MOST_HELD = 1e9;

const el = v.pipe(v.string(), v.regex(/^[a-z]{1,20}$/));
export const level = v.pipe(count, v.minValue(1), v.maxValue(20));

/** What a founder sends. */
export const charter = v.object({
  name: v.pipe(v.string(), v.trim(), v.minLength(SHORTEST_NAME), v.transform(shownOf)),
  el,
  lang: v.picklist(LANGUAGES),
  engagement: v.picklist(ENGAGEMENTS),
  minLvl: heroLevel,
});

const held = ifSound(v.pipe(count, v.maxValue(MOST_HELD)));

/** The Orders that the server lists. Whatever is not sound in one, counts as not there. */
export const directory = v.object({
  orders: v.fallback(
    listOf(
      v.object({
        id: serverId,
        name: beginning(LONGEST_NAME),
        el: ifSound(el),
        lang: ifSound(shownName),
        engagement: ifSound(shownName),
        min_lvl: ifSound(heroLevel),
        motto: ifSound(beginning(LONGEST_MOTTO)),
        level: ifSound(level),
        orns: held,
        treasury: held,
        member_count: ifSound(count),
        arch_magister_name: ifSound(shownName),
        crest: ifSound(v.pipe(v.string(), v.maxLength(8))),
      }),
    ),
    [],
  ),
});

/** The members of one, its Arch-Magister first. */
export const roster = v.object({
  roster: v.fallback(
    listOf(
      v.object({
        name: shownName,
        /** Whatever it calls them. */
        role: v.fallback(shownName, "Initiate"),
        lvl: v.fallback(heroLevel, 1),
        /** His class. */
        cls: v.fallback(shownName, "Halvenir"),
        benched: ifSound(v.boolean()),
        /** In Order Gnosis. */
        contrib: v.fallback(count, 0),
      }),
    ),
    [],
  ),
});
