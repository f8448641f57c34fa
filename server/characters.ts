// The server's copy of each character, and the sync that keeps it in step with the player's devices.
import { gunzipSync } from "node:zlib";
import * as v from "valibot";
import { isRecord } from "../src/basics/own-rows";
import type { Data } from "./database";
import { rankInOrders } from "./order-rankings";
import { noteMembership } from "./player-orders";
import { show } from "./players";
import { amount, type PlayerCall, player, Refusal, word } from "./route";

export const tables = `
  CREATE TABLE IF NOT EXISTS characters (
    account TEXT PRIMARY KEY REFERENCES accounts ON DELETE CASCADE,
    name TEXT NOT NULL,
    revision INTEGER NOT NULL DEFAULT 1,
    sent TEXT NOT NULL,              -- the last accepted sync as it came, as a rule packed
    inventoryTime INTEGER,           -- of the client's clock; none before the first sync
    nonces TEXT NOT NULL DEFAULT '[]', -- of the last accepted request, after those that it has overtaken
    battlesAck INTEGER,              -- the end of the newest battle taken in
    battles INTEGER NOT NULL DEFAULT 0
  );
  CREATE TABLE IF NOT EXISTS corrections (
    account TEXT PRIMARY KEY REFERENCES accounts ON DELETE CASCADE,
    guard TEXT NOT NULL,             -- what the client is told to take back
    outcome TEXT NOT NULL            -- the fields of the character as they are afterwards
  );`;

const record = v.custom<Record<string, unknown>>(isRecord);
const place = v.nullish(amount, null);
/** What a later reader of the character would stumble over; the rest is the client's own business. */
const syncForm = v.object({
  data: v.looseObject({
    name: v.string(),
    level: amount,
    exp: amount,
    inventory: v.optional(v.array(record)),
    battles: v.optional(v.array(v.object({ t1: amount })), []),
    public: v.optional(v.looseObject({ t: v.optional(amount) })),
    _sync_rev: v.nullish(amount, 0),
    _client_nonce: v.optional(word),
    _unacked_nonces: v.optional(v.pipe(v.array(word), v.maxLength(20)), []),
  }),
  lat: place,
  lon: place,
});

export const routes = [
  { ...player("GET /api/player/me", readCharacter), isLong: true },
  { ...player("POST /api/player/sync", sync, syncForm), isLong: true, largest: 4 * 1024 * 1024 },
];

interface Row {
  name: string;
  revision: number;
  sent: string | Uint8Array;
  inventoryTime: number | null;
  nonces: string;
  battlesAck: number | null;
  battles: number;
}

export function createCharacter(data: Data, account: string, name: string, classId: string) {
  // Identity only: the client fills in the rest, and would take an empty bag or 0 gold for the truth.
  const sent = JSON.stringify({ data: { name, classId, level: 1, exp: 0 } });
  data.run`INSERT INTO characters (account, name, sent) VALUES (${account}, ${name}, ${sent})`;
  show(data, account, { classId });
}

/** The character as the client reads it, in the words of a refused sync. */
export function storedCharacter(data: Data, account: string) {
  const row = data.row<Row>`SELECT * FROM characters WHERE account = ${account}`!;
  const { _client_nonce, _unacked_nonces, battles, public: profile, ...character } = open(row.sent).data;
  character._sync_rev = row.revision;
  character._last_nonce = JSON.parse(row.nonces).at(-1);
  if (row.inventoryTime !== null) Object.assign(character, { inv_srv: true, inv_t: row.inventoryTime });
  return {
    character,
    nickname: row.name,
    sync_rev: row.revision,
    level: character.level,
    class_id: character.classId ?? character.class,
  };
}

function open(sent: Row["sent"]) {
  const bytes = Buffer.from(sent as Uint8Array);
  const isPacked = bytes[0] === 0x1f;
  return JSON.parse((isPacked ? gunzipSync(bytes) : bytes).toString());
}

function readCharacter({ data, account }: PlayerCall) {
  const { character, ...identity } = storedCharacter(data, account);
  return { data: character, ...identity };
}

function sync({ data, account, now, body, sent }: PlayerCall<typeof syncForm>) {
  const { _client_nonce: nonce, _unacked_nonces: unacked, battles, public: profile } = body.data;
  const stored = data.row<Omit<Row, "sent">>`
    SELECT name, revision, nonces, battlesAck FROM characters WHERE account = ${account}`!;
  if (body.data.name !== stored.name) throw new Refusal(400, "This is another player's character.");

  // Sent twice, or overtaken on its way by a later request that named it: nothing in it is news.
  const nonces: string[] = JSON.parse(stored.nonces);
  if (nonce !== undefined && nonces.includes(nonce)) return accepted(stored.revision, stored.battlesAck);

  // The client may not have seen the answer to its last accepted request; it is up to date all the same.
  if (body.data._sync_rev < stored.revision && !unacked.includes(nonces.at(-1)!)) {
    throw new Refusal(409, "Stale revision.", { stale: true, ...storedCharacter(data, account) });
  }

  // Phones are ahead of a restored backup: with a lower number, the player's other ones would not see this copy as news.
  const revision = Math.max(stored.revision, body.data._sync_rev) + 1;
  const correction = takeCorrection(data, account);
  const corrected = correction && JSON.stringify({ data: { ...body.data, ...correction.outcome } });
  const ends = battles.map((battle) => battle.t1);
  const news = ends.filter((end) => end > (stored.battlesAck ?? 0));
  const battlesAck = ends.length ? Math.max(...ends) : null;
  data.run`UPDATE characters SET
      revision = ${revision},
      sent = ${corrected ?? sent},
      inventoryTime = ${profile?.t ?? (timeOf(nonce) || now)},
      nonces = ${JSON.stringify(nonce ? [...unacked, nonce] : [])},
      battlesAck = coalesce(${battlesAck}, battlesAck),
      battles = battles + ${news.length}
    WHERE account = ${account}`;
  const hero = { ...body.data, ...correction?.outcome };
  show(data, account, hero, { lat: body.lat, lon: body.lon });
  rankInOrders(data, account, hero);
  noteMembership(data, account, hero);
  return { ...accepted(revision, battlesAck), guard: correction?.guard };
}

/** When the client has packed a request, by its own clock: the mark "n_mos8v1k0_x7f2" begins with it. */
function timeOf(nonce = "") {
  return Number.parseInt(/^n_(\w{8})_/.exec(nonce)?.[1] ?? "", 36);
}

/** This server finds no fault with anybody by itself: tests leave corrections here. */
function takeCorrection(data: Data, account: string) {
  const row = data.row<{ guard: string; outcome: string }>`
    DELETE FROM corrections WHERE account = ${account} RETURNING guard, outcome`;
  return row && { guard: JSON.parse(row.guard), outcome: JSON.parse(row.outcome) };
}

function accepted(revision: number, battlesAck: number | null) {
  return { sync_rev: revision, battlesAck: battlesAck ?? undefined };
}
