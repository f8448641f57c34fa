// Remembers from what each committed picture was painted, so that only what has changed is painted anew.

import { createHash } from "node:crypto";
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import type { Picture } from "./picture";

/** One row a picture. Git merges it row by row; where two rows of a picture meet, it is painted once more. */
const FILE = "art/fingerprints.txt";

const codePrints = new Map<string, string>();

/** Changes with the recipe and with the code that the picture names. */
export function fingerprint(picture: Picture) {
  const hash = createHash("sha1").update(JSON.stringify(picture.recipe(), round));
  for (const path of picture.code) hash.update(codePrint(path));
  return hash.digest("hex").slice(0, 12);
}

/** The last digits of a calculation may differ from one machine to another. */
function round(_: string, value: unknown) {
  return typeof value === "number" ? Math.round(value * 1e5) : value;
}

function codePrint(path: string) {
  let print = codePrints.get(path);
  if (!print) {
    const hash = createHash("sha1");
    for (const file of sourcesIn(join("art", path))) hash.update(readFileSync(file));
    codePrints.set(path, (print = hash.digest("hex")));
  }
  return print;
}

function sourcesIn(path: string): string[] {
  if (!statSync(path).isDirectory()) return [path];
  const inside = readdirSync(path).sort();
  return inside.flatMap((name) => sourcesIn(join(path, name))).filter((file) => !file.endsWith(".test.ts"));
}

export function readFingerprints() {
  const prints = new Map<string, string>();
  if (!existsSync(FILE)) return prints;
  for (const row of readFileSync(FILE, "utf8").split("\n").filter(Boolean)) {
    const [file, print] = row.split(" ");
    prints.set(file, prints.has(file) ? "merged" : print);
  }
  return prints;
}

export function writeFingerprints(prints: Map<string, string>) {
  const rows = [...prints].map(([file, print]) => `${file} ${print}\n`);
  writeFileSync(FILE, rows.sort().join(""));
}
