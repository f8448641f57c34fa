/** Has a floor painted: beside the page where a browser allows it, or on it. */

import type { TowerDef } from "../../data/spires";
import { stillPicture } from "../../dungeons/brush";
import { G } from "../../registry";
import type { SpireDoor, SpireFloorMap } from "../floor/floor-map";
import type { PaintingOrder, SpireThemeImages } from "./order";
import { paintFloorPicture } from "./painting";

declare module "../../registry" {
  interface Registry {
    towerPaint: {
      loadTheme(spire: TowerDef): Promise<SpireThemeImages<HTMLImageElement | null>>;
      /** In one piece: nothing else happens meanwhile. */
      paint(map: SpireFloorMap, spire: TowerDef, images: SpireThemeImages): HTMLCanvasElement;
      /** Where the picture of a door lies; an open one is gone. */
      doorImage(kind: SpireDoor["kind"], dir: SpireDoor["dir"], isOpen?: boolean): string;
    };
  }
}

/**
 * Stands in for a prop whose sprite has no height of its own in `TOWER_PROP_H`; `standThings` uses
 * it as pixels before scaling.
 */
const COMMON_HEIGHT = 56;
/**
 * A picture carried within its own address, so an open door still yields a usable source and no
 * file is fetched for it.
 */
const NOTHING = "data:image/gif;base64,R0lGODlhAQABAAAAACH5BAEKAAEALAAAAAABAAEAAAICTAEAOw==";

export function install() {
  G.towerPaint = { loadTheme, paint, doorImage };
}

async function loadTheme({ key }: TowerDef) {
  // Starts its downloads together and hands the pictures back under the names of their paths. An
  // entry may be null, and the passes that draw it must check for that.
  const load = async <Name extends string>(paths: Record<Name, string>) => {
    const pictures = Object.entries<string>(paths).map(async ([name, path]) => [
      name,
      await G.loadPicture(path),
    ]);
    return Object.fromEntries(await Promise.all(pictures)) as Record<Name, HTMLImageElement | null>;
  };
  // `fres` and `props` stay groups of their own because their names come from tables; `copyOf`
  // later walks into them.
  const [images, fres, props] = await Promise.all([
    load({
      floor: `tower/themes/${key}_floor.png`,
      wall: `tower/themes/${key}_wall.png`,
      carpet: "tower/oil_carpet_topdown.png",
      lava: "dungeon/lava.jpg",
      stUp: "tower/oil_stairs_up.png",
      stDown: "tower/oil_stairs_down.png",
      statue: "dungeon/statue.png",
      tides: "tower/themes/tides_floor.png",
      twi: "tower/themes/twilight_floor.png",
    }),
    load(Object.fromEntries(G.TOWER_IDS.map((id) => [id, `places/${id}.png`]))),
    load(Object.fromEntries(G.TOWER_PROP_SPRITES.map((name) => [name, `tower/props/${name}.png`]))),
  ]);
  return { ...images, fres, props };
}

function paint(map: SpireFloorMap, spire: TowerDef, images: SpireThemeImages) {
  return paintFloorPicture(orderOf(map, spire, images));
}

/**
 * A worker shares no memory with the page, so what the painting needs from `G` is looked up here
 * and travels along as plain data.
 */
function orderOf(map: SpireFloorMap, spire: TowerDef, art: SpireThemeImages): PaintingOrder {
  const kinds = Object.entries(G.TOWER_PROP_MAP).map(([kind, name]) => {
    return [kind, { name, height: G.TOWER_PROP_H[name] ?? COMMON_HEIGHT }];
  });
  return { map, spire, art, kinds: Object.fromEntries(kinds), ts: G.TOWER_CFG.TS };
}

/** The picture of a floor, while the page goes on answering where it can. */
export async function pictureOf(map: SpireFloorMap, spire: TowerDef) {
  const images = await G.towerPaint.loadTheme(spire);
  // The second attempt can use the same images, since only copies of them were given away. A
  // failure of `loadTheme` is not caught here and reaches the caller.
  return paintBeside(orderOf(map, spire, images)).catch(() => G.towerPaint.paint(map, spire, images));
}

/** Fails where a browser or a page from a file allows no such thread. */
async function paintBeside(order: PaintingOrder) {
  const bitmaps: ImageBitmap[] = [];
  // If this throws, the async function turns it into a rejection, which sends `pictureOf` to
  // painting on the page.
  const painter = new Worker(new URL("./beside-page.ts", import.meta.url), { type: "module" });
  try {
    const art = await copyOf(order.art);
    const picture = await new Promise<ImageBitmap>((done, fail) => {
      painter.onmessage = ({ data }) => done(data);
      painter.onerror = fail;
      // The bitmaps are handed over rather than copied, and are unusable here afterwards. `copyOf`
      // must have finished by now, as it fills this list while it copies.
      painter.postMessage({ ...order, art }, bitmaps);
    });
    return stillPicture(picture);
  } finally {
    painter.terminate();
  }

  /** Pictures of the page can't leave it. */
  async function copyOf<Images extends object>(images: Images): Promise<Images> {
    const copies = Object.entries(images).map(async ([name, image]) => {
      // What is no image is either null, which passes unchanged, or a nested group, which is
      // copied in the same way.
      if (!(image instanceof HTMLImageElement)) return [name, image && (await copyOf(image))];
      const bitmap = await createImageBitmap(image);
      bitmaps.push(bitmap);
      return [name, bitmap];
    });
    return Object.fromEntries(await Promise.all(copies));
  }
}

/**
 * The direction has no influence on the picture. A "puzzle" door gets `door_puzzle.png`, and the
 * other kinds share `door_guard.png`.
 */
function doorImage(kind: SpireDoor["kind"], _dir: SpireDoor["dir"], isOpen = false) {
  return isOpen ? NOTHING : `assets/tower/props/door_${kind === "puzzle" ? kind : "guard"}.png`;
}
