// Parties of up to six friends, and the experience that their members share.
import { randomUUID } from "node:crypto";
import * as v from "valibot";
import { expForLevel, monsterExp } from "../src/hero/experience-curve";
import { canShare, MOST_MEMBERS, MOST_MONSTERS, mostExp } from "../src/together/party/party-limits";
import { grants, take } from "./allowances";
import type { Data } from "./database";
import { areFriends } from "./friends";
import { cardOf } from "./players";
import { type PlayerCall, player, Refusal, word } from "./route";

export const tables = `
  CREATE TABLE IF NOT EXISTS partyMembers ( -- in the order in which they came; the first one leads
    account TEXT PRIMARY KEY REFERENCES accounts ON DELETE CASCADE,
    party TEXT NOT NULL
  );
  CREATE INDEX IF NOT EXISTS partyMembers_of_party ON partyMembers (party);
  CREATE TABLE IF NOT EXISTS partyInvitations (
    account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
    party TEXT NOT NULL,
    inviter TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
    PRIMARY KEY (account, party)
  );
  CREATE INDEX IF NOT EXISTS partyInvitations_of_party ON partyInvitations (party);
  CREATE INDEX IF NOT EXISTS partyInvitations_of_inviter ON partyInvitations (inviter);
  CREATE TABLE IF NOT EXISTS expShares (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
    exp INTEGER NOT NULL,
    giver TEXT NOT NULL,             -- his name
    session TEXT REFERENCES sessions ON DELETE CASCADE -- of the device that credits it, and no other
  );
  CREATE INDEX IF NOT EXISTS expShares_of_account ON expShares (account);
  CREATE INDEX IF NOT EXISTS expShares_of_session ON expShares (session);
  CREATE TABLE IF NOT EXISTS givenShares (
    session TEXT NOT NULL REFERENCES sessions ON DELETE CASCADE,
    mark TEXT NOT NULL,              -- who has heard no answer sends it again
    at INTEGER NOT NULL,
    PRIMARY KEY (session, mark)
  ) WITHOUT ROWID;
  CREATE INDEX IF NOT EXISTS givenShares_by_time ON givenShares (at);`;

const SECOND = 1000;
const DAY = 24 * 3600 * SECOND;
/**
 * Counted in monsters of the giver's level: his greatest fight at once, and then no more than he can win hour by hour.
 * What he has won offline comes little by little.
 */
const gifts = { what: "give", atOnce: MOST_MONSTERS, pause: 2 * SECOND };
/** What others may lift a hero by, in levels: twice of what a party does for a beginner on a long evening. */
const lifts = { what: "lift", atOnce: 50, pause: 6 * 60 * SECOND };
/** So many shares wait for somebody who stays away. */
const MOST_WAITING = 1000;

const whom = v.object({ id: word });
const answer = v.object({ party_id: word, accept: v.boolean() });
const share = v.object({
  exp: v.pipe(v.number(), v.safeInteger(), v.minValue(1)),
  to: v.pipe(v.array(word), v.maxLength(MOST_MEMBERS)),
});

export const routes = [
  player("POST /api/party/invite", invite, whom),
  player("POST /api/party/respond", respond, answer),
  player("POST /api/party/kick", kick, whom),
  player("POST /api/party/cancel", cancel, whom),
  player("POST /api/party/leave", leave),
  player("POST /api/party/exp", giveExp, share),
];

/** A party of one, to which nobody is invited, is none. */
export function partyOf(data: Data, account: string) {
  const row = data.row<{ party: string }>`SELECT party FROM partyMembers WHERE account = ${account}`;
  if (!row) return null;
  const members = membersOf(data, row.party);
  const invited = data.rows<{ account: string }>`
    SELECT account FROM partyInvitations WHERE party = ${row.party}`;
  if (members.length + invited.length === 1) {
    part(data, account);
    return null;
  }
  return { id: row.party, members, invited: invited.map((one) => one.account), max: MOST_MEMBERS };
}

function membersOf(data: Data, party: string) {
  const rows = data.rows<{ account: string }>`
    SELECT account FROM partyMembers WHERE party = ${party} ORDER BY rowid`;
  return rows.map(({ account }) => account);
}

export function invitationsOf(data: Data, account: string) {
  return data.rows<{ id: string; inviter: string }>`SELECT party AS id, inviter FROM partyInvitations i
    WHERE account = ${account} AND EXISTS (SELECT 1 FROM partyMembers m WHERE m.party = i.party)`;
}

/** Founds a party when there is none. Two who invite each other are together at once. */
function invite({ data, account, body: { id } }: PlayerCall<typeof whom>) {
  if (!areFriends(data, account, id)) throw new Refusal(409, "You can only invite friends.");
  const own = partyOf(data, account);
  const theirs = partyOf(data, id);
  if (theirs?.invited.includes(account) && isAlone(own)) {
    join(data, account, theirs.id);
    return { status: "accepted" };
  }
  if (!isAlone(theirs)) throw new Refusal(409, "This player is already in a party.");
  if (own && own.members.length >= MOST_MEMBERS) throw new Refusal(409, "Your party is full (6).");
  const party = own?.id ?? randomUUID();
  if (!own) data.run`INSERT INTO partyMembers (account, party) VALUES (${account}, ${party})`;
  data.run`INSERT OR IGNORE INTO partyInvitations (account, party, inviter) VALUES (${id}, ${party}, ${account})`;
  return { status: "sent" };
}

/** In no party, or in one that nobody has joined yet. */
function isAlone(party: ReturnType<typeof partyOf>) {
  return !party || party.members.length === 1;
}

function respond({ data, account, body: { party_id: party, accept } }: PlayerCall<typeof answer>) {
  const isInvited = data.row`SELECT 1 FROM partyInvitations WHERE account = ${account} AND party = ${party}`;
  const members = membersOf(data, party);
  if (accept && !members.length) throw new Refusal(404, "This party no longer exists.");
  if (accept && !isInvited) throw new Refusal(404, "Invitation expired.");
  if (accept) join(data, account, party);
  else data.run`DELETE FROM partyInvitations WHERE account = ${account} AND party = ${party}`;
  return {};
}

function join(data: Data, account: string, party: string) {
  if (membersOf(data, party).length >= MOST_MEMBERS) throw new Refusal(409, "The party is full (6).");
  part(data, account);
  data.run`DELETE FROM partyInvitations WHERE account = ${account} AND party = ${party}`;
  data.run`INSERT INTO partyMembers (account, party) VALUES (${account}, ${party})`;
}

/** The invitations that he has sent go with him. */
function part(data: Data, account: string) {
  data.run`DELETE FROM partyInvitations WHERE inviter = ${account}`;
  data.run`DELETE FROM partyMembers WHERE account = ${account}`;
}

function kick({ data, account, body: { id } }: PlayerCall<typeof whom>) {
  const members = partyOf(data, account)?.members ?? [];
  if (members[0] !== account) throw new Refusal(409, "Only the party leader can do that.");
  if (members.includes(id)) part(data, id);
  return {};
}

/** Takes an invitation back: the one who has sent it can, and the leader. */
function cancel({ data, account, body: { id } }: PlayerCall<typeof whom>) {
  const party = partyOf(data, account);
  if (!party) return {};
  const inviter = party.members[0] === account ? null : account;
  data.run`DELETE FROM partyInvitations
    WHERE account = ${id} AND party = ${party.id} AND inviter = coalesce(${inviter}, inviter)`;
  return {};
}

function leave({ data, account }: PlayerCall) {
  part(data, account);
  return {};
}

/**
 * The winner has counted who shares. Whoever has gone meanwhile gets his share when he comes back: the others have
 * already done without it.
 */
function giveExp({ data, account, session, now, header, body: { exp, to } }: PlayerCall<typeof share>) {
  const mark = header("idempotency-key").slice(0, 100);
  if (mark) {
    data.run`DELETE FROM givenShares WHERE at < ${now - DAY}`;
    if (data.row`SELECT 1 FROM givenShares WHERE session = ${session} AND mark = ${mark}`) return {};
    data.run`INSERT INTO givenShares (session, mark, at) VALUES (${session}, ${mark}, ${now})`;
  }
  const members = partyOf(data, account)?.members ?? [];
  const giver = cardOf(data, account, now);
  const given = Math.min(exp, mostExp(giver.level));
  take(data, now, gifts, account, Math.ceil(given / monsterExp(giver.level)));
  for (const id of new Set(to)) {
    if (id === account || !members.includes(id)) continue;
    const { level } = cardOf(data, id, now);
    if (!canShare(giver.level, level)) continue;
    const { waiting } = data.row<{ waiting: number }>`
      SELECT count(*) AS waiting FROM expShares WHERE account = ${id}`!;
    if (waiting >= MOST_WAITING) continue;
    // However large a share is, it lifts nobody by more than one level.
    if (!grants(data, now, lifts, id, Math.min(1, given / expForLevel(level)))) continue;
    // The numbers keep up with the clock: after a backup was restored, phones would take lower ones for credited.
    data.run`INSERT INTO expShares (id, account, exp, giver)
      VALUES (max(${now}, 1 + coalesce((SELECT seq FROM sqlite_sequence WHERE name = 'expShares'), 0)),
        ${id}, ${given}, ${giver.name})`;
  }
  return {};
}

/**
 * The shares that wait for a player. The first of his devices that asks gets them, again and again until it says up
 * to which one it has credited them; a client that never says so gets each of them once.
 */
export function takeShares({ data, account, session, query }: PlayerCall) {
  const paid = query.get("paid");
  data.run`DELETE FROM expShares WHERE session = ${session} AND id <= ${Number(paid) || 0}`;
  data.run`UPDATE expShares SET session = ${session} WHERE account = ${account} AND session IS NULL`;
  const shares = data.rows<{ id: number; exp: number; giver: string }>`
    SELECT id, exp, giver FROM expShares WHERE session = ${session} ORDER BY id`;
  if (paid === null) data.run`DELETE FROM expShares WHERE session = ${session}`;
  return shares.map(({ id, exp, giver }) => ({ id, exp, from: giver }));
}
