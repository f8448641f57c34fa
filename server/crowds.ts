// How many requests are let in together, so that nobody has to wait for too long.
import type { ServerResponse } from "node:http";
import { Refusal } from "./route";

/** More than a few devices ever send. */
const MOST_AT_ONCE = 20;

export function newCrowds(mostAtWork: number) {
  const players = new Map<string, number>();
  let atWork = 0;
  return {
    /** A player's requests count until their answers have been read. */
    join(account: string, response: ServerResponse) {
      const others = players.get(account) ?? 0;
      if (others >= MOST_AT_ONCE) throw new Refusal(429, "Too many requests at once.");
      players.set(account, others + 1);
      response.on("close", () => {
        const left = players.get(account)! - 1;
        if (left) players.set(account, left);
        else players.delete(account);
      });
    },

    async work(answer: () => Promise<void>) {
      if (atWork >= mostAtWork) throw new Refusal(503, "The server is busy. Please try again later.");
      atWork++;
      await answer().finally(() => atWork--);
    },
  };
}
