/**
 * What the town pays, it pays once: its clocks stand in the player's own record, so that neither a visited
 * building nor a second one starts them anew, and a phone's clock that is set back opens nothing.
 */
import type { Finds } from "../bag/purse";
import { dayText, knownTime } from "../basics/time";
import { G } from "../registry";
import type { Player, SaveState } from "../save/save-record";

declare module "../save/save-record" {
  interface SaveState {
    /** The time of the last payout of each kind. */
    payouts?: Record<string, number>;
    /** The coins of the last days, by day, kind and coin. */
    paidOut?: Record<string, Counts>;
  }
}

type Payout = "tribute" | "brazier" | "offering" | "taxes" | "commission";

const COINS = ["gold", "orns", "vaultGold"] as const;
const DAYS_KEPT = 7;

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
  const days = (G.state.paidOut ??= {});
  const today = (days[dayText()] ??= {});
  for (const coin of COINS) {
    const entry = `${kind} ${coin}`;
    if (finds[coin]) today[entry] = (today[entry] ?? 0) + finds[coin];
  }
  for (const day of Object.keys(days).slice(0, -DAYS_KEPT)) delete days[day];
  G.gain(finds);
}

/** What two devices have both paid out before they heard of each other: it counts once. */
export function takeBackSecond(player: Player, ...copies: Partial<SaveState>[]) {
  const [base, one, other] = copies.map(({ paidOut }) => paidOut ?? {});
  for (const [day, entries] of Object.entries(one)) {
    for (const [entry, sum] of Object.entries(entries)) {
      const inBoth = Math.min(sum, other[day]?.[entry] ?? 0) - (base[day]?.[entry] ?? 0);
      const coin = COINS.find((name) => entry.endsWith(` ${name}`));
      if (coin && inBoth > 0) player[coin] = Math.max(0, (player[coin] ?? 0) - inBoth);
    }
  }
}
