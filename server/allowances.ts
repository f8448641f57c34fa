// How often somebody may try the doors: some times at once, and one more after each pause.
import type { Data } from "./database";
import { hashToken } from "./passwords";
import { Refusal } from "./route";

export const tables = `
  CREATE TABLE IF NOT EXISTS attempts (
    who TEXT PRIMARY KEY,            -- a hash: the data hold no addresses
    until INTEGER NOT NULL           -- when the last of them is forgotten
  );`;

interface Allowance {
  what: string;
  atOnce: number;
  pause: number;
}

/** Takes one attempt, or one that counts for several or for a part, or refuses it. */
export function take(data: Data, now: number, allowance: Allowance, who: string, counts = 1) {
  if (!grants(data, now, allowance, who, counts))
    throw new Refusal(429, "Too many attempts. Try again in a minute.");
}

/** The same, and tells whether it was there to be taken. */
export function grants(data: Data, now: number, { what, atOnce, pause }: Allowance, who: string, counts = 1) {
  const key = hashToken(`${what} ${who}`);
  const latest = now + atOnce * pause;
  // What lies beyond was written before the clock was set back.
  data.run`DELETE FROM attempts WHERE until <= ${now} OR until > ${latest} AND who = ${key}`;
  const { until } = data.row<{ until: number }>`SELECT until FROM attempts WHERE who = ${key}` ?? {
    until: now,
  };
  const after = until + Math.ceil(counts * pause);
  if (after > latest) return false;
  data.run`INSERT OR REPLACE INTO attempts (who, until) VALUES (${key}, ${after})`;
  return true;
}

/** The attempt was a good one. */
export function giveBack(data: Data, { what, pause }: Allowance, who: string) {
  data.run`UPDATE attempts SET until = until - ${pause} WHERE who = ${hashToken(`${what} ${who}`)}`;
}
