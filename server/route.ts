// What an endpoint is made of. A module of endpoints exports `routes`, and `tables` for its data;
// endpoints.ts lists the modules.
import { isRecord } from "../src/basics/own-rows";
import type { Data } from "./database";

export interface Call {
  data: Data;
  now: number;
  /** The parts of the path that its pattern names with a colon. */
  path: Record<string, string>;
  query: URLSearchParams;
  /** The JSON body; undefined without one. */
  body: unknown;
  log(line: string): void;
}

export interface PlayerCall extends Call {
  /** The account that the request's token belongs to. */
  account: string;
}

export interface Route {
  method: string;
  pattern: string[];
  signedIn: boolean;
  /** How many bytes a request may send. */
  largest: number;
  answer(call: PlayerCall): unknown;
}

export interface Endpoints {
  routes: Route[];
  tables?: string;
}

/** An endpoint for everybody. It answers a value for JSON, nothing for 204, or a `Content`. */
export function visitor(request: string, answer: (call: Call) => unknown): Route {
  return { ...route(request), signedIn: false, answer };
}

/** An endpoint for signed-in players. Its whole work is one transaction, so it must not wait for anything. */
export function player(request: string, answer: (call: PlayerCall) => object | undefined): Route {
  return { ...route(request), signedIn: true, answer: (call) => call.data.together(() => answer(call)) };
}

function route(request: string) {
  const [method, path] = request.split(" ");
  return { method, pattern: path.split("/"), largest: 100 * 1024 };
}

/** An answer that is not JSON. */
export class Content {
  bytes: Uint8Array;
  headers: Record<string, string>;

  constructor(bytes: Uint8Array, headers: Record<string, string>) {
    this.bytes = bytes;
    this.headers = headers;
  }
}

/** Ends a request with a failure; the player may read its message. */
export class Refusal extends Error {
  status: number;
  details: object;

  constructor(status: number, message: string, details: object = {}) {
    super(message);
    this.status = status;
    this.details = details;
  }
}

/** The texts and numbers of a record that an endpoint needs; without them the request is refused. */
export function fields<Text extends string, Amount extends string = never>(
  record: unknown,
  texts: Text[],
  numbers: Amount[] = [],
) {
  const found = isRecord(record) ? record : {};
  const wrong =
    texts.find((name) => typeof found[name] !== "string") ??
    numbers.find((name) => !Number.isFinite(found[name]));
  if (wrong) throw new Refusal(400, `"${wrong}" is missing, or of another kind.`);
  return found as Record<Text, string> & Record<Amount, number>;
}
