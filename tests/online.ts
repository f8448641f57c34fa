/** The local game server behind the requests of a fresh game. */
import { request } from "node:http";
import { vi } from "vitest";
import type { GameServer } from "../server/game-server";
import { play } from "./new-game";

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

function send(url: string, { method, headers, body }: RequestInit) {
  return new Promise<Response>((resolve, reject) => {
    const options = { method, headers: headers as Record<string, string>, agent: false };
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
  while (underWay.size) {
    await Promise.all(underWay);
    await play(0);
  }
}
