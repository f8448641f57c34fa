// How many requests are let in together, so that nobody has to wait for too long.
import type { ServerResponse } from "node:http";
import { Refusal } from "./route";

/** More than a few devices ever send. */
const MOST_AT_ONCE = 20;

export function newCrowds(mostAtWork: number) {
  const joined = new Map<string, number>();
  let atWork = 0;
  return {
    /** The requests of a player, or of one address, count until their answers have been read. */
    join(who: string, response: ServerResponse) {
      const others = joined.get(who) ?? 0;
      if (others >= MOST_AT_ONCE) throw new Refusal(429, "Too many requests at once.");
      joined.set(who, others + 1);
      response.on("close", () => {
        const left = joined.get(who)! - 1;
        if (left) joined.set(who, left);
        else joined.delete(who);
      });
    },

    async work(answer: () => Promise<void>) {
      if (atWork >= mostAtWork) throw busy();
      atWork++;
      await answer().finally(() => atWork--);
    },
  };
}

export function busy() {
  return new Refusal(503, "The server is busy. Please try again later.");
}
