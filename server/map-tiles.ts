// The land on the map, and the letters of its street names, for players without a tile service.
import { glyphs } from "./land/glyphs";
import { tile } from "./land/tile";
import { Content, Refusal, visitor } from "./route";

export const routes = [
  visitor("GET /tiles/:z/:x/:file", ({ path: { z, x, file } }) =>
    protobuf([z, x, file], (y) => tile(Number(z), Number(x), y)),
  ),
  visitor("GET /glyphs/:stack/:file", ({ path: { stack, file } }) =>
    protobuf([stack, file], (start) => glyphs(stack, start)),
  ),
];

const KEPT = 300;
/** The last answers, the one that was asked for longest ago first. */
const kept = new Map<string, Uint8Array>();

function protobuf(address: string[], make: (number: number) => Uint8Array) {
  const key = address.join("/");
  const [, number] = /\/(\d+)(?:-\d+)?\.pbf$/.exec(key) ?? [];
  const bytes = kept.get(key) ?? attempt(() => make(Number(number)));
  kept.delete(key);
  kept.set(key, bytes);
  if (kept.size > KEPT) kept.delete(kept.keys().next().value!);
  return new Content(bytes, {
    "Content-Type": "application/x-protobuf",
    "Content-Length": String(bytes.length),
    "Cache-Control": "public, max-age=86400",
  });
}

function attempt(make: () => Uint8Array) {
  try {
    return make();
  } catch (error) {
    if (error instanceof RangeError) throw new Refusal(404, "The map has no such piece.");
    throw error;
  }
}
