/** Translates one English text: whole phrases first, then templates, then its parts. */
import { own } from "../basics/own-rows";
import { G } from "../registry";
import { IDEOGRAPH } from "./chinese";
import type { PhraseDictionary } from "./dictionaries";

declare module "../registry" {
  interface Registry {
    /** The text in a language, by default the current one; unchanged when no phrase fits. */
    tr(text: unknown, language?: string): string;
    /** Whether somebody is called so: names that people have chosen stay as they are, also when they are words. */
    isPerson(name: string): boolean;
  }
}

interface Phrasebook {
  exact: Map<string, string>;
  /** By the phrase in small letters; of two that differ in capitals only, the later serves. */
  anyCase: Map<string, string>;
  /** By a word that every fitting text holds, in small letters; under "" those without one. */
  templates: Map<string, Template[]>;
  /** Only such texts are looked up. */
  words: RegExp;
}

interface Template {
  pattern: RegExp;
  /** What each capture is: "#" or a name marker. */
  markers: string[];
  output: string;
  /** The lowest is tried first. */
  rank: number;
}

type Translator = (text: string) => string;

const MARKER = /#|\{[1-9]\}/g;
const NUMBER = String.raw`([+\-−]?\d[\d,.\s]*?)`;
const MOST_KNOWN = 6000;

/** Signs and digits around a phrase; quotes, brackets and the ends of sentences belong to it. */
const SIGNS_AROUND = /^([^A-Za-z"#+\-–(]*)([\s\S]*?)([^A-Za-z.!?)%]*)$/;
const CRIES_BEHIND = /^([\s\S]+?)((?: CRITICAL!| Weakness!| Immune!)+)$/;

export function install() {
  G.isPerson = (name) => name === G.state?.player?.name;
  G.tr = inEachLanguage((phrases) => {
    const book = phrasebook(phrases);
    return (text) => translate(text, book);
  });
}

/** A translator for each language, made when it is first needed. */
export function inEachLanguage(newTranslator: (phrases: PhraseDictionary, language: string) => Translator) {
  const translators = new Map<string, Translator>();
  return (text: unknown, language: string = G.curLang()) => {
    if (language === "en") return text as string;
    const phrases = own(G.I18N_DATA, language);
    if (!phrases) return String(text);
    if (!translators.has(language)) translators.set(language, remembering(newTranslator(phrases, language)));
    return translators.get(language)!(String(text));
  };
}

/** The same texts come again and again, only a number alone is always another. */
function remembering(translateAnew: Translator): Translator {
  const known = new Map<string, string>();
  return (text) => {
    if (!/[A-Za-z]/.test(text)) return translateAnew(text);
    let result = known.get(text);
    if (result === undefined) {
      result = translateAnew(text);
      if (known.size > MOST_KNOWN) known.clear();
      known.set(text, result);
    }
    return result;
  };
}

export function phrasebook(phrases: PhraseDictionary, number = NUMBER, words = /[A-Za-z]{2}/): Phrasebook {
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
  return { exact, anyCase, templates: byWord(withMarkers, phrases, number), words };
}

/** Each template under its rarest word, so that a text meets the few that may fit it. */
function byWord(phrases: string[], translations: PhraseDictionary, number: string) {
  const letters = (phrase: string) => phrase.replace(MARKER, "").replace(/[^a-z]/gi, "").length;
  const special = phrases
    .map((phrase) => ({ phrase, letters: letters(phrase), markers: phrase.match(MARKER)! }))
    .sort((a, b) => b.letters - a.letters || b.markers.length - a.markers.length);
  const uses = new Map<string, number>();
  for (const phrase of phrases) {
    for (const word of wholeWords(phrase)) uses.set(word, (uses.get(word) ?? 0) + 1);
  }
  const templates = new Map<string, Template[]>();
  for (const [rank, { phrase, markers }] of special.entries()) {
    const [word = ""] = wholeWords(phrase).sort((a, b) => uses.get(a)! - uses.get(b)!);
    const template = {
      pattern: patternOf(phrase, markers, number),
      markers,
      output: translations[phrase],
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

function patternOf(phrase: string, markers: string[], number: string) {
  const captureOf = (marker?: string) => (marker === "#" ? number : marker ? String.raw`([\s\S]+?)` : "");
  const parts = phrase.split(MARKER).map((literal, i) => escaped(literal) + captureOf(markers[i]));
  return new RegExp(`^${parts.join("")}$`, "i");
}

const escaped = (literal: string) => literal.replace(/[\\^$.*+?()[\]{}|]/g, "\\$&");

/** What no phrase translates is handed to `rest`: the text, or a name or a part within it. A part is not cut again. */
export function translate(text: string, book: Phrasebook, rest: Translator = String, isPart = false): string {
  if (!book.words.test(text)) return rest(text);
  const core = text.trim();
  const translated =
    translateCore(core, book, rest, isPart) ??
    translateBetweenSigns(core, book, rest, isPart) ??
    translateBeforeCries(core, book, rest, isPart);
  return translated === undefined ? rest(text) : text.replace(core, () => translated);
}

function translateCore(core: string, book: Phrasebook, rest: Translator, isPart: boolean) {
  const found = lookUp(core, book);
  if (found !== undefined) return inCapitalsLike(core, found);
  const filled = byTemplate(core, book, rest);
  if (filled !== undefined || isPart) return filled;
  const separator = core.includes(" · ") ? " · " : ", ";
  const parts = core.split(separator);
  if (parts.every((part) => translate(part, book, String, true) === part)) return undefined;
  return parts.map((part) => translate(part, book, rest, true)).join(separator);
}

function lookUp(phrase: string, { exact, anyCase }: Phrasebook) {
  return exact.get(phrase) ?? anyCase.get(phrase.toLowerCase());
}

function byTemplate(core: string, book: Phrasebook, rest: Translator) {
  const words = new Set(["", ...(core.toLowerCase().match(/[a-z]+/g) ?? [])]);
  const candidates = [...words].flatMap((word) => book.templates.get(word) ?? []);
  for (const { pattern, markers, output } of candidates.sort((a, b) => a.rank - b.rank)) {
    const captures = pattern.exec(core)?.slice(1);
    if (!captures) continue;
    const numbers = captures.filter((_, i) => markers[i] === "#");
    const translated = output.replace(MARKER, (marker) => {
      if (marker === "#") return numbers.shift() ?? marker;
      const name = captures[markers.indexOf(marker)];
      return name === undefined ? marker : translateNames(name, book, rest);
    });
    return inCapitalsLike(core, translated);
  }
  return undefined;
}

/** Names that are phrases themselves are translated, proper names stay. */
function translateNames(names: string, book: Phrasebook, rest: Translator) {
  const known = (name: string) => (G.isPerson(name) ? name : lookUp(name, book));
  const parts = names.split(", ");
  if (parts.every((name) => known(name) === undefined)) return rest(names);
  return parts.map((name) => known(name) ?? rest(name)).join(", ");
}

function inCapitalsLike(source: string, translation: string) {
  const isCapital = /[A-Z]/.test(source) && source === source.toUpperCase();
  return isCapital && !IDEOGRAPH.test(translation) ? translation.toUpperCase() : translation;
}

function translateBetweenSigns(core: string, book: Phrasebook, rest: Translator, isPart: boolean) {
  const [, before, middle, after] = SIGNS_AROUND.exec(core)!;
  if (!middle || middle === core) return undefined;
  const translated = translateCore(middle, book, rest, isPart);
  return translated && before + translated + after;
}

/** "Ash hits Wolf: 12 CRITICAL! Weakness!" */
function translateBeforeCries(core: string, book: Phrasebook, rest: Translator, isPart: boolean) {
  const [, line, cries] = CRIES_BEHIND.exec(core) ?? [];
  if (!line) return undefined;
  const words = cries.trim().split(" ");
  return [translate(line, book, rest, isPart), ...words.map((cry) => lookUp(cry, book) ?? cry)].join(" ");
}
