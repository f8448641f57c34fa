// The server's copy of each character, and the sync that keeps it in step with the player's devices.
import { isRecord } from "../src/basics/own-rows";
import type { Data } from "./database";
import { type PlayerCall, player, Refusal } from "./route";

export const tables = `
  CREATE TABLE IF NOT EXISTS characters (
    account TEXT PRIMARY KEY REFERENCES accounts ON DELETE CASCADE,
    name TEXT NOT NULL,
    revision INTEGER NOT NULL DEFAULT 1,
    record TEXT NOT NULL,            -- as the client sent it, without what stands in the columns below
    inventoryTime INTEGER,           -- of the client's clock; none before the first sync
    nonces TEXT NOT NULL DEFAULT '[]', -- of the last accepted request, after those that it has overtaken
    battlesAck INTEGER,              -- the end of the newest battle taken in
    battles INTEGER NOT NULL DEFAULT 0,
    profile TEXT,
    lat REAL,
    lon REAL
  );
  CREATE TABLE IF NOT EXISTS corrections (
    account TEXT PRIMARY KEY REFERENCES accounts ON DELETE CASCADE,
    guard TEXT NOT NULL,             -- what the client is told to take back
    outcome TEXT NOT NULL            -- the fields of the character as they are afterwards
  );`;

export const routes = [
  player("GET /api/player/me", readCharacter),
  { ...player("POST /api/player/sync", sync), largest: 10 * 1024 * 1024 },
];

interface Row {
  name: string;
  revision: number;
  record: string;
  inventoryTime: number | null;
  nonces: string;
  battlesAck: number | null;
  battles: number;
}

export function createCharacter(data: Data, account: string, name: string, classId: string) {
  // Identity only: the client fills in the rest, and would take an empty bag or 0 gold for the truth.
  const record = JSON.stringify({ name, classId, level: 1, exp: 0 });
  data.run`INSERT INTO characters (account, name, record) VALUES (${account}, ${name}, ${record})`;
}

/** The character as the client reads it, in the words of a refused sync. */
export function storedCharacter(data: Data, account: string) {
  const row = readRow(data, account);
  const character = JSON.parse(row.record);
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

function readRow(data: Data, account: string) {
  return data.row<Row>`SELECT * FROM characters WHERE account = ${account}`!;
}

function readCharacter({ data, account }: PlayerCall) {
  const { character, ...identity } = storedCharacter(data, account);
  return { data: character, ...identity };
}

function sync({ data, account, now, body }: PlayerCall) {
  const { sent, lat, lon } = checkSync(body);
  const {
    _client_nonce: nonce,
    _unacked_nonces: unacked = [],
    battles = [],
    public: profile,
    ...record
  } = sent;
  const stored = readRow(data, account);
  if (record.name !== stored.name) throw new Refusal(400, "This is another player's character.");

  // Sent twice, or overtaken on its way by a later request that named it: nothing in it is news.
  const nonces: string[] = JSON.parse(stored.nonces);
  if (nonce !== undefined && nonces.includes(nonce)) return accepted(stored.revision, stored.battlesAck);

  // The client may not have seen the answer to its last accepted request; it is up to date all the same.
  const revision = Number(record._sync_rev ?? 0);
  if (revision < stored.revision && !unacked.includes(nonces.at(-1)!)) {
    throw new Refusal(409, "Stale revision.", { stale: true, ...storedCharacter(data, account) });
  }

  const correction = takeCorrection(data, account);
  Object.assign(record, correction?.outcome);
  const ends = battles.map((battle) => battle.t1);
  const news = ends.filter((end) => end > (stored.battlesAck ?? 0));
  const battlesAck = ends.length ? Math.max(...ends) : null;
  data.run`UPDATE characters SET
      revision = revision + 1,
      record = ${JSON.stringify(record)},
      inventoryTime = ${profile?.t ?? (timeOf(nonce) || now)},
      nonces = ${JSON.stringify(nonce ? [...unacked, nonce] : [])},
      battlesAck = coalesce(${battlesAck}, battlesAck),
      battles = battles + ${news.length},
      profile = coalesce(${profile ? JSON.stringify(profile) : null}, profile),
      lat = ${lat ?? null},
      lon = ${lon ?? null}
    WHERE account = ${account}`;
  return { ...accepted(stored.revision + 1, battlesAck), guard: correction?.guard };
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

interface SentCharacter extends Record<string, unknown> {
  _client_nonce?: string;
  _unacked_nonces?: string[];
  battles?: { t1: number }[];
  public?: { t?: number };
}

/** Refuses what a later reader of the character would stumble over. */
function checkSync(body: unknown) {
  const { data: sent, lat, lon } = isRecord(body) ? body : {};
  const list = (value: unknown, holds: (entry: unknown) => boolean) =>
    value === undefined || (Array.isArray(value) && value.every(holds));
  const optional = (value: unknown, type: string) => value === undefined || typeof value === type;
  const place = (value: unknown) => value === null || optional(value, "number");
  const sound =
    isRecord(sent) &&
    Number.isFinite(sent.level) &&
    Number.isFinite(sent.exp) &&
    Number.isFinite(sent._sync_rev ?? 0) &&
    list(sent.inventory, isRecord) &&
    list(sent.battles, (battle) => isRecord(battle) && Number.isFinite(battle.t1)) &&
    list(sent._unacked_nonces, (nonce) => typeof nonce === "string") &&
    optional(sent._client_nonce, "string") &&
    (sent.public === undefined || (isRecord(sent.public) && optional(sent.public.t, "number"))) &&
    place(lat) &&
    place(lon);
  if (!sound) throw new Refusal(400, "The character is not complete.");
  return { sent: sent as SentCharacter, lat: lat as number | null, lon: lon as number | null };
}
