/** The four languages of the game, and the one in force. */
import { readStored } from "../basics/device-store";
import { h } from "../basics/page-elements";
import { G, provide } from "../registry";

declare module "../registry" {
  interface Registry {
    /** Code, own name, flag: in the order of every language picker. */
    LANGS: readonly (readonly [code: Language, name: string, flag: string])[];
    /** Flag and own name, for a button. */
    langLabel(code: string): HTMLElement;
    /** The language that the hero, or else the device, has chosen. */
    curLang(): Language;
    isPlLang(): boolean;
  }
}

export type Language = "en" | "pl" | "zh" | "ru";

export const LANGUAGE_KEY = "halvenir_lang";

export function install() {
  G.LANGS = [
    ["en", "English", "gb"],
    ["pl", "Polski", "pl"],
    ["zh", "中文", "cn"],
    ["ru", "Русский", "ru"],
  ];
  provide(G, { langLabel, curLang });
  G.isPlLang = () => G.curLang() === "pl";
}

export function isLanguage(code: unknown): code is Language {
  return G.LANGS.some(([known]) => known === code);
}

function langLabel(code: string) {
  const [, name, flag] = G.LANGS.find(([known]) => known === code) ?? G.LANGS[0];
  return h(
    "span",
    { class: "lang-lbl" },
    h("img", { class: "flag", src: `assets/flags/${flag}.svg`, alt: "" }),
    name,
  );
}

function curLang() {
  const code = G.state?.settings?.lang || readStored(LANGUAGE_KEY);
  return isLanguage(code) ? code : "en";
}
