// Players for the server's tests: they speak to it as the game does.
import type { GameServer } from "./game-server";

// biome-ignore lint/suspicious/noExplicitAny: every endpoint has its own answer
type Json = any;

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

export const password = "lantern-and-ash";

export async function register(server: Pick<GameServer, "url">, nickname: string) {
  const account = { email: `${nickname}@example.org`, password, nickname, starterClass: "mage" };
  return newDevice(server, (await ask(server, "POST /api/auth/register", account)).body);
}

export async function signIn(server: Pick<GameServer, "url">, nickname: string) {
  const account = { email: `${nickname}@example.org`, password };
  return newDevice(server, (await ask(server, "POST /api/auth/login", account)).body);
}

export type Device = Awaited<ReturnType<typeof register>>;

let sent = 0;

function newDevice(server: Pick<GameServer, "url">, { token, user, character }: Json) {
  const device = {
    token,
    user,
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
