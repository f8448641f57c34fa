/** Fonts that could not be had: a browser asks for each only once, and the letters would stay strange for good. */
import { G } from "../registry";
import { asker } from "./lost-pictures";

export function install() {
  document.fonts?.addEventListener("loadingerror", asker(renewLost), { signal: G.signal });
}

function renewLost() {
  const rules = [...document.styleSheets]
    .flatMap((sheet) => [...sheet.cssRules])
    .filter((rule) => rule instanceof CSSFontFaceRule);
  // The page lists its fonts as the style sheets do.
  for (const [i, { status }] of [...document.fonts].entries()) if (status === "error") renew(rules[i]);
}

/** Read anew, it is a font that was never asked for. */
function renew(rule: CSSFontFaceRule) {
  const sheet = rule.parentStyleSheet!;
  const at = [...sheet.cssRules].indexOf(rule);
  sheet.deleteRule(at);
  sheet.insertRule(rule.cssText, at);
}
