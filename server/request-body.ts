// Receives and reads a request's JSON, plain or gzipped, within limits.
import type { IncomingMessage } from "node:http";
import { promisify } from "node:util";
import { gunzip } from "node:zlib";
import { breathe } from "./breathe";
import { isModest } from "./json-size";
import { Refusal } from "./route";

/** What is read in a millisecond or so, and need not wait for larger ones. */
const SMALL = 100_000;

/** The value of a body. `largest` counts the bytes, packed or not. */
export async function readBody(sent: Buffer, encoding: string | undefined, largest: number) {
  const json = sent.length ? await unpack(sent, encoding, largest) : sent;
  if (json.length > SMALL) await breathe();
  return json.length ? parse(json) : undefined;
}

/** The body as it comes, perhaps packed. */
export function receive(request: IncomingMessage, largest: number) {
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

async function unpack(bytes: Buffer, encoding = "identity", largest: number) {
  if (encoding === "identity") return bytes;
  if (encoding !== "gzip") throw new Refusal(415, "Unknown content encoding.");
  try {
    // Heroes shrink to a fifth or so: most are unpacked in one go.
    const chunkSize = Math.min(largest, 64 + 8 * bytes.length);
    return await promisify(gunzip)(bytes, { maxOutputLength: largest, chunkSize });
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code === "ERR_BUFFER_TOO_LARGE") throw tooLarge();
    throw new Refusal(400, "The request is badly compressed.");
  }
}

const utf8 = new TextDecoder("utf-8", { fatal: true });

function parse(json: Buffer): unknown {
  if (!isModest(json)) throw tooLarge();
  try {
    return JSON.parse(utf8.decode(json));
  } catch {
    throw new Refusal(400, "The request is not valid JSON.");
  }
}

function tooLarge() {
  return new Refusal(413, "The request is too large.");
}
