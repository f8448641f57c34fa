/**
 * Two thousand players at the pace of the game: each syncs his hero and asks after his friends. Then all of them
 * sync at once, as when the network is back. The server may say "later", and nothing worse: only on a machine that
 * is far too busy some lines are cut.
 */
import { mkdtempSync, rmSync } from "node:fs";
import { Agent } from "node:http";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { setTimeout as wait } from "node:timers/promises";
import { gzipSync } from "node:zlib";
import { createCharacter } from "../../server/characters";
import { startServer } from "../../server/game-server";
import { hashToken } from "../../server/passwords";
import { ask, fullBag, served } from "./served";

const PLAYERS = 2000;
/**
 * Has to be even: settle() links each player to the next FRIENDS / 2, and the same number before
 * him link to him.
 */
const FRIENDS = 10;
const SECONDS = 20;
/**
 * Counted from one answer to the next request, so 2000 players make at most about 200 syncs and 80
 * polls a second.
 */
const SYNC_EVERY = 10_000;
const POLL_EVERY = 25_000;
const SIZE = 100_000;

const tokenOf = (player: number) => `token-${player}`;

const folder = mkdtempSync(join(tmpdir(), "halvenir-"));
try {
  // Fills the database with a server of its own, which has stopped before served() opens the same
  // folder.
  await settle();
  await served(".", folder, visit);
} finally {
  rmSync(folder, { recursive: true });
}

/** Everybody has an account, his neighbours for friends, and a party with three of them. */
async function settle() {
  const { data, stop } = await startServer({ folder });
  data.together(() => {
    for (let i = 0; i < PLAYERS; i++) {
      const name = `Runner${i}`;
      data.run`INSERT INTO accounts (id, email, nickname, password, joined)
        VALUES (${`${i}`}, ${name}, ${name}, '', ${Date.now()})`;
      // The table holds the hash, while the visitors send the plain token from tokenOf.
      data.run`INSERT INTO sessions (token, account, used) VALUES (${hashToken(tokenOf(i))}, ${`${i}`}, ${Date.now()})`;
      // Shifting by two bits puts four in a party: players 0 to 3 in party 0, 4 to 7 in party 1.
      data.run`INSERT INTO partyMembers (account, party) VALUES (${`${i}`}, ${`party ${i >> 2}`})`;
      createCharacter(data, `${i}`, name, "mage");
    }
    for (let i = 0; i < PLAYERS; i++) {
      for (let away = 1; away <= FRIENDS / 2; away++) {
        // The ring closes at the end: player 1999 gets 0 to 4. Both directions are inserted, and
        // no pair comes twice as long as PLAYERS is greater than FRIENDS.
        const friend = (i + away) % PLAYERS;
        data.run`INSERT INTO friendships VALUES (${`${i}`}, ${`${friend}`}), (${`${friend}`}, ${`${i}`})`;
      }
    }
  });
  await stop();
}

async function visit(url: string) {
  // Node keeps 256 idle sockets by default and would close the rest, so later requests would have
  // to connect anew.
  const agent = new Agent({ keepAlive: true, maxFreeSockets: PLAYERS });
  const hero = packedHero();
  const sync = (player: number) => ask(`${url}/api/player/sync`, tokenOf(player), agent, hero(player));
  const poll = (player: number) => ask(`${url}/api/social/state?paid=0`, tokenOf(player), agent);
  const players = Array.from({ length: PLAYERS }, (_, i) => i);

  const end = performance.now() + SECONDS * 1000;
  // Cuts the last pause short: with 5 s left, a pause of 10 s lasts 5.001 s. The extra millisecond
  // makes sure that the loop then finds the end passed.
  const rest = (pause: number) => wait(Math.min(pause, end + 1 - performance.now()));
  const again = async (tally: Tally, deed: () => Promise<number>, pause: number) => {
    // The random first pause spreads the players over the whole interval. Each waits for his
    // answer before pausing, so he has no two syncs under way in this phase.
    for (await rest(Math.random() * pause); performance.now() < end; await rest(pause))
      await tally.count(deed);
  };
  const [syncs, polls] = [newTally(), newTally()];
  await Promise.all(
    players.flatMap((i) => [
      again(syncs, () => sync(i), SYNC_EVERY),
      again(polls, () => poll(i), POLL_EVERY),
    ]),
  );
  console.log(`${PLAYERS} players for ${SECONDS} s: syncs ${syncs.told()}; polls ${polls.told()}`);

  await Promise.all(players.map(poll)); // everybody has a line to the server
  const rush = newTally();
  // All heroes are packed in one go before any answer can be read, so the times measured here
  // include the packing for the players that follow.
  await Promise.all(players.map((i) => rush.count(() => sync(i))));
  const after = newTally();
  await after.count(() => poll(0));
  console.log(`all at once: syncs ${rush.told()}; the next poll ${after.told()}`);
  agent.destroy();
}

type Tally = ReturnType<typeof newTally>;

function newTally() {
  const times: number[] = [];
  let later = 0;
  let cut = 0;
  return {
    async count(deed: () => Promise<number>) {
      const sent = performance.now();
      // Zero stands for a line that was cut. Only answers with 200 are timed, and any status
      // besides 200 and 503 throws and so ends the run.
      const status = await deed();
      if (status === 503) later++;
      else if (!status) cut++;
      else if (status === 200) times.push(performance.now() - sent);
      else throw new Error(`A player was answered with ${status}.`);
    },
    told() {
      times.sort((a, b) => a - b);
      // Of 200 sorted times these are numbers 100 and 198, counted from zero. With no times at all
      // both fall back to 0.
      const [median = 0, slow = 0] = [0.5, 0.99].map((share) => times[Math.floor(times.length * share)]);
      return `${times.length} done (median ${median.toFixed(0)} ms, slowest hundredth ${slow.toFixed(0)} ms), ${later} later, ${cut} cut`;
    },
  };
}

/** What all heroes have alike is packed once: archives may follow one another. */
function packedHero() {
  const { type, ...place } = { type: "b_shop", level: 3, pos: [50, 20] };
  const look = { sprite: "mage", filter: "none" };
  const profile = {
    v: 1,
    t: Date.now(),
    className: "Mage",
    tier: 2,
    spec: null,
    title: null,
    look,
    faction: null,
    originTown: { name: "Home", lat: 50, lng: 20 },
    buildings: Array.from({ length: 30 }, (_, i) => ({ id: `b${i}`, type, ...place })),
    stats: { hp: 80 },
    equipment: [],
    achievements: { kills: 3 },
    medals: Array.from({ length: 20 }, (_, i) => ({ name: `Medal ${i}`, got: i % 5 })),
  };
  const alike = { classId: "mage", level: 9, exp: 5, inventory: fullBag(SIZE), public: profile };
  // The second half of one JSON text: the opening brace is cut off, since the player's own half
  // has opened `data` already. The brace that ends `alike` closes `data`, so lat and lon stand
  // beside it, and the last brace closes the whole.
  const rest = gzipSync(`${JSON.stringify(alike).slice(1)},"lat":50,"lon":20}`, { level: 1 });
  const revisions = new Array(PLAYERS).fill(0); // the server counts each sync, and tells its number
  return (player: number) => {
    const revision = ++revisions[player];
    const own = { name: `Runner${player}`, _sync_rev: revision, _client_nonce: `n${player}-${revision}` };
    // Drops the closing brace and ends with a comma, so that the shared fields continue the same
    // object. Only this short piece is compressed for each sync.
    return Buffer.concat([gzipSync(`{"data":${JSON.stringify(own).slice(0, -1)},`), rest]);
  };
}
