/**
 * Texts that carry their translations with them, since their words differ from those of the phrases. The columns are
 * those of the phrases, English first.
 */
import type { Language } from "./languages";

export type OwnText = readonly [en: string, pl: string, ru: string, zh: string];

const COLUMNS = ["en", "pl", "ru", "zh"];

/** All texts of a table in the language of the page: it waits for the phrases of the one that was chosen. */
export function inOwnWords<Key extends string>(texts: Record<Key, OwnText>) {
  return inWordsOf(document.documentElement.dataset.lang as Language, texts);
}

/** For what is drawn only once, and can't wait for them. */
export function inWordsOf<Key extends string>(language: Language, texts: Record<Key, OwnText>) {
  const column = COLUMNS.indexOf(language);
  const words = Object.entries<OwnText>(texts).map(([key, row]) => [key, row[column]]);
  return Object.fromEntries(words) as Record<Key, string>;
}
