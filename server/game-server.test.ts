/*
 * Starts real game servers and sends them requests over HTTP and bare sockets, then checks
 * statuses, headers, log lines and stored state. One server, player and log are made first and
 * shared by the top-level tests that start none of their own. These depend on order: the refusals
 * expect revision 1, so they must run before the first successful sync, and the log test expects a
 * log that is still empty. Tests that need special limits or break the database shadow the shared
 * names with their own server.
 */
import { spawn } from "node:child_process";
import { EventEmitter, once } from "node:events";
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { type IncomingMessage, request, type ServerResponse } from "node:http";
import { connect } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { gzipSync } from "node:zlib";
import { afterAll, beforeAll, describe, expect, test, vi } from "vitest";
import { anotherDevice, ask, newPlayer, type Player, register, signIn } from "../tests/players";
import { type GameServer, startServer } from "../tests/server";
import { newUploads } from "./uploads";

let server: GameServer;
let phone: Player;
const log: string[] = [];
beforeAll(async () => {
  server = await startServer({ log: (line) => log.push(line) });
  phone = newPlayer(server, "Ariston");
});
afterAll(() => server.stop());

const hero = { name: "Ariston", level: 2, exp: 0, _sync_rev: 1 };
/**
 * Only 200 kB, but isModest gives up at depth 51: two records stand around these lists, so the
 * 49th bracket is already too much.
 */
const deep = `${"[".repeat(100_000)}${"]".repeat(100_000)}`;
/**
 * Every record has a key of its own. Of 20,000 keys some share one of the 65,536 marks in
 * isModest, which leaves about 17,200 kinds, still above the 15,000 allowed.
 */
const strange = Array.from({ length: 20_000 }, (_, i) => ({ [`key ${i}`]: i }));
// Bodies that are wrong expect 400, bodies that are too much expect 413. The latter exceed
// different limits: the archive is small until unpacked, the million empty records make over two
// million values against 200,000, and the motto has 150,000 characters against 100,000.
test.each([
  ["no body", undefined, 400],
  ["broken JSON", '{"data":', 400],
  ["no record", [hero], 400],
  ["broken text", gzipSync(Buffer.from([0x22, 0xff, 0x22])), 400],
  ["a broken archive", gzipSync(JSON.stringify({ data: hero })).subarray(0, 40), 400],
  ["no archive at all", Buffer.from(JSON.stringify({ data: hero })), 400],
  ["a small archive of something huge", gzipSync(Buffer.alloc(50_000_000, " ")), 413],
  ["something huge", " ".repeat(11_000_000), 413],
  ["bottomless lists", `{"data":{"inventory":${deep}}}`, 413],
  ["a million empty things", gzipSync(`{"data":{"inventory":[${"{},".repeat(1_000_000)}{}]}}`), 413],
  ["endless words", { data: { ...hero, motto: "so ".repeat(50_000) } }, 413],
  ["words that nobody else uses", { data: { ...hero, inventory: strange } }, 413],
  ["another hero", { data: { ...hero, name: "Phryne" } }, 400],
  ["a level in words", { data: { ...hero, level: "two" } }, 400],
  ["a bag that is no list", { data: { ...hero, inventory: { length: 1 } } }, 400],
  ["battles without an end", { data: { ...hero, battles: [{}] } }, 400],
  ["a position in words", { data: hero, lat: "north" }, 400],
])("a sync with %s gets an answer and changes nothing", async (_, body, status) => {
  const answer = await phone.ask("POST /api/player/sync", body);
  // The comparison is exact, so a refusal may carry an error text and nothing else.
  expect(answer).toEqual({ status, body: { error: expect.any(String) } });
  // A sync that was stored in part or in whole would have raised the revision.
  expect((await phone.me()).sync_rev).toBe(1);
});

test("a refusal names the field", async () => {
  // The first argument spoils the hero, the second adds fields beside "data", which are named
  // without that prefix.
  const refused = async (change: object, sync = {}) =>
    (await phone.ask("POST /api/player/sync", { data: { ...hero, ...change }, ...sync })).body.error;
  // JSON leaves out a key whose value is undefined, so the level is really missing from what is
  // sent.
  expect(await refused({ level: undefined })).toBe('"data.level" is missing, or of another kind.');
  // The path goes down to the element: number 0 is a record and passes, number 1 is a text.
  expect(await refused({ inventory: [{}, "bow"] })).toContain('"data.inventory.1"');
  expect(await refused({}, { lat: "north" })).toContain('"lat"');
});

test("strangers, unknown requests and broken addresses are refused in words", async () => {
  expect((await ask(server, "POST /api/player/sync", { data: hero }, "made-up")).status).toBe(401);
  // The path exists for POST, but a route is found by method and path together.
  expect((await ask(server, "GET /api/player/sync", undefined, phone.token)).status).toBe(404);
  // The last escape has one hex digit instead of two, so the path cannot be decoded.
  expect((await ask(server, "GET /glyphs/%E0%A4%A/0-255.pbf")).status).toBe(400);
});

test("the log tells what happened, and to nobody's name", async () => {
  const event = { event: "save_error", nickname: "Ariston", level: 2, details: { message: "full\nup" } };
  expect((await phone.ask("POST /api/player/log", event)).status).toBe(204);
  // The nickname is gone, and the line break stays escaped, so that one event remains one line.
  // Being the only entry, it also shows that the refusals before it logged nothing.
  expect(log).toEqual(['{"event":"save_error","level":2,"details":{"message":"full\\nup"}}']);
  const statuses = [];
  for (let i = 0; i < 60; i++) statuses.push((await phone.ask("POST /api/player/log", event)).status);
  // One event came before the loop, so 59 more fill the allowance of 60 and the one at index 59 is
  // refused. The log stays at 60 lines, so refused events leave no trace.
  expect([statuses.indexOf(429), log.length]).toEqual([59, 60]);
});

test("a fault stands in the log with its cause, and the player reads no more than he needs", async () => {
  // A server of its own, because the dropped table would spoil the shared one.
  const log: string[] = [];
  const server = await startServer({ log: (line) => log.push(line) });
  const phone = newPlayer(server, "Thais");
  server.data.run`DROP TABLE messages`;
  const answer = await phone.ask("GET /api/inbox?place=home");
  expect(answer).toEqual({ status: 500, body: { error: expect.not.stringContaining("messages") } });
  // The colon follows the path directly: the query with the place must not reach the log.
  expect(log).toEqual([expect.stringMatching(/^Fault in GET \/api\/inbox: .*no such table: messages/)]);
  expect(log[0]).not.toContain(phone.token);
  await server.stop();
});

test("answers come packed, in no foreign frame, and with no foreign script", async () => {
  // Adds 1,400 repetitive characters to the hero, so that there is something to pack. Node's fetch
  // accepts gzip without being told.
  await phone.sync({ motto: "To the Light! ".repeat(100), _sync_rev: 1 });
  const { headers } = await fetch(`${server.url}/api/player/me`, {
    headers: { Authorization: `Bearer ${phone.token}` },
  });
  expect(Object.fromEntries(headers)).toMatchObject({
    "content-encoding": "gzip",
    "content-security-policy": expect.stringMatching(/script-src 'self';.*frame-ancestors 'none'/),
    "x-content-type-options": "nosniff",
  });
});

test("trouble comes as ordered and goes again", async () => {
  const ask = async () => (await phone.ask("GET /api/player/me")).status;
  server.trouble("/api/player", { status: 503, times: 2 });
  // The elements are awaited one after the other, so the two troubles meet the first two requests
  // and the third finds them used up.
  expect([await ask(), await ask(), await ask()]).toEqual([503, 503, 200]);
  // Trouble without a count lasts until the returned function is called, and the shorter path
  // covers the longer one.
  const end = server.trouble("/api", { status: 500, times: Infinity });
  expect([await ask(), await ask()]).toEqual([500, 500]);
  end();
  expect(await ask()).toBe(200);
});

/** Many ask at once; whoever is let in gets no answer before `refused` others have been sent away. */
async function crowd(
  server: GameServer,
  path: string,
  times: number,
  refused: number,
  asks: (one: number) => ReturnType<typeof ask>,
  meanwhile = async () => {},
) {
  // Counts answers of any kind. Since those let in are held, the first to arrive can only be
  // refusals; if fewer than expected are refused, nobody is released and the test runs out of
  // time.
  let sentAway = 0;
  let serve = () => {};
  // A promise runs its function at once, so `serve` is the real release before the first request
  // goes out. Just as many are held as should be let in, which leaves later requests to the same
  // path free.
  server.trouble(path, { until: new Promise<void>((done) => (serve = done)), times: times - refused });
  const asked = Array.from({ length: times }, async (_, one) => {
    const answer = await asks(one);
    // Runs `meanwhile` while the others are still at work. They are released even if it fails, or
    // they would hang.
    if (++sentAway === refused) await meanwhile().finally(serve);
    return answer.status;
  });
  // Answers come in no fixed order; sorting puts the accepted before the refused.
  return (await Promise.all(asked)).sort();
}

describe("a player who asks and asks", () => {
  let server: GameServer;
  let phone: Player;
  beforeAll(async () => {
    server = await startServer();
    phone = newPlayer(server, "Phryne");
  });
  afterAll(() => server.stop());

  test("gets one answer after the other on each line", async () => {
    const line = connect(Number(new URL(server.url).port));
    const request = `GET /api/player/me HTTP/1.1\r\nHost: x\r\nAuthorization: Bearer ${phone.token}\r\n`;
    // Thirty requests in one write, fewer than MOST_WAITING lets queue up. The last asks for the
    // line to be closed, without which reading to the end would not finish.
    line.write(`${`${request}\r\n`.repeat(29)}${request}Connection: close\r\n\r\n`);
    const answers = Buffer.concat(await line.toArray()).toString("latin1");
    expect(answers.match(/HTTP\/1.1 \d+/g)).toEqual(Array(30).fill("HTTP/1.1 200"));
  });

  test("is cut off when he waits for none of them", async () => {
    // The cut may arrive as an error, which would be thrown if nobody listened.
    const line = connect(Number(new URL(server.url).port)).on("error", () => {});
    let answers = "";
    line.on("data", (bytes) => (answers += bytes));
    line.write("GET /api/version HTTP/1.1\r\nHost: x\r\n\r\n".repeat(1000));
    await once(line, "close");
    // Splitting yields one piece more than there are answers, so at most 998 came through.
    expect(answers.split("HTTP/1.1 200").length).toBeLessThan(1000);
  });

  test("gets nothing more while many answers are on their way", async () => {
    const statuses = await crowd(server, "/api/player/me", 25, 5, () => phone.ask("GET /api/player/me"));
    expect(statuses).toEqual([...Array(20).fill(200), ...Array(5).fill(429)]);
  });
});

test("who has many passwords checked at once keeps nobody else from signing in", async () => {
  const server = await startServer();
  newPlayer(server, "Phryne");
  const path = "/api/auth/login";
  // The emails differ but the forwarded address is the same, and strangers are counted by address,
  // so all guesses fall into one crowd.
  const guess = (one: number) =>
    ask(server, `POST ${path}`, { email: `${one}@example.org`, password: "guess" }, "", {
      "X-Forwarded-For": "203.0.113.7",
    });
  const statuses = await crowd(server, path, 25, 5, guess, async () => {
    // This happens while twenty guesses are still being held.
    expect((await signIn(server, "Phryne")).user.nickname).toBe("Phryne");
  });
  expect(statuses).toEqual([...Array(20).fill(401), ...Array(5).fill(429)]);
  await server.stop();
});

test("when too many strangers ask at once, the last ones hear that they should come later, and players are served", async () => {
  // Visitors without an account join no crowd of their own here, so they meet the common limit:
  // five are held, three get 503 rather than 429.
  const server = await startServer({ mostAtWork: 5 });
  const phone = newPlayer(server, "Phryne");
  const visit = () => ask(server, "GET /api/version");
  const statuses = await crowd(server, "/api/version", 8, 3, visit, async () => {
    expect(await visit()).toEqual({
      status: 503,
      body: { error: "The server is busy. Please try again later." },
    });
    // Players are counted apart from strangers, so a full house of strangers does not stop them.
    expect((await phone.sync()).status).toBe(200);
  });
  expect(statuses).toEqual([...Array(5).fill(200), ...Array(3).fill(503)]);
  expect((await visit()).status).toBe(200);
  await server.stop();
});

test("an upload that takes for ever gives way to the next", async () => {
  const server = await startServer({ mostHeld: 10_000 });
  const phone = newPlayer(server, "Phryne");
  // Promises one byte more than is sent below, so the body stays unfinished and keeps 9,000 of the
  // 10,000 bytes occupied.
  const headers = { Authorization: `Bearer ${phone.token}`, "Content-Length": 9001 };
  const slow = request(`${server.url}/api/player/sync`, { method: "POST", headers, agent: false });
  let answered = 0;
  slow.on("response", ({ statusCode }) => (answered = statusCode!));
  slow.write(" ".repeat(9000));
  // About 1,400 bytes, which do not fit beside the 9,000: one of the two has to go.
  const hero = { motto: "To the Light! ".repeat(100) };
  await vi.waitFor(async () => {
    expect((await phone.sync(hero)).status).toBe(200);
    expect(answered).toBe(503);
  }, 20_000);
  slow.end(" ");
  for (let i = 0; i < 9; i++) expect((await phone.sync()).status).toBe(200); // what was sent is forgotten
  await server.stop();
});

test("answers that nobody reads give way to the next", () => {
  const { deliver } = newUploads(100);
  const answer = (size: number, destroyed = false) => {
    // The mocked `destroy` emits no "close", so room must be freed by the cut itself.
    const response = Object.assign(new EventEmitter(), { destroyed, destroy: vi.fn() });
    deliver(response as unknown as ServerResponse, size);
    return response;
  };
  // Already destroyed, so its 60 must not count. Then 60 and 30 make 90, and the close takes 30
  // away. The next 50 would make 110, so the oldest is cut; the last 50 makes exactly 100, which
  // still fits.
  const abandoned = answer(60, true);
  const [unread, read] = [answer(60), answer(30)];
  read.emit("close");
  const next = answer(50);
  answer(50);
  const cut = [abandoned, unread, next].map(({ destroy }) => destroy.mock.calls.length);
  expect(cut).toEqual([0, 1, 0]);
});

test("a body in crumbs ends its line, and a page elsewhere sends nothing", async () => {
  // Each crumb is a chunk of one byte that takes six to send. The closing chunk is left out, so
  // the body never ends.
  const crumbs = (path: string, count: number) =>
    `GET ${path} HTTP/1.1\r\nHost: x\r\nTransfer-Encoding: chunked\r\n\r\n${"1\r\n \r\n".repeat(count)}`;
  // Behind another request a single crumb is enough: inTurn cuts a line whose waiting request
  // comes in chunks.
  const waiting = `GET /api/version HTTP/1.1\r\nHost: x\r\n\r\n${crumbs("/api/version", 1)}`;
  for (const sent of [crumbs("/api/version", 20_000), crumbs("/game.html", 20_000), waiting]) {
    const line = connect(Number(new URL(server.url).port)).on("error", () => {});
    line.resume().write(sent);
    // A plain listener, because `once` would reject on the error that a cut line may raise first.
    await new Promise((cut) => line.on("close", cut));
  }

  // The origin that Android's WebViewAssetLoader gives to pages inside an app. Browsers call it
  // cross-site, yet it must be let in.
  const app = "https://appassets.androidplatform.net";
  const own = new URL(server.url).host;
  const cases: [headers: Record<string, string>, status: number][] = [
    [{ Origin: "https://example.org", "Sec-Fetch-Site": "cross-site" }, 403],
    [{ Origin: "null", "Sec-Fetch-Site": "cross-site" }, 403],
    [{ Origin: "http://example.org" }, 403],
    [{ Origin: `http://${own}` }, 204],
    [{ Origin: "https://halvenir.example", "Sec-Fetch-Site": "same-origin" }, 204],
    [{ Origin: "https://halvenir.example", "X-Forwarded-For": "203.0.113.7" }, 204],
    [{ Origin: app, "Sec-Fetch-Site": "cross-site" }, 204],
    [{}, 204],
  ];
  for (const [headers, status] of cases) {
    // The headers stand on both sides so that a failure shows which case it was.
    expect([headers, await post(headers)]).toEqual([headers, status]);
  }

  /** A browser's headers, which `fetch` lets nobody choose. */
  async function post(headers: Record<string, string>) {
    const Authorization = `Bearer ${phone.token}`;
    const sent = request(`${server.url}/api/player/badges`, {
      method: "POST",
      headers: { ...headers, Authorization },
    });
    const [answer] = (await once(sent.end('{"badges":[]}'), "response")) as [IncomingMessage];
    return answer.resume().statusCode;
  }
});

test("an answer that nobody reads is dropped", async () => {
  const folder = mkdtempSync(join(tmpdir(), "halvenir-"));
  // Large enough to fill the buffers of both ends, so that sending really stalls; a short answer
  // would be gone before anyone noticed.
  writeFileSync(join(folder, "song.mp3"), Buffer.alloc(50_000_000));
  const log: string[] = [];
  const server = await startServer({ pages: [folder], patience: 100, log: (line) => log.push(line) });
  const line = connect(Number(new URL(server.url).port)).on("error", () => {});
  line.write("GET /song.mp3 HTTP/1.1\r\nHost: x\r\n\r\n");
  await vi.waitFor(() => expect(log).toEqual(["Nobody read the answer to GET /song.mp3."]), 20_000);
  line.destroy();
  await server.stop();
  rmSync(folder, { recursive: true });
});

test("pages are served from their folders only, packed, in parts, and from the cache", async () => {
  const folder = mkdtempSync(join(tmpdir(), "halvenir-"));
  const pages = join(folder, "pages");
  mkdirSync(join(pages, "built"), { recursive: true });
  const page = "<p>Halvenir</p>".repeat(100);
  for (const name of ["index.html", "built/a.css", "song.mp3", ".secret"])
    writeFileSync(join(pages, name), page);
  // No real Brotli, just a word that tells which of the two files was served.
  writeFileSync(join(pages, "built/a.css.br"), "packed");
  writeFileSync(join(folder, "secret.txt"), "secret");
  const server = await startServer({ pages: [pages] });

  // Uses `request`, since `fetch` would resolve the dots in a path before sending it.
  const get = async (path: string, headers = {}) => {
    const asked = request(server.url, { path, headers, agent: false }).end();
    const [answer] = (await once(asked, "response")) as [IncomingMessage];
    const chunks = await answer.toArray();
    return { status: answer.statusCode, headers: answer.headers, bytes: Buffer.concat(chunks) };
  };
  // Ways up to the secret beside the folder: plain, with encoded dots, with an encoded slash, and
  // with the backslash that separates folders on Windows.
  const up = ["/../secret.txt", "/%2e%2e/secret.txt", "/..%2fsecret.txt", "/built/..%5c..%5csecret.txt"];
  for (const path of [...up, "/.secret", "//index.html", "/index.html%00", "/built", "/nothing"]) {
    expect([path, (await get(path)).status]).toEqual([path, 404]);
  }
  const plain = await get("/");
  expect(plain).toMatchObject({ status: 200, bytes: Buffer.from(page) });
  expect(plain.headers).toMatchObject({
    "content-type": "text/html; charset=utf-8",
    "cache-control": "no-store",
  });
  const { headers } = await get("/song.mp3");
  expect(headers["cache-control"]).toBe("no-cache");
  expect((await get("/song.mp3", { "If-None-Match": headers.etag })).status).toBe(304);
  const css = (accepted: string) => get("/built/a.css?v=1", { "Accept-Encoding": accepted });
  expect(await css("gzip, deflate, br")).toMatchObject({
    headers: { "content-encoding": "br", "content-type": "text/css; charset=utf-8" },
    bytes: Buffer.from("packed"),
  });
  // Only a Brotli copy lies beside the file, so whoever accepts just gzip gets it unpacked.
  expect((await css("gzip")).headers["content-encoding"]).toBeUndefined();
  expect((await css("")).headers["cache-control"]).toContain("immutable");

  const part = async (range: string) => {
    const { status, headers, bytes } = await get("/song.mp3", { Range: range });
    return [status, headers["content-range"], bytes.toString()];
  };
  // Both ends are included: "<p>" takes bytes 0 to 2, and the eight letters take 3 to 10 of 1,500.
  expect(await part("bytes=3-10")).toEqual([206, "bytes 3-10/1500", "Halvenir"]);
  // A link from elsewhere must not switch on `test`: the redirect drops it and keeps the rest of
  // the query.
  const lured = await get("/index.html?test=1&profile=2", { "Sec-Fetch-Site": "cross-site" });
  expect([lured.status, lured.headers.location]).toEqual([302, "/index.html?&profile=2"]);
  for (const site of ["same-origin", "none"]) {
    expect((await get("/index.html?test=1", { "Sec-Fetch-Site": site })).status).toBe(200);
  }
  expect(await part("bytes=-4")).toEqual([206, "bytes 1496-1499/1500", "</p>"]);
  // The last byte is 1499, so this range starts just past the end.
  expect((await part("bytes=1500-"))[0]).toBe(416);
  await server.stop();
  rmSync(folder, { recursive: true });
});

test("a server that is killed in the middle of syncs and blows has lost nothing that it acknowledged", async () => {
  const folder = mkdtempSync(join(tmpdir(), "halvenir-"));
  const env = { ...process.env, PORT: "0", HALVENIR_DATA: folder };
  // Detached, the child leads a process group of its own, which the negative number below kills as
  // a whole.
  const child = spawn(process.execPath, ["tools/run.mjs", "server/main.ts"], { env, detached: true });
  const [line] = await once(child.stdout, "data");
  const url = /http:[^ ]+(?=\/game\.html)/.exec(String(line))![0];

  const names = ["Phryne", "Thais", "Diotima"];
  const acknowledged = new Map<string, number>();
  let blows = 0;
  const players = await Promise.all(names.map((name) => register({ url }, name)));
  const raid = { id: "pub:raid:1", mid: "hydra", rank: "raid", summonerName: "Thais", lat: 50, lng: 20 };
  const strength = { level: 40, tier: 3, hp: 1e6, maxHp: 1e6 };
  await players[0].ask("POST /api/raids/summon", { ...raid, ...strength });
  // These loops have no end of their own: they stop when requests to the killed server fail, which
  // is why their outcome is ignored.
  const playing = players.map(async (player) => {
    const ballast = Array.from({ length: 1000 }, (_, i) => ({ uid: `item ${i}` }));
    for (let exp = 1; ; exp++) {
      await player.sync({ exp, inventory: ballast });
      // Noted only after the answer, which the server gives once the data are on disk.
      acknowledged.set(player.user.nickname, exp);
      await player.ask("POST /api/raids/damage", { id: raid.id, damage: 1 });
      blows++;
      // A player without any answer yet compares as false, so the kill waits until all three have
      // ten.
      if (names.every((name) => acknowledged.get(name)! >= 10)) process.kill(-child.pid!, "SIGKILL");
    }
  });
  await Promise.allSettled(playing);

  const server = await startServer({ folder });
  for (const name of names) {
    const { hero } = anotherDevice(server, name);
    // The last one may have been stored without an answer.
    expect(hero.exp - acknowledged.get(name)!).toBeOneOf([0, 1]);
    // A new hero has revision 1 and each sync adds one, so experience and revision must have been
    // stored together.
    expect(hero._sync_rev).toBe(hero.exp + 1);
    expect(hero.inventory).toHaveLength(1000);
  }
  const { hp } = (await ask(server, `GET /api/raids/${raid.id}`)).body.raid;
  // Every blow takes one point, and each of the three players may have one that was stored but not
  // answered.
  expect(1e6 - hp - blows).toBeOneOf([0, 1, 2, 3]);
  await server.stop();
  rmSync(folder, { recursive: true });
});
