import { afterAll, beforeAll, expect, test } from "vitest";
import { ask, password, register, signIn } from "../tests/players";
import { type GameServer, startServer } from "../tests/server";

const day = 24 * 3600 * 1000;
let server: GameServer;
let now = Date.now();
beforeAll(async () => {
  server = await startServer({ now: () => now });
  await register(server, "Phryne");
});
afterAll(() => server.stop());

test("a new account holds a hero's name and class, and nothing that would spoil the fresh hero", async () => {
  const ariston = await register(server, "Ariston");
  expect(ariston.user).toEqual({ id: expect.any(String), nickname: "Ariston", email: "Ariston@example.org" });
  expect(await ariston.me()).toEqual({
    data: { name: "Ariston", classId: "mage", level: 1, exp: 0, _sync_rev: 1 },
    sync_rev: 1,
    level: 1,
    nickname: "Ariston",
    class_id: "mage",
  });
  expect((await signIn(server, "ARISTON")).user).toEqual(ariston.user);
});

test.each([
  ["an e-mail without a dot", { email: "a@b" }, 400, "Invalid email address."],
  ["an endless e-mail", { email: `a@${".".repeat(90_000)}@` }, 400, "Invalid email address."],
  ["no e-mail", { email: undefined }, 400, '"email" is missing, or of another kind.'],
  ["a short password", { password: "12345" }, 400, "Password must be at least 6 characters."],
  ["a book for a password", { password: "p".repeat(200_000) }, 413, "The request is too large."],
  ["a reserved nickname", { nickname: "Admin" }, 400, "This nickname is reserved. Choose another."],
  ["a nickname that is no text", { nickname: ["Thais"] }, 400, "Nickname is required."],
  ["a class that nobody starts with", { starterClass: "constructor" }, 400, "Unknown class."],
  ["a taken e-mail", { email: "PHRYNE@example.org" }, 409, "This email is already registered."],
  ["a taken nickname", { nickname: "phryne" }, 409, "This nickname is already taken."],
])("%s is refused", async (_, change, status, error) => {
  const good = { email: "thais@example.org", password, nickname: "Thais", starterClass: "thief" };
  const answer = await ask(server, "POST /api/auth/register", { ...good, ...change });
  expect(answer).toEqual({ status, body: { error } });
  expect(server.data.rows`SELECT id FROM accounts WHERE nickname = 'Thais'`).toEqual([]);
});

/** As if all attempts of this moment had been made. */
const useUpAttempts = () =>
  server.data.run`UPDATE attempts SET until = ${now + 400_000} WHERE until > ${now}`;

test("a refused sign-in tells nobody whether the account exists, and guesses elsewhere keep no owner out", async () => {
  await register(server, "Diotima");
  const guess = (email: string, password: string, address: string) =>
    ask(server, "POST /api/auth/login", { email, password }, "", { "X-Forwarded-For": address });
  const [known, unknown] = ["diotima@example.org", "nobody@example.org"];
  for (const status of [401, 429]) {
    const answer = await guess(known, "guess", "203.0.113.7");
    expect(answer.status).toBe(status);
    expect(await guess(unknown, "guess", "203.0.113.7")).toEqual(answer);
    useUpAttempts();
  }
  expect((await guess(known, password, "203.0.113.7")).status).toBe(429);
  expect((await guess(known, password, "198.51.100.1")).status).toBe(200);
  now += 61_000;
  expect((await guess(known, password, "203.0.113.7")).status).toBe(200);
});

test("a device that its owner has used before gets in, however many guesses come from beside it", async () => {
  await register(server, "Melitta");
  const signIn = (password: string, cookie = "") =>
    fetch(`${server.url}/api/auth/login`, {
      method: "POST",
      headers: { cookie },
      body: JSON.stringify({ email: "melitta@example.org", password }),
    });
  const [mark] = (await signIn(password)).headers.get("set-cookie")!.split(";");
  await signIn("guess");
  useUpAttempts();
  expect((await signIn(password)).status).toBe(429);
  expect((await signIn(password, mark)).status).toBe(200);
  server.data.run`DELETE FROM attempts`;
});

test("one address registers only so many heroes at once", async () => {
  const register = async (nickname: string, address: string) => {
    const account = { email: `${nickname}@example.org`, password, nickname, starterClass: "mage" };
    return (await ask(server, "POST /api/auth/register", account, "", { "X-Forwarded-For": address })).status;
  };
  expect(await register("Lais", "2001:db8:1:2::1")).toBe(200);
  server.data.run`UPDATE attempts SET until = ${now + 6_000_000}`;
  expect(await register("Myrto", "2001:db8:1:2:3:4:5:6")).toBe(429); // of the same household
  expect(await register("Myrto", "2001:db8:1:3::1")).toBe(200);
  server.data.run`DELETE FROM attempts`;
});

test("signing out ends the session on the server, and no other", async () => {
  const phone = await register(server, "Theano");
  const tablet = await signIn(server, "Theano");
  expect((await phone.ask("POST /api/auth/logout")).status).toBe(204);
  expect((await phone.ask("GET /api/player/me")).status).toBe(401);
  expect((await tablet.ask("GET /api/player/me")).status).toBe(200);
});

test("every device keeps its own session, until it stays away for 90 days", async () => {
  const phone = await register(server, "Hypatia");
  const tablet = await signIn(server, "Hypatia");
  now += 60 * day;
  expect((await phone.ask("GET /api/player/me")).status).toBe(200);
  now += 60 * day;
  expect((await phone.ask("GET /api/player/me")).status).toBe(200);
  expect((await tablet.ask("GET /api/player/me")).status).toBe(401);
  const stored = JSON.stringify(server.data.rows`SELECT * FROM sessions`);
  expect(stored).not.toContain(phone.token);
});

test("a deleted account leaves nothing behind", async () => {
  const aspasia = await register(server, "Aspasia");
  await aspasia.sync({ exp: 5 });
  expect((await aspasia.ask("POST /api/player/badges", { badges: ["first_blood"] })).status).toBe(204);
  expect((await aspasia.ask("DELETE /api/player/account")).status).toBe(204);
  const tables = server.data.rows<{ name: string }>`SELECT name FROM sqlite_schema WHERE type = 'table'`;
  const left = tables.flatMap(({ name }) => server.data.rows([`SELECT * FROM ${name}`]));
  expect(JSON.stringify(left)).not.toMatch(new RegExp(`Aspasia|${aspasia.user.id}`, "i"));
  expect((await aspasia.sync()).status).toBe(401);
  expect((await register(server, "Aspasia")).user.nickname).toBe("Aspasia");
});
