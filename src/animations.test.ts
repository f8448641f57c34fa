/*
 * Reads the style sheets under `src` as plain text, leaving out paths that begin with "site", and
 * checks with regular expressions how their animations are named and what they change.
 */
import { readdirSync, readFileSync } from "node:fs";
import { expect, test } from "vitest";

const sheets = readdirSync("src", { recursive: true, encoding: "utf8" })
  .filter((file) => file.endsWith(".css") && !file.startsWith("site")) // the landing page is a page of its own
  .map((file) => readFileSync(`src/${file}`, "utf8"));

test("no two style sheets of the game give one name to different animations", () => {
  const names = sheets.flatMap((sheet) =>
    [...sheet.matchAll(/@keyframes ([\w-]+)/g)].map(([, name]) => name),
  );
  // A name that must be there shows that the search works; had it matched nothing, the next line
  // would pass on an empty list.
  expect(names).toContain("breathe");
  expect(names.filter((name, i) => names.indexOf(name) !== i)).toEqual([]);
});

test("what moves without end has nothing painted anew: each frame would cost the phone several times as much", () => {
  const text = sheets.join("");
  const endless = [...text.matchAll(/animation:([^;]*) infinite/g)].flatMap(
    ([, words]) => words.match(/[\w-]+/g)!,
  );
  // The frames end at the first brace that opens a line, and a property is seen only behind four
  // spaces, so the check rests on how the sheets are indented.
  const painted = [...text.matchAll(/@keyframes ([\w-]+) \{(.*?)\n\}/gs)].flatMap(([, name, frames]) =>
    endless.includes(name) &&
    /^ {4}(?!transform|translate|rotate|scale|opacity|filter|animation)[\w-]+:/m.test(frames)
      ? name
      : [],
  );
  expect(endless).toContain("breathe");
  expect(painted).toEqual([]);
});
