/** One hero on two pages of the same device: only the page that was played last keeps and syncs him. */
import { G, layer } from "../registry";

/** Comes after the sync. A page that was overtaken stays silent until its player returns and it starts anew. */
export function install() {
  let isOvertaken = false;
  const life = { signal: G.signal };
  const returnTo = () => isOvertaken && !document.hidden && location.reload();

  addEventListener(
    "storage", // comes only from other pages
    ({ key }) => {
      if (key === G.CONFIG.saveKey && !document.hasFocus()) isOvertaken = true;
    },
    life,
  );
  addEventListener(
    "pageshow",
    ({ persisted }) => {
      // The browser's back button has woken a page that slept while the game went on.
      isOvertaken ||= persisted;
      returnTo();
    },
    life,
  );
  addEventListener("focus", returnTo, life);
  document.addEventListener("visibilitychange", returnTo, life);

  layer(G, "save", (earlier) => (options) => {
    if (!isOvertaken) earlier(options);
  });
  layer(G.auth, "syncProgress", (earlier) => async (options) => {
    if (!isOvertaken) await earlier(options);
  });
}
