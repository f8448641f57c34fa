/** The phrases of the game: `"English": ["Polish", "Russian", "Chinese"]` in the `*.phrases.json` of every room. */
import { readdirSync, readFileSync } from "node:fs";

export const TRANSLATIONS = ["pl", "ru", "zh"];

interface Row {
  /** File and line. */
  place: string;
  phrase: string;
  translations: string[];
}

/** What a page in this language needs. Of two that fit a text alike, the longer comes first: "+# Seals", "# Seals". */
export function dictionary(language: string) {
  const column = TRANSLATIONS.indexOf(language);
  const length = (phrase: string) => phrase.replace(/#|\{\d\}/g, "").length;
  const rows = readPhrases().sort((a, b) => length(b.phrase) - length(a.phrase));
  return Object.fromEntries(rows.map(({ phrase, translations }) => [phrase, translations[column]]));
}

/** Line by line, so that a phrase that stands twice in a file is seen. */
export function readPhrases(): Row[] {
  return phraseFiles().flatMap((file) =>
    readFileSync(file, "utf8")
      .trim()
      .split("\n")
      .slice(1, -1)
      .map((line, i, { length }) => {
        const place = `${file}:${i + 2}`;
        const row = i < length - 1 ? line.slice(0, -1) : line; // without its comma
        try {
          const [[phrase, translations]] = Object.entries<string[]>(JSON.parse(`{${row}}`));
          return { place, phrase, translations };
        } catch {
          throw new Error(`${place} is not one whole row: ${line}`);
        }
      }),
  );
}

export function phraseFiles() {
  return ["catalogue", "src"]
    .flatMap((room) => readdirSync(room, { recursive: true }).map((name) => `${room}/${name}`))
    .filter((file) => file.endsWith(".phrases.json"))
    .sort();
}
