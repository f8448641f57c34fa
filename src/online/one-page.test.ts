/*
 * Plays two pages with one: the other page exists only as what it leaves in localStorage and the
 * events a browser would send. The tests cover a storage event, a wake by the back button and a
 * newer save found on return. An overtaken page must reload once and leave the stored save as it
 * is.
 */
import { expect, test, vi } from "vitest";
import { newGame, play } from "../../tests/new-game";

test("a page whose hero was played on another one keeps its hands off him, and starts anew on return", async () => {
  const G = newGame({ stored: { halvenir_token: "t" } });
  G.auth.startSyncLoop();
  G.state.player.gold = 1;
  G.save();
  const focus = vi.spyOn(document, "hasFocus").mockReturnValue(true);
  const reload = vi.spyOn(location, "reload").mockReturnValue();
  const playElsewhere = (key: string) => {
    // A browser sends no storage event to the page that did the writing, so the next line sends it
    // by hand.
    localStorage.setItem(key, "played elsewhere");
    dispatchEvent(new StorageEvent("storage", { key }));
  };

  playElsewhere(G.CONFIG.saveKey); // the other page's last breath: this one is being played
  G.save();
  expect(JSON.parse(localStorage[G.CONFIG.saveKey]).player.gold).toBe(1);

  focus.mockReturnValue(false);
  playElsewhere(`${G.CONFIG.saveKey}_p2`);
  dispatchEvent(new Event("focus"));
  expect(reload).not.toHaveBeenCalled();

  playElsewhere(G.CONFIG.saveKey);
  vi.mocked(fetch).mockClear();
  G.save();
  await play(60_000);
  // This text holds no _savedAt, so the reload below rests on the storage event alone.
  expect(localStorage[G.CONFIG.saveKey]).toBe("played elsewhere");
  expect(fetch).not.toHaveBeenCalled();
  dispatchEvent(new Event("focus"));
  expect(reload).toHaveBeenCalledOnce();
});

test("a page that the back button wakes has slept too long to be right", () => {
  const G = newGame();
  // The page counts as overtaken before it reloads, so this save is already held back.
  const reload = vi.spyOn(location, "reload").mockImplementation(() => G.save()); // as on leaving
  dispatchEvent(new Event("pageshow"));
  expect(reload).not.toHaveBeenCalled();
  dispatchEvent(Object.assign(new Event("pageshow"), { persisted: true }));
  expect(reload).toHaveBeenCalledOnce();
  expect(localStorage[G.CONFIG.saveKey]).toBeUndefined();
});

test("a page that slept through the other one's saves sees them when its player returns", async () => {
  const G = newGame();
  G.save();
  const reload = vi.spyOn(location, "reload").mockImplementation(() => G.save());
  dispatchEvent(new Event("focus"));
  expect(reload).not.toHaveBeenCalled();
  await play(1000);
  // The stamp has to be strictly later than the one here: an equal one, as above, causes no
  // reload.
  const elsewhere = JSON.stringify({ ...G.state, _savedAt: Date.now() });
  localStorage.setItem(G.CONFIG.saveKey, elsewhere);
  dispatchEvent(new Event("focus"));
  expect(reload).toHaveBeenCalledOnce();
  expect(localStorage[G.CONFIG.saveKey]).toBe(elsewhere);
});
