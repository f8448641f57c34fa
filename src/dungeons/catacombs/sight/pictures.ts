/** The pictures of those who stand in the catacombs. Until one is there it is null, or painted by code. */
import { h } from "../../../basics/page-elements";
import { G } from "../../../registry";
import type { Drawable } from "./brush";
import { paintedFrame, paintedPortal } from "./painted-exits";
import { paintedStatue } from "./painted-stone";

const SPARE = "monsters/imp.png";
const AGAIN_MS = 5000;
/**
 * Its keys are also the kinds that `frame` accepts. Both stairs share one picture, yet are
 * remembered separately, by kind.
 */
const FRAMES = { gate: "dungeon/colossus.webp", up: "dungeon/arch.webp", down: "dungeon/arch.webp" };

export type Pictures = ReturnType<typeof newPictures>;

export function newPictures() {
  // One map serves all pictures, so keys must differ between kinds of use: a path, an exit's kind,
  // or a name followed by tint or colour.
  const known = new Map<string, Drawable | null>();
  const once = (key: string, load: () => Promise<Drawable | null>, paint?: () => Drawable) => {
    if (!known.has(key)) {
      // Entered before the load begins; otherwise further requests in the meantime would start
      // loads of their own.
      known.set(key, paint?.() ?? null);
      load().then((picture) => {
        if (picture) known.set(key, picture);
        else setTimeout(() => known.delete(key), AGAIN_MS); // the network may have been away
      });
    }
    return known.get(key) ?? null;
  };
  const monster = (name: string, tint = "none", spare?: string) =>
    once(`${name} ${tint}`, async () => {
      // A spare that loads counts as success and is kept under this name. Without a spare the
      // result stays null, which is how `wings` shows that there is no second picture.
      const image =
        (await G.loadPicture(`monsters/${name}.png`)) ?? (spare ? await G.loadPicture(spare) : null);
      return image && tint !== "none" ? tinted(image, tint) : image;
    });
  /** Statue and portal have the hue of the floor's exit. */
  const inHueOf = (color: string, name: string, paint: () => Drawable) =>
    once(
      `${name} ${color}`,
      async () => {
        const image = await G.loadPicture(`dungeon/${name}.png`);
        return image && inHue(image, color);
      },
      () => inHue(paint(), color),
    );
  return {
    /** By its path below assets/. */
    thing: (path: string) => once(path, () => G.loadPicture(path)),
    monster: (name: string, tint?: string) => monster(name, tint, SPARE),
    /** How it looks with its wings down. */
    wings: (name: string, tint?: string) => monster(`${name}_f2`, tint),
    /** The stones around an exit. */
    frame: (kind: keyof typeof FRAMES) =>
      once(
        kind,
        () => G.loadPicture(FRAMES[kind]),
        () => paintedFrame(kind),
      ),
    portal: (color: string) => inHueOf(color, "portal", () => paintedPortal(color)),
    statue: (color: string) => inHueOf(color, "statue", paintedStatue),
  };
}

/**
 * The canvas is still empty: callers draw the picture themselves, because `tinted` has to set its
 * filter first.
 */
function copyOf({ width, height }: Drawable) {
  const canvas = h("canvas", { width, height });
  return { canvas, x: canvas.getContext("2d")! };
}

function tinted(image: Drawable, filter: string) {
  const { canvas, x } = copyOf(image);
  // A filter affects only what is drawn after it is set.
  x.filter = filter;
  x.drawImage(image, 0, 0);
  return canvas;
}

function inHue(image: Drawable, color: string) {
  const { canvas, x } = copyOf(image);
  x.drawImage(image, 0, 0);
  // Takes the hue of the colour but keeps the picture's own brightness and saturation, so pure
  // grey stays grey.
  x.globalCompositeOperation = "hue";
  x.fillStyle = color;
  x.fillRect(0, 0, canvas.width, canvas.height);
  // The fill has also coloured the transparent surroundings; drawing the picture once more in this
  // mode cuts them back to its own outline.
  x.globalCompositeOperation = "destination-in";
  x.drawImage(image, 0, 0);
  return canvas;
}

export function inDark(image: Drawable, dark: number) {
  const { canvas, x } = copyOf(image);
  x.drawImage(image, 0, 0);
  // Darkens only where the picture has substance, and leaves its transparency alone. A `dark` of 0
  // changes nothing.
  x.globalCompositeOperation = "source-atop";
  x.fillStyle = `rgba(8,6,14,${dark})`;
  x.fillRect(0, 0, canvas.width, canvas.height);
  return canvas;
}
