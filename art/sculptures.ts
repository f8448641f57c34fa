// Turns recipes of sculptures into pictures: a hero gives a front and a side view, a winged beast a second beat.

import sharp from "sharp";
import { type Sculpture, sculpt } from "./builders";
import type { Picture } from "./picture";
import { type Kindred, whole } from "./recipes/kinds";
import { CAMERA, type Camera } from "./sculptor/camera";
import type { Vector } from "./sculptor/maths";
import { render } from "./sculptor/render";

/** The light from behind tells the element, the same for every creature. */
const ELEMENTS = {
  physical: "#a9b6d6",
  fire: "#ff7a3a",
  water: "#4fc4ff",
  lightning: "#a98cff",
  earthen: "#b8d05a",
  holy: "#ffe08a",
  dark: "#a45cff",
  arcane: "#6f8cff",
  dragon: "#ff9a5a",
};

/** How a sculpture is looked at. */
export interface Staging {
  /** the game's own name for it */
  name?: string;
  element?: keyof typeof ELEMENTS;
  view?: keyof typeof VIEWS;
  size?: number;
  /** share of the height that stays empty under the feet; one number for each picture where they differ */
  ground?: number | number[];
  camera?: Partial<Camera>;
}

/** What a builder makes, or a kind of creature that is changed a little. */
export type Recipe = (Sculpture | Kindred) & Staging;

export type Recipes = Record<string, Recipe>;

interface View {
  /** joins the file's name */
  suffix: string;
  camera: Partial<Camera>;
  /** changes to the recipe */
  change?: object;
  /** keeps the frame of the first picture, so that the body stands still while the wings beat */
  framedAsFirst?: boolean;
}

/** Figures are built looking to the left; these angles turn them to the player and to the right. */
const AHEAD = Math.PI / 2;
const RIGHT = Math.PI;

/** To which edge a figure looks that is turned so far. */
function edgeOf(yaw = CAMERA.yaw) {
  if (Math.abs(yaw - AHEAD) < 0.1) return "F";
  return yaw < AHEAD ? "L" : "R";
}

/** From the front, blades and shields turn their flat side to the player. */
const FRONT: { viewer: Vector } = { viewer: [-1, 0, 0] };

const looking = (suffix: string, yaw: number): View => ({
  suffix,
  camera: { yaw, lightSide: yaw < AHEAD ? -1 : 1 },
  change: FRONT,
});

const VIEWS = {
  creature: [{ suffix: "", camera: { yaw: 0.6 } }],
  /** looks straight at the player */
  front: [{ suffix: "", camera: { yaw: AHEAD }, change: FRONT }],
  /** the map shows the front, the battle the side */
  hero: [looking("", AHEAD + 0.2), looking("_side", RIGHT - 0.62)],
  heroAhead: [looking("", AHEAD), looking("_side", RIGHT - 0.62)],
  heroLeft: [looking("", AHEAD - 0.2), looking("_side", 0.62)],
  heroFrontLeft: [looking("", AHEAD - 0.2), looking("_side", RIGHT - 0.62)],
  flapping: [
    { suffix: "", camera: { yaw: 0.6 } },
    { suffix: "_f2", camera: { yaw: 0.6 }, change: { wings: "down" }, framedAsFirst: true },
  ],
  frontFlapping: [
    { suffix: "", camera: { yaw: AHEAD } },
    { suffix: "_f2", camera: { yaw: AHEAD }, change: { wings: "down" }, framedAsFirst: true },
  ],
  /** looks to the right, and comes apart into three layers so that the battle can swing the staff */
  rigged: ["", "body", "staff", "hand"].map((layer) => ({
    suffix: layer && `_${layer}`,
    camera: { yaw: AHEAD + 0.25, lightSide: 1, layer: layer || null },
    change: { viewer: [-0.97, 0, -0.25] },
  })),
  thing: [{ suffix: "", camera: { yaw: 0.35, ground: null, margin: 0.05 } }],
  /** a long thing that lies aslant */
  aslant: [{ suffix: "", camera: { yaw: 0, pitch: 0, roll: -0.72, ground: null, margin: 0.05 } }],
} satisfies Record<string, View[]>;

/** The pictures of a group of recipes. The keys are the names of the files in `folder`. */
export function sculptures(
  sheet: string,
  folder: string,
  recipes: Recipes,
  usualView: keyof typeof VIEWS = "creature",
): Picture[] {
  return Object.entries(recipes).flatMap(([key, recipe]) => {
    const {
      name: _,
      view = usualView,
      element = "physical",
      size = 256,
      ground = 0.019,
      camera,
      ...shape
    } = whole(recipe);
    const views: View[] = VIEWS[view];
    const grounds = [ground].flat();
    return views.map(({ suffix, camera: angle, change, framedAsFirst }, index) => {
      const first: Partial<Camera> = {
        size,
        ground: grounds[0],
        rim: ELEMENTS[element],
        ...angle,
        ...camera,
      };
      const look = { ...first, ground: "ground" in angle ? angle.ground : (grounds[index] ?? grounds[0]) };
      const build = () => sculpt({ ...shape, ...change } as Sculpture);
      return {
        file: `${folder}/${key}${suffix}.png`,
        sheet,
        looks: edgeOf(look.yaw),
        code: ["sculptor"],
        recipe: () => [build(), look, framedAsFirst],
        paint: () => {
          const place = framedAsFirst ? render(sculpt(shape as Sculpture), first) : undefined;
          return toFile(render(build(), look, place));
        },
      };
    });
  });
}

/** The whole game loads these over the air: no picture may weigh more than this, for its size. */
const HEAVIEST = { 256: 30_000, 384: 55_000 } as Record<number, number>;

async function toFile({ data, size }: { data: Buffer; size: number }) {
  const image = sharp(data, { raw: { width: size, height: size, channels: 4 } });
  for (const [quality, dither] of [
    [92, 1],
    [92, 0],
    [20, 0],
  ]) {
    const options = { palette: true, quality, dither, effort: 7, compressionLevel: 9 };
    const file = await image.clone().png(options).toBuffer();
    if (file.length < (HEAVIEST[size] ?? Infinity)) return file;
  }
  throw new Error("too much detail for its size");
}
