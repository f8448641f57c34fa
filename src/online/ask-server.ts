/** One question to the server, in the player's name. */

import { G } from "../registry";
import { giveUpAfter, headersFor, PATIENCE } from "./session";

/** Why there is no good answer, in words for the player. */
export class Refused extends Error {
  /** Missing where nobody has answered. */
  status?: number;

  constructor(message: string, status?: number) {
    super(message);
    this.status = status;
  }
}

/** With a body, something is sent, if only `null`. A refusal, and no answer at all, are thrown as `Refused`. */
export async function askServer<Answer>(path: string, body?: object | null, headers = {}): Promise<Answer> {
  const answer = await fetch(G.apiUrl(path), {
    ...(body !== undefined && { method: "POST" }),
    ...(body && { body: JSON.stringify(body) }),
    cache: "no-store",
    headers: { ...(body ? headersFor("json", "token") : headersFor("token")), ...headers },
    signal: giveUpAfter(PATIENCE),
  }).catch(() => null);
  const content = await answer?.text().then(read, () => undefined);
  if (answer && !answer.ok) throw new Refused(content?.error || `Error ${answer.status}`, answer.status);
  if (content === undefined) throw new Refused("Server connection error. Please try again.");
  return content;
}

/** The same where the game goes on without an answer: null for who isn't signed in, and whenever there is no good one. */
export async function tryServer<Answer>(path: string, body?: object | null) {
  return G.auth.getToken() ? askServer<Answer>(path, body).catch(() => null) : null;
}

/** What stands between the phone and the server may answer for it, in words of its own: they are no answer. */
function read(text: string) {
  try {
    return JSON.parse(text || "{}");
  } catch {
    return undefined;
  }
}
