// Wrath: shattered volcanic earth, red hellfire, the blades of a war that never ended.

import { material } from "../engine/materials";
import * as patterns from "../engine/patterns";
import type { Scene } from "../engine/scene";
import { chain, sword } from "../kit/remains";
import { farPeaks, framingCrags, hellStage, hellView } from "./hell";

const floor = material({
  light: "#86706a",
  dark: "#3a2c2c",
  pattern: patterns.ropes,
  size: 0.8,
  shift: 3,
  relief: 0.3,
  shine: 0.03,
  gloss: 30,
});
const rock = material({ light: "#6a4a44", dark: "#241414", pattern: patterns.rock, size: 0.5, relief: 0.9 });
/**
 * With glowInGaps the glow belongs to the gaps of the crust pattern, so the plates between them
 * can stay dark.
 */
const lava = material({
  light: "#ff4a12",
  dark: "#3a100a",
  pattern: patterns.crust,
  size: 0.22,
  glow: 3.2,
  glowInGaps: true,
  noShadow: true,
});
const steel = material({
  light: "#9a8a8c",
  dark: "#3a2c30",
  pattern: patterns.rock,
  size: 0.8,
  relief: 0.2,
  shine: 0.7,
  gloss: 20,
});
const iron = material({ light: "#4a3c40", dark: "#1c1416", shine: 0.5, gloss: 24 });

/**
 * Adds the lava, crags, blades, chains and fires to the stage's mesh and returns it with the
 * light. The stage's random stream is used here for the turn of the blades alone, one draw a
 * blade, so a blade inserted early in the list turns the later ones differently.
 */
export function azazel(): Scene {
  const { mesh, random } = hellStage({ floor, rock, edge: 56, drop: 2, seed: 4 });
  // a river of fire behind the stage
  mesh.paint(lava).quad([-90, -0.9, 62], [90, -0.9, 62], [90, -0.9, 150], [-90, -0.9, 150]);
  framingCrags(mesh, rock, { seed: 4, near: 48, height: 21, sharp: 0.95, gap: 10.5 });
  farPeaks(mesh, rock, { seed: 2, z: 160, height: 44, width: 40, sharp: 1.15 });
  // Each row holds x, z, height and lean. The leans differ in sign and size so that the swords do
  // not stand like a fence.
  const blades = [
    [-5.0, 53, 8, -0.26],
    [-1.9, 58, 5.5, 0.18],
    [4.6, 53, 10, 0.2],
    [7.2, 47, 6, -0.22],
    [-7.4, 45, 5.4, 0.3],
    [1.6, 60, 4.6, -0.3],
  ];
  for (const [x, z, height, lean] of blades) {
    // The foot is sunk 0.3 so that a leaning sword shows no gap at the ground. The turn falls
    // within half a radian either way, and the width follows the height: a blade 10 tall is 0.55
    // wide.
    mesh.at({ at: [x, -0.3, z], lean, turn: 0.5 - random(), tilt: 0.08 }, () =>
      sword(mesh, { blade: steel, grip: iron }, { height, wide: height * 0.055 }),
    );
  }
  // Both chains end close to the two tallest blades, the ones at x -5.0 and 4.6, so the end points
  // have to follow if those blades move.
  chain(mesh, iron, { from: [-10.5, 13, 46], to: [-4.6, 6.2, 54], sag: 1.6, link: 0.36 });
  chain(mesh, iron, { from: [12, 15, 50], to: [5.6, 8.4, 53], sag: 1.4, link: 0.36 });
  for (const [x, z, size] of [
    [-8.6, 50, 2.6],
    [8.9, 49, 2.4],
    [-6.4, 56, 1.5],
    [3.0, 62, 1.7],
    [-3.6, 63, 2.0],
  ]) {
    // The seed comes from x, which differs in every row, so no two fires share one. The last two
    // burn at the near edge of the lava, 0.5 above its surface.
    mesh.burn({ at: [x, -0.4, z], size, seed: x + 20 });
  }
  return {
    mesh,
    view: hellView,
    sky: {
      stops: [
        [0, "#140a12"],
        [0.2, "#42181c"],
        [0.36, "#98402c"],
        [0.44, "#f0a060"],
      ],
      orbs: [{ x: 0.5, y: 0.18, colour: "#ff3a1a", halo: 7, haloPower: 0.6 }],
      clouds: { light: "#f08a60", dark: "#241218", cover: 0.5, seed: 23, depth: 0.9, far: 34 },
    },
    light: {
      key: {
        towards: [-0.12, 0.5, 0.8],
        colour: "#ffb58a",
        power: 1.7,
        pool: { at: [0, 26], reach: [8, 16], dark: 0.3 },
      },
      sky: { colour: "#7a6a88", power: 0.42 },
      ground: { colour: "#b86048", power: 0.22 },
      lamps: [
        { at: [-6, 2, 45], colour: "#ff6a1a", power: 1.6, reach: 4 },
        { at: [6.5, 2, 46], colour: "#ff6a1a", power: 1.6, reach: 4 },
      ],
      area: { centre: [0, 0, 45], span: 110 },
    },
    air: { thickness: 0.0042, tint: "#a05038", start: 40, low: 0.004, lowHeight: 4 },
    grade: { exposure: 0.85, contrast: 1.12, rim: 0.55 },
  };
}
