/** The page becomes the game: the saved hero is read, the title opens, the buttons of the map answer. */

import { $, $$, onTap } from "../basics/page-elements";
import { G, type Screens } from "../registry";

declare module "../registry" {
  interface Main {
    /** Runs once, when the document is ready. */
    boot(): void;
  }
}

/** One guard for all buttons: a finger that slips from one to the next opens one screen. */
const NAVIGATION_REST_MS = 350;

export function install() {
  G.main.boot = boot;
}

function boot() {
  G.main.initSplash();
  if (G.load()) {
    G.migrateRunes();
    G.applyLang();
  }
  G.main.title();
  wireWindow();
  wireMapButtons();
  wireNavigation();
  leaveInstallingToThePlayer();
  if (location.protocol.startsWith("http")) navigator.serviceWorker?.register("/sw.js").catch(() => {});
}

function wireWindow() {
  const back = () => G.ui.back();
  onTap($("#modal-close"), back);
  $("#modal")?.addEventListener("click", (event) => event.target === event.currentTarget && back(), {
    signal: G.signal,
  });
}

function wireMapButtons() {
  onTap($("#btn-center"), () => G.map.centerOnPlayer());
  onTap($("#btn-layers"), () => G.map.openLayersPopup());
}

function wireNavigation() {
  let lastTap = Number.NEGATIVE_INFINITY;
  for (const button of $$("#bottom-nav [data-open], #left-col [data-open], #btn-event")) {
    onTap(button, () => {
      if (Math.abs(Date.now() - lastTap) < NAVIGATION_REST_MS) return; // the clock may have been set back
      lastTap = Date.now();
      const level = Number(button.dataset.lvl ?? 0);
      if (G.state.player.level < level) G.toast(`Unlocks at level ${level}.`, "warn");
      else G.ui.open(button.dataset.open as keyof Screens);
    });
  }
}

/** The browser's own offer would lie over the map; the game is installed from the browser's menu. */
function leaveInstallingToThePlayer() {
  addEventListener("beforeinstallprompt", (event) => event.preventDefault(), { signal: G.signal });
  addEventListener("appinstalled", () => location.reload(), { signal: G.signal });
}
