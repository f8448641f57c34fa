// By night: standing stones whose signs are awake, a lake, and one of the five spires on the far shore.

import { material } from "../engine/materials";
import { mix, ramp, randomFrom, type Vec3 } from "../engine/maths";
import { Mesh } from "../engine/mesh";
import { fbm, noise } from "../engine/noise";
import * as patterns from "../engine/patterns";
import type { Scene } from "../engine/scene";
import { crag, grass, land } from "../kit/ground";
import { fir, tree } from "../kit/trees";
import { spires } from "../places/spires";

const soil = material({
  light: "#4a5c48",
  dark: "#25342f",
  pattern: patterns.soil,
  size: 0.5,
  relief: 0.2,
  shine: 0,
});
const blade = material({ light: "#6f8a66", dark: "#233a34", thin: 0.25, varied: 0.6, noShadow: true });
const bark = material({ light: "#6d6258", dark: "#2a2422", pattern: patterns.bark, size: 2, relief: 0.9 });
const needle = material({ light: "#3f5c50", dark: "#12241f", thin: 0.1, varied: 0.7 });
const leaf = material({
  light: "#5a7058",
  dark: "#1c302c",
  thin: 0.3,
  varied: 0.6,
  pattern: patterns.foliage,
  relief: 0.3,
});
const stone = material({
  light: "#8f96a2",
  dark: "#41464f",
  pattern: patterns.rock,
  size: 0.8,
  relief: 0.8,
  top: "#4a6048",
  topFrom: 0.5,
});
const rune = material({ light: "#6fd8ff", glow: 1.2, noShadow: true });
const glint = material({ light: "#dfe8ff", glow: 0.7, noShadow: true });
const water = material({ light: "#0b1830", dark: "#0b1830", mirror: 0.95 });

export function field(): Scene {
  const mesh = new Mesh();
  const random = randomFrom(11);
  const ground = (x: number, z: number) => {
    const edge = ramp(7, 24, Math.abs(x) - z * 0.06) * 1.4 * noise(x * 0.1, z * 0.1, 2);
    return edge - ramp(52, 90, z) * 2.4 + ramp(150, 420, z) * 62 * fbm(x * 0.005 + 9, z * 0.005, 3, 4);
  };
  land(mesh, soil, { far: 700, ground });
  mesh.paint(water).quad([-160, -1.2, 70], [160, -1.2, 70], [160, -1.2, 210], [-160, -1.2, 210]);
  // the moon's path on the water
  for (let i = 0; i < 420; i++) {
    const z = 1 / mix(1 / 74, 1 / 200, random());
    const x = z * 0.0744 + (random() + random() - 1) * z * 0.03;
    const [w, d] = [z * 0.006 * (0.3 + random()), z * 0.004];
    mesh
      .paint(glint, random())
      .quad([x - w, -1.15, z], [x, -1.15, z - d], [x + w, -1.15, z], [x, -1.15, z + d]);
  }
  const firs = [1, 2, 3].map((seed) => fir({ bark, leaf: needle, seed }));
  for (let i = 0; i < 90; i++) {
    const side = i % 2 ? 1 : -1;
    const z = 62 + random() * 150;
    const x = side * (z * 0.13 + 4 + random() * 40);
    mesh.at({ at: [x, ground(x, z), z], size: 0.9 + random() * 0.7, turn: random() * 6 }, () =>
      mesh.copy(firs[i % 3], random() * 0.2 - 0.1),
    );
  }
  const oak = tree({ bark, leaf, seed: 4, leaves: 900, leafSize: 0.24, width: 12, height: 13 });
  mesh.at({ at: [-10.4, 0, 43], size: 1.25 }, () => mesh.copy(oak));
  // one of the five spires watches from the far shore
  mesh.at({ at: [-5.2, -2, 300], size: 4, turn: -0.5 }, () => spires.spire_twilight.build(mesh));
  // a ring of standing stones, its marks still awake
  const stones: Vec3[] = [
    [-4.2, 47, 4.6],
    [-1.2, 50, 3.8],
    [2.6, 50.5, 5.2],
    [6.4, 48.5, 4.3],
    [9.2, 44.5, 5.6],
    [11.8, 40, 3.4],
  ];
  for (const [x, z, high] of stones) {
    crag(mesh, stone, {
      at: [x, -0.4, z],
      height: high,
      width: 2.0,
      sharp: 0.22,
      seed: x,
      lean: 0.03 * Math.sin(x),
      detail: 18,
    });
    for (let i = 0; i < 3; i++) {
      const y = high * (0.42 + i * 0.13);
      mesh.paint(rune).rod(0.045, [x - 0.16, y, z - 1.0], [x, y + 0.2, z - 1.05], [x + 0.16, y, z - 1.0]);
    }
  }
  grass(mesh, blade, {
    near: 9.5,
    far: 80,
    count: 150000,
    seed: 6,
    ground,
    where: (x: number, z: number) => {
      const side = ramp(3, 9, Math.abs(x - Math.sin(z * 0.07) * 1.2) + (z - 30) * 0.03);
      return (
        0.13 +
        0.12 * noise(x * 0.3, z * 0.3, 8) +
        0.55 * Math.max(side * 0.5, ramp(38, 46, z)) * noise(x * 0.2, z * 0.2, 3)
      );
    },
  });
  return {
    mesh,
    view: { horizon: 0.385, lens: 1.2, eye: 5.4 },
    sky: {
      stops: [
        [0, "#060c1e"],
        [0.22, "#16305a"],
        [0.385, "#4a6c94"],
      ],
      orbs: [
        {
          x: 0.66,
          y: 0.087,
          radius: 0.026,
          colour: "#e8ecd8",
          halo: 9,
          haloPower: 0.28,
          seas: 0.3,
          power: 1.3,
        },
      ],
      stars: { count: 420, below: 0.24 },
      clouds: { light: "#8fa8d4", dark: "#15233f", cover: 0.4, seed: 5 },
    },
    light: {
      key: {
        towards: [0.32, 0.72, 0.5],
        colour: "#b8d0ff",
        power: 1.5,
        pool: { at: [0.5, 24], reach: [8, 16], dark: 0.25 },
      },
      sky: { colour: "#4a6aa8", power: 0.4 },
      ground: { colour: "#2a4a5a", power: 0.15 },
      area: { centre: [0, 0, 45], span: 110 },
    },
    air: { thickness: 0.003, tint: "#35557c", start: 30, low: 0.004, lowHeight: 4 },
    shafts: { power: 0.05, colour: "#9cb8e8", reach: 70 },
    grade: { exposure: 0.8, contrast: 1.1, rim: 0.55 },
  };
}
