// The first picture of the game: a wanderer before the valley of the five spires, and the spheres above them.

import { mix, smoothstep } from "../../sculptor/maths";
import { material } from "../engine/materials";
import { noise } from "../engine/noise";
import * as patterns from "../engine/patterns";
import type { Scene } from "../engine/scene";
import { crag, grass } from "../kit/ground";
import { wanderer } from "../kit/statues";
import { firs, valley } from "./valley";

const rock = material({
  light: "#7a7484",
  dark: "#2a2636",
  pattern: patterns.rock,
  size: 0.9,
  relief: 0.9,
  top: "#34443c",
  topFrom: 0.55,
});
const blade = material({ light: "#2e4040", dark: "#0e1820", thin: 0.08, varied: 0.6, noShadow: true });
const cloak = material({
  light: "#7c3c40",
  dark: "#34161e",
  pattern: patterns.weave,
  size: 3,
  relief: 0.2,
  thin: 0.1,
});
const wood = material({ light: "#8a6a4a", dark: "#3a2a1c" });
const star = material({ light: "#ffe9b0", glow: 3, noShadow: true });

/**
 * Adds the foreground to the mesh that valley() returns. The valley's land starts at z 60 and the
 * ledge ends at z 21, so the two never overlap.
 */
export function title(): Scene {
  const mesh = valley({
    stands: [
      ["spire_dawn", 0, 560, 11],
      ["spire_tides", -58, 470, 5.6],
      ["spire_embers", 62, 490, 5.8],
      ["spire_order", -112, 620, 7.6],
      ["spire_twilight", 114, 620, 7.8],
    ],
  });
  // the ledge on which the wanderer stands
  const ledge = (x: number, z: number) => {
    // The noise moves the rock by about a quarter up or down, and beyond 2.6 from the middle the
    // sides slope away by up to 1.1.
    const bumps = 0.5 * (noise(x * 0.5, z * 0.5, 3) - 0.5) - smoothstep(2.6, 6, Math.abs(x)) * 1.1;
    // From z 14.5 the rock plunges by 40, and the noise in the second bound makes the rim ragged.
    // The wanderer at z 13.4 stands just before the fall.
    return 0.75 + bumps - smoothstep(14.5, 17 + noise(x * 0.4, 2, 2) * 3, z) * 40;
  };
  // The sheet runs on to z 21 because the fall is complete by about z 20; a shorter one would stop
  // in the middle of the slope.
  mesh.paint(rock).sheet(80, 70, (u, v) => {
    const [x, z] = [(u - 0.5) * 30, mix(4, 21, v)];
    return [x, ledge(x, z), z];
  });
  // `side` also makes the pair unequal: the left crag is 10.4 high with a fir of size 0.26, the
  // right one 7.6 with a fir of 0.34. The fir is a copy of a model that the valley's own wood uses
  // too.
  for (const side of [-1, 1]) {
    crag(mesh, rock, {
      at: [side * 5.6, -5, 18],
      height: 9 - side * 1.4,
      width: 5,
      seed: side + 4,
      sharp: 0.6,
      lean: -side * 0.04,
      detail: 34,
    });
    mesh.at({ at: [side * 4.3, -0.4, 15], size: 0.3 + side * 0.04 }, () => mesh.copy(firs[1]));
  }
  // Bare rock wherever the noise is below 0.45, rising to 0.3 at 0.7, so the grass grows in
  // patches.
  const tufts = (x: number, z: number) => 0.3 * smoothstep(0.45, 0.7, noise(x * 0.7, z * 0.7, 6));
  grass(mesh, blade, { near: 5.5, far: 16, count: 30000, seed: 5, ground: ledge, where: tufts });
  // The height is read from the ledge, so the figure follows any change to the rock, and 0.05 is
  // taken off so that no gap shows under it. The lamp in the scene's light is placed by hand
  // beside this spot and has to be moved along.
  mesh.at({ at: [-0.1, ledge(0, 13.4) - 0.05, 13.4], size: 0.37, turn: 0.12 }, () =>
    wanderer(mesh, { cloak, wood, star }),
  );
  // The orb and the rings share the centre 0.5, 0.29, and the last sky stop equals the horizon,
  // 0.56.
  return {
    mesh,
    view: { horizon: 0.56, lens: 1.25, eye: 4.6 },
    sky: {
      stops: [
        [0, "#080c26"],
        [0.25, "#26285c"],
        [0.45, "#8a5878"],
        [0.56, "#f0b484"],
      ],
      stars: { count: 700, below: 0.42, power: 0.9 },
      orbs: [{ x: 0.5, y: 0.29, radius: 0.013, colour: "#ffdf9c", halo: 7, haloPower: 0.3, power: 2.6 }],
      spheres: {
        x: 0.5,
        y: 0.29,
        radii: [0.062, 0.1, 0.14, 0.182, 0.228, 0.278, 0.335],
        power: 0.5,
        tone: [1, 0.8, 0.48],
      },
      clouds: { light: "#f4a890", dark: "#342a54", cover: 0.37, seed: 61, depth: 1.1, base: 0.5, top: 3.4 },
    },
    light: {
      key: { towards: [0.12, 0.5, 0.85], colour: "#ffdcb0", power: 1.7 },
      sky: { colour: "#7a80c0", power: 0.5 },
      ground: { colour: "#8a5a68", power: 0.2 },
      lamps: [{ at: [0.6, 3.2, 12.9], colour: "#ffd890", power: 1.1, reach: 1.3 }],
      area: { centre: [0, -10, 180], span: 620, size: 3072 },
      softness: 0.4,
      rim: 0.1,
    },
    air: {
      thickness: 0.0011,
      tint: "#7e6a9c",
      tintShare: 0.65,
      start: 60,
      low: 0.006,
      lowHeight: 9,
      lowFrom: -52,
    },
    grade: { exposure: 0.92, contrast: 1.12, rim: 0.5, bloom: 0.6, saturation: 1.1 },
  };
}
