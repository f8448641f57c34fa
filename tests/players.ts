/** Players without a phone in their hands: their devices speak to the server as the game does. */
import { randomUUID } from "node:crypto";
import { type Account, createAccount, openSession } from "../server/accounts";
import type { GameServer } from "./server";

// biome-ignore lint/suspicious/noExplicitAny: every endpoint has its own answer
type Json = any;

export const password = "lantern-and-ash";
/** To make one takes a fifth of a second, each time. */
const HASH =
  "68616c76656e69722d74657374732d31:83c31c07dad38af55959a30b4801d39f29a218bb315d8e1e4b9cd7627b4af022:5";

/** Sends JSON; a text as it stands, bytes as an archive. */
export async function ask(
  { url }: Pick<GameServer, "url">,
  request: string,
  body?: Json,
  token = "",
  headers = {},
) {
  const [method, path] = request.split(" ");
  const isArchive = body instanceof Uint8Array;
  const answer = await fetch(url + path, {
    method,
    headers: {
      Authorization: `Bearer ${token}`,
      "Content-Encoding": isArchive ? "gzip" : "identity",
      ...headers,
    },
    body: isArchive || typeof body === "string" ? (body as BodyInit) : JSON.stringify(body),
  });
  const text = await answer.text();
  return { status: answer.status, body: (text ? JSON.parse(text) : undefined) as Json };
}

/** Through the front door, as strangers come. */
export async function register(server: Pick<GameServer, "url">, nickname: string) {
  const account = { email: `${nickname}@example.org`, password, nickname, starterClass: "mage" };
  return newDevice(server, (await ask(server, "POST /api/auth/register", account)).body);
}

export async function signIn(server: Pick<GameServer, "url">, nickname: string) {
  const account = { email: `${nickname}@example.org`, password };
  return newDevice(server, (await ask(server, "POST /api/auth/login", account)).body);
}

/** Somebody who is registered, and his first device. */
export function newPlayer(server: GameServer, nickname: string, starterClass = "mage") {
  const { data, now } = server;
  const account = { id: randomUUID(), email: `${nickname}@example.org`, nickname, password: HASH };
  data.together(() => createAccount(data, account, now(), starterClass));
  return anotherDevice(server, nickname);
}

/** On which he is signed in, too. */
export function anotherDevice(server: GameServer, nickname: string) {
  const { data, now } = server;
  const account = data.row<Account>`SELECT * FROM accounts WHERE nickname = ${nickname}`!;
  return newDevice(server, openSession({ data, now: now(), device: "", markDevice() {} }, account));
}

export type Player = ReturnType<typeof newDevice>;

let sent = 0;

function newDevice(server: Pick<GameServer, "url">, { token, user, character }: Json) {
  const device = {
    token,
    user,
    /** What the game finds in its store. */
    store: { halvenir_lang: "en", halvenir_token: token, halvenir_user: JSON.stringify(user) },
    /** The hero on this device; `sync` sends it with these changes. */
    hero: { inventory: [], ...character } as Json,
    ask: (request: string, body?: Json, headers = {}) => ask(server, request, body, token, headers),
    async sync(change: object = {}) {
      Object.assign(device.hero, change);
      const data = { _client_nonce: `n${++sent}`, ...device.hero };
      const answer = await device.ask("POST /api/player/sync", { data, lat: null, lon: null });
      if (answer.status === 200) device.hero._sync_rev = answer.body.sync_rev;
      return answer;
    },
    me: async () => (await device.ask("GET /api/player/me")).body,
  };
  return device;
}
