// Who holds which Seat of a Stronghold: whoever claimed it last.
import * as v from "valibot";
import { amount, type PlayerCall, player, Refusal, word } from "./route";

export const tables = `
  CREATE TABLE IF NOT EXISTS seats (
    settlement TEXT NOT NULL,
    bracket TEXT NOT NULL,
    account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
    slot TEXT NOT NULL,
    PRIMARY KEY (settlement, bracket)
  );
  CREATE INDEX IF NOT EXISTS seats_of_account ON seats (account);`;

const claimed = v.object({
  settlementId: v.pipe(word, v.regex(/^settle:-?\d+:-?\d+$/)),
  bracket: v.pipe(word, v.regex(/^b\d+$/)),
  slot: v.pipe(
    v.looseObject({ owner: word, name: word, level: amount, hp: amount }),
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
  const { held } = data.row<{ held: number }>`SELECT count(*) AS held FROM seats WHERE account = ${account}`!;
  if (held >= MOST) throw new Refusal(429, "You hold too many Seats.");
  data.run`INSERT OR REPLACE INTO seats (settlement, bracket, account, slot)
    VALUES (${settlementId}, ${bracket}, ${account}, ${JSON.stringify(slot)})`;
  return undefined;
}

function readSeats({ data, path }: PlayerCall) {
  const seats = data.rows<{ bracket: string; slot: string }>`
    SELECT bracket, slot FROM seats WHERE settlement = ${path.id}`;
  return { slots: Object.fromEntries(seats.map(({ bracket, slot }) => [bracket, JSON.parse(slot)])) };
}
