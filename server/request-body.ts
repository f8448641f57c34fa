// Reads a request's JSON, plain or gzipped, within limits.
import { promisify } from "node:util";
import { gunzip } from "node:zlib";
import { isModest } from "./json-size";
import { Refusal } from "./route";
import { tooLarge } from "./uploads";

/** The JSON of a body. `largest` counts the bytes, packed or not. */
export async function unpack(bytes: Buffer, encoding = "identity", largest: number) {
  if (!bytes.length || encoding === "identity") return bytes;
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

export function parse(json: Buffer): unknown {
  if (!json.length) return undefined;
  if (!isModest(json)) throw tooLarge();
  try {
    return JSON.parse(utf8.decode(json));
  } catch {
    throw new Refusal(400, "The request is not valid JSON.");
  }
}
