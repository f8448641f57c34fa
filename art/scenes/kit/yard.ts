// What stands around houses: the plot itself, banners, awnings, signs, barrels, crates, crystals.

import type { Vector } from "../../sculptor/maths";
import type { Material } from "../engine/materials";
import type { Mesh } from "../engine/mesh";
import { noise } from "../engine/noise";

/** A piece of ground to stand on: a low mound with a torn edge. */
export function plot(mesh: Mesh, ground: Material, { radius = 5, depth = 0.5, seed = 1, stretch = 1 }) {
  mesh.paint(ground).sheet(60, 8, (u: number, v: number) => {
    const angle = u * Math.PI * 2;
    // The noise is read on a circle and not along u, so that u = 0 and u = 1 get the same value
    // and the edge closes without a seam.
    const torn = 0.86 + 0.28 * noise(Math.cos(angle) * 2.2 + seed * 3, Math.sin(angle) * 2.2, seed);
    const r = radius * Math.sin((v * Math.PI) / 2) * torn;
    // The fifth power keeps the ground nearly flat and lets it fall at the rim: halfway out it has
    // sunk by about 0.016 of the default 0.5. The middle lies 0.02 above zero. Stretch widens x
    // alone.
    return [Math.cos(angle) * r * stretch, -depth * v ** 5 + 0.02 - 0.02 * v, Math.sin(angle) * r];
  });
  return mesh;
}

/** A banner on a pole, blown a little to the right. */
export function banner(
  mesh: Mesh,
  { cloth, timber, gold }: { cloth: Material; timber: Material; gold: Material },
  {
    at,
    height = 2.4,
    width = 0.9,
    long = 1.1,
  }: { at: Vector; height?: number; width?: number; long?: number },
) {
  mesh.at({ at }, () => {
    mesh.paint(timber, 0.5).rod(0.05, [0, 0, 0], [0, height, 0]);
    mesh.paint(gold).rock([0, height + 0.06, 0], [0.09, 0.09, 0.09], { detail: 5 });
    mesh.paint(cloth).sheet(12, 8, (u: number, v: number) => {
      const waves = Math.sin(u * 6 + v * 2) * 0.09 - 0.02;
      // The cloth starts at 0.05, the radius of the pole, and the sine is zero at u = 0, so the
      // top corner stays put while the free side moves.
      return [0.05 + u * width, height - 0.12 - v * long + Math.sin(u * 5) * 0.05, waves];
    });
  });
  return mesh;
}

/** A long cloth that hangs on a wall and ends in a point. */
export function hanging(
  mesh: Mesh,
  cloth: Material,
  {
    at,
    width = 0.7,
    long = 1.6,
    face = "front",
  }: { at: Vector; width?: number; long?: number; face?: "front" | "side" },
) {
  return mesh.at({ at, turn: face === "side" ? Math.PI / 2 : 0 }, () =>
    mesh.paint(cloth).sheet(8, 10, (u: number, v: number) => {
      // Only the last fifth is lengthened, most in the middle and not at all at the sides. At v =
      // 1 and u = 0.5 it adds 0.25, so a cloth of 1.6 hangs 1.85 deep.
      const point = v > 0.8 ? (v - 0.8) * 5 * (0.5 - Math.abs(u - 0.5)) * 0.5 : 0;
      // The ripple of 0.025 is smaller than the offset of 0.03, which keeps the cloth in front of
      // the wall plane at z = 0. Front is towards negative z.
      return [(u - 0.5) * width, -v * long - point, -0.03 + Math.sin(u * 9) * 0.025];
    }),
  );
}

/** A striped awning over a stall or a door. */
export function awning(
  mesh: Mesh,
  [light, dark]: [Material, Material],
  {
    at,
    width = 2,
    depth = 1,
    drop = 0.5,
    stripes = 6,
    face = "front",
  }: { at: Vector; width?: number; depth?: number; drop?: number; stripes?: number; face?: "front" | "side" },
) {
  return mesh.at({ at, turn: face === "side" ? Math.PI / 2 : 0 }, () => {
    for (let i = 0; i < stripes; i++) {
      // Cuts the width into equal strips around the middle: with 6 stripes over 2, the first runs
      // from -1 to about -0.67.
      const [a, b] = [i, i + 1].map((k) => (k / stripes - 0.5) * width);
      mesh.paint(i % 2 ? light : dark);
      mesh.quad([a, 0, 0], [b, 0, 0], [b, -drop, -depth], [a, -drop, -depth]);
      // The strip that hangs at the front shares two corners with the slope above it, so no gap
      // opens between them.
      mesh.quad([a, -drop, -depth], [b, -drop, -depth], [b, -drop - 0.16, -depth], [a, -drop - 0.16, -depth]);
    }
  });
}

/** A board that hangs from an arm and carries a sign: `draw` adds the sign itself. */
export function signboard(
  mesh: Mesh,
  { timber, plank, iron }: { timber: Material; plank: Material; iron: Material },
  { at, size = 0.8, face = "front" }: { at: Vector; size?: number; face?: "front" | "side" },
  draw: () => void,
) {
  return mesh.at({ at, turn: face === "side" ? Math.PI / 2 : 0 }, () => {
    mesh.paint(iron).rod(0.05, [-size * 0.7, size * 0.75, 0], [size * 0.7, size * 0.75, 0]);
    mesh.paint(plank, 0.5).box([0, 0, 0], [size * 0.62, size * 0.55, 0.06], 0.05);
    mesh.paint(timber, 0.7);
    for (const side of [-1, 1]) mesh.box([0, side * size * 0.55, 0], [size * 0.68, 0.06, 0.09], 0.03);
    // The sign is drawn just in front of the board and scaled with it, so draw works in the same
    // units for any size. The timber paint is still set when draw starts; a sign of another
    // material must paint first.
    mesh.at({ at: [0, 0, -0.12], size }, draw);
  });
}

/**
 * Works in units where the barrel is 2 high and at most 1 in radius, and lets the mesh scale them:
 * size 0.35 gives a height of 0.7. Each pair is a radius and a height. The lid ends at 1.94, a
 * little below the rim at 2, and both hoops lie outside the staves.
 */
export function barrel(
  mesh: Mesh,
  { plank, iron }: { plank: Material; iron: Material },
  { at, size = 0.35 }: { at: Vector; size?: number },
) {
  return mesh.at({ at, size }, () => {
    mesh.paint(plank, 0.5).turned(14, [0.72, 0], [0.95, 0.6], [1, 1], [0.95, 1.4], [0.72, 2], [0, 1.94]);
    mesh.paint(iron).turned(14, [0.93, 0.42], [0.97, 0.42], [1, 0.6], [0.95, 0.6]);
    mesh.turned(14, [0.95, 1.4], [1, 1.4], [0.96, 1.58], [0.9, 1.58]);
  });
}

/**
 * Stands on the ground because its middle is at height 1 and its frame is 2 high before scaling.
 * Four posts and eight rails cover the twelve edges, and they stick out past the 0.92 of the
 * planks, so the two surfaces do not flicker through each other.
 */
export function crate(
  mesh: Mesh,
  { plank, timber }: { plank: Material; timber: Material },
  { at, size = 0.35, turn = 0.2 }: { at: Vector; size?: number; turn?: number },
) {
  return mesh.at({ at, size, turn }, () => {
    mesh.paint(plank, 0.6).box([0, 1, 0], [0.92, 0.92, 0.92], 0.05);
    mesh.paint(timber, 0.6);
    for (const x of [-0.9, 0.9]) for (const z of [-0.9, 0.9]) mesh.box([x, 1, z], [0.13, 1, 0.13], 0.03);
    for (const y of [0.1, 1.9]) {
      for (const s of [-0.9, 0.9]) {
        mesh.box([0, y, s], [1, 0.13, 0.13], 0.03);
        mesh.box([s, y, 0], [0.13, 0.13, 1], 0.03);
      }
    }
  });
}

/** A cut crystal, standing or floating. */
export function crystal(
  mesh: Mesh,
  gem: Material,
  { at, size = 1, sides = 6, lean = 0 }: { at: Vector; size?: number; sides?: number; lean?: number },
) {
  // The profile starts and ends at radius 0, so the crystal is closed at both points. Its lower
  // point sits at the given place and its tip 2.1 times size above; raising the place makes it
  // float.
  return mesh.at({ at, size, lean }, () =>
    mesh
      .paint(gem, 0.5)
      .turned(sides, [0, 0], [0.42, 0.5], [0.42, 0.52], [0.34, 1.5], [0.34, 1.52], [0, 2.1]),
  );
}
