// Sloth: a sinkhole that rots in its sleep. Acid pools, a giant's bones, moss on everything.

import { chance, each, type Vector } from "../../sculptor/maths";
import { material } from "../engine/materials";
import { noise } from "../engine/noise";
import * as patterns from "../engine/patterns";
import type { Scene } from "../engine/scene";
import { grass } from "../kit/ground";
import { ribs, skull } from "../kit/remains";
import { tree } from "../kit/trees";
import { framingCrags, hellStage, hellView } from "./hell";

const floor = material({
  light: "#6f6c52",
  dark: "#2e3024",
  pattern: patterns.mud,
  size: 0.5,
  shift: 19,
  relief: 0.3,
  shine: 0.03,
  gloss: 30,
  top: "#4c5630",
  topFrom: 1.0,
});
const rock = material({
  light: "#6a6a54",
  dark: "#24261c",
  pattern: patterns.rock,
  size: 0.5,
  relief: 0.9,
  top: "#5a6a2a",
  topFrom: 0.3,
});
const bone = material({
  light: "#dcd0b0",
  dark: "#857a5c",
  pattern: patterns.rock,
  size: 0.5,
  relief: 0.4,
  top: "#5e6a34",
  topFrom: 0.72,
  shine: 0.08,
});
const bark = material({
  light: "#6a5e48",
  dark: "#231e16",
  pattern: patterns.bark,
  size: 1.6,
  relief: 0.9,
  top: "#5a6a2a",
  topFrom: 0.5,
});
const moss = material({ light: "#7c8a4c", dark: "#2c3620", thin: 0.4, varied: 0.7, noShadow: true });
const acid = material({
  light: "#7acc48",
  dark: "#2c5a20",
  pattern: patterns.soil,
  size: 0.5,
  glow: 0.28,
  mirror: 0.4,
  noShadow: true,
});

/**
 * Two random streams are in use: the stage's own frays the edge of the grass, and hang shapes the
 * moss on the trees. Keeping them apart means that a change to the beards leaves the grass as it
 * is.
 */
export function belphegor(): Scene {
  const { mesh, ground, random } = hellStage({ floor, rock, edge: 52, drop: 3, seed: 11 });
  mesh.paint(acid).quad([-120, -0.7, 50], [120, -0.7, 50], [120, -0.7, 190], [-120, -0.7, 190]);
  framingCrags(mesh, rock, { seed: 12, near: 56, height: 22, sharp: 0.6, width: 9, gap: 15, lean: 0.08 });
  mesh.at({ at: [3.9, 2.7, 57], turn: 0.32, tilt: 0.06, lean: 0.16, size: 4.3 }, () =>
    skull(mesh, bone, { jaw: false }),
  );
  // The ribs start at y -0.8, just under the acid surface at -0.7, so they seem to rise out of the
  // pool.
  mesh.at({ at: [-7.0, -0.8, 56], turn: 0.5 }, () =>
    ribs(mesh, bone, { count: 7, width: 8, height: 8.5, gap: 3, thick: 0.42, seed: 3 }),
  );
  // two drowned trees; moss hangs from their boughs in long beards
  const hang = chance(5);
  for (const [x, z, size, seed] of [
    [-9.4, 42, 1.25, 21],
    [10.8, 45, 1.4, 24],
  ]) {
    // The tree is built on its own with leaves set to 0, not straight into the scene, because the
    // loop below needs its points to find the boughs.
    const dead = tree({
      bark,
      leaf: moss,
      seed,
      leaves: 0,
      lobes: 11,
      height: 13,
      width: 13,
      girth: 0.6,
      crown: 0.36,
    });
    mesh.at({ at: [x, -0.2, z], size }, () => mesh.copy(dead));
    // 900 is the number of tries, not of beards, as picks that lie too low are dropped.
    for (let i = 0; i < 900; i++) {
      // a beard begins at some point of a bough
      const from = Math.floor(hang() * dead.count) * 9;
      // A triangle takes nine numbers in points, three corners of x, y and z, so the pick above
      // lands on the first corner of a random one. The points are in the tree's own space, so size
      // has to be applied here by hand, and x and z are added when the strand is drawn.
      const [px, py, pz] = each((axis) => dead.points[from + axis] * size);
      // Keeps moss off the trunk and the low wood. With size 1.25 this drops points below 4.4 in
      // the tree's own space.
      if (py < 5.5) continue;
      // Squaring the draw favours short strands: a draw of 0.5 gives 1.15 before the noise factor,
      // a draw near 1 gives 3.1. The noise depends on the place, so neighbours hang to related
      // lengths.
      const long = (0.5 + hang() ** 2 * 2.6) * (0.6 + noise(px * 0.8, pz * 0.8, seed));
      const wide = 0.05 + hang() * 0.06;
      // The strand is a flat sliver facing the front. Its normal is tilted at random sideways and
      // a little up, and shared by the three corners, so strands catch the light differently.
      const normal: Vector = [hang() - 0.5, 0.3, -1];
      mesh.paint(moss, hang());
      mesh.triangle(
        [x + px - wide, py, z + pz],
        [x + px + wide, py, z + pz],
        [x + px + (hang() - 0.5) * 0.2, py - long, z + pz],
        normal,
        normal,
        normal,
      );
    }
  }
  grass(mesh, moss, {
    near: 12,
    far: 60,
    count: 26000,
    seed: 3,
    ground,
    // Grass grows only outside a bare strip along the middle. At z 20 the strip ends somewhere
    // between 6.2 and 8.2 from the centre, and it widens with depth. The fresh draw at each call
    // breaks up what would be a straight border.
    where: (x: number, z: number) => (Math.abs(x) - z * 0.05 > 5.2 + random() * 2 ? 0.45 : 0),
  });
  return {
    mesh,
    view: hellView,
    sky: {
      stops: [
        [0, "#0e1212"],
        [0.2, "#2c3430"],
        [0.38, "#7c7c64"],
        [0.44, "#b4a888"],
      ],
      orbs: [{ x: 0.5, y: 0.2, colour: "#b0d860", halo: 6, haloPower: 0.35 }],
      clouds: { light: "#a8a48c", dark: "#1e2626", cover: 0.5, seed: 31, depth: 1.1, from: [0, 0.2, 0.9] },
    },
    light: {
      key: {
        towards: [-0.5, 0.62, -0.1],
        colour: "#f0e8cc",
        power: 1.6,
        pool: { at: [0, 26], reach: [8, 16], dark: 0.3 },
      },
      sky: { colour: "#7a8a90", power: 0.42 },
      ground: { colour: "#6a8a4a", power: 0.25 },
      lamps: [{ at: [2, 1, 54], colour: "#90e050", power: 1.4, reach: 6 }],
      area: { centre: [0, 0, 45], span: 110 },
    },
    air: { thickness: 0.004, tint: "#84886c", start: 40, low: 0.009, lowHeight: 2.6 },
    shafts: { power: 0.1, colour: "#d0d890", reach: 70 },
    grade: { exposure: 0.92, contrast: 1.1, rim: 0.55 },
  };
}
