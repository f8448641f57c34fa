// A hall under the ground: torches, a gate, and a window through which no sun has ever shone.

import { mix, type Vector } from "../../sculptor/maths";
import { pointAt } from "../engine/cameras";
import { material } from "../engine/materials";
import { Mesh } from "../engine/mesh";
import * as patterns from "../engine/patterns";
import type { Scene } from "../engine/scene";
import { torch } from "../kit/fire";
import { guardian } from "../kit/statues";
import { blockWall, column, pointedArch, rubble, stairs } from "../kit/stonework";

/**
 * Builds an underground hall as one mesh and returns it with lights that match what was built. The
 * back wall at `wallZ` and the gate's x fix the layout: the holes, arch, stairs, rose window and
 * violet lamp are placed from them. The torches go the other way, from points in the picture back
 * into the hall, and their positions then place both the flames and the lamps. Depth grows with z,
 * so subtracting from `wallZ` brings a thing out towards the viewer.
 */
const stone = material({
  light: "#8c8798",
  dark: "#3c3848",
  pattern: patterns.rock,
  size: 0.8,
  relief: 0.5,
  shine: 0.06,
  varied: 0.35,
});
const pavement = material({
  light: "#827e88",
  dark: "#3a3742",
  pattern: patterns.slabs,
  size: 0.5,
  relief: 0.35,
  shine: 0.12,
  gloss: 16,
  mirror: 0.2,
});
const iron = material({ light: "#5a5560", dark: "#241f28", shine: 0.6, gloss: 30 });
const wood = material({ light: "#6a4a30", dark: "#2a1a10" });
const glass = material({
  light: "#8a4cf0",
  dark: "#5020c0",
  glow: 1.5,
  pattern: patterns.weave,
  size: 1,
  noShadow: true,
});
const dark = material({ light: "#07060c" });

/**
 * Used twice: to turn picture points into torch positions, and as the camera of the returned
 * scene. Both must be the same view, or the flames would leave their places in the picture.
 */
const view = { horizon: 0.385, lens: 1.2, eye: 5.4 };

export function dungeon(): Scene {
  const mesh = new Mesh();
  const wallZ = 48;
  // where the game puts its torch lights: the flames belong exactly there
  const torches = [
    pointAt(view, 0.104, 0.342, 32),
    pointAt(view, 0.49, 0.404, wallZ - 1),
    pointAt(view, 0.833, 0.404, wallZ - 1),
  ];
  // The wall's holes, the arch, the stairs, the window and its lamp follow this x. The pillars,
  // guardians, rubble and torches have x values of their own and stay put when it changes.
  const gate = 3.6;
  // Depth grows by a constant factor instead of a constant step: v = 0 gives 4, v = 0.5 about 14.1
  // and v = 1 gives 50. That spends the finer cells near the viewer and carries the floor past the
  // wall at 48.
  mesh.paint(pavement).sheet(40, 60, (u, v) => [mix(-30, 30, u), 0, 4 * 12.5 ** v]);
  // The doorway runs from x 1.2 to 6 and up to 7.6. The dark sheet, the backing and the arch below
  // are sized to it, so they have to change together.
  const opening = (x: number, y: number) => Math.abs(x - gate) < 2.4 && y < 7.6;
  // A circle of radius 3.1 around height 12.2, thus from 9.1 to 15.3. The glass, at 3.2, is
  // slightly larger, so no slit is left around it.
  const window = (x: number, y: number) => Math.hypot(x - gate, y - 12.2) < 3.1;
  blockWall(mesh, stone, {
    from: -30,
    to: 30,
    z: wallZ + 0.4,
    depth: 1.2,
    course: 0.95,
    top: () => 30,
    // One test serves both openings: a point belongs to a hole if it lies in the doorway or in the
    // round window.
    hole: (x: number, y: number) => opening(x, y) || window(x, y),
    seed: 4,
  });
  // plain masonry behind the blocks closes the joints
  for (const [x0, x1, y0, y1] of [
    [-30, gate - 2.3, 0, 30],
    [gate + 2.3, 30, 0, 30],
    [gate - 2.3, gate + 2.3, 7.6, 9.2],
    [gate - 2.3, gate + 2.3, 15.2, 30],
  ]) {
    // Four rectangles leave the doorway free below 7.6 and a gap from 9.2 to 15.2 for the window.
    // Their inner edges reach 0.1 further in than the doorway's own, 2.3 against 2.4 from its
    // middle.
    mesh
      .paint(stone, 0.2)
      .quad([x0, y0, wallZ + 0.5], [x1, y0, wallZ + 0.5], [x1, y1, wallZ + 0.5], [x0, y1, wallZ + 0.5]);
  }
  mesh.at({ at: [gate, 0, wallZ - 0.2] }, () =>
    pointedArch(mesh, stone, { width: 4.4, pier: 4.4, thick: 0.95, depth: 1.5, seed: 2 }),
  );
  // Blackness seen through the gate. It hangs 3 behind the wall and is wider and higher than the
  // doorway, 3 against 2.4 to each side and 9 against 7.6 up, so a slanting look through the gate
  // still meets it and not the sky.
  mesh
    .paint(dark)
    .quad(
      [gate - 3, 0, wallZ + 3],
      [gate + 3, 0, wallZ + 3],
      [gate + 3, 9, wallZ + 3],
      [gate - 3, 9, wallZ + 3],
    );
  mesh.at({ at: [gate, 0, wallZ - 0.6] }, () => stairs(mesh, stone, { width: 5.6, steps: 4 }));
  // the rose window
  mesh
    .paint(glass)
    .at({ at: [gate, 12.2, wallZ + 0.1], tilt: Math.PI / 2 }, () => mesh.turned(40, [0, 0], [3.2, 0]));
  // The tracery stands in front of the glass, which is at `wallZ` + 0.1: the rings by 0.4, the
  // spokes and petals by 0.3. At equal depth the stone and the glass would fight for the same
  // pixels.
  const heart: Vector = [gate, 12.2, wallZ - 0.3];
  mesh.paint(stone, 0.6).hoop(heart, 3.15, 0.34, { upright: true }).hoop(heart, 1, 0.16, { upright: true });
  for (let i = 0; i < 8; i++) {
    // The added 0.39 is about half the step between spokes, 6.2832 / 8 = 0.785, so that no spoke
    // stands upright or lies level.
    const a = (i / 8) * 6.2832 + 0.39;
    const spoke = (r: number): Vector => [gate + Math.cos(a) * r, 12.2 + Math.sin(a) * r, wallZ - 0.2];
    // Runs from the inner ring at radius 1 to just inside the outer one at 3.15, thinning on the
    // way.
    mesh.paint(stone, 0.5).tube([spoke(1), spoke(3.1)], [0.13, 0.1], 6, 3);
    const petal = (r: number, b: number): Vector => [
      gate + Math.cos(a + b) * r,
      12.2 + Math.sin(a + b) * r,
      wallZ - 0.2,
    ];
    // An arch of stone between two neighbouring spokes: it leaves the rim at angle 0.05, comes in
    // to radius 2.2 at 0.39, the middle of the sector, and returns to the rim at 0.73. It has no
    // `paint` of its own and takes the one set for the spoke, so it must follow that call.
    mesh.tube(
      [petal(2.9, 0.05), petal(2.35, 0.2), petal(2.2, 0.39), petal(2.35, 0.58), petal(2.9, 0.73)],
      0.08,
      6,
      10,
    );
  }
  // a row of pillars with ribs that vanish upwards
  for (const [x, z, r] of [
    [-7.4, 33, 1.05],
    [-7.4, 43.5, 1.05],
    [-7.4, 24, 1.05],
    [12.2, 42, 1.05],
    [12.2, 31, 1.05],
  ]) {
    mesh.at({ at: [x, 0, z] }, () => column(mesh, stone, { height: 11, radius: r }));
    // Points the rib towards the middle of the hall from either row.
    const inwards = x < 0 ? 1 : -1;
    // Three radii for three points, thinning as the rib climbs. From the left row it passes x
    // -7.4, -5 and 0.6, from the right row 12.2, 9.8 and 4.2. It starts at 11.8, just over the
    // column's height of 11, so a new height needs new ribs.
    mesh.rod([0.75, 0.6, 0.5], [x, 11.8, z], [x + inwards * 2.4, 15.6, z], [x + inwards * 8, 18.5, z]);
    mesh.rod([0.7, 0.5, 0.45], [x, 11.8, z], [x, 15.5, z + 2], [x, 16.8, z + 5.5]);
  }
  // The two stand 6.3 and 6.4 from the gate's middle, one to each side. These are plain numbers,
  // to be changed by hand if the gate moves.
  for (const x of [-2.7, 10])
    mesh.at({ at: [x, 0, wallZ - 2.2] }, () => guardian(mesh, stone, { height: 5.2 }));
  rubble(mesh, stone, { at: [-6, 40], spread: [3, 5], count: 26, size: 0.4, seed: 3 });
  rubble(mesh, stone, { at: [10, 36], spread: [2.5, 7], count: 24, size: 0.45, seed: 5 });
  // The torch's own x serves as its seed, so the three flames differ without a random sequence.
  // Moving a torch, or changing the view, also changes the shape of its flame.
  for (const at of torches) torch(mesh, { iron, wood }, { at, size: 1.25, seed: at[0] + 9 });
  // Each torch gets a lamp 0.6 above it and 1.3 nearer the viewer, so that the light falls on the
  // stone around it instead of starting inside it. The violet lamp stands 4 before the wall at
  // nearly the window's height, and makes the glass seem to light the hall.
  return {
    mesh,
    view,
    sky: {
      stops: [
        [0, "#0a0812"],
        [0.4, "#14101f"],
      ],
    },
    light: {
      key: {
        towards: [-0.35, 0.85, -0.45],
        colour: "#b4b0d8",
        power: 0.6,
        pool: { at: [0.5, 25], reach: [7, 12], dark: 0.2 },
      },
      sky: { colour: "#6a6e98", power: 0.25 },
      ground: { colour: "#5a3a4a", power: 0.12 },
      lamps: [
        ...torches.map(([x, y, z]) => ({
          at: [x, y + 0.6, z - 1.3] as Vector,
          colour: "#ff9a44",
          power: 4.2,
          reach: 3.2,
        })),
        { at: [gate, 12, wallZ - 4], colour: "#9a5cff", power: 1.6, reach: 6 },
      ],
      area: { centre: [0, 5, 34], span: 90 },
    },
    air: { thickness: 0.006, tint: "#2c2444", tintShare: 0.9, start: 20, low: 0.004, lowHeight: 3 },
    grade: { exposure: 1.1, contrast: 1.08, rim: 0.55, bloom: 0.7 },
  };
}
