/** The phrases of the game: `"English": ["Polish", "Russian", "Chinese"]` in the `*.phrases.json` of every room. */
import { readdirSync, readFileSync } from "node:fs";
import { resolve } from "node:path";
import type { Plugin } from "vite";

export const TRANSLATIONS = ["pl", "ru", "zh"];

const MODULE = "virtual:phrases/";

interface Row {
  /** File and line. */
  place: string;
  phrase: string;
  translations: string[];
}

/** Gives a page the phrases of one language only: `virtual:phrases/pl` holds all Polish ones. */
export function phrases(): Plugin {
  return {
    name: "phrases",
    resolveId: (id) => (id.startsWith(MODULE) ? `\0${id}` : undefined),
    load(id) {
      if (!id.startsWith(`\0${MODULE}`)) return undefined;
      const column = TRANSLATIONS.indexOf(id.slice(MODULE.length + 1));
      for (const file of files()) this.addWatchFile(resolve(file));
      const dictionary = Object.fromEntries(
        readPhrases().map(({ phrase, translations }) => [phrase, translations[column]]),
      );
      return `export default JSON.parse(${JSON.stringify(JSON.stringify(dictionary))})`;
    },
  };
}

/** Line by line, so that a phrase that stands twice in a file is seen. */
export function readPhrases(): Row[] {
  return files().flatMap((file) =>
    readFileSync(file, "utf8")
      .trim()
      .split("\n")
      .slice(1, -1)
      .map((line, i) => {
        const place = `${file}:${i + 2}`;
        try {
          const [[phrase, translations]] = Object.entries<string[]>(
            JSON.parse(`{${line.replace(/,$/, "")}}`),
          );
          return { place, phrase, translations };
        } catch {
          throw new Error(`${place} is not one whole row: ${line}`);
        }
      }),
  );
}

function files() {
  return ["catalogue", "src"]
    .flatMap((room) => readdirSync(room, { recursive: true }).map((name) => `${room}/${name}`))
    .filter((file) => file.endsWith(".phrases.json"))
    .sort();
}
