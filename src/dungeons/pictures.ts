/** Pictures that are painted into others: each is asked for once, and a missing one answers null. */

import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    /** By the path below assets/. */
    loadPicture(path: string): Promise<HTMLImageElement | null>;
  }
}

export function install() {
  const pictures = new Map<string, Promise<HTMLImageElement | null>>();
  G.loadPicture = (path) => {
    const known = pictures.get(path);
    if (known) return known;
    const image = Object.assign(new Image(), { src: `assets/${path}` });
    const loaded = image.decode().then(
      () => image,
      () => {
        pictures.delete(path); // the network may have been away
        return null;
      },
    );
    pictures.set(path, loaded);
    return loaded;
  };
}
