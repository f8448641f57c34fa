/*
 * Runs the session code against a stubbed `fetch` and checks what the start of the game gets, what
 * stays in storage once a session expires, ends or is deleted, and how the client reports itself.
 * Each test makes its own game with `newGame`, whose `stored` entries are the sign-in that the
 * device remembers. `answer` then sets the server's reply, after the game is made and before the
 * call under test.
 */
import { expect, test, vi } from "vitest";
import { newGame, play } from "../../tests/new-game";

const ARISTON = JSON.stringify({ id: "1", nickname: "Ariston", email: "a@b.example" });
const signedIn = { halvenir_token: "t", halvenir_user: ARISTON };

/**
 * Builds a new response for each call, because a body can be read only once. The mock is returned
 * so that a test can look at the requests.
 */
function answer(status: number, body: unknown = {}) {
  const fetch = vi.fn(async (_url: string, _options?: RequestInit) => Response.json(body, { status }));
  vi.stubGlobal("fetch", fetch);
  return fetch;
}

test("the start of the game follows from the session and the server's answer", async () => {
  const check = async (stored: Record<string, string>, respond?: () => void) => {
    const G = newGame({ hero: null, stored });
    respond?.();
    return G.auth.checkSession();
  };
  const copy = { data: { name: "Ariston" }, sync_rev: 4 };
  expect(await check(signedIn, () => answer(200, copy))).toEqual(copy);
  // Without a token nobody is signed in: the result is null even though the server would have
  // answered.
  expect(await check({ halvenir_user: ARISTON }, () => answer(200, copy))).toBeNull();
  // No reply is set here, so the request fails; a remembered user turns that into the offline
  // mark.
  expect(await check(signedIn)).toEqual({ offline: true });
  expect(await check(signedIn, () => answer(500))).toEqual({ offline: true });
  // A token alone is not enough offline. With no stored user there is nobody to go on as, so the
  // offline mark becomes null.
  expect(await check({ halvenir_token: "t" }, () => answer(500))).toBeNull();
  // A stored user that cannot be parsed counts as no user.
  expect(await check({ ...signedIn, halvenir_user: "{" })).toBeNull();
  expect(await check(signedIn, () => answer(403))).toBeNull();
});

test("in a dead spot the game starts from what the phone knows", async () => {
  const G = newGame({ stored: signedIn });
  // The built-in timeout does not run on `setTimeout`, so `play` could not move it forward; this
  // version does.
  vi.spyOn(AbortSignal, "timeout").mockImplementation((ms) => {
    const patience = new AbortController();
    setTimeout(() => patience.abort(), ms);
    return patience.signal;
  });
  // Never resolves, and rejects only when the signal is aborted, as a real request does.
  const silence = (_: string, { signal }: RequestInit) =>
    new Promise((_, reject) => signal!.addEventListener("abort", reject));
  vi.stubGlobal("fetch", silence);
  const answer = G.auth.checkSession();
  await play(15_000);
  expect(await answer).toEqual({ offline: true });
});

test("an expired session says so once, and the player stays", async () => {
  const G = newGame({ stored: signedIn });
  answer(401);
  // Both requests leave with the old token and both are refused; `_authWarned` keeps the second
  // from showing another message.
  await Promise.all([G.auth.checkSession(), G.auth.checkSession()]);
  expect(G.$$("#toasts .warn")).toHaveLength(1);
  expect([G.auth.getToken(), localStorage.halvenir_token]).toEqual([null, undefined]);
  expect(G.auth.getUser()).toMatchObject({ nickname: "Ariston" });
  expect(G.state.player.name).toBe("Ariston");

  // A new token clears `_authWarned`, so the next refusal is announced again and the count goes
  // from 1 to 2.
  G.auth.setSession("new", G.auth.getUser());
  await G.auth.checkSession();
  expect(G.$$("#toasts .warn")).toHaveLength(2);
});

test("whoever logs out leaves no open session, here or on the server", async () => {
  const G = newGame({ stored: signedIn });
  const fetch = answer(204);
  vi.spyOn(location, "reload").mockReturnValue();
  // The request has to take its header before the session is cleared, or "Bearer t" would be
  // missing below.
  G.auth.logout();
  expect(fetch).toHaveBeenCalledExactlyOnceWith("/api/auth/logout", {
    method: "POST",
    headers: { Authorization: "Bearer t" },
    keepalive: true, // outlives the page
  });
  expect({ ...localStorage }).toEqual({});
});

test("a deleted account leaves neither hero nor place behind, even without a connection", async () => {
  const G = newGame({ stored: signedIn });
  G.geo.setPos([50, 20]);
  G.save();
  vi.spyOn(console, "warn").mockReturnValue();
  // Leaving the page saves once more.
  const reload = vi.spyOn(location, "reload").mockImplementation(() => G.save());
  // No reply is set, so the deletion fails on the server. The device is cleared all the same, and
  // the save during the reload must find no hero to write.
  await G.auth.deleteAccount();
  expect(reload).toHaveBeenCalledOnce();
  expect({ ...localStorage }).toEqual({});
  G.auth.showAuthModal(() => {}); // after the new start
  expect(G.$(".sign-in .error")!.textContent).toContain("has not deleted your account");
  // The notice is removed when it is read, so the second window shows none.
  G.auth.showAuthModal(() => {});
  expect(G.$(".sign-in .error")!.textContent).toBe("");
});

test("the client names itself, and reports what outlives the page if it is short", async () => {
  const G = newGame({ stored: signedIn });
  const fetch = answer(204);
  const name = (userAgent: string, native?: object) => {
    vi.stubGlobal("navigator", { userAgent });
    vi.stubGlobal("HalvenirNative", native);
    return G.auth._clientMetaHeader();
  };
  expect(name("Mozilla/5.0 (Linux; Android 14) Mobile")).toBe("web/1.2.18/Android");
  // This agent also contains "Mac", so iOS must be tried before Mac.
  expect(name("Mozilla/5.0 (iPhone; like Mac OS X)")).toBe("web/1.2.18/iOS");
  const bridge = { versionName: () => "1.2.32", versionCode: () => 59 };
  expect(name("Android", bridge)).toBe("apk/1.2.32-b59/Android");

  G.auth.reportClientEvent("save_error", { message: "full" });
  // The message alone has 16,000 characters; with the other fields the body passes the limit, and
  // `keepalive` is off.
  G.auth.reportClientEvent("save_error", { message: "x".repeat(16_000) });
  await play(0);
  expect(fetch.mock.calls.map(([, options]) => options?.keepalive)).toEqual([true, false]);
  expect(JSON.parse(fetch.mock.calls[0][1]!.body as string)).toEqual({
    event: "save_error",
    nickname: "Ariston",
    level: 1,
    exp: 0,
    sync_rev: null,
    details: { message: "full" },
  });
});
