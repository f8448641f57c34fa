// The shore of a lake under black stars: two suns go down behind towers that nobody built.

import { chance } from "../../sculptor/maths";
import { material } from "../engine/materials";
import { Mesh } from "../engine/mesh";
import * as patterns from "../engine/patterns";
import type { Scene } from "../engine/scene";
import { crag } from "../kit/ground";
import { column, rubble } from "../kit/stonework";

/**
 * Builds the lakeside scene by filling one mesh from far to near and returning it with the camera,
 * sky, light and air that suit it. The water lies at height 0 and the things standing in it start
 * below that, so that their feet are hidden. Depth grows with z: the colonnade stands at 57 to 99,
 * the crags from 185 and the city from 200. The spires and crags take their numbers from one
 * shared random sequence, while the columns and rubble use fixed values or seeds of their own.
 */
const lake = material({ light: "#2c2040", dark: "#1c142c", mirror: 0.8, pattern: patterns.soil, size: 0.2 });
const stone = material({
  light: "#9a8a7c",
  dark: "#3a3040",
  pattern: patterns.rock,
  size: 0.6,
  relief: 0.6,
  shine: 0.08,
});
const tower = material({
  light: "#8a7a70",
  dark: "#3c3040",
  pattern: patterns.masonry,
  size: 0.3,
  relief: 0.2,
});
const lamp = material({ light: "#ffd860", glow: 2.2, noShadow: true });

export function carcosa(): Scene {
  const mesh = new Mesh();
  // One sequence serves the spires and then the crags, so the order of the calls is part of the
  // picture. One more or one fewer `random()` anywhere shifts whatever is drawn after it.
  const random = chance(17);
  mesh.paint(lake).quad([-400, 0, 3], [400, 0, 3], [400, 0, 900], [-400, 0, 900]);
  // the city on the far shore: slender, leaning, too tall
  const spire = (x: number, z: number, height: number, width: number, lean = 0) => {
    // The profile below is written in pairs of radius and height, as shares of this half width and
    // of the full height. For the tallest spire, 8 wide and 78 high, r is 4: the foot has radius
    // 5, the collar at 45.24 has 4.4, and the tip has 0.2.
    const r = width / 2;
    // Starting at -1 sinks the foot under the water, so even a leaning spire shows no gap at its
    // base.
    mesh.at({ at: [x, -1, z], lean }, () => {
      mesh
        .paint(tower, random())
        .turned(
          9,
          [r * 1.25, 0],
          [r, height * 0.12],
          [r * 0.8, height * 0.55],
          [r * 1.1, height * 0.58],
          [r * 0.95, height * 0.6],
          [r * 0.62, height * 0.78],
          [r * 0.8, height * 0.8],
          [r * 0.05, height],
        );
      // Five places for a lit window, from 0.2 to 0.68 of the height, which keeps them off the
      // thin top.
      for (let i = 0; i < 5; i++) {
        const y = height * (0.2 + i * 0.12);
        // About seven places in ten are lit. A lit one draws a second number for its x, a dark one
        // doesn't, so changing 0.7 also reshapes the spires that follow. The negative z puts the
        // window on the side facing the viewer, since depth grows with z.
        if (random() < 0.7)
          mesh.paint(lamp).box([(random() - 0.5) * r, y, -r * 0.9], [r * 0.07, r * 0.16, 0.2], 0);
      }
    });
  };
  for (let i = 0; i < 46; i++) {
    // Dividing by 45, one less than the count, lets t run from -1 to 1 with both ends included.
    // Changing the count means changing this divisor as well.
    const t = (i / 45 - 0.5) * 2;
    // A bell curve that gathers the tall spires in the middle. It is nearly 1 there, 0.37 at t =
    // 0.35 and almost 0 at the ends, so heights run from 42 to 54 in the centre and from 12 to 24
    // at the edges.
    const centre = Math.exp(-((t / 0.35) ** 2));
    const z = 200 + random() * 70;
    spire(
      t * 70 + random() * 3,
      z,
      12 + centre * 30 + random() * 12,
      4 + random() * 3.4,
      (random() - 0.5) * 0.07,
    );
  }
  // The landmark of the city, well above the 54 that the random spires can reach. It still draws
  // from the sequence for its paint and windows, so moving this call changes its neighbours.
  spire(0.5, 215, 78, 8, 0.0);
  // The sign gives the pair opposite leans, 0.02 on the left and -0.02 on the right.
  for (const x of [-9, 11]) spire(x, 210, 46, 6, -0.02 * Math.sign(x));
  // The centres are 17 apart, from -110.5 to 110.5, and each crag is 26 wide, so neighbours
  // overlap and form an unbroken shore in front of the spires' feet.
  for (let i = 0; i < 14; i++) {
    crag(mesh, stone, {
      at: [(i - 6.5) * 17, -3, 185 + random() * 12],
      height: 7 + random() * 7,
      width: 26,
      sharp: 0.7,
      seed: i,
    });
  }
  // a drowned colonnade leads the eye across the water
  for (const [x, z, broken] of [
    [-11.9, 57, 0.85],
    [-13.2, 69, 1],
    [-14.6, 82, 1],
    [-16, 97, 0.9],
    [12, 57, 0.55],
    [13.4, 70, 1],
    [14.8, 84, 0.8],
    [16.4, 99, 1],
  ]) {
    // The sine of z gives a small fixed lean, at most 0.03 either way, without drawing from the
    // random sequence. At z = 57 it is about 0.013, for the left and the right column alike.
    mesh.at({ at: [x, -0.9, z], lean: 0.03 * Math.sin(z) }, () =>
      column(mesh, stone, { height: 11, radius: 0.8, flutes: 14, broken }),
    );
  }
  // A beam across the two whole columns on the left, at z 69 and 82. Its place is their midpoint,
  // (-13.2 - 14.6) / 2 = -13.9 and (69 + 82) / 2 = 75.5, and the quarter turn lays its long side
  // along z. Moving either column means working this out again.
  mesh.at({ at: [-13.9, -1, 75.5], turn: Math.PI / 2 }, () =>
    mesh.paint(stone).box([0, 12.6, 0], [9, 0.6, 0.9], 0.1),
  );
  rubble(mesh, stone, { at: [-12.6, 55], spread: [1.6, 3], count: 16, size: 0.6, seed: 2 });
  rubble(mesh, stone, { at: [12.6, 55], spread: [1.6, 3], count: 18, size: 0.6, seed: 9 });
  // The last sky stop sits at 0.42, the same as the horizon, so the brightest band meets the lake.
  // The key light points towards positive z, from behind the city where the suns are drawn, which
  // leaves the towers lit from the back.
  return {
    mesh,
    view: { horizon: 0.42, lens: 1.2, eye: 5.2 },
    sky: {
      stops: [
        [0, "#241838"],
        [0.18, "#64405c"],
        [0.33, "#d0904c"],
        [0.42, "#f4cc7c"],
      ],
      orbs: [
        { x: 0.5, y: 0.18, radius: 0.088, colour: "#ffdf9a", halo: 5, haloPower: 0.3, power: 1.5 },
        { x: 0.235, y: 0.325, radius: 0.05, colour: "#ffb878", halo: 9, haloPower: 0.2, power: 1.25 },
      ],
      blackStars: [
        [0.12, 0.07, 0.0042],
        [0.27, 0.15, 0.003],
        [0.8, 0.05, 0.0036],
        [0.9, 0.17, 0.005],
        [0.68, 0.3, 0.003],
        [0.2, 0.24, 0.0026],
        [0.37, 0.04, 0.003],
        [0.76, 0.235, 0.0026],
      ],
      clouds: { light: "#f0c088", dark: "#4c3850", cover: 0.36, seed: 47, depth: 1.0, far: 24 },
    },
    light: {
      key: { towards: [-0.1, 0.35, 0.85], colour: "#ffe0a0", power: 1.7 },
      sky: { colour: "#8a7a98", power: 0.45 },
      ground: { colour: "#8a6a50", power: 0.2 },
      area: { centre: [0, 0, 60], span: 150 },
    },
    air: { thickness: 0.0027, tint: "#94607c", tintShare: 0.5, start: 50, low: 0.004, lowHeight: 4 },
    grade: { exposure: 0.8, contrast: 1.14, rim: 0.5, saturation: 1.25 },
  };
}
