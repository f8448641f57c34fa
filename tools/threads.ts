// Shares work among threads. A worker runs this same program, and finds out by `isMainThread` that it is one.

import { parentPort, Worker } from "node:worker_threads";

/** Hands the orders to the threads, one at a time; `done` hears of each. Fails with the first that fails. */
export async function shareAmong<Order, Done>(
  threads: number,
  orders: Order[],
  done: (result: Done) => void,
) {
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

function employ<Order, Done>(worker: Worker, waiting: Order[], done: (result: Done) => void) {
  return new Promise<void>((resolve, reject) => {
    const next = () => {
      const order = waiting.shift();
      if (order) worker.postMessage(order);
      else resolve();
    };
    worker.on("error", reject);
    worker.on("message", (result: Done) => {
      done(result);
      next();
    });
    next();
  });
}

/** The worker's side. */
export function takeOrders<Order, Done>(carryOut: (order: Order) => Promise<Done>) {
  parentPort!.on("message", async (order: Order) => parentPort!.postMessage(await carryOut(order)));
}
