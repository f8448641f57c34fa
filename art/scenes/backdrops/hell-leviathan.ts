// Envy: the shore of a trench where the deep sea boils with blood; something endless winds through it.

import type { Vector } from "../../sculptor/maths";
import { material } from "../engine/materials";
import { curve } from "../engine/mesh";
import * as patterns from "../engine/patterns";
import type { Scene } from "../engine/scene";
import { spike } from "../kit/remains";
import { farPeaks, framingCrags, hellStage, hellView } from "./hell";

const floor = material({
  light: "#6c7a80",
  dark: "#2a343a",
  pattern: patterns.basalt,
  size: 0.85,
  shift: 11,
  relief: 0.25,
  shine: 0.03,
  gloss: 30,
  mirror: 0.35,
});
const rock = material({
  light: "#4f6068",
  dark: "#182026",
  pattern: patterns.rock,
  size: 0.5,
  relief: 0.9,
  shine: 0.2,
  gloss: 16,
});
const sea = material({
  light: "#3a0a10",
  dark: "#1a060c",
  pattern: patterns.soil,
  size: 0.2,
  relief: 0.5,
  mirror: 0.7,
  shine: 0.3,
  gloss: 30,
});
const scales = material({
  light: "#62b4a8",
  dark: "#12343c",
  pattern: patterns.coins,
  size: 1.3,
  relief: 0.6,
  shine: 1.1,
  gloss: 14,
});
const fin = material({
  light: "#8a3440",
  dark: "#3a1018",
  thin: 0.5,
  pattern: patterns.weave,
  size: 1.2,
  relief: 0.3,
});

/**
 * Lays the sea over everything beyond z 48, sets crags and peaks, then threads three separate
 * coils through the surface so that they read as one long body.
 */
export function leviathan(): Scene {
  const { mesh } = hellStage({ floor, rock, edge: 50, drop: 4, seed: 7 });
  // The water runs on to z 700, well past the peaks at 230, so they stand in the sea and no far
  // shore shows behind them.
  mesh.paint(sea).quad([-260, -0.5, 48], [260, -0.5, 48], [260, -0.5, 700], [-260, -0.5, 700]);
  framingCrags(mesh, rock, { seed: 9, near: 44, height: 17, sharp: 1.25, gap: 9.5 });
  farPeaks(mesh, rock, { seed: 5, z: 230, height: 54, width: 26, sharp: 1.5, low: 0.2 });
  // Draws one loop of the body as a tube and sets a row of fins along its back. thick holds the
  // radii along the path, and the calls below give as many radii as points.
  const coil = (path: Vector[], thick: number[]) => {
    mesh.paint(scales, 0.5).tube(path, thick, 20, 60);
    // Nineteen fins, from about 0.09 to 0.87 of the way along. The ends stay bare, as they are
    // under water.
    for (let i = 2; i < 21; i++) {
      const from = curve(path, i / 23);
      const along = i / 23;
      // Takes the nearest radius without blending. With five radii, i 7 gives 0.304 * 4, about
      // 1.2, and so the second one. The Math.min keeps the index inside the list.
      const r = thick[Math.min(thick.length - 1, Math.round(along * (thick.length - 1)))];
      // The fin starts at 0.7 of the radius above the centre line, inside the body, so no gap
      // shows at its root, and ends at 1.9. Up means straight up in y, not square to the curve.
      spike(mesh, fin, {
        from: [from[0], from[1] + r * 0.7, from[2]],
        to: [from[0] + 0.5, from[1] + r * 1.9, from[2] + 0.3],
        thick: r * 0.3,
        sides: 5,
      });
    }
  };
  // Both ends of a coil must lie deep enough to hide the cut tube. Here they are at y -5 with a
  // radius of at most 1.8, well under the water at -0.5.
  coil(
    [
      [-22, -5, 88],
      [-17, 8, 90],
      [-8, 15, 92],
      [1, 9, 92],
      [5, -5, 90],
    ],
    [1.6, 2.6, 2.8, 2.6, 1.8],
  );
  coil(
    [
      [6, -4, 104],
      [10, 8, 106],
      [17, 12, 108],
      [23, 6, 110],
      [26, -5, 110],
    ],
    [1.6, 2.4, 2.5, 2.3, 1.6],
  );
  // The nearest coil is also the thinnest and lowest, so it does not hide the two larger ones
  // behind it.
  coil(
    [
      [-9, -3, 66],
      [-7.5, 2.6, 67],
      [-3.6, 4.4, 68],
      [-0.4, 2, 68],
      [0.6, -3, 68],
    ],
    [0.7, 1.05, 1.1, 1, 0.6],
  );
  return {
    mesh,
    view: hellView,
    sky: {
      stops: [
        [0, "#04080e"],
        [0.2, "#14222c"],
        [0.34, "#4a2a30"],
        [0.44, "#b8685a"],
      ],
      orbs: [{ x: 0.5, y: 0.15, colour: "#d02a2a", halo: 7, haloPower: 0.4 }],
      clouds: { light: "#7aa0a8", dark: "#0a1218", cover: 0.52, seed: 21, depth: 1.2, from: [0.2, 0.3, 0.9] },
    },
    light: {
      key: {
        towards: [-0.45, 0.7, 0.2],
        colour: "#b8d8dc",
        power: 1.4,
        pool: { at: [0, 26], reach: [8, 16], dark: 0.3 },
      },
      sky: { colour: "#6a8a98", power: 0.45 },
      ground: { colour: "#a03038", power: 0.35 },
      area: { centre: [0, 0, 50], span: 120 },
    },
    air: { thickness: 0.0036, tint: "#5a4650", start: 50, low: 0.004, lowHeight: 5 },
    grade: { exposure: 1.0, contrast: 1.12, rim: 0.5 },
  };
}
