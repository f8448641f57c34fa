// The bodies of requests, as they come in: all of them together get only so much room.
import type { IncomingMessage, ServerResponse } from "node:http";
import { busy } from "./crowds";
import { Refusal } from "./route";

export function newUploads(mostHeld: number) {
  let held = 0;
  /** Ends those that are still coming, the first one first. */
  const coming = new Set<(refusal: Refusal) => void>();

  /** The body as it comes, perhaps packed. It counts until its answer has gone. */
  return function receive(request: IncomingMessage, response: ServerResponse, largest: number) {
    return new Promise<Buffer>((resolve, reject) => {
      const chunks: Buffer[] = [];
      let size = 0;
      const forget = () => {
        held -= size;
        size = 0;
        chunks.length = 0;
      };
      const refuse = (refusal: Refusal) => {
        if (!coming.delete(refuse)) return;
        forget();
        reject(refusal);
      };
      coming.add(refuse);
      // What comes after a refusal is still read, and dropped: only then does the client see the answer.
      request.on("data", (chunk: Buffer) => {
        if (!coming.has(refuse)) return;
        chunks.push(chunk);
        size += chunk.length;
        held += chunk.length;
        if (size > largest) refuse(tooLarge());
        // Whoever takes longest gives way: a phone has sent its hero long before.
        for (const giveWay of coming) {
          if (held <= mostHeld) break;
          giveWay(busy());
        }
      });
      request.on("end", () => {
        if (coming.delete(refuse)) resolve(Buffer.concat(chunks.splice(0)));
      });
      request.on("close", () => refuse(new Refusal(400, "The request broke off.")));
      response.on("close", forget);
    });
  };
}

export function tooLarge() {
  return new Refusal(413, "The request is too large.");
}
