/**
 * Texts that carry their translations with them: their words differ from those of the phrases, and they speak
 * the chosen language before any phrase is here. The columns are those of the phrases, English first.
 */
import { G } from "../registry";

export type OwnText = readonly [en: string, pl: string, ru: string, zh: string];

const COLUMNS = ["en", "pl", "ru", "zh"];

/** All texts of a table in the current language. */
export function inOwnWords<Key extends string>(texts: Record<Key, OwnText>) {
  const column = COLUMNS.indexOf(G.curLang());
  const words = Object.entries<OwnText>(texts).map(([key, row]) => [key, row[column]]);
  return Object.fromEntries(words) as Record<Key, string>;
}
