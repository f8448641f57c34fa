// Who is whose friend: each of them has asked the other.
import * as v from "valibot";
import type { Data } from "./database";
import { type PlayerCall, player, Refusal, word } from "./route";

export const tables = `
  CREATE TABLE IF NOT EXISTS friendships (
    account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
    friend TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, -- has been asked; friends have asked each other
    PRIMARY KEY (account, friend)
  ) WITHOUT ROWID;
  CREATE INDEX IF NOT EXISTS friendships_of_friend ON friendships (friend);`;

const MOST_FRIENDS = 200;

const named = v.object({ name: word });
const whom = v.object({ id: word });
const answer = v.object({ id: word, accept: v.boolean() });

export const routes = [
  player("POST /api/social/friends/add", add, named),
  player("POST /api/social/friends/remove", remove, whom),
  player("POST /api/social/friends/respond", respond, answer),
];

/** Whom a player has asked, and who has asked him. */
export function bondsOf(data: Data, account: string) {
  const asked = data.rows<{ id: string }>`SELECT friend AS id FROM friendships WHERE account = ${account}`;
  const asking = data.rows<{ id: string }>`SELECT account AS id FROM friendships WHERE friend = ${account}`;
  const [mine, theirs] = [asked, asking].map((rows) => new Set(rows.map(({ id }) => id)));
  return {
    friends: [...mine].filter((id) => theirs.has(id)),
    outgoing: [...mine].filter((id) => !theirs.has(id)),
    incoming: [...theirs].filter((id) => !mine.has(id)),
  };
}

export function hasAsked(data: Data, account: string, friend: string) {
  return !!data.row`SELECT 1 FROM friendships WHERE account = ${account} AND friend = ${friend}`;
}

export function areFriends(data: Data, one: string, other: string) {
  return hasAsked(data, one, other) && hasAsked(data, other, one);
}

function add({ data, account, body }: PlayerCall<typeof named>) {
  const name = body.name.trim();
  if (!name) throw new Refusal(400, "Enter a player name.");
  const other = data.row<{ id: string }>`SELECT id FROM accounts WHERE nickname = ${name}`;
  if (!other) throw new Refusal(404, "Player not found.");
  if (other.id === account) throw new Refusal(400, "That is you!");
  const isAsked = hasAsked(data, other.id, account);
  if (hasAsked(data, account, other.id)) {
    throw new Refusal(409, isAsked ? "You are already friends." : "Friend request already sent.");
  }
  ask(data, account, other.id);
  return { status: isAsked ? "accepted" : "sent" };
}

function ask(data: Data, account: string, friend: string) {
  const { asked } = data.row<{ asked: number }>`
    SELECT count(*) AS asked FROM friendships WHERE account = ${account}`!;
  if (asked >= MOST_FRIENDS) throw new Refusal(409, "Your friend list is full.");
  data.run`INSERT OR IGNORE INTO friendships (account, friend) VALUES (${account}, ${friend})`;
}

/** Ends a friendship, or takes back a request. */
function remove({ data, account, body: { id } }: PlayerCall<typeof whom>) {
  if (areFriends(data, account, id)) forget(data, id, account);
  forget(data, account, id);
  return {};
}

function forget(data: Data, account: string, friend: string) {
  data.run`DELETE FROM friendships WHERE account = ${account} AND friend = ${friend}`;
}

function respond({ data, account, body: { id, accept } }: PlayerCall<typeof answer>) {
  if (!hasAsked(data, id, account)) throw new Refusal(404, "Player not found.");
  if (accept) ask(data, account, id);
  else if (!hasAsked(data, account, id)) forget(data, id, account);
  return {};
}
