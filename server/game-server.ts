// The local game server: serves the game's pages and answers its API, in one process.
import { once } from "node:events";
import { createServer, type IncomingMessage, type Server, type ServerResponse } from "node:http";
import type { AddressInfo, Socket } from "node:net";
import { join } from "node:path";
import { openedSession } from "./accounts";
import { addressOf, deviceOf, isForeign } from "./address";
import { inJson, nameOf, refuse, send } from "./answers";
import { breathe } from "./breathe";
import { guards } from "./content-policy";
import { newCrowds } from "./crowds";
import { type Data, openData } from "./database";
import { endpoints } from "./endpoints";
import { pageServer } from "./pages";
import { parse, unpack } from "./request-body";
import { Content, inForm, Refusal } from "./route";
import { findRoute, parseUrl } from "./routing";
import { newUploads } from "./uploads";

export interface Settings {
  /** 0 takes any free port. */
  port?: number;
  host?: string;
  /** Without a folder the data live in memory only. */
  folder?: string;
  /** Where the pages lie; the first folder that has a file serves it. */
  pages?: string[];
  now?: () => number;
  log?: (line: string) => void;
  /** How many milliseconds an answer waits for its reader. */
  patience?: number;
  /** How many requests are worked on together. Whoever comes then would wait for too long. */
  mostAtWork?: number;
  /** How many bytes their bodies may hold together. */
  mostHeld?: number;
  /** What a request for the API meets before it is worked on. */
  meet?: (pathname: string) => unknown;
}

export interface GameServer {
  url: string;
  data: Data;
  stop(): Promise<void>;
}

const tables = endpoints.map((module) => module.tables ?? "").join("\n");
const root = join(import.meta.dirname, "..");
const MINUTE = 60_000;
const MEGABYTE = 1024 * 1024;
/** What is read in a millisecond or so, and need not wait for larger ones. */
const SMALL = 100_000;
/** Requests of one line that wait for the answers before them. No browser sends a second one so early. */
const MOST_WAITING = 50;
/** Players who come back together, as when the network is back, wait until they are let in: more would be cut off. */
const MOST_AT_THE_DOOR = 4096;

export async function startServer(settings: Settings = {}): Promise<GameServer> {
  const { port = 0, host = "127.0.0.1", folder, log = () => {}, patience = MINUTE } = settings;
  const data = openData(folder, tables);
  const answer = answerer(data, settings);

  const server = createServer(async (request, response) => {
    try {
      if (!response.socket) await inTurn(request, response);
      response.on("timeout", () => drop(response, log));
      for (const [name, value] of Object.entries(guards)) response.setHeader(name, value);
      await answer(request, response);
    } catch (error) {
      await refuse(response, error, log);
    }
  });
  server.timeout = patience;
  server.requestTimeout = MINUTE;
  server.keepAliveTimeout = 65_000;
  try {
    await listen(server, port, host);
  } catch (error) {
    await data.close();
    throw error;
  }

  return {
    url: urlOf(server),
    data,
    async stop() {
      await close(server);
      await data.close();
    },
  };
}

/** Finds who answers a request: a page, or an endpoint that gets what was sent. */
function answerer(data: Data, settings: Settings) {
  const { pages = [join(root, "dist"), join(root, "public")], mostAtWork = 500 } = settings;
  const { now = () => Date.now(), log = () => {}, meet, mostHeld = 256 * MEGABYTE } = settings;
  const servePage = pageServer(pages);
  // Strangers may keep each other waiting, and no player.
  const [players, strangers] = [newCrowds(mostAtWork), newCrowds(mostAtWork)];
  const { receive, deliver } = newUploads(mostHeld);

  return async (request: IncomingMessage, response: ServerResponse) => {
    const { pathname, searchParams: query } = parseUrl(request);
    const found = findRoute(request.method!, pathname);
    if (!found) {
      if (pathname.startsWith("/api/")) throw new Refusal(404, "Unknown request.");
      await receive(request, response, 0); // what nobody reads would pile up here
      return servePage(request, response, pathname);
    }
    const { route, path } = found;
    // A page elsewhere could send much in the name of a whole household.
    if (route.method !== "GET" && isForeign(request)) throw new Refusal(403, "This comes from another site.");
    const whoAsks = () =>
      route.signedIn
        ? openedSession(data, request.headers.authorization, now())
        : { account: "", session: "" };
    const { account } = whoAsks(); // Strangers are turned away before they send much.
    const crowd = account ? players : strangers;
    // A stranger who sends something has a password checked, which takes long.
    if (account || route.form) crowd.join(account || addressOf(request), response);
    const sent = await receive(request, response, route.largest);

    await crowd.work(async () => {
      await meet?.(pathname);
      const json = await unpack(sent, request.headers["content-encoding"], route.largest);
      if (route.isLong || json.length > SMALL) await breathe(account || "strangers");
      const body = route.form && (inForm(route.form, parse(json)) as undefined);
      const header = (name: string) => String(request.headers[name] ?? "");
      const from = { address: addressOf(request), ...deviceOf(request, response), header };
      const call = { data, now: now(), ...from, path, query, body, sent, log };
      const result = await route.answer({ ...call, ...whoAsks() });
      if (route.method !== "GET") await data.onDisk();
      if (result === undefined) return void response.writeHead(204).end();
      const content = result instanceof Content ? result : inJson(result);
      deliver(response, content.bytes.length);
      await send(response, 200, content);
    });
  };
}

const waiting = new WeakMap<Socket, number>();

/**
 * Whoever asks on and on without reading gets the next answer only when the last has gone. Each request that waits
 * takes up far more room than it took to send, and so does each crumb of its body: a line with too many is cut.
 */
async function inTurn({ socket: line, headers }: IncomingMessage, response: ServerResponse) {
  const others = waiting.get(line) ?? 0;
  if (others >= MOST_WAITING || headers["transfer-encoding"]) {
    line.destroy();
    throw new Refusal(429, "Too many requests at once.");
  }
  waiting.set(line, others + 1);
  await once(response, "socket");
  waiting.set(line, waiting.get(line)! - 1);
}

/** After a silence: either we are still at work, or nobody reads the answer. */
function drop(response: ServerResponse, log: (line: string) => void) {
  if (!response.headersSent) return;
  log(`Nobody read the answer to ${nameOf(response)}.`);
  response.destroy();
}

function listen(server: Server, port: number, host: string) {
  return new Promise<void>((resolve, reject) => {
    server.once("error", reject);
    server.listen({ port, host, backlog: MOST_AT_THE_DOOR }, resolve);
  });
}

function urlOf(server: Server) {
  const { family, address, port } = server.address() as AddressInfo;
  return `http://${family === "IPv6" ? `[${address}]` : address}:${port}`;
}

async function close(server: Server) {
  const closed = new Promise((resolve) => server.close(resolve));
  server.closeAllConnections();
  await closed;
}
