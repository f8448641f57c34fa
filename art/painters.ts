// Worker threads that paint. A worker runs this same program and finds its pictures in the same list.

import { parentPort, Worker } from "node:worker_threads";
import { fingerprint } from "./fingerprints";
import type { Picture } from "./picture";
import { pictures } from "./pictures";

interface Order {
  file: string;
  /** from what the file on the disk was painted; nothing paints it in any case */
  known?: string;
}

export interface Painted {
  file: string;
  print: string;
  /** missing when the picture has not changed */
  image?: Uint8Array;
}

/** Hands the orders to the threads, one at a time; `done` hears of each. Fails with the first that fails. */
export async function paintAll(orders: Order[], threads: number, done: (painted: Painted) => void) {
  const waiting = [...orders];
  const workers = Array.from(
    { length: Math.min(threads, orders.length) },
    () => new Worker(new URL(import.meta.url)),
  );
  try {
    await Promise.all(workers.map((worker) => employ(worker, waiting, done)));
  } finally {
    await Promise.all(workers.map((worker) => worker.terminate()));
  }
}

function employ(worker: Worker, waiting: Order[], done: (painted: Painted) => void) {
  return new Promise<void>((resolve, reject) => {
    const next = () => {
      const order = waiting.shift();
      if (order) worker.postMessage(order);
      else resolve();
    };
    worker.on("error", reject);
    worker.on("message", (painted: Painted) => {
      done(painted);
      next();
    });
    next();
  });
}

/** The worker's side. */
export function takeOrders() {
  const byFile = new Map<string, Picture>(pictures.map((picture) => [picture.file, picture]));
  parentPort!.on("message", async ({ file, known }: Order) => {
    const picture = byFile.get(file)!;
    try {
      const print = fingerprint(picture);
      const image = print === known ? undefined : await picture.paint();
      parentPort!.postMessage({ file, print, image } satisfies Painted);
    } catch (error) {
      throw new Error(`${file} can't be painted`, { cause: error });
    }
  });
}
