// By night: a temple gate whose signs are awake, a lake, and one of the five spires on the far shore.

import { chance, mix, smoothstep } from "../../sculptor/maths";
import { material } from "../engine/materials";
import { Mesh } from "../engine/mesh";
import { fbm, noise } from "../engine/noise";
import * as patterns from "../engine/patterns";
import type { Scene } from "../engine/scene";
import { grass, land } from "../kit/ground";
import { column, pointedArch, rubble } from "../kit/stonework";
import { fir } from "../kit/trees";
import { spires } from "../places/spires";

/**
 * Builds a night landscape around one height function, which shapes the land and also tells firs,
 * rubble and grass how high to stand. The land sinks below the water level to make a lake and
 * rises again as hills beyond it. Glints and firs draw from one random sequence in the order they
 * are made; grass and rubble have seeds of their own. The returned sky and light agree with the
 * mesh about where the moon is, which the path of glints depends on.
 */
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
/**
 * Light and dark are the same colour, so shading leaves it flat and the look comes almost wholly
 * from the mirror.
 */
const water = material({ light: "#0b1830", dark: "#0b1830", mirror: 0.95 });

export function field(): Scene {
  const mesh = new Mesh();
  const random = chance(11);
  // The height of the land at a point. Whatever is set on the land should ask this function, or it
  // will float or sink when the terms below change.
  const ground = (x: number, z: number) => {
    // Bumps at the sides, none in the middle. The level strip widens with distance: at z = 50 the
    // bumps begin 10 from the centre, as 7 + 50 * 0.06 = 10.
    const edge = smoothstep(7, 24, Math.abs(x) - z * 0.06) * 1.4 * noise(x * 0.1, z * 0.1, 2);
    // The second term digs the lake, the third raises the hills from z = 150 on. In the middle, at
    // x = 0, the land is at 0 up to z = 52, at -1.2 by z = 71 and at -2.4 by z = 90.
    return (
      edge - smoothstep(52, 90, z) * 2.4 + smoothstep(150, 420, z) * 62 * fbm(x * 0.005 + 9, z * 0.005, 3, 4)
    );
  };
  land(mesh, soil, { far: 700, ground });
  // The water lies at -1.2, so the shore is where the land drops past that height, near z = 71 in
  // the middle. The sheet starts at 70, where the land there is still a little higher and hides
  // its edge.
  mesh.paint(water).quad([-160, -1.2, 70], [160, -1.2, 70], [160, -1.2, 210], [-160, -1.2, 210]);
  // the moon's path on the water
  for (let i = 0; i < 420; i++) {
    // Mixing 1 / z instead of z spreads the glints evenly over the picture and not over the lake.
    // A draw of 0.5 gives about 108, where a plain mix of 74 and 200 would give 137.
    const z = 1 / mix(1 / 74, 1 / 200, random());
    // A constant share of z keeps the path in one upright line in the picture. Two draws added
    // together crowd the glints towards its middle: at z = 100 they lie within 3 of x = 7.44. If
    // the moon's x changes, 0.0744 must change with it.
    const x = z * 0.0744 + (random() + random() - 1) * z * 0.03;
    // Both sizes grow with z, which cancels the shrinking by distance.
    const [w, d] = [z * 0.006 * (0.3 + random()), z * 0.004];
    // A flat diamond, 0.05 above the water so that the two surfaces don't share a depth and
    // flicker.
    mesh
      .paint(glint, random())
      .quad([x - w, -1.15, z], [x, -1.15, z - d], [x + w, -1.15, z], [x, -1.15, z + d]);
  }
  // Three firs are built once and copied for the whole wood. Size, turn and a shift in tint hide
  // the repetition at far less cost than building each tree.
  const firs = [1, 2, 3].map((seed) => fir({ bark, leaf: needle, seed }));
  for (let i = 0; i < 90; i++) {
    const side = i % 2 ? 1 : -1;
    const z = 62 + random() * 150;
    // The gap in the middle widens with distance and keeps the view of the lake open. At z = 100 a
    // fir stands between 17 and 57 from the centre, on alternating sides.
    const x = side * (z * 0.13 + 4 + random() * 40);
    mesh.at({ at: [x, ground(x, z), z], size: 0.9 + random() * 0.7, turn: random() * 6 }, () =>
      mesh.copy(firs[i % 3], random() * 0.2 - 0.1),
    );
  }
  for (const [x, z, size] of [
    [-9.6, 41, 1.15],
    [-13.4, 47, 1.3],
    [-8.4, 52, 0.85],
    [12.6, 47, 1.1],
  ]) {
    // These firs frame the gate at chosen places. Turn and shape come from their own x and z: 41
    // and 47 both give the fir at index 2, and 52 the one at index 1.
    mesh.at({ at: [x, ground(x, z), z], size, turn: x }, () => mesh.copy(firs[Math.round(z) % 3]));
  }
  // one of the five spires watches from the far shore
  mesh.at({ at: [-13, -2, 205], size: 3.1, turn: -0.5 }, () => spires.spire_twilight.build(mesh));
  // a temple gate that leads nowhere, and what is left of its court
  mesh.at({ at: [5.6, -0.2, 50], turn: -0.3 }, () =>
    pointedArch(mesh, stone, { width: 3.8, pier: 3.9, thick: 0.85, depth: 1.1, seed: 3 }),
  );
  for (const [x, z, broken] of [
    [-4.6, 49, 0.34],
    [-1.4, 53, 0.72],
    [1.4, 54, 0.5],
    [10.4, 44, 0.62],
  ]) {
    // The foot is set at -0.2 and doesn't ask `ground`, which suits this court, where the land is
    // close to 0.
    mesh.at({ at: [x, -0.2, z] }, () => column(mesh, stone, { height: 7, radius: 0.55, broken, flutes: 12 }));
  }
  rubble(mesh, stone, { at: [7.4, 45], spread: [3, 2.4], count: 24, size: 0.55, seed: 8, ground });
  rubble(mesh, stone, { at: [-4.4, 46], spread: [2, 2], count: 12, size: 0.5, seed: 9, ground });
  // its signs are awake
  for (const side of [-1, 1]) {
    for (let i = 0; i < 3; i++) {
      // The signs follow the gate by hand: 5.6 is its x, 2.32 reaches a pier on either side, and
      // the 0.7 in z matches its turn, since 2.32 * tan(0.3) is about 0.72. Moving or turning the
      // gate means changing these numbers too.
      const [x, y, z] = [5.6 + side * 2.32, 1.5 + i * 0.95, 49.1 + side * 0.7];
      mesh.paint(rune).rod(0.05, [x - 0.18, y, z], [x, y + 0.24, z - 0.05], [x + 0.18, y, z]);
    }
  }
  grass(mesh, blade, {
    near: 9.5,
    far: 80,
    count: 150000,
    seed: 6,
    ground,
    // Decides how thickly the grass grows at a point. `side` is 0 on a path that winds by 1.2
    // about the centre and rises to 1 away from it. At z = 30 that rise runs from 3 to 9 beside
    // the path, and it begins closer in further away, so the path narrows.
    where: (x: number, z: number) => {
      const side = smoothstep(3, 9, Math.abs(x - Math.sin(z * 0.07) * 1.2) + (z - 30) * 0.03);
      // The first two terms leave a thin growth even on the path. The larger of `side` and
      // distance drives the rest: before z = 38 the sides get at most half of the 0.55, and from
      // 46 on the full share applies across the whole width, so the path is lost in the grass.
      return (
        0.13 +
        0.12 * noise(x * 0.3, z * 0.3, 8) +
        0.55 * Math.max(side * 0.5, smoothstep(38, 46, z)) * noise(x * 0.2, z * 0.2, 3)
      );
    },
  });
  // The moon is told in three places that must agree: its x in `orbs`, the key light, which comes
  // from the right and from behind the scene, and the slope of the glints on the water. The last
  // sky stop equals the horizon, 0.385, and belongs with it.
  return {
    mesh,
    view: { horizon: 0.385, lens: 1.2, eye: 5.4 },
    sky: {
      stops: [
        [0, "#060c1e"],
        [0.22, "#16305a"],
        [0.385, "#6a8cb4"],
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
