/** One hero on two pages of the same device: only the page that was played last keeps and syncs him. */

import { readStored } from "../basics/device-store";
import { G, layer } from "../registry";

/** Comes after the sync. */
export function install() {
  silenceWhen(noticeOtherPages());
}

/** A page that was overtaken starts anew when its player returns. The returned function tells whether it was. */
function noticeOtherPages() {
  let isOvertaken = false;
  const life = { signal: G.signal };
  const returnTo = () => {
    if (document.hidden) return;
    isOvertaken ||= wasSavedElsewhere();
    if (isOvertaken) location.reload();
  };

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
  return () => isOvertaken;
}

/** It keeps nothing, sends nothing, and asks for nothing. */
function silenceWhen(isOvertaken: () => boolean) {
  layer(G, "save", (earlier) => (options) => {
    if (!isOvertaken()) earlier(options);
  });
  layer(G.auth, "syncProgress", (earlier) => async (options) => {
    if (!isOvertaken()) await earlier(options);
  });
  layer(G.auth, "refreshEntitlements", (earlier) => async () => {
    if (!isOvertaken()) await earlier();
  });
  layer(G.social, "poll", (earlier) => async () => {
    if (!isOvertaken()) await earlier();
  });
  layer(G.net, "send", (earlier) => (...message) => {
    if (!isOvertaken()) earlier(...message);
  });
  layer(G.settle, "deliverClaims", (earlier) => async () => {
    if (!isOvertaken()) await earlier();
  });
  layer(G.world, "syncPublicRaids", (earlier) => async (now) => (isOvertaken() ? null : earlier(now)));
  layer(
    G.world,
    "damagePublicRaid",
    (earlier) =>
      async (...blow) =>
        isOvertaken() ? null : earlier(...blow),
  );
}

/** A phone puts pages to sleep: then the news of the other page's saves comes only after the player. */
function wasSavedElsewhere() {
  const savedAt = /"_savedAt":(\d+)/.exec(readStored(G.CONFIG.saveKey) ?? "")?.[1];
  return Number(savedAt) > (G.state?._savedAt ?? Number.POSITIVE_INFINITY);
}
