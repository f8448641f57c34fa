// Who holds which Seat of a Stronghold: whoever won it last.
import * as v from "valibot";
import { seatForm } from "../src/world/strongholds/seat-form";
import { take } from "./allowances";
import type { Data } from "./database";
import { type PlayerCall, player, Refusal, word } from "./route";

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
  slot: seatForm,
});
/** More than anybody can visit. */
const MOST = 1000;
/** Each of them is a fight; those of a long day offline come at once. */
const conquests = { what: "conquer", atOnce: 25, pause: 10 * 60_000 };

export const routes = [
  player("POST /api/settlements/claim", claim, claimed),
  player("GET /api/settlements/:id", readSeats),
];

function claim({ data, account, now, body: { settlementId, bracket, slot } }: PlayerCall<typeof claimed>) {
  const holder = data.row<{ account: string; since: number | null }>`
    SELECT account, slot ->> '$.since' AS since FROM seats
    WHERE settlement = ${settlementId} AND bracket = ${bracket}`;
  if (holder?.account !== account) {
    const lost = data.row<{ since: number | null }>`SELECT since FROM lostSeats
      WHERE account = ${account} AND settlement = ${settlementId} AND bracket = ${bracket}`;
    // He says it again, or chooses a tribute, and has yet to hear that the Seat is another's.
    if (lost && lost.since === slot.since) return undefined;
    if (!lost && countSeats(data, account) >= MOST) throw new Refusal(429, "You hold too many Seats.");
    take(data, now, conquests, account);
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

/** Whatever name he has given himself: nobody but the holder is told that a Seat is his own. */
function readSeats({ data, account, path }: PlayerCall) {
  const seats = data.rows<{ bracket: string; account: string; slot: string }>`
    SELECT bracket, account, slot FROM seats WHERE settlement = ${path.id}`;
  const seen = seats.map(({ bracket, account: holder, slot }) => {
    const seat = JSON.parse(slot);
    return [bracket, holder === account ? seat : { ...seat, owner: holder }];
  });
  return { slots: Object.fromEntries(seen) };
}
