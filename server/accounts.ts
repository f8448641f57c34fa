// Registering, signing in, and who a request's token belongs to.
import { randomUUID } from "node:crypto";
import * as v from "valibot";
import {
  starterClasses,
  validateEmail,
  validateNickname,
  validatePassword,
} from "../src/online/account-rules";
import { giveBack, take } from "./allowances";
import { createCharacter, storedCharacter } from "./characters";
import type { Data } from "./database";
import { hashPassword, hashToken, isOutdated, isPassword, newToken } from "./passwords";
import { type Call, type PlayerCall, player, Refusal, visitor, word } from "./route";

export const tables = `
  CREATE TABLE IF NOT EXISTS accounts (
    id TEXT PRIMARY KEY,
    email TEXT NOT NULL UNIQUE COLLATE NOCASE,
    nickname TEXT NOT NULL UNIQUE COLLATE NOCASE,
    password TEXT NOT NULL,
    joined INTEGER NOT NULL,
    badges TEXT NOT NULL DEFAULT '[]',
    seen INTEGER NOT NULL DEFAULT 0, -- the last request, to a quarter of a minute
    note TEXT NOT NULL DEFAULT ''    -- what he writes about himself
  );
  CREATE TABLE IF NOT EXISTS sessions (
    token TEXT PRIMARY KEY,
    account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
    used INTEGER NOT NULL
  );
  CREATE INDEX IF NOT EXISTS sessions_of_account ON sessions (account);
  CREATE TABLE IF NOT EXISTS devices (
    mark TEXT NOT NULL,              -- the hash of what the device keeps
    account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
    used INTEGER NOT NULL,           -- at the last sign-in
    PRIMARY KEY (account, mark)
  );`;

/** A field with a rule of its own, which says in words what is wrong. */
const ruled = (rule: (text: unknown) => string | null) =>
  v.custom<string>(
    (text) => !rule(text),
    ({ input }) => rule(input) ?? "",
  );
const newAccount = v.object({
  email: ruled(validateEmail),
  password: ruled(validatePassword),
  nickname: ruled(validateNickname),
  starterClass: v.picklist(starterClasses, "Unknown class."),
});
const signIn = v.object({ email: v.string(), password: v.string() });
const badges = v.object({ badges: v.pipe(v.array(word), v.maxLength(3, "Up to 3 badges are expected.")) });

export const routes = [
  visitor("POST /api/auth/register", register, newAccount),
  visitor("POST /api/auth/login", logIn, signIn),
  player("POST /api/auth/logout", logOut),
  player("DELETE /api/player/account", deleteAccount),
  player("POST /api/player/badges", setBadges, badges),
];

export interface Account {
  id: string;
  email: string;
  nickname: string;
  password: string;
}

const second = 1000;
const day = 24 * 3600 * second;

/** A school may register at once, behind one address. */
const registrations = { what: "register", atOnce: 50, pause: 120 * second };
const signIns = { what: "sign in", atOnce: 60, pause: 10 * second };
/**
 * Counted for an account and an address together, whether the account exists or not: strangers elsewhere use up
 * nothing of the owner's. A device that has signed in before has attempts of its own, whoever guesses beside it.
 */
const wrongPasswords = { what: "password", atOnce: 10, pause: 40 * second };

async function register(call: Call<typeof newAccount>) {
  const { data, now, address, body } = call;
  data.together(() => take(data, now, registrations, address));
  const account: Account = {
    id: randomUUID(),
    email: body.email.trim(),
    nickname: body.nickname.trim(),
    password: await hashPassword(body.password),
  };
  return data.together(() => {
    if (data.row`SELECT id FROM accounts WHERE email = ${account.email}`) {
      throw new Refusal(409, "This email is already registered.");
    }
    if (data.row`SELECT id FROM accounts WHERE nickname = ${account.nickname}`) {
      throw new Refusal(409, "This nickname is already taken.");
    }
    createAccount(data, account, now, body.starterClass);
    return openSession(call, account);
  });
}

/** With a new hero. */
export function createAccount(
  data: Data,
  { id, email, nickname, password }: Account,
  now: number,
  starterClass: string,
) {
  data.run`INSERT INTO accounts (id, email, nickname, password, joined)
    VALUES (${id}, ${email}, ${nickname}, ${password}, ${now})`;
  createCharacter(data, id, nickname, starterClass);
}

async function logIn(call: Call<typeof signIn>) {
  const { data, now, address, device, body } = call;
  const email = body.email.trim();
  const account = data.row<Account>`SELECT * FROM accounts WHERE email = ${email}`;
  const isKnown = data.row`SELECT 1 FROM devices WHERE account = ${account?.id ?? ""} AND mark = ${hashToken(device)}`;
  const guesser = `${email.toLowerCase()} ${isKnown ? device : address}`;
  data.together(() => {
    if (!isKnown) take(data, now, signIns, address);
    take(data, now, wrongPasswords, guesser);
  });
  if (!(await isPassword(body.password, account?.password)) || !account) {
    throw new Refusal(401, "Invalid email or password.");
  }
  const password = isOutdated(account.password) ? await hashPassword(body.password) : account.password;
  return data.together(() => {
    giveBack(data, wrongPasswords, guesser);
    data.run`UPDATE accounts SET password = ${password} WHERE id = ${account.id}`;
    return openSession(call, account);
  });
}

export function openSession(
  { data, now, device, markDevice }: Pick<Call, "data" | "now" | "device" | "markDevice">,
  { id, nickname, email }: Account,
) {
  const token = newToken();
  data.run`DELETE FROM sessions WHERE used < ${now - 90 * day}`;
  data.run`INSERT INTO sessions (token, account, used) VALUES (${hashToken(token)}, ${id}, ${now})`;
  const mark = device || newToken();
  markDevice(mark);
  data.run`DELETE FROM devices WHERE used < ${now - 365 * day}`;
  data.run`INSERT OR REPLACE INTO devices (mark, account, used) VALUES (${hashToken(mark)}, ${id}, ${now})`;
  return { token, user: { id, nickname, email }, character: storedCharacter(data, id).character };
}

/** Who asks where nobody has to be signed in; "" for a guest. */
export function askingAccount(data: Data, authorization: string) {
  const session = sessionOf(authorization);
  return data.row<{ account: string }>`SELECT account FROM sessions WHERE token = ${session}`?.account ?? "";
}

const sessionOf = (authorization: string) => hashToken(authorization.replace(/^Bearer /, ""));

/** Whose session a request's token belongs to; one that was not used for 90 days is worth nothing. */
export function openedSession(data: Data, authorization = "", now: number) {
  const session = sessionOf(authorization);
  const row = data.row<{ account: string; used: number; seen: number }>`
    SELECT account, used, seen FROM sessions JOIN accounts ON id = account
    WHERE token = ${session} AND used >= ${now - 90 * day}`;
  if (!row) throw new Refusal(401, "Please sign in again.");
  if (row.used < now - day) data.run`UPDATE sessions SET used = ${now} WHERE token = ${session}`;
  if (row.seen < now - 15 * second) data.run`UPDATE accounts SET seen = ${now} WHERE id = ${row.account}`;
  return { session, account: row.account };
}

function logOut({ data, session }: PlayerCall) {
  data.run`DELETE FROM sessions WHERE token = ${session}`;
  return undefined;
}

function deleteAccount({ data, account }: PlayerCall) {
  data.run`DELETE FROM accounts WHERE id = ${account}`;
  return undefined;
}

function setBadges({ data, account, body }: PlayerCall<typeof badges>) {
  data.run`UPDATE accounts SET badges = ${JSON.stringify(body.badges)} WHERE id = ${account}`;
  return undefined;
}
