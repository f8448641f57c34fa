// Who holds which Seat of a Stronghold: whoever won it last.
import * as v from "valibot";
import type { Data } from "./database";
import { amount, type PlayerCall, player, Refusal, word } from "./route";

export const tables = `
  CREATE TABLE IF NOT EXISTS seats (
    settlement TEXT NOT NULL,
    bracket TEXT NOT NULL,
    account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
    slot TEXT NOT NULL,
    PRIMARY KEY (settlement, bracket)
  );
  CREATE INDEX IF NOT EXISTS seats_of_account ON seats (account);
  CREATE TABLE IF NOT EXISTS lostSeats (
    account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
    settlement TEXT NOT NULL,
    bracket TEXT NOT NULL,
    since REAL,                      -- when he had won it
    PRIMARY KEY (account, settlement, bracket)
  );`;

const claimed = v.object({
  settlementId: v.pipe(word, v.regex(/^settle:-?\d+:-?\d+$/)),
  bracket: v.picklist(["b23", "b45", "b67", "b89", "b1011"]),
  slot: v.pipe(
    v.looseObject({ owner: word, name: word, level: amount, hp: amount, since: v.optional(amount) }),
    v.check((slot) => JSON.stringify(slot).length < 2000),
  ),
});
/** More than anybody can visit. */
const MOST = 1000;

export const routes = [
  player("POST /api/settlements/claim", claim, claimed),
  player("GET /api/settlements/:id", readSeats),
];

function claim({ data, account, body: { settlementId, bracket, slot } }: PlayerCall<typeof claimed>) {
  const holder = data.row<{ account: string; since: number | null }>`
    SELECT account, slot ->> '$.since' AS since FROM seats
    WHERE settlement = ${settlementId} AND bracket = ${bracket}`;
  if (holder?.account !== account) {
    const lost = data.row<{ since: number | null }>`SELECT since FROM lostSeats
      WHERE account = ${account} AND settlement = ${settlementId} AND bracket = ${bracket}`;
    // He says it again, or chooses a tribute, and has yet to hear that the Seat is another's.
    if (lost && lost.since === slot.since) return undefined;
    if (!lost && countSeats(data, account) >= MOST) throw new Refusal(429, "You hold too many Seats.");
    data.run`DELETE FROM lostSeats
      WHERE account = ${account} AND settlement = ${settlementId} AND bracket = ${bracket}`;
    if (holder)
      data.run`INSERT OR REPLACE INTO lostSeats (account, settlement, bracket, since)
        VALUES (${holder.account}, ${settlementId}, ${bracket}, ${holder.since})`;
  }
  data.run`INSERT OR REPLACE INTO seats (settlement, bracket, account, slot)
    VALUES (${settlementId}, ${bracket}, ${account}, ${JSON.stringify(slot)})`;
  return undefined;
}

function countSeats(data: Data, account: string) {
  const { count } = data.row<{ count: number }>`
    SELECT (SELECT count(*) FROM seats WHERE account = ${account})
      + (SELECT count(*) FROM lostSeats WHERE account = ${account}) AS count`!;
  return count;
}

function readSeats({ data, path }: PlayerCall) {
  const seats = data.rows<{ bracket: string; slot: string }>`
    SELECT bracket, slot FROM seats WHERE settlement = ${path.id}`;
  return { slots: Object.fromEntries(seats.map(({ bracket, slot }) => [bracket, JSON.parse(slot)])) };
}
