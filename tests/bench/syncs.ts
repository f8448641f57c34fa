/**
 * How many syncs of large heroes one server process answers. Another checkout of the game, named as an
 * argument, is measured in turn with this one.
 */
import { mkdtempSync, rmSync } from "node:fs";
import { Agent } from "node:http";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { gzipSync } from "node:zlib";
import { type Player, register } from "../players";
import { ask, fullBag, served } from "./served";

const ROUNDS = 3;
const PLAYERS = 20;
const SYNCS = 25;
const SIZE = 300_000;

const bags = Array.from({ length: SYNCS }, () =>
  gzipSync(`"inventory":${JSON.stringify(fullBag(SIZE))}},"lat":50,"lon":20}`, { level: 1 }),
);
const checkouts = [".", ...process.argv.slice(2)];
const measured = new Map(checkouts.map((checkout) => [checkout, [] as number[][]]));
for (let round = 0; round < ROUNDS; round++) {
  for (const checkout of checkouts) {
    const folder = mkdtempSync(join(tmpdir(), "halvenir-"));
    measured.get(checkout)!.push(await served(checkout, folder, measure));
    rmSync(folder, { recursive: true });
  }
}
for (const [checkout, rounds] of measured) {
  // Other programs on the machine only ever add time.
  const [perSecond, median, slowest] = rounds.sort(([a], [b]) => b - a)[0];
  console.log(
    `${checkout === "." ? "syncs" : checkout} of heroes of ${SIZE / 1000} kB: ${perSecond.toFixed(0)} a second, ` +
      `median ${median.toFixed(0)} ms, slowest hundredth ${slowest.toFixed(0)} ms`,
  );
}

async function measure(url: string) {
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
        const status = await ask(`${url}/api/player/sync`, player.token, agent, body);
        if (status !== 200) throw new Error(`A sync was answered with ${status}.`);
        times.push(performance.now() - sent);
      }
    }),
  );
  const seconds = (performance.now() - start) / 1000;
  agent.destroy();
  times.sort((a, b) => a - b);
  return [times.length / seconds, times[times.length >> 1], times[Math.floor(times.length * 0.99)]];
}

/** As the game sends it: the whole hero, packed. Each time he has another bag; archives may follow one another. */
function pack({ hero }: Player, sync: number) {
  const own = { ...hero, inventory: undefined, exp: sync, _sync_rev: sync + 1, _client_nonce: `n${sync}` };
  return Buffer.concat([gzipSync(`{"data":${JSON.stringify(own).slice(0, -1)},`), bags[sync]]);
}
