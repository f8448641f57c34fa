// Greed: a cavern where gold runs like water and nothing is ever spent.

import { mix } from "../../sculptor/maths";
import { material } from "../engine/materials";
import { fbm, noise } from "../engine/noise";
import * as patterns from "../engine/patterns";
import type { Scene } from "../engine/scene";
import { column, pointedArch } from "../kit/stonework";
import { framingCrags, hellStage, hellView } from "./hell";

const floor = material({
  light: "#7a706c",
  dark: "#2e2624",
  pattern: patterns.slabs,
  size: 0.5,
  relief: 0.3,
  shine: 0.03,
  gloss: 30,
  mirror: 0.1,
});
const rock = material({ light: "#6e543c", dark: "#231710", pattern: patterns.rock, size: 0.45, relief: 0.9 });
const gold = material({
  light: "#ffc858",
  dark: "#a86a20",
  pattern: patterns.weave,
  size: 0.8,
  relief: 0.3,
  shine: 0.6,
  gloss: 18,
  metal: 1,
});
const hoard = material({
  light: "#ffca50",
  dark: "#6a3608",
  pattern: patterns.coins,
  size: 3.4,
  relief: 0.7,
  shine: 0.8,
  gloss: 12,
  metal: 0.9,
});
const molten = material({
  light: "#ff9c28",
  dark: "#8a3c08",
  pattern: patterns.soil,
  size: 0.3,
  glow: 1.1,
  noShadow: true,
});
const streak = material({ light: "#ffe08a", glow: 1.3, noShadow: true });

export function mammon(): Scene {
  const { mesh, random } = hellStage({ floor, rock, edge: 54, drop: 2, rough: 0.4, seed: 3 });
  // Shapes a heap as a sheet wrapped round a centre: u goes once around, v climbs from the rim to
  // the top. The radius shrinks to 0 at v 1, which closes the heap without a cap.
  const heap = (x: number, z: number, radius: number, height: number, seed: number) =>
    mesh.paint(hoard).sheet(40, 22, (u, v) => {
      const angle = u * 6.2832;
      // Reading the noise on a circle makes the outline meet itself where u 0 and u 1 join; noise
      // over the bare angle would leave a seam.
      const r = radius * (1 - v) * (0.85 + 0.3 * noise(Math.cos(angle) * 2 + seed, Math.sin(angle) * 2, 1));
      // The power of 1.25 hollows the slope a little: halfway up, a heap of height 4.6 has reached
      // about 1.9. The final -0.2 tucks the rim into the floor, and the 0.8 makes the heap
      // shallower than it is wide.
      return [
        x + Math.cos(angle) * r,
        height * v ** 1.25 + 0.25 * fbm(Math.cos(angle) * r, Math.sin(angle) * r, seed, 3) - 0.2,
        z + Math.sin(angle) * r * 0.8,
      ];
    });
  heap(-9.2, 46, 5.4, 4.6, 1);
  heap(9.8, 45, 5.6, 5.2, 2);
  heap(-14, 56, 8, 8, 3);
  heap(15, 58, 8, 8.6, 4);
  heap(-8.6, 34, 2.4, 1.3, 5);
  heap(9.4, 33, 2.6, 1.5, 6);
  for (const [x, z, broken] of [
    [-6.4, 50, 1],
    [6.6, 50, 1],
    [-7.6, 62, 1],
    [7.8, 62, 1],
  ]) {
    mesh.at({ at: [x, 0, z] }, () => column(mesh, gold, { height: 13, radius: 0.85, flutes: 14, broken }));
  }
  // the fall of molten gold, and the lake it feeds
  mesh.at({ at: [0, 0, 76] }, () =>
    pointedArch(mesh, gold, { width: 9, pier: 9, thick: 1.6, depth: 2, seed: 3, stones: 11 }),
  );
  mesh.paint(molten).sheet(30, 40, (u, v) => {
    // The fall is 1.7 wide to either side at the top and flares to about 2.9 at the foot. The foot
    // goes down to y -1, below the lake at -0.7, so the edge is hidden.
    const x = mix(-1.7, 1.7, u) * (1 + 0.7 * (1 - v) ** 3);
    return [x, mix(-1, 46, v), 80 + Math.cos(u * 22 + v * 3) * 0.25];
  });
  for (let i = 0; i < 60; i++) {
    // The sum of two draws favours the middle, so the streaks crowd the centre of the fall and
    // thin out towards 1.7 on either side.
    const x = (random() + random() - 1) * 1.7;
    const [y, long] = [random() * 34, 2 + random() * 9];
    // At z 79.5 with a radius of at most 0.15 the streaks stay in front of the sheet, whose folds
    // come no nearer than 79.75.
    mesh.paint(streak).rod([0.02, 0.12 * random() + 0.03, 0.02], [x, y, 79.5], [x * 1.02, y - long, 79.4]);
  }
  mesh.quad([-30, -0.7, 58], [30, -0.7, 58], [30, -0.7, 90], [-30, -0.7, 90]);
  framingCrags(mesh, rock, { seed: 6, near: 50, height: 30, sharp: 0.45, width: 9, gap: 13, lean: 0.14 });
  for (let i = 0; i < 26; i++) {
    const x = (random() - 0.5) * 44;
    const z = 56 + random() * 40;
    // Length grows with the distance from the centre: the factor is 0.6 in the middle and 1.48 at
    // x 22. Middle stalactites stay under 7.8, which keeps the view of the fall open.
    const length = (4 + random() * 9) * (0.6 + Math.abs(x) * 0.04);
    // Tilting by Math.PI turns the shape upside down, so its tip at length points to the floor and
    // its base at -4 reaches up past the hanging point. That point rises with z, from about 33.7
    // to 38.5.
    mesh
      .paint(rock, 0.4)
      .at({ at: [x, 27 + z * 0.12, z], tilt: Math.PI }, () =>
        mesh.turned(9, [1.5, -4], [0.9, length * 0.4], [0.05, length]),
      );
  }
  // The one lamp stands at z 72, in front of the arch at 76 and the fall at 80, so it lights the
  // side that is seen.
  return {
    mesh,
    view: hellView,
    sky: {
      stops: [
        [0, "#140c0a"],
        [0.2, "#3a2418"],
        [0.44, "#8a5a30"],
      ],
      orbs: [{ x: 0.5, y: 0.12, colour: "#ffb840", halo: 7, haloPower: 0.35 }],
    },
    light: {
      key: {
        towards: [-0.4, 0.7, -0.2],
        colour: "#ffe0b0",
        power: 1.5,
        pool: { at: [0, 26], reach: [8, 16], dark: 0.35 },
      },
      sky: { colour: "#8a7a80", power: 0.4 },
      ground: { colour: "#c08a50", power: 0.3 },
      lamps: [{ at: [0, 6, 72], colour: "#ffc880", power: 4, reach: 9 }],
      area: { centre: [0, 5, 45], span: 120 },
    },
    air: { thickness: 0.004, tint: "#8a5a30", start: 40, low: 0.0 },
    grade: { exposure: 0.8, contrast: 1.1, rim: 0.55 },
  };
}
