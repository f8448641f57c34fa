import { setImmediate } from "node:timers/promises";

/** Newcomers between two pieces of work: the system lets in one at a time. */
const LET_IN = 20;

/** Whose work waits; the next turn is his who stands first. */
const waiting = new Map<string, (() => void)[]>();

/**
 * Between two pieces of long work: lets everybody else have an answer first. All who wait here take turns, one piece
 * each, so that nobody with many pieces holds up the others.
 */
export function breathe(who: string) {
  return new Promise<void>((goOn) => {
    const isAtRest = !waiting.size;
    const own = waiting.get(who);
    if (own) own.push(goOn);
    else waiting.set(who, [goOn]);
    if (isAtRest) takeTurns();
  });
}

async function takeTurns() {
  while (waiting.size) {
    for (let i = 0; i < LET_IN; i++) await setImmediate();
    const [[who, pieces]] = waiting;
    const goOn = pieces.shift()!;
    waiting.delete(who);
    if (pieces.length) waiting.set(who, pieces); // behind all others
    goOn();
  }
}
