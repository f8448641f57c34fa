/**
 * What the page shows: the translation of a text, and what the phrases have left in English within it, translated
 * in finer parts.
 */
import { G } from "../registry";
import { setNumbers } from "./amounts";
import { setChinese } from "./chinese";
import { inEachLanguage, phrasebook, translate } from "./translator";

declare module "../registry" {
  interface Registry {
    /** The text as the page shows it in a language, by default the current one. */
    asShown(text: unknown, language?: string): string;
  }
}

/** Here "12.3k" is a number, too. */
const AMOUNT = String.raw`([+\-−]?\d[\d,.\s]*?(?:\d[kMB])?(?<!\s))`;
/** Words, and the units of times and ways: "5h 40m", "(3t)", "250 m". */
const WORDS = /[A-Za-z]{2}|\d ?[dhmt]\b/;

/** Where a text is parted, the coarsest first. What is caught is a part, too. */
const CUTS = [
  /(?<=[.;!])( )(?=[A-Z+\-\d])/, // between sentences
  /( · )/,
  /( \(\d+ absorbed by Ward\)| \(Blocked!\)| Resisted\.)/,
  /(\.{3}|[.;])$/,
  /(, )/,
  /( (?:×\d+|★+|Lv \d+)$)/,
  /(: )(?=.*[↑↓!])/, // whose steps: "Ann: Attack ↑"
  /( \(|\)$)/,
  /((?<=[↑↓]) )/,
  /( (?=[↑↓]))/,
  /^([^A-Za-z\d"(+-]+ )/,
  /((?:\b\d+x|(?<!\S)[+-]?\d[\d.,]*[kMB%]?) )/,
  /( [+-]?\d[\d.,]*[kMB%]?)$/,
  /(!)$/,
];

export function install() {
  G.asShown = inEachLanguage((phrases, language) => {
    const set = language === "zh" ? setChinese : setNumbers;
    const book = phrasebook(phrases);
    const withAmounts = phrasebook(phrases, AMOUNT, WORDS);
    const inFull = (text: string): string =>
      translate(text, book, (english) => translate(english, withAmounts, inParts));
    return (text) => {
      const translated = inFull(text).replace(/(?<![.?!])\.{2}(?!\.)/g, "."); // behind "godz."
      return translated === text ? text : set(translated);
    };

    function inParts(text: string) {
      if (!WORDS.test(text)) return text;
      const [, gain, name = ""] = /^([+-]\d[\d.,]*[kMB%]?) ([^.;,:·]+)$/.exec(text) ?? [];
      const translated = inFull(name);
      if (translated !== name) return `${translated} ${gain}`; // the case of the name hangs on what stands before it
      for (const cut of CUTS) {
        const parts = text.split(cut);
        if (parts.length < 2) continue;
        const translated = parts.map((part) => (part === text ? part : inFull(part))).join("");
        if (translated !== text) return translated;
      }
      return text;
    }
  });
}
