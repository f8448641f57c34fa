/** The languages of the game. */
import type { Steps } from "../registry";
import * as dictionaries from "./dictionaries";
import * as keyedTexts from "./keyed-texts";
import * as languageSwitch from "./language-switch";
import * as languages from "./languages";
import * as leftovers from "./leftovers";
import * as pageTranslation from "./page-translation";
import * as translator from "./translator";

/**
 * Gathers the install functions of the language modules. What they install meets through G: a
 * switch calls G.applyLang, which puts texts through G.asShown, so both must be installed before
 * the first switch.
 */
export const lang: Steps = {
  languages: languages.install,
  keyedTexts: keyedTexts.install,
  dictionaries: dictionaries.install,
  translator: translator.install,
  leftovers: leftovers.install,
  pageTranslation: pageTranslation.install,
  languageSwitch: languageSwitch.install,
};
