/** The window and the popup by key: Escape and the phone's back key step back, Enter takes the one way forward. */
import { G } from "../registry";
import { isOpen } from "./window-shell";

export function install() {
  document.addEventListener("keydown", answerKey, { signal: G.signal });
  if ("CloseWatcher" in globalThis) answerBackKey();
}

function answerKey(event: KeyboardEvent) {
  if (event.defaultPrevented || event.repeat || event.isComposing || isCelebrating()) return;
  if (event.key === "Escape" && isAnyOpen()) stepBack();
  else if (
    event.key === "Enter" &&
    isOpen("popup") &&
    !(event.target as Element).closest("button, a, textarea")
  )
    wayForward()?.click();
  else return;
  event.preventDefault();
}

/** Without a watcher the back key would leave the game. Each one answers once. */
function answerBackKey() {
  let watcher: CloseWatcher | undefined;
  const keepWatch = () => {
    if (!isAnyOpen()) {
      watcher?.destroy();
      watcher = undefined;
    } else if (!watcher) {
      watcher = new CloseWatcher();
      watcher.onclose = () => {
        watcher = undefined;
        stepBack();
        keepWatch();
      };
    }
  };
  const observer = new MutationObserver(keepWatch);
  for (const layer of G.$$("#modal, #popup")) observer.observe(layer, { attributeFilter: ["class"] });
  G.signal.addEventListener("abort", () => observer.disconnect());
}

function isAnyOpen() {
  return isOpen("popup") || isOpen("modal");
}

function stepBack() {
  if (isCelebrating()) return;
  if (isOpen("popup")) wayOut()?.click();
  else G.ui.back();
}

/** A celebration lies over both, and goes by its own button only. */
function isCelebrating() {
  return !!G.$(".velmo-full-overlay");
}

/** Some popups must be answered: a key leaves only one that shows a way out. */
function wayOut() {
  return G.$("#popup-x:not([hidden]), #popup [data-way-out]");
}

function wayForward() {
  const primary = G.$$("#popup-body :is(.btn.gold, .btn.red):not(:disabled)");
  return primary.length === 1 ? primary[0] : undefined;
}
