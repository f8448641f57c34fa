/** Pictures that are painted into others: each is asked for once, and a missing one answers null. */

import { SECOND } from "../basics/time";
import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    /** By the path below assets/. */
    loadPicture(path: string): Promise<HTMLImageElement | null>;
  }
}

const PATIENCE = 30 * SECOND;

export function install() {
  const pictures = new Map<string, Promise<HTMLImageElement | null>>();
  G.loadPicture = (path) => {
    const known = pictures.get(path);
    if (known) return soon(known);
    const image = Object.assign(new Image(), { src: `assets/${path}` });
    const loaded = image.decode().then(
      () => image,
      () => {
        pictures.delete(path); // the network may have been away
        return null;
      },
    );
    pictures.set(path, loaded);
    return soon(loaded);
  };
}

/** In a dead spot a picture neither comes nor fails: who waits for it goes on, and finds it the next time. */
function soon<Picture>(loaded: Promise<Picture>) {
  return Promise.race([loaded, new Promise<null>((late) => setTimeout(late, PATIENCE, null))]);
}
