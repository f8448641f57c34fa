/** The characters of the Chinese titles on the pages around the game. */
import { readFileSync } from "node:fs";
import { texts as landing } from "../src/site/landing-texts.ts";
import { LINKS } from "../src/site/languages.ts";
import { texts as privacy } from "../src/site/privacy-texts.ts";
import { texts as terms } from "../src/site/terms-texts.ts";

const PAGES = { "index.html": landing, "privacy.html": privacy, "terms.html": terms };
/** What stands in the font of titles. */
const TITLE = /<(?:h\d|b|cite|p class="eyebrow")[^>]*data-t="(.+?)"/g;

export function chineseTitles() {
  const titles = Object.entries(PAGES).flatMap(([page, texts]) =>
    [...readFileSync(page, "utf8").matchAll(TITLE)].map(([, key]) => ({ ...LINKS, ...texts })[key][2]),
  );
  return [...new Set(titles.join(""))].filter((character) => character > "⺀").sort();
}
