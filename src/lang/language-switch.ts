/** The one switch of the language, and the labels that follow it by their key. */
import { store } from "../basics/device-store";
import { G, provide } from "../registry";
import { hasPhrases } from "./dictionaries";
import { writeKeyedTexts } from "./keyed-texts";
import { isLanguage, LANGUAGE_KEY } from "./languages";
import { inWordsOf, type OwnText } from "./own-texts";

declare module "../registry" {
  interface Registry {
    /**
     * Switches at once when the language has been used before on this page; the first time its phrases
     * are fetched, and the promise tells when the page shows them. An unknown code changes nothing.
     */
    setLanguage(code: string): Promise<void> | undefined;
    /** Writes the keyed texts, the open window and the HUD anew. */
    updateDomTranslations(): void;
  }
}

// biome-ignore format: one text a line
const WAITING: OwnText = ["No connection.", "Brak połączenia. Gra przemówi po polsku, gdy tylko wróci.", "Нет соединения. Игра заговорит по-русски, как только оно появится.", "没有网络连接。恢复后游戏将显示中文。"];

export function install() {
  provide(G, { setLanguage, updateDomTranslations });
}

function setLanguage(code: string) {
  if (!isLanguage(code)) return undefined;
  store(LANGUAGE_KEY, code);
  if (G.state?.player) {
    G.state.settings ??= G.newStateDefaults().settings;
    G.state.settings.lang = code;
    G.save();
  }
  const fetched = G.applyLang();
  if (fetched) {
    return fetched.then(() => {
      if (!hasPhrases(code)) G.toast(inWordsOf(code, { WAITING }).WAITING, "warn");
    });
  }
  G.updateDomTranslations();
  return undefined;
}

function updateDomTranslations() {
  if (hasPhrases(G.curLang())) writeKeyedTexts();
  try {
    G.ui.rerender();
  } catch (error) {
    console.warn("window not redrawn", error);
  }
}
