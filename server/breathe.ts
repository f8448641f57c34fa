import { setImmediate } from "node:timers/promises";

let last: Promise<void> = Promise.resolve();

/**
 * Between two pieces of long work: lets everybody else have an answer first. Whoever waits here goes on one
 * after the other, so that many pieces together hold up nobody longer than one of them.
 */
export function breathe() {
  last = last.then(() => setImmediate());
  return last;
}
