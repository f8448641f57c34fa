// By day: a clearing in an old wood, the tree of the Aeons, and one of the spheres above the valley.

import { chance, mix, smoothstep, type Vector } from "../../sculptor/maths";
import { pointAt } from "../engine/cameras";
import { material } from "../engine/materials";
import { Mesh } from "../engine/mesh";
import { fbm, noise } from "../engine/noise";
import * as patterns from "../engine/patterns";
import type { Scene } from "../engine/scene";
import { grass, land } from "../kit/ground";
import { addLeaves, tree } from "../kit/trees";

const soil = material({
  light: "#4e6340",
  dark: "#2a4030",
  pattern: patterns.soil,
  size: 0.5,
  relief: 0.2,
  shine: 0,
});
const blade = material({ light: "#78924e", dark: "#2a4a34", thin: 0.25, varied: 0.6, noShadow: true });
const bark = material({
  light: "#8d7a64",
  dark: "#382c28",
  pattern: patterns.bark,
  size: 2,
  relief: 0.9,
  top: "#64803a",
  topFrom: 0.5,
});
const leaf = material({
  light: "#7c9a46",
  dark: "#1e4230",
  thin: 0.45,
  varied: 0.6,
  pattern: patterns.foliage,
  relief: 0.3,
});
const paleBark = material({
  light: "#c8bcae",
  dark: "#6a5a54",
  pattern: patterns.bark,
  size: 2,
  relief: 0.6,
});
const blossom = material({ light: "#ffe6de", dark: "#b86a8c", thin: 0.7, varied: 0.9, glow: 0.07 });
const gold = material({ light: "#ffe0a0", dark: "#c89a50", metal: 0.8, shine: 0.5, glow: 0.25 });
const star = material({ light: "#dff4ff", glow: 2.4, noShadow: true });
const petal = material({ light: "#f4ead0", dark: "#e0b050", thin: 0.4, varied: 0.9, noShadow: true });

/**
 * Kept apart from the scene because it is used twice: pointAt needs it to place the sphere, and
 * the scene returns it as its view. The last sky stop, 0.385, repeats this horizon.
 */
const view = { horizon: 0.385, lens: 1.2, eye: 5.4 };

/**
 * One random sequence serves the trees, bushes and petals in the order they are built, so an extra
 * draw anywhere changes the scatter of what follows.
 */
export function meadow(): Scene {
  const mesh = new Mesh();
  const random = chance(5);
  // Height of the land, used for the soil and for everything set upon it. The sides rise by up to
  // 1.6 times the noise, the land sinks by 9 between z 50 and 120, and hills climb from z 130 on.
  // At x 0 it gives 0 for z 40 and -9 for z 120.
  const ground = (x: number, z: number) => {
    const side = smoothstep(6, 22, Math.abs(x) - z * 0.06) * 1.6 * noise(x * 0.1, z * 0.1, 2);
    return (
      side -
      smoothstep(50, 120, z) * 9 +
      smoothstep(130, 460, z) * 96 * fbm(x * 0.0075 + 3, z * 0.006, 3, 5) ** 1.6
    );
  };
  land(mesh, soil, { far: 700, ground });

  // Three trees are grown once and then copied for each planting; size, turn and the second
  // argument of copy hide the repetition.
  const oaks = [1, 2, 3].map((seed) => tree({ bark, leaf, seed, leaves: 900, leafSize: 0.26 }));
  const plant = (kind: number, x: number, z: number, size: number) =>
    mesh.at({ at: [x, ground(x, z), z], size, turn: random() * 6 }, () =>
      mesh.copy(oaks[kind], random() * 0.3 - 0.15),
    );
  plant(0, -9.2, 41, 1.3);
  plant(1, 12.6, 49, 1.2);
  plant(2, -17, 60, 1.2);
  plant(0, 21, 66, 1.2);
  // Sides alternate while the kinds go round in threes, so each kind turns up on both sides. The
  // gap in the middle widens with distance: at z 72 a tree stands 9.6 to 43.6 from the centre, at
  // z 429 about 27 to 61.
  for (let i = 0; i < 120; i++) {
    const z = 72 + i * 3;
    plant(i % 3, (i % 2 ? 1 : -1) * (6 + random() * 34 + z * 0.05), z, 0.9 + random() * 0.5);
  }

  // the tree of the Aeons, in flower when nothing else is; all that stands here may sway
  const crown = { leaves: 1500, leafSize: 0.19, lobes: 11, height: 10, width: 10.5, girth: 0.5, crown: 0.34 };
  const aeonTree = tree({ bark: paleBark, leaf: blossom, seed: 6, ...crown });
  mesh.at({ at: [2.5, ground(2.5, 51) - 0.1, 51], size: 0.92 }, () => mesh.copy(aeonTree));
  for (const [x, z, size] of [
    [-5.6, 50, 1.1],
    [-3.9, 52, 0.7],
    [9.4, 47, 1.0],
    [10.8, 45, 1.3],
    [-7.4, 45, 0.8],
  ]) {
    const shape: Vector = [size * 1.5, size, size];
    addLeaves(mesh, leaf, {
      at: [x, ground(x, z) + size * 0.5, z],
      size: shape,
      count: 420,
      leafSize: 0.2,
      random,
    });
  }

  // the sphere hovers where the game lets a light float
  mesh.at({ at: pointAt(view, 0.5, 0.076, 170), turn: 0.5, tilt: 0.3 }, () => {
    // The sizes scale the radius of 5.2 to about 5.2, 4.5 and 6.0, far enough apart for the tilted
    // hoops to nest without cutting through each other.
    for (const [turn, tilt, size] of [
      [0, 0.2, 1],
      [1.2, 0.9, 0.86],
      [0.4, 1.35, 1.16],
    ]) {
      mesh.paint(gold).at({ turn, tilt, size }, () => mesh.hoop([0, 0, 0], 5.2, 0.26, { upright: true }));
    }
    mesh.paint(star).rock([0, 0, 0], [1.5, 1.5, 1.5], { rough: 0, cuts: 0, detail: 10 });
  });

  // Gives 0 on the path and 1 well off it. The path winds by one unit to each side, and the z term
  // narrows it with distance: at z 30 the grass begins 3 from its middle, at z 90 only 1.2.
  const edgeOfPath = (x: number, z: number) =>
    smoothstep(3, 9, Math.abs(x - Math.sin(z * 0.08)) + (z - 30) * 0.03);
  grass(mesh, blade, {
    near: 9.5,
    far: 90,
    count: 150000,
    seed: 2,
    ground,
    // On the path and nearer than z 38 `tall` is 0, so only the short base is left. Beyond z 46 it
    // is 1 even on the path, which closes the view with grass. With both noises at 0.5 that is
    // 0.19 against 0.44.
    where: (x: number, z: number) => {
      const tall = Math.max(edgeOfPath(x, z) * 0.5, smoothstep(38, 46, z));
      return 0.13 + 0.12 * noise(x * 0.3, z * 0.3, 8) + 0.5 * tall * noise(x * 0.2, z * 0.2, 3);
    },
  });
  for (let i = 0; i < 2600; i++) {
    // Drawn evenly in 1/z, so that petals crowd near the viewer as perspective asks: a draw of 0
    // gives z 11, 0.5 gives 18.6 and 1 gives 60.
    const z = 1 / mix(1 / 11, 1 / 60, random());
    const x = (random() - 0.5) * z * 0.56;
    // On the path the product is 0, so the petals there are dropped; 2600 is the number of tries,
    // not of tufts.
    if (edgeOfPath(x, z) * noise(x * 0.5, z * 0.5, 4) < 0.2) continue;
    // Far tufts are made larger so that they don't vanish: about 0.068 at z 11 and 0.146 at z 60.
    const size = 0.05 + z * 0.0016;
    addLeaves(mesh, petal, {
      at: [x, ground(x, z) + 0.35, z],
      size: [size, size * 0.6, size],
      count: 6,
      leafSize: size,
      random,
    });
  }
  return {
    mesh,
    view,
    sky: {
      stops: [
        [0, "#0c3468"],
        [0.2, "#3a80b4"],
        [0.385, "#dcd4b0"],
      ],
      orbs: [{ x: 0.8, y: 0.2, colour: "#ffe2a8", halo: 4, haloPower: 0.35 }],
      clouds: { light: "#ffdcae", dark: "#3a5274", cover: 0.42, seed: 4, depth: 1.1 },
    },
    light: {
      key: {
        towards: [0.66, 0.56, -0.06],
        colour: "#ffdfae",
        power: 2.3,
        pool: { at: [0.3, 25], reach: [6.5, 10], dark: 0.25 },
      },
      sky: { colour: "#86a8d4", power: 0.45 },
      ground: { colour: "#5a7a4a", power: 0.15 },
      area: { centre: [0, 0, 45], span: 110 },
    },
    air: {
      thickness: 0.0019,
      tint: "#7fa8c8",
      tintShare: 0.6,
      start: 40,
      low: 0.003,
      lowHeight: 4,
      lowFrom: -8,
    },
    shafts: { power: 0.1, colour: "#ffdca0", reach: 70 },
    grade: { exposure: 0.74, contrast: 1.08, rim: 0.55, saturation: 1.15 },
  };
}
