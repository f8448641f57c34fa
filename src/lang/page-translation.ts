/**
 * The game writes English; the page shows the chosen language. What stands there is translated in place, and
 * whatever the game writes later is translated before it is painted.
 */
import chineseFont from "@fontsource/ma-shan-zheng/index.css?url";
import { h } from "../basics/page-elements";
import { G } from "../registry";
import { fetchPhrases, hasPhrases } from "./dictionaries";
import { writeKeyedTexts } from "./keyed-texts";
import type { Language } from "./languages";
import { ATTRIBUTES, newTranslation } from "./translation-in-place";

declare module "../registry" {
  interface Registry {
    /**
     * Shows the page in the current language. When its phrases must be fetched first, the page stays as it
     * is until they are here. The promise tells when, or that there is no connection: then it asks again and
     * again by itself.
     */
    applyLang(): Promise<void> | undefined;
  }
}

const RETRY_MS = 5000;

export function install() {
  const life = G.signal;
  let translation: ReturnType<typeof newTranslation> | undefined;
  let retry: ReturnType<typeof setTimeout>;
  const observer = new MutationObserver((changes) => changes.forEach(follow));
  life.addEventListener("abort", () => observer.disconnect());

  G.applyLang = () => {
    const language = G.curLang();
    if (hasPhrases(language)) {
      show(language);
      return undefined;
    }
    return fetchPhrases(language).then((areHere) => {
      // Meanwhile another language may have been chosen: that choice shows itself.
      if (G.curLang() !== language || life.aborted) return;
      if (areHere) {
        show(language);
        G.updateDomTranslations();
      } else {
        clearTimeout(retry);
        retry = setTimeout(G.applyLang, RETRY_MS);
      }
    });
  };

  function show(language: Language) {
    tellPage(language);
    writeKeyedTexts();
    translation?.restore();
    translation = undefined;
    if (language === "en") return observer.disconnect();
    translation = newTranslation(language);
    observer.observe(document.body, {
      subtree: true,
      childList: true,
      characterData: true,
      attributeFilter: ATTRIBUTES,
    });
    translation.translateTree(document.body);
  }

  function follow({ type, target, addedNodes }: MutationRecord) {
    if (type === "characterData") return translation?.translateNode(target);
    // The map view moves its markers many times a second.
    if ((target as Element).closest("#map")) return;
    if (type === "attributes") return translation?.translateNode(target);
    for (const node of addedNodes) if ((node as Element).id !== "map") translation?.translateTree(node);
  }
}

/** Its style sheets ask for the language, and Chinese has a font of its own. */
function tellPage(language: Language) {
  const root = document.documentElement;
  root.lang = language === "zh" ? "zh-CN" : language;
  root.dataset.lang = language;
  if (language === "zh" && !document.querySelector(`link[href="${chineseFont}"]`)) {
    document.head.append(h("link", { rel: "stylesheet", href: chineseFont }));
  }
}
