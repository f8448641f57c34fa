// The local game server: serves the game's pages and answers its API, in one process.
import { createServer, type IncomingMessage, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { join } from "node:path";
import { setTimeout as wait } from "node:timers/promises";
import { signedInAccount } from "./accounts";
import { type Data, openData } from "./database";
import { endpoints } from "./endpoints";
import { pageServer } from "./pages";
import { readBody } from "./request-body";
import { Content, type PlayerCall, Refusal } from "./route";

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
}

/** For tests: what happens to the next requests. */
interface Trouble {
  /** Refuses the request with this status, and does nothing. */
  status?: number;
  /** Holds the answer back for so many milliseconds. */
  delay?: number;
  /** Once unless told otherwise; `Infinity` until it is ended. */
  times?: number;
}

export interface GameServer {
  url: string;
  data: Data;
  /** Makes trouble for requests whose path begins so; the returned function ends it. */
  trouble(path: string, trouble: Trouble): () => void;
  stop(): Promise<void>;
}

const routes = endpoints.flatMap((module) => module.routes);
const tables = endpoints.map((module) => module.tables ?? "").join("\n");
const root = join(import.meta.dirname, "..");

export async function startServer(settings: Settings = {}): Promise<GameServer> {
  const { port = 0, host = "127.0.0.1", folder, now = () => Date.now(), log = () => {} } = settings;
  const { pages = [join(root, "dist"), join(root, "public")] } = settings;
  const data = openData(folder, tables);
  const servePage = pageServer(pages);
  const troubles: { path: string; trouble: Trouble; left: number }[] = [];

  async function answer(request: IncomingMessage, response: ServerResponse) {
    const url = parseUrl(request);
    const ordered = troubles.find(({ path, left }) => left > 0 && url.pathname.startsWith(path));
    if (ordered) ordered.left--;
    const trouble = ordered?.trouble;
    if (trouble?.status) throw new Refusal(trouble.status, "Trouble, as ordered.");

    const found = findRoute(request.method!, url.pathname);
    if (!found) {
      if (url.pathname.startsWith("/api/")) throw new Refusal(404, "Unknown request.");
      return servePage(request, response, url.pathname);
    }
    const { route, path } = found;
    const whoAsks = () => (route.signedIn ? signedInAccount(data, request.headers.authorization, now()) : "");
    whoAsks(); // Strangers are turned away before they send much.
    const body = await readBody(request, route.largest);
    const call: PlayerCall = {
      data,
      now: now(),
      path,
      query: url.searchParams,
      body,
      log,
      account: whoAsks(),
    };
    const result = await route.answer(call);
    if (trouble?.delay) await wait(trouble.delay);
    if (result instanceof Content) response.writeHead(200, result.headers).end(result.bytes);
    else sendJson(response, result === undefined ? 204 : 200, result);
  }

  const server = createServer(async (request, response) => {
    try {
      await answer(request, response);
    } catch (error) {
      refuse(response, error, log);
    }
  });
  server.keepAliveTimeout = 65_000;
  try {
    await new Promise<void>((resolve, reject) => {
      server.once("error", reject);
      server.listen(port, host, resolve);
    });
  } catch (error) {
    data.close();
    throw error;
  }
  const address = server.address() as AddressInfo;
  const shownHost = address.family === "IPv6" ? `[${address.address}]` : address.address;
  return {
    url: `http://${shownHost}:${address.port}`,
    data,
    trouble(path, trouble) {
      const ordered = { path, trouble, left: trouble.times ?? 1 };
      troubles.push(ordered);
      return () => {
        ordered.left = 0;
      };
    },
    async stop() {
      const closed = new Promise((resolve) => server.close(resolve));
      server.closeAllConnections();
      await closed;
      data.close();
    },
  };
}

function parseUrl(request: IncomingMessage) {
  try {
    return new URL(`http://server${request.url}`);
  } catch {
    throw new Refusal(400, "Bad address.");
  }
}

function findRoute(method: string, pathname: string) {
  const parts = pathname.split("/");
  const route = routes.find(
    ({ method: known, pattern }) =>
      known === method &&
      pattern.length === parts.length &&
      pattern.every((part, i) => part === parts[i] || part.startsWith(":")),
  );
  if (!route) return undefined;
  const named = route.pattern.flatMap((part, i) => (part.startsWith(":") ? [[part.slice(1), parts[i]]] : []));
  try {
    return { route, path: Object.fromEntries(named.map(([name, text]) => [name, decodeURIComponent(text)])) };
  } catch {
    throw new Refusal(400, "Bad address.");
  }
}

function sendJson(response: ServerResponse, status: number, value: unknown) {
  response.statusCode = status;
  response.setHeader("Cache-Control", "no-store");
  if (value === undefined) return void response.end();
  response.setHeader("Content-Type", "application/json");
  response.end(JSON.stringify(value));
}

function refuse(response: ServerResponse, error: unknown, log: (line: string) => void) {
  if (response.headersSent) return void response.destroy();
  if (error instanceof Refusal) {
    sendJson(response, error.status, { error: error.message, ...error.details });
  } else {
    log(`Fault: ${error instanceof Error ? error.stack : error}`);
    sendJson(response, 500, { error: "The server made a mistake. Please try again." });
  }
}
