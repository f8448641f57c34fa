// Builds the pages into dist/, but only when their sources have changed since the last time.
import { createHash } from "node:crypto";
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from "node:fs";
import { build } from "vite";

const sources = [
  "src",
  "catalogue",
  "tools",
  "package.json",
  "version.json",
  "public/icon.svg",
  "package-lock.json",
  "vite.config.ts",
  ...readdirSync(".").filter((name) => /\.html$/.test(name)),
];
const files = sources.flatMap((source) =>
  statSync(source).isFile()
    ? source
    : readdirSync(source, { recursive: true }).map((name) => `${source}/${name}`),
);
const hash = createHash("sha256");
// Sorted, because the digest depends on the order of the files.
for (const file of files.sort()) {
  const { size, mtimeMs } = statSync(file);
  // Stands in for the content, which is not read: a new time alone, as after a fresh checkout,
  // leads to a build.
  hash.update(`${file} ${size} ${mtimeMs}\n`);
}
const state = hash.digest("hex");

const stamp = "dist/.sources";
if (!existsSync(stamp) || readFileSync(stamp, "utf8") !== state) {
  await build({ logLevel: "warn" });
  // Comes last, since Vite empties dist/ as it builds; a build that throws leaves no matching
  // stamp, so the next run tries again.
  writeFileSync(stamp, state);
}
