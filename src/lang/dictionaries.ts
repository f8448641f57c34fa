/** The phrases of each language. A page fetches those of its own language only. */
import pl from "virtual:data/phrases-pl";
import ru from "virtual:data/phrases-ru";
import zh from "virtual:data/phrases-zh";
import { G } from "../registry";
import type { Language } from "./languages";

declare module "../registry" {
  interface Registry {
    /** The dictionaries fetched so far, by language; null where no connection was there for it. English needs none. */
    I18N_DATA: Partial<Record<string, PhraseDictionary | null>>;
  }
}

/**
 * English phrase to translation. "#" stands for a number, "{1}" to "{9}" for a name. The order counts
 * between phrases that differ in capitals only: other spellings take the last.
 */
export type PhraseDictionary = Record<string, string>;

const FETCH: Partial<Record<Language, () => Promise<PhraseDictionary>>> = { pl, ru, zh };

export function install() {
  G.I18N_DATA = {};
}

export function hasPhrases(language: Language) {
  return language === "en" || !!G.I18N_DATA[language];
}

/** False without a connection. */
export async function fetchPhrases(language: Language) {
  try {
    G.I18N_DATA[language] ??= await FETCH[language]?.();
    return true;
  } catch (error) {
    console.warn("no phrases", language, error);
    G.I18N_DATA[language] = null;
    return false;
  }
}
