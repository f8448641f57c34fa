/** The phrases of each language. A page fetches those of its own language only. */
import { G } from "../registry";
import type { Language } from "./languages";

declare module "../registry" {
  interface Registry {
    /** The dictionaries fetched so far, by language. English needs none. */
    I18N_DATA: Partial<Record<string, PhraseDictionary>>;
  }
}

/**
 * English phrase to translation. "#" stands for a number, "{1}" to "{9}" for a name. The order counts
 * between phrases that differ in capitals only: other spellings take the last.
 */
export type PhraseDictionary = Record<string, string>;

const FETCH = {
  pl: () => import("virtual:phrases/pl"),
  ru: () => import("virtual:phrases/ru"),
  zh: async () => {
    await import("@fontsource/ma-shan-zheng/index.css");
    return import("virtual:phrases/zh");
  },
};

export function install() {
  G.I18N_DATA = {};
}

export function hasPhrases(language: Language) {
  return language === "en" || !!G.I18N_DATA[language];
}

/** Without a connection the page stays readable in English; the next switch or start tries again. */
export async function fetchPhrases(language: Language) {
  if (hasPhrases(language)) return;
  try {
    const { default: phrases } = await FETCH[language as keyof typeof FETCH]();
    G.I18N_DATA[language] = phrases;
  } catch (error) {
    console.warn("no phrases", language, error);
  }
}
