// Built stone: columns, arches, walls of single blocks, stairs, and what falls from them.

import { chance, mix } from "../../sculptor/maths";
import type { Material } from "../engine/materials";
import type { Mesh } from "../engine/mesh";
import type { Place } from "../engine/triangles";

/** A column on a square foot. `broken` (0 to 1) is the share of the shaft that still stands. */
export function column(
  mesh: Mesh,
  stone: Material,
  { height = 8, radius = 0.6, broken = 1, flutes = 0, sides = 20 } = {},
) {
  // Foot and capital are measured in radii, so they keep their proportions whatever the height.
  const r = radius;
  mesh.paint(stone, 0.5).box([0, r * 0.25, 0], [r * 1.55, r * 0.25, r * 1.55], 0.06);
  mesh.turned(
    sides,
    [r * 1.5, r * 0.5],
    [r * 1.5, r * 0.72],
    [r * 1.2, r * 0.95],
    [r * 1.32, r * 1.1],
    [r * 1.05, r * 1.3],
  );
  const top = height * broken;
  const shaft: [number, number][] = [
    [r, r * 1.3],
    [r * 0.97, height * 0.35],
    [r * 0.86, top],
  ];
  // Four segments for each flute, enough to form a groove: 12 flutes make 48 segments and `sides`
  // is ignored.
  mesh.lathe(shaft, flutes ? flutes * 4 : sides, flutes ? { flutes, depth: 0.09 } : {});
  // A broken column ends here: a rough rock covers the stump and there is no capital.
  if (broken < 1) {
    mesh.rock([0, top, 0], [r * 0.84, r * 0.4, r * 0.84], { seed: height + radius, detail: 9, rough: 0.5 });
    return mesh;
  }
  // The capital sits on top of `height`, so a whole column is 1.17 radii taller: 8.7 for a height
  // of 8 and a radius of 0.6. What rests on it must start there.
  const c = height;
  mesh.turned(
    sides,
    [r * 0.86, c],
    [r * 1.0, c + r * 0.12],
    [r * 0.9, c + r * 0.25],
    [r * 1.35, c + r * 0.75],
  );
  return mesh.box([0, c + r * 0.95, 0], [r * 1.5, r * 0.22, r * 1.5], 0.05);
}

/** A pointed arch of single stones on two piers; the opening is `width` wide, the piers `pier` high. */
export function pointedArch(
  mesh: Mesh,
  stone: Material,
  { width = 4, pier = 3, thick = 0.7, depth = 0.8, point = 0.35, stones = 9, seed = 1 },
) {
  const random = chance(seed * 31);
  const half = width / 2;
  // Each half is an arc around a centre beyond the middle line, which makes the point. With a
  // width of 4 and `point` 0.35 the radius is 3.4 and the centre lies 1.4 past the middle; a
  // `point` of 0 gives a round arch.
  const radius = width * (0.5 + point);
  const middle = radius - half;
  // The angle at which an arc reaches the middle line and meets the other one, about 1.15 in that
  // example.
  const end = Math.acos(middle / radius);
  for (const side of [-1, 1]) {
    const courses = Math.max(2, Math.round(pier / 0.75));
    for (let i = 0; i < courses; i++) {
      // Half the height of a course, as `box` takes half sizes: a pier of 3 has four courses, so
      // 0.375.
      const h = pier / courses / 2;
      mesh.paint(stone, random());
      mesh.box(
        [side * (half + thick / 2), h * (2 * i + 1), 0],
        [thick / 2 + random() * 0.06, h * 0.97, depth / 2 + random() * 0.06],
        0.05,
      );
    }
    for (let i = 0; i < stones; i++) {
      // wedges, so that the joints stay narrow
      const outer = radius + thick * (1 + random() * 0.08);
      // Each wedge fills 3% to 97% of its share of the angle, and the rest is the joint.
      const corners = [
        [radius, 0.03],
        [outer, 0.03],
        [outer, 0.97],
        [radius, 0.97],
      ].map(([reach, part]) => {
        const angle = ((i + part) / stones) * end;
        // Moves the arc back by `middle`, so that at angle 0 its inner edge stands exactly above
        // the inner edge of the pier.
        return [side * (Math.cos(angle) * reach - middle), pier + Math.sin(angle) * reach];
      });
      // The mean of the four corners, which `plate` takes as the middle of the stone.
      const heart = [0, 1].map((axis) => corners.reduce((sum, corner) => sum + corner[axis] / 4, 0));
      mesh.paint(stone, random()).plate(corners, depth + random() * 0.16, heart);
    }
  }
  // The height of the point inside, 6.1 for the default sizes. The keystone is set over it and
  // hides the seam of the two halves.
  const crown = Math.sin(end) * radius + pier;
  mesh
    .paint(stone, 0.7)
    .box([0, crown + thick * 0.7, 0], [thick * 0.45, thick * 0.75, depth / 2 + 0.12], 0.08);
  return mesh;
}

/** A wall of single blocks along x; `top(x)` gives its height, so that it can be a ruin; `hole(x, y)` leaves gaps. */
export function blockWall(
  mesh: Mesh,
  stone: Material,
  {
    from,
    to,
    z = 0,
    depth = 0.8,
    course = 0.7,
    top,
    hole = () => false,
    seed = 1,
  }: {
    from: number;
    to: number;
    z?: number;
    depth?: number;
    course?: number;
    /**
     * Asked at the middle of each block, so a wall breaks off in whole blocks.
     */
    top: (x: number) => number;
    hole?: (x: number, y: number) => boolean;
    seed?: number;
  },
) {
  const random = chance(seed * 59);
  // A limit on the rows, not a height: with courses of 0.7 a wall ends at 28 whatever `top` says.
  const high = 40;
  for (let row = 0; row < high; row++) {
    const y = row * course;
    // Each row starts up to one course before `from`, so that the joints don't line up. The last
    // block may likewise reach past `to`.
    let x = from - random() * course;
    while (x < to) {
      const length = course * mix(1.3, 2.5, random());
      const centre = x + length / 2;
      // Must come before the `continue`: a block left out still has to move x on, or the loop
      // would never end.
      x += length;
      // A block stands if at least 60% of its height fits under `top`: one that starts at 2.1 with
      // a course of 0.7 needs 2.52.
      if (y + course * 0.6 > top(centre) || hole(centre, y + course / 2)) continue;
      mesh.paint(stone, random());
      const out = random() * 0.09;
      mesh.box([centre, y + course / 2, z - out], [length / 2 - 0.015, course / 2 - 0.015, depth / 2], 0.05);
    }
  }
  return mesh;
}

/**
 * Steps that rise away from the viewer. Their backs all end at z = 0, the top one included, so the
 * flight can be set against a wall or a threshold.
 */
export function stairs(mesh: Mesh, stone: Material, { width = 5, steps = 5, rise = 0.28, run = 0.55 }) {
  for (let i = 0; i < steps; i++) {
    // Each step reaches under all those above it: with five steps the lowest is 2.75 deep, the top
    // one 0.55, and nothing hangs in the air.
    const deep = (steps - i) * run;
    mesh
      .paint(stone, 0.35 + 0.3 * (i % 2))
      .box([0, rise * (i + 0.5), -deep / 2], [width / 2 + (steps - i) * 0.12, rise / 2, deep / 2], 0.05);
  }
  return mesh;
}

/** Stones that fell from somewhere. */
export function rubble(
  mesh: Mesh,
  stone: Material,
  {
    at,
    spread,
    count,
    size = 0.5,
    seed = 1,
    ground = () => 0,
  }: {
    /** x and z */
    at: [number, number];
    /** across and ahead */
    spread: [number, number];
    count: number;
    size?: number;
    seed?: number;
    ground?: (x: number, z: number) => number;
  },
) {
  const random = chance(seed * 71);
  for (let i = 0; i < count; i++) {
    // The sum of two draws gathers the stones around the middle and thins them out towards the
    // edge, never beyond `spread`.
    const x = at[0] + (random() + random() - 1) * spread[0];
    const z = at[1] + (random() + random() - 1) * spread[1];
    // Squaring the draw makes small stones common and large ones rare, between 0.3 and 1.5 times
    // `size`.
    const s = size * (0.3 + random() ** 2 * 1.2);
    mesh.paint(stone, random());
    // The middle lies only 0.3 of the size above the ground, less than half the height of a stone,
    // so each one is sunk in a little.
    const place: Place = {
      at: [x, ground(x, z) + s * 0.3, z],
      turn: random() * 3,
      tilt: random() * 0.8,
      lean: random() * 0.8,
    };
    // Half are cut blocks and half rough rocks, both modelled around 0 and put in their place by
    // `mesh.at`.
    if (random() < 0.5) mesh.at(place, () => mesh.box([0, 0, 0], [s, s * 0.6, s * 0.7], s * 0.14));
    else mesh.at(place, () => mesh.rock([0, 0, 0], [s, s * 0.7, s * 0.8], { seed: i, detail: 6 }));
  }
  return mesh;
}
