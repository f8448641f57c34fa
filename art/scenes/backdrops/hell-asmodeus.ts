// Lust: thorns around a fissure that burns like a white sun.

import { each, mix, smoothstep, type Vector } from "../../sculptor/maths";
import { material } from "../engine/materials";
import * as patterns from "../engine/patterns";
import type { Scene } from "../engine/scene";
import { brazier } from "../kit/fire";
import { bramble } from "../kit/remains";
import { pointedArch } from "../kit/stonework";
import { addLeaves } from "../kit/trees";
import { farPeaks, framingCrags, hellStage, hellView } from "./hell";

const floor = material({
  light: "#806a70",
  dark: "#33262e",
  pattern: patterns.lozenges,
  size: 0.55,
  shift: 27,
  relief: 0.3,
  shine: 0.03,
  gloss: 30,
  mirror: 0.08,
});
const rock = material({
  light: "#5e4a58",
  dark: "#1e141c",
  pattern: patterns.rock,
  size: 0.5,
  relief: 0.9,
  shine: 0.25,
  gloss: 20,
});
const glass = material({
  light: "#4a3a48",
  dark: "#140c14",
  pattern: patterns.marble,
  size: 0.6,
  relief: 0.1,
  shine: 0.9,
  gloss: 36,
  metal: 0.25,
});
const thorn = material({
  light: "#6a3c3c",
  dark: "#221014",
  pattern: patterns.bark,
  size: 1.6,
  relief: 0.6,
  shine: 0.15,
});
const rose = material({ light: "#d83a4a", dark: "#6a0c20", thin: 0.5, varied: 0.7 });
const silk = material({
  light: "#b02038",
  dark: "#4c0818",
  thin: 0.45,
  pattern: patterns.weave,
  size: 1,
  relief: 0.2,
  shine: 0.2,
});
const iron = material({ light: "#6a5a50", dark: "#2a201c", shine: 0.5, metal: 0.6 });

/**
 * Starts from the mesh that hellStage returns and adds the arch, brambles, silk and braziers to
 * it, then hands that same mesh back inside the scene. The rose clusters draw from the stage's
 * random stream, so an extra draw or a reordered stem changes the clusters that come after it.
 */
export function asmodeus(): Scene {
  const { mesh, random } = hellStage({ floor, rock, edge: 52, drop: 5, seed: 15 });
  framingCrags(mesh, rock, { seed: 15, near: 48, height: 17, sharp: 1.2, gap: 11 });
  farPeaks(mesh, rock, { seed: 8, z: 170, height: 40, width: 26, sharp: 1.6, low: 0.16 });
  mesh.at({ at: [0, -0.1, 45.5] }, () =>
    pointedArch(mesh, glass, {
      width: 10.4,
      pier: 2.8,
      thick: 1.5,
      depth: 1.8,
      seed: 2,
      stones: 13,
      point: 0.1,
    }),
  );
  // brambles climb the arch and close the sides
  const stems: Vector[][] = [
    [
      [-11, -0.5, 43],
      [-8.6, 3, 43],
      [-7.2, 6.2, 43.6],
      [-4.2, 9.2, 44],
      [0.5, 9.9, 44],
    ],
    [
      [11, -0.5, 43],
      [8.8, 2.6, 43],
      [7.0, 5.8, 43.6],
      [5.2, 8.6, 44],
      [1.6, 10.4, 44],
    ],
    [
      [-13, -0.5, 40],
      [-10.4, 2.2, 39],
      [-9.4, 5.5, 41],
      [-11.6, 9, 42],
      [-10, 13, 44],
    ],
    [
      [13.4, -0.5, 41],
      [10.4, 3, 40],
      [11.4, 7, 42],
      [9.6, 10.5, 43],
      [11.6, 14, 45],
    ],
    [
      [-9.4, -0.5, 34],
      [-7.6, 0.9, 35],
      [-8.6, 2.0, 37.5],
      [-6.8, 1.2, 40],
    ],
    [
      [9.8, -0.5, 33],
      [7.9, 1.1, 35],
      [8.9, 2.2, 38],
      [7.2, 1.0, 41],
    ],
  ];
  // The index does two jobs here. It gives each bramble its seed, and the test i < 4 makes the
  // first four stems thick and the last two thin, because those two stay below a height of 2.5. A
  // new tall stem has to go before the fifth entry, and the test must then move with it.
  stems.forEach((path, i) => {
    bramble(mesh, thorn, {
      path,
      thick: i < 4 ? 0.42 : 0.24,
      thorns: 30,
      seed: i + 1,
      size: i < 4 ? 1.0 : 0.55,
    });
    // k starts at 1 because the first point of each path lies at y -0.5, at the root. Five-point
    // stems get four clusters and four-point stems get three, 22 clusters in all.
    for (let k = 1; k < path.length; k++) {
      // x and y wander by up to 0.6 either way, but z is always 0.7 nearer the front, so the roses
      // sit before the stem and not inside it.
      const at = each((axis) => path[k][axis] + (axis === 2 ? -0.7 : (random() - 0.5) * 1.2));
      const size = i < 4 ? 0.62 : 0.36;
      addLeaves(mesh, rose, { at, size: [size, size * 0.9, size], count: 70, leafSize: size * 0.5, random });
    }
  });
  for (const side of [-1, 1]) {
    // silk, gathered by a cord at two thirds of its length
    mesh.paint(silk).sheet(64, 44, (u, v) => {
      // A bell curve with its peak of 1 at v 0.66, close to 0 at the top of the cloth and about
      // 0.06 at the hem. It drives both the width and the sideways pull, so the silk narrows and
      // swings outward at the same height.
      const gathered = Math.exp(-(((v - 0.66) / 0.2) ** 2));
      const wide = mix(2.9, 0.55, gathered) * (v > 0.66 ? 0.8 : 1);
      const x = 6.3 + gathered * 1.7 + smoothstep(0.66, 1, v) * 0.9 + u * wide;
      const fold = Math.sin(u * 26 + Math.sin(v * 3) * 2) * 0.24 + Math.sin(u * 9 + v * 4) * 0.16;
      // The first term lifts the side edges at the top by about 0.28 and fades out towards the
      // hem. The second starts at v 0.8 and ripples the hem with the same u * 26 as the folds.
      const sag = (u - 0.5) ** 2 * 1.1 * (1 - v) - Math.sin(u * 26) * 0.2 * smoothstep(0.8, 1, v);
      return [side * x, 10.4 - v * 9.4 + sag, 44.9 + fold];
    });
    // The knot has to stay where the silk is narrowest: v 0.66 gives a height of 10.4 - 0.66 *
    // 9.4, about 4.2, and the middle of the gathered cloth lies near x 8.25.
    mesh.paint(iron).rock([side * 8.25, 4.2, 44.7], [0.5, 0.16, 0.5], { detail: 8, cuts: 0, rough: 0.1 });
    // The lamps in the returned light hang just in front of these braziers, at x 6.8 and z 39.6,
    // so the two must be moved together.
    brazier(mesh, iron, { at: [side * 6.9, 0, 41], size: 1.25, seed: side + 3 });
  }
  return {
    mesh,
    view: hellView,
    sky: {
      stops: [
        [0, "#1c0a14"],
        [0.25, "#5a2030"],
        [0.4, "#c87858"],
        [0.44, "#e8b080"],
      ],
      vortex: {
        x: 0.5,
        y: 0.16,
        radius: 0.123,
        core: "#fff0d8",
        body: "#e07a48",
        edge: "#5a1c30",
        power: 0.95,
        twist: 1.7,
        arms: 5,
        seed: 4,
      },
    },
    light: {
      key: {
        towards: [0.0, 0.62, 0.78],
        colour: "#ffd0a8",
        power: 2.0,
        pool: { at: [0, 26], reach: [8, 16], dark: 0.32 },
      },
      sky: { colour: "#8a6a88", power: 0.42 },
      ground: { colour: "#a85a50", power: 0.25 },
      lamps: [-1, 1].map((side) => ({
        at: [side * 6.8, 3, 39.6],
        colour: "#ffa060",
        power: 1.8,
        reach: 3.5,
      })),
      area: { centre: [0, 0, 45], span: 110 },
    },
    air: { thickness: 0.005, tint: "#b06850", start: 40, low: 0.003, lowHeight: 4 },
    grade: { exposure: 0.85, contrast: 1.1, rim: 0.55 },
  };
}
