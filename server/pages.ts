// Serves the game's files: the built pages, then the pictures, sounds and other files of public/.
import { createReadStream } from "node:fs";
import { readFile, stat } from "node:fs/promises";
import type { IncomingMessage, ServerResponse } from "node:http";
import { extname, join } from "node:path";
import { pipeline } from "node:stream/promises";
import { asksForTest } from "../src/basics/test-mode";
import { contentPolicy } from "./content-policy";
import { Refusal } from "./route";

const types: Record<string, string> = {
  ".apk": "application/vnd.android.package-archive",
  ".css": "text/css; charset=utf-8",
  ".html": "text/html; charset=utf-8",
  ".jpg": "image/jpeg",
  ".js": "text/javascript; charset=utf-8",
  ".json": "application/json",
  ".m4a": "audio/mp4",
  ".mp3": "audio/mpeg",
  ".mp4": "video/mp4",
  ".ogg": "audio/ogg",
  ".otf": "font/otf",
  ".png": "image/png",
  ".svg": "image/svg+xml",
  ".txt": "text/plain; charset=utf-8",
  ".wav": "audio/wav",
  ".webm": "video/webm",
  ".webmanifest": "application/manifest+json",
  ".webp": "image/webp",
  ".woff": "font/woff",
  ".woff2": "font/woff2",
};
/** The build leaves packed copies beside its texts. */
const packings = { br: ".br", gzip: ".gz" };

interface File {
  path: string;
  size: number;
  tag: string;
}

export function pageServer(folders: string[]) {
  return async function servePage(request: IncomingMessage, response: ServerResponse, pathname: string) {
    if (request.method !== "GET" && request.method !== "HEAD") throw new Refusal(405, "Unknown request.");
    const file = await findFile(folders, pathname);
    if (isLuredIntoTest(request)) {
      const query = request.url!.slice(request.url!.indexOf("?")).replace(/([?&])test(?!\w)[^&]*/g, "$1");
      return void response.writeHead(302, { Location: pathname + query, "Cache-Control": "no-store" }).end();
    }
    const type = types[extname(file.path)] ?? "application/octet-stream";
    response.setHeader("ETag", file.tag);
    // Names in /built/ change with their content; everything else is asked for again each time.
    const lasting = pathname.startsWith("/built/");
    response.setHeader("Cache-Control", lasting ? "max-age=31536000, immutable" : "no-cache");
    response.setHeader("Vary", "Accept-Encoding");
    if (type.startsWith("text/html")) {
      // A tab that the phone has put away comes back as it was kept, and would look for files of an older release.
      response.setHeader("Cache-Control", "no-store");
      response.setHeader("Content-Security-Policy", contentPolicy(await readFile(file.path, "utf8")));
    }
    if (request.headers["if-none-match"] === file.tag) return void response.writeHead(304).end();

    response.setHeader("Content-Type", type);
    const { path, size } = (await findPacked(request, response, file)) ?? file;
    const { start, end } = chooseRange(request, response, size);
    response.setHeader("Content-Length", end - start + 1);
    if (request.method === "HEAD" || size === 0) return void response.end();
    await pipeline(createReadStream(path, { start, end }), response);
  };
}

async function findPacked({ headers }: IncomingMessage, response: ServerResponse, { path }: File) {
  const accepted = String(headers["accept-encoding"]).split(/[\s,;]+/);
  for (const [name, ending] of Object.entries(packings)) {
    if (!accepted.includes(name) || headers.range) continue;
    const found = await stat(path + ending).catch(() => undefined);
    if (!found) continue;
    response.setHeader("Content-Encoding", name);
    return { path: path + ending, size: found.size };
  }
  return undefined;
}

/** The test mode changes the hero: a link on another site leads nobody into it. */
function isLuredIntoTest({ url = "", headers }: IncomingMessage) {
  const site = String(headers["sec-fetch-site"] ?? "none");
  return asksForTest(url) && !["none", "same-origin"].includes(site);
}

async function findFile(folders: string[], pathname: string): Promise<File> {
  const path = decode(pathname).replace(/\/$/, "/index.html");
  // Plain names only: no way up, no hidden files, no second separators.
  if (!/^(\/(?!\.)[^/\\\0]+)+$/.test(path)) throw new Refusal(404, "There is no such page.");
  for (const folder of folders) {
    const found = await stat(join(folder, path)).catch(() => undefined);
    if (!found?.isFile()) continue;
    const tag = `W/"${found.size.toString(36)}-${Math.round(found.mtimeMs).toString(36)}"`;
    return { path: join(folder, path), size: found.size, tag };
  }
  throw new Refusal(404, "There is no such page.");
}

function decode(pathname: string) {
  try {
    return decodeURIComponent(pathname);
  } catch {
    throw new Refusal(400, "Bad address.");
  }
}

/** Some players of sound and video ask for a part of the file, and play nothing without it. */
function chooseRange(request: IncomingMessage, response: ServerResponse, size: number) {
  response.setHeader("Accept-Ranges", "bytes");
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(request.headers.range ?? "") ?? [];
  if (!from && !to) return { start: 0, end: size - 1 };
  const start = from ? Number(from) : Math.max(0, size - Number(to));
  const end = from && to ? Math.min(Number(to), size - 1) : size - 1;
  if (start > end) {
    response.setHeader("Content-Range", `bytes */${size}`);
    throw new Refusal(416, "There is no such part.");
  }
  response.statusCode = 206;
  response.setHeader("Content-Range", `bytes ${start}-${end}/${size}`);
  return { start, end };
}
