// What an endpoint is made of. A module of endpoints exports `routes`, and `tables` for its data;
// endpoints.ts lists the modules.
import * as v from "valibot";
import type { Data } from "./database";

export { amount, word } from "../src/basics/forms";

export interface Call<Form extends v.GenericSchema = v.GenericSchema<undefined>> {
  data: Data;
  now: number;
  /** Where the request comes from, as far as one household or phone can be told from another. */
  address: string;
  /** The mark that an earlier answer has left on the device, or "". */
  device: string;
  /** Leaves a mark, which only the sign-in gets to see again. */
  markDevice(mark: string): void;
  /** A header of the request, by its name in small letters, or "". */
  header(name: string): string;
  /** The parts of the path that its pattern names with a colon. */
  path: Record<string, string>;
  query: URLSearchParams;
  /** The JSON body, in the form that the endpoint asks for; undefined where it asks for none. */
  body: v.InferOutput<Form>;
  /** The body as it came, perhaps packed. */
  sent: Uint8Array;
  log(line: string): void;
}

export interface PlayerCall<Form extends v.GenericSchema = v.GenericSchema<undefined>> extends Call<Form> {
  /** The account that the request's token belongs to. */
  account: string;
  /** The token's hash, by which its session is kept. */
  session: string;
}

interface Route {
  method: string;
  pattern: string[];
  signedIn: boolean;
  /** How many bytes a request may send. */
  largest: number;
  form?: v.GenericSchema;
  /** Its work may take as long as a hero is large. */
  isLong?: boolean;
  /** Gets the body in the form. */
  answer(call: PlayerCall): unknown;
}

export interface Endpoints {
  routes?: Route[];
  tables?: string;
}

/** An endpoint for everybody. It answers a value for JSON, nothing for 204, or a `Content`. */
export function visitor<Form extends v.GenericSchema = v.GenericSchema<undefined>>(
  request: string,
  answer: (call: Call<Form>) => unknown,
  form?: Form,
): Route {
  return { ...route(request), signedIn: false, form, answer: (call) => answer(call as Call<Form>) };
}

/** An endpoint for signed-in players. Its whole work is one transaction, so it must not wait for anything. */
export function player<Form extends v.GenericSchema = v.GenericSchema<undefined>>(
  request: string,
  answer: (call: PlayerCall<Form>) => object | undefined,
  form?: Form,
): Route {
  const work = (call: PlayerCall) => call.data.together(() => answer(call as PlayerCall<Form>));
  return { ...route(request), signedIn: true, form, answer: work };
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

/** Refuses a body of another form. Where the form has no words of its own, the refusal names the field. */
export function inForm(form: v.GenericSchema, body: unknown) {
  const { success, output, issues } = v.safeParse(form, body, { abortEarly: true, message: "" });
  if (success) return output;
  const field = v.getDotPath(issues[0]);
  const what = field ? `"${field}"` : "The request";
  throw new Refusal(400, issues[0].message || `${what} is missing, or of another kind.`);
}
