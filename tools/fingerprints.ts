// Remembers from what each committed file was made, so that only what has changed is made anew.

import { createHash } from "node:crypto";
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from "node:fs";
import { join } from "node:path";

const codePrints = new Map<string, string>();

/** Changes with the recipe, and with the code in the files and folders. */
export function fingerprintOf(recipe: unknown, code: string[]) {
  const hash = createHash("sha1").update(JSON.stringify(recipe, round));
  for (const path of code) hash.update(codePrint(path));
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
    for (const file of sourcesIn(path)) hash.update(readFileSync(file));
    codePrints.set(path, (print = hash.digest("hex")));
  }
  return print;
}

function sourcesIn(path: string): string[] {
  if (!statSync(path).isDirectory()) return [path];
  const inside = readdirSync(path).sort();
  return inside.flatMap((name) => sourcesIn(join(path, name))).filter((file) => !file.endsWith(".test.ts"));
}

/** One row a file. Git merges the list row by row; where two rows of a file meet, it is made once more. */
export function readFingerprints(list: string) {
  const prints = new Map<string, string>();
  if (!existsSync(list)) return prints;
  for (const row of readFileSync(list, "utf8").split("\n").filter(Boolean)) {
    const [file, print] = row.split(" ");
    prints.set(file, prints.has(file) ? "merged" : print);
  }
  return prints;
}

export function writeFingerprints(list: string, prints: Map<string, string>) {
  const rows = [...prints].map(([file, print]) => `${file} ${print}\n`);
  writeFileSync(list, rows.sort().join(""));
}
