// Registering, signing in, and who a request's token belongs to.
import { randomUUID } from "node:crypto";
import { isRecord } from "../src/basics/own-rows";
import {
  starterClasses,
  validateEmail,
  validateNickname,
  validatePassword,
} from "../src/online/account-rules";
import { createCharacter, storedCharacter } from "./characters";
import type { Data } from "./database";
import { hashPassword, hashToken, isPassword, newToken } from "./passwords";
import { type Call, fields, type PlayerCall, player, Refusal, visitor } from "./route";

export const tables = `
  CREATE TABLE IF NOT EXISTS accounts (
    id TEXT PRIMARY KEY,
    email TEXT NOT NULL UNIQUE COLLATE NOCASE,
    nickname TEXT NOT NULL UNIQUE COLLATE NOCASE,
    password TEXT NOT NULL,
    joined INTEGER NOT NULL,
    badges TEXT NOT NULL DEFAULT '[]'
  );
  CREATE TABLE IF NOT EXISTS sessions (
    token TEXT PRIMARY KEY,
    account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
    used INTEGER NOT NULL
  );
  CREATE INDEX IF NOT EXISTS sessions_of_account ON sessions (account);
  CREATE TABLE IF NOT EXISTS wrongPasswords (
    account TEXT PRIMARY KEY REFERENCES accounts ON DELETE CASCADE,
    times INTEGER NOT NULL,          -- in a row
    last INTEGER NOT NULL
  );`;

export const routes = [
  visitor("POST /api/auth/register", register),
  visitor("POST /api/auth/login", logIn),
  player("DELETE /api/player/account", deleteAccount),
  player("POST /api/player/badges", setBadges),
];

interface Account {
  id: string;
  email: string;
  nickname: string;
  password: string;
}

const minute = 60 * 1000;
const day = 24 * 60 * minute;

async function register({ data, now, body }: Call) {
  const { email, password, nickname, starterClass } = isRecord(body) ? body : {};
  const fault = validateEmail(email) ?? validatePassword(password) ?? validateNickname(nickname);
  if (fault) throw new Refusal(400, fault);
  if (!starterClasses.includes(starterClass as string)) throw new Refusal(400, "Unknown class.");
  const account: Account = {
    id: randomUUID(),
    email: (email as string).trim(),
    nickname: (nickname as string).trim(),
    password: await hashPassword(password as string),
  };
  return data.together(() => {
    if (data.row`SELECT id FROM accounts WHERE email = ${account.email}`) {
      throw new Refusal(409, "This email is already registered.");
    }
    if (data.row`SELECT id FROM accounts WHERE nickname = ${account.nickname}`) {
      throw new Refusal(409, "This nickname is already taken.");
    }
    data.run`INSERT INTO accounts (id, email, nickname, password, joined)
      VALUES (${account.id}, ${account.email}, ${account.nickname}, ${account.password}, ${now})`;
    createCharacter(data, account.id, account.nickname, starterClass as string);
    return openSession(data, account, now);
  });
}

async function logIn({ data, now, body }: Call) {
  const { email, password } = fields(body, ["email", "password"]);
  const account = data.row<Account>`SELECT * FROM accounts WHERE email = ${email.trim()}`;
  if (account) countGuess(data, account.id, now);
  if (!(await isPassword(password, account?.password)) || !account) {
    throw new Refusal(401, "Invalid email or password.");
  }
  return data.together(() => {
    data.run`DELETE FROM wrongPasswords WHERE account = ${account.id}`;
    return openSession(data, account, now);
  });
}

/** After ten wrong passwords in a row there is one guess a minute. It counts as wrong until it proves right. */
function countGuess(data: Data, account: string, now: number) {
  if (
    data.row`SELECT 1 FROM wrongPasswords
      WHERE account = ${account} AND times >= 10 AND last BETWEEN ${now - minute} AND ${now}`
  ) {
    throw new Refusal(429, "Too many wrong passwords. Try again in a minute.");
  }
  data.run`INSERT INTO wrongPasswords VALUES (${account}, 1, ${now})
    ON CONFLICT DO UPDATE SET times = times + 1, last = excluded.last`;
}

function openSession(data: Data, { id, nickname, email }: Account, now: number) {
  const token = newToken();
  data.run`DELETE FROM sessions WHERE used < ${now - 90 * day}`;
  data.run`INSERT INTO sessions (token, account, used) VALUES (${hashToken(token)}, ${id}, ${now})`;
  return { token, user: { id, nickname, email }, character: storedCharacter(data, id).character };
}

/** The account of a request's token; a token unused for 90 days is worth nothing. */
export function signedInAccount(data: Data, authorization = "", now: number) {
  const token = hashToken(authorization.replace(/^Bearer /, ""));
  const session = data.row<{ account: string; used: number }>`
    SELECT account, used FROM sessions WHERE token = ${token} AND used >= ${now - 90 * day}`;
  if (!session) throw new Refusal(401, "Please sign in again.");
  if (session.used < now - day) data.run`UPDATE sessions SET used = ${now} WHERE token = ${token}`;
  return session.account;
}

function deleteAccount({ data, account }: PlayerCall) {
  data.run`DELETE FROM accounts WHERE id = ${account}`;
  return undefined;
}

function setBadges({ data, account, body }: PlayerCall) {
  const badges = isRecord(body) ? body.badges : undefined;
  const known = Array.isArray(badges) && badges.length <= 3 && badges.every((id) => typeof id === "string");
  if (!known) throw new Refusal(400, "Up to 3 badges are expected.");
  data.run`UPDATE accounts SET badges = ${JSON.stringify(badges)} WHERE id = ${account}`;
  return undefined;
}
