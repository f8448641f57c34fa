// Towers, town walls, colonnades and steps.

import { chance, type Vector } from "../../sculptor/maths";
import type { Material } from "../engine/materials";
import type { Mesh } from "../engine/mesh";
import type { Place } from "../engine/triangles";
import { spireRoof } from "./roofs";
import type { Stuff } from "./stuff";

/** A round or many-sided tower with a ring of merlons or a pointed roof. */
export function tower(
  mesh: Mesh,
  stuff: Stuff,
  {
    at = [0, 0, 0],
    radius = 0.9,
    height = 4,
    wall = stuff.stone,
    roof = 0,
    tile = stuff.blueTile,
    sides = 14,
    windows = 2,
    light = stuff.window,
    merlons = 8,
    flare = 1.18,
    seed = 1,
  }: {
    at?: Vector;
    radius?: number;
    height?: number;
    wall?: Material;
    /** height of the pointed roof; 0 for merlons */
    roof?: number;
    tile?: Material;
    sides?: number;
    windows?: number;
    light?: Material;
    merlons?: number;
    flare?: number;
    seed?: number;
  },
) {
  mesh.at({ at }, () => {
    const r = radius;
    // Courses are about 0.5 high, but there are at least three: a height of 4 gives eight, a
    // height of 1 gives three of 0.33.
    const courses = Math.max(3, Math.round(height / 0.5));
    // The same seed and height give the same tower. Courses and merlons draw from this one
    // sequence, so a change in the number of courses also changes the tints of the merlons.
    const random = chance(seed * 7 + height);
    for (let i = 0; i < courses; i++) {
      const [low, high] = [(i / courses) * height, ((i + 1) / courses) * height];
      // The foot is a tenth wider and narrows to `r` at 30% of the height, then the wall is
      // straight. At height 4, y 0.6 is halfway: 1.05 times `r`.
      const girth = (y: number) => r * (1.1 - 0.1 * Math.min(1, y / height / 0.3));
      mesh
        .paint(wall, 0.25 + random() * 0.5)
        .turned(
          sides,
          [girth(low), low],
          [girth(low) + 0.025, low + 0.04],
          [girth(high) + 0.025, high - 0.04],
          [girth(high), high],
        );
    }
    // The crown leans out to `flare`, and its last point lies on the axis, which closes the top.
    mesh
      .paint(wall, 0.6)
      .turned(
        sides,
        [r, height],
        [r * flare, height + 0.22],
        [r * flare, height + 0.5],
        [r * flare * 0.8, height + 0.5],
        [0, height + 0.42],
      );
    if (roof) {
      spireRoof(
        mesh,
        { tile, gold: stuff.gold },
        { radius: r * flare * 1.12, y: height + 0.45, height: roof, seed },
      );
    } else {
      for (let i = 0; i < merlons; i++) {
        const angle = ((i + 0.5) / merlons) * Math.PI * 2;
        // A positive turn carries x towards -z, so the angle is negated to point the box's x axis
        // outwards.
        const place: Place = {
          at: [Math.cos(angle) * r * flare * 0.9, height + 0.66, Math.sin(angle) * r * flare * 0.9],
          turn: -angle,
        };
        mesh.paint(wall, random()).at(place, () => mesh.box([0, 0, 0], [0.13, 0.2, r * 0.22], 0.04));
      }
    }
    for (let i = 0; i < windows; i++) {
      // -90 degrees faces the viewer. Even windows sit well to one side of that and odd ones close
      // to it, so they alternate up the wall.
      const angle = -Math.PI / 2 - 0.62 + (i % 2 ? 0.55 : -0.35);
      // Two windows sit at 0.42 and 0.82 of the height. `Math.max` keeps a single window from
      // dividing zero by zero.
      const y = height * (0.42 + (0.4 * i) / Math.max(1, windows - 1));
      const place: Place = {
        at: [Math.cos(angle) * r * 1.02, y, Math.sin(angle) * r * 1.02],
        turn: -angle - Math.PI / 2,
      };
      mesh.at(place, () => {
        mesh.paint(light).box([0, 0, 0], [0.1, 0.24, 0.05], 0.02);
        mesh.paint(wall, 0.8).box([0, -0.3, -0.04], [0.2, 0.05, 0.08], 0.02);
      });
    }
  });
  return mesh;
}

/** A straight piece of town wall with merlons, along x. */
export function rampart(
  mesh: Mesh,
  stone: Material,
  {
    from,
    to,
    z = 0,
    height = 1.6,
    depth = 0.5,
    seed = 1,
  }: { from: number; to: number; z?: number; height?: number; depth?: number; seed?: number },
) {
  const random = chance(seed * 3 + 1);
  const length = to - from;
  // Each course is 0.4 high whatever the height, while the merlons are placed from `height`
  // itself. Multiples of 0.4 make the two meet: 1.6 gives four courses.
  const courses = Math.round(height / 0.4);
  for (let row = 0; row < courses; row++) {
    // `from` must be less than `to`, or the blocks get negative lengths. A length of 8 gives ten
    // blocks with centres 0.8 apart.
    const count = Math.max(2, Math.round(length / 0.8));
    for (let i = 0; i < count; i++) {
      const x = from + ((i + 0.5) / count) * length;
      mesh
        .paint(stone, random())
        .box([x, (row + 0.5) * 0.4, z], [length / count / 2 - 0.01, 0.19, depth / 2 + random() * 0.03], 0.04);
    }
  }
  const teeth = Math.max(2, Math.round(length / 0.62));
  // Every second slot stays empty as a gap. A length of 8 has 13 slots and a merlon at both ends;
  // an even number of slots leaves the last one open.
  for (let i = 0; i < teeth; i += 2) {
    mesh
      .paint(stone, random())
      .box(
        [from + ((i + 0.5) / teeth) * length, height + 0.16, z],
        [length / teeth / 2, 0.18, depth / 2],
        0.04,
      );
  }
  return mesh;
}

/** Columns in a row or a ring that carry a ledge. */
export function colonnade(
  mesh: Mesh,
  stone: Material,
  { radius = 1.6, height = 1.8, count = 10, thick = 0.13, ledge = true },
) {
  for (let i = 0; i < count; i++) {
    const angle = ((i + 0.5) / count) * Math.PI * 2;
    mesh.at({ at: [Math.cos(angle) * radius, 0, Math.sin(angle) * radius] }, () => {
      mesh
        .paint(stone, 0.6)
        .turned(
          10,
          [thick * 1.5, 0],
          [thick * 1.5, 0.08],
          [thick, 0.14],
          [thick * 0.88, height - 0.14],
          [thick * 1.45, height - 0.05],
          [thick * 1.45, height],
        );
    });
  }
  if (ledge) {
    mesh
      .paint(stone, 0.7)
      .turned(
        32,
        [radius - 0.25, height],
        [radius + 0.28, height],
        [radius + 0.34, height + 0.24],
        [radius - 0.25, height + 0.24],
      );
  }
  return mesh;
}

/** Round or square steps, the widest at the bottom. Returns the height of the top. */
export function steps(
  mesh: Mesh,
  stone: Material,
  { radius = 2, count = 3, rise = 0.18, run = 0.24, sides = 32 },
) {
  for (let i = 0; i < count; i++) {
    // The lowest step is the widest: the defaults give radii of 2.48, 2.24 and 2, and a top at
    // 0.54. Each step is closed as far as the axis, so the top one is a full floor.
    const r = radius + (count - 1 - i) * run;
    mesh
      .paint(stone, 0.4 + (i % 2) * 0.2)
      .turned(
        sides,
        [r, i * rise],
        [r, (i + 1) * rise - 0.03],
        [r - 0.03, (i + 1) * rise],
        [0, (i + 1) * rise],
      );
  }
  return count * rise;
}
