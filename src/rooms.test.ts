/*
 * Holds the source tree to its own rules by reading the files as text: imports point downwards,
 * modules with an `install` are joined to the game, and no save key has two owners. The first two
 * tests share one list of files and one search for imports. Each test gathers the offenders and
 * expects none, so a failure names them.
 */
import { readdirSync, readFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { expect, test } from "vitest";

/**
 * Finds relative paths in double quotes only; `module` also catches the `declare module` blocks.
 */
const IMPORT = /\b(?:from|import|module) ?\(?"(\.[^"]+)"/g;

const files = readdirSync("src", { recursive: true, encoding: "utf8" }).filter(
  (file) => file.endsWith(".ts") && !file.endsWith(".test.ts"),
);
const textOf = (file: string) => readFileSync(join("src", file), "utf8");
/**
 * Resolved against the importing file: "../../basics/time" in progress/trials becomes
 * "basics/time", without an ending.
 */
const importsOf = (file: string) =>
  [...textOf(file).matchAll(IMPORT)].map(([, path]) => join(dirname(file), path));

test("every room imports only from those below it in ARCHITECTURE.md", () => {
  const rooms = [...readFileSync("ARCHITECTURE.md", "utf8").matchAll(/^src\/([\w-]+)/gm)].map(
    ([, room]) => room,
  );
  // What stands in no room puts them together, above all.
  const placeOf = (file: string) => rooms.indexOf(file.split(/[/.]/)[0]);
  // Rooms higher in the document have smaller numbers, and a file in no room gets -1, so importing
  // one from a room counts as upwards.
  const upwards = files.flatMap((file) =>
    importsOf(file)
      .filter((path) => !path.startsWith("..") && placeOf(path) < placeOf(file))
      .map((path) => `${file} imports ${path}`),
  );
  expect(upwards).toEqual([]);
});

test("every module that can join the game is a step of its room", () => {
  const joined = new Set(
    files.filter((file) => /\b(steps|load-order|game)\.ts$/.test(file)).flatMap(importsOf),
  );
  const forgotten = files.filter(
    (file) => /^export function install\(/m.test(textOf(file)) && !joined.has(file.replace(/\.ts$/, "")),
  );
  expect(forgotten).toEqual([]);
});

test("each key of the save record belongs to one room", async () => {
  const described = files.filter((file) => /^[\w-]+\/save-keys\.ts$/.test(file)).map(dirname);
  const rooms = await Promise.all(described.map((room) => import(`./${room}/save-keys.ts`)));
  const keys = rooms.flatMap(({ saveKeys }) => Object.keys(saveKeys));
  // Keeps a key that already occurred earlier in the list.
  expect(keys.filter((key, i) => keys.indexOf(key) < i)).toEqual([]);
});
