// Threads that paint: each finds its pictures in the same list.

import { join } from "node:path";
import { fingerprintOf } from "../tools/fingerprints";
import { shareAmong, takeOrders } from "../tools/threads";
import type { Picture } from "./picture";
import { pictures } from "./pictures";
import { samples } from "./samples";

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

export function paintAll(orders: Order[], threads: number, done: (painted: Painted) => void) {
  return shareAmong(threads, orders, done);
}

/** The worker's side. */
export function takePictures() {
  const byFile = new Map<string, Picture>(
    [...pictures, ...samples].map((picture) => [picture.file, picture]),
  );
  takeOrders(async ({ file, known }: Order): Promise<Painted> => {
    const picture = byFile.get(file)!;
    try {
      const code = picture.code.map((path) => join("art", path));
      const print = fingerprintOf(picture.recipe(), code);
      return { file, print, image: print === known ? undefined : await picture.paint() };
    } catch (error) {
      throw new Error(`${file} can't be painted`, { cause: error });
    }
  });
}
