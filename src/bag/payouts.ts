/**
 * What the town pays, it pays once: its clocks stand in the player's own record, so that neither a visited
 * building nor a second one starts them anew, and a phone's clock that is set back opens nothing.
 */

import { dayText, knownTime } from "../basics/time";
import { G } from "../registry";
import type { Finds } from "./purse";

declare module "../save/save-record" {
  interface SaveState {
    /** The time of the last payout of each kind. */
    payouts?: Record<string, number>;
  }
}

type Payout =
  ("tribute" | "brazier" | "offering" | "taxes" | "commission" | "rite") | ("lesser_met" | "greater_met");

function lastOf(kind: Payout) {
  const payouts = (G.state.payouts ??= {});
  return (payouts[kind] = knownTime(payouts[kind]));
}

/** Whether it was paid on this day of the calendar, or on a later one. */
export function isPaidToday(kind: Payout) {
  return lastOf(kind) >= new Date().setHours(0, 0, 0, 0);
}

/** Milliseconds until so much time has passed since the last one. */
export function payoutIn(kind: Payout, pause: number) {
  return Math.max(0, lastOf(kind) + pause - Date.now());
}

/** It is noted before anything is given: whatever happens then, nothing is given twice. */
export function payOut(kind: Payout, finds: Finds = {}) {
  (G.state.payouts ??= {})[kind] = Date.now();
  G.gain(finds, `${kind} ${dayText()}`);
}
