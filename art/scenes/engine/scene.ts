// Renders a scene: finds what is seen, lights it, and lays the air over it. The result is light, not yet a picture.
import { type Air, addShafts, type Haze, makeAir, type Shafts } from "./air";
import { soften } from "./blur";
import { type Camera, type Frame, mirrored, standingCamera, type View } from "./cameras";
import type { Grade } from "./finish";
import { paintFlames } from "./flames";
import { findHollows } from "./hollows";
import { materials } from "./materials";
import { rasterise } from "./raster";
import { addReflections, turnSky } from "./reflections";
import type { Rendering } from "./rendering";
import { type Lights, makeShader } from "./shade";
import { type Area, castShadows, type Lit } from "./shadows";
import { paintSky, type Sky } from "./sky";
import type { Triangles } from "./triangles";

/** So many samples across and down in every element of the picture: they smooth the outlines. */
const FINE = 2;

export interface Scene {
  mesh: Triangles;
  view: View;
  sky: Sky;
  light: Lights & { area: Area };
  air: Air;
  shafts?: Shafts;
  grade?: Grade;
}

/**
 * The shadows are cast once, and `lit` serves the view, its reflection and the shafts alike. The
 * order matters: reflections and shafts change the arrays of `picture` in place, so each works on
 * what the steps before it have left there.
 */
export function renderScene(scene: Scene, { width, height }: { width: number; height: number }): Rendering {
  const { mesh, view, sky, light, air, shafts } = scene;
  const frame = { width, height, ...view };
  const skyLight = paintSky(sky, frame);
  const lit = castShadows(mesh, light.key.towards, light.area);
  const haze = makeAir(air, frame, skyLight);
  const picture = paintSurfaces({ mesh, frame, light, lit, haze, skyLight }, standingCamera, FINE);
  const { mirror } = picture;
  // Stays null until some sample hits a mirroring material, so scenes without one are spared the
  // second pass.
  if (mirror) {
    // The horizon's row, doubled: row r of the upside-down picture shows what lies at level - r.
    // With a horizon of 0.4 and a height of 500, level is 400 and row 300 takes its haze from row
    // 100; from row 400 on it is held at row 0.
    const level = 2 * view.horizon * height;
    const parts: Parts = {
      mesh,
      frame,
      light,
      lit,
      skyLight: turnSky(skyLight, frame),
      skip: materials.map((made) => made.mirror > 0),
      haze: (one, column, row, distance) => haze(one, column, Math.max(0, level - row), distance),
    };
    // One sample an element is enough here, since ripples shift the reflection and its softer
    // share is blurred.
    addReflections(
      { light: picture.light, mirror },
      paintSurfaces(parts, mirrored(standingCamera), 1),
      frame,
    );
  }
  if (shafts) addShafts(picture, frame, lit, shafts);
  return { ...picture, width, height };
}

interface Parts {
  mesh: Triangles;
  frame: Frame;
  light: Lights;
  lit: Lit;
  haze: Haze;
  skyLight: Float32Array;
  /**
   * Indexed by material number. The mirrors themselves are left out of the reflected pass, or they
   * would cover what they should show.
   */
  skip?: boolean[];
}

function paintSurfaces(
  { mesh, frame, light, lit, haze, skyLight, skip }: Parts,
  makeCamera: (frame: Frame) => Camera,
  fine: number,
) {
  const { width, height } = frame;
  const camera = makeCamera({ ...frame, width: width * fine, height: height * fine });
  const { near, seen } = rasterise(mesh, camera, skip);
  const hollows = soften(findHollows(near, camera, { fine, reach: 1.4 }), width, height);
  const shade = makeShader({ mesh, camera, lit, ...light });
  const picture = {
    light: new Float32Array(width * height * 3),
    glow: new Float32Array(width * height * 3),
    far: new Float32Array(width * height),
    mirror: null as Float32Array | null,
  };
  // Light in 0 to 2, glow in 3 to 5. `one` keeps its values from sample to sample, which lets a
  // neighbour on the same surface use them again.
  const one = new Float32Array(6);
  const sum = new Float32Array(6);
  const samples = fine * fine;
  for (let row = 0; row < height; row++) {
    for (let column = 0; column < width; column++) {
      const at = row * width + column;
      sum.fill(0);
      let open = 0;
      let distance = 0;
      // No material has this number, so the first sample that hits something is shaded anew in
      // every element.
      let lastMaterial = -1;
      let lastNear = 0;
      for (let k = 0; k < samples; k++) {
        const x = column * fine + (k % fine);
        const y = row * fine + ((k / fine) | 0);
        const triangle = seen[y * camera.width + x];
        if (triangle < 0) {
          open++;
          continue;
        }
        const nearness = near[y * camera.width + x];
        const material = mesh.materials[triangle];
        // samples on the same surface share their light
        if (material !== lastMaterial || Math.abs(nearness - lastNear) > nearness * 0.01) {
          const away = shade(triangle, x + 0.5, y + 0.5, nearness, hollows[at], one);
          haze(one, column, row, away);
          distance = Math.max(distance, away);
          lastMaterial = material;
          // Set only after shading, so the next sample is compared with the one whose light stands
          // in `one`. At a nearness of 0.1, differences up to 0.001 count as the same surface.
          lastNear = nearness;
        }
        for (let c = 0; c < 6; c++) sum[c] += one[c];
        if (materials[material].mirror) {
          picture.mirror ??= new Float32Array(width * height);
          // Adds up to the element's mean: two of four samples on a material of 0.8 give 0.4.
          picture.mirror[at] += materials[material].mirror / samples;
        }
      }
      for (let c = 0; c < 3; c++) {
        // Samples that hit nothing take the sky: with one open out of four, a quarter of the light
        // is sky.
        picture.light[at * 3 + c] = (sum[c] + skyLight[at * 3 + c] * open) / samples;
        picture.glow[at * 3 + c] = sum[3 + c] / samples;
      }
      // One hit is enough to give the element the distance of a surface; only a wholly open one
      // counts as endlessly far.
      picture.far[at] = open === samples ? 1e6 : distance;
    }
  }
  // Flames come after the averaging because they mix into the finished light. Their columns and
  // rows count samples, hence the division by `fine`, and one fully covered sample of four moves
  // the light a quarter of the way.
  paintFlames(mesh.flames, camera, near, (column, row, flame, cover) => {
    const at = (Math.floor(row / fine) * width + Math.floor(column / fine)) * 3;
    const share = cover / samples;
    for (let c = 0; c < 3; c++) {
      picture.light[at + c] += (flame[c] - picture.light[at + c]) * share;
      picture.glow[at + c] += flame[c] * share * 0.8;
    }
  });
  return picture;
}
