// How an answer leaves the server: JSON or other content, packed, or a refusal in words.
import type { ServerResponse } from "node:http";
import { inspect, promisify } from "node:util";
import { gzip } from "node:zlib";
import { Content, Refusal } from "./route";

/** What a client does that stops listening. */
const HUNG_UP = ["ERR_STREAM_PREMATURE_CLOSE", "ECONNRESET", "EPIPE"];

export async function send(response: ServerResponse, status: number, { bytes, headers }: Content) {
  const isPacked = bytes.length > 1000 && /\bgzip\b/.test(String(response.req.headers["accept-encoding"]));
  const packed = isPacked ? await promisify(gzip)(bytes) : bytes;
  if (isPacked) response.setHeader("Content-Encoding", "gzip");
  response.setHeader("Vary", "Accept-Encoding");
  response.writeHead(status, { ...headers, "Content-Length": packed.length }).end(packed);
}

export function inJson(value: unknown) {
  const headers = { "Content-Type": "application/json", "Cache-Control": "no-store" };
  return new Content(Buffer.from(JSON.stringify(value)), headers);
}

/** The player reads what was refused; what went wrong here stands in the log, with its causes. */
export async function refuse(response: ServerResponse, error: unknown, log: (line: string) => void) {
  const isFault = !(
    error instanceof Refusal || HUNG_UP.includes((error as NodeJS.ErrnoException)?.code ?? "")
  );
  if (isFault) log(`Fault in ${nameOf(response)}: ${inspect(error)}`);
  if (response.headersSent) response.destroy();
  else if (error instanceof Refusal) {
    await send(response, error.status, inJson({ error: error.message, ...error.details }));
  } else await send(response, 500, inJson({ error: "The server made a mistake. Please try again." }));
}

/** The request in the words of the log, without what it asked for in particular. */
export function nameOf({ req }: ServerResponse) {
  return `${req.method} ${req.url?.split("?")[0]}`;
}
