/** The pictures of those who stand in the catacombs. Each is null until it is there. */
import { G } from "../../../registry";
import type { Drawable } from "./brush";

const SPARE = "monsters/imp.png";

export type Pictures = ReturnType<typeof newPictures>;

export function newPictures() {
  const known = new Map<string, Drawable | null>();
  const once = (key: string, load: () => Promise<Drawable | null>) => {
    if (!known.has(key)) {
      known.set(key, null);
      load().then((picture) => known.set(key, picture));
    }
    return known.get(key) ?? null;
  };
  return {
    /** By its path below assets/. */
    thing: (path: string) => once(path, () => G.loadPicture(path)),
    monster: (name: string, tint = "none") =>
      once(`${name} ${tint}`, async () => {
        const image = (await G.loadPicture(`monsters/${name}.png`)) ?? (await G.loadPicture(SPARE));
        return image && tint !== "none" ? tinted(image, tint) : image;
      }),
    /** In the hue of the floor's exit. */
    hued: (path: string, color: string) =>
      once(`${path} ${color}`, async () => {
        const image = await G.loadPicture(path);
        return image && inHue(image, color);
      }),
  };
}

function copyOf({ width, height }: Drawable) {
  const canvas = Object.assign(document.createElement("canvas"), { width, height });
  return { canvas, x: canvas.getContext("2d")! };
}

function tinted(image: Drawable, filter: string) {
  const { canvas, x } = copyOf(image);
  x.filter = filter;
  x.drawImage(image, 0, 0);
  return canvas;
}

function inHue(image: Drawable, color: string) {
  const { canvas, x } = copyOf(image);
  x.drawImage(image, 0, 0);
  x.globalCompositeOperation = "hue";
  x.fillStyle = color;
  x.fillRect(0, 0, canvas.width, canvas.height);
  x.globalCompositeOperation = "destination-in";
  x.drawImage(image, 0, 0);
  return canvas;
}
