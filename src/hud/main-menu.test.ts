import { expect, test, vi } from "vitest";
import { newGame, play } from "../../tests/new-game";
import { G } from "../registry";

const HYPATIA = JSON.stringify({ id: "1", nickname: "Hypatia", email: "h@museum.example" });
const signedIn = { halvenir_token: "t", halvenir_user: HYPATIA };

/**
 * Finds the first button containing the words, so "Save & Sync" also matches the longer label.
 */
const button = (text: string, root = "#modal-body") =>
  G.$$(`${root} .btn`).find((one) => one.textContent!.includes(text))!;
/**
 * The group is set before the window opens, because the settings are drawn from it.
 */
const openGroup = (key: string) => {
  G.state.settings._sTab = key;
  G.ui.open("menu");
};
/**
 * Collected anew at each call, so that a row redrawn by a click is not read from its old element.
 */
const switches = () =>
  Object.fromEntries(G.$$(".switch").map((row) => [G.$("h4", row)!.textContent, G.$(".btn", row)!]));

test("switches start as they should, and the stored ones are in force after the next start", async () => {
  newGame();
  const release = vi.fn();
  // Hands out the same release mock with each lock, so the test can later tell that the lock was
  // given back.
  const request = vi.fn(async () => ({ release }));
  vi.stubGlobal("navigator", { userAgent: "", wakeLock: { request } });
  const states: Record<string, string> = {};
  for (const group of ["gameplay", "graphics", "audio", "notifications"]) {
    openGroup(group);
    // The names are gathered before the first click; each switch is then noted in its starting
    // state and turned once.
    for (const name of Object.keys(switches())) {
      states[name] = switches()[name].textContent!;
      switches()[name].click();
      expect(switches()[name].textContent).not.toBe(states[name]);
    }
  }
  expect(states).toEqual({
    "Keep screen awake": "ON",
    "Larger text": "OFF",
    "High contrast": "OFF",
    "Fast combat animations": "OFF",
    "Music & sound": "ON",
    "Blacksmith & Refinery alerts": "ON",
    "Weather & World alerts": "ON",
  });

  // Copied before the next game is made, to serve as its storage. The class names are cleared so
  // that those found later can only come from the stored preferences.
  const stored = { ...localStorage };
  document.documentElement.className = "";
  newGame({ hero: null, stored });
  vi.stubGlobal("navigator", { userAgent: "", wakeLock: { request } });
  G.load();
  G.applyPreferences();
  expect([...document.documentElement.classList].sort()).toEqual(["high-contrast", "large-text"]);
  expect(G.state).toMatchObject({ musicOff: true, settings: { fastAnim: true, notifForge: false } });
  await G.geo.requestWakeLock();
  // The first round turned "Keep screen awake" off, so asking for the lock must come to nothing.
  expect(request).not.toHaveBeenCalled();

  openGroup("gameplay");
  switches()["Keep screen awake"].click();
  // Lets the pending request settle; without the lock in hand there would be nothing to release.
  await play(0);
  expect(request).toHaveBeenCalledOnce();
  switches()["Keep screen awake"].click();
  expect(release).toHaveBeenCalledOnce();
  document.documentElement.className = "";
});

test("nobody is told that his progress is on the server when it is not", async () => {
  // Returns both things the player can read: the toasts after saving and the last line of the
  // account facts.
  const said = async (stored = {}) => {
    newGame({ stored });
    G.ui.open("menu", "main");
    button("Save & Sync").click();
    await play(1000);
    openGroup("account");
    return [G.$$(".toast").map((toast) => toast.textContent), G.$(".facts dd:last-child")!.textContent];
  };
  const here = "Progress saved on this device.";
  expect(await said()).toEqual([[here], "Saved on this device"]);
  const synced = "Progress saved & synced to Halvenir cloud!";
  // The promise of a sync comes first and is taken back once the server has failed to answer.
  expect(await said(signedIn)).toEqual([[synced, here], "Saved on this device"]); // the line is cut

  vi.spyOn(console, "warn").mockReturnValue();
  // Reading still works but each write fails, as on a full device. With no server either, the
  // toast must admit that nothing was saved.
  const setItem = () => {
    throw new DOMException("full", "QuotaExceededError");
  };
  vi.stubGlobal("localStorage", { getItem: () => null, setItem });
  await play(5000);
  G.ui.open("menu", "main");
  button("Save & Sync").click();
  await play(1000);
  expect(G.$$(".toast").map((toast) => toast.textContent)).toEqual([
    expect.stringContaining("Free some storage"),
    expect.stringContaining("nothing was saved"),
  ]);
});

test("a log-out takes the last deeds to the server first, and asks again when it cannot", async () => {
  // The before hook runs after the game exists but ahead of the log-out, so a case can change the
  // session first.
  const logOut = async (answer: () => Promise<Response>, before = () => {}) => {
    newGame({ stored: signedIn });
    before();
    const line = vi.fn<typeof fetch>(answer);
    vi.stubGlobal("fetch", line);
    const reload = vi.spyOn(location, "reload").mockReturnValue();
    openGroup("account");
    // Changed just before the log-out, so finding this amount in the first request proves that the
    // latest state was sent.
    G.state.player.gold = 12_345;
    button("Log Out").click();
    button("Log out now", "#popup").click();
    await play(5000);
    return { reload, sent: line.mock.calls.map(([, options]) => String(options!.body)) };
  };
  const good = await logOut(async () => Response.json({ sync_rev: 2 }));
  expect(good.reload).toHaveBeenCalledOnce();
  expect(good.sent[0]).toContain('"gold":12345');
  expect(localStorage.halvenir_token).toBeUndefined();

  // One server refuses at once, the other never answers. After five seconds both must leave the
  // player signed in.
  for (const trouble of [() => Promise.reject(new TypeError()), () => new Promise<Response>(() => {})]) {
    const { reload } = await logOut(trouble);
    expect(reload).not.toHaveBeenCalled();
    expect(localStorage.halvenir_token).toBe("t");
    // The second confirmation must leave immediately: no time is played before the reload is
    // expected.
    button("Log out now", "#popup").click();
    expect(reload).toHaveBeenCalledOnce();
  }
  // Here the session has already expired, and one confirmation must not reload the page.
  const expired = await logOut(
    async () => Response.json({}),
    () => G.auth._handleAuthExpired("sync"),
  );
  expect(expired.reload).not.toHaveBeenCalled();
});
