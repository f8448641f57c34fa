import { readdirSync, readFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { expect, test } from "vitest";

const IMPORT = /\b(?:from|import|module) ?\(?"(\.[^"]+)"/g;

test("every room imports only from those below it in ARCHITECTURE.md", () => {
  const rooms = [...readFileSync("ARCHITECTURE.md", "utf8").matchAll(/^src\/([\w-]+)/gm)].map(
    ([, room]) => room,
  );
  // What stands in no room puts them together, above all.
  const placeOf = (file: string) => rooms.indexOf(file.split(/[/.]/)[0]);
  const upwards = readdirSync("src", { recursive: true, encoding: "utf8" })
    .filter((file) => file.endsWith(".ts") && !file.endsWith(".test.ts"))
    .flatMap((file) =>
      [...readFileSync(join("src", file), "utf8").matchAll(IMPORT)]
        .map(([, path]) => join(dirname(file), path))
        .filter((path) => !path.startsWith("..") && placeOf(path) < placeOf(file))
        .map((path) => `${file} imports ${path}`),
    );
  expect(upwards).toEqual([]);
});
