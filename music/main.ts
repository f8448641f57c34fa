// The game's music: plays the scores in scores/ into public/assets.
//   npm run music                    plays what has changed
//   npm run music -- roam lacrimosa  plays all whose name contains one of the words, changed or not
//   npm run music -- --notes battle  lists what to mend in the notes, in a second
//   npm run music -- --look battle   plays into shots/, measures, and draws piano roll, loudness and spectrum
//   npm run music -- --threads 4     leaves the other cores to others

import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { availableParallelism } from "node:os";
import { dirname, join } from "node:path";
import { parseArgs } from "node:util";
import { isMainThread } from "node:worker_threads";
import { fingerprintOf, readFingerprints, writeFingerprints } from "../tools/fingerprints";
import { shareAmong, takeOrders } from "../tools/threads";
import { listFaults } from "./look/faults";
import { study } from "./look/study";
import { tidy } from "./look/tidy";
import { read, type Score } from "./score/notation";
import { record } from "./sound/mix";
import { toMp3 } from "./sound/mp3";

const SCORES = "music/scores";
const ASSETS = "public/assets";
const SHOTS = "shots";
const FINGERPRINTS = "music/fingerprints.txt";
const CODE = ["music/score", "music/sound"];

interface Order {
  name: string;
  looks: boolean;
}

interface Played {
  name: string;
  mp3: Uint8Array;
  report?: string;
  picture?: Uint8Array;
}

if (isMainThread) await main();
else takeOrders(play);

async function main() {
  const { values, positionals: words } = parseArgs({
    allowPositionals: true,
    options: { notes: { type: "boolean" }, look: { type: "boolean" }, threads: { type: "string" } },
  });
  const all = readdirSync(SCORES).map((file) => file.replace(".score", ""));
  const named = all.filter((name) => words.length === 0 || words.some((word) => name.includes(word)));
  if (named.length === 0) throw new Error(`No such piece. There are ${all.join(", ")}.`);
  for (const name of named) tidyUp(join(SCORES, `${name}.score`));
  const threads = Number(values.threads ?? availableParallelism());
  if (values.notes) for (const name of named) console.log(listFaults(scoreOf(name)).join("\n"));
  else if (values.look) await look(named, threads);
  else await playChanged(all, words.length ? named : [], threads);
}

async function look(names: string[], threads: number) {
  mkdirSync(SHOTS, { recursive: true });
  const orders = names.map((name): Order => ({ name, looks: true }));
  await shareAmong(threads, orders, ({ name, mp3, report, picture }: Played) => {
    writeFileSync(join(SHOTS, `${name}.png`), picture!);
    writeFileSync(join(SHOTS, `${name}.mp3`), mp3);
    console.log(report);
  });
}

async function playChanged(all: string[], anew: string[], threads: number) {
  const start = Date.now();
  const tracks = new Map(all.map((name) => [name, trackOf(scoreOf(name), name)]));
  const known = readFingerprints(FINGERPRINTS);
  const files = [...tracks.values()].map(({ file }) => file);
  for (const file of known.keys()) if (!files.includes(file)) forget(file, known);
  const isNew = (name: string) => {
    const { file, print } = tracks.get(name)!;
    return known.get(file) !== print || !existsSync(join(ASSETS, file));
  };
  const orders = (anew.length ? anew : all.filter(isNew)).map((name): Order => ({ name, looks: false }));
  try {
    await shareAmong(threads, orders, ({ name, mp3 }: Played) => {
      const { file, print } = tracks.get(name)!;
      mkdirSync(dirname(join(ASSETS, file)), { recursive: true });
      writeFileSync(join(ASSETS, file), mp3);
      known.set(file, print);
      console.log(`${file}: ${Math.round(mp3.length / 1024)} kB`);
    });
  } finally {
    writeFingerprints(FINGERPRINTS, known);
  }
  const seconds = ((Date.now() - start) / 1000).toFixed(1);
  console.log(`${orders.length} of ${all.length} pieces played in ${seconds} s`);
}

/** The file below public/assets, and what it was played from. */
function trackOf(score: Score, name: string) {
  return { file: `${score.head.folder ?? "music"}/${name}.mp3`, print: fingerprintOf(score, CODE) };
}

function scoreOf(name: string) {
  return read(readFileSync(join(SCORES, `${name}.score`), "utf8"), `${name}.score`);
}

function tidyUp(file: string) {
  const text = readFileSync(file, "utf8");
  const tidied = tidy(text);
  if (tidied !== text) writeFileSync(file, tidied);
}

/** Removes the track of a score that is gone. */
function forget(file: string, known: Map<string, string>) {
  rmSync(join(ASSETS, file), { force: true });
  known.delete(file);
}

/** The worker's side. */
async function play({ name, looks }: Order): Promise<Played> {
  const score = scoreOf(name);
  try {
    if (looks) return { name, ...(await study(score)) };
    const { left, right } = await record(score);
    return { name, mp3: await toMp3(left, right) };
  } catch (error) {
    throw new Error(`${name} can't be played`, { cause: error });
  }
}
