// The workshop for the game's pictures.
//   npm run art                       paints what has changed
//   npm run art -- wolf dragon        paints all whose name contains one of the words, changed or not
//   npm run art -- --sheet monsters   lays a theme out on contact sheets in shots/; a word narrows it down
//   npm run art -- --threads 4        leaves the other cores to others
//   npm run art -- --samples          shows in shots/ what a recipe can name; a word narrows it down
//   npm run art -- --missing          lists what the game asks for and nobody has painted; a word narrows it down

import { existsSync, mkdirSync, rmSync, writeFileSync } from "node:fs";
import { availableParallelism } from "node:os";
import { dirname, join } from "node:path";
import { parseArgs } from "node:util";
import { isMainThread } from "node:worker_threads";
import { readFingerprints, writeFingerprints } from "../tools/fingerprints";
import { paintAll, takePictures } from "./painters";
import { ASSETS, type Picture } from "./picture";
import { pictures } from "./pictures";
import { SHOTS, samples } from "./samples";
import { layOut } from "./sheets";

const FINGERPRINTS = "art/fingerprints.txt";

if (isMainThread) await main();
else takePictures();

async function main() {
  const { values, positionals: words } = parseArgs({
    allowPositionals: true,
    options: {
      sheet: { type: "string" },
      threads: { type: "string" },
      missing: { type: "boolean" },
      samples: { type: "boolean" },
    },
  });
  const threads = Number(values.threads ?? availableParallelism());
  if (values.missing) return listMissing(words);
  if (values.samples) return showSamples(words, threads);
  const named = pictures.filter(({ file }) => isNamed(file, words));
  const wanted = values.sheet ? named.filter(({ sheet }) => sheet === values.sheet) : named;
  if (wanted.length === 0) {
    const sheets = [...new Set(pictures.map(({ sheet }) => sheet))];
    throw new Error(`No such picture. There are the sheets ${sheets.join(", ")}.`);
  }
  await paint(wanted, {
    anew: words.length > 0 && !values.sheet,
    threads,
  });
  if (values.sheet) for (const sheet of await layOut(values.sheet, wanted, ASSETS)) console.log(sheet);
}

async function listMissing(words: string[]) {
  const { missingPictures, sights } = await import("./missing"); // only here does the workshop need the whole game
  const files = (await missingPictures()).filter((file) => isNamed(file, words));
  const seen = sights();
  for (const file of files) console.log([file, seen.get(file)].filter(Boolean).join(": "));
  console.log(files.length ? `${files.length} missing` : "No picture is missing");
}

async function showSamples(words: string[], threads: number) {
  const wanted = samples.filter(({ file }) => isNamed(file, words));
  const orders = wanted.map(({ file }) => ({ file }));
  await paintAll(orders, threads, ({ file, image }) => {
    mkdirSync(dirname(join(SHOTS, file)), { recursive: true });
    writeFileSync(join(SHOTS, file), image!);
  });
  for (const theme of new Set(wanted.map(({ sheet }) => sheet))) {
    const shown = wanted.filter(({ sheet }) => sheet === theme);
    for (const sheet of await layOut(theme, shown, SHOTS)) console.log(sheet);
  }
}

function isNamed(file: string, words: string[]) {
  return words.length === 0 || words.some((word) => file.includes(word));
}

async function paint(wanted: Picture[], { anew, threads }: { anew: boolean; threads: number }) {
  const prints = readFingerprints(FINGERPRINTS);
  if (wanted.length === pictures.length) forgetOthers(prints);
  const orders = wanted.map(({ file }) => {
    const isKnown = !anew && existsSync(join(ASSETS, file));
    return { file, known: isKnown ? prints.get(file) : undefined };
  });
  const start = Date.now();
  let looked = 0;
  let painted = 0;
  try {
    await paintAll(orders, threads, ({ file, print, image }) => {
      if (image) {
        mkdirSync(dirname(join(ASSETS, file)), { recursive: true });
        writeFileSync(join(ASSETS, file), image);
        painted++;
      }
      prints.set(file, print);
      looked++;
      if (process.stdout.isTTY) process.stdout.write(`\r${looked} of ${orders.length}  ${file}\x1b[K`);
    });
  } finally {
    writeFingerprints(FINGERPRINTS, prints);
  }
  if (process.stdout.isTTY) process.stdout.write("\r\x1b[K");
  console.log(
    `${painted} of ${orders.length} pictures painted in ${((Date.now() - start) / 1000).toFixed(1)} s`,
  );
}

/** Removes the files of pictures that are no longer in the list. */
function forgetOthers(prints: Map<string, string>) {
  const files = new Set(pictures.map(({ file }) => file));
  for (const file of prints.keys()) {
    if (files.has(file)) continue;
    rmSync(join(ASSETS, file), { force: true });
    prints.delete(file);
  }
}
