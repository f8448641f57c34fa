// The local game server: serves the game's pages and answers its API, in one process.
import { once } from "node:events";
import { createServer, type IncomingMessage, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { join } from "node:path";
import { setTimeout as wait } from "node:timers/promises";
import { openedSession } from "./accounts";
import { addressOf, deviceOf } from "./address";
import { nameOf, refuse, send, sendJson } from "./answers";
import { guards } from "./content-policy";
import { type Data, openData } from "./database";
import { endpoints } from "./endpoints";
import { pageServer } from "./pages";
import { readBody, receive } from "./request-body";
import { Content, inForm, Refusal } from "./route";
import { findRoute, parseUrl } from "./routing";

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

const tables = endpoints.map((module) => module.tables ?? "").join("\n");
const root = join(import.meta.dirname, "..");
const MINUTE = 60_000;
/** More than a few devices ever send. */
const MOST_AT_ONCE = 20;

export async function startServer(settings: Settings = {}): Promise<GameServer> {
  const { port = 0, host = "127.0.0.1", folder, now = () => Date.now(), log = () => {} } = settings;
  const {
    pages = [join(root, "dist"), join(root, "public")],
    patience = MINUTE,
    mostAtWork = 500,
  } = settings;
  const data = openData(folder, tables);
  const servePage = pageServer(pages);
  const crowds = new Map<string, number>();
  let atWork = 0;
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
    const whoAsks = () =>
      route.signedIn
        ? openedSession(data, request.headers.authorization, now())
        : { account: "", session: "" };
    const { account } = whoAsks(); // Strangers are turned away before they send much.
    if (account) joinCrowd(account, response);
    const sent = await receive(request, route.largest);
    if (atWork >= mostAtWork) throw new Refusal(503, "The server is busy. Please try again later.");
    atWork++;
    const work = async () => {
      const value = await readBody(sent, request.headers["content-encoding"], route.largest);
      const body = route.form && (inForm(route.form, value) as undefined);
      const call = {
        data,
        now: now(),
        address: addressOf(request),
        ...deviceOf(request, response),
        header: (name: string) => String(request.headers[name] ?? ""),
        path,
        query: url.searchParams,
        body,
        sent,
        log,
      };
      const result = await route.answer({ ...call, ...whoAsks() });
      if (route.method !== "GET") await data.onDisk();
      if (trouble?.delay) await wait(trouble.delay);
      if (result instanceof Content) await send(response, 200, result);
      else await sendJson(response, result === undefined ? 204 : 200, result);
    };
    await work().finally(() => atWork--);
  }

  /** A player's requests count until their answers have been read. */
  function joinCrowd(account: string, response: ServerResponse) {
    const others = crowds.get(account) ?? 0;
    if (others >= MOST_AT_ONCE) throw new Refusal(429, "Too many requests at once.");
    crowds.set(account, others + 1);
    response.on("close", () => {
      const left = crowds.get(account)! - 1;
      if (left) crowds.set(account, left);
      else crowds.delete(account);
    });
  }

  /** After a silence: either we are still at work, or nobody reads the answer. */
  function drop(response: ServerResponse) {
    if (!response.headersSent) return;
    log(`Nobody read the answer to ${nameOf(response)}.`);
    response.destroy();
  }

  const server = createServer(async (request, response) => {
    try {
      // Whoever asks on and on without reading gets the next answer only when the last has gone.
      if (!response.socket) await once(response, "socket");
      response.on("timeout", () => drop(response));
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
    await new Promise<void>((resolve, reject) => {
      server.once("error", reject);
      server.listen(port, host, resolve);
    });
  } catch (error) {
    await data.close();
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
      await data.close();
    },
  };
}
