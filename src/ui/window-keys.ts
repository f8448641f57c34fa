/** The window and the popup by key: Escape steps back, Enter takes the one way forward. */
import { G } from "../registry";
import { isOpen } from "./window-shell";

export function install() {
  document.addEventListener("keydown", answerKey, { signal: G.signal });
}

function answerKey(event: KeyboardEvent) {
  if (event.defaultPrevented || event.repeat || event.isComposing) return;
  if (event.key === "Escape" && isOpen("popup")) wayOut()?.click();
  else if (event.key === "Escape" && isOpen("modal")) G.ui.back();
  else if (
    event.key === "Enter" &&
    isOpen("popup") &&
    !(event.target as Element).closest("button, a, textarea")
  )
    wayForward()?.click();
  else return;
  event.preventDefault();
}

/** Some popups must be answered: a key leaves only one that shows a way out. */
function wayOut() {
  return G.$("#popup-x:not([hidden]), #popup [data-way-out]");
}

function wayForward() {
  const primary = G.$$("#popup-body :is(.btn.gold, .btn.red):not(:disabled)");
  return primary.length === 1 ? primary[0] : undefined;
}
