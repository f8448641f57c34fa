/*
 * Checks the three pages around the game against their translations, using the real HTML files.
 * `visit` sets the address, loads the body and offers the languages, in that order, because the
 * language is read from the address at once. The last test looks at the font file instead, and
 * asks whether it can draw each character of the Chinese titles.
 */
import { readFileSync } from "node:fs";
import type { DetachedWindowAPI } from "happy-dom";
import opentype from "opentype.js";
import { beforeEach, expect, test } from "vitest";
import { chineseTitles } from "../../tools/chinese-titles";
import { texts as landing } from "./landing-texts";
import { all, find, offerLanguages, type Texts } from "./languages";
import { texts as privacy } from "./privacy-texts";
import { texts as terms } from "./terms-texts";

function visit(page: string, texts: Texts) {
  const { happyDOM } = globalThis as unknown as { happyDOM: DetachedWindowAPI };
  happyDOM.setURL(`https://halvenir.example/${page}`);
  // The address may carry a query, but the file name on the disk does not.
  const [file] = page.split("?");
  document.body.innerHTML = readFileSync(file, "utf8").replace(/.*<body>|<\/body>.*/gs, "");
  offerLanguages(texts);
}

// A language chosen in one test would otherwise be stored and greet the next.
beforeEach(() => localStorage.clear());

test.each([
  ["index.html", landing],
  ["privacy.html", privacy],
  ["terms.html", terms],
])("%s leaves nothing in English", (page, texts) => {
  visit(page, texts);
  const words = () => all("[data-t]").map(({ innerHTML }) => innerHTML);
  // With no stored choice and no `lang` in the address the page speaks English, so this is the
  // text to compare with.
  const english = words();
  for (const code of ["pl", "ru", "zh"]) {
    find(`[data-l=${code}]`).click();
    expect(words().filter((text, i) => text === english[i])).toEqual([]);
  }
  const keys = all("[data-t]").map(({ dataset }) => dataset.t);
  // The other direction: a translation whose element has left the page is reported too.
  expect(Object.keys(texts).filter((key) => !keys.includes(key))).toEqual([]);
});

test("whoever comes from the game reads on in its language, until he chooses another", () => {
  visit("terms.html?lang=ru", terms);
  expect(find("h1").textContent).toBe("Условия");
  visit("terms.html?lang=xx", terms);
  // "xx" is not on offer, so the Russian stored by the visit before it wins.
  expect(find("#langCur").textContent).toBe("Русский ▾");
  find("[data-l=pl]").click();
  expect(location.href).toBe("https://halvenir.example/terms.html"); // for a reload, and the way back
});

test("the font of the Chinese titles has all their characters", () => {
  // The buffer behind a Node `Buffer` can be larger than the file; the copy has one of exactly its
  // length.
  const font = opentype.parse(Uint8Array.from(readFileSync("src/site/chinese-titles.otf")).buffer);
  // Index 0 stands for the missing glyph, so what remains are the characters the font lacks.
  expect(chineseTitles().filter((character) => !font.charToGlyphIndex(character))).toEqual([]);
});
