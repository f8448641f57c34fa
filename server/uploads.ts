// What comes in and goes out: the bodies of requests and their answers together get only so much room.
import type { IncomingMessage, ServerResponse } from "node:http";
import { busy } from "./crowds";
import { Refusal } from "./route";

/** What each piece of a body costs, however small it is. */
const PIECE = 400;
/** The greatest hero comes in far fewer. */
const MOST_PIECES = 10_000;

export function newUploads(mostHeld: number) {
  let held = 0;
  /** Ends those that are still on their way, the first one first. */
  const onTheirWay = new Set<() => void>();

  /** Whoever takes longest gives way: a phone has sent its hero long before, and read its answer. */
  function makeRoom() {
    for (const giveWay of onTheirWay) {
      if (held <= mostHeld) break;
      giveWay();
    }
  }

  /** The body as it comes, perhaps packed. It counts until its answer has gone. */
  function receive(request: IncomingMessage, response: ServerResponse, largest: number) {
    return new Promise<Buffer>((resolve, reject) => {
      const chunks: Buffer[] = [];
      let size = 0;
      let pieces = 0;
      const forget = () => {
        held -= size + chunks.length * PIECE;
        size = 0;
        chunks.length = 0;
      };
      const refuse = (refusal: Refusal) => {
        if (!onTheirWay.delete(giveWay)) return;
        forget();
        reject(refusal);
      };
      const giveWay = () => refuse(busy());
      onTheirWay.add(giveWay);
      // What comes after a refusal is still read, and dropped: only then does the client see the answer.
      request.on("data", (chunk: Buffer) => {
        if (++pieces > MOST_PIECES) request.destroy(); // even to drop what would follow takes long
        if (!onTheirWay.has(giveWay)) return;
        chunks.push(chunk);
        size += chunk.length;
        held += chunk.length + PIECE;
        if (size > largest) refuse(tooLarge());
        makeRoom();
      });
      request.on("end", () => {
        if (!onTheirWay.delete(giveWay)) return;
        const body = Buffer.concat(chunks);
        held -= chunks.length * PIECE;
        chunks.length = 0;
        resolve(body);
      });
      request.on("close", () => refuse(new Refusal(400, "The request broke off.")));
      response.on("close", forget);
    });
  }

  /** An answer counts until it was read. */
  function deliver(response: ServerResponse, size: number) {
    if (response.destroyed) return; // nobody waits for it any more
    const forget = () => {
      if (onTheirWay.delete(giveWay)) held -= size;
    };
    const giveWay = () => {
      forget();
      response.destroy();
    };
    onTheirWay.add(giveWay);
    response.on("close", forget);
    held += size;
    makeRoom();
  }

  return { receive, deliver };
}

export function tooLarge() {
  return new Refusal(413, "The request is too large.");
}
