// Gluttony: the ground itself is a mouth. Teeth for a fence, ribs for pillars, bile for a river.

import { chance, mix, smoothstep, type Vector } from "../../sculptor/maths";
import { material } from "../engine/materials";
import { fbm } from "../engine/noise";
import * as patterns from "../engine/patterns";
import type { Scene } from "../engine/scene";
import { ribs, spike } from "../kit/remains";
import { hellStage, hellView } from "./hell";

const floor = material({
  light: "#85686a",
  dark: "#38262a",
  pattern: patterns.flesh,
  size: 0.5,
  shift: 41,
  relief: 0.3,
  shine: 0.03,
  gloss: 30,
});
const flesh = material({
  light: "#a4525a",
  dark: "#33101a",
  pattern: patterns.flesh,
  size: 0.3,
  relief: 0.9,
  shine: 0.5,
  gloss: 16,
});
const gum = material({
  light: "#b8686c",
  dark: "#54202c",
  pattern: patterns.flesh,
  size: 0.7,
  relief: 0.7,
  shine: 0.5,
  gloss: 20,
});
const tooth = material({
  light: "#e8dcba",
  dark: "#8a6a4c",
  pattern: patterns.rock,
  size: 0.5,
  relief: 0.25,
  shine: 0.35,
  gloss: 18,
});
const bile = material({
  light: "#a8a840",
  dark: "#4c4a1c",
  pattern: patterns.soil,
  size: 0.4,
  glow: 0.2,
  mirror: 0.45,
  noShadow: true,
});
const sac = material({
  light: "#d0b468",
  dark: "#6a3428",
  pattern: patterns.flesh,
  size: 1.2,
  relief: 0.5,
  shine: 0.7,
  gloss: 26,
  thin: 0.3,
  glow: 0.08,
});

export function beelzebub(): Scene {
  // The flesh material stands in the rock slot, so the stage itself is built from it. ground gives
  // the floor height at a point, which the lower teeth and the sacs need to stay rooted on uneven
  // ground.
  const { mesh, ground } = hellStage({ floor, rock: flesh, edge: 54, drop: 2.4, seed: 18, rough: 0.8 });
  // One stream feeds teeth, gums, slaver and sacs in the order of the code. Another draw in an
  // early loop reshapes everything random that comes later.
  const random = chance(9);
  mesh.paint(bile).quad([-60, -0.8, 54], [60, -0.8, 54], [60, -0.8, 150], [-60, -0.8, 150]);
  // the throat: rings of flesh, each narrower, that end in a sick light
  for (let ring = 0; ring < 5; ring++) {
    const inner = [15.5, 12.4, 11, 10.4, 10][ring];
    // u runs along the arch and v outward from the inner rim. The rims narrow from 15.5 to 10
    // while the rings step back 17 at a time, which makes the tunnel.
    mesh.paint(flesh, 0.65 - ring * 0.08).sheet(110, 24, (u, v) => {
      // The half radian added at both ends carries the arch past a half circle, so its feet end
      // below the floor.
      const angle = mix(-0.5, Math.PI + 0.5, u);
      // The noise is read at a point on a circle, not at the bare angle, and the ring number
      // shifts that point so that the rings do not repeat one another.
      const wave = fbm(Math.cos(angle) * 2.4 + ring * 3, Math.sin(angle) * 2.4, ring * 5, 4) - 0.45;
      // Climbs from 0 to 1 over the first 45 percent of v and then stays at 1, which rounds the
      // rim.
      const lip = Math.sin(Math.min(1, v * 2.2) * Math.PI * 0.5);
      const r = inner * (1 + wave * 0.5) + v * v * 42;
      // In the first ring the rim lies at z 65, the flesh swells forward to about 55.6 at v 0.3,
      // and the outer edge ends at 57. That bulge is what makes it read as a lip.
      const z = 60 + ring * 17 + (1 - lip) * 5 - smoothstep(0, 0.3, v) * 6 + v * 3;
      return [Math.cos(angle) * r, Math.sin(angle) * r * 1.18 + 2, z];
    });
  }
  for (let i = 0; i < 22; i++) {
    // t runs from -0.5 to 0.5, so the row spans x -15 to 15 and curves forward from about z 54 in
    // the middle to 42 at the ends.
    const t = i / 21 - 0.5;
    const z = 55 - Math.abs(t) * 26;
    // Teeth grow towards the sides, up to 7 at the ends. The test on t catches just the two middle
    // teeth, i 10 and 11, and cuts them to about 1.2 to 2 so that they do not block the view of
    // the throat.
    const high = (2 + random() * 1.5 + Math.abs(t) * 7) * (Math.abs(t) < 0.07 ? 0.55 : 1);
    const [x, y] = [t * 30, ground(t * 30, z)];
    spike(mesh, tooth, {
      from: [x, y - 0.6, z],
      to: [x * 0.93, y + high, z - 0.6],
      thick: 0.5 + high * 0.09,
      bend: 0.12,
      sides: 10,
    });
    mesh.paint(gum, random()).rock([x, y - 0.1, z], [1.0, 0.6, 0.9], { seed: i, detail: 8, cuts: 0 });
  }
  for (let i = 0; i < 17; i++) {
    const t = i / 16 - 0.5;
    // Spreads the upper teeth 1.35 radians to either side of straight up. Their roots use the same
    // 1.18 stretch and lift of 2 as the throat, so they follow its outline.
    const angle = Math.PI / 2 - t * 2.7;
    const r = 15.6 + random() * 0.8;
    const from: Vector = [Math.cos(angle) * r, Math.sin(angle) * r * 1.18 + 2, 55];
    const long = 3.2 + random() * 2.6;
    // The tip moves towards the centre line and down. At the top of the arch the drop is 1.1 times
    // the length, at the ends about 0.63 times.
    const to: Vector = [
      from[0] * (1 - long / r) * 0.98,
      from[1] - long * (0.5 + Math.sin(angle) * 0.6),
      53.6,
    ];
    spike(mesh, tooth, { from, to, thick: 0.85, bend: -0.08, sides: 10 });
  }
  // the gum from which they grow
  const ridge = Array.from({ length: 35 }, (_, i): Vector => {
    // The gum reaches 1.55 radians to either side, further than the teeth at 1.35, so the
    // outermost roots are covered too.
    const angle = Math.PI / 2 - (i / 34 - 0.5) * 3.1;
    const r = 16.3 + (i % 2) * 0.35 + random() * 0.3;
    return [Math.cos(angle) * r, Math.sin(angle) * r * 1.18 + 2, 55.4];
  });
  // One radius for each ridge point, thick and thin in turn, which gives the gum its knobs.
  const swelling = ridge.map((_, i) => (i % 2 ? 1.15 : 1.6) + random() * 0.2);
  mesh.paint(gum, 0.5).tube(ridge, swelling, 16, 140);
  // strings of slaver between the jaws
  for (let i = 0; i < 9; i++) {
    const x = (random() - 0.5) * 20;
    const z = 58 + random() * 12;
    const top = 18 - Math.abs(x) * 0.5;
    const end = x + (random() - 0.5) * 7;
    // Five radii for the five points below: wide where the string clings, thinnest in the middle.
    // The last point, at y -0.8, lies level with the bile.
    const thick = [0.5, 0.12, 0.05, 0.1, 0.4];
    mesh.paint(gum, random());
    mesh.rod(
      thick,
      [x, top, z],
      [x, top * 0.78, z],
      [(x + end) / 2, top * 0.36, z],
      [end, 1.4, z],
      [end, -0.8, z],
    );
  }
  mesh.at({ at: [-9.6, -0.5, 38], turn: 0.1 }, () =>
    ribs(mesh, tooth, { count: 3, width: 5, height: 5.4, gap: 2.4, thick: 0.3, seed: 6 }),
  );
  for (let i = 0; i < 18; i++) {
    const side = i % 2 ? 1 : -1;
    const z = 34 + random() * 20;
    // The sides alternate and x stays at least 7.4 from the centre, a little more with depth,
    // which leaves the middle of the stage free.
    const x = side * (7.4 + random() * 3.4 + (z - 34) * 0.12);
    const size = 0.4 + random() * 0.8;
    mesh.paint(sac, random()).rock([x, ground(x, z) + size * 0.6, z], [size, size * 1.25, size], {
      seed: i,
      detail: 12,
      cuts: 0,
      rough: 0.2,
    });
  }
  return {
    mesh,
    view: hellView,
    sky: {
      stops: [
        [0, "#3a1c18"],
        [0.2, "#7a5a34"],
        [0.44, "#b8a468"],
      ],
      orbs: [{ x: 0.5, y: 0.18, colour: "#d0d068", halo: 5, haloPower: 0.4 }],
    },
    light: {
      key: {
        towards: [-0.4, 0.62, -0.42],
        colour: "#ffe4d4",
        power: 1.35,
        pool: { at: [0, 27], reach: [9, 20], dark: 0.3 },
      },
      sky: { colour: "#8a7894", power: 0.42 },
      ground: { colour: "#9a6858", power: 0.3 },
      lamps: [{ at: [0, 8, 64], colour: "#e0d080", power: 3, reach: 9 }],
      area: { centre: [0, 4, 48], span: 110 },
    },
    air: { thickness: 0.0055, tint: "#a08450", tintShare: 0.7, start: 58, low: 0.003, lowHeight: 4 },
    grade: { exposure: 0.95, contrast: 1.1, rim: 0.55 },
  };
}
