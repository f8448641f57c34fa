// Where the strong ones are met: a terrace that was torn off the world, under an open wound in the sky.

import { chance, mix, type Vector } from "../../sculptor/maths";
import { material } from "../engine/materials";
import { Mesh } from "../engine/mesh";
import { fbm, noise } from "../engine/noise";
import * as patterns from "../engine/patterns";
import type { Scene } from "../engine/scene";
import { crag } from "../kit/ground";
import { column, rubble } from "../kit/stonework";

const slab = material({
  light: "#6f6a7c",
  dark: "#2c2838",
  pattern: patterns.paving,
  size: 0.75,
  relief: 0.3,
  shine: 0.03,
  gloss: 30,
  mirror: 0.18,
});
const stone = material({
  light: "#8a7c9a",
  dark: "#332a45",
  pattern: patterns.rock,
  size: 0.6,
  relief: 0.8,
  shine: 0.06,
});
const rune = material({ light: "#b070ff", glow: 0.7, noShadow: true });

export function rift(): Scene {
  const mesh = new Mesh();
  const random = chance(3);
  // the terrace ends in a broken edge above the void
  const edge = (x: number) => 37 - Math.abs(x) * 0.16 + (noise(x * 0.35, 1, 2) - 0.5) * 5;
  // Row by row z grows by a constant factor from 4 to the broken edge, which puts the finest mesh
  // near the viewer: where the edge is at 37, half of the rows lie before z 12.2.
  mesh.paint(slab).sheet(110, 90, (u, v) => {
    const z = 4 * (edge((u - 0.5) * 60) / 4) ** v;
    return [(u - 0.5) * 60, 0, z];
  });
  // The cliff below the terrace. It takes the same x and the same edge(x) as the floor, and `out`
  // is 0 at v 0, so its upper rim follows the floor's rim. Further down it draws back by up to
  // 2.5, which leaves the terrace overhanging.
  mesh.paint(stone).sheet(110, 14, (u, v) => {
    const x = (u - 0.5) * 60;
    const out = (fbm(x * 0.3, v * 3, 4, 4) - 0.5) * 3 * v;
    return [x, 0.02 - v * 16, edge(x) + out - v * 2.5];
  });
  rubble(mesh, stone, { at: [-8.5, 33], spread: [3, 4], count: 30, size: 0.5, seed: 2 });
  rubble(mesh, stone, { at: [9, 33], spread: [3, 4], count: 30, size: 0.5, seed: 6 });
  // the sigil of the spheres, inlaid in the floor
  for (const [radius, thick] of [
    [3.3, 0.05],
    [3.7, 0.03],
    [5.4, 0.05],
  ]) {
    // Raised by 0.01, because a hoop centred exactly at the height of the slab, 0, would sink
    // deeper into it. The lamp in the scene's light hangs over the same centre, x 0.3 and z 23.
    mesh.paint(rune).hoop([0.3, 0.01, 23], radius, thick, { stretch: 1.15, steps: 120 });
  }
  // monoliths left and right keep the vortex free
  const posts = [
    [-7.9, 38, 15, -0.02],
    [-12.5, 47, 24, 0.04],
    [8.4, 40, 18, 0.02],
    [14, 52, 27, -0.05],
  ];
  // The base lies at -6 and the height gets 6 more, so `high` counts from the level of the terrace
  // while the foot stays out of sight. The x position doubles as the seed and gives each stone its
  // own shape.
  for (const [x, z, high, lean] of posts) {
    crag(mesh, stone, {
      at: [x, -6, z],
      height: high + 6,
      width: 4.8,
      sharp: 0.42,
      seed: x,
      lean,
      detail: 34,
      ledges: 4,
    });
  }
  // their signs still answer the vortex
  for (const [x, z] of [
    [-7.6, 35.5],
    [8.2, 37.5],
  ]) {
    for (let i = 0; i < 5; i++) {
      const y = 2.6 + i * 1.9;
      const sign: Vector[] = [
        [x - 0.35, y, z],
        [x, y + 0.5, z - 0.1],
        [x + 0.35, y, z],
        [x, y - 0.5, z - 0.1],
        [x - 0.35, y, z],
      ];
      // The five points close into a diamond, since the last repeats the first. Even signs take
      // only the first three points and become an open chevron, so each stack has three chevrons
      // and two diamonds.
      mesh.paint(rune).tube(i % 2 ? sign : sign.slice(0, 3), 0.06, 5, 20);
    }
  }
  mesh.at({ at: [-7.2, 0, 35.5], turn: 0.5 }, () =>
    column(mesh, stone, { height: 8, radius: 0.62, broken: 0.62 }),
  );
  mesh.at({ at: [7.8, 0, 36], turn: 0.5 }, () =>
    column(mesh, stone, { height: 8, radius: 0.62, broken: 0.85 }),
  );
  // islands torn out of the ground
  for (let i = 0; i < 30; i++) {
    const side = i % 2 ? 1 : -1;
    const z = 55 + random() * 90;
    // The offset is a share of the depth, 0.06 to 0.24, so that near and far islands fall into the
    // same band of the picture.
    const x = side * z * mix(0.06, 0.24, random());
    // The cube favours small islands: half of the draws stay below about 0.76 before the scaling
    // by depth.
    const size = mix(0.5, 2.6, random() ** 3) * (z / 70);
    const y = mix(-6, 10, random()) * (z / 70) + 4;
    // nothing may hang before the vortex, since the game turns that part of the picture
    const fromCore = Math.hypot((x * 1.2) / z, 0.4 - ((y - 5.3) * 1.2) / z - 0.185);
    // `fromCore` projects the island with the view's lens 1.2, eye 5.3 and horizon 0.4 and
    // measures from the vortex at height 0.185; these numbers are repeated in the scene below and
    // must change with it. An island at x 8, y 14, z 80 comes out at about 0.147 and is dropped.
    // The size term adds a margin for its extent, so 30 is an upper limit.
    if (fromCore < 0.175 + (size * 2) / z) continue;
    mesh
      .paint(stone, random())
      .at({ at: [x, y, z], turn: random() * 6 }, () =>
        mesh.rock([0, 0, 0], [size * 1.3, size, size], { seed: i + 1, detail: 12, rough: 0.5 }),
      );
  }
  // The height grows by 11 for each step away from the middle crag, so the skyline dips in the
  // centre, under the vortex: from the base at -60 the middle one has 66 to 74, the outermost 110
  // to 118.
  for (let i = 0; i < 9; i++) {
    const x = (i - 4) * 26 + random() * 10;
    crag(mesh, stone, {
      at: [x, -60, 190 + random() * 60],
      height: 66 + random() * 8 + Math.abs(i - 4) * 11,
      width: 34,
      sharp: 0.9,
      seed: i + 4,
      detail: 30,
    });
  }
  return {
    mesh,
    view: { horizon: 0.4, lens: 1.2, eye: 5.3 },
    sky: {
      stops: [
        [0, "#0e0820"],
        [0.22, "#2c1a4a"],
        [0.34, "#5c3a74"],
        [0.4, "#94688e"],
      ],
      stars: { count: 200, below: 0.3 },
      vortex: {
        x: 0.5,
        y: 0.185,
        radius: 0.165,
        core: "#ffc8e4",
        body: "#c83c88",
        edge: "#2c1458",
        power: 0.9,
      },
    },
    light: {
      key: {
        towards: [0.02, 0.62, 0.78],
        colour: "#f0c0e4",
        power: 1.6,
        pool: { at: [0.3, 24], reach: [8, 15], dark: 0.3 },
      },
      sky: { colour: "#7a78b0", power: 0.42 },
      ground: { colour: "#7a5a8a", power: 0.2 },
      lamps: [{ at: [0.3, 1.5, 23], colour: "#a070ff", power: 0.5, reach: 5 }],
      area: { centre: [0, 0, 40], span: 100 },
    },
    air: { thickness: 0.006, tint: "#6a4a88", start: 34, low: 0.004, lowHeight: 6 },
    grade: { exposure: 0.95, contrast: 1.1, rim: 0.5, bloom: 0.6 },
  };
}
