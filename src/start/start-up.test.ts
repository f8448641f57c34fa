/*
 * Boots the game in a test page and follows the player from the splash and title to the map, with
 * storage, connection and reload replaced where a case needs it. State passes between the steps
 * through the stored record, `sessionStorage` and `G.state`, so the order of calls within a test
 * matters. `play` lets time pass, and the waits are chosen to fall just before or after the delays
 * in the code.
 */
import { expect, test, vi } from "vitest";
import { newGame, play } from "../../tests/new-game";

test("a browser that keeps nothing leads to the sign-in window, too", async () => {
  const G = newGame({ hero: null });
  const refuse = () => {
    throw new DOMException("refused", "SecurityError");
  };
  vi.stubGlobal("localStorage", { getItem: refuse, setItem: refuse, removeItem: refuse });
  vi.spyOn(console, "warn").mockReturnValue();
  G.auth.showAuthModal = vi.fn();
  G.main.boot();
  // With no language to be read, the title asks for one first and goes no further until a button
  // is tapped.
  G.$(".languages .btn")!.click();
  await play(0);
  expect(G.auth.showAuthModal).toHaveBeenCalledOnce();
});

test("without a connection and without a hero here, one of the player's name starts at once", async () => {
  const user = JSON.stringify({ id: "1", nickname: "Ariston" });
  const stored = { halvenir_lang: "en", halvenir_token: "t", halvenir_user: user };
  // The second device holds a record without a player. Both must end in the same new hero, named
  // after the stored user.
  for (const device of [stored, { ...stored, halvenir_save_v1: '{"v":1}' }]) {
    const G = newGame({ hero: null, stored: device });
    G.main.boot();
    await play(1000);
    expect(G.state.player).toMatchObject({ name: "Ariston", classId: "warrior", level: 1 });
    expect(G.$("#game.active")).not.toBeNull();
    // After 1000 ms a greeting, due at 800, would be open, while the daily check, due at 1100, has
    // not yet run.
    expect(G.$("#popup-body")!.textContent).toBe("");
  }
});

test("whoever returns to the title goes on from there himself, once", async () => {
  const user = JSON.stringify({ id: "1", nickname: "Ariston" });
  const G = newGame({ stored: { halvenir_lang: "en", halvenir_token: "t", halvenir_user: user } });
  const reload = vi.spyOn(location, "reload").mockReturnValue();
  const line = vi.spyOn(navigator, "onLine", "get").mockReturnValue(false);
  G.main.leave();
  expect(reload).not.toHaveBeenCalled(); // there would be no title
  const pages = vi.spyOn(location, "origin", "get").mockReturnValue("https://appassets.androidplatform.net");
  G.main.leave();
  expect(reload).toHaveBeenCalledOnce(); // the app has its pages with it
  pages.mockRestore();
  line.mockReturnValue(true);
  G.main.leave();
  expect(reload).toHaveBeenCalledTimes(2);
  G.main.boot();
  await play(1000);
  const choices = G.$$("#title-menu .btn");
  expect(choices.map(({ textContent }) => textContent)).toEqual(["Enter Halvenir", "🚪 Log Out"]);
  // The mark left by `leave` is removed as soon as it is read, so it holds up one start only.
  expect([G.$("#game.active"), sessionStorage.length]).toEqual([null, 0]);
  choices[0].click();
  await play(0);
  expect(G.$("#game.active")).not.toBeNull();
});

test("who has switched music and sounds off hears none in the opening clip either", () => {
  const G = newGame();
  // False has to come first: the clip's handler can mute but never unmutes. Saving before `boot`
  // matters because `boot` loads the record again.
  const starts = [false, true].map((musicOff) => {
    G.state.musicOff = musicOff;
    G.save();
    G.main.boot();
    const clip = G.$<HTMLVideoElement>("#splash-video")!;
    clip.dispatchEvent(new Event("play"));
    return clip.muted;
  });
  expect(starts).toEqual([false, true]);
});

test("a tap on the navigation opens one screen, once the hero is far enough", async () => {
  const G = newGame({ level: 24 });
  G.save();
  G.main.boot();
  G.ui.open = vi.fn();
  // Waits first, then taps. The default is exactly the navigation's rest, which refuses only what
  // is shorter.
  const tap = async (screen: string, later = 350) => {
    await play(later);
    G.$(`#bottom-nav [data-open=${screen}]`)!.click();
  };
  await tap("kingdom");
  expect(G.$("#toasts")!.textContent).toBe("Unlocks at level 25.");
  G.state.player.level = 25;
  await tap("kingdom");
  await tap("items", 349);
  await tap("quests");
  // The first tap fails on the level, the second opens the kingdom, the one after 349 ms is
  // swallowed, and the last opens the quests.
  expect(vi.mocked(G.ui.open).mock.calls).toEqual([["kingdom"], ["quests"]]);
});
