/** A player's devices, one played after the other against the local game server. */
import { Agent, request } from "node:http";
import { vi } from "vitest";
import { rng } from "../src/basics/chance";
import { G } from "../src/registry";
import { newGame, play } from "./new-game";
import { newPlayer } from "./players";
import type { GameServer } from "./server";

const underWay = new Set<Promise<unknown>>();

/** From now on the game's requests reach this server, until `newGame()` cuts the line again. */
export function connect(server: GameServer) {
  const line = vi.fn((path: string, options: RequestInit = {}) => {
    const answer = send(server.url + path, options);
    const done = answer.catch(() => {}).finally(() => underWay.delete(done));
    underWay.add(done);
    return answer;
  });
  vi.stubGlobal("fetch", line);
  return line;
}

const agent = new Agent({ keepAlive: true });

export function send(url: string, { method, headers, body }: RequestInit) {
  return new Promise<Response>((resolve, reject) => {
    const options = { method, headers: headers as Record<string, string>, agent };
    const sent = request(url, options, async (response) => {
      const chunks: Buffer[] = [];
      for await (const chunk of response) chunks.push(chunk);
      resolve(new Response(Buffer.concat(chunks).toString() || null, { status: response.statusCode }));
    });
    sent.on("error", reject);
    sent.end(body);
  });
}

/** Lets time pass, and waits until every request has its answer. */
export async function playOnline(ms: number) {
  await play(ms);
  while (underWay.size || G.auth._syncBusy) {
    await Promise.all([...underWay, G.auth._syncPromise]);
    await play(0);
  }
}

/** What a device keeps while the game is closed. */
export type Store = Record<string, string>;

let opened = 0;

/** Opens the game on a device; the clock goes on where it stood. */
export function openGame(server: GameServer, device: Store = {}) {
  newGame({ hero: null, stored: device, now: opened ? Date.now() : undefined });
  const draw = rng(++opened);
  vi.mocked(Math.random).mockImplementation(draw);
  let made = 0;
  const game = opened;
  G.uid = () => `g${game}-${++made}`;
  return connect(server);
}

/** A player opens the game; without a device he is new. */
export function enterAs(server: GameServer, player: string | Store) {
  const line = openGame(server, typeof player === "string" ? {} : player);
  if (typeof player === "string") {
    const { token, user } = newPlayer(server, player);
    G.auth.setSession(token, user);
    G.newState(player, "mage");
  } else G.load();
  return line;
}

/** Closes the game, as when the device is put away for good. */
export function closeGame(): Store {
  return { ...localStorage };
}
