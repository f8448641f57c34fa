/** Searches find what the game has written, and what the player reads in his language. */
import { G } from "../registry";

export function holds(texts: string[], typed: string) {
  const read = texts.map((text) => G.asShown(text));
  const wanted = typed.trim().toLowerCase();
  return [texts, read].some((words) => words.join(" ").toLowerCase().includes(wanted));
}
