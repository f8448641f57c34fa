// Receives a request's JSON, plain or gzipped, within limits.
import type { IncomingMessage } from "node:http";
import { gunzipSync } from "node:zlib";
import { Refusal } from "./route";

/** Far beyond any save, and still shallow enough to be written again. */
const deepest = 100;

/**
 * `largest` counts the bytes, packed or not. The only wait is for the last one: whatever is complete first
 * is also handled first.
 */
export async function readBody(request: IncomingMessage, largest: number): Promise<unknown> {
  let bytes = await receive(request, largest);
  if (bytes.length === 0) return undefined;
  const encoding = request.headers["content-encoding"] ?? "identity";
  if (encoding === "gzip") bytes = unpack(bytes, largest);
  else if (encoding !== "identity") throw new Refusal(415, "Unknown content encoding.");
  const body = parse(bytes);
  if (isDeeper(body, deepest)) throw new Refusal(400, "The request is nested too deeply.");
  return body;
}

function receive(request: IncomingMessage, largest: number) {
  return new Promise<Buffer>((resolve, reject) => {
    const chunks: Buffer[] = [];
    let size = 0;
    // What comes after a refusal is still read, and dropped: only then does the client see the answer.
    request.on("data", (chunk: Buffer) => {
      size += chunk.length;
      if (size <= largest) chunks.push(chunk);
      else reject(tooLarge());
    });
    request.on("end", () => resolve(Buffer.concat(chunks)));
    request.on("close", () => reject(new Refusal(400, "The request broke off.")));
  });
}

function unpack(bytes: Buffer, largest: number) {
  try {
    return gunzipSync(bytes, { maxOutputLength: largest });
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code === "ERR_BUFFER_TOO_LARGE") throw tooLarge();
    throw new Refusal(400, "The request is badly compressed.");
  }
}

function parse(bytes: Buffer): unknown {
  try {
    return JSON.parse(new TextDecoder("utf-8", { fatal: true }).decode(bytes));
  } catch {
    throw new Refusal(400, "The request is not valid JSON.");
  }
}

function isDeeper(value: unknown, levels: number): boolean {
  if (typeof value !== "object" || value === null) return false;
  return levels === 0 || Object.values(value).some((inner) => isDeeper(inner, levels - 1));
}

function tooLarge() {
  return new Refusal(413, "The request is too large.");
}
