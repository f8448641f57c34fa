/**
 * What the game fetches as data: the catalogue, and the phrases of one language. Each is a file of its own whose
 * address holds a hash of its content, so that a release of the code leaves it in the phone's cache.
 * `virtual:data/catalogue` gives a function that fetches it.
 */
import { createHash } from "node:crypto";
import { readdirSync, readFileSync } from "node:fs";
import { basename, resolve } from "node:path";
import type { Plugin } from "vite";
import { dictionary, phraseFiles, TRANSLATIONS } from "./phrases.ts";

interface Source {
  files: string[];
  read(): unknown;
}

const MODULE = "virtual:data/";

export function dataFiles(): Plugin {
  let isBuild = false;
  return {
    name: "data-files",
    configResolved({ command }) {
      isBuild = command === "build";
    },
    resolveId: (id) => (id.startsWith(MODULE) ? `\0${id}` : undefined),
    load(id) {
      if (!id.startsWith(`\0${MODULE}`)) return undefined;
      const name = id.slice(MODULE.length + 1);
      const { files, read } = source(name);
      for (const file of files) this.addWatchFile(resolve(file));
      const text = JSON.stringify(read());
      if (!isBuild) return `export default async () => JSON.parse(${JSON.stringify(text)})`;
      this.emitFile({ type: "asset", fileName: `built/${name}.json`, source: text });
      return `export default async () => {
        const answer = await fetch("${address(name, text)}");
        if (!answer.ok) throw new Error("${name}: " + answer.status);
        return answer.json();
      }`;
    },
    /** The catalogue comes together with the code that waits for it. */
    transformIndexHtml(_, { path }) {
      if (!isBuild || path !== "/game.html") return undefined;
      const href = address("catalogue", JSON.stringify(source("catalogue").read()));
      return [{ tag: "link", attrs: { rel: "preload", as: "fetch", crossorigin: true, href } }];
    },
  };
}

function source(name: string): Source {
  if (name === "catalogue") return rows();
  const [, language] = name.split("phrases-");
  if (!TRANSLATIONS.includes(language)) throw new Error(`There is no data called ${name}.`);
  return { files: phraseFiles(), read: () => dictionary(language) };
}

/** Every section of the catalogue by its name. */
function rows(): Source {
  const files = readdirSync("catalogue/rows").map((name) => `catalogue/rows/${name}`);
  const section = (file: string) => [basename(file, ".json"), JSON.parse(readFileSync(file, "utf8"))];
  return { files, read: () => Object.fromEntries(files.map(section)) };
}

/** An old page that is still open gets today's file. */
function address(name: string, text: string) {
  return `built/${name}.json?v=${createHash("sha256").update(text).digest("hex").slice(0, 8)}`;
}
