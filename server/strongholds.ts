// Who holds which Seat of a Stronghold: whoever claimed it last.
import { fields, type PlayerCall, player, Refusal } from "./route";

export const tables = `
  CREATE TABLE IF NOT EXISTS seats (
    settlement TEXT NOT NULL,
    bracket TEXT NOT NULL,
    account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
    slot TEXT NOT NULL,
    PRIMARY KEY (settlement, bracket)
  );`;

export const routes = [
  player("POST /api/settlements/claim", claim),
  player("GET /api/settlements/:id", readSeats),
];

function claim({ data, account, body }: PlayerCall) {
  const { settlementId, bracket } = fields(body, ["settlementId", "bracket"]);
  const slot = fields((body as { slot: unknown }).slot, ["owner", "name"], ["level", "hp"]);
  if (!/^settle:-?\d+:-?\d+$/.test(settlementId) || !/^b\d+$/.test(bracket)) {
    throw new Refusal(400, "There is no such Seat.");
  }
  data.run`INSERT OR REPLACE INTO seats (settlement, bracket, account, slot)
    VALUES (${settlementId}, ${bracket}, ${account}, ${JSON.stringify(slot)})`;
  return undefined;
}

function readSeats({ data, path }: PlayerCall) {
  const seats = data.rows<{ bracket: string; slot: string }>`
    SELECT bracket, slot FROM seats WHERE settlement = ${path.id}`;
  return { slots: Object.fromEntries(seats.map(({ bracket, slot }) => [bracket, JSON.parse(slot)])) };
}
