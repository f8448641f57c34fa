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
  }).catch(() => {
    throw new Refused("Server connection error. Please try again.");
  });
  const text = (await answer.text()) || "{}";
  if (answer.ok) return JSON.parse(text);
  throw new Refused(reasonIn(text) || `Error ${answer.status}`, answer.status);
}

/** What stands between the phone and the server may answer for it, in words of its own. */
function reasonIn(text: string): string | undefined {
  try {
    return JSON.parse(text).error;
  } catch {
    return undefined;
  }
}
