/** Fonts that could not be had: a browser asks for each only once, and the letters would stay strange for good. */
import { SECOND } from "../basics/time";
import { G } from "../registry";

const AGAIN_MS = 15 * SECOND;

export function install() {
  const { fonts } = document;
  if (!fonts) return;
  let pending = 0;
  const tryAgain = () => {
    clearTimeout(pending);
    const rules = [...document.styleSheets]
      .flatMap((sheet) => [...sheet.cssRules])
      .filter((rule) => rule instanceof CSSFontFaceRule);
    // The page lists its fonts as the style sheets do.
    for (const [i, { status }] of [...fonts].entries()) if (status === "error") renew(rules[i]);
  };
  const life = { signal: G.signal };
  fonts.addEventListener(
    "loadingerror",
    () => {
      clearTimeout(pending);
      pending = window.setTimeout(tryAgain, AGAIN_MS);
    },
    life,
  );
  window.addEventListener("online", tryAgain, life);
}

/** Read anew, it is a font that was never asked for. */
function renew(rule: CSSFontFaceRule) {
  const sheet = rule.parentStyleSheet!;
  const at = [...sheet.cssRules].indexOf(rule);
  sheet.deleteRule(at);
  sheet.insertRule(rule.cssText, at);
}
