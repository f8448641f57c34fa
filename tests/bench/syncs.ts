/**
 * How many syncs of large heroes one server process answers. Another checkout of the game, named as an
 * argument, is measured in turn with this one.
 */
import { spawn } from "node:child_process";
import { once } from "node:events";
import { mkdtempSync, rmSync } from "node:fs";
import { Agent, request } from "node:http";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { gzipSync } from "node:zlib";
import { type Device, register } from "../../server/testing";

const ROUNDS = 3;
const PLAYERS = 20;
const SYNCS = 25;
const SIZE = 300_000;

const checkouts = [".", ...process.argv.slice(2)];
const measured = new Map(checkouts.map((checkout) => [checkout, [] as number[][]]));
for (let round = 0; round < ROUNDS; round++) {
  for (const checkout of checkouts) measured.get(checkout)!.push(await measure(checkout));
}
for (const [checkout, rounds] of measured) {
  // Other programs on the machine only ever add time.
  const [perSecond, median, slowest] = rounds.sort(([a], [b]) => b - a)[0];
  console.log(
    `${checkout === "." ? "syncs" : checkout} of heroes of ${SIZE / 1000} kB: ${perSecond.toFixed(0)} a second, ` +
      `median ${median.toFixed(0)} ms, slowest hundredth ${slowest.toFixed(0)} ms`,
  );
}

async function measure(checkout: string) {
  const folder = mkdtempSync(join(tmpdir(), "halvenir-"));
  const server = spawn(process.execPath, ["tools/run.mjs", "server/main.ts"], {
    cwd: checkout,
    env: { ...process.env, PORT: "0", HALVENIR_DATA: folder },
    stdio: ["ignore", "pipe", "inherit"],
  });
  try {
    const [line] = await once(server.stdout, "data");
    const url = /http:[^ ]+(?=\/game\.html)/.exec(String(line))![0];
    const players = await Promise.all(
      Array.from({ length: PLAYERS }, async (_, i) => {
        const player = await register({ url }, `Runner${i}`);
        return { player, bodies: Array.from({ length: SYNCS }, (_, sync) => pack(player, sync)) };
      }),
    );
    const agent = new Agent({ keepAlive: true });
    const times: number[] = [];
    const start = performance.now();
    await Promise.all(
      players.map(async ({ player, bodies }) => {
        for (const body of bodies) {
          const sent = performance.now();
          await send(`${url}/api/player/sync`, player.token, body, agent);
          times.push(performance.now() - sent);
        }
      }),
    );
    const seconds = (performance.now() - start) / 1000;
    agent.destroy();
    times.sort((a, b) => a - b);
    return [times.length / seconds, times[times.length >> 1], times[Math.floor(times.length * 0.99)]];
  } finally {
    server.kill();
    await once(server, "exit");
    rmSync(folder, { recursive: true });
  }
}

/** As the game sends it: the whole hero, packed. */
function pack({ hero }: Device, sync: number) {
  const inventory: object[] = [];
  for (let length = 0; length < SIZE; ) {
    const uid = Math.random().toString(36).slice(2);
    const item = {
      uid,
      type: "sword",
      tier: 1 + (length % 9),
      q: length % 5,
      lvl: 1,
      acq: Date.now() - length,
    };
    length += JSON.stringify(item).length + 1;
    inventory.push(item);
  }
  const data = { ...hero, inventory, exp: sync, _sync_rev: sync + 1, _client_nonce: `n${sync}` };
  return gzipSync(JSON.stringify({ data, lat: 50, lon: 20 }), { level: 1 });
}

async function send(url: string, token: string, body: Buffer, agent: Agent) {
  const headers = { Authorization: `Bearer ${token}`, "Content-Encoding": "gzip" };
  const sent = request(url, { method: "POST", headers, agent }).end(body);
  const [answer] = await once(sent, "response");
  answer.resume();
  await once(answer, "end");
  if (answer.statusCode !== 200) throw new Error(`A sync was answered with ${answer.statusCode}.`);
}
