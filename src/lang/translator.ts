/** Translates one English text: whole phrases first, then templates, then its parts. */
import { own } from "../basics/own-rows";
import { G } from "../registry";
import { CHINESE_SIGNS, IDEOGRAPH, setChinese } from "./chinese";
import type { PhraseDictionary } from "./dictionaries";

declare module "../registry" {
  interface Registry {
    /** The text in a language, by default the current one; unchanged when no phrase fits. */
    tr(text: unknown, language?: string): string;
    /** Whether somebody is called so: names that people have chosen stay as they are, also when they are words. */
    isPerson(name: string): boolean;
  }
}

interface CompiledDictionary {
  exact: Map<string, string>;
  /** By the phrase in small letters; of two that differ in capitals only, the later serves. */
  anyCase: Map<string, string>;
  /** By a word that every fitting text holds, in small letters; under "" those without one. */
  templates: Map<string, Template[]>;
  /** Whole texts only: a part of a line is cut less finely than the same text alone. */
  known: Map<string, string>;
}

interface Template {
  pattern: RegExp;
  /** What each capture is: "#" or a name marker. */
  markers: string[];
  output: string;
  /** Fits into a name, too: it holds none, or makes one of another: "{1} (Proxy)", "Remembered {1}". */
  isName: boolean;
  /** Of a phrase that stands in capitals itself: its translation is written as it is. */
  isCapital: boolean;
  /** The lowest is tried first. */
  rank: number;
}

const MARKER = /#|\{[1-9]\}/g;
/** "DAY #10" is the same as "Day 10". */
const NUMBER = String.raw`#?([+\-−]?\d[\d,.\s]*?(?:\d[kMB])?(?<!\s))`;
/** No name goes on behind the end of a sentence, but for one that falters... and goes on. */
const NAME = String.raw`((?:(?!(?<!\.)\. [A-Z+])[\s\S])+?)`;
/** Or the point of a list. What stands behind it may be one phrase. */
const PICTURE = String.raw`[•\u2600-\u27bf\ud83c-\ud83e]`;
const BEHIND_PICTURE = new RegExp(String.raw`^(${PICTURE}[^\x20-\x7e]* )([\s\S]+)$`);
const NAME_OF_A_NAME = /^(?:Remembered \{1\}|\{1\}(?:'s [a-z]+| \((?:#t|[a-z]+)\)))$/i;
const MOST_KNOWN = 6000;

/** Signs, digits and gains such as "+4 " around a phrase; quotes, brackets, ends of sentences and times belong to it. */
const SIGNS_AROUND =
  /^((?:[+-]\d[\d.]*%? )?(?:(?!\d+[dhmt]\b)[^A-Za-z"#+\-–(])*)([\s\S]*?)((?: -?\d[\d.]*[kMB])?[^A-Za-z.!?)%]*)$/;
/** Between sentences that were put together, not written together: "Restores 100 HP. Cures Poisoned." */
const BETWEEN_SENTENCES = /(?<=[.;!]) (?=[A-Z+\-\d])/;
/** "Ash hits Wolf: 12" is a phrase with up to three of them behind it. */
const BATTLE_ENDINGS =
  /^([\s\S]+: \d+(?: damage!)?)((?: (?:\(\d+ absorbed by Ward\)|\(Blocked!\)|CRITICAL!|Weakness!|Immune!|Resisted\.))+)$/;
/** Who is strengthened or weakened: "Greymaw: Attack ↑, Defense ↓". */
const STEPS_OF_ONE = /^[^:·.]+: [^:·.]+[↑↓]$/;
/** Words, and the units of times and ways: "5h 40m", "(3t)", "250 m". */
const WORDS = /[A-Za-z]{2}|\d ?[dhmt]\b/;

export function install() {
  G.isPerson = (name) => name === G.state?.player?.name;
  const compiled = new Map<string, CompiledDictionary>();
  G.tr = (text, language = G.curLang()) => {
    if (language === "en") return text as string;
    const phrases = own(G.I18N_DATA, language);
    if (!phrases) return String(text);
    if (!compiled.has(language)) compiled.set(language, compile(phrases));
    return translate(String(text), compiled.get(language)!);
  };
}

function compile(phrases: PhraseDictionary): CompiledDictionary {
  const exact = new Map<string, string>();
  const anyCase = new Map<string, string>();
  const withMarkers: string[] = [];
  for (const [phrase, translation] of Object.entries(phrases)) {
    if (!translation) continue;
    if (phrase.search(MARKER) >= 0) withMarkers.push(phrase);
    else {
      exact.set(phrase, translation);
      anyCase.set(phrase.toLowerCase(), translation);
    }
  }
  return { exact, anyCase, templates: byWord(withMarkers, phrases), known: new Map() };
}

/** Each template under its rarest word, so that a text meets the few that may fit it: "+# Seals" before "# Seals". */
function byWord(phrases: string[], translations: PhraseDictionary) {
  const letters = (phrase: string) => phrase.replace(MARKER, "").replace(/[^a-z]/gi, "").length;
  const special = phrases
    .map((phrase) => ({ phrase, letters: letters(phrase), markers: phrase.match(MARKER)! }))
    .sort(
      (a, b) =>
        b.letters - a.letters || b.markers.length - a.markers.length || b.phrase.length - a.phrase.length,
    );
  const uses = new Map<string, number>();
  for (const phrase of phrases) {
    for (const word of wholeWords(phrase)) uses.set(word, (uses.get(word) ?? 0) + 1);
  }
  const templates = new Map<string, Template[]>();
  for (const [rank, { phrase, markers }] of special.entries()) {
    const [word = ""] = wholeWords(phrase).sort((a, b) => uses.get(a)! - uses.get(b)!);
    const template = {
      pattern: patternOf(phrase, markers),
      markers,
      output: translations[phrase],
      isName: !phrase.includes("{") || NAME_OF_A_NAME.test(phrase),
      isCapital: isCapital(phrase),
      rank,
    };
    templates.set(word, [...(templates.get(word) ?? []), template]);
  }
  return templates;
}

/** Letters that touch a marker may be a part of a longer word in the text. */
function wholeWords(phrase: string) {
  return phrase.toLowerCase().match(/(?<![a-z#}])[a-z]+(?![a-z#{])/g) ?? [];
}

function patternOf(phrase: string, markers: string[]) {
  const literals = phrase.split(MARKER);
  const start = phrase.startsWith("{") ? `^(?!${PICTURE})` : "^"; // no name begins with a picture
  return new RegExp(
    `${start}${literals.map((literal, i) => escaped(literal) + captureOf(markers[i])).join("")}$`,
    "i",
  );
}

const escaped = (literal: string) => literal.replace(/[\\^$.*+?()[\]{}|]/g, "\\$&");
const captureOf = (marker?: string) => (marker === "#" ? NUMBER : marker ? NAME : "");

function translate(text: string, dictionary: CompiledDictionary) {
  if (!WORDS.test(text)) return text;
  const { known } = dictionary;
  let result = known.get(text);
  if (result === undefined) {
    const phrase = text.replaceAll("\u00a0", " "); // what English holds together is no other phrase
    result = setChinese(translateText(phrase, dictionary, true)).replace(/ (?=×\d)/g, "\u00a0");
    if (known.size > MOST_KNOWN) known.clear();
    known.set(text, result);
  }
  return result;
}

/** `whole` is false for a part of a line, which is not cut again. */
function translateText(text: string, dictionary: CompiledDictionary, whole: boolean): string {
  if (!WORDS.test(text)) return text;
  const core = text.trim();
  const result =
    translateBattleLine(core, dictionary) ??
    translateCore(core, dictionary, whole) ??
    translateBetweenSigns(core, dictionary, whole);
  return result === undefined ? text : text.replace(core, () => result);
}

function translateCore(core: string, dictionary: CompiledDictionary, whole: boolean) {
  const found = exactly(core, dictionary) ?? counted(core, dictionary) ?? byTemplate(core, dictionary);
  if (found !== undefined) return found;
  if (STEPS_OF_ONE.test(core)) return translateNames(core, dictionary);
  const [, picture, text] = BEHIND_PICTURE.exec(core) ?? [];
  const behind = picture && (exactly(text, dictionary) ?? byTemplate(text, dictionary));
  if (behind) return picture + behind;
  if (whole && core.includes(" · ")) return translateParts(core, " · ", dictionary);
  const sentences = core.split(BETWEEN_SENTENCES);
  if (sentences.length > 1 || /[.;]$/.test(core)) {
    const translated = written(
      sentences.flatMap((sentence, i) => [i ? " " : "", ...translateSentence(sentence, dictionary)]),
    );
    return translated === core ? undefined : translated;
  }
  return whole && core.includes(", ") ? translateParts(core, ", ", dictionary) : undefined;
}

function translateParts(line: string, separator: string, dictionary: CompiledDictionary) {
  const parts = line.split(separator).map((part) => translateText(part, dictionary, false));
  const translated = joined(parts, separator);
  return translated === line ? undefined : translated;
}

/** Its end belongs to the phrase, or stands behind it. */
function translateSentence(sentence: string, dictionary: CompiledDictionary): string[] {
  const found = exactly(sentence, dictionary) ?? byTemplate(sentence, dictionary);
  if (found !== undefined) return [found];
  const end = /\.{3}$|[.;]$/.exec(sentence)?.[0] ?? "";
  const translated = translateText(sentence.slice(0, sentence.length - end.length), dictionary, true);
  return end && translated.endsWith(end) ? [translated] : [translated, end]; // after an abbreviation: "1 godz."
}

const joined = (parts: string[], separator: string) =>
  written(parts.flatMap((part, i) => (i ? [separator, part] : [part])));

/** Chinese has signs of its own. */
function written(parts: string[]) {
  const isChinese = parts.some((part) => IDEOGRAPH.test(part));
  return parts.map((part) => (isChinese && own(CHINESE_SIGNS, part)) || part).join("");
}

/** "Elixir ×2", "River Pearl ★★": names may look like phrases of another kind. */
function counted(core: string, dictionary: CompiledDictionary) {
  const [, name, count] = /^(.+?)( (?:×\d+|★+))$/.exec(core) ?? [];
  const translated = name && exactly(name, dictionary);
  return translated && translated + count;
}

function exactly(phrase: string, { exact, anyCase }: CompiledDictionary) {
  const found = exact.get(phrase);
  if (found !== undefined) return found;
  const similar = anyCase.get(phrase.toLowerCase());
  return similar && inCapitalsLike(phrase, similar);
}

function byTemplate(core: string, dictionary: CompiledDictionary, isOfName = false): string | undefined {
  const words = new Set(["", ...(core.toLowerCase().match(/[a-z]+/g) ?? [])]);
  const candidates = [...words].flatMap((word) => dictionary.templates.get(word) ?? []);
  for (const { pattern, markers, output, isName, isCapital } of candidates.sort((a, b) => a.rank - b.rank)) {
    if (isOfName && !isName) continue;
    const captures = pattern.exec(core)?.slice(1);
    if (!captures) continue;
    const numbers = captures.filter((_, i) => markers[i] === "#");
    const translated = output.replace(MARKER, (marker) => {
      if (marker === "#") return numbers.shift() ?? marker;
      const name = captures[markers.indexOf(marker)];
      return name === undefined ? marker : translateNames(name, dictionary);
    });
    return isCapital ? translated : inCapitalsLike(core, translated);
  }
  return undefined;
}

/** The first is a sign before them all. A colon belongs to a name, unless steps or cries follow it. */
const BETWEEN_NAMES =
  /(^[^A-Za-z\d"(+-]+ |, | · | ×\d+|: (?=.*[↑↓!])|!|(?<=[↑↓]) | (?=[+-]\d+%)|\b\d+x |(?<!\S)\d[\d.]*[kMB]? )/;

/** Names that are phrases themselves are translated, proper names stay: "Greymaw: Attack ↓", "2x Elixir", "Elixir ×2", "12 Ashwood". */
function translateNames(names: string, dictionary: CompiledDictionary) {
  const known = (name: string) =>
    G.isPerson(name) ? name : (exactly(name, dictionary) ?? byTemplate(name, dictionary, true));
  return known(names) ?? written(names.split(BETWEEN_NAMES).map((name) => known(name) ?? name));
}

const isCapital = (text: string) => /[A-Z]/.test(text) && text === text.toUpperCase();

function inCapitalsLike(source: string, translation: string) {
  return isCapital(source) && !IDEOGRAPH.test(translation) ? translation.toUpperCase() : translation;
}

function translateBetweenSigns(core: string, dictionary: CompiledDictionary, whole: boolean) {
  const [, before, middle, after] = SIGNS_AROUND.exec(core)!;
  if (!middle || middle === core) return undefined;
  const translated = translateCore(middle, dictionary, whole);
  if (translated === undefined) return undefined;
  return before + translated + (IDEOGRAPH.test(translated) ? after.replace(/^: ?/, "：") : after);
}

function translateBattleLine(core: string, dictionary: CompiledDictionary) {
  const [, line, endings] = BATTLE_ENDINGS.exec(core) ?? [];
  if (!line) return undefined;
  const parts = [line, ...endings.match(/\(.+?\)|\S+/g)!];
  return joined(
    parts.map((part) => translate(part, dictionary)),
    " ",
  );
}
