import { readdirSync, readFileSync } from "node:fs";
import { expect, test } from "vitest";

test("no two style sheets of the game give one name to different animations", () => {
  const sheets = readdirSync("src", { recursive: true, encoding: "utf8" })
    .filter((file) => file.endsWith(".css") && !file.startsWith("site")) // the landing page is a page of its own
    .map((file) => readFileSync(`src/${file}`, "utf8"));
  const names = sheets.flatMap((sheet) =>
    [...sheet.matchAll(/@keyframes ([\w-]+)/g)].map(([, name]) => name),
  );
  expect(names).toContain("breathe");
  expect(names.filter((name, i) => names.indexOf(name) !== i)).toEqual([]);
});
