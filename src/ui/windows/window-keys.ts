/** The layers of the game by key: Escape and the phone's back key step back, Enter takes the one way forward. */
import { $$ } from "../../basics/page-elements";
import { G } from "../../registry";
import { isCelebrating } from "./back-stack";
import { FLOOR_LAYERS, isOpen, isShown } from "./window-shell";

export function install() {
  document.addEventListener("keydown", answerKey, { signal: G.signal });
  const answers = [answerHistory(), "CloseWatcher" in globalThis && answerCloseRequests()];
  const keepWatch = () => {
    for (const answer of answers) if (answer) answer(isAnyOpen());
  };
  const observer = new MutationObserver(keepWatch);
  for (const layer of $$("#modal, #popup, #battle")) observer.observe(layer, { attributeFilter: ["class"] });
  observer.observe(document.body, { childList: true }); // celebrations, and full-screen views to come
  G.signal.addEventListener("abort", () => observer.disconnect());
}

function isAnyOpen() {
  return isCelebrating() || !!G.groundPlan || G.ui.blocking() || FLOOR_LAYERS.some(isShown);
}

function answerKey(event: KeyboardEvent) {
  if (event.defaultPrevented || event.repeat || event.isComposing) return;
  if (event.key === "Escape" && isAnyOpen()) G.ui.back();
  else if (
    event.key === "Enter" &&
    isOpen("popup") &&
    !isCelebrating() &&
    !(event.target as Element).closest("button, a, textarea")
  )
    wayForward()?.click();
  else return;
  event.preventDefault();
}

/** Phones ask the page to close what is open. Each watcher answers once. */
function answerCloseRequests() {
  let watcher: CloseWatcher | undefined;
  return function keepWatch(isNeeded: boolean) {
    if (!isNeeded) {
      watcher?.destroy();
      watcher = undefined;
    } else if (!watcher) {
      watcher = new CloseWatcher();
      watcher.onclose = () => {
        watcher = undefined;
        G.ui.back();
        keepWatch(isAnyOpen());
      };
    }
  };
}

/**
 * Other browsers, and at times the same ones, take a step back in the page's history: while anything is open,
 * an entry of ours lies on top of it.
 */
function answerHistory() {
  let isGuarded = !!history.state?.guard; // the page was loaded anew
  let isLeaving = false;
  const keepGuard = (isNeeded: boolean) => {
    if (isLeaving || isNeeded === isGuarded) return;
    isGuarded = isNeeded;
    if (isNeeded) return history.pushState({ guard: true }, "");
    isLeaving = true;
    history.back();
  };
  addEventListener(
    "popstate",
    () => {
      isGuarded = !!history.state?.guard;
      if (!isLeaving && !isGuarded) G.ui.back();
      isLeaving = false;
      keepGuard(isAnyOpen());
    },
    { signal: G.signal },
  );
  return keepGuard;
}

function wayForward() {
  const primary = $$("#popup-body :is(.btn.gold, .btn.red):not(:disabled)");
  return primary.length === 1 ? primary[0] : undefined;
}
