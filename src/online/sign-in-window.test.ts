/*
 * Drives the sign-in window as a player would, by filling fields and pressing buttons, mostly
 * against a game server that is started once for all the tests. Accounts therefore outlive a
 * single window: one opened later can sign in with what an earlier one registered. `openWindow`
 * starts a fresh game without a hero and returns the line to the server, on which a test can
 * count, lose or replace requests, and the callback that receives the character. After each press
 * the test lets the game run, so that the answer arrives before the checks.
 */
import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { newGame, play } from "../../tests/new-game";
import { connect, playOnline } from "../../tests/online";
import { type GameServer, startServer } from "../../tests/server";
import { G } from "../registry";

let server: GameServer;
beforeAll(async () => {
  server = await startServer();
});
afterAll(() => server.stop());

function openWindow() {
  newGame({ hero: null });
  const line = connect(server);
  const onSuccess = vi.fn();
  G.auth.showAuthModal(onSuccess);
  return { line, onSuccess };
}

/**
 * These look the elements up at every call, because changing the tab replaces the whole form and
 * an element kept from before would be stale.
 */
const input = (name: string) => G.$<HTMLInputElement>(`.sign-in [name=${name}]`)!;
const error = () => G.$(".sign-in .error")!;
const button = () => G.$<HTMLButtonElement>(".sign-in .btn")!;
const logIn = () => G.$(".sign-in .tabs :last-child")!.click();

function fill(values: Record<string, string>) {
  for (const [name, value] of Object.entries(values)) input(name).value = value;
}

test("a new player registers with a class, and signs in on another device", async () => {
  const phone = openWindow();
  // The spaces matter: those around email and nickname are trimmed before sending, while those of
  // the password belong to it.
  fill({ email: " ariston@example.com ", password: " se cret ", nickname: " Ariston " });
  G.$(".starter[data-id=mage]")!.click();
  expect(G.$(".lore")!.textContent).toContain("Elemental Spellcaster");
  button().click();
  // The button is locked within the click itself, before any answer, so a second tap cannot send
  // twice.
  expect(button().disabled).toBe(true);
  await playOnline(0);
  expect(phone.onSuccess).toHaveBeenCalledWith(
    expect.objectContaining({ name: "Ariston", classId: "mage" }),
    true,
  );
  expect(G.auth.getUser()).toMatchObject({ nickname: "Ariston", email: "ariston@example.com" });

  const tablet = openWindow();
  // The password lacks its outer spaces and must be refused below. The nickname holds a quote and
  // a tag to show that typed text comes back unchanged when the form is rebuilt.
  fill({ email: "ariston@example.com", password: "se cret", nickname: `"<b>` });
  logIn();
  expect([input("email").value, input("password").value]).toEqual(["ariston@example.com", "se cret"]);
  button().click();
  await playOnline(0);
  expect(error().textContent).toBe("Invalid email or password.");
  expect(button().disabled).toBe(false);
  G.$(".sign-in .tabs :first-child")!.click();
  // The Log In tab has no nickname field, so this value survived in the entry and not on the page.
  expect(input("nickname").value).toBe(`"<b>`);

  logIn();
  fill({ password: " se cret " });
  button().click();
  await playOnline(0);
  expect(tablet.onSuccess).toHaveBeenCalledWith(expect.objectContaining({ name: "Ariston" }), false);
});

test("who was registered without hearing of it comes in as a new player with the next tap", async () => {
  const { line, onSuccess } = openWindow();
  fill({ email: "phryne@example.com", password: "secret", nickname: "Phryne" });
  const send = line.getMockImplementation()!;
  // The request reaches the server and the account is made; only the answer is lost.
  line.mockImplementationOnce(async (...request) => {
    await send(...request);
    throw new TypeError("The line is lost");
  });
  button().click();
  await playOnline(0);
  expect([error().textContent, onSuccess.mock.calls.length]).toEqual([
    "Server connection error. Please try again.",
    0,
  ]);
  // Registering again meets the existing account, so the window logs in with the same details. The
  // character has no `inv_srv` yet, and the player still counts as new.
  button().click();
  await playOnline(0);
  expect(onSuccess).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ name: "Phryne" }), true);

  // A new window has no unanswered attempt behind it. It shows the refusal after one request and
  // tries no login, although the password would fit.
  const stranger = openWindow();
  fill({ email: "phryne@example.com", password: "secret", nickname: "Phryne" });
  button().click();
  await playOnline(0);
  expect([error().textContent, stranger.line.mock.calls.length]).toEqual([
    "This email is already registered.",
    1,
  ]);

  const known = openWindow(); // he has played for long, and only tapped the wrong button
  fill({ email: "phryne@example.com", password: "secret", nickname: "Phryne" });
  // Three requests follow: a registration without an answer, one refused with 409, and a login
  // whose character has `inv_srv`. That flag makes the player a returning one, hence `false` at
  // the end.
  known.line.mockRejectedValueOnce(new TypeError("The line is lost"));
  button().click();
  await playOnline(0);
  known.line.mockResolvedValueOnce(Response.json({ error: "Known" }, { status: 409 }));
  const character = { name: "Phryne", inv_srv: true };
  known.line.mockResolvedValueOnce(Response.json({ token: "t", user: { nickname: "Phryne" }, character }));
  button().click();
  await playOnline(0);
  expect(known.onSuccess).toHaveBeenCalledExactlyOnceWith(character, false);
});

test("the first thing wrong is said before anything is sent", async () => {
  const { line } = openWindow();
  const good = { email: "a@b.example", password: "secret", nickname: "Ariston" };
  // Each case changes only the named fields of a good entry. Where several are wrong, the message
  // shows the order of the checks: email, password, nickname.
  const cases: [Partial<typeof good>, string][] = [
    [{ email: "", password: "", nickname: "" }, "Email is required."],
    [{ email: "a@b", password: "short" }, "Invalid email address."],
    [{ password: "short", nickname: "" }, "Password must be at least 6 characters."],
    [{ nickname: "" }, "Nickname is required."],
    [{ nickname: "Al" }, "Nickname must be 3–16 characters."],
    [{ nickname: "_Al" }, "Only letters, numbers, and underscores (cannot start/end with _)."],
    [{ nickname: "HalveniR" }, "This nickname is reserved. Choose another."],
  ];
  for (const [values, message] of cases) {
    fill({ ...good, ...values });
    button().click();
    await play(0);
    expect(error().textContent).toBe(message);
  }
  expect(line).not.toHaveBeenCalled();

  // The first body is not JSON, which counts as no answer. The second is readable but has neither
  // token nor error, so the window falls back on its own words.
  const answers: [Response, string][] = [
    [new Response("<h1>Bad gateway</h1>", { status: 502 }), "Server connection error. Please try again."],
    [Response.json({}), "Registration failed."],
  ];
  for (const [answer, message] of answers) {
    // After the first case the entry counts as unheard, so the second also tries a login. That
    // gets the same response, whose body has been read, and fails; the message of the registration
    // stays.
    vi.stubGlobal("fetch", async () => answer);
    fill(good);
    button().click();
    await play(0);
    expect([error().textContent, button().disabled]).toEqual([message, false]);
  }
});
