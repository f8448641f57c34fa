/** What the arena keeps in the save record. */

import { amount, record, things, whole } from "../save/kinds";
import type { SaveTable } from "../save/save-table";
import type { CrucibleRun } from "./crucible";
import type { ArenaRecord, ArenaReplay } from "./duels";

/**
 * The 1000 repeats FIRST_RATING of duels.ts, so the two must change together. Number.isFinite
 * refuses text, NaN and Infinity alike: a run whose round is "3" fails the test, as does one
 * without a text seed.
 */
export const saveKeys = {
  arenaTokens: amount,
  arena: record<ArenaRecord>({
    rating: amount.or(1000),
    wins: amount.or(0),
    losses: amount.or(0),
    coliseumClears: amount,
    replays: things<ArenaReplay>(
      ({ foe, rule }) => typeof foe === "string" && typeof rule === "string",
      ({ at }) => at,
    ).or([]),
  }),
  coliseum: whole<CrucibleRun>(
    ({ round, gold, orns, seed }) => [round, gold, orns].every(Number.isFinite) && typeof seed === "string",
  ),
} satisfies Partial<SaveTable>;
