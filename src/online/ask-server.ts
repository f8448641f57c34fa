/** One question to the server, in the player's name. */

import * as v from "valibot";
import { G } from "../registry";
import { giveUpAfter, headersFor, NO_ANSWER, PATIENCE } from "./session";

/** Why there is no good answer, in words for the player. */
export class Refused extends Error {
  /** Missing where nobody has answered. */
  status?: number;

  constructor(message: string, status?: number) {
    super(message);
    this.status = status;
  }
}

/** Of an answer that nobody reads. */
export const anything = v.unknown();

/**
 * With a body, something is sent, if only `null`. A refusal, no answer at all, and one that has not the expected form
 * are thrown as `Refused`.
 */
export async function askServer<Form extends v.GenericSchema>(
  path: string,
  form: Form,
  body?: object | null,
  headers = {},
): Promise<v.InferOutput<Form>> {
  const answer = await fetch(G.apiUrl(path), {
    ...(body !== undefined && { method: "POST" }),
    ...(body && { body: JSON.stringify(body) }),
    cache: "no-store",
    headers: { ...(body ? headersFor("json", "token") : headersFor("token")), ...headers },
    signal: giveUpAfter(PATIENCE),
  }).catch(() => null);
  const content = await answer?.text().then(read, () => undefined);
  if (answer && !answer.ok) throw new Refused(content?.error || `Error ${answer.status}`, answer.status);
  const { success, output } = v.safeParse(form, content);
  if (content === undefined || !success) throw new Refused(NO_ANSWER);
  return output;
}

/** The same where the game goes on without an answer: null for who isn't signed in, and whenever there is no good one. */
export async function tryServer<Form extends v.GenericSchema>(
  path: string,
  form: Form,
  body?: object | null,
) {
  return G.auth.getToken() ? askServer(path, form, body).catch(() => null) : null;
}

/**
 * For what waits here until the server knows it: true once it has taken it, or has refused it as it is and would again.
 */
export async function isHeard(path: string, body: object, headers = {}) {
  if (!G.auth.getToken()) return false;
  const isRefused = ({ status }: Refused) => status === 400;
  return askServer(path, anything, body, headers).then(() => true, isRefused);
}

/** What stands between the phone and the server may answer for it, in words of its own: they are no answer. */
function read(text: string) {
  try {
    return JSON.parse(text || "{}");
  } catch {
    return undefined;
  }
}
