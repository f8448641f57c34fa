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
const kept = new Map<string, Promise<Uint8Array>>();

async function protobuf(address: string[], make: (number: number) => Promise<Uint8Array>) {
  const key = address.join("/");
  const [, number] = /\/(\d+)(?:-\d+)?\.pbf$/.exec(key) ?? [];
  const made = kept.get(key) ?? make(Number(number));
  kept.delete(key);
  kept.set(key, made);
  if (kept.size > KEPT) kept.delete(kept.keys().next().value!);
  try {
    return new Content(await made, {
      "Content-Type": "application/x-protobuf",
      "Cache-Control": "public, max-age=86400",
    });
  } catch (error) {
    kept.delete(key);
    if (error instanceof RangeError) throw new Refusal(404, "The map has no such piece.");
    throw error;
  }
}
