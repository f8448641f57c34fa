// Every picture of this folder: its file, and what paints it.
import sharp from "sharp";
import { toFittedPng } from "../fitted";
import type { Picture } from "../picture";
import { carcosa } from "./backdrops/carcosa";
import { dungeon } from "./backdrops/dungeon";
import { field } from "./backdrops/field";
import { asmodeus } from "./backdrops/hell-asmodeus";
import { azazel } from "./backdrops/hell-azazel";
import { beelzebub } from "./backdrops/hell-beelzebub";
import { belphegor } from "./backdrops/hell-belphegor";
import { leviathan } from "./backdrops/hell-leviathan";
import { lucifer } from "./backdrops/hell-lucifer";
import { mammon } from "./backdrops/hell-mammon";
import { landing } from "./backdrops/landing";
import { meadow } from "./backdrops/meadow";
import { rift } from "./backdrops/rift";
import { title } from "./backdrops/title";
import { wharf } from "./backdrops/wharf";
import { doors } from "./chambers/doors";
import { lights } from "./chambers/lights";
import { portals } from "./chambers/portal";
import { props } from "./chambers/props";
import { stairs } from "./chambers/stairs";
import { finish } from "./engine/finish";
import { Mesh } from "./engine/mesh";
import { renderPlace } from "./engine/portrait";
import { renderScene, type Scene } from "./engine/scene";
import { chasms } from "./places/chasms";
import { courts } from "./places/courts";
import { depths } from "./places/depths";
import { fighters } from "./places/fighters";
import { orders } from "./places/orders";
import type { Place } from "./places/place";
import { posts } from "./places/posts";
import { sites } from "./places/sites";
import { spires } from "./places/spires";
import { strongholds } from "./places/strongholds";
import { town } from "./places/town";
import { trades } from "./places/trades";
import { wayside } from "./places/wayside";

/**
 * Lists pictures as records that can be painted later: a file name, a sheet, the code they depend
 * on, a recipe of settings and a paint function. Listing them renders nothing here; scenes and
 * meshes are built when paint runs. Backdrops go from a scene through the renderer and the finish
 * to a JPEG, while places and chamber things fill a fresh mesh that becomes a PNG with
 * transparency. The paths in TOOLS go into every record made here, because a change in the shared
 * engine or kit can alter any of those pictures.
 */
const TOOLS = ["scenes/engine", "scenes/kit", "sculptor/maths.ts"];
const PORTRAIT = { width: 768, height: 1376 };

/**
 * The builders are passed as functions and not called, so loading this list stays cheap.
 */
const backdrops: Picture[] = [
  backdrop("battle/meadow", meadow),
  backdrop("battle/field", field),
  backdrop("battle/dungeon", dungeon),
  backdrop("battle/rift", rift),
  backdrop("battle/hell_leviathan", leviathan),
  backdrop("battle/hell_mammon", mammon),
  backdrop("battle/hell_azazel", azazel),
  backdrop("battle/hell_belphegor", belphegor),
  backdrop("battle/hell_asmodeus", asmodeus),
  backdrop("battle/hell_beelzebub", beelzebub),
  backdrop("battle/hell_lucifer", lucifer),
  backdrop("battle/carcosa", carcosa),
  backdrop("ui/title", title),
  backdrop("ui/landing", landing, { width: 1920, height: 1080 }),
  backdrop("ui/wharf", wharf, { width: 900, height: 840 }),
];

/**
 * The first argument has to match the module's file name, as it becomes the path in code: "town"
 * gives scenes/places/town.ts. It does not enter the output name. All these sources write to one
 * folder, so a key used in two of them would give two records for the same file.
 */
const places: Picture[] = [
  ...placesOf("town", town),
  ...placesOf("trades", trades),
  ...placesOf("posts", posts),
  ...placesOf("orders", orders),
  ...placesOf("fighters", fighters),
  ...placesOf("sites", sites),
  ...placesOf("wayside", wayside),
  ...placesOf("strongholds", strongholds),
  ...placesOf("depths", depths),
  ...placesOf("chasms", chasms),
  ...placesOf("courts", courts),
  ...placesOf("spires", spires),
];

/**
 * The portals live in portal.ts, hence the singular name. Stairs go through toPng and not the
 * fitted writer that the props use, and the lights are spread in as finished records.
 */
const chambers: Picture[] = [
  ...propsOf("props", props),
  ...propsOf("doors", doors),
  ...propsOf("portal", portals, "dungeon"),
  ...portraits("chambers/stairs", stairs, { sheet: "chambers", folder: "tower", write: toPng }),
  ...lights,
];

export const scenePictures = [...backdrops, ...places, ...chambers];

function backdrop(name: string, build: () => Scene, size = PORTRAIT): Picture {
  return {
    file: `${name}.jpg`,
    sheet: "battle",
    code: [...TOOLS, "scenes/backdrops"],
    // The recipe holds the size, which the callers below set and which is therefore not in any of
    // the paths listed under code.
    recipe: () => size,
    paint() {
      const scene = build();
      const picture = finish(renderScene(scene, size), scene.grade);
      // Raw pixels carry no header, so width, height and channels must agree with the buffer: 768
      // x 1376 x 3 makes 3,170,304 bytes.
      return sharp(picture, { raw: { ...size, channels: 3 } })
        .jpeg({ quality: 84, mozjpeg: true })
        .toBuffer();
    },
  };
}

function placesOf(source: string, places: Record<string, Place>) {
  return portraits(`places/${source}`, places, { sheet: "places", folder: "places", write: toPng });
}

/** What stands in a chamber fills its picture, so that the game can set it on its lower edge. */
function propsOf(source: string, things: Record<string, Place>, folder = "tower/props") {
  return portraits(`chambers/${source}`, things, { sheet: "chambers", folder, write: toFittedPng });
}

/**
 * Taken from the renderer's return type, so the writers stop compiling if its shape changes in a
 * way they cannot handle.
 */
type Portrait = ReturnType<typeof renderPlace>;

function portraits(
  module: string,
  places: Record<string, Place>,
  { sheet, folder, write }: { sheet: string; folder: string; write: (portrait: Portrait) => Promise<Buffer> },
): Picture[] {
  // The key of a place becomes its file name, so renaming a key renames the picture.
  return Object.entries(places).map(([name, place]) => ({
    file: `${folder}/${name}.png`,
    sheet,
    code: [...TOOLS, `scenes/${module}.ts`],
    // A place without a view gives null here, while paint hands the same missing view to the
    // renderer as undefined.
    recipe: () => place.view ?? null,
    paint() {
      // build adds to the mesh it gets, so each painting needs an empty one; a shared mesh would
      // pile places on top of each other.
      const mesh = new Mesh();
      place.build(mesh);
      return write(renderPlace(mesh, place.view));
    },
  }));
}

/**
 * Four channels, since the ground around a place stays transparent. The palette option reduces the
 * colours for a smaller file, and effort 10 trades time for size.
 */
function toPng({ data, width, height }: Portrait) {
  return sharp(data, { raw: { width, height, channels: 4 } })
    .png({ palette: true, quality: 90, effort: 10 })
    .toBuffer();
}
