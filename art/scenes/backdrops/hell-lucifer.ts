/*
 * Builds a marble hall around an empty throne and returns it with its view, sky, light, air and
 * grading. The materials are made once when the module loads and shared by every call. The stage
 * supplies one mesh, and the kit helpers and the direct shapes alike add to it, many of them
 * inside mesh.at, where coordinates count from the given place. A painted material stays in force
 * for the shapes that follow, so the order of statements in the throne decides what each part is
 * made of.
 */
import { type Material, material } from "../engine/materials";
import * as patterns from "../engine/patterns";
import type { Scene } from "../engine/scene";
import { guardian, wing } from "../kit/statues";
import { column, rubble, stairs } from "../kit/stonework";

import { farPeaks, hellStage, hellView } from "./hell";

const floor = material({
  light: "#565260",
  dark: "#1a181e",
  pattern: patterns.marble,
  size: 0.35,
  shine: 0.03,
  gloss: 30,
  mirror: 0.22,
});
const marble = material({
  light: "#b8aca4",
  dark: "#4c4248",
  pattern: patterns.marble,
  size: 0.7,
  relief: 0.15,
  shine: 0.15,
  gloss: 18,
});
const rock = material({ light: "#6a5c60", dark: "#241c22", pattern: patterns.rock, size: 0.5, relief: 0.9 });
const gold = material({ light: "#ffcf6a", dark: "#8a5a20", shine: 0.6, metal: 1 });
const rune = material({ light: "#ffc24a", glow: 0.9, noShadow: true });

export function lucifer(): Scene {
  // rough is 0 because the inlaid rings lie at y 0 with a thickness of a few hundredths; on an
  // uneven floor they would sink in some places and float in others.
  const { mesh } = hellStage({ floor, rock, edge: 58, drop: 6, rough: 0, seed: 23 });
  // golden rings of the spheres, set into the marble
  const inlay = (stuff: Material, radius: number, thick: number) =>
    mesh.paint(stuff).hoop([0, 0, 27], radius, thick, { stretch: 1.3, steps: 160 });
  // The rings are centred on z 27, the same spot as the pool of the key light, so both have to
  // move together.
  inlay(gold, 5.6, 0.06);
  inlay(rune, 6.2, 0.035);
  inlay(gold, 2.6, 0.045);
  // stairs to an empty throne
  mesh.at({ at: [0, 0, 52], size: 1 }, () =>
    stairs(mesh, marble, { width: 9, steps: 9, rise: 0.34, run: 0.75 }),
  );
  // Nine steps of 0.34 climb 3.06, so a base at y 3 sits slightly sunk into the top step.
  mesh.at({ at: [0, 3, 55.2] }, () => {
    mesh.paint(marble, 0.6).box([0, 0.2, 0], [3.2, 0.3, 2.2], 0.08);
    mesh.box([0, 1.1, 0.2], [1.2, 0.7, 0.9], 0.1);
    mesh.paint(marble, 0.45).plate(
      [
        [-1.25, 0.4],
        [1.25, 0.4],
        [1.35, 5.1],
        [0.7, 5.8],
        [0, 6.7],
        [-0.7, 5.8],
        [-1.35, 5.1],
      ],
      0.6,
      [0, 3.4],
    );
    mesh.paint(gold).hoop([0, 4.2, -0.4], 0.78, 0.13, { upright: true });
    // Still gold from the line above. The shaft ends at 3.4, where the hoop of radius 0.78 around
    // y 4.2 has its lowest point, so the two join.
    mesh.rod([0.05, 0.14], [0, 1.9, -0.4], [0, 3.4, -0.4]).rod(0.08, [-0.5, 3.0, -0.4], [0.5, 3.0, -0.4]);
    mesh.paint(rune).rock([0, 4.2, -0.4], [0.3, 0.3, 0.12], { rough: 0, cuts: 0, detail: 8 });
    // side mirrors the arm, horn and wing by flipping x. The horn takes its gold from the arm
    // before it, while the wing is handed its marble.
    for (const side of [-1, 1]) {
      mesh.paint(gold).box([side * 1.3, 1.9, -0.6], [0.2, 0.2, 0.9], 0.08);
      mesh.rod([0.2, 0.14, 0.02], [side * 1.25, 5.0, 0], [side * 1.7, 5.9, 0], [side * 1.35, 6.9, 0]);
      wing(mesh, marble, { side, span: 4.4, root: [side * 0.9, 3.0, 1.3], feathers: 12 });
    }
  });
  // The left and right columns differ slightly in x, and the rows move outward with depth, from
  // about 8 to 11, so the hall does not look stamped or close in on the throne.
  for (const [x, z, broken] of [
    [-8.2, 41, 1],
    [8.4, 41, 0.55],
    [-9.4, 51, 0.8],
    [9.6, 51, 1],
    [-10.8, 62, 1],
    [11, 62, 0.9],
  ]) {
    mesh.at({ at: [x, 0, z] }, () => column(mesh, marble, { height: 14, radius: 0.95, flutes: 14, broken }));
  }
  for (const side of [-1, 1]) {
    mesh.at({ at: [side * 6.4, 0, 47.5], turn: side * -0.35 }, () => guardian(mesh, marble, { height: 6.4 }));
  }
  // This heap lies by the right front column, the one with the lowest broken value.
  rubble(mesh, marble, { at: [8.6, 38], spread: [2.2, 4], count: 24, size: 0.55, seed: 4 });
  rubble(mesh, marble, { at: [-8.8, 36], spread: [2.2, 4], count: 18, size: 0.5, seed: 7 });
  farPeaks(mesh, rock, { seed: 12, z: 180, height: 52, width: 22, sharp: 1.4, low: 0.18 });
  return {
    mesh,
    view: hellView,
    sky: {
      stops: [
        [0, "#0e0a14"],
        [0.25, "#3a2430"],
        [0.4, "#a8704a"],
        [0.44, "#e0b070"],
      ],
      vortex: {
        x: 0.5,
        y: 0.15,
        radius: 0.156,
        core: "#ffe8b0",
        body: "#d08a3c",
        edge: "#3a2038",
        power: 0.9,
        twist: 1.2,
        arms: 7,
        seed: 7,
      },
    },
    light: {
      key: {
        towards: [0.0, 0.7, 0.7],
        colour: "#ffdca0",
        power: 2.0,
        pool: { at: [0, 27], reach: [8, 16], dark: 0.3 },
      },
      sky: { colour: "#7a6a90", power: 0.42 },
      ground: { colour: "#a86a48", power: 0.22 },
      lamps: [{ at: [0, 6, 48], colour: "#ffd080", power: 1.4, reach: 6 }],
      area: { centre: [0, 0, 45], span: 110 },
    },
    air: { thickness: 0.005, tint: "#9a6848", start: 42, low: 0.003, lowHeight: 4 },
    grade: { exposure: 0.9, contrast: 1.12, rim: 0.55 },
  };
}
