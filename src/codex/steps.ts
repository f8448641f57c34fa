/** The codex. */
import type { Steps } from "../registry";
import * as book from "./book";
import * as monsterPage from "./monster-page";

/**
 * The values are the install functions themselves; nothing runs here.
 */
export const codex: Steps = {
  monsterPage: monsterPage.install,
  book: book.install,
};
